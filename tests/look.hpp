// Pictures of mini-games, each won by the hand of its fair test. tools/look builds what it takes and calls this.
#pragma once
#include <string>
#include <vector>

// MG016 [VARIANT [SECOND...]]    a strip of the way in from the kitchen and the play, and full-size pictures at those seconds of it
// all FILE.png                   a sheet with one picture of every game
// pairs FOLDER [RECIPE]      sheets with every two recipes' dish, or with those of one recipe: its number, then what lies on it
bool look(const std::vector<std::string>& words);

void lookAtPairs(const std::string& folder, int onlyRecipe);
