/*
 * Controls steady smoke made of a white and a black particle part. created() silences and prepares
 * both parts, and start() applies the strength and simulation space that were configured. After
 * that, callers steer each part through its emission power and its particle limit, or both at once
 * through layer and space. The limit is a multiple of one base number, read from the white part in
 * created().
 */
#include "game/Common/eff/eff_PT_Smoke_00.hpp"
#include "engine/content/Filled.hpp"
#include "game/core/ktDebug.hpp"

// The list is indexed directly by type, so it needs the white part at 0 and the black one at 1.
CONTENT(eff_PT_Smoke_00, filled(m_ptSmoke, 2), m_ePtSimulationSpace, m_ePtSmokeStrength);

using enum _ePPT_SMOKE_00_TYPE_DEF;

static constexpr float c_fPtPowerMax = 5;    // particles a second, for each unit of power
static constexpr float PUFF_SCALE    = 0.3f;

Ref<eff_PT_Smoke_00> eff_PT_Smoke_00::GetComponent(Ref<Object> in_objGameObject)
{
    if (in_objGameObject) return in_objGameObject->get<eff_PT_Smoke_00>();
    ktDebug::Warning("in_objGameObject is null!!!");
    return {};
}

void eff_PT_Smoke_00::created()
{
    for (const Ref<Object>& part : m_ptSmoke) {
        part->setActive(true);
        // Without this zero the part would emit at its template's rate as soon as it is active.
        ktParticle::SetEmitterRatio(part, 0);
        ktParticle::AddComponent(part);
        ktParticle::SetEmitterScale(part, PUFF_SCALE);
    }
    ktParticle::SetSortingLayer(m_ptSmoke[size_t(_ePPT_SMOKE_00_TYPE_BLACK)], eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND);
    // The white part's own limit becomes the base for both parts, so it must be read before
    // SetMaxParticles() changes it.
    c_fPtMax = float(ktParticle::GetMaxParticle(m_ptSmoke[size_t(_ePPT_SMOKE_00_TYPE_WHITE)]));
}

void eff_PT_Smoke_00::start()
{
    // _NONE is skipped rather than applied, since it would reset to 0 a white power that the owner
    // set before start().
    if (m_ePtSmokeStrength != _ePPT_SMOKE_00_STRENGTH_DEF::_NONE) SetStrength(_ePPT_SMOKE_00_TYPE_WHITE, m_ePtSmokeStrength);
    SetSimulationSpace(m_ePtSimulationSpace);
}

void eff_PT_Smoke_00::SetStrength(_ePPT_SMOKE_00_TYPE_DEF in_eType, _ePPT_SMOKE_00_STRENGTH_DEF in_eStrength)
{
    m_ePtSmokeStrength = in_eStrength;
    // An out-of-range strength is remembered but leaves the emitters as they were.
    if (size_t(in_eStrength) >= size_t(_ePPT_SMOKE_00_STRENGTH_DEF::_MAX)) return;

    // The enum's number is the power: _MIDDLE is 2, which gives 10 particles a second and twice
    // the base limit.
    const float power = float(in_eStrength);
    SetParticlePower(in_eType, power);
    SetMaxParticles(in_eType, power);
}

void eff_PT_Smoke_00::SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF in_eType, float in_fPower)
{
    ktParticle::SetEmitterRatio(m_ptSmoke[size_t(in_eType)], c_fPtPowerMax * in_fPower);
}

void eff_PT_Smoke_00::SetMaxParticles(_ePPT_SMOKE_00_TYPE_DEF in_eType, float in_fFactor)
{
    // The cast cuts the fraction: a base of 12 with a factor of 0.7 gives 8.
    ktParticle::SetMaxParticlesNum(m_ptSmoke[size_t(in_eType)], int(c_fPtMax * in_fFactor));
}

void eff_PT_Smoke_00::SetLayer(eSYS_LAYER_DEF in_eLayer, bool in_isChangeChildren)
{
    for (const Ref<Object>& part : m_ptSmoke) ktParticle::SetLayer(part, in_eLayer, in_isChangeChildren);
}

void eff_PT_Smoke_00::SetSortingLayer(eSYS_SORTING_LAYER_DEF in_eLayer)
{
    for (const Ref<Object>& part : m_ptSmoke) ktParticle::SetSortingLayer(part, in_eLayer);
}

void eff_PT_Smoke_00::SetSortingLayer(std::string_view in_sLayerName)
{
    for (const Ref<Object>& part : m_ptSmoke) ktParticle::SetSortingLayer(part, in_sLayerName);
}

void eff_PT_Smoke_00::SetSimulationSpace(_ePT_SIMULATE_SPACE in_eSpace)
{
    // Storing it lets a call made before start() survive, because start() applies the stored space
    // again.
    m_ePtSimulationSpace = in_eSpace;
    for (const Ref<Object>& part : m_ptSmoke) ktParticle::SetSimulationSpace(part, in_eSpace);
}
