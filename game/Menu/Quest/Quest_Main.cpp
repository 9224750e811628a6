#include "game/Menu/Quest/Quest_Main.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Menu/Quest/Quest_PatternTbl.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/_MenuSystem.hpp"

bool Quest_Main::IsQuestLimitter() { return Quest_PatternTbl::IsQuestLimitter() || Quest_PatternTbl::IsClear(); }

bool Quest_Main::IsUpdate() { return Quest_PatternTbl::IsUpdateOK(); }

Template<> Quest_Main::LoadPresent()
{
    if (_MenuSystem::GET_NEW_QUEST_CLEARNO() < 0) return {};

    if (const RECIPE_NO_DEF recipe = _MenuSystem::GET_NEW_QUEST_RECIPENO(); recipe != RECIPE_NO_DEF::NONE) {
        List<Template<>> dish(1);
        Menu_RecipeFood::Load_RecipeFood(recipe, dish);
        return dish[0];
    }

    switch (_MenuSystem::GET_NEW_QUEST_TOOLTYPE()) {
    case eTOOL_CHG_COLOR_DEF::_FRYPAN: return Tool_Common::Load(eRES_TOOL_COMMON::tool_frypan_00_00);
    case eTOOL_CHG_COLOR_DEF::_NABE: return Tool_Common::Load(eRES_TOOL_COMMON::tool_nabe_00_00);
    case eTOOL_CHG_COLOR_DEF::_HOUCHOU: return Tool_Common::Load(eRES_TOOL_COMMON::tool_hotyo_00);
    case eTOOL_CHG_COLOR_DEF::_MANAITA: return Tool_Common::Load(eRES_TOOL_COMMON::tool_manaita_00);
    case eTOOL_CHG_COLOR_DEF::_BOWL: return Tool_Common::Load(eRES_TOOL_COMMON::tool_bowl);
    case eTOOL_CHG_COLOR_DEF::_MAT: return Tool_Common::Load(eRES_TOOL_COMMON::tool_cloth_00_00);
    default: break;
    }
    if (Quest_PatternTbl::IsClear()) ktDebug::Warning("Quest is cleared but present is nothing!!!");
    return {};
}
