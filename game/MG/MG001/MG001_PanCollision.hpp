// The pan's hot floor. It tells which side of the food lies on it.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"

NAMED_ENUM(_eMG001_PAN_HIT_DEF, _NONE, _MEAT_SURFACE, _MEAT_BACK, _MAX)

class MG001_PanCollision : public Component {
public:
    // The triggers on the food's two sides.
    static constexpr std::string_view c_sSurfaceName = "collider_Surface", c_sBackName = "collider_Back";

    static constexpr SE c_seYakuOneShot = SE::SE_KYOTSU_YAKU_ONESHOT_KYOU;

    _eMG001_PAN_HIT_DEF GetHit() const { return m_eNowHit; }    // in the last physics step

    void physicsStep() override;
    void contactBegan(const Contact& contact) override;
    void contactStays(const Contact& contact) override;

private:
    _eMG001_PAN_HIT_DEF m_eNowHit  = _eMG001_PAN_HIT_DEF::_NONE;
    bool                m_bSurface = false, m_bBack = false;
};
