/*
 * Plays state machines at sixty frames a second and reads the outcome from the objects they move.
 * The machine tests copy a small pot, choose states by play() or by setting parameters, let frames
 * pass and compare the poses of its parts. The later tests put whole figures from the game's
 * content through their states and watch feet, faces and hair. runFrame() is told how much time
 * passes, not whom to move, so the tests destroy what they copied.
 */
#include "engine/movement/Animator.hpp"
#include "engine/content/Files.hpp"
#include "engine/look/Renderer.hpp"
#include "game/kitchen/people/Figure.hpp"
#include <glm/geometric.hpp>
#include <gtest/gtest.h>

// A pot: its lid opens in half a second, its stew blinks, and what burns stays burnt.
static const char* const POT = R"(
Animator:
  states:
    parameters: {level: 1, burnt: no, stir: trigger}
    layers:
      SHAPE:
        closed: {}
        open:   {length: 0.5, ease: even, lid: {at: {0: [0, 4, 0], 0.5: [0, 9, 0]}, turn: {0: [0, 0, 0], 0.5: [-90, 0, 0]}}}
        shake:  {length: 0.5, loop: yes, ease: even, lid: {at: {0: [0, 4, 0], 0.25: [0, 5, 0]}}, to: {closed: burnt and end}}
        sneeze: {length: 0.1, to: closed}
        gauge:  {length: 2, speed: 0, ease: even, lid: {at: {0: [0, 0, 0], 2: [0, 8, 0]}}}
        to:     {shake: stir}
      COLOUR:
        raw:   {stew: {Renderer: {colour: [1, 1, 1, 1]}}}
        done:  {stew: {Renderer: {colour: [1, 0.5, 0, 1]}}, steam: {shown: yes}, to: black}
        black: {stew: {Renderer: {colour: [0, 0, 0, 1]}}}
        to:    {done: level > 1 and not burnt, black: burnt}
lid:   {at: [0, 4, 0]}
stew:  {Renderer: {colour: [1, 1, 1, 1]}}
steam: {shown: no}
)";

class Moves : public Component {    // carries states for other models
public:
    States m_states;
};
CONTENT(Moves, m_states);

struct Machines : testing::Test {
    Ref<Animator> pot;
    Ref<Object>   lid;

    void SetUp() override
    {
        addContent("tests/pot", POT);
        pot = copy(loadTemplate<Animator>("tests/pot"));
        lid = pot->object->need("lid");
    }
    void        TearDown() override { destroy(pot->object); }
    // Seconds become whole frames, rounded to the nearest: 0.25 gives 15 and 0.05 gives 3. Plain
    // truncation could lose a frame when the product falls just short.
    static void run(float seconds)
    {
        for (int i = 0; i < int(seconds * 60 + 0.5f); ++i) runFrame(1 / 60.f);
    }
};

TEST_F(Machines, runThroughTheirStates)
{
    struct {
        const char* what;
        const char* state;
        float       speed, start, seconds, time, height;
        bool        ended;
    } cases[] = {
        {"on its way", "open", 1, 0, 0.25f, 0.5f, 6.5f, false},
        {"at its end, held", "open", 1, 0, 2, 1, 9, true},
        {"twice as fast", "open", 2, 0, 0.1f, 0.4f, 6, false},
        {"backwards", "open", -1, 1, 0.1f, 0.8f, 8, false},
        {"backwards to the beginning", "open", -4, 1, 0.5f, 0, 4, true},
        {"backwards from its beginning", "open", -1, 0, 0.1f, 0, 4, true},
        {"stopped: shown all the same", "open", 0, 0.6f, 0, 0.6f, 7, false},
        {"a loop in its first round", "shake", 1, 0, 0.4f, 0.8f, 4.4f, false},
        {"a loop in its third", "shake", 1, 0, 1.25f, 2.5f, 5, true},
        {"a loop backwards", "shake", -1, 0, 0.1f, -0.2f, 4.4f, true},
        {"a state that stands by itself", "gauge", 1, 0.3f, 3, 0.3f, 2.4f, false},
        {"goes on by itself", "sneeze", 1, 0, 0.2f, 0.1f, 4, false},
        {"names nothing: as it was made", "closed", 1, 0, 0, 0, 4, false},
    };
    for (const auto& c : cases) {
        pot->setSpeed(c.speed);
        // The pose shows at once: the stopped case runs no frames and still finds the lid at 4 +
        // 0.6 * 5 = 7.
        pot->play(c.state, 0, 0, c.start);
        run(c.seconds);
        EXPECT_NEAR(pot->now().time, c.time, 1e-4f) << c.what;
        EXPECT_EQ(pot->hasEnded(), c.ended) << c.what;
        EXPECT_EQ(pot->now().loop, pot->isPlaying("shake")) << c.what;
        EXPECT_EQ(pot->speed(), c.speed) << c.what;
        EXPECT_NEAR(lid->position.y, c.height, 1e-3f) << c.what;
    }
}

