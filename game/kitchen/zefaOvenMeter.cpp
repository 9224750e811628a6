/*
 * Runs an oven dial whose needle turns past a sector that counts as good. Entry_Main() copies the
 * template and fills it in, Start() sets the needle going and stop() leaves it where it is.
 * frame() goes by m_Stat: EXECUTE turns the needle, IDLE lights a good result and shows the hint
 * once, and the fade is stepped in every state. The result is worked out anew from the needle's
 * angle, m_BaseRot and m_Target, and both the light and the face follow it.
 */
#include "game/kitchen/zefaOvenMeter.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Meter/MG_MeterIcon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/kitchen/zefaOvenMeterButton.hpp"
#include "game/model/ktMath.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/tasks/task_ModelInOut.hpp"

CONTENT(zefaOvenMeter, m_PmtObj, m_StartButton, m_StopButton, m_Frm, m_Target, m_BaseRot, m_BlinkF, &zefaOvenMeter::buttonMessage);

static constexpr auto  BaseName     = "meter21_00_01";
static constexpr auto  MovementName = "meter21_00_02";
static constexpr float TICK_SECONDS = 0.5f;
static constexpr vec3  HINT_PLACE{0, 100, -35};    // in the sector

// ---- Making one

Ref<zefaOvenMeter> zefaOvenMeter::EntryOvenMeter(Ref<Object> obj, float frm, float x, float y, float z, float area, float rot)
{
    return EntryOvenMeter(obj, eSYS_LAYER_DEF::eL_2D_COM, frm, x, y, z, area, rot, 0.2f, 1);
}

Ref<zefaOvenMeter> zefaOvenMeter::EntryOvenMeter(Ref<Object> obj, eSYS_LAYER_DEF eLayer, float frm, float x, float y, float z, float area,
                                                 float rot, float fade, float scale)
{
    return Entry_Main(obj, eLayer, frm, x, y, z, area, rot, fade, scale, true);
}

Ref<zefaOvenMeter> zefaOvenMeter::Entry_Main(Ref<Object> obj, eSYS_LAYER_DEF eLayer, float frm, float x, float y, float z, float area,
                                             float rot, float fade, float scale, bool blink)
{
    const auto dial = copyAt(MG_Meter::Load(eMeterNo::MG_OvenMeter)->need<zefaOvenMeter>(), {x, y, z}, {});
    if (obj) dial->object->setParent(obj);
    dial->object->scale = vec3(scale);

    dial->m_Frm     = frm;
    // A wider area is cut to AREA_MAX here; setBaseRotAndWide() takes its width as given. The
    // fields are filled in ahead of start(), since setUp() reads m_BaseRot and m_Target.
    dial->m_Target  = std::min(area, AREA_MAX);
    dial->m_BaseRot = rot;
    dial->m_eLayer  = eLayer;
    dial->m_Fade    = fade;
    dial->m_BlinkF  = blink;
    dial->start();
    return dial;
}

void zefaOvenMeter::setUp()
{
    m_Start    = m_StartButton->need<zefaOvenMeterButton>();
    m_Stop     = m_StopButton->need<zefaOvenMeterButton>();
    m_Base     = m_PmtObj->need(BaseName);
    m_Movement = m_PmtObj->need(MovementName);
    m_pIconObj = MG_Meter::Load(eMeterNo::MG_MeterIcon)->need<MG_MeterIcon>();

    object->angles.z = 0;
    m_Pmt->SetMax(int(MaxTarget));
    setBaseRotAndWide(m_BaseRot, m_Target);
}

void zefaOvenMeter::showParts(bool show)
{
    for (const Ref<Object>& part : {m_PmtObj, m_StartButton, m_StopButton}) part->setActive(show);
}

void zefaOvenMeter::enableButtons(bool startOn, bool stopOn)
{
    startOn ? m_Start->enable() : m_Start->disable();
    stopOn ? m_Stop->enable() : m_Stop->disable();
}

// ---- Coming and going

// It slides in from the lower right while it grows; the shorter the fade, the longer the slide.
void zefaOvenMeter::fadeIn(float fade)
{
    beginFadeIn(fade);
    enableButtons(false, false);
    // Lets frame() show the hint again the next time it finds the dial idle.
    m_bIconDisp = false;

    // During a slide the dial is away from its place, so the one noted before is kept; otherwise
    // it would come to rest halfway.
    if (!isMoving(object, Movement::PLACE)) m_HomePos = object->worldPosition();
    const ScreenRect view = ktSysDef::GetScreenRect_2D();
    object->setWorldPosition({view.width, -view.height, KEEP});
    // The time is the reciprocal of the fade: 0.2 gives 5 and 0.5 gives 2. A fade of 0 gives 0
    // instead of a division by it.
    moveInWorldTo(object, {m_HomePos.x, m_HomePos.y, KEEP}, fade > 0 ? 1 / fade : 0, Ease::CIRC_OUT);
}

void zefaOvenMeter::fadedIn()
{
    enableButtons(true, false);
    m_Stat = IDLE;
}

void zefaOvenMeter::fadeOut(float fade)
{
    beginFadeOut(fade);
    enableButtons(false, false);
    releaseHint();
}

void zefaOvenMeter::reset()
{
    rewindGauge(int(m_Target), 0);
    m_Start->restart();
    m_Stop->restart();
    enableButtons(true, false);
    removeFace();
    m_Stat = IDLE;
}

void zefaOvenMeter::close()
{
    enableButtons(false, false);
    // In this state frame() neither turns the needle nor changes the light; only the fade goes on.
    m_Stat = CLOSE;
}

void zefaOvenMeter::release()
{
    enableButtons(false, false);
    m_Pmt->Release();
    destroy(this);
}

// ---- The needle

