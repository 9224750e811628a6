/*
 * Plays a score's entrance on a task_Number that already exists, and on request its fade-out. For
 * each digit bringDigit() starts the scale and alpha fades, then spinDigit() turns it until it
 * lands and picks the next one. SetNumerHyouka_AnimOut() can cut in at any point and leads through
 * fadeOut() and a wait to ALL_OUT. One frame counter times both the spin and the wait.
 */
#include "game/tasks/task_NumberHyouka.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_Number.hpp"

CONTENT(task_NumberHyouka);

Ref<task_NumberHyouka> task_NumberHyouka::EntryNumerHyouka(Ref<task_Number> compNumber)
{
    const auto task                   = compNumber->object->add<task_NumberHyouka>();
    task->m_clsProc.m_objNumber_Array = compNumber->GetObj_NumberArray();
    task->m_clsProc.m_fScale          = compNumber->m_fDigitScale;
    for (const Ref<Object>& digit : compNumber->GetObj_NumberArray()) {
        // Digits stay hidden until bringDigit() reaches them.
        digit->scale = vec3(0);
        digit->setActive(false);
    }
    return task;
}

void task_NumberHyouka::frame()
{
    switch (m_clsProc.m_sProc) {
    case START: m_clsProc.m_sProc = NEXT_DIGIT; break;
    case NEXT_DIGIT: bringDigit(); break;
    case SPIN: spinDigit(); break;
    case FADE_OUT: fadeOut(); break;

    case WAIT_FADE_OUT:    // for as long as a digit took to come, which leaves a pause after the fade
        if (countTo(m_clsProc.m_fFrame, m_clsProc.m_fFrameMax)) m_clsProc.m_sProc = ALL_OUT;
        break;
    }
}

void task_NumberHyouka::bringDigit()
{
    TASK_NUMER_HYOUKA_PROC& proc  = m_clsProc;
    // There is no check for an empty list: the number must have its digits already, and one made
    // by task_Number::Entry() has at least one, even for 0.
    const Ref<Object>       digit = proc.m_objNumber_Array[proc.m_sCnt];
    digit->setActive(true);
    task_CellFade::EntryTask_Kill(digit, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, proc.m_fFrameMax, 1, 3 * proc.m_fScale, proc.m_fScale,
                                  false);
    task_CellFade::EntryTask_Kill(digit, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::IN, proc.m_fFrameMax);
    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    proc.m_fFrame = 0;
    proc.m_sProc  = SPIN;
}

void task_NumberHyouka::spinDigit()
{
    TASK_NUMER_HYOUKA_PROC& proc  = m_clsProc;
    const Ref<Object>       digit = proc.m_objNumber_Array[proc.m_sCnt];

    const bool hasLanded = countTo(proc.m_fFrame, proc.m_fFrameMax);
    // Set before the landing check, so that the final angle is written too. The default of 1800
    // degrees is five full turns and ends upright; a value that is no multiple of 360 leaves the
    // digit tilted.
    digit->angles.z      = proc.m_fRotMax * progress(proc.m_fFrame, proc.m_fFrameMax);
    if (!hasLanded) return;

    if (!proc.m_bSkipSe_End) SoundManager::playSEone(SE::SE_JYOUCHU_HYOUKA_MOJI_HYOUJI);
    // With three digits the count goes to 1 and 2, which bring the next digit, and then to 3,
    // which ends in ALL_IN.
    proc.m_sProc = ++proc.m_sCnt < proc.m_objNumber_Array.size() ? NEXT_DIGIT : ALL_IN;
}

void task_NumberHyouka::fadeOut()
{
    // Digits that have not come in yet are inactive and are left out.
    for (const Ref<Object>& digit : m_clsProc.m_objNumber_Array)
        if (digit->active()) task_CellFade::EntryTask_Kill(digit, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, FRAME_TAKUMI_NUMBER_OUT);
    m_clsProc.m_fFrame = 0;
    m_clsProc.m_sProc  = WAIT_FADE_OUT;
}
