/*
 * Turns a finger's place on the screen into a place in the world and moves m_obj there.
 * Start_Touch() must come first: it picks the camera and notes where the model stands, which the
 * depth is measured from. From then on frame() waits for a touch on the model, and drag() follows
 * it until the touch state is NONE.
 */
#include "game/tasks/task_ModelTouch.hpp"
#include "engine/look/Camera.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktScreenUtil.hpp"

CONTENT(MODEL_TOUCH_LEN, m_bOn, m_fLen);
CONTENT(MODEL_TOUCH_LIMIT, m_bLimitOn, m_vec3Limit_min, m_vec3Limit_max);
CONTENT(task_ModelTouch, m_obj, m_objCamera_Wk, m_strLimit, m_strLimit_Touch, m_strLen, m_fTouchPlay, m_objTouchCollider);

namespace {

vec3 within(const MODEL_TOUCH_LIMIT& limit, vec3 point)
{
    if (!limit.m_bLimitOn) return point;

    for (int axis = 0; axis < 3; ++axis)
        point[axis] = ktMath_Def::CLAMP(point[axis], limit.m_vec3Limit_min[axis], limit.m_vec3Limit_max[axis]);
    return point;
}

}

void task_ModelTouch::Start_Touch()
{
    SetTouchCameraObj(m_objCamera_Wk);
    m_bTouchStart = true;
}

void task_ModelTouch::SetTouchCameraObj(Ref<Object> objCamera)
{
    m_objCamera_Wk  = objCamera;
    m_cameraMain_Wk = objCamera ? objCamera->getBelow<Camera>() : Camera::main();    // a scene's own rig does not last
    m_vec3Obj_Trans = m_obj->worldPosition();
}

void task_ModelTouch::SetTouchLimit_Touch(bool bLimitOn, vec3 vec3Limit_min, vec3 vec3Limit_max)
{
    m_strLimit_Touch = {bLimitOn, vec3Limit_min, vec3Limit_max};
}

void task_ModelTouch::SetDisp(bool bDispOnOff) { ktModelUtil::SetActive(m_obj, bDispOnOff); }

bool task_ModelTouch::GetObj_TouchPosNow(vec3* vec3Pos_Array) const
{
    *vec3Pos_Array = m_vec3Touch_Now;
    return m_bTouch_Now;
}

void task_ModelTouch::frame()
{
    // While stopped nothing is updated, so m_sProc and the last touch point are still there for
    // Resume_Touch().
    if (!m_bTouchStart) return;

    // The touch that hits merely switches to DRAG; the model can move from the next frame on.
    if (m_sProc == DRAG) drag();
    else if (ktCommon::chkTPcellJust_Camera_Multi(m_obj, m_cameraMain_Wk, MGMULTI_NO_DEF::MAX)) m_sProc = DRAG;
}

void task_ModelTouch::drag()
{
    const TOUCH_STATE_DEF phase = ktInput::GetTpDat().m_eStatus;
    if (phase == TOUCH_STATE_DEF::NONE) m_sProc = WAIT_FOR_TOUCH;

    m_bTouch_Now    = phase == TOUCH_STATE_DEF::BEGAN || phase == TOUCH_STATE_DEF::MOVED;
    m_vec3Touch_Now = m_bTouch_Now ? touchPoint() : vec3(0);
    if (!m_bTouch_Now) return;
    // Measured from the last accepted point, so small steps add up until they count. With a play
    // of 0.5 and the last point at x 2, x 2.4 is dropped and x 2.5 moves the model.
    // GetObj_TouchPosNow() reports the dropped point all the same.
    if (phase == TOUCH_STATE_DEF::MOVED && std::abs(m_vec3touchStart_World.x - m_vec3Touch_Now.x) < m_fTouchPlay) return;

    if (!m_bNoMove) SetObjPos(m_vec3Touch_Now);
    m_vec3touchStart_World = m_vec3Touch_Now;
}

vec3 task_ModelTouch::touchPoint() const
{
    // The z limits have no effect here, since just x and y are kept.
    const vec2 pixel = within(m_strLimit_Touch, ktInput::GetTpDat().m_vec3Touch);

    if (m_objTouchCollider) {
        // Beyond the collider the model stays where it is; with the offset it would creep away.
        const ScreenUtilResult hit = ktScreenUtil::ktGetPointOnSquares(m_cameraMain_Wk, pixel.x, pixel.y, m_objTouchCollider);
        return within(m_strLimit, hit.m_bResult ? hit.m_vec3HitPosition + m_vec3Off_Touch : m_obj->worldPosition());
    }

    // The depth comes from the place noted at the start, not from where the model is now, so
    // dragging does not change it.
    const float depth = m_strLen.m_bOn ? m_strLen.m_fLen : ktMath_Def::DIST(m_cameraMain_Wk->object->worldPosition(), m_vec3Obj_Trans);
    return within(m_strLimit, m_cameraMain_Wk->fromScreen(vec3(pixel, depth)) + m_vec3Off_Touch);
}
