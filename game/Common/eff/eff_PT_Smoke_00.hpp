#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/ktParticle.hpp"

NAMED_ENUM(_ePPT_SMOKE_00_TYPE_DEF, _ePPT_SMOKE_00_TYPE_WHITE, _ePPT_SMOKE_00_TYPE_BLACK, _ePPT_SMOKE_00_TYPE_MAX)
NAMED_ENUM(_ePPT_SMOKE_00_STRENGTH_DEF, _NONE, _MIN, _MIDDLE, _MAXIMUM, _MAX)

// Steady smoke with a white and a black part. Nothing rises until a strength or a power is set.
class eff_PT_Smoke_00 : public Component {
public:
    List<Ref<Object>>           m_ptSmoke;    // white, black
    _ePT_SIMULATE_SPACE         m_ePtSimulationSpace = _ePT_SIMULATE_SPACE::_LOCAL;
    _ePPT_SMOKE_00_STRENGTH_DEF m_ePtSmokeStrength   = _ePPT_SMOKE_00_STRENGTH_DEF::_NONE;    // of the white part, at the start

    static Ref<eff_PT_Smoke_00> GetComponent(Ref<Object> in_objGameObject);

    void SetStrength(_ePPT_SMOKE_00_TYPE_DEF in_eType, _ePPT_SMOKE_00_STRENGTH_DEF in_eStrength);    // the next two, with 0 to 3
    void SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF in_eType, float in_fPower);
    void SetMaxParticles(_ePPT_SMOKE_00_TYPE_DEF in_eType, float in_fFactor);
    void SetLayer(eSYS_LAYER_DEF in_eLayer, bool in_isChangeChildren = true);
    void SetSortingLayer(eSYS_SORTING_LAYER_DEF in_eLayer);
    void SetSortingLayer(std::string_view in_sLayerName);
    void SetSimulationSpace(_ePT_SIMULATE_SPACE in_eSpace);

    void created() override;
    void start() override;

private:
    float c_fPtMax = 12;    // particles at a time, for each unit of strength
};
