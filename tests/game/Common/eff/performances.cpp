/*
 * Plays the game's finished effects, such as sparkles, pan smoke, marks, knocks and the food
 * change, and checks where their parts appear, in what order and for how many frames they last.
 * The usual path is to load a template, enter the effect, step a Player and compare. Two helpers
 * carry the timing: one counts frames until a thing is gone, the other reports components as they
 * appear. The watcher lives in the player's eachFrame, so a test has one at a time and a new one
 * replaces the old.
 */
#include "engine/particles/ParticleSystem.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/eff_EF_Cut_00.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_EF_touch_00.hpp"
#include "game/Common/eff/eff_Gusha.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_HeartMove.hpp"
#include "game/Common/eff/eff_PT_Light.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/eff_PT_LineKira.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/eff/eff_foodChange.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "tests/player/Player.hpp"
#include <set>

namespace {
using enum eRES_EFF_CUSTOM_EFFECT;

Template<> load(eRES_EFF_CUSTOM_EFFECT id) { return eff_PT_Common::LoadCustomEffect(id); }

// Stops at 600 frames, so an effect that never ends gives a wrong number instead of a hanging
// test. What is already gone gives 0.
int framesUntilGone(Player& player, AnyRef thing)
{
    int frames = 0;
    for (; thing.lives() && frames < 600; ++frames) player.frames();
    return frames;
}

// Each new component of a class, in the frame in which it appears.
template <class T> void watchNew(Player& player, std::function<void(T&)> note)
{
    // The list of known ones starts empty, so whatever is already there in the first frame is
    // reported too. It lives inside the function object, which must be mutable to add to it.
    player.eachFrame = [note, known = List<Ref<T>>()]() mutable {
        for (const Ref<T>& one : findComponents<T>())
            if (std::ranges::find(known, one) == known.end()) {
                known.push_back(one);
                note(*one);
            }
    };
}

vec2 rounded(vec3 place) { return glm::round(vec2(place)); }
}

TEST(Sparkles, aCircleWaitsForItsStartThenRunsClockwiseFromBelow)
{
    Player     player;
    List<vec2> places;
    watchNew<ktParticle>(player, [&](ktParticle& twinkle) { places.push_back(rounded(twinkle.object->position)); });

    const auto circle = eff_PT_CircleKira::Entry(load(pPT_CircleKira), 0, 0, 50, 100, 30, 4, false);
    player.wait(1);
    EXPECT_TRUE(places.empty());
    circle->SetDispStart();
    EXPECT_NEAR(framesUntilGone(player, circle), 23 + 30, 2);
    // From below over the left and the top to the right. 50 is the reach up and down, 100 the
    // reach sideways.
    EXPECT_EQ(places, (List<vec2>{{0, -50}, {-100, 0}, {0, 50}, {100, 0}}));
}

TEST(Sparkles, anAreaFlashesInTurnInTheFourQuartersUntilItsTimeIsUp)
{
    Player     player;
    List<vec2> sides;
    watchNew<ktParticle>(player, [&](ktParticle& flash) { sides.push_back(glm::sign(vec2(flash.object->worldPosition()))); });

    const auto area = eff_PT_AreaKira::Entry(load(pPT_PT_AreaKira), {}, vec3(0));
    area->SetExecute();
    player.wait(3);
    ASSERT_EQ(sides.size(), 16u);
    EXPECT_EQ(List<vec2>(sides.begin(), sides.begin() + 5), (List<vec2>{{1, 1}, {-1, 1}, {1, -1}, {-1, -1}, {1, 1}}));

    area->SetExecute_NoSe();
    area->SetMugen();
    player.wait(3);
    EXPECT_EQ(sides.size(), 16u + 36);

    area->m_vec2Ring = {200, 50};
    player.wait(2);    // until those all over the screen are gone
    List<vec2> places;
    // This watcher knows none of the flashes yet and would report leftovers as new, hence the wait
    // before it.
    watchNew<ktParticle>(player, [&](ktParticle& flash) { places.push_back(vec2(flash.object->worldPosition())); });
    player.wait(1);
    ASSERT_FALSE(places.empty());
    // Divided by its two reaches, a point on the ellipse comes to length 1: {200, 0} becomes {1,
    // 0} and {0, 50} becomes {0, 1}.
    for (const vec2 place : places) EXPECT_NEAR(glm::length(place / area->m_vec2Ring), 1, 0.01f);
}

