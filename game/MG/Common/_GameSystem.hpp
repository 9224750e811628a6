// The system of a mini-game's scene.
#pragma once
#include "engine/world/Scenes.hpp"

class _GameSystem {
public:
    static SceneLoad RunLoadLevel();    // the current mini-game's scene, held back; "MG_Soon" where it has none
};
