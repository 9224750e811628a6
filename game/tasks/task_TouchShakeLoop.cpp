#include "game/tasks/task_TouchShakeLoop.hpp"
#include "engine/look/Camera.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/core/ktDebug.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/tasks/Counting.hpp"

#include <algorithm>
#include <glm/geometric.hpp>

CONTENT(task_TouchShakeLoop);

namespace {

vec2 finger() { return ktInput::GetTpDat().m_vec3Touch; }

}

Ref<task_TouchShakeLoop> task_TouchShakeLoop::EntryTask(Ref<Object> in_objModel, Ref<Camera> in_cameraMain, eTOUCH_SHAKE_LOOP_MODE in_eMode)
{
    const auto refuse = [](std::string_view missing) {
        ktDebug::Notice(fmt::format("ERROR!! No {}", missing));
        return Ref<task_TouchShakeLoop>();
    };
    if (!in_objModel) return refuse("GameObject");
    if (!in_objModel->getBelow<Touchable>()) return refuse("Collider : " + in_objModel->name);
    if (!in_cameraMain) return refuse("Camera");

    const auto task   = in_objModel->add<task_TouchShakeLoop>();
    task->MAIN_CAMERA = in_cameraMain;
    task->m_fShakeRot = in_eMode == eTOUCH_SHAKE_LOOP_MODE::UD ? ROT_UP : ROT_RIGHT;
    return task;
}

void task_TouchShakeLoop::SetTask_Rot(float in_fRot, float fRotlim)
{
    m_fShakeRot    = in_fRot;
    m_fShakeRotLim = fRotlim;
}

void task_TouchShakeLoop::Set_Line(Ref<MG_Line> in_scrMGLine, vec3 in_vec3Pos)
{
    m_scrMGLine = in_scrMGLine;
    if (m_scrMGLine) m_scrMGLine->Line3D(in_vec3Pos);
}

bool task_TouchShakeLoop::IsTask_ResultOver() const { return GetTask_ResultCnt(Result::OVER) == std::ranges::max(m_iCounts); }

float task_TouchShakeLoop::Get_SlideDistance() const { return glm::dot(finger() - m_vec3Pos, ktTouchCheck::towards(m_fShakeRot)); }

void task_TouchShakeLoop::ResetTask()
{
    if (!m_bNoResetVec) m_eShakeLoopVec = eTOUCH_SHAKE_LOOP_VEC::NONE;
    m_eShakeLoopResult = Result::NONE;
    m_iCountShake      = 0;
    m_iCounts          = {};
    m_fCountTouch      = 0;
    m_fCountNoTouch    = 0;
    m_iProc            = SHOW_ARROW;
}

void task_TouchShakeLoop::ReleaseTask()
{
    tellArrow(INST_OUT);
    destroy(this);
}

void task_TouchShakeLoop::frame()
{
    if (!ktCommon::CheckMultiCommandOK(m_eMultiNo)) return;

    switch (m_iProc) {
    case SHOW_ARROW:
        tellArrow(INST_IN);
        m_iProc = WAIT_FOR_TOUCH;
        break;

    case WAIT_FOR_TOUCH: waitForTouch(); break;
    case SHAKE: shake(); break;
    }

    if (m_bAutoReset && !ktInput::GetTpDat_Multi(m_eMultiNo).m_bTouchOn && countTo(m_fCountNoTouch, NO_INPUT_FRAME)) ResetTask();
}

bool task_TouchShakeLoop::isOnModel() const { return ktCommon::chkTPcell_Camera_Multi(object, MAIN_CAMERA, m_eMultiNo); }

void task_TouchShakeLoop::waitForTouch()
{
    m_eShakeLoopResult = Result::NONE;
    if (!isOnModel()) return;

    m_vec3Pos = m_vec3Touch = ktInput::GetTpDat_Multi(m_eMultiNo).m_vec3Touch;
    m_fLengthShake          = 0;
    m_fCountTouch           = 0;
    m_bFreeTouchOn          = m_bFreeTouch;
    m_eShakeLoopResult      = Result::JUSTSTART;
    m_iProc                 = SHAKE;
    tellArrow(INST_OUT_HALF);
}

void task_TouchShakeLoop::shake()
{
    if (m_bFreeTouchOn ? !ktInput::GetTpDat_Multi(m_eMultiNo).m_bTouchOn : !isOnModel()) {
        m_eShakeLoopResult = Result::JUSTRELEASE;
        m_iProc            = WAIT_FOR_TOUCH;
        return tellArrow(INST_IN);
    }

    m_eShakeLoopResult = Result::MOVE;
    m_fCountTouch += ktSysDef::ktCOUNT_UP();

    const float way = glm::distance(finger(), m_vec3Touch);
    if (way < JUDGE_LENGTH_DEF) return;

    const bool hasTurned = getJudgeShake(way);
    m_vec3Touch          = finger();
    if (!hasTurned) return;

    m_eShakeLoopResult = kindOfStroke();
    ++m_iCounts[int(m_eShakeLoopResult)];
    ++m_iCountShake;
    m_fCountTouch = m_fCountNoTouch = m_fLengthShake = 0;
    tellArrow(INST_OUT_IN_WAIT);
}

// Adds a move to the stroke; true when it goes the other way than the move before.
bool task_TouchShakeLoop::getJudgeShake(float fLen)
{
    const float angle   = ktTouchCheck::angleOf(finger() - m_vec3Touch);
    const bool  isForth = ktTouchCheck::ktCheckAngle(angle, m_fShakeRot, m_fShakeRotLim);
    if (!isForth && !ktTouchCheck::ktCheckAngle(angle, m_fShakeRot + 180, m_fShakeRotLim)) return false;

    m_fLengthShake += fLen;
    const auto way = isForth ? eTOUCH_SHAKE_LOOP_VEC::UP : eTOUCH_SHAKE_LOOP_VEC::DOWN;
    return std::exchange(m_eShakeLoopVec, way) != way;
}

eTOUCH_SHAKE_LOOP_RESULT task_TouchShakeLoop::kindOfStroke() const
{
    const bool isLong = m_fLengthShake > m_fLengthLong;
    if (m_fCountTouch < m_fFrameFast) {
        if (m_fLengthShake > m_fLengthOver) return Result::OVER;
        return isLong ? Result::LONG_FAST : Result::SHORT_FAST;
    }
    if (m_fCountTouch < m_fFrameNormal) return isLong ? Result::LONG_NORMAL : Result::SHORT_NORMAL;
    return isLong ? Result::LONG_SLOW : Result::SHORT_SLOW;
}

void task_TouchShakeLoop::tellArrow(INST_CHANGE_COMMAND command) const
{
    if (m_scrMGLine) m_scrMGLine->Change(command);
}
