#include "game/core/startGame.hpp"
#include "engine/world/Scenes.hpp"
#include "game/MG/Common/setUpAlone.hpp"
#include "game/Menu/Combi/RecipeStart.hpp"
#include "game/core/_MainSystem.hpp"
#include "game/core/ktLanguageBinding.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

void startGame(const GameOptions& options)
{
    ktServerPath_Def::SetServerTop(options.server);
    ktLanguageBinding::setDeviceLocale(options.deviceLocale);
    _MainSystem::s_strLanguage = options.language;

    const Template<> root = loadTemplate("common/_MainSystem");
    if (!root) return tellFault("common/_MainSystem", "is missing: the game cannot start without its content");
    copy(root)->name = "_MainSystem";

    if (options.rank != MG_RANK_DEF::NONE) zefaGameInfo::SET_MG_RANK(options.rank);
    if (options.recipe != RECIPE_NO_DEF::NONE) return RecipeStart::Entry(options.recipe);

    setUpAlone(options.scene, options.variant);
    if (!options.scene.empty()) loadScene(options.scene);
}
