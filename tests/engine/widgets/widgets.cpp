/*
 * Plays with buttons, a slider and a page of text as a person would, and checks what they tell and
 * show. The scene is written as text in PANEL, registered as content and loaded by a Player, whose
 * touches and drags then go through the same input as real ones. The tests of buttons and slider
 * share a fixture that counts the calls to their listeners, and run once with a finger and once
 * with the mouse. The tests of the page load the scene themselves, as they need screens of a
 * certain size, and the one for HTML needs no scene.
 */
#include "engine/device/Device.hpp"
#include "engine/widgets/Html.hpp"
#include "engine/widgets/Widget.hpp"
#include "tests/player/Player.hpp"

namespace {

// The cover starts hidden. It lies at z -5, between the camera at -50 and the widgets at 0, and is
// wide enough to take their touches once it is shown.
constexpr const char* PANEL = R"(
eye: {at: [0, 0, -50], Camera: {layers: [0], flat: yes}}
push: {at: [-200, 0, 0], FlatBox: {size: [100, 100]}, PushButton: {released: up, pressed: down}, up: {}, down: {}}
repeat: {at: [200, 0, 0], FlatBox: {size: [100, 100]}, RepeatButton: }
slider: {at: [0, -200, 0], FlatBox: {size: [240, 80]}, Slider: {lowest: 2, highest: 4, length: 200, knob: knob}, knob: {}}
cover: {shown: no, at: [0, 0, -5], FlatBox: {size: [1200, 640]}}
page: {Page: {size: 30}}
)";

struct Widgets : testing::TestWithParam<bool> {
    // The scene must be registered before the player loads it, so both happen in this initialiser.
    Player player = [] {
        addContent("scenes/Widgets", PANEL);
        return Player::bare("Widgets", {.withMouse = GetParam()});
    }();
    int told = 0;

    // The widget is found by its object's name. Whatever it tells goes into the one counter, so a
    // test that listens to several could not tell them apart.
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
    // The middle of the screen shows x 0, well away from the button, which reaches from -250 to
    // -150.
    const vec2 beside = screenSize / 2.f;

    player.touch(button);
    EXPECT_TRUE(button->pressed->shown());
    player.lift();
    EXPECT_EQ(told, 1);

    // Sliding off before lifting, and sliding on from outside, both tell nothing. Nor does a tap
    // on the button while the cover lies in front of it, so the count stays at 1.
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
    // Nine frames of holding and one more for the press itself make ten. The five frames after the
    // lift must add nothing.
    player.frames(9);
    player.lift();
    player.frames(5);
    EXPECT_EQ(told, 10);
}

TEST_P(Widgets, aSliderKeepsWithinItsRange)
{
    const auto slider = listenTo<Slider>("slider");
    // The slider is 200 long with its middle at 0, so 50 to the right is three quarters of the
    // way: 2 + 0.75 * 2 is 3.5.
    player.tap(Spot(slider) + vec2(50, 0));
    EXPECT_NEAR(slider->value(), 3.5f, 0.02f);

    // The finger ends far outside the slider's box, and the slider still follows it. Value and
    // knob stop at the end, 100 from the middle.
    player.drag(slider, Spot(slider) + vec2(400, 100));
    EXPECT_EQ(slider->value(), 4);
    EXPECT_EQ(slider->knob->position.x, 100);

    told = 0;
    // -1 is raised to 2, which is a change and is told. 0 is raised to 2 as well, so nothing
    // changes and nothing is told.
    slider->setValue(-1);
    slider->setValue(0);
    EXPECT_EQ(slider->value(), 2);
    EXPECT_EQ(told, 1);
}

// Gives GetParam false and then true: first the finger, then the mouse.
INSTANTIATE_TEST_SUITE_P(FingerAndMouse, Widgets, testing::Bool());

