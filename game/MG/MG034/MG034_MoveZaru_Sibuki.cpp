/*
 * Lets the splash follow the stream with a delay: Follow() queues each frame's speed and shows it
 * IN_CNT later, when that water comes down.
 */
#include "game/MG/MG034/MG034_MoveZaru_Sibuki.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/core/ktSysDef.hpp"

CONTENT(MG034_MoveZaru_Sibuki, IN_CNT, p_SibukiObj);

void MG034_MoveZaru_Sibuki::Stop()
{
    m_Commands.clear();
    p_SibukiObj->object->setActive(false);
}

void MG034_MoveZaru_Sibuki::Follow(float speed)
{
    m_fTime += ktSysDef::ktCOUNT_UP();
    m_Commands.push_back({speed, m_fTime + IN_CNT});
    // IN_CNT has to be above 0: the entry just added is then not yet due, and the queue cannot run
    // empty here.
    for (; m_Commands.front().due <= m_fTime; m_Commands.pop_front()) {
        const float arrived             = m_Commands.front().speed;
        // Speed times the fall in seconds is how far out the water lands.
        p_SibukiObj->object->position.x = arrived * IN_CNT / ktSysDef::_FPS_UPDATE;
        p_SibukiObj->object->setActive(arrived > 0 && SIBUKI_IN_FLAG);
    }
}
