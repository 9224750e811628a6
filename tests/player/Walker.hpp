// A player who goes all the ways between the recipe book, the kitchen and the guest, with a minder watching. Begins in the book.
#pragma once
#include "tests/player/BookReader.hpp"
#include "tests/player/Minder.hpp"
#include "tests/player/RecipeCook.hpp"

class Walker : public RecipeCook {
public:
    explicit Walker(std::function<void()> before = {}, int fps = 30);

    void goToDish();    // through the kitchen: each game is cut short, with full marks

    // From the dish back to the book, over the trophies: so many were won.
    size_t goFromDishToBook();
    size_t serve();    // and over the guest

    void lookAndReturn();    // at a dish that the book shows

    Minder     minder;
    BookReader book{*this};

private:
    size_t receiveTrophies();
};
