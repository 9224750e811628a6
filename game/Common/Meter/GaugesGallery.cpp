/*
 * Shows the game's meters, icons, guides, order bars and timers in turn, one page at a time.
 * start() builds page 0; after that frame() counts the seconds and moves m_page on, and showPage()
 * picks the method that builds that page. What a page shows hangs under m_stand, and destroying
 * that object is the whole clean-up between pages. The show methods therefore only build: they
 * pass m_stand as the parent, or hand over what was made without one to keep(). Captions and
 * delayed calls go to the same stand through name() and after().
 */
#include "game/Common/Meter/GaugesGallery.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Text.hpp"
#include "game/Common/Meter/HeldPose.hpp"
#include "game/Common/Meter/MG_CommandBar.hpp"
#include "game/Common/Meter/MG_Guide.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Meter/MG_ProgressIcon.hpp"
#include "game/Common/Meter/MG_UpperIcon.hpp"
#include "game/core/ktFontText.hpp"
#include "game/input/ktInput.hpp"
#include "game/kitchen/zefaOvenMeter.hpp"
#include "game/kitchen/zefaTimer.hpp"
#include "game/tasks/task_Func.hpp"
#include <fmt/format.h>

CONTENT(GaugesGallery, caption);

static constexpr float          PAGE_SECONDS = 5;
static constexpr eSYS_LAYER_DEF FLAT         = eSYS_LAYER_DEF::eL_2D_COM;

void GaugesGallery::frame()
{
    m_seconds += frameTime();
    if (m_seconds < PAGE_SECONDS && !ktInput::IsTpDatJust(0)) return;

    // Set to zero after a tap as well, so the page that a tap brings up gets its full five
    // seconds.
    m_seconds = 0;
    // The remainder keeps m_page within the table in showPage(): after page 7 comes (7 + 1) % 8 =
    // 0.
    m_page    = (m_page + 1) % PAGES;
    showPage();
}

void GaugesGallery::showPage()
{
    using G                            = GaugesGallery;
    // The place in this table is the page number. It must have exactly PAGES entries: one more
    // does not compile, while one fewer leaves a null pointer at the end that would be called.
    constexpr void (G::*SHOW[PAGES])() = {&G::showFills,  &G::showZones,  &G::showUprights, &G::showTouchIcons,
                                          &G::showGuides, &G::showOrders, &G::showDials,    &G::showTurned};
    destroy(m_stand);
    // The old stand stays until the end of the frame and takes along what is put into it
    // meanwhile, so m_stand must lead to a new object before the page is built.
    m_stand = newObject("page", object);
    const auto show = SHOW[m_page];    // apart from the call: g++ 12's sanitiser checks a wrong index there
    (this->*show)();
}

void GaugesGallery::name(std::string_view text, vec2 place) { copy<Text>(caption, m_stand, vec3(place, -40))->text = text; }
void GaugesGallery::after(float frames, Call<> call) { task_Func::Entry_Frame(m_stand, frames, call); }

// For exhibits that are made without a parent. Left out of the stand, they would stay when the
// page turns. The same object is given back, so that the call can be wrapped around the making.
Ref<Object> GaugesGallery::keep(Ref<Object> exhibit)
{
    exhibit->moveInto(m_stand);
    return exhibit;
}

// Of 100.
static Ref<MG_Meter> gaugeAt(eMeterNo no, vec2 place, float scale, int value, eSYS_LAYER_DEF layer = FLAT)
{
    // Held as a Template while the gauge is made from it. The number handed on to EntryScale() is
    // the one that the template's own meter carries, not `no`.
    const Template<> file  = MG_Meter::Load(no);
    const auto       gauge = MG_Meter::EntryScale(layer, file, file->need<MG_Meter>()->pno, 100, 2, place.x, place.y, 0, 4, scale, true);
    gauge->SetTarget(value);
    return gauge;
}

