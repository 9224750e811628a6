// Makes a lid rattle: it hops, so many times or for ever, and may rock. Any game can add it to a lid, or to whatever else shall hop.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundIds.hpp"

class MG027_Steam_FutaAnim : public Component {
public:
    static Ref<MG027_Steam_FutaAnim> AddComp(Ref<Object> in_AddObj);

    // Frames are 60ths of a second. A new one begins anew from the same place; below 1 hop: for ever.
    void SetHopAnim(float in_OneAnimCnt, vec3 in_MoveVec, int in_HopAnimMax, bool in_bAutoRelease = false);
    void SetMoveVec(vec3 in_MoveVec) { s_MoveVec = in_MoveVec; }
    void SetOneAnimCnt(float in_OneAnimCnt);
    void SetRollZMax(float in_RollZMax, float in_RollCntMax);    // degrees, frames; after SetHopAnim(), which ends it
    void SetSE(SE in_SE) { s_SE = in_SE; }                       // at the end of each hop

    void SetStop();    // and back to its place
    void Release();    // the object stays

    void frame() override;

private:
    void endHop();

    float s_OneAnimCnt = 0, s_Cnt = 0;
    vec3  s_MoveVec{0}, s_BasePos{0}, s_BaseAngle{0};
    int   s_HopAnimMax = 0, s_HopAnimNum = 0;
    float s_RollZMax = 0, s_RollCnt = 0, s_RollCntMax = 0;
    bool  s_bAutoRelease = false, s_bHopping = false;
    SE    s_SE = SE::SE_MAX;
};
