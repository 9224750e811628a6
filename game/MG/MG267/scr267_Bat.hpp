// A tray. It comes in empty, and leaves with the sticks of a potato.
#pragma once
#include "engine/Component.hpp"

enum class eINGRED_MOVE_MODE;

class scr267_Bat : public Component {
public:
    vec3  BAT_POS_START{-35, 0, 0};    // beside the press
    float INGRED_WIDTH  = 50;
    float INGRED_HEIGHT = 0;     // it slides
    float INGRED_FRAME  = 20;    // 60ths of a second

    static Ref<scr267_Bat> Entry(Ref<Object> in_objParent, Template<scr267_Bat> in_res) { return copy(in_res, in_objParent); }

    void Set_Start();
    void Set_MoveOut();
    void Set_Last(vec3 place, float frames);    // with the others, to be looked at

private:
    void hop(eINGRED_MOVE_MODE mode, Template<> clouds, float width);
};
