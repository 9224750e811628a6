/*
 * Runs the round in which a bag is shaken until its meter is full. InitSet() readies the effects,
 * the meter and the bag, opening() fills it, and play() hands the finger's way to the bag's
 * shake() in each frame. When that reports a turn, shaken() adds to the meter and shows and sounds
 * the hit. The meter is the one measure of progress, for the loop, the flour on the sticks and the
 * final grade. Too many wild strokes end the hold, and flyOut() brings the bag back for the next.
 */
#include "game/MG/MG131/MG131_Main.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/eff_EF_Shock_04.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/MG/Common/MG_Rub.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG131_Main, inherited<MG_RoutineMain>, c_iClearCntMax, c_vec3Pos_Item, c_vec3Pos_InIngred, c_fFrm_Fail, c_fFrm_Gusha, c_fFrm_Return,
        c_fFrm_MoveCenter, c_fFrm_CircleKira, c_fPosY_Fail, c_vec3Scl_EfBuru, c_Camera_End, m_cmpIngred, m_objNeighbour, m_objSnow,
        m_resInIngred);

// ---- Setting up

void MG131_Main::InitSet()
{
    m_resEffectShock04  = needTemplate(_Felmoch_Folder::MG_PT + "pPT_EF_shock_04_00");
    m_resEffectBuruBuru = needTemplate(_Felmoch_Folder::MG_PT + "pPT_EF_BuruBuru");

    m_cmpLinkedMeter = MG_Meter::LoadMgMeterBarComponent(m_objMainParent2D);
    m_cmpLinkedMeter->SetMaxAndBlink(c_iClearCntMax);
    run(this, unfold(claimItem(foodItem(variant(0)), {m_cmpIngred->m_objSticks}, c_vec3Pos_Item)));
}

// The bag stands where the kitchen's bowl of potatoes did: first that has to be out of the way.
Routine MG131_Main::unfold(Ref<Object> bowl)
{
    constexpr float OVER_THE_BAG = 20;

    const Ref<Object> bag = m_cmpIngred->object;
    bag->setActive(false);
    // A bowl that is gone counts as out of the way, otherwise the bag would never appear.
    co_await until([bowl] { return !bowl || bowl->worldPosition().y > OVER_THE_BAG; });
    bag->setActive(true);
    springBack(bag, vec3(0.1f));
}

Routine MG131_Main::opening()
{
    constexpr float POURS = 24;

    m_cmpIngred->fill();
    co_await pourIn(m_resInIngred, c_vec3Pos_InIngred, m_objMainParent);
    springBack(m_cmpIngred->m_objFlour, vec3(0.1f));
    co_await frames(POURS);
    run(this, tie());
}

// During the countdown, when the last of the flour is in.
Routine MG131_Main::tie()
{
    constexpr float POURS = 30;

    co_await frames(POURS);
    m_cmpIngred->close();
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
}

void MG131_Main::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(m_cmpLinkedMeter->GetTarget(), c_iClearCntMax)); }

// ---- Shaking

Routine MG131_Main::play()
{
    constexpr float UP = 90;

    while (!m_cmpLinkedMeter->IsMax()) {
        // Without this the strokes that threw the bag out would still count, and the new hold
        // would end at once.
        m_cmpIngred->calm();
        const auto rub = MG_Rub::Entry(m_cmpIngred->m_objTouch, MG_LINE_PAT_CROSS, UP, m_cmpIngred->m_objGuide);
        co_await playerTo([this, rub] {
            if (rub->isHeld() && m_cmpIngred->shake(rub->slid())) shaken();
            return m_cmpLinkedMeter->IsMax() || m_cmpIngred->IsWarningEnd();
        });
        rub->Release();
        m_cmpIngred->comeHome();
        // If the last wild stroke is also the one that fills the meter, the round is won and the
        // bag does not fly out.
        if (!m_cmpLinkedMeter->IsMax()) co_await flyOut();
    }
    // Nobody waits for the camera: its 40 frames outlast the hop's 30 and end while the sparkle is
    // shown.
    ktMoveCamera::Entry_Kill(p_Camera, c_Camera_End, 40);
    co_await hop(0, 14, c_fFrm_MoveCenter, 360);
    land();
    sparkle();
    co_await frames(c_fFrm_CircleKira);
}

