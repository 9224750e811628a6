#include "game/MG/MG058/MG058_PickBud.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/MG058/scr058_Food.hpp"
#include "game/MG/MG058/scr058_Pot.hpp"
#include "game/input/ktTouchDisp.hpp"

CONTENT(MG058_PickBud, inherited<MG_RoutineMain>, LINE_LENGTH, EFF_C_KIRA_WAIT, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS, filled(m_resIngreds),
        m_objLinkedPutObject, p_Pot);

void MG058_PickBud::InitSet()
{
    const auto flash =
        copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_LightEx), m_objMainParent2D)->need<eff_PT_LightEx>();
    flash->LoadLightType(EFF_PT_LIGHT_EX::SPREAD_00);
    const auto trail = ktTouchDisp::SetTask(object, ktTouchDisp::Load(), 0, LINE_LENGTH);
    trail->SetTouchOff(true);
    List<Ref<Object>> models;
    for (const auto& food : m_resIngreds) {
        food->Set_Resources(flash, trail, p_Pot);
        models.push_back(food->object);
    }
    claimItem(foodItem(0), models, m_objLinkedPutObject->worldPosition());
    setQuota(int(m_resIngreds.size()));
}

Routine MG058_PickBud::opening()
{
    GetFood()->Set_MoveIn(true);
    co_await until([this] { return GetFood()->IsEnd(); });
}

Routine MG058_PickBud::play()
{
    while (true) {
        const Ref<scr058_Food> food = GetFood();
        food->Set_Pick();
        co_await until([food] { return food->IsEnd(); });

        MG_Count::plusMgCnt();
        if (++s_ClearNum == std::ssize(m_resIngreds)) break;

        // The next one comes while this one leaves.
        markRight(food->object, {0, 150});
        food->Set_MoveOut();
        GetFood()->Set_MoveIn();
        co_await until([this] { return GetFood()->IsEnd(); });
    }
    p_Pot->Set_Bloom();
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
    co_await frames(EFF_C_KIRA_WAIT);
}

bool MG058_PickBud::isWaitingForPlayer() const { return GetFood()->IsWaiting(); }

void MG058_PickBud::stopPlay() { GetFood()->Set_End(); }

void MG058_PickBud::ResultSet()
{
    const int potatoes = int(m_resIngreds.size());
    _GameMainCommon::GameResult(potatoes > 1 ? gradeByThirds(s_ClearNum, potatoes) : GetFood()->Get_Score());
}
