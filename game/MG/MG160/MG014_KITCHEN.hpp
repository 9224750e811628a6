// What a vegetable is cut with.
#pragma once
#include "engine/Component.hpp"

class Camera;
class eff_PT_LightEx;
class scr014_Bowl;
class scr014_Hand;
class scr014_Hotyo;
class scr014_Manaita;

struct MG014_KITCHEN {
    Ref<scr014_Hotyo>   knife;
    Ref<scr014_Hand>    hand;
    Ref<scr014_Manaita> board;
    Ref<scr014_Bowl>    bowl;
    Ref<eff_PT_LightEx> sparkle;
    Ref<Camera>         camera;
    Template<>          flash;    // at each cut

    static constexpr float FLASH_UPRIGHT = 60;    // degrees about z, and its slanting picture stands upright
};
