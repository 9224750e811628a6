// A player's life. Each morning he opens the recipe book, then he cooks what the guest wishes for, until nothing is left to win.
#include "engine/world/Clock.hpp"
#include "game/Menu/Combi/task_CombiMenu.hpp"
#include "game/Menu/Jisseki/Menu_JissekiTbl.hpp"
#include "game/Menu/Quest/Quest_PatternTbl.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/Table/zefaChallenge_Tbl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "tests/game/MG/MG016_Hand.hpp"
#include "tests/game/MG/MG093_Hand.hpp"
#include "tests/game/MG/MG341_Hand.hpp"
#include "tests/player/FrontDoor.hpp"
#include "tests/player/SideMenus.hpp"
#include "tests/player/Walker.hpp"
#include <chrono>

namespace {

using Quests = Quest_PatternTbl;
using Recipe = RECIPE_NO_DEF;
using Tool   = eTOOL_CHG_COLOR_DEF;

constexpr int DAYS = 60, WEEK = 7, STAMP_DAYS = 7 * WEEK;    // a recipe for each week's stamps

int  coins() { return zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(); }
bool isCooked(Recipe recipe) { return zefaGameInfo::GetSave_RecipeResult(recipe) >= 0; }

List<Recipe> recipes(bool cooked)
{
    List<Recipe> found;
    for (const GAME_SECRET_TBL& row : GameSecret::getSecretTbl())
        if (row.m_eRecipeNo != Recipe::NONE && isCooked(row.m_eRecipeNo) == cooked) found.push_back(row.m_eRecipeNo);
    return found;
}

void beginDay(int day)
{
    const std::chrono::year_month_day date = std::chrono::sys_days(std::chrono::year(2027) / 11 / 20) + std::chrono::days(day);
    supplyDate(Date{int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())), 9});
}

struct Dish {
    Recipe main, second = Recipe::NONE;
};

// Of dishes that he knows, but has not put together before.
Dish newPair(const List<Recipe>& mains = recipes(true))
{
    for (const Recipe main : mains)
        for (const Recipe second : recipes(true))
            if (second != main && zefaGameInfo::GetCombi_SaveData(main, second) < 0) return {main, second};
    throw std::runtime_error("there is no new pair");
}

QUEST_INFO_DETAIL wish(int idx)
{
    const QUEST_INFO* const quest = Quests::GetQuestInfo(Quests::GetSaveNowQuest(), idx);
    return Quests::GetDetail(quest->m_iCategory, quest->m_iLevel);
}

// What goes into a pair is first cooked alone.
Dish dishFor(int idx)
{
    const Recipe main = Recipe(Quests::GetSaveSelectRecipeMain(idx)), second = Recipe(Quests::GetSaveSelectRecipeSub(idx));

    if (wish(idx).m_iUseRecipe == Quests::ANY_RECIPE) return newPair();
    if (wish(idx).m_iCategory != Quests::PAIR || !isCooked(main)) return {main};
    if (wish(idx).m_iUseRecipe == Quests::ONE_RECIPE) return newPair({main});
    return isCooked(second) ? Dish{main, second} : Dish{second};
}

struct Life : Walker {
    Life() : Walker({}, 15) {}    // few frames a second, as he plays for nine hours

    void sleepUntil(int day)
    {
        FrontDoor(*this).goBack("Menu_TopMenu");
        beginDay(day);
        FrontDoor(*this).choose("Cook", BookReader::SCENE);
    }

    void cook(const Dish& dish, bool isForGuest)
    {
        if (dish.second == Recipe::NONE) book.start(dish.main);
        else book.startPair(dish.main, dish.second);
        goToDish();
        trophies += isForGuest ? serve() : goFromDishToBook();
        book.partPair();
    }

    // The most particular wish first: what he cooks for it may fulfil others too.
    void fulfilWishes()
    {
        for (int dishes = 0; !Quests::IsClear(); ++dishes) {
            ASSERT_LT(dishes, 12) << "in vain for set " << Quests::GetSaveNowQuest();

            List<int> open{0, 1, 2};
            std::erase_if(open, [](int idx) { return Quests::IsClear(idx); });
            const int  next       = std::ranges::max(open, {}, [](int idx) { return wish(idx).m_iUseRecipe; });
            const bool isForGuest = std::ranges::any_of(open, [](int idx) { return wish(idx).m_iCategory == Quests::SERVE; });
            cook(dishFor(next), isForGuest);
        }
    }

    void takeChallenge(int row)
    {
        const Cook::Moves hands[] = {crackEggs, skewerFood, flickBalls};
        Challenger        challenger(*this);
        challenger.enter();
        challenger.open(row);
        challenger.pressOk();
        play(hands[row]);
        challenger.comeBack();
        EXPECT_GT(challenger.recordShown(), 0) << "challenge " << row;
        challenger.close();
        challenger.leave();
        book.waitUntilReady();
    }

    void paint(Tool tool, int slot)
    {
        Painter painter(*this);
        painter.enter();
        painter.paint(tool, slot);
        painter.leave();
        book.waitUntilReady();
        EXPECT_EQ(ToolColorTbl::GetTool_Col(tool), slot);
    }

    // As if on second tries.
    void spendAllBut(int left)
    {
        zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(left);
        minder = Minder();    // the one before would miss the coins
    }

    size_t trophies = 0;
};

}

TEST(SixtyDays, bringAllThatCanBeWon)
{
    beginDay(0);
    Life player;
    player.strip("life", 300);

    for (int day = 0; day < DAYS; ++day) {
        SCOPED_TRACE(fmt::format("day {}", day + 1));
        if (day > 0) player.sleepUntil(day);
        if (day < Quests::c_iQuestSetMax) player.book.answerQuests();
        else player.book.waitUntilReady();
        player.fulfilWishes();

        const int week = day / WEEK;
        if (day % WEEK == 5 && week < zefaChallenge_Tbl::GetTblMax()) player.takeChallenge(week);
        if (day % WEEK == 6 && week < int(Tool::MAX)) player.paint(Tool(week), week + 1);
        if (day < STAMP_DAYS - 1) continue;

        for (const Recipe recipe : recipes(false)) player.cook({recipe}, true);
        if (day == STAMP_DAYS) player.spendAllBut(2);
    }

    EXPECT_EQ(recipes(true).size(), 46u) << "cooked";
    EXPECT_EQ(BookReader::book()->GetRecipeTabl().size(), 1 + 46u) << "after the empty first entry";
    EXPECT_EQ(player.trophies, size_t(eJISSEKI_LIST::_MAX));
    for (int tool = 0; tool < int(Tool::MAX); ++tool)
        EXPECT_EQ(GameSecret_Item::GetItem_ToolColorMax(Tool(tool)), GameSecret_Item::SECRET_ITEM_END) << nameOf(Tool(tool));
    EXPECT_EQ(coins(), 2 + 3 * 3) << "three a day, until there are ten";
}
