#include "game/MG/MG160/scr014_Hotyo.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/MG/MG160/scr014_Props.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(scr014_Hotyo, HOTYO_POS_START, HOTYO_BOTTOM, HOTYO_MOVE_FRAME, HOTYO_FAST_FRAME, HOTYO_TAP_RADIUS, LINE_LENGTH, LINE_WIDTH,
        HOTYO_HEIGHT, HOTYO_MOVE_ROT, HOTYO_MOVE_LENGTH, LINE_ROT);

Ref<scr014_Hotyo> scr014_Hotyo::Entry(Template<> in_res, Ref<Object> in_objParent)
{
    const auto knife        = copy(in_res, in_objParent)->need<scr014_Hotyo>();
    knife->object->position = knife->HOTYO_POS_START;
    knife->stepBack(HOTYO_SIZE);
    return knife;
}

void scr014_Hotyo::start()
{
    MAIN_CAMERA    = ktModel_CameraMain::Get_clsCamera();
    m_scrToolHotyo = object->need<tool_hotyo_00>();
    m_scrToolHotyo->Set_Collider(false);
    m_scrToolHotyo->Set_Hand(false);    // it would hide the food
}

void scr014_Hotyo::frame()
{
    if (m_bTaps && isTapped()) m_bTouch = true;
}

bool scr014_Hotyo::isTapped() const
{
    return ktCommon::chkTPcellJust_Camera(touchPlace(), MAIN_CAMERA) ||
           (m_objTapped && ktCommon::chkTPcellJust_Camera(m_objTapped, MAIN_CAMERA));
}

Ref<Object> scr014_Hotyo::touchPlace() const { return m_scrToolHotyo->Get_Locater(m_UseLocatorNo); }

void scr014_Hotyo::stop()
{
    m_running.stop();
    if (const auto line = std::exchange(m_scrTouchLine, {})) line->ktReleaseLineCommandTask();
    if (const auto guide = std::exchange(m_scrMGLine, {})) guide->Release();
}

void scr014_Hotyo::Set_Position(vec3 place, vec3 turn, float frames)
{
    stop();
    m_vec3Pos = place;
    goTo(place, frames, turn);
}

void scr014_Hotyo::Set_MoveOut()
{
    stop();
    m_bTaps = m_bTouch = false;
    goTo(HOTYO_POS_START, HOTYO_MOVE_FRAME);
}

// ---- Cutting

void scr014_Hotyo::Set_CutLine(float angle, vec3 end) { m_running = run(this, func_CutLine(angle, end)); }

Routine scr014_Hotyo::func_CutLine(float angle, vec3 end)
{
    m_scrToolHotyo->Set_TouchRadius(0);
    m_scrTouchLine = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, touchPlace(), angle, LINE_LENGTH, LINE_WIDTH, true);
    m_scrTouchLine->ktSetLineCommandTask_Camera(MAIN_CAMERA);
    m_scrTouchLine->ktSetLineCommandYaji_Object(object->parent(), MG_Line::Load(MG_LINE_PAT_YAJI_S));

    while (m_scrTouchLine->ktCheckLineCommand() != LINE_MOVE_FLAG_COMMAND) {
        object->position = glm::mix(m_vec3Pos, end, m_scrTouchLine->ktGetLineCommandMoveRatio());
        co_await nextFrame();
    }
    object->position = end;
    std::exchange(m_scrTouchLine, {})->ktReleaseLineCommandTask();
}

void scr014_Hotyo::Set_CutTap(float bottom, float frames, Ref<Object> food)
{
    m_bTaps     = true;
    m_objTapped = food;
    m_running   = run(this, func_CutTap(bottom, frames));
}

Routine scr014_Hotyo::func_CutTap(float bottom, float frames)
{
    m_scrToolHotyo->Set_TouchRadius(HOTYO_TAP_RADIUS);
    m_scrMGLine = MG_Line::EntryWithObject(object->parent(), MG_Line::Load(MG_LINE_PAT_TOUCH));
    m_scrMGLine->Line_MdlPos(touchPlace(), MG_LINE_PAT_TOUCH);
    while (!std::exchange(m_bTouch, false)) co_await nextFrame();
    std::exchange(m_scrMGLine, {})->Release();

    for (float count = 0; !countTo(count, frames);) {
        object->position.y = glm::mix(m_vec3Pos.y, bottom, progress(count, frames));
        co_await nextFrame();
    }
    object->position.y = bottom;
}

// ---- Scraping

void scr014_Hotyo::Set_Move(Ref<Object> board) { m_running = run(this, func_Move(board)); }

// Only to the left: for the next stroke the finger is lifted.
Routine scr014_Hotyo::func_Move(Ref<Object> board)
{
    constexpr float ABOVE = 4, TOP = scr014_Manaita::TOP;
    constexpr float BEHIND = 3;    // the blade comes down so far to the right of the finger

    m_scrMGLine = MG_Line::EntryWithObject(object->parent(), MG_Line::Load(MG_LINE_PAT_KOKOKARA));
    m_scrMGLine->Line360_MdlPos_3D(board, MG_LINE_PAT_KOKOKARA, LINE_ROT);

    float start = 0;    // of this touch
    for (bool wasDown = false;; co_await nextFrame()) {
        const std::optional<float> finger = fingerOn(board);
        if (finger.has_value() != wasDown) m_scrMGLine->Change(finger ? INST_OUT : INST_OUT_IN_WAIT);
        const bool isNew = finger && !wasDown;
        wasDown          = finger.has_value();
        if (!finger) {
            m_scrMGLine->Move(board->toWorld(m_vec3Guide + vec3(0, TOP + ABOVE, 0)));
            m_sweep          = {};
            object->position = HOTYO_POS_START;
            object->angles   = vec3(0);
            continue;
        }
        if (isNew) {
            SoundManager::playSEoneShot(SE_PUT);
            start = m_sweep.to = *finger - BEHIND;
        }
        m_sweep = {m_sweep.to, std::max(m_sweep.to, *finger)};
        if (m_sweep.from < start + HOTYO_MOVE_LENGTH && m_sweep.to >= start + HOTYO_MOVE_LENGTH) SoundManager::playSEone(SE_MOVE);

        object->setWorldPosition(board->toWorld({m_sweep.to, TOP + HOTYO_HEIGHT, 0}));
        object->angles = HOTYO_MOVE_ROT;
    }
}

// How far to the left on the board; none: no finger is down.
std::optional<float> scr014_Hotyo::fingerOn(const Ref<Object>& board) const
{
    constexpr float TOP = scr014_Manaita::TOP;

    const TPData& finger = ktInput::GetTpDat();
    if (!finger.m_bTouchOn) return {};

    const ScreenUtilResult hit =
        ktScreenUtil::ktGetPointOnSquare(MAIN_CAMERA, finger.m_vec3Touch.x, finger.m_vec3Touch.y, board->toWorld({0, TOP, 0}),
                                         board->toWorld({1, TOP, 0}), board->toWorld({0, TOP, 1}));
    if (!hit.m_bResult) return {};

    const float end = scr014_Manaita::HALF_SIZE.x + 1;
    return std::clamp(board->toLocal(hit.m_vec3HitPosition).x, -end, end);
}
