#include "game/tasks/task_KitchenSwitch.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <algorithm>

CONTENT(task_KitchenSwitch, m_objLinkedConro, m_eMode, m_objFireMeter, m_objUpSwitch, m_objDwSwitch, m_objFireMeter_bd);

namespace {

// Where in their states the parts show their values.
constexpr float METER_TIME_TBL[]    = {0, 0.2f, 0.36f, 0.52f, 0.7f, 0.95f};    // by level
constexpr float c_fSwitchLightFrame = 0.9f;
constexpr float c_fSwitchDarkFrame  = 0.3f;

constexpr float c_fExpandFrame  = 24;    // one pulse of a button
constexpr float c_fAddScale     = 0.2f;
constexpr SE    c_seSwitchTouch = SE::SE_CF1_KYOTSU_HAMARU;

// _CONTROL
constexpr float c_fAppBoardFrame   = 4;
constexpr float c_fTargetExpandFrm = 48;    // one pulse of the board
constexpr float c_fBoardScale      = 4;
constexpr float c_fBoardScaleAdd   = 0.2f;
constexpr float c_fBoardRotate     = 90;
constexpr float c_fBoardAdjust     = 210;
constexpr float c_fBoardAdjustX    = 125;
constexpr float LIFT               = 2;
constexpr float LIFTED_TILT        = 45;

// _2D
constexpr float c_fAppScale_2D      = 15.3f;
constexpr float c_fFrm_AppObject_2D = 12;
constexpr vec3  c_vec3Pos_SwitchR2D{-9.5f, 0, 0};
constexpr vec3  c_vec3Pos_SwitchL2D{9.5f, 0, 0};
constexpr vec3  c_vec3Pos_KitchenSwitch2D{0, -245, 0};
constexpr vec3  c_vec3Rot_KitchenSwitch2D{0, 180, 0};
constexpr vec3  c_vec3Scl_KitchenSwitch2D{0, 0, 1};

void showTime(Ref<Object> part, float time)
{
    if (const auto animator = part ? part->get<Animator>() : nullptr) ktModelAnim_Mecanim::SetTime(animator, 0, 0, time);
}

float GetAnimFrame(_EFF_CONRO_POW_DEF level) { return size_t(level) < std::size(METER_TIME_TBL) ? METER_TIME_TBL[int(level)] : 0; }

void showLevel(Ref<Object> meter, _EFF_CONRO_POW_DEF level) { showTime(meter, GetAnimFrame(level)); }

void setFlatScale(Ref<Object> part, float size) { part->scale = {size, size, 1}; }

}

Template<> task_KitchenSwitch::Load_2D() { return ktFileIO::LoadObjectOne({_Felmoch_Folder::COM_PROP + "MG_KitchenConroSwitch_2D"}); }

Ref<task_KitchenSwitch> task_KitchenSwitch::Entry_2D(Ref<Object> res, Ref<Object> parent)
{
    const Ref<Object> made = copy(res, parent, c_vec3Pos_KitchenSwitch2D);
    made->angles           = c_vec3Rot_KitchenSwitch2D;
    made->scale            = c_vec3Scl_KitchenSwitch2D;
    return GetComponent(made);
}

void task_KitchenSwitch::start()
{
    m_bPause = m_bEnd = false;
    m_eProc           = _eCONRO_SWITCH_PROC_DEF::_IDLE;
    if (m_eMode == _eCONRO_SWITCH_MODE_DEF::_CONTROL && !m_objLinkedConro) m_eMode = _eCONRO_SWITCH_MODE_DEF::_OBJECT;

    SetNowPowerDirect(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_NONE);
    if (!is2D()) return;

    m_objUpSwitch->position = c_vec3Pos_SwitchR2D;
    m_objDwSwitch->position = c_vec3Pos_SwitchL2D;
}

Ref<eff_Conro> task_KitchenSwitch::flame() const { return m_objLinkedConro ? m_objLinkedConro->get<eff_Conro>() : nullptr; }

