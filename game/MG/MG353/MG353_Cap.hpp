// A bottle's paper cap: it flies off, or tears.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class task_ModelCircleJump;

class MG353_Cap : public Component {
public:
    static constexpr vec3  c_vec3Pos_Flying{4, 10, 0}, c_vec3Rot_Flying{0, 0, -360};
    static constexpr float c_fHeight_Flying = 3;
    static constexpr float c_fFrm_Flying    = 24;

    static constexpr vec3  c_vec3Pos_EfShockStar{-100, 0, 0};    // on the screen, from the cap
    static constexpr float c_fRot_EfShockStar = 180;
    static constexpr float c_fFrm_WaitEffect  = 30;

    static constexpr SE c_seOk     = SE::SE_CF1_KYOTSU_HALF_CUT;
    static constexpr SE c_seStrong = SE::SE_PAN_KIJI_TATAKU;

    Ref<Object> m_objLinkedCap_Normal, m_objLinkedCap_Broken;

    static Ref<MG353_Cap> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos);

    void Initialize(Template<> in_resEfShockStar) { m_resEfShockStar = in_resEfShockStar; }
    void Release() { destroy(object); }

    void SetSuccess();
    void SetFailure();
    bool IsEnd() const { return m_iProc == c_iProc_End; }

    void frame() override;

private:
    enum : int { c_iProc_Wait = 0, c_iProc_Flying = 1, c_iProc_WaitEffect = 2, c_iProc_End = 99 };

    void ProcFlying();

    Template<> m_resEfShockStar;

    int                       m_iProc    = c_iProc_Wait;
    float                     m_fCounter = 0;
    Ref<task_ModelCircleJump> m_cmpMove;
};
