/*
 * Runs a mixing machine that works as long as the player holds its switch. After the opening has
 * filled and closed it, play asks work again and again until the food is mixed or the lid flies
 * off; in the second case fetchLid has the lid brought back and the work goes on. s_MixedCnt keeps
 * its value through all breaks, while s_FutaCnt climbs towards a limit drawn at random and goes
 * back to 0 when the lid is pressed down or fetched. Both counters move on in mix, and setMotor
 * handles what happens when the switch changes.
 */
#include "game/MG/MG128/MG128_Mixer.hpp"
#include "engine/content/Filled.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_mixer_Base.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelRecovery.hpp"

CONTENT(MG128_Mixer, inherited<MG_RoutineMain>, INGRED_CHANGE_CNT_MAX, INGRED_END_CNT, MIXER_FUTA_OUT_CNT_MIN, MIXER_FUTA_OUT_CNT_ONE_WID,
        MIXER_FUTA_OUT_CNT_WID_NUM, MIXER_FUTA_LIMIT_INFORMS, MIXER_ONE_TOUCH_PLUS_CNT, MIXER_ONE_TOUCH_PRE_OUT_PLUS_CNT, ITEM_WAVE_CNT_MAX,
        PRE_INGRED_IN_CNT, PRE_FUTA_IN_CNT, PRE_FUTA_IN_END_WAIT_CMT, START_CAMERA_CNT, RECOVERY_CAMERA_CNT, RECOVERY_END_CAMERA_CNT,
        DIV_X_WAVE_MIN, DIV_X_WAVE_DIV, DIV_R_MIXER_WATER, DIV_Y_FUTA_IN, DIV_Y_FUTA_UP, DIV_Y_INGRED_DOWN, P_Y_NG_JUNP, GUSHA_POS_OFS,
        filled(s_BaseCamera, 2), filled(s_OutCamera), filled(s_EndCamera, 2), filled(p_FileData), filled(p_MixerData, 2),
        filled(p_MixerFutaData, 2), p_MeterTask, p_LineKiraTask);

// ---- Setting up

void MG128_Mixer::InitSet()
{
    s_GameNo        = variant(int(p_FileData.size()) - 1);
    const auto food = p_FileData[s_GameNo];
    // The food decides on the machine: its kind picks the model, the lid, the cameras and which
    // switch is used.
    m_eKind         = food->p_MixerItemNo;
    s_MixerTask     = copy(p_MixerData[int(m_eKind)], object)->need<tool_mixer_Base>();
    // The food hangs in the machine, which therefore has to be there first.
    s_IngredTask    = copy(food, s_MixerTask->GetIngredSetPosObj());
    s_MixerTask->InitFutaModel(p_MixerFutaData[int(m_eKind)]);
    s_YajiSwitch = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_PRESS));
    s_YajiFuta   = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_PRESS));
    p_MeterTask->SetMaxAndBlink(CLEAR_MAX);

    const Ref<Object> mixer = s_MixerTask->object;
    sendFoodUp(s_GameNo, mixer);
    claimItem(m_eKind == MG128_MIXER_ITEM_NO::FOOD ? "MENU_GameSelect_mixer_01" : "MENU_GameSelect_mixer_00", {mixer},
              mixer->worldPosition());
}

// The lid goes up, all that is mixed drops in, and the lid comes back.
Routine MG128_Mixer::opening()
{
    constexpr float LAST_IN_CNT = 12;

    // Not awaited: the names appear at their own pace while the lid and the food move.
    run(this, nameFood());
    co_await moveLid(0, DIV_Y_FUTA_IN);
    for (int number = 0; number < s_IngredTask->GetStartIngredNum(); ++number) {
        s_IngredTask->dropIn(number);
        co_await frames(PRE_INGRED_IN_CNT);
    }
    co_await frames(LAST_IN_CNT);
    co_await moveLid(DIV_Y_FUTA_IN, 0);
    SoundManager::playSEone(SE::SE_MIXER_FUTA_TOJIRU);
    co_await frames(PRE_FUTA_IN_END_WAIT_CMT);
    ktMoveCamera::Entry_Kill(p_Camera, s_BaseCamera.at(int(m_eKind)), START_CAMERA_CNT);
    s_MixerTask->SetSwitchCollis();
    s_MixerTask->SetFutaCollis();
    // Needed before the first rest: with a limit of 0 the lid would count as loose at once, as 0
    // >= 0 - 60, and would be raised before anybody has touched the switch.
    drawFutaLimit();
}

