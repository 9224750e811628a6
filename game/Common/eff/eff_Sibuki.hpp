#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

NAMED_ENUM(eEFF_SIBUKI_PARA, DEF, BOIL_WATER, RED_SAUCE, MAX)

// Sits on a template of splashes and colours it. The caller removes it.
class eff_Sibuki : public Component {
public:
    eEFF_SIBUKI_PARA eWaterPara = eEFF_SIBUKI_PARA::BOIL_WATER;

    static Ref<Object> Entry(Template<> in_resModel, vec3 in_vec3Pos, eSYS_LAYER_DEF in_eSysLayer = eSYS_LAYER_DEF::eL_DEFALUT,
                             bool in_bSortLayer = false);

    void start() override;

private:
    eSYS_LAYER_DEF m_eSysLayer  = eSYS_LAYER_DEF::eL_DEFALUT;
    bool           m_bSortLayer = false;
};
