// The hand that holds the food. Its zero is the food's middle.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class scr026_Hand : public MG_Helper {
public:
    // In 60ths of a second, and degrees.
    float START_FRAME = 20;
    vec3  MOVE_VEC{0, 15, 0};    // a turn of the wrist
    float MOVE_FRAME  = 10;
    float CARRY_FRAME = 20;       // one way
    vec3  CATCH_VEC{0, -1, 0};    // it gives way under what drops into it
    float CATCH_FRAME = 8;

    void Set_Start();    // it reaches in from below
    void Set_Move();
    void Set_Carry(Ref<Object> food, Ref<Object> place);    // puts it down there
    void Set_Return();
    void Set_Catch();

private:
    Routine func_Start();
    Routine func_Move();
    Routine func_Carry(Ref<Object> food, Ref<Object> place);
    Routine func_Return();
    Routine func_Catch();
};
