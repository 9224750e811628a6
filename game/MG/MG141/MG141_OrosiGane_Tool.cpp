/*
 * Keeps a place within the grater's two corners in x and z; its height passes through unchanged.
 */
#include "game/MG/MG141/MG141_OrosiGane_Tool.hpp"

CONTENT(MG141_OrosiGane_Tool, p_MaxPosObj, p_MinPosObj);

vec3 MG141_OrosiGane_Tool::nearestInArea(vec3 place) const
{
    const vec3 inside = glm::max(glm::min(place, p_MaxPosObj->position), p_MinPosObj->position);
    return {inside.x, place.y, inside.z};
}
