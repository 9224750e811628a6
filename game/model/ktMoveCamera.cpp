/*
 * Moves a camera over several frames by means of tasks on its object: glides to a pose, shakes,
 * follows an object or keeps an eye on it. The entries go through claim(), which settles by the
 * mode of the present task whether it is taken over, joined by another or left alone; then they
 * note the mode and the starting values. frame() advances what is counted, and lateFrame() what
 * hangs on another object. A glide or shake that is over passes into END, where a later frame()
 * makes the callback and may remove the task.
 */
#include "game/model/ktMoveCamera.hpp"

#include "game/core/_MainSystem.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/kitchen/ZefaCurtain.hpp"
#include "game/model/ktMath.hpp"
#include "game/tasks/Counting.hpp"

#include <glm/common.hpp>

CONTENT(ktMoveCamera);

namespace {

constexpr float FOLLOW_FACTOR_2D = 5;    // units of a flat camera for each one that the model goes

bool isGiven(Ref<Camera> camera)
{
    if (!camera) ktDebug::Error("WARNING!! No Camera!!");
    return bool(camera);
}

// Without a curtain nothing is waited for.
bool isCurtainMoving()
{
    const Ref<ZefaCurtain> curtain = _MainSystem::ktGetFadeTask();
    return curtain && curtain->Get_FadeStatus() != SCENE_WHITE_FADE_STATUS::END;
}

void place(Ref<Camera> camera, const MOVE_CAMERA_PARA& pose)
{
    ktModel_Camera::SetCamera_Transform(camera, pose.m_Vec3Pos, pose.m_Vec3Rot, pose.m_fDistance);
}

// The sum is made once, at entry: a distance of 10 and a plus of -2 give a target of 8, whatever
// moves the camera later.
MOVE_CAMERA_PARA shifted(Ref<Camera> camera, float distance, vec3 position, vec3 angles)
{
    const MOVE_CAMERA_PARA now = ktMoveCamera::GetCameraData(camera);
    return {now.m_fDistance + distance, now.m_Vec3Pos + position, now.m_Vec3Rot + angles};
}

}

MOVE_CAMERA_PARA ktMoveCamera::GetCameraData(Ref<Camera> in_camera)
{
    return ktModel_Camera::GetCamera_Transform(ktModel_Camera::pivotOf(in_camera));
}

// The task that will carry out a new wish: the one that the camera has, or a new one.
ktMoveCamera::Claim ktMoveCamera::claim(Ref<Camera> camera, Wish wish)
{
    // The row is the task's present mode and the column the wish, both used as plain indexes, so
    // the table must keep the order of the two enums. A move wished during a shake gets a task
    // BESIDE it, while a position shake wished during a move is refused. FOLLOW gives way to
    // nothing until it is released.
    enum Answer { REUSE, RESTART, BESIDE, REFUSE };
    // clang-format off
    static constexpr Answer REENTRY_TBL[END + 1][TO_WATCH + 1] = {
        //            move     shake    depth shake  follow   watch
        /* NONE   */ {REUSE,   REUSE,   REUSE,       REUSE,   REUSE},
        /* MOVE   */ {RESTART, REFUSE,  BESIDE,      REFUSE,  REFUSE},
        /* SHAKE  */ {BESIDE,  RESTART, RESTART,     REFUSE,  REFUSE},
        /* FOLLOW */ {REFUSE,  REFUSE,  REFUSE,      REFUSE,  REFUSE},
        /* WATCH  */ {REUSE,   REUSE,   REUSE,       REUSE,   REFUSE},
        /* WAIT   */ {REUSE,   REUSE,   REUSE,       REUSE,   REUSE},
        /* END    */ {RESTART, RESTART, RESTART,     RESTART, RESTART},
    };
    // clang-format on

    if (!isGiven(camera)) return {};

    Ref<ktMoveCamera> task = camera->object->get<ktMoveCamera>();
    // A camera without a task falls under BESIDE, which adds its first one.
    switch (task ? REENTRY_TBL[task->m_eMode][wish] : BESIDE) {
    case REUSE: break;
    case RESTART: task->m_fCount = 0; break;
    case BESIDE: task = camera->object->add<ktMoveCamera>(); break;
    case REFUSE:
        // Happens in play, when a knock comes during a glide.
        ktDebug::Warning("WARNING!! Already Entry Script!!");
        // The running task is handed back with false: callers may return it, but must not write
        // their values into it.
        return {task, false};
    }
    task->m_camera = camera;
    return {task, true};
}