TEST_F(Machines, answerFromTheMomentOfCopyingOn)
{
    const Ref<Object> shelf = newObject("shelf");
    shelf->setActive(false);
    const auto hidden = copy(loadTemplate<Animator>("tests/pot"), shelf);
    EXPECT_EQ(hidden->layers(), 2);
    EXPECT_EQ(hidden->layerName(1), "COLOUR");
    EXPECT_TRUE(hidden->isPlaying("closed"));
    EXPECT_EQ(hidden->get("level"), 1);
    hidden->play(stateId("SHAPE.open"));    // by id, in whatever layer
    EXPECT_EQ(hidden->now().state, stateId("SHAPE.open"));
    EXPECT_EQ(hidden->now().length, 0.5f);
    // An unknown name leaves the present state as it is instead of failing.
    hidden->play("no such state");
    EXPECT_TRUE(hidden->isPlaying("open"));
    hidden->play("black");
    EXPECT_TRUE(hidden->isPlaying("black", 1) && hidden->isPlaying("open")) << "in the first layer that has it";

    run(1);
    EXPECT_EQ(hidden->now().time, 0) << "what is hidden rests";
    shelf->setActive(true);
    run(1);
    EXPECT_TRUE(hidden->hasEnded());
    const auto second = copy(hidden);
    EXPECT_EQ(second->object->need("lid")->position.y, 9) << "copied in its present pose";
    // The new copy starts in closed, which says nothing of the lid, so the 4 is the height first
    // written for it and not the 9 it was copied with.
    run(0.1f);
    EXPECT_EQ(second->object->need("lid")->position.y, 4) << "but it begins anew";
    destroy(second->object);
    destroy(shelf);
}

TEST_F(Machines, fadeForTheEyeOnly)
{
    pot->play("open", 0, 0, 1);
    lid->angles = {-90, 0, 350};    // the game turns it a little, too
    // The fade of 0.2 is a share of the length of open, the state being left, so it takes 0.1 s.
    // The machine is in closed at once and only the pose lags. Halfway, -90 to 0 passes -45, which
    // reads as 315, and 350 to 360 passes 355.
    pot->play("closed", 0, 0.2f);
    EXPECT_TRUE(pot->isPlaying("closed"));
    EXPECT_EQ(lid->position.y, 9);
    run(0.05f);    // half of a fifth of half a second
    EXPECT_NEAR(lid->position.y, 6.5f, 1e-3f);
    EXPECT_NEAR(lid->angles.x, 315, 1e-3f);
    EXPECT_NEAR(lid->angles.z, 355, 1e-3f) << "the shorter way";
    run(0.05f);
    EXPECT_EQ(lid->position.y, 4);

    pot->enabled = false;
    pot->play("open");
    run(1);
    EXPECT_EQ(lid->position.y, 4) << "switched off, it keeps its pose";
}

TEST_F(Machines, goTheirWaysByThemselves)
{
    const auto colour = [&] { return pot->object->need("stew")->get<Renderer>()->colour; };
    const auto steam  = pot->object->need("steam");
    pot->setSpeed(0);
    // The rows build on one another. Level is still 2 when burnt is set, so only "not burnt" keeps
    // done from claiming the layer together with black. Steam hides again because black does not
    // name it.
    struct {
        const char* set;
        int         value;
        const char *shape, *colour;
        bool        steams;
    } steps[] = {
        {"level", 1, "closed", "raw", false},
        {"level", 2, "closed", "done", true},    // at speed 0 too
        {"stir", 1, "shake", "done", true},
        {"burnt", 1, "shake", "black", false},    // the shaking waits for its end, which never comes
    };
    for (const auto& step : steps) {
        pot->set(step.set, step.value);
        run(0.1f);
        EXPECT_TRUE(pot->isPlaying(step.shape)) << step.set;
        EXPECT_TRUE(pot->isPlaying(step.colour, 1)) << step.set;
        EXPECT_EQ(steam->active(), step.steams) << step.set;
    }
    EXPECT_EQ(colour(), vec4(0, 0, 0, 1));
    EXPECT_EQ(pot->get("stir"), 0) << "a trigger is used up";
    EXPECT_EQ(pot->get("level"), 2);
    // At speed 0 shake never got past its beginning, so its 0.5 s start counting now. Burnt
    // already holds, and 0.6 s are enough to reach the end and go to closed.
    pot->setSpeed(1);
    run(0.6f);
    EXPECT_TRUE(pot->isPlaying("closed"));
}

TEST_F(Machines, lendTheirStatesToOthers)
{
    // No layers are named here, and the one state begins as soon as the animator takes the file
    // over.
    addContent("tests/lid.states", "lifted: {lid: {at: [0, 20, 0]}}");
    addContent("tests/moves", "Moves: {m_states: tests/lid.states}");
    pot->use(loadTemplate<Moves>("tests/moves")->m_states);
    EXPECT_TRUE(pot->isPlaying("lifted"));
    run(0.1f);
    EXPECT_EQ(lid->position.y, 20);
}

