#include "game/Menu/Combi/task_BookYaji.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(task_BookYaji, m_objYaji, m_objBack, m_objOn);

constexpr float FRAME_IN_YAJI    = 10;
constexpr float FRAME_INOUT_YAJI = 120;
constexpr float FRAME_WAIT_OUT   = 600;
constexpr float FAINTEST         = 0.85f;    // fainter, and it looks locked

void task_BookYaji::EntryYaji(vec3 vec3Pos)
{
    object->position = vec3Pos;
    SetYaji_In();
}

void task_BookYaji::SetYaji_In()
{
    show(true);
    m_compCellFade_Yaji = task_CellFade::EntryTask(m_objYaji, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::IN, FRAME_IN_YAJI, 1, 1, 0, false);
    m_iProc             = WAIT_FADE_IN;
}

void task_BookYaji::SetYaji_OutIn()
{
    show(false);
    m_fFrame = 0;
    m_iProc  = RESTING;
}

void task_BookYaji::SetYaji_Out()
{
    show(false);
    m_iProc = IDLE;
}

int task_BookYaji::GetTouchedWay() const
{
    const auto isTouched = [](const Ref<Object>& arrow) {
        return ktCommon::chkTPcellJust_Camera(arrow, ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM));
    };
    return isTouched(m_objBack) ? -1 : isTouched(m_objOn) ? 1 : 0;
}

void task_BookYaji::show(bool isShown)
{
    if (m_compCellFade_Yaji) m_compCellFade_Yaji->ReleaseTask();
    m_objYaji->setActive(isShown);
}

void task_BookYaji::frame()
{
    switch (m_iProc) {
    case WAIT_FADE_IN:
        if (!m_compCellFade_Yaji->Get_End()) break;
        m_compCellFade_Yaji->ReleaseTask();
        m_compCellFade_Yaji =
            task_CellFade::EntryTask(m_objYaji, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUTIN, FRAME_INOUT_YAJI / 2, -1, 1, FAINTEST);
        m_iProc = IDLE;
        break;
    case RESTING:
        if (countPast(m_fFrame, FRAME_WAIT_OUT)) SetYaji_In();
        break;
    }
}
