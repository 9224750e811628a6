// One picture in the queue of steps.
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

class Animator;
class task_CellFade;
class task_ModelCircleJump;
enum class eCELLFADE_MODE;

// _MOVE: one place on. _SCALE_OUT, _SCALE_IN: out of the queue and into the frame. _IN: its turn.
enum class _eMG_PROGRESS_ICON_CHILD_PROC_DEF { _WAIT, _MOVE, _SCALE_OUT, _SCALE_IN, _IN, _FADE_OUT, _END, _MAX };

class MG_ProgressIcon_Child : public Component {
public:
    static constexpr float c_fChildMoveFrame = ktSysDef::_FPS_UPDATE * 0.3f;
    static constexpr float c_fChildFadeFrame = ktSysDef::_FPS_UPDATE * 0.1f;
    static constexpr float c_fShakeFrameMax  = ktSysDef::_FPS_UPDATE * 4;
    static constexpr float c_fShakeRotate    = 20;
    static constexpr vec3  c_vec3ChildScale{0.8f};    // while it waits

    static Ref<Object>                Entry(Template<> in_resChild, Template<> in_resIconObject, Ref<Object> in_objParent, vec3 in_vec3Pos,
                                            bool in_bStart);
    static Ref<MG_ProgressIcon_Child> GetComponent(Ref<Object> obj);
    static _eMG_PROGRESS_ICON_CHILD_PROC_DEF GetProc(Ref<Object> in_objChildObject);

    void Initialize(Template<> in_resIconObject);
    void SetMove(bool in_bIsSelect);    // into the frame, or one place on
    void SetFadeOut();
    void SetDisp(bool in_bDisp);    // hidden, it moves on all the same
    void Release() { destroy(object); }

    void frame() override;

private:
    using enum _eMG_PROGRESS_ICON_CHILD_PROC_DEF;

    void stopTasks();
    void beginFade(eCELLFADE_MODE mode, float frames, _eMG_PROGRESS_ICON_CHILD_PROC_DEF proc);
    void beginTurn();

    _eMG_PROGRESS_ICON_CHILD_PROC_DEF m_eProc = _WAIT;
    vec3                              m_vec3Place{0};    // in the queue
    Ref<task_ModelCircleJump>         m_cmpMove;
    Ref<task_CellFade>                m_cmpFade;
    Ref<Animator>                     m_cmpAnimator;
    float                             m_fFrame = 0;
};
