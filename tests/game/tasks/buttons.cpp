/*
 * Presses sprite buttons with a pretended finger and checks what they report and which of their
 * two looks is on show. The fixture puts one button in the middle of the screen, and a watcher
 * adds up its answers frame by frame while the finger moves. Later tests go through the button
 * templates themselves, on both kinds of layer. The pause and the sounds belong to the whole game,
 * so a test that pauses has to resume before the next button is shown.
 */
#include "engine/content/Files.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktSystem.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "game/tasks/task_SpriteButton_Platform.hpp"
#include "tests/player/Player.hpp"

namespace {

struct Button : testing::Test {
    Player                 player;
    Ref<task_SpriteButton> button;
    int                    presses = 0, pressesWhileOff = 0, refusals = 0;
    // The button stands at the origin, which is the middle of a screen of 1136 by 640, hence {568,
    // 320}.
    const vec2             inside{568, 320}, outside{100, 100};

    void show(std::function<void()> setUp = {})
    {
        // The old button has to go first, or two would lie under the same finger.
        if (button) button->ReleaseSpriteButton();
        button = task_SpriteButton::EntrySpriteButton(loadTemplate("buttons/wide-coral"), {}, vec3(0));
        button->SetButtonTouchOn(true);
        button->SetButtonAnimIn();
        // Runs after the usual settings so that a case can overrule them, for example by switching
        // touch off again.
        if (setUp) setUp();
        presses = pressesWhileOff = refusals = 0;
        // The flags are added up in each frame, so a press that stayed true for two frames would
        // count as 2. An expected 1 therefore also means that it lasts a single frame.
        player.eachFrame                     = [this] {
            presses += button->IsButtonTouch();
            pressesWhileOff += button->IsButtonTouch_SetOff();
            refusals += button->IsButtonTouchError();
        };
        player.waitFor("the button", [this] { return button->IsButtonWait(); });
    }

    void stayAndRearm()
    {
        button->SetPara_TouchEndAnim(true);
        button->SetButtonFreeTouch(true);
    }

    // Empty when the button has left. Both looks at once would give "releasedpressed", which no
    // test accepts.
    std::string look() const
    {
        return std::string(button->GetObj_Off()->active() ? "released" : "") + (button->GetObj_On()->active() ? "pressed" : "");
    }
};

}

TEST_F(Button, isPressedOnlyByAFingerThatIsLiftedOnIt)
{
    const auto tap      = [&] { player.tap(inside); };
    // The half second lets the first press finish, so the second tap meets the button gone, still
    // pressed or armed again.
    const auto tapTwice = [&] { player.tap(inside), player.wait(0.5f), player.tap(inside); };
    const auto cancel   = [&] { player.touch(inside), player.frames(3), player.cancel(); };
    const auto stay     = [&] { button->SetPara_TouchEndAnim(true); };
    using Do            = std::function<void()>;
    // clang-format off
    const struct { const char* what; Do setUp, play; int presses; const char* look; } cases[] = {
        {"tapped: it leaves",     {},                                        tapTwice,                              1, ""},
        {"one that stays",        stay,                                      tapTwice,                              1, "pressed"},
        {"one that arms again",   [&] { stayAndRearm(); },                   tapTwice,                              2, "released"},
        {"tapped beside it",      {},                                        [&] { player.tap(outside); },          0, "released"},
        {"slid off",              {},                                        [&] { player.drag(inside, outside); }, 0, "released"},
        {"slid on",               {},                                        [&] { player.drag(outside, inside); }, 1, ""},
        {"touch taken away",      {},                                        cancel,                                0, "released"},
        {"switched off",          [&] { button->SetButtonTouchOn(false); },  tap,                                   0, "released"},
        {"in a pause",            {},                                        [&] { ktSystem::StopPause(), tap(); },       0, "released"},
        {"made for the pause",    [&] { button->SetPauseUseOn(true); },      [&] { ktSystem::StopPause(), tap(); },       1, ""},
    };
    // clang-format on
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        show(c.setUp);
        c.play();
        // Ends the pause before the wait, so that the button can settle and the next case starts
        // unpaused.
        ktSystem::ResumePause();
        player.wait(0.5f);
        EXPECT_EQ(presses, c.presses);
        EXPECT_EQ(look(), c.look);
    }
}

TEST_F(Button, isNotPressedByAFingerLiftedElsewhereAsItArmsAgain)
{
    // Lifting the second finger after 1 to 19 frames tries the moments around the arming. That
    // finger began and ended beside the button, so the count must stay at 1.
    for (int held = 1; held < 20; ++held) {
        show([&] { stayAndRearm(); });
        // The shortest tap possible, so that the second finger is down as early as it can be.
        player.hand.tapSeconds = 0;
        player.tap(inside);
        player.touch(outside);
        player.frames(held);
        player.lift();
        player.frames(20);
        EXPECT_EQ(presses, 1) << "lifted after " << held << " frames";
    }
}

