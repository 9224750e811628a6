#include "tests/game/MG/MG002_Hand.hpp"
#include "game/MG/Common/MG_PotFood.hpp"
#include "game/MG/MG002/MG002_Ageru_Food.hpp"
#include "game/MG/MG002/MG002_Ageru_Sub.hpp"
#include "game/MG/MG002/MG002_DATA.hpp"

void fryInOil(Player& player)
{
    using Food = MG002_Ageru_Food;

    const auto  frying = findComponent<MG002_Ageru_Sub>();
    const auto& foods  = frying->GetFoods();
    if (const auto golden = std::ranges::find_if(foods, [](const auto& food) { return food->IsFloating() && food->IsGolden(); });
        golden != foods.end())
        return player.drag(*golden, frying->m_objBat_Success);

    const auto raw = std::ranges::find(foods, Food::State::LIES, [](const auto& food) { return food->GetState(); });
    if (raw != foods.end() && !frying->IsFalling() && frying->GetFoodNabeCnt() < findComponent<MG002_DATA>()->NABE_ONDO_CNT_FAST)
        return player.drag(*raw, frying->m_cmpPotFood);

    player.frames(6);
}