Ref<ktMoveCamera> ktMoveCamera::enterMove(Ref<Camera> camera, const MOVE_CAMERA_PARA& target, const Options& options)
{
    // claim() checks this as well, but the jump below uses the camera before claim() is reached.
    if (!isGiven(camera)) return {};

    // With no frames the camera jumps: no task is made, the callback is not called, and a task
    // already there is left as it is. MOVE_CAMERA_OFS is added here as move() adds it, so a jump
    // and a glide aim at the same position.
    if (options.frames == 0) {
        ktModel_Camera::SetCamera_Transform(camera->object->parent(), target.m_Vec3Pos + MOVE_CAMERA_OFS, target.m_Vec3Rot,
                                            target.m_fDistance);
        return {};
    }

    const Ref<ktMoveCamera> present = camera->object->get<ktMoveCamera>();
    // This comes before claim(), which could already set the count of the running move back to
    // zero.
    if (options.end && present && present->m_funcCallBack) return refuseSecondCallBack();

    const auto [task, granted] = claim(camera, TO_MOVE);
    if (!granted) return task;

    task->m_eMode        = MOVE;
    // The start is the pose of this moment, so a glide that replaces another bends off from where
    // the camera is, without a leap.
    task->m_clsStart     = GetCameraData(camera);
    task->m_clsEnd       = target;
    task->m_fMoveFrame   = options.frames;
    task->m_bFadeWait    = options.fadeWait;
    task->m_bAutoRelease = options.autoRelease;
    task->m_funcCallBack = options.end;
    return task;
}

Ref<ktMoveCamera> ktMoveCamera::refuseSecondCallBack()
{
    ktDebug::Warning("ERROR!! Already Entry Script & CallBack!!");
    return {};
}

Ref<ktMoveCamera> ktMoveCamera::Entry_Com(Ref<Camera> in_camera, const MOVE_CAMERA_PARA& in_clsPara, float in_fFrame, bool in_bFadeWait,
                                          bool in_bAutoRelease, Call<> in_funcCallBack)
{
    // A missing camera is left to enterMove(), which reports it.
    if (in_funcCallBack && in_camera) {
        // Here a move that was released in this very frame still counts.
        const ktMoveCamera* const present = in_camera->object->getEvenLeaving<ktMoveCamera>();
        // This is only reported; the jump itself still takes place in enterMove().
        if (in_fFrame == 0) ktDebug::Error("WARNING!! CallBack Set And AnimFrame None!!");
        else if (present && present->m_funcCallBack) return refuseSecondCallBack();
    }
    return enterMove(in_camera, in_clsPara, {in_fFrame, in_bFadeWait, in_bAutoRelease, in_funcCallBack});
}

// Leaves out the look at leaving tasks that Entry_Com() takes, so only the check in enterMove()
// can turn a second callback away.
void ktMoveCamera::Entry_Com_Kill(Ref<Camera> in_camera, const MOVE_CAMERA_PARA& in_clsPara, float in_fFrame, bool in_bFadeWait,
                                  bool in_bAutoRelease, Call<> in_funcCallBack)
{
    enterMove(in_camera, in_clsPara, {in_fFrame, in_bFadeWait, in_bAutoRelease, in_funcCallBack});
}

Ref<ktMoveCamera> ktMoveCamera::Entry(Ref<Camera> in_camera, const MOVE_CAMERA_PARA& in_clsPara, float in_fFrame, Call<> in_funcCallBack)
{
    return Entry_Com(in_camera, in_clsPara, in_fFrame, false, false, in_funcCallBack);
}

