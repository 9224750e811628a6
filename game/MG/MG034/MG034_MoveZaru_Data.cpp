/*
 * Names the fields of one draining variant that content can set.
 */
#include "game/MG/MG034/MG034_MoveZaru_Data.hpp"
#include "game/MG/MG034/MG034_MoveZaru_Ingred.hpp"

CONTENT(MG034_MoveZaru_Data, p_TimeLimit, p_MaxIngredNum, p_VeryGoodNum, p_UseWaterRatio, p_InNabeModelData, p_FallModelData, p_SoundType);
