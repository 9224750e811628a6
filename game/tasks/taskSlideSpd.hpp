#pragma once
#include "engine/Component.hpp"
#include "game/input/eTPSPEED.hpp"

// Tells how fast a finger moves in this frame, whatever the screen's density and the frame rate.
class taskSlideSpd : public Component {
public:
    // Where each class ends, in pixels for a 60th of a second at 320 dots an inch.
    int SPD_LEN_AVOID = 10, SPD_LEN_MIN = 30, SPD_LEN_NORMAL = 80, SPD_LEN_FAST = 120;

    static Ref<taskSlideSpd> SetTask(Ref<Object> in_gobjGameObj, int in_UseTouchDataNo);
    static eTPSPEED_SIMPLE   GetNowSpd_Simple(eTPSPEED NowSpd) { return simpleSpeed(NowSpd); }

    void SetUseTouchDataNo(int in_UseTouchDataNo) { s_UseTouchDataNo = in_UseTouchDataNo; }
    void SetCheckStart();    // it measures whenever it is asked, started or not
    void SetCheckStop() { s_StartFlag = false; }
    void Release() { destroy(this); }

    eTPSPEED        GetNowSpd() { return GetNowSpd(GetNowSpdLength()); }
    eTPSPEED        GetNowSpd(float MoveDis) const;
    eTPSPEED_SIMPLE GetNowSpd_Simple() { return simpleSpeed(GetNowSpd()); }
    float           GetNowSpdLength();    // the square of the speed; 0 in the first frame of a touch
    float           GetNowSpdLength_Div(float in_MoveX, float in_MoveY) const;

    // The last measurement.
    int   DebugGet_SPD_LEN_AVOID() const { return SPD_LEN_AVOID; }
    int   DebugGet_SPD_LEN_MIN() const { return SPD_LEN_MIN; }
    int   DebugGet_SPD_LEN_NORMAL() const { return SPD_LEN_NORMAL; }
    int   DebugGet_SPD_LEN_FAST() const { return SPD_LEN_FAST; }
    int   DebugGet_p_StartX() const { return int(s_Pre.x); }
    int   DebugGet_p_StartY() const { return int(s_Pre.y); }
    int   DebugGet_p_EndX() const { return int(s_Now.x); }
    int   DebugGet_p_EndY() const { return int(s_Now.y); }
    float DebugGet_p_CheckMoveX() const { return p_CheckMoveX; }
    float DebugGet_p_CheckMoveY() const { return p_CheckMoveY; }
    float DebugGet_p_MoveDis() const { return std::sqrt(p_MoveDis); }
    float DebugGet_p_CommandCnt() const { return p_CommandCnt; }

private:
    int   s_UseTouchDataNo = 0;
    bool  s_StartFlag      = false;
    vec2  s_Pre{0}, s_Now{0};
    float p_CheckMoveX = 0, p_CheckMoveY = 0, p_MoveDis = 0, p_CommandCnt = 0;
};
