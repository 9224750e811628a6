/*
 * Adds up frame time in m_Target until it reaches m_Frm, and shows the share gone by on a gauge,
 * two moving parts and a ticking sound. frame() goes by m_Stat: EXECUTE calls run(), which ends in
 * END and may pass on to BOYON, where leap() waits for the move task and returns to END. The
 * object then stays where the leap took it until comeBack() restores its stored place. The version
 * for several players replaces the plain component on the same object and holds its run back
 * outside its own player's turn.
 */
#include "game/kitchen/zefaTimer.hpp"
#include "engine/content/Check.hpp"
#include "game/Common/Meter/HeldPose.hpp"
#include "game/MG/Common/_GameMainCommon_Multi.hpp"
#include "game/MG/Common/_MGMultiSystem.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/zefaGameContorl.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(zefaTimer, m_PmtObj, m_pBell, m_pLeg, m_bTimerAnim, m_Frm, m_Mode, m_BlinkF);
CONTENT(zefaTimer_Multi, inherited<zefaTimer>);

static constexpr SE  TIMER_SE  = SE::SE_JYOUCHU_LOOP_COUNT_BEFORE_END2;
static constexpr SE  LAST_SE   = SE::ZEFA4_MG701_SHOKKI;
static constexpr int GAUGE_MAX = 100;

static std::string TimerFile() { return _Yl_Folder::Timer + "MG_Timer"; }

static const AskedFor s_timer(AskedFor::TEMPLATES, [] { return AskedFor::Paths{TimerFile()}; });

// ---- Making one

Ref<Object> zefaTimer::copyTemplate(Ref<Object> parent, vec3 place, float scale)
{
    const Ref<Object> made = copyAt<Object>(ktFileIO::Load(TimerFile()), place, {});
    if (parent) made->setParent(parent);
    made->scale = vec3(scale);
    return made;
}

Ref<zefaTimer> zefaTimer::Entry_Main(Ref<Object> obj, eSYS_LAYER_DEF, float frm, int mode, float x, float y, float z, float fade,
                                     float scale, int blinkF)
{
    const auto timer = copyTemplate(obj, {x, y, z}, scale)->need<zefaTimer>();
    timer->enter(frm, mode, fade, blinkF);
    return timer;
}

void zefaTimer::enter(float frm, int mode, float fade, int blinkF)
{
    m_Frm    = frm;
    m_Mode   = mode;
    m_Fade   = fade;
    m_BlinkF = blinkF;
    // setUp() reads m_Mode and m_BlinkF, so the fields are filled before the widget starts.
    start();
}

void zefaTimer::setUp()
{
    m_Pmt->SetMaxAndBlink(GAUGE_MAX, GAUGE_MAX, m_BlinkF != 0);
    m_Pmt->SetMode(m_Mode);
    allReset();
}

void zefaTimer::showParts(bool show)
{
    for (const Ref<Object>& part : {m_PmtObj, m_pBell, m_pLeg}) part->setActive(show);
}

// ---- What the game asks

void zefaTimer::reset()
{
    comeBack();
    rewindGauge(0, m_Mode);
    allReset();
    m_Target = 0;
    m_Stat   = IDLE;
}

void zefaTimer::setFrame(int seconds)
{
    if (m_Stat != EXECUTE) m_Frm = float(seconds);
}

void zefaTimer::fadeIn(float fade)
{
    comeBack();
    beginFadeIn(fade);
}

void zefaTimer::Start()
{
    if (m_Stat == EXECUTE) return;

    // The qualified call passes over the override in zefaTimer_Multi, as only this timer's own
    // state matters here.
    const bool wasUp = zefaTimer::endCheck();
    // After the end, or in mid-leap, the time goes back to 0. After stop() m_Target is kept, so
    // the run goes on from there.
    if (wasUp) reset();
    else m_Pmt->Start();
    showParts(true);
    setTicking(CALM);
    beginRun();
}

void zefaTimer::stop()
{
    if (m_Stat != EXECUTE) return;

    allReset();
    m_Stat = IDLE;
}

void zefaTimer::fadeOut(float fade)
{
    allReset();
    beginFadeOut(fade);
}

void zefaTimer::close()
{
    allReset();
    // CLOSE would cut the leap short, so only a flag is set and leap() calls release() when it
    // lands.
    if (m_Stat == BOYON) m_bRelease = true;
    else m_Stat = CLOSE;
}

void zefaTimer::release()
{
    m_bRelease = true;
    if (m_Stat == BOYON) return;

    allReset();
    m_Pmt->Release();
    destroy(this);
}

// ---- Running

void zefaTimer::frame()
{
    if (m_Stat == EXECUTE) run();
    else if (m_Stat == BOYON) leap();
    stepFade();
}

// At speed 0 it stands as it was made.
static void setMoving(Ref<Object> part, float speed)
{
    const auto animator = part->need<Animator>();
    if (speed == 0) holdPose(animator);
    else animator->setSpeed(speed);
}

