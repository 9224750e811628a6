// A player who arrives on a result screen with a dish, without having cooked it.
#pragma once
#include "engine/content/Files.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/gameflow/Table/zefaGameFunc.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/player/Player.hpp"

// What was cooked and how well. With second left at NONE it is a single dish, otherwise a pair.
struct Meal {
    RECIPE_NO_DEF         recipe = RECIPE_NO_DEF::_003, second = RECIPE_NO_DEF::NONE;
    // One grade per step, read by index in cook; a list given here must be at least as long as the
    // recipe has steps.
    List<MINIGAMESCORE>   grades   = List<MINIGAMESCORE>(6, MINIGAMESCORE::GOOD);
    MG_RANK_DEF           rank     = MG_RANK_DEF::EASY;
    bool                  isCooked = true;    // no: the recipe book shows it
    bool                  isBuilt  = true;
    std::function<void()> before   = {};    // before it is cooked
};

inline List<MINIGAMESCORE> allSteps(MINIGAMESCORE grade) { return List<MINIGAMESCORE>(6, grade); }

class Diner : public Player {
public:
    Diner(std::string_view scene, const Meal& meal, PlayerSetUp playing = {}) : Player(scene, withMeal(meal, playing)) {}

    // Leaves the game's state as the kitchen would. The steps build on each other: the choice of
    // dishes must be set before the game can say which recipe is played, and the scores must be in
    // before the result is made from them.
    static void cook(const Meal& meal)
    {
        using enum eCOMBI_SELECT_BUTTON;
        const bool isPair = meal.second != RECIPE_NO_DEF::NONE;
        if (meal.before) meal.before();

        zefaGameInfo::SET_MENU_MODE(MENU_MODE_DEF::RECIPE);
        zefaGameInfo::SET_MG_RANK(meal.rank);
        Menu_Combi::setGameInfo(meal.isCooked ? (isPair ? COMBI : MAKE) : (isPair ? LOOK_COMBI : LOOK), meal.recipe, meal.second);
        _MenuSystem::SET_MENU_MODE_CALLME(meal.isCooked ? MENUCHOICE_MODE::MGRESULT : MENUCHOICE_MODE::MN_COMBI);

        // Asked from the game and not taken from meal.recipe, since a pair can be played under a
        // number of its own.
        const RECIPE_NO_DEF played = zefaGameInfo::MG_GET_RECIPENO();
        if (!meal.isBuilt) unmake(played);
        for (int step = 0; meal.isCooked && step < zefaGameInfo::GetRecipeMGCnt(played); ++step)
            zefaGameInfo::SET_GAME_SCORE(step, meal.grades[step]);
        // A dish that was merely looked at, or is not built yet, gets no result saved.
        if (meal.isCooked && meal.isBuilt) zefaGameInfo::setRecipeResult(zefaGameInfo::getRecipeScore());
    }

    // As if the first of its mini-games were still to be made.
    static void unmake(RECIPE_NO_DEF recipe)
    {
        // Adds a text that names the recipe's first step by its game and parameter number, which
        // is how the game learns that the step is still to be made.
        const RECIPE_TBL& step = zefaRecipeTbl::GetRecipeTbl(recipe)->front();
        addText("to-make", fmt::format("{}/{}", zefaGameInfo::MG_GET_GAMENUM_TRUE(step.m_eGameNo), step.m_sGameParaNo));
    }

    // As soon as it takes touches.
    void waitForButton(const std::string& path)
    {
        waitFor(
            path, [&] { return isOffered(path); }, 60);
    }
    void pressButton(const std::string& path)
    {
        waitForButton(path);
        tap(path);
    }
    static bool isOffered(const std::string& path)
    {
        // Being visible is not enough: the button must also be waiting for a press and have its
        // touch switched on. A missing or inactive object counts as not offered.
        const Ref<Object> found = findObject(path, Among::ACTIVE);
        return found && found->need<task_SpriteButton>()->IsButtonWait() && found->need<task_SpriteButton>()->GetButtonTouchOn();
    }
    void waitForChoice(MENUCHOICE_MODE next)
    {
        waitFor(nameOf(next), [&] { return _MenuSystem::GET_MENU_CHOICE_MODE() == next; });
    }

private:
    static PlayerSetUp withMeal(const Meal& meal, PlayerSetUp playing)
    {
        // Replaces whatever playing.before held; preparations belong in meal.before, which cook
        // runs first. The meal is copied, so it may be a temporary.
        playing.before = [meal] { cook(meal); };
        return playing;
    }
};
