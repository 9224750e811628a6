// How recipes open: with their pack, one by one through the login bonus, or discovered as a quest's reward.
#pragma once
#include "game/gameflow/Table/GameSecret_PackTbl.hpp"

struct GameSecret {
    static constexpr GAME_SECRET_PACK LOGINBONUS_PACK = GAME_SECRET_PACK::_999;
    static inline bool                DEBUG_LOG       = false;

    static void InitSecret();    // opens every pack but that of the login bonus
    static void Set_RecipeOpen(GAME_SECRET_PACK ePack);
    static bool Is_PackOpen(GAME_SECRET_PACK ePack);
    static int  Get_PackOpenCnt();    // the first one does not count

    static int           GetLoginBounsCnt();    // so many recipes the login bonus may give
    static bool          IsLoginBouns(int iCount);
    static RECIPE_NO_DEF Get_LoginBonus_RecipeOpen();    // the next one, or NONE
    static void          Set_LoginBonus_RecipeOpen(RECIPE_NO_DEF eRecipeNo);

    static bool          Is_HakkennRecipe(RECIPE_NO_DEF eRecipeNo);    // it is hidden until a quest discovers it
    static RECIPE_NO_DEF Get_Quest_RecipeOpen();                       // the next one, or NONE
    static void          Set_Quest_RecipeOpen(RECIPE_NO_DEF eRecipeNo);

    static bool IsInBook(RECIPE_NO_DEF eRecipeNo);    // two get their place on its pages only when they can be cooked

    // Rows of the pack table; none where there is no such row.
    static const GAME_SECRET_TBL* Get_Secret(RECIPE_NO_DEF eRecipeNo);
    static const GAME_SECRET_TBL* Get_SecretTbl(GAME_SECRET_PACK ePack, int iIndex);          // in the table's order
    static const GAME_SECRET_TBL* Get_SecretTbl_Entry(GAME_SECRET_PACK ePack, int iIndex);    // in the order of opening, from 0
    static const GAME_SECRET_TBL* Get_HakkenTbl(GAME_SECRET_PACK ePack);
    static int                    Get_SecretTblMax() { return int(getSecretTbl().size()); }
    static int                    Get_SecretTblMax(GAME_SECRET_PACK ePack);
    static int                    Get_SecretTblMax_Def(GAME_SECRET_PACK ePack) { return Get_SecretTblMax(ePack) - 1; }

    static std::span<const GAME_SECRET_TBL>            getSecretTbl() { return GameSecret_PackTbl::s_clsGameSecret_Array; }
    static std::span<const GAME_SECRET_LOGINBONUS_TBL> getSecretLoginBonusTbl()
    {
        return GameSecret_PackTbl::s_clsGameSecret_LoginBonus_Array;
    }
};
