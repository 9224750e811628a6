/*
 * Shows the small displays of a minigame, such as numbers, stopwatch, coin, stars, combo and stove
 * switch, and checks what the player would see. Digits, flames, stars and hearts are counted from
 * the names and active flags of the object tree, so renaming parts in the content breaks these
 * tests. Some widgets also read or write shared game state: the coin books into the save data, and
 * the done sign reads the current difficulty. That state has to be set before the call that uses
 * it.
 */
#include "engine/look/Renderer.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/tasks/task_ChallengeCombo.hpp"
#include "game/tasks/task_DekitayoIconAnim.hpp"
#include "game/tasks/task_DispCoin.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "game/tasks/task_Number.hpp"
#include "game/tasks/task_NumberHyouka.hpp"
#include "game/tasks/task_ResultHeart.hpp"
#include "game/tasks/task_ResultStar.hpp"
#include "game/tasks/task_TimeWatch.hpp"
#include "game/tasks/task_TimingTouch.hpp"
#include "tests/game/tasks/Near.hpp"
#include "tests/player/Player.hpp"

using enum eNUMBER_LAYOUT_DEF;
using enum _EFF_CONRO_POW_DEF;

namespace {

// Reads a number back from its digit objects, taking the last character of each name as the digit.
// The names must not be empty.
std::string digitsOf(Ref<task_Number> number)
{
    std::string digits;
    for (const auto& digit : number->GetObj_NumberArray()) digits += digit->name.back();
    return digits;
}

// Counts the active parts whose name begins with the given text, so parts that are present but
// switched off do not count.
int countShown(Ref<Object> tree, std::string_view name)
{
    int count = 0;
    tree->forTree([&](Object& part) { count += part.active() && part.name.starts_with(name); });
    return count;
}

}

TEST(Number, showsWhatFitsAndStandsAsAsked)
{
    Player player;
    // clang-format off
    const struct { int value; eNUMBER_LAYOUT_DEF layout; const char* digits; float firstAt; } cases[] = {
        {105,         _RIGHT,  "105",     -75},
        {105,         _CENTER, "105",     -30},
        {105,         _LEFT,   "105",      15},
        {-3,          _CENTER, "0",         0},
        {10'000'000,  _LEFT,   "9999999",  15},
    };
    // clang-format on
    for (const auto& c : cases) {
        // Digits stand 30 apart. For 105, _RIGHT puts them at -75, -45 and -15, _CENTER at -30, 0
        // and 30, and _LEFT at 15, 45 and 75. A negative value is shown as 0, and one too long for
        // seven digits as 9999999.
        const auto number = task_Number::EntryAuto(c.value, loadTemplate("numbers/blue"), {}, vec3(0), c.layout);
        EXPECT_EQ(digitsOf(number), c.digits);
        EXPECT_EQ(number->GetObj_NumberArray()[0]->position.x, c.firstAt) << c.value;
    }
    const auto brief = task_Number::Entry(7, loadTemplate("numbers/gold"), {}, 30, vec3(0), _CENTER, 10);
    player.frames(22);
    EXPECT_TRUE(brief);
    player.frames(1);
    // A number given a length of life destroys itself, so a Ref kept to it has to be tested before
    // use.
    EXPECT_FALSE(brief);
}

TEST(Score, spinsInDigitByDigitAndEndsUprightAtItsOwnSize)
{
    Player     player;
    const auto score = task_Number::Entry(98, loadTemplate("numbers/score"), {}, 64, {0, -142, -59}, _CENTER);
    score->SetLayer(eSYS_LAYER_DEF::eL_2D_LAST);
    const auto rating = task_NumberHyouka::EntryNumerHyouka(score);
    player.frames(40);
    // The digits come one after the other: at this point only one of the two is to be seen.
    EXPECT_EQ(countShown(score->object, "gold-"), 1);
    player.waitFor(
        "both digits", [&] { return rating->IsNumerHyouka_AnimEnd(); }, 1.2f);
    player.frames(2);
    for (const auto& digit : score->GetObj_NumberArray()) {
        EXPECT_TRUE(isNear(digit->angles, vec3(0)));
        // The spin changes the scale as well, so each digit must return to the number's own digit
        // scale and not simply to 1.
        EXPECT_TRUE(isNear(digit->scale, vec3(score->m_fDigitScale)));
    }
    player.picture("score");
}

TEST(TimeWatch, goesOutOfSightAndCountsOn)
{
    Player     player;
    const auto watch = task_TimeWatch::Entry(task_TimeWatch::Load(), {}, {0, 64, 10}, 10, 8);
    for (const char* second : {"10", "9"}) {
        // Reads in the middle of each second, away from the change. Half a second in, 9.5 are left
        // and 10 is shown, so the display rounds up.
        player.wait(0.5f);
        EXPECT_EQ(digitsOf(watch->object->getBelow<task_Number>()), second);
        player.picture(second);
        player.wait(0.5f);
    }
    player.wait(5);
    EXPECT_EQ(countShown(watch->object, "stopwatch"), 0);
    // Out of sight means a scale of 0 for the number, whose task has to stay alive to go on
    // counting.
    EXPECT_EQ(watch->object->getBelow<task_Number>()->object->scale.x, 0);
    player.wait(5);
    EXPECT_FALSE(watch->IsAssert());
    player.frames(2);
    EXPECT_TRUE(watch->IsAssert());
}

