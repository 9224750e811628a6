/*
 * Runs the press as a loop of charge, wind-up and one of three presses, until a potato is cut.
 * func_Charge settles m_eMode, and func_Main picks the press by it. m_fPer carries the plate's
 * depth from the charge into the wind-up. A cut leaves the plate down and the camera moved;
 * Set_Return undoes both, with the view that func_MoveNormal kept.
 */
#include "game/MG/MG267/scr267_Cutter.hpp"
#include "engine/touch/Touch.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/tool/tool_p_cutter_00_00.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ChargeCommand.hpp"
#include "game/tasks/task_EffContinue.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <optional>

CONTENT(scr267_Cutter, CHARGE_ROT, CHARGE_STAND, CHARGE_MAX, CHARGE_MAX_OVER, ANIM_PER, TREMBLE, WIND_UP_FRAME, ANIM_SPEED_NONE,
        ANIM_SPEED_NORMAL, ANIM_SPEED_STRONG, MOVE_FRAME_NONE, MOVE_FRAME_NORMAL, MOVE_FRAME_STRONG, CAMERA_SHAKE_VEC, CAMERA_SHAKE_FRAME,
        CAMERA_SHAKE_RATIO, CAMERA_NORMAL, CAMERA_STRONG, CAMERA_MOVE_FRAME, JUMP_POS, JUMP_ROT, JUMP_FRAME, FALL_FRAME, FALL_POS_UP,
        EFF_FRAME, EFF_EMITTER_RATIO, LOCATER_LINE);

using Mode   = eMG267_FRY_MODE;
using Status = CHARGE_COMMAND_END_STATUS;
using Place  = eTOOL_P_CUTTER_LOCATER;

void scr267_Cutter::start()
{
    MAIN_CAMERA        = ktModel_CameraMain::Get_clsCamera();
    m_scrCutter        = object->need<tool_p_cutter_00_00>();
    m_scrMGLine_Charge = MG_Line::EntryWithObject(LOCATER_LINE, MG_Line::Load(MG_LINE_PAT_CHARGE_00));
    m_scrMGLine_Slide2 = MG_Line::EntryWithObject(LOCATER_LINE, MG_Line::Load(MG_LINE_PAT_SLIDE_2));
}

// Looks the tool up itself instead of using m_scrCutter, so it can answer before start() has run.
Ref<Object> scr267_Cutter::Get_Grid() const { return object->need<tool_p_cutter_00_00>()->Get_Locater(Place::POTATO_00); }

float scr267_Cutter::Get_Room() const
{
    constexpr float PLATE = 1.3f;
    // Measured between two points of the tool, less the plate: 8 apart leave 6.7. It can fall
    // below 0 when they nearly meet, so the caller has to limit it.
    return glm::distance(m_scrCutter->Get_Locater(Place::MOVE)->worldPosition(), Get_Grid()->worldPosition()) - PLATE;
}

void scr267_Cutter::Set_Main() { act(func_Main()); }

// Only after a cut, as m_clsView is filled nowhere but in func_MoveNormal.
void scr267_Cutter::Set_Return()
{
    m_scrCutter->Set_ReturnAnim();
    ktMoveCamera::Entry_Kill(MAIN_CAMERA, m_clsView, CAMERA_MOVE_FRAME);
}

void scr267_Cutter::Set_MoveOut()
{
    task_ModelCircleJump::Entry(object, object->position + 2.f * FALL_POS_UP, 0, FALL_FRAME, eCIRCLE_JUMP_DIR_U_Y, true);
}

void scr267_Cutter::Set_End()
{
    MG_Helper::Set_End();
    // The game may end in the middle of a charge, while its task is still held.
    releaseCharge();
}

Routine scr267_Cutter::func_Main()
{
    // The presses leave m_eMode alone, so just one of the three conditions holds in each round. A
    // weak or a strong press leads back to a new charge.
    do {
        co_await func_Charge();
        co_await func_WindUp();
        if (m_eMode == Mode::NONE) co_await func_MoveWeak();
        if (m_eMode == Mode::NORMAL) co_await func_MoveNormal();
        if (m_eMode == Mode::STRONG) co_await func_MoveStrong();
    } while (m_eMode != Mode::NORMAL);
}

