#pragma once
#include "engine/Component.hpp"

// One variant: dishes with foods round the place where they are stacked. A food's "pos_food_00" is where the next one lies on it.
class MG277_Burger_Data : public Component {
public:
    List<Ref<Object>> p_IngredData;       // the dishes; the last one's food closes the burger, and may have "eyes" that it opens then
    Template<>        p_BaseModelData;    // the lower half, on a dish of its own

    int          GetIngredNum() const { return int(p_IngredData.size()); }
    Ref<Object>  GetIngred(int kind) const { return p_IngredData[kind]->child("food"); }
    static float GetHeight(Ref<Object> food) { return food->child("pos_food_00")->position.y; }
};