TEST(Sparkles, timedFlashesLoopUntilTheirFramesAreOver)
{
    Player     player;
    const auto host = spawnEffect<eff_PT_LightEx>(load(pPT_LightEx), {}, vec3(0));
    host->LoadLightType(EFF_PT_LIGHT_EX::CIRCLE_00);
    host->EntryPTLightEx(host->object);
    EXPECT_EQ(host->object->childCount(), 0) << "this kind would never end";
    host->EntryPTLightEx_Frame(host->object, EFF_PT_LIGHT_EX_TYPE::NORMAL);
    EXPECT_NEAR(framesUntilGone(player, host->object->childAt(0)), 120, 1);

    eff_PT_Light::EntryLight_Frame(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_Light_00_00), EFF_PT_LIGHT_TYPE::BIG, vec3(0), 90);
    const Ref<Object> light = findObject("PT_Light_00_00(Clone)");
    EXPECT_EQ(light->layer, int(eSYS_LAYER_DEF::eL_3D_01));
    EXPECT_NEAR(framesUntilGone(player, light), 90, 1);
}

TEST(Sparkles, trailsAndHeartsLeaveTwinklesAndThenNothing)
{
    Player player;
    int    twinkles = 0;
    watchNew<ktParticle>(player, [&](ktParticle&) { ++twinkles; });

    eff_PT_LineKira::Entry(loadTemplate("effects/pPT_LineKira"), vec3(0), {300, 0, 0}, 10, 35);
    player.wait(1.5f);
    EXPECT_EQ(std::exchange(twinkles, 0), 4);
    EXPECT_FALSE(findComponent<eff_PT_LineKira>());

    const auto spray = copy(loadTemplate<eff_PT_HeartMove>("effects/pPT_HeartMove"));
    // This touch is {0, 0} in the flat view, whose middle lies at 568 and 320. Ten frames later
    // the second heart has risen 50 from there.
    player.touch(vec2(568, 320));
    spray->EntryHeartMove_Spread(ktInput::GetTpDat(), {});
    const Ref<Object> second = spray->object->childAt(1);
    player.frames(10);
    EXPECT_EQ(rounded(second->worldPosition()), vec2(0, 50));
    player.wait(1.5f);
    EXPECT_GE(twinkles, 4 * 4);
    EXPECT_EQ(spray->object->childCount(), 0);
}

TEST(PanSmoke, puffsUseEachQuarterAndTurnBlackAsTheFoodBurns)
{
    Player     player;
    const auto smoke =
        eff_PT_MGNormalSmoke::Entry(eff_PT_MGNormalSmoke::Load(), newObject("pan"), vec3(0), _EFF_MG_NORMAL_SMOKE_MODE::_TOOL_NABE_03);
    smoke->SetPreScorch();    // in the very frame of the entry

    std::string   colours;
    std::set<int> quarters;
    for (int i = 0; i < 4; ++i) {
        // The looks fall at 1.25, 2.25, 3.25 and 4.25 s, a second apart, so that each one meets
        // the next puff.
        player.wait(i == 0 ? 1.25f : 1);
        const Ref<Object> puff = smoke->object->getBelow<eff_PT_Smoke_03>()->object;
        colours += puff->getBelow<ParticleSystem>(Among::ACTIVE)->object->name + ' ';
        // Numbers the quarters 0 to 3: a positive x adds 2 and a positive z adds 1, so {5, -3}
        // gives 2. Four numbers in the set after four puffs mean that none came twice.
        quarters.insert((puff->position.x > 0) * 2 + (puff->position.z > 0));
    }
    EXPECT_EQ(colours, "white black white black ");
    EXPECT_EQ(quarters.size(), 4u);

    // The burst is compared as a whole, so the last single puff must have gone before it.
    player.wait(0.5f);
    smoke->SetScorch();
    List<vec2> burst;
    smoke->object->forEach<eff_PT_Smoke_03>([&](auto& puff) { burst.push_back({puff.object->position.x, puff.object->position.z}); });
    EXPECT_EQ(burst, (List<vec2>{{-8, 0}, {-4, 4}, {0, -2}, {4, 4}, {8, 0}}));
    EXPECT_TRUE(SoundManager::IsPlay(SE::SE_HANABI_BAKUHATSU) && SoundManager::IsPlay(SE::MGCOM_JINGLE_FAIL));

    smoke->SetStop();
    player.wait(2);
    for (const auto& system : smoke->object->getAllBelow<ParticleSystem>()) EXPECT_EQ(system->particleCount(), 0);
}

