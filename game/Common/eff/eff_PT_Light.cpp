/*
 * Spawns light flashes from a template that the caller hands in. Every entry leads to flash(),
 * which makes one particle object and gives it its layer, scale and sound. The looping entries
 * then switch the loop on, and the framed one also books the release with task_Func. Nothing is
 * stored here, so the returned reference is the caller's means of ending a loop early.
 */
#include "game/Common/eff/eff_PT_Light.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/tasks/task_Func.hpp"

// The name must still be the one from the spawn, with "(Clone)" at its end:
// "PT_Light_01_00(Clone)" goes to eL_2D_COM. 01_10, 02_00 and 04_00 keep the template's layer
// without a warning.
static void chooseLayer(Ref<Object> light)
{
    const auto is = [&](std::string_view digits) { return light->name == fmt::format("PT_Light_{}(Clone)", digits); };

    if (is("00_00") || is("00_01")) ktParticle::SetLayer(light, eSYS_LAYER_DEF::eL_3D_01);
    else if (is("01_00")) ktParticle::SetLayer(light, eSYS_LAYER_DEF::eL_2D_COM);
    else if (!is("01_10") && !is("02_00") && !is("04_00")) ktDebug::Warning("not support {}", light->name);
}

static Ref<Object> flash(Template<> from, EFF_PT_LIGHT_TYPE size, vec3 place, bool withSound)
{
    const Ref<Object> light = ktParticle::Entry(from, place, true);
    if (!light) return {};

    chooseLayer(light);
    // NONE and MAX match neither test and keep the template's own scale.
    if (size == EFF_PT_LIGHT_TYPE::BIG) ktParticle::SetScaleAll(light, 0.5f);
    if (size == EFF_PT_LIGHT_TYPE::NORMAL) ktParticle::SetScaleAll(light, 0.2f);
    if (withSound) SoundManager::playSEone(SE::SE_JYOUCHU_DEKITA_HYOUJI);
    return light;
}

Ref<Object> eff_PT_Light::EntryLightSe(Template<> in_res, vec3 in_vec3Pos, bool in_bSe)
{
    return flash(in_res, EFF_PT_LIGHT_TYPE::NORMAL, in_vec3Pos, in_bSe);
}

Ref<Object> eff_PT_Light::EntryLightSe_Loop(Template<> in_res, EFF_PT_LIGHT_TYPE in_eType, vec3 in_vec3Pos, bool in_bSe)
{
    const Ref<Object> light = flash(in_res, in_eType, in_vec3Pos, in_bSe);
    ktParticle::SetLoop(light, true);
    return light;
}

Ref<Object> eff_PT_Light::EntryLight_Loop(Template<> in_res, EFF_PT_LIGHT_TYPE in_eType, vec3 in_vec3Pos)
{
    return EntryLightSe_Loop(in_res, in_eType, in_vec3Pos, true);
}

void eff_PT_Light::EntryLight_Frame(Template<> in_res, EFF_PT_LIGHT_TYPE in_eType, vec3 in_vec3Pos, float in_fFrame)
{
    const Ref<Object> light = EntryLight_Loop(in_res, in_eType, in_vec3Pos);
    // An empty light means that the spawn failed, and then there is nothing to release later.
    if (light) task_Func::Entry_Frame(light, in_fFrame, {light->need<ktParticle>(), [light] { ReleaseLight(light); }});
}

void eff_PT_Light::ReleaseLight(Ref<Object> in_objLight) { ktParticle::Release(in_objLight); }
