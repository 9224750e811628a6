/*
 * Carries one clam through its stages as routines, each started through act by a public call,
 * while the owner polls IsEnd or IsEndInput. The arrival leads by itself into the wait for a
 * flick, which leaves its outcome in m_eResult. The owner then takes the meat away, or has it
 * squashed or thrown, and has to start the wait again before the same clam can be flicked once
 * more. The recogniser exists only during that wait, and a pause gives it up.
 */
#include "game/MG/MG302/MG302_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG302_Ingred, filled(c_fSpd_Slow, 3), c_fHeight_App, c_fFrm_App, c_vec3Pos_InitAdjust, c_vec3Scl_Tween00, c_fSecond_Tween00,
        c_fHeight_Fast, c_fFrm_Fast, c_vec3Pos_FastAdjust, c_fFrm_Back, c_fFrm_Stick, c_vec3Pos_Glass, SLIDE, c_fFrm_Slide, c_fFrm_Escape,
        m_fMaxLength, STRETCH, m_objMeat, m_objShell, m_objFace);

// The line has to be there before the first flick, pause or end, as releaseInput uses it without
// asking.
Ref<MG302_Ingred> MG302_Ingred::Entry(Template<MG302_Ingred> in_res, Ref<Object> in_objSeat, Ref<MG_Line> in_cmpMGLine)
{
    const Ref<MG302_Ingred> clam = copy(in_res, in_objSeat);
    clam->m_cmpMGLine            = in_cmpMGLine;
    return clam;
}

void MG302_Ingred::SetProcApp(float in_fWait)
{
    object->position = c_vec3Pos_InitAdjust;
    act(func_App(in_fWait));
}

void MG302_Ingred::SetProcWaitInput() { act(func_WaitInput()); }
void MG302_Ingred::SetProcSlow() { act(func_Slow()); }
void MG302_Ingred::SetProcFast() { act(func_Fast()); }
void MG302_Ingred::SetShellEscape() { act(func_Escape()); }

void MG302_Ingred::SetPause(bool in_bPause)
{
    m_bPause = in_bPause;
    if (m_bPause) releaseInput();
}

void MG302_Ingred::Set_End()
{
    releaseInput();
    MG_Helper::Set_End();
}

// The result outlives the squashing, so this holds again once func_Slow is over, until
// func_WaitInput clears it. The wait has to be restarted before anyone looks here again.
bool MG302_Ingred::IsEndInput() const { return IsEnd() && m_eResult != eTPSPEED_SIMPLE::NONE; }

// Has to come before SetShellEscape, which moves and at last destroys the object that the meat
// would still hang on.
Ref<Object> MG302_Ingred::TakeMeat(Ref<Object> in_objParent)
{
    m_objMeat->setParent(in_objParent);
    return m_objMeat;
}

void MG302_Ingred::SetClap() { m_objShell->getBelow<Animator>()->play("claps"); }

Routine MG302_Ingred::func_App(float wait)
{
    m_bDirection = false;    // the time may end meanwhile
    co_await frames(wait);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    const auto hop = task_ModelCircleJump::Entry(object, vec3(0), c_fHeight_App, c_fFrm_App);
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    SoundManager::playSEone(SE::SE_KYOTSU_CHAKUCHI1);
    springBack(m_objMeat, SQUASHED);
    co_await func_WaitInput();
}

// ---- The flick

Routine MG302_Ingred::func_WaitInput()
{
    m_eResult = eTPSPEED_SIMPLE::NONE;
    co_await playerTo([this] { return hasFlicked(); });
    m_eResult = m_cmpInputSpd->GetCommandSpd_Simple();
    // A flick without a speed of its own counts as a slow one. With NONE, IsEndInput would never
    // report it.
    if (m_eResult == eTPSPEED_SIMPLE::NONE) m_eResult = eTPSPEED_SIMPLE::AVOID;
    releaseInput();
}

// The recogniser comes with the play: it would remember a flick of the countdown.
bool MG302_Ingred::hasFlicked()
{
    if (m_bPause || !MG_Main::isPlaying()) return false;

    if (!m_cmpInputSpd) {
        m_cmpInputSpd = ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_Model(object, c_fRot_Input, false);
        m_cmpInputSpd->ktSetLineCommandTask_Camera(ktModel_CameraMain::Get_clsCamera());
        m_cmpInputSpd->ktSetLineCommandYaji(m_cmpMGLine);
        m_cmpInputSpd->SetStartSpdCheck();
        m_cmpInputSpd->SetSlowestSpd(MG_Main::byRank(c_fSpd_Slow));
    }
    stretch();
    return m_cmpInputSpd->ktCheckLineCommand() == SPD_LINE_MOVE_FLAG_COMMAND;
}

