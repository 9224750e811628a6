/*
 * Runs the play as coroutines that hand over through a few shared members. play() goes round from
 * roll(), which gathers m_fJumpPower, to swing(), and then by that strength to a small hop, a toss
 * that flicks can prolong, or the flight through the ceiling, which ends it. Beside it carry()
 * runs without end and places the hand, and the dough too as long as m_bFlies is false. The others
 * move the hand by setting m_fHandSunk, and must raise m_bFlies before they move the dough.
 */
#include "game/MG/MG146/MG146_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Smoke_EX.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/kitchen/zefaKitchen.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

#include <cmath>

CONTENT(MG146_Main, inherited<MG_RoutineMain>, c_fTpAdjust, c_fCommandAngle, c_fNeedPowMax, c_fNextProcSpd, c_iJumpOkCntMax, c_fJumpPowMax,
        c_fJumpNowMaxLimit, m_fRollNumTillOut, c_fHandDecPosition, c_fFrm_Docking, c_fRotSpdAdd, c_fDiv_BuruBuru, ADD_DIV_BuruBuru,
        c_fFrm_BuruBuruInterval, c_fSwingFrame, filled(c_fFlickFrame, 3), c_fJumpHeight_Min, c_fJumpFrame_Min, c_fJumpHeight_OK,
        c_fJumpFrame_OK, c_vec3MovePizzaPosition, c_fJumpFrame_NG, c_fHitDirectionCntMax, c_fPenetrateCntMax, c_fHitDirectionRotMax,
        c_fHitDirectionLenMax, c_fPenetrateLenMax, c_fAppSmokeFrame, c_fAppSmokeAdjust, c_fFlyAwayCameraRatio, c_vec3Rot_JumpNGCamera,
        c_fDirectionCntMax, m_clsCameraComp, m_clsCameraHole, m_objHand, m_objSight, m_objSky, m_cmpLinkedPizza, m_cmpLinkedMeter,
        m_cmpLinkedMeterSpread);

static constexpr float ABOVE = 28, BELOW = 40;    // where dough and hand begin: out of the picture
static constexpr vec3  UP{0, 180, 0};             // of an arrow

// ---- Setting up

void MG146_Main::InitSet()
{
    // Taken before the hand is lowered below: hand, hop and toss are all measured from this place.
    m_vec3HandPlace = m_objHand->position;
    // The first of the stages: with 4 of them the dough may spread to 0.25 of its full size.
    // nextStage() raises this later.
    m_cmpLinkedPizza->SetSpreadNowMax(1 / float(c_iJumpOkCntMax));
    m_cmpLinkedMeterSpread->SetMaxAndBlink(int(m_cmpLinkedPizza->c_fSpreadMax));
    m_cmpLinkedMeter->BlinkSet(int(c_fJumpPowMax), true);
    m_cmpLinkedYaji_Roll  = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_ROLL));
    m_cmpLinkedYaji_S     = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_YAJI_S));
    m_cmpLinkedYaji_Tmg00 = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_YAJI_TMG_00));
    m_cmpLinkedYaji_Tmg01 = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_YAJI_TMG_01));

    m_cmpLinkedPizza->object->position.y += ABOVE;
    m_objHand->position.y -= BELOW;
    // The place handed over is the raised one, so the dough has to be lifted before this.
    claimItem(foodItem(zefaGameInfo::MG_GET_GAMEPARANUM()), {m_cmpLinkedPizza->object, m_objHand}, m_cmpLinkedPizza->object->position);
}

// The hand comes up, and the dough settles on it.
Routine MG146_Main::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    for (float count = 0; !countTo(count, c_fFrm_Docking); co_await nextFrame()) {
        // Runs from 1 down to 0. The dough drops evenly while the hand slows down as it arrives:
        // halfway the dough is 14 above the place, the hand only 40 * 0.25 = 10 below it.
        const float left                   = 1 - count / c_fFrm_Docking;
        m_cmpLinkedPizza->object->position = m_vec3HandPlace + vec3(0, ABOVE * left, 0);
        m_objHand->position                = m_vec3HandPlace - vec3(0, BELOW * left * left, 0);
    }
    SoundManager::playSEone(SE::SE_KYOTSU_AJIMI_EAT);
    m_cmpLinkedPizza->SetProcPreSpread();
    springBack(m_cmpLinkedPizza->object, SQUASHED);
    // Must not start sooner, for it writes both positions in each frame and would undo the loop
    // above. Its first pass also closes the small gap that loop may leave.
    run(this, carry());
}

