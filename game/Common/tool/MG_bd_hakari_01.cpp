/*
 * Runs the board as a small state machine: frame() waits, sets the digits, fades in, holds, fades
 * out and then rests in c_iProc_End, which has no case and so does nothing more. Entry() only
 * stores the number; SetNumber() turns it into poses of the stopped digit animators before the
 * board becomes visible. One counter serves both waits.
 */
#include "game/Common/tool/MG_bd_hakari_01.hpp"

#include "game/Common/tool/ReadOut.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG_bd_hakari_01, m_cmpLinkedAnimators);

using Anim = ktModelAnim_Mecanim;

static constexpr SE c_seIn  = SE::SE_JYOUCHU_ICON_FADE_IN;
static constexpr SE c_seOut = SE::SE_JYOUCHU_ICON_FADE_OUT;

Ref<MG_bd_hakari_01> MG_bd_hakari_01::Entry(Template<> res, Ref<Object> parent, vec3 pos, int appNumber)
{
    const Ref<MG_bd_hakari_01> board = Tool::Entry(res, parent, pos);
    if (!board) return {};

    board->m_iAppNumber  = appNumber;
    board->object->scale = vec3(c_fScaleOut);    // already for this frame's picture
    return board;
}

void MG_bd_hakari_01::start()
{
    // The digits must stand still, because SetNumber() uses a moment of the animation as a
    // picture.
    for (const Ref<Animator>& digit : m_cmpLinkedAnimators) Anim::SetStop(digit);
    object->scale = vec3(c_fScaleOut);
}

void MG_bd_hakari_01::frame()
{
    switch (m_iProc) {
    case c_iProc_PreWaitOpen:
        if (!countTo(m_fCounter, 1)) break;
        SetNumber();
        beginFade(eCELLFADE_MODE::IN);
        SoundManager::playSEone(c_seIn);
        m_iProc = c_iProc_WaitOpen;
        break;
    case c_iProc_WaitOpen:
        if (hasFaded()) m_iProc = c_iProc_Opened;
        break;
    case c_iProc_Opened:
        if (!countTo(m_fCounter, c_fFrm_Wait)) break;
        beginFade(eCELLFADE_MODE::OUT);
        SoundManager::playSEone(c_seOut);
        m_iProc = c_iProc_WaitClose;
        break;
    case c_iProc_WaitClose:
        if (hasFaded()) m_iProc = c_iProc_End;
        break;
    }
}

void MG_bd_hakari_01::SetNumber()
{
    // An unfit number gives an empty ReadOut, which switches all three digits off.
    const ReadOut digits = fitsReadOut(m_iAppNumber) ? readOutOf(m_iAppNumber) : ReadOut();
    for (size_t i = 0; i < digits.size(); ++i) {
        m_cmpLinkedAnimators[i]->object->setActive(digits[i].has_value());
        // For 45 the hundreds are hidden and the others stand at seconds 4 and 5.
        if (digits[i]) Anim::ChangeAnim_Second(m_cmpLinkedAnimators[i], 0, 0, float(*digits[i]));
    }
}

void MG_bd_hakari_01::beginFade(eCELLFADE_MODE mode)
{
    // The next wait counts from zero again.
    m_fCounter = 0;
    m_cmpFade  = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, mode, c_fFrm_InOut, 1, c_fScaleIn, c_fScaleOut, false);
}

bool MG_bd_hakari_01::hasFaded()
{
    if (!m_cmpFade->Get_End()) return false;

    // Released once only, since the caller leaves its waiting state on true.
    m_cmpFade->ReleaseTask();
    return true;
}
