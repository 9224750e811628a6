// Things fall, fly, rest and tell whom they touch.
#include "engine/physics/Physics.hpp"
#include <fmt/core.h>
#include <glm/geometric.hpp>
#include <gtest/gtest.h>
#include <utility>

// Writes down what it is told.
class Feeler : public Component {
public:
    std::string diary;
    int         stays = 0, points = 0;
    int         staysAtFrame = 0;    // as its last frame() found them
    vec3        normal{0};

    std::string take() { return std::exchange(diary, {}); }

    void frame() override { staysAtFrame = stays; }
    void contactBegan(const Contact& contact) override
    {
        diary += (contact.isTrigger ? "enters " : "hits ") + contact.other->name + ", ";
        normal = contact.normal;
    }
    void contactStays(const Contact& contact) override
    {
        ++stays;
        points = int(contact.points.size());
    }
    void contactEnded(const Contact& contact) override { diary += "leaves " + contact.other->name + ", "; }
};
CONTENT(Feeler);

namespace {
class Bodies : public testing::Test {
protected:
    void open(const std::string& text)
    {
        static int count = 0;
        destroy(m_scene);
        steps(2);
        const std::string path = fmt::format("test/bodies{}", count++);
        addContent(path, text);
        m_scene = copy(loadTemplate(path));
    }
    static void steps(int count)
    {
        for (int i = 0; i < count; ++i) runFrame(0.02f);
    }
    Ref<Object> the(std::string_view name) { return m_scene->need(name); }
    Ref<Body>   body(std::string_view name) { return the(name)->need<Body>(); }
    Ref<Feeler> feeler(std::string_view name) { return the(name)->need<Feeler>(); }
    vec3        at(std::string_view name) { return the(name)->worldPosition(); }

    Ref<Object> m_scene;
};

const std::string FLOOR = "floor: {at: [0, -1, 0], Box: {size: [200, 2, 200]}, Feeler: }\n";
const std::string PAN   = R"(
pan:
  Body: {isKinematic: yes}
  iron: {colour: '#FFFFFF', profile: [[0, 0], [9, 0], [9.8, 0.5], [11.6, 3.8], [12.1, 4.1], [12, 4.7], [11.3, 4.5], [9.6, 1.5], [8.8, 1], [0, 1]], MeshCollider: }
  heat: {at: [0, 1.2, 0], Box: {size: [16, 0.4, 16], isTrigger: yes}, Feeler: }
)";
}

TEST_F(Bodies, aPanThatSnapsLevelThrowsThePatty)
{
    float lowerThrow = 0;
    for (const int snapSteps : {12, 8, 5, 3}) {
        open(PAN + R"(
patty:
  at: [0, 2.2, -4]
  Body: {detection: CONTINUOUS}
  meat: {colour: '#FFFFFF', profile: [[0, -0.8], [3.6, -0.8], [4, 0], [3.6, 0.8], [0, 0.8]], MeshCollider: }
  underside: {at: [0, -0.7, 0], Box: {size: [4, 0.3, 4], isTrigger: yes}}
)");
        const auto tip = [&](float from, float to, int count) {
            for (int step = 1; step <= count; ++step) {
                body("pan")->turnTo(turnAbout({1, 0, 0}, glm::mix(from, to, float(step) / count)));
                steps(1);
                EXPECT_GT(the("pan")->toLocal(at("patty")).y, 1.5f) << "it never sinks into the iron";
            }
        };
        steps(30);
        EXPECT_NE(feeler("heat")->take().find("enters underside"), std::string::npos);
        tip(0, -20, 25);
        steps(25);
        EXPECT_NEAR(the("pan")->toLocal(at("patty")).z, -4, 0.5f) << "friction holds it on the slope";

        tip(-20, 0, snapSteps);
        float top = 0;
        for (int step = 0; step < 150; ++step) {
            steps(1);
            top = std::max(top, at("patty").y);
        }
        EXPECT_GT(top, lowerThrow) << "in " << snapSteps << " steps";
        EXPECT_NEAR(at("patty").y, 1.8f, 0.3f) << "it lies in the pan again";
        if (snapSteps <= 5) {
            EXPECT_NE(feeler("heat")->take().find("leaves underside"), std::string::npos) << "it flew";
        }
        lowerThrow = top;
    }
    EXPECT_GT(lowerThrow, 4.5f);
}