void zefaOvenMeter::Start()
{
    releaseHint();
    if (m_Stat == EXECUTE) return;

    showParts(true);
    m_Pmt->Start();
    enableButtons(false, true);
    // The ticking starts afresh, but m_MovementRot is left alone here.
    m_sCnt  = 0;
    m_bStop = false;
    m_Stat  = EXECUTE;
}

void zefaOvenMeter::stop()
{
    if (m_Stat != EXECUTE) return;

    enableButtons(true, false);
    showFace();    // of the place where it has come to rest
    m_bStop = true;
    m_Stat  = IDLE;
}

void zefaOvenMeter::setFrame(float seconds)
{
    // The time of a round cannot change while the needle is running.
    if (m_Stat != EXECUTE) m_Frm = seconds;
}

void zefaOvenMeter::setMovePos(float degrees)
{
    m_MovementRot        = degrees;
    // The model's angle runs against the dial's, hence the minus. m_MovementRot keeps the dial's
    // own value for getResult().
    m_Movement->angles.z = -degrees;
}

void zefaOvenMeter::setBaseRotAndWide(float rot, float wide)
{
    m_BaseRot        = rot;
    m_Base->angles.z = -rot;
    m_Target         = wide;
    m_Pmt->Set(int(wide), 0);
}

void zefaOvenMeter::frame()
{
    if (m_Stat == EXECUTE) run();
    else if (m_Stat == IDLE) {
        setBlinking(getResult() == ZEFA_OVEN_METER_RESULT::GOOD);
        if (!std::exchange(m_bIconDisp, true)) showHint();
    }
    stepFade();
}

void zefaOvenMeter::run()
{
    showFace();
    // While the gauge itself is not running, needle, ticking and light wait, though m_Stat is
    // EXECUTE.
    if (!m_Pmt->IsStat(METER_STAT_EXECUTTING)) return;

    m_sCnt += frameTime();
    if (m_sCnt > TICK_SECONDS) {
        m_sCnt = 0;
        SoundManager::playSEone(SE::SE_KONAFURUI);
    }
    // A round takes m_Frm seconds: with 10, a frame of 0.02 seconds adds 0.72 degrees. At 0 or
    // below the needle stands still.
    if (m_Frm > 0) setMovePos(ktMath::ktMath_RoundDeg(m_MovementRot + frameTime() * 360 / m_Frm));
    if (m_BlinkF) setBlinking(getResult() == ZEFA_OVEN_METER_RESULT::GOOD);
}

float zefaOvenMeter::getMeterPos() const { return ktMath::ktMath_RoundDeg(m_MovementRot - m_BaseRot); }

ZEFA_OVEN_METER_RESULT zefaOvenMeter::getResult() const
{
    using enum ZEFA_OVEN_METER_RESULT;

    // A full area reaches 90 degrees to each side of the middle, half of it 45.
    const float halfWidth = m_Target / MaxTarget * 90;
    // Folded so that the sign tells the side: 350 becomes -10, just short of the middle, while 10
    // stays 10, just past it.
    const float off       = getMeterPos() > 180 ? getMeterPos() - 360 : getMeterPos();
    if (std::abs(off) < halfWidth) return GOOD;
    if (std::abs(off) < halfWidth + NORMAL_ROT) return off > 0 ? NORMAL_OVER : NORMAL_LOW;

    // Far from the sector the plain angles decide, not the nearer side. With the sector at 300 and
    // the needle at 100 the folded distance is 160, past it, yet 100 is below 300 and gives
    // BAD_LOW.
    const bool hasPassed = ktMath::ktMath_RoundDeg(m_MovementRot) > ktMath::ktMath_RoundDeg(m_BaseRot);
    return hasPassed ? BAD_OVER : BAD_LOW;
}

// ---- Light, face and hint

void zefaOvenMeter::setBlink(bool blink)
{
    m_BlinkF = blink;
    // With m_BlinkF off, run() no longer touches the light, so one that is lit must be put out
    // here.
    if (!blink) setBlinking(false);
}

// The gauge's value is the area, so it blinks from 0 on or never.
void zefaOvenMeter::setBlinking(bool on) { m_Pmt->BlinkSet(on ? 0 : int(MaxTarget), on); }

// There is none before the needle comes near.
void zefaOvenMeter::showFace()
{
    // The result's value doubles as the number of the face, so the two enums have to keep the same
    // order.
    const int no = int(getResult());
    if (no == m_IconNo) return;

    removeFace();
    // Noted even when no face follows, so that BAD_LOW is not handled again each frame.
    m_IconNo = no;
    if (no == MG_MeterIcon::BAD_LOW) return;

    m_pIcon        = copy<Object>(m_pIconObj->getFace(no), m_PmtObj, {0, 0, -10});
    m_pIcon->scale = {151, 153, 1};
    ktModelUtil::SetLayer(m_pIcon, m_eLayer);
}

void zefaOvenMeter::removeFace()
{
    destroy(m_pIcon);
    // With the number forgotten, the next showFace() makes a face even for the same result.
    m_IconNo = MG_MeterIcon::NONE;
}

// The dial is still sliding in: the arrow waits where the sector will be.
void zefaOvenMeter::showHint()
{
    releaseHint();
    const vec3 place = m_HomePos + m_Base->directionToWorld(HINT_PLACE * vec3(m_Scale, m_Scale, 1));
    m_pComIcon       = task_ModelInOut::Entry(MG_Meter::Load(eMeterNo::MG_meter_com_icon_00), place, vec3(1));
}

void zefaOvenMeter::releaseHint()
{
    // Emptied as it is released, so that calling again, as Start() and fadeOut() may, finds
    // nothing left to do.
    if (m_pComIcon) std::exchange(m_pComIcon, {})->Release();
}
