// Zefa, and the customer, who moves by the same names. Callers wish for a pose; once a frame, what has changed is played.
// The first Zefa is kept from scene to scene until the next full change. A later scene's hands her its pose, layer and place, and goes.
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/kitchen/func_CharaPose.hpp"

class Animator;
class task_Func;
class task_ModelCircleJump;
class zefaControl_Effect;
class zefaControl_Mouth;

enum class eZEFA_ANIM_PROC_DEF { NONE, IN, OUT, MAX };    // the jump under way

class zefaControl : public Component {
public:
    using Category  = eCHARA_POSE_CATEGORY_DEF;
    using Type      = eCHARA_POSE_TYPE_DEF;
    using BodyAnim  = eZEFA_ANIM_BODY_DEF;
    using HandAnim  = eZEFA_ANIM_HAND_DEF;
    using EyeAnim   = eZEFA_ANIM_EYE_DEF;
    using MouthAnim = eZEFA_ANIM_MOUTH_DEF;
    using FaceAnim  = eZEFA_ANIM_FACE_DEF;

    // In place of a number of frames to talk for.
    static constexpr int ZEFA_MOUTH_FRAME_NO_END = -1;
    static constexpr int ZEFA_MOUTH_FRAME_VOICE  = -2;    // while any voice is heard

    float ANIM_BLEND_SPD           = 0.2f;    // fades, in parts of the state that is left
    float ANIM_BLEND_HAND_RET_SPD  = 0;
    float FRAME_ANIM_CHG_ZEFA_WAIT = ktSysDef::ktCHG_FPS60(300);    // until she goes back to waiting
    float ZEFA_IN_Y                = -34;
    float ZEFA_OUT_Y               = -185;    // below the screen
    float FRAME_ZEFA_OUT           = ktSysDef::ktCHG_FPS60(10);

    // Given by the template.
    List<Ref<Animator>> m_compAnimatorList;               // in the order of eZEFA_ANIM_TYPE_DEF
    Ref<Object>         s_clsNeckObj;                     // effects hang on it
    Ref<Object>         s_clsEffectPrefab;                // carries a zefaControl_Effect
    bool                m_bScebeChangeRelease = false;    // belongs to its scene: is not kept, and hands nothing over

    // The wishes. The first Zefa always begins with the pose.
    bool      m_bUseCharPose       = true;    // what a later one hands over: the pose, or else body, eye and mouth
    Category  m_eCharPose_Category = Category::VERYGOOD;
    Type      m_eCharPose_Type     = Type::NO1;
    BodyAnim  m_eBody{};
    EyeAnim   m_eEye{};
    MouthAnim m_eMouth{};
    FaceAnim  m_eFace{};

    static inline Ref<Object> s_objZefaControl;

    static Ref<Object>      Get_ZefaControl() { return s_objZefaControl; }
    static Ref<zefaControl> Get_compZefaControl();    // none while nobody is kept
    static void             Destroy_ZefaControl();

    void created() override;
    void start() override;
    void frame() override;

    bool IsStartFunc() const { return m_bStartFuncOn; }

    void SetTask_ZefaControl_Pos(vec3 vec3Pos) { object->position = vec3Pos; }
    void SetTask_ZefaControl_PosOut() { object->position.y = ZEFA_OUT_Y; }
    void SetTask_ZefaControl_Rot(vec3 vec3Rot) { object->angles = vec3Rot; }
    vec3 GetTask_ZefaControl_Rot() const { return object->angles; }

    // ---- Wishes. NONE leaves a part as it is. Restart: from the beginning, even if it plays already. BlendSkip: and without a fade.

    void SetAnim_ZefaControl(Category eCategory, Type eType);
    void SetAnim_ZefaControl_Restart(Category eCategory, Type eType);
    void SetAnim_ZefaControl_BlendSkip(Category eCategory, Type eType);
    void SetAnim_ZefaControl(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth);
    void SetAnim_ZefaControl_Restart(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth);
    void SetAnim_ZefaControl_Face(FaceAnim eFace);

    // With bRet she goes back to waiting, or to the second three, after a while. Any wish in between calls that off, talking too.
    void SetZefaAnim_RetAnim(Category eCategory, Type eType, bool bRet);
    void SetZefaAnim_RetAnim(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth, bool bRet);
    void SetZefaAnim_RetAnim(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth, bool bRet, float fFrame);
    void SetZefaAnim_RetAnim(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth, BodyAnim eBody_Ret, EyeAnim eEye_Ret, MouthAnim eMouth_Ret,
                             bool bRet, float fFrame);

    // ---- What plays. NONE between the wish for a restart and the next frame.

