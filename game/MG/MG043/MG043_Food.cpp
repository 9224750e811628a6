#include "game/MG/MG043/MG043_Food.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG043/MG043_Tool.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG043_Food, SLAP_MAX, METER_UP_L, METER_UP_S, MARK_RANGE, MARK_STOCK, MARK_FADE_WAIT, MARK_FADE_FRAME, MARK_HEIGHT, MARK_AREA,
        MARK_VEC_PER, SLAP_SCALE, OBJ_FOOD, RES_MARK, RES_TOOL, SE_SLAP);

Ref<MG043_Food> MG043_Food::Entry(Ref<Object> in_objParent, Template<MG043_Food> in_res) { return copy(in_res, in_objParent); }

void MG043_Food::Set_Resources(Ref<MG_Meter> scrMeter, Ref<Object> objManaita)
{
    m_scrMeter   = scrMeter;
    m_objManaita = objManaita;
    m_scrTool    = copy(RES_TOOL, object->parent());
    m_objLine    = newObject("Line", OBJ_FOOD);
    m_scrMGLine  = MG_Line::EntryWithObject(object->parent(), MG_Line::Load(MG_LINE_PAT_TOUCH));
    MAIN_CAMERA  = ktModel_CameraMain::Get_clsCamera();
    m_scrMeter->SetMaxAndBlink(SLAP_MAX);
}

void MG043_Food::Set_Main() { act(func_Main()); }

// ---- Pounding

Routine MG043_Food::func_Main()
{
    m_objLine->position = freeSpot();
    m_scrMGLine->Line_MdlPos(m_objLine, MG_LINE_PAT_TOUCH);

    while (m_iSlapNo < SLAP_MAX) {
        const auto isWanted = [this] { return isTouched(OBJ_FOOD) || isTouched(m_scrTool->object); };    // the tool strikes the meat
        co_await until([&] { return isWanted() || isTouched(m_objManaita); });
        m_scrMGLine->Change(INST_OUT);
        if (isWanted()) run(this, func_Slap(addMark()));
        else co_await func_Shake();

        m_objLine->position = freeSpot();
        m_scrMGLine->LineWait_MdlPos(m_objLine, MG_LINE_PAT_TOUCH);
        co_await nextFrame();    // this touch has had its effect
    }
    m_scrMGLine->Change(INST_OUT);
    co_await until([this] { return m_iStrikes == 0; });
    co_await jump();
}

bool MG043_Food::isTouched(Ref<Object> thing) const { return ktCommon::chkTPcellJust_Camera(thing, MAIN_CAMERA); }

// Under the finger, or where the meat is nearest to it. It is seen when the tool has landed.
Ref<Object> MG043_Food::addMark()
{
    const vec3  touched = MARK_VEC_PER * OBJ_FOOD->toLocal(MG_Main::touchedAt(OBJ_FOOD->toWorld({0, MARK_HEIGHT, 0})));
    const float beside  = glm::length(vec2(touched.x, touched.z) / MARK_AREA);    // 1: on the edge
    const vec3  place   = vec3(touched.x, 0, touched.z) / std::max(beside, 1.f) + vec3(0, MARK_HEIGHT, 0);

    std::erase_if(m_objMarks, [](const auto& mark) { return !mark; });
    const bool isFar = !m_objMarks.empty() && distanceToMarks(place) >= MARK_RANGE;
    m_iSlapNo        = std::min(m_iSlapNo + (isFar ? METER_UP_L : METER_UP_S), SLAP_MAX);
    m_scrMeter->Set(m_iSlapNo, 2);

    if (std::ssize(m_objMarks) == MARK_STOCK) {
        destroy(m_objMarks.front());
        m_objMarks.erase(m_objMarks.begin());
    }
    m_objMarks.push_back(copy(RES_MARK, OBJ_FOOD, place));
    m_objMarks.back()->setActive(false);
    return m_objMarks.back();
}

float MG043_Food::distanceToMarks(vec3 place) const
{
    float nearest = MARK_AREA.x * 2;
    for (const Ref<Object>& mark : m_objMarks)
        if (mark) nearest = std::min(nearest, glm::distance(mark->position, place));
    return nearest;
}

// One blow, until its imprint has faded; the last ones stay on the meat that is done. The next blows do not wait for that.
Routine MG043_Food::func_Slap(Ref<Object> mark)
{
    // One that is still on its way down lands first: another one helps out.
    const bool isBusy = m_iStrikes++ > 0;
    (isBusy ? copy(RES_TOOL, object->parent()) : m_scrTool)->Set_Slap(mark->worldPosition(), isBusy);
    co_await frames(m_scrTool->c_fFrm_Slap);
    --m_iStrikes;

    const float done = progress(float(m_iSlapNo), float(SLAP_MAX));
    SoundManager::playSEOnePitch(SE_SLAP, 1 + 0.6f * done);
    squash();
    if (!mark) co_return;    // it had to make room already

    mark->setActive(true);
    co_await frames(MARK_FADE_WAIT);
    if (mark && m_iSlapNo < SLAP_MAX)
        task_CellFade::EntryTask_Kill(mark, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, MARK_FADE_FRAME, 1, 1, 0, true, true);
}

// It gives way under the tool and springs back, a little wider and flatter than before.
void MG043_Food::squash()
{
    constexpr vec3 UNDER_THE_TOOL{1.1f, 0.6f, 1.1f};

    const vec3 size = glm::mix(vec3(1), SLAP_SCALE, progress(float(m_iSlapNo), float(SLAP_MAX)));
    springBack(OBJ_FOOD, size * UNDER_THE_TOOL, size);
}

// ---- Beside the meat: the board trembles, and the meat leaps with fright

Routine MG043_Food::func_Shake()
{
    ++m_iStrikes;
    m_scrTool->Set_Slap(MG_Main::touchedAt(object->worldPosition()));
    co_await frames(m_scrTool->c_fFrm_Slap);

    SoundManager::playSEone(SE::SE_PAN_KIJI_TATAKITSUKERU);
    m_scrTool->Set_Shake();
    run(this, jump());
    co_await frames(m_scrTool->c_fFrm_Shake);
    --m_iStrikes;
}

Routine MG043_Food::jump()
{
    constexpr float HEIGHT = 13, FRAMES = 32;

    const auto leap = task_ModelCircleJump::Entry(object, object->position, HEIGHT, FRAMES);
    leap->SetRotate({360, 0, 0});
    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    co_await until([leap] { return leap->IsEnd(); });
    leap->Release();
    object->angles = vec3(0);
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
    squash();
}

// ---- The guide points where the meat is still high

vec3 MG043_Food::freeSpot() const
{
    constexpr int   SPOTS = 16;
    constexpr float TURN  = 2.4f;    // so that they are spread evenly, from the middle outwards

    vec3 best{0, MARK_HEIGHT, 0};
    for (int number = 0; number < SPOTS; ++number) {
        const float out = 0.8f * std::sqrt(float(number) / SPOTS), angle = TURN * float(number);
        const vec3  spot{MARK_AREA.x * out * std::cos(angle), MARK_HEIGHT, MARK_AREA.y * out * std::sin(angle)};
        if (distanceToMarks(spot) > distanceToMarks(best)) best = spot;
    }
    return best;
}