Ref<ktMoveCamera> ktMoveCamera::Entry(Ref<Camera> in_camera, float in_fDistance, vec3 in_Vec3Pos, vec3 in_Vec3Rot, float in_fFrame)
{
    return Entry(in_camera, {in_fDistance, in_Vec3Pos, in_Vec3Rot}, in_fFrame);
}

Ref<ktMoveCamera> ktMoveCamera::Entry_Relative(Ref<Camera> in_camera, float in_fPlusDistance, vec3 in_Vec3PlusPos, vec3 in_Vec3PlusRot,
                                               float in_fFrame)
{
    return Entry(in_camera, shifted(in_camera, in_fPlusDistance, in_Vec3PlusPos, in_Vec3PlusRot), in_fFrame);
}

void ktMoveCamera::Entry_Kill(Ref<Camera> in_camera, const MOVE_CAMERA_PARA& in_clsPara, float in_fFrame, Call<> in_funcCallBack)
{
    enterMove(in_camera, in_clsPara, {.frames = in_fFrame, .autoRelease = true, .end = in_funcCallBack});
}

void ktMoveCamera::Entry_Kill(Ref<Camera> in_camera, float in_fDistance, vec3 in_Vec3Pos, vec3 in_Vec3Rot, float in_fFrame)
{
    Entry_Kill(in_camera, {in_fDistance, in_Vec3Pos, in_Vec3Rot}, in_fFrame);
}

void ktMoveCamera::Entry_Relative_Kill(Ref<Camera> in_camera, float in_fPlusDistance, vec3 in_Vec3PlusPos, vec3 in_Vec3PlusRot,
                                       float in_fFrame)
{
    Entry_Kill(in_camera, shifted(in_camera, in_fPlusDistance, in_Vec3PlusPos, in_Vec3PlusRot), in_fFrame);
}

void ktMoveCamera::zoom(Ref<Camera> camera, float fromRatio, float toRatio, float frames, Call<> end)
{
    // The pose is read once, before either entry, so both ratios refer to the same distance: from
    // 20, the ratios 1 and 0.5 lead to a glide that ends at 10.
    const auto [distance, position, angles] = GetCameraData(camera);
    Entry_Kill(camera, {distance * fromRatio, position, angles});
    enterMove(camera, {distance * toRatio, position, angles}, {.frames = frames, .fadeWait = true, .autoRelease = true, .end = end});
}

void ktMoveCamera::Entry_DivRatio(Ref<Camera> in_camera, float in_StartDivRatio, float in_CntMax, Call<> in_funcCallBack)
{
    zoom(in_camera, 1, in_StartDivRatio, in_CntMax, in_funcCallBack);
}

void ktMoveCamera::Entry_DivRatio_Return(Ref<Camera> in_camera, float in_StartDivRatio, float in_CntMax, Call<> in_funcCallBack)
{
    // The ratios change places here: with a distance of 20 and a ratio of 1.5 the glide runs from
    // 30 back to 20.
    zoom(in_camera, in_StartDivRatio, 1, in_CntMax, in_funcCallBack);
}

void ktMoveCamera::Entry_GameStart(Ref<Camera> in_camera, const MOVE_CAMERA_PARA& in_clsPara, float in_StartDivRatio, float in_CntMax,
                                   Call<> in_funcCallBack)
{
    // Has to come first, since zoom() takes the camera's own distance as its measure.
    Entry_Kill(in_camera, in_clsPara);
    Entry_DivRatio_Return(in_camera, in_StartDivRatio, in_CntMax, in_funcCallBack);
}

