#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

// Sits on a template of powder: colours it, and removes it with its last grain.
class eff_Powder : public Component {
public:
    eEFF_POWDER_COLOR ePowderColor = eEFF_POWDER_COLOR::SIO;

    static Ref<Object> Entry(Template<> in_resModel, vec3 in_vec3Pos, eSYS_LAYER_DEF in_eSysLayer = eSYS_LAYER_DEF::eL_DEFALUT,
                             bool in_bSortLayer = false);

    void Set_Layer(eSYS_LAYER_DEF in_eSysLayer) { m_eSysLayer = in_eSysLayer; }    // before its first frame

    void start() override;
    void frame() override;

private:
    eSYS_LAYER_DEF m_eSysLayer = eSYS_LAYER_DEF::eL_DEFALUT;
};
