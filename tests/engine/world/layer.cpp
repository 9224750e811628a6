// The rules that the whole game relies on.
#include "engine/content/Content.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Routine.hpp"
#include <algorithm>
#include <glm/geometric.hpp>
#include <gtest/gtest.h>
#include <utility>

static std::string s_diary;    // what the hens did, in order

// Reading empties the diary as well, so a check sees just what was written since the last reading.
// A bare call drops entries that do not matter to the test.
static std::string diary() { return std::exchange(s_diary, {}); }

class Hen : public Component {
public:
    std::string    m_sName   = "?";
    float          m_fWeight = 1;
    vec3           m_vec3Perch{0};
    Ref<Object>    m_objNest;
    Ref<Hen>       m_cmpMate;
    Template<Hen>  m_resChick;
    List<Ref<Hen>> m_cmpFriends;
    int            m_iEggs = 0;    // not content
    Call<>         m_funcFrame;

    void created() override { s_diary += m_sName + " created" + (m_objNest ? " with her nest, " : ", "); }
    void start() override { s_diary += m_sName + " starts, "; }
    // Runs for hens that were given no work too, Anna for one, so an empty Call has to do nothing.
    void frame() override { m_funcFrame(); }
    // Reads the mate without asking whether there is one, so a hen that gets destroyed needs a
    // mate; the content links her to herself with ".". The mate may be leaving in the same frame
    // and must still be readable here.
    void destroyed() override { s_diary += m_sName + " leaves " + m_cmpMate->m_sName + ", "; }
    void contactBegan(const Contact& contact) override
    {
        // With a normal of length 1, a y above 0.9 means within about 26 degrees of straight up; a
        // flatter contact counts as a bump.
        s_diary += m_sName + (contact.normal.y > 0.9f ? " lands on " : " bumps into ") + contact.other->name + ", ";
    }
};
CONTENT(Hen, m_sName, m_fWeight, m_vec3Perch, m_objNest, m_cmpMate, m_resChick, m_cmpFriends);

struct Layer : testing::Test {
    void SetUp() override
    {
        addContent("tests/Hen", "Hen: {m_sName: Berta, m_objNest: nest, m_cmpMate: ., m_resChick: tests/chick, m_fWeight: 2.5}\n"
                                "nest: {egg: [{at: [1, 0, 0]}, {at: [2, 0, 0]}]}\n");
        // The chick takes over the hen's text and replaces what it names itself: a new name, and a
        // blank that clears the link to a chick. The weight of 2.5 stays.
        addContent("tests/chick", "like: tests/hen\n"
                                  "Hen: {m_sName: Piep, m_resChick: }\n");
        addContent("tests/yard", "yard:\n"
                                 "  Hen: {m_sName: Anna, m_cmpMate: .}\n");
        loadScene("tests/yard");
        // A frame of no length brings in the yard and creates Anna, but her start waits for the
        // next frame. Hence the "Anna starts, " in the first frame of several tests below.
        runFrame(0);
        diary();
    }
    // The capitals are on purpose: content is found whatever the case of its path. A call makes a
    // fresh copy, so two hens share no state but their template.
    static Ref<Hen> hen() { return copy(loadTemplate<Hen>("TESTS/hen")); }
};

TEST_F(Layer, wakesACopyStepByStep)
{
    const Ref<Hen> hen = Layer::hen();
    EXPECT_EQ(diary(), "Berta created with her nest, ");
    EXPECT_EQ(hen->object->name, "Hen(Clone)");
    EXPECT_EQ(hen->m_objNest, hen->object->need("nest")) << "links inside lead to the copy's own parts";
    EXPECT_EQ(hen->m_cmpMate, hen);
    EXPECT_EQ(hen->m_resChick, loadTemplate<Hen>("tests/chick")) << "links outside stay";
    EXPECT_EQ(hen->m_resChick->m_fWeight, 2.5f) << "a chick is like a hen";

    hen->m_sName     = "Rosa";    // set up after the copying, in time for the start
    // The first frame finds m_iEggs at 0 and copies the chick as well. Piep is created inside
    // copy(), so before the first "egg, ", but starts one frame later.
    hen->m_funcFrame = {hen.get(), [hen] {
                            if (hen->m_iEggs++ == 0) copy(hen->m_resChick);
                            s_diary += "egg, ";
                        }};
    runFrame(0.02f);
    EXPECT_EQ(diary(), "Anna starts, Rosa starts, Piep created with her nest, egg, ");
    runFrame(0.02f);
    EXPECT_EQ(diary(), "Piep starts, egg, ");
}

