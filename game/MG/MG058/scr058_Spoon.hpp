// The spoon that digs a sprout out: it dips in beside it, flicks up and fades.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class scr058_Spoon : public MG_Helper {
public:
    // On the sprout's place, whose y leads out of the potato. Degrees, and 60ths of a second.
    vec3  SPOON_POS_START{-2, 1, 0}, SPOON_ROT_START{60, 0, 330};
    vec3  SPOON_POS_SET{0, -0.5f, 0}, SPOON_ROT_SET{0, 0, -15};
    vec3  SPOON_POS_END{-0.5f, 1, 0}, SPOON_ROT_END{0, 0, 30};
    float SPOON_FRAME_SET = 10, SPOON_FRAME_END = 4, SPOON_FRAME_FADE = 16;

    static Ref<scr058_Spoon> Entry(Ref<Object> in_objParent, Template<scr058_Spoon> in_res);

    void Set_Pick();    // it has ended when it flicks up

private:
    Routine func_Pick();
};
