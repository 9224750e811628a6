/*
 * Makes copies of a food piece and recolours them, passing the burn level with its fraction and
 * the list of looks to showLook().
 */
#include "game/MG/MG030/MG030_IngredChild.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/Common/FoodScorch.hpp"

CONTENT(MG030_IngredChild, filled(m_colorLooks, 2));

Ref<MG030_IngredChild> MG030_IngredChild::Entry(Template<MG030_IngredChild> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    return copy(in_res, in_objParent, in_vec3Pos);
}

void MG030_IngredChild::SetBurnLevel(float in_fLevel) { showLook(object, m_colorLooks, in_fLevel); }