void MG131_Main::shaken()
{
    constexpr float BESIDE = 150, BEHIND = 130;

    m_cmpLinkedMeter->AddTarget(1, 2);
    // After 40 of 80 shakes the share is 0.5 and the pitch below is 1.25; at the end it is 1.5.
    const float share = float(m_cmpLinkedMeter->GetTarget()) / float(c_iClearCntMax);
    m_cmpIngred->coat(share);
    SoundManager::playSEOnePitch(SE::SE_KYOTSU_KOSURI_ARAI, 1 + 0.5f * share);
    SoundManager::playSEone(SE::SE_TSUBUSU_JYAGAIMO);
    springBack(m_objNeighbour, SQUASHED);

    // A stroke to the right is 0, so the hit is at 180: the mark lies left of the touched spot and
    // is turned by 90.
    const float hit = m_cmpIngred->GetDirect() + 180;    // where it all flew against the bag
    eff_EF_Shock_04::SetInit(m_resEffectShock04, m_objMainParent2D, seenAt(m_cmpIngred->m_objTouch, BEHIND * ktTouchCheck::towards(hit)),
                             hit - 90);
    // The stroke that throws the bag out gets no warning marks, since the hold ends in the same
    // frame.
    if (!m_cmpIngred->isWild() || m_cmpIngred->IsWarningEnd()) return;

    const float across = m_cmpIngred->GetDirect() + 90;
    eff_EF_BuruBuru::SetTask(m_objMainParent2D, m_resEffectBuruBuru, seenAt(m_cmpIngred->m_objTouch), BESIDE, across)
        ->SetScale(c_vec3Scl_EfBuru);
    SoundManager::playSEoneShot(SE::SE_CF1_MG536_BURUBURU);
}

// Out of the hand. It sticks to the top of the picture, and drops.
Routine MG131_Main::flyOut()
{
    SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_TOBU);
    co_await hop(c_fPosY_Fail, 0, c_fFrm_Fail, 720);
    springBack(m_cmpIngred->object, SQUASHED);
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    eff_Gusha::Entry(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Gusha), seenAt(m_cmpIngred->m_objTouch), c_fFrm_Gusha,
                     eEF_GUSHA_DIRECT::AUTO);
    co_await frames(c_fFrm_Gusha);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    co_await hop(0, 0, c_fFrm_Return, 360);
    land();
}

// The bag itself travels, while the part inside it is sent to its own place and so only turns.
// Both tasks must have ended before they are released.
Routine MG131_Main::hop(float height, float peak, float length, float turn)
{
    const Ref<Object> bag = m_cmpIngred->object, turned = m_cmpIngred->m_objTurned;
    const auto        jump = task_ModelCircleJump::Entry(bag, {bag->position.x, height, bag->position.z}, peak, length);
    const auto        spin = task_ModelCircleJump::Entry(turned, turned->position, 0, length);
    spin->SetRotate({0, 0, turn});
    co_await until([jump, spin] { return jump->IsEnd() && spin->IsEnd(); });
    jump->Release();
    spin->Release();
    // This is not seen, as the callers pass whole turns, 360 or 720. After a part of a turn the
    // bag would jerk upright here.
    turned->angles = vec3(0);
}

// Flour puffs out of it. On the neighbour it becomes a cook's hat.
void MG131_Main::land()
{
    springBack(m_cmpIngred->object, SQUASHED);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    m_objSnow->setActive(true);
    springBack(m_objSnow, vec3(0.1f));
    springBack(m_objNeighbour, SQUASHED);
}
