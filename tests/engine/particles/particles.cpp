#include "engine/Component.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include <glm/geometric.hpp>
#include <gtest/gtest.h>

namespace {
Ref<ParticleSystem> spawn(const std::string& words)
{
    static int        made = 0;
    const std::string path = fmt::format("test/particles{}", ++made);
    addContent(path, "ParticleSystem: {silhouette: ball, " + words + "}");
    return copy(loadTemplate<ParticleSystem>(path));
}

void pass(float seconds, int fps = 60)
{
    for (int i = 0; i < int(seconds * float(fps) + 0.5f); ++i) runFrame(1.f / float(fps));
}
}

TEST(Particles, playAtOnceAndStopOnlyWithTheLastOne)
{
    const auto drops = spawn("rate: 10, length: 1, loop: yes, life: 0.5");
    EXPECT_TRUE(drops->isPlaying() && drops->isAlive());
    pass(1.25f);
    EXPECT_EQ(drops->particleCount(), 5);

    const auto before = drops->dabs();
    drops->play();
    EXPECT_EQ(drops->dabs(), before) << "playing again does no harm";
    drops->pause();
    pass(1);
    EXPECT_TRUE(drops->isPaused() && drops->isAlive() && !drops->isPlaying());
    EXPECT_EQ(drops->dabs(), before);

    drops->play();
    drops->stop();
    pass(0.2f);
    EXPECT_FALSE(drops->isStopped()) << "what lives ends its life";
    pass(0.4f);
    EXPECT_TRUE(drops->isStopped() && !drops->isAlive());

    drops->play();
    pass(0.1f);
    EXPECT_GT(drops->particleCount(), 0);
    drops->object->setActive(false);
    EXPECT_FALSE(drops->isAlive()) << "or a hidden effect would never remove itself";
}

TEST(Particles, areAsManyAsTheNumbersSayAtAnyFrameRate)
{
    const struct {
        const char* words;
        int         born;
    } cases[] = {
        {"count: 7", 7},
        {"count: 7, most: 3", 3},
        {"count: 7, most: 0", 0},
        {"rate: 7, length: 0.42", 3},
        {"rate: 1, length: 0.1", 1},
        {"rate: -5, length: 1", 0},
        {"count: 2, length: 0.45, loop: yes", 6},
    };
    for (const int fps : {60, 13})
        for (const auto& c : cases) {
            const auto system = spawn(std::string("life: 9, ") + c.words);
            pass(1, fps);
            EXPECT_EQ(system->particleCount(), c.born) << c.words << " at " << fps;
        }
}

TEST(Particles, aLoopingCrownNeverFlickers)
{
    const auto flames = spawn("count: 14, life: 0.3, length: 0.3, loop: yes");
    for (int i = 0; i < 600; ++i) {
        runFrame(1 / 60.f + float(i % 7) * 0.003f);
        ASSERT_EQ(flames->particleCount(), 14) << "frame " << i;
    }
}

TEST(Particles, flyFallAndGrowByTheirOwnValuesNotByTheObjectsScale)
{
    const auto drop     = spawn("count: 1, life: 2, size: [0, 4, 0], speed: 8, fall: 2, round: 1, colours: ['#FF0000', '#0000FF']");
    drop->object->scale = vec3(5);
    drop->rotation      = 3.14159265f / 2;
    pass(1);

    const Dab dab = drop->dabs().at(0);
    EXPECT_NEAR(glm::length(vec2(dab.place.x, dab.place.z)), 5, 1e-3) << "the scale says where it appears";
    EXPECT_NEAR(dab.place.y, 8 * 0.75 - 1, 1e-3);
    EXPECT_NEAR(dab.size, 4, 1e-3);
    EXPECT_NEAR(dab.turn, 90, 1e-3);
    EXPECT_NEAR(dab.colour.r, 0.5, 1e-3);

    setTimeScale(0);
    pass(1);
    EXPECT_EQ(drop->dabs().at(0), dab);
}

TEST(Particles, valuesChangeWhileItPlays)
{
    const auto system = spawn("rate: 1, length: 9, life: 9, size: 1");
    pass(0.5f);
    system->size.value = 3;
    system->inWorld    = true;
    pass(1);
    system->object->position.x = 10;

    const auto dabs = system->dabs();
    ASSERT_EQ(dabs.size(), 2u);
    EXPECT_EQ(vec2(dabs[0].size, dabs[0].place.x), vec2(1, 10)) << "born before: it keeps its size and follows";
    EXPECT_EQ(vec2(dabs[1].size, dabs[1].place.x), vec2(3, 0));

    system->rate = 60;
    system->most = 12;
    pass(1);
    EXPECT_EQ(system->particleCount(), 12);

    const auto fountain = spawn("rate: 10, length: 0.5, loop: yes, life: 1, speed: 0");
    pass(0.2f);
    fountain->speed.value = 100;
    fountain->life.value  = 0.2f;
    pass(1.2f);
    EXPECT_LE(fountain->particleCount(), 3);
    EXPECT_GT(fountain->dabs().at(0).place.y, 1);
    fountain->loop = false;
    pass(0.8f);
    EXPECT_TRUE(fountain->isStopped()) << "it ends with its pass";
}

TEST(Particles, theMostColourfulGivenColourCounts)
{
    const vec4 own(0, 1, 0, 1), white(1), black(0, 0, 0, 1), grey(0.5f, 0.5f, 0.5f, 1), pale(1, 0.9f, 0.8f, 1), red(1, 0, 0, 1);
    const struct {
        vec4 start, tint, seen;
    } cases[] = {{white, white, own}, {black, white, own}, {black, pale, pale}, {red, pale, red}, {pale, red, red}, {grey, white, grey}};

    const auto system = spawn("count: 1, colours: '#00FF00'");
    pass(0.1f);
    for (const auto& c : cases) {
        system->startColour = c.start;
        system->tint        = c.tint;
        EXPECT_EQ(system->dabs().at(0).colour, c.seen) << "case " << &c - cases;
    }
}

TEST(Particles, leaveTheGamesDiceAlone)
{
    const float first = Dice(5).fraction(0, 1);
    gameDice().seed(5);
    spawn("count: 9, spread: 50, speed: [1, 9]");
    pass(0.1f);
    EXPECT_EQ(randomFloat(0, 1), first);
}

TEST(Particles, wrongWordsAreToldAndOutlinesHaveHoles)
{
    spawn("life: [3, 1], size: [1, big], colours: '#12345G'");
    EXPECT_EQ(takeFaults().size(), 3u);

    const Silhouette& ring = *silhouetteNamed("ring");
    EXPECT_NEAR(ring.distanceFrom({0, 0}), 0.31, 0.01);
    EXPECT_NEAR(ring.distanceFrom({0.385f, 0}), -0.075, 0.01);
}
