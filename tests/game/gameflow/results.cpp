#include "engine/content/Files.hpp"
#include "game/core/ktCard.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"

#include <gtest/gtest.h>

namespace {
using Info    = zefaGameInfo;
using Save    = zefaSaveData;
using Recipe  = RECIPE_NO_DEF;
using Rank    = RECIPE_RANK_DEF;
using Level   = MG_RANK_DEF;
using Verdict = RESULT_PAPA;

struct Results : testing::Test {
    void SetUp() override
    {
        Save::InitZefaSAVEdata();
        Info::SET_MENU_MODE(MENU_MODE_DEF::RECIPE);
    }
};

// A digit for each step: its stars.
void cook(std::string_view stars)
{
    Info::setGameInfo_Recipe(Recipe::_001);
    Info::getGameInfo().m_sMGCnt = int(stars.size());
    for (int step = 0; step < int(stars.size()); ++step) Info::SET_GAME_SCORE(step, MINIGAMESCORE('3' - stars[step]));
}

// What was not stored is gone.
void restart()
{
    Save::InitZefaSAVEdata();
    ASSERT_EQ(Save::firstCardLoad(), 0);
}

Rank inTheBook(Recipe main, Recipe sub = Recipe::NONE) { return Info::getRecipeRankNo(GRRANK_MODE_DEF::RMENU, main, sub); }
}

TEST_F(Results, starsMakeTheScoreAndTheScoreTheRank)
{
    using enum RECIPE_RANK_DEF;
    // clang-format off
    const struct { const char* stars; int score; Rank ofFour, ofThree, ofTwo; } cases[] = {
        {"333333", 100, PERFECT, PERFECT, PERFECT},
        {"333332",  94, GOOD,    GOOD,    PERFECT},
        {"332",     88, GOOD,    GOOD,    PERFECT},
        {"3133",    83, GOOD,    GOOD,    PERFECT},
        {"222222",  66, GOOD,    GOOD,    PERFECT},
        {"222221",  61, NORMAL,  GOOD,    NORMAL},
        {"111111",  33, NORMAL,  GOOD,    NORMAL},
        {"111110",  27, BAD,     NORMAL,  NORMAL},
        {"",         0, BAD,     NORMAL,  NORMAL},
    };
    // clang-format on
    for (const auto& c : cases) {
        cook(c.stars);
        EXPECT_EQ(Info::getRecipeScore(), c.score) << c.stars;
        EXPECT_EQ(Info::getRecipeRankNo(GRRANK_MODE_DEF::MODE_R4, Recipe::_001), c.ofFour) << c.stars;
        EXPECT_EQ(Info::getRecipeRankNo(GRRANK_MODE_DEF::MODE_R3, Recipe::_001), c.ofThree) << c.stars;
        EXPECT_EQ(Info::getRecipeRankNo(GRRANK_MODE_DEF::MODE_R2, Recipe::_001), c.ofTwo) << c.stars;
    }
}

TEST_F(Results, pairsAreNumberedWithoutGapsInEitherOrder)
{
    int next = 0;
    for (int low = 1; low <= 86; ++low)
        for (int high = low + 1; high <= 86; ++high, ++next) {
            ASSERT_EQ(Info::getCombiSaveNo(Recipe(low), Recipe(high)), next);
            ASSERT_EQ(Info::getCombiSaveNo(Recipe(high), Recipe(low)), next);
        }
    for (const Recipe noPartner : {Recipe::NONE, Recipe::_007, Recipe::COMBI}) EXPECT_EQ(Info::getCombiSaveNo(Recipe::_007, noPartner), -1);
}

