#include "game/MG/MG058/scr058_Bud.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/MG/MG058/scr058_Pot.hpp"
#include "game/MG/MG058/scr058_Spoon.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(scr058_Bud, OBJ_BUD, OBJ_HOLE, RES_SPOON);

Ref<scr058_Bud> scr058_Bud::Entry(Ref<Object> in_objLocater, Template<scr058_Bud> in_res)
{
    const Ref<scr058_Bud> bud = copy(in_res, in_objLocater);
    bud->OBJ_HOLE->setActive(false);
    return bud;
}

void scr058_Bud::Set_Touch(bool on)
{
    if (m_scrTouchRoll) m_scrTouchRoll->ktReleaseRollCommandTask();
    m_scrTouchRoll = on ? ktTouchCheck_Roll::SetTask_Model(object, object, false) : Ref<ktTouchCheck_Roll>();
}

bool scr058_Bud::IsRinged() const { return m_scrTouchRoll && m_scrTouchRoll->kt_CheckRollCommand(); }

void scr058_Bud::Set_Pick(Ref<Object> in_objFood, Ref<scr058_Pot> in_scrPot) { act(func_Pick(in_objFood, in_scrPot)); }

Routine scr058_Bud::func_Pick(Ref<Object> food, Ref<scr058_Pot> pot)
{
    const auto spoon = scr058_Spoon::Entry(object, RES_SPOON);
    spoon->Set_Pick();
    co_await until([spoon] { return spoon->IsEnd(); });

    OBJ_HOLE->setActive(true);
    ktParticle::Entry(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_sibuki_21_00), object->worldPosition(), true);
    task_ModelWarning::EntryPlay(food)->Set_SE(SE::SE_MAX);
    pot->Set_Plant(OBJ_BUD);
}
