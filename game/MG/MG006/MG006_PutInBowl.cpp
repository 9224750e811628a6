#include "game/MG/MG006/MG006_PutInBowl.hpp"

#include "engine/look/Camera.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/tool_bin_00.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/MG006/scr006_Food.hpp"
#include "game/MG/MG006/scr006_panel.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelScaleEffect.hpp"

CONTENT(MG006_PutInBowl, inherited<MG_RoutineMain>, CAMERA_MOVE_FRAME, MOVE_IN_FRAME, AFTER_ENTRY_FRAME, EFF_C_KIRA_FRAME,
        CAMERA_PARA_START, CAMERA_PARA_LOOK, CAMERA_PARA_END, INGRED_LINE_ROT, INGRED_POS, INGRED_HEIGHT, VEC_FOOD_HEIGHT, VEC_IN_DISTANCE,
        EFF_SCALE_VEC, POS_FOOD_DISTANCE, POS_FOOD_ROT, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS, OBJ_BOWL, m_scrPanel);

namespace {

const VariantFiles VARIANTS("MG/006/MG006_", {0, 2});

}

// ---- Setting up

void MG006_PutInBowl::Load()
{
    m_clsData = copyOnto(VARIANTS.load(VARIANTS.played()), OBJ_BOWL)->need<MG006_Data>();
    m_scrLine = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_DRAG));
    m_scrGoal = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_DRAG_POINT));
}

void MG006_PutInBowl::InitSet()
{
    constexpr float BESIDE_FLOWER = 260, Y_TIMER = 150;

    SCR_TIMER                     = MG_Meter::EntryClock(int(m_scrPanel->METER_MAX), Y_TIMER);
    SCR_TIMER->object->position.x = BESIDE_FLOWER;
    SCR_TIMER->FadeOut(0);

    claimItem(foodItem(VARIANTS.played()), {OBJ_BOWL}, OBJ_BOWL->worldPosition());
    CLEAR_MAX = int(m_clsData->m_clsMgData.size());

    const List<int> places = anyOrder(CLEAR_MAX);
    for (int i = 0; i < CLEAR_MAX; ++i) m_scrFood.push_back(scr006_Food::Entry(m_clsData->m_clsMgData[i], object, Get_PosSet(places[i])));
}

float MG006_PutInBowl::timeLimit() const { return m_clsData->c_fTimeLimit; }

// In an arc before the bowl.
vec3 MG006_PutInBowl::Get_PosSet(int place) const
{
    const float share = CLEAR_MAX > 1 ? float(place) / float(CLEAR_MAX - 1) : 0.5f;    // a single one stands in the middle
    const float angle = POS_FOOD_ROT * (share - 0.5f);
    return OBJ_BOWL->position + vec3(POS_FOOD_DISTANCE.x * ktMath_Def::SIN_DEG(angle), 0, POS_FOOD_DISTANCE.y * ktMath_Def::COS_DEG(angle));
}

Routine MG006_PutInBowl::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl(MG_INGRED_DISP_TBL_NO_::_0);
    for (const Ref<scr006_Food>& food : m_scrFood) {
        food->Set_MoveIn(m_objMainParent2D);
        co_await frames(MOVE_IN_FRAME);
    }
}

// ---- Play

Routine MG006_PutInBowl::play()
{
    List<Ref<scr006_Food>> order = m_scrFood;
    shuffle(order);
    for (const Ref<scr006_Food>& wanted : order) {
        m_scrPanel->Change_Food(scr006_Food::Get_Instans(wanted->row(), object));
        co_await func_Move(wanted);
        while (m_scrTarget != wanted) {
            co_await func_MoveOut();
            co_await func_Move(wanted);
        }
        co_await func_Input();
        co_await func_Ingred();
    }
    co_await func_End();
}

