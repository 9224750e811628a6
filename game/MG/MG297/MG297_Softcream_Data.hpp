// What the cream is wound onto.
#pragma once
#include "engine/Component.hpp"

class MG297_Softcream_Data : public Component {
public:
    int   IngredSetNum = 4;       // turns of cream
    float DivY         = 3.4f;    // the upper ones are so far apart
    float MinSize      = 0.5f;    // of the last one
    float Radius       = 4.2f;    // of the first one
    vec3  Hollow{0};              // to be filled; in dabs

    Ref<Object> p_FoodObj;    // where the cream begins
};