// The dough lies on the hand, which circles with it once the play has begun, and sinks while it gathers strength.
Routine MG146_Main::carry()
{
    constexpr float TURNS = 2, EASES = 0.3f;

    float sunk = 0, speed = 0;
    for (;; co_await nextFrame()) {
        // The change of speed is limited for each frame: at 0.05 a count the hand needs 20 counts
        // from rest to the full circle, even if the dough is already spinning fast.
        const float wanted = isPlaying() ? m_cmpLinkedPizza->GetSpdPer() : 0, most = c_fRotSpdAdd * ktSysDef::ktCOUNT_UP();
        // The hand goes round twice for one turn of the dough. As that is a whole number, nothing
        // jumps when the angle wraps from 360 to 0.
        const float way = glm::radians(TURNS * m_cmpLinkedPizza->m_objLinkedPizzaModel->angles.y);
        speed += std::clamp(wanted - speed, -most, most);
        // Covers 0.3 of what is left in each count. The limit of 1 keeps a long frame from
        // overshooting: 4 counts at once would give 1.2.
        sunk += (m_fHandSunk - sunk) * std::min(EASES * ktSysDef::ktCOUNT_UP(), 1.f);
        // The speed is also the radius, so the circle shrinks to a point as the dough comes to
        // rest. Its sign is dropped, since the dough's angle already gives the direction.
        m_objHand->position = m_vec3HandPlace + vec3(std::abs(speed) * std::sin(way), sunk, std::abs(speed) * std::cos(way));
        // In the air fly() and flyAway() write this position; without the check the dough would be
        // pulled back to the hand.
        if (!m_bFlies) m_cmpLinkedPizza->object->position = m_objHand->position;
    }
}

void MG146_Main::lateFrame() { m_objSight->position = m_bFlies ? m_cmpLinkedPizza->object->position : m_vec3HandPlace; }

void MG146_Main::showSpread() { m_cmpLinkedMeterSpread->Set(int(m_cmpLinkedPizza->GetSpreadPoint()), 2); }

// ---- Play

Routine MG146_Main::play()
{
    ktMoveCamera::Entry_WatchModel(p_Camera, m_objSight);
    while (!m_cmpLinkedPizza->IsSpread()) {
        co_await roll();
        co_await swing();
        // Too much is asked first, then too little, so what remains is a proper toss. With
        // c_fJumpPowMax at 10, a strength of 9 gives the hop, 10 to just under 20 the toss, and 20
        // the flight through the ceiling.
        if (m_fJumpPower >= 2 * c_fJumpPowMax) {
            co_await flyAway();
            co_return;
        }
        if (m_fJumpPower < c_fJumpPowMax) {
            SoundManager::playSEone(SE::SE_PIZZA_KIJI_NOBASU_JUMP);
            co_await fly(c_fJumpHeight_Min, c_fJumpFrame_Min, 0);
            SoundManager::playSEone(SE::SE_CF1_KYOTSU_SCROLL_IDO);
            // A hop leaves the stage as it was, and roll() begins again from no strength.
            continue;
        }
        // The first toss needs no flick. After that m_bFlick decides, and the count tells toss()
        // how often the dough turns over.
        for (int flicks = 0; flicks == 0 || m_bFlick; ++flicks) {
            co_await toss(flicks);
            // Set before flick() starts, because IsFlickTime() reports it while the window is
            // open; flick() then replaces it with the outcome. A dough that is done gets no
            // window, and the chain ends.
            m_bFlick = !m_cmpLinkedPizza->IsSpread();
            if (m_bFlick) co_await flick();
        }
        nextStage();
    }
    m_cmpLinkedPizza->SetDone();
    ktMoveCamera::releaseAll(p_Camera);
    ktMoveCamera::Entry_Kill(p_Camera, m_clsCameraComp, 30);
    markRight(m_cmpLinkedPizza->object, {150, 60});
    sparkle();
    co_await frames(c_fDirectionCntMax);
}

