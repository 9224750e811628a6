/*
 * Keeps a count of frames that starts at the given seconds and runs on below zero, with a number
 * and a board in sight for its first part. EntryCom() fills in the fields that start() reads to
 * build both, and frame() then does the counting. The number is given the same two seconds but
 * runs by itself; GetCount() answers from m_fCounter alone.
 */
#include "game/tasks/task_TimeWatch.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_Number_CountDown.hpp"

CONTENT(task_TimeWatch, m_resCountDown, m_resBoards);

Template<> task_TimeWatch::Load() { return ktFileIO::LoadObjectOne({_Felmoch_Folder::COM_PROP + "task_TimeWatch"}); }

Ref<task_TimeWatch> task_TimeWatch::Entry(Ref<Object> res, Ref<Object> parent, vec3 pos, int start, int vanish)
{
    return EntryCom(res, parent, pos, start, vanish, eSYS_LAYER_DEF::eL_2D_COM);
}

Ref<task_TimeWatch> task_TimeWatch::EntryCom(Ref<Object> res, Ref<Object> parent, vec3 pos, int start, int vanish, eSYS_LAYER_DEF layer)
{
    const auto watch       = copy(res, parent, pos)->need<task_TimeWatch>();
    watch->object->layer   = int(layer);
    watch->m_eLayer        = layer;
    watch->m_iStartSecond  = start;
    watch->m_iVanishSecond = vanish;
    watch->m_fCounter      = ktSysDef::_FPS_UPDATE * float(start);
    return watch;
}

void task_TimeWatch::start()
{
    m_cmpCountDown = task_Number_CountDown::EntryCom(m_resCountDown, object, c_vec3CntDwnPosition, m_iStartSecond, m_iVanishSecond,
                                                     c_fAppTime, m_eLayer);
    m_cmpCountDown->SetScale(m_fDefScale);

    m_objBoard = ktSprite::EntrySprite(m_resBoards, 0);
    m_objBoard->moveInto(object);
    ktSprite::SetSpriteLayer(m_objBoard, m_eLayer);
    task_CellFade::EntryTask_Kill(m_objBoard, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fFadeFrame, 1, m_fDefBoardScale, 0, false);
}

void task_TimeWatch::frame()
{
    if (m_iProc != c_iProcRun) return;

    m_fCounter -= ktSysDef::ktCOUNT_UP();
    // With start 10 and vanish 3 the board goes after seven seconds' worth of frames. The test
    // stays true from then on, but a repeated vanish() returns at once.
    if (m_fCounter <= ktSysDef::_FPS_UPDATE * float(m_iVanishSecond)) vanish();
    // Leaving c_iProcRun also freezes the count, just below -120.
    if (m_fCounter < c_fAssertTime) m_iProc = c_iProcAssert;
}

void task_TimeWatch::SetStop()
{
    // Has to come before vanish(), which clears m_objBoard: while the board is held, the number is
    // still in sight and needs a fade of its own.
    if (m_objBoard) task_CellFade::EntryTask_Kill(m_cmpCountDown->object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, c_fFadeFrame);
    vanish();
    m_iProc = c_iProcStop;
}

void task_TimeWatch::vanish()
{
    if (!m_objBoard) return;

    m_cmpCountDown->SetPauseDisApp(true);
    task_CellFade::EntryTask_Kill(m_objBoard, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, c_fFadeFrame, 1, m_fDefBoardScale, 0, false,
                                  true);
    m_objBoard = nullptr;
}
