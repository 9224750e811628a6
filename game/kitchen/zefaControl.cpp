/*
 * Turns wishes for a pose or for single parts into animations on separate machines for body, eyes,
 * mouth and face. The setters write the wished values, and playWishes() compares them with the _Bk
 * values in s_clsZefaProc, starts what differs and notes it there. Jumps share the same state:
 * while one runs, wishes are only collected, and land() opens the way for them again. Despite its
 * prefix, s_clsZefaProc belongs to each instance; s_objZefaControl alone is shared, and created()
 * uses it to decide who is kept and who hands over.
 */
#include "game/kitchen/zefaControl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/kitchen/zefaControl_Effect.hpp"
#include "game/kitchen/zefaControl_Mouth.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(zefaControl, ANIM_BLEND_SPD, ANIM_BLEND_HAND_RET_SPD, FRAME_ANIM_CHG_ZEFA_WAIT, ZEFA_IN_Y, ZEFA_OUT_Y, FRAME_ZEFA_OUT,
        m_compAnimatorList, s_clsNeckObj, s_clsEffectPrefab, m_bScebeChangeRelease, m_bUseCharPose, m_eCharPose_Category, m_eCharPose_Type,
        m_eBody, m_eEye, m_eMouth, m_eFace);

using Part      = eZEFA_ANIM_TYPE_DEF;
using BodyLayer = eZEFA_LAYER_BODY_DEF;
using HeadLayer = eZEFA_LAYER_HEAD_DEF;

// The state is looked up by the animation's name within its layer and starts at time 0. A fade of
// 0 switches at once.
static void play(Ref<Animator> machine, auto layer, auto animation, float fade = 0)
{
    const int state = ktModelAnim_Mecanim::GetStateHashID(machine, int(layer), stateName(animation));
    ktModelAnim_Mecanim::SetTime(machine, state, int(layer), fade, 0);
}

static bool hasEnded(Ref<Animator> machine, auto layer, auto animation)
{
    const int state = ktModelAnim_Mecanim::GetStateHashID(machine, int(layer), stateName(animation));
    return ktModelAnim_Mecanim::IsEnd(machine, int(layer), state);
}

// ---- The kept one

Ref<zefaControl> zefaControl::Get_compZefaControl() { return s_objZefaControl ? s_objZefaControl->get<zefaControl>() : nullptr; }

// The shared reference is emptied before the object goes, so nobody can fetch her while she is
// being destroyed, and the next one created becomes the kept one.
void zefaControl::Destroy_ZefaControl() { destroy(std::exchange(s_objZefaControl, {})); }

void zefaControl::created()
{
    // One that belongs to its scene leaves the shared reference alone, so it can stand beside the
    // kept one.
    if (m_bScebeChangeRelease) return;

    if (const Ref<zefaControl> kept = Get_compZefaControl()) {
        handOverTo(*kept);
        object->setActive(false);    // or it would be seen once beside her
        destroy(object);
    } else {
        s_objZefaControl = object;
        object->moveInto({});    // or all that stands beside it would be kept, too
        keep(object);
    }
}

void zefaControl::handOverTo(zefaControl& kept)
{
    // These are plain wishes, not restarts: if the kept one already plays the same pose, it runs
    // on across the change of scene. Her face is left as it is.
    if (m_bUseCharPose) kept.SetAnim_ZefaControl(m_eCharPose_Category, m_eCharPose_Type);
    else kept.SetAnim_ZefaControl(m_eBody, m_eEye, m_eMouth);

    if (kept.object->layer != object->layer) ktModelUtil::SetLayer(kept.object, ktModelUtil::GetLayer(object), true);
    kept.object->position = object->position;
    kept.object->angles   = object->angles;
    kept.object->scale    = object->scale;
}

void zefaControl::start()
{
    m_compZefaControl_Mouth = object->add<zefaControl_Mouth>();
    m_compZefaControl_Mouth->SetZefaControl(this);

    // The effects are optional. Without them playEyes() still moves the eyes and leaves out the
    // heart.
    if (s_clsEffectPrefab) s_clsZefaProc.m_clsEffectComp = s_clsEffectPrefab->get<zefaControl_Effect>();
    if (!s_clsZefaProc.m_clsEffectComp) ktDebug::Report("not zefaControl_Effect");

    ktModelUtil::SetLayer(object, ktModelUtil::GetLayer(object), true);    // the joints that the figure made for itself, too
    s_clsZefaProc.m_fBlendSpd = ANIM_BLEND_SPD;
    // If the table has no such pose, this changes nothing, and the part wishes are played as they
    // stand.
    SetAnim_ZefaControl(m_eCharPose_Category, m_eCharPose_Type);
    playWishes();
    // Set after the first playWishes(), because playBody() reads it to start the first body
    // without a fade.
    m_bStartFuncOn = true;
}

