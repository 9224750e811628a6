/*
 * Runs all seats side by side: play waits until a clam reports a flick, and acts on its result. A
 * good one is not awaited: its meat flies beside the loop while the seat gets a new clam, so
 * several can be in the air. A bad one holds up the loop and pauses the seats until it has been
 * shown. s_ClearNum counts a good flick at once and ends the loop, m_iIntoCount follows after the
 * landing. Seats, lines and clams share one index.
 */
#include "game/MG/MG302/MG302_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/wetDrops.hpp"
#include "game/MG/MG302/MG302_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/eTPSPEED.hpp"
#include "game/input/ktGesture.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG302_Main, inherited<MG_RoutineMain>, filled(s_fMG302AppWaitFrmTbl), filled(m_iMG302GameLevelTbl), c_fHeight_Good, c_fFrm_Good,
        END_CAMERA_DATA, END_CAMERA_CNT, c_fFrm_WaitEffect, m_resIngred, m_objTool_Bat, filled(m_objSeats), m_objIngredMass,
        m_cmpLinkedMeter);

namespace {

// The heap in the bowl, from the bottom up.
constexpr struct {
    // Together the rings hold 30, as many as CLEAR_MAX. Any more would begin the last ring again,
    // on places that are taken.
    int   number;
    float radius, height;
} RINGS[] = {
    {6, 4.2f, 0},
    {10, 7, 2.4f},
    {9, 5.2f, 4.4f},
    {5, 2.6f, 6.2f},
};

// Number 8 passes the 6 of the lowest ring and becomes number 2 of the next 10: 72 degrees and 40
// of twist make 112, at radius 7 and height 2.4.
vec3 placeOnHeap(int number)
{
    constexpr float TWIST = 40;    // from ring to ring

    int ring = 0;
    for (; number >= RINGS[ring].number && ring + 1 < std::ssize(RINGS); ++ring) number -= RINGS[ring].number;
    const float turn = glm::radians(360.f * float(number) / float(RINGS[ring].number) + TWIST * float(ring));
    return {RINGS[ring].radius * std::sin(turn), RINGS[ring].height, RINGS[ring].radius * std::cos(turn)};
}

}

// The first clams come with the tray.
void MG302_Main::InitSet()
{
    constexpr int  CLAM_ITEM = 1;        // both variants play alike
    constexpr vec3 ITEM_SIZE{1.333f};    // it grows on its way here

    for (const Ref<Object>& seat : m_objSeats) {
        m_cmpLinkedMGLines.push_back(MG_Line::EntryWithObject(seat, MG_Line::Load(MG_LINE_PAT_SPEED)));
        m_cmpIngreds.push_back(MG302_Ingred::Entry(m_resIngred, seat, m_cmpLinkedMGLines.back()));
        m_cmpIngreds.back()->SetProcWaitInput();
    }
    claimItem(foodItem(CLAM_ITEM), {m_objTool_Bat}, m_objTool_Bat->worldPosition(), vec3(0), ITEM_SIZE);
    m_cmpLinkedMeter->SetMaxAndBlink(CLEAR_MAX);
    ktGesture::EntryGesture();
}

Routine MG302_Main::play()
{
    constexpr int CLAPS = 4;

    while (s_ClearNum < CLEAR_MAX) {
        co_await playerTo([this] { return WatchIngred() >= 0; });
        const int seat = WatchIngred();
        if (m_cmpIngreds[seat]->GetInputResult() == eTPSPEED_SIMPLE::NORMAL) pick(seat);
        else co_await direct(seat);
    }
    pauseAll(true);
    // As long as the last leap takes, so the camera sets off when that meat lands.
    co_await frames(c_fFrm_Good);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    sparkle();
    for (const auto& clam : m_cmpIngreds) clam->SetClap();
    for (int clap = 0; clap < CLAPS; ++clap) {
        co_await frames(c_fFrm_WaitEffect / CLAPS);
        SoundManager::playSEone(SE::SE_CF1_KYOTSU_HAMARU);
    }
}

// With 5 flicked and 3 counted, two are still on their way, and this is false until both have been
// counted.
bool MG302_Main::isWaitingForPlayer() const { return MG_RoutineMain::isWaitingForPlayer() && m_iIntoCount == s_ClearNum; }

