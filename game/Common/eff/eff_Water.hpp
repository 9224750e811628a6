#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/effPT_Water_EX.hpp"

NAMED_ENUM(eEFF_WATER_PARA, DEF, EGG, CURRY, BOIL_WATER, RED_SAUCE, WHITE, SOURCE, MAX)

// Sits on a template of a stream, and gives it the colour and the running time of its liquid. The caller releases it.
class eff_Water : public effPT_Water_EX {
public:
    eEFF_WATER_PARA eWaterPara = eEFF_WATER_PARA::EGG;

    static Ref<Object> Entry(Template<> in_resModel, vec3 in_vec3Pos, eSYS_LAYER_DEF in_eSysLayer = eSYS_LAYER_DEF::eL_DEFALUT,
                             bool in_bSortLayer = false);

    void start() override;

private:
    eSYS_LAYER_DEF m_eSysLayer  = eSYS_LAYER_DEF::eL_DEFALUT;
    bool           m_bSortLayer = false;
};
