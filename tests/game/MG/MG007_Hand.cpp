#include "tests/game/MG/MG007_Hand.hpp"
#include "game/MG/MG007/MG007_Ingred.hpp"
#include "game/MG/MG007/MG007_Locator.hpp"

void mashSlices(Player& player)
{
    const auto tray = findComponent<MG007_Locator>();
    const int  next = tray->GetNotEndIngredIndex();
    if (next < 0) return player.wait(0.5f);
    player.tap(tray->GetIngred(next)->m_objTop);
    player.wait(0.1f);
}
