// How a person whips with the hand mixer.
#pragma once
#include "tests/player/Cook.hpp"

void whipFast(Cook& cook);    // one go: the red switch first, then round and round
