#include "game/MG/MG146/MG146_Pizza.hpp"
#include "engine/world/Chance.hpp"
#include "game/MG/Common/throwShadows.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

#include <cmath>
#include <glm/gtx/rotate_vector.hpp>

CONTENT(MG146_Pizza, c_fRotSpdMax, c_fRotAddForce, c_fRotSpdAdd, c_fRotSpdDec, c_fRotSpdPreDec, c_fSpreadMax, c_fSpreadAdd,
        c_fSpreadAddJumpBonus, c_fSpreadNowAdd, c_fMaxRot_Odd, c_fMaxRot_Even, c_fMaxRot_Random, m_fLenRootToChildren,
        c_fInitLength_Grandson, c_fMaxLength_Grandson, c_fSideRotMax, WIND, m_objLinkedPizzaModel, m_objLinkedEfWind, m_objLinkedRootJoint,
        m_objLinkedDone);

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
}

void MG146_Pizza::SetProcPreSpread()
{
    m_fTargetRotSpd = 0;
    m_bPreSpread    = true;
}

void MG146_Pizza::SetDone() const
{
    m_objLinkedPizzaModel->setActive(false);
    m_objLinkedDone->setActive(true);
}

// It comes spinning.
void MG146_Pizza::start()
{
    m_fRotSpeed = m_fTargetRotSpd = c_fRotSpdMax;
    for (size_t arm = 0; arm < m_objLinkedRootJoint->children().size(); ++arm)
        m_fRotMaxJointChildren.push_back((arm % 2 == 1 ? c_fMaxRot_Odd : c_fMaxRot_Even) +
                                         randomFloat(-c_fMaxRot_Random, c_fMaxRot_Random));
}

void MG146_Pizza::placeArms(float speed, float spread)
{
    const auto  arms   = m_objLinkedRootJoint->children();
    const float length = glm::mix(c_fInitLength_Grandson, c_fMaxLength_Grandson, spread);
    const float growth = (m_fLenRootToChildren - length) / (m_fLenRootToChildren - c_fInitLength_Grandson);
    for (size_t number = 0; number < arms.size(); ++number) {
        const Ref<Object> arm = arms[number], skin = arm->need("skin"), rim = arm->need("rim");
        arm->angles    = vec3((1 - speed) * m_fRotMaxJointChildren[number], 360 * float(number) / float(arms.size()), 0);
        arm->position  = glm::rotateY(vec3(0, 0, -m_fLenRootToChildren), glm::radians(float(arm->angles.y)));
        skin->position = vec3(0, 0, m_fLenRootToChildren * (1 - growth));    // it still begins in the middle
        skin->scale    = {growth, 1, growth};
        rim->position  = {0, 0, length};
        rim->scale     = {growth, 1, 1};
    }
}

void MG146_Pizza::frame()
{
    constexpr float WITHOUT_TOUCH = 4, PERIOD = 18;

    const float step = ktSysDef::ktCOUNT_UP();
    if (!m_bFlies) {
        const float slower = c_fRotSpdDec * step * (m_bIsInput ? 1 : WITHOUT_TOUCH);
        m_fTargetRotSpd -= std::clamp(m_fTargetRotSpd, -slower, slower);
    }
    const float most = (m_bPreSpread ? c_fRotSpdPreDec : c_fRotSpdAdd) * step;
    m_fRotSpeed += std::clamp(m_fTargetRotSpd - m_fRotSpeed, -most, most);
    m_bPreSpread = m_bPreSpread && m_fRotSpeed != 0;
    m_fSpreadNow = std::min(m_fSpreadNow + c_fSpreadNowAdd * step, m_fSpreadPoint);

    const float speed = std::abs(GetSpdPer()), spread = m_fSpreadNow / c_fSpreadMax;
    m_objLinkedPizzaModel->angles.y += m_fRotSpeed * step;
    placeArms(speed, spread);

    // It wobbles the more, the faster it turns.
    m_fSideRotCounter = std::fmod(m_fSideRotCounter + speed * step, PERIOD);
    object->angles.z  = c_fSideRotMax * speed * fullWave(m_fSideRotCounter / PERIOD);

    const float wind         = glm::mix(WIND.x, WIND.y, spread);
    m_objLinkedEfWind->scale = {wind, 1, wind};
}
