#include "game/tasks/task_ModelCircleJump.hpp"
#include "engine/physics/Physics.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vector_relational.hpp>

CONTENT(task_ModelCircleJump);

namespace {

vec3 bulgeOf(eCIRCLE_JUMP_DIR direction)
{
    switch (direction) {
    case eCIRCLE_JUMP_DIR_U_X: return {1, 0, 0};
    case eCIRCLE_JUMP_DIR_U_Y: return {0, 1, 0};
    case eCIRCLE_JUMP_DIR_U_Z: return {0, 0, 1};
    case eCIRCLE_JUMP_DIR_D_X: return {-1, 0, 0};
    case eCIRCLE_JUMP_DIR_D_Y: return {0, -1, 0};
    case eCIRCLE_JUMP_DIR_D_Z: return {0, 0, -1};
    default: return vec3(0);
    }
}

vec3 axisOf(eCIRCLE_JUMP_AXIS axis)
{
    return {axis == eCIRCLE_JUMP_AXIS::_eX, axis == eCIRCLE_JUMP_AXIS::_eY, axis == eCIRCLE_JUMP_AXIS::_eZ};
}

// What is the same at both ends does not tremble on the way, and the end is hit exactly.
vec3 between(vec3 from, vec3 to, float t) { return t < 1 ? from + (to - from) * t : to; }

// Angles that were worked out from a turn can read a hair below 360 for 0, and the way from there to 0 would be a whole turn.
vec3 withoutNearlyFullTurns(vec3 angles) { return glm::mix(angles, vec3(0), glm::greaterThan(angles, vec3(359.99f))); }

}

Ref<task_ModelCircleJump> task_ModelCircleJump::Entry(Ref<Object> in_gobjGameObj, vec3 in_vec3MovePosition, float in_fHeight,
                                                      float in_fFrame, eCIRCLE_JUMP_DIR in_eDirect, bool in_bAutoRelease,
                                                      bool in_bCheckKinematic)
{
    const auto jump = addTo(in_gobjGameObj);
    if (jump)
        jump->Initialize(in_gobjGameObj, in_vec3MovePosition, s_vec3ParentPosition, in_fHeight, in_fFrame, in_eDirect, in_bAutoRelease,
                         in_bCheckKinematic);
    return jump;
}

Ref<task_ModelCircleJump> task_ModelCircleJump::Entry(Ref<Object> in_gobjGameObj, Ref<Object> in_gobjParentObj, vec3 in_vec3MovePosition,
                                                      float in_fHeight, float in_fFrame, eCIRCLE_JUMP_DIR in_eDirect, bool in_bAutoRelease,
                                                      bool in_bCheckKinematic)
{
    const vec3 origin = in_gobjParentObj ? in_gobjParentObj->worldPosition() : vec3(0);
    const auto jump   = addTo(in_gobjGameObj);
    if (jump)
        jump->Initialize(in_gobjGameObj, in_vec3MovePosition, origin, in_fHeight, in_fFrame, in_eDirect, in_bAutoRelease,
                         in_bCheckKinematic);
    return jump;
}

Ref<task_ModelCircleJump> task_ModelCircleJump::addTo(Ref<Object> jumper)
{
    if (jumper) return jumper->add<task_ModelCircleJump>();

    ktDebug::Warning("in_gobjGameObj is null!!!");
    return {};
}

void task_ModelCircleJump::Initialize(Ref<Object> in_gobjGameObj, vec3 in_vec3MovePosition, float in_fHeight, float in_fFrame,
                                      eCIRCLE_JUMP_DIR in_eDirect, bool in_bAutoRelease)
{
    Initialize(in_gobjGameObj, in_vec3MovePosition, vec3(0), in_fHeight, in_fFrame, in_eDirect, in_bAutoRelease, false);
}