TEST_F(Layer, letsThingsGoAtTheEndOfTheFrame)
{
    const Ref<Hen>    rosa = hen(), berta = hen();
    const Ref<Object> nest = rosa->m_objNest;
    rosa->m_sName          = "Rosa";
    rosa->m_cmpMate        = berta;
    berta->m_cmpMate       = rosa;
    diary();

    destroy(rosa->object);
    // A second destroy() of the same object must not lead to a second "leaves". The next line
    // destroys just the component, while Rosa goes with her whole object, nest included.
    destroy(rosa->object);
    destroy(berta);
    EXPECT_FALSE(rosa) << "gone for every test";
    EXPECT_FALSE(nest);
    EXPECT_EQ(rosa->m_sName, "Rosa") << "but readable";
    runFrame(0.02f);
    // Rosa still reads Berta's name after Berta's own destroyed() has run, so neither may be freed
    // until both have had their turn. Once the frame is over, using the link throws, yet
    // destroying through it does nothing.
    EXPECT_EQ(diary(), "Anna starts, Berta leaves Rosa, Rosa leaves Berta, ");
    EXPECT_THROW(rosa->m_sName.clear(), Fault);
    destroy(rosa);
}

TEST_F(Layer, refusesWhatWouldBreakTheTree)
{
    const Ref<Object> nest = newObject("nest"), egg = newObject("egg", nest);
    // An object inside its own child would make a loop without a root.
    EXPECT_THROW(nest->moveInto(egg), Fault);
    EXPECT_THROW(destroy(loadTemplate("tests/hen")), Fault);
    // An object at the top has an empty parent link, and going through that link throws instead of
    // reading null.
    EXPECT_THROW(nest->parent()->parent(), Fault);
    destroy(nest);
    EXPECT_FALSE(newObject("late egg", nest)) << "it goes with its nest";
    EXPECT_THROW(copy(egg), Fault);
}

// Destroys itself in one of its callbacks and still goes on to the end of it.
class Mayfly : public Component {
public:
    int         m_iDies   = 0;
    // Long enough to lie on the heap, so at() would read freed memory if destroy() took the
    // component away at once.
    std::string m_sLetter = "a text that does not fit into the string itself";

    void at(int callback)
    {
        if (m_iDies != callback) return;
        destroy(object);
        s_diary += m_sLetter[0];
    }
    void created() override { at(0); }
    // run() is still reached when at(1) has just destroyed the object, so a leaving owner has to
    // be accepted.
    void start() override { at(1), run(this, fly()); }
    void physicsStep() override { at(2); }
    void frame() override
    {
        // The slide takes 0.01 s, less than a frame of 0.02 s, so its value call and its end call
        // both get their turn within the three frames of the test.
        at(3), slide(0, 1, 0.01f, Ease::LINEAR, {this, [this](float) { at(4); }}, {this, [this] { at(5); }});
    }
    void lateFrame() override { at(7); }
    void destroyed() override { at(8); }

    Routine fly()
    {
        co_await nextFrame();
        at(6);
        co_await nextFrame();
        // Reached only if the routine is resumed after its owner was destroyed in at(6); the text
        // would then spoil the diary.
        if (m_iDies == 6) s_diary += "too late";
    }
};
CONTENT(Mayfly, m_iDies);

