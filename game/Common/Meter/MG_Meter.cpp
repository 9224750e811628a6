/*
 * Builds gauges from templates and shows a value on them by posing an animation at the matching
 * share of its length. The static makers copy a template, set it up and call enter, which runs
 * start() at once and begins the fade in. After that frame() steps through m_Stat, while Set and
 * FadeOut only leave wishes for it. m_Target and m_Max count in the caller's units, m_Now and
 * pat9Pos in frames of the animation, zones in shares of the bar from 0 to 1. Light, face and
 * pointer are optional extras that follow the value.
 */
#include "game/Common/Meter/MG_Meter.hpp"
#include "engine/content/Check.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Common/Meter/HeldPose.hpp"
#include "game/Common/Meter/MG_MeterIcon.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelInOut.hpp"
#include <algorithm>
#include <fmt/format.h>

CONTENT(MG_Meter, pno, m_Max, m_Mode, m_Target, m_elayer, m_Disp, m_UniqID, m_MeterPos, m_IconPos, m_isMgMeter);
CONTENT(MG_MeterIcon, good, badLow, badHigh, normalLow, normalHigh);
CONTENT(MG_Meter_Icon, top, move, bottom);

namespace {
// Rows are found by the number of the pattern, so a new one has to stand at the place its
// MG_METER_PAT_NO has in the enum. Without a template in the call, mainNo and subNo name the file
// to load.
struct MG_METER_DAT {
    int         mainNo = -1, subNo = -1;
    float       dy   = 0;
    const char *body = nullptr, *red = nullptr, *yellow = nullptr, *blue = nullptr;    // without a name the body is the first child
};
}

// clang-format off
static constexpr MG_METER_DAT mgMeterTbl[] = {
    // file  height  body           red            yellow         blue
    {},                                                                             // NONE
    { 0, 1,  32},                                                                   // 0
    {16, 0,  38},                                                                   // 1
    { 8, 0,  32},                                                                   // 2
    {10, 7,  25},                                                                   // 3
    { 6, 0,  25},                                                                   // 4
    {10, 0,  25},                                                                   // 5
    {19, 0,  25,     "meter_19_00", nullptr,       "meter_19_01", "meter_19_02"},   // 6
    {20, 0,  25,     "meter_20_00", nullptr,       "meter_20_01", "meter_20_02"},   // 7
    {21, 0,  25},                                                                   // 8
    {22, 0,  25,     "meter_22_00", "meter_22_01", "meter_22_02", "meter_22_03"},   // 9
    {24, 0,  25},                                                                   // 10
    {},                                                                             // MAX
};
// clang-format on

static constexpr auto sLightName        = "MG_meter_light_00";
static constexpr auto iconPosNameTop    = "pos_icon_01";
static constexpr auto iconPosNameMove   = "pos_icon_00";
static constexpr auto iconPosNameBottom = "pos_icon_02";

// A negative number turns into a huge size_t and fails the same test as one that is too large;
// both end at the empty row 0.
static const MG_METER_DAT& rowOf(MG_METER_PAT_NO pno) { return mgMeterTbl[size_t(pno) < std::size(mgMeterTbl) ? size_t(pno) : 0]; }

static const AskedFor s_gauges(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    for (int no = 0; no < int(eMeterNo::MAX); ++no) paths.push_back(_Yl_Folder::METER + nameOf(eMeterNo(no)));
    return paths;
});

// ---- Making one

Template<> MG_Meter::Load(eMeterNo eNo)
{
    ktDebug::Report("MG_Meter.Load( {} )", nameOf(eNo));
    return ktFileIO::Load(_Yl_Folder::METER + nameOf(eNo));
}

Template<> MG_Meter::fileLoad(int fno, int sub)
{
    return ktFileIO::Load(_Yl_Folder::METER + fmt::format("MG_Meter_{:02}_{:02}", fno, sub));
}

void MG_Meter::Finalize()
{
    m_IconFile    = ktFileIO::Release(m_IconFile);
    m_ComIconFile = ktFileIO::Release(m_ComIconFile);
}

Ref<MG_Meter> MG_Meter::Entry(eSYS_LAYER_DEF eLayer, Template<> tg, MG_METER_PAT_NO pno, int max, int mode, float x, float y, float z,
                              float fade, float scaleY, bool blinkF)
{
    return zefaMeterMainCommon(eLayer, tg, pno, max, mode, {x, y, z}, fade, blinkF, {1, scaleY, 1});
}

