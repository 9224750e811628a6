#include "engine/look/Renderer.hpp"
#include "engine/movement/Tween.hpp"
#include "tests/Watcher.hpp"

struct Tweens : testing::Test {
    Ref<Object> kite =
        copyOf("{at: [10, 0, 0], turn: [0, 90, 0], kite: {Renderer: , tail: {Renderer: {colour: [1, 0, 0, 0.5]}}}}")->need("kite");
    Ref<Watcher> child = newObject("child")->add<Watcher>();

    void SetUp() override
    {
        runFrames(1);
        Watcher::notes();
    }
    Call<> says(const char* word) const
    {
        return {child, [child = child, word] { child->Say(word); }};
    }
    static vec4 colourOf(Ref<Object> object) { return object->need<Renderer>()->colour; }
};

TEST_F(Tweens, moveEachKindOfValue)
{
    float value = 0;
    moveInWorldTo(kite, {20, KEEP, KEEP}, 1, Ease::LINEAR);
    turnTo(kite, {KEEP, 40, KEEP}, 1, Ease::LINEAR);
    scaleTo(kite, {3, 5, KEEP}, 1, Ease::LINEAR);
    fadeTreeTo(kite, 0, 1, Ease::LINEAR);
    slide(kite, 350, 10, 1, Ease::LINEAR, {child, [&value](float now) { value = now; }});
    slide(kite, 0, 1, 1, Ease::LINEAR, {}, says("too"));
    kite->scale.z = 7;
    runFrames(30);
    EXPECT_TRUE(isNear(kite->position, {0, 0, 5}));
    EXPECT_TRUE(isNear(kite->angles, {0, 20, 0}));
    EXPECT_TRUE(isNear(kite->scale, {2, 3, 7}));
    EXPECT_NEAR(colourOf(kite->need("tail")).a, 0.25f, 1e-3f);
    EXPECT_NEAR(value, 180, 0.1f) << "plain values never wrap";

    tintTo(kite, {0, 1, 0, 1}, 0.5f, Ease::SINE_OUT);
    runFrames(30);
    EXPECT_EQ(colourOf(kite), vec4(0, 1, 0, 1));
    EXPECT_NEAR(colourOf(kite->need("tail")).a, 0.25f, 1e-3f) << "its fade was replaced";
    EXPECT_EQ(value, 10);
    EXPECT_EQ(Watcher::notes(), "child says too, ");
    EXPECT_FALSE(isMoving(kite));

    fadeTo(kite, 0, 0.25f, Ease::LINEAR);
    runFrames(16);
    EXPECT_EQ(colourOf(kite), vec4(0, 1, 0, 0));
    EXPECT_NEAR(colourOf(kite->need("tail")).a, 0.25f, 1e-3f) << "without the children";
}

TEST_F(Tweens, turnTheShorterWay)
{
    struct {
        float from, to, halfway;
    } cases[] = {{350, 30, 10}, {30, 350, 10}, {180, 360, 270}, {180, 0, 90}, {0, -180, 270}, {0, 540, 90}};
    for (const auto& c : cases) {
        kite->angles.z = c.from;
        turnTo(kite, {KEEP, KEEP, c.to}, 1, Ease::LINEAR);
        runFrames(30);
        EXPECT_NEAR(kite->angles.z, c.halfway, 0.01f) << c.from << " to " << c.to;
    }
}

TEST_F(Tweens, waitGoAtASpeedAndRest)
{
    moveTo(kite, {KEEP, 8, KEEP}, 0, Ease::LINEAR, says("there")).after(0.5f).atSpeed(4);
    runFrames(29);
    kite->position.y = 4;    // it sets out from where it is then
    runFrames(31);
    EXPECT_NEAR(kite->position.y, 6, 0.01f);

    kite->setActive(false);
    runFrames(60);
    kite->setActive(true);
    setTimeScale(0);
    runFrames(60);
    setTimeScale(1);
    EXPECT_NEAR(kite->position.y, 6, 0.01f);
    runFrames(31);
    EXPECT_EQ(Watcher::notes(), "child says there, ");
}

TEST_F(Tweens, tellTheirEndsOnlyWhenTheyArrive)
{
    moveTo(kite, vec3(9), 1, Ease::LINEAR, says("stopped")).named("up");
    scaleTo(kite, vec3(2), 1, Ease::LINEAR, {child, [this] { stopMoving(kite); }});
    turnTo(kite, vec3(9), 1, Ease::LINEAR, says("stopped by the end before it"));
    runFrames(20);
    EXPECT_TRUE(isMoving(kite, "up"));
    stopMoving(kite, "up");
    EXPECT_TRUE(isMoving(kite) && !isMoving(kite, Movement::PLACE));
    runFrames(50);
    EXPECT_TRUE(isNear(kite->position, vec3(3)));
    EXPECT_EQ(Watcher::notes(), "");

    moveTo(kite, kite->position, 0, Ease::LINEAR, {child, [this] { moveTo(kite, vec3(0), 0, Ease::LINEAR, says("a chain")); }});
    runFrames(1);
    EXPECT_EQ(Watcher::notes(), "") << "one link in each frame";
    runFrames(1);
    EXPECT_EQ(Watcher::notes(), "child says a chain, ");

    scaleTo(kite, vec3(5), 0.1f, Ease::LINEAR, says("to nobody"));
    destroy(child);
    runFrames(10);
    EXPECT_EQ(kite->scale, vec3(5)) << "it lives with what it moves";
    EXPECT_EQ(Watcher::notes(), "child destroyed, ");
}

TEST(Eases, runFromNothingToAll)
{
    struct {
        Ease  ease;
        float halfway;
    } cases[] = {{Ease(21), 0.5f},         {Ease(12), 0.293f},         {Ease(13), 0.707f},        {Ease(14), 0.5f},
                 {Ease::CIRC_IN, 0.134f},  {Ease::CIRC_OUT, 0.866f},   {Ease::CUBIC_OUT, 0.875f}, {Ease::QUINT_IN, 0.031f},
                 {Ease::BACK_IN, -0.088f}, {Ease::ELASTIC_OUT, 1.016f}};
    for (const auto& c : cases)
        EXPECT_TRUE(isNear({eased(c.ease, 0), eased(c.ease, 0.5f), eased(c.ease, 1)}, {0, c.halfway, 1})) << nameOf(c.ease);
}
