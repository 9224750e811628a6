#include "game/MG/MG146/MG146_Pizza.hpp"
#include "game/MG/Common/throwShadows.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

#include <cmath>

CONTENT(MG146_Pizza, c_fRotSpdMax, c_fRotAddForce, c_fRotSpdAdd, c_fRotSpdDec, c_fSpreadMax, c_fSpreadAdd, c_fSpreadAddJumpBonus,
        c_fSpreadNowAdd, SIZE, DROOP, c_fSideRotMax, WIND, m_objLinkedPizzaModel, m_objLinkedEfWind, m_objLinkedDone);

// Who turns the other way brakes it first.
void MG146_Pizza::AddAngularForce(bool right)
{
    m_fTargetRotSpd = std::clamp(m_fTargetRotSpd + (right ? c_fRotAddForce : -c_fRotAddForce), -c_fRotSpdMax, c_fRotSpdMax);
    m_fSpreadPoint  = std::max(m_fSpreadPoint, std::min(m_fSpreadPoint + c_fSpreadAdd, c_fSpreadMax * m_fSpreadNowMax));
    SoundManager::playSEoneShot(SE::SE_PIZZA_KIJI_NOBASU_MAWASU);
}

void MG146_Pizza::SetIsFlying(bool flies)
{
    m_bFlies = flies;
    throwShadows(m_objLinkedPizzaModel, !flies);    // turned over, it would lie in its own
    m_objLinkedPizzaModel->need("sole")->setActive(flies);
}

void MG146_Pizza::SetDone() const
{
    m_objLinkedPizzaModel->setActive(false);
    m_objLinkedDone->setActive(true);
}

void MG146_Pizza::frame()
{
    constexpr float WITHOUT_TOUCH = 4, PERIOD = 18;

    const float step = ktSysDef::ktCOUNT_UP();
    if (!m_bFlies) {
        const float slower = c_fRotSpdDec * step * (m_bIsInput ? 1 : WITHOUT_TOUCH);
        m_fTargetRotSpd -= std::clamp(m_fTargetRotSpd, -slower, slower);
    }
    m_fRotSpeed += std::clamp(m_fTargetRotSpd - m_fRotSpeed, -c_fRotSpdAdd * step, c_fRotSpdAdd * step);
    m_fSpreadNow = std::min(m_fSpreadNow + c_fSpreadNowAdd * step, m_fSpreadPoint);

    const float speed = std::abs(GetSpdPer()), spread = m_fSpreadNow / c_fSpreadMax;
    const float width = glm::mix(SIZE.x, SIZE.y, spread);
    m_objLinkedPizzaModel->angles.y += m_fRotSpeed * step;
    m_objLinkedPizzaModel->scale = {width, glm::mix(DROOP.x, DROOP.y, speed), width};

    // It wobbles the more, the faster it turns.
    m_fSideRotCounter = std::fmod(m_fSideRotCounter + speed * step, PERIOD);
    object->angles.z  = c_fSideRotMax * speed * fullWave(m_fSideRotCounter / PERIOD);

    const float wind         = glm::mix(WIND.x, WIND.y, spread);
    m_objLinkedEfWind->scale = {wind, 1, wind};
}