TEST_F(Bodies, followTheirSettings)
{
    const struct {
        const char *about, *settings;
        void (*push)(Body&);
        vec3 velocity, spin;    // after a second
    } cases[] = {
        // clang-format off
        {"falls freely",       "",                              [](Body&) {},                                   {0, -98, 0},  {}},
        {"floats",             "useGravity: no",                [](Body& it) { it.velocity.x += 3; },           {3, 0, 0},    {}},
        {"an impulse",         "useGravity: no, mass: 10",      [](Body& it) { it.addImpulse({0, 0, 50}); },    {0, 0, 5},    {}},
        {"drag",               "drag: 5",                       [](Body&) {},                                   {0, -21.4f, 0}, {}},
        {"angular drag",       "useGravity: no, angularDrag: 1", [](Body& it) { it.spin.y = 5; },               {},           {0, 1.86f, 0}},
        {"the fastest spin",   "useGravity: no, angularDrag: 0", [](Body& it) { it.spin.z = 50; },              {},           {0, 0, 7}},
        {"no turning",         "holdTurn: yes",                 [](Body& it) { it.spin.z = 5; },                {0, -98, 0},  {}},
        {"one axis held",      "holdZ: yes",                    [](Body& it) { it.addImpulse({2, 0, 2}); },     {2, -98, 0},  {}},
        {"kinematic",          "isKinematic: yes",              [](Body& it) { it.addImpulse({2, 0, 2}); },     {},           {}},
        // clang-format on
    };
    for (const auto& c : cases) {
        open(fmt::format("sample: {{shown: no, Body: {{{}}}}}\nthing: {{Ball: }}", c.settings));
        const auto thing = the("thing")->add<Body>();
        thing->takeSettings(*body("sample"));
        c.push(*thing);
        steps(50);
        EXPECT_LT(glm::distance(thing->velocity, c.velocity), 0.1f) << c.about << ": " << thing->velocity.y;
        EXPECT_LT(glm::distance(thing->spin, c.spin), 0.1f) << c.about;
    }
}

TEST_F(Bodies, ofEveryKindComeToRestAndWakeWhenTheirFloorGoes)
{
    for (const char* kind :
         {"Box: {size: [2, 2, 2]}", "Ball: {radius: 1}", "Capsule: {radius: 1, height: 5, axis: 0}",
          "colour: '#FFFFFF', box: [2, 1, 2], edge: 0.2, MeshCollider: ", "size: [-2, 2, 2], a: {Box: }, b: {at: [1, 0, 0], Box: }"}) {
        open(FLOOR + fmt::format("tray: {{at: [5, 0, 0], turn: [0, 30, 0], thing: {{at: [0, 4, 0], Body: , Feeler: , {}}}}}", kind));
        const vec3 scale = the("thing")->scale;
        steps(100);
        EXPECT_NEAR(at("thing").y, 1, 0.06f) << kind;
        EXPECT_NEAR(at("thing").x, 5, 0.3f) << kind;
        EXPECT_EQ(the("thing")->scale, scale) << kind;
        EXPECT_TRUE(body("thing")->isAsleep()) << kind;
        EXPECT_TRUE(feeler("floor")->diary.starts_with("hits thing")) << kind;
        EXPECT_EQ(feeler("thing")->diary.find("leaves"), std::string::npos) << kind;
        EXPECT_GT(feeler("thing")->normal.y, 0.99f) << kind;
        EXPECT_LT(feeler("floor")->normal.y, -0.99f) << kind;

        feeler("thing")->stays = 0;
        steps(5);
        EXPECT_EQ(feeler("thing")->stays, 0) << kind;
        body("thing")->wake();
        steps(5);
        EXPECT_GE(feeler("thing")->stays, 5) << kind;
        EXPECT_GE(feeler("thing")->points, 1) << kind;

        steps(50);
        the("floor")->setActive(false);
        steps(20);
        EXPECT_LT(at("thing").y, -5) << kind;
    }
}

TEST_F(Bodies, keepTheirSpeedWhenPlacedAndRideWhenHeld)
{
    open("tray: {pea: {Ball: , Body: }, bean: {at: [5, 0, 0], Ball: , Body: }}");
    for (int step = 0; step < 10; ++step) {
        body("pea")->moveTo({0, 7, 0});
        steps(1);
    }
    EXPECT_NEAR(body("pea")->velocity.y, -19.6f, 0.1f);
    EXPECT_NEAR(at("pea").y, 7, 0.5f);

    body("pea")->isKinematic = true;
    destroy(body("bean"));
    const vec3 pea = at("pea"), bean = at("bean");
    the("tray")->position.x = 20;
    steps(10);
    EXPECT_EQ(at("pea"), pea + vec3(20, 0, 0));
    EXPECT_EQ(at("bean"), bean + vec3(20, 0, 0));
}

