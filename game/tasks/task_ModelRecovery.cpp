#include "game/tasks/task_ModelRecovery.hpp"
#include "engine/look/Camera.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Recovery.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(task_ModelRecovery);

namespace {

constexpr SE SE_JUMP = SE::SE_EVENT_CHARA_TOBIDASU, SE_BOFUN = SE::SE_KYOTSU_KOROGASU, SE_CATCH = SE::SE_1ST_FINGER_TEST;

// Two directions that lie in the plane.
std::pair<vec3, vec3> axesOf(eMATH_PLANE_DEF plane)
{
    // These are unit vectors along the axes, so their sum can serve as a mask in Get_Success(): XZ
    // gives (1, 0, 1). Anything but XZ and YZ counts as XY.
    switch (plane) {
    case eMATH_PLANE_DEF::eMATH_PLANE_XZ: return {{1, 0, 0}, {0, 0, 1}};
    case eMATH_PLANE_DEF::eMATH_PLANE_YZ: return {{0, 1, 0}, {0, 0, 1}};
    default: return {{1, 0, 0}, {0, 1, 0}};
    }
}

bool isThere(Ref<Object> object, std::string_view warning = "WARNING!! No GameObject!!")
{
    if (!object) ktDebug::Warning(warning);
    return bool(object);
}

}

Ref<Object> task_ModelRecovery::MakeModel(Ref<Object> in_objModel, Template<> in_resPrefab)
{
    if (!isThere(in_objModel) || !isThere(in_resPrefab, "WARNING!! No Resources!!")) return {};

    const Ref<Object> model = copy(in_resPrefab);
    SetModel(in_objModel, model);
    // SetModel() returns an empty Ref even when it succeeds, so the copy has to be returned from
    // here.
    return model;
}

Ref<Object> task_ModelRecovery::SetModel(Ref<Object> in_objModel, Ref<Object> in_objRecovery)
{
    if (!isThere(in_objModel) || !isThere(in_objRecovery, "WARNING!! No RecoveryObject!!")) return {};

    ktModelUtil::CopyObj(in_objModel, in_objRecovery);
    in_objRecovery->setActive(true);
    return {};
}

Ref<task_ModelRecovery> task_ModelRecovery::Entry(Ref<Object> in_objModel, Ref<Object> in_objTarget, bool in_bModelDestroy)
{
    if (!isThere(in_objModel)) return {};

    // The task is still IDLE here. start() picks the mode and builds the arrow, so the multi
    // number and the line parent must be set before it runs.
    const auto task       = in_objModel->add<task_ModelRecovery>();
    task->m_objTarget     = in_objTarget;
    task->m_bModelDestroy = in_bModelDestroy;
    return task;
}

void task_ModelRecovery::SetRecoveryEffect(Template<> in_RecoveryEffObj, Ref<Object> in_2DOyaObj)
{
    eff_EF_Recovery::SetInit(in_RecoveryEffObj, in_2DOyaObj);
}

void task_ModelRecovery::Set_Jump(vec3 in_vec3Pos, vec3 in_vec3Rot)
{
    Set_JumpPos(in_vec3Pos);
    Set_JumpRot(in_vec3Rot);
}

void task_ModelRecovery::Set_JumpPos(vec3 in_vec3Pos)
{
    m_vec3JumpPos = in_vec3Pos;
    // The flag tells a chosen position of (0, 0, 0) from one that was never set.
    m_bJumpPosSet = true;
}

void task_ModelRecovery::Set_Move(Ref<Object> in_objPlane, vec3 in_vec3Ofs, vec3 in_vec3Rot, float)
{
    m_objPlane    = in_objPlane;
    m_vec3MoveOfs = in_vec3Ofs;
    m_vec3MoveRot = in_vec3Rot;
}

void task_ModelRecovery::Set_Gusha(Template<> in_resEffGusha, vec3 in_vec3GushaOfs, eEF_GUSHA_DIRECT in_vec3GushaDire)
{
    m_resEffGusha   = in_resEffGusha;
    m_vec3GushaOfs  = in_vec3GushaOfs;
    m_vec3GushaDire = in_vec3GushaDire;
}

