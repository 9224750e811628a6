// Finding things, their life, and their places.
#include "tests/Watcher.hpp"
#include <glm/gtc/quaternion.hpp>

// Adds the switching, pausing and focus calls to what a Watcher notes. Frames are counted instead
// of noted, so the notes do not depend on how many were run.
class NightLight : public Watcher {
public:
    int m_iFrames = 0;

    void frame() override { ++m_iFrames; }
    void switchedOn() override { note("on"); }
    void switchedOff() override { note("off"); }
    void paused(bool isPaused) override { note(isPaused ? "paused" : "resumed"); }
    void focused(bool hasFocus) override { note(hasFocus ? "focused" : "unfocused"); }
};
CONTENT(NightLight, inherited<Watcher>);

// Burns only when it has been given something to light.
class Matchstick : public NightLight {
public:
    Ref<Object> m_objCandle;

    void created() override
    {
        // Replaces Watcher's created() without calling it, so a Matchstick leaves no "created" in
        // the notes. Links from content are already filled here; those set by code after add()
        // come too late.
        if (!m_objCandle) destroy(this);
    }
};
CONTENT(Matchstick, inherited<NightLight>, m_objCandle);

template <class T> static std::string namesOf(const List<Ref<T>>& all)
{
    std::string names;
    // objectOf() lets the same loop take objects and components; a component gives the name of its
    // object, which therefore appears twice if it holds two.
    for (const Ref<T>& one : all) names += objectOf(*one).name + ' ';
    return names;
}

TEST(Objects, areFoundInEveryWay)
{
    // Three objects are called "lid": one in the hidden box, one at the top and one on the jar.
    // The box and the jar share a tag and a component, so the searches below show whether hidden
    // ones count.
    const Ref<Object> shed = copyOf("Watcher: [{}, {}]\n"
                                    "box:   {shown: no, tag: Tin, NightLight: , lid: {tag: deep}}\n"
                                    "lid:   {tag: near}\n"
                                    "shelf: {jar: {tag: Tin, NightLight: , lid: {tag: on the jar}}}\n");
    // child() looks one level down, while need() searches the whole tree: the jar sits inside the
    // shelf, so child("jar") finds nothing.
    const Ref<Object> box = shed->child("box"), jar = shed->need("jar");
    EXPECT_EQ(shed->child("lid")->tag, "near");
    EXPECT_EQ(shed->find("lid")->tag, "deep") << "depth first, hidden ones too";
    EXPECT_EQ(shed->find("shelf/jar/lid")->tag, "on the jar");
    EXPECT_FALSE(shed->child("jar"));
    EXPECT_FALSE(jar->find("jar")) << "the root itself is not compared";
    EXPECT_EQ(jar->root(), shed);
    EXPECT_TRUE(jar->isIn(shed));
    EXPECT_EQ(namesOf(shed->children()), "box lid shelf ");
    EXPECT_EQ(shed->childAt(shed->childCount() - 1), jar->parent());
    EXPECT_THROW(shed->childAt(3), Fault);

    EXPECT_EQ(findObject("lid")->tag, "deep");
    EXPECT_EQ(findObject("lid", Among::ACTIVE)->tag, "near");
    // The box has the same tag and comes first, but it is hidden. Searches by tag and by component
    // through the scene pass over it, unlike findObject() without Among::ACTIVE.
    EXPECT_EQ(findTagged("Tin"), jar);
    EXPECT_EQ(namesOf(findComponents<NightLight>()), "jar ");

    EXPECT_EQ(shed->getAll<Watcher>().size(), 2u);
    // NightLights count as Watchers, and the hidden box is included. The root is named twice for
    // its two Watchers.
    EXPECT_EQ(namesOf(shed->getAllBelow<Watcher>()), "thing(Clone) thing(Clone) box jar ");
    EXPECT_EQ(shed->getBelow<NightLight>()->object, box.get());
    EXPECT_EQ(shed->getBelow<NightLight>(Among::ACTIVE)->object, jar.get());
    EXPECT_EQ(jar->need("lid")->getAbove<NightLight>()->object, jar.get());
    EXPECT_TRUE(box->need("lid")->tree(Among::ACTIVE).empty()) << "below a hidden one";
    // The five are the root, the near lid, the shelf, the jar and its lid; the hidden box and the
    // lid in it are left out.
    EXPECT_EQ(loadTemplate("tests/thing")->tree(Among::ACTIVE).size(), 5u) << "a template answers as its copy would";

    destroy(jar->get<NightLight>());
    EXPECT_FALSE(jar->get<NightLight>());
    // Until the frame ends, a destroyed component is passed over by get() but can still be reached
    // with getEvenLeaving().
    EXPECT_TRUE(isLeaving(jar->getEvenLeaving<NightLight>()));
    runFrames(1);
    EXPECT_FALSE(jar->getEvenLeaving<NightLight>());
}