TEST_F(Layer, survivesItsEndInEachCallback)
{
    addContent("tests/mayfly", "Mayfly:");
    const auto mayfly = loadTemplate<Mayfly>("tests/mayfly");
    // Counts in the template's own field, which CONTENT lists, so that the next copy carries the
    // number of the callback it dies in.
    for (mayfly->m_iDies = 0; mayfly->m_iDies < 9; ++mayfly->m_iDies) {
        const auto one = copy(mayfly);
        for (int i = 0; i < 3; ++i) runFrame(0.02f);
        // Brings on destroyed() for case 8, where the object is destroyed while it is already
        // being taken apart. For the cases before, it is one more destroy() on something gone.
        destroy(one);
        runFrame(0.02f);
        EXPECT_FALSE(one.get());
    }
    // One "a" for each of the nine passes. The first comes from created(), inside copy() and so
    // before any frame; a callback that ran again after the end would add another.
    EXPECT_EQ(diary(), "aAnna starts, aaaaaaaa");
}

TEST_F(Layer, keepsFaultsSmall)
{
    const Ref<Hen> rosa = hen(), berta = hen();
    rosa->m_funcFrame  = {rosa.get(), [rosa] { rosa->object->need("wing/feather"); }};
    berta->m_funcFrame = {berta.get(), [berta] { ++berta->m_iEggs; }};
    for (int i = 0; i < 3; ++i) runFrame(0.02f);
    EXPECT_EQ(berta->m_iEggs, 3);
    // Rosa's call fails in a run of three frames, yet the list holds one fault, and Berta has
    // counted all three frames undisturbed.
    EXPECT_EQ(takeFaults(), std::vector<std::string>{"Hen(Clone): Hen, called back: Hen(Clone) has no \"wing/feather\""});
    destroy(rosa);
}

TEST_F(Layer, tellsEveryFaultOfAFile)
{
    // Nearly every line holds a mistake of its own, and the faults give its place counted from 1.
    // In the list of friends "." is right, as it leads to this Hen; "nest" exists but has no Hen.
    addContent("tests/duck", "Hen:\n"
                             "  m_fWeight: heavy\n"
                             "  m_fWieght: 3\n"
                             "  m_vec3Perch: [1, 2]\n"
                             "  m_resChick: tests/duckling\n"
                             "  m_objNest: attic\n"
                             "  m_cmpFriends: [., nest]\n"
                             "nest:\n"
                             "  at: here\n"
                             "  egg: 3\n"
                             "  layer: 1.5\n"
                             "nest: {}\n");
    const std::vector<std::string> faults = {
        "tests/duck.yaml:12: \"nest\" is written twice",
        "tests/duck.yaml:2: duck: \"m_fWeight\" wants a number, found \"heavy\"",
        "tests/duck.yaml:3: duck: Hen has no field \"m_fWieght\"",
        "tests/duck.yaml:4: duck: \"m_vec3Perch\" wants 3 numbers, found a list of 2",
        "tests/duck.yaml:9: duck/nest: \"at\" wants 3 numbers, found \"here\"",
        "tests/duck.yaml:11: duck/nest: \"layer\" wants a whole number, found \"1.5\"",
        "tests/duck.yaml:10: duck/nest: nobody knows \"egg\"",
        "tests/duck.yaml:5: duck: \"m_resChick\" wants a template with Hen, found \"tests/duckling\"",
        "tests/duck.yaml:6: duck: \"m_objNest\" wants a link to Object, found \"attic\"",
        "tests/duck.yaml:7: duck: \"m_cmpFriends\" wants a link to Hen, found \"nest\"",
    };
    // Loading goes on despite the faults, and a field whose value was refused keeps its default
    // from the class, here 1.
    EXPECT_EQ(loadTemplate<Hen>("tests/duck")->m_fWeight, 1);
    // The order of the faults is left open, but a missing or repeated one still fails, because a
    // permutation needs the same entries equally often.
    EXPECT_TRUE(std::ranges::is_permutation(takeFaults(), faults));
}