Ref<MG_Meter> MG_Meter::EntryScale(eSYS_LAYER_DEF eLayer, Template<> tg, MG_METER_PAT_NO pno, int max, int mode, float x, float y, float z,
                                   float fade, float scale, bool blinkF)
{
    return zefaMeterMainCommon(eLayer, tg, pno, max, mode, {x, y, z}, fade, blinkF, {scale, scale, 1});
}

Ref<MG_Meter> MG_Meter::EntryUP(eSYS_LAYER_DEF eLayer, Template<> tg, int, MG_METER_PAT_NO pno, int max, int mode, float fade, float scaleY,
                                bool blinkF)
{
    // For a row of height 25 the middle lies at half the screen height less 12.5, which brings the
    // upper edge level with the top of the screen when y counts from its middle. The height is
    // taken before scaling.
    const float y = (ktSysDef::SCREEN_HEIGHT - rowOf(pno).dy) / 2;
    return Entry(eLayer, tg, pno, max, mode, 0, y, defineApl::Z_MG_METER, fade, scaleY, blinkF);
}

Ref<MG_Meter> MG_Meter::Entry(eSYS_LAYER_DEF eLayer, MG_METER_PAT_NO pno, int max, int mode, float x, float y, float z, float fade,
                              float scaleY, bool blinkF)
{
    return Entry(eLayer, {}, pno, max, mode, x, y, z, fade, scaleY, blinkF);
}

Ref<MG_Meter> MG_Meter::EntryScale(eSYS_LAYER_DEF eLayer, MG_METER_PAT_NO pno, int max, int mode, float x, float y, float z, float fade,
                                   float scale, bool blinkF)
{
    return EntryScale(eLayer, {}, pno, max, mode, x, y, z, fade, scale, blinkF);
}

Ref<MG_Meter> MG_Meter::EntryUP(eSYS_LAYER_DEF eLayer, int no, MG_METER_PAT_NO pno, int max, int mode, float fade, float scaleY,
                                bool blinkF)
{
    return EntryUP(eLayer, {}, no, pno, max, mode, fade, scaleY, blinkF);
}

Ref<MG_Meter> MG_Meter::EntryClock(int max, float y, float x)
{
    const auto clock = Entry(eSYS_LAYER_DEF::eL_2D_COM, Load(eMeterNo::MG_Meter_24_00), MG_METER_PAT_10, max, 0, x, y, 0, 0, 1, true);
    clock->setMeterIcon(loadIcon(MG_METER_ICON::CLOCK));
    clock->Start();
    return clock;
}

Ref<MG_Meter> MG_Meter::Entry(Template<> tg, int max, int mode, float fade, bool blinkF)
{
    if (!tg) return {};

    const auto meter = copy(tg->need<MG_Meter>());
    meter->enter(max, mode, fade, blinkF);
    return meter;
}

Ref<MG_Meter> MG_Meter::zefaMeterMainCommon(eSYS_LAYER_DEF eLayer, Template<> tg, MG_METER_PAT_NO pno, int max, int mode, vec3 place,
                                            float fade, bool blinkF, vec3 scale)
{
    if (!tg) tg = fileLoad(rowOf(pno).mainNo, rowOf(pno).subNo);
    if (!tg) return {};

    const auto meter     = copyAt(tg->need<MG_Meter>(), place, {});
    meter->object->scale = scale;
    meter->pno           = pno;
    meter->m_elayer      = eLayer;
    // enter comes last because it runs start(), which remembers the scale, finds the parts by pno
    // and hands the layer down.
    meter->enter(max, mode, fade, blinkF);
    return meter;
}

void MG_Meter::enter(int max, int mode, float fade, bool blinkF)
{
    SetMaxAndBlink(max, max, blinkF);
    m_Mode = mode;
    m_Fade = fade;
    m_Disp = true;
    // The state has to stand before start(), which picks the fade in by it. Calling start() here
    // makes the gauge usable as soon as the caller has it.
    m_Stat = METER_STAT_FADE_IN_WAIT;
    start();
}

Ref<Object> MG_Meter::LoadMgMeterBar(Ref<Object> atObj)
{
    const Ref<Object> bar   = copy<Object>(Load(eMeterNo::MG_Meter_Bar));
    const vec3        scale = bar->scale;
    bar->setParent(atObj);
    bar->scale = scale;
    return bar;
}

