// The new day, and the stamp card.
#include "engine/world/Clock.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/LoginBonus/LoginBonus_Main.hpp"
#include "game/Menu/LoginBonus/LoginBonus_Stamp.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "tests/player/BookReader.hpp"

namespace {

int stamps() { return zefaSaveData::GET_SAVE_LOGINBONUS().m_iStampCnt; }

// Puts a stamp card on the book's scene with a chosen history: the saved count is stampsBefore and
// the last visit is 10 March 2024 at 9. The book has to be ready first, because the card is hung
// below its scene object.
Ref<LoginBonus_Main> openCard(Player& player, int stampsBefore, RECIPE_NO_DEF recipe)
{
    BookReader(player).waitUntilReady();
    zefaSaveData::SET_SAVE_LOGINBONUS({stampsBefore, 2024, 3, 10, 9});

    List<Template<>> dish(1);
    // For NONE there is no dish to load, so the card gets an empty list and has to finish without
    // a recipe to show.
    if (recipe != RECIPE_NO_DEF::NONE) LoginBonus_Main::Load(recipe, dish);
    return LoginBonus_Main::Entry(loadTemplate("menu/stamps/card"), BookReader::scene()->object, 0, 0, 0, recipe, dish);
}

// Takes the card down in the order it needs: the stamping must be over before SetEscape, and the
// card must report its end before Release. Afterwards neither the stage of the present nor its
// white board may be left in the scene.
void closeCard(Player& player, Ref<LoginBonus_Main> card)
{
    player.waitFor("the card's end", [&] { return card->IsPushStampEnd(); });
    card->SetEscape();
    player.waitFor("the card to go", [&] { return card->IsEnd(); });
    card->Release();
    EXPECT_FALSE(findObject("Stage") || findObject("Com_WhiteBoard(Clone)"));
}

}

TEST(NewDay, beginsAtMidnightAndIsToldOnce)
{
    Player player;
    // clang-format off
    const struct { const char* what; LOGINBONUS_SECRET_TBL stored; Date now; bool isNew; } cases[] = {
        {"a second after midnight", {3, 2024,  3, 10, 23}, {2024, 3, 11,  0,  0, 1}, true },
        {"late on the same day",    {3, 2024,  3, 10,  0}, {2024, 3, 10, 23, 59},    false},
        {"over the year's end",     {3, 2023, 12, 31, 12}, {2024, 1,  1},            true },
        {"the clock was set back",  {3, 2024,  5,  1, 12}, {2024, 3, 10},            false},
        {"a new record",            {3,    0,  0,  0,  0}, {2024, 3, 10},            true },
        {"month 13",                {3, 2024, 13,  1,  0}, {2024, 3, 10},            true },
        {"31 February",             {3, 2030,  2, 31,  0}, {2024, 3, 10},            true },
    };
    // clang-format on
    for (const auto& c : cases) {
        // Days are told apart by the calendar, not by hours passed: from hour 23 to one second
        // after midnight is a new day, from hour 0 to 23:59 is not. A stored date that does not
        // exist also gives a new day, even 31 February 2030, which would lie ahead of the clock.
        zefaSaveData::SET_SAVE_LOGINBONUS(c.stored);
        supplyDate(c.now);
        EXPECT_EQ(LoginBonus_Main::IsNextDay(), c.isNew) << c.what;
        // The first call has stored the new date, so asking again says no. Where the first answer
        // was no, the stored day stays as it was, and in neither case does asking add a stamp.
        EXPECT_FALSE(LoginBonus_Main::IsNextDay()) << c.what;
        EXPECT_EQ(zefaSaveData::GET_SAVE_LOGINBONUS().m_cDay, c.isNew ? c.now.day : c.stored.m_cDay) << c.what;
        EXPECT_EQ(stamps(), 3) << c.what;
    }
}

TEST(StampCard, getsOneMoreStampAndWaitsForATouch)
{
    Player player(BookReader::SCENE, {.screen = {852, 640}, .before = BookReader::haveVisitedToday});
    // Counts outside the card's range start it afresh: -2 and 7 are both taken as an empty card,
    // which then gets its first stamp.
    for (const auto& [before, after] : {std::pair{3, 4}, {-2, 1}, {7, 1}}) {
        const Ref<LoginBonus_Main> card = openCard(player, before, RECIPE_NO_DEF::_014);
        player.wait(6);
        if (before == 3) player.picture("card");
        EXPECT_EQ(stamps(), after);
        EXPECT_EQ(card->object->getAllBelow<LoginBonus_Stamp>().size(), after);
        EXPECT_EQ(zefaSaveData::GET_SAVE_LOGINBONUS().m_cDay, 10);
        // With four stamps or fewer the card is not full, so it must still be open after the long
        // wait, and the recipe it was given must stay locked.
        EXPECT_FALSE(card->IsPushStampEnd() || card->IsComplete() || zefaGameInfo::IsRecipeOpenCntl(RECIPE_NO_DEF::_014));

        // A touch close to the right edge of the 852 wide screen is enough; it need not hit the
        // card.
        player.tap(vec2(840, 20));
        closeCard(player, card);
    }
}

TEST(StampCard, theSeventhStampOpensItsRecipeAndBeginsANewCard)
{
    Player player(BookReader::SCENE, {.before = BookReader::haveVisitedToday});
    player.strip("seventh", 0.6f);
    // The list is built once, before the first card opens, so the recipe is the one that is due at
    // that moment. NONE stands for a player who has no recipe left to win.
    for (const RECIPE_NO_DEF recipe : {LoginBonus_Main::IsGetLoginStamp(), RECIPE_NO_DEF::NONE}) {
        const Ref<LoginBonus_Main> card = openCard(player, 6, recipe);
        EXPECT_TRUE(LoginBonus_Main::IsCompleteReach());
        player.waitFor("Stage");
        player.wait(1.6f);
        if (recipe != RECIPE_NO_DEF::NONE) player.picture("recipe");

        EXPECT_TRUE(card->IsComplete());
        // Six stamps and the new one fill the card, and the saved count is already back at 0 while
        // the full card is still on show.
        EXPECT_EQ(stamps(), 0);
        closeCard(player, card);    // without a touch
    }
    EXPECT_TRUE(zefaGameInfo::IsRecipeOpenCntl(RECIPE_NO_DEF::_011));
    EXPECT_EQ(LoginBonus_Main::IsGetLoginStamp(), RECIPE_NO_DEF::_014);

    // Once the rest of the pack is open too, there is nothing left to announce and the answer
    // becomes NONE.
    GameSecret::Set_RecipeOpen(GameSecret::LOGINBONUS_PACK);
    EXPECT_EQ(LoginBonus_Main::IsGetLoginStamp(), RECIPE_NO_DEF::NONE);
}
