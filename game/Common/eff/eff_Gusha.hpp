#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

enum class SE;

// Where the cloud lies from its point: up or down, right or left. AUTO keeps it on the screen.
NAMED_ENUM(eEF_GUSHA_DIRECT, UR, UL, DR, DL, AUTO, MAX)

// A cloud with a dizzy face points at a mishap: it grows, stays for a moment and shrinks away.
class eff_Gusha : public Component {
public:
    static constexpr float EFF_FRAME_DEF = ktSysDef::ktCHG_FPS(30);

    // in_fFrame: how long it stays at full size.
    static Ref<eff_Gusha> Entry(Template<> in_res, vec3 in_vec3Pos, float in_fFrame = EFF_FRAME_DEF,
                                eEF_GUSHA_DIRECT in_eDirect = eEF_GUSHA_DIRECT::UR);

    void Set_Parent(Ref<Object> in_objParent);    // it stays where it is
    void Set_Parent(Ref<Object> in_objParent, vec3 in_vec3Pos);
    void Set_Scale(float in_fScale) { m_fScale = in_fScale; }
    void Set_SE(SE in_eSE) { m_eSE = in_eSE; }                        // heard at full size; SE_MAX: none
    void Set_AutoRelease(bool in_bOn) { m_bAutoRelease = in_bOn; }    // off: ask IsEnd(), then Release()
    void Release() { destroy(m_objModel); }
    bool IsEnd() const { return m_iProc == ENDED; }

    eff_Gusha();
    void frame() override;

private:
    enum : int { ENDED = 0, START = 10, GROW = 20, HOLD = 30, SHRINK = 40 };

    void Set_Dire();
    void grow();
    void hold();
    void shrink();
    void func_Scale(float in_fPer);

    int              m_iProc  = ENDED;
    float            m_fCount = 0;
    Ref<Object>      m_objModel;
    float            m_fFrame  = EFF_FRAME_DEF;
    eEF_GUSHA_DIRECT m_eDirect = eEF_GUSHA_DIRECT::UR;
    float            m_fScale  = 2;
    SE               m_eSE;
    vec3             m_vec3ScaleDire{1};
    bool             m_bAutoRelease = true;
};
