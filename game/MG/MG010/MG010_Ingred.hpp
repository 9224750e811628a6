// The patty on its way from a lump. It lies in a hand, flies, slides off, and bounces when it was lost.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class MG010_Ingred : public MG_Helper {
public:
    // Seconds, and heights above the table.
    float PRE_NG_ANIM_CNT    = 0.25f;    // it slides to the edge of the hand
    float DIV_PRE_NG_ANIM    = 2;        // ... so far
    float FALL_CNT           = 0.5f;     // back from above
    float MG010_START_FALL_Y = 40;
    float MG010_THROW_UP_Y   = 5;        // the arc of a slow toss; a fast one is flat
    float MOVE_MAX_RATIO     = 0.98f;    // of its way: the rest is a snap into the palm

    List<Ref<Object>> p_IngredData;    // its shapes, from the lump to the patty

    void SetHand(Ref<Object> palm);
    void SetStartThrow(vec3 target, float seconds, float speedRatio) { act(fly(target, seconds, speedRatio)); }
    void SetPreNgAnim(float way) { act(slide(way)); }    // 1: leftwards, -1: rightwards
    void SetHitOut(vec3 speed) { act(bounceAway(speed)); }
    void SetRestartFall(vec3 place) { act(fallBack(place)); }

    void ChangeModel(int count, int total);    // the shape after so many catches

    void created() override { ChangeModel(0, 1); }

private:
    Routine fly(vec3 target, float seconds, float speedRatio);
    Routine slide(float way);
    Routine bounceAway(vec3 speed);
    Routine fallBack(vec3 place);

    void flatten();
};
