/*
 * Turns table rows into calls on ktParticle and builds the paths from which the families load
 * templates and textures. An effect is spawned first; then its colours, its pattern and, with
 * EFF_FILE_EX, its texture are laid over what the template set.
 */
#include "game/Common/eff/EffectRows.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/core/ktFileIO.hpp"

void EFF_COLOR_PARA::paint(Ref<Object> effect) const
{
    ktParticle::ChangeColor(effect, m_StartColor);
    ktParticle::ChangeTintColor(effect, m_TintColor);
}

void EFF_COLOR_PARA::paintMaterial(Ref<Object> effect) const
{
    ktParticle::ChangeColor(effect, m_StartColor);
    ktParticle::ChangeMaterialColor(effect, m_TintColor);
}

void EFF_PATTERN_PARA::apply(Ref<Object> effect) const
{
    // An empty optional makes no call, so a row of {} changes nothing. It is the optional that is
    // tested, so a value of 0 still counts as set.
    if (angles) ktParticle::SetRotate(effect, *angles);
    if (scale) ktParticle::SetScale(effect, *scale);
    if (scaleAll) ktParticle::SetScaleAll(effect, *scaleAll);
    if (sizeFactor) ktParticle::SetEmitterScale(effect, *sizeFactor);
    if (size) ktParticle::SetEmitterScaleDirect(effect, *size);
    if (speedFactor) ktParticle::SetEmitterSpeed(effect, *speedFactor);
    if (speed) ktParticle::SetEmitterSpeedDirect(effect, *speed);
    if (lifeFactor) ktParticle::SetEmitterLifeTime(effect, *lifeFactor);
    if (rate) ktParticle::SetEmitterRatio(effect, *rate);
    if (most) ktParticle::SetMaxParticlesNum(effect, *most);
    if (inFront) ktParticle::SetSortingLayer(effect, eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND);
}

Template<> loadOfFamily(std::string_view family, std::string_view type)
{
    // The parts are joined as they stand, so type brings its own underscore: "PT_smoke" and
    // "_12_00" give "PT_smoke_12_00".
    return ktFileIO::Load(_Felmoch_Folder::COM_RES_PT + family + std::string(type));
}

Texture loadParticleTexture(std::string_view name) { return loadTexture(_Felmoch_Folder::COM_RES_PT + "textures/" + std::string(name)); }

Ref<Object> EFF_FILE_EX::dress(Ref<Object> effect) const
{
    if (TEX) ktParticle::SetTexture(effect, TEX);
    return effect;
}
