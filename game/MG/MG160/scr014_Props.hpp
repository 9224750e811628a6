// The hand that holds the food, the board that it lies on, and the bowl into which it goes at last.
#pragma once
#include "game/MG/MG160/MG014_Prop.hpp"

// Lengths are units, frames 60ths of a second.
class scr014_Hand : public MG014_Prop {
public:
    vec3  HAND_POS_START{10, 10, 30};
    float HAND_MOVE_HEIGHT = 5, HAND_MOVE_FRAME = 10;

    static constexpr float HAND_SIZE = 0.5f;

    static Ref<scr014_Hand> Entry(Template<> in_res, Ref<Object> in_objParent);

    void Set_Move(vec3 place) { goTo(place, HAND_MOVE_FRAME, vec3(0), HAND_MOVE_HEIGHT); }
    void Set_Slide(vec3 place) { goTo(place, HAND_MOVE_FRAME); }
    void Set_MoveOut() { Set_Move(HAND_POS_START); }
};

class scr014_Manaita : public MG014_Prop {
public:
    static constexpr float TOP = 2.2f;                          // here food lies
    static constexpr vec2  HALF_SIZE{14, 9}, KEPT{11, 7.5f};    // pieces that roll stop there

    vec3  MANAITA_UP_POS{-6, 22, 0}, MANAITA_UP_ROT{0, 0, -25}, MANAITA_OUT_POS{-50, 0, 0};
    float MANAITA_MOVE_FRAME = 30;
    bool  p_WallsStay        = false;    // also when a way of cutting lets pieces roll off the board

    void Set_MoveUp() { goTo(MANAITA_UP_POS, MANAITA_MOVE_FRAME, MANAITA_UP_ROT); }    // leaning towards the bowl
    void Set_MoveOut() { goTo(MANAITA_OUT_POS, MANAITA_MOVE_FRAME, {0, 0, 360}); }
    void Set_MoveIn() { goTo(vec3(0), MANAITA_MOVE_FRAME, {0, 0, 360}); }

    void Set_Collider(bool walls) { m_bUseWallCollider = walls || p_WallsStay; }
    bool CehckUseCollider() const { return m_bUseWallCollider; }

private:
    bool m_bUseWallCollider = true;
};

class scr014_Bowl : public MG014_Prop {
public:
    vec3  BOWL_IN_POS{18, 0, 0}, BOWL_OUT_POS{18, 0, 25};    // beside the board; out of the picture
    float BOWL_MOVE_FRAME = 12, BOWL_SET_FRAME = 40;

    void Set_MoveIn();
    void Set_MoveOut() { goTo(BOWL_OUT_POS, BOWL_MOVE_FRAME); }
    void Set_MoveCenter() { goTo(vec3(0), BOWL_SET_FRAME); }
};
