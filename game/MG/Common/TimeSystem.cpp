#include "game/MG/Common/TimeSystem.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(TimeSystem);
CONTENT(MoveClock);

namespace {

constexpr float gameRankTbl[] = {1, 2, 1.25f, 1};    // by MG_RANK_DEF

// The ticking grows more urgent.
constexpr struct {
    SE    loop;
    float until;    // this share of the time
} TICK_TBL[] = {
    {SE::SE_JYOUCHU_LOOP_COUNT, 0.5f},
    {SE::SE_JYOUCHU_LOOP_COUNT_BEFORE_END1, 0.75f},
    {SE::SE_JYOUCHU_LOOP_COUNT_BEFORE_END2, 1},
};

float limitSeconds() { return TimeSystem::getLimit() / ktSysDef::_FPS_UPDATE; }

}

// ---- The body

void TimeSystem::start()
{
    mMe = this;
    object->setWorldPosition({KEEP, KEEP, defineApl::LAST_Z_CLOCK});
    setDisp(false);
}

void TimeSystem::setLimit(int limit)
{
    gLimit = limit;
    if (limit == 0 || zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) return;

    const MG_RANK_DEF rank = zefaGameInfo::GET_MG_RANK();
    ktDebug::Report("setLimit rank: {}", rank);
    if (size_t(rank) < std::size(gameRankTbl)) gLimit = int(gameRankTbl[int(rank)] * float(limit));
    ktDebug::Report("setLimit: {} -> {}", limit, gLimit);
}

bool TimeSystem::isLimitEnd() { return MoveClock::getLimitEnd(); }

void TimeSystem::setClockDisp(bool flg)
{
    MoveClock::setClockDisp(flg);
    if (!mMe) return;

    mMe->setDisp(flg);
    if (flg) task_CellFade::EntryTask_Kill(mMe->object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, CLOCK_FADE_CNT);
}

void TimeSystem::setDisp(bool flg)
{
    object->forEach<Renderer>([=](Renderer& part) { part.enabled = flg; });
}

// ---- The hand

void MoveClock::start()
{
    stat      = WAIT_START;
    limitEnd  = false;
    m_Start   = false;
    m_AddTime = 0;
}

void MoveClock::Go()
{
    m_Start  = true;
    limitEnd = false;
}

void MoveClock::setClockDisp(bool flg)
{
    ClockDisp = flg;
    limitEnd  = false;
}

bool MoveClock::isTicking(SE sound)
{
    return std::ranges::any_of(TICK_TBL, [=](const auto& row) { return row.loop == sound; });
}

void MoveClock::frame()
{
    if (m_Meter) return charengeUpdate();
    if (!ClockDisp || !runs()) return;

    advance(ktSysDef::KT_ROT_ONE);
    object->angles.z = angle;
}

// In the frame of the start it only begins to tick.
bool MoveClock::runs()
{
    if (stat != WAIT_START || !m_Start) return stat == RUNNING;

    angle    = 0;
    se       = 0;
    limitEnd = false;
    stat     = RUNNING;
    SoundManager::playLoopSE(TICK_TBL[se].loop);
    return false;
}

// One stage a frame, however far it has jumped.
void MoveClock::advance(float full)
{
    if (limitSeconds() != 0) angle += frameTime() * full / limitSeconds();

    if (se + 1 < std::ssize(TICK_TBL)) {
        if (angle <= full * TICK_TBL[se].until) return;
        SoundManager::stopSE(TICK_TBL[se].loop);
        SoundManager::playLoopSE(TICK_TBL[++se].loop);
    } else if (angle >= full) {
        limitEnd = true;
        stat     = RUN_OUT;
    }
}

// ---- The challenge's gauge

void MoveClock::setChallengeMode()
{
    m_Meter = MG_Meter::Entry(eSYS_LAYER_DEF::eL_2D_COM, MG_Meter::Load(eMeterNo::MG_ChallengeMeter), MG_METER_PAT_10, GAGE_MAX, 0, 0, 0, 0,
                              0.4f, 1, false);
}

void MoveClock::ReleaseChallengeMode()
{
    if (const auto gauge = std::exchange(m_Meter, {})) gauge->Release();
}

void MoveClock::charengeUpdate()
{
    constexpr int AT_ONCE = 0, GLIDING = 2;    // how the gauge gets to its value
    if (!runs()) return;

    const bool gainsTime = m_AddTime != 0 && limitSeconds() != 0;
    if (gainsTime) angle = std::max(0.f, angle - std::exchange(m_AddTime, 0) / limitSeconds());

    advance(GAGE_MAX);
    m_Meter->SetTarget(std::clamp(int(angle), 0, GAGE_MAX), gainsTime ? AT_ONCE : GLIDING);
}