void zefaTimer::run()
{
    tick();
    // Time counts only while the gauge is executing; otherwise m_Target stands still though the
    // ticks go on.
    if (m_Pmt->IsStat(METER_STAT_EXECUTTING)) {
        m_Target = std::min(m_Target + frameTime(), m_Frm);
        // Fractions are cut off: 3.27 of 10 seconds gives 32. The last step sets GAUGE_MAX
        // outright, which also avoids dividing by an m_Frm of 0.
        m_Pmt->Set(m_Target < m_Frm ? int(m_Target * GAUGE_MAX / m_Frm) : GAUGE_MAX, m_Mode);
    }

    // With m_Frm at 10 the bell starts at 5 seconds, the leg and the urgent ticking at 7.5.
    const bool isUrgent = m_Target >= 0.75f * m_Frm;
    setMoving(m_pBell, m_Target >= 0.5f * m_Frm ? 1 : 0);
    setMoving(m_pLeg, isUrgent ? 2 : 0);
    setTicking(isUrgent ? URGENT : CALM);
    if (m_Target < m_Frm) return;

    allReset();
    // Must come before animation(), which returns at once in any state but END.
    m_Stat = END;
    if (m_bTimerAnim) animation();
}

void zefaTimer::setTicking(Ticking ticking)
{
    // run() calls this in each frame; without the early return the sound would be stopped and the
    // tick count refilled every time.
    if (ticking == m_Ticking) return;

    if (m_Ticking != QUIET) SoundManager::stopSE(m_Ticking == CALM ? TIMER_SE : LAST_SE);
    m_Ticking = ticking;
    m_TickCnt = SE_CNT;    // the first one comes at once
}

void zefaTimer::tick()
{
    m_TickCnt += frameTime();
    if (m_Ticking == QUIET || m_TickCnt < SE_CNT) return;

    m_TickCnt = 0;
    if (m_Ticking == CALM) SoundManager::playSEOnePitch(TIMER_SE, 2);
    else SoundManager::playSEOneVol(LAST_SE, 0.5f);
}

void zefaTimer::allReset()
{
    setTicking(QUIET);
    setMoving(m_pBell, 0);
    setMoving(m_pLeg, 0);
}

// ---- The leap

// Up, and out over the nearer side.
void zefaTimer::animation()
{
    if (m_Stat != END) return;

    // An earlier leap may have left the object away from home, and that place must not be stored
    // as m_HomePos.
    comeBack();
    m_bAway   = true;
    m_HomePos = object->position;
    m_HomeRot = object->angles;

    // An x of 3 gives side 1 and a spin of -24; an x of 0 or less gives side -1 and a spin of 24.
    const float      side = object->worldPosition().x > 0 ? 1 : -1;
    const ScreenRect view = ktSysDef::GetScreenRect_2D();
    m_Rot                 = -24 * side;
    m_pMoveTask           = task_ModelCircleJump::Entry(object, m_HomePos + vec3(side * view.width, view.height, 0), 200, c_fFrame);
    SoundManager::playSE(SE::ZEFA4_MGCOM_BOYON, 0.5f);
    m_Stat = BOYON;
}

void zefaTimer::leap()
{
    object->angles.z += m_Rot * ktSysDef::ktCOUNT_UP();
    if (!m_pMoveTask->IsEnd()) return;

    m_pMoveTask->Release();
    // Set before release(), which would only raise the flag again while the state is BOYON.
    m_Stat = END;
    if (m_bRelease) release();
}

void zefaTimer::comeBack()
{
    // The flag is cleared on the way, so a second call leaves alone a position that was set since.
    if (!std::exchange(m_bAway, false)) return;

    // A task still under way is released first, so that it does not move the object off again.
    if (m_pMoveTask) m_pMoveTask->Release();
    object->position = m_HomePos;
    object->angles   = m_HomeRot;
}

// ---- For several players

Ref<zefaTimer_Multi> zefaTimer_Multi::Entry_Main(Ref<Object> obj, eSYS_LAYER_DEF, float frm, int mode, float x, float y, float z,
                                                 float fade, float scale, int blinkF)
{
    // It takes the place of the template's plain timer.
    const auto plain = copyTemplate(obj, {x, y, z}, scale)->need<zefaTimer>();
    // Only the references to the parts are carried over: enter() supplies the rest, and
    // m_bTimerAnim keeps the false from the constructor.
    const auto timer = plain->object->add<zefaTimer_Multi>();
    timer->m_PmtObj  = plain->m_PmtObj;
    timer->m_pBell   = plain->m_pBell;
    timer->m_pLeg    = plain->m_pLeg;
    destroy(plain);

    timer->enter(frm, mode, fade, blinkF);
    return timer;
}

void zefaTimer_Multi::setUp()
{
    zefaTimer::setUp();
    m_Multi_No = zefaGameContorl_Multi::GetMGMultiNo(object);
}

void zefaTimer_Multi::beginRun()
{
    zefaTimer::beginRun();
    // Replaces the place given to Entry_Main as soon as a run begins.
    object->position = {defineApl::MULTI_TIMER_X, defineApl::MULTI_TIMER_Y, defineApl::MULTI_TIMER_Z};
}

void zefaTimer_Multi::run()
{
    const auto turns = _MGMultiSystem::GetComp_MGMultiSystem();
    // In another player's turn the whole step is left out, ticks included, so no time passes.
    // Without a turn system it runs in every frame.
    if (!turns || turns->GetMGMultiNo_Select() == m_Multi_No) zefaTimer::run();
}

bool zefaTimer_Multi::endCheck() const { return zefaTimer::endCheck() && _GameMainCommon_Multi::CheckTimeEndTiming(m_Multi_No); }
