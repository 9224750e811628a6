/*
 * Runs the peeling game over the one or two foods of a variant. Load picks the templates, InitSet
 * lays copies on the table, and takeFood brings the current one into the hand and ties it to the
 * peeler. play then alternates between peel, which works through the faces of a food, and
 * changeFood, which puts it aside and fetches the next. m_iModelNo and m_scrFood are shared by all
 * of this and have to change together, since the result is worked out from both.
 */
#include "game/MG/MG026/MG026_Peeler.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/eff/eff_foodChange.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/MG026/scr026_Food.hpp"
#include "game/MG/MG026/scr026_Hand.hpp"
#include "game/MG/MG026/scr026_Peeler.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG026_Peeler, inherited<MG_RoutineMain>, filled(MG_CLEAR_LIMIT, 3), EFF_C_KIRA_SIZE, EFF_C_KIRA_POS, EFF_C_KIRA_WAIT,
        END_CAMERA_DATA, END_CAMERA_CNT, m_scrHand, m_scrPeeler, OBJ_START, OBJ_TABLE, OBJ_BESIDE, SCR_EFF_KIRA, RES_FOOD_CHANGE);

namespace {

const VariantFiles FOODS("MG/026/MG026_", {0, 1, 2});

constexpr int POTATO = 0, CARROT = 1, KIWI = 2;

// One row for each variant, listing its foods in the order they are peeled. A new row also needs
// its own time in MG_CLEAR_LIMIT, which is indexed by the same number.
const List<List<int>> MG026_FoodTbl = {{POTATO}, {POTATO, CARROT}, {KIWI}};

}

// ---- Setting up

void MG026_Peeler::Load()
{
    m_iParaNo = variant(int(MG026_FoodTbl.size()) - 1);
    for (const int food : MG026_FoodTbl[m_iParaNo]) m_clsMgData.push_back(FOODS.load(food)->need<scr026_Food>());
}

// They land on the table, and wait there for their turn.
void MG026_Peeler::InitSet()
{
    List<Ref<Object>> foods;
    vec3              middle{0};
    for (const auto& data : m_clsMgData) {
        // The size is read before the new food is added, so food 0 goes to OBJ_START[0] and food 1
        // to OBJ_START[1]. The scene must provide a place for each food of the variant.
        m_scrFoods.push_back(copy(data, OBJ_START[m_scrFoods.size()], vec3(0)));
        foods.push_back(m_scrFoods.back()->object);
        middle += foods.back()->worldPosition() / float(m_clsMgData.size());
    }
    // The item is claimed at the average position of the foods, but at the height of the table.
    claimItem(foodItem(m_iParaNo), foods, {middle.x, OBJ_TABLE->worldPosition().y, middle.z});
    setQuota(int(foods.size()));
}

// Not before the camera is there: from afar one would see where the arm ends.
void MG026_Peeler::setUpStart()
{
    m_scrHand->object->setActive(true);
    m_scrHand->Set_Start();
}

// The next food hops into the hand.
Routine MG026_Peeler::takeFood()
{
    constexpr float HEIGHT = 12, FRAMES = 24;

    m_scrFood = m_scrFoods[m_iModelNo];
    MG_IngredName::SetIngredName_RecpeTbl();

    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    // The copy was placed at its start on the table, so the position and size it should have in
    // the hand are taken from the template.
    const auto& shape = m_clsMgData[m_iModelNo]->object;
    co_await hopInto(m_scrFood->object, m_scrHand->object->parent(), HEIGHT, FRAMES, shape->position, shape->scale.x);
    m_scrHand->Set_Catch();
    m_scrFood->Set_Resources(OBJ_TABLE, SCR_EFF_KIRA);
    // The peeler gets the food only after the hop, once the food has its table and effect.
    m_scrPeeler->Set_Food(m_scrFood);
}

// ---- Play

Routine MG026_Peeler::play()
{
    while (true) {
        co_await peel();
        MG_Count::plusMgCnt();
        // Leaving here keeps m_iModelNo on the last food, so ResultSet counts that food by its own
        // strips and not a second time as a finished one.
        if (m_iModelNo + 1 == std::ssize(m_clsMgData)) break;
        co_await changeFood();
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    co_await frames(END_CAMERA_CNT);
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
    co_await frames(EFF_C_KIRA_WAIT);
}

Routine MG026_Peeler::peel()
{
    while (true) {
        m_scrFood->Set_Peeler();
        co_await playerTo([this] { return m_scrFood->IsEnd(); });
        if (m_scrFood->Get_EndAllFace()) break;

        markRight(m_scrFood->object)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);    // the next strip stays in view
        // The hand and the food turn at the same time, and the next face starts only when the food
        // has finished turning.
        m_scrHand->Set_Move();
        m_scrFood->Set_Roll();
        co_await until([this] { return m_scrFood->IsEnd(); });
    }
    // The peeler lets go before the food smiles and is carried off.
    m_scrPeeler->Set_Food({});
    if (m_iModelNo + 1 < std::ssize(m_clsMgData)) sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);    // the last one waits for the view
    m_scrFood->Set_Smile();
    co_await until([this] { return m_scrFood->IsEnd(); });
}

Routine MG026_Peeler::changeFood()
{
    eff_foodChange::Entry(RES_FOOD_CHANGE);
    m_scrHand->Set_Carry(m_scrFood->object, OBJ_BESIDE);
    co_await until([this] { return m_scrHand->IsEnd(); });
    m_scrHand->Set_Return();
    // Counted up only after the finished food has been put down; takeFood then switches m_scrFood
    // straight away, so the number of strips peeled never drops in between.
    ++m_iModelNo;
    co_await takeFood();
}

void MG026_Peeler::stopPlay()
{
    m_scrFood->Set_End();
    m_scrHand->Set_End();
}

void MG026_Peeler::ResultSet()
{
    constexpr int ONE_FOOD = scr026_Food::PEEL_MAX * scr026_Food::FACE_MAX;

    // Finished foods count in full, and the one in the hand by its strips so far. With potato and
    // carrot, a bare potato and a half-peeled carrot make one and a half foods out of two, or
    // three quarters.
    const int peeled = m_iModelNo * ONE_FOOD + m_scrFood->Get_PeelNum();
    // No strip at all has a score of its own and skips the grading by halves.
    _GameMainCommon::GameResult(peeled == 0 ? MINIGAMESCORE::BAD_ZERO : gradeByHalves(peeled, ONE_FOOD * int(m_clsMgData.size())));
}
