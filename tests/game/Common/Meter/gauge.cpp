/*
 * Plays the minigame meters through a simulated player and compares what is seen, such as scales,
 * sprites and positions, with the values that were set. Most gauge tests create a meter with an
 * Entry function, let the player run frames until it is ready, change a target and run frames
 * again before looking. The later tests turn to the bar that grades a game by its target, and to a
 * gallery whose pages are photographed one by one.
 */
#include "engine/look/Renderer.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/Meter/GaugesGallery.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_ModelInOut.hpp"
#include "tests/player/Player.hpp"

static constexpr eSYS_LAYER_DEF FLAT = eSYS_LAYER_DEF::eL_2D_COM;

static Ref<MG_Meter> runningGauge(Player& player, MG_METER_PAT_NO pattern, int max = 100, int mode = 0)
{
    const auto gauge = MG_Meter::EntryScale(FLAT, pattern, max, mode, 0, 0, 0, MG_Meter::METER_FADE_DEF, 0.5f, true);
    // A new gauge is not running at once, so this runs frames until it is; the tests start
    // counting their own frames from here.
    player.waitFor("the gauge to run", [&] { return gauge->IsStat(METER_STAT_EXECUTTING); });
    return gauge;
}

// The fill grows by its scale in x: 0 is empty, 1 is full.
static float fillOf(Ref<MG_Meter> gauge) { return gauge->object->need("fill")->scale.x; }

TEST(Gauge, glidesToItsTargetByTheClockAndStaysThere)
{
    Player     player("", {.fps = 30});
    const auto gauge = runningGauge(player, MG_METER_PAT_0, 10);
    const struct {
        const char* what;
        int         target, mode, frames;
        float       fill;
    } steps[] = {
        {"on its way", 10, 2, 10, 0.4f},    {"there", 10, 2, 16, 1},           {"at once", 3, 0, 1, 0.3f},
        {"a second later", 3, 0, 30, 0.3f}, {"beyond the range", 15, 0, 1, 1}, {"below it", -5, 5, 5, 0.5f},
    };
    // The steps build on each other, as the same gauge goes on from where the last one left it.
    // Mode 0 jumps at once. The others fit mode hundredths of the range per sixtieth of a second:
    // 10 frames at 30 a second are 20 sixtieths, and 20 * 2 gives 0.4.
    for (const auto& step : steps) {
        gauge->Set(step.target, step.mode);
        player.frames(step.frames);
        EXPECT_NEAR(fillOf(gauge), step.fill, 0.001f) << step.what;
    }

    gauge->AddTarget(99, 0);
    // The target is cut to the maximum of 10 instead of being kept at a value beyond it.
    EXPECT_EQ(gauge->GetTarget(), 10);
    gauge->SetMax(0);
    player.frames();
    // With a maximum of 0 the share must come out as 0, not as a division by zero.
    EXPECT_EQ(fillOf(gauge), 0) << "without a range";
}

TEST(Gauge, ofEveryPatternCountsItsValueInFrames)
{
    Player player;
    for (int pattern = int(MG_METER_PAT_0); pattern < int(MG_METER_PAT_MAX); ++pattern) {
        const auto gauge = runningGauge(player, MG_METER_PAT_NO(pattern));
        // 29 and 57 are awkward on purpose: in double arithmetic 0.29 * 100 comes out just below
        // 29, so cutting instead of rounding would show 28.
        for (const int value : {1, 29, 57, 100}) {
            gauge->SetTarget(value);
            player.frames();
            EXPECT_EQ(gauge->GetNow(), value) << nameOf(MG_METER_PAT_NO(pattern));
        }
        EXPECT_TRUE(gauge->object->need("MG_meter_light_00")->shown()) << "blinks when it is full";
        gauge->SubTarget(1, 0);
        player.frames();
        EXPECT_FALSE(gauge->object->need("MG_meter_light_00")->shown());
    }
    EXPECT_FALSE(MG_Meter::EntryUP(FLAT, 0, MG_METER_PAT_NONE, 100, 0, 4, 1, true));
    EXPECT_EQ(MG_Meter::EntryUP(FLAT, 0, MG_METER_PAT_0, 100, 0, 4, 1, true)->object->position, vec3(0, 304, 276));
    EXPECT_EQ(MG_Meter::EntryUP(FLAT, 0, MG_METER_PAT_1, 100, 0, 4, 1, true)->object->position, vec3(0, 300, 276));
}

TEST(Gauge, comesBackInItsOwnSizeAfterAFadeOutRightAtTheStart)
{
    Player     player;
    const auto gauge = MG_Meter::EntryScale(FLAT, MG_METER_PAT_0, 100, 2, 0, 0, 0, 4, 2, true);
    gauge->FadeOut(0);
    // Fading works through the scale, which is 0 once the gauge is away. Coming back therefore
    // needs the entry size of 2 to be remembered apart from the present scale.
    player.waitFor("it to be away", [&] { return gauge->FadeEndCheck(); });
    EXPECT_EQ(gauge->object->scale.x, 0);

    gauge->FadeIn(4);
    EXPECT_FALSE(gauge->FadeEndCheck());
    player.waitFor("it to be back", [&] { return gauge->FadeEndCheck(); });
    EXPECT_EQ(gauge->object->scale, vec3(2, 2, 1));

    gauge->Close();
    player.waitFor(
        "it to go", [&] { return !gauge; }, 1);
}