TEST_F(Machines, tellWhatIsWrongInAFile)
{
    addContent("tests/pan", "Animator:\n"
                            "  states:\n"
                            "    hot:  {length: 1, lidd: {at: {0: [0, 0, 0], 1: [0, 1, 0]}}}\n"
                            "    cold: {lid: {at: {0: [0, 0, 0], 1: up}, colour: red}}\n"
                            "    warm: {to: {hott: end, hot: heat > 3}}\n"
                            "lid: {}\n");
    // The whole list must match, order included. The missing lidd comes last although its line is
    // the earliest, so the faults are not sorted by line.
    const std::vector<std::string> faults = {
        "tests/pan.yaml:4: pan: \"at\" wants 3 numbers, found \"up\"",
        "tests/pan.yaml:4: pan: nobody knows \"colour\"",
        "tests/pan.yaml:4: pan: \"cold\" moves, so it wants a length, which no moment passes",
        "tests/pan.yaml:5: pan: there is no state \"hott\"",
        "tests/pan.yaml:5: pan: there is no parameter \"heat\"",
        "tests/pan.yaml:3: pan: there is no \"lidd\" to move",
    };
    loadTemplate("tests/pan");
    EXPECT_EQ(takeFaults(), faults);
}

// ---- People

TEST(People, standOnTheirFeetWhateverTheyDo)
{
    for (const char* who : {"people/zefa", "people/customer"}) {
        const auto figure = copy(loadTemplate<Figure>(who));
        const auto body   = figure->object->need("machines/body")->need<Animator>();
        for (const Yaml& state : fileAt("people/body.states").find("layers")->find("BASE")->items) {
            body->play(state.key, 0, 0.2f);
            ASSERT_TRUE(body->isPlaying(state.key)) << state.key;
            runFrame(1 / 60.f);
            for (int i = 0; i < 120; ++i) {
                const vec3 before = figure->now("left foot").at;
                runFrame(1 / 60.f);
                const vec3 foot   = figure->now("left foot").at;
                // A foot counts as standing if it is below 0.1 both before and after the frame.
                // For a lifted one the distance is taken as 0, so it may travel as far as it
                // likes.
                const bool stands = before.y < 0.1f && foot.y < 0.1f;
                EXPECT_GT(foot.y, -0.01f) << who << ' ' << state.text << ", frame " << i;
                EXPECT_LT(stands ? glm::distance(foot, before) : 0, 0.2f) << who << ' ' << state.text << " slides, frame " << i;
            }
        }
        destroy(figure->object);
    }
}

TEST(People, showTheFaceThatIsAskedFor)
{
    const auto figure = copy(loadTemplate<Figure>("people/zefa"));
    struct {
        const char* machine;
        int         layer;
        const char *state, *shape;
    } cases[] = {
        {"body", 0, "body_99_00__a110_00", "right hand/shapes/thumb"},
        {"eye", 0, "head_00_00__eye_a001_00", "eyes/shapes/eyes/dizzy"},
        {"mouth", 1, "head_00_00__mouth_a004_00", "mouth/shapes/sad"},
        {"face", 2, "head_00_00__face_a000_00", "head/shapes/soot/5"},
    };
    for (const auto& c : cases) {
        const auto machine = figure->object->need("machines")->need(c.machine)->need<Animator>();
        const auto shape   = figure->object->need(c.shape);
        runFrame(1 / 60.f);
        // All rows share one figure, so this also shows that no earlier row has switched the shape
        // on.
        EXPECT_FALSE(shape->active()) << c.shape;
        machine->play(stateId(machine->layerName(c.layer) + '.' + c.state), c.layer);
        for (int i = 0; i < 24; ++i) runFrame(1 / 60.f);
        EXPECT_TRUE(shape->active()) << c.shape;
    }
    destroy(figure->object);
}

TEST(People, haveHairThatFollowsLate)
{
    const auto figure = copy(loadTemplate<Figure>("people/zefa"));
    // The remainder brings the difference into -180 to 180, so angles of 359 and 1 are 2 apart,
    // not 358.
    const auto lags   = [&] {
        return std::abs(std::remainder(figure->object->need("left puff")->angles.z - figure->object->need("head")->angles.z, 360.f));
    };
    for (int i = 0; i < 60; ++i) runFrame(1 / 60.f);
    EXPECT_LT(lags(), 2) << "she only sways";
    figure->object->position.y += 10;
    // One frame after the jump of 10 the hair must already trail by more than 5 degrees; 1.5 s
    // later it has to be back within 2.
    runFrame(1 / 60.f);
    EXPECT_GT(lags(), 5) << "also when the game moves her";
    for (int i = 0; i < 90; ++i) runFrame(1 / 60.f);
    EXPECT_LT(lags(), 2) << "she only sways";
}
