#include "game/tasks/task_LineMove.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMath.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_LineMove);

Ref<task_LineMove> task_LineMove::Entry(Ref<MG_Line> in_scrLine, eLINE_MOVE_TYPE in_eMoveType, eLINE_MOVE_MODE in_eMoveMode)
{
    const auto task   = in_scrLine->object->add<task_LineMove>();
    task->m_scrMGLine = in_scrLine;
    task->m_eMoveType = in_eMoveType;
    task->m_eMoveMode = in_eMoveMode;
    return task;
}

void task_LineMove::Set_LinePlane(Ref<Object> in_objModel, eMATH_PLANE_DEF in_eLinePlane)
{
    switch (in_eLinePlane) {
    case eMATH_PLANE_DEF::eMATH_PLANE_XY: in_objModel->angles = LINE_ROT_XY; break;
    case eMATH_PLANE_DEF::eMATH_PLANE_YZ: in_objModel->angles = LINE_ROT_YZ; break;
    case eMATH_PLANE_DEF::eMATH_PLANE_XZ:
    case eMATH_PLANE_DEF::eMATH_PLANE_NONE: in_objModel->angles = LINE_ROT_XZ; break;
    default: break;
    }
}

void task_LineMove::Set_MoveIn()
{
    begin(MOVING_IN);
    func_MoveIn();    // now, or the arrow would be seen at its place for one frame
}

void task_LineMove::begin(int step)
{
    m_fCount = 0;
    m_iProc  = step;
}

void task_LineMove::frame()
{
    if (timeScale() == 0) return;

    switch (m_iProc) {
    case IDLE: m_eMoveStatus = eLINE_MOVE_STATUS::NONE; break;

    case MOVING_IN:
        if (func_MoveIn()) begin(m_eMoveMode == eLINE_MOVE_MODE::AUTO ? STAYING : IDLE);
        break;

    case STAYING:
        if (func_Stay()) begin(MOVING_OUT);
        break;

    case MOVING_OUT:
        if (func_MoveOut()) begin(IDLE);
        break;
    }
}

bool task_LineMove::func_MoveIn()
{
    m_eMoveStatus          = eLINE_MOVE_STATUS::MOVE_IN;
    const bool  hasArrived = countTo(m_fCount, LINE_MOVE_FRAME);
    const float t          = progress(m_fCount, LINE_MOVE_FRAME);
    if (spins()) spin(t);
    else slide(1 - t);
    return hasArrived;
}

bool task_LineMove::func_Stay()
{
    m_eMoveStatus     = eLINE_MOVE_STATUS::NONE;
    const bool isOver = countTo(m_fCount, LINE_BOFUN_FRAME);
    const vec3 size   = 1.f + (LINE_BOFUN_SCALE - 1.f) * fullWave(progress(m_fCount, LINE_BOFUN_FRAME) * LINE_BOFUN_NUM);
    m_scrMGLine->CellLineScale_Per(size.x, size.y, size.z);
    return isOver;
}

bool task_LineMove::func_MoveOut()
{
    m_eMoveStatus       = eLINE_MOVE_STATUS::MOVE_OUT;
    const bool  hasLeft = countTo(m_fCount, LINE_MOVE_FRAME);
    const float t       = progress(m_fCount, LINE_MOVE_FRAME);
    if (spins()) spin(t);
    else slide(t);
    return hasLeft;
}

// It grows during one whole turn; TURN is ROLL in a mirror.
void task_LineMove::spin(float t)
{
    const bool  rolls = m_eMoveType == eLINE_MOVE_TYPE::ROLL;
    const float angle = t < 1 ? ktSysDef::KT_ROT_ONE * (rolls ? 1 - t : t) : 0;
    m_scrMGLine->Rot(vec3(0, angle, 0), eMATH_PLANE_DEF::eMATH_PLANE_NONE);
    if (t < 1) m_scrMGLine->CellLineScale_Per(rolls ? t : -t, t, t);
    else m_scrMGLine->MoveLocal_Scale(vec3(0));
}

// away: 0 at its place, 1 at the far end.
void task_LineMove::slide(float away)
{
    const float distance = away * LINE_MOVE_DISTANCE;
    switch (m_eMoveType) {
    case eLINE_MOVE_TYPE::UP: m_scrMGLine->MoveLocal_Scale({0, 0, -distance}); break;
    case eLINE_MOVE_TYPE::DOWN: m_scrMGLine->MoveLocal_Scale({0, 0, distance}); break;
    case eLINE_MOVE_TYPE::RIGHT: m_scrMGLine->MoveLocal_Scale({-distance, 0, 0}); break;
    case eLINE_MOVE_TYPE::LEFT: m_scrMGLine->MoveLocal_Scale({distance, 0, 0}); break;
    default: break;
    }
}
