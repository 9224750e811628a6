// A piece of food on its way from the pot. It lands in the colander and stays there, or takes wing.
#pragma once
#include "engine/Component.hpp"

class Animator;

class MG034_MoveZaru_Ingred : public Component {
public:
    float P_Y_GOOD_INGRED_END = 3.5f;    // in the world: lower than this, and not beyond the edge, it has landed
    float AUTO_RELEASE_CNT    = 20;      // frames beyond the edge
    float FALL_CNT_MAX        = 90;      // frames after which it lies wherever it is: on a heap that is higher than that

    Ref<Animator> p_Wings;    // its state "flies"

    // Pushed along the world's axes; edge: the colander's farthest point from the pot.
    static Ref<MG034_MoveZaru_Ingred> SetInit(Template<MG034_MoveZaru_Ingred> IngredData, Ref<Object> ParentObj, vec3 StartPos,
                                              Ref<Object> EdgePosData, vec3 Force);

    bool IsFalling() const { return s_MoveFlag == FALL_AMIM; }
    bool CheckOKIngred() const { return s_MoveFlag == LANDED; }

    void frame() override;

private:
    enum : int { FALL_AMIM = 0, LANDED = 1, LOST = 2 };

    void    fall();
    Routine flyAway();

    int         s_MoveFlag = FALL_AMIM;
    float       s_FallCnt = 0, s_AutoReleaseCnt = 0;
    Ref<Object> s_EdgePosData;
};