TEST(Objects, restWhileHiddenOrSwitchedOff)
{
    const Ref<Object> bag   = copyOf("shown: no\nlight: {}");
    const auto        light = bag->need("light")->add<NightLight>();
    runFrames(2);
    // Nothing is noted, not even "created": a component added below a hidden object waits for its
    // first showing.
    EXPECT_EQ(Watcher::notes(), "");
    // shown() is the object's own switch, while active() also asks those above it, here the hidden
    // bag.
    EXPECT_TRUE(light->object->shown() && !light->object->active());

    bag->setActive(true);
    bag->setActive(false);
    runFrames(2);
    EXPECT_EQ(Watcher::notes(), "light created, light on, light off, ") << "shown and hidden in one go: no start";

    bag->setActive(true);
    runFrames(2);
    light->enabled = false;
    // Setting the same value again must not note a second "off". The two frames while it is off
    // are not counted, so m_iFrames stays at 2, and switching on again brings no second start.
    light->enabled = false;
    runFrames(2);
    light->enabled = true;
    EXPECT_EQ(light->m_iFrames, 2);
    EXPECT_EQ(Watcher::notes(), "light on, light starts, light off, light on, ");

    tellPaused(true);
    tellFocused(true);
    light->enabled = false;
    // The copy takes over enabled = false, so "on" is not noted for it, yet it is created at once
    // and started in the next frame. That start comes before the end of the frame, where the
    // destroyed light goes off.
    EXPECT_FALSE(copy(light)->enabled);
    light->enabled = true;
    destroy(light);
    runFrames(1);
    EXPECT_EQ(Watcher::notes(), "light paused, light focused, light off, light(Clone) created, light on, "
                                "light(Clone) starts, light off, light destroyed, ");
}

TEST(Objects, thatLeaveAsTheyAreMadeNeverStart)
{
    const auto match = newObject("match")->add<Matchstick>();
    EXPECT_FALSE(match) << "added by code, it finds its fields empty";
    // Until the frame ends, a leaving component may still be written to. Its get() is null after
    // the frames below.
    match->m_objCandle = newObject("candle");    // too late, but no fault
    runFrames(2);
    EXPECT_EQ(Watcher::notes(), "match destroyed, ");
    EXPECT_FALSE(match.get());
}

TEST(Objects, takeAlongTheChildrenThatTheyHaveAtTheEnd)
{
    const Ref<Object> loaf = copyOf("slice: {Watcher: , crust: {}, crumb: {}}\nheel: {Watcher: }"), plate = newObject("plate");
    runFrames(1);
    Watcher::notes();
    const Ref<Object> crumb = loaf->need("crumb");
    destroy(crumb);
    destroy(loaf);
    const Ref<Object> slice = loaf->need("slice");
    // The loaf is already leaving, but what goes with it is decided at the end of the frame. The
    // slice moves out in time and keeps its crust and its Watcher; the crumb was destroyed itself
    // and goes all the same.
    slice->setParent(plate);
    runFrames(1);
    EXPECT_EQ(Watcher::notes(), "heel destroyed, ");
    EXPECT_EQ(namesOf(plate->tree(Among::ACTIVE)), "plate slice crust ");
    EXPECT_TRUE(slice->get<Watcher>());
    EXPECT_FALSE(loaf.get() || crumb.get());
}

TEST(Objects, hearMessagesByName)
{
    const Ref<Object> bell = copyOf("called: bell\nWatcher:\nnear: {NightLight: }\nfar: {shown: no, Watcher: }");
    Watcher::notes();
    // Ring takes no argument, so the one sent along is dropped. A name that no component knows is
    // passed over without a fault.
    bell->sendMessage("Ring", "an argument that nobody wants");
    bell->sendMessage("Nobody knows this one");
    bell->sendMessage("Say", "hello");
    bell->sendMessage("Greet", bell->need("far"));
    // true reaches Count as the number 1. The tree call leaves out "far", which is hidden,
    // although Greet could be given that object as an argument.
    bell->sendMessageToTree("Count", true);
    EXPECT_EQ(Watcher::notes(), "bell(Clone) rings, bell(Clone) says hello, bell(Clone) greets far, bell(Clone) counts 1, near counts 1, ");
    // A wrong kind of argument is told as a fault and does not throw at the sender.
    bell->sendMessage("Count", "three");
    EXPECT_EQ(takeFaults(), std::vector<std::string>{"bell(Clone): Watcher, Count: it wants a number, and was given a text"});
}

