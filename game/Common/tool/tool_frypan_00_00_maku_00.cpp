/*
 * Makes the oil film pulse in width and shift towards the lower side of its parent. start() stores
 * the resting place, and each frame sets the position afresh from it, so the slide never adds up.
 */
#include "game/Common/tool/tool_frypan_00_00_maku_00.hpp"

#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(tool_frypan_00_00_maku_00);

static constexpr float c_fScaleCntMax = ktSysDef::_FPS_UPDATE * 0.5f;
static constexpr float c_fScaleDef = 0.9f, c_fScaleAdd = 0.01f;
static constexpr float c_fMoveLen = 1.5f;
static constexpr float c_fRotMax  = 15;    // degrees of tilt at which it has slid all the way

static float slideAt(float slope)
{
    // Rounding can push the slope just past 1, where asin has no value.
    const float degrees = glm::degrees(std::asin(std::clamp(slope, -1.f, 1.f)));
    // A tilt of 7.5 degrees gives 0.75; from 15 degrees on it stays at 1.5.
    return std::clamp(degrees / c_fRotMax, -1.f, 1.f) * c_fMoveLen;
}

void tool_frypan_00_00_maku_00::start()
{
    object->scale         = {c_fScaleDef, 1, c_fScaleDef};
    m_vec3DefaultPosition = object->position;
}

void tool_frypan_00_00_maku_00::frame()
{
    countRound(m_fScaleCounter, c_fScaleCntMax);
    const float width = c_fScaleDef + c_fScaleAdd * fullWave(m_fScaleCounter / c_fScaleCntMax);
    object->scale     = {width, 1, width};

    const vec3 down  = object->parent()->directionToLocal({0, -1, 0});
    object->position = m_vec3DefaultPosition + vec3(slideAt(down.x), 0, slideAt(down.z));
}