// Yellow from 40 to 90, blue from 55 to 75.
static Ref<MG_Meter> withZones(Ref<MG_Meter> gauge)
{
    // The second number is a width, not an end: 0.4 + 0.5 gives the 90, and 0.55 + 0.2 below gives
    // the 75.
    gauge->SetYellow(0.4f, 0.5f);
    gauge->SetBlue(0.55f, 0.2f);
    gauge->UseMeterIcon();
    return gauge;
}

void GaugesGallery::showFills()
{
    using enum eMeterNo;
    const auto norma = MG_Meter::LoadMgMeterBarComponent(m_stand);
    norma->SetTarget(66);
    name("MG_Meter_Bar: 66", {0, 264});

    float y = 205;
    for (const eMeterNo no : {MG_Meter_00_01, MG_Meter_06_00, MG_Meter_08_00, MG_Meter_21_00, MG_Meter_24_00}) {
        // Only the first pair is spelled out; the braces after it take its type, so its x has to
        // be a float.
        for (const auto& [x, value] : {std::pair(-370.f, 10), {0, 50}, {370, 100}}) {
            const auto gauge = gaugeAt(no, {x, y}, 1, value);
            // Not each of these meters has a place for an icon, hence the question first.
            if (gauge->m_IconPos) gauge->setMeterIcon(MG_Meter::loadIcon(MG_METER_ICON::CLOCK));
            keep(gauge->object);
            name(fmt::format("{}: {}", nameOf(no), value), {x, y - 42});
        }
        y -= 92;
    }
    keep(gaugeAt(MG_ChallengeMeter, {0, 0}, 1, 25)->object);
    name("MG_ChallengeMeter: 25", {420, -290});
}

void GaugesGallery::showZones()
{
    using enum eMeterNo;
    const std::pair<eMeterNo, int> EXHIBITS[] = {{MG_Meter_22_00, 10}, {MG_Meter_22_00, 45},  {MG_Meter_22_00, 65},
                                                 {MG_meter_20_00, 80}, {MG_meter_20_00, 100}, {MG_Meter_19_00, 0}};
    for (int i = 0; const auto& [no, value] : EXHIBITS) {
        // Two columns, filled row by row: exhibit 3 has 3 % 2 = 1 and 3 / 2 = 1, and so stands at
        // (280, 90).
        const vec2 place(i % 2 ? 280 : -280, 240 - 150 * (i / 2));
        const auto gauge = withZones(gaugeAt(no, place, 0.5f, value));
        if (value == 0) gauge->UseKokoIcon(10);
        keep(gauge->object);
        name(fmt::format("{}: {}", nameOf(no), value), place - vec2(0, 90));
        ++i;
    }
    for (const auto& [x, fill] : {std::pair(-360.f, 20.f), {0, 35}, {360, 55}}) {
        const auto gauge = gaugeAt(MG_Meter_22_00, {x, -235}, 0.3f, 50);
        keep(gauge->object);
        // The value stays at 50 while the fill is set by hand, ten frames later. By then the loop
        // is over, so the call carries its own copies of the gauge and of `fill`.
        after(10, {gauge, [gauge, fill = fill] { gauge->pat9SetGage(fill); }});
        name(fmt::format("hand 50, fill {}", fill), {x, -275});
    }
}

void GaugesGallery::showUprights()
{
    using enum eMETER_SUB_ICON;
    keep(gaugeAt(eMeterNo::MG_Meter_16_00, {0, 0}, 1, 100)->object);

    float x = -480;
    for (const int value : {0, 40, 100}) {
        keep(gaugeAt(eMeterNo::MG_Meter_10_00, {x, 0}, 2, value)->object);
        name(fmt::format("10_00: {}", value), {x, -260});
        x += 125;
    }
    // x runs on from the row before: three steps of 125 have brought it from -480 to -105, where
    // the first of these five stands. Their values go from 0 to 100 in steps of 25.
    for (int value = 0; const eMETER_SUB_ICON food : {SUB_1, SUB_9, SUB_10, SUB_13, SUB_14}) {
        const auto gauge = gaugeAt(eMeterNo::MG_Meter_10_07, {x, 0}, 2.5f, value);
        gauge->setSubIcon(MG_Meter::loadSubIcon(food));
        keep(gauge->object);
        name(fmt::format("10_07: {}", value), {x, -260});
        x += 145;
        value += 25;
    }
}

