/*
 * Decides which recipes are open, and in what order they were opened, from the fixed pack table
 * and the record in zefaGameInfo. It keeps no progress itself. For the login bonus and for quests
 * a Get method only picks the next recipe, and the matching Set method writes it to the record.
 * The opening numbers given by packs and by the login bonus continue one common count, which the
 * search for quests later walks through.
 */
#include "game/gameflow/GameSecret.hpp"

#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"

// ---- Packs

void GameSecret::InitSecret()
{
    // Goes through the packs by their enum values, so the packs to be opened must stand before
    // LOGINBONUS_PACK there.
    for (int pack = int(GAME_SECRET_PACK::_000); pack < int(LOGINBONUS_PACK); ++pack) Set_RecipeOpen(GAME_SECRET_PACK(pack));
}

void GameSecret::Set_RecipeOpen(GAME_SECRET_PACK ePack)
{
    if (ePack == GAME_SECRET_PACK::NONE) return;
    // Read once, before the loop: recipes opened by the loop itself could otherwise shift the
    // later numbers. With 4 open, pack _001 gives _002 (place 1) the number 5 and _024 (place 4)
    // the number 8, whatever the table's order.
    const int openBefore = zefaGameInfo::getRecipeOpenCnt();
    for (const GAME_SECRET_TBL& row : getSecretTbl())
        if (row.m_ePackNo == ePack) zefaGameInfo::recipeOpenCntl(row.m_eRecipeNo, openBefore + row.m_sEntryNo);
}

// A pack without rows counts as open, as nothing speaks against it.
bool GameSecret::Is_PackOpen(GAME_SECRET_PACK ePack)
{
    for (const GAME_SECRET_TBL& row : getSecretTbl())
        if (row.m_ePackNo == ePack && !zefaGameInfo::IsRecipeOpenCntl(row.m_eRecipeNo)) return false;
    return true;
}

int GameSecret::Get_PackOpenCnt()
{
    int count = 0;
    for (int pack = int(GAME_SECRET_PACK::_001); pack < int(GAME_SECRET_PACK::MAX); ++pack) count += Is_PackOpen(GAME_SECRET_PACK(pack));
    return count;
}

// ---- The login bonus

int GameSecret::GetLoginBounsCnt()
{
    int count = 0;
    // Each open pack adds its share: with _000 and _001 open it is 2 + 1 = 3.
    for (const GAME_SECRET_LOGINBONUS_TBL& row : getSecretLoginBonusTbl())
        if (Is_PackOpen(row.m_ePackNo)) count += row.m_sEntryNo;
    return count;
}

bool GameSecret::IsLoginBouns(int iCount)
{
    const int withinReach = GetLoginBounsCnt();
    if (DEBUG_LOG) ktDebug::Report("ログインボーナス取得情報：{}:{}", iCount, withinReach);
    return withinReach >= iCount;
}

RECIPE_NO_DEF GameSecret::Get_LoginBonus_RecipeOpen()
{
    // Only the first recipe not yet open is considered, so none is skipped. With _011 and _014
    // open the next is _020 in place 3, which needs a reach of 3. The places must run from 1
    // without a gap, or the search ends early.
    for (int index = 0; const GAME_SECRET_TBL* const row = Get_SecretTbl_Entry(LOGINBONUS_PACK, index); ++index)
        if (!zefaGameInfo::IsRecipeOpenCntl(row->m_eRecipeNo)) return IsLoginBouns(index + 1) ? row->m_eRecipeNo : RECIPE_NO_DEF::NONE;
    return RECIPE_NO_DEF::NONE;
}

// Does not test the reach itself; that is done in Get_LoginBonus_RecipeOpen(), whose result
// belongs here.
void GameSecret::Set_LoginBonus_RecipeOpen(RECIPE_NO_DEF eRecipeNo)
{
    if (eRecipeNo != RECIPE_NO_DEF::NONE) zefaGameInfo::recipeOpenCntl(eRecipeNo, zefaGameInfo::getRecipeOpenCnt() + 1);
}