Routine MG128_Mixer::moveLid(float from, float to)
{
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_FADE_IN);
    for (float count = 0; !countTo(count, PRE_FUTA_IN_CNT); co_await nextFrame())
        s_MixerTask->GetFutaObj()->position.y = glm::mix(from, to, count / PRE_FUTA_IN_CNT);
    // The loop ends without placing the lid for its last count, so the end is set exactly.
    s_MixerTask->GetFutaObj()->position.y = to;
}

// It falls faster than one can read: the names go on while it is mixed, on the machine between food and switch.
Routine MG128_Mixer::nameFood()
{
    constexpr float READ = 60, NAME_Y = -128;

    for (int number = 0; number < s_IngredTask->GetStartIngredNum(); ++number) {
        MG_IngredName::SetIngredName_RecpeTbl(MG_IngredName::Slot::_AUTO, 0, NAME_Y);
        co_await frames(READ);
    }
}

void MG128_Mixer::drawFutaLimit()
{
    // With 60, 60 and 4 the limit lies between 60 and 300 frames, at any value and not just at
    // whole steps of 60.
    s_FutaCntMax = MIXER_FUTA_OUT_CNT_MIN + MIXER_FUTA_OUT_CNT_ONE_WID * randomFloat(0, MIXER_FUTA_OUT_CNT_WID_NUM);
}

// ---- Play

