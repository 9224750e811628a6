/*
 * Keeps the foods in a list parallel to the places on the tray, so that one index serves both. The
 * places are filled once; during play the summed levels and the first unfinished food are read
 * from here. When all is mash, heapUp() starts one routine for each place, and the last of them
 * also drops the butter.
 */
#include "game/MG/MG007/MG007_Locator.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/MG007/MG007_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG007_Locator, filled(m_objLocates), filled(m_vec3Heap), m_objButter);

Ref<MG007_Locator> MG007_Locator::Entry(Template<MG007_Locator> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, float in_fRotY)
{
    const Ref<MG007_Locator> places = copy(in_res, in_objParent, in_vec3Pos);
    places->object->angles.y        = in_fRotY;
    // The slots are empty for now. AddIngred() must fill them all before the sums and searches
    // below, which follow each Ref without a test.
    places->m_cmpIngreds.resize(places->m_objLocates.size());
    return places;
}

void MG007_Locator::AddIngred(Template<MG007_Ingred> in_res, int in_iIndex, Template<> in_resEffectBohun, Template<> in_resEffectSmoke)
{
    if (in_iIndex < 0 || in_iIndex >= GetLocatesLength() || m_cmpIngreds[in_iIndex]) return;
    m_cmpIngreds[in_iIndex] = MG007_Ingred::Entry(in_res, m_objLocates[in_iIndex], vec3(0), in_resEffectBohun, in_resEffectSmoke);
}

int MG007_Locator::GetNowMashLevelAll() const
{
    int sum = 0;
    for (const auto& food : m_cmpIngreds) sum += food->GetMashLevel();
    return sum;
}

int MG007_Locator::GetMaxMashLevelAll() const { return GetLocatesLength() * MG007_Ingred::c_iMathLevelMax; }

int MG007_Locator::GetNotEndIngredIndex() const
{
    const auto found = std::ranges::find_if(m_cmpIngreds, [](const auto& food) { return !food->IsEnd(); });
    return found == m_cmpIngreds.end() ? -1 : int(found - m_cmpIngreds.begin());
}

void MG007_Locator::leapAll()
{
    for (const auto& food : m_cmpIngreds) food->leap();
}

void MG007_Locator::heapUp()
{
    for (int number = 0; number < GetLocatesLength(); ++number) run(this, hopOntoHeap(number));
}

Routine MG007_Locator::hopOntoHeap(int number)
{
    // Hops start 5 apart and last 16, so they overlap: place 2 sets off at 10 and lands at 26.
    co_await frames(c_fFrm_NextHop * float(number));
    const auto hop = task_ModelCircleJump::Entry(m_objLocates[number], inTurn(m_vec3Heap, number), c_fHeight_Hop, c_fFrm_Hop);
    hop->SetScale(vec3(c_fScale_Hop));
    co_await until([hop] { return hop->IsEnd(); });
    land(m_cmpIngreds[number]->object, number);
    // All hops are equally long, so the highest number lands last and it alone goes on to the
    // butter.
    if (number + 1 < GetLocatesLength()) co_return;

    m_objButter->setActive(true);
    // The butter starts where the template put it and ends 12 lower; a jump height of 0 keeps the
    // path straight.
    const auto fall = task_ModelCircleJump::Entry(m_objButter, m_objButter->position - vec3(0, c_fLen_ButterFall, 0), 0, c_fFrm_Hop);
    co_await until([fall] { return fall->IsEnd(); });
    land(m_objButter, number + 1);
}

void MG007_Locator::land(Ref<Object> thing, int number)
{
    task_Bofun::Entry_Relative(thing, thing, {1.15f, 0.7f, 1.15f}, {0.95f, 1.08f, 0.95f}, 0.08f, {}, 1, true);
    // Each landing sounds 0.1 higher than the one before: 1.0, 1.1, 1.2. The butter takes the
    // number after the last food.
    SoundManager::playSEOnePitch(c_seLand, 1 + 0.1f * float(number));
}