TEST_F(Bodies, arePushedByWhatTheGameMoves)
{
    open(FLOOR + "pea: {at: [0, 0.5, 0], Box: , Body: }\nstick: {at: [-3, 0.5, 0], Box: {size: [0.2, 1, 9]}, Body: {isKinematic: yes}}");
    steps(60);
    for (int step = 0; step < 5; ++step) {
        body("stick")->moveTo(at("stick") + vec3(2, 0, 0));    // twice the pea's width in each step
        steps(1);
    }
    EXPECT_GT(at("pea").x, at("stick").x);
    EXPECT_NEAR(body("pea")->velocity.x, 100, 10);
}

TEST_F(Bodies, passThroughNothingWhenDetectionIsContinuous)
{
    open("sheet: {Box: {size: [50, 0.05, 50]}}\npea: {at: [0, 23, 0], Ball: , Body: {detection: CONTINUOUS}, Feeler: }");
    body("pea")->velocity.y = -700;
    steps(30);
    EXPECT_NEAR(at("pea").y, 0.5f, 0.2f);
}

TEST_F(Bodies, bounceAndSlideByTheirMaterials)
{
    open(FLOOR + R"(
rubber: {at: [0, 10.5, 0], Ball: {material: {bounce: 1}}, Body: }
ice:    {at: [0, 0.5, 10], Box: {material: {friction: 0}}, Body: {holdTurn: yes}}
wood:   {at: [0, 0.5, 20], Box: , Body: {holdTurn: yes}}
)");
    body("ice")->velocity.x = body("wood")->velocity.x = 20;
    steps(25);
    float top = 0;
    for (int step = 0; step < 50; ++step) {
        steps(1);
        top = std::max(top, at("rubber").y);
    }
    EXPECT_NEAR(top, 3, 0.6f) << "half the speed, a quarter of the height";
    EXPECT_NEAR(at("wood").x, 3.4f, 0.4f);
    EXPECT_NEAR(at("ice").x, 6.8f, 0.4f);
}

TEST_F(Bodies, passThroughWhatTheyIgnoreAndThroughTriggers)
{
    open(FLOOR + "shelf: {at: [0, 5, 0], Box: {size: [9, 1, 9]}}\negg: {at: [0, 6, 0], Ball: , Body: , Feeler: }");
    const auto shelf = the("shelf")->get<Collider>(), egg = the("egg")->get<Collider>();
    steps(60);
    ignoreContacts(egg, shelf);
    steps(60);
    EXPECT_EQ(feeler("egg")->take(), "hits shelf, leaves shelf, hits floor, ");

    ignoreContacts(shelf, egg, false);
    the("egg")->position.y = 7;
    steps(60);
    EXPECT_EQ(feeler("egg")->take(), "leaves floor, hits shelf, ");

    shelf->isTrigger = true;
    steps(60);
    EXPECT_EQ(feeler("egg")->take(), "leaves shelf, enters shelf, leaves shelf, hits floor, ");
}

