// What a person would see. No display is needed.
#include "engine/draw/Picture.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Mask.hpp"
#include "engine/look/Text.hpp"
#include "engine/world/Chance.hpp"
#include "engine/world/Scenes.hpp"
#include <gtest/gtest.h>

static constexpr int WIDTH = 568, HEIGHT = 320;

static const char* const TABLE = R"(
pivot: {turn: [330, 0, 0], eye: {at: [0, 0, 150], turn: [0, 180, 0], tag: MainCamera, Camera: {layers: [0]}}}
front: {at: [0, 0, -50], Camera: {flat: yes, layers: [13], order: 1}}
ball:  {at: [10, 0, 0], ball: 4, colour: '#E02020'}
box:   {at: [-10, 0, 0], box: [4, 4, 4], colour: '#2030E0'}
card:  {layer: 13, shown: no, Quad: {size: [1200, 700], colour: '#20E040'}}
)";

static Pixels look(Quality quality = {})
{
    runFrame(1 / 60.f);
    drawPicture(WIDTH, HEIGHT, quality);
    return readPicture();
}

static glm::ivec3 channels(uint32_t colour) { return {colour & 255, colour >> 8 & 255, colour >> 16 & 255}; }

static glm::ivec3 seenAt(const Pixels& picture, vec3 place)
{
    const vec2 at = vec2(Camera::main()->toScreen(place)) / screenSize * vec2(picture.width, picture.height);
    return channels(picture.at(int(at.x), picture.height - 1 - int(at.y)));
}

static std::string nameOf(glm::ivec3 seen)
{
    if (seen.r > seen.g + 60 && seen.r > seen.b + 60) return "red";
    if (seen.b > seen.r + 60) return "blue";
    return seen.g > seen.r + 40 ? "green" : seen.r < 30 ? "black" : "wall";
}

// What is seen at the ball's place, in the middle and at the box's place.
static std::string sight()
{
    const Pixels picture = look();
    return nameOf(seenAt(picture, {10, 0, 0})) + ' ' + nameOf(seenAt(picture, vec3(0))) + ' ' + nameOf(seenAt(picture, {-10, 0, 0}));
}

static int differences(const Pixels& one, const Pixels& other)
{
    int count = 0;
    for (size_t i = 0; i < one.rows.size(); ++i)
        count += glm::any(glm::greaterThan(glm::abs(channels(one.rows[i]) - channels(other.rows[i])), glm::ivec3(8)));
    return count;
}

static Ref<Object> add(const std::string& name, const std::string& text)
{
    addContent("tests/" + name, text);
    return copy(loadTemplate("tests/" + name));
}

struct Picture : testing::Test {
    Ref<Object> ball, box, card;

    void SetUp() override
    {
        addContent("tests/table", TABLE);
        loadScene("tests/table");
        runFrame(1 / 60.f);
        openNowhere();    // late on purpose: what is there already is found too
        ball = findObject("ball");
        box  = findObject("box");
        card = findObject("card");
    }
};

TEST_F(Picture, showsThingsWhereAndHowTheyAre)
{
    EXPECT_EQ(sight(), "red wall blue");
    ball->position = vec3(0);
    EXPECT_EQ(sight(), "wall red blue");
    ball->need<Renderer>()->texture = Texture({.name = "unripe", .colours = {{"all", {0.1f, 0.9f, 0.2f}}}});
    EXPECT_EQ(sight(), "wall green blue");
    ball->scale = {-1, 1, 1};
    EXPECT_EQ(sight(), "wall green blue");
    ball->scale = {1, 0, 1};
    EXPECT_EQ(sight(), "wall wall blue");
    box->need<Renderer>()->enabled = false;
    EXPECT_EQ(sight(), "wall wall wall");
    box->need<Renderer>()->enabled = true;
    EXPECT_EQ(sight(), "wall wall blue");
    destroy(box);
    EXPECT_EQ(sight(), "wall wall wall");
}

TEST_F(Picture, aMaskHidesWhatIsBehindItAndIsNotSeen)
{
    ball->position                 = {-10, 0, 0};
    ball->scale                    = vec3(2);
    ball->need<Renderer>()->shader = findShader(MASK_SHADER);
    EXPECT_EQ(sight(), "wall wall wall");
    ball->position = vec3(10, 0, 0);
    EXPECT_EQ(sight(), "wall wall blue");
}

