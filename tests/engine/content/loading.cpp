// Reading in the background, and letting go again.
#include "engine/content/Templates.hpp"
#include "engine/device/Loaded.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/world/Work.hpp"
#include "tests/Watcher.hpp"
#include <gtest/gtest.h>

struct Shed : Component {
    Template<>       spare;
    List<Template<>> stock;
    int              nails = 0;
};
CONTENT(Shed, spare, stock, nails);

namespace {
// Many shapes that are all different, so that none is found made.
std::string heap(const std::string& name, int count)
{
    static int  made  = 0;
    std::string words = "{";
    for (int i = 0; i < count; ++i) words += fmt::format("{} {}: {{ball: {}, colour: coral}}, ", name, i, 2 + 0.001 * made++);
    return words + "}";
}

size_t corners(Ref<Object> tree)
{
    size_t all = 0;
    tree->forEach<Renderer>([&](Renderer& renderer) { all += renderer.shape->corners.size(); });
    return all;
}

// No frame does much, and each one shows. Gives their number.
int framesUntil(float end, auto progress)
{
    int frames = 0;
    for (float before = progress(); progress() < end && frames < 1000; before = progress(), ++frames) {
        const size_t counted = workCounted();
        runFrames(1);
        EXPECT_LT(workCounted() - counted, 1000u) << "frame " << frames;
        EXPECT_GT(progress(), before) << "frame " << frames;
    }
    return frames;
}

void freeNow()
{
    freeUnused();
    EXPECT_TRUE(isFreeingUnused());
    runFrames(1);
    EXPECT_FALSE(isFreeingUnused());
}

struct Background : testing::Test {
    void SetUp() override
    {
        addContent("first", "{ball: 1, colour: coral}");
        loadTemplate("first");    // the models' common words are at hand
        addContent("pile", "model: " + heap("pebble", 40));
        addContent("scenes/Yard", "stones: " + heap("stone", 40) + "\nshed: {Shed: {spare: pile}}");
    }
};
}

TEST_F(Background, aSceneIsReadLittleByLittleWithAllThatItLinksTo)
{
    SceneLoad yard = prepareScene("Yard");
    EXPECT_GT(framesUntil(SceneLoad::READY, [&] { return yard.progress(); }), 5);
    runFrames(3);
    EXPECT_EQ(yard.progress(), SceneLoad::READY);
    EXPECT_FALSE(findObject("stones"));

    const size_t counted = workCounted();
    yard.activate();
    runFrames(1);
    EXPECT_EQ(workCounted(), counted) << "nothing was left to do";
    EXPECT_EQ(findObject("stones")->childCount(), 40);
    EXPECT_GT(corners(findComponent<Shed>()->spare), 0u);
}

TEST_F(Background, aSceneHurriesWhenItIsWaitedFor)
{
    SceneLoad yard = prepareScene("Yard");
    runFrames(2);
    yard.activate();
    runFrames(2);
    EXPECT_TRUE(yard.isDone());
}

TEST_F(Background, oneModelIsSpreadOverFramesToo)
{
    const TemplateLoad pile("pile");
    EXPECT_FALSE(pile.loaded());
    EXPECT_GT(framesUntil(1, [&] { return pile.progress(); }), 3);
    addContent("twin", "{like: pile, glossy: yes}");
    EXPECT_EQ(corners(pile.loaded()), corners(loadTemplate("twin"))) << "made in one go";

    const TemplateLoad missing("no such thing");
    EXPECT_TRUE(missing.isDone() && !missing.loaded());
}

TEST_F(Background, whatIsHalfReadComesWholeWhenItIsAskedFor)
{
    addContent("hen", "{Shed: {spare: egg cup}, feathers: " + heap("feather", 20) + "}");
    addContent("egg cup", "{Shed: {spare: hen}, chips: " + heap("chip", 20) + "}");
    const TemplateLoad hen("hen");
    for (int frame = 0; frame < 100 && loadedTemplates() < 3; ++frame) runFrames(1);
    ASSERT_FALSE(hen.isDone());

    const Template<Shed> cup = loadTemplate<Shed>("egg cup");
    EXPECT_EQ(cup->object->need("chips")->childCount(), 20);
    EXPECT_EQ(cup->spare->need<Shed>()->spare.get(), cup->object);
    EXPECT_EQ(hen.loaded(), cup->spare);
}

