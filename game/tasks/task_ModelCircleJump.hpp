#pragma once
#include "engine/Component.hpp"

// Where the arc bulges: U along an axis, D against it.
NAMED_ENUM(eCIRCLE_JUMP_DIR, eCIRCLE_JUMP_DIR_U_X, eCIRCLE_JUMP_DIR_U_Y, eCIRCLE_JUMP_DIR_U_Z, eCIRCLE_JUMP_DIR_D_X, eCIRCLE_JUMP_DIR_D_Y,
           eCIRCLE_JUMP_DIR_D_Z, eCIRCLE_JUMP_DIR_MAX)
using enum eCIRCLE_JUMP_DIR;    // the names tell their family themselves

NAMED_ENUM(eCIRCLE_JUMP_AXIS, _eX, _eY, _eZ, _MAX)

// Moves an object to a place, in a straight line or an arc; on the way it may turn and grow.
// An object with a Body goes to a place in the world, in the physics step, and takes 50ths of a second for its frames.
// With in_bCheckKinematic a kinematic body is moved like any other object.
class task_ModelCircleJump : public Component {
public:
    static Ref<task_ModelCircleJump> Entry(Ref<Object> in_gobjGameObj, vec3 in_vec3MovePosition, float in_fHeight, float in_fFrame,
                                           eCIRCLE_JUMP_DIR in_eDirect = eCIRCLE_JUMP_DIR_U_Y, bool in_bAutoRelease = false,
                                           bool in_bCheckKinematic = false);

    // A body's target counts from the place of in_gobjParentObj; without one, from the middle of the world.
    static Ref<task_ModelCircleJump> Entry(Ref<Object> in_gobjGameObj, Ref<Object> in_gobjParentObj, vec3 in_vec3MovePosition,
                                           float in_fHeight, float in_fFrame, eCIRCLE_JUMP_DIR in_eDirect = eCIRCLE_JUMP_DIR_U_Y,
                                           bool in_bAutoRelease = false, bool in_bCheckKinematic = false);

    // What the first Entry() adds to the target of every body from now on.
    static void SetParentPosition(vec3 in_vec3Position) { s_vec3ParentPosition = in_vec3Position; }
    static void ClearParentPosition() { s_vec3ParentPosition = vec3(0); }

    // Begins anew from where the object is now.
    void Initialize(Ref<Object> in_gobjGameObj, vec3 in_vec3MovePosition, float in_fHeight, float in_fFrame,
                    eCIRCLE_JUMP_DIR in_eDirect = eCIRCLE_JUMP_DIR_U_Y, bool in_bAutoRelease = false);
    void Initialize(Ref<Object> in_gobjGameObj, vec3 in_vec3MovePosition, vec3 in_vec3ParentPosition, float in_fHeight, float in_fFrame,
                    eCIRCLE_JUMP_DIR in_eDirect, bool in_bAutoRelease, bool in_bCheckKinematic);
    void Release() { destroy(this); }

    // After Entry() or Initialize(). Angles start from 0 to 360 and do not take the shorter way: from 330, 375 is near and 15 is far.
    void SetScale(vec3 in_vec3Scale);
    void SetRotate(vec3 in_vec3Rotate);
    void SetRotate_Near(vec3 in_vec3Rotate);                                   // the shorter way round, whatever the numbers
    void SetRotate_Quaternion(float in_fAngle, eCIRCLE_JUMP_AXIS in_eAxis);    // about one axis; the other two angles become 0
    void SetRotate_Quaternion(float in_fInitAngle, float in_fAngle, eCIRCLE_JUMP_AXIS in_eAxis);

    void SetStopOnOff(bool in_bStop) { m_bStop = in_bStop; }
    void SetMovePos(vec3 in_vec3MovePosition) { m_vec3MovePosition = in_vec3MovePosition; }    // the rest of the way bends there

    bool  IsEnd() const { return m_bIsEnd; }
    vec3  GetMovePos() const { return m_vec3MovePosition; }
    float GetNowFrame() const { return m_fCurrentFrame; }
    float GetMaxFrame() const { return m_fMaxFrame; }

    void physicsStep() override;
    void frame() override;

private:
    enum class eCIRCLE_JUMP_PROC {
        eCIRCLE_JUMP_PROC_NOT_INIT = 0,
        eCIRCLE_JUMP_PROC_EXECUTE  = 1,
        eCIRCLE_JUMP_PROC_RELEASE  = 3,
        eCIRCLE_JUMP_PROC_END      = 4,
    };
    using enum eCIRCLE_JUMP_PROC;

    static Ref<task_ModelCircleJump> addTo(Ref<Object> jumper);

    void step(float frames);
    void place(float t);

    static inline vec3 s_vec3ParentPosition{0};

    eCIRCLE_JUMP_PROC m_eProc = eCIRCLE_JUMP_PROC_NOT_INIT;
    Ref<Object>       m_gobjGameObj;
    vec3              m_vec3InitPosition{0}, m_vec3MovePosition{0}, m_vec3MoveVector{0};
    vec3              m_vec3InitRotate{0}, m_vec3FromRotate{0}, m_vec3MoveRotate{0};
    vec3              m_vec3InitScale{1}, m_vec3MoveScale{0};
    float             m_fHeight = 0, m_fCurrentFrame = 0, m_fMaxFrame = 0;
    bool              m_bIsRigidbody = false, m_bIsEnd = false, m_bIsAutoRelease = false, m_bStop = false;
    bool              m_bCalcRotate = false, m_bCalcScale = false, m_bCalcQuaternion = false;
};