TEST_F(Picture, camerasDrawTheirLayersOneOverTheOther)
{
    const Ref<Camera> front = Camera::drawing(13);
    card->setActive(true);
    EXPECT_EQ(sight(), "green green green");
    front->order = -1;
    EXPECT_EQ(sight(), "red green blue");
    Camera::main()->clears     = Clearing::COLOUR;
    Camera::main()->background = {0, 0, 0, 1};
    EXPECT_EQ(sight(), "red black blue");
    Camera::main()->clears = Clearing::SKY;
    EXPECT_EQ(sight(), "red wall blue");
    box->layer = 5;
    EXPECT_EQ(sight(), "red wall wall");
    front->order    = 1;
    front->viewport = {0.55f, 0, 0.45f, 1};
    EXPECT_EQ(sight(), "red wall green");
    front->enabled         = false;
    Camera::main()->farEnd = 100;
    EXPECT_EQ(sight(), "wall wall wall");
}

TEST_F(Picture, aSecondCameraDrawsOverTheSceneUnlessItClearsNothing)
{
    const Ref<Camera> second = copy(Camera::main(), findObject("pivot"));
    second->layers           = LayerMask::only(11);
    add("behind", "{layer: 11, at: [0, -10, -17], box: [20, 6, 1], colour: '#20E040'}");
    EXPECT_EQ(sight(), "green green green");
    second->clears = Clearing::NOTHING;
    EXPECT_EQ(sight(), "red green blue");
}

TEST_F(Picture, flatThingsGoByLayerThenOrderThenDepthAndModelsStandAmongThem)
{
    card->setActive(true);
    const Ref<Renderer> far = add("far", "{layer: 13, at: [0, 0, 276], Quad: {size: [50, 50], colour: '#E02020'}}")->need<Renderer>();
    EXPECT_EQ(sight(), "green green green");
    far->sortingOrder = 1;
    EXPECT_EQ(sight(), "green red green");
    card->need<Renderer>()->sortingLayer = SortingLayer::foreground;
    EXPECT_EQ(sight(), "green green green");
    add("model", "{layer: 13, at: [0, 0, -60], size: 30, ball: 1, colour: '#2030E0'}");
    EXPECT_EQ(sight(), "green blue green");
}

TEST_F(Picture, aModelFadesAsAWhole)
{
    const Ref<Object> egg =
        add("egg", "model: {yolk: {inside: {ball: 2, colour: '#20E040'}}, white: {outside: {ball: 4, colour: '#E02020'}}}");
    const glm::ivec3 solid = seenAt(look(), vec3(0));
    egg->forEach<Renderer>([](Renderer& part) { part.colour.a = 0.5f; });
    const glm::ivec3 halfway = (solid + glm::ivec3(vec3(Camera::SKY) * 255.f)) / 2;
    EXPECT_LT(glm::length(vec3(seenAt(look(), vec3(0)) - halfway)), 5);
}

TEST_F(Picture, aClearPartLetsTheRestOfItsModelShineThroughButNotItsOwnDrawings)
{
    const auto seenIn = [](const std::string& name, const std::string& clear, const std::string& more = "") {
        const std::string glass  = "jar: {ball: 4, colour: '#2020E0'" + clear + '}' + more;
        const Ref<Object> jar    = add(name, "model: {cherry: {ball: 2, colour: '#E02020'}, " + glass + '}');
        const glm::ivec3  colour = seenAt(look(), vec3(0));
        destroy(jar);
        return colour;
    };
    const glm::ivec3 cherry = seenIn("cherry", ", clear: 0.95"), closed = seenIn("closed", ""), half = seenIn("half", ", clear: yes");
    EXPECT_EQ(nameOf(cherry), "red");
    EXPECT_EQ(nameOf(closed), "blue");
    EXPECT_LT(glm::length(vec3(half - (cherry + closed) / 2)), 20);
    EXPECT_EQ(nameOf(seenIn("labelled", ", clear: yes", ", label: {disc: [3, 3], on: jar, colour: '#20E040'}")), "green");
}

