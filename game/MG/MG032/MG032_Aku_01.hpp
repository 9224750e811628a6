// A blob of foam. It drifts to the rim of the pot and makes merry there, until a finger has gone round it: then it is dizzy, and hops out.
#pragma once
#include "engine/Component.hpp"

class Animator;
class task_ModelCircleJump;

class MG032_Aku_01 : public Component {
public:
    static constexpr float c_fFrm_Move         = 120;
    static constexpr float c_fRot_EncloseOk    = 270;
    static constexpr float c_fHeight_EncloseOk = 14;                 // of its hop into the dish
    static constexpr vec2  c_vec2Rim{12.6f, 6};                      // how far from the middle, how high over the water
    static constexpr float c_fFrm_Hop = 26, c_fHeight_Hop = 0.7f;    // at the rim

    // Given by its template.
    float         c_fLen_Move      = 9.5f;    // the rim, from the middle of the pot
    float         c_fFrm_EncloseOk = 12;      // until it is gone
    Ref<Animator> m_cmpAnimator;              // one state, in which it grows on its way
    Ref<Object>   m_objEyes, m_objDizzy;

    // Direction: degrees, from the side of the player towards the left of the screen. The touch collider is the plane on which a finger circles.
    void Initialize(float direction, float startLen, Ref<Object> tpCollider);
    void SetCheckEnable(bool isAllowed) { m_bIsCheckOk = isAllowed; }
    void HopOut(vec3 place);    // and it is gone
    void HopOnRim();            // it has won

    bool IsEnclosed() const { return m_iProc == c_iProc_Enclosed; }
    bool IsArrive() const { return m_iProc == c_iProc_Arrive; }

    void start() override;
    void frame() override;

private:
    enum : int { c_iProc_Move = 0, c_iProc_Arrive = 1, c_iProc_OnRim = 2, c_iProc_Enclosed = 99 };

    void drift();
    void makeMerry();
    void followFinger();
    void placeAt(float len, float y = 0);

    int         m_iProc     = c_iProc_Move;
    float       m_fRot_Move = 0, m_fStartLen = 0, m_fCounter = 0;
    Ref<Object> m_objTpCollider;

    bool  m_bIsCheckOk = false, m_bFollows = false;
    float m_fSaveRot = 0, m_fRotCount = 0;    // where the finger is, seen from here, and how far it has gone round

    Ref<task_ModelCircleJump> m_cmpMove;
};
