/*
 * Taps, drags and cancels touches on a caption button and counts its presses in two ways: by
 * asking IsButtonTouch() in each frame, and by the calls that reach a listener. The fixture waits
 * until the button has come in and accepts touches before a test begins.
 */
#include "game/kitchen/zefaButton.hpp"
#include "tests/player/Player.hpp"

class ButtonListener : public Component {
public:
    // The button finds this method by the text in functionName, so the name must be registered
    // with CONTENT below and match that text.
    void OnButton(Ref<Object> button) { heard.push_back(button); }

    List<Ref<Object>> heard;
};
CONTENT(ButtonListener, &ButtonListener::OnButton);

class CaptionButton : public testing::Test {
protected:
    CaptionButton()
    {
        button->m_bTouch_Start = true;
        button->target         = listener->object;
        button->functionName   = "OnButton";
        // Adds one for each frame in which the button reports a press. A count of 2 after two
        // presses therefore also proves that the report lasts a single frame.
        player.eachFrame       = [this] { presses += button->IsButtonTouch(); };
        waitForMode(ZEFA_BUTTON_MODE_DEF::WAIT);
    }
    void waitForMode(ZEFA_BUTTON_MODE_DEF mode)
    {
        player.waitFor(
            "the button", [&] { return button->GetButtonMode() == mode; }, 3);
    }
    bool looksPressed() const { return button->object->need("pressed")->shown(); }

    const vec2          ON{568, 320}, BESIDE{568, 100};
    Player              player;
    Ref<ButtonListener> listener = newObject("menu")->add<ButtonListener>();
    Ref<zefaButton>     button   = copy(loadTemplate<zefaButton>("buttons/caption"));
    int                 presses  = 0;
};

TEST_F(CaptionButton, isPressedByLettingGoOnIt)
{
    // Keeps the button in place after a press; without it the first press would send it away, as
    // the other test shows.
    button->m_bNoneClose = true;
    // Neither sliding off before letting go nor a cancelled touch is a press, although the button
    // looks pressed while it is held.
    player.drag(ON, BESIDE);
    player.touch(ON);
    EXPECT_TRUE(looksPressed());
    player.cancel();
    player.frames();
    EXPECT_FALSE(looksPressed());
    EXPECT_EQ(presses, 0);

    // Sliding onto the button and letting go counts once, the tap counts once more, and the tap
    // after switching touches off is ignored: two in all.
    player.drag(BESIDE, ON);
    player.tap(ON);
    button->SetButtonTouchOn(false);
    player.tap(ON);
    EXPECT_EQ(presses, 2);
    ASSERT_EQ(listener->heard.size(), 2u);
    EXPECT_EQ(listener->heard[0], Ref<Object>(button->object));
    EXPECT_FALSE(looksPressed());
}

TEST_F(CaptionButton, leavesWhenPressedAndComesBackInItsFullSize)
{
    player.tap(ON);
    waitForMode(ZEFA_BUTTON_MODE_DEF::NONE);
    EXPECT_EQ(presses, 1);

    // Sending away a button that has already gone must not start the way out again, so the
    // animation still counts as ended ten frames later.
    button->SetButtonAnimOut();
    player.frames(10);
    EXPECT_TRUE(button->IsButtonAnimEnd()) << "sent away a second time";

    button->SetButtonAnimIn();
    waitForMode(ZEFA_BUTTON_MODE_DEF::WAIT);
    // Leaving may have changed the scale of the pressed picture, so it has to be back at 1 before
    // the button is used again.
    EXPECT_EQ(button->object->need("pressed")->scale, vec3(1));
    player.tap(ON);
    EXPECT_EQ(presses, 2);
}
