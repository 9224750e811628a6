#include "game/MG/MG160/MG014_Special.hpp"

void MG014_Special::begin(const MG014_KITCHEN& kitchen)
{
    m_Kitchen = kitchen;
    m_running = run(this, play());
}

void MG014_Special::Set_End()
{
    m_running.stop();
    m_bDirection = false;
}