Ref<MG_Meter> MG_Meter::LoadMgMeterBarComponent(Ref<Object> atObj) { return LoadMgMeterBar(atObj)->need<MG_Meter>(); }

void MG_Meter::start()
{
    // enter may have run this already, so a later call must not store a scale in the middle of the
    // fade or look for the parts twice.
    if (std::exchange(m_bInitialize, true)) return;

    m_Scale = object->scale;
    findParts();
    ktModelUtil::SetLayer(object, m_elayer, true);
    if (m_elayer == eSYS_LAYER_DEF::eL_2D_LAST) object->position.z = defineApl::LAST_Z_METER;
    if (pno == MG_METER_PAT_1) object->position.y = P_Y_NORMA_METER;
    if (m_BlinkMax == 0) m_BlinkMax = m_Max;
    m_bIconDisp = true;

    // A gauge that came through enter fades in, one with m_Disp runs from the next frame, and the
    // others wait unseen in IDLE for FadeIn.
    if (IsStat(METER_STAT_FADE_IN_WAIT)) beginFadeIn();
    else if (m_Disp) m_Stat = METER_STAT_EXECUTE;
    else {
        m_Stat = METER_STAT_IDLE;
        setActive(false);
    }
}

void MG_Meter::findParts()
{
    const MG_METER_DAT& row = rowOf(pno);
    // Zones without a name in the row keep the object they have. Position and scale are noted
    // while untouched, since placeZone works out each later place from these and not from the last
    // one.
    for (const auto& [zone, name] : {std::pair(&m_Red, row.red), {&m_Yellow, row.yellow}, {&m_Blue, row.blue}}) {
        if (name) zone->object = ktModelUtil::GetObjectByName(object, name);
        if (!zone->object) continue;
        zone->wholeX     = zone->object->position.x;
        zone->wholeScale = zone->object->scale.x;
    }

    const Ref<Object> body = row.body ? ktModelUtil::GetObjectByName(object, row.body) : Ref<Object>(object->firstChild());
    if (!body) return;

    if (const Ref<Object> light = body->child(sLightName)) {
        light->setActive(false);
        m_BlinkTarget = light->get<Renderer>();
    }
    m_clsAnimator = body->get<Animator>();
    holdPose(m_clsAnimator);
}

// ---- Each frame

void MG_Meter::frame()
{
    publish();
    blink();

    switch (m_Stat) {
    case METER_STAT_FADE_IN_WAIT: waitForFadeIn(); break;
    // EXECUTE lasts for one frame and rearms the pointer, which run() then places once. REDRAW
    // comes back through here, so the pointer is set anew after it.
    case METER_STAT_EXECUTE:
        m_bIconDisp = false;
        m_Stat      = METER_STAT_EXECUTTING;
        break;
    case METER_STAT_EXECUTTING: run(); break;
    case METER_STAT_FADE_OUT: beginFadeOut(METER_STAT_FADE_OUT_WAIT); break;
    case METER_STAT_FADE_OUT_WAIT:
        if (fadeHasEnded()) m_Stat = METER_STAT_IDLE;
        break;
    case METER_STAT_CLOSE: beginFadeOut(METER_STAT_CLOSE_WAIT); break;
    case METER_STAT_CLOSE_WAIT:
        if (!fadeHasEnded()) break;
        m_Stat = METER_STAT_END;
        destroy();
        break;
    case METER_STAT_REDRAW:
        holdPose(m_clsAnimator, shareOf(m_Now));
        m_Stat = METER_STAT_EXECUTE;
        break;
    default: break;
    }
}

void MG_Meter::publish() const
{
    if (!m_isMgMeter) return;

    NormaBarTarget = m_Target;
    NormaBarMax    = m_Max;
}

void MG_Meter::waitForFadeIn()
{
    if (fadeHasEnded()) m_Stat = METER_STAT_EXECUTE;
    // Mode 0 puts the value straight at the target, so the gauge is already filled while it grows
    // into view.
    approach(0);
    showFace();
}

