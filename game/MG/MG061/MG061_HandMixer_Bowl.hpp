// The bowl's unrest: each circle adds to it and it sinks by itself. The bowl shakes the harder, and at last runs over.
#pragma once
#include "engine/Component.hpp"

class MG061_HandMixer_Bowl : public Component {
public:
    static constexpr float WAVE_CNT                     = 8;       // 60ths of a second for one shake
    static constexpr float WAVE_MAX                     = 2;       // units to each side, just before it runs over
    static constexpr float DIV_HAND_MIXER_BOWL_WAVE_MIN = 0.2f;    // of that, in its calmer half

    void  SetBowlOutCntMax(float in_Max) { s_BowlOutCntMax = in_Max; }
    void  SetAddBowlOutCnt(float in_Cnt) { s_BowlOutCnt += in_Cnt; }
    void  SetBowlOutCnt(float in_Cnt) { s_BowlOutCnt = in_Cnt; }
    float GetBowlOutCnt() const { return s_BowlOutCnt; }
    bool  CheckBowlOut() const { return s_BowlOutCnt >= s_BowlOutCntMax; }

    void start() override { P_X_BOWL = object->position.x; }
    void frame() override;

private:
    float P_X_BOWL        = 0;
    float s_BowlOutCntMax = 1, s_BowlOutCnt = 0, s_WaveCnt = 0;
};