TEST_F(Bodies, tellContactsByTheirRules)
{
    const struct {
        const char *about, *one, *other, *told;
    } cases[] = {
        // clang-format off
        {"no body",             "Box: {isTrigger: yes}",                            "Box: ",                                  ""},
        {"a kinematic one",     "Box: {isTrigger: yes}, Body: {isKinematic: yes}",  "Box: ",                                  "enters other, "},
        {"on the other side",   "Ball: {isTrigger: yes}",                           "Capsule: , Body: {isKinematic: yes}",    "enters other, "},
        {"two triggers",        "Box: {isTrigger: yes}, Body: {isKinematic: yes}",  "Ball: {isTrigger: yes}",                 "enters other, "},
        {"wholly inside",       "Box: {size: [9, 9, 9], isTrigger: yes}",           "colour: '#FFFFFF', ball: 1, MeshCollider: , Body: {isKinematic: yes}", "enters other, "},
        {"a mesh as trigger",   "colour: '#FFFFFF', ball: 4, MeshCollider: {isTrigger: yes}",          "Box: , Body: {isKinematic: yes}",        "enters other, "},
        {"solid, both held",    "Box: , Body: {isKinematic: yes}",                  "Box: , Body: {isKinematic: yes}",        ""},
        {"solid, one free",     "Box: , Body: {isKinematic: yes}",                  "Box: , Body: ",                          "hits other, "},
        {"a trigger's other",   "Box: {isTrigger: yes}",                            "Body: , tip: {Box: }",                   "enters tip, "},
        {"a solid's other",     "Box: ",                                            "Body: , tip: {Box: }",                   "hits other, "},
        {"a child's collider",  "Body: , rim: {Box: }",                             "tip: {Box: }",                           "hits tip, "},
        {"its own parts",       "Body: , a: {Box: {isTrigger: yes}}, b: {Box: }",   "shown: no",                              ""},
        {"hidden",              "Box: , Body: ",                                    "Box: , shown: no",                       ""},
        {"switched off",        "Box: , Body: ",                                    "Box: {enabled: no}",                     ""},
        {"of no size",          "Box: , Body: ",                                    "Box: , size: [1, 0, 1]",                 ""},
        {"flat",                "Box: , Body: ",                                    "FlatBox: ",                              ""},
        // clang-format on
    };
    for (const auto& c : cases) {
        open(fmt::format("one: {{Feeler: , {}}}\nother: {{{}}}", c.one, c.other));
        steps(1);
        EXPECT_EQ(feeler("one")->diary, c.told) << c.about;
    }
}

TEST_F(Bodies, triggersTellOfWhatItsParentMovesAndOfWhatIsSwitchedOn)
{
    open(R"(
bowl: {Box: {size: [4, 4, 4], isTrigger: yes}, Feeler: }
hand: {at: [9, 0, 0], spoon: {Body: {isKinematic: yes}, tip: {Ball: , Feeler: }}}
)");
    steps(2);
    the("hand")->position.x = 2;
    steps(4);
    EXPECT_EQ(feeler("bowl")->stays, 3);
    EXPECT_EQ(feeler("bowl")->staysAtFrame, 3) << "what a step tells is there for the frame after it";
    the("hand")->position = {2.4f, 2.4f, 0};    // their boxes still meet, the ball and the corner do not
    steps(1);
    EXPECT_EQ(feeler("bowl")->take(), "enters tip, leaves tip, ");
    EXPECT_EQ(feeler("tip")->take(), "enters bowl, leaves bowl, ");

    the("hand")->position = vec3(0);
    for (const bool isShown : {true, false, true}) {
        the("tip")->setActive(isShown);
        steps(1);
    }
    destroy(the("hand"));
    steps(2);
    EXPECT_EQ(feeler("bowl")->take(), "enters tip, enters tip, ");
}

TEST_F(Bodies, aBladeThatAClipSwingsCutsOnlyWhatFalls)
{
    for (const bool isResting : {true, false}) {
        open(R"(
food: {Box: , Body: , Feeler: }
knife:
  Animator: {states: {swing: {length: 1, ease: even, cut: {at: {0: [-9, 0, 0], 1: [9, 0, 0]}}}}}
  cut: {at: [-9, 0, 0], Box: {size: [2, 9, 9]}, Body: {isKinematic: yes}}
)");
        body("food")->isKinematic = isResting;
        for (int step = 0; step < 30; ++step) {
            the("food")->position.y = 1 - 0.05f * step;    // its fall is the game's own
            steps(1);
        }
        EXPECT_EQ(feeler("food")->diary.starts_with("hits cut"), !isResting);
        EXPECT_TRUE(hitTree(*the("knife"), {{1.8f, 10, 0}, {0, -1, 0}})) << "a finger finds it where the clip has put it";
    }
}

TEST_F(Bodies, meetCollidersAsTheyAreNow)
{
    open(PAN + "pea: {at: [0, 6, 0], Ball: , Body: }");
    steps(60);
    EXPECT_NEAR(at("pea").y, 1.5f, 0.1f);

    the("pea")->need<Ball>()->radius = 1;
    the("pea")->position.y           = 6;
    steps(60);
    EXPECT_NEAR(at("pea").y, 2, 0.1f) << "it has swollen";

    the("iron")->need<MeshCollider>()->isConvex = true;
    the("pea")->position.y                      = 8;
    steps(60);
    EXPECT_NEAR(at("pea").y, 5.7f, 0.2f) << "a hull has no hollow";
}