void MG_Meter::run()
{
    showPointer();
    // The pointer stays only as long as the value rests: the first step towards a new target
    // removes it, and it does not come back before the next EXECUTE.
    if (approach(m_Mode)) releasePointer();
    showFace();

    // The target decides, not the value shown, so a slowly moving gauge can blink before it gets
    // there. With m_Max 0 nothing counts as high.
    const bool isHigh = m_Max >= 1 && clampedTarget() >= m_BlinkMax;
    if (!isHigh) holdPose(m_topAnim);
    else if (m_topAnim) ktModelAnim_Mecanim::SetResume(m_topAnim);
    setBlinking(isHigh && m_bBlinkFlag);
}

void MG_Meter::destroyed() { releasePointer(); }

// ---- Coming and going

void MG_Meter::FadeIn(float fade)
{
    if (!IsStat(METER_STAT_IDLE)) return;

    setActive(true);
    m_Fade        = fade;
    object->scale = m_Scale;
    beginFadeIn();
}

void MG_Meter::FadeOut(float fade)
{
    if (!IsStat(METER_STAT_FADE_IN_WAIT) && !IsStat(METER_STAT_EXECUTE) && !IsStat(METER_STAT_EXECUTTING)) return;

    m_Fade = fade;
    m_Stat = METER_STAT_FADE_OUT;
}

void MG_Meter::setActive(bool flg)
{
    m_bShown = flg;
    showWithGauge(object);
}

void MG_Meter::showWithGauge(Ref<Object> part) const
{
    part->forEach<Renderer>([this](Renderer& render) { render.enabled = m_bShown; });
}

void MG_Meter::beginFadeIn()
{
    m_pFade = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, m_Fade);
    m_Stat  = METER_STAT_FADE_IN_WAIT;
}

void MG_Meter::beginFadeOut(MG_METER_STAT next)
{
    // A fade in may still be running, and two tasks would pull at the same scale. Light and
    // pointer go before the shrinking begins, the pointer because it is a task of its own and
    // would stay at full size.
    if (m_pFade) m_pFade->ReleaseTask();
    setBlinking(false);
    releasePointer();
    m_pFade = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, m_Fade);
    m_Stat  = next;
}

bool MG_Meter::fadeHasEnded()
{
    if (m_pFade && !m_pFade->Get_End()) return false;
    if (m_pFade) std::exchange(m_pFade, {})->ReleaseTask();
    return true;
}

// ---- The value

void MG_Meter::Set(int target, int mode)
{
    m_Target = target;
    m_Mode   = mode;
}

void MG_Meter::Reset()
{
    m_Target = 0;
    m_Now    = 0;
    // The pose has to be set by hand: with m_Now and the goal both 0, approach sees nothing to do.
    holdPose(m_clsAnimator);
}

// A gauge without a range stays empty.
float MG_Meter::frameOf(float value) const { return m_Max >= 1 ? std::min(m_MaxFrame * value / float(m_Max), m_MaxFrame) : 0; }

// True when what is shown was not at the target.
bool MG_Meter::approach(int mode)
{
    m_MaxFrame       = ktModelAnim_Mecanim::MaxFrame(m_clsAnimator, 0);
    const float goal = frameOf(float(clampedTarget()));
    if (goal == m_Now) return false;

    const float step = ktSysDef::ktCOUNT_UP() * float(std::abs(mode));
    // With a length of 60 frames, m_Max 100 and a target of 50 the goal is 30. Mode 2 and a count
    // of 1 a frame give steps of 2, so the bar takes 15 frames from empty; mode 0 jumps, and the
    // sign of the mode does not matter.
    m_Now            = std::min(mode == 0 ? goal : std::clamp(goal, m_Now - step, m_Now + step), m_MaxFrame);
    holdPose(m_clsAnimator, shareOf(m_Now));
    return true;
}

// ---- Zones

void MG_Meter::placeZone(Zone& zone, float pos, float w)
{
    const bool isOnBar = pos >= 0 && pos <= 1 && w >= 0;
    if (!isOnBar || pos + w > 1) ktDebug::Warning("Set{}( pos: {}, w: {} )", zone.name, pos, w);
    if (!isOnBar) return;
    if (!zone.object) return ktDebug::Warning("Set{}( ) no model", zone.name);

    zone.pos                = pos;
    zone.width              = w;
    // The zone's x marks its start, and the bar lies evenly around 0. With wholeX at -100, pos 0
    // gives -100, 0.25 gives -50 and 0.5 gives 0, so the bar is 200 long; the scale then stretches
    // the zone to its share.
    zone.object->position.x = zone.wholeX * (1 - 2 * pos);
    zone.object->scale.x    = zone.wholeScale * w;
}

