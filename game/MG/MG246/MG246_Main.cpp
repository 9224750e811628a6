/*
 * Lets a hand hop over a square of pasta and judges the tap by how far the hand is from the
 * middle. Each round in play starts hopAbout beside it, waits for a tap, stops the hopping, brings
 * the hand down and goes on to succeed or fail. The two share m_bHops: hopAbout sets it once the
 * hand may be tapped, and clearing it ends the hopping where the hand is. A failure leaves
 * s_ClearNum as it was, so the round is repeated at a slower pace.
 */
#include "game/MG/MG246/MG246_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_Smoke_Common.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <cmath>

CONTENT(MG246_Main, inherited<MG_RoutineMain>, filled(c_fFrm_MoveTbl), filled(RANK_LENGTH, 3), IN_THE_AIR, c_fFrm_App, c_fFrm_Move,
        c_fEfWaitCount_Ok, c_fEfWaitCount_Gusha, WIDE_FROM, c_fWidth_Move, c_fHeight, READY_POS, READY_DIV, READY_SIZE, END_CAMERA_DATA,
        m_objTool, m_objHand, m_objWaiting, m_resIngred, m_resIngredOk, m_resIngredFailure);

// There and back as a ring: the last station, -1, lies beside the first, -2, so the hand can go
// round without a jump.
static constexpr int STATIONS = 8, ROUTE[STATIONS] = {-2, -1, 0, 1, 2, 1, 0, -1};

void MG246_Main::InitSet()
{
    m_scrMGLine  = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH));
    // Read before the hand first moves, since the hops are measured from this height and a pinch
    // leaves the hand elsewhere.
    m_fPos_HandY = m_objHand->position.y;
    m_objHand->setActive(false);
    claimItem(foodItem(variant(0)), {m_objWaiting}, m_objWaiting->worldPosition(), vec3(0), m_objWaiting->scale);
    claimItem("MENU_GameSelect_Manaita00", {m_objTool}, m_objTool->worldPosition());
    setQuota(CLEAR_MAX);
}

Routine MG246_Main::opening() { co_await bringIngred(); }

// ---- Play

Routine MG246_Main::play()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    while (s_ClearNum < CLEAR_MAX) {
        run(this, hopAbout());
        // hopAbout raises the flag only after the hand has had its time to appear, so an earlier
        // tap does not count.
        co_await until([this] { return m_bHops; });
        co_await playerTo([this] {
            point(s_ClearNum == 0 && isOverMiddle());
            return ktCommon::chkTPcellJust_Camera(m_cmpIngred, p_Camera);
        });
        point(false);
        // Ends hopAbout, which would otherwise go on setting the hand's height against pinch. The
        // hand's x then stays put, so fail can still ask on which side it was.
        m_bHops           = false;
        const bool isGood = isOverMiddle();
        co_await pinch();
        if (isGood) co_await succeed();
        else co_await fail();
        if (s_ClearNum < CLEAR_MAX) co_await bringIngred();
    }
    // m_objReady holds the good bows only, and succeed adds the last one before the loop ends, so
    // nine bows fill three rows of three.
    hopIntoRows(this, m_objReady, m_objTool, {.columns = 3, .apart = {8.3f, 0, 5}, .middle = {0, 2, 0}, .size = 0.56f});
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 45);
    co_await frames(50);
    sparkle(440);
    co_await frames(60);
}

// With stations 5 apart, 2.5 to either side is good. On a short hop to the middle that is the
// second half of the hop, and then the first half of the next; on a long hop it is only the last
// quarter, and then the first.
bool MG246_Main::isOverMiddle() const { return std::abs(CheckWidth()) <= 0.5f * c_fWidth_Move; }

// The sign comes and goes with the right moment, until it has been understood.
void MG246_Main::point(bool isTime)
{
    // Acts only when the answer changes, as play asks again while it waits for the tap.
    if (std::exchange(m_bPoints, isTime) == isTime) return;
    if (isTime) m_scrMGLine->Line_MdlPos(m_cmpIngred, MG_LINE_PAT_TOUCH);
    else m_scrMGLine->Change(INST_OUT);
}

Routine MG246_Main::bringIngred()
{
    constexpr float HEIGHT = 5, ON_TRAY = 0.2f;

    m_cmpIngred        = copy(m_resIngred, object, m_objWaiting->worldPosition());
    m_cmpIngred->scale = vec3(ON_TRAY);
    // CheckWidth measures from here, so this has to be set before the hand starts to hop.
    m_fPos_Center      = m_objTool->worldPosition().x;
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    const auto hop = task_ModelCircleJump::Entry(m_cmpIngred, m_objTool->worldPosition() + vec3(0, 2, 0), HEIGHT, c_fFrm_Move);
    hop->SetScale(vec3(1));
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    springBack(m_cmpIngred, SQUASHED);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    eff_PT_Smoke_Common::Entry_Smoke12_00(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_12_00), m_objTool, vec3(0, 2, 0),
                                          eEFF_PT_SMOKE_12_00_TYPE::_APP_SPREAD_SMALL);
}

