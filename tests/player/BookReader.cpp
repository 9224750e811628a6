#include "tests/player/BookReader.hpp"
#include "engine/world/Scenes.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Combi/task_CombiMenu.hpp"
#include "game/Menu/Combi/task_CombiPage.hpp"
#include "game/Menu/Combi/task_CombiSubMenu.hpp"
#include "game/Menu/DailyPresent/DailyPresent_Main.hpp"
#include "game/Menu/LoginBonus/LoginBonus_Main.hpp"
#include "game/Menu/Quest/Quest_Main.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_SpriteButton.hpp"

void BookReader::haveCooked(RECIPE_NO_DEF recipe, int score) { zefaGameInfo::SetSave_RecipeResult(recipe, score); }

void BookReader::haveVisitedToday() { LoginBonus_Main::IsNextDay(); }

Ref<Menu_Combi>        BookReader::scene() { return findComponent<Menu_Combi>(); }
Ref<task_CombiMenu>    BookReader::book() { return findComponent<task_CombiMenu>(); }
Ref<task_CombiPage>    BookReader::page() { return findComponent<task_CombiPage>(); }
Ref<task_CombiSubMenu> BookReader::subMenu() { return findComponent<task_CombiSubMenu>(); }

Ref<task_SpriteButton> BookReader::button(eCOMBI_SELECT_BUTTON which) { return subMenu()->m_compSpButton_Array[int(which)]; }

Ref<Object> BookReader::card(RECIPE_NO_DEF recipe)
{
    for (const COMBI_INFO& icon : page()->GetIcons())
        if (icon.m_eRecipe == recipe) return icon.m_objRIcon_Oya;
    return {};
}

static bool isReady()
{
    return BookReader::scene() && BookReader::scene()->IsWaitingForPlayer() && BookReader::book()->IsWaitingForPlayer();
}

static Ref<Component> newDay()
{
    if (const auto stamps = findComponent<LoginBonus_Main>()) return stamps;
    return findComponent<DailyPresent_Main>();
}

void BookReader::receiveNewDay()
{
    m_player.waitFor("the recipe book, or a window over it", [] { return isReady() || newDay() || findComponent<Quest_Main>(); });
    while (const Ref<Component> window = newDay()) {
        m_player.tap(window);
        m_player.waitUpTo(1, [&] { return !window; });
    }
}

void BookReader::waitUntilReady()
{
    receiveNewDay();
    m_player.waitFor("the recipe book to take touches", [] { return isReady() || findComponent<Quest_Main>(); });
    if (!isReady()) answerQuests(false);
}

void BookReader::answerQuests(bool accept)
{
    receiveNewDay();
    m_player.waitFor("the quests", [] { return bool(findComponent<Quest_Main>()); });
    const Ref<Quest_Main> board  = findComponent<Quest_Main>();
    const auto            answer = accept ? board->m_cmpLinkedButton_Yes : board->m_cmpLinkedButton_No;

    for (int tries = 0; board && tries < 60; ++tries) {
        if (answer->GetButtonTouchOn()) m_player.tap(answer);
        else if (board->m_cmpLinkedButton_Close->GetButtonTouchOn()) m_player.tap(board->m_cmpLinkedButton_Close);
        else m_player.tap(board);
        m_player.waitUpTo(1, [&] { return !board; });
    }
    m_player.waitFor("the recipe book to take touches after the quests", isReady);
}

void BookReader::tapAndWait(const Spot& spot)
{
    m_player.tap(spot);
    m_player.frames(3);    // from the button to the book, and on to its scene
    waitUntilReady();
}

void BookReader::turn(int pages)
{
    for (int turned = 0; turned < std::abs(pages); ++turned) {
        waitUntilReady();
        m_player.stroke(book()->m_objTouch_C, pages > 0 ? 180 : 0, 120);
    }
    waitUntilReady();
    m_player.frames();
}

void BookReader::turnTo(RECIPE_NO_DEF recipe)
{
    waitUntilReady();
    const bool  wantsPartner = book()->GetRecipeMain() != RECIPE_NO_DEF::NONE;
    const auto& list         = wantsPartner ? book()->GetRecipeTabl_Combie() : book()->GetRecipeTabl();
    const int   place        = int(std::ranges::find(list, recipe, &COMBI_RECIPELIST_DATA::m_eRecipe) - list.begin()) - 1;

    turn(place / task_CombiPage::GetPage_IconMax() - book()->GetPageNo());
    m_player.waitFor(
        fmt::format("the card of recipe {}", nameOf(recipe)), [&] { return bool(card(recipe)); }, 1);
}

void BookReader::pick(RECIPE_NO_DEF recipe)
{
    turnTo(recipe);
    tapAndWait(card(recipe));
}

void BookReader::changeDifficulty()
{
    waitUntilReady();
    tapAndWait(subMenu()->m_compSpButton_Difficulty);
    m_player.wait(0.2f);    // a button ignores a second touch for a moment
}

void BookReader::stepBack()
{
    waitUntilReady();
    tapAndWait("close(Clone)");
}

void BookReader::partPair()
{
    waitUntilReady();
    while (book()->GetRecipeMain() != RECIPE_NO_DEF::NONE) stepBack();
}

void BookReader::choose(eCOMBI_SELECT_BUTTON which)
{
    waitUntilReady();
    m_player.tap(button(which));
    m_player.frames(3);
}

void BookReader::start(RECIPE_NO_DEF recipe, eCOMBI_SELECT_BUTTON which)
{
    pick(recipe);
    choose(which);
}

void BookReader::startPair(RECIPE_NO_DEF main, RECIPE_NO_DEF second, eCOMBI_SELECT_BUTTON which)
{
    start(main, eCOMBI_SELECT_BUTTON::COMBI);
    start(second, which);
}

void BookReader::press(const char* name)
{
    waitUntilReady();
    m_player.tap(name);
}