Routine MG006_PutInBowl::func_Move(Ref<scr006_Food> wanted)
{
    bool isDropped = false;
    m_fIdleCnt     = 0;
    MG_IngredName::FadeIngredName();    // it covers two containers
    while (!isDropped) {
        m_scrTarget = {};
        m_scrPanel->Set_MoveIn();
        SCR_TIMER->Reset();
        SCR_TIMER->FadeIn(MG_Meter::METER_FADE_DEF);
        co_await playerTo([this, wanted, &isDropped] {
            isDropped = carry(wanted);
            help(wanted);
            SCR_TIMER->SetTarget(int(m_scrPanel->Get_Timer()));
            return isDropped || m_scrPanel->IsEnd();
        });
        SCR_TIMER->FadeOut(MG_Meter::METER_FADE_DEF);
        if (isDropped) break;

        if (m_scrTarget) Set_Food();
        markWrong(OBJ_BOWL);
        co_await frames(CAMERA_MOVE_FRAME);
    }
    m_scrPanel->Set_FadeOut();
}

// Whoever carries nothing over for a while is shown what the flower means, also when he only taps.
void MG006_PutInBowl::help(Ref<scr006_Food> wanted)
{
    constexpr float PATIENCE = 180;

    if (!m_scrTarget) m_fIdleCnt += ktSysDef::ktCOUNT_UP();
    const bool isShown = m_fIdleCnt > PATIENCE && !m_scrTarget;
    if (isShown == std::exchange(m_bHelps, isShown)) return;

    if (isShown) m_scrLine->onModel({.mdl = wanted->Get_Middle(), .pno = MG_LINE_PAT_DRAG, .aim = OBJ_BOWL, .follow = true});
    else m_scrLine->Change(INST_OUT);
}

// True: one has been let go over the bowl.
bool MG006_PutInBowl::carry(Ref<scr006_Food> wanted)
{
    if (!m_scrTarget && !Get_TouchFood()) return false;

    const bool isInBowl  = Get_InBowl();
    const bool givesHope = isInBowl && (m_scrTarget == wanted || !m_scrPanel->IsWarning());
    m_scrPanel->Set_AnimPlay(!givesHope);
    if (!ktInput::IsTpDat(0)) {
        m_scrPanel->Set_AnimPlay(true);
        if (!isInBowl) Set_Food();
        return isInBowl;
    }
    m_scrGoal->Change(isInBowl ? INST_OUT : INST_IN);

    const Ref<Object> food   = m_scrTarget->object;
    const float       softly = 1 - std::pow(0.6f, ktSysDef::ktCOUNT_UP());
    food->position           = glm::mix(food->position, isInBowl ? INGRED_POS : food->parent()->toLocal(heldPlace()), softly);
    return false;
}

// The nearest, where two lie under one finger.
bool MG006_PutInBowl::Get_TouchFood()
{
    constexpr vec3 GOAL_OFS{0, 13, 4};    // before the food in the bowl

    float nearest = std::numeric_limits<float>::max();
    for (const Ref<scr006_Food>& food : m_scrFood) {
        if (food->m_bIngredEnd || !ktCommon::chkTPcell_Camera(food->Get_Middle(), p_Camera)) continue;

        const vec3  middle   = food->Get_Middle()->worldPosition();
        const float distance = glm::distance(middle, touchedAt(middle));
        if (distance >= nearest) continue;
        nearest     = distance;
        m_scrTarget = food;
    }
    if (!m_scrTarget) return false;

    if (const auto hop = m_scrTarget->object->get<task_ModelCircleJump>()) hop->Release();    // caught on its way back
    m_scrGoal->onModel({.mdl = OBJ_BOWL, .pno = MG_LINE_PAT_DRAG_POINT, .ofs = GOAL_OFS});
    task_ModelScaleEffect::Entry(m_scrTarget->object, task_ModelScaleEffect::FRAME_DEF, EFF_SCALE_VEC);
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    return true;
}

// In the player's hand, above the table.
vec3 MG006_PutInBowl::heldPlace() const { return touchedAt(OBJ_BOWL->worldPosition() + vec3(0, VEC_FOOD_HEIGHT, 0)); }

bool MG006_PutInBowl::Get_InBowl() const
{
    const vec3 away = heldPlace() - OBJ_BOWL->worldPosition();
    return glm::length(vec2(away.x, away.z)) < VEC_IN_DISTANCE;
}

void MG006_PutInBowl::Set_Food()
{
    constexpr float HEIGHT = 3;

    m_scrTarget->Set_MoveOut(HEIGHT);
    m_scrTarget = {};
    m_scrGoal->Change(INST_OUT);
}