TEST_F(Results, aRecipeKeepsItsBestAndPerfectPlaysOpenDifficulties)
{
    // clang-format off
    const struct { const char* play; Level level; int score, best, perfect; Level opens; int coins; } plays[] = {
        {"a first try counts",     Level::NORMAL,   0,   0, 0, Level::NONE,   0},
        {"better",                 Level::NORMAL,  72,  72, 0, Level::NONE,   0},
        {"worse",                  Level::NORMAL,  50,  72, 0, Level::NONE,   0},
        {"perfect on easy",        Level::EASY,   100, 100, 1, Level::NORMAL, 1},
        {"perfect on normal",      Level::NORMAL, 100, 100, 2, Level::HARD,   3},
        {"once more",              Level::NORMAL, 100, 100, 3, Level::NONE,   3},
        {"nearly perfect on hard", Level::HARD,    94, 100, 3, Level::NONE,   3},
        {"perfect on hard",        Level::HARD,   100, 100, 4, Level::MAX,    6},
    };
    // clang-format on
    int dishes = 0;
    for (const auto& p : plays) {
        SCOPED_TRACE(p.play);
        _MenuSystem::CLR_MM_NEW_DIFFOPEN();
        Info::SET_MG_RANK(p.level);
        Info::setGameInfo_Recipe(Recipe::_018);
        Info::setRecipeResult(p.score);
        restart();

        EXPECT_EQ(Info::getRecipeScore_Save(Recipe::_018), p.best);
        EXPECT_EQ(_MenuSystem::GET_MM_NEW_DIFFOPEN(), p.opens);
        EXPECT_EQ(Save::GET_SAVE_PLAY_ZEFACOIN(), p.coins);
        EXPECT_EQ(Save::GET_SAVE_PLAY_RECIPETYPE(), 1);
        EXPECT_EQ(Save::GET_SAVE_PLAY_RECIPEGOLD(), p.perfect);
        EXPECT_EQ(Save::GET_SAVE_PLAY_RECIPEMAKE(), ++dishes);
    }
    EXPECT_EQ(Info::GetRecipeClearCnt(), 1);
    EXPECT_FALSE(Info::IsSave_DifficultyClear(Level::HARD, Recipe::_019, Recipe::NONE));
}

TEST_F(Results, aPairHasAResultOfItsOwn)
{
    EXPECT_EQ(inTheBook(Recipe::_003, Recipe::_005), Rank::NOPLAY);
    for (const int score : {40, 100, 70}) {
        Info::setGameInfo_Recipe(Recipe::COMBI);
        Info::MG_SET_RECIPENO_MAIN(Recipe::_005);
        Info::MG_SET_RECIPENO_SUB(Recipe::_003);
        Info::setRecipeResult(score);
    }
    EXPECT_EQ(inTheBook(Recipe::_003, Recipe::_005), Rank::PERFECT);
    EXPECT_EQ(inTheBook(Recipe::_003), Rank::NOPLAY);
    EXPECT_TRUE(Info::IsSave_DifficultyClear(Level::NORMAL, Recipe::_003, Recipe::_005));
    EXPECT_FALSE(Info::IsSave_DifficultyClear(Level::HARD, Recipe::_003, Recipe::_005));
    EXPECT_EQ(Save::GET_SAVE_PLAY_COMBITYPE(), 1);
    EXPECT_EQ(Save::GET_SAVE_PLAY_RECIPETYPE(), 0);
}

TEST_F(Results, theCustomerJudgesCookingAndMatch)
{
    using enum RESULT_PAPA;
    // clang-format off
    const struct { const char* stars; Verdict match; Level level; Verdict verdict; } cases[] = {
        {"333", GOOD,     Level::EASY,   GOOD},
        {"332", GOOD,     Level::HARD,   NORMAL},
        {"111", GOOD,     Level::NORMAL, BAD},
        {"100", GOOD,     Level::NORMAL, BAD_ZERO},
        {"332", BAD,      Level::HARD,   BAD},         // the match holds a good play down
        {"100", NORMAL,   Level::HARD,   BAD_ZERO},    // and never lifts a poor one
        {"333", BAD,      Level::EASY,   NORMAL},      // a perfect one gets above it
        {"333", BAD,      Level::NORMAL, GOOD},
        {"333", BAD_ZERO, Level::NORMAL, NORMAL},
        {"333", BAD_ZERO, Level::HARD,   GOOD},
    };
    // clang-format on
    for (const auto& c : cases) {
        cook(c.stars);
        Info::SET_MG_RANK(c.level);
        EXPECT_EQ(Info::judgeDish(c.match), c.verdict) << c.stars << ' ' << nameOf(c.match) << ' ' << nameOf(c.level);
    }
}

