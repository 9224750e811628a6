// The sticks of one potato. They grow out below the grid while it is pressed, and leap onto the tray.
#pragma once
#include "engine/Component.hpp"

class Body;

class scr267_Fry : public Component {
public:
    int   STICKS = 20, COLUMNS = 5;
    vec2  STICK_ROOM{3, 3};    // a hole of the grid
    float STICK_LENGTH = 8;

    vec3  FRY_FORCE_NORMAL{-35, 20, 0};    // the push over to the tray, in units a second
    float FRY_SPIN    = 7;                 // and so much they turn
    float STUCK_FRAME = 30;                // in 60ths of a second: one of them hangs on in the grid

    // Given by the template.
    Template<> RES_FRY;    // one stick

    void created() override;

    void Set_Length(float share);    // 0: they are in the potato still, 1: they hang below the grid
    void Set_Fry(Ref<Object> in_objBat);
    void Set_End();    // they rest where they lie, and move with the tray

private:
    void    push(Ref<Body> stick);
    Routine func_Stuck(Ref<Body> stick);
};
