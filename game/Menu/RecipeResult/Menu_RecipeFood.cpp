/*
 * Makes the object of a finished dish from its loaded template and shows one of the forms the
 * template holds. created() sorts the children into Base and Up forms by name; Set_RecipeFood()
 * shows one, hides the rest and remembers its food, plate and locator for the getters and the
 * eating methods. A form should be chosen before start(), which notes the food's full scale and
 * gives a lower dish its steam.
 */
#include "game/Menu/RecipeResult/Menu_RecipeFood.hpp"
#include "engine/content/Check.hpp"
#include "engine/physics/Physics.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include <charconv>

CONTENT(Menu_RecipeFood, SMOKE_TYPE, m_prefab_Effect, m_vec3Pos_Eff, m_vec3Rot_Eff, m_vec3Sca_Eff);

static constexpr std::string_view KITCHEN_COLLIDER = "TouchCollider_Kitchen";

// Both the list in s_dishes and Load_RecipeFood take their paths from here, so they name the same
// files. True number 7 gives "RResult_007".
static std::string pathOfDish(RECIPE_NO_DEF recipe)
{
    return _Vexa_Folder::MENU_RECIPE_RESULT + fmt::format("RResult_{:03}", Chg_RecipeNo::GetRecipeTrueNo(recipe));
}

static const AskedFor s_dishes(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    // The upper bound is included; a recipe beyond _059 is listed only once this bound is raised.
    for (int recipe = int(RECIPE_NO_DEF::_001); recipe <= int(RECIPE_NO_DEF::_059); ++recipe)
        paths.push_back(pathOfDish(RECIPE_NO_DEF(recipe)));
    return paths;
});

// "Base_01" and "Base_1_wide" are pattern 1; a name without a number is no pattern.
static Ref<Object> variantOf(const List<Ref<Object>>& variants, int pattern)
{
    for (const Ref<Object>& variant : variants) {
        const std::string_view name = variant->name;
        const size_t           mark = name.find('_');
        if (mark == name.npos) continue;

        // In "Base_1_wide" the marks are at 4 and 6, which leaves one character, "1". In "Base_01"
        // there is no second mark; the length becomes huge and substr cuts it at the end, leaving
        // "01".
        const std::string_view digits = name.substr(mark + 1, name.find('_', mark + 1) - mark - 1);
        int                    number = 0;
        const auto [end, error]       = std::from_chars(digits.data(), digits.data() + digits.size(), number);
        // The number must fill the whole part, so "Base_1a" is no match. Of two forms with the
        // same number the first child wins.
        if (error == std::errc() && end == digits.data() + digits.size() && number == pattern) return variant;
    }
    return {};
}

void Menu_RecipeFood::Load_RecipeFood(RECIPE_NO_DEF eRecipeNo, List<Template<>>& objFileData_Array)
{
    ktFileIO::LoadObject({pathOfDish(eRecipeNo)}, objFileData_Array);
}

void Menu_RecipeFood::Release_RecipeFoodFile(List<Template<>>& objFileData_Array) { ktFileIO::ReleaseObject(objFileData_Array); }

Ref<Object> Menu_RecipeFood::Entry_RecipeFood(const List<Template<>>& objFileData_Array, Ref<Object> objOya, int iFoodPatNo, bool bFoodDown,
                                              bool bUp_Base00)
{
    if (objFileData_Array.empty() || !objFileData_Array[0]) return {};

    const Ref<Object> dish = copy(objFileData_Array[0], objOya, vec3(0));
    dish->scale            = vec3(1);

    // start() reads m_bFoodDown to decide on the steam, so these are set straight after copying.
    const Ref<Menu_RecipeFood> food = dish->need<Menu_RecipeFood>();
    food->m_iFoodPatNo              = iFoodPatNo;
    food->m_bFoodDown               = bFoodDown;
    food->m_bUp_Base00              = bUp_Base00;
    return dish;
}

Ref<Object> Menu_RecipeFood::Entry_RecipeFood(const List<Template<>>& objFileData_Array, Ref<Object> objOya)
{
    // No form is chosen on this path: the template's own visibility stays, and m_objFood stays
    // empty, so SetObj_FoodEatPer does nothing until Set_RecipeFood is called.
    const Ref<Object> dish = Entry_RecipeFood(objFileData_Array, objOya, 0, true, false);
    if (!dish) return {};

    const Ref<Object> plate                  = dish->find("Re_tool");
    dish->need<Menu_RecipeFood>()->m_objTool = plate;
    if (plate) plate->setActive(true);
    return dish;
}

void Menu_RecipeFood::created()
{
    for (const Ref<Object>& child : object->children()) {
        // Without a '_' the whole name is the kind. A child called plain "Base" is therefore
        // listed and hidden with the others, but variantOf never picks it.
        const std::string_view kind = std::string_view(child->name).substr(0, child->name.find('_'));
        if (kind == "Base") m_listObjBase.push_back(child);
        if (kind == "Up") m_listObjUp.push_back(child);
    }
}