TEST_F(Picture, thingsHaveALineAndAShadowUnlessTheyAreSwitchedOff)
{
    add("table", "{at: [0, -6, 0], box: [40, 2, 30], colour: '#F0F0F0'}");
    const Pixels whole              = look();
    ball->need<Renderer>()->outline = false;
    const Pixels withoutLine        = look();
    EXPECT_NEAR(differences(whole, withoutLine), 300, 150);
    ball->need<Renderer>()->shadow = false;
    EXPECT_GT(seenAt(look(), {5.5f, -4, -1}).g, seenAt(withoutLine, {5.5f, -4, -1}).g + 40);

    const int shade = seenAt(look(), {-15.5f, -4, -2}).g;
    ambientLight    = vec4(0.39f);
    EXPECT_LT(seenAt(look(), {-15.5f, -4, -2}).g, shade - 30);
}

TEST_F(Picture, aLineRunsWhereAThingStandsEvenOnAnEndlessFloor)
{
    const Ref<Object> floor = add("floor", "{at: [0, -3, 0], box: [40, 1, 30], colour: '#F0F0F0', outline: no}");
    const Pixels      near  = look();
    floor->scale.z          = 30;    // now it runs on behind the camera
    const Pixels endless    = look();
    for (int y = HEIGHT / 2; y < HEIGHT / 2 + 50; ++y) {
        const int x = int(Camera::main()->toScreen({-10, -2, 4}).x / screenSize.x * WIDTH);
        EXPECT_LT(glm::length(vec3(channels(near.at(x, y)) - channels(endless.at(x, y)))), 30) << y;
    }
}

TEST_F(Picture, showsEveryPropertyOfAMaterial)
{
    const Texture green({.name = "unripe", .colours = {{"all", {0.1f, 0.9f, 0.2f}}}});
    const Texture tick = loadSprite("marks/tick")->texture;
    // clang-format off
    const struct { const char* what; std::function<void(Renderer&)> change; } cases[] = {
        {"a rim",              [](Renderer& it) { it.setColour("_RimColor", {0, 0, 1, 1}); }},
        {"gloss",              [](Renderer& it) { it.shader = findShader("_quor/ktSpecular"); }},
        {"a coloured outline", [](Renderer& it) { it.moreMaterials = {{.name = "M_outline", .colour = {0, 1, 0, 1}}}; }},
        {"a decal",            [&](Renderer& it) { it.setTexture("_DecalTex", green); }},
        {"the last decal",     [&](Renderer& it) { it.setTexture("_DecalTex3", green); }},
    };
    // clang-format on
    const Pixels plain = look();
    ball->setActive(false);
    for (const auto& c : cases) {
        const Ref<Object> changed = copy(ball);
        changed->setActive(true);
        ASSERT_LT(differences(plain, look()), 10) << c.what;
        c.change(*changed->need<Renderer>());
        EXPECT_GT(differences(plain, look()), 10) << c.what;
        destroy(changed);
    }

    card->setActive(true);
    const Pixels bare = look();
    card->need<Quad>()->setTexture("_DecalTex2", tick);
    EXPECT_GT(differences(bare, look()), 1000) << "a sprite's picture on a quad";
}

TEST_F(Picture, aStretchedBoardKeepsItsCorners)
{
    const Ref<Object> board          = add("board", "{layer: 13, sprite: boards/board-wood}");
    const Pixels      before         = look();
    board->need<Renderer>()->stretch = {664, 392};
    board->position                  = {200, -100, 0};
    const Pixels after               = look();
    for (int i = 0; i < 20; ++i) {
        const int x = WIDTH / 2 - 64 + i, y = HEIGHT / 2 - 44 + i;
        EXPECT_LT(glm::length(vec3(channels(before.at(x, y)) - channels(after.at(x, y)))), 12) << i;
    }
    EXPECT_GT(differences(before, after), 40000);
}

TEST_F(Picture, writesAllScriptsWithTheirEdges)
{
    const Ref<Text> label = add("label", "{layer: 13, at: [0, 200, 0], Text: {size: 80, colour: '#2030E0'}}")->need<Text>();
    const Pixels    empty = look();
    for (const char* const words : {"Bouillon, 12 œufs", "あくをとろう", "한국어", "简体中文", "繁體中文"}) {
        label->text     = words;
        label->edge     = vec4(0);
        const int plain = differences(empty, look());
        label->edge     = {1, 0, 0, 1};
        EXPECT_GT(plain, 1000) << words;
        EXPECT_GT(differences(empty, look()), plain * 1.3) << words;
    }
}

