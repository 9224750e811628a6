// Clips that call operations and drive fields.
#include "engine/movement/Animator.hpp"
#include "tests/Watcher.hpp"
#include <algorithm>

class Cuckoo : public Watcher {
public:
    float m_fOut  = 0;
    int   m_iFace = 0;
};
CONTENT(Cuckoo, inherited<Watcher>, m_fOut, m_iFace);

static Ref<Animator> cuckooClock()
{
    const Ref<Object> made = copyOf(R"(Animator:
  states:
    still:  {}
    once:   {length: 1, ease: even, bird: {size: {0: 1, 1: 3}, Cuckoo: {Ring: [0, 0.5], m_fOut: {0: 0, 1: 8}, m_iFace: {0: 1, 0.75: 2}}}}
    always: {length: 1, loop: yes, bird: {Cuckoo: {Ring: 0.5}}}
bird: {Cuckoo: }
)");
    runFrames(1);
    Watcher::notes();
    return made->need<Animator>();
}

TEST(Clips, callOperationsAtTheirMoments)
{
    struct {
        const char *what, *state;
        float       speed, start;
        int         frames, rings;
    } cases[] = {
        {"at its beginning", "once", 1, 0, 20, 1},       {"each once, however long it is held", "once", 1, 0, 200, 2},
        {"begun later", "once", 1, 0.6f, 200, 0},        {"backwards", "once", -4, 1, 200, 2},
        {"in each round", "always", 10, 0, 18, 3},       {"in each round backwards", "always", -1, 0, 120, 2},
        {"never when it stands", "once", 0, 0.5f, 9, 0},
    };
    const Ref<Animator> clock = cuckooClock();
    for (const auto& c : cases) {
        clock->setSpeed(c.speed);
        clock->play(c.state, -1, 0, c.start);
        runFrames(c.frames);
        EXPECT_EQ(std::ranges::count(Watcher::notes(), ','), c.rings) << c.what;
    }
}

TEST(Clips, driveFieldsAndLeaveTheirPoseBehind)
{
    const Ref<Animator> clock = cuckooClock();
    const Ref<Cuckoo>   bird  = clock->object->getBelow<Cuckoo>();
    EXPECT_TRUE(clock->has("once") && !clock->has("twice"));
    clock->play("once");
    runFrames(30);
    EXPECT_NEAR(bird->m_fOut, 4, 0.01f);
    EXPECT_EQ(bird->m_iFace, 1) << "whole numbers jump";

    clock->use(clock->machine());
    EXPECT_EQ(bird->object->scale, vec3(1)) << "other states begin from the model as it was made";
    clock->play("once", 0, 0, 0.5f);
    destroy(clock);
    runFrames(30);
    EXPECT_TRUE(isNear(bird->object->scale, vec3(2)));
}

TEST(Clips, setPosesAndNeverAddUpToTravel)
{
    const Ref<Object> hen       = copyOf(R"(Animator:
  states:
    stands: {}
    walks:  {length: 1, loop: yes, ease: even, body: {at: {0: [0, 0, 0], 0.5: [0, 0, 10]}}}
    leaps:  {length: 0.5, ease: even, body: {at: {0: [0, 0, 0], 0.5: [0, 0, 10]}}}
body: {}
)");
    hen->position.z             = 100;
    const Ref<Animator> machine = hen->need<Animator>();
    for (int leap = 0; leap < 3; ++leap) {
        machine->play("leaps");
        runFrames(40);
        EXPECT_EQ(hen->need("body")->worldPosition().z, 110);
    }
    machine->play("walks");
    runFrames(3 * 60 + 15);
    EXPECT_NEAR(hen->need("body")->worldPosition().z, 105, 0.01f);
    machine->play("stands");
    EXPECT_EQ(hen->need("body")->worldPosition().z, 100);
}