// The bowl wants something else, and one sees it chew.
Routine MG006_PutInBowl::func_MoveOut()
{
    ktMoveCamera::Entry_Kill(p_Camera, CAMERA_PARA_LOOK, CAMERA_MOVE_FRAME);
    m_scrTarget->Set_Spat(OBJ_BOWL);
    co_await frames(scr006_Food::CHEW_FRAME);
    ktMoveCamera::Entry_Kill(p_Camera, CAMERA_PARA_START, CAMERA_MOVE_FRAME);
    co_await until([this] { return m_scrTarget->IsEnd(); });
}

// A look into the bowl, and the stroke that pours.
Routine MG006_PutInBowl::func_Input()
{
    const Ref<MG_InIngredAnim> container = m_scrTarget->Get_InIngred();
    const Ref<tool_bin_00>     bin       = container->Get_Tool()->get<tool_bin_00>();

    SoundManager::playSEone(SE::MGCOM_KIRAKIRA);
    task_ModelCircleJump::Entry(m_scrTarget->object, INGRED_POS, 0, CAMERA_MOVE_FRAME, eCIRCLE_JUMP_DIR_U_Y, true);
    ktMoveCamera::Entry_Kill(p_Camera, CAMERA_PARA_LOOK, CAMERA_MOVE_FRAME);
    co_await frames(CAMERA_MOVE_FRAME);
    if (bin) {
        bin->Set_Tilt();
        co_await until([bin] { return bin->Get_End(); });
    }

    const auto line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, m_scrTarget->Get_Middle(), INGRED_LINE_ROT, true);
    line->ktSetLineCommandYaji_Object(MG_Line::Load(MG_LINE_PAT_YAJI_S));
    co_await playerTo([line] { return line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; });
    line->ktReleaseLineCommandTask();
}

Routine MG006_PutInBowl::func_Ingred()
{
    constexpr float GROWING = 0.35f;

    const Ref<MG_InIngredAnim> container = m_scrTarget->Get_InIngred();
    const Ref<tool_bin_00>     bin       = container->Get_Tool()->get<tool_bin_00>();

    MG_IngredName::SetIngredName_RecpeTbl(m_scrTarget->row().m_eIngredNameNo);
    if (bin) bin->Set_Shake();
    else container->Set_AnimStart(true);
    co_await frames(AFTER_ENTRY_FRAME);

    if (const Ref<Object> landed = m_scrTarget->row().m_objInAfter) {
        landed->setActive(true);
        const vec3 size = std::exchange(landed->scale, vec3(0));
        scaleTo(landed, size, GROWING, Ease::SINE_OUT);
    }
    task_ModelScaleEffect::Entry(OBJ_BOWL);

    co_await until([bin, container] { return bin ? bin->Get_End() : container->IsEnd_IntoIngred(); });
    if (bin) bin->Set_Remove();
    markRight(OBJ_BOWL);
    ++s_ClearNum;
    m_scrTarget->m_bIngredEnd = true;
    m_scrTarget->Set_MoveOut(INGRED_HEIGHT);
    if (s_ClearNum < CLEAR_MAX) ktMoveCamera::Entry_Kill(p_Camera, CAMERA_PARA_START, CAMERA_MOVE_FRAME);
}

Routine MG006_PutInBowl::func_End()
{
    ktMoveCamera::Entry_Kill(p_Camera, CAMERA_PARA_END, CAMERA_MOVE_FRAME);
    co_await frames(CAMERA_MOVE_FRAME);
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
    co_await frames(EFF_C_KIRA_FRAME);
}

bool MG006_PutInBowl::isWaitingForPlayer() const { return MG_RoutineMain::isWaitingForPlayer() && !m_scrPanel->IsLeaving(); }

void MG006_PutInBowl::stopPlay()
{
    m_scrPanel->Set_AnimPlay(false);
    if (m_scrTarget) Set_Food();
}

void MG006_PutInBowl::ResultSet() { _GameMainCommon::GameResult(gradeByThirds(s_ClearNum, CLEAR_MAX)); }
