/*
 * Looks up how two recipes go together on one plate and builds that plate. Load_CombiTableFile,
 * Make_CombiTable, Get_CombiTable and Get_CombiLoadData build on one another in that order: text,
 * lines, the decoded cell of one pair, and a plan of which dish lies below, in which forms. The
 * plan then drives loading and Entry_RecipeFood_Combi, which hangs up to two Menu_RecipeFood
 * dishes under a new object. That object picks their forms in start() and moves the upper dish
 * onto the lower one's locator in frame(). The text and the table are static, so there is one of
 * each at a time.
 */
#include "game/Menu/RecipeResult/Menu_RecipeFood_Combi.hpp"
#include "engine/content/Check.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"

CONTENT(Menu_RecipeFood_Combi);

static constexpr RECIPE_NO_DEF NO_RECIPE = RECIPE_NO_DEF::NONE;

static std::string pathOfTable() { return _Vexa_Folder::MENU_COMBI + "Combi_RecipeData"; }

static const AskedFor s_table(AskedFor::TEXTS, [] { return AskedFor::Paths{pathOfTable()}; });

// ---- The table

// Empty lines count: a line's number is its recipe's.
static List<std::string> linesOf(std::string_view text)
{
    List<std::string> lines;
    while (!text.empty()) {
        // Without a further line break find_first_of gives npos, and min turns that into the rest
        // of the text.
        const size_t end = std::min(text.find_first_of("\r\n"), text.size());
        lines.emplace_back(text.substr(0, end));
        text.remove_prefix(end);
        // "\r\n" is one break, a lone '\r' or '\n' is one too: "a\r\n\nb" gives "a", "" and "b". A
        // break at the very end adds no extra line.
        if (!text.empty()) text.remove_prefix(text.starts_with("\r\n") ? 2 : 1);
    }
    return lines;
}

const TextFile* Menu_RecipeFood_Combi::Load_CombiTableFile()
{
    // A second call returns null although the text is there, so the caller keeps the first pointer
    // or releases before loading again.
    if (s_compTextAsset) {
        ktDebug::Warning("二重登録です。");
        return nullptr;
    }
    s_compTextAsset = ktFileIO::LoadText(pathOfTable());
    if (s_compTextAsset) return &s_compTextAsset;

    ktDebug::Warning("組み合わせテーブルが見つかりません！");
    return nullptr;
}

COMBI_DATA* Menu_RecipeFood_Combi::Make_CombiTable()
{
    if (s_clsCombiData) {
        ktDebug::Warning("二重登録です。");
        return nullptr;
    }
    // The lines are copies, so the table doesn't point into the text. The pointer returned below
    // is good until Release_CombiTableFile resets the table.
    s_clsCombiData = COMBI_DATA{.m_listStringData = linesOf(s_compTextAsset.text)};
    return &*s_clsCombiData;
}

void Menu_RecipeFood_Combi::Release_CombiTableFile()
{
    // Both are emptied, since Load_CombiTableFile and Make_CombiTable refuse to run while their
    // own is still filled.
    s_clsCombiData.reset();
    s_compTextAsset = ktFileIO::Release(s_compTextAsset);
}

// Line n holds the pairs (n, n + 1), (n, n + 2) and so on. Empty where the table has no whole cell.
static std::string_view cellOf(const List<std::string>& lines, int lower, int higher)
{
    constexpr size_t SIZE = Menu_RecipeFood_Combi::COMBI_SIZE_ONE;
    if (lower < 1 || size_t(lower) > lines.size()) return {};

    const std::string_view line  = lines[lower - 1];
    const size_t           begin = SIZE * size_t(higher - lower - 1);
    return begin + SIZE <= line.size() ? line.substr(begin, SIZE) : std::string_view();
}