// Takes away what roll() has put up. m_fJumpPower is left alone, because play() judges the throw
// by it afterwards.
void MG146_Main::stopPlay()
{
    // Emptied as it is released, so a second call finds nothing to release again.
    if (m_cmpInput) std::exchange(m_cmpInput, {})->ktReleaseRollCommandTask();
    m_cmpLinkedYaji_Roll->Change(INST_OUT);
    setJumpReady(false);
    m_cmpLinkedPizza->SetIsInput(false);
}

// The dough has room to spread further before it wants to fly again.
void MG146_Main::nextStage()
{
    const float spread = m_cmpLinkedPizza->GetSpreadPoint() / m_cmpLinkedPizza->c_fSpreadMax;
    // A spread of 0.3 with 4 stages gives 1 + int(1.2) = 2, and so a limit of 0.5. A full spread
    // would give 5, which is cut to 4.
    m_iJumpOkCounter   = std::min(1 + int(spread * float(c_iJumpOkCntMax)), c_iJumpOkCntMax);
    // In the last stage 4 / 4 would allow everything; the lower limit leaves a rest that spinning
    // can't fill.
    m_cmpLinkedPizza->SetSpreadNowMax(std::min(float(m_iJumpOkCounter) / float(c_iJumpOkCntMax), c_fJumpNowMaxLimit));
}

// ---- Spinning

Routine MG146_Main::roll()
{
    constexpr float ANYWHERE = 500;

    // Both start anew for each throw, or the last one's strength would decide the next.
    m_fJumpPower = m_fNeedPower = 0;

    // The middle of the circles is read once for each throw and stays there, though the dough goes
    // on circling with the hand.
    const vec2 dough = ktModel_Matrix::Get_ScreenTranse(m_cmpLinkedPizza->object, true);
    m_cmpInput       = ktTouchCheck_Roll::SetTask(object, dough.x, dough.y + ktInputLength::ConvF(c_fTpAdjust), ANYWHERE, false);
    m_cmpInput->ktSetRollCheckMoveAngle(c_fCommandAngle);
    m_cmpInput->ktSetRollCommandYaji(MG_LINE_PAT_ROLL, m_cmpLinkedYaji_Roll);
    co_await playerTo([this] { return circle(); });
    stopPlay();
}

// Until it is thrown: the finger lets go, or has gone on for too long.
bool MG146_Main::circle()
{
    const bool isHeld = ktInput::IsTpDat(0);
    m_cmpLinkedPizza->SetIsInput(isHeld);
    if (m_cmpInput->kt_CheckRollCommand()) {
        const bool right = m_cmpInput->kt_CheckRollAngle() == ROLL_CHECK_MUKI_R;
        m_cmpLinkedPizza->AddAngularForce(right);
        // Counts one way against the other: 5 to the right and then 2 to the left leave 3. The
        // limits keep long spinning from piling up more than a few turns back can undo.
        m_fNeedPower = std::clamp(m_fNeedPower + (right ? 1 : -1), -c_fNeedPowMax, c_fNeedPowMax);
        showSpread();
        // The command that makes the dough ready adds no strength itself, as m_bJumpReady is only
        // set further down.
        if (m_bJumpReady) charge();
    }

    // The guide circles on until it is time: who lets go after each round throws too early.
    m_cmpLinkedYaji_Roll->Change(IsJumpReady() ? INST_OUT : INST_IN);

    // Either direction will do, so the sign is dropped here and for m_fNeedPower below.
    const bool isFast = std::abs(m_cmpLinkedPizza->GetSpdPer()) >= c_fNextProcSpd;
    if (!m_bJumpReady) {
        if (isFast && m_cmpLinkedPizza->IsSpreadNowMax() && std::abs(m_fNeedPower) >= c_fNeedPowMax) setJumpReady(true);
        // Even in the frame that makes it ready nothing is thrown, so a finger that lets go just
        // then doesn't cause a throw without strength.
        return false;
    }
    // Too slow a dough loses its readiness, and with it the strength gathered so far. Letting go
    // therefore throws only while it still spins fast.
    if (!isFast) setJumpReady(false);
    else m_cmpLinkedMeter->FadeIn(MG_Meter::METER_FADE_DEF);    // it may still be leaving after the last time
    // At twice c_fJumpPowMax it leaves by itself, even under a finger that is still circling.
    return m_bJumpReady && (!isHeld || m_fJumpPower >= 2 * c_fJumpPowMax);
}

