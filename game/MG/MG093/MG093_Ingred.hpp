// A piece of food that rolls over the board. It leaps over a skewer that lies in its way, and runs from one that touches it from behind.
#pragma once
#include "engine/Component.hpp"

class task_ModelCircleJump;

class MG093_Ingred : public Component {
public:
    static constexpr float c_fPosX_Init   = 40;    // from there it hops onto the board
    static constexpr float c_fLimitX_Move = 15;    // ... and rolls from this edge to the other
    static constexpr float c_fPosY_Com    = 5;

    // In 60ths of a second.
    static constexpr float c_fFrm_Jumping = 60, c_fHeight_Jumping = 10;
    static constexpr float c_fFrm_Accele = 60, c_fSpd_Accele = 1;    // units added to each step
    static constexpr float c_fFrm_InitMove = 24, c_fHeight_InitMove = 10;
    static constexpr float c_fFrm_Stabed = 14, c_fFrm_Fade = 12;
    static constexpr float c_fRotSpdPow = 10;    // degrees for each unit

    float c_fAddScale_Jumping = 2;    // in the middle of a leap

    // It needs so long to cross the board, and enters it at this share of its way.
    static Ref<MG093_Ingred> Entry(Template<MG093_Ingred> in_res, Ref<Object> in_objParent, float in_fPosZ, bool in_bRight, float in_fFrame,
                                   float in_fShare = 0);

    void SetStabed(Ref<Object> in_objSpit, vec3 in_vec3Pos);    // it slides along the skewer, and stays
    void SetJumpOrAccele(float in_fSpitX);
    void SetJump();
    void SetFadeRelease();

    bool IsRoll() const { return m_bRoll; }    // on the board, and within reach of a tip
    bool IsJump() const { return m_fJumpingFrame > 0; }

    void start() override;

private:
    Routine cross();
    Routine hopTo(float x);
    void    roll();
    void    puff() const;

    Running                   m_running;
    Ref<task_ModelCircleJump> m_cmpHop;

    float m_fRollSpd      = 0;    // below 0: towards -x
    float m_fEnterX       = 0;
    float m_fJumpingFrame = 0, m_fAcceleFrame = 0;    // what is left of them
    bool  m_bRoll = false;
};
