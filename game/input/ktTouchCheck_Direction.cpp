/*
 * Runs one drag through four states: show the arrow, wait for a touch on the model, follow the
 * drag, and hold the answer. The start point is shared by all of them: distance and direction are
 * measured from it, and it moves along whenever earlier travel should no longer count. Entry
 * attaches the recogniser to the model, and frame then drives it. After DONE it returns to waiting
 * by itself, so one recogniser serves many drags.
 */
#include "game/input/ktTouchCheck_Direction.hpp"
#include "engine/look/Camera.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/tasks/taskSlideSpd.hpp"

CONTENT(ktTouchCheck_Direction);

Ref<ktTouchCheck_Direction> ktTouchCheck_Direction::Entry(Ref<Object> in_objModel, Ref<Camera> in_comCamera, float in_fDistance,
                                                          float in_fRotMin, float in_fRotMax)
{
    if (!in_objModel || !in_comCamera) {
        ktDebug::Warning(in_objModel ? "WARNING!! No Camera!!" : "WARNING!! No Model!!");
        return {};
    }

    const auto task   = in_objModel->add<ktTouchCheck_Direction>();
    task->MAIN_CAMERA = in_comCamera;
    // The fraction is dropped before scaling, and the factor is the one in force now: 80 becomes
    // 160 on a short side of 1280.
    task->m_fDistance = float(ktInputLength::Conv(int(in_fDistance)));
    task->m_fRotMin   = in_fRotMin;
    task->m_fRotMax   = in_fRotMax;
    return task;
}

Ref<ktTouchCheck_Direction> ktTouchCheck_Direction::Entry(Ref<Object> in_objModel, Ref<Camera> in_comCamera, float in_fRotMin,
                                                          float in_fRotMax)
{
    return Entry(in_objModel, in_comCamera, ktTouchCheck::ZEFA_LINE_DIST, in_fRotMin, in_fRotMax);
}

Ref<ktTouchCheck_Direction> ktTouchCheck_Direction::Entry(Ref<Object> in_objModel, Ref<Camera> in_comCamera, float in_fDistance)
{
    return Entry(in_objModel, in_comCamera, in_fDistance, 0, ktSysDef::KT_ROT_ONE);
}

void ktTouchCheck_Direction::Set_Line(Ref<MG_Line> in_scrMGLine, vec3 in_vec3Pos)
{
    m_scrMGLine = in_scrMGLine;
    if (m_scrMGLine) m_scrMGLine->Line3D(in_vec3Pos);
}

void ktTouchCheck_Direction::Set_SpdCheck()
{
    if (m_scrSpdCheck) return ktDebug::Warning("WARNING!! Already Set_SpdCheck()!!");
    // The slot is handed over here, so Set_InputNo has to come first if it is not slot 0.
    m_scrSpdCheck = taskSlideSpd::SetTask(object, m_iInputNo);
}

// On the screen alone: others keep a depth in the touch's z.
float ktTouchCheck_Direction::Get_Distance() const
{
    return finger().m_bTouchOn ? std::sqrt(ktMath_Def::VEC2_SQUARE_LEN(finger().m_vec3Touch - m_vec3PosStart)) : 0;
}

// 40 of 80 pixels give 0.5. The value can pass 1, and a distance of 0 gives 0 instead of a
// division by zero.
float ktTouchCheck_Direction::Get_DistancePer() const { return m_fDistance > 0 ? Get_Distance() / m_fDistance : 0; }

float ktTouchCheck_Direction::Get_Rot()
{
    const vec3 way = finger().m_vec3Touch - m_vec3PosStart;
    if (finger().m_bTouchOn) m_fRot = ktMath_Def::ATAN2_DEG(way.y, way.x);
    return m_fRot;
}

eTPSPEED ktTouchCheck_Direction::Get_Speed() const
{
    // The speed is stored only when a drag is completed, so it reads NONE before the first and
    // keeps the last one afterwards.
    if (m_scrSpdCheck) return m_eTpSpeed;

    ktDebug::Warning("WARNING!! No Set_SpdCheck()!!");
    return eTPSPEED::NONE;
}

void ktTouchCheck_Direction::Reset()
{
    m_iProc        = SHOW_ARROW;
    m_vec3PosStart = vec3(0);
}

void ktTouchCheck_Direction::Release()
{
    tellArrow(INST_OUT);
    destroy(this);
}

void ktTouchCheck_Direction::frame()
{
    // While time stands still no state moves on, so a drag under way is neither broken off nor
    // completed.
    if (timeScale() == 0) return;

    switch (m_iProc) {
    case SHOW_ARROW:
        tellArrow(INST_IN);
        m_iProc = WAIT_FOR_TOUCH;
        break;

    case WAIT_FOR_TOUCH:
        if (!ktCommon::chkTPcell_Camera(object, MAIN_CAMERA, m_iInputNo)) break;
        m_vec3PosStart = finger().m_vec3Touch;
        tellArrow(INST_OUT_HALF);
        m_iProc = DRAG;
        break;

    case DRAG: drag(); break;
    case DONE: goOn(); break;
    }
}

// A missing finger must be ruled out first, because Get_Distance is then 0 and Get_Rot repeats an
// old angle. With a window from 0 to 90, going 50 pixels left takes the start along, and the full
// m_fDistance is then needed from there.
void ktTouchCheck_Direction::drag()
{
    if (!finger().m_bTouchOn) {
        tellArrow(INST_IN);
        m_iProc = WAIT_FOR_TOUCH;
    } else if (!isInWindow()) {
        // A drag that goes astray is measured from where it finds its way.
        if (Get_Distance() > 1) m_vec3PosStart = finger().m_vec3Touch;
    } else if (Get_Distance() >= m_fDistance) {
        if (m_scrSpdCheck) m_eTpSpeed = m_scrSpdCheck->GetNowSpd();
        tellArrow(INST_OUT_IN_WAIT);
        m_iProc = DONE;
    }
}

void ktTouchCheck_Direction::goOn()
{
    if (!finger().m_bTouchOn) {
        m_iProc = WAIT_FOR_TOUCH;
    } else if (!isInWindow()) {
        // Reset serves to clear the start here. Its SHOW_ARROW is replaced at once, so INST_IN is
        // not sent again.
        Reset();
        m_iProc = WAIT_FOR_TOUCH;
    } else if (Get_Distance() > 1) {
        // The start trails the finger so that a turn shows quickly: after 100 pixels to the right,
        // 2 to the left read as 180 degrees instead of still 0.
        m_vec3PosStart = finger().m_vec3Touch;
    }
}

bool ktTouchCheck_Direction::isInWindow()
{
    // Get_Rot gives -90 for a drag straight down; brought to 270, it fits a window from 225 to
    // 315.
    const float angle = ktMath::ktMath_RoundDeg(Get_Rot());
    return angle >= m_fRotMin && angle <= m_fRotMax;
}

void ktTouchCheck_Direction::tellArrow(INST_CHANGE_COMMAND command) const
{
    if (m_scrMGLine) m_scrMGLine->Change(command);
}