void MG146_Main::setJumpReady(bool on)
{
    // stopPlay() switches off without asking whether it was on; this keeps the gauge and the arrow
    // untouched then.
    if (m_bJumpReady == on) return;

    m_bJumpReady = on;
    m_cmpLinkedPizza->SetWind(on);
    m_cmpLinkedMeter->Reset();
    if (on) {
        // Cleared on the way in and not on the way out, since play() still needs the value after
        // stopPlay() has switched this off.
        m_fJumpPower = 0;
        SoundManager::playSEone(SE::ZEFA4_MGCOM_FUKU);
    } else {
        m_cmpLinkedMeter->FadeOut(MG_Meter::METER_FADE_DEF);
        m_cmpLinkedYaji_S->Change(INST_OUT);
        m_fHandSunk = 0;
    }
}

void MG146_Main::charge()
{
    constexpr float WARNS = 1.5f;

    // Remembered before the strength grows, so that the arrow and the swelling come just once,
    // with the command that reaches enough.
    const bool wasReady = IsJumpReady();
    // Up to c_fJumpPowMax each command adds 1. Beyond it the step depends on the stage: 10 / 8 =
    // 1.25 in the first, 10 / 5 = 2 in the second, so the time to let go gets shorter.
    m_fJumpPower += wasReady ? powerTillOut() : 1;
    // The factor is negative, so the hand goes down: 5 below its place at a strength of 10, and 10
    // below at 20. carry() eases it there.
    m_fHandSunk = c_fHandDecPosition * m_fJumpPower;
    m_cmpLinkedMeter->SetTarget(int(m_fJumpPower));
    if (!wasReady && IsJumpReady()) {
        m_cmpLinkedYaji_S->Line360_MdlFollow_3D(m_cmpLinkedPizza->object, MG_LINE_PAT_YAJI_S, UP);
        springBack(m_cmpLinkedPizza->object, SWOLLEN);
        SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_BOYON);
    }
    // From a strength of 15 on. It is asked with each command, and the flag holds back a second
    // warning until the first has had its time.
    if (m_fJumpPower >= WARNS * c_fJumpPowMax && !m_bAppBuruBuru) run(this, warn());
}

// For each command from enough to too much.
float MG146_Main::powerTillOut() const
{
    // Stages count from 1, the list from 0. With more stages than entries the 0 below stops the
    // strength from growing once it is enough, and the dough can't be lost.
    if (m_iJumpOkCounter <= std::ssize(m_fRollNumTillOut)) return c_fJumpPowMax / m_fRollNumTillOut[m_iJumpOkCounter - 1];

    ktDebug::Warning("m_iJumpOkCounter is unknown value!!!");
    return 0;
}

Routine MG146_Main::warn()
{
    // The marks move outwards as the dough grows: with half the spread they stand 250 + 150 * 0.5
    // = 325 pixels beside it.
    const float beside = c_fDiv_BuruBuru + ADD_DIV_BuruBuru * m_cmpLinkedPizza->GetSpreadPoint() / m_cmpLinkedPizza->c_fSpreadMax;
    m_bAppBuruBuru     = true;
    eff_EF_BuruBuru::SetTask(object, needTemplate(_Felmoch_Folder::MG_PT + "pPT_EF_BuruBuru"), seenAt(m_cmpLinkedPizza->object), beside, 0)
        ->SetScale(vec3(2));
    SoundManager::playSEone(SE::SE_CF1_MG536_BURUBURU);
    co_await frames(c_fFrm_BuruBuruInterval);
    m_bAppBuruBuru = false;
}

// ---- Tossing

Routine MG146_Main::swing()
{
    constexpr float DIPS = -5;

    // Only the goal is set here. carry() takes hand and dough down together, as the dough isn't
    // flying yet, and brings them up again when this goes back to 0.
    m_fHandSunk = DIPS;
    co_await frames(c_fSwingFrame);
    m_fHandSunk = 0;
}