TEST_F(Picture, theFinishedFrameCanBeShownAgain)
{
    EXPECT_EQ(sight(), "red wall blue");
    const Texture frame = captureFrame();
    EXPECT_EQ(vec2(frame->width, frame->height), screenSize);
    destroy(ball);
    card->setActive(true);
    card->need<Quad>()->setMaterial({.name = "screen", .texture = frame});
    card->need<Quad>()->size = screenSize;
    EXPECT_EQ(sight(), "red wall blue");
}

TEST_F(Picture, restsAndOutlivesItsContext)
{
    add("all kinds", R"(
table: {at: [0, -6, 0], box: [40, 2, 30], colour: honey, Renderer: {pattern: WOOD}}
sign:  {layer: 13, sprite: marks/tick, words: {at: [0, 100, 0], Text: {text: Egg, edge: '#7A2438'}}}
)");
    const Pixels before = look();
    runFrame(1 / 60.f);
    EXPECT_FALSE(drawPicture(WIDTH, HEIGHT));
    EXPECT_TRUE(drawPicture(WIDTH * 2, HEIGHT * 2));
    openNowhere();    // the old context is lost with all that it held
    EXPECT_EQ(differences(before, look()), 0);
}

TEST_F(Picture, aRehearsalLeavesNothingBehind)
{
    const Pixels before = look();
    rehearsePicture();
    EXPECT_EQ(differences(before, look()), 0);
}

// What is hidden is never handed over. That must not take away what a crack shows, however narrow and wherever it lies.
TEST_F(Picture, showsWhatIsSeenThroughACrack)
{
    const Ref<Object> doors = add("doors", R"(
turn: [330, 0, 0]
back:  {at: [0, 0, 20], box: [30, 15, 1], colour: '#20E040', outline: no}
left:  {at: [10.06, 0, 30], box: [10, 12, 1], edge: 0.05, colour: '#2030E0', outline: no, Renderer: {shadow: no}}
right: {at: [-10.06, 0, 30], box: [10, 12, 1], edge: 0.05, colour: '#2030E0', outline: no, Renderer: {shadow: no}}
)");
    for (int step = 0; step < 12; ++step) {
        doors->position.x    = 0.037f * float(step);
        doors->angles.z      = step < 6 ? 0 : 90;
        const Pixels picture = look();
        int          green = 0, sky = 0;
        for (int y = HEIGHT / 2 - 50; y < HEIGHT / 2 + 50; ++y)
            for (int x = WIDTH / 2 - 50; x < WIDTH / 2 + 50; ++x) {
                const glm::ivec3 seen = channels(picture.at(x, y));
                green += seen.g > 90;
                sky += seen.r > 70;
            }
        EXPECT_GE(green, 100) << step;
        EXPECT_EQ(sky, 0) << step;
    }
}

