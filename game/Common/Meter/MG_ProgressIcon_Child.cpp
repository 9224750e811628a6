#include "game/Common/Meter/MG_ProgressIcon_Child.hpp"
#include "game/Common/Meter/MG_ProgressIcon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG_ProgressIcon_Child);

static constexpr SE    c_eSePreIn = SE::SE_1ST_FINGER_TEST, c_eSeIn = SE::SE_CF1_MG052_KUTTSUKERU;
static constexpr float c_fSeInVolume = 1.6f;

Ref<Object> MG_ProgressIcon_Child::Entry(Template<> in_resChild, Template<> in_resIconObject, Ref<Object> in_objParent, vec3 in_vec3Pos,
                                         bool in_bStart)
{
    if (!in_resChild) {
        ktDebug::Warning("MG_ProgressIcon_Child.Entry( ) template is null!!!");
        return {};
    }
    const Ref<Object> child          = copy<Object>(in_resChild, in_objParent, in_vec3Pos);
    child->scale                     = in_bStart ? vec3(1) : c_vec3ChildScale;
    child->layer                     = in_objParent->layer;
    GetComponent(child)->m_vec3Place = in_vec3Pos;
    GetComponent(child)->Initialize(in_resIconObject);
    return child;
}

Ref<MG_ProgressIcon_Child> MG_ProgressIcon_Child::GetComponent(Ref<Object> obj)
{
    if (obj) return obj->get<MG_ProgressIcon_Child>();

    ktDebug::Warning("in_objChildObject is null!!!");
    return {};
}

_eMG_PROGRESS_ICON_CHILD_PROC_DEF MG_ProgressIcon_Child::GetProc(Ref<Object> in_objChildObject)
{
    if (const auto child = GetComponent(in_objChildObject)) return child->m_eProc;

    if (in_objChildObject) ktDebug::Warning("component is nothing!!!");
    return _MAX;
}

void MG_ProgressIcon_Child::Initialize(Template<> in_resIconObject)
{
    if (!in_resIconObject) return ktDebug::Warning("in_resIconObject is null!!!");

    const Ref<Object> picture = copy<Object>(in_resIconObject, object, vec3(0));
    picture->scale            = vec3(1);
    ktModelUtil::SetLayer(picture, ktModelUtil::GetLayer(object), true);
    m_cmpAnimator = picture->get<Animator>();
    ktModelAnim_Mecanim::SetStop(m_cmpAnimator);
}

// Before anything new begins: a quick cook finishes a step while the queue still moves.
void MG_ProgressIcon_Child::stopTasks()
{
    if (m_cmpMove) std::exchange(m_cmpMove, {})->Release();
    if (m_cmpFade) std::exchange(m_cmpFade, {})->ReleaseTask();
}

void MG_ProgressIcon_Child::beginFade(eCELLFADE_MODE mode, float frames, _eMG_PROGRESS_ICON_CHILD_PROC_DEF proc)
{
    stopTasks();
    m_cmpFade = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, mode, frames, 1, 1, 0, false);
    m_eProc   = proc;
}

void MG_ProgressIcon_Child::SetMove(bool in_bIsSelect)
{
    if (in_bIsSelect) {
        SoundManager::playSEOneVol(c_eSePreIn, c_fSeInVolume);
        return beginFade(eCELLFADE_MODE::OUT, c_fChildMoveFrame / 2, _SCALE_OUT);
    }
    stopTasks();
    m_vec3Place.x -= MG_ProgressIcon::c_fChildWidth;    // not where it is: it may still be on its way
    m_cmpMove = task_ModelCircleJump::Entry(object, m_vec3Place, 0, c_fChildMoveFrame);
    m_eProc   = _MOVE;
}

void MG_ProgressIcon_Child::SetFadeOut() { beginFade(eCELLFADE_MODE::OUT, c_fChildFadeFrame, _FADE_OUT); }

void MG_ProgressIcon_Child::SetDisp(bool in_bDisp)
{
    if (Object* const picture = object->firstChild()) picture->setActive(in_bDisp);
}

void MG_ProgressIcon_Child::beginTurn()
{
    SoundManager::playSEOneVol(c_eSeIn, c_fSeInVolume);
    ktModelAnim_Mecanim::SetResume(m_cmpAnimator);
    m_fFrame = 0;
    m_eProc  = _IN;
}

void MG_ProgressIcon_Child::frame()
{
    if ((m_cmpMove && !m_cmpMove->IsEnd()) || (m_cmpFade && !m_cmpFade->Get_End())) return;
    stopTasks();

    switch (m_eProc) {
    case _MOVE: m_eProc = _WAIT; break;
    case _SCALE_OUT:
        object->position = vec3(0);
        beginFade(eCELLFADE_MODE::IN, c_fChildMoveFrame, _SCALE_IN);
        break;
    case _SCALE_IN: beginTurn(); break;
    case _IN:
        countRound(m_fFrame, c_fShakeFrameMax);
        object->angles.z = c_fShakeRotate * fullWave(m_fFrame / c_fShakeFrameMax);
        break;
    case _FADE_OUT: m_eProc = _END; break;
    default: break;
    }
}
