/*
 * Spawns the strokes and turns them by in_MoveR about z; the Ref is empty if nothing was spawned.
 */
#include "game/Common/eff/eff_EF_Shock_04.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/eff/Spawning.hpp"

CONTENT(eff_EF_Shock_04, p_AnimData);

Ref<Object> eff_EF_Shock_04::SetInit(Template<> in_res, Ref<Object> in_AddObj, vec3 in_Pos, float in_MoveR)
{
    const Ref<Object> strokes = spawnEffect(in_res, in_AddObj, in_Pos);
    if (strokes) strokes->angles = {0, 0, in_MoveR};
    return strokes;
}
