// What a person would see. No display is needed.
#include "engine/draw/Picture.hpp"
#include "engine/content/Content.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/look/Text.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/World.hpp"
#include <SDL.h>
#include <cstdlib>
#include <gtest/gtest.h>

static constexpr int WIDTH = 568, HEIGHT = 320;

static Pixels look(int width = WIDTH, int height = HEIGHT)
{
    runFrame(1 / 60.f);
    drawPicture(width, height);
    return readPicture();
}

// The main colour around the place that shows a point of the scene.
static std::string colourAt(const Pixels& picture, vec3 place)
{
    const vec2     at     = vec2(Camera::main()->toScreen(place)) / screenSize * vec2(picture.width, picture.height);
    const uint32_t colour = picture.at(int(at.x), picture.height - 1 - int(at.y));
    const int      red = colour & 255, green = colour >> 8 & 255, blue = colour >> 16;
    return red > green + 60 && red > blue + 60 ? "red" : blue > red + 60 ? "blue" : green > red + 40 ? "green" : "wall";
}

static int differences(const Pixels& one, const Pixels& other)
{
    int count = 0;
    for (size_t i = 0; i < one.rows.size(); ++i)
        for (int part = 0; part < 24; part += 8)
            if (std::abs(int(one.rows[i] >> part & 255) - int(other.rows[i] >> part & 255)) > 8) {
                ++count;
                break;
            }
    return count;
}

struct Picture : testing::Test {
    static void SetUpTestSuite()
    {
        openNowhere();
        addContent("tests/table", R"(
pivot: {turn: [330, 0, 0], eye: {at: [0, 0, 150], turn: [0, 180, 0], tag: MainCamera, Camera: {}}}
ball: {at: [10, 0, 0], ball: 4, colour: '#E02020'}
box: {at: [-10, 0, 0], box: [4, 4, 4], colour: '#2030E0'}
glass: {at: [10, 0, 30], shown: no, ball: 3, colour: '#20E040', Renderer: {colour: [1, 1, 1, 0.9]}}
)");
    }
    void SetUp() override
    {
        loadScene("tests/table");
        look();
    }
};

static const vec3 LEFT{10, 0, 0}, RIGHT{-10, 0, 0}, MIDDLE{0};

TEST_F(Picture, showsThingsWhereTheyAre)
{
    const auto sees = [](const char* left, const char* middle, const char* right) {
        const Pixels picture = look();
        EXPECT_EQ(colourAt(picture, LEFT), left);
        EXPECT_EQ(colourAt(picture, MIDDLE), middle);
        EXPECT_EQ(colourAt(picture, RIGHT), right);
    };
    sees("red", "wall", "blue");
    findObject("ball")->position = MIDDLE;
    sees("wall", "red", "blue");
    findObject("ball")->setActive(false);
    sees("wall", "wall", "blue");
    destroy(findObject("box"));
    sees("wall", "wall", "wall");
    findObject("ball")->setActive(true);
    findObject("ball")->need<Renderer>()->colour = {0.1f, 0.1f, 8, 1};
    sees("wall", "blue", "wall");
    findObject("glass")->setActive(true);
    findObject("glass")->position = {0, 4.6f, 8};
    sees("wall", "green", "wall");    // clear things come after solid ones
}

TEST_F(Picture, outlivesItsWindow)
{
    const Pixels before = look();
    EXPECT_FALSE(drawPicture(WIDTH, HEIGHT));    // nothing has changed
    EXPECT_EQ(colourAt(look(WIDTH * 2, HEIGHT * 2), LEFT), "red");
    openNowhere();    // the old context is lost with all that it held
    EXPECT_EQ(differences(before, look()), 0);
}

TEST_F(Picture, writesAllScripts)
{
    const struct {
        Script      script;
        const char* text;
    } rows[]             = {{Script::LATIN, "Bouillon, 12 œufs"},
                            {Script::JAPANESE, "あくをとろう"},
                            {Script::KOREAN, "거품을 걷어요"},
                            {Script::SIMPLIFIED_CHINESE, "撇去浮沫"},
                            {Script::TRADITIONAL_CHINESE, "撈去浮沫"}};
    const auto label     = newObject("label")->add<Text>();
    label->object->layer = 13;
    label->colour        = {0.1f, 0.1f, 0.9f, 1};
    label->size          = 80;
    for (const auto& row : rows) {
        currentScript        = row.script;
        label->text          = "";
        const Pixels without = look();
        label->text          = row.text;
        EXPECT_GT(differences(without, look()), 2000) << row.text;
    }
    currentScript = Script::LATIN;
}