Routine MG128_Mixer::play()
{
    s_YajiSwitch->Line_MdlPos(GetSwitchObj(), MG_LINE_PAT_PRESS);
    for (;;) {
        co_await playerTo([this] { return work(); });
        // When work ends, the motor still runs, whether the food is done or the lid is gone.
        setMotor(false);
        // This tells the two ends of work apart: a full count ends the game, anything less means
        // that the lid flew off.
        if (s_ClearNum >= CLEAR_MAX) break;
        co_await fetchLid();
    }
    s_YajiFuta->Change(INST_OUT);
    const Ref<Object> lid = s_MixerTask->GetFutaObj();
    MG_IngredMove::Entry(lid, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
    ktMoveCamera::Entry_Kill(p_Camera, s_EndCamera.at(int(m_eKind)), RECOVERY_CAMERA_CNT);
    co_await frames(RECOVERY_CAMERA_CNT);
    springBack(s_IngredTask->object, SWOLLEN);
    sparkle();
    co_await frames(60);
}

bool MG128_Mixer::isWaitingForPlayer() const
{
    // The recovery task is null until a lid has flown off for the first time.
    return MG_RoutineMain::isWaitingForPlayer() && !(s_RecoveryTask && s_RecoveryTask->IsDirection());
}

Ref<Object> MG128_Mixer::GetSwitchObj() const
{
    return m_eKind == MG128_MIXER_ITEM_NO::FOOD ? s_MixerTask->GetFutaSwitchObj() : s_MixerTask->GetSwitchObj();
}

// Until it is mixed, or the lid has flown off.
bool MG128_Mixer::work()
{
    const Ref<Object> button = GetSwitchObj();
    // A resting motor needs a fresh touch on the switch; a running one only needs the finger to
    // stay there.
    const bool        isHeld = m_bRuns ? ktCommon::chkTPcell_Camera(button, p_Camera) : ktCommon::chkTPcellJust_Camera(button, p_Camera);
    if (isHeld != m_bRuns) setMotor(isHeld);
    if (isHeld) return mix();

    rest();
    return false;
}

void MG128_Mixer::setMotor(bool runs)
{
    // Without a change nothing happens, so play and stopPlay can switch off a motor that already
    // rests, and no start loosens the lid twice.
    if (runs == std::exchange(m_bRuns, runs)) return;

    if (!runs) {
        s_MixerTask->SetSwitchOFF();
        s_MixerTask->SetFutaAnim(TOOL_MIXER_FUTA_ANIM_KIND::NONE);
        s_MixerTask->SetWaveAnimOFF();
        SoundManager::stopSE(SE::SE_MIXER_DOUSA, 0.1f);
        // With INGRED_END_CNT at 0 the finished look depends on the motor being at rest, so it has
        // to be worked out again here.
        showMixed();
        return;
    }
    s_MixerTask->SetSwitchON();
    s_YajiSwitch->Change(INST_OUT);
    SoundManager::playSEone(SE::SE_KYOTSU_RANGE_SWITCH);
    SoundManager::playLoopSE(SE::SE_MIXER_DOUSA);
    // A count of 0 means a lid that sits firmly, which gets a new limit. Otherwise the start
    // loosens it: with a limit of 200 and 60 frames of warning, 100 becomes 140 and the rattling
    // begins, while 139 or more only gains 6, so that a start near the end leaves some time.
    if (s_FutaCnt == 0) drawFutaLimit();
    else if (s_FutaCnt + 1 >= s_FutaCntMax - MIXER_FUTA_LIMIT_INFORMS) s_FutaCnt += MIXER_ONE_TOUCH_PRE_OUT_PLUS_CNT;
    else s_FutaCnt += MIXER_ONE_TOUCH_PLUS_CNT;
}

void MG128_Mixer::raiseFuta(bool isUp)
{
    // AddFutaBaseY adds to the height, so it may be called only when the state really changes;
    // otherwise the lid would climb a bit more each frame.
    if (std::exchange(s_bFutaUp, isUp) != isUp) s_MixerTask->AddFutaBaseY(isUp ? DIV_Y_FUTA_UP : -DIV_Y_FUTA_UP);
}

// A loose lid can be pressed down.
void MG128_Mixer::rest()
{
    if (!isLidLoose()) return;

    raiseFuta(true);
    // Rest calms the lid but doesn't fasten it: with a limit of 200 and 60 frames of warning, the
    // count sinks to 140 and stays there, still loose, until the lid is pressed.
    s_FutaCnt = std::max(s_FutaCnt - ktSysDef::ktCOUNT_UP(), s_FutaCntMax - MIXER_FUTA_LIMIT_INFORMS);
    if (!s_MixerTask->CheckFutaTouchJust(p_Camera)) return;

    // The next start sees this 0 and draws a new limit.
    s_FutaCnt            = 0;
    s_FirstFutaTouchFlag = true;
    raiseFuta(false);
    s_YajiFuta->Change(INST_OUT);
    s_YajiSwitch->Change(INST_IN_WAIT);
    SoundManager::playSEone(SE::SE_MIXER_FUTA_TOJIRU);
    springBack(s_MixerTask->GetFutaObj(), SQUASHED);
}

bool MG128_Mixer::mix()
{
    const float step = ktSysDef::ktCOUNT_UP();
    s_IngredTask->object->angles.y += DIV_R_MIXER_WATER * step;
    const bool isMixed = countTo(s_MixedCnt, float(CLEAR_MAX));
    s_ClearNum         = int(s_MixedCnt);
    showMixed();
    p_MeterTask->Set(s_ClearNum, 2);
    // Finished food wins: the lid can't fly off any more in the same frame.
    if (isMixed) return true;

    s_FutaCnt += step;
    // How far the warning time has gone, and 0 before it. With a limit of 200 and 60 frames of
    // warning, a count of 170 gives 0.5, and the waves below get 0.2 + 0.2 * 0.5 = 0.3.
    const float late = std::max(progress(s_FutaCnt - s_FutaCntMax + MIXER_FUTA_LIMIT_INFORMS, MIXER_FUTA_LIMIT_INFORMS), 0.f);
    if (isLidLoose()) {
        s_MixerTask->SetFutaAnim(s_MixerTask->GetBaseFutaAnimKind());
        raiseFuta(s_MixerTask->GetBaseFutaAnimKind() == TOOL_MIXER_FUTA_ANIM_KIND::Y_MOVE);    // one that tilts lies on its edge
        // The hint shows once until a lid has flown off, and no more after the player has pressed
        // one down.
        if (!s_FirstFutaTouchFlag && !std::exchange(m_bYajiSet, true))
            s_YajiFuta->Line_MdlPos(s_MixerTask->GetFutaYajiPosObj(), MG_LINE_PAT_PRESS);
    }
    s_MixerTask->SetWaveAnimON(ITEM_WAVE_CNT_MAX, DIV_X_WAVE_MIN + DIV_X_WAVE_DIV * late, false);
    return s_FutaCnt >= s_FutaCntMax;
}

void MG128_Mixer::showMixed()
{
    const float begun      = progress(s_MixedCnt, INGRED_CHANGE_CNT_MAX);
    // With the defaults, food mixed for 450 frames stays coarse while the motor runs, and looks
    // finished as soon as the switch is let go.
    const bool  isFinished = INGRED_END_CNT > 0 ? s_MixedCnt >= INGRED_END_CNT : begun >= 1 && !m_bRuns;
    s_IngredTask->SetMixed(begun, isFinished, DIV_Y_INGRED_DOWN);
}

// ---- The lid has flown off

Routine MG128_Mixer::fetchLid()
{
    constexpr float NEAR_ENOUGH = 7;

    // The lid comes back firm: the next start draws a new limit, and the hint to press it may show
    // again.
    s_FutaCnt  = 0;
    m_bYajiSet = false;
    raiseFuta(false);
    s_YajiFuta->Change(INST_OUT);
    const Ref<Object> lid      = s_MixerTask->GetFutaObj();
    // The task gets a copy to throw and the machine's own lid to bring it back to.
    const Ref<Object> away     = copy(p_MixerFutaData[int(m_eKind)], s_MixerTask->GetFutaSetPosObj());
    away->need<Box>()->enabled = true;

    // The member lets isWaitingForPlayer ask the task how far it is.
    const auto task = s_RecoveryTask = task_ModelRecovery::Entry(away, lid);
    task->Set_Jump({-s_MixerTask->GetDIV_X_FUTA_FUTTOBI(), -s_MixerTask->GetP_Y_FUTA_FUTTOBI(), 0}, {0, 0, 1080});
    task->Set_JunpTopY(P_Y_NG_JUNP);
    task->Set_Gusha(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Gusha), vec3(GUSHA_POS_OFS, 0), eEF_GUSHA_DIRECT::UL);
    task->Set_LineParent(m_objMainParent2D);
    task->Set_RecoveryRange(NEAR_ENOUGH);
    task->SetRecoveryEffect(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_Recovery), m_objMainParent2D);
    task->SetEndEffect(p_LineKiraTask);
    // Variants beyond the list share its last entry: with a single one, each takes index 0. The
    // list must not be empty.
    ktMoveCamera::Entry_Kill(p_Camera, s_OutCamera.at(std::min(s_GameNo, int(s_OutCamera.size()) - 1)), RECOVERY_CAMERA_CNT);

    co_await frames(RECOVERY_CAMERA_CNT);
    co_await playerTo([task] { return task->IsEnd(); });
    task->Release();
    SoundManager::playSEone(SE::SE_MIXER_FUTA_TOJIRU);
    springBack(lid, SQUASHED);
    ktMoveCamera::Entry_Kill(p_Camera, s_BaseCamera.at(int(m_eKind)), RECOVERY_END_CAMERA_CNT);
    co_await frames(RECOVERY_END_CAMERA_CNT);
    s_YajiSwitch->Change(INST_IN_WAIT);
}
