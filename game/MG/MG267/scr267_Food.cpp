/*
 * Keeps a potato on the grid and shapes it by the room that the press leaves. It hops in first;
 * then lateFrame flattens it and lengthens its sticks each frame, until Set_MoveOut hands the
 * sticks to the tray.
 */
#include "game/MG/MG267/scr267_Food.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG267/scr267_Cutter.hpp"
#include "game/MG/MG267/scr267_Fry.hpp"
#include "game/Sound/SoundManager.hpp"

#include <glm/common.hpp>

CONTENT(scr267_Food, INGRED_WIDTH, INGRED_HEIGHT, INGRED_FRAME, FOOD_HEIGHT, BULGE, OBJ_FOOD, RES_FRY);

Ref<scr267_Food> scr267_Food::Entry(Ref<scr267_Cutter> in_scrCutter, Template<scr267_Food> in_res)
{
    const Ref<scr267_Food> food = copy(in_res, in_scrCutter->Get_Grid());
    food->m_scrCutter           = in_scrCutter;
    // Hidden until Set_Start, which shows it as the hop begins.
    food->OBJ_FOOD->setActive(false);
    return food;
}

void scr267_Food::Set_Start() { act(func_Start()); }

Routine scr267_Food::func_Start()
{
    OBJ_FOOD->setActive(true);
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    const auto hop = MG_IngredMove::Entry(object, eINGRED_MOVE_MODE::IN_Z, {}, -INGRED_WIDTH, INGRED_HEIGHT, INGRED_FRAME);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
    springBack(object, SQUASHED);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
}

void scr267_Food::Set_MoveOut(Ref<Object> in_objBat)
{
    // The sticks have to move to the tray first, or they would be destroyed with the potato.
    RES_FRY->Set_Fry(in_objBat);
    destroy(object);
}

void scr267_Food::lateFrame()
{
    constexpr float FLATTEST = 0.05f;
    // During the hop the plate has no say in its shape.
    if (!IsEnd()) return;

    // A room of 6.2 is half of 12.4: the height is 0.5, the width 1.15, and the sticks are half
    // out. At the limit of 0.05 they reach 0.95; Set_Fry gives them the rest.
    const float height = glm::clamp(m_scrCutter->Get_Room() / FOOD_HEIGHT, FLATTEST, 1.f);
    const float width  = 1 + BULGE * (1 - height);
    OBJ_FOOD->scale    = {width, height, width};
    RES_FRY->Set_Length(1 - height);
}