static void expectNear(vec3 found, vec3 wanted)
{
    EXPECT_LT(glm::length(found - wanted), 1e-5f) << found.x << ' ' << found.y << ' ' << found.z;
}

TEST_F(Layer, keepsTheAnglesThatWereSet)
{
    const Ref<Object> pan = newObject("pan"), food = newObject("food", pan);
    pan->angles.x = -30;
    // Angles are brought into one turn: -30 becomes 330, and 330 + 45 = 375 becomes 15.
    EXPECT_EQ(pan->angles.x, 330);
    pan->angles.x += 45;
    EXPECT_EQ(pan->angles.x, 15);

    pan->position  = {1, 2, 3};
    pan->angles    = {90, 20, 30};    // here no angle can be told from the pose
    pan->scale     = {2, 2, 2};
    food->position = {0, 0, 1};
    // One unit along z, doubled by the pan's size and tipped down, is 2 below the pan: (1, 2 - 2,
    // 3). Leaving the pan and coming back must then keep this place.
    expectNear(food->worldPosition(), {1, 0, 3});    // x tips +z downwards
    food->setParent({});
    expectNear(food->position, {1, 0, 3});
    expectNear(food->scale, {2, 2, 2});
    food->setParent(pan);
    expectNear(food->position, {0, 0, 1});
    EXPECT_EQ(pan->angles.z, 30);

    pan->scale.y = 0;
    // The pan is now flat along its own y, so the way back into it must not divide by that 0. The
    // point can still be reached: it lies 2 away along the pan's z.
    food->setWorldPosition({1, 0, 3});
    expectNear(food->worldPosition(), {1, 0, 3});
}

TEST_F(Layer, movesByItself)
{
    const Ref<Hen> hen  = Layer::hen();
    const auto     says = [&](const char* word) { return Call<>(hen.get(), [word] { s_diary += word; }); };
    moveTo(hen->object, {9, 9, KEEP}, 1, Ease::LINEAR, says("never, "));
    // Replaces the move above as a whole: its end is never called, and y stays at 0 because KEEP
    // goes by the present position, not by the older target of 9.
    moveTo(hen->object, {4, KEEP, KEEP}, 0.1f, Ease::LINEAR, says("there, "));
    hen->object->angles.y = 350;
    turnTo(hen->object, {KEEP, 10, KEEP}, 0.1f, Ease::LINEAR, says("turned, "));
    // Half of 0.1 s: x is at 2 of 4, and the turn from 350 to 10 has done 10 of its 20 degrees.
    // The 0.06 s further down pass the end, where the target must be met exactly.
    runFrame(0.05f);
    expectNear(hen->object->position, {2, 0, 0});
    EXPECT_NEAR(hen->object->angles.y, 0, 1e-3f) << "the shorter way";
    diary();
    runFrame(0.06f);
    EXPECT_EQ(hen->object->position, vec3(4, 0, 0));
    EXPECT_EQ(diary(), "there, turned, ");
}

static Routine lay(Ref<Hen> hen, float rest)
{
    ++hen->m_iEggs;
    co_await seconds(rest);
}

static Routine layThree(Ref<Hen> hen)
{
    struct Goodbye {
        Ref<Hen> hen;
        // Runs when the routine ends in whatever way: at its last line, by a fault or by being
        // stopped. It needs the hen, so routines have to be ended before their owner is freed.
        ~Goodbye() { s_diary += hen->m_sName + " rests, "; }    // with her still there
    } goodbye{hen};
    co_await lay(hen, 0);
    co_await lay(hen, 0.1f);
    co_await until([hen] { return hen->m_fWeight > 1; });
    co_await lay(hen, 0);
    hen->object->need("another egg");
}

