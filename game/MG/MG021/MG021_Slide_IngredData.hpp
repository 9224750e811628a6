// A food that is sawn: a model of models/foods-cut.yaml, whose slices still hold together.
#pragma once
#include "engine/Component.hpp"

class ParticleSystem;

class MG021_Slide_IngredData : public Component {
public:
    float p_TimeLimit = 10800;    // 60ths of a second
    int   OneSlideNum = 4;        // strokes for a slice

    Ref<Object>         p_FoodObj;    // its parts are the slices, from right to left, and what is left of it
    Ref<ParticleSystem> p_Bits;       // fly from the blade

    List<Ref<Object>> p_ModelObj;    // the slices
    Ref<Object>       p_EndObj;

    void throwBits(vec3 worldPlace) const;

    void created() override;
};
