// How every run begins, in a window or in a test: the root object first, then a scene.
#pragma once
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include <string>

struct GameOptions {
    std::string scene;           // opens with the next frame; empty: none, the root object alone
    std::string language;        // "en", "zh-Hans": for this run, in place of the player's own
    std::string deviceLocale;    // "de_AT": what a new player gets
    std::string server;          // address of the asset server; empty: the game plays from its own content

    int         variant = 0;                    // of a mini-game whose scene is opened alone
    MG_RANK_DEF rank    = MG_RANK_DEF::NONE;    // as if the player had chosen it; NONE: his last choice

    RECIPE_NO_DEF recipe = RECIPE_NO_DEF::NONE;    // is cooked from its first step, in place of a scene
};

// Records stay in memory unless Preferences::open() was called before.
void startGame(const GameOptions& options);
