#pragma once
#include "engine/Component.hpp"
#include "engine/look/Material.hpp"
#include "game/Common/eff/eff_Gusha.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/MGMULTI_NO_DEF.hpp"
#include "game/model/ktMath.hpp"

#include <optional>

class Camera;
class MG_Line;
class eff_PT_LightEx;
class task_Bofun;
class task_ModelCircleJump;

// A fumble: a copy of something flies off and lands beside its place, and the player has to drag it back.
// Where several recipes are cooked at once, a touch sends it back.
//
//     m_scrRecovery = task_ModelRecovery::Entry(task_ModelRecovery::MakeModel(lid, m_resLid), lid);
//     m_scrRecovery->Set_LineParent(object);    // all settings in this same frame
//     ...
//     if (m_scrRecovery->IsEnd()) m_scrRecovery->Release();    // from the next frame on
class task_ModelRecovery : public Component {
public:
    static constexpr vec3  JUMP_VEC{-10, 0, 0}, JUMP_VEC_MULTI{-5, 0, 5}, JUMP_ROTATE{0, 0, 1800};
    static constexpr float JUMP_HEIGHT = 20, JUMP_FRAME = ktSysDef::ktCHG_FPS(30);

    static constexpr vec3  BOFUN_SCALE{1.2f, 0.8f, 1.2f}, BOFUN_SCALE2{0.8f, 1.2f, 0.8f};
    static constexpr vec3  CATCH_SCALE{1.5f, 0.5f, 1.5f}, CATCH_SCALE2{0.8f, 1.2f, 0.8f};
    static constexpr float BOFUN_TIME = ktSysDef::ktCHG_FPS(5) / ktSysDef::_FPS_UPDATE;    // seconds
    static constexpr float CATCH_TIME = ktSysDef::ktCHG_FPS(2) / ktSysDef::_FPS_UPDATE;

    static constexpr vec3  MOVE_OFS{0, 50, 0};    // touch pixels
    static constexpr float MOVE_SPEED = 1500, RECOVERY_RANGE = 3;

    static constexpr vec3             EFF_GUSHA_OFS{50, 50, 0};
    static constexpr eEF_GUSHA_DIRECT EFF_GUSHA_DIRE = eEF_GUSHA_DIRECT::UR;

    // A stand-in where in_objModel stands: a new one, or one that is there. The second gives none.
    static Ref<Object> MakeModel(Ref<Object> in_objModel, Template<> in_resPrefab);
    static Ref<Object> SetModel(Ref<Object> in_objModel, Ref<Object> in_objRecovery);

    // in_objModel: the stand-in, with a collider. in_bModelDestroy: Release() destroys it, and does not just hide it.
    static Ref<task_ModelRecovery> Entry(Ref<Object> in_objModel, Ref<Object> in_objTarget, bool in_bModelDestroy = true);

    void Set_LineParent(Ref<Object> in_objLineParent) { m_objLineParent = in_objLineParent; }    // the arrow stands beside this one
    void Set_MultiNo(MGMULTI_NO_DEF in_eMultiNo) { m_eMultiNo = in_eMultiNo; }
    void SetEndEffect(Ref<eff_PT_LightEx> in_EffectTask) { s_EffectTask = in_EffectTask; }
    void SetRecoveryEffect(Template<> in_RecoveryEffObj, Ref<Object> in_2DOyaObj);    // shows it at once

    // The flight, in the parent's space.
    void Set_Jump(vec3 in_vec3Pos, vec3 in_vec3Rot);
    void Set_JumpPos(vec3 in_vec3Pos);
    void Set_JumpRot(vec3 in_vec3Rot) { m_vec3JumpRot = in_vec3Rot; }
    void Set_RemoveRot(vec3 in_vec3Rot) { m_vec3RemoveRot = in_vec3Rot; }
    void Set_JunpTopY(float in_JunpTopY) { m_JunpTopY = in_JunpTopY; }

