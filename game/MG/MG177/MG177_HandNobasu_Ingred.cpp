/*
 * Blends the dough from thick to long, and sinks its middle with its thickness so that it keeps
 * lying on the ground.
 */
#include "game/MG/MG177/MG177_HandNobasu_Ingred.hpp"

CONTENT(MG177_HandNobasu_Ingred, p_NormaMax, p_CommandMaxLen, p_MinScale, p_MaxScale, p_IngredMainObj, p_RotateObj);

void MG177_HandNobasu_Ingred::SetScaleRatio(float ratio) const
{
    constexpr float RADIUS = 4.2f;    // as it comes

    p_IngredMainObj->scale      = glm::mix(p_MinScale, p_MaxScale, ratio);
    // At a ratio of 0.5 the default scale is 0.7 high, so the middle lies at 2.94.
    p_IngredMainObj->position.y = RADIUS * p_IngredMainObj->scale.y;
}