TEST_F(Background, freeingWaitsForReadingsAndAForgottenSceneLeavesNothing)
{
    addContent("scenes/Plot", "shed: {Shed: {spare: pile}}");
    SceneLoad plot = prepareScene("Plot");
    runFrames(2);
    plot = nullptr;
    freeUnused();
    runFrames(1);
    EXPECT_TRUE(isFreeingUnused());
    runFrames(100);
    EXPECT_FALSE(isFreeingUnused());
    EXPECT_EQ(loadedTemplates(), 0u);
}

TEST(Freeing, keepsOnlyTheTemplatesThatAreHeld)
{
    for (const char* const name : {"held", "linked", "in the scene", "in a held scene", "put in by code", "dropped", "linked by dropped"})
        addContent(name, "Shed:");
    addContent("by a part", "door: {Shed: {stock: [linked]}}");
    addContent("dropped", "Shed: {spare: linked by dropped}");
    addContent("its own", "{Shed: {spare: door}, door: {at: [1, 0, 0]}}");
    addContent("hen", "Shed: {spare: egg cup}");
    addContent("egg cup", "Shed: {spare: hen}");
    addContent("scenes/Yard", "shed: {shown: no, Shed: {spare: in the scene}}");
    addContent("scenes/Next", "shed: {Shed: {spare: in a held scene}}");
    loadScene("Yard");
    const SceneLoad next = prepareScene("Next");
    runFrames(3);

    static Template<Shed> held;
    held                  = loadTemplate<Shed>("held");
    held->nails           = 7;
    held->spare           = loadTemplate("put in by code");
    const Template<> door = loadTemplate("by a part")->need("door");

    const struct {
        const char* name;
        bool        stays;
        Ref<Object> seen = loadTemplate(name);
    } cases[] = {
        {"held", true},     {"put in by code", true},     {"by a part", true},
        {"linked", true},   {"in the scene", true},       {"in a held scene", true},
        {"dropped", false}, {"linked by dropped", false}, {"its own", false},
        {"hen", false},     {"egg cup", false},
    };
    freeNow();
    for (const auto& c : cases) EXPECT_EQ(bool(c.seen), c.stays) << c.name;
    EXPECT_EQ(loadTemplate<Shed>("held")->nails, 7);
    EXPECT_TRUE(loadTemplate<Shed>("dropped")->spare) << "it is read anew";

    held = {};
    freeNow();
    EXPECT_EQ(loadTemplate<Shed>("held")->nails, 0);
}

TEST(Freeing, keepsOnlyThePicturesThatAreUsedAndMakesNoShapeTwice)
{
    addContent("painted", "{ball: 1, colour: coral, Renderer: {texture: {name: brown, times: [0.8, 0.7, 0.6]}}}");
    const auto paintedShape = [] {
        const Ref<Renderer> renderer = loadTemplate("painted")->getBelow<Renderer>();
        return &inPalette(*renderer->shape, loadTemplate<Renderer>("painted")->texture);
    };
    const Shape* const shape = paintedShape();
    const Sprite       held  = loadSprite("marks/tick");
    const Ref<Object>  shown = copy<Object>(loadTemplate("sprites/marks/lock"));
    const Texture      gone  = loadTexture("rewards/coin");
    loadTemplate("sprites/rewards/gift");
    ASSERT_EQ(loadedSprites(), 4u);

    freeNow();
    EXPECT_EQ(loadedSprites(), 2u);
    EXPECT_TRUE(gone.isOnlyUser()) << "by this, drawing knows that it may drop its own copy";
    EXPECT_EQ(loadSprite("marks/tick"), held);
    EXPECT_EQ(loadSprite("marks/lock"), shown->need<Renderer>()->sprite);
    EXPECT_EQ(paintedShape(), shape);
}
