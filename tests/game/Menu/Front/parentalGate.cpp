#include "game/Menu/Parental/task_ParentalControl.hpp"
#include "game/core/ktFontText.hpp"
#include "tests/player/Player.hpp"

TEST(ParentalGate, opensOnlyToTheRightProduct)
{
    Player     player;
    const auto gate = task_ParentalControl::SetInit(loadTemplate("menu/parental-gate"), {}, vec3(0));
    const auto text = [&](std::string_view label) { return gate->object->need(label)->need<ktFontText>()->text; };
    const auto tap  = [&](const std::string& key) {
        player.tap(Spot::inWorld(gate->object->need(key)->worldPosition(), 13));
        player.wait(0.25f);
    };
    const auto type = [&](int number) {
        for (const char digit : std::to_string(number)) tap(std::string("key ") + digit);
    };

    EXPECT_TRUE(gate->CheckNowAnim());
    player.waitFor("the gate", [&] { return !gate->CheckNowAnim(); });
    const std::string question = text("question");
    int               first = 0, second = 0;
    ASSERT_EQ(std::sscanf(question.c_str(), "%d × %d", &first, &second), 2);
    EXPECT_TRUE(std::min(first, second) >= 2 && std::max(first, second) <= 8);

    type(123);
    EXPECT_EQ(text("answer"), "23");
    tap("ok");
    player.picture("wrong");
    type(5);
    EXPECT_EQ(text("answer"), "23") << "the keys rest after an answer";
    player.wait(0.6f);
    EXPECT_EQ(text("answer"), "0");
    EXPECT_EQ(text("question"), question);

    type(99);
    tap("clear");
    type(first * second);
    tap("ok");
    player.picture("right");
    EXPECT_FALSE(gate->CheckOKEnd());
    player.waitFor(
        "the gate to open", [&] { return gate->CheckOKEnd(); }, 1.2f);
    EXPECT_EQ(gate->object->scale.x, 0);
}
