/*
 * Turns doneness into a pose and swaps the two faces.
 */
#include "game/MG/MG071/MG071_Ingred.hpp"
#include "engine/movement/Animator.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(MG071_Ingred, m_cmpLinkedAnimator, m_objLinkedCold, m_objLinkedWarm, m_vec3Next);

// The animation runs from 0 to 1, so done 1 lands on 0.5, its middle.
void MG071_Ingred::SetDone(float done) { ktModelAnim_Mecanim::SetTime(m_cmpLinkedAnimator, 0, 0, done / 2); }

void MG071_Ingred::SetCold(bool isCold)
{
    m_objLinkedCold->setActive(isCold);
    m_objLinkedWarm->setActive(!isCold);
}
