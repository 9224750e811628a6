/*
 * Polls an object's particle systems each frame and destroys that object when none is alive, which
 * includes having none.
 */
#include "game/tasks/task_AutoParticleDestroy.hpp"
#include "engine/particles/ParticleSystem.hpp"

CONTENT(task_AutoParticleDestroy, m_objParticle);

void task_AutoParticleDestroy::frame()
{
    if (!m_objParticle) return;

    bool isAlive = false;
    m_objParticle->forEach<ParticleSystem>([&](ParticleSystem& system) { isAlive = isAlive || system.isAlive(); });
    if (!isAlive) destroy(m_objParticle);
}
