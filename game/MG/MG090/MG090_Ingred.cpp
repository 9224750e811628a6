#include "game/MG/MG090/MG090_Ingred.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/eff/eff_PT_Smoke_Common.hpp"
#include "game/MG/MG090/MG090_Catch.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG090_Ingred, m_cmpLinkedAnimators, m_resPtBohun, m_fThickness);

Ref<MG090_Ingred> MG090_Ingred::Entry(Template<> in_res, Ref<Object> in_objPan, Ref<Object> in_objBurner, Ref<MG090_Catch> in_cmpCatch)
{
    const auto ingred     = copy(in_res, in_objPan, c_vec3InitPosition)->need<MG090_Ingred>();
    ingred->object->scale = vec3(0);
    ingred->m_objPan      = in_objPan;
    ingred->m_objBurner   = in_objBurner;
    ingred->m_cmpCatch    = in_cmpCatch;
    return ingred;
}

void MG090_Ingred::SetBurnLevel(int in_iFace, int in_iLevel) { m_cmpLinkedAnimators[in_iFace]->set("iBurnLevel", in_iLevel); }

void MG090_Ingred::SetScorch()
{
    for (const Ref<Animator>& face : m_cmpLinkedAnimators) face->set("bScorch");
}

void MG090_Ingred::SetProcPreSpread(float in_fFrom)
{
    object->scale = vec3(1);
    m_cmpFade     = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fFrm_Spread, 1, 1, in_fFrom);
    SoundManager::playSE(c_seYakuOneShot);
    m_iProc = c_iProc_PreWaitSpread;
}

void MG090_Ingred::frame()
{
    switch (m_iProc) {
    case c_iProc_PreWaitSpread:
        if (releaseIfEnded(m_cmpFade)) m_iProc = c_iProc_Wait;
        break;
    case c_iProc_Jump:
        if (!meetsPlate() && releaseIfEnded(m_cmpMove)) layIntoPan();
        break;
    case c_iProc_FlyingReturn:
        if (releaseIfEnded(m_cmpMove)) layIntoPan();
        break;
    case c_iProc_PutOn:
        if (!releaseIfEnded(m_cmpMove)) break;
        puff();
        SoundManager::playSE(c_sePutOn);
        m_iProc = c_iProc_PutOnEnd;
        break;
    case c_iProc_FlyingAway:
        if (releaseIfEnded(m_cmpMove) && releaseIfEnded(m_cmpCameraShake)) m_iProc = c_iProc_FlyingAwayEnd;
        break;
    case c_iProc_Escape:
        if (releaseIfEnded(m_cmpMove)) m_iProc = c_iProc_End;
        break;
    }
}

// ---- In the air

void MG090_Ingred::moveTo(vec3 place, float height, float frames, int step)
{
    if (m_cmpMove) m_cmpMove->Release();
    m_cmpMove = task_ModelCircleJump::Entry(object, place, height, frames);
    m_iProc   = step;
}

void MG090_Ingred::SetProcJump()
{
    object->setParent(m_objBurner);
    moveTo(c_vec3ArrivePosition, c_fHeight_Jump, c_fFrm_Jump, c_iProc_Jump);
    SoundManager::playSE(c_seJump);
    m_bAbove = false;
    if (m_cmpLinkedAnimators.size() < 2) return;

    object->angles = vec3(180 * m_iMode, 0, 0);
    m_cmpMove->SetRotate(vec3(180 * (m_iMode + 1), 0, 0));
    m_iMode = 1 - m_iMode;
}

void MG090_Ingred::SetProcJumpEx()
{
    object->setParent(m_objBurner);
    moveTo(c_vec3ArrivePosition, c_fHeight_Jump / 2, c_fFrm_Jump / 2, c_iProc_FlyingReturn);
}

void MG090_Ingred::SetProcEscape()
{
    object->setParent(m_objBurner);
    moveTo(c_vec3EscapePosition, c_fHeight_Escape, c_fFrm_Escape, c_iProc_Escape);
}

void MG090_Ingred::layIntoPan()
{
    object->setParent(m_objPan);
    object->position = c_vec3InitPosition;
    object->angles   = vec3(180 * m_iMode, 0, 0);
    object->scale    = vec3(1);
    puff();
    SoundManager::playSE(c_seYakuOneShot);
    m_iProc = c_iProc_Wait;
}

void MG090_Ingred::puff()
{
    eff_PT_Smoke_Common::Entry_Smoke12_00(m_resPtBohun, object, vec3(0), eEFF_PT_SMOKE_12_00_TYPE::_APP_AROUND_HUMBURG);
}

// ---- The plate: in time it catches, too late it is hit edge-on, and too early it is in the way. An egg is lost then, too

bool MG090_Ingred::meetsPlate()
{
    const vec3 gap      = object->worldPosition() - m_cmpCatch->object->worldPosition();
    const vec2 aside    = {gap.x, gap.z};
    const bool isOver   = glm::length(aside) < c_fRadius_HitCheck;
    const bool wasAbove = std::exchange(m_bAbove, isOver && gap.y > c_fHeight_PutOn);
    const bool isRising = m_cmpMove->GetNowFrame() < m_cmpMove->GetMaxFrame() / 2;
    if (!isOver || gap.y > c_fHeight_PutOn || gap.y < (isRising ? c_fHeight_Bump : c_fHeight_Past)) return false;

    if (!isRising && wasAbove) putOn();
    else if (isRising && m_cmpLinkedAnimators.size() > 1) bumpBack();
    else flyAway(aside);
    return true;
}

void MG090_Ingred::putOn()
{
    const float angle = object->angles.x;
    m_cmpCatch->SetStop();
    object->setParent(m_cmpCatch->object);
    object->angles = vec3(angle, 0, 0);
    moveTo({0, c_fHeight_PutOn + m_fThickness * float(m_iEarlier), 0}, 0, c_fFrm_PutOn, c_iProc_PutOn);
    m_cmpMove->SetRotate(vec3(m_iMode == 0 ? 360 : 180, 0, 0));
}

void MG090_Ingred::bumpBack()
{
    SoundManager::playSE(c_seHit);
    const float frames = m_cmpMove->GetNowFrame();
    moveTo(c_vec3ArrivePosition, 0, frames, c_iProc_FlyingReturn);
    m_iMode = 1 - m_iMode;
    m_cmpMove->SetRotate(vec3(180 * m_iMode, 0, 0));
}

void MG090_Ingred::flyAway(vec2 way)
{
    const vec2 target = c_fLength_FlyAway * (glm::length(way) > 0 ? glm::normalize(way) : vec2(1, 0));

    m_cmpCatch->SetStop();
    moveTo(object->position + vec3(target.x, 0, target.y), c_fHeight_FlyAway, c_fFrm_FlyAway, c_iProc_FlyingAway);
    m_cmpMove->SetRotate(vec3(object->angles.x + 360, 0, 0));

    m_cmpCameraShake =
        ktMoveCamera::Entry_Shake_DivRatio(ktModel_CameraMain::Get_clsCamera(), c_fOneWaveRatio, c_fOneWaveCount, c_iOneWaveNum);
    SoundManager::playSEone(c_seHit);
    SoundManager::playSE(c_seCameraShake);
    SoundManager::playSE(c_seMiss, false, 1, 1, 0.5f);
}
