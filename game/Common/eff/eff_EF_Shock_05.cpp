/*
 * Spawns a crack, turned about z by a given or random angle, and lets start() set the animator's
 * speed and watch it. SetInit returns nothing, so the caller gets no hold on the effect.
 */
#include "game/Common/eff/eff_EF_Shock_05.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/eff_EF_Shock_06.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(eff_EF_Shock_05, m_ShockAnimator, m_Speed);
CONTENT(eff_EF_Shock_06, inherited<eff_EF_Shock_05>);

void eff_EF_Shock_05::SetInit(Template<> in_res, vec3 in_Pos) { SetInit(in_res, in_Pos, randomFloat(0, ktSysDef::KT_ROT_ONE)); }

void eff_EF_Shock_05::SetInit(Template<> in_res, vec3 in_Pos, float in_Rot, float in_Speed)
{
    const auto shock = spawnEffect<eff_EF_Shock_05>(in_res, {}, in_Pos);
    if (!shock) return;
    shock->object->angles = {0, 0, in_Rot};
    // Only start() passes this on to the animator, so it must be set before that runs.
    shock->m_Speed        = in_Speed;
}

void eff_EF_Shock_05::start()
{
    ktModelAnim_Mecanim::SetSpeed(m_ShockAnimator, m_Speed);
    watch(m_ShockAnimator);
}