TEST(PanSmoke, withoutSteamPuffsNowAndThenAndBurnsInSilence)
{
    using enum _EFF_MG_NORMAL_SMOKE_MODE;
    const struct {
        // farthestZ bounds how far a puff strays along z, and burst is the number of puffs that
        // SetScorch adds at once, before another frame.
        _EFF_MG_NORMAL_SMOKE_MODE mode;
        float                     farthestZ;
        size_t                    burst;
    } cases[] = {{_ONLY_SINGLE_SMOKE, 0, 0}, {_ONLY_SINGLE_AND_RANDOM_Z, 2.4f, 5}};

    Player player;
    for (const auto& c : cases) {
        SCOPED_TRACE(nameOf(c.mode));
        const auto smoke = eff_PT_MGNormalSmoke::Entry(eff_PT_MGNormalSmoke::Load(), newObject("pan"), vec3(0), c.mode);
        smoke->SetAppImmediately();

        int puffs = 0;
        watchNew<eff_PT_Smoke_03>(player, [&](auto& puff) {
            ++puffs;
            EXPECT_EQ(puff.object->position.x, 0);
            EXPECT_LE(std::abs(puff.object->position.z), c.farthestZ);
        });
        player.wait(12.1f);
        // The watcher refers to puffs and c, which end with this pass of the loop, so it must not
        // outlive them.
        player.eachFrame = {};
        EXPECT_TRUE(puffs >= 4 && puffs <= 12) << puffs;

        // Puffs from before may still be in the air, so the burst is measured as a difference.
        const size_t before = findComponents<eff_PT_Smoke_03>().size();
        smoke->SetScorch();
        EXPECT_EQ(findComponents<eff_PT_Smoke_03>().size() - before, c.burst);
        EXPECT_FALSE(SoundManager::IsPlay(SE::SE_HANABI_BAKUHATSU));
        smoke->Release();
    }
}

TEST(Marks, tremblingWavesStayOverTheFoodThatTheyFollow)
{
    Player            player;
    const Ref<Camera> camera = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    const Ref<Camera> room   = newObject("camera")->add<Camera>();
    room->object->position   = {0, 0, 100};
    room->object->angles     = {0, 180, 0};

    const Ref<Object> food  = newObject("food");
    const auto        waves = eff_EF_BuruBuru::SetTask(newObject("flat"), load(pPT_EF_BuruBuru), vec3(0), 40, 0);
    waves->SetScreenTransObj(room, {}, food, {0, 30, 0});
    for (const vec3 place : {vec3(20, 10, 0), vec3(-15, -5, 10)}) {
        food->position = place;
        player.frames();
        // Each thing is projected by its own camera; on the screen the two must lie the given {0,
        // 30} apart.
        const vec2 apart = vec2(camera->toScreen(waves->object->worldPosition())) - vec2(room->toScreen(place));
        EXPECT_LT(glm::distance(apart, vec2(0, 30)), 0.5f) << apart.x << ' ' << apart.y;
    }
}

TEST(Marks, rightAndWrongSoundOnceAndGoAfterASecond)
{
    Player     player;
    const auto right = eff_PT_ox::EntryEff_Heart(load(pPT_OK_HEART_00_00), vec3(0));
    player.frames();
    EXPECT_TRUE(SoundManager::IsPlay(SE::SE_JYOUCHU_MARU_HYOUJI));
    EXPECT_NEAR(framesUntilGone(player, right), 56, 1);

    const auto wrong = eff_PT_ox::EntryEff_Heart(load(pPT_NG_SMOKE_00_00), vec3(0));
    wrong->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
    // Has to come before the first frame, since the sound of the other mark was already playing
    // after one.
    wrong->SetSePlayOff();
    player.frames();
    EXPECT_FALSE(SoundManager::IsPlay(SE::SE_JYOUCHU_BATSU_HYOUJI));
    EXPECT_NEAR(framesUntilGone(player, wrong), 71, 1);

    addContent("test/mark", "eff_PT_ox: {}");
    eff_PT_ox::EntryEff_Heart(loadTemplate("test/mark"), vec3(0))->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_SP);
    EXPECT_FALSE(findComponent<eff_PT_ox>()) << "one without its parts goes at once";
}

TEST(Marks, appearOverTheirObjectOnEitherFlatLayer)
{
    Player            player("Effects_Gallery");
    const Ref<Object> dough = newObject("dough");
    dough->position         = {15, 20, 0};
    for (const auto& mark :
         {eff_PT_ox::EntryEff_Heart(load(pPT_OK_HEART_00_00), dough), eff_PT_ox::EntryEff_Heart_2DLast(load(pPT_OK_HEART_00_00), dough)}) {
        // The two marks lie on different layers, so the camera is looked up by the mark's own
        // layer.
        const Ref<Camera> camera = Camera::drawing(mark->object->layer);
        EXPECT_EQ(rounded(camera->toScreen(mark->object->position)), rounded(Camera::main()->toScreen(dough->position)));
        EXPECT_GT(camera->toScreen(mark->object->position).z, camera->nearEnd());
    }
}