void zefaControl::frame()
{
    switch (s_clsZefaProc.m_sProc) {
    // One frame passes here without playing anything, as start() has just played the first wishes.
    case START: s_clsZefaProc.m_sProc = NORMAL; break;

    case NORMAL:
        followPose();
        playWishes();
        break;

    case JUMP:
        // During a jump neither followPose() nor playWishes() runs. For each part the last wish
        // survives and is played in the frame after the landing.
        if (IsZefaAnim()) land();
        break;
    }
}

// ---- Wishes

void zefaControl::SetAnim_ZefaControl(Category eCategory, Type eType) { wishPose(eCategory, eType, Replay::NO); }

void zefaControl::SetAnim_ZefaControl_Restart(Category eCategory, Type eType) { wishPose(eCategory, eType, Replay::YES); }

void zefaControl::SetAnim_ZefaControl_BlendSkip(Category eCategory, Type eType)
{
    wishPose(eCategory, eType, Replay::YES);
    // Must come after wishPose(), which sets the usual fade. The 0 holds until the next wish, so
    // another wish in the same frame brings the fade back.
    s_clsZefaProc.m_fBlendSpd = 0;
}

void zefaControl::SetAnim_ZefaControl(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth)
{
    wish(eBody, eEye, eMouth, FaceAnim::NONE, Replay::NO);
}

void zefaControl::SetAnim_ZefaControl_Restart(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth)
{
    wish(eBody, eEye, eMouth, FaceAnim::NONE, Replay::YES);
}

void zefaControl::SetAnim_ZefaControl_Face(FaceAnim eFace) { wish(BodyAnim::NONE, EyeAnim::NONE, MouthAnim::NONE, eFace, Replay::NO); }

void zefaControl::wish(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth, FaceAnim eFace, Replay replay)
{
    CLASS_ZEFACONTORL& proc   = s_clsZefaProc;
    bool               isWish = false;

    // Works the same for all four parts: NONE is passed over, anything else becomes the wish. The
    // type parameter ties the three values together, so an eye cannot be stored as a mouth.
    const auto take = [&]<class Anim>(Anim given, Anim& wished, Anim& played) {
        if (given == Anim::NONE) return;
        wished = given;
        isWish = true;
        // Forgetting what was played makes the comparison in playWishes() fail. If SINGLE_GOOD
        // runs, a plain wish for it changes nothing, but a restart compares SINGLE_GOOD with NONE
        // and plays it from the beginning.
        if (replay == Replay::YES) played = Anim::NONE;
    };
    take(eBody, m_eBody, proc.m_eAnim_Body_Bk);
    take(eEye, m_eEye, proc.m_eAnim_Eye_Bk);
    take(eMouth, m_eMouth, proc.m_eAnim_Mouth_Bk);
    take(eFace, m_eFace, proc.m_eAnim_Face_Bk);
    // A wish of nothing but NONE ends here and leaves the pose, the fade and the pending way back
    // untouched.
    if (!isWish) return;

    destroy(proc.m_compTask_Func_AnimChg);
    // Single parts no longer make up a known pose. Field and _Bk are cleared together, or
    // followPose() would take the difference for a new pose.
    m_eCharPose_Category = proc.m_eCharPose_Category_Bk = Category::NONE;
    m_eCharPose_Type = proc.m_eCharPose_Type_Bk = Type::NONE;
    proc.m_fBlendSpd                            = ANIM_BLEND_SPD;
}

void zefaControl::wishPose(Category eCategory, Type eType, Replay replay)
{
    const CHARA_POSE_INFO_TBL* const pose = func_CharaPose::GetCharaPose(eCategory, eType);
    if (!pose) return;

    wish(pose->m_iBodyNo, pose->m_iEyeNo, pose->m_iMouthNo, FaceAnim::NONE, replay);
    // wish() has just cleared the pose, so it is entered afterwards. Setting both sides keeps
    // followPose() from wishing for it again.
    m_eCharPose_Category = s_clsZefaProc.m_eCharPose_Category_Bk = eCategory;
    m_eCharPose_Type = s_clsZefaProc.m_eCharPose_Type_Bk = eType;
}

void zefaControl::SetZefaAnim_RetAnim(Category eCategory, Type eType, bool bRet)
{
    SetAnim_ZefaControl(eCategory, eType);
    // The wish comes first, since it destroys any pending way back; set up earlier, this one would
    // be lost at once.
    goBackLater(bRet, FRAME_ANIM_CHG_ZEFA_WAIT, {this, &zefaControl::goBackToWaiting});
}

