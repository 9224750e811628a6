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

struct OptionRow {
    std::string_view name, value, meaning;    // without a value it is a switch
    bool (*take)(Options& options, const std::string& value);
};
using OptionRows = std::span<const OptionRow>;

// Each program has its own rows, beside those that all have. None: it has told what is wrong.
std::optional<Options> readOptions(std::span<char* const> words, OptionRows own = {});
void                   printHelp(OptionRows own = {});
