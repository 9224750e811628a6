#include "game/MG/MG061/MG061_HandMixer_Bowl.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG061_HandMixer_Bowl);

void MG061_HandMixer_Bowl::frame()
{
    if (s_BowlOutCnt == 0) s_WaveCnt = 0;
    else countRound(s_WaveCnt, WAVE_CNT);

    const float half     = s_BowlOutCntMax / 2;
    const float strength = std::clamp((s_BowlOutCnt - half) / half, 0.f, 1.f);
    const float width =
        s_BowlOutCnt > half ? WAVE_MAX * glm::mix(DIV_HAND_MIXER_BOWL_WAVE_MIN, 1.f, strength) : DIV_HAND_MIXER_BOWL_WAVE_MIN;
    object->position.x = P_X_BOWL + width * fullWave(s_WaveCnt / WAVE_CNT);
    s_BowlOutCnt       = std::max(s_BowlOutCnt - ktSysDef::ktCOUNT_UP(), 0.f);
}