// ---- The charge. Whoever stops for a moment has it pressed

// For whoever works at the game: 1, 2 and 3 on the number pad press at once.
static std::optional<Mode> chosenByKey()
{
    if (key(Key::PAD_1).pressed) return Mode::NONE;
    if (key(Key::PAD_2).pressed) return Mode::NORMAL;
    if (key(Key::PAD_3).pressed) return Mode::STRONG;
    return {};
}

Routine scr267_Cutter::func_Charge()
{
    constexpr int ALL_OF_IT = 620;    // pixels from the arrows to the far end of the lever

    m_scrCharge = task_ChargeCommand::EntryTask_XRoll(MAIN_CAMERA, LOCATER_LINE, CHARGE_ROT, CHARGE_STAND, CHARGE_MAX, m_scrMGLine_Charge,
                                                      m_scrMGLine_Slide2, CHARGE_MAX_OVER);
    m_scrCharge->SetStartTouchWid(ALL_OF_IT);
    m_scrCharge->SetSe(SE::SE_GNOCCHI_TSUKURU_TSUBUSU);
    std::optional<Mode> chosen;
    // What is tested is whether a mode is held, not which one, so key 1 with its NONE starts a
    // press as well. The choice is kept for the loop below, which is then skipped.
    co_await playerTo([&, this] { return (chosen = chosenByKey()) || m_scrCharge->CheckJustPlay(); });

    // Three things end the charge: a key, a verdict of the charge task, or the end of its
    // animation.
    while (!chosen && m_scrCharge->GetEndStatus() == Status::NONE && !m_scrCharge->CheckAnimEnd()) {
        showCharge();
        co_await nextFrame();
        chosen = chosenByKey();
    }
    const Status status = m_scrCharge->GetEndStatus();
    // A key goes before the verdict. Too many strokes are STRONG, enough are NORMAL, and no
    // verdict at all means that there were too few. The status is read before the task is
    // released.
    m_eMode             = chosen.value_or(status == Status::NG ? Mode::STRONG : status == Status::OK ? Mode::NORMAL : Mode::NONE);
    releaseCharge();
}

// The plate comes down a little with the charge, and dips with each stroke. Too full, the press trembles.
void scr267_Cutter::showCharge()
{
    const float strokes = float(m_scrCharge->GetCommandNum()), full = float(CHARGE_MAX);
    const float dip = halfWave(m_scrCharge->GetAnimCnt() / m_scrCharge->GetOneAnimCntMax());
    // Half the strokes, 10 of 20, give 0.3 * 0.5 = 0.15 at the bottom of a stroke and 0.6 of that,
    // 0.09, at the top.
    m_fPer          = ANIM_PER * progress(strokes, full) * glm::mix(0.6f, 1.f, dip);
    m_scrCutter->Set_ParAnim(m_fPer);

    // Nothing up to 20 strokes; at 22 of 24 it is 0.5, which makes a tremble of up to 1 degree.
    const float excess = progress(strokes - full, float(CHARGE_MAX_OVER) - full);
    object->angles.z   = TREMBLE * excess * fullWave(m_scrCharge->GetAnimCnt() / 5);
}

void scr267_Cutter::releaseCharge()
{
    // The member is emptied before the task is let go, so a second call, from Set_End after
    // func_Charge, does nothing.
    if (m_scrCharge) std::exchange(m_scrCharge, {})->ReleaseTask(true);
}

Routine scr267_Cutter::func_WindUp()
{
    // The charge may have ended in the middle of a tremble, with the press tilted.
    object->angles.z = 0;
    for (float count = 0; !countTo(count, WIND_UP_FRAME); co_await nextFrame()) {
        // The plate rises evenly from where the charge left it: from 0.15 it is at 0.075 after 3
        // of the 6 frames.
        m_scrCutter->Set_ParAnim(m_fPer * (1 - count / WIND_UP_FRAME));
    }
    SoundManager::playSEone(SE::SE_KYOTSU_FRYING_PAN_KAESU);
}

// ---- The presses

