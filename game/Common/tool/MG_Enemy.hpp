#pragma once
#include "game/core/ktFileIO.hpp"

NAMED_ENUM(ENEMY_TYPE, MG_enemy_00_03, MG_enemy_01_00)    // the ladybird, the caterpillar

// The little animals that turn up among the food, and are to be left alone.
struct MG_Enemy {
    static Template<> Load(ENEMY_TYPE in_EnemyType) { return ktFileIO::Load(_pardel_Folder::ENEMY + nameOf(in_EnemyType)); }
};
