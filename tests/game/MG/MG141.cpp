#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG141/MG141_OrosiGane_FallIngred.hpp"
#include "game/MG/MG141/MG141_OrosiGane_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "tests/game/MG/MG141_Hand.hpp"
#include "tests/player/RecipeCook.hpp"

namespace {

constexpr const char* SCENE  = "MG141_OrosiGane";
constexpr int         CHEESE = 0, GINGER = 1;
constexpr float       CALM = 600, HASTY = 2500;    // pixels a second

int portionsCounted() { return MG_Meter::getNormaBar_Target(); }
int portionsInTheAir() { return int(findComponents<MG141_OrosiGane_FallIngred>().size()); }

void rubUntilItFlies(Cook& cook)
{
    cook.touch(foodOnGrater());
    for (int rubs = 0; rubs < 12 && foodOnGrater(); ++rubs) rubOnce(cook, HASTY);
    cook.lift();
    ASSERT_FALSE(foodOnGrater());
}

void waitUntilSecondsAreLeft(Cook& cook, float begun, float left)
{
    cook.wait(begun + float(TimeSystem::getLimit()) / 60 - left - cook.seconds());
}

}

TEST(Grating, isFair) { expectFairGame(SCENE, CHEESE, grateFood); }

TEST(Grating, gingerIsFair) { expectFairGame(SCENE, GINGER, grateFood); }

TEST(Grating, calmStrokesWearTheCheeseDownAndFillTheBowl)
{
    Cook cook(SCENE, CHEESE, MG_RANK_DEF::HARD, {.fps = 30});
    cook.waitForPlay();
    const Ref<Object> cheese = foodOnGrater();

    cook.touch(cheese);
    EXPECT_TRUE(SoundManager::IsPlay(SE::SE_JYOUCHU_SOZAI_MOTU));
    const auto grade = cook.play([&](Cook&) {
        rubOnce(cook, CALM);
        ASSERT_TRUE(cheese->shown()) << "it has flown off";
    });

    EXPECT_EQ(grade, MINIGAMESCORE::GOOD);
    EXPECT_EQ(portionsCounted(), 70);
    EXPECT_EQ(portionsInTheAir(), 0);
    EXPECT_LT(cheese->need("wedge")->scale.x, 0.5f);
}

TEST(Grating, onlyATouchThatBeginsOnTheFoodMovesIt)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const Ref<Object> cheese = foodOnGrater();
    const vec3        start  = cheese->position;

    cook.touch(Spot(cheese) + vec2(250, 0));
    rubOnce(cook, CALM);
    cook.lift();
    EXPECT_EQ(cheese->position, start);

    cook.touch(cheese);
    cook.moveTo({1120, 320}, CALM);
    EXPECT_EQ(cheese->position.x, grater()->need<MG141_OrosiGane_Tool>()->GetMinPosObj()->position.x) << "it stops at the grater's edge";

    cook.wait(1);
    const vec3 atTheEdge = cheese->position;
    cook.moveBy({0, -200}, CALM);
    EXPECT_EQ(cheese->position, atTheEdge) << "the finger is far off the grater";
}

TEST(Grating, aFingerThatWaitsOnTheFoodNeedNotBeLiftedWhereTheTemplateSaysSo)
{
    for (const bool isSaid : {true, false}) {
        if (!isSaid)
            addContent("scenes/MG141_OrosiGane",
                       "Frame: {like: MG/common/frame}\n"
                       "Game: {like: MG/141/MG141_OrosiGane, Stage: {Game: {MG141_OrosiGane: {p_HoldFlag: no}}}}");
        Cook              cook(SCENE);
        const Ref<Object> cheese = cook.waitFor("cheese(Clone)");
        cook.wait(1);    // it falls onto the grater
        cook.touch(cheese);
        while (!MG_Main::isPlaying()) cook.moveTo(cheese);

        const vec3 start = cheese->position;
        cook.moveBy({0, -60}, CALM);
        EXPECT_EQ(cheese->position != start, isSaid);
    }
}

