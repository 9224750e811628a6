/*
 * Plays a round in which the heat has to stay near a wandering target until enough time in the
 * blue is collected. While input is awaited, a frame reads the flame, moves the target, moves the
 * heat, judges the gap and shows the result, in that order. A full count leads to succeed() and
 * too much heat to boilOver(). Both clear the controls and hand over to the later states of
 * playStep(), which wait on m_fCounter or on the pot and then end the action.
 */
#include "game/MG/MG113/MG113_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/MG113/MG113_Ingred.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"

CONTENT(MG113_Main, inherited<MG_StepTable>, c_fHeatMin, c_fFrm_KogeWait, c_Camera_Cmp, filled(m_resPfbIngreds, 5), m_cmpLinkedMeterClear,
        m_cmpLinkedMeterTemperature, m_cmpLinkedAreaKira);

MG113_Main::MG113_Main() : MG_StepTable({.timeLimit = c_fTimeLimit, .highestVariant = int(_MG113_PARA_DEF::_004)}) {}

// ---- Setting up

void MG113_Main::InitSet()
{
    const Ref<Object> pot = copy(m_resPfbIngreds[m_iMgParameter], m_objMainParent, vec3(0));
    m_cmpIngred           = pot->need<MG113_Ingred>();

    // The paella comes in its pan, which takes the place of the kitchen's.
    if (m_iMgParameter == int(_MG113_PARA_DEF::_003)) {
        constexpr const char* PAN       = "MENU_GameSelect_Frypan00";
        constexpr float       ITEM_SIZE = 0.47f;    // of the little pan in the kitchen
        constexpr float       LEAVES    = 30;       // before the other lands
        if (Menu_GameSelect::GetList_Entry(PAN))
            task_CellFade::EntryTask_Kill(claimItem(PAN, {}, c_vec3ToolPosition_nabe), eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, LEAVES);
        // The item is modelled smaller than the pot, so its scale is divided by 0.47: a pot of
        // scale 1 asks for about 2.13.
        claimItem(foodItem(m_iMgParameter), {pot}, c_vec3ToolPosition_nabe, vec3(0), pot->scale / ITEM_SIZE);
    } else {
        claimItem(foodItem(m_iMgParameter), {}, c_vec3ItemPosition);
        claimItem("MENU_GameSelect_nabe00", {pot}, c_vec3ToolPosition_nabe);
    }
}

void MG113_Main::prepareStage()
{
    m_cmpLinkedMeterClear->SetMaxAndBlink(int(c_fNumOk));
    m_cmpLinkedMeterTemperature->SetMaxAndBlink(int(c_fHeatMax));
    m_cmpLinkedMeterTemperature->UseMeterIcon();
    MG_Meter::loadKokoIcon();
    m_cmpKitchenSwitch2D = task_KitchenSwitch::Entry_2D(task_KitchenSwitch::Load_2D(), m_objMainParent2D);
    showHeat();
}

// ---- The opening

void MG113_Main::PreGameMain()
{
    if (!isStageReady()) return;

    // m_iHeatPower counts from 0 and the switch from 1. CheckHeatPower() takes the 1 off again.
    const auto power = _EFF_CONRO_POW_DEF(m_iHeatPower + 1);
    m_cmpKitchenSwitch2D->SetStart_2D(power);
    // The switch is started here but stays paused until JustStart().
    m_cmpKitchenSwitch2D->SetPause(true);
    SoundManager::playSE(SE::SE_HOTDOG_TE_UGOKASU);
    m_cmpIngred->m_cmpLinkedSimmer->SetPower(power);
    m_cmpLinkedMeterTemperature->FadeIn(MG_Meter::METER_FADE_DEF);
    m_cmpLinkedMeterTemperature->UseKokoIcon(2);
    MG_IngredName::SetIngredName_RecpeTbl(MG_IngredName::Slot::_AUTO, 0, c_fPosY_IngredName);
    endOpening(c_iProc_WaitInput);
}

void MG113_Main::JustStart() { m_cmpKitchenSwitch2D->SetPause(false); }

// ---- The play