void task_KitchenSwitch::SetNowPowerDirect(_EFF_CONRO_POW_DEF in_eNowPower)
{
    m_eNowPower = in_eNowPower;
    if (const auto burner = flame()) burner->SetPower(m_eNowPower);
    showLevel(m_objFireMeter, m_eNowPower);
}

void task_KitchenSwitch::SetConroUseReverseFire(bool in_bUse)
{
    if (const auto burner = flame()) burner->SetUseReverseFire(in_bUse);
}

// ---- Coming and going

bool task_KitchenSwitch::begin(_eCONRO_SWITCH_MODE_DEF mode)
{
    if (m_eProc != _eCONRO_SWITCH_PROC_DEF::_IDLE) {
        ktDebug::Warning("Switch is not idle State!!!");
        return false;
    }
    m_bPause = m_bEnd = m_bUpPush = m_bDwPush = m_bExpand_Up = m_bExpand_Dw = false;

    m_eMode = mode;
    m_eProc = _eCONRO_SWITCH_PROC_DEF::_READY;
    for (const Ref<Object>& button : {m_objUpSwitch, m_objDwSwitch}) button->need<Touchable>()->enabled = true;
    fade(true);
    return true;
}

void task_KitchenSwitch::SetStart(_EFF_CONRO_POW_DEF in_eTargetPower)
{
    if (!begin(_eCONRO_SWITCH_MODE_DEF::_CONTROL)) return;

    m_eTargetPower = in_eTargetPower;
    showLevel(m_objFireMeter_bd, m_eTargetPower);
    placeBoard();
    liftParts(LIFT, LIFTED_TILT);
}

// The board is a flat picture that hangs on the switch, and the switch lies on its back: its z runs up the screen, its y is the depth.
void task_KitchenSwitch::placeBoard()
{
    const vec3 seen             = ktModel_Matrix::Get_ScreenTranse(object);
    m_objFireMeter_bd->angles.x = c_fBoardRotate;
    m_objFireMeter_bd->position = {seen.x + c_fBoardAdjustX, defineApl::Z_MG_ICON, seen.y / object->scale.y + c_fBoardAdjust};
}

void task_KitchenSwitch::SetEnd()
{
    if (!IsPlay()) {
        ktDebug::Warning("Switch is not play State!!!");
        return;
    }
    fade(false);
    lightButtons(false, false);
    pulseButtons(false, false);
    liftParts(-LIFT, 0);
    m_eProc = _eCONRO_SWITCH_PROC_DEF::_WAIT_END;
}

void task_KitchenSwitch::liftParts(float way, float tilt)
{
    for (const Ref<Object>& part : {m_objFireMeter, m_objUpSwitch, m_objDwSwitch}) {
        const auto slide =
            task_ModelCircleJump::Entry(part, part->position + vec3(0, 0, way), 0, c_fAppBoardFrame, eCIRCLE_JUMP_DIR_U_Y, true);
        slide->SetRotate_Quaternion(tilt, eCIRCLE_JUMP_AXIS::_eX);
    }
}

void task_KitchenSwitch::SetStart_2D(_EFF_CONRO_POW_DEF in_eTargetPower)
{
    if (!begin(_eCONRO_SWITCH_MODE_DEF::_2D)) return;

    m_eNowPower = in_eTargetPower;
    showLevel(m_objFireMeter, m_eNowPower);
}

void task_KitchenSwitch::SetEnd_2D()
{
    fade(false);
    m_eProc = _eCONRO_SWITCH_PROC_DEF::_WAIT_END;
}

void task_KitchenSwitch::fade(bool isIn)
{
    const eCELLFADE_MODE mode = isIn ? eCELLFADE_MODE::IN : eCELLFADE_MODE::OUT;
    destroy(m_cmpFade);
    if (is2D()) m_cmpFade = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, mode, c_fFrm_AppObject_2D, 1, c_fAppScale_2D, 0, false);
    else m_cmpFade = task_CellFade::EntryTask(m_objFireMeter_bd, eCELLFADE_TYPE::SCALE, mode, c_fAppBoardFrame, 1, c_fBoardScale, 0, false);
}