// A change that would bring the coins below 0 is refused whole, so 0 with -1 stays at 0 and no
// amount is shown. At the top the sum is cut: 98 and 3 make 99.
TEST(Coin, booksItsChangeUnlessThePlayerCannotPay)
{
    Player player;
    const struct {
        int before, change, after;
    } cases[] = {{0, -1, 0}, {1, -1, 0}, {98, 3, 99}, {5, 0, 5}};
    float x   = -300;
    for (const auto& c : cases) {
        zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(c.before);
        const auto coin = task_DispCoin::SetInit(loadTemplate("widgets/coin"), {}, {x, 0, -10}, c.change,
                                                 x > -200 ? eSYS_LAYER_DEF::eL_2D_LAST : eSYS_LAYER_DEF::eL_2D_COM);
        x += 200;
        coin->SetBaseSize(1.8f);
        coin->SetInAnim();
        player.waitFor(
            "the coin", [&] { return coin->CheckAnimEnd(); }, 0.6f);
        coin->SetChangeAnim();
        // The save data is changed as soon as the animation starts, so leaving the screen halfway
        // does not lose the coins.
        EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(), c.after);
        EXPECT_EQ(bool(findObject("coin-amount(Clone)")), c.before + c.change >= 0);
        player.frames(35);
        if (c.change > 0) player.picture("coins");
        player.frames(7);
        EXPECT_TRUE(coin->CheckAnimEnd());
        EXPECT_FALSE(findObject("coin-amount(Clone)"));
        // Back at the base size given above, with the depth scale left at 1.
        EXPECT_TRUE(isNear(coin->object->scale, {1.8f, 1.8f, 1}));
    }
}

// The star frames are exact: the end flag must be off one frame before and on at the count, from
// 10 frames with no star to 113 with three.
TEST(Result, showsAsManyStarsAndHeartsAsWereEarned)
{
    Player player;
    // clang-format off
    const struct { MINIGAMESCORE grade; RESULT_PAPA verdict; int count, starFrames; } cases[] = {
        {MINIGAMESCORE::BAD_ZERO, RESULT_PAPA::BAD_ZERO, 0,  10},
        {MINIGAMESCORE::BAD,      RESULT_PAPA::BAD,      1,  39},
        {MINIGAMESCORE::GOOD,     RESULT_PAPA::GOOD,     3, 113},
    };
    // clang-format on
    for (const auto& c : cases) {
        const auto screen = newObject("result");
        const auto stars  = task_ResultStar::Entry(loadTemplate("widgets/result-stars"), screen, vec3(0), {1.5f, 1.5f, 1}, c.grade, true);
        const auto hearts = task_ResultHeart::Entry(loadTemplate("widgets/result-hearts"), screen, vec3(0), c.verdict);
        if (c.count == 3) player.strip("three", 0.3f);
        // Skipping must still leave the right number of hearts, only sooner, which is why this row
        // gets 1.5 seconds instead of 5.
        if (c.count == 1) hearts->SetSkipProc();
        player.frames(c.starFrames - 1);
        EXPECT_FALSE(stars->IsEnd());
        player.frames(1);
        EXPECT_TRUE(stars->IsEnd());
        player.waitFor(
            "the hearts", [&] { return hearts->IsEnd(); }, c.count == 3 ? 5 : 1.5f);
        EXPECT_EQ(countShown(screen, "star-full"), c.count);
        EXPECT_EQ(countShown(screen, "heart-full"), c.count);
        // The lights that accompany a star or heart as it appears have to be switched off again by
        // the end.
        EXPECT_EQ(countShown(screen, "star-light") + countShown(screen, "heart-light"), 0);
        if (c.count == 1) player.picture("one");
        // Both widgets hang below this screen and go with it, so the next row starts with none.
        destroy(screen);
    }
}

TEST(TimingTouch, waitsItsTimeAndFliesBack)
{
    Player     player;
    const auto marker = task_TimingTouch::Entry(task_TimingTouch::Load(), {}, {0, -100, 0});
    // The marker's waiting time is set by the difficulty chosen here. It is waiting at frame 66
    // and has ended by frame 74, away at y 540.
    marker->SetApp(eTIMING_TOUCH_DIFFICULTY::_02);
    player.frames(7);
    EXPECT_EQ(marker->object->position.y, -100);
    player.picture("marker");
    player.frames(59);
    EXPECT_TRUE(marker->IsWait());
    player.frames(8);
    EXPECT_TRUE(marker->IsEnd());
    EXPECT_EQ(marker->object->position.y, 540);
}

