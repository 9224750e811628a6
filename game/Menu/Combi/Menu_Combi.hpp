// The recipe book's scene.
#pragma once
#include "engine/Component.hpp"
#include "game/Menu/Combi/eCOMBI_SELECT_BUTTON.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"
#include "game/gameflow/zefaGameDef.hpp"

class task_CellFade;
class task_PrefabBuff;

class Menu_Combi : public Component {
public:
    // ---- What is played next (Menu_Combi_Play.cpp)

    // Writes the book's choice into the game's state. True: mini-games follow.
    static bool setGameInfo(eCOMBI_SELECT_BUTTON eChoice, RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub = RECIPE_NO_DEF::NONE);

    // Both fill the scratch recipe COMBI: with the chief steps of two recipes, or with all steps of one.
    static void MakeRecipeKoutei(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01);
    static void MakeRecipeKoutei_Hakken(RECIPE_NO_DEF eRecipeNo_Hakken);

    // ---- The window with the difficulty's three lamps (Menu_Combi_Diff.cpp)

    static Ref<Object> EntryDiff(MG_RANK_DEF eRank, Ref<task_PrefabBuff> prefabDiffIcon, Ref<Object> objOya, vec3 vec3Pos_Base,
                                 vec3 vec3Sca_Base);
    static void        ReleaseDiff(Ref<Object> obj) { destroy(obj); }

    static Ref<task_CellFade> SetDiffAnimIn(Ref<Object> obj);
    static Ref<task_CellFade> SetDiffAnimOut(Ref<Object> obj);
    static bool               IsDiffAnimEnd(Ref<task_CellFade> compCellFade);
};
