/*
 * Moves an object to the spot for its kitchen place as it is created, and records that place in
 * the statics, so that the next object of the same place stays as it was written.
 */
#include "game/model/ktModel_CameraCenter.hpp"

CONTENT(ktModel_CameraCenter, m_eCenter, m_bKeep);

vec3 ktModel_CameraCenter::GetCenterPos(GAMECTRL_CENTER_DEF eCenter)
{
    using enum GAMECTRL_CENTER_DEF;
    // clang-format off
    switch (eCenter) {
    case _CONRO:             return {74.04176f, 4.3f,  0};
    case _CONRO_CENTER_ZERO: return {74.04176f, 0,     0};
    case _SINK:              return {-78.105f,  0,     0};
    case _REIZOUKO:          return {-150,      -78,   0};
    case _KAMA:              return {205,       -70,  40};
    case _OVEN:              return {-140,      17,    0};
    // _TABLE has no entry of its own and lies here, at the origin.
    default:                 return {0,         0,     0};
    }
    // clang-format on
}

void ktModel_CameraCenter::setCenter()
{
    if (m_bKeep || m_eCenter == GAMECTRL_CENTER_DEF::NONE || m_eCenter == s_eCenter_Bk) return;

    SetCenterMode(m_eCenter);
    object->position = GetCenterPos(m_eCenter);
}
