// What a variant cooks, and in what.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"

class MG022_Ageru3_Ingred;
class MG_Simmer;

NAMED_ENUM(MG022_SE_TYPE, AGE, YUDE)    // frying, simmering

class MG022_Ageru3_Data : public Component {
public:
    int                           p_NormaMax     = 12;    // pieces in all
    int                           p_SetIngredNum = 4;     // places in the pot
    Template<MG022_Ageru3_Ingred> p_IngredData;
    float                         p_IngredSetMinR = 5, p_IngredSetMaxR = 5.8f;    // of those places, from the middle
    MG022_SE_TYPE                 p_AgeSEType{};
    eEFF_SIBUKI_COLOR             p_SibukiColor{};
    Ref<MG_Simmer>                p_Simmer;
};
