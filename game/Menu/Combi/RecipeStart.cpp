#include "game/Menu/Combi/RecipeStart.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Common/task_Download.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModel_CameraMain.hpp"

CONTENT(RecipeStart);

void RecipeStart::Entry(RECIPE_NO_DEF eRecipeNo)
{
    zefaGameInfo::SET_MENU_MODE(MENU_MODE_DEF::RECIPE);
    Menu_Combi::setGameInfo(eCOMBI_SELECT_BUTTON::MAKE, eRecipeNo);

    const auto start = newObject("RecipeStart")->add<RecipeStart>();
    run(start, start->fetchAndGo());
}

// With no book to go back to, a download that fails is told and tried again.
Routine RecipeStart::fetchAndGo()
{
    for (;;) {
        const auto download = task_Download::Entry(object, {}, loadTemplate("menu/server-error"), {&Menu_GameSelect::LoadGameSelect},
                                                   {&Menu_GameSelect::IsLoadGameSelect_End});
        while (!download->HasArrived() && !download->HasFailed()) co_await nextFrame();
        if (download->HasArrived()) break;

        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
        download->TellError();
        while (!download->IsEnd()) co_await nextFrame();
        download->Release();
    }
    _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::MN_COMBI, MENUCHOICE_MODE::MGSELECT_SCENE);
    ktModel_CameraMain::Set_MoveCamera(true);
}
