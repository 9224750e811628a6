/*
 * Remembers the first tray trigger that a sausage touches; later ones change nothing.
 */
#include "game/MG/MG123/MG123_Ingred.hpp"
#include "engine/physics/Physics.hpp"

CONTENT(MG123_Ingred);

void MG123_Ingred::contactBegan(const Contact& contact)
{
    if (!m_objHitObject && contact.other->name.starts_with(m_strCatcherColliders)) m_objHitObject = contact.other;
}