TEST(Marks, theMishapCloudPointsTheRightWayAndKeepsItsTime)
{
    using enum eEF_GUSHA_DIRECT;
    // In scale, x is -2 for right and 2 for left, y is 2 for up and -2 for down. With AUTO the
    // place decides: {400, 200} gives down left, {0, 170} down right and the middle up right.
    const struct {
        eEF_GUSHA_DIRECT way;
        vec2             at, scale;
    } cases[] = {{UR, {0, 0}, {-2, 2}},   {UL, {0, 0}, {2, 2}},        {DR, {0, 0}, {-2, -2}},    {DL, {0, 0}, {2, -2}},
                 {AUTO, {0, 0}, {-2, 2}}, {AUTO, {400, 200}, {2, -2}}, {AUTO, {0, 170}, {-2, -2}}};

    Player player;
    for (const auto& c : cases) {
        const auto cloud = eff_Gusha::Entry(load(pPT_Gusha), vec3(c.at, 0), 60, c.way);
        cloud->Set_Parent(newObject("flat things"));
        player.frames(20);
        EXPECT_EQ(vec2(cloud->object->scale), c.scale) << nameOf(c.way);
        // The cloud lasts its 60 frames plus 32 more, of which 20 have passed.
        EXPECT_NEAR(framesUntilGone(player, cloud), 92 - 20, 1);
    }
    const auto kept = eff_Gusha::Entry(load(pPT_Gusha), vec3(0), 0, UR);
    kept->Set_AutoRelease(false);
    // With a time of 0 just the 32 extra frames remain, so 34 are enough; without the automatic
    // release the cloud is still there to be asked.
    player.frames(34);
    EXPECT_TRUE(kept->IsEnd());
}

TEST(Knocks, showTheBangAndAsManyStarsAsTheirTypeSays)
{
    using enum EFF_EF_SHOCH_00_TYPE;
    const struct {
        EFF_EF_SHOCH_00_TYPE type;
        int                  count;
        bool                 bang;
        // Angles about z, in the order of the children. Three stars are spread by 30 degrees
        // around the one at 0, as 330 is 30 to the other side; STAR shows one star even for a
        // count of 0.
        List<float>          stars;
    } cases[] = {{SHOCK, 3, true, {}}, {STAR, 0, false, {0}}, {SHOCK_STAR, 0, true, {}}, {SHOCK_STAR, 3, true, {330, 0, 30}}};

    Player player;
    for (const auto& c : cases) {
        const Ref<Object> shock = eff_EF_Shock_00::SetInit(load(pPT_Shock_00), vec3(0), c.type, 90, 60, c.count);
        player.frames();
        List<float> stars;
        for (const Ref<Object>& part : shock->children())
            if (part->shown() && part->name.starts_with("EFS_shock_01_00")) stars.push_back(part->angles.z);
        EXPECT_EQ(stars, c.stars);
        EXPECT_EQ(shock->child("EFS_shock_00_00")->shown(), c.bang);
        EXPECT_NEAR(framesUntilGone(player, shock), 24, 2);
    }
}

TEST(Knocks, theRingLiesUnderTheFingerAndACutWaitsForItsOwner)
{
    Player player;
    player.touch(vec2(868, 420));
    // The touch is measured from the middle of the view: 868 - 568 = 300 and 420 - 320 = 100.
    EXPECT_EQ(rounded(eff_EF_touch_00::SetInit(load(pPT_EF_touch_00), 0)->position), vec2(300, 100));

    const auto cut = eff_EF_Cut_00::SetInit(load(pPT_EF_Cut_00), newObject("flat things"), EF_CUT_PATTERN::NORMAL, vec3(0));
    player.frames(5);
    EXPECT_FALSE(cut->CheckEnd());
    player.wait(1);
    EXPECT_TRUE(cut->CheckEnd());
}

TEST(FoodChange, crossesTheViewAndEndsWhateverTheScreenAndTheNumbers)
{
    Player player("", {.screen = {2272, 1280}});
    for (const auto& [echoes, small] : {std::pair{3, 5}, {0, 0}, {1, 1}}) {
        const Ref<Object> burst                   = eff_foodChange::Entry(load(pPT_foodChange_00));
        // Both numbers are set after Entry and still count for the burst: 3 and 5 lead to 1 + 3 +
        // 5 = 9 clouds.
        burst->need<eff_foodChange>()->FOLLOW_MAX = echoes;
        burst->need<eff_foodChange>()->SPLASH_MAX = small;
        player.frames();
        for (const Ref<Object>& cloud : burst->children()) EXPECT_NEAR(cloud->position.x, 1136 / 2 + 50, 1) << "just outside the view";

        player.frames(45);
        EXPECT_EQ(burst->childCount(), 1 + echoes + small);
        for (const Ref<Object>& cloud : burst->children()) EXPECT_LT(glm::length(cloud->position), 700);
        // One frame and 45 more have passed already. Each echo adds 10 frames, so three of them
        // make 93 and none 63.
        EXPECT_NEAR(46 + framesUntilGone(player, burst), 63 + echoes * 10, 2);
    }
}
