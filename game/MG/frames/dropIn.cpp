#include "game/MG/frames/dropIn.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/MG/Common/MG_IngredName.hpp"

static Routine land(Ref<Object> food, float height, SE se, task_IngredIn::LandingCall landed)
{
    food->setActive(true);
    MG_IngredName::SetIngredName_RecpeTbl();
    const auto drop = task_IngredIn::Entry(food, height, task_IngredIn::FALL_SE_DEF, se);
    drop->SetCallback(landed);
    co_await until([drop] { return drop->isEnd(); });
    drop->Release();
}

static void splash(Ref<task_IngredIn>, Ref<Object> food)
{
    constexpr float WIDE = 1.3f;

    const auto water =
        ktParticle::Entry(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_sibuki_01_00), food->worldPosition(), true);
    ktParticle::SetScaleAll(water, WIDE);
}

Routine dropIn(Ref<Object> food, float height) { return land(food, height, task_IngredIn::SCALE_SE_DEF, {}); }
Routine flopIn(Ref<Object> food) { return land(food, task_IngredIn::P_Y_MULTI_START_DEF, SE::SE_KYOTSU_OTOSU_BECHA2, {splash}); }