ktMoveCamera::Claim ktMoveCamera::enterShake(Ref<Camera> camera, Wish wish, float frames, float swings)
{
    // claim() leaves m_eMode and the old starting values alone, so they can still tell below
    // whether a swing was under way and bring it back to rest.
    const auto [task, granted] = claim(camera, wish);
    if (!granted) return {task, false};

    // From the middle of a swing back to rest first, or every knock would leave the camera a little further off.
    if (task->m_eMode == SHAKE) task->swingTo(0);

    task->m_eMode        = SHAKE;
    // This pose and the size below are the rest position from which swingTo() measures, so they
    // may be read only once the old swing is undone.
    task->m_clsStart     = GetCameraData(camera);
    task->m_fCameraSize  = camera->halfHeight;
    task->m_fMoveFrame   = frames;
    task->m_fMoveMax     = swings;
    task->m_bAutoRelease = false;
    return {task, true};
}

Ref<ktMoveCamera> ktMoveCamera::shakePosition(Ref<Camera> camera, vec3 reach, float frames, float swings)
{
    const auto [task, granted] = enterShake(camera, TO_SHAKE, frames, swings);
    if (granted) {
        task->m_vec3MoveLen = reach;
        // A zero marks a shake of position for swingTo(). A task that is used again may still hold
        // the depth of an earlier shake.
        task->m_fMoveDepth  = 0;
    }
    return task;
}

Ref<ktMoveCamera> ktMoveCamera::shakeDepth(Ref<Camera> camera, float ratio, float frames, float swings)
{
    const auto [task, granted] = enterShake(camera, TO_SHAKE_DEPTH, frames, swings);
    // With a z of 20 and a ratio of 0.8 the depth is 4, so the distance of a 3D camera swings by 4
    // to either side of its start.
    if (granted) task->m_fMoveDepth = (1 - ratio) * camera->object->position.z;
    return task;
}

Ref<ktMoveCamera> ktMoveCamera::Entry_Shake(Ref<Camera> in_camera, vec3 in_vec3MoveLen, float in_fFrame)
{
    // The length is fixed here and the number of swings follows from it, so it need not be whole.
    return shakePosition(in_camera, in_vec3MoveLen, in_fFrame, in_fFrame / MOVE_FRAME_ONE);
}

Ref<ktMoveCamera> ktMoveCamera::Entry_Shake(Ref<Camera> in_camera, vec3 in_vec3MoveLen, float in_fFrameOne, int in_iShakeMax)
{
    // Here the length follows from the swings: 3 of 10 frames each take 30.
    return shakePosition(in_camera, in_vec3MoveLen, in_fFrameOne * in_iShakeMax, in_iShakeMax);
}

Ref<ktMoveCamera> ktMoveCamera::Entry_Shake_DivRatio(Ref<Camera> in_camera, float in_fDivRatio, float in_fFrame)
{
    return shakeDepth(in_camera, in_fDivRatio, in_fFrame, in_fFrame / MOVE_FRAME_ONE);
}

Ref<ktMoveCamera> ktMoveCamera::Entry_Shake_DivRatio(Ref<Camera> in_camera, float in_fDivRatio, float in_fFrameOne, int in_iShakeMax)
{
    return shakeDepth(in_camera, in_fDivRatio, in_fFrameOne * in_iShakeMax, in_iShakeMax);
}

Ref<ktMoveCamera> ktMoveCamera::Entry_Follow(Ref<Camera> in_camera, Ref<Object> in_objModel)
{
    const auto [task, granted] = claim(in_camera, TO_FOLLOW);
    if (!granted) return task;

    task->m_eMode           = FOLLOW;
    task->m_objFollow       = in_objModel;
    // Only steps made after this count, so the camera keeps the offset it has to the model now.
    // The model must exist here; if it goes later, follow() merely stands still.
    task->m_vec3Follow_Last = in_objModel->position;
    task->m_bAutoRelease    = false;
    return task;
}

