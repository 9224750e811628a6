// The hand that holds the pizza. It sways, and rests now and then.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class tool_pizza_01;

class scr039_Hand : public MG_Helper {
public:
    vec3 MOVE_LEN{-15, 0, 0};

    // In 60ths of a second.
    List<float> MOVE_FRAME{240, 240, 192};    // there and back, on each rank
    float       MOVE_FRAME_CHANGE = 100;      // one part of the sway
    float       MOVE_FRAME_CENTER = 20;

    int MOVE_CHANGE_NUM = 4;    // each fourth part is a rest

    Ref<tool_pizza_01> LOCATER_TOOL;    // given by the scene

    void Set_Start() { act(func_Start()); }    // comes in, and tosses the pizza up
    void Set_Move() { act(func_Move()); }      // until it is told something else
    void Set_Center() { act(func_Center()); }

    void created() override;

private:
    Routine func_Start();
    Routine func_Move();
    Routine func_Center();

    vec3 m_vec3Home{0};
};
