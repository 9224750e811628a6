#include "game/MG/MG160/MG014_Special.hpp"

void MG014_Special::begin(const MG014_KITCHEN& kitchen)
{
    m_Kitchen = kitchen;
    act(play());
}
