/*
 * Moves the camera and Zefa once, at creation, to the first view in the list that suits the
 * current recipe.
 */
#include "game/Menu/GameSelect/Menu_GameSelect_View.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

CONTENT(KITCHEN_VIEW, m_eShows, m_vec3Pos, m_fLen, m_vec3Pos_Zefa, m_fSca_Zefa);
CONTENT(Menu_GameSelect_View, m_clsView_Array, m_objCamera, m_objZefa);

void Menu_GameSelect_View::created()
{
    if (zefaGameInfo::CHK_MENU_MODE_COMBI()) return;    // it sets out nothing but the cutting board

    const List<RECIPE_TBL>& steps = *zefaRecipeTbl::GetRecipeTbl(zefaGameInfo::MG_GET_RECIPENO());
    for (const KITCHEN_VIEW& view : m_clsView_Array) {
        // One step of the recipe with its tool at one of the view's places is enough, so the order
        // of the views decides between several that fit.
        if (std::ranges::find_first_of(steps, view.m_eShows, {}, &RECIPE_TBL::m_eItemLc_Tool) == steps.end()) continue;

        m_objCamera->parent()->position = view.m_vec3Pos;
        // Only z changes here: the parent carries the point looked at, the camera its distance
        // from it.
        m_objCamera->position.z         = view.m_fLen;
        m_objZefa->position             = view.m_vec3Pos_Zefa;
        m_objZefa->scale                = vec3(view.m_fSca_Zefa);
        return;
    }
}