static void decode(std::string_view cell, COMBI_DATA& table)
{
    // The caller reuses one table for many pairs, so the last pair's answer is wiped before any
    // early return.
    table.m_ePos      = eCOMBI_POS::NONE;
    table.m_iPatNo_00 = table.m_iPatNo_01 = 0;
    table.m_eResult                       = RESULT_PAPA::GOOD;
    if (cell.empty()) return;

    constexpr std::string_view LETTERS = "DEUVWSH";    // in the order of eCOMBI_POS
    const size_t               letter  = LETTERS.find(cell[0]);
    // The + 1 leaves room for NONE: 'U' is at index 2 and becomes eCOMBI_POS(3). An unknown letter
    // stays NONE and is reported.
    const eCOMBI_POS           pos     = letter == LETTERS.npos ? eCOMBI_POS::NONE : eCOMBI_POS(letter + 1);
    if (pos == eCOMBI_POS::NONE) ktDebug::Report("まだ対応できていないコードです。{}", cell[0]);

    // S carries no digits, H two and the other letters three: a pattern for each recipe and the
    // result. "U021" means patterns 0 and 2 with result 1.
    const std::string_view digits = cell.substr(1, pos == eCOMBI_POS::S ? 0 : pos == eCOMBI_POS::H ? 2 : 3);
    // The digits are checked before anything is stored, so a malformed cell counts as no
    // combination instead of a half-filled one.
    if (digits.find_first_not_of("0123456789") != digits.npos) return;
    if (digits.size() == 3 && digits[2] - '0' > int(RESULT_PAPA::BAD_ZERO)) return;

    table.m_ePos = pos;
    if (digits.size() >= 2) {
        table.m_iPatNo_00 = digits[0] - '0';
        table.m_iPatNo_01 = digits[1] - '0';
    }
    // S and H have no result digit and keep the GOOD set above.
    if (digits.size() == 3) table.m_eResult = RESULT_PAPA(digits[2] - '0');
}

void Menu_RecipeFood_Combi::Get_CombiTable(COMBI_DATA* clsCombiData, RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01)
{
    if (!clsCombiData) return;
    COMBI_DATA& table    = *clsCombiData;
    table.m_eRecipeNo_00 = eRecipeNo00;
    table.m_eRecipeNo_01 = eRecipeNo01;
    // Set before the early returns. They leave the patterns and the result of an earlier pair in
    // place, which Get_CombiLoadData doesn't read while the position is NONE.
    table.m_ePos         = eCOMBI_POS::NONE;
    if (eRecipeNo00 == NO_RECIPE || eRecipeNo01 == NO_RECIPE) return;
    if (eRecipeNo00 == eRecipeNo01) return ktDebug::Warning("同じレシピ番号はダメです。{}:{}", eRecipeNo00, eRecipeNo01);

    table.m_eRecipeNo_00 = std::min(eRecipeNo00, eRecipeNo01);
    table.m_eRecipeNo_01 = std::max(eRecipeNo00, eRecipeNo01);
    decode(cellOf(table.m_listStringData, int(table.m_eRecipeNo_00), int(table.m_eRecipeNo_01)), table);
}

COMBI_LOAD_DATA Menu_RecipeFood_Combi::Get_CombiLoadData(const COMBI_DATA* clsCombiData)
{
    using enum eCOMBI_POS;
    COMBI_LOAD_DATA load;
    if (!clsCombiData) return load;

    const COMBI_DATA& table = *clsCombiData;
    const eCOMBI_POS  pos   = table.m_ePos;
    load.m_eRecipe_Down     = table.m_eRecipeNo_00;
    // The same recipe twice means a single dish. A pair without a table entry still gets both
    // recipes here, but with default patterns.
    load.m_eRecipe_Up       = table.m_eRecipeNo_01 == table.m_eRecipeNo_00 ? NO_RECIPE : table.m_eRecipeNo_01;
    if (pos == NONE) return load;

    load.m_iPatNo_Down = table.m_iPatNo_00;
    load.m_iPatNo_Up   = table.m_iPatNo_01;
    load.m_eResult     = table.m_eResult;
    // U, V and W put the higher recipe number below. Recipe and pattern are swapped together so
    // that each pattern stays with its dish: (3, 12) with "V021" gives 12 in pattern 2 below and 3
    // in pattern 0 above, on the locator.
    if (pos == U || pos == V || pos == W) {
        std::swap(load.m_eRecipe_Down, load.m_eRecipe_Up);
        std::swap(load.m_iPatNo_Down, load.m_iPatNo_Up);
    }
    load.m_bDown_Up    = pos == U || pos == V;
    load.m_bUseLocator = pos == E || pos == V;
    load.m_bUp_Base00  = pos == W;
    load.m_bSpecial    = pos == S;
    load.m_bHakken     = pos == H;
    // For H the two digits are not patterns but one recipe number: 0 and 7 make 7.
    if (load.m_bHakken) load.m_eHakkenRecipeNo = Chg_RecipeNo::GetRecipeEnumNo(10 * table.m_iPatNo_00 + table.m_iPatNo_01);
    return load;
}

// ---- Making a plate

