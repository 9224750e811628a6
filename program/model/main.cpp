// One model alone. It is built without the game, so that who writes models needn't wait for that.
#include "engine/world/Scenes.hpp"
#include "program/Desk.hpp"

static void begin(const Options& options) { loadScene(options.game.scene); }

int main(int count, char** words) { return runOnDesk({words + 1, words + count}, {begin}); }