TEST(Gauge, thatIsHiddenHidesTheIconsThatItGets)
{
    const auto gauge = copy(MG_Meter::Load(eMeterNo::MG_Meter_10_07))->need<MG_Meter>();
    for (const bool shown : {false, true}) {
        gauge->setActive(shown);
        // The icon arrives after the gauge was switched, so its renderers have to take over the
        // present state and not their own default.
        gauge->setSubIcon(MG_Meter::loadSubIcon(eMETER_SUB_ICON::SUB_9));
        gauge->object->forEach<Renderer>([&](Renderer& part) { EXPECT_EQ(part.enabled, shown) << part.object->name; });
    }
}

TEST(Gauge, showsZonesWhereItsHandMeetsThemAndTheirFaces)
{
    Player     player;
    const auto gauge = runningGauge(player, MG_METER_PAT_9);
    gauge->SetYellow(0.25f, 0.625f);
    gauge->SetBlue(0.5f, 0.25f);
    // Neither a start beyond the end nor a width of NAN may replace the zone set before, hence the
    // start of 50 below. NAN fails every comparison, so a plain test for "too big" or "too small"
    // would let it pass.
    gauge->SetBlue(1.1f, 0.1f);
    gauge->SetBlue(0.1f, NAN);
    gauge->UseMeterIcon();
    EXPECT_EQ(gauge->GetBlueStart(), 50);
    // The second number is a width: 25 + 62.5 = 87.5.
    EXPECT_EQ(gauge->GetYellowEnd(), 87.5f);

    const Bounds blue = gauge->object->need("meter_22_03")->getBelow<Renderer>()->worldExtent();
    const struct {
        int         value;
        const char* face;
    } cases[] = {{24, "badLow"}, {25, "normalLow"}, {50, "good"}, {75, "good"}, {76, "normalHigh"}, {88, "badHigh"}};
    // The values lie on both sides of the borders: yellow runs from 25 to 87.5 and blue from 50 to
    // 75, with both ends of blue still good. The hand must be over the blue picture in just the
    // good cases.
    for (const auto& c : cases) {
        gauge->SetTarget(c.value);
        player.frames();
        // The old face has to go when a new one comes.
        ASSERT_EQ(gauge->m_MeterPos->childCount(), 1);
        EXPECT_EQ(gauge->m_MeterPos->getBelow<Renderer>()->sprite->name, std::string("MG_MeterIcon_") + c.face) << c.value;

        const float hand = gauge->object->need("hand")->worldPosition().x;
        EXPECT_EQ(hand > blue.low.x - 0.1f && hand < blue.high.x + 0.1f, c.face == std::string("good")) << c.value;
    }

    gauge->UseKokoIcon(5);
    player.frames(10);
    EXPECT_NEAR(findComponent<task_ModelInOut>()->object->position.x, blue.centre().x, 0.1f);
    gauge->SetTarget(0);
    player.frames();
    EXPECT_FALSE(findComponent<task_ModelInOut>()) << "the arrow goes when the value moves";
}

TEST(Gauge, coloursItsFillByHowNearToTheHandItEnds)
{
    using enum TEMP_METER_RESULT;
    Player     player;
    const auto gauge = runningGauge(player, MG_METER_PAT_9);
    gauge->SetTarget(50);
    player.frames();

    const struct {
        float             fill;
        TEMP_METER_RESULT result;
        std::string       zone;
    } cases[] = {{55, OK, "meter_22_03"}, {70, SAFE, "meter_22_02"}, {75, OUT, "meter_22_01"}, {35, SAFE, "meter_22_02"}};
    // The hand stands at 50, and the distance counts on either side: 5 away is OK, 15 and 20 are
    // SAFE, 25 is OUT. One zone at a time has a width.
    for (const auto& c : cases) {
        gauge->pat9SetGage(c.fill);
        EXPECT_EQ(gauge->pat9IsOk(), c.result) << c.fill;
        for (const char* zone : {"meter_22_01", "meter_22_02", "meter_22_03"})
            EXPECT_EQ(gauge->object->need(zone)->scale.x > 0, zone == c.zone) << c.fill;
    }
}

TEST(NormaBar, gradesTheGameAlsoWhileItIsAway)
{
    using enum MINIGAMESCORE;
    Player     player;
    const auto bar = MG_Meter::LoadMgMeterBarComponent({});
    player.frames(2);
    bar->FadeOut(4);
    player.frames(10);

    const struct {
        int           target, max;
        MINIGAMESCORE grade;
    } cases[] = {{1, 5, BAD_ZERO}, {3, 5, BAD}, {4, 5, NORMAL}, {7, 5, GOOD}, {33, 100, BAD}, {66, 100, NORMAL}, {0, 0, NORMAL}};
    for (const auto& c : cases) {
        bar->SetMax(c.max);
        bar->SetTarget(c.target);    // in the very frame of the grade
        // NORMAL is handed in each time, so the other grades must come from the bar, faded out or
        // not. 3 of 5 is still BAD while 66 of 100 is NORMAL, and more than was asked for is GOOD.
        _GameMainCommon::GameResult(NORMAL);
        EXPECT_EQ(zefaGameInfo::GET_GAME_SCORE(), c.grade) << c.target << " of " << c.max;
    }
}

TEST(GaugesGallery, showsEveryPageWithoutAFault)
{
    Player player("Gauges_Gallery");
    for (int page = 0; page < GaugesGallery::PAGES; ++page) {
        // The picture is taken before the tap, which would otherwise already act on the page to be
        // shown.
        player.wait(3.2f);
        player.picture("page " + std::to_string(page));
        player.tap({5, 5});
    }
}