TEST_F(Results, verdictsAndCoinsAreStoredWhenTheyAreGiven)
{
    Info::SetSave_PapaResult(Recipe::_005, Recipe::_003, Verdict::NORMAL);
    Info::SetSave_PapaResult(Recipe::_005, Recipe::NONE, Verdict::NONE);
    restart();
    EXPECT_EQ(Info::GetSave_PapaResult(Recipe::_003, Recipe::_005), Verdict::NORMAL);
    EXPECT_EQ(Info::GetSave_PapaResult(Recipe::_005, Recipe::NONE), Verdict::BAD_ZERO);

    Save::SUB_SAVE_PLAY_ZEFACOIN();
    Save::ADD_SAVE_PLAY_ZEFACOIN(97);
    restart();
    EXPECT_EQ(Save::GET_SAVE_PLAY_ZEFACOIN(), 97);
    Save::ADD_SAVE_PLAY_ZEFACOIN(5);
    Save::SUB_SAVE_PLAY_ZEFACOIN();
    restart();
    EXPECT_EQ(Save::GET_SAVE_PLAY_ZEFACOIN(), 98);

    const std::tuple<Verdict, bool, int> dishes[] = {
        {Verdict::BAD, false, 1}, {Verdict::GOOD, true, 1}, {Verdict::BAD_ZERO, false, 1}, {Verdict::NORMAL, true, 0}};
    for (const auto& [verdict, earnsCoin, gauge] : dishes) {
        EXPECT_EQ(Save::ADD_SAVE_PLAY_PAPARESULT_CNT(verdict), earnsCoin) << nameOf(verdict);
        restart();
        EXPECT_EQ(Save::GET_SAVE_PLAY_PAPARESULT_CNT(), gauge) << nameOf(verdict);
    }
}

TEST_F(Results, aCounterStopsAtItsLastAchievement)
{
    for (int i = 0; i < 30; ++i) Save::ADD_SAVE_PLAY_RECIPETYPE();
    EXPECT_EQ(_MenuSystem::GET_NEW_PLAY_RECIPETYPE(), 30);
    _MenuSystem::CLR_NEW_PLAY_RECIPETYPE();
    Save::ADD_SAVE_PLAY_RECIPETYPE();
    EXPECT_EQ(Save::GET_SAVE_PLAY_RECIPETYPE(), 30);
    EXPECT_EQ(_MenuSystem::GET_NEW_PLAY_RECIPETYPE(), 0) << "nothing is announced twice";
}

TEST_F(Results, aChallengeIsGradedByItsRecord)
{
    // clang-format off
    const struct { const char* play; GAME_NO_DEF game; std::optional<int> score; int record; bool isNew; } plays[] = {
        {"no points",                GAME_NO_DEF::_016,        0,      -1, false},
        {"a first record",           GAME_NO_DEF::_016,      500,     500, true},
        {"another game, left early", GAME_NO_DEF::_093,       {},      -1, false},
        {"as good is not better",    GAME_NO_DEF::_016,      500,     500, false},
        {"more than can be shown",   GAME_NO_DEF::_016, 20000000, 9999999, true},
    };
    // clang-format on
    Info::SET_MENU_MODE(MENU_MODE_DEF::CHALLENGE);
    Save::memCardChkWrite();
    for (const auto& p : plays) {
        SCOPED_TRACE(p.play);
        _MenuSystem::CLR_CHALLENGE_HIGH_SCORE();
        Info::setGameInfo(p.game, 1);
        if (p.score) Info::SET_CHALLENGE_SCORE(*p.score);
        Info::setGameScore(MINIGAMESCORE::NORMAL);
        restart();

        EXPECT_EQ(Info::GetChallengScore(p.game), p.record);
        EXPECT_EQ(Info::GET_GAME_SCORE(), p.isNew ? MINIGAMESCORE::GOOD : MINIGAMESCORE::BAD);
        EXPECT_EQ(_MenuSystem::GET_CHALLENGE_HIGH_SCORE(), p.isNew);
    }
}

