#include "game/MG/MG021/MG021_Slide_IngredData.hpp"
#include "engine/particles/ParticleSystem.hpp"

CONTENT(MG021_Slide_IngredData, p_TimeLimit, OneSlideNum, p_FoodObj, p_Bits);

void MG021_Slide_IngredData::created()
{
    p_ModelObj = p_FoodObj->children();
    p_EndObj   = p_ModelObj.back();
    p_ModelObj.pop_back();
}

void MG021_Slide_IngredData::throwBits(vec3 worldPlace) const
{
    p_Bits->object->setWorldPosition(worldPlace);
    p_Bits->object->setActive(true);
    p_Bits->stop();
    p_Bits->play();
}