TEST_F(Layer, spreadsWorkOverFrames)
{
    const Ref<Hen> hen   = Layer::hen();
    hen->m_fWeight       = 1;
    const Running laying = run(hen, layThree(hen));
    // A rest of 0 still costs a frame, so the eggs come in frames one and two. The rest of 0.1 s
    // then takes two frames of 0.06 s, after which her weight of 1 holds back the third.
    for (int eggs : {0, 1, 2, 2, 2}) {    // none before her start
        EXPECT_EQ(hen->m_iEggs, eggs);
        runFrame(0.06f);
    }
    EXPECT_TRUE(laying);
    hen->m_fWeight = 2;
    runFrame(0.06f);
    runFrame(0.06f);
    EXPECT_EQ(hen->m_iEggs, 3);
    EXPECT_FALSE(laying);
    EXPECT_EQ(takeFaults(), std::vector<std::string>{"Hen(Clone): Hen, routine: Hen(Clone) has no \"another egg\""});
}

TEST_F(Layer, endsRoutinesWithTheirOwner)
{
    const Ref<Hen> rosa = Layer::hen(), berta = Layer::hen();
    rosa->m_sName = "Rosa";
    runFrame(0.02f);
    Running laying = run(rosa, layThree(rosa));
    // The returned Running is dropped, and the routine goes on all the same: "Berta rests" comes
    // only when she is destroyed.
    run(berta, layThree(berta));
    diary();
    laying.stop();
    EXPECT_FALSE(laying);
    runFrame(0.02f);
    EXPECT_EQ(diary(), "Rosa rests, ");
    berta->m_funcFrame = {berta.get(), [berta] { destroy(berta->object); }};
    runFrame(0.02f);
    // The routine is unwound before destroyed() is called, so "rests" comes before "leaves".
    EXPECT_EQ(diary(), "Berta rests, Berta leaves Berta, ");
}

TEST_F(Layer, letsBodiesFall)
{
    const Ref<Hen>    hen    = Layer::hen();
    const Ref<Object> ground = newObject("ground");
    ground->position         = {0, -3, 0};
    ground->add<Box>()->size = {10, 2, 10};
    hen->object->add<Box>();
    hen->object->add<Body>();
    hen->object->angles.y = 90;
    runFrame(0.02f);
    diary();
    // The ground is 2 high around y = -3, so its top is at -2, and a box with a half height of 0.5
    // comes to rest at -1.5. One second is enough for the fall.
    for (int i = 0; i < 50; ++i) runFrame(0.02f);
    EXPECT_EQ(diary(), "Berta lands on ground, ");
    EXPECT_NEAR(hen->object->position.y, -1.5f, 0.05f);
    EXPECT_NEAR(hen->object->angles.y, 90, 1);

    const Ref<Object> broom = newObject("broom");
    broom->add<Box>();
    broom->add<Body>()->isKinematic = true;
    for (int i = 0; i < 20; ++i) {
        // 0.2 in 0.02 s is a speed of 10, which a kinematic body gets from its changing position
        // alone. It meets the hen at about x = -1, where the two half widths of 0.5 touch.
        broom->position = {-3 + 0.2f * float(i), -1.5f, 0};
        runFrame(0.02f);
    }
    EXPECT_EQ(diary(), "Berta bumps into broom, ");
    EXPECT_GT(hen->object->get<Body>()->velocity.x, 5) << "what the game moves gives its speed";

    hen->object->position = {0, 20, 0};
    runFrame(0.02f);
    // A place set by code must be taken over by the body; one frame of falling costs far less than
    // 1.
    EXPECT_GT(hen->object->position.y, 19);
}

TEST_F(Layer, endsTheOldSceneBeforeTheNewOne)
{
    loadScene("tests/yard");
    runFrame(0.02f);
    // The old Anna still has her start in the frame that was asked to load, then leaves before the
    // new one is created. Loading the scene that is already there builds it afresh.
    EXPECT_EQ(diary(), "Anna starts, Anna leaves Anna, Anna created, ");
}
