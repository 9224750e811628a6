// What one variant grates.
#pragma once
#include "engine/Component.hpp"

class MG008_Suriorosu_Data : public Component {
public:
    float p_AllMoveLength  = 1;    // the way over the grater, in all passes together
    int   p_BeatPlayNum    = 1;    // passes; each ends with knocks
    int   p_BeatOnePlayNum = 1;    // knocks in one pass
    float p_MoveEdgeDiv    = 0;    // how far the food may be rubbed to each side
    float p_IngredHeight   = 0;    // so much of it is grated in the end

    Template<> p_IngredData;         // the food, in slices from the top down
    Template<> p_FallIngredData;     // what lies on the grater until it is knocked off
    Template<> p_ClearIngredData;    // the heap in the drawer
};
