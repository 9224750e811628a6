// Set the flame: the stove's own switch is lifted up, with the level to reach on a board beside it.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include "game/MG/MG001/MG001_Step.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class task_KitchenSwitch;

class MG001_Control : public MG001_Step {
public:
    // Low, middle and high heat
    static constexpr SE c_seYakuLoop_Jaku = SE::SE_KYOTSU_YAKU_LOOP_JYAKU, c_seYakuLoop_Chu = SE::SE_KYOTSU_YAKU_LOOP_CHU,
                        c_seYakuLoop_Kyo = SE::SE_KYOTSU_YAKU_LOOP_KYOU;

    void SetTargetPower(_EFF_CONRO_POW_DEF in_eTargetPower) { m_eTargetPower = in_eTargetPower; }

    void Release() override;

private:
    vec3 timerPlace() const override;
    void prepare() override;
    void showMeter() override;
    void play() override;

    static void sizzle(_EFF_CONRO_POW_DEF power);

    _EFF_CONRO_POW_DEF      m_eTargetPower{};
    Ref<task_KitchenSwitch> m_cmpConroSwitch;
};
