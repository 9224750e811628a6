#include "game/MG/frames/MG_RoutineMain.hpp"

CONTENT(MG_RoutineMain, inherited<MG_MoveMain>);

bool MG_RoutineMain::isOver(bool& hasBegun, Routine (MG_RoutineMain::*told)())
{
    if (!std::exchange(hasBegun, true)) m_running = run(this, (this->*told)());
    return !m_running;
}

void MG_RoutineMain::MainFunc_Main()
{
    if (isOver(m_bPlayed, &MG_RoutineMain::play)) _GameMainCommon::GameEndInit();
}

void MG_RoutineMain::endByTime()
{
    m_running.stop();
    stopPlay();
    MG_MoveMain::endByTime();
}