float MG_Meter::zoneValue(const Zone& zone, const char* edge, float share, bool wan) const
{
    if (zone.width != 0) return share * float(m_Max);

    if (wan) ktDebug::Warning("Get{}{}( ) not Set {} Width", zone.name, edge, zone.name);
    return 0;
}

void MG_Meter::pat9SetGage(float pos)
{
    if (m_MaxFrame <= 0) return;

    // pos comes in the units of m_Max and is kept in frames like m_Now, so pat9IsOk can compare
    // the two. m_MaxFrame gets its value in approach, so the gauge must have run before this call
    // has an effect.
    pat9Pos = frameOf(pos);

    const float             fill   = shareOf(pat9Pos);
    const TEMP_METER_RESULT result = pat9IsOk();
    SetRed(0, result == TEMP_METER_RESULT::OUT ? fill : 0);
    SetYellow(0, result == TEMP_METER_RESULT::SAFE ? fill : 0);
    SetBlue(0, result == TEMP_METER_RESULT::OK ? fill : 0);
}

TEMP_METER_RESULT MG_Meter::pat9IsOk() const
{
    if (m_MaxFrame <= 0) return TEMP_METER_RESULT::OUT;

    const float off = std::abs(shareOf(pat9Pos) - shareOf(m_Now));
    if (off <= pat9Waku) return TEMP_METER_RESULT::OK;
    // If pat9Waku were 0.05 and the margin 0.5, up to 0.05 away would be OK, up to 0.05 + 2 * 0.05
    // * 0.5 = 0.1 SAFE, and beyond that OUT.
    return off <= pat9Waku + 2 * pat9Waku * pat9Waku_Margin ? TEMP_METER_RESULT::SAFE : TEMP_METER_RESULT::OUT;
}

// ---- The light

void MG_Meter::BlinkSet(int max, bool type)
{
    m_BlinkMax   = max;
    m_bBlinkFlag = type;
}

void MG_Meter::SetMaxAndBlink(int max, int blink, bool type)
{
    m_Max = max;
    BlinkSet(blink, type);
}

void MG_Meter::setBlinking(bool on)
{
    // Without a light m_bBlinking stays false, which is what lets blink() use m_BlinkTarget
    // without asking. run() calls this each frame, so an unchanged wish must not restart the glow
    // from 0.
    if (on == m_bBlinking || !m_BlinkTarget) return;

    m_bBlinking             = on;
    m_bAlphaMove            = false;
    m_Alpha                 = 0;
    m_BlinkTarget->colour.a = 0;
    m_BlinkTarget->object->setActive(on);
}

void MG_Meter::blink()
{
    if (!m_bBlinking) return;

    m_Alpha += (m_bAlphaMove ? -BLINK_MOD : BLINK_MOD) * frameTime();
    // The value is tested before it is clamped, as the clamped one could not pass an end. At 1.02
    // the direction turns downwards and 1 is shown; below 0 it turns up again.
    if (m_Alpha > 1 || m_Alpha < 0) m_bAlphaMove = m_Alpha > 1;
    m_Alpha                 = std::clamp(m_Alpha, 0.f, 1.f);
    m_BlinkTarget->colour.a = m_Alpha;
}

// ---- Icons

Ref<Object> MG_Meter::hangIcon(Template<> icon, Ref<Object> locator, vec3 place) const
{
    if (!icon || !locator) return {};

    const Ref<Object> made = copy<Object>(icon, locator, place);
    made->scale            = vec3(1);
    ktModelUtil::SetLayer(made, m_elayer, true);
    showWithGauge(made);
    return made;
}

void MG_Meter::UseMeterIcon()
{
    if (!m_MeterPos) return ktDebug::Warning("UseMeterIcon( ) : Invalid meter!");

    if (!m_IconFile) m_IconFile = Load(eMeterNo::MG_MeterIcon);
    loadKokoIcon();
    m_pIconObj = m_IconFile->need<MG_MeterIcon>();
    m_IconNo   = MG_MeterIcon::NONE;
}