// Only what has changed is drawn again. The picture must be the one that drawing all of it gives.
TEST_F(Picture, isWholeWhateverHasChanged)
{
    const Ref<Object> more = add("more", R"(
table: {at: [0, -6, 0], box: [40, 2, 30], colour: honey, Renderer: {pattern: WOOD}}
wall:  {at: [0, 10, -20], box: [40, 20, 1], colour: rim, Renderer: {pattern: TILES}}
pot:   {model: tools-pots/pot, size: 0.4}
hint:  {at: [0, 8, 8], size: 0.05, sprite: marks/tick}
sign:  {layer: 13, sprite: boards/board-paper}
words: {layer: 13, Text: {text: Égg, edge: '#7A2438'}}
trail: {layer: 13, LineRenderer: {points: [[0, 0, 0], [90, 40, 0], [100, 140, 0]], inWorld: no, startWidth: 12}}
prize: {layer: 13, size: 12, ball: 4, colour: broth}
sheet: {layer: 13, at: [0, 0, 50], Quad: {size: [500, 300], colour: '#20E040'}}
)");
    List<Ref<Object>> things{ball, box};
    for (const char* const name : {"pot", "hint", "sign", "words", "trail", "prize", "sheet"}) things.push_back(more->need(name));

    const std::function<void(Object&)> changes[] = {
        [](Object& thing) {
            thing.position = vec3(randomFloat(-25, 25), randomFloat(0, 12), randomFloat(-9, 9)) * (thing.layer ? 20.f : 1.f);
        },
        [](Object& thing) { thing.position.x += 0.3f; },
        [](Object& thing) { thing.angles.z += 40; },
        [](Object& thing) { thing.scale *= randomFloat(0.8f, 1.2f); },
        [](Object& thing) { thing.setActive(randomInt(0, 3) > 0); },
        [](Object& thing) {
            thing.need<Renderer>()->colour = {1, randomFloat(0, 1), 1, float(randomInt(1, 4)) / 3};
        },
        [](Object& thing) { thing.need<Renderer>()->sortingOrder = randomInt(0, 3); },
        [&](Object&) { more->need("words")->need<Text>()->text += randomInt(0, 4) ? "y" : "\nÅ"; },
        [&](Object&) { more->need("trail")->need<LineRenderer>()->points[1].y -= 30; },
    };
    for (const Quality quality : {Quality{}, Quality{Samples::ONE}, Quality{Samples::ONE, 0.65f}})
        for (int round = 0; round < 8; ++round) {
            for (int step = 0; step < 8; ++step) {
                changes[randomInt(0, int(std::size(changes)))](*things[randomInt(0, int(things.size()))]);
                look(quality);
            }
            const Pixels kept = readPicture();
            redrawPicture();
            EXPECT_LT(differences(kept, look(quality)), 10) << "round " << round << " at " << int(quality.samples) << ", " << quality.share;
        }
}

TEST_F(Picture, whatMovedIsAsSharpAsEverOnceItRests)
{
    constexpr Quality SPARING{Samples::FOUR_AT_REST};

    const auto move = [&](int frames, float step) {
        for (int i = 0; i < frames; ++i) {
            ball->position.x += step;
            look(SPARING);
        }
        return readPicture();
    };
    const Pixels onTheWay = move(60, 0.1f), atRest = move(130, 0);
    EXPECT_FALSE(drawPicture(WIDTH, HEIGHT, SPARING)) << "it holds";
    redrawPicture();
    const Pixels best = look();
    EXPECT_LT(differences(atRest, best), 10);
    EXPECT_GT(differences(onTheWay, best), 50);

    move(1, -5);
    const Pixels saved = look();
    redrawPicture();
    EXPECT_LT(differences(saved, look()), 10) << "a saved picture never has anything rough in it";
}

TEST_F(Picture, aFigureThatCreepsIsDrawnLessOftenButIsNotLeftBehind)
{
    const Ref<Object> figure = newObject("figure");
    figure->add<Seamless>();
    addContent("tests/head", "{ball: 3, colour: '#20E040'}");
    copy(loadTemplate("tests/head"), figure);
    look();
    int drawn = 0;
    for (int frame = 0; frame < 100; ++frame) {
        figure->position.y += 0.01f;    // a twelfth of a pixel
        runFrame(1 / 60.f);
        drawn += drawPicture(WIDTH, HEIGHT);
    }
    EXPECT_NEAR(drawn, 23, 10);
    EXPECT_EQ(nameOf(seenAt(readPicture(), {0, 3.9f, 0})), "green");
}

TEST_F(Picture, aFigureRestsBetweenTheBeatsAndBehindAWall)
{
    const Ref<Object> figure = add("doll", "{at: [0, 0, -5], Seamless: , head: {ball: 3, colour: '#20E040'}}");
    const Ref<Object> wall   = add("wall", "{at: [0, 13, 20], box: [9, 12, 1], colour: '#2030E0', outline: no, Renderer: {shadow: no}}");
    const auto        draws  = [&](int beat, float step) {
        int drawn = 0;
        for (int frame = 0; frame < 24; ++frame) {
            figure->position.y += frame % 2 ? -step : step;
            runFrame(1 / 60.f);
            drawn += drawPicture(WIDTH, HEIGHT, {.beat = beat});
        }
        return drawn;
    };
    draws(1, 0.1f);
    EXPECT_EQ(draws(1, 0.1f), 0) << "nobody sees it";
    wall->setActive(false);
    EXPECT_GE(draws(1, 0.1f), 23);
    EXPECT_LE(draws(6, 0.1f), 5) << "it breathes";
    EXPECT_GE(draws(6, 9), 23) << "it jumps";
}