void Menu_RecipeFood_Combi::Load_RecipeFood_Combi(const COMBI_LOAD_DATA& clsCombiLoad, Files& objFile_Main, Files& objFile_Sub)
{
    // An H pair is replaced by the one dish it leads to, so only the main list is loaded.
    if (clsCombiLoad.m_bHakken) Load_RecipeFood_Combi(clsCombiLoad.m_eHakkenRecipeNo, objFile_Main, NO_RECIPE, objFile_Sub);
    else Load_RecipeFood_Combi(clsCombiLoad.m_eRecipe_Down, objFile_Main, clsCombiLoad.m_eRecipe_Up, objFile_Sub);
}

void Menu_RecipeFood_Combi::Load_RecipeFood_Combi(RECIPE_NO_DEF eRecipe_Main, Files& objFile_Main, RECIPE_NO_DEF eRecipe_Sub,
                                                  Files& objFile_Sub)
{
    if (eRecipe_Main != NO_RECIPE) Menu_RecipeFood::Load_RecipeFood(eRecipe_Main, objFile_Main);
    if (eRecipe_Sub != NO_RECIPE) Menu_RecipeFood::Load_RecipeFood(eRecipe_Sub, objFile_Sub);
}

void Menu_RecipeFood_Combi::Release_CombiFile(Files& objFile_Main, Files& objFile_Sub)
{
    Menu_RecipeFood::Release_RecipeFoodFile(objFile_Main);
    Menu_RecipeFood::Release_RecipeFoodFile(objFile_Sub);
}

Ref<Menu_RecipeFood_Combi> Menu_RecipeFood_Combi::Entry_RecipeFood_Combi(const COMBI_LOAD_DATA& clsCombiLoad, const Files& objFile_Main,
                                                                         const Files& objFile_Sub, Ref<Object> objOya)
{
    const COMBI_LOAD_DATA& load = clsCombiLoad;
    // Patterns are passed as 0 here, because the plan's pattern fields hold the digits of the
    // recipe number.
    if (load.m_bHakken)
        return Entry_RecipeFood_Combi(load.m_eHakkenRecipeNo, objFile_Main, 0, NO_RECIPE, objFile_Sub, 0, load.m_bUseLocator,
                                      load.m_bUp_Base00, objOya);
    return Entry_RecipeFood_Combi(load.m_eRecipe_Down, objFile_Main, load.m_iPatNo_Down, load.m_eRecipe_Up, objFile_Sub, load.m_iPatNo_Up,
                                  load.m_bUseLocator, load.m_bUp_Base00, objOya);
}

Ref<Menu_RecipeFood_Combi> Menu_RecipeFood_Combi::Entry_RecipeFood_Combi(RECIPE_NO_DEF eRecipe_Main, const Files& objFile_Main,
                                                                         int iPatNo_Main, RECIPE_NO_DEF eRecipe_Sub,
                                                                         const Files& objFile_Sub, int iPatNo_Sub, bool bUseLocator,
                                                                         bool bUp_Base00, Ref<Object> objOya)
{
    const std::string name =
        fmt::format("CombiOya_{:03}_{:03}", Chg_RecipeNo::GetRecipeTrueNo(eRecipe_Main), Chg_RecipeNo::GetRecipeTrueNo(eRecipe_Sub));

    // Before its dishes, so that it starts first: they start with their variants chosen.
    const Ref<Menu_RecipeFood_Combi> plate = newObject(name, objOya)->add<Menu_RecipeFood_Combi>();
    plate->m_iFoodPatNo_Main               = iPatNo_Main;
    plate->m_bUseLocator                   = bUseLocator;
    if (eRecipe_Main != NO_RECIPE) {
        // The lower dish gets true for bFoodDown and with it the plate and the steam; the upper
        // one below gets false. If a template has not loaded, its members stay empty and the plate
        // is returned all the same.
        plate->m_objMain = Menu_RecipeFood::Entry_RecipeFood(objFile_Main, plate->object, iPatNo_Main, true, false);
        if (plate->m_objMain) plate->m_compMenu_Main = plate->m_objMain->need<Menu_RecipeFood>();
    }
    if (eRecipe_Sub != NO_RECIPE) {
        plate->m_iFoodPatNo_Sub = iPatNo_Sub;
        plate->m_objSub         = Menu_RecipeFood::Entry_RecipeFood(objFile_Sub, plate->object, iPatNo_Sub, false, bUp_Base00);
        if (plate->m_objSub) plate->m_compMenu_Sub = plate->m_objSub->need<Menu_RecipeFood>();
    }
    return plate;
}