void zefaControl::SetZefaAnim_RetAnim(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth, bool bRet)
{
    SetZefaAnim_RetAnim(eBody, eEye, eMouth, bRet, FRAME_ANIM_CHG_ZEFA_WAIT);
}

void zefaControl::SetZefaAnim_RetAnim(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth, bool bRet, float fFrame)
{
    SetAnim_ZefaControl(eBody, eEye, eMouth);
    goBackLater(bRet, fFrame, {this, &zefaControl::goBackToWaiting});
}

void zefaControl::SetZefaAnim_RetAnim(BodyAnim eBody, EyeAnim eEye, MouthAnim eMouth, BodyAnim eBody_Ret, EyeAnim eEye_Ret,
                                      MouthAnim eMouth_Ret, bool bRet, float fFrame)
{
    SetAnim_ZefaControl(eBody, eEye, eMouth);
    // The three parts are captured by value, because the call comes after these parameters are
    // gone.
    goBackLater(bRet, fFrame, {this, [=, this] { SetAnim_ZefaControl(eBody_Ret, eEye_Ret, eMouth_Ret); }});
}

void zefaControl::goBackLater(bool bRet, float fFrame, Call<> goBack)
{
    // Needed although a wish does the same: one with only NONE, or with an unknown pose, returns
    // before it gets there. With bRet false this just calls off the older way back.
    destroy(s_clsZefaProc.m_compTask_Func_AnimChg);
    if (bRet) s_clsZefaProc.m_compTask_Func_AnimChg = task_Func::Entry_Frame(object, fFrame, goBack);
}

void zefaControl::goBackToWaiting() { SetAnim_ZefaControl(Category::WAIT, Type::NO1); }

// ---- Playing them

// The pose's fields can be written directly, too.
void zefaControl::followPose()
{
    // A new category begins at NO1, even if a type was written along with it. To choose both, use
    // SetAnim_ZefaControl().
    if (m_eCharPose_Category != s_clsZefaProc.m_eCharPose_Category_Bk) m_eCharPose_Type = Type::NO1;
    else if (m_eCharPose_Type == s_clsZefaProc.m_eCharPose_Type_Bk) return;

    SetAnim_ZefaControl(m_eCharPose_Category, m_eCharPose_Type);
}

static eZEFA_ANIM_HAND_DEF handsFor(eZEFA_ANIM_BODY_DEF eBody)
{
    using enum eZEFA_ANIM_HAND_DEF;
    switch (eBody) {
    case eZEFA_ANIM_BODY_DEF::RECOVRY_SUCCESS: return DOUBLE_GOOD;
    case eZEFA_ANIM_BODY_DEF::SINGLE_GOOD: return SINGLE_GOOD;
    case eZEFA_ANIM_BODY_DEF::PAPA_R_GOOD: return PAPA_R_GOOD;
    case eZEFA_ANIM_BODY_DEF::PAPA_FURUFURU: return PAPA_FURUFURU;
    case eZEFA_ANIM_BODY_DEF::PAPA_HIKITURI: return PAPA_HIKITURI;
    case eZEFA_ANIM_BODY_DEF::PAPA_GOOD: return PAPA_GOOD;
    // Every other body uses the ordinary hands, so a new body animation needs a case here only if
    // its hands differ.
    default: return NORMAL;
    }
}

// Soot does not move along with the chin.
static eZEFA_ANIM_MOUTH_DEF withoutChin(eZEFA_ANIM_MOUTH_DEF eMouth)
{
    using enum eZEFA_ANIM_MOUTH_DEF;
    switch (eMouth) {
    case NORMAL: return NORMAL_NO_AGO;
    case RESULT_GOOD: return RESULT_GOOD_NO_AGO;
    case RESULT_BAD: return RESULT_BAD_NO_AGO;
    // A mouth without such a variant stays, and so does one already exchanged. The exchange can
    // therefore be repeated each frame without starting the mouth again.
    default: return eMouth;
    }
}

void zefaControl::playWishes()
{
    const CLASS_ZEFACONTORL& proc = s_clsZefaProc;

    if (m_eFace != proc.m_eAnim_Face_Bk) playFace();
    // Has to come before the mouths are compared. With NORMAL wished and played, the wish becomes
    // NORMAL_NO_AGO, differs and is played; a frame later both are equal. If no mouth is wished,
    // the one played last is exchanged.
    if (m_eFace == FaceAnim::KOGE_IN00 || m_eFace == FaceAnim::KOGE_OUT00)
        m_eMouth = withoutChin(m_eMouth == MouthAnim::NONE ? proc.m_eAnim_Mouth_Bk : m_eMouth);
    if (m_eBody != proc.m_eAnim_Body_Bk) playBody();
    if (m_eEye != proc.m_eAnim_Eye_Bk) playEyes();
    if (m_eMouth != proc.m_eAnim_Mouth_Bk) playMouth();
}

