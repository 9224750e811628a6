/*
 * Moves the food through its states in the pot: it rises or drops in, changes colour, then turns
 * and swells until it is told to scorch or to finish. Another class sets the course through
 * SetAppear, SetChgFirst and the two SetProc and SetPre calls, while frame carries out the state
 * in m_iProc. SetAppear has to precede SetChgFirst, as the first change waits for the jump it
 * starts.
 */
#include "game/MG/MG020/MG020_Ingred.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Animator.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG020_Ingred, c_fFrm_App, m_cmpLinkedAnimator, m_cmpLinkedScorchAnimator, m_cmpLinkedSimmer, m_objLinkedBubble, m_vec3InitPosition,
        m_vec3FloatPosition, m_eSplash);

using Anim = ktModelAnim_Mecanim;

static float approach(float from, float to, float step) { return from < to ? std::min(from + step, to) : std::max(from - step, to); }

void MG020_Ingred::start()
{
    object->position = m_vec3InitPosition;
    object->scale    = vec3(isDropped() ? 1 : 0);

    Anim::SetStop(m_cmpLinkedAnimator);
    m_objLinkedBubble->scale = vec3(0);

    // It lies in the pot's own shadow: one more that moves would only have stove and worktop drawn again all the time.
    m_cmpLinkedAnimator->object->forEach<Renderer>([](Renderer& part) { part.shadow = false; });
}

// What has no other place to go to rises from the pot's bottom, which is narrower.
void MG020_Ingred::SetAppear()
{
    constexpr vec3 BOTTOM{0, 1, 0}, SIZE_THERE{0.8f, 0.1f, 0.8f};

    if (!isDropped()) {
        object->position = BOTTOM;
        object->scale    = SIZE_THERE;
    }
    m_cmpMove = task_ModelCircleJump::Entry(object, m_vec3FloatPosition, 0, isDropped() ? c_fFrm_Float : c_fFrm_App);
    m_cmpMove->SetScale(vec3(1));
}

void MG020_Ingred::SetChgFirst()
{
    Anim::SetResume(m_cmpLinkedAnimator);
    m_iProc = c_iProc_WaitChgColor;
}

void MG020_Ingred::SetFloat(float nor)
{
    m_fNowNor = nor;
    Anim::ChangeAnim_NormalizeTime(m_cmpLinkedAnimator, HEAT, 0, nor);
}

void MG020_Ingred::SetDone(float nor) { Anim::ChangeAnim_NormalizeTime(m_cmpLinkedAnimator, DONE, 0, nor); }

void MG020_Ingred::frame()
{
    switch (m_iProc) {
    case c_iProc_WaitChgColor:
        // Both have to be over, the change of colour and the jump. The Animator is then stopped,
        // because from here SetFloat picks the moment of "float" by the heat.
        if (!m_cmpLinkedAnimator->isPlaying("float", HEAT) || !releaseIfEnded(m_cmpMove)) break;
        Anim::SetStop(m_cmpLinkedAnimator);
        m_iProc = c_iProcRoll;
        break;
    case c_iProcRoll:
        turn();
        growBubble();
        break;
    case c_iProcScorch:
        if (Anim::IsEnd(m_cmpScorching, HEAT)) m_iProc = c_iProcEnd;
        break;
    case c_iProc_ForceFloat: scorch(); break;
    case c_iProc_PreComplete: calmDown(); break;
    }
}

void MG020_Ingred::turn()
{
    const float step = ktSysDef::ktCOUNT_UP();
    // A stir raises only the target, which dies away while the real speed climbs to meet it. From
    // rest, a target of 0.5 meets the speed after 25 counts, at 0.25, and both then slow down
    // together.
    m_fSpdTarget     = std::clamp(approach(m_fSpdTarget, 0, c_fSpdBreak * step), -c_fSpdMax, c_fSpdMax);
    m_fSpdNow        = approach(m_fSpdNow, m_fSpdTarget, c_fSpdBreak * step);
    m_cmpLinkedAnimator->object->angles.y += m_fSpdNow * step;
}

// ---- One fat bubble

void MG020_Ingred::growBubble()
{
    // Counts only the heat above the threshold, stretched to 0..1: 0.55 gives 0.5, which fills the
    // bubble in 180 counts instead of 90. Cooling stops the growth but doesn't shrink it.
    const float heat         = std::max(m_fNowNor - c_fBubbleFromFloat, 0.f) / (1 - c_fBubbleFromFloat);
    m_fBubble                = std::min(m_fBubble + heat * ktSysDef::ktCOUNT_UP() / c_fFrm_Bubble, 1.f);
    m_objLinkedBubble->scale = vec3(m_fBubble);
}

bool MG020_Ingred::BurstBubble()
{
    // A bubble that is too small is left to go on growing.
    if (m_fBubble < c_fBubbleToBurst) return false;

    m_fBubble = 0;
    return true;
}

// ---- The end

void MG020_Ingred::scorch()
{
    m_objLinkedBubble->setActive(false);
    m_cmpScorching = m_cmpLinkedScorchAnimator ? m_cmpLinkedScorchAnimator : m_cmpLinkedAnimator;
    if (m_cmpLinkedScorchAnimator) {
        m_cmpLinkedAnimator->object->setActive(false);
        m_cmpLinkedScorchAnimator->object->setActive(true);
    } else {
        Anim::ChangeAnim_NormalizeTime(m_cmpLinkedAnimator, "over", HEAT, 0, 0);
    }
    Anim::SetResume(m_cmpScorching);

    m_iProc = c_iProcScorch;
}

void MG020_Ingred::calmDown()
{
    // Heat falls by 0.1 a count, so from 1 it takes 10 counts. The bubble is capped by it and is
    // gone when "complete" begins.
    SetFloat(std::max(m_fNowNor - c_fSpdNorDec * ktSysDef::ktCOUNT_UP(), 0.f));
    m_fBubble                = std::min(m_fBubble, m_fNowNor);
    m_objLinkedBubble->scale = vec3(m_fBubble);
    if (m_fNowNor > 0) return;

    Anim::ChangeAnim_NormalizeTime(m_cmpLinkedAnimator, "complete", HEAT, 0, 0);
    Anim::SetSpeed(m_cmpLinkedAnimator, c_fSpdComplete);
    m_iProc = c_iProc_Complete;
}
