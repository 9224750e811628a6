// The right hand. It comes to the bowl, kneads, and waits beside the mixture meanwhile.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class Animator;

class scr012_Hand : public MG_Helper {
public:
    // Frames are 60ths of a second. Places count from the main object.
    vec3  MOVE_OUT_POS{-20, 10, 30};      // here it begins, and leaves to
    vec3  HAND_LEFT_POS{3.8f, -1, -4};    // here the left hand holds the bowl, counted from that
    float MOVE_IN_HEIGHT = 10, MOVE_IN_FRAME = 40;
    float MOVE_OUT_HEIGHT = 10, MOVE_OUT_FRAME = 10;
    float ANIM_SPEED_DEF = 1;

    static Ref<scr012_Hand> Entry(Ref<Object> in_objParent, Template<scr012_Hand> in_res);

    void Set_MoveIn() { act(func_Move(vec3(0), MOVE_IN_HEIGHT, MOVE_IN_FRAME)); }
    void Set_MoveOut() { act(func_Move(MOVE_OUT_POS, MOVE_OUT_HEIGHT, MOVE_OUT_FRAME)); }
    void Set_Anim(std::string_view state, float speedUp) { act(func_Anim(state, speedUp)); }

    void created() override;

private:
    Routine func_Move(vec3 place, float height, float length);
    Routine func_Anim(std::string_view state, float speedUp);

    Ref<Animator> m_comAnim;
};
