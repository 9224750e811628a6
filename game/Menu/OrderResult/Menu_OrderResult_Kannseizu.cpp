/*
 * Runs the dish through small steps counted by m_iProc. Entry() only hands a fresh copy its data,
 * start() builds the food from that and hides it, and frame() then carries out what the setters
 * ask for by changing m_iProc: lifting the lid, or bringing the food back whole. Each request ends
 * in IDLE, which the two end queries look for. Bites stand outside these steps and are laid over
 * the food, as it appears on screen, at the moment of the call.
 */
#include "game/Menu/OrderResult/Menu_OrderResult_Kannseizu.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Menu/OrderResult/Menu_RResult_Mask.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/kitchen/Menu_Window.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <limits>

// liftLid() takes element 2 of m_objCloche_Array, so the array needs at least three entries.
CONTENT(Menu_OrderResult_Kannseizu, m_objIcon_Oya, m_objCloche_FoodPos, filled(m_objCloche_Array, 3), m_objMask_Prefab);

// He eats from the top down.
// clang-format off
static constexpr FOOD_MOGU_TBL s_clsTblFoodMoguTbl_Array[] = {
    // place          turn
    {{   0, 200, 0}, {0, 0, 348.42f}},
    {{-160, 200, 0}, {0, 0, 351.1f}},
    {{ 160, 200, 0}, {0, 0,  28.45f}},
    {{ 160, 150, 0}, {0, 0, 341.5f}},
    {{   0, 150, 0}, {0, 0,   0}},
    {{-160, 150, 0}, {0, 0, 344.55f}},
    {{-160,  50, 0}, {0, 0,  20.05f}},
    {{   0,  50, 0}, {0, 0,  13.96f}},
    {{ 160,  50, 0}, {0, 0, 311.89f}},
    {{   0,   0, 0}, {0, 0,   0}},
    {{   0,   0, 0}, {0, 0,   0}},
};
// clang-format on

Ref<Menu_OrderResult_Kannseizu> Menu_OrderResult_Kannseizu::Entry(RECIPE_NO_DEF eRecipeNo, Template<> objPrefab,
                                                                  const COMBI_LOAD_DATA& clsCombiLoad,
                                                                  const Files&           objFileData_Kannseizu_Main,
                                                                  const Files& objFileData_Kannseizu_Sub, Ref<Object> objOya,
                                                                  vec3 vec3Pos_Food, vec3 vec3Rot_Food, vec3 vec3Sca_Food)
{
    const Ref<Object> made = copy(objPrefab, objOya, vec3(0));
    made->angles           = vec3(0);
    made->scale            = vec3(1);

    // start() builds the food from these fields, so they must all be set before it runs.
    const Ref<Menu_OrderResult_Kannseizu> dish    = made->need<Menu_OrderResult_Kannseizu>();
    dish->m_eRecipeNo                             = eRecipeNo;
    dish->m_clsCombiLoad                          = clsCombiLoad;
    dish->m_objFileData_Kannseizu_OrderResult     = objFileData_Kannseizu_Main;
    dish->m_objFileData_Kannseizu_OrderResult_Sub = objFileData_Kannseizu_Sub;
    dish->m_vec3Pos_Food                          = vec3Pos_Food;
    dish->m_vec3Rot_Food                          = vec3Rot_Food;
    dish->m_vec3Sca_Food                          = vec3Sca_Food;
    return dish;
}

void Menu_OrderResult_Kannseizu::start()
{
    // Place and size go to the whole cloche, while the turn goes to the food alone further down,
    // so the lid and the rest stay upright.
    m_objIcon_Oya->position = m_vec3Pos_Food;
    m_objIcon_Oya->scale    = m_vec3Sca_Food;
    m_objIcon_Oya->setActive(true);

    m_compCombi = Menu_RecipeFood_Combi::Entry_RecipeFood_Combi(m_clsCombiLoad, m_objFileData_Kannseizu_OrderResult,
                                                                m_objFileData_Kannseizu_OrderResult_Sub, m_objCloche_FoodPos);
    Set_FoodRot(m_vec3Rot_Food);
    m_compCombi->object->setActive(false);
    m_objMoguOya = newObject("Mogu_Oya", object);
}

