#include "engine/widgets/Page.hpp"
#include "engine/widgets/Widget.hpp"
#include "tests/player/Player.hpp"

namespace {

constexpr const char* PANEL = R"(
eye: {at: [0, 0, -50], Camera: {layers: [0], flat: yes}}
push: {at: [-200, 0, 0], FlatBox: {size: [100, 100]}, PushButton: {released: up, pressed: down}, up: {}, down: {}}
repeat: {at: [200, 0, 0], FlatBox: {size: [100, 100]}, RepeatButton: }
slider: {at: [0, -200, 0], FlatBox: {size: [240, 80]}, Slider: {lowest: 2, highest: 4, length: 200, knob: knob}, knob: {}}
cover: {shown: no, at: [0, 0, -5], FlatBox: {size: [1200, 640]}}
page: {Page: {size: 30}}
)";

struct Widgets : testing::TestWithParam<bool> {
    Player player = [] {
        addContent("scenes/Widgets", PANEL);
        return Player::bare("Widgets", {.withMouse = GetParam()});
    }();
    int told = 0;

    template <class T> Ref<T> listenTo(std::string_view name)
    {
        const Ref<T> widget = findObject(name)->need<T>();
        widget->addListener({widget, [this] { ++told; }});
        return widget;
    }
};

}

TEST_P(Widgets, aPushButtonTellsOfAPressThatBeginsAndEndsOnIt)
{
    const auto button = listenTo<PushButton>("push");
    const vec2 beside = screenSize / 2.f;

    player.touch(button);
    EXPECT_TRUE(button->pressed->shown());
    player.lift();
    EXPECT_EQ(told, 1);

    player.drag(button, beside);
    player.drag(beside, button);
    findObject("cover")->setActive(true);
    player.tap(button);
    EXPECT_EQ(told, 1);
    EXPECT_FALSE(button->pressed->shown());
}

TEST_P(Widgets, aRepeatButtonTellsWhileItIsHeld)
{
    player.touch(listenTo<RepeatButton>("repeat"));
    player.frames(9);
    player.lift();
    player.frames(5);
    EXPECT_EQ(told, 10);
}

TEST_P(Widgets, aSliderKeepsWithinItsRange)
{
    const auto slider = listenTo<Slider>("slider");
    player.tap(Spot(slider) + vec2(50, 0));
    EXPECT_NEAR(slider->value(), 3.5f, 0.02f);

    player.drag(slider, Spot(slider) + vec2(400, 100));
    EXPECT_EQ(slider->value(), 4);
    EXPECT_EQ(slider->knob->position.x, 100);

    told = 0;
    slider->setValue(-1);
    slider->setValue(0);
    EXPECT_EQ(slider->value(), 2);
    EXPECT_EQ(told, 1);
}

INSTANTIATE_TEST_SUITE_P(FingerAndMouse, Widgets, testing::Bool());

TEST(Page, keepsAllItsWordsWithinItsMargins)
{
    addContent("scenes/Widgets", PANEL);
    Player          player = Player::bare("Widgets", {.screen = {2272, 1280}});
    const Ref<Page> page   = findComponent<Page>();
    page->setMargins(1136, 640, 536, 240);    // in units: x from 0 to 300, y from 0 to -200

    for (std::string words : {"Follow the blue arrows with your finger, and then stir the soup until it is quite smooth.",
                              "跟着蓝色箭头动动手指：点一点，划一划，搅一搅！"}) {
        page->load("[marks/tick] " + words + "\n");
        player.frames();

        const Ref<Text> text = page->object->getBelow<Text>();
        const Bounds    area = text->worldExtent();
        EXPECT_TRUE(area.low.x >= page->pictureSize && area.high.x <= 300 && area.high.y <= 0 && area.low.y >= -200) << text->text;
        EXPECT_EQ(text->text.find("\n，"), std::string::npos);

        std::string shown = text->text;
        for (std::string* letters : {&shown, &words}) std::erase_if(*letters, [](char c) { return c == ' ' || c == '\n'; });
        EXPECT_EQ(shown, words);
    }
}