// One flight straight up from the hand and back to it, for hop and toss alike. It ends with the
// dough in carry()'s care again, which sets it exactly on the hand.
Routine MG146_Main::fly(float height, float length, int flips)
{
    const Ref<Object> dough = m_cmpLinkedPizza->object;
    // Has to come before the first move, or carry() would fight over the position.
    m_bFlies                = true;
    m_cmpLinkedPizza->SetIsFlying(true);
    for (float count = 0; !countTo(count, length); co_await nextFrame()) {
        const float share = count / length;
        // A parabola: 4 * share * (1 - share) is 0 at both ends and 1 in the middle. With a height
        // of 80 the dough is at 60 after a quarter of the time.
        dough->position   = m_vec3HandPlace + vec3(0, height * 4 * share * (1 - share), 0);
        // Whole turns only, so that setting the angle to 0 after landing shows no jump. With 0
        // flips it stays level.
        dough->angles.x   = 360 * float(flips) * share;
    }
    m_cmpLinkedPizza->SetIsFlying(false);
    m_bFlies        = false;
    dough->angles.x = 0;
    springBack(dough, {1.15f, 0.8f, 1.15f});
}

// Each time in a row it turns over once more.
Routine MG146_Main::toss(int flicks)
{
    m_cmpLinkedPizza->AddJumpBonus();
    SoundManager::playSEone(SE::ZEFA4_MGCOM_TOBU);
    // Runs beside the flight and must have shown its last arrow before the landing takes that
    // arrow away; its wait of 30 counts fits into the flight's 90.
    run(this, showFlick(flicks > 0));
    co_await fly(c_fJumpHeight_OK, c_fJumpFrame_OK, flicks);
    m_cmpLinkedYaji_Tmg00->Change(INST_OUT);
    // The gauge follows on landing, though the bonus was given at the start.
    showSpread();
    SoundManager::playSEOnePitch(SE::MGCOM_SUCCESS, _GameMainCommon::climb());
}

// While it flies: the flick that sent it up, and then the next one, which rests until it has landed.
Routine MG146_Main::showFlick(bool isFlicked)
{
    constexpr float ONCE = 30;

    if (isFlicked) {
        // Follows m_objSight, which takes over the dough's place but not its tumbling.
        m_cmpLinkedYaji_Tmg01->Line360_MdlFollow_3D(m_objSight, MG_LINE_PAT_YAJI_TMG_01, UP);
        co_await frames(ONCE);
        m_cmpLinkedYaji_Tmg01->Change(INST_OUT);
    }
    // The toss under way has already finished the dough, so no further flick is invited.
    if (m_cmpLinkedPizza->IsSpread()) co_return;

    m_cmpLinkedYaji_Tmg00->Line360_MdlFollow_3D(m_objSight, MG_LINE_PAT_YAJI_TMG_00, UP);
    m_cmpLinkedYaji_Tmg00->AnimFrame(0, true);
}

// Just landed, it can be sent up again at once.
Routine MG146_Main::flick()
{
    constexpr float UPWARDS = 90, LENGTH = 70;

    const float window = byRank(c_fFlickFrame);
    const auto  grip   = MG_Grip::Entry(m_cmpLinkedPizza->object, MG_LINE_PAT_YAJI_TMG_00, UPWARDS, LENGTH);
    float       count  = 0;
    grip->holdBy(m_cmpLinkedPizza->object);
    co_await playerTo([this, grip, &count, window] {
        // Here the value is positive and lifts the hand with the finger: half the slide raises it
        // by 2, the whole by 4. Letting go sends it back down.
        m_fHandSunk = 4 * std::clamp(grip->isHeld() ? grip->slid() : 0.f, 0.f, 1.f);
        // A finished slide is asked first. It then skips countTo(), so count stays short of the
        // window even in the last frame.
        return (grip->isHeld() && grip->slid() >= 1) || countTo(count, window);
    });
    // Tells the two endings apart: a slide finished at 12 of 30 counts is a success, a count that
    // has reached the window is not. play() reads this to toss again or move on.
    m_bFlick    = count < window;
    m_fHandSunk = 0;
    grip->Release();
    if (m_bFlick) markRight(m_cmpLinkedPizza->object, {150, 60})->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
}

// ---- Too much

