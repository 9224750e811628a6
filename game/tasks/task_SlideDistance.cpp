/*
 * Measures the finger's way from a start point and divides it by a distance. The getters work from
 * the live touch, and frame() keeps what they need from before: the start of a new touch, the
 * finger's last place and the whole part of the share.
 */
#include "game/tasks/task_SlideDistance.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck.hpp"

#include <algorithm>
#include <glm/geometric.hpp>

CONTENT(task_SlideDistance);

namespace {

vec2 finger() { return ktInput::GetTpDat().m_vec3Touch; }
bool isOffScreen(float x) { return x >= ktSysDef::GetScreenWidth(); }

}

Ref<task_SlideDistance> task_SlideDistance::Entry(Ref<Object> at_Obj, float in_fDistance, float in_sCenterPosX, float in_sCenterPosY,
                                                  float in_fRot)
{
    const auto task   = at_Obj->add<task_SlideDistance>();
    task->m_fDistance = in_fDistance;
    task->m_fRot      = in_fRot;
    // Decided once, on entry. A later reset with a point beyond the edge takes the finger's place
    // at that moment, but does not turn this on.
    task->m_AutoReset = isOffScreen(in_sCenterPosX);
    task->FuncSlideDistance_ResetPos(in_sCenterPosX, in_sCenterPosY, true);
    return task;
}

Ref<task_SlideDistance> task_SlideDistance::Release()
{
    destroy(this);
    return {};
}

void task_SlideDistance::FuncSlideDistance_ResetPos(float in_sCenterPosX, float in_sCenterPosY, bool in_bResetDistance)
{
    m_sTouchStart = ktTouchCheck::wholePixels(isOffScreen(in_sCenterPosX) ? finger() : vec2(in_sCenterPosX, in_sCenterPosY));
    if (in_bResetDistance) m_fDistancePar_bk = 0;
}

void task_SlideDistance::frame()
{
    if (m_AutoReset && ktInput::IsTpDatJust(0)) m_sTouchStart = ktTouchCheck::wholePixels(finger());
    if (!ktInput::IsTpDat(0)) return;

    m_sTouchStart_bk  = ktTouchCheck::wholePixels(finger());
    // The cast cuts towards 0: 0.9 and -0.9 become 0, 1.7 becomes 1. The getters fall back on this
    // value when the finger is up.
    m_fDistancePar_bk = int(GetSlideDistance_Par());
}

float task_SlideDistance::GetSlideDistance_Par(eDISTANCE_RESULT_TYPE in_eResultType) const
{
    // An owner may ask before this task's own frame, when the start is still that of the touch before.
    const vec2  way    = m_AutoReset && ktInput::IsTpDatJust(0) ? vec2(0) : finger() - m_sTouchStart;
    // A way of (30, 40) counts as 50 in any direction, but as 30 along (1, 0), and as -30 against
    // it.
    const float length = m_fRot > ktSysDef::KT_ROT_ONE ? glm::length(way) : glm::dot(way, ktTouchCheck::towards(m_fRot));
    // A distance of 0 also takes the stored share, so there is no division by zero.
    const float share  = ktInput::IsTpDat(0) && m_fDistance != 0 ? length / m_fDistance : float(m_fDistancePar_bk);

    switch (in_eResultType) {
    case eDISTANCE_RESULT_TYPE_NORMALIZE: return std::clamp(share, -1.f, 1.f);
    case eDISTANCE_RESULT_TYPE_POSITIVE: return std::max(share, 0.f);
    case eDISTANCE_RESULT_TYPE_POSITILIZE: return std::clamp(share, 0.f, 1.f);
    default: return share;
    }
}

bool task_SlideDistance::GetSlideDistance_End(bool in_bReverse) const
{
    const float share = GetSlideDistance_Par();
    // The reverse end needs a fixed direction when the distance is positive, since a plain length
    // is not below 0.
    return share >= 1 || (in_bReverse && share <= -1);
}

float task_SlideDistance::GetSlideDistance_Speed(bool in_bStraight) const
{
    return in_bStraight ? glm::distance(finger(), m_sTouchStart_bk) : GetSlideDistance_Par() - float(m_fDistancePar_bk);
}
