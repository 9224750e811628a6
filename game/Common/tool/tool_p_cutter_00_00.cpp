/*
 * Works the press in steps that last several frames: the first call of a step sets the animator
 * going, and later calls ask whether it is done. The steps share one animator, m_eAnim and
 * m_fSpeed, and the speed is read when a step starts or turns round.
 */
#include "game/Common/tool/tool_p_cutter_00_00.hpp"

#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(tool_p_cutter_00_00, OBJ_LOCATER);

using Anim = ktModelAnim_Mecanim;

// In the order of eTOOL_P_CUTTER_ANIM, whose values index the ids made from these names: STRONG is
// 2 and picks the third.
static constexpr std::string_view strAnimName[] = {"idle", "tool_p_cutter_00_00__a00", "tool_p_cutter_00_00__a01"};

void tool_p_cutter_00_00::Set_PlayAnim(eTOOL_P_CUTTER_ANIM in_eAnim)
{
    m_eAnim = in_eAnim;
    begin(PLAY);
}

void tool_p_cutter_00_00::Set_AutoReturnAnim(float in_fPer)
{
    m_fPer = in_fPer;
    begin(PLAY_AND_RETURN);
}

bool tool_p_cutter_00_00::runStep()
{
    switch (m_iProc) {
    case PLAY: return func_Anim();
    case RETURN: return func_Return();
    default: return func_AutoReturn();
    }
}

bool tool_p_cutter_00_00::func_Anim()
{
    if (m_iProcSub == SUB_RUNNING) return Anim::IsEnd(m_comAnim, 0, m_iHashID[int(m_eAnim)]);

    play(m_eAnim, 0, m_fSpeed);
    m_iProcSub = SUB_RUNNING;
    return false;
}

bool tool_p_cutter_00_00::func_Return()
{
    if (m_iProcSub == SUB_RUNNING) return Anim::IsEnd(m_comAnim, 0);

    Anim::SetSpeed(m_comAnim, -m_fSpeed);
    m_iProcSub = SUB_RUNNING;
    return false;
}

bool tool_p_cutter_00_00::func_AutoReturn()
{
    switch (m_iProcSub) {
    case SUB_ENTRY:
        // Goes on from the present pose instead of starting over. With m_fPer at 0.6 it runs
        // forward to 0.6, turns, and is done once it is back at its beginning.
        Anim::SetSpeed(m_comAnim, m_fSpeed);
        m_iProcSub = SUB_RUNNING;
        return false;
    case SUB_RUNNING:
        // It also turns at its end, or a share that never comes would keep the game waiting.
        if (Anim::GetNowNormalizeTime(m_comAnim, 0, m_iHashID[int(m_eAnim)]) < m_fPer && !Anim::IsEnd(m_comAnim, 0)) return false;
        Anim::SetSpeed(m_comAnim, -m_fSpeed);
        m_iProcSub = SUB_RETURNING;
        return false;
    default: return Anim::IsEnd(m_comAnim, 0);
    }
}

void tool_p_cutter_00_00::Set_Anim()
{
    m_comAnim = object->getBelow<Animator>();
    for (const std::string_view name : strAnimName) m_iHashID.push_back(Anim::GetStateHashID(m_comAnim, 0, name));
    Anim::SetStop(m_comAnim);
}

void tool_p_cutter_00_00::play(eTOOL_P_CUTTER_ANIM animation, float time, float speed)
{
    // A negative share shows the beginning; the upper side isn't limited here.
    Anim::ChangeAnim_NormalizeTime(m_comAnim, m_iHashID[int(animation)], 0, 0, std::max(time, 0.f));
    Anim::SetSpeed(m_comAnim, speed);
}
