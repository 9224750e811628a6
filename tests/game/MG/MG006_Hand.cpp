#include "tests/game/MG/MG006_Hand.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/MG006/MG006_PutInBowl.hpp"
#include "game/MG/MG006/scr006_Food.hpp"
#include "game/MG/MG006/scr006_panel.hpp"

Ref<scr006_Food> wishOfFlower()
{
    const Ref<scr006_panel> flower = findComponent<scr006_panel>();
    if (!flower || !flower->IsUp()) return {};

    const std::string& wish = flower->POS_FOOD->childAt(0)->name;
    for (const Ref<scr006_Food>& food : findComponents<scr006_Food>())
        if (food->object->name == wish) return food;
    return {};
}

void fillBowl(Player& player)
{
    player.waitFor("the flower's wish", [] { return bool(wishOfFlower()); });
    const Ref<Object> food = wishOfFlower()->Get_Middle();
    player.drag(food, findComponent<MG006_PutInBowl>()->OBJ_BOWL);
    player.waitFor("the arrow", [] {
        return std::ranges::any_of(findComponents<MG_Line>(), [](const auto& arrow) { return arrow->getLineStatus() == INST_IN; });
    });
    player.swipe(food, 225);
}