TEST(Combo, multipliesScoresUpToItsLimitUntilItIsBroken)
{
    Player player;
    // No challenge has been set up yet, so this must be harmless and the score must stay as it is.
    task_ChallengeCombo::AddComboNum();
    EXPECT_EQ(task_ChallengeCombo::GetNowScore(10), 10) << "outside a challenge";

    task_ChallengeCombo::SetInit(newObject("game"));
    for (int i = 0; i < 150; ++i) task_ChallengeCombo::AddComboNum();
    // Each combo adds the score once more and the count stops at 100, so 10 becomes 10 + 100 * 10
    // = 1010 although 150 were added.
    EXPECT_EQ(task_ChallengeCombo::GetNowScore(10), 1010);
    task_ChallengeCombo::ResetComboNum();
    EXPECT_EQ(task_ChallengeCombo::GetNowScore(10), 10);
}

TEST(DoneSign, doesNotHelpAtTheHardDifficulty)
{
    Player     player;
    const auto sign = task_DekitayoIconAnim::SetInit(task_DekitayoIconAnim::Load(), {}, 0, -80);
    for (const auto& [rank, size] : {std::pair{MG_RANK_DEF::HARD, 0.f}, {MG_RANK_DEF::EASY, 2.f}}) {
        // The difficulty is read when the sign comes in, so it has to be set before SetInAnim. The
        // same sign stays at size 0 on HARD and grows to 2 on EASY.
        zefaGameInfo::SET_MG_RANK(rank);
        sign->SetInAnim();
        player.frames(10);
        EXPECT_EQ(sign->object->scale, vec3(size));
    }
    player.picture("done");
}

TEST(StoveSwitch, stepsOnceForEachTouchAndNeverPutsTheFireOut)
{
    addContent("scenes/Stove", R"(
Scene_3D_Camera: {like: common/main_camera, at: [74, 3, 4.5], turn: [315, 0, 0], Scene_3D_CameraChild: {at: [0, 0, 125]}}
stove:  {model: kitchen-room/stove, at: [74, 0, 0]}
burner: {eff_Conro: {enabled: no}}
knobs:  {like: kitchen/stove-switch, at: [74, 1.6, 22], turn: [270, 0, 0], size: 0.5, task_KitchenSwitch: {m_objLinkedConro: burner}}
)");
    Player player("Stove");
    player.frames(2);
    player.picture("at rest");
    const auto knobs  = task_KitchenSwitch::GetComponent(findObject("knobs"));
    // Noted before SetStart lifts the switch, to compare with its place after SetEnd.
    const vec3 atRest = knobs->m_objUpSwitch->position;
    // MIDDLE is the level to be reached, while the flame itself begins at the lowest one.
    knobs->SetStart(_EFF_CONRO_POW_MIDDLE);
    player.waitFor("the switch", [&] { return knobs->IsPlay(); });
    EXPECT_GT(Spot("up button").pixel().x, Spot("down button").pixel().x);

    // Held for a whole second, the button still gives a single step, so one tap down is enough to
    // be back at the lowest level.
    player.hold("up button", 1);
    player.tap("down button");
    EXPECT_EQ(knobs->GetNowPower(), _EFF_CONRO_POW_MIN);
    player.picture("lifted");
    player.tap("up button");
    player.tap("up button");
    // Two steps up from the lowest level reach the one asked for, with three flames lit and the
    // linked burner set to the same power.
    EXPECT_TRUE(knobs->GetPowerEqual());
    EXPECT_TRUE(knobs->object->need("meter/middle")->active());
    EXPECT_EQ(countShown(knobs->m_objFireMeter_bd, "lit"), 3);
    EXPECT_EQ(findObject("burner")->need<eff_Conro>()->GetPower(), _EFF_CONRO_POW_MIDDLE);

    knobs->SetPause(true);
    player.tap("up button");
    // The tap during the pause must be ignored; one more step would have left the level asked for.
    EXPECT_TRUE(knobs->GetPowerEqual());
    knobs->SetEnd();
    player.waitFor("the switch to lie down", [&] { return knobs->IsEnd(); });
    EXPECT_TRUE(isNear(knobs->m_objUpSwitch->position, atRest));
}

// Unlike the standing switch, the flat one begins at the level given to it: from HIGH, which is 4,
// one tap makes 5. Further taps stop at 5 above and at 1 below, so the fire never goes out.
TEST(StoveSwitch, flatOneShowsItsLevelInFlames)
{
    Player     player;
    const auto knobs = task_KitchenSwitch::Entry_2D(task_KitchenSwitch::Load_2D(), {});
    player.frames(1);
    knobs->SetStart_2D(_EFF_CONRO_POW_HIGH);
    player.waitFor("the switch", [&] { return knobs->IsPlay(); });
    player.picture("flat");

    // The buttons are touched by pixel, 145 to either side of the middle of the switch.
    const vec2 up{568 + 145, 75}, down{568 - 145, 75};
    for (const auto& [button, flames] : {std::pair{up, 5}, {up, 5}, {down, 4}, {down, 3}, {down, 2}, {down, 1}, {down, 1}}) {
        player.tap(button);
        EXPECT_EQ(int(knobs->GetNowPower()), flames);
        EXPECT_EQ(countShown(knobs->object, "lit"), flames);
    }
}