void Menu_OrderResult_Kannseizu::frame()
{
    // A setter overwrites m_iProc whatever step is running, and the rest of that step is then
    // dropped. Wait for IDLE before asking for the next thing if its ending matters.
    switch (m_iProc) {
    case FIRST_FRAME: m_iProc = SET_LAYERS; break;
    case SET_LAYERS:
        setFoodLayer(true);
        m_iProc = IDLE;
        break;
    case LIFT_LID: liftLid(); break;
    case WAIT_LID:
        if (!countPast(m_fFrame, FRAME_CLOCHE_MOVE)) break;
        destroy(m_compMenuWindow);    // the dish goes on growing without it
        SoundManager::playSE(SE::CLOSE_MONEY_MOVE);
        // Set again here because a lid request made in the first frames replaces SET_LAYERS before
        // it has run.
        setFoodLayer(true);
        m_iProc = IDLE;
        break;
    case FADE_IN: fadeFoodIn(); break;
    case WAIT_FADE_IN:
        if (countPast(m_fFrame, FRAME_FOOD_IN)) m_iProc = IDLE;
        break;
    }
}

void Menu_OrderResult_Kannseizu::liftLid()
{
    const Ref<Object> lid = m_objCloche_Array[LID];
    // The fade below works on alpha, which an opaque shader would not show. Fade, leap and
    // WAIT_LID all last FRAME_CLOCHE_MOVE, so they end together.
    ktModel_Material::SetShaderAuto(lid, ktShader::GetShader(eSHADER_TYPE_DEF::eKT_UNLIT_TRANSPARENT));
    task_CellFade::EntryTask_Kill(lid, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, FRAME_CLOCHE_MOVE);
    task_ModelCircleJump::Entry(lid, VEC_POS_FUTA_OUT, FUTA_MOVE_JUMP_Y, FRAME_CLOCHE_MOVE, eCIRCLE_JUMP_DIR_U_Y, true)
        ->SetRotate(VEC_ROT_FUTA_OUT);
    SoundManager::playSE(SE::SE_KYOTSU_NABE_FUTAWOTORU);
    SoundManager::playSE(SE::ZEFA4_MGCOM_GETTIME);

    m_compCombi->object->setActive(true);
    m_compMenuWindow           = m_compCombi->object->add<Menu_Window>();
    m_compCombi->object->scale = {0, 0, 1};    // already in this frame's picture

    // Both waits share this counter, so whoever starts one must set it back to 0.
    m_fFrame = 0;
    m_iProc  = WAIT_LID;
}

// While it is eaten, the food has a camera of its own, from which the bites hide it. They leave its plate alone.
void Menu_OrderResult_Kannseizu::setFoodLayer(bool isEaten)
{
    using enum eSYS_LAYER_DEF;
    // spreadBites() measures only what lies on eL_3D_MGRESULT, so bites fit themselves to the food
    // only while this was last called with true.
    m_compCombi->SetLayer(isEaten ? eL_3D_MGRESULT : eL_DEFALUT, eL_DEFALUT, isEaten ? eL_3D_01 : eL_DEFALUT);
}

