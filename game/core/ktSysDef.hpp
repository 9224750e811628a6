// The game's one notion of time, and the screen that its numbers are written for.
#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

// An upright rectangle, from its lower left corner.
struct ScreenRect {
    float x = 0, y = 0, width = 0, height = 0;
};

struct ktSysDef {
    static constexpr float _FPS_UPDATE = 60;    // counters run in 60ths of a second, whatever the real frame rate
    static constexpr float _FPS_FIXED  = 50;    // physics steps a second

    // The base screen, in units of the 2D cameras.
    static constexpr float SCREEN_WIDTH           = 852;
    static constexpr float SCREEN_HEIGHT          = 640;
    static constexpr float SCREEN_WIDTH_16_9      = 1136;
    static constexpr float CENTER_POS_X           = SCREEN_WIDTH * 0.5f;
    static constexpr float CENTER_POS_Y           = SCREEN_HEIGHT * 0.5f;
    static constexpr float CENTER_POS_X_3D        = 0;
    static constexpr float CENTER_POS_Y_3D        = 0;
    static constexpr float SCREEN_EDGE_POS_X      = -SCREEN_WIDTH * 0.5f;
    static constexpr float SCREEN_EDGE_POS_Y      = SCREEN_HEIGHT * 0.5f;
    static constexpr float SCREEN_EDGE_POS_FONT_Y = -SCREEN_HEIGHT * 0.5f;

    static constexpr float CAMERA_LENGTH = 50;    // from the standard 3D camera to its pivot
    static constexpr float CAMERA_FOVY   = 15;    // degrees, from bottom to top

    static constexpr float KT_ROT_ONE           = 360;
    static constexpr float KT_ROT_ONE_RAD       = 6.2831855f;
    static constexpr float ktTICK_NANO_TO_MILLI = 0.000001f;
    static constexpr float ktTICK_MILLI_TO_RATE = 0.06f;

    // What a counter gains in this frame: 1 at 60 frames a second, 2 at 30, 0 in a pause.
    static float ktCOUNT_UP() { return _FPS_UPDATE * frameTime(); }
    static float ktGetDeltaTime() { return frameTime(); }
    static void  ktSetFPS_Update();    // asks the device for that many frames

    // Lengths of time that are written in 30ths, and in 60ths of a second.
    static constexpr float ktCHG_FPS(float fPara) { return _FPS_UPDATE / 30 * fPara; }
    static constexpr float ktCHG_FPS60(float fPara) { return _FPS_UPDATE / 60 * fPara; }
    static constexpr float ktCHG_FPS_AFRAME(float fPara) { return _FPS_UPDATE / 60 * fPara; }
    static constexpr float ktCHG_FPS_AFRAME60(float fPara) { return fPara; }

    // Amounts that are written for each 30th, and for each 60th of a second.
    static constexpr float ktCHG_FPS_RELATIVE(float fPara) { return 30 / _FPS_UPDATE * fPara; }
    static constexpr float ktCHG_FPS_RELATIVE60(float fPara) { return 60 / _FPS_UPDATE * fPara; }
    static constexpr float ktCHG_FPS_AFRAME_APL(float fPara) { return 60 / _FPS_UPDATE * fPara; }
    static constexpr float ktCHG_FPS_AFRAME_APL60(float fPara) { return 60 / _FPS_UPDATE * fPara; }

    // In pixels.
    static float GetScreenWidth();
    static float GetScreenHeight();
    static float GetScreenWidth_Touch() { return GetScreenWidth(); }
    static float GetScreenHeight_Touch() { return GetScreenHeight(); }

    // Pixels for each unit of the base screen.
    static float GetScreenPer_Width() { return GetScreenWidth() / SCREEN_WIDTH; }
    static float GetScreenPer_Height() { return GetScreenHeight() / SCREEN_HEIGHT; }
    static float GetScreenPer_VectorX(float fX) { return fX * GetScreenPer_Width(); }
    static vec3  GetScreenPer_Vector(vec3 vec3Pos) { return {GetScreenPer_VectorX(vec3Pos.x), vec3Pos.y, vec3Pos.z}; }

    static ScreenRect GetScreenRect_2D();                                             // what the common 2D camera shows; all 0 without one
    static vec3       GetMargin(float width, float height, vec3 center = vec3(0));    // pixels between a box and the screen's edge
};

// A routine's wait, in 60ths of a second:  co_await frames(90);
inline Wait frames(float count) { return seconds(count / ktSysDef::_FPS_UPDATE); }