void GaugesGallery::showTouchIcons()
{
    using enum eRES_MG_ICON_BASE_PROP;
    const auto iconAt = [&](eRES_MG_ICON_BASE_PROP base, vec2 place) {
        const auto icon    = MG_Icon::GetComponent(MG_Icon::Entry(MG_Icon::LoadMGIconBase(base), m_stand, vec3(place, 0)));
        icon->m_ifreepassF = 1;
        icon->SetIntoIconExpandEnable(false);
        return icon;
    };

    constexpr int COLUMNS = 9;
    for (int no = 0; no < int(eRES_MG_ICON::_MAX); ++no) {
        // The row chooses the base as well as the height, so each row shows another base. Number
        // 13 is in row 1, column 4: x = 124 * (4 - 4) = 0, y = 250 - 128 = 122.
        const int row = no / COLUMNS;
        iconAt(eRES_MG_ICON_BASE_PROP(row), {124 * (no % COLUMNS - 4), 250 - 128 * row})
            ->SetIntoIcon(MG_Icon::LoadMGIconResource(eRES_MG_ICON(no)));
    }
    for (int no = 0; no < int(eRES_MG_ICON_MODEL_PROP::_MAX); ++no) {
        const vec2 place(-480 + 165 * no, -180);
        const auto icon = iconAt(MG_UpperIcon_01, place);
        icon->ChangeBaseIcon(MG_Icon::LoadMGIconModel(eRES_MG_ICON_MODEL_PROP(no)));
        icon->SetIntoIconScale(1.75f, 1.75f);
        // Names hang 85 and 110 below by turns, so that long neighbours, only 165 apart, do not
        // run into each other.
        name(nameOf(eRES_MG_ICON_MODEL_PROP(no)), place - vec2(0, no % 2 ? 110 : 85));
    }
    iconAt(MG_UpperIcon, {-20, -180});
    iconAt(MG_UpperIcon_01, {60, -180});
    for (int kind = 0; kind < int(_MG_UPPER_ICON_KIND_MAX); ++kind) {
        const Ref<Object> plate = MG_UpperIcon::Entry(MG_Icon::LoadMGIconBase(MG_UpperIcon_02), m_stand, {170 + 80 * kind, -180, 0});
        MG_UpperIcon::GetComponent(plate)->SetIconAlphaHalf(true);
        MG_UpperIcon::GetComponent(plate)->SetJudgeIcon(_MG_UPPER_ICON_KIND_DEF(kind));
    }
    name("MG_UpperIcon, _01, _02", {200, -265});
}

void GaugesGallery::showGuides()
{
    constexpr int COLUMNS = 4;
    for (const EnumMember& no : allMembers<eZEFA_GUIDE_FILE_NO>()) {
        // The cell comes from the member's value, not from its turn in the loop. Value 5 is in
        // column 1 of row 1, at (-130, -120).
        const vec2 middle(-390 + 260 * (no.value % COLUMNS), 160 - 280 * (no.value / COLUMNS));
        // The guides stand in the world, but their names on a 2D layer. To bring both together,
        // the 2D place is turned into a point of the screen, and the main camera's ray goes
        // through that.
        const Ray  ray = Camera::main()->ray(Camera::drawing(int(FLAT))->toScreen(vec3(middle, 0)));

        // Where the ray meets the plane y = 0. From a height of 10 with along.y = -0.5 the
        // quotient is -20, so the point lies 20 times `along` further on. The ray must not be
        // level, or this divides by zero.
        const vec3        onTable           = ray.from - ray.along * (ray.from.y / ray.along.y);
        const Ref<Object> guide             = copy<Object>(MG_Guide::Load(eZEFA_GUIDE_FILE_NO(no.value)), m_stand, onTable);
        MG_Guide::GetTask(guide)->s_SetFlag = MG_Guide::F_ZEFA_GUIDE_DISP_FREE_PASS;
        name(no.name, middle - vec2(0, 110));
    }
}

