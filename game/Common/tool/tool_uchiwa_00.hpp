/*
 * A fan that waits, fans or has ended. StartAnimation() begins anew from whichever state it is in,
 * and frame() moves it on to the end, where it stays until the next start.
 */
#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/core/ktSysDef.hpp"

// The hand fan.
class tool_uchiwa_00 : public Tool<tool_uchiwa_00> {
public:
    // Seconds turned into frames: at 60 updates a second, 0.267 would be about 16.
    static constexpr float c_fFrm_AnimLength = ktSysDef::_FPS_UPDATE * 0.267f;    // of one fanning

    Ref<Animator> m_cmpLinkedAnimator;

    void Release() { destroy(object); }
    void SetScale(vec3 scale) { object->scale = scale; }
    void SetScale(float scl_x, float scl_y, float scl_z) { SetScale({scl_x, scl_y, scl_z}); }
    void SetRotate(vec3 angles) { object->angles = angles; }
    void SetRotate(float rot_x, float rot_y, float rot_z) { SetRotate({rot_x, rot_y, rot_z}); }

    void StartAnimation();
    bool IsFanning() const { return m_iProc == c_iProc_Animation; }
    bool IsEnd() const { return m_iProc == c_iProc_End; }

    void frame() override;

private:
    enum : int { c_iProc_Wait = 0, c_iProc_Animation = 1, c_iProc_End = 99 };

    int   m_iProc    = c_iProc_Wait;
    float m_fCounter = 0;
};