// ---- The plate

List<Ref<Menu_RecipeFood>> Menu_RecipeFood_Combi::dishes() const
{
    List<Ref<Menu_RecipeFood>> there;
    for (const Ref<Menu_RecipeFood>& dish : {m_compMenu_Main, m_compMenu_Sub})
        if (dish) there.push_back(dish);
    return there;
}

void Menu_RecipeFood_Combi::start()
{
    // Runs before the dishes' own start(), which takes the food's full scale from the form chosen
    // here.
    for (const Ref<Menu_RecipeFood>& dish : dishes()) dish->Set_RecipeFood();
}

void Menu_RecipeFood_Combi::frame()
{
    if (m_iProc != LAY_UPPER_DISH) return;
    // Waits until start() has chosen the forms, since GetObj_Pos() is empty before that. If the
    // form has no locator, SetObj_Oya ignores the empty parent and the dish stays directly under
    // the plate.
    if (m_compMenu_Main && m_compMenu_Sub && m_bUseLocator) m_compMenu_Sub->SetObj_Oya(m_compMenu_Main->GetObj_Pos());
    m_iProc = LAID;
}

void Menu_RecipeFood_Combi::Set_CombiObj(int iPatNo_Main, int iPatNo_Sub, bool bUseLocator, bool bUp_Base00)
{
    m_iFoodPatNo_Main = iPatNo_Main;
    m_iFoodPatNo_Sub  = iPatNo_Sub;
    m_bUseLocator     = bUseLocator;
    // The lower dish comes first, because its new form supplies the locator read further down.
    // bUp_Base00 has no effect on it: chooseVariant looks at m_bFoodDown first.
    if (m_compMenu_Main) m_compMenu_Main->Set_RecipeFood(m_iFoodPatNo_Main, bUp_Base00);
    if (!m_compMenu_Sub) return;

    m_compMenu_Sub->Set_RecipeFood(m_iFoodPatNo_Sub, bUp_Base00);

    // Also where the new variant has no locator: on the old one, which is hidden now, the dish would vanish.
    const Ref<Object> locator = m_bUseLocator && m_compMenu_Main ? m_compMenu_Main->GetObj_Pos() : Ref<Object>();
    m_compMenu_Sub->SetObj_Oya(locator ? locator : Ref<Object>(object));
}

void Menu_RecipeFood_Combi::Release_CombiObj()
{
    // The upper dish goes first, as it may hang under the lower one's locator. The last step
    // destroys this component's own object, so the plate must not be used afterwards.
    Menu_RecipeFood::Release_RecipeFood(m_objSub);
    Menu_RecipeFood::Release_RecipeFood(m_objMain);
    destroy(object);
}

void Menu_RecipeFood_Combi::SetObj_FoodEatPer_Effect(float fPerNow, float fPerMax)
{
    // The upper dish has no steam, so its effect type is NONE and the call does nothing there.
    for (const Ref<Menu_RecipeFood>& dish : dishes()) dish->SetObj_FoodEatPer_Effect(fPerNow, fPerMax);
}

void Menu_RecipeFood_Combi::SetActive_Food(bool bOnOff)
{
    for (const Ref<Menu_RecipeFood>& dish : dishes())
        for (const Ref<Object>& part : {dish->GetObj_Food(), dish->GetObj_Effect()})
            if (part) part->setActive(bOnOff);
}

bool Menu_RecipeFood_Combi::IsHit_Kitchen() const
{
    // False when neither dish was made, as any_of finds nothing in an empty list.
    return std::ranges::any_of(dishes(), [](const Ref<Menu_RecipeFood>& dish) { return dish->IsHit_Kitchen(); });
}

void Menu_RecipeFood_Combi::SetLayer(eSYS_LAYER_DEF eLayer_Food, eSYS_LAYER_DEF eLayer_Tool, eSYS_LAYER_DEF eLayer_Effect)
{
    const auto putOn = [](Ref<Object> tree, eSYS_LAYER_DEF layer) {
        // Walks the whole tree, so that nested parts get the layer too; a part the dish doesn't
        // have is skipped.
        if (tree) tree->forTree([&](Object& part) { part.layer = int(layer); });
    };
    for (const Ref<Menu_RecipeFood>& dish : dishes()) {
        putOn(dish->GetObj_Food(), eLayer_Food);
        putOn(dish->GetObj_Tool(), eLayer_Tool);
        putOn(dish->GetObj_Effect(), eLayer_Effect);
    }
}