TEST_F(Picture, whatOnlySwaysIsDrawnEveryOtherTimeWhileNobodyTouchesIt)
{
    const Ref<Object> egg   = add("egg", "{at: [0, 0, -5], ball: 3, colour: '#20E040'}");
    const auto        draws = [&](float step) {
        int drawn = 0;
        for (int frame = 0; frame < 24; ++frame) {
            egg->position.y += frame % 8 < 4 ? step : -step;
            runFrame(1 / 60.f);
            drawn += drawPicture(WIDTH, HEIGHT, {.beat = 12});
        }
        return drawn;
    };
    draws(0.05f);
    EXPECT_EQ(draws(0.05f), 12);
    EXPECT_EQ(draws(2), 24) << "it jumps";
    for (int frame = 0; frame < 2; ++frame) {
        redrawPicture();
        egg->position.y += 0.05f;
        runFrame(1 / 60.f);
        EXPECT_TRUE(drawPicture(WIDTH, HEIGHT, {.beat = 12})) << "the window was covered";
    }
}

TEST_F(Picture, aFigureThatGoesOutOfSightIsSeenNoMore)
{
    const Ref<Object> figure = add("doll", "{at: [0, 0, -5], Seamless: , head: {ball: 3, colour: '#20E040'}}");
    add("wall", "{at: [0, 30, 20], box: [9, 12, 1], colour: '#2030E0', outline: no, Renderer: {shadow: no}}");
    EXPECT_EQ(sight(), "red green blue");
    for (const float away : {300, 30}) {    // beyond the edge, and behind the wall
        figure->position.y = away;
        EXPECT_EQ(sight(), "red wall blue") << away;
        figure->position.y = 0;
        EXPECT_EQ(sight(), "red green blue") << away;
    }
}

TEST_F(Picture, isSharpAgainAsSoonAsTheCameraStands)
{
    const auto        cameras = Camera::all();
    const Ref<Camera> eye     = *std::ranges::find(cameras, false, [](const Ref<Camera>& camera) { return camera->flat; });
    PicturePace       pace;
    const auto        qualityAfter = [&](int pictures, float step, float seconds) {
        Quality last;
        for (int i = 0; i < pictures; ++i) {
            eye->object->position.x += step;
            last = *pace.next();
            pace.count(seconds);
        }
        return last;
    };
    EXPECT_TRUE(qualityAfter(20, 1, 0.02f).isRough());
    EXPECT_FALSE(qualityAfter(5, 0, 0.01f).isRough());
    EXPECT_FALSE(qualityAfter(1, 1, 0.01f).isRough()) << "a jump";
    EXPECT_TRUE(qualityAfter(1, 1, 0.01f).isRough()) << "the next glide";
}

TEST_F(Picture, isDrawnLessOftenWhenNobodyHasBeenThereForHalfAMinute)
{
    PicturePace pace(true);
    const auto  picturesIn = [&](int frames) {
        int count = 0;
        for (int frame = 0; frame < frames; ++frame) {
            takeTouches(1 / 60.f);
            count += pace.next().has_value();
        }
        return count;
    };
    EXPECT_EQ(picturesIn(1799), 1799);
    EXPECT_EQ(picturesIn(60), 5);
    Feed::mouseMoved({100, 100});
    EXPECT_EQ(picturesIn(60), 60);
}

TEST(QualityGovernor, givesWayOnASlowMachineAndComesBack)
{
    QualityGovernor pace;
    const auto      play = [&](int frames, float seconds) {
        for (int i = 0; i < frames; ++i) pace.count(seconds);
        return pace.quality();
    };
    EXPECT_EQ(play(3, 0.2f), Quality{});    // a scene opens
    EXPECT_EQ(play(60, 0.01f), Quality{});
    EXPECT_EQ(play(8, 0.02f), Quality{Samples::FOUR_AT_REST});
    EXPECT_EQ(play(2000, 0.012f), Quality{Samples::FOUR_AT_REST});    // the better step would be too slow again
    EXPECT_EQ(play(200, 0.05f), (Quality{Samples::ONE, 0.5f}));
    EXPECT_EQ(play(120, 0), Quality{});
}
