// The hands with which the mini-games' fair tests play, for whoever wants to see or to time a play.
#pragma once
#include "tests/player/Cook.hpp"

struct FairHand {
    std::string scene;
    int         variant;
    Cook::Moves moves;
};

inline List<FairHand>* hearingHands = nullptr;    // while set, expectFairGame() only tells its hand

// This variant's, or another's of the game. A game without a fair test is played by its arrows.
Cook::Moves fairHandFor(std::string_view scene, int variant);

// The first call of either runs the fair tests to hear their hands. That is done before any test whose suite is named ...ByFairHands, for a
// test can't begin others.
void hearFairHands();
