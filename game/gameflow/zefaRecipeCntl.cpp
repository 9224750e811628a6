#include "game/gameflow/zefaRecipeCntl.hpp"

#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModel_CameraMain.hpp"

static bool isCooking()    // not just practising
{
    return zefaGameInfo::CHK_MENU_MODE_RECIPE() && !zefaGameInfo::CHK_MENU_MODE_PRACTICE();
}

static bool isRetry() { return zefaGameInfo::GET_MG_END_STATE() == MG_STATE_END_DEF::RETRY; }

static void goTo(MENUCHOICE_MODE choice) { _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::MGRESULT, choice); }

bool zefaRecipeCntl::IsGameEnd()
{
    if (zefaGameInfo::GET_MENU_MODE() == MENU_MODE_DEF::DEBUG || zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) return true;
    return isCooking() && !isRetry() && zefaGameInfo::GET_MGCURNO() + 1 >= zefaGameInfo::GET_MGCURMAX();
}

static void recordPlay()
{
    zefaGameInfo::setRecipeResult(zefaGameInfo::getRecipeScore());

    const RECIPE_NO_DEF recipe = zefaGameInfo::MG_GET_RECIPENO();
    _MenuSystem::SET_NEW_PLAY_RECIPENO_MAIN(recipe == RECIPE_NO_DEF::COMBI ? zefaGameInfo::MG_GET_RECIPENO_MAIN() : recipe);
    _MenuSystem::SET_NEW_PLAY_RECIPENO_SUB(zefaGameInfo::MG_GET_RECIPENO_SUB());
    _MenuSystem::SET_NEW_PLAY_RECIPE_RESULT(zefaGameInfo::getRecipeRankNo(GRRANK_MODE_DEF::MODE_R4, recipe));
}

static void finishRecipe()
{
    if (zefaGameInfo::GET_MGNO_NOW() == GAME_NO_DEF::NONE) return;    // it is finished already, and counts once
    zefaGameInfo::ADD_MGCURNO();
    if (zefaGameInfo::IsRecipeBuilt()) recordPlay();

    ktModel_CameraMain::Set_MoveCamera(false);
    Menu_GameSelect::ReleaseAll(true, true);
    goTo(MENUCHOICE_MODE::RESULT);
}

static void goOnCooking()
{
    if (!isRetry()) zefaGameInfo::ADD_MGCURNO();

    // The camera stays where the game left it, until the kitchen glides it back.
    ktModel_CameraMain::Set_MoveCamera(false);
    ktModel_CameraMain::s_bCamera_NoneSet = true;
    goTo(MENUCHOICE_MODE::MGSELECT);
}

void zefaRecipeCntl::recipeProcCntl()
{
    if (zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) {
        _MenuSystem::SET_MM_SAVE_ON();
        goTo(MENUCHOICE_MODE::CHALLENGE);
    } else if (isCooking()) {
        if (IsGameEnd()) finishRecipe();
        else goOnCooking();
    } else if (zefaGameInfo::CHK_MENU_MODE_RECIPE()) {
        goTo(MENUCHOICE_MODE::MGSELECT);    // the player picks the next thing to practise
    } else if (zefaGameInfo::GET_MENU_MODE() == MENU_MODE_DEF::DEBUG) {
        // A game that was opened alone, with no menu to go back to, begins again.
        if (_MenuSystem::IsBuilt(MENUCHOICE_MODE::DEBUGMENU)) return goTo(MENUCHOICE_MODE::DEBUGMENU);
        zefaGameInfo::setGameInfo_MiniGame();
        zefaGameInfo::CLR_MG_END_STATE();
        goTo(MENUCHOICE_MODE::GO_GAME_SCENE);
    }
}