// ---- Discoveries

bool GameSecret::Is_HakkennRecipe(RECIPE_NO_DEF eRecipeNo)
{
    const GAME_SECRET_TBL* const row = Get_Secret(eRecipeNo);
    return row && row->m_bHakken;
}

RECIPE_NO_DEF GameSecret::Get_Quest_RecipeOpen()
{
    // Follows the order of opening, so the discovery whose pack opened first comes first. The
    // first number without a recipe ends the search, so the numbers must have no gaps.
    for (int number = 1; number <= zefaSaveData::RECIPE_SECRETMAX; ++number) {
        const RECIPE_NO_DEF recipe = zefaGameInfo::searchRecipeOpenFlgNo(number);
        if (recipe == RECIPE_NO_DEF::NONE) break;
        if (Is_HakkennRecipe(recipe) && !zefaGameInfo::IsRecipeOpenCntlEx(recipe)) return recipe;
    }
    return RECIPE_NO_DEF::NONE;
}

void GameSecret::Set_Quest_RecipeOpen(RECIPE_NO_DEF eRecipeNo)
{
    if (eRecipeNo == RECIPE_NO_DEF::NONE) return;
    // A second call for the same recipe leaves the record as it is.
    if (zefaGameInfo::IsRecipeOpenCntlEx(eRecipeNo)) return ktDebug::Warning("もうクエストレシピゲット済み！{}", nameOf(eRecipeNo));

    zefaGameInfo::recipeOpenCntl_Quest(eRecipeNo);
    if (DEBUG_LOG) ktDebug::Report("クエストレシピゲット！{}", nameOf(eRecipeNo));
}

bool GameSecret::IsInBook(RECIPE_NO_DEF eRecipeNo)
{
    if (eRecipeNo == RECIPE_NO_DEF::_011 || eRecipeNo == RECIPE_NO_DEF::_052) return zefaGameInfo::IsRecipeOpenCntlEx(eRecipeNo);
    return eRecipeNo != RECIPE_NO_DEF::NONE && Get_Secret(eRecipeNo);    // the record has room for more than there are
}

// ---- Rows

const GAME_SECRET_TBL* GameSecret::Get_Secret(RECIPE_NO_DEF eRecipeNo)
{
    for (const GAME_SECRET_TBL& row : getSecretTbl())
        if (row.m_eRecipeNo == eRecipeNo) return &row;
    return nullptr;
}

const GAME_SECRET_TBL* GameSecret::Get_SecretTbl(GAME_SECRET_PACK ePack, int iIndex)
{
    // The index counts down only on rows of this pack, because && tests the pack first. For pack
    // _001, index 2 gives _024, the third in the table, while Get_SecretTbl_Entry() gives _036,
    // which has place 3.
    for (const GAME_SECRET_TBL& row : getSecretTbl())
        if (row.m_ePackNo == ePack && iIndex-- == 0) return &row;
    return nullptr;
}

const GAME_SECRET_TBL* GameSecret::Get_SecretTbl_Entry(GAME_SECRET_PACK ePack, int iIndex)
{
    for (const GAME_SECRET_TBL& row : getSecretTbl())
        if (row.m_ePackNo == ePack && row.m_sEntryNo == iIndex + 1) return &row;
    return nullptr;
}

// The login bonus's pack has no discovery, so callers must expect nullptr.
const GAME_SECRET_TBL* GameSecret::Get_HakkenTbl(GAME_SECRET_PACK ePack)
{
    for (const GAME_SECRET_TBL& row : getSecretTbl())
        if (row.m_ePackNo == ePack && row.m_bHakken) return &row;
    return nullptr;
}

int GameSecret::Get_SecretTblMax(GAME_SECRET_PACK ePack)
{
    return int(std::ranges::count(getSecretTbl(), ePack, &GAME_SECRET_TBL::m_ePackNo));
}