    // The drag: over a collider, or over a plane through the target.
    void Set_Move(Ref<Object> in_objPlane, vec3 in_vec3Ofs, vec3 in_vec3Rot, float in_fSpeed);
    void Set_MovePlane(Ref<Object> in_objPlane) { m_objPlane = in_objPlane; }
    void Set_MovePlane(eMATH_PLANE_DEF in_ePlane) { m_ePlane = in_ePlane; }
    void Set_MoveOfs(vec3 in_vec3Ofs) { m_vec3MoveOfs = in_vec3Ofs; }
    void Set_MoveRot(vec3 in_vec3Rot) { m_vec3MoveRot = in_vec3Rot; }
    void Set_MoveSpeed(float) {}    // it keeps up with any finger
    void Set_MoveOfs3D(vec3 in_vec3Ofs3D) { m_vec3MoveOfs3D = in_vec3Ofs3D; }
    void Set_RecoveryRange(float in_fRange) { m_fRecoveryRange = in_fRange; }
    void Set_RecoveryPlane(eMATH_PLANE_DEF in_ePlane) { m_eRecoveryPlane = in_ePlane; }    // of the arrow

    // The dizzy cloud where it lands.
    void Set_Gusha(Template<> in_resEffGusha, vec3 in_vec3GushaOfs, eEF_GUSHA_DIRECT in_vec3GushaDire);
    void Set_GushaRes(Template<> in_resEffGusha) { m_resEffGusha = in_resEffGusha; }
    void Set_GushaOfs(vec3 in_vec3GushaOfs) { m_vec3GushaOfs = in_vec3GushaOfs; }
    void Set_GushaDire(eEF_GUSHA_DIRECT in_vec3GushaDire) { m_vec3GushaDire = in_vec3GushaDire; }

    Ref<Object> GetTarget() const { return m_objTarget; }    // where it belongs

    bool IsEnd() const { return m_iProc == IDLE; }    // also before its first frame
    bool IsDirection() const;                         // something plays, and the player only watches
    void SetStop() { m_iProc = IDLE; }
    void Set_End();
    void Release();

    void created() override;
    void start() override;
    void frame() override;

private:
    enum : int { IDLE = 0, DRAG_BACK = 10, TOUCH_BACK = 20 };
    enum class Step { FLY_OFF = 0, WAIT_FOR_LANDING = 1, WAIT_FOR_CLOUD = 11, WAIT_FOR_TOUCH = 20, DRAG = 21, WAIT_FOR_RETURN = 31 };

    void Set_Jump();     // it flies off
    void Set_Bofun();    // and lands
    void Set_EffGusha();
    void showArrow();
    void Set_Move();    // the finger catches it
    void func_Move();
    void drop();
    void Set_Remove();        // or it flies back by itself
    void Set_BofunMulti();    // and arrives

    void                jump();
    bool                hasLanded();
    Ref<task_Bofun>     pop(Ref<Object> model, vec3 first, vec3 last, float seconds) const;
    std::optional<vec3> Get_TouchPosWorld() const;
    bool                Get_Success() const;
    void                Reset_Move();
    void                Set_MoveEnd();
    void                lieWhereItLanded();

    Ref<Camera>         MAIN_CAMERA;
    Ref<Object>         m_objTarget, m_objPlane, m_objLineParent;
    Template<>          m_resEffGusha;
    Ref<eff_PT_LightEx> s_EffectTask;
    MGMULTI_NO_DEF      m_eMultiNo = MGMULTI_NO_DEF::NONE;
    vec3                m_vec3JumpPos{0}, m_vec3JumpRot = JUMP_ROTATE, m_vec3RemoveRot = JUMP_ROTATE;
    vec3                m_vec3MoveOfs = MOVE_OFS, m_vec3MoveOfs3D{0}, m_vec3MoveRot{0}, m_vec3GushaOfs = EFF_GUSHA_OFS;
    eEF_GUSHA_DIRECT    m_vec3GushaDire = EFF_GUSHA_DIRE;
    eMATH_PLANE_DEF     m_ePlane = eMATH_PLANE_DEF::eMATH_PLANE_XY, m_eRecoveryPlane = eMATH_PLANE_DEF::eMATH_PLANE_XY;
    float               m_JunpTopY = JUMP_HEIGHT, m_fRecoveryRange = RECOVERY_RANGE;
    bool                m_bJumpPosSet = false, m_bModelDestroy = true;

    int                       m_iProc    = IDLE;
    Step                      m_iProcSub = Step::FLY_OFF;
    bool                      m_AnimFlag = true;
    Ref<Object>               m_objLine;
    Ref<MG_Line>              m_scrMGLine;
    Ref<task_ModelCircleJump> m_scrCircleJump;
    Ref<task_Bofun>           m_scrBofun;
    Ref<eff_Gusha>            m_scrEffGusha;
    Shader                    m_comShader;    // the target's own
    vec3                      m_vec3ScaleBase{1};
    std::optional<vec3>       m_Div3DPos;    // from the finger's point to the model, once the finger has met the plane
};
