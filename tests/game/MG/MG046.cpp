#include "game/MG/MG046/MG046_IroiroMabusu.hpp"
#include "game/MG/MG046/MG046_IroiroMabusu_IngredData.hpp"
#include "tests/game/MG/MG046_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE   = "MG046_IroiroMabusu";
constexpr int         TEMPURA = 0, COD = 1, CHICKEN = 2, CUTLETS = 3, RICE_BALLS = 4;

struct CoatCook : Cook {
    explicit CoatCook(int variant) : Cook(SCENE, variant) { waitForPlay(); }

    Ref<MG046_IroiroMabusu> coating() const { return game<MG046_IroiroMabusu>(); }
    Ref<Object>             piece() const { return coating()->GetIngred()->object; }
    int                     coatedParts() const
    {
        int count = 0;
        for (int part = 0; part < coating()->GetIngred()->GetPartNum(); ++part) count += coating()->GetIngred()->CheckPartCoat(part, 0);
        return count;
    }
};

}

TEST(Coating, isFair) { expectFairGame(SCENE, TEMPURA, coatPiece); }
TEST(Coating, rubbingIsFair) { expectFairGame(SCENE, COD, coatPiece); }
TEST(Coating, threeCoatsInARowIsFair) { expectFairGame(SCENE, CUTLETS, coatPiece); }
TEST(Coating, rollingIsFair) { expectFairGame(SCENE, RICE_BALLS, coatPiece); }
TEST(Coating, chickenCanBeCoatedOnHard) { expectSureHandExcels(SCENE, CHICKEN, coatPiece); }

TEST(Coating, whatLiesOnOneSideOnlyRollsBack)
{
    CoatCook cook(RICE_BALLS);

    constexpr float RIGHT = 0, LEFT = 180;
    struct {
        const char* swipe;
        float       way;
        int         side, coated;
    } cases[] = {{"to the left", LEFT, 1, 1}, {"still farther", LEFT, 1, 1}, {"back", RIGHT, 0, 2}, {"to the right", RIGHT, -1, 3}};
    for (const auto& c : cases) {
        cook.swipe(cook.piece(), c.way);
        cook.wait(0.5f);
        EXPECT_EQ(int(std::round(cook.piece()->position.x / 7)), c.side) << c.swipe;
        EXPECT_EQ(cook.coatedParts(), c.coated) << c.swipe;
    }
}

TEST(Coating, onlyRubbingOnThePieceCountsAndItAddsUp)
{
    CoatCook   cook(COD);
    const auto rub = [&](const Spot& from) {
        cook.touch(from);
        for (const float way : {1, -1, 1, -1, 1, -1}) cook.moveBy({120 * way, 0});
        cook.lift();
    };
    rub(Spot(cook.piece()) + vec2(0, -200));
    EXPECT_EQ(cook.coatedParts(), 0) << "beside it";

    rub(cook.piece());
    const int once = cook.coatedParts();
    EXPECT_GT(once, 0);
    rub(cook.piece());
    EXPECT_GT(cook.coatedParts(), once);
}

TEST(Coating, theEndOfTheTimeWaitsForAJumpToTheNextBowl)
{
    CoatCook cook(CUTLETS);
    while (cook.coating()->GetCommand()) coatPiece(cook);
    MoveClock::EndClock();
    cook.frames(5);
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(3), MINIGAMESCORE::BAD_ZERO);
}

TEST(Coating, theTraysMayHopInWhileTheKitchensFoodBecomesABowl)
{
    addContent("MG/046/hopping", R"(
like: MG/046/MG046_01
MG046_IroiroMabusu_Data: {p_StartItemMoveFlag: yes}
)");
    addContent("scenes/MG046_Hopping", R"(
Frame: {like: MG/common/frame}
Game:
  like: MG/046/MG046_IroiroMabusu
  Stage:
    Game: {MG046_IroiroMabusu: {p_FileData: [MG/046/hopping], p_StartBowl: start bowl}}
    start bowl: {like: tools/tool_bowl, at: [14, 0, -16]}
)");
    Cook cook("MG046_Hopping");
    cook.strip("hopping");
    EXPECT_EQ(cook.play(coatPiece), MINIGAMESCORE::GOOD);
    EXPECT_TRUE(findObject("start bowl"));
}