TEST_F(Bodies, aChainSwingsWhenBumpedAndComesToRest)
{
    const auto link = [](const char* name, int height, const char* above) {
        return fmt::format("{}: {{at: [0, {}, 0], Capsule: {{radius: 1, height: 6}}, Body: {{isKinematic: yes, drag: 2, angularDrag: 2}}, "
                           "Joint: {{to: {}, anchor: [0, 2.5, 0]}}, Feeler: }}\n",
                           name, height, above);
    };
    open("hook: {at: [0, 15, 0], Capsule: {radius: 1, height: 6}, Body: {isKinematic: yes}}\n" + link("upper", 10, "hook") +
         link("lower", 5, "upper") + "scissors: {at: [-4, 4, 0], Box: }\n" +
         "flap: {at: [20, 0, 0], Box: , Body: , Joint: {anchor: [-2, 0, 0], axis: [0, 0, 1]}}");
    steps(5);
    body("upper")->isKinematic = body("lower")->isKinematic = false;
    body("flap")->velocity.z                                = 9;
    float farthest                                          = 0;
    for (int step = 0; step < 40; ++step) {
        the("scissors")->position.x = step < 8 ? -4 + 0.5f * step : -30;
        steps(1);
        farthest = std::max(farthest, at("lower").x);
        EXPECT_LT(glm::distance(the("lower")->toWorld({0, 2.5f, 0}), the("upper")->toWorld({0, -2.5f, 0})), 0.3f);
    }
    EXPECT_GT(farthest, 2);
    EXPECT_TRUE(feeler("lower")->diary.starts_with("hits scissors, leaves scissors")) << feeler("lower")->diary;
    EXPECT_NEAR(glm::distance(at("flap"), vec3(18, 0, 0)), 2, 0.1f);
    EXPECT_NEAR(at("flap").z, 0, 0.1f) << "a hinge swings one way only";

    the("hook")->position.z = 3;
    steps(400);
    EXPECT_LT(glm::distance(at("lower"), vec3(0, 5, 3)), 0.3f);
    EXPECT_LT(glm::length(body("lower")->velocity), 1);

    destroy(the("upper"));
    steps(50);
    EXPECT_LT(at("lower").y, -10);
}

TEST_F(Bodies, areShownBetweenTheirStepsWhenAsked)
{
    open("plain: {Body: {useGravity: no}}\nsmooth: {Body: {useGravity: no, interpolation: INTERPOLATE}}");
    body("plain")->velocity.x = body("smooth")->velocity.x = 60;
    steps(1);
    runFrame(1 / 60.f);
    for (int frame = 0; frame < 30; ++frame) {
        const float before = at("smooth").x;
        runFrame(1 / 60.f);
        EXPECT_NEAR(at("smooth").x - before, 1, 0.01f);
    }
    EXPECT_NEAR(at("smooth").x, at("plain").x, 1.21f) << "a step behind at most";
}

TEST_F(Bodies, aHeapFallsTheSameWayEachTimeAndStaysInThePan)
{
    std::vector<vec3> heaps[2];
    for (auto& heap : heaps) {
        open(PAN + "fry: {shown: no, colour: '#FFFFFF', box: [2, 0.4, 0.4], edge: 0.1, MeshCollider: , Body: }");
        List<Ref<Object>> fries;
        for (int i = 0; i < 40; ++i) {
            fries.push_back(copy(the("fry"), m_scene, {i % 3 * 2 - 2, 4 + i, i % 5 - 2}));
            fries.back()->angles.y = float(i * 47);
            fries.back()->setActive(true);
        }
        steps(200);
        for (const auto& fry : fries) heap.push_back(fry->position);
    }
    EXPECT_TRUE(heaps[0] == heaps[1]);
    EXPECT_GE(std::ranges::count_if(heaps[0], [](vec3 fry) { return fry.y > 1; }), 38);
}

TEST_F(Bodies, oneThatIsNowhereTakesNoPart)
{
    open(FLOOR + "lost: {Box: , Body: }\npea: {at: [9, 2, 0], Ball: , Body: }");
    steps(1);
    the("lost")->position.x = std::numeric_limits<float>::infinity();
    body("pea")->velocity.z = std::numeric_limits<float>::quiet_NaN();
    steps(50);
    EXPECT_NEAR(at("pea").y, 0.5f, 0.05f);
    EXPECT_EQ(takeFaults().size(), 1u);
}
