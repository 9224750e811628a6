// A player's walks in the recipe book:  BookReader(player).start(RECIPE_NO_DEF::_003);
#pragma once
#include "game/Menu/Combi/eCOMBI_SELECT_BUTTON.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"
#include "tests/player/Player.hpp"

class Menu_Combi;
class task_CombiMenu;
class task_CombiPage;
class task_CombiSubMenu;
class task_SpriteButton;

class BookReader {
public:
    static constexpr const char* SCENE = "Menu_Combi";

    explicit BookReader(Player& player) : m_player(player) {}

    // For a set-up's `before`.
    static void haveCooked(RECIPE_NO_DEF recipe, int score);
    static void haveVisitedToday();    // no new day, and so no quests are offered

    // ---- Each walk first waits for the book, and ends when it answers again

    void waitUntilReady();                    // takes what a new day brings; quests that are offered meanwhile are put off
    void receiveNewDay();                     // a stamp or coins, if any
    void answerQuests(bool accept = true);    // touches on through introduction, board and present
    void turn(int pages = 1);                 // below 0: back
    void turnTo(RECIPE_NO_DEF recipe);
    void pick(RECIPE_NO_DEF recipe);    // finds it, among the recipes or the partners, and opens its sub-menu
    void changeDifficulty();
    void stepBack();    // the close button
    void partPair();    // after a pair was cooked: back to all recipes

    // ---- These end with their last touch

    void choose(eCOMBI_SELECT_BUTTON button);
    void start(RECIPE_NO_DEF recipe, eCOMBI_SELECT_BUTTON button = eCOMBI_SELECT_BUTTON::MAKE);
    void startPair(RECIPE_NO_DEF main, RECIPE_NO_DEF second, eCOMBI_SELECT_BUTTON button = eCOMBI_SELECT_BUTTON::MAKE);
    void press(const char* name);    // "Return", "Quests", "Challenges", "Trophies", "Colours"

    // ---- What is there to see

    static Ref<Menu_Combi>        scene();
    static Ref<task_CombiMenu>    book();
    static Ref<task_CombiPage>    page();
    static Ref<task_CombiSubMenu> subMenu();
    static Ref<Object>            card(RECIPE_NO_DEF recipe);    // none when it is not on this page
    static Ref<task_SpriteButton> button(eCOMBI_SELECT_BUTTON which);

private:
    void tapAndWait(const Spot& spot);

    Player& m_player;
};
