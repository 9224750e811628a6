// What one variant makes.
#pragma once
#include "engine/Component.hpp"

class MG109_MakeGyouza_Ingred;

class MG109_MakeGyouza_Data : public Component {
public:
    int   PlayNum   = 3;        // pieces
    float TimeLimit = 10800;    // 60ths of a second

    Template<MG109_MakeGyouza_Ingred> p_IngredData;
};
