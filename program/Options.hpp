// What the command line may choose.
#pragma once
#include "game/core/startGame.hpp"
#include <optional>
#include <span>
#include <string>

struct Options {
    GameOptions game;
    std::string picture;      // a file: no window, no sound, simulated time
    float       after = 0;    // seconds of play before the picture is taken
    int         width = 1136, height = 640;
    bool        verbose = false;
    bool        help    = false;
};

std::optional<Options> readOptions(std::span<char* const> words);    // none: it has told what is wrong
void                   printHelp();
