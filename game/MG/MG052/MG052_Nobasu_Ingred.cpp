/*
 * Keeps the shape of one piece of dough. SetSizeChangeAnim sets a goal, frame moves the size
 * towards it, and setSize works out the thickness; press, GetNowCommandDiv and heightAt tie that
 * shape to the pin.
 */
#include "game/MG/MG052/MG052_Nobasu_Ingred.hpp"
#include "game/tasks/Counting.hpp"

#include <glm/common.hpp>

CONTENT(MG052_Nobasu_Ingred, p_NormaMax, p_OneCommandMax, p_TimeLimit, p_MinScaleX, p_MaxScaleX, p_MinScale, p_MaxScale, p_YScale,
        p_HalfSize, p_LumpSize, p_LumpObj, p_IngredMainObj, p_EndIngredData);

void MG052_Nobasu_Ingred::created()
{
    s_StartSize = s_AfterSize = {p_MinScaleX, p_MinScale};
    setSize(s_AfterSize);
    p_IngredMainObj->setActive(false);
    for (const auto& part : p_EndIngredData) part->setActive(false);
}

void MG052_Nobasu_Ingred::SetSizeChangeAnim(float ratio, float length)
{
    p_LumpObj->setActive(false);
    p_IngredMainObj->setActive(true);
    s_StartSize  = s_AfterSize;
    s_AfterSize  = {glm::mix(p_MinScaleX, p_MaxScaleX, ratio), glm::mix(p_MinScale, p_MaxScale, ratio)};
    s_Cnt        = 0;
    // Must not be 0, as isLump takes that for dough not yet rolled.
    s_AnimCntMax = length;
}

void MG052_Nobasu_Ingred::frame()
{
    countTo(s_Cnt, s_AnimCntMax);
    const float t    = progress(s_Cnt, s_AnimCntMax);
    // Changing the start halfway makes no jump, since halfWave is 1 there. From 0.45 to 0.56 the
    // length peaks at 0.61 and then settles.
    const float from = t < 0.5f ? s_StartSize.y : s_AfterSize.y;
    setSize({glm::mix(s_StartSize.x, s_AfterSize.x, t), glm::mix(from, s_AfterSize.y + COMMAND_ANIM_PLUS_SCALE, halfWave(t))});
    m_fPressed = 0;
}

void MG052_Nobasu_Ingred::setSize(vec2 size)
{
    constexpr float GIVES = 0.25f;    // below the pin

    // Width times length times thickness stays the same: by default 4.94 thick at 0.45 by 0.45,
    // and 1 at full size.
    const float thick      = p_YScale * p_MaxScaleX * p_MaxScale / (size.x * size.y);
    const float gives      = 1 - GIVES * m_fPressed;
    p_IngredMainObj->scale = {size.x, thick * gives, size.y};
    p_LumpObj->scale       = {1, gives, 1};
}

float MG052_Nobasu_Ingred::GetNowCommandDiv() const { return isLump() ? p_LumpSize.x : p_IngredMainObj->scale.z * p_HalfSize.x; }

void MG052_Nobasu_Ingred::press(float place) { m_fPressed = 1 - progress(std::abs(place), GetNowCommandDiv()); }

// It is round at its ends.
float MG052_Nobasu_Ingred::heightAt(float place) const
{
    const float end    = progress(std::abs(place), GetNowCommandDiv());
    const float height = isLump() ? p_LumpObj->scale.y * p_LumpSize.y : p_IngredMainObj->scale.y * p_HalfSize.y;
    // The pin may stand past the end, so end must stop at 1, or this would be the root of a
    // negative number.
    return height * std::sqrt(1 - end * end);
}
