#include "engine/look/Camera.hpp"
#include "engine/physics/Physics.hpp"
#include "game/MG/MG160/MG014_DivideCut.hpp"
#include "game/MG/MG160/scr014_Hotyo.hpp"
#include "game/MG/MG160/scr014_Props.hpp"
#include "game/MG/MG160/scr014_RabbitCut.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG160_Vegetables";
constexpr int         ONION = 0, CURRY = 1, LEEK = 10, SWEET_POTATO = 12, RABBIT = 26, BACON = 28;

// Of the present stage, from right to left.
Ref<Object> piece(int number) { return findComponent<scr014_FoodSub>()->piece(number).m_objPiece; }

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
    EXPECT_FALSE(piece(0)->getBelow<Body>()) << "a stroke that broke off cuts nothing";

    const vec3 left = piece(1)->position;
    followArrow(cook);
    cook.wait(0.5f);
    EXPECT_TRUE(piece(0)->getBelow<Body>());
    EXPECT_LT(piece(0)->worldPosition().x, left.x) << "it falls to the right";
    EXPECT_EQ(piece(1)->position, left);
}

TEST(Vegetables, aTemplateTellsHowAFoodIsCut)
{
    const struct {
        const char* way;
        const char* settings;
        int         cuts, gone;    // strips that have left the board
        size_t      loose;         // ... that lie on it, each by itself
    } cases[] = {
        {"a tap for each", "m_eCutType: TAP", 5, 0, 6},
        {"only three taps", "m_eCutType: TAP, TRUE_CUT_NUM: 3", 3, 0, 4},
        {"cut off and set aside", "m_eCutType: KIRIOTOSI", 5, 5, 2},
        {"the last two stay", "m_eCutType: KIRIOTOSI, m_bLastAnimNone: yes", 5, 4, 2},
        {"the outer ones leave",
         "PIECE_DATA: [{m_objPiece: strip, m_bEndOut: yes}, {m_objPiece: strip 2}, {m_objPiece: strip 3, m_bEndOut: yes}], RIGIDBODY: "
         "sample",
         2, 2, 1},
        {"the food comes to the knife",
         "m_eCutType: KIRIOTOSI, PIECE_DATA: [{m_objPiece: strip}, {m_objPiece: strip 2, m_vec3Pos: [3, 0, 0]}, {m_objPiece: strip 3}]", 2,
         2, 2},
        {"there are too many bits", "m_eCutType: MIJINGIRI, m_bReleasePiece: yes", 5, 0, 1},
        {"the model shows it", "m_eCutType: ANIM, TRUE_CUT_NUM: 2", 2, 1, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.way);
        const std::string food = fmt::format("tests/{}", c.way);
        addContent(food, fmt::format(R"(
like: MG/160/food
scr014_FoodMain: {{CUT_TBL: [slicing]}}
sample: {{shown: no, Body: {{mass: 2}}}}
slicing:
  model: bacon to slice
  scr014_FoodSub: {{{}}}
  func_SaveAnimID: {{p_Model: ., p_AnimName: [first, second]}}
  Animator: {{states: {{first: {{length: 0.2}}, second: {{length: 0.2, strip 2: {{shown: {{0: yes, 0.2: no}}}}}}}}}}
)",
                                     c.settings));
        Cook cook(SCENE, BACON, MG_RANK_DEF::NORMAL,
                  {.before = [&food] { loadTemplate<MG014_TblData>("MG/160/MG014_28")->p_IngredKindData = {loadTemplate(food)}; }});

        int    cuts    = 0;
        size_t loose   = 0;
        cook.eachFrame = [&loose] { loose = std::max(loose, findComponents<Body>().size()); };
        const auto cut = [&cuts](Cook& player) {
            followArrow(player);
            ++cuts;
        };
        EXPECT_EQ(cook.play(cut), MINIGAMESCORE::GOOD);
        EXPECT_EQ(cuts, c.cuts);
        EXPECT_EQ(loose, c.loose);
        EXPECT_EQ(std::ranges::count_if(findComponent<scr014_FoodSub>()->PIECE_DATA,
                                        [](const MG014_PIECE_DATA& each) { return !each.m_objPiece || !each.m_objPiece->active(); }),
                  c.gone);
    }
}

TEST(Vegetables, aCutPieceLiesOnTheBoardWithAllItsParts)
{
    Cook cook(SCENE, LEEK);
    cook.waitForPlay();
    for (const int half : {0, 1}) EXPECT_GT(piece(half)->need<Collider>()->bounds().size().x, 7) << "leaves and roots, not just the rings";
}

TEST(Vegetables, theBowlAsksOnlyForPiecesOfTheLastStage)
{
    addContent("tests/two stages and the bowl", R"(
like: MG/160/food
scr014_FoodMain: {CUT_TBL: [topping, slicing], p_bLastBowlInCommand: yes}
topping: {model: bacon to slice, scr014_FoodSub: {m_eCutType: KIRIOTOSI, TRUE_CUT_NUM: 5, m_bLastAnimNone: yes}}
slicing: {model: bacon to slice, scr014_FoodSub: {}}
)");
    Cook cook(SCENE, BACON, MG_RANK_DEF::NORMAL, {.before = [] {
                  loadTemplate<MG014_TblData>("MG/160/MG014_28")->p_IngredKindData = {loadTemplate("tests/two stages and the bowl")};
              }});
    EXPECT_EQ(cook.play(followArrow), MINIGAMESCORE::GOOD);
}

TEST(Vegetables, aTemplateMovesTheCameraAsTheRabbitIsCut)
{
    Cook cook(SCENE, RABBIT);
    cook.waitForPlay();
    followArrow(cook);
    Ref<scr014_RabbitCut> rabbit;
    cook.waitFor("the slice", [&] { return bool(rabbit = findComponent<scr014_RabbitCut>()); });
    rabbit->p_CameraTbl = {{2, {60, {0, 8, 0}, {336, 0, 0}}}};

    const Ref<Object> camera = Camera::main()->object;
    for (const bool isNear : {false, true}) {
        followArrow(cook);
        cook.wait(1);
        EXPECT_EQ(camera->position.z < 70, isNear);
    }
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
    cook.touch(right);
    cook.moveBy({-200, 0});
    const vec3 blade = knife()->object->position;
    cook.moveBy({150, 0});
    EXPECT_EQ(knife()->object->position, blade) << "it scrapes to the left only";
    cook.lift();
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
