#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/SteppedTool.hpp"

NAMED_ENUM(eTOOL_P_CUTTER_LOCATER, POTATO_00, POTATO_01, MOVE, MAX)
NAMED_ENUM(eTOOL_P_CUTTER_ANIM, NONE, NORMAL, STRONG, MAX)

// The potato press.
class tool_p_cutter_00_00 : public SteppedTool<tool_p_cutter_00_00> {
public:
    List<Ref<Object>> OBJ_LOCATER;

    Ref<Object>              Get_Locater(eTOOL_P_CUTTER_LOCATER in_eLocater) const { return locatorAt(OBJ_LOCATER, int(in_eLocater)); }
    const List<Ref<Object>>& Get_Locaters() const { return OBJ_LOCATER; }

    // Steps; wait for IsEnd().
    void Set_PlayAnim(eTOOL_P_CUTTER_ANIM in_eAnim);
    void Set_ReturnAnim() { begin(RETURN); }    // backwards from where it is
    void Set_AutoReturnAnim(float in_fPer);     // on to this share of its way, then back

    // Poses. A step that runs goes on waiting.
    void Set_StopAnim() { m_comAnim->setSpeed(0); }
    void Set_ChangeAnim(eTOOL_P_CUTTER_ANIM in_eAnim) { play(in_eAnim, 0, 0); }
    void Set_ParAnim(float in_fPer) { play(eTOOL_P_CUTTER_ANIM::NORMAL, in_fPer, 0); }

    void Set_AnimSpeed(float in_fSpeed) { m_fSpeed = in_fSpeed; }    // from the next step on

    void start() override { Set_Anim(); }

private:
    enum : int { PLAY = 10, RETURN = 20, PLAY_AND_RETURN = 30 };
    enum : int { SUB_RETURNING = 20 };

    bool runStep() override;
    bool func_Anim();
    bool func_Return();
    bool func_AutoReturn();
    void Set_Anim();
    void play(eTOOL_P_CUTTER_ANIM animation, float time, float speed);

    Ref<Animator>       m_comAnim;
    List<int>           m_iHashID;
    eTOOL_P_CUTTER_ANIM m_eAnim = eTOOL_P_CUTTER_ANIM::NONE;
    float               m_fPer = 0, m_fSpeed = 1;
};