TEST_F(Button, leavesWhollyThoughItWasLeftPressedAndSwitchedOff)
{
    show([&] { button->SetPara_TouchEndAnim(true); });
    player.tap(inside);
    // Staying pressed and no longer taking touches, the button must still hide its pressed look on
    // the way out, not only the released one.
    button->SetButtonTouchOn(false);
    button->SetButtonAnimOut();
    player.wait(0.5f);
    EXPECT_EQ(look(), "");
}

TEST_F(Button, tellsTouchesThatDoNotCountApart)
{
    show([&] { button->SetButtonTouchOn(false); });
    player.tap(inside);
    // A tap on a button that is switched off is reported through its own flag and does not count
    // as a press.
    EXPECT_EQ(pressesWhileOff, 1);

    // With the error sound a tap is a refusal: two taps, one held for 0.12 seconds and one quick,
    // must give two refusals and no press.
    show([&] { button->SetPara_TouchEndAnim(true), button->SetButtonSE(BUTTON_SE_DEF::ERROR); });
    player.hold(inside, 0.12f);
    EXPECT_TRUE(SoundManager::IsPlay(defineApl::SE_ERROR));
    EXPECT_FALSE(SoundManager::IsPlay(defineApl::SE_KETTEI));
    player.wait(0.3f);
    player.tap(inside);
    EXPECT_TRUE(SoundManager::IsPlay(defineApl::SE_ERROR)) << "a quick tap is answered too";
    EXPECT_EQ(refusals, 2);
    EXPECT_EQ(presses, 0);

    show([&] { button->SetMultiTouchOff(true); });
    // Lies in the same place, so one finger meets both buttons, and with SetMultiTouchOff the
    // first must not take that as a press.
    task_SpriteButton::EntrySpriteButton(loadTemplate("buttons/round-back"), {}, vec3(0));
    player.tap(inside);
    EXPECT_EQ(presses, 0);
}

TEST(ButtonTemplates, takeAFingerFortyFromTheirMiddleOnBothKindsOfLayer)
{
    Player                       player;
    int                          count = 0, wide = 0;
    List<Ref<task_SpriteButton>> shown;
    for (const std::string& file : filesBelow("buttons/")) {
        if (file.starts_with("games-service") || file.starts_with("caption")) continue;    // they have tests of their own
        const std::string name   = "buttons/" + file.substr(0, file.rfind('.'));
        const bool        isWide = name.find("wide") != name.npos;
        // Gives the templates places that do not overlap in the pictures. Narrow ones stand ten to
        // a row, 110 apart, with rows 120 apart, so number 12 lands at {-275, 130}. Wide ones
        // share a row at the bottom, 280 apart.
        const vec2        place  = isWide ? vec2(-420 + 280 * wide++, -240) : vec2(-495 + 110 * (count % 10), 250 - 120 * (count / 10));
        if (!isWide) ++count;

        for (const auto layer : {eSYS_LAYER_DEF::eL_2D_COM, eSYS_LAYER_DEF::eL_2D_LAST}) {
            const bool isLast = layer == eSYS_LAYER_DEF::eL_2D_LAST;
            // The last layer is seen mirrored, so x changes its sign to bring the button to the
            // same place on the screen.
            const auto button =
                task_SpriteButton::EntrySpriteButton(loadTemplate(name), {}, {isLast ? -place.x : place.x, place.y, 0}, vec3(1), layer);
            button->SetText("Let's cook!");
            button->SetPara_TouchEndAnim(true);
            button->SetButtonTouchOn(true);
            button->SetDef_Open(true);
            player.frames(2);
            // The finger lands 39 pixels from the middle, just within the forty: above it on the
            // common layer and beside it on the last one.
            player.tap(vec2(568, 320) + place + vec2(isLast ? 39 : 0, isLast ? 0 : 39));
            EXPECT_TRUE(button->GetObj_On()->active()) << name;
            // Only the button on the last layer is kept for the pictures, because its twin would
            // cover the same spot.
            if (isLast) shown.push_back(button);
            else button->ReleaseSpriteButton();
        }
    }
    // Guards against a folder that yields few or no templates, with which the loop would pass
    // without testing much.
    EXPECT_GT(count, 20);
    player.picture("pressed");
    // The buttons were told to stay pressed, so they have to be restarted before the released look
    // can be pictured.
    for (const auto& button : shown) button->RestartButton();
    player.frames(1);
    player.picture("released");
}

TEST(ButtonTemplates, ofTheGamesServiceOffersToSignIn)
{
    Player     player;
    const auto platform = copy(loadTemplate<task_SpriteButton_Platform>("buttons/games-service"));
    const auto button   = platform->GetComp_SpButton();
    button->SetOpne_Start(true);
    button->SetPara_TouchEndAnim(true);
    player.waitFor("the button", [&] { return button->IsButtonWait(); });
    // No device handler is installed in this test, and the button is expected to take that for a
    // PC.
    EXPECT_TRUE(platform->IsPlatformPC());
    player.picture("released");
    player.tap(vec2(568 + 39, 320));
    EXPECT_TRUE(button->GetObj_On()->active());
    // The name of the pressed picture tells which of the button's faces was chosen.
    EXPECT_EQ(button->GetObj_On()->name, "button_GC_00_01");
}