void zefaControl::playFace()
{
    s_clsZefaProc.m_eAnim_Face_Bk = m_eFace;
    play(machine(Part::FACE), HeadLayer::FACE, m_eFace);
}

void zefaControl::playBody()
{
    s_clsZefaProc.m_eAnim_Body_Bk = m_eBody;

    const float fade = m_bStartFuncOn ? s_clsZefaProc.m_fBlendSpd : 0;    // her first pose has none before it
    play(machine(Part::BODY), BodyLayer::BASE, m_eBody, fade);

    const HandAnim hands = handsFor(m_eBody);
    // The hands have a layer of their own and start only when they change. Going from SINGLE_GOOD
    // to PAPA_GOOD starts new hands, but between two bodies with NORMAL hands, or when the same
    // body restarts, they run on.
    if (std::exchange(s_clsZefaProc.m_eAnim_Hand_Bk, hands) != hands)
        play(machine(Part::BODY), BodyLayer::HAND, hands, ANIM_BLEND_HAND_RET_SPD);
}

void zefaControl::playEyes()
{
    CLASS_ZEFACONTORL& proc = s_clsZefaProc;

    proc.m_eAnim_Eye_Bk = m_eEye;
    play(machine(Part::EYE), HeadLayer::EYE, m_eEye);
    if (!proc.m_clsEffectComp) return;

    // Each newly played eye takes the old effect away, also HEART after HEART, so hearts do not
    // pile up.
    proc.m_clsEffectComp->Release(proc.m_clsEffectObj);
    if (m_eEye != EyeAnim::HEART) return;

    proc.m_clsEffectObj = proc.m_clsEffectComp->Entry(eZEFA_EFFECT_DEF::HEART, ktModelUtil::GetLayer(object));
    proc.m_clsEffectObj->moveInto(s_clsNeckObj);
    // Set after the move, so these count from the neck and put the heart right on it.
    proc.m_clsEffectObj->position = vec3(0);
    proc.m_clsEffectObj->angles   = vec3(0);
    proc.m_clsEffectObj->scale    = vec3(1);
}

void zefaControl::playMouth()
{
    s_clsZefaProc.m_eAnim_Mouth_Bk = m_eMouth;
    play(machine(Part::MOUTH), HeadLayer::MOUTH, m_eMouth);

    // The flag is read and cleared first, whatever the row says, so it serves a single mouth. A
    // row with m_bAnimStop otherwise holds the mouth at speed 0.
    const bool moves = std::exchange(m_bMouthStopOff, false) || !mouthRow(m_eMouth).m_bAnimStop;
    // The speed is set both ways, because the machine would keep the 0 of a held mouth for the
    // next one.
    SetZefaControl_AnimSpeed(Part::MOUTH, moves ? 1 : 0);
}

// ---- The machines

Ref<Animator> zefaControl::machine(Part eType) const { return m_compAnimatorList[int(eType)]; }

Ref<Animator> zefaControl::headMachine(HeadLayer eLayer) const
{
    switch (eLayer) {
    case HeadLayer::EYE: return machine(Part::EYE);
    case HeadLayer::MOUTH: return machine(Part::MOUTH);
    case HeadLayer::FACE: return machine(Part::FACE);
    default: return machine(Part::BODY);
    }
}

bool zefaControl::IsAnimEnd_ZefaControl() const
{
    // Asks for the body played, not the one wished. After a restart it is NONE and the answer is
    // false until the next frame, but after a plain wish the answer is still about the old body.
    const BodyAnim body = s_clsZefaProc.m_eAnim_Body_Bk;
    return body != BodyAnim::NONE && hasEnded(machine(Part::BODY), BodyLayer::BASE, body);
}

void zefaControl::StopAnim_ZefaControl()
{
    for (const Part part : {Part::BODY, Part::EYE, Part::MOUTH}) SetZefaControl_AnimSpeed(part, 0);
}

void zefaControl::ResumeAnim_ZefaControl()
{
    for (const Part part : {Part::BODY, Part::EYE, Part::MOUTH}) SetZefaControl_AnimSpeed(part, 1);
}

