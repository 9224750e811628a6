/*
 * Shows one number, the amount ground so far, as a shrinking lump, growing strands and a filling
 * bowl. SetFoodPer works out all sizes from that amount and starts fall for each portion that is
 * complete. m_sBowlFood counts the portions broken off and m_sLanded those that have arrived, so
 * several may be in the air at once.
 */
#include "game/MG/MG121/MGMulti_121_Hikiniku_Food.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/task_IngredIn.hpp"

CONTENT(MGMulti_121_Hikiniku_Food, FALL_FRAME, m_objModel_FoodMain_Oya, m_objModel_FoodSub, m_objModel_FoodBowl_Array,
        m_compEffLightEx_Spread);

void MGMulti_121_Hikiniku_Food::created()
{
    // The size at the start is kept because SetFoodPer scales from it each time, not from the size
    // the lump has shrunk to.
    m_vec3Size = m_objModel_FoodMain_Oya->scale;
    m_objModel_FoodMain_Oya->setActive(false);
    m_objModel_FoodSub->setActive(false);
    for (const Ref<Object>& portion : m_objModel_FoodBowl_Array) portion->setActive(false);
}

void MGMulti_121_Hikiniku_Food::Set_Start() { act(func_Start()); }

Routine MGMulti_121_Hikiniku_Food::func_Start()
{
    m_objModel_FoodMain_Oya->setActive(true);
    MG_IngredName::SetIngredName_RecpeTbl();
    const auto drop = task_IngredIn::EntryFall(m_objModel_FoodMain_Oya);    // squashed, it would burst the hopper
    co_await until([drop] { return drop->isEnd(); });
    drop->Release();
    m_bStarted = true;
}

// ---- While the crank turns

void MGMulti_121_Hikiniku_Food::SetFoodPer(float amount)
{
    constexpr float LEFT = 0.1f;

    const float done     = amount / m_fFoodPerMain_Max;
    const int   portions = int(m_objModel_FoodBowl_Array.size());
    // In lengths of one portion. With 5 portions and 30 of 100 done, one has fallen and this is
    // 1.5 - 1, so the strands hang at half length. At 40 it is 1, and they break off.
    const float grown    = done * float(portions) - float(m_sBowlFood);

    m_objModel_FoodMain_Oya->scale = m_vec3Size * (1 - (1 - LEFT) * done);
    m_objModel_FoodMain_Oya->setActive(done < 1);
    m_objModel_FoodSub->setActive(true);
    m_objModel_FoodSub->scale.y = std::clamp(grown, 0.05f, 1.f);
    // One call drops one portion at most, so a step has to be smaller than a portion's share.
    // After the call that reaches the maximum there must be no other: m_sBowlFood is then past the
    // last portion.
    if (grown < 1 && done < 1) return;

    run(this, fall(m_sBowlFood++));
    m_objModel_FoodSub->setActive(false);
}

// A copy of the strands breaks off, and the next ones grow at once.
Routine MGMulti_121_Hikiniku_Food::fall(int portion)
{
    constexpr vec2 EFF_HEART_OFF{0, 100};    // over the bowl's rim

    const Ref<Object> heap   = m_objModel_FoodBowl_Array[portion];
    const Ref<Object> strand = copy(m_objModel_FoodSub, m_objModel_FoodSub->parent());
    strand->setActive(true);
    moveInWorldTo(strand, heap->worldPosition(), FALL_FRAME / ktSysDef::_FPS_UPDATE, Ease::SINE_IN);
    co_await frames(FALL_FRAME);

    destroy(strand);
    heap->setActive(true);
    springBack(heap, SQUASHED * heap->scale, heap->scale);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA2);
    // Counted before the test below, so that the last portion to land finds the bowl complete and
    // gets the tick.
    ++m_sLanded;
    if (isEnd_FoodSub()) MG_Main::markRight(heap, EFF_HEART_OFF);
    else m_compEffLightEx_Spread->EntryPTLightEx(heap, vec3(EFF_HEART_OFF, 0));
}