void GaugesGallery::showOrders()
{
    // The first order is carried out on one bar, missed on the next, and left waiting on the last.
    for (int row = 0; row < 3; ++row) {
        const auto bar = keep(MG_CommandBar::Entry(MG_Meter::Load(eMeterNo::MG_CommandBar), 0, 295 - 90 * row, 0))->need<MG_CommandBar>();
        // Each bar starts two kinds further on: 0 to 3, then 2 to 5, then 4, 5, 0, 1. The orders
        // come in 45 frames apart, and only the first one on the middle bar has 5 frames instead
        // of 26.
        for (int no = 0; no < 4; ++no) bar->zefaSetCmdBarCommand((2 * row + no) % 6, 45 * no, 146, row == 1 && no == 0 ? 5 : 26);
        // The first order has no wait and arrives after 146 + 24 = 170 frames, so 174 falls within
        // its 26. Any earlier and no command would be active yet, which only gives a warning.
        if (row == 0) after(174, {bar, &MG_CommandBar::zefaSetCurrentCmdOK});
    }

    MG_ProgressIcon::Orders orders;
    for (int order = 0; order < int(_eMG_PROGRESS_ICON_ORDER_DEF::_MAX); ++order) orders.push_back(_eMG_PROGRESS_ICON_ORDER_DEF(order));
    const Template<> queue = loadTemplate("gauges/MG_ProgressIcon");
    keep(MG_ProgressIcon::Entry(queue, orders, -400, -20));
    MG_ProgressIcon::GetComponent(keep(MG_ProgressIcon::Entry(queue, orders, -400, -130)))->SetNextIcon();

    for (int i = 0; const int count : {9, 5, 3, 1, 0}) {
        const Ref<Object> counter = copy<Object>(MG_Meter::Load(eMeterNo::MG_meter_00_08), m_stand, {210 * (i++ - 2), -250, 0});
        // The pose for a count lies one second further on in the animation: 9 is shown at second
        // 10, and 0 at second 1.
        holdPoseAtSecond(counter->need<Animator>(), float(count + 1));
    }
}

void GaugesGallery::showDials()
{
    const auto waiting = zefaOvenMeter::EntryOvenMeter(m_stand, 8, -390, 130, 0, 25, 270);
    const auto running = zefaOvenMeter::EntryOvenMeter(m_stand, 8, 160, 130, 0, 50, 120);
    waiting->fadeIn();
    running->fadeIn();
    // Only the right one gets its button message, 20 frames later, so the two dials show both
    // states side by side.
    after(20, {running, [running] { running->buttonMessage(true); }});
    name("area 25 at 270", {-390, -45});
    name("area 50 at 120", {160, -45});

    for (int i = 0; const float seconds : {30.f, 8.f, 5.f, 3.5f, 1.f}) {
        const auto timer = zefaTimer::zefaTimerMeterBlink(m_stand, FLAT, seconds, 2, 200 * (i++ - 2), -195, 0, 4, 1);
        timer->AnimationCancel();
        timer->fadeIn();
        name(fmt::format("{} s", seconds), vec2(timer->object->position) - vec2(0, 100));
    }
}

// On the last 2D layer, which is seen from behind.
void GaugesGallery::showTurned()
{
    constexpr eSYS_LAYER_DEF LAST = eSYS_LAYER_DEF::eL_2D_LAST;
    keep(gaugeAt(eMeterNo::MG_Meter_00_01, {0, 200}, 1, 30, LAST)->object);

    const auto zones = withZones(gaugeAt(eMeterNo::MG_Meter_22_00, {0, 50}, 0.5f, 45, LAST));
    zones->UseKokoIcon(10);
    keep(zones->object);
    name("on the last 2D layer", {0, 280});

    const Ref<Object> button             = copy<Object>(loadTemplate("buttons/caption"), m_stand, {0, -170, 0});
    // Written into the copy; the template keeps its own text.
    button->getBelow<ktFontText>()->text = "Cook";
}