// m_AnimFlag begins true and is cleared when the arrow appears, so the whole opening counts as
// busy.
bool task_ModelRecovery::IsDirection() const { return m_AnimFlag || m_scrCircleJump || m_scrEffGusha; }

void task_ModelRecovery::Set_End()
{
    m_iProc    = IDLE;
    m_iProcSub = Step::FLY_OFF;
}

// At any moment: nothing of the fumble stays behind, and the target is whole again.
void task_ModelRecovery::Release()
{
    if (m_scrMGLine) m_scrMGLine->Release();
    if (m_scrCircleJump) m_scrCircleJump->Release();
    if (m_scrEffGusha) m_scrEffGusha->Release();
    if (m_scrBofun) m_scrBofun->Release(true);

    // The line exists only once start() has run, and so does the stored shader. Without this test
    // an early release would give the target an empty shader.
    if (m_objLine && m_objTarget) {
        Set_MoveEnd();
        ktModel_Material::SetShaderAuto(m_objTarget, m_comShader);
    }
    destroy(m_objLine);
    lieWhereItLanded();

    if (m_bModelDestroy) return destroy(object);
    destroy(this);
    object->setActive(false);
}

void task_ModelRecovery::created() { MAIN_CAMERA = ktModel_CameraMain::Get_clsCamera(); }

void task_ModelRecovery::start()
{
    // The target's own shader must be read before the swap. The transparent one is needed because
    // the target is faded to 0 and 0.5 during play.
    m_comShader = ktModel_Material::GetShaderAuto(m_objTarget);
    ktModel_Material::SetShaderAuto_Alpha(m_objTarget, ktShader::GetShader(eSHADER_TYPE_DEF::eKT_UNLIT_TRANSPARENT));
    // Taken before any squash, as the size that pop() multiplies.
    m_vec3ScaleBase = object->scale;

    m_iProc     = m_eMultiNo == MGMULTI_NO_DEF::NONE ? DRAG_BACK : TOUCH_BACK;
    m_objLine   = newObject("Line", m_objLineParent ? m_objLineParent->parent() : Ref<Object>());
    m_scrMGLine = MG_Line::EntryWithObject(m_objLine, MG_Line::Load(m_iProc == DRAG_BACK ? MG_LINE_PAT_DRAG : MG_LINE_PAT_TOUCH));
}

void task_ModelRecovery::frame()
{
    if (m_iProc == IDLE || timeScale() == 0 || !ktCommon::CheckMultiCommandOK(m_eMultiNo)) return;

    switch (m_iProcSub) {
    case Step::FLY_OFF: Set_Jump(); break;

    case Step::WAIT_FOR_LANDING:
        if (hasLanded()) Set_Bofun();
        break;

    case Step::WAIT_FOR_CLOUD:
        // Goes on when there is no cloud or when it has played out.
        if (!m_scrEffGusha || m_scrEffGusha->IsEnd()) showArrow();
        break;

    case Step::WAIT_FOR_TOUCH:
        if (!ktCommon::chkTPcellJust_Camera_Multi(object, MAIN_CAMERA, m_eMultiNo)) break;
        m_scrMGLine->Change(INST_OUT);
        if (m_iProc == DRAG_BACK) Set_Move();
        else Set_Remove();
        break;

    case Step::DRAG:
        // The first frame without touch data counts as letting go.
        if (ktInput::IsTpDat()) func_Move();
        else drop();
        break;

    case Step::WAIT_FOR_RETURN:
        if (hasLanded()) Set_BofunMulti();
        break;
    }
}

void task_ModelRecovery::Set_Jump()
{
    // The default is stored and not just passed on, because lieWhereItLanded() uses the same field
    // to put the model back after a failed drop.
    if (!m_bJumpPosSet) m_vec3JumpPos = m_iProc == DRAG_BACK ? JUMP_VEC : JUMP_VEC_MULTI;
    jump();
    ktModel_Material::SetAlpha_AllRenders(m_objTarget, 0);
    m_iProcSub = Step::WAIT_FOR_LANDING;
}

