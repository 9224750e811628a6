// A food that is sawn: a model of models/foods-cut.yaml, whose slices still hold together.
#pragma once
#include "engine/Component.hpp"

class ParticleSystem;

class MG021_Slide_IngredData : public Component {
public:
    float p_TimeLimit = 10800;    // 60ths of a second
    int   PlayNum     = 0;        // slices to cut; 0: all
    int   OneSlideNum = 4;        // strokes for each

    float NearZ = 2, FarZ = -2;                                     // the knife's way in a stroke
    float AnimScaleZ        = 0.02f;                                // the food is stretched by so much
    bool  HouchoEndAnimFlag = true;                                 // the knife pushes the slice over
    vec3  p_StartCutPos{0}, p_StartHandPos{0};                      // of knife and hand, at the first slice; 0: where its edge is
    vec3  HOTYO_OFS{0, 1, 0};                                       // ... the hand so far from it,
    float DIV_X_DEF_HOUCHO_HAND = 0, DIV_Y_DEF_HOUCHO_HAND = -2;    // ... and the knife so far from the hand
    float MoveX         = 1;                                        // from there, and for the view, to the next one
    int   SlideCameraNo = 0;                                        // one of the game's views

    Ref<Object>         p_FoodObj;    // its parts are the slices, from right to left, and what is left of it
    Ref<ParticleSystem> p_Bits;       // fly from the blade

    Ref<Object> p_DecoObj;    // plays its animation before the first slice, and then goes along with the knife

    List<Ref<Object>> p_ModelObj;    // the slices
    Ref<Object>       p_EndObj;

    void throwBits(vec3 worldPlace) const;

    void created() override;
};
