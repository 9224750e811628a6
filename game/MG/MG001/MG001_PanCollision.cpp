#include "game/MG/MG001/MG001_PanCollision.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Sound/SoundManager.hpp"

CONTENT(MG001_PanCollision);

void MG001_PanCollision::physicsStep()
{
    using enum _eMG001_PAN_HIT_DEF;

    m_eNowHit  = m_bSurface ? _MEAT_SURFACE : m_bBack ? _MEAT_BACK : _NONE;
    m_bSurface = m_bBack = false;
}

void MG001_PanCollision::contactBegan(const Contact& contact)
{
    contactStays(contact);
    if (m_bSurface || m_bBack) SoundManager::playSE(c_seYakuOneShot);
}

void MG001_PanCollision::contactStays(const Contact& contact)
{
    m_bSurface |= contact.other->name == c_sSurfaceName;
    m_bBack |= contact.other->name == c_sBackName;
}