Ref<ktMoveCamera> ktMoveCamera::Entry_WatchModel(Ref<Camera> in_cmpCamera, Ref<Object> in_objWatchObject)
{
    const Ref<Object> pivot = in_cmpCamera ? in_cmpCamera->object->parent() : nullptr;
    // watch() moves the pivot as a whole, so only a camera on the main pivot is accepted. This is
    // checked before claim(), which leaves a running task untouched on failure.
    if (!pivot || pivot->name != ktModel_Camera::MAIN_PIVOT_NAME) {
        if (!in_cmpCamera) ktDebug::Error("in_cmpCamera is null!!!");
        else if (!pivot) ktDebug::Error("in_cmpCamera have no parent!!!");
        else ktDebug::Error("in_cmpCamera's parent is not Scene_3D_Camera !!!");
        return {};
    }

    const auto [task, granted] = claim(in_cmpCamera, TO_WATCH);
    if (!granted) return task;

    task->m_eMode         = WATCH;
    task->m_objFollow     = in_objWatchObject;
    // The eye is a fixed point of the world from here on, while the pivot keeps its offset to the
    // object.
    task->m_vec3Watch_Eye = in_cmpCamera->object->worldPosition();
    task->m_vec3Watch_Ofs = pivot->worldPosition() - in_objWatchObject->worldPosition();
    task->m_bAutoRelease  = false;
    return task;
}

void ktMoveCamera::Release(bool in_bUseReleaseFunc)
{
    // Takes up the step that the model has made since the last lateFrame(), which would otherwise
    // be lost.
    if (m_eMode == FOLLOW && in_bUseReleaseFunc) follow();
    destroy(this);
}

void ktMoveCamera::Set_Wait(float in_fWait)
{
    // To be called after a move was entered: once the wait is over, wait() goes on to MOVE with
    // the start, target and count that the task holds.
    m_fWaitFrame = in_fWait;
    m_fWaitCount = 0;
    m_eMode      = WAIT;
}

void ktMoveCamera::Set_OrthographicSize(float in_fSize)
{
    // Needs the camera that claim() has set, so it comes after the entry. Only move() uses the new
    // size, and a size of 0 or less changes nothing.
    m_fCameraSize = m_camera->halfHeight;
    m_fSize_End   = in_fSize;
}

void ktMoveCamera::releaseAll(Ref<Camera> camera)
{
    // BESIDE can put more than one task on a camera, so a single get() would not do.
    for (const Ref<ktMoveCamera>& task : camera->object->getAll<ktMoveCamera>()) task->Release();
}

vec3 ktMoveCamera::Get_RotMin(vec3 in_vec3Rot)
{
    constexpr float TURN = ktSysDef::KT_ROT_ONE;
    for (int axis = 0; axis < 3; ++axis) {
        float& angle = in_vec3Rot[axis];
        // If a turn is 360, a difference of 340 becomes -20, and one of 180 stays. One turn at
        // most is taken off, so the result is within half a turn only for differences of up to one
        // and a half.
        if (std::abs(angle) > TURN / 2) angle -= std::copysign(TURN, angle);
    }
    return in_vec3Rot;
}

void ktMoveCamera::frame()
{
    // The counts stand still too, so a glide loses none of its frames behind the curtain.
    if (m_bFadeWait && isCurtainMoving()) return;

    switch (m_eMode) {
    case NONE: break;
    case WAIT: wait(); break;
    case MOVE: move(); break;
    case SHAKE: shake(); break;
    case FOLLOW:
    case WATCH: break;    // in lateFrame()
    // move() and shake() set END after this switch has chosen, so the callback comes in a later
    // frame than the arrival.
    case END: finish(); break;
    }
}

// What a routine or a tween moves has moved by now; before, the view would lag behind it by a frame.
void ktMoveCamera::lateFrame()
{
    if (m_eMode == FOLLOW) follow();
    if (m_eMode == WATCH) watch();
}

void ktMoveCamera::wait()
{
    if (!countTo(m_fWaitCount, m_fWaitFrame)) return;

    m_fWaitCount = 0;
    m_eMode      = MOVE;
}