void MG113_Main::playStep()
{
    switch (m_iProc) {
    case c_iProc_WaitInput: ProcWaitInput(); break;

    case c_iProc_SuccessWait:
        calmDown();
        if (!countTo(m_fCounter, c_fFrm_SuccessCamera)) break;
        m_cmpLinkedAreaKira->SetExecute();
        m_cmpIngred->LookUp();
        // The waits share this counter, so it has to be back at 0 before the next state counts
        // with it.
        m_fCounter = 0;
        m_iProc    = c_iProc_SuccessDirection;
        break;
    case c_iProc_SuccessDirection:
        if (countTo(m_fCounter, c_fFrm_LastLook)) endAction(c_iProc_End);
        break;

    case c_iProc_FailStart:
        // The pot counts its own time for boiling over in its frame(). The scorching waits for
        // that.
        if (!m_cmpIngred->IsEnd()) break;
        m_cmpIngred->m_cmpLinkedSimmer->SetScorch();
        SoundManager::playSE(c_seKogeru);
        m_fCounter = 0;
        m_iProc    = c_iProc_FailDirection;
        break;
    case c_iProc_FailDirection:
        if (countTo(m_fCounter, c_fFrm_KogeWait)) endAction(c_iProc_End);
        break;
    }
}

void MG113_Main::showDebugValues() const { ktDebug_Font::Entry(fmt::format("heat : {}, wanted : {}", m_fHeat, m_fTarget)); }

void MG113_Main::ProcWaitInput()
{
    CheckHeatPower();
    ChangeTarget();
    ChangeHeat();
    CheckMeter();
    showHeat();
}

void MG113_Main::CheckHeatPower()
{
    const auto power = m_cmpKitchenSwitch2D->GetNowPower();
    if (int(power) - 1 == m_iHeatPower) return;

    m_iHeatPower = int(power) - 1;
    m_cmpIngred->m_cmpLinkedSimmer->SetPower(power);
}

// ---- What is wanted

void MG113_Main::ChangeTarget()
{
    // Taken before target and heat move, so CheckMeter() can compare the gap of the last frame
    // with the new one.
    m_fDiff_bk = m_fHeat - m_fTarget;

    const float wanted = m_fTarget + float(m_iTargetPlus) * ktSysDef::ktCOUNT_UP();
    // The lower end is the target itself while that is below c_fHeatMin. It can't sink further
    // then, but it isn't lifted with a jump either.
    m_fTarget          = std::clamp(wanted, std::min(m_fTarget, c_fHeatMin), c_fHeatMax);
    // From 1799 a drift of 2 wants 1801 and gets 1800. The difference shows that an end was hit,
    // and the full count makes the next line pick a new drift at once.
    if (m_fTarget != wanted) m_fTargetCount = m_fTargetFrame;    // it turns round at the end
    if (countTo(m_fTargetCount, m_fTargetFrame)) pickDrift();
}

// The more is done, the sooner it changes its mind.
void MG113_Main::pickDrift()
{
    constexpr int DRIFTS = 2 * c_iDriftMax + 1, REPEATS = 2;

    int pick = randomInt(0, DRIFTS);
    // Picks 0 to 4 stand for drifts -2 to 2. The second repeat is replaced by the next pick, and
    // other picks in between don't clear the count. A repeated 4 becomes 0, so the drift goes from
    // 2 to -2.
    if (pick - c_iDriftMax == m_iTargetPlus && ++m_iSameCount == REPEATS) {
        m_iSameCount = 0;
        pick         = (pick + 1) % DRIFTS;
    }
    m_iTargetPlus = pick - c_iDriftMax;
    // At the top it may rest or sink. Below the least heat it has to rise, so a drift of 0 becomes
    // 1 there.
    if (m_fTarget == c_fHeatMax) m_iTargetPlus = -std::abs(m_iTargetPlus);
    if (m_fTarget < c_fHeatMin) m_iTargetPlus = std::max(std::abs(m_iTargetPlus), 1);

    m_fTargetCount = 0;
    // A rest takes up to 180 frames. A move takes 300 less a random part that grows with progress:
    // at half done, between 210 and 300.
    m_fTargetFrame = m_iTargetPlus == 0 ? c_fFrmTargetStop - randomFloat(0, c_fFrmTargetStop)
                                        : c_fFrmTargetDef - randomFloat(0, c_fFrmTargetMinus * GetDone());
}

// ---- The heat

void MG113_Main::ChangeHeat()
{
    const float level = c_fHeatStep * float(m_iHeatPower);
    // Whole numbers are compared, as the steps rarely hit the level exactly.
    if (int(m_fHeat) == int(level)) return;

    const float way  = m_fHeat >= level ? -1.f : 1.f;
    // The wider the gap, the faster it closes: from 450 towards 900 it starts at 1 + 1 = 2 a
    // frame. The 1 in way remains near the level, so the heat arrives instead of creeping ever
    // slower.
    const float rate = way + (level - m_fHeat) / c_fHeatStep;
    m_fHeat          = std::clamp(m_fHeat + rate * ktSysDef::ktCOUNT_UP(), 0.f, c_fHeatMax);
}

