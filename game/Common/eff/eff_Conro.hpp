#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(_EFF_CONRO_POW_DEF, _EFF_CONRO_POW_NONE, _EFF_CONRO_POW_MIN, _EFF_CONRO_POW_LOW, _EFF_CONRO_POW_MIDDLE, _EFF_CONRO_POW_HIGH,
           _EFF_CONRO_POW_MAXIMUM, _EFF_CONRO_POW_MAX)

// The stove's gas flame, in three heights. It follows the power in its next frame.
class eff_Conro : public Component {
public:
    _EFF_CONRO_POW_DEF m_ePower = _EFF_CONRO_POW_DEF::_EFF_CONRO_POW_NONE;
    Ref<Object>        m_objConroFire_Low, m_objConroFire_Middle, m_objConroFire_High;
    Ref<Object>        m_objConroFire_Low_Rev, m_objConroFire_Middle_Rev, m_objConroFire_High_Rev;
    bool               m_bUseReverseFire = false;    // the second set of flames burns along

    void               SetPower(_EFF_CONRO_POW_DEF in_ePower) { m_ePower = in_ePower; }
    _EFF_CONRO_POW_DEF GetPower() const { return m_ePower; }
    void               SetUseReverseFire(bool in_bUse);

    void start() override;
    void frame() override;

private:
    void showFire(_EFF_CONRO_POW_DEF power);
    void showReverseFire(_EFF_CONRO_POW_DEF power);

    _EFF_CONRO_POW_DEF m_eSavePower = _EFF_CONRO_POW_DEF::_EFF_CONRO_POW_NONE;    // the one that is seen
};