TEST(Objects, arePlacedInTheWorld)
{
    const Ref<Object> table =
        copyOf("{at: [10, 0, 0], turn: [0, 90, 0], size: 2, cup: {at: [0, 0, 1], turn: [30, 0, 0], size: [1, 2, 3]}}");
    const Ref<Object> cup = table->need("cup");
    // One unit along z is doubled by the table's size and turned by 90 degrees onto x: 10 + 2 =
    // 12. Directions, further down, are turned but not scaled.
    EXPECT_TRUE(isNear(cup->worldPosition(), {12, 0, 0}));
    EXPECT_TRUE(isNear(cup->worldAngles(), {30, 90, 0}));
    EXPECT_TRUE(isNear(cup->worldScale(), {2, 4, 6}));
    EXPECT_TRUE(isNear(table->toWorld({0, 1, 1}), {12, 2, 0}));
    EXPECT_TRUE(isNear(table->toLocal({12, 2, 0}), {0, 1, 1}));
    EXPECT_TRUE(isNear(table->directionToWorld({0, 0, 1}), {1, 0, 0}));
    EXPECT_TRUE(isNear(table->directionToLocal({1, 0, 0}), {0, 0, 1}));

    // KEEP leaves the world's x and z as they are. A height of 4 in the world is 2 on a table of
    // size 2, and 135 degrees less the table's 90 leaves 45.
    cup->setWorldPosition({KEEP, 4, KEEP});
    cup->setWorldAngles({KEEP, 135, KEEP});
    EXPECT_TRUE(isNear(cup->position, {0, 2, 1}));
    EXPECT_TRUE(isNear(cup->angles, {30, 45, 0}));
    cup->lookAt({12, 9, 5});
    EXPECT_TRUE(isNear(cup->directionToWorld({0, 0, 1}), glm::normalize(vec3(0, 1, 1))));

    quat tilted = turnAbout({0, 1, 0}, 40) * turnAbout({1, 0, 0}, 50);
    // Leaves w and y, both shrunk by the cosine of 25 degrees. Brought back to length 1 they are a
    // plain turn of 40 degrees about y.
    tilted.x = tilted.z = 0;
    cup->setRotation(tilted);
    EXPECT_TRUE(isNear(cup->angles, {0, 40, 0})) << "a turn is brought to length 1";

    const Ref<Object> arrow = newObject("arrow", newObject("unturned"));
    arrow->angles           = {90, 0, 20};
    // 20 + 1075 is three full turns and 15 degrees. With x at 90, y and z cannot be told apart
    // from the pose, so the exact result shows that the angles are not worked out from it.
    arrow->setWorldAngles({KEEP, KEEP, arrow->worldAngles().z + 1075});
    EXPECT_EQ(vec3(arrow->worldAngles()), vec3(90, 0, 15));
}

TEST(Objects, keepTheirPoseUnderANewParent)
{
    struct {
        const char *what, *parent, *child;
    } cases[] = {
        {"turned and scaled", "{at: [1, 2, 3], turn: [10, 20, 30], size: 2}", "{at: [4, 5, 6], turn: [70, 80, 200], size: [1, 2, 3]}"},
        {"an uneven parent", "{size: [2, 4, 8]}", "{at: [4, 5, 6], turn: [0, 90, 0]}"},
        {"a mirroring parent", "{turn: [0, 30, 0], size: [-1, 1, 1]}", "{at: [4, 5, 6], turn: [0, 10, 20]}"},
        {"a mirrored child", "{turn: [0, 30, 0]}", "{size: [1, -1, 1]}"},
        {"a child of no size", "{turn: [0, 30, 0], size: 2}", "{at: [1, 1, 1], turn: [20, 0, 0], size: 0}"},
    };
    for (const auto& c : cases) {
        const Ref<Object> parent = copyOf(c.parent), child = copyOf(c.child);
        // A point away from the child's middle shows faults in place, turn and size together,
        // without asking which numbers of its own the child ends up with.
        const vec3        corner = child->toWorld({1, 2, 3}), turn = child->worldAngles();
        child->setParent(parent);
        EXPECT_TRUE(isNear(child->toWorld({1, 2, 3}), corner)) << c.what;
        child->setParent({});
        EXPECT_TRUE(isNear(child->toWorld({1, 2, 3}), corner)) << c.what;
        // With no size, every point of the child falls on its middle, so the turn is checked by
        // itself. It is compared by what it does to a vector, as different angles can mean the
        // same turn.
        if (child->scale == vec3(0)) {
            EXPECT_TRUE(isNear(quatOf(child->angles) * vec3(1, 2, 3), quatOf(turn) * vec3(1, 2, 3)));
        }
    }
    const Ref<Object> window = copyOf("{size: 0}"), label = copyOf("{size: 3}");
    label->setParent(window);
    // A parent of size 0 offers nothing to divide by, so the label keeps its own scale.
    EXPECT_EQ(label->scale, vec3(3)) << "it shows when the window has grown";
    label->position = {1, 2, 3};
    // Unlike setParent(), moveInto() keeps the local numbers and lets the world place change: 5 +
    // 1 = 6.
    label->moveInto(copyOf("{at: [5, 0, 0]}"));
    EXPECT_EQ(label->worldPosition(), vec3(6, 2, 3));
}
