// What the cream is wound onto, and all that one variant asks for.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Texture.hpp"

class tool_sibori_04_00;

class MG297_Softcream_Data : public Component {
public:
    float p_TimeLimit        = 10800;    // 60ths of a second
    int   SOFTCREAM_PLAY_MAX = 3;        // so many are to be filled

    Template<tool_sibori_04_00> ItemData;                            // the bag
    Template<> IngredBottomData, IngredTopData, IngredSlowNGData;    // a dab of cream: in the turns, at the tip, and what drops

    bool          p_TexChangeFlag = false;    // each one that is done is followed by another colour
    List<Texture> p_TextureData;              // ... of these, as many as the bag has

    bool EndAnimFlag = false;    // it goes on turning when it is done

    int   IngredSetNum = 4;       // turns of cream
    float DivY         = 3.4f;    // the upper ones are so far apart
    float MinSize      = 0.5f;    // of the last one
    float Radius       = 4.2f;    // of the first one
    vec3  Hollow{0};              // to be filled; in dabs

    Ref<Object> p_FoodObj;    // where the cream begins
};
