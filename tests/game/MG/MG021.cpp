/*
 * Plays the slicing scene with a simulated finger and checks how strokes move the knife, when a
 * slice counts and how the result is graded. SlicingCook starts the scene and returns once play
 * has begun, so a test can read the knife's position and the slice count from the running game.
 * Whole games are left to sawSlices, while single strokes are drawn with moveBy between hold and
 * lift.
 */
#include "tests/game/MG/MG021_Hand.hpp"

namespace {

constexpr const char* SCENE = "MG021_Slide";
constexpr int         BEEF  = 0;

struct SlicingCook : Cook {
    SlicingCook() : Cook(SCENE, BEEF) { waitForPlay(); }

    vec3 knife() const { return game<MG021_Slide>()->p_ItemObj->object->position; }
    int  slicesCut() const { return game<MG021_Slide>()->slicesCut(); }
    void hold() { touch(game<MG021_Slide>()->p_ItemObj->object->need("touch")); }
};

}

TEST(SlicingBySawing, isFair) { expectFairGame(SCENE, BEEF, sawSlices); }

TEST(SlicingBySawing, everyFoodCanBeSlicedOnHard)
{
    for (const int variant : {2, 3, 6, 7, 8, 10}) {
        // The same expectation runs for six variants, so a failure has to say which one it belongs
        // to.
        SCOPED_TRACE(variant);
        expectSureHandExcels(SCENE, variant, sawSlices);
    }
}

TEST(SlicingBySawing, eachStrokeLeadsTheKnifeDeeperAndOneThatBreaksOffDoesNot)
{
    SlicingCook cook;
    // A copy taken before the touch, so it stays the resting place while the knife moves.
    const vec3  above = cook.knife();
    cook.hold();
    cook.moveBy({0, 36});
    EXPECT_LT(cook.knife().y, above.y);
    EXPECT_LT(cook.knife().z, above.z) << "away from the player";
    cook.lift();
    // Half a second is what the knife gets to come back to its resting place after the broken
    // stroke.
    cook.wait(0.5f);
    EXPECT_NEAR(glm::distance(cook.knife(), above), 0, 0.1f);

    cook.hold();
    float deepest = above.y;
    // The finger stays down between these strokes, and each must end more than 1 unit below the
    // one before. Three of them leave the slice count at 0; the stroke back after them makes it 1.
    for (const float way : {160, -160, 160}) {
        cook.moveBy({0, way});
        EXPECT_LT(cook.knife().y, deepest - 1);
        deepest = cook.knife().y;
    }
    EXPECT_EQ(cook.slicesCut(), 0);
    cook.moveBy({0, -160});
    EXPECT_EQ(cook.slicesCut(), 1);
}

TEST(SlicingBySawing, theKnifeIsAlsoHeldByItsHandle)
{
    SlicingCook cook;
    const vec3  above = cook.knife();
    // Far from the middle of the touch object, yet the knife must follow.
    cook.touch(Spot(cook.game<MG021_Slide>()->p_ItemObj->object->need("touch")) + vec2(50, -250));
    cook.moveBy({0, 60});
    EXPECT_LT(cook.knife().z, above.z);
}

TEST(SlicingBySawing, theEndOfTheTimeGradesByTheSlices)
{
    SlicingCook cook;
    while (cook.slicesCut() < 4) sawSlices(cook);
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(2), MINIGAMESCORE::NORMAL) << "four of six";
}

// What no food of today needs.
TEST(SlicingBySawing, aFoodMayHaveFewerSlicesPlacesOfItsOwnAndADecoration)
{
    constexpr vec3 CUT{3, 14, 4}, HAND{6, 12, 8};
    // Has to come before the cook is built, since its constructor already starts the scene. CUT
    // and HAND repeat the two start positions given here.
    addContent("MG/021/MG021_00", "like: MG/021/food\n"
                                  "MG021_Slide_IngredData: {PlayNum: 2, MoveX: 2, p_StartCutPos: [3, 14, 4], p_StartHandPos: [6, 12, 8], "
                                  "HouchoEndAnimFlag: no, p_DecoObj: parsley}\n"
                                  "food: {model: beef to saw}\n"
                                  "parsley: {leaf: {}, Animator: {states: {opens: {length: 2, leaf: {size: {0: 0.1, 2: 1}}}}}}\n");
    SlicingCook cook;
    EXPECT_EQ(cook.knife(), CUT);
    EXPECT_EQ(cook.game<MG021_Slide>()->p_HandLObj->position, HAND);

    const Ref<Object> parsley = cook.game<MG021_Slide>()->object->find("parsley");
    // The leaf grows from 0.1 to 1 in two seconds, so a scale of 1 shows that the animation has
    // run to its end.
    EXPECT_EQ(parsley->find("leaf")->scale.x, 1) << "it has opened";
    while (cook.slicesCut() < 1) sawSlices(cook);
    cook.wait(1);
    // MoveX is 2, so after one slice the knife rests at (5, 14, 4), and the parsley has moved by
    // the same 2.
    EXPECT_EQ(cook.knife(), CUT + vec3(2, 0, 0));
    EXPECT_NEAR(parsley->position.x, 2, 0.01f);
    EXPECT_EQ(cook.play(sawSlices), MINIGAMESCORE::GOOD) << "two of six";
}