Routine MG146_Main::flyAway()
{
    constexpr float RATTLE = 24, HANGS = 40;
    constexpr auto  SMOKE = eEFF_SMOKE_TYPE::_12_00;

    m_cmpLinkedMeterSpread->FadeOut(MG_Meter::METER_FADE_DEF);
    m_cmpLinkedMeterSpread->SetMaxAndBlink(0);    // there is nothing left to be graded
    zefaKitchen::Set_TenjyoDisp();
    zefaKitchen::Set_TenjyoInit();    // it may be open from the last time
    m_objSky->setActive(true);
    // Stays set to the end, so carry() moves only the hand from now on.
    m_bFlies = true;
    m_cmpLinkedPizza->SetIsFlying(true);

    const Ref<Object> dough = m_cmpLinkedPizza->object;
    const vec3        start = dough->position;
    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    for (float count = 0; !countTo(count, c_fJumpFrame_NG); co_await nextFrame())
        dough->position = glm::mix(start, c_vec3MovePizzaPosition, count / c_fJumpFrame_NG);

    // It drills itself in, faster and faster.
    const auto smoke = effPT_Smoke_EX::Load(SMOKE);
    const auto puff  = [&](eEFF_SMOKE_APP_PAT pattern) {
        const vec3 below = dough->position + vec3(0, c_fAppSmokeAdjust, 0);
        const auto cloud = effPT_Smoke_EX::Entry(smoke, m_objMainParent, SMOKE, eEFF_SMOKE_APP_COLOR::_DEF, pattern, below);
        cloud->angles.y  = randomFloat(0, 360);
        ktParticle::SetSortingLayer(cloud, eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND);    // or the ceiling covers it
    };
    ktMoveCamera::releaseAll(p_Camera);
    ktMoveCamera::Entry_Kill(p_Camera, c_fFlyAwayCameraRatio * ktMoveCamera::GetCameraData(p_Camera).m_fDistance, c_vec3MovePizzaPosition,
                             c_vec3Rot_JumpNGCamera, c_fHitDirectionCntMax);
    // Counted on through both loops below, so the smoke keeps its rhythm while the dough breaks
    // through.
    float puffs = 0, rattle = 0;
    for (float count = 0; !countTo(count, c_fHitDirectionCntMax); co_await nextFrame()) {
        // The angle grows with the square of the time: of the 7200 degrees, which are 20 turns, 5
        // are done by half time and 15 follow. The radius grows evenly, to 2.5 by then and 5 at
        // the end.
        const float share = count / c_fHitDirectionCntMax, way = glm::radians(c_fHitDirectionRotMax * share * share);
        dough->position = c_vec3MovePizzaPosition + c_fHitDirectionLenMax * share * vec3(std::sin(way), 0, std::cos(way));
        // The pause between two rattles shrinks with the time left, from 24 counts to 12 halfway
        // and to nothing at the end.
        if (countRound(rattle, RATTLE * (1 - share))) SoundManager::playSEone(SE::SE_CF1_MG536_BURUBURU);
        if (countRound(puffs, c_fAppSmokeFrame)) puff(eEFF_SMOKE_APP_PAT::_APP_UNDER);
    }
    puff(eEFF_SMOKE_APP_PAT::_APP_UNDER_BIG);
    SoundManager::playSEone(SE::SE_HANABI_BAKUHATSU);
    zefaKitchen::Set_TenjyoBomb();
    // The close view of the ceiling is released before the next one is entered, as was done with
    // the view that followed the dough.
    ktMoveCamera::releaseAll(p_Camera);
    ktMoveCamera::Entry_Kill(p_Camera, m_clsCameraHole, 30);
    for (float count = 0; !countTo(count, c_fPenetrateCntMax); co_await nextFrame()) {
        // Only the height changes, so the dough leaves from the spiral's outer end. This speed is
        // per second, while the loop is timed in counts.
        dough->position.y += c_fPenetrateLenMax * ktSysDef::ktGetDeltaTime();
        if (countRound(puffs, c_fAppSmokeFrame)) puff(eEFF_SMOKE_APP_PAT::_APP_UNDER);
    }
    co_await frames(HANGS);    // as a moon
}

// What the gauge says counts; without it the dough has gone.
void MG146_Main::ResultSet() { _GameMainCommon::GameResult(MINIGAMESCORE::BAD_ZERO); }
