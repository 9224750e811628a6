#include "game/MG/MG032/MG032_Ingred.hpp"
#include "engine/look/Renderer.hpp"
#include "game/core/ktSysDef.hpp"

CONTENT(MG032_Ingred, m_objLinkedMass, m_objLinkedFloat);

// They lie in the pot's own shadow: more of them that move would only have stove and worktop drawn again all the time.
void MG032_Ingred::start()
{
    object->forEach<Renderer>([](Renderer& part) { part.shadow = false; });
}

void MG032_Ingred::frame()
{
    m_objLinkedMass->angles.y += c_fRot_RollSpdMass * ktSysDef::ktCOUNT_UP();
    m_objLinkedFloat->angles.y += c_fRot_RollSpdFloat * ktSysDef::ktCOUNT_UP();
}
