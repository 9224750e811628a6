#include "game/MG/MG058/scr058_Pot.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(scr058_Pot, FLY_HEIGHT, FLY_FRAME, BLOOM_FRAME, filled(p_Places));

void scr058_Pot::Set_Plant(Ref<Object> in_objBud) { run(this, func_Plant(in_objBud, inTurn(p_Places, m_iBudNum++))); }

Routine scr058_Pot::func_Plant(Ref<Object> bud, Ref<Object> place)
{
    bud->setParent(place);
    const auto hop = task_ModelCircleJump::Entry(bud, vec3(0), FLY_HEIGHT, FLY_FRAME);
    hop->SetRotate({0, 0, 720});
    hop->SetScale(vec3(1));
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();

    bud->angles = vec3(0);
    springBack(bud, SQUASHED);
    ktParticle::Entry(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_12_00), place->worldPosition(), true);
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
}

void scr058_Pot::Set_Bloom() { run(this, func_Bloom()); }

Routine scr058_Pot::func_Bloom()
{
    for (const auto& place : p_Places) {
        const Ref<Object> flower = place->need("flower");
        flower->setActive(true);
        springBack(flower, vec3(0));
        SoundManager::playSEOnePitch(SE::SE_CF1_KYOTSU_BOFUN, _GameMainCommon::climb());
        co_await frames(BLOOM_FRAME);
    }
}
