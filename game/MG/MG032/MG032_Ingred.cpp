#include "game/MG/MG032/MG032_Ingred.hpp"
#include "game/core/ktSysDef.hpp"

CONTENT(MG032_Ingred, m_objLinkedMass, m_objLinkedFloat);

void MG032_Ingred::frame()
{
    m_objLinkedMass->angles.y += c_fRot_RollSpdMass * ktSysDef::ktCOUNT_UP();
    m_objLinkedFloat->angles.y += c_fRot_RollSpdFloat * ktSysDef::ktCOUNT_UP();
}
