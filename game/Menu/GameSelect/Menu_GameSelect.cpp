#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaKitchen.hpp"

void Menu_GameSelect::ReleaseAll(bool bFullDestroy, bool)
{
    if (!bFullDestroy) return;

    zefaKitchen::Destroy_Kitchen();
    zefaControl::Destroy_ZefaControl();
}