void Menu_RecipeFood::start()
{
    // A trigger on a kinematic body without gravity: the dish reports contacts but is neither
    // pushed nor pulled down.
    object->need<Collider>()->isTrigger = true;

    const Ref<Body> body = object->add<Body>();
    body->useGravity     = false;
    body->isKinematic    = true;

    if (m_objFood) m_vec3Sca = m_objFood->scale;
    if (m_bFoodDown) entryEffect();
}

void Menu_RecipeFood::entryEffect()
{
    if (!m_prefab_Effect) return;

    m_objEffect         = copy(m_prefab_Effect, object, m_vec3Pos_Eff);
    m_objEffect->angles = m_vec3Rot_Eff;
    m_objEffect->scale  = m_vec3Sca_Eff;

    const Ref<eff_PT_Smoke_00> smoke = m_objEffect->get<eff_PT_Smoke_00>();
    if (!smoke) return;
    smoke->SetStrength(SMOKE_TYPE, _ePPT_SMOKE_00_STRENGTH_DEF::_MIN);
    smoke->SetSimulationSpace(_ePT_SIMULATE_SPACE::_WORLD);
    smoke->SetLayer(eSYS_LAYER_DEF::eL_3D_01);
    // Set last, so SMOKE also means that the smoke component was found; SetObj_FoodEatPer_Effect
    // depends on that.
    m_eEffect_Type = RECIPE_FOOD_EFF::SMOKE;
}

void Menu_RecipeFood::contactBegan(const Contact& contact)
{
    if (contact.other && contact.other->name == KITCHEN_COLLIDER) m_bHit_Kitchen = true;
}

void Menu_RecipeFood::contactEnded(const Contact& contact)
{
    if (contact.other && contact.other->name == KITCHEN_COLLIDER) m_bHit_Kitchen = false;
}

// A lower dish takes Base_n and falls back to Base_1, then Base_0. An upper dish takes Base_0 if
// it keeps its own form, Base_1 or else Base_0 for pattern 0, and otherwise Up_n with Base_0 as
// fallback. So an upper dish with pattern 3 and no Up_3 warns and shows Base_0. Empty only if the
// fallback is missing too.
Ref<Object> Menu_RecipeFood::chooseVariant() const
{
    const Ref<Object> own    = variantOf(m_listObjBase, 0);
    const Ref<Object> second = variantOf(m_listObjBase, 1);
    const Ref<Object> usual  = second ? second : own;

    Ref<Object> wanted;
    if (m_bFoodDown) wanted = variantOf(m_listObjBase, m_iFoodPatNo);
    else if (m_bUp_Base00) wanted = own;
    else if (m_iFoodPatNo <= 0) wanted = usual;
    else wanted = variantOf(m_listObjUp, m_iFoodPatNo);
    if (wanted) return wanted;

    ktDebug::Warning("選択されたパターンデータがありません。{} : {}", object->name, m_iFoodPatNo);
    return m_bFoodDown ? usual : own;
}

void Menu_RecipeFood::Set_RecipeFood()
{
    if (m_listObjBase.empty()) return;

    for (const Ref<Object>& variant : m_listObjBase) variant->setActive(false);
    for (const Ref<Object>& variant : m_listObjUp) variant->setActive(false);
    // Cleared before the choice, so that the getters can't return parts of a form that is now
    // hidden.
    m_objPos = m_objFood = m_objTool = {};

    const Ref<Object> variant = chooseVariant();
    if (!variant) return;
    variant->setActive(true);
    m_objFood = variant->find("Re_food");
    m_objTool = variant->find("Re_tool");
    m_objPos  = variant->find("Pos_Sub_01");

    // A plate keeps its outline: without one, white china is lost on a pale cloth.
    if (m_objTool) m_objTool->setActive(m_bFoodDown);
}

void Menu_RecipeFood::Set_RecipeFood(int iFoodPatNo, bool bUp_Base00)
{
    m_iFoodPatNo = iFoodPatNo;
    m_bUp_Base00 = bUp_Base00;
    Set_RecipeFood();
}

void Menu_RecipeFood::SetObj_Oya(Ref<Object> objOya)
{
    if (!objOya) return;
    object->moveInto(objOya);
    // Placed after the move because these values are relative to the new parent: the dish ends up
    // exactly at its origin.
    object->position = vec3(0);
    object->angles   = vec3(0);
    object->scale    = vec3(1);
}

void Menu_RecipeFood::SetObj_FoodEatPer(float fPer)
{
    // Multiplies the noted full scale, not the present one, so repeated calls don't add up: 0.5 on
    // a scale of 2 gives 1 every time.
    if (m_objFood) m_objFood->scale = m_vec3Sca * fPer;
}

void Menu_RecipeFood::SetObj_FoodEatPer_Effect(float fPerNow, float fPerMax)
{
    if (m_eEffect_Type != RECIPE_FOOD_EFF::SMOKE || !m_objEffect || fPerMax <= 0) return;
    // 3 left of 4 gives 0.75. Negative rests become 0, and a maximum of 0 has already returned
    // before the division.
    m_objEffect->need<eff_PT_Smoke_00>()->SetMaxParticles(SMOKE_TYPE, std::max(fPerNow / fPerMax, 0.f));
}
