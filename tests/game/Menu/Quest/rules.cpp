// Which plays count, when the next set comes, and what is won.
#include "game/Common/tool/ToolColorTbl.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/game/Menu/Quest/QuestRecord.hpp"
#include "tests/player/Player.hpp"
#include <set>

namespace {

using enum RECIPE_RANK_DEF;
using Quests = Quest_PatternTbl;
using Tool   = eTOOL_CHG_COLOR_DEF;

const List<int> DONE{5, 5, 5};

// Locks the first recipe of a pack again, which is enough for the pack to count as not yet won.
void closePack(GAME_SECRET_PACK pack) { zefaGameInfo::SetSave_RecipeOpen(GameSecret::Get_SecretTbl(pack, 0)->m_eRecipeNo, 0); }

}

TEST(QuestRules, aPlayCountsWhenItIsWhatWasWishedFor)
{
    Player player;
    // clang-format off
    const struct { const char* what; int set, idx; FinishedPlay play; bool counts; } cases[] = {
        // The quests name recipe 3, and 8 as its partner.
        {"the dish",                        0, 0, {3},                  true },
        {"another dish",                    0, 0, {1},                  false},
        {"the dish within a pair",          0, 0, {3, 8},               false},
        {"any dish: a pair will do",        7, 1, {1, 2},               true },
        {"served",                          0, 1, {3, 0, BAD, true},    true },
        {"not served",                      0, 1, {3},                  false},
        {"served within a pair",            0, 1, {3, 8, BAD, true},    false},
        {"anything served",                 6, 0, {1, 2, BAD, true},    true },
        {"a pair with the dish",            1, 1, {1, 3},               true },
        {"a pair without it",               1, 1, {1, 8},               false},
        {"the pair, the other way round",   3, 2, {8, 3},               true },
        {"half of the pair",                3, 2, {3, 1},               false},
        {"any pair: one dish is none",     10, 2, {3},                  false},
        {"two stars",                       0, 2, {3, 0, GOOD},         true },
        {"one star",                        0, 2, {3, 0, NORMAL},       false},
        {"two stars for another dish",      0, 2, {1, 0, PERFECT},      false},
        {"two stars are not three",         2, 2, {1, 0, GOOD},         false},
        {"three stars for any pair",        2, 2, {1, 2, PERFECT},      true },
        {"three stars for the dish",       39, 2, {3, 0, PERFECT},      true },
        {"two where three are wished for", 39, 2, {3, 0, GOOD},         false},
    };
    // clang-format on
    for (const auto& c : cases) {
        // Writing the record again sets the counts back to 0, so a case sees its own play alone.
        // The three quests store the same names, 3 and 8; a quest for any dish ignores them, which
        // is why a play of 1 and 2 can count. A second dish of 0 means that the play had no
        // partner.
        QuestRecord{.set = c.set, .mains = {3, 3, 3}, .seconds = {8, 8, 8}}.write();
        c.play.count();
        // The expected bool is compared as a number: one play adds exactly 1 or nothing. The mark
        // for the latest play has to agree with the saved count.
        EXPECT_EQ(Quests::GetSaveClearCnt(c.idx), c.counts) << c.what;
        EXPECT_EQ(_MenuSystem::GET_NEW_QUEST_CHILD_CLEARNO(c.idx), c.counts) << c.what;
    }
}

TEST(QuestRules, theNextSetComesWhenThisOneIsAcceptedAndDone)
{
    Player player;
    // The number of packs left limits how far the sets go: with four left, set 39 can still be
    // followed by 40, but 40 cannot be followed by 41.
    closePack(GAME_SECRET_PACK::_005);    // four packs are left
    // clang-format off
    const struct { const char* what; QuestRecord record; int next; bool hidesButton; } cases[] = {
        {"a new record",           {.set = -1, .accepted = false},      0, false},
        {"done",                   {0, DONE},                           1, true },
        {"one play is missing",    {6, {1, 1, 1}},                      6, false},
        {"never accepted",         {0, DONE, {}, {}, false},            0, true },
        {"just enough packs",      {39, DONE},                         40, true },
        {"a pack is missing",      {40, DONE},                         40, true },
        {"missing for this one",   {41},                               41, true },
        {"all sets are done",      {48},                               48, true },
    };
    // clang-format on
    for (const auto& c : cases) {
        c.record.write();
        // Has to be asked before IsUpdate, which moves the saved set on and would change the
        // answer.
        EXPECT_EQ(Quest_Main::IsQuestLimitter(), c.hidesButton) << c.what;
        // True exactly when the set number changes. A set that is done but was not accepted stays,
        // as does one whose successor lacks a pack.
        EXPECT_EQ(Quest_Main::IsUpdate(), c.next != c.record.set) << c.what;
        EXPECT_EQ(Quests::GetSaveNowQuest(), c.next) << c.what;
    }

    // Brings the locked pack back, so that the number of sets is the limit and not the packs: 46
    // moves on to 47, and the second call changes nothing.
    GameSecret::InitSecret();
    QuestRecord{46, DONE}.write();
    EXPECT_TRUE(Quest_Main::IsUpdate());
    EXPECT_FALSE(Quest_Main::IsUpdate()) << "47 is the last";
}