Routine scr267_Cutter::func_MoveWeak()
{
    // The same animation as for a cut, but slower and halted after MOVE_FRAME_NONE, as if the
    // potato held it up.
    m_scrCutter->Set_AnimSpeed(ANIM_SPEED_NONE);
    m_scrCutter->Set_PlayAnim(eTOOL_P_CUTTER_ANIM::NORMAL);
    co_await frames(MOVE_FRAME_NONE);

    m_scrCutter->Set_StopAnim();
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    burstStars();
    const auto shake = ktMoveCamera::Entry_Shake(MAIN_CAMERA, CAMERA_SHAKE_VEC, CAMERA_SHAKE_FRAME);
    m_scrCutter->Set_ReturnAnim();
    // Both have to be over, as the next charge moves the same plate.
    co_await until([this, shake] { return shake->Get_End() && m_scrCutter->IsEnd(); });
    shake->Release();
}

Routine scr267_Cutter::func_MoveNormal()
{
    // Has to be read before the camera starts to move, or Set_Return would lead back to the wrong
    // view.
    m_clsView = ktMoveCamera::GetCameraData(MAIN_CAMERA);
    ktMoveCamera::Entry_Kill(MAIN_CAMERA, CAMERA_NORMAL, CAMERA_MOVE_FRAME);
    m_scrCutter->Set_AnimSpeed(ANIM_SPEED_NORMAL);
    m_scrCutter->Set_PlayAnim(eTOOL_P_CUTTER_ANIM::NORMAL);
    co_await frames(MOVE_FRAME_NORMAL);
    SoundManager::playSEone(SE::SE_TOKOROTEN_LEVER_OSU);
    // Ends with the plate down, which keeps the potato flat until it is replaced by its sticks.
    co_await until([this] { return m_scrCutter->IsEnd(); });
}

Routine scr267_Cutter::func_MoveStrong()
{
    m_scrCutter->Set_AnimSpeed(ANIM_SPEED_STRONG);
    m_scrCutter->Set_PlayAnim(eTOOL_P_CUTTER_ANIM::STRONG);
    co_await frames(MOVE_FRAME_STRONG);

    m_scrCutter->Set_StopAnim();
    SoundManager::playSEone(SE::SE_EVENT_CHARA_TOBIDASU);
    burstStars();
    MG_Main::markMishap(object);
    const auto shake = ktMoveCamera::Entry_Shake_DivRatio(MAIN_CAMERA, CAMERA_SHAKE_RATIO, CAMERA_SHAKE_FRAME);
    const auto smoke = task_EffContinue::Entry(object, eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_02_00), EFF_FRAME);
    smoke->Set_Particle_ER(EFF_EMITTER_RATIO);
    // The press flies off from here and lands here again, so the place is kept before the jump
    // changes it.
    const vec3 home = object->position;
    const auto view = ktMoveCamera::GetCameraData(MAIN_CAMERA);
    ktMoveCamera::Entry_Kill(MAIN_CAMERA, CAMERA_STRONG, CAMERA_MOVE_FRAME);
    const auto jump = task_ModelCircleJump::Entry(object, home + JUMP_POS, 0, JUMP_FRAME);
    // 1440 degrees are four whole turns.
    jump->SetRotate(JUMP_ROT);
    co_await until([jump, shake] { return jump->IsEnd() && shake->Get_End(); });
    jump->Release();
    shake->Release();
    smoke->Release();

    // Camera and press both take 20 frames, so the view is back when the press lands.
    ktMoveCamera::Entry_Kill(MAIN_CAMERA, view, CAMERA_MOVE_FRAME);
    object->angles = vec3(0);
    m_scrCutter->Set_ChangeAnim(eTOOL_P_CUTTER_ANIM::NONE);
    // The flight ended far to the side; the fall starts straight above the old place, 50 up.
    object->position = home + FALL_POS_UP;
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    const auto fall = task_ModelCircleJump::Entry(object, home, 0, FALL_FRAME);
    co_await until([fall] { return fall->IsEnd(); });
    fall->Release();
    springBack(object, SQUASHED);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
}

// The stars appear where the plate is at that moment, so both callers halt the animation first.
void scr267_Cutter::burstStars() const
{
    eff_EF_Shock_00::SetInit(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00),
                             MG_Main::seenAt(m_scrCutter->Get_Locater(Place::MOVE)), EFF_EF_SHOCH_00_TYPE::SHOCK_STAR, 45, 60, 3);
}