    BodyAnim  GetAnim_ZefaControl_Body() const { return s_clsZefaProc.m_eAnim_Body_Bk; }
    EyeAnim   GetAnim_ZefaControl_Eye() const { return s_clsZefaProc.m_eAnim_Eye_Bk; }
    MouthAnim GetAnim_ZefaControl_Mouth() const { return s_clsZefaProc.m_eAnim_Mouth_Bk; }
    FaceAnim  GetAnim_ZefaControl_Face() const { return s_clsZefaProc.m_eAnim_Face_Bk; }
    bool      IsAnimEnd_ZefaControl() const;    // of the body; a loop has ended after its first round

    void StopAnim_ZefaControl();    // body, eyes and mouth
    void ResumeAnim_ZefaControl();
    void SetZefaControl_AnimSpeed(eZEFA_ANIM_TYPE_DEF eType, float fSpeed);
    void SetTask_ZefaControl_AnimFrameBody(float fTime, eZEFA_LAYER_BODY_DEF eLayer);    // fTime: from 0 to 1
    void SetTask_ZefaControl_AnimFrameHead(float fTime, eZEFA_LAYER_HEAD_DEF eLayer);
    void SetTask_ZefaControl_AnimStop(eZEFA_LAYER_HEAD_DEF eLayer);

    // ---- Talking. zefaSound::ZefaVoicePlay starts it with the voice.

    int  SetTask_ZefaControl_Mouth(int iFrame);
    void SetAnim_ZefaControl_Mouth();    // one flap
    bool IsAnimEnd_Mouth() const;

    // Without effect.
    int SetTask_ZefaControl_Mouth_Absolute(int) { return 0; }
    int DelTask_ZefaControl_Mouth() { return 0; }
    int GetTask_ZefaControl_MouthNoAgo(MouthAnim) { return 0; }

    // ---- Jumps from and to below the screen. Wishes wait for their end. bActiveSkip: she is neither shown before nor hidden after.

    void SetZefaAnim_In();
    void SetZefaAnim_In(vec3 vec3Pos, bool bActiveSkip);
    void SetZefaAnim_Out(bool bActiveSkip = false);
    void SetZefaAnim_WaitToOut(float fFrame);
    bool IsZefaAnim() const;    // mind the name: true when NO jump is under way
    bool ReleaseZefaAnim();

private:
    enum : int { START = 0, NORMAL = 10, JUMP = 20 };
    enum class Replay { NO, YES };

    struct CLASS_ZEFACONTORL {
        int   m_sProc     = START;
        float m_fBlendSpd = 0;    // of the next change of the body

        // What was played last.
        Category  m_eCharPose_Category_Bk = Category::NONE;
        Type      m_eCharPose_Type_Bk     = Type::NONE;
        BodyAnim  m_eAnim_Body_Bk         = BodyAnim::NONE;
        HandAnim  m_eAnim_Hand_Bk         = HandAnim::NONE;
        EyeAnim   m_eAnim_Eye_Bk          = EyeAnim::NONE;
        MouthAnim m_eAnim_Mouth_Bk        = MouthAnim::NONE;
        FaceAnim  m_eAnim_Face_Bk         = FaceAnim::NONE;

        Ref<zefaControl_Effect> m_clsEffectComp;
        Ref<Object>             m_clsEffectObj;

        Ref<task_ModelCircleJump> m_compCircleJump_Zefa;
        eZEFA_ANIM_PROC_DEF       m_eAnimProc   = eZEFA_ANIM_PROC_DEF::NONE;
        bool                      m_bActiveSkip = false;

        Ref<task_Func> m_compTask_Func_MoveWait;    // a jump out that is to come
        Ref<task_Func> m_compTask_Func_AnimChg;     // the way back to waiting
    };

    void handOverTo(zefaControl& kept);

    void wish(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth, FaceAnim eFace, Replay replay);
    void wishPose(Category eCategory, Type eType, Replay replay);
    void goBackLater(bool bRet, float fFrame, Call<> goBack);
    void goBackToWaiting();

    void followPose();
    void playWishes();
    void playFace();
    void playBody();
    void playEyes();
    void playMouth();

    void jump(eZEFA_ANIM_PROC_DEF kind, vec3 target, bool bActiveSkip);
    void land();

    Ref<Animator> machine(eZEFA_ANIM_TYPE_DEF eType) const;
    Ref<Animator> headMachine(eZEFA_LAYER_HEAD_DEF eLayer) const;

    CLASS_ZEFACONTORL      s_clsZefaProc;
    Ref<zefaControl_Mouth> m_compZefaControl_Mouth;
    bool                   m_bStartFuncOn  = false;
    bool                   m_bMouthStopOff = false;    // the next mouth plays, whatever its row says
};