void Menu_OrderResult_Kannseizu::SetRecipeFood_Eat(bool bSeOn, int iFoodMoguCnt)
{
    // The table takes numbers 0 to 10, and any other is ignored. So is every bite after
    // SetFoodActive(), which destroys the parent of the bites.
    if (!m_objMoguOya || iFoodMoguCnt < 0 || iFoodMoguCnt >= std::ssize(s_clsTblFoodMoguTbl_Array)) return;

    const FOOD_MOGU_TBL& bite = s_clsTblFoodMoguTbl_Array[iFoodMoguCnt];
    // A fallback: the cloche's place on screen holds if spreadBites() finds no food to measure.
    m_objMoguOya->position    = vec3(vec2(ktModel_Matrix::Get_ScreenTranse(m_objIcon_Oya)), 0);
    spreadBites();
    Menu_RResult_Mask::EntryMask_Se(m_objMask_Prefab, m_objMoguOya, bSeOn, bite.m_vec3Pos, bite.m_vec3Rot,
                                    {F_SCALE_FOOD_MOGU, F_SCALE_FOOD_MOGU, 1});
}

// Whatever its size, each bite takes its share of the food.
void Menu_OrderResult_Kannseizu::spreadBites()
{
    const Ref<Camera> world = Camera::main(), screen = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);

    // Starting inside out, the first corner replaces both limits. If no food is found, low stays
    // above high and the check after the loop leaves the parent as it was.
    vec2 low(std::numeric_limits<float>::max()), high = -low;
    for (const Ref<Renderer>& food : m_compCombi->object->getAllBelow<Renderer>(Among::ACTIVE)) {
        if (food->object->layer != int(eSYS_LAYER_DEF::eL_3D_MGRESULT)) continue;

        const Bounds box = food->worldExtent();
        // All eight corners are needed, as under a tilted camera any of them may be the outermost
        // on screen.
        for (const float x : {box.low.x, box.high.x})
            for (const float y : {box.low.y, box.high.y})
                for (const float z : {box.low.z, box.high.z}) {
                    const vec2 seen = ktModel_Matrix::Get_ScreenTranse(world, screen, {x, y, z});
                    low             = glm::min(low, seen);
                    high            = glm::max(high, seen);
                }
    }
    if (low.x >= high.x || low.y >= high.y) return;

    // The parent's origin is the middle of the food's lower edge, as the table expects. Food seen
    // from (-200, -100) to (50, 90) is 250 by 190, which gives the place (-75, -100) and the scale
    // (0.5, 1). A bite at (160, 200) then lands 80 to the right of the middle and 200 above the
    // foot.
    m_objMoguOya->position = {(low.x + high.x) / 2, low.y, 0};
    m_objMoguOya->scale    = {(high - low) / FOOD_MOGU_SIZE, 1};
}

void Menu_OrderResult_Kannseizu::SetClocheActive(bool bOnOff)
{
    for (const Ref<Object>& part : m_objCloche_Array)
        if (part) part->setActive(bOnOff);
}

void Menu_OrderResult_Kannseizu::SetFoodActive(bool bOnOff)
{
    // The bites go even when the food is switched on, and fadeFoodIn() relies on this to show it
    // whole.
    m_compCombi->SetActive_Food(bOnOff);
    destroy(m_objMoguOya);
}

void Menu_OrderResult_Kannseizu::SetFoodFadeIn(vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca)
{
    m_vec3Pos_Food = vec3Pos;
    m_vec3Rot_Food = vec3Rot;
    m_vec3Sca_Food = vec3Sca;
    m_iProc        = FADE_IN;
}

void Menu_OrderResult_Kannseizu::fadeFoodIn()
{
    m_objFood_Oya           = newObject("Food_Oya", object);
    m_objFood_Oya->position = m_vec3Pos_Food;
    SetFoodActive(true);
    setFoodLayer(false);

    m_compCombi->Set_Parent(m_objFood_Oya);
    // Set after the change of parent, so that they count from m_objFood_Oya, which already holds
    // the place. The fade works on that parent's scale and the food keeps its own size below it,
    // so neither overwrites the other.
    m_compCombi->object->position = vec3(0);
    m_compCombi->object->angles   = vec3(0);
    m_compCombi->object->scale    = m_vec3Sca_Food;
    task_CellFade::EntryTask_Kill(m_objFood_Oya, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, FRAME_FOOD_IN);

    m_fFrame = 0;
    m_iProc  = WAIT_FADE_IN;
}
