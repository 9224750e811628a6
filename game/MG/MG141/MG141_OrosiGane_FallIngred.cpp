/*
 * Drops one grated portion: a tilted, turned copy of its model sinks by a steady step until it is
 * low enough, then rests there until someone calls Release().
 */
#include "game/MG/MG141/MG141_OrosiGane_FallIngred.hpp"
#include "engine/world/Chance.hpp"
#include "game/core/ktSysDef.hpp"

CONTENT(MG141_OrosiGane_FallIngred);

Ref<MG141_OrosiGane_FallIngred> MG141_OrosiGane_FallIngred::SetTask(Ref<Object> AddObj, Template<> ModelData, vec3 Pos)
{
    const Ref<Object> portion = copy(ModelData, AddObj, Pos);
    const float       tilt    = randomFloat(-DIV_RX_IN_ANGLE, DIV_RX_IN_ANGLE);
    portion->angles           = {tilt, randomFloat(0, 360), 0};
    portion->setActive(true);
    return portion->add<MG141_OrosiGane_FallIngred>();
}

void MG141_OrosiGane_FallIngred::frame()
{
    if (s_EndFlag) return;

    // From 10 above P_Y_END the way takes 10 / 0.25 = 40 counts.
    object->position.y -= FALL_SPD * ktSysDef::ktCOUNT_UP();
    s_EndFlag = object->position.y <= P_Y_END;
}
