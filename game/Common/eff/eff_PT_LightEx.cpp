/*
 * Shows flashes of one chosen kind on a 2D camera, at the screen place of a given object.
 * LoadLightType() picks the kind and its template, and flash() does the work for all the entries:
 * it finds the camera, converts the place, spawns and scales. The one-shot entries pass through
 * flashOnce(), which turns looping kinds away, while the framed entry goes straight to flash() and
 * books the release. The kind, the template and the camera are shared by all calls on the
 * component.
 */
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/EffectRows.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_ModelParent.hpp"

CONTENT(eff_PT_LightEx, m_ePTLight, m_camera2D, m_objFile_Prefab);

struct LightRow {
    eRES_EFF_PT flash;
    float       scale;
};

// The rows carry no key besides their position, so they must stay in the order of EFF_PT_LIGHT_EX.
static constexpr LightRow LIGHTS[] = {
    {eRES_EFF_PT::PT_Light_00_00, 1},       // ORANGE_00
    {eRES_EFF_PT::PT_Light_00_01, 1},       // BLUE_00
    {eRES_EFF_PT::PT_Light_01_00, 0.6f},    // COLORFUL_00
    {eRES_EFF_PT::PT_Light_01_10, 0.6f},    // COLORFUL_01
    {eRES_EFF_PT::PT_Light_02_00, 1},       // SPREAD_00
    {eRES_EFF_PT::PT_Light_04_00, 1},       // CIRCLE_00
    {eRES_EFF_PT::_MAX, 1},                 // MAX: none
};
static constexpr float BIG_SCALE = 1.5f;

void eff_PT_LightEx::start()
{
    // A template that is already there is kept, so a kind loaded before start() is not loaded
    // again.
    if (!m_objFile_Prefab) LoadLightType(m_ePTLight);
}

void eff_PT_LightEx::LoadLightType(EFF_PT_LIGHT_EX in_ePTLight)
{
    m_ePTLight       = in_ePTLight;
    // The kind and the template change together, because flash() takes the scale from the one and
    // the particles from the other.
    m_objFile_Prefab = eff_PT_Common::LoadParticle(rowOf(LIGHTS, in_ePTLight).flash);
}

void eff_PT_LightEx::SetLayer(eSYS_LAYER_DEF in_eLayer) { m_camera2D = ktModel_Camera::GetCamera(in_eLayer); }

void eff_PT_LightEx::EntryPTLightEx(Ref<Object> in_obj, vec3 in_vec3Offset, EFF_PT_LIGHT_EX_TYPE in_eType)
{
    flashOnce(in_obj, in_eType, true, in_vec3Offset);
}

void eff_PT_LightEx::EntryPTLightEx_Se(Ref<Object> in_obj, bool in_bSe, vec3 in_vec3Offset)
{
    flashOnce(in_obj, EFF_PT_LIGHT_EX_TYPE::NORMAL, in_bSe, in_vec3Offset);
}

void eff_PT_LightEx::EntryPTLightEx_Parent(Ref<Object> in_obj, EFF_PT_LIGHT_EX_TYPE in_eType)
{
    if (const Ref<Object> light = flashOnce(in_obj, in_eType, true, vec3(0))) task_ModelParent::Entry(light, in_obj);
}

void eff_PT_LightEx::EntryPTLightEx_Frame(Ref<Object> in_obj, EFF_PT_LIGHT_EX_TYPE in_eType, float in_fFrame)
{
    // It does not end by itself, since it has to loop until the task releases it; CIRCLE_00 is
    // therefore allowed here.
    const Ref<Object> light = flash(in_obj, in_eType, false, true, vec3(0));
    if (!light) return;
    ktParticle::SetLoop(light, true);
    task_Func::Entry_Frame(light, in_fFrame, {this, [light] { ktParticle::Release(light); }});
}

void eff_PT_LightEx::ReleasePTLightEx(Ref<Object> in_objLight) { ktParticle::Release(in_objLight); }

Ref<Object> eff_PT_LightEx::flashOnce(Ref<Object> at, EFF_PT_LIGHT_EX_TYPE size, bool withSound, vec3 offset)
{
    // This relies on the enum's order: the kinds before CIRCLE_00 pass, while CIRCLE_00 and MAX
    // give a warning and an empty reference.
    if (m_ePTLight < EFF_PT_LIGHT_EX::CIRCLE_00) return flash(at, size, true, withSound, offset);
    ktDebug::Warning("not support no{}", nameOf(m_ePTLight));
    return {};
}

Ref<Object> eff_PT_LightEx::flash(Ref<Object> at, EFF_PT_LIGHT_EX_TYPE size, bool endsByItself, bool withSound, vec3 offset)
{
    if (!m_objFile_Prefab) return {};
    // The default camera is fetched at the first flash and then kept, unless SetLayer() replaces
    // it.
    if (!m_camera2D) m_camera2D = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    const eSYS_LAYER_DEF layer = ktModel_Camera::GetCamera_Layer(m_camera2D);
    // Only a warning: the flash is still made on that layer.
    if (ktModel_Camera::GetLayer_CameraType(layer) != eMODEL_CAMERA_TYPE_DEF::_2D) ktDebug::Warning("not support camera");

    vec3 place = ktModel_Matrix::Get_ScreenTranseEx(m_camera2D, at);
    // The depth comes from the layer and not from the object. The caller's offset is added
    // afterwards, so its z counts from this depth.
    place.z    = ktModel_Camera::IsCameraEngineType(layer) ? defineApl::Z_EFF : defineApl::LAST_Z_EFF;

    const Ref<Object> light = spawnParticles(m_objFile_Prefab, object, vec3(0), endsByItself);
    // A big COLORFUL_00 gets 0.6 * 1.5 = 0.9. The same factor goes to the size and to the
    // emitter's lifetime, and NONE and MAX count as normal.
    const float       scale = rowOf(LIGHTS, m_ePTLight).scale * (size == EFF_PT_LIGHT_EX_TYPE::BIG ? BIG_SCALE : 1);
    ktParticle::SetScaleAll(light, scale);
    ktParticle::SetEmitterLifeTime(light, scale);
    ktParticle::SetLayer(light, layer);
    light->setWorldPosition(place + offset);
    if (withSound) SoundManager::playSEone(SE::SE_JYOUCHU_DEKITA_HYOUJI);
    return light;
}
