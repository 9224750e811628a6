// What one variant cuts, and with what.
#pragma once
#include "engine/Component.hpp"

class MG054_DieDrawing_Data : public Component {
public:
    float p_ItemDiv     = 9;          // the cutter's width: a tap where it finds no room at all does nothing
    float p_ColliderDiv = 9;          // so much dough a whole piece takes
    vec2  p_BaseDiv{22.6f, 11.6f};    // half the sheet's size

    Ref<Object>       p_BaseData, p_ItemData;                    // sheet and cutter
    Template<>        p_IngredData, p_HoleData, p_BittenData;    // the last is what comes out of a cut into a hole
    Ref<Object>       p_MarksObj;                                // rings of flour where all the pieces fit
    List<Ref<Object>> p_Marks;
};
