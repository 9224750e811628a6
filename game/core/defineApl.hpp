// Sounds, depths, places and waits that several scenes share.
#pragma once
#include "game/core/ktSysDef.hpp"

enum class SE;

struct defineApl {
    static const SE SE_KETTEI;    // a choice is made
    static const SE SE_CANCEL;
    static const SE SE_ERROR;
    static const SE SE_TOUCH;

    // In 60ths of a second.
    static constexpr float FRAME_DOBLE_TOUCH_WAIT         = ktSysDef::ktCHG_FPS(5);
    static constexpr float MENU_FPS_TOUCH_CHATTERING_WAIT = ktSysDef::ktCHG_FPS(6);    // a button ignores a second touch for so long
    static constexpr float TIMER_FADE                     = 4;

    // Depths, which order flat things within their layer.
    static constexpr float Z_EFF               = 20;
    static constexpr float Z_APP               = 30;
    static constexpr float Z_MG_METER          = 276;
    static constexpr float Z_MG_ICON           = 21;
    static constexpr float Z_MG_BICHA          = 30;
    static constexpr float Z_INST_LINE         = -18;
    static constexpr float Z_ZEFA_BUTTON       = -10;
    static constexpr float Z_WHITE_BOARD       = 0;
    static constexpr float LAST_Z_ZEFA_COMMENT = -60;
    static constexpr float LAST_Z_APP          = -50;
    static constexpr float LAST_Z_NORMA_ICON   = -45;
    static constexpr float LAST_Z_CLOCK        = -40;
    static constexpr float LAST_Z_METER        = -40;
    static constexpr float LAST_Z_MGNAME       = -20;
    static constexpr float LAST_Z_EFF          = -20;
    static constexpr float LAST_Z_OSIMAI       = -17;
    static constexpr float LAST_Z_PAUSE_BOARD  = -15;
    static constexpr float LAST_Z_LOADING      = -15;
    static constexpr float LAST_Z_ERROR        = -10;

    // Where Zefa's speech bubble stands.
    static constexpr float ZEFA_MESSAGE_X = 130;
    static constexpr float ZEFA_MESSAGE_Y = 13;

    // For games of several players.
    static constexpr float MULTI_TIMER_X_3D              = 19;
    static constexpr float MULTI_TIMER_Y_3D              = 27;
    static constexpr float MULTI_TIMER_Z_3D              = 0;
    static constexpr float MULTI_TIMER_X                 = 0;
    static constexpr float MULTI_TIMER_Y                 = 0;
    static constexpr float MULTI_TIMER_Z                 = 276;
    static constexpr float MULTI_METER_BAR_X_3D          = 0;
    static constexpr float MULTI_METER_BAR_Y_3D          = 29;
    static constexpr float MULTI_METER_BAR_Z_3D          = 0;
    static constexpr float MULTI_METER_BAR_Z             = Z_MG_METER;
    static constexpr float Z_MULTI_FUKIDASHI             = 300;
    static constexpr float LAST_Z_MULTI_OSHIMAI          = -500;
    static constexpr float LAST_Z_MULTI_MENU             = -400;
    static constexpr float LAST_Z_MULTI_KANSEIZU         = -700;
    static constexpr float LAST_Z_MULTI_NUMER            = -400;
    static constexpr float LAST_Z_MULTI_MGLINE           = -450;
    static constexpr int   MULTI_METER_ID_NOT_CALC_BONUS = 1;

    static constexpr float DEBUG_FULLBG   = 1;
    static constexpr float DEBUG_OVERLINE = 1;
};