void task_ModelCircleJump::Initialize(Ref<Object> in_gobjGameObj, vec3 in_vec3MovePosition, vec3 in_vec3ParentPosition, float in_fHeight,
                                      float in_fFrame, eCIRCLE_JUMP_DIR in_eDirect, bool in_bAutoRelease, bool in_bCheckKinematic)
{
    const auto body = in_gobjGameObj->get<Body>();
    m_bIsRigidbody  = body && !(in_bCheckKinematic && body->isKinematic);
    if (m_bIsRigidbody && in_bCheckKinematic)
        ktDebug::Warning("in_bCheckKinematic is true. but Rigidbody isKinematic is not true!!! : {}", in_gobjGameObj->name);

    m_gobjGameObj   = in_gobjGameObj;
    m_vec3InitScale = in_gobjGameObj->scale;
    if (m_bIsRigidbody) {
        m_vec3InitPosition = in_gobjGameObj->worldPosition();
        m_vec3InitRotate   = withoutNearlyFullTurns(in_gobjGameObj->worldAngles());
        m_vec3MovePosition = in_vec3MovePosition + in_vec3ParentPosition;
    } else {
        m_vec3InitPosition = in_gobjGameObj->position;
        m_vec3InitRotate   = in_gobjGameObj->angles;
        m_vec3MovePosition = in_vec3MovePosition;
    }
    m_vec3MoveVector = bulgeOf(in_eDirect);
    m_fHeight        = in_fHeight;
    m_fMaxFrame      = in_fFrame;
    m_fCurrentFrame  = 0;
    m_bIsAutoRelease = in_bAutoRelease;
    m_eProc          = eCIRCLE_JUMP_PROC_EXECUTE;

    m_bIsEnd = m_bStop = m_bCalcRotate = m_bCalcScale = m_bCalcQuaternion = false;
}

void task_ModelCircleJump::SetScale(vec3 in_vec3Scale)
{
    m_vec3MoveScale = in_vec3Scale;
    m_bCalcScale    = true;
}

void task_ModelCircleJump::SetRotate(vec3 in_vec3Rotate)
{
    if (m_bCalcQuaternion) return;    // a turn about one axis goes first

    m_vec3FromRotate = m_vec3InitRotate;
    m_vec3MoveRotate = in_vec3Rotate;
    m_bCalcRotate    = true;
}

void task_ModelCircleJump::SetRotate_Near(vec3 in_vec3Rotate)
{
    SetRotate(m_vec3InitRotate + ktMoveCamera::Get_RotMin(in_vec3Rotate - m_vec3InitRotate));
}

void task_ModelCircleJump::SetRotate_Quaternion(float in_fAngle, eCIRCLE_JUMP_AXIS in_eAxis)
{
    SetRotate_Quaternion(glm::dot(m_vec3InitRotate, axisOf(in_eAxis)), in_fAngle, in_eAxis);
}

void task_ModelCircleJump::SetRotate_Quaternion(float in_fInitAngle, float in_fAngle, eCIRCLE_JUMP_AXIS in_eAxis)
{
    m_vec3FromRotate = axisOf(in_eAxis) * in_fInitAngle;
    m_vec3MoveRotate = axisOf(in_eAxis) * in_fAngle;
    m_bCalcRotate = m_bCalcQuaternion = true;
}

void task_ModelCircleJump::physicsStep()
{
    if (m_bIsRigidbody) step(ktSysDef::_FPS_FIXED * frameTime());
}

void task_ModelCircleJump::frame()
{
    if (!m_bIsRigidbody) step(ktSysDef::ktCOUNT_UP());
}

void task_ModelCircleJump::step(float frames)
{
    // One step after the landing, so that the owner can see the end.
    if (m_eProc == eCIRCLE_JUMP_PROC_RELEASE) Release();
    if (m_eProc != eCIRCLE_JUMP_PROC_EXECUTE || m_bStop) return;

    m_fCurrentFrame += frames;
    m_bIsEnd = m_fCurrentFrame >= m_fMaxFrame;
    if (m_gobjGameObj) place(progress(m_fCurrentFrame, m_fMaxFrame));
    if (m_bIsEnd) m_eProc = m_bIsAutoRelease ? eCIRCLE_JUMP_PROC_RELEASE : eCIRCLE_JUMP_PROC_END;
}

void task_ModelCircleJump::place(float t)
{
    const vec3 position = between(m_vec3InitPosition, m_vec3MovePosition, t) + m_vec3MoveVector * (m_fHeight * halfWave(t));
    const vec3 angles   = between(m_vec3FromRotate, m_vec3MoveRotate, t);

    if (m_bIsRigidbody) {
        m_gobjGameObj->setWorldPosition(position);
        if (m_bCalcRotate) m_gobjGameObj->setWorldAngles(angles);
    } else {
        m_gobjGameObj->position = position;
        if (m_bCalcRotate) m_gobjGameObj->angles = angles;
    }
    if (m_bCalcScale) m_gobjGameObj->scale = between(m_vec3InitScale, m_vec3MoveScale, t);
}