void ktMoveCamera::move()
{
    const bool  arrived = countTo(m_fCount, m_fMoveFrame);
    const float t       = progress(m_fCount, m_fMoveFrame);

    // glm::mix() would make one that is there already tremble by a hair, and then all is drawn anew.
    const auto onTheWay = [arrived, t](auto start, auto end) { return arrived ? end : start + (end - start) * t; };
    // If a turn is 360, going from 350 to 10 gives 20 instead of -340, so the camera turns the
    // short way. On arrival the target's own angles are written, which brings the numbers back
    // from 370 to 10.
    const vec3 turn     = Get_RotMin(m_clsEnd.m_Vec3Rot - m_clsStart.m_Vec3Rot);
    place(m_camera,
          {onTheWay(m_clsStart.m_fDistance, m_clsEnd.m_fDistance), onTheWay(m_clsStart.m_Vec3Pos, m_clsEnd.m_Vec3Pos + MOVE_CAMERA_OFS),
           arrived ? m_clsEnd.m_Vec3Rot : m_clsStart.m_Vec3Rot + turn * t});
    // From a size of 5 to one of 10, a t of 0.5 gives 7.5.
    if (m_fSize_End > 0) m_camera->halfHeight = glm::mix(m_fCameraSize, m_fSize_End, t);
    if (!arrived) return;

    // Cleared so that the next move of this task leaves the size alone.
    m_fSize_End = 0;
    m_eMode     = END;
}

void ktMoveCamera::shake()
{
    const bool isOver = countTo(m_fCount, m_fMoveFrame);
    // With 3 swings, half the progress asks for the wave at 1.5. The end is set to 0 outright,
    // because a number of swings that is not whole would stop away from rest.
    swingTo(isOver ? 0 : fullWave(m_fMoveMax * progress(m_fCount, m_fMoveFrame)));
    if (isOver) m_eMode = END;
}

// From -1 to 1; 0 is at rest. Only what swings is written, so a move can run beside it.
void ktMoveCamera::swingTo(float swing)
{
    const bool inDepth = m_fMoveDepth > 0;

    // Distance does not change the size of a flat picture, so depth and the z of the reach go into
    // halfHeight: a size of 10 and a z of 2 give 8 at a swing of 1, which enlarges the picture.
    if (m_camera->flat) {
        // The camera goes the other way, so that its picture swings as the numbers say.
        m_camera->halfHeight = m_fCameraSize - (inDepth ? m_fMoveDepth : m_vec3MoveLen.z) * swing;
        if (!inDepth) object->position = m_clsStart.m_Vec3Pos - m_vec3MoveLen * swing;
        return;
    }

    // place() writes a whole pose, so the present one is read first and just the swinging part
    // replaced.
    MOVE_CAMERA_PARA pose = GetCameraData(m_camera);
    if (inDepth) pose.m_fDistance = m_clsStart.m_fDistance - m_fMoveDepth * swing;
    else pose.m_Vec3Pos = m_clsStart.m_Vec3Pos + m_vec3MoveLen * swing;
    place(m_camera, pose);
}

void ktMoveCamera::follow()
{
    if (!m_objFollow) return;

    const vec3 step = m_objFollow->position - m_vec3Follow_Last;
    // The step is added to wherever the camera is. On a flat camera a step of 0.2 moves it by 1.
    ktModel_Camera::SetCamera_TransformRelative(m_camera, m_camera->flat ? step * FOLLOW_FACTOR_2D : step, vec3(0), 0);
    // Without this the same step would be added again in the next frame.
    m_vec3Follow_Last = m_objFollow->position;
}

void ktMoveCamera::watch()
{
    if (!m_objFollow) return;

    const vec3 pivot = m_objFollow->worldPosition() + m_vec3Watch_Ofs;
    // x and y of the result serve as the angles and z as the distance from the pivot to the eye;
    // the roll stays 0.
    const vec3 toEye = ktMath::ktMath_GetPosToRot(pivot, m_vec3Watch_Eye);
    place(m_camera, {toEye.z, pivot, {toEye.x, toEye.y, 0}});
}

// A task without m_bAutoRelease stays on the camera in END, and claim() hands it out again with
// its count at zero.
void ktMoveCamera::finish()
{
    m_funcCallBack();

    // The callback may have given this task its next move.
    if (m_bAutoRelease && m_eMode == END) destroy(this);
}
