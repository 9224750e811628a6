/*
 * Leads a simulated player through a recipe by waiting for scenes and touching what they show. A
 * step goes from the kitchen's choice into a mini-game, which is either played with moves or cut
 * short with a given grade, then over the result and out of it. Each stage waits for its own scene
 * first, so that a touch does not land in the one before.
 */
#include "tests/player/RecipeCook.hpp"
#include "game/MG/Common/MG_MiniGameResult.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Icon.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_SpriteButton.hpp"

namespace {

constexpr const char* RESULT_SCENE = "MG_MiniGameResult";

PlayerSetUp withChoice(PlayerSetUp playing, RECIPE_NO_DEF recipe, eCOMBI_SELECT_BUTTON choice, RECIPE_NO_DEF second)
{
    playing.game.recipe = recipe;
    // The caller's hook is copied into the new one before the assignment replaces it. It runs
    // after setGameInfo, so it can still change the choice, and both come before the scene opens.
    playing.before      = [=, before = playing.before] {
        Menu_Combi::setGameInfo(choice, recipe, second);
        if (before) before();
    };
    return playing;
}

}

RecipeCook::RecipeCook(RECIPE_NO_DEF recipe, eCOMBI_SELECT_BUTTON choice, RECIPE_NO_DEF second, PlayerSetUp playing)
    : Cook(withChoice(std::move(playing), recipe, choice, second))
{}

RecipeCook::RecipeCook(std::string_view scene, PlayerSetUp playing) : Cook(playing, scene) {}

void RecipeCook::waitForChoice()
{
    waitForScene("Menu_GameSelect");
    waitFor("MGIcon_Mark");
    wait(1.2f);    // the bar grows to the step
}

Ref<Object> RecipeCook::icon(int step) const { return findComponent<Menu_GameSelect_Icon>()->GetMGIconObj(step); }

void RecipeCook::chooseStep(int step)
{
    waitForChoice();
    tap(icon(step));
}

void RecipeCook::endGame(MINIGAMESCORE grade)
{
    _GameMainCommon::GameEndInit();
    waitForScene(RESULT_SCENE);
    zefaGameInfo::SET_GAME_SCORE(grade);    // the result reads it in its first frame
}

void RecipeCook::leaveResult()
{
    waitForScene(RESULT_SCENE);
    wait(4.5f);
    tap({screenSize.x / 2, 40});
    // Leaving is all that is waited for; which scene follows is for the next call to check.
    waitFor("the result to end", [] { return sceneName() != RESULT_SCENE; });
}

void RecipeCook::buyRetry()
{
    waitForScene(RESULT_SCENE);
    const auto button = findComponent<MG_MiniGameResult>()->m_compSpButtonRetry;
    waitFor("the offer of another try", [&] { return button->GetButtonTouchOn(); });
    tap(button);
    waitFor("the result to end", [] { return sceneName() != RESULT_SCENE; });
}

void RecipeCook::skipStep(int step, MINIGAMESCORE grade)
{
    chooseStep(step);
    waitForPlay();
    endGame(grade);
    leaveResult();
}

MINIGAMESCORE RecipeCook::cookStep(int step, const Moves& moves)
{
    chooseStep(step);
    // The grade is the one that play() returns; leaveResult() only clears the way for the next
    // step.
    const MINIGAMESCORE grade = play(moves);
    leaveResult();
    return grade;
}