TEST_F(Results, aNewPlayerBeginsWithSixPacksAndOneColourOfEachTool)
{
    EXPECT_EQ(Save::firstCardLoad(), 1);
    EXPECT_TRUE(_MenuSystem::GET_MM_FIRSTEVENT() && _MenuSystem::CHK_MM_SAVE_ON());
    EXPECT_EQ(Info::GET_MG_RANK(), Level::NORMAL);
    EXPECT_EQ(Save::GET_SAVE_LANGUAGE(), LANGUAGE_CODE::MAX);
    EXPECT_EQ(Info::getRecipeOpenCnt(), 39);
    EXPECT_EQ(GameSecret::Get_PackOpenCnt(), 5);

    const List<uint8_t>& verdicts = Save::getZefaSAVEdata().m_strRecipeSecret.m_ucPapaResult_Array;
    EXPECT_EQ(std::tuple(verdicts.size(), verdicts.front(), verdicts.back()), std::tuple(22u, 63, 252));

    EXPECT_EQ(inTheBook(Recipe::_008), Rank::NOPLAY) << "one of the first three";
    EXPECT_EQ(inTheBook(Recipe::_002), Rank::NEW);
    EXPECT_EQ(inTheBook(Recipe::_052), Rank::NOPLAY) << "still to be discovered";

    constexpr auto BOWL = eTOOL_CHG_COLOR_DEF::_BOWL;
    EXPECT_TRUE(GameSecret_Item::IsItem_ToolColor(BOWL, 0) && !GameSecret_Item::IsItem_ToolColor(BOWL, 1));
    for (int i = 0; i < 10; ++i) GameSecret_Item::SetItem_ToolColor(BOWL);
    EXPECT_TRUE(GameSecret_Item::IsItem_ToolColor(BOWL, 7) && !GameSecret_Item::IsItem_ToolColor(BOWL, 8));
    EXPECT_EQ(GameSecret_Item::GetItem_ToolColorMax(BOWL), GameSecret_Item::SECRET_ITEM_END);
    EXPECT_EQ(GameSecret_Item::GetItem_ToolColorMax(eTOOL_CHG_COLOR_DEF::_MAT), 1);
}

TEST_F(Results, recipesOpenInTheOrderOfTheCookbook)
{
    using enum RECIPE_NO_DEF;
    for (const Recipe recipe : {_052, _055, _022, _057, _058, _034}) {
        EXPECT_FALSE(Info::IsRecipeOpenCntlEx(recipe));
        ASSERT_EQ(GameSecret::Get_Quest_RecipeOpen(), recipe);
        GameSecret::Set_Quest_RecipeOpen(recipe);
        EXPECT_EQ(inTheBook(recipe), Rank::NEW);
    }
    EXPECT_EQ(GameSecret::Get_Quest_RecipeOpen(), NONE);

    for (int card = 0; card < 7; ++card) GameSecret::Set_LoginBonus_RecipeOpen(GameSecret::Get_LoginBonus_RecipeOpen());
    EXPECT_EQ(GameSecret::Get_LoginBonus_RecipeOpen(), NONE);
    EXPECT_EQ(GameSecret::Get_PackOpenCnt(), 6);

    for (const Yaml& recipe : fileAt("cookbook/recipes").find("recipes")->items) {
        const Recipe opened = Info::searchRecipeOpenFlgNo(std::stoi(recipe.find("opens")->text));
        EXPECT_EQ(Chg_RecipeNo::GetRecipeTrueNo(opened), std::stoi(recipe.find("number")->text));
    }
}

TEST_F(Results, theFirstPackAloneReachesTwoRecipesOfTheLoginBonus)
{
    Save::clearZefaSAVEdata();
    GameSecret::Set_RecipeOpen(GAME_SECRET_PACK::_000);
    for (const Recipe offered : {Recipe::_011, Recipe::_014, Recipe::NONE}) {
        EXPECT_EQ(GameSecret::Get_LoginBonus_RecipeOpen(), offered);
        GameSecret::Set_LoginBonus_RecipeOpen(offered);
    }
}

TEST_F(Results, theFullRecordForTestingHasEverythingAndIsNotStored)
{
    Info::setZefaDEBUGData(DEBUG_SAVE_MODE::FULLOPEN_PACK, true);
    EXPECT_EQ(Info::GetRecipeClearCnt(), 46);
    EXPECT_EQ(inTheBook(Recipe::_059, Recipe::_011), Rank::PERFECT);
    EXPECT_EQ(Info::GetSave_PapaResult(Recipe::_001, Recipe::_059), Verdict::GOOD);
    EXPECT_EQ(Save::GET_SAVE_PLAY_ZEFACOIN(), 99);
    EXPECT_EQ(ktCard::CardLoad(), CARDCHK::ERROR);
}
