#pragma once
#include "engine/Component.hpp"

enum class eDISTANCE_RESULT_TYPE {
    eDISTANCE_RESULT_TYPE_UNLIMIT,
    eDISTANCE_RESULT_TYPE_NORMALIZE,     // -1 to 1
    eDISTANCE_RESULT_TYPE_POSITIVE,      // from 0 up
    eDISTANCE_RESULT_TYPE_POSITILIZE,    // 0 to 1
    eDISTANCE_RESULT_MAX,
};
using enum eDISTANCE_RESULT_TYPE;    // the names tell their family themselves

// Tells how far the finger has slid from a point, as a share of a distance: for what follows the finger, like a lid.
class task_SlideDistance : public Component {
public:
    static constexpr float SLIDE_DISTANCE_ROT_RIGHT = 0, SLIDE_DISTANCE_ROT_UP = 90, SLIDE_DISTANCE_ROT_LEFT = 180,
                           SLIDE_DISTANCE_ROT_DOWN = 270;

    // All in touch pixels. A point beyond the right edge: from wherever a touch begins. in_fRot above 360: in any direction.
    static Ref<task_SlideDistance> Entry(Ref<Object> at_Obj, float in_fDistance, float in_sCenterPosX, float in_sCenterPosY, float in_fRot);
    Ref<task_SlideDistance>        Release();    // none

    // Without a finger only whole distances count: a slide that was given up falls back to 0.
    float GetSlideDistance_Par(eDISTANCE_RESULT_TYPE in_eResultType = eDISTANCE_RESULT_TYPE_UNLIMIT) const;
    bool  GetSlideDistance_End(bool in_bReverse) const;
    float GetSlideDistance_Speed(bool in_bStraight) const;    // since this task's last frame: in pixels, or else in shares
    void  FuncSlideDistance_ResetPos(float in_sCenterPosX, float in_sCenterPosY, bool in_bResetDistance);

    void frame() override;

private:
    vec2  m_sTouchStart{0}, m_sTouchStart_bk{0};
    float m_fRot = 0, m_fDistance = 1;
    int   m_fDistancePar_bk = 0;
    bool  m_AutoReset       = false;
};
