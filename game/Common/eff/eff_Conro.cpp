/*
 * Shows the stove's power as one of three flames, with an optional second set. SetPower() only
 * stores the value; frame() compares it with the power last shown and switches the flames when it
 * has changed.
 */
#include "game/Common/eff/eff_Conro.hpp"
#include "game/Common/eff/ktParticle.hpp"

CONTENT(eff_Conro, m_ePower, m_objConroFire_Low, m_objConroFire_Middle, m_objConroFire_High, m_objConroFire_Low_Rev,
        m_objConroFire_Middle_Rev, m_objConroFire_High_Rev, m_bUseReverseFire);

using enum _EFF_CONRO_POW_DEF;

static void burn(Ref<Object> flame, bool isOn)
{
    if (!isOn) return ktParticle::Stop(flame);
    flame->setActive(true);
    ktParticle::Play(flame);
}

static void burnAt(_EFF_CONRO_POW_DEF power, Ref<Object> low, Ref<Object> middle, Ref<Object> high)
{
    // Five burning powers share three flames, so MIN and LOW look the same. NONE matches no line
    // and stops all three.
    burn(low, power == _EFF_CONRO_POW_MIN || power == _EFF_CONRO_POW_LOW);
    burn(middle, power == _EFF_CONRO_POW_MIDDLE || power == _EFF_CONRO_POW_HIGH);
    burn(high, power == _EFF_CONRO_POW_MAXIMUM);
}

// _EFF_CONRO_POW_MAX lies outside, so with it frame() leaves the flames as they are.
static bool isPower(_EFF_CONRO_POW_DEF power) { return power >= _EFF_CONRO_POW_NONE && power <= _EFF_CONRO_POW_MAXIMUM; }

void eff_Conro::start()
{
    // m_eSavePower is NONE as well, so a power set beforehand still counts as a change in the
    // first frame.
    showFire(_EFF_CONRO_POW_NONE);
    showReverseFire(_EFF_CONRO_POW_NONE);
}

void eff_Conro::frame()
{
    if (m_ePower == m_eSavePower || !isPower(m_ePower)) return;
    showFire(m_ePower);
    if (m_bUseReverseFire) showReverseFire(m_ePower);
    m_eSavePower = m_ePower;
}

void eff_Conro::SetUseReverseFire(bool in_bUse)
{
    m_bUseReverseFire = in_bUse;
    // Must act at once, because frame() does nothing while the power stays the same.
    if (!in_bUse) showReverseFire(_EFF_CONRO_POW_NONE);
    else if (isPower(m_ePower)) showReverseFire(m_ePower);
}

void eff_Conro::showFire(_EFF_CONRO_POW_DEF power) { burnAt(power, m_objConroFire_Low, m_objConroFire_Middle, m_objConroFire_High); }

void eff_Conro::showReverseFire(_EFF_CONRO_POW_DEF power)
{
    burnAt(power, m_objConroFire_Low_Rev, m_objConroFire_Middle_Rev, m_objConroFire_High_Rev);
}