void MG302_Main::stopPlay() { pauseAll(true); }

// The seat whose clam was flicked; -1: none.
int MG302_Main::WatchIngred() const
{
    // Of two flicked at once the lower seat comes first. The other keeps its result, and is found
    // on the next round.
    const auto flicked = std::ranges::find_if(m_cmpIngreds, [](const auto& clam) { return clam->IsEndInput(); });
    return flicked == m_cmpIngreds.end() ? -1 : int(flicked - m_cmpIngreds.begin());
}

void MG302_Main::MakeIngred(int seat)
{
    m_cmpIngreds[seat] = MG302_Ingred::Entry(m_resIngred, m_objSeats[seat], m_cmpLinkedMGLines[seat]);
    m_cmpIngreds[seat]->SetProcApp(s_fMG302AppWaitFrmTbl[std::min(m_iGameLevel, int(s_fMG302AppWaitFrmTbl.size()) - 1)]);
}

// ---- A good flick

void MG302_Main::pick(int seat)
{
    // Held here, because MakeIngred puts the new clam into the list while the old one still slides
    // away.
    const Ref<MG302_Ingred> clam = m_cmpIngreds[seat];
    run(this, fly(clam->TakeMeat(m_objIngredMass), s_ClearNum++));
    ++m_iContCounter;
    UpdateGameLevel();
    wetDrops(clam->object);
    clam->SetShellEscape();
    // After UpdateGameLevel, so that the wait is already that of the new level.
    MakeIngred(seat);
}

Routine MG302_Main::fly(Ref<Object> meat, int number)
{
    constexpr float TUMBLE = 720, BESIDE = 250;    // the hearts: before the bowl lie the clams that come next

    SoundManager::playSEOnePitch(SE::SE_KYOTSU_CHIGIRU, _GameMainCommon::climb());
    const auto leap = task_ModelCircleJump::Entry(meat, placeOnHeap(number), c_fHeight_Good, c_fFrm_Good);
    leap->SetRotate({TUMBLE, randomFloat(0, 360), 0});
    // The finger may have left the meat stretched; the leap brings it back to an even size.
    leap->SetScale(vec3(1));
    co_await until([leap] { return leap->IsEnd(); });
    leap->Release();

    m_cmpLinkedMeter->SetTarget(s_ClearNum);
    markRight(m_objIngredMass, {number % 2 == 0 ? BESIDE : -BESIDE, 0})->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
    springBack(meat, SQUASHED);
    co_await frames(c_fFrm_WaitEffect);
    ++m_iIntoCount;
}

// ---- A bad one: the others wait until all have seen it

Routine MG302_Main::direct(int seat)
{
    const Ref<MG302_Ingred> clam   = m_cmpIngreds[seat];
    const bool              isSlow = clam->GetInputResult() == eTPSPEED_SIMPLE::AVOID;

    m_iContCounter = 0;
    UpdateGameLevel();
    // This includes the flicked clam, but bars only its input, not the routine that is started
    // next.
    pauseAll(true);
    if (isSlow) clam->SetProcSlow();
    else clam->SetProcFast();
    co_await until([clam] { return clam->IsEnd(); });
    if (isSlow) clam->SetProcWaitInput();
    else {
        clam->SetShellEscape();
        MakeIngred(seat);
    }
    pauseAll(false);
}

void MG302_Main::pauseAll(bool isPaused)
{
    for (const auto& clam : m_cmpIngreds) clam->SetPause(isPaused);
}

// Only the highest level is lost by a mishap.
void MG302_Main::UpdateGameLevel()
{
    const int highest = int(m_iMG302GameLevelTbl.size()) - 1;
    // With {3, 6, 9} the third good one in a row leads to level 1, and the sixth to level 2. A
    // miss on level 1 keeps the level, but then six in a row are needed anew. On level 2 a count
    // below 6, which only a miss brings, leads back to 0.
    if (m_iGameLevel < highest) m_iGameLevel += m_iContCounter >= m_iMG302GameLevelTbl[m_iGameLevel];
    else if (m_iContCounter < m_iMG302GameLevelTbl[std::max(highest - 1, 0)]) m_iGameLevel = 0;
}
