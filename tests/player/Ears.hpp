// What a test sounds like: SUITE.TEST-N.wav in the folder that the environment's SOUNDS names, and beside it SUITE.TEST-N.txt, which
// tells what began and was stopped when, among scenes and touches. N counts the plays. Without a folder nothing is heard.
#pragma once
#include <string_view>

struct Ears {
    static void open();
    static void pass(float seconds);    // after each frame
    static void note(std::string_view what);
};
