/*
 * Plays the shaker game through a simulated player and checks its rules: a tap on an empty place
 * drives off what stands, a shaker tapped in flight hangs at that height before it leaves, and a
 * tap made in time still counts after the clock has ended. The single-rule tests open the scene
 * with a Cook, wait for play, and read the game's state between touches.
 */
#include "engine/content/Content.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/tool/tool_bin_00.hpp"
#include "game/MG/MG161/MG161_Ajituke.hpp"
#include "game/MG/MG161/MG161_Ajituke_Item.hpp"
#include "tests/game/MG/MG161_Hand.hpp"
#include "tests/player/Cook.hpp"

#include <algorithm>

static constexpr const char* SCENE = "MG161_Ajituke";

TEST(TapToSeason, codIsFair) { expectFairGame(SCENE, 0, tapShakers); }
TEST(TapToSeason, chickenIsFair) { expectFairGame(SCENE, 1, tapShakers); }

TEST(TapToSeason, aTapOnABareShadowDrivesAllShakersAway)
{
    Cook cook(SCENE, 0);
    cook.strip("mishap", 0.2f);
    cook.waitForPlay();
    const auto game = cook.game<MG161_Ajituke>();
    cook.waitFor("a shaker", [&] { return bool(game->standing()); });
    // Takes the first place whose shaker is away. There is no check for the end of the list, so at
    // least one must be away while another stands.
    const auto missed = std::ranges::find_if(game->p_ItemData, &MG161_Ajituke_Item::isAway);
    cook.tap((*missed)->object->need("label"));
    EXPECT_FALSE(game->standing());
    EXPECT_FALSE(game->isWaitingForPlayer());
    cook.waitFor(
        "the next shaker", [&] { return bool(game->standing()); }, 3);
}

TEST(TapToSeason, aShakerThatWasTappedInTheAirHangsThere)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto& places = cook.game<MG161_Ajituke>()->p_ItemData;
    // Searches anew on each call, because the items change while the test waits.
    const auto  place  = [&] { return std::ranges::find_if_not(places, &MG161_Ajituke_Item::isAway); };
    cook.waitFor("a shaker", [&] { return place() != places.end(); });
    const auto item = *place();
    cook.tap(item->object->need("label"));
    const auto  shaker = item->bottle()->object->parent();
    const float height = shaker->position.y;
    EXPECT_GT(height, item->DIV_Y_OK_AREA);
    cook.wait(0.3f);
    EXPECT_EQ(shaker->position.y, height);
    cook.waitFor("it to leave", [&] { return item->isAway(); });
}

TEST(TapToSeason, whatWasTappedInTimeIsSeenToItsEnd)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    while (!cook.game<MG161_Ajituke>()->standing()) cook.frames(1);
    tapShakers(cook);
    // The clock ends only after the tap, so the game must go on until that tap is settled.
    MoveClock::EndClock();
    cook.wait(0.5f);
    EXPECT_FALSE(cook.isOver());
    cook.waitForGrade(5);
    EXPECT_EQ(MG_Meter::getNormaBar_Target(), 1);
}

TEST(TapToSeason, aDishMayHaveALookForTheEnd)
{
    addContent("MG/161/MG161_00",
               "task_ModelDispChange: {p_ModelObj: [food/pale, food/golden]}\n"
               "food: {pale: {box: [4, 4, 4], colour: '#FFFFFF'}, golden: {box: [4, 4, 4], colour: '#F2A23C'}}\nspread: {}");
    addContent("scenes/OneTap", "Frame: {like: MG/common/frame}\n"
                                "Game: {like: MG/161/MG161_Ajituke, Stage: {Game: {MG161_Ajituke: {CLEAR_MAX: 1}}}}");
    Cook cook("OneTap");
    cook.waitForPlay();
    const auto golden = findObject("golden")->need<Renderer>();
    // Both looks are in the scene from the start; the golden one waits with alpha 0 and gets 1 at
    // the end.
    EXPECT_EQ(golden->colour.a, 0);
    cook.play(tapShakers);
    EXPECT_EQ(golden->colour.a, 1);
}