TEST(Grating, foodThatFliesOffIsDraggedBackToWhereItsGhostIsSeen)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const vec3 start = foodOnGrater()->position;

    for (int flight = 0; flight < 2; ++flight) {
        rubUntilItFlies(cook);
        const Ref<Object> flown = findComponent<task_ModelRecovery>()->object;
        cook.waitFor("the landing", [] { return !findComponent<task_ModelRecovery>()->IsDirection(); });
        cook.drag(flown, Spot(flown) + vec2(0, 250));
        ASSERT_FALSE(foodOnGrater()) << "let go beside the grater";

        cook.touch(flown);
        cook.wait(0.5f);
        EXPECT_NEAR(flown->worldScale().x, grater()->scale.x, 0.01f) << "it keeps its size, flight " << flight;
        cook.lift();

        dragBack(cook);
        ASSERT_TRUE(foodOnGrater());
        EXPECT_EQ(foodOnGrater()->position, start);
    }
}

TEST(Grating, theWildestRubbingLeavesChannelsForItsMishap)
{
    Cook cook(SCENE, CHEESE);
    cook.waitForPlay();
    bool heardItFly = false;
    cook.eachFrame  = [&] { heardItFly |= SoundManager::IsPlay(SE::SE_EVENT_CHARA_TOBIDASU); };

    cook.touch(foodOnGrater());
    for (int rubs = 0; rubs < 40 && foodOnGrater(); ++rubs) rubOnce(cook, 3 * HASTY);
    cook.frames(2);
    ASSERT_FALSE(foodOnGrater());
    EXPECT_TRUE(heardItFly);
}

TEST(Grating, aShortRestForgivesHaste)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    cook.touch(foodOnGrater());

    for (int bursts = 0; bursts < 4; ++bursts) {
        for (int rubs = 0; rubs < 3; ++rubs) rubOnce(cook, HASTY);
        EXPECT_TRUE(SoundManager::IsPlay(SE::SE_CF1_MG536_BURUBURU));
        cook.wait(0.6f);
        ASSERT_TRUE(foodOnGrater());
    }
}

TEST(Grating, theEndOfTheTimeLetsAFlightLandButWaitsForNoDrag)
{
    Cook cook(SCENE, CHEESE, MG_RANK_DEF::HARD);
    cook.waitForPlay();
    waitUntilSecondsAreLeft(cook, cook.seconds(), 1.6f);
    rubUntilItFlies(cook);

    cook.waitFor("the end of the time", &TimeSystem::isLimitEnd);
    cook.frames(2);
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(3), MINIGAMESCORE::BAD_ZERO);
}

TEST(Grating, gingerGathersOnItsGraterWithoutABowl)
{
    addContent("MG/141/ginger", "Box: {size: [20, 4, 17], centre: [0, 2, 0], isTrigger: yes}");
    Cook cook(SCENE, GINGER, MG_RANK_DEF::HARD);
    cook.waitForPlay();
    const auto        heap     = findComponent<MG141_OrosiGane_Ingred>();
    const Ref<Object> gratings = heap->object->need("gratings");
    EXPECT_FALSE(findObject("basin", Among::ACTIVE));
    EXPECT_EQ(gratings->scale.x, 0);
    const vec3 whole = foodOnGrater()->scale;

    cook.eachFrame = [] { ASSERT_EQ(portionsInTheAir(), 0); };
    cook.touch(foodOnGrater());
    EXPECT_EQ(cook.play([&](Cook&) { rubOnce(cook, CALM); }), MINIGAMESCORE::GOOD);
    EXPECT_FLOAT_EQ(gratings->scale.x, 1);
    EXPECT_EQ(foodOnGrater()->scale, whole * vec3(1, 0.5f, 1)) << "without an animation it becomes flat";

    heap->SetAnimFrameRatio(1.3f);
    cook.frames();
    EXPECT_FLOAT_EQ(gratings->scale.x, 1) << "more than all is a full heap";
}

TEST(Grating, theCameraGlidesInFromTheKitchen)
{
    RecipeCook cook(RECIPE_NO_DEF::_003);
    cook.chooseStep(0);
    cook.waitForScene(SCENE);
    cook.wait(0.2f);
    const float onItsWay = ktModel_CameraMain::Get_CameraInfo().m_fLen;

    cook.waitForPlay();
    EXPECT_GT(onItsWay, 2 * ktModel_CameraMain::Get_CameraInfo().m_fLen);
}
