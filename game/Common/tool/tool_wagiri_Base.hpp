/*
 * Lowers and raises the blades and lets other code ask how the move stands. A cut passes from DOWN
 * to DOWN_END and stays there until a rise is asked for; the rise ends in STOP, which is also the
 * first state.
 */
#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"

// The ring slicer.
class tool_wagiri_Base : public Tool<tool_wagiri_Base> {
public:
    Ref<Object> p_CutObj;
    Ref<Object> p_IngredSetObj;
    Ref<Object> p_YajiPosObj;

    Ref<Object> GetIngredSetObj() const { return p_IngredSetObj; }
    Ref<Object> GetCutObj() const { return p_CutObj; }
    Ref<Object> GetYajiPosObj() const { return p_YajiPosObj; }

    void SetColliderON();
    void SetDownAnim();
    void SetUpAnim() { move(UP, 0); }
    void SetUpAnim_PreCancel();    // from a cut that is broken off

    bool CheckStop() const { return s_MoveFlag == STOP; }
    // No longer true once the blades are down; from then on CheckDownAnimEnd() is.
    bool CheckDownAnim() const { return s_MoveFlag == DOWN; }
    bool CheckDownAnimEnd() const { return s_MoveFlag == DOWN_END; }

    // Without this the animation could run before a move is asked for.
    void start() override { animator()->setSpeed(0); }
    void frame() override;

private:
    enum class WAGIRI_BASE_MOVE { STOP, DOWN, DOWN_END, UP };
    using enum WAGIRI_BASE_MOVE;

    Ref<Animator> animator() const;
    void          move(WAGIRI_BASE_MOVE way, float from);

    WAGIRI_BASE_MOVE s_MoveFlag  = STOP;
    bool             s_StartFlag = false;    // the move has had its first frame
};