int MG_Meter::faceNo() const
{
    // Blue is asked first, so it wins where it overlaps yellow. With blue from 0.4 to 0.6 and
    // yellow from 0.2 to 0.8, a share of 0.5 is GOOD, 0.3 NORMAL_LOW, 0.7 NORMAL_HIGH, 0.1 BAD_LOW
    // and 0.9 BAD_HIGH.
    const float share = shareOf(m_Now);
    if (m_Blue.holds(share)) return MG_MeterIcon::GOOD;
    if (m_Yellow.holds(share)) return share >= m_Blue.pos ? MG_MeterIcon::NORMAL_HIGH : MG_MeterIcon::NORMAL_LOW;
    return share < m_Yellow.pos ? MG_MeterIcon::BAD_LOW : MG_MeterIcon::BAD_HIGH;
}

void MG_Meter::showFace()
{
    if (!m_pIconObj || faceNo() == m_IconNo) return;

    m_IconNo = faceNo();
    ::destroy(m_pIcon);
    m_pIcon = hangIcon(m_pIconObj->getFace(m_IconNo), m_MeterPos, {0, 0, -1});

    const bool isUpsideDown = m_MeterPos->parent()->scale.y <= 0;
    if (m_pIcon) m_pIcon->scale = {METER_ICON_SCALE, isUpsideDown ? -METER_ICON_SCALE : METER_ICON_SCALE, 1};
}

void MG_Meter::loadKokoIcon()
{
    if (!m_ComIconFile) m_ComIconFile = Load(eMeterNo::MG_meter_com_icon_00);
}

void MG_Meter::UseKokoIcon(float scl)
{
    loadKokoIcon();
    m_bkokoIcon     = true;
    m_fScl_KokoIcon = scl;
}

void MG_Meter::UseKokoIcon(int cnt)
{
    UseKokoIcon();
    if (cnt >= 1) m_nScaleNum = cnt;
}

void MG_Meter::showPointer()
{
    if (!m_bkokoIcon || m_bIconDisp || !m_Blue.object) return;
    m_bIconDisp = true;

    // The zone's x is its start and -wholeX is half the bar, so this adds half the zone. With
    // wholeX -100, pos 0.25 and width 0.5 the start is -50 and the middle -50 + 100 * 0.5 = 0.
    const vec3 middle = m_Blue.object->position + vec3(-m_Blue.wholeX * m_Blue.width, 0, 0);
    const vec3 place  = object->toWorld(middle) + object->directionToWorld({0, 0, -10});
    releasePointer();
    m_pComIcon = task_ModelInOut::Entry(m_ComIconFile, place, m_Scale * m_fScl_KokoIcon, m_nScaleNum);
    if (m_pComIcon) ktModelUtil::SetLayer(m_pComIcon->object, m_elayer);
}

void MG_Meter::releasePointer()
{
    if (m_pComIcon) std::exchange(m_pComIcon, {})->Release();
}

Template<> MG_Meter::loadIcon(MG_METER_ICON no)
{
    return ktFileIO::Load(_Yl_Folder::METER + fmt::format("MG_meter_24_icon_{:02}", int(no)));
}

void MG_Meter::setMeterIcon(Template<> icon)
{
    if (!m_IconPos) return ktDebug::Warning("setIcon() have no icon locator!");
    hangIcon(icon, m_IconPos);
}

Template<> MG_Meter::loadSubIcon(eMETER_SUB_ICON ino)
{
    return ktFileIO::Load(_Yl_Folder::METER + fmt::format("MG_meter_10_icon_{:02}", int(ino)));
}

void MG_Meter::setSubIcon(Template<> ico)
{
    // Clearing the locator lets the icons be exchanged while the gauge runs. A locator the model
    // lacks gives an empty Ref, and hangIcon then does nothing.
    const auto emptied = [&](const char* name) {
        const Ref<Object> locator = ktModelUtil::GetObjectByName(object->firstChild(), name);
        if (locator) std::ranges::for_each(locator->children(), [](const Ref<Object>& old) { ::destroy(old); });
        return locator;
    };
    const auto icons = ico->need<MG_Meter_Icon>();

    hangIcon(icons->getTop(), emptied(iconPosNameTop));

    // Emptied once for both icons; doing it for each would throw out the first.
    const Ref<Object> bottom = emptied(iconPosNameBottom);
    hangIcon(icons->getBottom(0), bottom);
    hangIcon(icons->getBottom(1), bottom);

    const Ref<Object> moving = hangIcon(icons->getMove(), emptied(iconPosNameMove));
    m_topAnim                = moving ? moving->get<Animator>() : Ref<Animator>();
    holdPose(m_topAnim);
}
