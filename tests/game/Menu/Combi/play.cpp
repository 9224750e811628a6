#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/player/Player.hpp"

namespace {

using enum RECIPE_NO_DEF;
using Choice = eCOMBI_SELECT_BUTTON;

List<RECIPE_TBL>& stepsOf(RECIPE_NO_DEF recipe) { return *zefaRecipeTbl::GetRecipeTbl(recipe); }

std::string mergedSteps(RECIPE_NO_DEF main, RECIPE_NO_DEF sub)
{
    Menu_Combi::MakeRecipeKoutei(main, sub);
    std::string steps;
    for (const RECIPE_TBL& step : stepsOf(COMBI)) {
        if (step.m_eGameNo == GAME_NO_DEF::NONE) break;
        steps += fmt::format("{}{}/{}", steps.empty() ? "" : " ", zefaGameInfo::MG_GET_GAMENUM_TRUE(step.m_eGameNo), step.m_sGameParaNo);
    }
    return steps;
}

}

TEST(Combination, takesTheChiefStepsOfBothAndNoneTwice)
{
    const struct {
        const char*   what;
        RECIPE_NO_DEF main, sub;
        const char*   steps;
    } cases[] = {
        {"nothing in common", _003, _001, "141/0 5/6 230/0 121/0 10/0 1/0"},
        {"the other way round", _001, _003, "121/0 10/0 1/0 141/0 5/6 230/0"},
        {"a shared step gives way to the next best, in the recipe's order", _034, _001, "128/2 3/8 4/4 121/0 10/0 1/0"},
        {"shared, but no chief step of the second", _001, _018, "121/0 10/0 1/0 48/0 3/5 4/2"},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(mergedSteps(c.main, c.sub), c.steps) << c.what;
        for (int index = 0; index < 6; ++index) EXPECT_EQ(int(stepsOf(COMBI)[index].m_eItemIn_MG), index + 1) << c.what;
    }

    // A second recipe that plays the grating and all three stand-ins: 18/0, 16/0 and 353/0.
    stepsOf(_002) = stepsOf(_003);
    for (const int index : {1, 2, 4}) stepsOf(_002)[index].m_cCombiPri = 1;
    for (const int index : {3, 5}) stepsOf(_002)[index].m_cCombiPri = 2;
    EXPECT_EQ(mergedSteps(_003, _002), "5/6 230/0 141/0 16/0 353/0 18/0");
}

TEST(Combination, handsOutTheToolsThatHaveTheirPlaceToThemselves)
{
    const auto toolsOf = [](RECIPE_NO_DEF main, RECIPE_NO_DEF sub) {
        Menu_Combi::MakeRecipeKoutei(main, sub);
        std::string tools;
        for (const RECIPE_TBL& row : stepsOf(COMBI))
            if (row.m_eItemIn_Tool == RECIPE_IN_DEF::TIM00) tools += row.m_strItem_Tool.substr(row.m_strItem_Tool.find("t_") + 2) + " ";
        return tools;
    };
    EXPECT_EQ(toolsOf(_003, _004), "Manaita00 ") << "pan and pot both want the stove";
    EXPECT_EQ(toolsOf(_003, _001), "Manaita00 Frypan00 MeetChopper00 ") << "what both have comes once";
    EXPECT_EQ(toolsOf(_003, _005), "Manaita00 Frypan00 ") << "three machines share one place";
}

TEST(BookChoice, setsRecipeAndMode)
{
    Player player;
    const struct {
        Choice            choice;
        bool              plays;
        RECIPE_NO_DEF     recipe;
        MENU_MODE_SUB_DEF mode;
    } cases[] = {
        {Choice::MAKE, true, _003, MENU_MODE_SUB_DEF::RECIPE},       {Choice::PARCTICE, true, _003, MENU_MODE_SUB_DEF::PRACTICE},
        {Choice::COMBI, true, COMBI, MENU_MODE_SUB_DEF::COMBI},      {Choice::LOOK, false, _003, MENU_MODE_SUB_DEF::NONE},
        {Choice::LOOK_COMBI, false, COMBI, MENU_MODE_SUB_DEF::NONE}, {Choice::RET, false, NONE, MENU_MODE_SUB_DEF::NONE},
    };
    zefaGameInfo::SET_MENU_MODE(MENU_MODE_DEF::RECIPE);
    for (const auto& c : cases) {
        SCOPED_TRACE(int(c.choice));
        EXPECT_EQ(Menu_Combi::setGameInfo(c.choice, _003, _001), c.plays);
        EXPECT_EQ(zefaGameInfo::MG_GET_RECIPENO(), c.recipe);
        EXPECT_EQ(zefaGameInfo::GET_MENU_MODE_SUB(), c.mode);
        EXPECT_EQ(zefaGameInfo::GET_MGCURMAX(), c.recipe == NONE ? 0 : 6);
        EXPECT_EQ(zefaGameInfo::MG_GET_RECIPENO_SUB(), c.recipe == COMBI ? _001 : NONE);
    }
}
