// A player's way into the game and through its small menus. Buttons go by the names that their scenes give them.
//
//     Player player("Consent");
//     FrontDoor door(player);
//     door.walkToTopMenu();                  // at a first start or a later one
//     door.choose("Cook", "Menu_Combi");
#pragma once
#include "tests/player/Player.hpp"

class FrontDoor {
public:
    explicit FrontDoor(Player& player) : m_player(player) {}

    void press(std::string_view button);                             // as soon as it takes touches
    void choose(std::string_view button, std::string_view scene);    // and waits until that scene stands open
    void goBack(std::string_view scene) { choose("Return", scene); }

    // Each answers what the player was put through.
    bool agreeIfAsked();        // from the consent scene to the title
    int  hearIntroduction();    // from the title's START to the top menu: so many lines
    void walkToTopMenu();

private:
    Player& m_player;
};

// Plays in a process of its own, before the test's player is made: all that is left of it is what it has stored in a RecordsFolder.
// Reopen that afterwards. False when something failed in it.
bool inEarlierRun(const std::function<void()>& play);
