#include "game/MG/MG113/MG113_Main.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "tests/game/MG/MG113_Hand.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG113_TemperatureControl";

}

TEST(MG113_TemperatureControl, isFair) { expectFairGame(SCENE, 0, mindHeat); }

TEST(MG113_TemperatureControl, everyVariantCanBeWonOnHard)
{
    for (const int variant : {1, 2, 3, 4}) {
        SCOPED_TRACE(variant);
        expectSureHandExcels(SCENE, variant, mindHeat);
    }
}

TEST(MG113_TemperatureControl, whoTouchesNothingCooksNothingOnEasyEither)
{
    Cook cook(SCENE, 0, MG_RANK_DEF::EASY);
    cook.waitForPlay();
    EXPECT_EQ(cook.waitForGrade(), BAD_ZERO);
}

TEST(MG113_TemperatureControl, cooksOnlyInTheBlue)
{
    Cook       cook(SCENE);
    const auto game = cook.game<MG113_Main>();
    cook.waitForPlay();
    cook.frames(30);
    EXPECT_NEAR(game->GetDone() * MG113_Main::c_fNumOk, 60, 4);

    cook.tap(game->GetSwitch()->m_objDwSwitch);
    cook.waitFor("the cold", [&] { return game->GetHeat() < game->GetTarget() - MG113_Main::c_fRangeBlue; });
    const float before = game->GetDone();
    cook.frames(10);
    EXPECT_EQ(game->GetDone(), before);
    EXPECT_TRUE(findObject("cold")->shown()) << "the bather doesn't freeze";
}

TEST(MG113_TemperatureControl, boilsOverOnTheLargestFlame)
{
    for (const int variant : {0, 3}) {
        Cook cook(SCENE, variant);
        cook.waitForPlay();
        cook.strip(fmt::format("mishap-{}", variant));
        while (!cook.isOver()) cook.tap(cook.game<MG113_Main>()->GetSwitch()->m_objUpSwitch);
        EXPECT_EQ(cook.waitForGrade(), BAD_ZERO);
        EXPECT_EQ(zefaGameInfo::GET_MG_ENDCOND(), MINIGAME_ENDCOND_DEF::KOGE);
    }
}
