/*
 * Turns strokes into steps: Set_PlayAnim begins one, and runStep tells whether its half of the
 * animation is done. Both halves use the animator and the state id that start() looks up.
 */
#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/SteppedTool.hpp"

enum class eTOUCH_SHAKE_LOOP_VEC;

NAMED_ENUM(eTOOL_KANKIRI_LOCATER, LINE, MAX)

// The can opener. A stroke up plays the first half of its animation, a stroke down the second.
class tool_kankiri_00 : public SteppedTool<tool_kankiri_00> {
public:
    static constexpr float ANIM_SPEED = 1;

    Ref<Object>       OBJ_GROUP;
    Ref<Object>       OBJ_TOOL;
    List<Ref<Object>> OBJ_LOCATER;

    Ref<Object>              Get_Locater(eTOOL_KANKIRI_LOCATER in_eLocater) const { return locatorAt(OBJ_LOCATER, int(in_eLocater)); }
    const List<Ref<Object>>& Get_Locaters() const { return OBJ_LOCATER; }

    void Set_PlayAnim(eTOUCH_SHAKE_LOOP_VEC in_eShakeVec);
    void Set_Active(bool in_bActive) { OBJ_TOOL->setActive(in_bActive); }

    void start() override { Set_Anim(); }

private:
    enum : int { FIRST_HALF = 10, SECOND_HALF = 20 };

    // Whatever isn't FIRST_HALF counts as the second half, so a third step would need a case of
    // its own.
    bool runStep() override { return m_iProc == FIRST_HALF ? func_AnimStop() : func_AnimEnd(); }
    bool func_AnimStop();
    bool func_AnimEnd();
    void Set_Anim();
    void holdAt(float time);

    Ref<Animator> m_comAnim;
    int           m_iHashID = 0;
};