TEST(QuestRules, aPlayCountsOnceAndOnlyForAnAcceptedSet)
{
    Player player;
    QuestRecord{.set = 12, .accepted = false}.write();    // three dishes first
    FinishedPlay{3}.count();
    EXPECT_EQ(Quests::GetSaveClearCnt(0), 0);

    // Accepting the set afterwards does not bring the earlier play back: counting has used it up,
    // although the set was not accepted at the time.
    Quests::SetSaveIsOrder(1);
    Quest_Main::SetQuestClear();
    EXPECT_EQ(Quests::GetSaveClearCnt(0), 0) << "it was cooked before the set was accepted";

    FinishedPlay{3}.count();
    // Counting again without a new play must add nothing, as happens when the book is opened just
    // to look.
    Quest_Main::SetQuestClear();
    EXPECT_EQ(Quests::GetSaveClearCnt(0), 1) << "looking at a dish is no play";
    // One of three dishes is cooked, so no quest has been fulfilled yet and there is no news.
    EXPECT_EQ(_MenuSystem::GET_NEW_QUEST_CLEARNO(), -1);

    // Four more plays would make five, but the count stops at the three that are wished for.
    for (int play = 0; play < 4; ++play) FinishedPlay{3}.count();
    EXPECT_EQ(Quests::GetSaveClearCnt(0), 3) << "a fulfilled quest counts no further";
}

TEST(QuestRules, coloursAreDealtEvenlyUntilNoneIsLeft)
{
    Player     player;
    // Wins one colour: the record leaves the first quest of set 4 open and the perfect play closes
    // it. The record is written anew at each call, so the same set can be won again and again.
    const auto clearSet = [] {
        QuestRecord{.set = 4, .counts = {0, 1, 1}}.write();
        FinishedPlay{3, 0, PERFECT}.count();
        return _MenuSystem::GET_NEW_QUEST_TOOLTYPE();
    };
    std::set<Tool> firsts;
    // Starts at 1 because each tool owns one colour from the beginning. A round deals as many
    // colours as there are tools.
    for (int round = 1; round < ToolColorTbl::c_iHaveColorMax; ++round) {
        std::set<Tool> dealt;
        for (int tool = 0; tool < int(Tool::MAX); ++tool) {
            const Tool won = clearSet();
            EXPECT_TRUE(Quest_Main::LoadPresent()) << nameOf(won);
            dealt.insert(won);
            if (tool == 0) firsts.insert(won);
        }
        // No tool may come twice before the others have had their turn, so a round has to name
        // them all.
        EXPECT_EQ(dealt.size(), int(Tool::MAX)) << "round " << round;
    }
    // Compares the first tool of each round; a fixed order would give the same one each time.
    EXPECT_GT(firsts.size(), 1) << "chance decides between equals";
    // With the colours used up, the set can still be cleared, but the tool type is MAX, which
    // means no present.
    EXPECT_EQ(clearSet(), Tool::MAX);
    EXPECT_FALSE(Quest_Main::LoadPresent());
}

TEST(QuestRules, askingAheadGrantsNothing)
{
    Player player;
    QuestRecord{.set = 0, .mains = {3, 3, 1}}.write();
    RECIPE_NO_DEF recipe;
    Tool          tool;
    int           colour;
    // Fills in what the running set would give, without saving it. For set 0 that is a recipe.
    EXPECT_TRUE(Quest_Main::LoadPresent(recipe, tool, colour));
    EXPECT_EQ(recipe, GameSecret::Get_Quest_RecipeOpen());

    List<int> results(3);
    // Tells of the play without counting it. Recipe 3 was cooked and served, which fulfils two
    // quests; the third wants stars for recipe 1, so even a perfect 3 gives 0 there.
    FinishedPlay{3, 0, PERFECT, true}.tell();
    Quest_Main::CheckQuest(results);
    EXPECT_EQ(results, (List<int>{1, 1, 0}));

    QuestRecord{.set = 1}.write();
    EXPECT_TRUE(Quest_Main::LoadPresent(recipe, tool, colour));
    // The present of set 1 is a colour, and the tool still has just the one it started with.
    EXPECT_EQ(GameSecret_Item::GetItem_ToolColorMax(tool), 1);
}
