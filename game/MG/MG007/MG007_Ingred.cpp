/*
 * Turns the blows of fists into visible steps of mashing on one piece of food. A physics contact
 * only raises the earned level; frame() then finds it ahead of the shown level and lets mash()
 * catch up, with squash, sound and particles. At level 3 the food is finished: its collider goes
 * off and IsEnd() turns true. The leap runs beside this as a routine and leaves the levels alone.
 */
#include "game/MG/MG007/MG007_Ingred.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/Common/eff/effPT_Smoke_EX.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Bofun.hpp"

CONTENT(MG007_Ingred, m_cmpAnimator, m_cmpLinkedCollider, m_objTop);

Ref<MG007_Ingred> MG007_Ingred::Entry(Template<MG007_Ingred> in_res, Ref<Object> in_objLocate, vec3 in_vec3Pos,
                                      Template<> in_resEffectBohun, Template<> in_resEffectSmoke)
{
    const Ref<MG007_Ingred> food = copy(in_res, in_objLocate, in_vec3Pos);
    food->m_resEffectBohun       = in_resEffectBohun;
    food->m_resEffectSmoke       = in_resEffectSmoke;
    return food;
}

void MG007_Ingred::start() { ktModelAnim_Mecanim::SetStop(m_cmpAnimator); }

// A second fist that comes before the first one's work is seen earns nothing.
void MG007_Ingred::contactBegan(const Contact& contact)
{
    const bool isFist = contact.other->name.find(c_sMashName) != std::string::npos;
    if (isFist && m_iMashLevel < c_iMathLevelMax && m_iMashLevel == m_iSaveMashLevel) ++m_iSaveMashLevel;
}

void MG007_Ingred::frame()
{
    if (m_iProc == c_iProc_Wait && m_iMashLevel < m_iSaveMashLevel) mash();
}

void MG007_Ingred::mash()
{
    m_iMashLevel = m_iSaveMashLevel;
    ktModelAnim_Mecanim::ChangeAnim_Second(m_cmpAnimator, 0, 0, float(m_iMashLevel));
    if (m_cmpPop) m_cmpPop->Release(true);    // or a quick second blow would leave it taller
    m_cmpPop = task_Bofun::Entry_Relative(object, m_cmpAnimator->object, {1.2f, 0.5f, 1.2f}, {0.94f, 1.15f, 0.94f}, 0.08f, {}, 1, true);

    // The pitch climbs with the level: 1.0, 1.1, then 1.2 for the last blow.
    SoundManager::playSEOnePitch(c_seMash, 0.9f + 0.1f * float(m_iMashLevel));
    effPT_Powder_EX::Entry(m_resEffectBohun, object, eEFF_POWDER_TYPE::_11_10, eEFF_POWDER_COLOR::DEF, eEFF_POWDER_MOVE_PAT::SCALE_BIG_WIDE,
                           c_vec3Pos_EfPowder, true);
    effPT_Smoke_EX::Entry(m_resEffectSmoke, object, eEFF_SMOKE_TYPE::_13_00, eEFF_SMOKE_APP_COLOR::_DEF, eEFF_SMOKE_APP_PAT::_NORMAL,
                          vec3(0));
    if (m_iMashLevel < c_iMathLevelMax) return;

    // Mash leans on nothing.
    const Ref<Object> place      = object->parent();
    // This levels the place on the tray that Entry() was given as parent, keeping only its turn
    // about y.
    place->position.y            = 0;
    place->angles                = vec3(0, place->angles.y, 0);
    // Later fists go through finished food, so a blow here can reach the tray and count as a miss.
    m_cmpLinkedCollider->enabled = false;
    m_iProc                      = c_iProc_End;
}

void MG007_Ingred::leap()
{
    // One leap at a time: a second begun in mid-air would take that height for its resting place.
    if (!m_leap) m_leap = run(this, somersault());
}

Routine MG007_Ingred::somersault()
{
    constexpr float HEIGHT = 4.5f, FRAMES = 26;

    const Ref<Object> look  = m_cmpAnimator->object;
    const vec3        place = look->position;
    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame()) {
        look->position = place + vec3(0, HEIGHT * halfWave(count / FRAMES), 0);
        look->angles   = vec3(360 * count / FRAMES, 0, 0);
    }
    // The loop ends without drawing count 26, so the exact resting pose is set here.
    look->position = place;
    look->angles   = vec3(0);
}
