// What is drained in one variant.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundIds.hpp"

class MG034_MoveZaru_Ingred;

class MG034_MoveZaru_Data : public Component {
public:
    float p_TimeLimit    = 3600;    // 60ths of a second
    int   p_MaxIngredNum = 24;      // pieces in the pot
    int   p_VeryGoodNum  = 18;      // ... that should come into the colander

    float p_UseWaterRatio = 1;    // times the water that carries one piece out

    Template<>                      p_InNabeModelData;                               // a piece that swims,
    Template<MG034_MoveZaru_Ingred> p_FallModelData;                                 // ... and one that falls
    SE                              p_SoundType = SE::SE_KYOTSU_DANGO_MARUKUSURU;    // as it lands
};
