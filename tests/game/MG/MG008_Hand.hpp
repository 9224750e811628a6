// How a person grates, and knocks on the grater's top.
#pragma once
#include "engine/touch/Collider.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/tool/tool_oroshi_01.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "tests/player/Player.hpp"

inline Ref<Object> placeOnGrater() { return findComponent<tool_oroshi_01>()->GetOnPosObj(); }

inline Ref<Object> grated() { return placeOnGrater()->getAllBelow<Box>().front()->object; }

inline bool isTopRaised() { return placeOnGrater()->worldPosition().y > 9; }

inline void rubToAndFro(Player& player, int times, float speed = 0)
{
    player.touch(grated());
    for (int rubs = 0; rubs < times && !isTopRaised() && !findComponent<task_ModelRecovery>(); ++rubs)
        for (const float way : {-7.f, 7.f}) player.moveTo(Spot::inWorld(placeOnGrater()->worldPosition() + vec3(way, 3, 0)), speed);
    player.lift();
}

inline void bringBack(Player& player)
{
    const auto flight = findComponent<task_ModelRecovery>();
    player.waitFor("the arrow that leads back", [&] { return !flight->IsDirection(); });
    player.drag(Ref<Object>(flight->object), grated());
    player.frames(2);
}

inline void grateAndKnock(Player& player)
{
    if (findComponent<MG_Meter>()->IsMax()) player.wait(0.2f);    // all done: one only looks
    else if (findComponent<task_ModelRecovery>()) bringBack(player);
    else if (isTopRaised()) player.swipe(placeOnGrater(), 270);
    else rubToAndFro(player, 6);
}