// It pops up over one of its stations. Then it goes from one to the next, to the end of the row and back.
Routine MG246_Main::hopAbout()
{
    const int   step   = s_ClearNum >= WIDE_FROM ? 2 : 1;
    const float length = c_fFrm_MoveTbl[m_iGameLevel] * byRank(RANK_LENGTH);
    // The station number keeps growing and is wrapped here: 7 gives -1, and 8 gives -2 again.
    const auto  place  = [this](int station) { return m_fPos_Center + c_fWidth_Move * float(ROUTE[station % STATIONS]); };

    // With long hops the start has to be even, which gives the round -2, 0, 2, 0. An odd one would
    // give -1, 1, 1, -1 and never come down over the middle.
    int station = step * randomInt(0, STATIONS / step - 1);
    m_objHand->setActive(true);
    m_objHand->position = {place(station), m_fPos_HandY, m_objHand->position.z};
    springBack(m_objHand, vec3(0.2f));
    SoundManager::playSEone(SE::SE_JYOUCHU_ICON_FADE_IN);
    co_await frames(c_fFrm_App);
    for (m_bHops = true; m_bHops; station += step) {
        // The flag is asked on each frame, so a tap stops the hand in the middle of a hop and not
        // at the next station.
        for (float count = 0; m_bHops && !countTo(count, length); co_await nextFrame()) {
            if (ktSystem::GetPause()) continue;
            // With IN_THE_AIR at 0.8 and a length of 60, the hop is done after 48 frames, and the
            // share stays at 1 for the other 12. The factor has to be above zero.
            const float share     = std::min(count / (length * IN_THE_AIR), 1.f);
            m_objHand->position.x = glm::mix(place(station), place(station + step), share);
            m_objHand->position.y = m_fPos_HandY + c_fHeight * halfWave(share);
        }
        if (m_bHops) SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    }
}

// The hand comes down where it is.
Routine MG246_Main::pinch()
{
    constexpr float DOWN = 6, ABOVE = 1.5f;

    // The hand may be anywhere in its hop, so it starts from its present height and takes the same
    // time from each.
    const float from = m_objHand->position.y, to = m_cmpIngred->position.y + ABOVE;
    for (float count = 0; !countTo(count, DOWN); co_await nextFrame()) m_objHand->position.y = glm::mix(from, to, count / DOWN);
}

Routine MG246_Main::liftHand()
{
    constexpr float UP = 12, HEIGHT = 30;

    const float from = m_objHand->position.y;
    for (float count = 0; !countTo(count, UP); co_await nextFrame()) m_objHand->position.y = from + HEIGHT * count / UP;
    m_objHand->setActive(false);
}

Routine MG246_Main::succeed()
{
    constexpr float HEIGHT = 9, FRAMES = 18;

    // The bow takes its place from the square, so it is made before the square is destroyed.
    const Ref<Object> bow = copy(m_resIngredOk, object, m_cmpIngred->position);
    destroy(m_cmpIngred);
    springBack(bow, {0.5f, 1.4f, 1.2f});
    SoundManager::playSEone(SE::SE_KYOTSU_AJIMI_EAT);
    MG_Count::plusMgCnt();
    markBelow(bow);
    // Each success moves one entry on, from 60 to 45 to 30 frames, and the last entry then holds.
    m_iGameLevel = std::min(m_iGameLevel + 1, int(c_fFrm_MoveTbl.size()) - 1);
    // Runs beside the wait and hides the hand at its end. Its 12 frames have to be over before the
    // next hopAbout shows the hand again, and the wait of 60 sees to that.
    run(this, liftHand());
    co_await frames(c_fEfWaitCount_Ok);

    // The old count places the bow and the raised one is what play tests: the first goes to x 20,
    // the second to 15, the ninth to -20.
    const auto hop = task_ModelCircleJump::Entry(bow, READY_POS + float(s_ClearNum++) * READY_DIV, HEIGHT, FRAMES);
    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame()) bow->scale = vec3(glm::mix(1.f, READY_SIZE, count / FRAMES));
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    // Sets the exact size, whatever share the last step of the loop had reached.
    bow->scale = vec3(READY_SIZE);
    m_objReady.push_back(bow);
}

// A crooked one has uneven wings. It tries them, and flutters off.
Routine MG246_Main::fail()
{
    const float       side = CheckWidth();
    const Ref<Object> bow  = copy(m_resIngredFailure, object, m_cmpIngred->position);
    // The crooked bow is turned round for a miss on the left, so one model serves both sides.
    if (side < 0) bow->angles.y = 180;
    destroy(m_cmpIngred);
    SoundManager::playSEone(SE::SE_GOCHISOU_EAT);
    m_iGameLevel = std::max(m_iGameLevel - 1, 0);
    markMishap(bow);
    run(this, liftHand());
    // The flight takes 110 frames and the wait below 90, so the next square may arrive while this
    // bow is still in the air. It therefore looks after its own bow and destroys it.
    run(this, flutterOff(bow, side < 0 ? -1.f : 1.f));
    co_await frames(c_fEfWaitCount_Gusha);
}

Routine MG246_Main::flutterOff(Ref<Object> bow, float side)
{
    constexpr float TRIES = 20, FLIES = 90, BEAT = 9;

    const vec3 from = bow->position;
    for (float count = 0; !countTo(count, TRIES + FLIES); co_await nextFrame()) {
        // Stays at 0 for the first 20 frames, in which only the wings beat. At frame 65 it is 0.5:
        // the bow is 27.5 up and 7.5 to the side, apart from its sway.
        const float away = std::max(count - TRIES, 0.f) / FLIES;
        bow->scale.x     = 1 - 0.55f * std::abs(fullWave(count / BEAT));
        bow->position    = from + vec3(side * (30 * away * away + 4 * fullWave(2 * away)), 55 * away, 0);
    }
    destroy(bow);
}