void task_ModelRecovery::Set_Bofun()
{
    m_scrBofun = pop(object, BOFUN_SCALE, BOFUN_SCALE2, BOFUN_TIME);
    SoundManager::playSEone(SE_BOFUN);
    if (!m_resEffGusha) return showArrow();

    Set_EffGusha();
    m_iProcSub = Step::WAIT_FOR_CLOUD;
}

void task_ModelRecovery::Set_EffGusha()
{
    const Ref<Camera> flat  = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    const vec3        place = ktModel_Matrix::Get_ScreenTranse(MAIN_CAMERA, flat, object->worldPosition()) + m_vec3GushaOfs;
    m_scrEffGusha           = eff_Gusha::Entry(m_resEffGusha, place, eff_Gusha::EFF_FRAME_DEF, m_vec3GushaDire);
    // The cloud must outlive its animation: frame() asks it for IsEnd(), and showArrow() then
    // releases it.
    m_scrEffGusha->Set_AutoRelease(false);
}

void task_ModelRecovery::showArrow()
{
    if (m_scrEffGusha) m_scrEffGusha->Release();

    if (m_iProc == DRAG_BACK) m_scrMGLine->Line_MdlPosRot_3D(object, MG_LINE_PAT_DRAG, m_objTarget, m_eRecoveryPlane);
    else m_scrMGLine->Line_Mdl(MAIN_CAMERA, object, vec3(0));
    m_AnimFlag = false;
    m_iProcSub = Step::WAIT_FOR_TOUCH;
}

// In the hand it is drawn over everything else, and a ghost shows where it belongs.
void task_ModelRecovery::Set_Move()
{
    // The landing squash is released before the scale is set, since both act on the same scale.
    if (m_scrBofun) m_scrBofun->Release();
    object->scale  = m_objTarget->scale;
    object->angles = m_vec3MoveRot;
    ktModelUtil::SetLayer(object, eSYS_LAYER_DEF::eL_3D_01, true);

    m_scrBofun = pop(object, CATCH_SCALE, CATCH_SCALE2, CATCH_TIME);
    SoundManager::playSEone(SE_CATCH);
    ktModel_Material::SetAlpha_AllRenders(m_objTarget, 0.5f);

    // The grip is measured afresh for each catch. The func_Move() call below does so in the same
    // frame if the finger's ray meets the plane.
    m_Div3DPos.reset();
    m_iProcSub = Step::DRAG;
    func_Move();
}

void task_ModelRecovery::func_Move()
{
    // Beyond the plane it stays where it was last.
    const std::optional<vec3> finger = Get_TouchPosWorld();
    if (!finger) return;

    // Keeping the first distance stops the model from leaping to the finger. With the model at
    // (-10, 0, 0) and the finger's point at (-8, 1, 0) it is (-2, -1, 0); a finger at (0, 1, 0)
    // then puts the model at (-2, 0, 0).
    if (!m_Div3DPos) m_Div3DPos = object->worldPosition() - *finger;
    object->setWorldPosition(*finger + *m_Div3DPos);
}

void task_ModelRecovery::drop()
{
    if (Get_Success()) {
        Set_MoveEnd();
        m_AnimFlag = true;
        if (s_EffectTask) s_EffectTask->EntryPTLightEx(object);
        Set_End();
    } else {
        // A miss undoes the catch and returns to the waiting step, so the player may try as often
        // as needed.
        Reset_Move();
        m_scrMGLine->Change(INST_OUT_IN_WAIT);
        m_iProcSub = Step::WAIT_FOR_TOUCH;
    }
}

void task_ModelRecovery::Set_Remove()
{
    m_vec3JumpPos = m_objTarget->position;
    m_vec3JumpRot = m_vec3RemoveRot;
    jump();
    m_AnimFlag = true;
    m_iProcSub = Step::WAIT_FOR_RETURN;
}

void task_ModelRecovery::Set_BofunMulti()
{
    Set_MoveEnd();
    // The squash plays on the target, which has just become opaque again.
    pop(m_objTarget, BOFUN_SCALE, BOFUN_SCALE2, BOFUN_TIME);
    SoundManager::playSEone(SE_BOFUN);
    Set_End();
}

