// A recipe's finished dish. Its template has several forms of it: Base_0 is the dish as it is served alone, the other Base_n share
// their plate, and the Up_n lie on another dish. One dish to look at:
//
//     Menu_RecipeFood::Load_RecipeFood(recipe, m_objFile_Array);
//     m_objDish = Menu_RecipeFood::Entry_RecipeFood(m_objFile_Array, holder);    // 26 to 32 wide, its plate's foot at 0
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/eff_PT_Smoke_00.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

NAMED_ENUM(RECIPE_FOOD_EFF, NONE, SMOKE)

class Menu_RecipeFood : public Component {
public:
    _ePPT_SMOKE_00_TYPE_DEF SMOKE_TYPE = _ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_WHITE;

    Template<> m_prefab_Effect;    // a hot dish's steam
    vec3       m_vec3Pos_Eff{0}, m_vec3Rot_Eff{0}, m_vec3Sca_Eff{1};

    static void Load_RecipeFood(RECIPE_NO_DEF eRecipeNo, List<Template<>>& objFileData_Array);
    static void Release_RecipeFoodFile(List<Template<>>& objFileData_Array);
    static void Release_RecipeFood(Ref<Object> objFood) { destroy(objFood); }
    static bool isFoodFile(RECIPE_NO_DEF) { return true; }

    // None when the template has not loaded. The first form leaves the choice of a variant to Set_RecipeFood.
    static Ref<Object> Entry_RecipeFood(const List<Template<>>& objFileData_Array, Ref<Object> objOya, int iFoodPatNo, bool bFoodDown,
                                        bool bUp_Base00);
    static Ref<Object> Entry_RecipeFood(const List<Template<>>& objFileData_Array, Ref<Object> objOya);

    void created() override;
    void start() override;
    void contactBegan(const Contact& contact) override;
    void contactEnded(const Contact& contact) override;

    void Set_RecipeFood();
    void Set_RecipeFood(int iFoodPatNo, bool bUp_Base00);
    void SetObj_Oya(Ref<Object> objOya);

    Ref<Object> GetObj_Food() const { return m_objFood; }
    Ref<Object> GetObj_Tool() const { return m_objTool; }
    Ref<Object> GetObj_Effect() const { return m_objEffect; }
    Ref<Object> GetObj_Pos() const { return m_objPos; }    // where another dish may lie

    void SetObj_FoodEatPer(float fPer);
    void SetObj_FoodEatPer_Effect(float fPerNow, float fPerMax);    // the steam thins out
    bool IsHit_Kitchen() const { return m_bHit_Kitchen; }

private:
    Ref<Object> chooseVariant() const;
    void        entryEffect();

    List<Ref<Object>> m_listObjBase, m_listObjUp;
    int               m_iFoodPatNo = 0;
    bool              m_bFoodDown  = true;     // the lower or only dish: it has the plate and the steam
    bool              m_bUp_Base00 = false;    // as an upper dish it keeps its own form

    Ref<Object>     m_objFood, m_objTool, m_objPos, m_objEffect;
    vec3            m_vec3Sca{1};    // of the food before the first bite
    RECIPE_FOOD_EFF m_eEffect_Type = RECIPE_FOOD_EFF::NONE;
    bool            m_bHit_Kitchen = false;
};
