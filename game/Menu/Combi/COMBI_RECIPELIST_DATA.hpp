// What the recipe book lists, and what it shows.
#pragma once
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

struct COMBI_RECIPELIST_DATA {
    RECIPE_NO_DEF m_eRecipe        = RECIPE_NO_DEF::NONE;
    bool          m_bHakken        = false;    // under its cover until a quest discovers it
    bool          m_bHakkenNew     = false;    // ... which has just happened
    bool          m_bLoginBonus    = false;    // in its box until the stamp card is full
    bool          m_bLoginBonusNew = false;

    bool isNew() const { return m_bHakkenNew || m_bLoginBonusNew; }
    bool isPlaceholder() const { return (m_bHakken || m_bLoginBonus) && !isNew(); }
};

// The recipes, the partners of one of them; the sub-menu of a recipe, of a pair, of the customer's pair.
enum class eCM_TYPE { NONE, PAGE00, PAGE01, SUBMENU00, SUBMENU01, SUBMENU_PAPA, MAX };
