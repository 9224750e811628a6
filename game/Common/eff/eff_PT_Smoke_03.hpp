#pragma once
#include "engine/Component.hpp"

class Animator;
class task_ModelCircleJump;

NAMED_ENUM(_EFF_SMOKE_03_COLOR_DEF, _WHITE, _BLACK, _MAX)
NAMED_ENUM(_EFF_SMOKE_03_FRAME_DEF, _NORMAL, _SLOW, _MAX)
NAMED_ENUM(_EFF_SMOKE_03_SCALE_DEF, _NORMAL, _BIG, _MAX)
NAMED_ENUM(_EFF_SMOKE_03_HEIGHT_DEF, _NORMAL, _MAX)

// One puff that swells, rises and is gone.
class eff_PT_Smoke_03 : public Component {
public:
    bool          debugSelf = false;    // placed in a scene, it rises as a black puff
    Ref<Animator> m_cmpLinkedAnimator;

    static Ref<eff_PT_Smoke_03> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, _EFF_SMOKE_03_COLOR_DEF in_eColor,
                                      _EFF_SMOKE_03_FRAME_DEF in_eFrame, _EFF_SMOKE_03_SCALE_DEF in_eScale,
                                      _EFF_SMOKE_03_HEIGHT_DEF in_eHeight);
    static Ref<eff_PT_Smoke_03> Entry_Normal(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos,
                                             _EFF_SMOKE_03_COLOR_DEF in_eColor);
    static Ref<eff_PT_Smoke_03> Entry_Scorch(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos);    // black
    static Ref<eff_PT_Smoke_03> Entry_Bomb(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos);      // black, slow and big
    static Ref<eff_PT_Smoke_03> GetComponent(Ref<Object> in_obj) { return in_obj->get<eff_PT_Smoke_03>(); }

    void SetRotate(vec3 in_vec3Rot) { object->angles = in_vec3Rot; }

    void start() override;
    void frame() override;

private:
    enum : int { c_iProcPreWait = 0, c_iProcMake = 1, c_iProcRising = 2, c_iProcEnd = 99 };

    void prepare(_EFF_SMOKE_03_COLOR_DEF colour, _EFF_SMOKE_03_FRAME_DEF frames, _EFF_SMOKE_03_SCALE_DEF size);
    void rise();

    int                       m_iProc  = c_iProcPreWait;
    float                     m_fFrame = 0, m_fScale = 0;
    int                       m_iColor = 0;    // the state that shows it
    Ref<task_ModelCircleJump> m_cmpMove;
    bool                      m_bInvalid = true;    // not made by an Entry()
};
