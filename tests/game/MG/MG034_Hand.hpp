// How a person drains a pot.
#pragma once
class Cook;

void drainPot(Cook& cook);    // a look, and what it leads to: to be repeated until the game is over