bool task_KitchenSwitch::hasFaded()
{
    if (!m_cmpFade->Get_End()) return false;

    m_cmpFade->ReleaseTask();
    return true;
}

// ---- Playing

void task_KitchenSwitch::SetExpand_Up(bool flg) { setHint(m_bExpand_Up, flg); }

void task_KitchenSwitch::SetExpand_Dw(bool flg) { setHint(m_bExpand_Dw, flg); }

void task_KitchenSwitch::setHint(bool& hint, bool flg)
{
    if (is2D()) hint = flg;
    else ktDebug::Warning("not Mode - 2D -!!!");
}

void task_KitchenSwitch::frame()
{
    using enum _eCONRO_SWITCH_PROC_DEF;

    switch (m_eProc) {
    case _READY:
        if (hasFaded()) m_eProc = _PLAY;
        break;

    case _PLAY:
        if (m_bPause) lightButtons(false, false);
        else play();
        break;

    case _WAIT_END:
        if (!hasFaded()) break;
        m_bEnd  = !is2D();
        m_eProc = is2D() ? _END : _IDLE;
        break;

    default: break;
    }
}

void task_KitchenSwitch::play()
{
    readButton(m_objUpSwitch, m_bUpPush, +1);
    readButton(m_objDwSwitch, m_bDwPush, -1);
    lightButtons(m_bUpPush, m_bDwPush);

    if (is2D()) {
        showLevel(m_objFireMeter, m_eNowPower);
        if (!m_bExpand_Up && !m_bExpand_Dw) m_fExpandCounter = 0;
        else countRound(m_fExpandCounter, c_fExpandFrame);
        pulseButtons(m_bExpand_Up, m_bExpand_Dw);
    } else {
        const bool isTooLow  = m_eNowPower < m_eTargetPower;
        const bool isTooHigh = m_eNowPower > m_eTargetPower;
        SetNowPowerDirect(m_eNowPower);
        countRound(m_fExpandCounter, c_fExpandFrame);
        pulseButtons(isTooLow, isTooHigh);
        pulseBoard();
    }
}

void task_KitchenSwitch::readButton(Ref<Object> button, bool& isPushed, int step)
{
    const bool wasPushed = isPushed;
    isPushed =
        is2D() ? ktCommon::chkTPcell_Camera(button, ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM)) : ktCommon::chkTPcell(button);
    if (!isPushed || wasPushed) return;

    const auto level = _EFF_CONRO_POW_DEF(int(m_eNowPower) + step);
    m_eNowPower      = std::clamp(level, _EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIN, _EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MAXIMUM);
    SoundManager::playSEone(c_seSwitchTouch);
}

void task_KitchenSwitch::lightButtons(bool up, bool down)
{
    showTime(m_objUpSwitch, up ? c_fSwitchLightFrame : c_fSwitchDarkFrame);
    showTime(m_objDwSwitch, down ? c_fSwitchLightFrame : c_fSwitchDarkFrame);
}

void task_KitchenSwitch::pulseButtons(bool up, bool down)
{
    const float size = 1 + c_fAddScale * halfWave(m_fExpandCounter / c_fExpandFrame);
    setFlatScale(m_objUpSwitch, up ? size : 1);
    setFlatScale(m_objDwSwitch, down ? size : 1);
}

void task_KitchenSwitch::pulseBoard()
{
    countRound(m_fTargetExpandCnt, c_fTargetExpandFrm);
    setFlatScale(m_objFireMeter_bd, c_fBoardScale + c_fBoardScaleAdd * halfWave(m_fTargetExpandCnt / c_fTargetExpandFrm));
}