void task_ModelRecovery::jump()
{
    m_scrCircleJump = task_ModelCircleJump::Entry(object, m_vec3JumpPos, m_JunpTopY, JUMP_FRAME);
    m_scrCircleJump->SetRotate(m_vec3JumpRot);
    SoundManager::playSEone(SE_JUMP);
}

bool task_ModelRecovery::hasLanded()
{
    if (!m_scrCircleJump->IsEnd()) return false;

    // The test also releases the jump, so the caller must leave its waiting step as soon as this
    // returns true.
    m_scrCircleJump->Release();
    return true;
}

Ref<task_Bofun> task_ModelRecovery::pop(Ref<Object> model, vec3 first, vec3 last, float seconds) const
{
    // The factors are relative to the starting scale: (1.2, 0.8, 1.2) on a model scaled (2, 2, 2)
    // gives (2.4, 1.6, 2.4).
    return task_Bofun::Entry(model, model, first * m_vec3ScaleBase, last * m_vec3ScaleBase, seconds, {}, 1, true);
}

std::optional<vec3> task_ModelRecovery::Get_TouchPosWorld() const
{
    const vec3 pixel        = ktInput::GetTpDat().m_vec3Touch + m_vec3MoveOfs;
    const vec3 goal         = m_objTarget->worldPosition();
    const auto [one, other] = axesOf(m_ePlane);

    // A given collider takes precedence over m_ePlane. Otherwise three points, the target and one
    // step along each axis, span the plane.
    const ScreenUtilResult hit = m_objPlane
                                     ? ktScreenUtil::ktGetPointOnSquare(MAIN_CAMERA, pixel.x, pixel.y, m_objPlane)
                                     : ktScreenUtil::ktGetPointOnSquare(MAIN_CAMERA, pixel.x, pixel.y, goal, goal + one, goal + other);
    if (!hit.m_bResult) return {};
    return hit.m_vec3HitPosition + m_vec3MoveOfs3D;
}

bool task_ModelRecovery::Get_Success() const
{
    // While this status check holds, no drop succeeds, however near it is.
    if (_GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::TIME_END_TIMING_NOT_CHECK)) return false;

    const auto [one, other] = axesOf(m_ePlane);
    const vec3 goal         = m_objTarget->worldPosition();
    const vec3 way          = goal - object->worldPosition();
    // Without a collider the distance across the plane is ignored: for XY, a way of (2, 1, 8)
    // becomes (2, 1, 0), about 2.24 long and within the default range of 3. With a collider all
    // three axes count.
    if (ktMath_Def::LEN(m_objPlane ? way : way * (one + other)) < m_fRecoveryRange) return true;

    // It is dragged at the depth where it landed, which the player cannot see: held over its ghost, it is there.
    const vec3             pixel = MAIN_CAMERA->toScreen(object->worldPosition());
    const ScreenUtilResult seen  = ktScreenUtil::ktGetPointOnSquare(MAIN_CAMERA, pixel.x, pixel.y, goal, goal + one, goal + other);
    return seen.m_bResult && glm::distance(seen.m_vec3HitPosition, goal) < m_fRecoveryRange;
}

void task_ModelRecovery::Reset_Move()
{
    ktModelUtil::SetLayer(object, eSYS_LAYER_DEF::eL_DEFALUT, true);
    lieWhereItLanded();
    // Hides the ghost again; Set_MoveEnd() differs in making the target opaque.
    ktModel_Material::SetAlpha_AllRenders(m_objTarget, 0);
}

void task_ModelRecovery::Set_MoveEnd()
{
    ktModelUtil::SetLayer(object, eSYS_LAYER_DEF::eL_DEFALUT, true);
    ktModel_Material::SetAlpha_AllRenders(m_objTarget, 1);
}

void task_ModelRecovery::lieWhereItLanded()
{
    object->position = m_vec3JumpPos;
    object->angles   = m_vec3JumpRot;
}
