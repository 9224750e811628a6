// From the choice in the recipe book to the steps that are played. Two recipes in one give three steps each.
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

namespace {

using Steps = List<RECIPE_TBL>;

constexpr int CHIEF = 1;    // the priority of the steps that go into a combination

Steps& stepsOf(RECIPE_NO_DEF recipe) { return *zefaRecipeTbl::GetRecipeTbl(recipe); }

bool isChiefStepOf(const Steps& recipe, const RECIPE_TBL& step)
{
    for (const RECIPE_TBL& row : recipe)
        if (row.m_eGameNo == step.m_eGameNo && row.m_sGameParaNo == step.m_sGameParaNo) return row.m_cCombiPri == CHIEF;
    return false;
}

// A step that the second recipe plays anyway gives way to the first one's next best. None: that one plays them all.
const RECIPE_TBL* getKouteiTbl(const RECIPE_TBL& step, const Steps& main, const Steps& sub, int cCombiPri)
{
    if (!isChiefStepOf(sub, step)) return &step;

    for (const RECIPE_TBL& next : main) {
        if (next.m_cCombiPri != cCombiPri + 1) continue;
        if (const RECIPE_TBL* const taken = getKouteiTbl(next, main, sub, cCombiPri + 1)) return taken;
    }
    return nullptr;
}

// Rows of one recipe, into that recipe's order.
void sortCombiMG(List<const RECIPE_TBL*>& rows) { std::ranges::sort(rows); }

// They keep their tools.
Steps mainPart(const Steps& main, const Steps& sub)
{
    List<const RECIPE_TBL*> taken;
    for (const RECIPE_TBL& step : main) {
        if (step.m_cCombiPri != CHIEF) continue;
        if (const RECIPE_TBL* const played = getKouteiTbl(step, main, sub, CHIEF)) taken.push_back(played);
    }
    sortCombiMG(taken);

    Steps part;
    for (const RECIPE_TBL* const step : taken) part.push_back(*step);
    return part;
}

void setTool(RECIPE_TBL& row, const std::string& name, RECIPE_IN_DEF enters, RECIPE_LC_MG_DEF place)
{
    row.m_strItem_Tool = name;
    row.m_eItemIn_Tool = enters;
    row.m_eItemLc_Tool = place;
}

// The tools of one recipe that have their place to themselves. With bChkName the other recipe may want the same tool there.
void collectTools(const Steps& own, const Steps& other, bool bChkName, Steps& tools)
{
    for (int index = 0; index < std::ssize(own); ++index) {
        const RECIPE_TBL& row = own[index];
        if (row.m_eGameNo == GAME_NO_DEF::NONE || row.m_eItemIn_Tool == RECIPE_IN_DEF::NONE) return;

        const bool isAlone = zefaRecipeTbl::CheckToolLoc(own, row, index, false) == -1;
        if (isAlone && zefaRecipeTbl::CheckToolLoc(other, row, -1, bChkName) == -1) tools.push_back(row);
    }
}

// From the first row on, whichever steps these hold, and all there from the start.
void handOutTools(const Steps& main, const Steps& sub, Steps& combi)
{
    Steps tools;
    collectTools(main, sub, true, tools);
    collectTools(sub, main, false, tools);
    if (tools.size() >= combi.size()) ktDebug::Warning("テーブル数が多いです。");

    for (size_t index = 0; index < std::min(tools.size(), combi.size()); ++index)
        setTool(combi[index], tools[index].m_strItem_Tool, RECIPE_IN_DEF::TIM00, tools[index].m_eItemLc_Tool);
}

void beginPair(RECIPE_NO_DEF main, RECIPE_NO_DEF sub)
{
    Menu_Combi::MakeRecipeKoutei(main, sub);
    zefaGameInfo::setGameInfo_Recipe(RECIPE_NO_DEF::COMBI);    // counts the merged steps, and forgets the last pair
    zefaGameInfo::MG_SET_RECIPENO_MAIN(main);
    zefaGameInfo::MG_SET_RECIPENO_SUB(sub);
}

}

bool Menu_Combi::setGameInfo(eCOMBI_SELECT_BUTTON eChoice, RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub)
{
    using enum eCOMBI_SELECT_BUTTON;
    zefaGameInfo::setGameInfo_Recipe(RECIPE_NO_DEF::NONE);
    zefaGameInfo::SET_MENU_MODE_SUB(MENU_MODE_SUB_DEF::NONE);

    switch (eChoice) {
    case MAKE:
    case PARCTICE:
        zefaGameInfo::setGameInfo_Recipe(eRecipeNo_Main);
        zefaGameInfo::SET_MENU_MODE_SUB(eChoice == MAKE ? MENU_MODE_SUB_DEF::RECIPE : MENU_MODE_SUB_DEF::PRACTICE);
        return true;
    case COMBI:
        zefaGameInfo::SET_MENU_MODE_SUB(MENU_MODE_SUB_DEF::COMBI);
        beginPair(eRecipeNo_Main, eRecipeNo_Sub);
        return true;
    case LOOK: zefaGameInfo::setGameInfo_Recipe(eRecipeNo_Main); return false;
    case LOOK_COMBI: beginPair(eRecipeNo_Main, eRecipeNo_Sub); return false;
    case RET: return false;
    default: ktDebug::Warning("知らない値です！{}", eChoice); return false;
    }
}

void Menu_Combi::MakeRecipeKoutei(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01)
{
    const Steps& main = stepsOf(eRecipeNo00);
    const Steps& sub  = stepsOf(eRecipeNo01);

    Steps merged = mainPart(main, sub);
    for (RECIPE_TBL step : sub) {
        if (step.m_cCombiPri != CHIEF) continue;
        setTool(step, "null", RECIPE_IN_DEF::NONE, RECIPE_LC_MG_DEF::NONE);
        merged.push_back(step);
    }

    Steps& combi = stepsOf(RECIPE_NO_DEF::COMBI);
    zefaRecipeTbl::ClearRecipeTbl_Combie();
    for (int index = 0; index < std::ssize(merged); ++index) {
        RECIPE_TBL& step = merged[index];
        if (step.m_eItemIn_MG != RECIPE_IN_DEF::NONE) step.m_eItemIn_MG = RECIPE_IN_DEF(int(RECIPE_IN_DEF::TIM00) + index);
        zefaRecipeTbl::CopyRecipeTbl(combi, index, step);
    }
    handOutTools(main, sub, combi);
}

void Menu_Combi::MakeRecipeKoutei_Hakken(RECIPE_NO_DEF eRecipeNo_Hakken)
{
    const Steps& steps = stepsOf(eRecipeNo_Hakken);
    for (int index = 0; index < std::ssize(steps); ++index)
        zefaRecipeTbl::CopyRecipeTbl(stepsOf(RECIPE_NO_DEF::COMBI), index, steps[index]);
}
