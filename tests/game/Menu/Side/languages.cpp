/*
 * Walks through the trophies, the tool colours and the challenges in ten languages, on a narrow
 * screen, and measures whether a child could read and touch what is there. Each stop is
 * photographed and then checked by expectFitForAChild, which looks at the active texts and
 * buttons.
 */
#include "engine/look/Text.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/Scenes.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/player/BookReader.hpp"
#include "tests/player/SideMenus.hpp"

namespace {

constexpr float SMALLEST_LETTERS = 24, SMALLEST_BUTTON = 80;

// Words shrink to their board by themselves: what can go wrong is that they get too small.
void expectFitForAChild(Player& player, const std::string& what)
{
    player.wait(1.2f);
    player.picture(what);

    for (const auto& words : findComponents<Text>(Among::ACTIVE)) {
        const float scale = std::abs(words->object->worldScale().y);
        if (words->text.empty() || words->grow > 0 || scale == 0) continue;
        // Measures the letters after shrinking, as they appear on the screen: size 48 at scale 0.5
        // gives 24 and passes, size 40 gives 20 and fails.
        EXPECT_GE(layOut(*words).size * scale, SMALLEST_LETTERS) << what << ": " << words->text;
    }
    for (const auto& button : findComponents<task_SpriteButton>(Among::ACTIVE)) {
        // Buttons that take no touch at the moment may be small.
        if (!button->GetButtonTouchOn() || !button->IsStart()) continue;
        const vec2 size = button->object->need<FlatBox>()->size * glm::abs(vec2(button->object->worldScale()));
        // The shorter side decides, so a button of 200 by 70 is too small.
        EXPECT_GE(std::min(size.x, size.y), SMALLEST_BUTTON) << what << ": " << button->object->name;
    }
}

class SideMenusIn : public testing::TestWithParam<const char*> {};

TEST_P(SideMenusIn, canBeReadAndTouchedOnTheNarrowestScreen)
{
    Player player(BookReader::SCENE, {.screen = {852, 640}, .game = {.language = GetParam()}, .before = BookReader::haveVisitedToday});

    TrophyVisitor visitor(player);
    visitor.enter();
    expectFitForAChild(player, "case");
    for (const auto trophy : {eJISSEKI_LIST::_RECIPETYPE_30, eJISSEKI_LIST::_RECIPEGOLD_01, eJISSEKI_LIST::_COMBITYPE_100}) {
        visitor.open(trophy);
        expectFitForAChild(player, "trophy");
        visitor.close();
    }
    visitor.leave();

    Painter painter(player);
    painter.enter();
    expectFitForAChild(player, "tools");
    painter.open(eTOOL_CHG_COLOR_DEF::_NABE);
    expectFitForAChild(player, "colours");
    painter.leave();

    Challenger challenger(player);
    challenger.enter();
    expectFitForAChild(player, "watches");
    challenger.open(Challenger::EGGS);
    expectFitForAChild(player, "panel");
}

INSTANTIATE_TEST_SUITE_P(Language, SideMenusIn, testing::Values("en", "de", "fr", "it", "es", "pt", "ja", "ko", "zh-Hans", "zh-Hant"));

}