void zefaControl::SetZefaControl_AnimSpeed(Part eType, float fSpeed) { ktModelAnim_Mecanim::SetSpeed(machine(eType), fSpeed); }

void zefaControl::SetTask_ZefaControl_AnimFrameBody(float fTime, BodyLayer eLayer)
{
    ktModelAnim_Mecanim::SetTime(machine(Part::BODY), int(eLayer), 0, fTime);
}

void zefaControl::SetTask_ZefaControl_AnimFrameHead(float fTime, HeadLayer eLayer)
{
    ktModelAnim_Mecanim::SetTime(headMachine(eLayer), 0, 0, fTime);
}

void zefaControl::SetTask_ZefaControl_AnimStop(HeadLayer eLayer) { ktModelAnim_Mecanim::SetStop(headMachine(eLayer)); }

// ---- Talking

int zefaControl::SetTask_ZefaControl_Mouth(int iFrame)
{
    // The mouth's component exists only from start() on; a call before that is ignored. The
    // negative values that stand for no end and for a voice are passed on unchanged.
    if (m_compZefaControl_Mouth) m_compZefaControl_Mouth->SetTask_ZefaControl_Mouth(float(iFrame));
    return 0;
}

// The wished mouth, not the one played last: a pose and its voice often come in the same frame.
void zefaControl::SetAnim_ZefaControl_Mouth()
{
    SetAnim_ZefaControl_Restart(BodyAnim::NONE, EyeAnim::NONE, m_eMouth);
    // Lets playMouth() move even a mouth whose row holds it still, or talking would not show.
    m_bMouthStopOff = true;
}

// Unlike the body's question, this one asks for the wished mouth.
bool zefaControl::IsAnimEnd_Mouth() const { return hasEnded(machine(Part::MOUTH), HeadLayer::MOUTH, m_eMouth); }

// ---- Jumps

void zefaControl::SetZefaAnim_In() { SetZefaAnim_In({object->position.x, ZEFA_IN_Y, object->position.z}, false); }

void zefaControl::SetZefaAnim_In(vec3 vec3Pos, bool bActiveSkip)
{
    // A jump out normally ends with her hidden, so she is shown again before she comes in.
    if (!bActiveSkip) object->setActive(true);
    jump(eZEFA_ANIM_PROC_DEF::IN, vec3Pos, bActiveSkip);
}

void zefaControl::SetZefaAnim_Out(bool bActiveSkip)
{
    jump(eZEFA_ANIM_PROC_DEF::OUT, {object->position.x, ZEFA_OUT_Y, object->position.z}, bActiveSkip);
}

void zefaControl::SetZefaAnim_WaitToOut(float fFrame)
{
    // Kept apart from the way back to waiting, so a new wish does not call this jump off.
    s_clsZefaProc.m_compTask_Func_MoveWait = task_Func::Entry_Frame(object, fFrame, {this, [this] { SetZefaAnim_Out(); }});
}

bool zefaControl::IsZefaAnim() const { return !s_clsZefaProc.m_compCircleJump_Zefa || s_clsZefaProc.m_compCircleJump_Zefa->IsEnd(); }

bool zefaControl::ReleaseZefaAnim()
{
    // Ends only the task. The state stays at JUMP, and it is land() that leaves it.
    destroy(s_clsZefaProc.m_compCircleJump_Zefa);
    return false;
}

void zefaControl::jump(eZEFA_ANIM_PROC_DEF kind, vec3 target, bool bActiveSkip)
{
    // The old task goes first, or two would move her at once. Kind and flag are replaced, too: if
    // a jump in follows before a jump out has landed, she is not hidden at the end.
    ReleaseZefaAnim();
    s_clsZefaProc.m_compCircleJump_Zefa = task_ModelCircleJump::Entry(object, target, 0, FRAME_ZEFA_OUT);
    s_clsZefaProc.m_eAnimProc           = kind;
    s_clsZefaProc.m_bActiveSkip         = bActiveSkip;
    s_clsZefaProc.m_sProc               = JUMP;
}

void zefaControl::land()
{
    CLASS_ZEFACONTORL& proc = s_clsZefaProc;

    ReleaseZefaAnim();
    // SetZefaAnim_Out() hides her on arrival, while SetZefaAnim_Out(true) leaves her active at
    // ZEFA_OUT_Y.
    if (proc.m_eAnimProc == eZEFA_ANIM_PROC_DEF::OUT && !proc.m_bActiveSkip) object->setActive(false);
    proc.m_eAnimProc   = eZEFA_ANIM_PROC_DEF::NONE;
    proc.m_bActiveSkip = false;
    proc.m_sProc       = NORMAL;
}
