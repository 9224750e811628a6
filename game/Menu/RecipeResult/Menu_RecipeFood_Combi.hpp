// How the dishes of two recipes make one plate. A single recipe goes the same way, with NONE as its second.
//
//     Load_CombiTableFile();                                   // when the scene is created
//     m_clsCombiData = Make_CombiTable();
//     Get_CombiTable(m_clsCombiData, main, second);
//     m_clsCombiLoad = Get_CombiLoadData(m_clsCombiData);
//     Load_RecipeFood_Combi(m_clsCombiLoad, mainFile, subFile);
//     Entry_RecipeFood_Combi(m_clsCombiLoad, mainFile, subFile, parent);
//     Release_CombiTableFile();                                // when it is destroyed
#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include <optional>

class Menu_RecipeFood;

// A cell's letter. D, E: the recipe with the lower number lies below; U, V, W: the other one. E, V: the upper dish sits on the lower
// one's locator. W: it keeps its own form. S: a special pair. H: together they are a third recipe.
NAMED_ENUM(eCOMBI_POS, NONE, D, E, U, V, W, S, H, MAX)

// The plating table, and what was last looked up in it. 00 is the recipe with the lower number.
struct COMBI_DATA {
    List<std::string> m_listStringData;

    eCOMBI_POS    m_ePos         = eCOMBI_POS::NONE;
    int           m_iPatNo_00    = 0;
    int           m_iPatNo_01    = 0;
    RESULT_PAPA   m_eResult      = RESULT_PAPA::NONE;    // how well the two dishes go together
    RECIPE_NO_DEF m_eRecipeNo_00 = RECIPE_NO_DEF::NONE;
    RECIPE_NO_DEF m_eRecipeNo_01 = RECIPE_NO_DEF::NONE;
};

// What to load for one plate, and how to lay it.
struct COMBI_LOAD_DATA {
    RECIPE_NO_DEF m_eRecipe_Down = RECIPE_NO_DEF::NONE;
    int           m_iPatNo_Down  = 0;
    RECIPE_NO_DEF m_eRecipe_Up   = RECIPE_NO_DEF::NONE;
    int           m_iPatNo_Up    = 0;

    bool m_bDown_Up    = false;    // the recipe with the higher number lies below
    bool m_bUseLocator = false;
    bool m_bUp_Base00  = false;
    bool m_bSpecial    = false;
    bool m_bHakken     = false;

    RECIPE_NO_DEF m_eHakkenRecipeNo = RECIPE_NO_DEF::NONE;
    RESULT_PAPA   m_eResult         = RESULT_PAPA::GOOD;
};

class Menu_RecipeFood_Combi : public Component {
public:
    using Files = List<Template<>>;    // one slot

    static constexpr size_t COMBI_SIZE_ONE = 4;    // characters of a cell

    // One scene owns the table at a time: a second load or build is refused and gives none.
    static const TextFile* Load_CombiTableFile();
    static COMBI_DATA*     Make_CombiTable();    // valid until it is released
    static void            Release_CombiTableFile();

    // What cannot be read counts as position NONE and result GOOD.
    static void            Get_CombiTable(COMBI_DATA* clsCombiData, RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01);
    static COMBI_LOAD_DATA Get_CombiLoadData(const COMBI_DATA* clsCombiData);

    static void Load_RecipeFood_Combi(const COMBI_LOAD_DATA& clsCombiLoad, Files& objFile_Main, Files& objFile_Sub);
    static void Load_RecipeFood_Combi(RECIPE_NO_DEF eRecipe_Main, Files& objFile_Main, RECIPE_NO_DEF eRecipe_Sub, Files& objFile_Sub);
    static void Release_CombiFile(Files& objFile_Main, Files& objFile_Sub);

    static Ref<Menu_RecipeFood_Combi> Entry_RecipeFood_Combi(const COMBI_LOAD_DATA& clsCombiLoad, const Files& objFile_Main,
                                                             const Files& objFile_Sub, Ref<Object> objOya);
    static Ref<Menu_RecipeFood_Combi> Entry_RecipeFood_Combi(RECIPE_NO_DEF eRecipe_Main, const Files& objFile_Main, int iPatNo_Main,
                                                             RECIPE_NO_DEF eRecipe_Sub, const Files& objFile_Sub, int iPatNo_Sub,
                                                             bool bUseLocator, bool bUp_Base00, Ref<Object> objOya);

    void start() override;
    void frame() override;

    void        Set_CombiObj(int iPatNo_Main, int iPatNo_Sub, bool bUseLocator, bool bUp_Base00);
    void        Release_CombiObj();
    Ref<Object> GetObj_Main() const { return m_objMain; }
    void        SetObj_FoodEatPer_Effect(float fPerNow, float fPerMax);
    void        SetActive_Food(bool bOnOff);    // the plate stays
    bool        IsHit_Kitchen() const;
    void        SetLayer(eSYS_LAYER_DEF eLayer_Food, eSYS_LAYER_DEF eLayer_Tool, eSYS_LAYER_DEF eLayer_Effect);
    void        Set_Parent(Ref<Object> objOya) { object->setParent(objOya); }

private:
    enum : int { LAY_UPPER_DISH = 0, LAID = 80 };

    List<Ref<Menu_RecipeFood>> dishes() const;    // the lower one first

    static inline TextFile                  s_compTextAsset;
    static inline std::optional<COMBI_DATA> s_clsCombiData;

    int                  m_iProc = LAY_UPPER_DISH;
    Ref<Object>          m_objMain, m_objSub;
    Ref<Menu_RecipeFood> m_compMenu_Main, m_compMenu_Sub;
    int                  m_iFoodPatNo_Main = 0, m_iFoodPatNo_Sub = 0;
    bool                 m_bUseLocator = false;
};
