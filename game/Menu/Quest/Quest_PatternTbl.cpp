#include "game/Menu/Quest/Quest_PatternTbl.hpp"

#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaSaveData.hpp"

static_assert(Quest_PatternTbl::c_iQuestInfoMax == MAINMENU_INFO::QUESTS);

static void resetQuests(int8_t set, bool accepted, int16_t chosenRecipe)
{
    ZEFA_SAVE_QUEST_INFO& quests = zefaSaveData::getZefaSAVEdata().m_strQuestInfo;
    quests.m_sbNow               = set;
    quests.m_sbIsOrder           = accepted;
    quests.m_sbQuestClearCnt.assign(Quest_PatternTbl::c_iQuestInfoMax, 0);
    quests.m_sSelectRecipeMain.assign(Quest_PatternTbl::c_iQuestInfoMax, chosenRecipe);
    quests.m_sSelectRecipeSub.assign(Quest_PatternTbl::c_iQuestInfoMax, chosenRecipe);
}

void Quest_PatternTbl::MakeSaveBuff() { resetQuests(-1, false, -1); }
void Quest_PatternTbl::SetFullOpenData() { resetQuests(c_iQuestSetMax, true, 0); }