float MG113_Main::GetExcess() const
{
    // The heat may be above the target by 750 on easy, 600 on normal and 450 on hard before this
    // reaches 1. Below the target it is negative.
    return (m_fHeat - m_fTarget) / (c_fScorchMax * byRank(c_fDifficulty_Easy, c_fDifficulty_Normal, c_fDifficulty_Hard));
}

void MG113_Main::CheckMeter()
{
    const float diff      = m_fHeat - m_fTarget;
    const bool  isTooCool = diff <= -c_fRangeYellow, isTooHot = diff >= c_fRangeYellow;
    // The old gap has to be inside the yellow and the new one outside, so the sound comes once on
    // leaving and not in each frame out there.
    if ((isTooCool || isTooHot) && std::abs(m_fDiff_bk) < c_fRangeYellow) SoundManager::playSE(c_seSurprised);
    m_cmpKitchenSwitch2D->SetExpand_Up(isTooCool);
    m_cmpKitchenSwitch2D->SetExpand_Dw(isTooHot);

    // Boiling over goes first and returns, so one frame can't both fail and succeed.
    if (GetExcess() >= 1) return boilOver();
    // At 2 a frame, 3000 takes 1500 of the 1740 frames. The min makes the count stop exactly at
    // the end, which the test for equality below relies on.
    if (std::abs(diff) < c_fRangeBlue) m_fOkCount = std::min(m_fOkCount + 2 * ktSysDef::ktCOUNT_UP(), c_fNumOk);
    if (m_fOkCount == c_fNumOk) succeed();
}

void MG113_Main::showHeat()
{
    const auto share = [](float heat) { return std::clamp(heat / c_fHeatMax, 0.f, 1.f); };
    const auto from  = [&](float range) { return share(m_fTarget - range); };
    // Measured between the clamped ends, so a band is cut off where the meter ends. For a target
    // of 1750 the blue goes from 1600 to 1800, a share of 0.11 instead of 0.17.
    const auto wide  = [&](float range) { return share(m_fTarget + range) - from(range); };

    m_cmpLinkedMeterClear->SetTarget(int(m_fOkCount), 0);
    m_cmpLinkedMeterTemperature->SetTarget(int(m_fHeat), 0);
    m_cmpLinkedMeterTemperature->SetYellow(from(c_fRangeYellow), wide(c_fRangeYellow));
    m_cmpLinkedMeterTemperature->SetBlue(from(c_fRangeBlue), wide(c_fRangeBlue));

    m_cmpIngred->SetTemperature(share(m_fHeat));
    m_cmpIngred->SetDone(GetDone());
    // Far too cool can be well below -1: on hard, a heat of 0 with a target of 1800 gives -4.
    // SetDiff() would turn that into a time before the animation's start.
    m_cmpIngred->SetDiff(std::clamp(GetExcess(), -1.f, 1.f));
}

// ---- The end

void MG113_Main::clearStage()
{
    m_cmpKitchenSwitch2D->SetPause(true);
    m_cmpKitchenSwitch2D->SetEnd_2D();
    m_cmpLinkedMeterTemperature->FadeOut(MG_Meter::METER_FADE_DEF);
    m_fCounter = 0;
}

void MG113_Main::succeed()
{
    clearStage();
    // The camera moves for as long as c_iProc_SuccessWait lasts, so the look up comes when it
    // arrives.
    ktMoveCamera::Entry_Kill(p_Camera, c_Camera_Cmp, c_fFrm_SuccessCamera);
    m_cmpIngred->SetSuccess();
    beginAction(c_iProc_SuccessWait);
}

// No foam is left over the food at the end.
void MG113_Main::calmDown()
{
    constexpr float PACE = 0.1f;

    // A tenth of the gap goes in a frame: 100 becomes 90, then 81. The min keeps a long frame from
    // shooting past the target.
    m_fHeat += (m_fTarget - m_fHeat) * std::min(PACE * ktSysDef::ktCOUNT_UP(), 1.f);
    showHeat();
}

void MG113_Main::boilOver()
{
    clearStage();
    m_bFailure = true;
    m_cmpIngred->SetProcOverFlow();
    beginAction(c_iProc_FailStart);
}

void MG113_Main::ResultSet()
{
    // Set after boiling over, not when time ran out. The grade comes from the collected count in
    // both cases.
    if (m_bFailure) zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
    _GameMainCommon::GameResult(gradeByHalves(int(m_fOkCount), int(c_fNumOk)));
}
