/*
 * Splits the food's parts into slices and end piece when it is created, and restarts the bits that
 * fly at a stroke.
 */
#include "game/MG/MG021/MG021_Slide_IngredData.hpp"
#include "engine/particles/ParticleSystem.hpp"

CONTENT(MG021_Slide_IngredData, p_TimeLimit, PlayNum, OneSlideNum, NearZ, FarZ, AnimScaleZ, HouchoEndAnimFlag, p_StartCutPos,
        p_StartHandPos, HOTYO_OFS, DIV_X_DEF_HOUCHO_HAND, DIV_Y_DEF_HOUCHO_HAND, MoveX, SlideCameraNo, p_FoodObj, p_Bits, p_DecoObj);

void MG021_Slide_IngredData::created()
{
    p_ModelObj = p_FoodObj->children();
    // The last part is what is left over, so the model needs at least one.
    p_EndObj   = p_ModelObj.back();
    p_ModelObj.pop_back();
    // Slices beyond PlayNum stay on the end piece and leap with it: of 7, a PlayNum of 5 leaves 2
    // there.
    for (; PlayNum > 0 && std::ssize(p_ModelObj) > PlayNum; p_ModelObj.pop_back()) p_ModelObj.back()->setParent(p_EndObj);
}

void MG021_Slide_IngredData::throwBits(vec3 worldPlace) const
{
    p_Bits->object->setWorldPosition(worldPlace);
    p_Bits->object->setActive(true);
    p_Bits->stop();
    p_Bits->play();
}
