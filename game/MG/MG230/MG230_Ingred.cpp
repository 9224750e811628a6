#include "game/MG/MG230/MG230_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/MG230/MG230_Ingred_Sub.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/Common/Tween/ktTween.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG230_Ingred, c_fStirCountMax, filled(m_objLinkedIngreds, 6), m_objLinkedSubParent, m_objLinkedFoldUpPoint, m_objLinkedScaleNode,
        m_resIngredSub);

static float towards(float value, float target, float step) { return value + std::clamp(target - value, -step, step); }

Ref<MG230_Ingred> MG230_Ingred::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    const Ref<Object> omelette = copy(in_res, in_objParent, in_vec3Pos);
    omelette->scale            = vec3(0);    // until it is poured
    return omelette->need<MG230_Ingred>();
}

void MG230_Ingred::start() { m_cmpIngredSub = MG230_Ingred_Sub::Entry(m_resIngredSub, m_objLinkedSubParent, {0, 0.1f, 0}, 0); }

void MG230_Ingred::frame()
{
    switch (m_iProc) {
    case c_iProc_Spread: ProcSpread(); break;
    case c_iProc_Bake00: ProcBake00(); break;
    case c_iProc_Bake01: ProcBake01(); break;
    case c_iProc_Bake02: ProcBake02(); break;
    case c_iProc_Stir: ProcStir(); break;
    case c_iProc_RollHalf: ProcRollHalf(); break;
    case c_iProc_FoldUp: ProcFoldUp(); break;
    case c_iProc_ShiftBack: ProcShiftBack(); break;
    case c_iProc_PlayTonTon: ProcPlayTonTon(); break;
    }
}

// ---- It spreads and sets

void MG230_Ingred::SetProcSpread()
{
    m_cmpFade_After = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fFrm_ModelSpread, 1, 1, 0, false);
    m_iProc         = c_iProc_Spread;
}

void MG230_Ingred::ProcSpread()
{
    if (!m_cmpFade_After->Get_End()) return;

    m_cmpFade_After->ReleaseTask();
    m_iProc = c_iProc_Bake00;
}

void MG230_Ingred::ProcBake00()
{
    fadeOver(c_iModel_Raw00, c_iModel_Raw01);
    m_iProc = c_iProc_Bake01;
}

void MG230_Ingred::ProcBake01()
{
    if (!hasFadedFrom(c_iModel_Raw00)) return;

    fadeOver(c_iModel_Raw01, c_iModel_Baked00);
    m_iProc = c_iProc_Bake02;
}

void MG230_Ingred::ProcBake02()
{
    if (hasFadedFrom(c_iModel_Raw01)) m_iProc = c_iProc_Stir;
}

void MG230_Ingred::fadeOver(int from, int to)
{
    m_objLinkedIngreds[to]->setActive(true);
    m_cmpFade_Before = task_CellFade::EntryTask(m_objLinkedIngreds[from], eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, c_fFrm_ModelExchange);
    m_cmpFade_After  = task_CellFade::EntryTask(m_objLinkedIngreds[to], eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::IN, c_fFrm_ModelExchange);
}

bool MG230_Ingred::hasFadedFrom(int from)
{
    if (!m_cmpFade_Before->Get_End() || !m_cmpFade_After->Get_End()) return false;

    m_cmpFade_Before->ReleaseTask();
    m_cmpFade_After->ReleaseTask();
    m_objLinkedIngreds[from]->setActive(false);
    return true;
}

// ---- It is stirred

void MG230_Ingred::AddCount(float in_fPoint)
{
    m_fRollCounter += std::abs(in_fPoint);
    m_fTargetSpd = std::clamp(m_fTargetSpd + (in_fPoint > 0 ? c_fAddTargetSpd : -c_fAddTargetSpd), -c_fMaxTargetSpd, c_fMaxTargetSpd);
    m_cmpIngredSub->AddCount();
}

void MG230_Ingred::ProcStir()
{
    if (m_fRollCounter >= c_fStirCountMax / 10 && !std::exchange(m_bSubApp, true)) m_cmpIngredSub->App();
    m_cmpIngredSub->SetStirred(m_fRollCounter / c_fStirCountMax);
    if (m_fRollCounter < c_fStirCountMax) return spin();

    swapModel(c_iModel_Baked00, c_iModel_Baked01);
    m_iProc = c_iProc_StirEnd;
}

void MG230_Ingred::spin()
{
    const float frames = ktSysDef::ktCOUNT_UP();

    m_fTargetSpd     = towards(m_fTargetSpd, 0, c_fDecTargetSpd * frames);
    m_fRotSpd        = towards(m_fRotSpd, m_fTargetSpd, c_fAddRotSpd * frames);
    object->angles.y = object->angles.y + m_fRotSpd * frames;
}

// ---- It is folded

void MG230_Ingred::SetProcRollHalf(Ref<Object> in_objRollTool)
{
    constexpr float TURN = ktSysDef::KT_ROT_ONE;

    m_objRollTool = in_objRollTool;
    m_objRollTool->setActive(true);
    holdTool();

    // The short way back to where it lay before the stirring, so that the fold runs across the pan.
    m_cmpMove = task_ModelCircleJump::Entry(object, object->position, 0, c_fFrm_RollHalf);
    m_cmpMove->SetRotate_Quaternion(object->angles.y < TURN / 2 ? 0 : TURN, eCIRCLE_JUMP_AXIS::_eY);

    playScene(c_iModel_Baked01, 1, 0.5f);
    gatherCurds(c_vec3SubRollHalfPosition, c_vec3SubRollHalfScale, c_fFrm_SubRollHalf);
    m_iProc = c_iProc_RollHalf;
}

