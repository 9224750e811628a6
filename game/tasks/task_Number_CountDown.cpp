/*
 * Runs a countdown by making a fresh task_Number for each value and scaling it up, holding it and
 * scaling it down. start() makes the first number, and shrink() makes each later one once the last
 * has gone. m_fCounter covers the whole life of one number and is reset in makeNumber().
 */
#include "game/tasks/task_Number_CountDown.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Number.hpp"

CONTENT(task_Number_CountDown, m_resNumber);

constexpr SE c_seCount = SE::SE_JIKAN_SET;

Ref<task_Number_CountDown> task_Number_CountDown::Entry(Ref<Object> res, Ref<Object> parent, vec3 pos, int start, float appTime)
{
    return EntryCom(res, parent, pos, start, 1, appTime, eSYS_LAYER_DEF::eL_2D_COM);
}

Ref<task_Number_CountDown> task_Number_CountDown::EntryCom(Ref<Object> res, Ref<Object> parent, vec3 pos, int start, int end, float appTime,
                                                           eSYS_LAYER_DEF layer)
{
    const auto countDown     = copy(res, parent, pos)->need<task_Number_CountDown>();
    countDown->object->layer = int(layer);
    countDown->m_eLayer      = layer;
    // These fields must be set before start() runs, since makeNumber() reads the value and the
    // layer from them.
    countDown->m_iCountNow   = start;
    countDown->m_iCountEnd   = end;
    countDown->m_fAppTime    = appTime;
    return countDown;
}

void task_Number_CountDown::makeNumber()
{
    m_cmpNumber = task_Number::EntryAuto(m_iCountNow, m_resNumber, object, vec3(0), eNUMBER_LAYOUT_DEF::_CENTER);
    m_cmpNumber->SetLayer(m_eLayer);
    // The number begins at size 0, so it does not flash at full size in the frame before grow()
    // starts.
    showAt(0);
    m_fCounter = 0;
    m_iProc    = c_iProcWait;
}

void task_Number_CountDown::frame()
{
    switch (m_iProc) {
    case c_iProcWait: m_iProc = c_iProcApp; break;
    case c_iProcApp: grow(); break;

    case c_iProcAppWait:
        // A pause also stops the counter, so the rest of the hold is still to come afterwards.
        if (m_bPauseApp) break;
        m_fCounter += ktSysDef::ktCOUNT_UP();
        // With an m_fAppTime of 60 a number grows until 12, holds until 48 and shrinks until 60.
        if (m_fCounter >= m_fAppTime - c_fInOutFrame) m_iProc = c_iProcDisApp;
        break;

    case c_iProcDisApp: shrink(); break;
    }
}

// One counter runs through all the steps of a number, so that slow frames do not make it last longer.
void task_Number_CountDown::grow()
{
    m_fCounter += ktSysDef::ktCOUNT_UP();
    showAt(progress(m_fCounter, c_fInOutFrame));
    if (m_fCounter < c_fInOutFrame) return;

    SoundManager::playSE(c_seCount);
    m_iProc = c_iProcAppWait;
}

void task_Number_CountDown::shrink()
{
    const bool isGone = countTo(m_fCounter, m_fAppTime);
    showAt(progress(m_fAppTime - m_fCounter, c_fInOutFrame));
    // With the pause set, the number stays at size 0 and the next one waits until the pause is
    // lifted.
    if (!isGone || m_bPauseDisApp) return;

    m_cmpNumber->Release();
    // The end value is still shown: from 3 to 1 gives 3, 2, 1. After that the object remains until
    // Release() is called.
    if (--m_iCountNow < m_iCountEnd) m_iProc = c_iProcEnd;
    else makeNumber();
}

// SetScale() just stores its factor, so during the hold a new one is not seen until the number
// shrinks.
void task_Number_CountDown::showAt(float size) { m_cmpNumber->SetScale({m_fDefScale * size, m_fDefScale * size, 1}); }