TEST(Page, keepsAllItsWordsWithinItsMargins)
{
    addContent("scenes/Widgets", PANEL);
    Player          player = Player::bare("Widgets", {.screen = {2272, 1280}});
    const Ref<Page> page   = findComponent<Page>();
    // Between the margins 600 by 400 pixels are left, at two pixels to a unit.
    page->setMargins(1136, 640, 536, 240);    // in units: x from 0 to 300, y from 0 to -200

    // The first text can be broken at its spaces. The second has none, so lines must break between
    // letters, but not right before a comma.
    for (std::string words : {"Follow the blue arrows with your finger, and then stir the soup until it is quite smooth.",
                              "跟着蓝色箭头动动手指：点一点，划一划，搅一搅！"}) {
        page->load("[marks/tick] " + words + "\n");
        player.frames();

        std::string shown;
        for (const Ref<Text>& line : page->object->getAllBelow<Text>()) {
            const Bounds area = line->worldExtent();
            // The picture takes up the left side, so the words must start to the right of it.
            EXPECT_TRUE(area.low.x >= page->pictureSize && area.high.x <= 300 && area.high.y <= 0 && area.low.y >= -200) << line->text;
            EXPECT_FALSE(line->text.starts_with("，"));
            shown += line->text;
        }
        // Where a line breaks, a space may vanish, so only the other letters are compared. No byte
        // of a longer UTF-8 letter equals a space or a line break, so going byte by byte is fine.
        for (std::string* letters : {&shown, &words}) std::erase_if(*letters, [](char c) { return c == ' ' || c == '\n'; });
        EXPECT_EQ(shown, words);
    }
}

TEST(Page, readsTheWeb)
{
    // Holds what pages in the wild do: a "<" within a script, a closing tag in other letters,
    // items and paragraphs left open, a tag over two lines and an unknown "&hm;", which has to
    // stay as it is.
    constexpr const char* HTML = R"(<!DOCTYPE html><head><title>no</title><script>while (i<n) ++i;</SCRIPT><style>p {}</style></head>
<H1 class="big">Hot&nbsp;soup</H1> <!-- <p>no</p> -->
<p>Stir <!-- but not --><b>well</b>,
   and <a href='../tips.html'>read</a> on &#9829; &hm;</p>
<ul><li>Peas<li><p>Ham &amp; eggs</p></ul><ol><li>One</li><li>Two</ol>
<img
src="soup.png">The end)";

    List<std::string> read;
    for (const Page::Paragraph& paragraph : readHtml(HTML, "https://example.org/news/page.html")) {
        // Writes a paragraph as one line: "# " if it is larger than usual, then its mark, its
        // picture's address and its words, with stars around strong ones and a link in brackets.
        // Links come out whole: "../tips.html" seen from /news/ becomes /tips.html.
        std::string& line = read.emplace_back(paragraph.size > 1 ? "# " : "") += paragraph.mark + paragraph.source;
        for (const Page::Words& words : paragraph.words) {
            line += words.isStrong ? '*' + words.text + '*' : words.text;
            if (!words.link.empty()) line += '(' + words.link + ')';
        }
    }
    EXPECT_EQ(read, (List<std::string>{"# *Hot soup*", "Stir *well*, and read(https://example.org/tips.html) on ♥ &hm;", "・Peas",
                                       "・Ham & eggs", "1.One", "2.Two", "https://example.org/news/soup.png", "The end"}));
}

TEST(Page, opensLinksAndScrollsWhenItIsLong)
{
    addContent("scenes/Widgets", PANEL);
    std::string opened;
    // Keeps the first word of the call, which is the address to open, and gives it back as the
    // answer.
    answerDeviceCalls([&](std::string_view, const DeviceWords& words) { return opened = words.at(0); });
    Player          player = Player::bare("Widgets", {.screen = {1136, 640}});
    const Ref<Page> page   = findComponent<Page>();
    page->setMargins(100, 100, 100, 100);

    List<Page::Paragraph> paragraphs(60, {.words = {{"One more line."}}});
    paragraphs[1].words = {{"Well, "}, {.text = "tap here", .link = "https://example.org/"}};
    page->show(paragraphs);
    player.frames(2);
    // Looks for the button anew at each call, so no link is kept to one that the page may have
    // replaced.
    const auto link = [&] { return page->object->getBelow<PushButton>(); };
    player.tap(link());
    EXPECT_EQ(opened, "https://example.org/");

    player.touch(Spot::inWorld({0, -150, 0}));
    player.moveBy({0, 300});
    player.lift();
    // The picture belongs to the first paragraph, which has been scrolled away by now. Putting it
    // in must not bring the top of the page back, so the link stays switched off.
    page->setPicture(0, loadSprite("marks/tick"));    // it comes late, and finds the reader further down
    EXPECT_FALSE(link()->object->active());
    // Only lines in view may be active. The margins leave 440 of the 640 in height, so 220 to each
    // side of the middle.
    for (const Ref<Text>& line : page->object->getAllBelow<Text>(Among::ACTIVE))
        EXPECT_LT(std::abs(line->object->worldPosition().y), 220) << "in view";
    // The answer given above writes to a variable of this test, so it must be taken back before
    // that variable is gone.
    answerDeviceCalls({});
}
