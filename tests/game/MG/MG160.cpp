#include "engine/physics/Physics.hpp"
#include "game/MG/MG160/MG014_DivideCut.hpp"
#include "game/MG/MG160/scr014_Hotyo.hpp"
#include "game/MG/MG160/scr014_Props.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG160_Vegetables";
constexpr int         ONION = 0, CURRY = 1, SWEET_POTATO = 12, BACON = 28;

// The present stage's pieces, from right to left.
const List<Ref<Object>>& pieces() { return findComponent<scr014_FoodSub>()->PIECE_DATA; }

Ref<scr014_Hotyo> knife() { return findComponent<scr014_Hotyo>(); }

}

TEST(Vegetables, choppingIsFair) { expectFairGame(SCENE, ONION, followArrow); }

TEST(Vegetables, peelingIsFair) { expectFairGame(SCENE, SWEET_POTATO, followArrow); }

TEST(Vegetables, everyVariantCanBeWonOnHard)
{
    for (const int variant : {1, 5, 6, 10, 11, 14, 22, 23, 24, 25, 26, 27, 28}) {
        SCOPED_TRACE(variant);
        expectSureHandExcels(SCENE, variant, followArrow);
    }
}

TEST(Vegetables, theKnifeFollowsTheFingerAndCutsWhenTheStrokeIsDone)
{
    Cook cook(SCENE, BACON);
    cook.waitForPlay();
    cook.waitFor("the arrow", [] { return isArrowShown("Yaji00_3D(Clone)"); });
    const vec3 above = knife()->object->position;

    cook.touch(knife()->object->need("touch"));
    cook.moveBy({0, -70});
    EXPECT_LT(knife()->object->position.y, above.y - 1);
    cook.lift();
    cook.wait(0.1f);
    EXPECT_EQ(knife()->object->position, above);
    EXPECT_FALSE(pieces()[0]->getBelow<Body>()) << "a stroke that broke off cuts nothing";

    const vec3 left = pieces()[1]->position;
    followArrow(cook);
    cook.wait(0.5f);
    EXPECT_TRUE(pieces()[0]->getBelow<Body>());
    EXPECT_LT(pieces()[0]->worldPosition().x, left.x) << "it falls to the right";
    EXPECT_EQ(pieces()[1]->position, left);
}

TEST(Vegetables, allThatAChildChopsEndsInTheBowl)
{
    Cook   cook(SCENE, ONION, MG_RANK_DEF::EASY, {.hand = Hand::child()});
    size_t bits    = 0;
    cook.eachFrame = [&] { bits = std::max(bits, findComponents<Body>().size()); };
    EXPECT_EQ(cook.play(followArrow), MINIGAMESCORE::GOOD);
    EXPECT_EQ(findComponent<scr014_Bowl>()->object->getAllBelow<Body>().size(), bits);
}

TEST(Vegetables, theArrowLeadsToWhatIsLeftOnTheBoard)
{
    constexpr const char* ARROW = "Yaji17_3D(Clone)";

    Cook cook(SCENE, CURRY);
    cook.waitForPlay();
    const Ref<Object> board = findComponent<scr014_Manaita>()->object;
    do followArrow(cook);
    while (!cook.waitUpTo(1, [&] { return board->angles.z != 0; }));
    cook.waitFor("the arrow", [] { return isArrowShown(ARROW); });
    cook.strip("scraped");

    const Spot right = ringOf(ARROW);
    cook.drag(right, right + vec2(-200, 0));
    cook.wait(1);
    EXPECT_GT(board->toLocal(findObject(ARROW)->worldPosition()).x, 0) << "pieces are left near the bowl";
    followArrow(cook);
    cook.wait(3);
    EXPECT_EQ(MG_Count::getMgCntMaru(), 1);
}

TEST(Vegetables, wedgesLeaveTheBoardAsSoonAsTheyAreScrapedOff)
{
    Cook cook(SCENE, CURRY);
    EXPECT_EQ(cook.play(followArrow), MINIGAMESCORE::GOOD);
    EXPECT_LT(cook.seconds(), 32);
}

TEST(Vegetables, theEndOfTheTimeLetsACutFoodFallApart)
{
    Cook cook(SCENE, ONION, MG_RANK_DEF::HARD);
    cook.waitForPlay();
    followArrow(cook);
    TimeSystem::setLimit(1);
    cook.wait(0.5f);
    EXPECT_TRUE(TimeSystem::isLimitEnd());
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(5), MINIGAMESCORE::BAD_ZERO) << "one of four stages";
}

TEST(Vegetables, whatIsCutLiesInTheBoardsMiddleAtLast)
{
    constexpr int STRAWBERRIES = 6;

    for (const int variant : {STRAWBERRIES, BACON}) {
        SCOPED_TRACE(variant);
        Cook cook(SCENE, variant);
        EXPECT_EQ(cook.play(followArrow), MINIGAMESCORE::GOOD);

        std::optional<Bounds> all;
        for (const Ref<scr014_FoodMain>& food : findComponents<scr014_FoodMain>()) {
            const Bounds one = shapeBounds(*food->object, true)->placed(food->object->world());
            all              = all ? all->with(one) : one;
        }
        EXPECT_NEAR(all->centre().x, 0, 1);
    }
}