// The finger pulls the meat long, towards the bowl.
void MG302_Ingred::stretch()
{
    // The touch has to begin on the clam; after that it holds wherever the finger goes, until it
    // lifts.
    const bool isHeld = m_bFirstTouch ? ktInput::IsTpDat() : ktCommon::chkTPcellJust(object);
    const vec3 finger = isHeld ? MG_Main::touchedAt(object->worldPosition()) : vec3(0);
    if (isHeld && !m_bFirstTouch) {
        m_vec3Pos_FirstTouch = finger;
        SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    }
    m_bFirstTouch    = isHeld;
    // Towards the bowl z falls. A finger 0.6 on from its first touch gives 0.6 / 1.2 = 0.5 of
    // STRETCH, so a pull of 0.2 and the scale {0.8, 1, 1.2}. Backwards it gives none, and past 1.2
    // it stays at 0.4.
    const float pull = isHeld ? STRETCH * std::clamp((m_vec3Pos_FirstTouch.z - finger.z) / m_fMaxLength, 0.f, 1.f) : 0;
    m_objMeat->scale = {1 - pull, 1, 1 + pull};
}

void MG302_Ingred::releaseInput()
{
    // The member is emptied first, so IsWaitInput is false at once, and a second release finds no
    // recogniser to give up.
    if (m_cmpInputSpd) std::exchange(m_cmpInputSpd, {})->ktReleaseLineCommandTask();
    m_cmpMGLine->Change(INST_OUT);
    m_bFirstTouch = false;
}

// ---- What becomes of it

Routine MG302_Ingred::func_Slow()
{
    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    const auto mark = MG_Main::markMishap(m_objMeat);
    // Squashed and back, twice, in 0.8 seconds. The scaling is not awaited, hence the wait of
    // equal length before the next size.
    for (const vec3 size : {c_vec3Scl_Tween00, vec3(1), c_vec3Scl_Tween00, vec3(1)}) {
        scaleTo(m_objMeat, size, c_fSecond_Tween00, Ease::SINE_IN_OUT);
        co_await seconds(c_fSecond_Tween00);
    }
    co_await until([mark] { return !mark; });
}

// It comes back from the wall, and sticks to the glass between the kitchen and the player.
Routine MG302_Ingred::func_Fast()
{
    constexpr vec3  SPREAD{1.5f, 0.4f, 1.5f};
    constexpr float FACING = 270, SPIN = 720;

    SoundManager::playSEone(SE::SE_EVENT_CHARA_TOBIDASU);
    const auto away = task_ModelCircleJump::Entry(m_objMeat, m_objMeat->position + c_vec3Pos_FastAdjust, c_fHeight_Fast, c_fFrm_Fast);
    away->SetRotate({SPIN, 0, 0});
    co_await until([away] { return away->IsEnd(); });
    away->Release();

    m_objFace->setActive(true);
    // From here on its position counts from the camera, so that the glass stays before the player.
    m_objMeat->setParent(Ref<Object>(ktModel_CameraMain::Get_clsCamera()->object));
    const auto back = task_ModelCircleJump::Entry(m_objMeat, c_vec3Pos_Glass, 0, c_fFrm_Back);
    back->SetRotate({FACING + SPIN, 0, 0});
    back->SetScale(SPREAD);
    co_await until([back] { return back->IsEnd(); });
    back->Release();

    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA);
    springBack(m_objMeat, SPREAD * SQUASHED, SPREAD);
    co_await frames(c_fFrm_Stick);
    moveTo(m_objMeat, c_vec3Pos_Glass - vec3(0, SLIDE, 0), c_fFrm_Slide / 60, Ease::SINE_IN);
    co_await frames(c_fFrm_Slide);
    // This clam can't wait for a flick again; only its shell is left to slide away.
    destroy(m_objMeat);
}

// The shell slides away below the next clam, which hops in.
Routine MG302_Ingred::func_Escape()
{
    m_objShell->getBelow<Animator>()->play("snaps");
    const auto slide = task_ModelCircleJump::Entry(object, c_vec3Pos_InitAdjust, 0, c_fFrm_Escape);
    co_await until([slide] { return slide->IsEnd(); });
    // The clam goes with it, so the owner must have put another in its place by then.
    destroy(object);
}
