#include "game/MG/MG001/MG001_tool_Fryturn.hpp"
#include "game/MG/MG001/MG001_Humburg.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <algorithm>

CONTENT(MG001_tool_Fryturn);

vec3 MG001_tool_Fryturn::placeOnFood() const
{
    return m_cmpHumburg->object->position + vec3(0, m_cmpHumburg->m_fHeight, 0) + c_vec3FryturnMovePos;
}

void MG001_tool_Fryturn::SetMove(Ref<MG001_Humburg> in_cmpHumburg)
{
    m_cmpHumburg         = in_cmpHumburg;
    m_vec3FryturnInitPos = object->position;
    m_vec3FryturnInitRot = object->angles;
    jump(placeOnFood(), c_vec3FryturnMoveRot, c_iProcMove);
}

void MG001_tool_Fryturn::SetReturn() { jump(m_vec3FryturnInitPos, m_vec3FryturnInitRot, c_iProcReturn); }

void MG001_tool_Fryturn::jump(vec3 place, vec3 angles, int proc)
{
    if (m_cmpMove) m_cmpMove->Release();
    m_cmpMove = task_ModelCircleJump::Entry(object, place, c_fMoveHeight, c_fMoveFrame);
    m_cmpMove->SetRotate_Near(angles);
    m_iProc = proc;
}

void MG001_tool_Fryturn::frame()
{
    if (m_iProc != c_iProcMove && m_iProc != c_iProcReturn) return;
    if (releaseIfEnded(m_cmpMove)) m_iProc = m_iProc == c_iProcMove ? c_iProcPush : c_iProcWait;
}

void MG001_tool_Fryturn::SetPoint(float in_fPoint)
{
    constexpr float HALF = m_fMaxPoint / 2;

    const float tipped = std::clamp(in_fPoint / HALF, 0.f, 1.f), sunk = std::clamp(in_fPoint / HALF - 1, 0.f, 1.f);
    object->angles.x   = c_fFryturnMaxRotX * tipped;
    object->position.y = placeOnFood().y - c_fPushDepth * sunk;
}
