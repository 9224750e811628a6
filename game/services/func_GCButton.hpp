// What the menus ask of the games service.
#pragma once
#include "game/services/ktAchieveIF.hpp"

struct func_GCButton {
    static bool IsSignIn() { return ktAchieve::isConnect(); }
    static void SetViwe() { ktAchieveIF::View(); }
};