void MG230_Ingred::ProcRollHalf()
{
    holdTool();
    if (releaseIfEnded(m_cmpMove)) m_iProc = c_iProc_RollHalfEnd;
}

void MG230_Ingred::SetProcFoldUp()
{
    playScene(c_iModel_Baked01, 2, 1);
    gatherCurds(c_vec3SubFoldUpPosition, c_vec3SubFoldUpScale, c_fFrm_SubFoldUp);

    m_fCounter = 0;
    m_iProc    = c_iProc_FoldUp;
}

void MG230_Ingred::ProcFoldUp()
{
    holdTool();
    if (!countTo(m_fCounter, c_fFrm_FoldUp)) return;

    swapModel(c_iModel_Baked01, c_iModel_Baked02);
    m_cmpIngredSub->DisApp();
    m_iProc = c_iProc_FoldUpEnd;
}

void MG230_Ingred::SetProcShiftBack()
{
    playScene(c_iModel_Baked02, 1, 1);

    const vec3 farSide = m_objRollTool->position + vec3(0, 0, c_fLen_RollToolBack);
    task_ModelCircleJump::Entry(m_objRollTool, farSide, 0, c_fFrm_ShiftBack, eCIRCLE_JUMP_DIR_U_Y, true);

    m_fCounter = 0;
    m_iProc    = c_iProc_ShiftBack;
}

void MG230_Ingred::ProcShiftBack()
{
    if (!countTo(m_fCounter, c_fFrm_ShiftBack)) return;

    m_objRollTool = {};
    swapModel(c_iModel_Baked02, c_iModel_Roll);
    ktModelAnim_Mecanim::SetStop(animatorOf(c_iModel_Roll));
    m_iProc = c_iProc_ShiftBackEnd;
}

void MG230_Ingred::gatherCurds(vec3 place, vec3 scale, float frames)
{
    task_ModelCircleJump::Entry(m_cmpIngredSub->object, place, 0, frames, eCIRCLE_JUMP_DIR_U_Y, true)->SetScale(scale);
}

void MG230_Ingred::holdTool() { m_objRollTool->setWorldPosition(m_objLinkedFoldUpPoint->worldPosition()); }

// ---- It is tapped into shape

void MG230_Ingred::SetProcPlayTonTon(float in_fTimeFactor)
{
    const float seconds = c_fSecond_PlayTonTon00 * in_fTimeFactor;

    m_bTweenEnd = false;
    m_cmpTween  = ktTween::Initialize(m_objLinkedScaleNode, false, false);
    m_cmpTween->ScaleRelative(c_fScl_RelativeX00, c_fScl_RelativeY00, c_fScl_RelativeZ00);
    m_cmpTween->InOutTime(seconds);
    m_cmpTween->LoopCount(1);
    m_cmpTween->CallBack({this, [this](Ref<ktTween>) { CallBack_TweenEnd01(); }});
    m_cmpTween->Execute();

    m_cmpMove = task_ModelCircleJump::Entry(object, object->position, c_fLen_TonTonJump, c_fFrm_TonTonJump);

    // In the middle of the squash nobody sees it change.
    task_Func::Entry_Frame(object, seconds * ktSysDef::_FPS_UPDATE / 2, {this, &MG230_Ingred::CallBack_ChangeModel});
    m_iProc = c_iProc_PlayTonTon;
}

void MG230_Ingred::CallBack_ChangeModel()
{
    ++m_iTonTon;
    ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(animatorOf(c_iModel_Roll), 0, 0.0f, float(m_iTonTon) / c_iTonTonMax);
}

void MG230_Ingred::ProcPlayTonTon()
{
    if (!m_bTweenEnd || !releaseIfEnded(m_cmpMove)) return;

    m_cmpTween->Release();
    m_objLinkedScaleNode->scale = vec3(1);
    m_iProc                     = m_iTonTon < c_iTonTonMax ? c_iProc_WaitTonTon : c_iProc_End;
}

// ---- Its looks

void MG230_Ingred::SetScorch()
{
    if (std::exchange(m_bScorch, true)) return;

    m_cmpIngredSub->SetModelScorch();
    for (int model = 0; model < c_iModel_Max; ++model) scorchIfShown(animatorOf(model));
}

void MG230_Ingred::scorchIfShown(Ref<Animator> look)
{
    if (!look || !look->object->active()) return;

    ktModelAnim_Mecanim::SetSpeed(look, 2);
    look->set("scorch");
}

void MG230_Ingred::swapModel(int from, int to)
{
    m_objLinkedIngreds[from]->setActive(false);
    m_objLinkedIngreds[to]->setActive(true);
}

Ref<Animator> MG230_Ingred::animatorOf(int model) const { return m_objLinkedIngreds[model]->get<Animator>(); }

void MG230_Ingred::playScene(int model, int scene, float speed)
{
    ktModelAnim_Mecanim::SetSpeed(animatorOf(model), speed);
    animatorOf(model)->set("scene", scene);
}
