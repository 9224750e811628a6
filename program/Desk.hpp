// A program on a desk: in a window, or without a display for one picture.
#pragma once
#include "program/Options.hpp"
#include <span>

struct DeskProgram {
    void (*begin)(const Options& options);                // opens the first scene, once there is something to draw with
    void (*prepare)(const Options& options) = nullptr;    // before any window opens
    OptionRows options                      = {};
};

int runOnDesk(std::span<char* const> words, const DeskProgram& program);    // for main(): its exit code
