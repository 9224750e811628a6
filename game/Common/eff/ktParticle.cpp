#include "game/Common/eff/ktParticle.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/tasks/task_AutoParticleDestroy.hpp"
#include <algorithm>

CONTENT(ktParticle, m_resParticle, m_fDefAllScale, m_vec3DefScale, m_fDefEmitterScale, m_fDefSpeed, m_fDefLifeTime);

using Systems = List<Ref<ParticleSystem>>;

static bool isThere(Ref<Object> effect)
{
    if (!effect) ktDebug::Warning("in_objParticle is null!!!");
    return bool(effect);
}

static Systems systemsOf(Ref<Object> effect) { return isThere(effect) ? effect->getAllBelow<ParticleSystem>() : Systems(); }

static Ref<ktParticle> recordOf(Ref<Object> effect)
{
    if (!isThere(effect)) return {};
    const Ref<ktParticle> record = ktParticle::GetKtParticleComponent(effect);
    if (!record) ktDebug::Warning("ktParticle Component is nothing!!!");
    return record;
}

// Each system of an effect, with the same one of its template.
template <class F> static void forPairs(Ref<Object> effect, F visit)
{
    const Systems own       = systemsOf(effect);
    const Systems originals = ktParticle::GetOriginalComponent(effect);
    for (size_t i = 0; i < std::min(own.size(), originals.size()); ++i) visit(*own[i], *originals[i]);
}

static Ref<ParticleSystem> systemAt(Ref<Object> effect, int number)
{
    const Systems systems = systemsOf(effect);
    if (size_t(number) < systems.size()) return systems[size_t(number)];
    if (effect) ktDebug::Warning("over in_iNo {}", number);
    return {};
}

// ---- Spawning

Ref<Object> ktParticle::Entry(Template<> in_resParticle, vec3 in_vec3InitPosition, bool in_bAutoKill)
{
    if (!in_resParticle) {
        ktDebug::Warning("in_resParticle is null!!!");
        return {};
    }
    const Ref<Object> effect = copy<Object>(in_resParticle, {}, in_vec3InitPosition);
    AddComponent(effect, in_resParticle);
    if (!in_bAutoKill) return effect;

    const bool loops = std::ranges::any_of(systemsOf(in_resParticle), [](const auto& system) { return system->loop; });
    if (loops) ktDebug::Warning("this particle is loop!!!");
    else effect->add<task_AutoParticleDestroy>()->init(effect);
    return effect;
}

void ktParticle::Release(Ref<Object> in_objParticle)
{
    if (isThere(in_objParticle)) destroy(in_objParticle);
}

void ktParticle::AddComponent(Ref<Object> in_objParticle, Ref<Object> in_resParticle)
{
    if (isThere(in_objParticle)) in_objParticle->add<ktParticle>()->m_resParticle = in_resParticle;
}

Ref<ktParticle> ktParticle::GetKtParticleComponent(Ref<Object> in_clsGameObject)
{
    if (in_clsGameObject) return in_clsGameObject->getBelow<ktParticle>();
    ktDebug::Warning("in_clsGameObject is null!!!");
    return {};
}

Systems ktParticle::GetOriginalComponent(Ref<Object> in_clsGameObject)
{
    const Ref<ktParticle> record = GetKtParticleComponent(in_clsGameObject);
    return record ? systemsOf(record->m_resParticle) : Systems();
}

// ---- Place, turn and scale

void ktParticle::SetTrans(Ref<Object> in_objParticle, vec3 in_vec3Position)
{
    if (!isThere(in_objParticle)) return;
    in_objParticle->setWorldPosition(in_vec3Position);
    Play(in_objParticle);
}

vec3 ktParticle::GetTrans(Ref<Object> in_objParticle) { return isThere(in_objParticle) ? in_objParticle->worldPosition() : vec3(0); }

void ktParticle::SetRotate(Ref<Object> in_objParticle, vec3 in_vec3Rotate)
{
    if (isThere(in_objParticle)) in_objParticle->angles = in_vec3Rotate;
}

vec3 ktParticle::GetRotate(Ref<Object> in_objParticle) { return isThere(in_objParticle) ? vec3(in_objParticle->angles) : vec3(0); }

void ktParticle::SetScale(Ref<Object> in_objParticle, vec3 in_vec3Scale)
{
    const Ref<ktParticle> record = recordOf(in_objParticle);
    if (!record) return;
    record->m_vec3DefScale = in_vec3Scale;
    in_objParticle->scale  = in_vec3Scale * record->m_fDefAllScale;
}

vec3 ktParticle::GetScale(Ref<Object> in_objParticle) { return isThere(in_objParticle) ? in_objParticle->scale : vec3(0); }

void ktParticle::SetScaleAll(Ref<Object> in_objParticle, float in_fScale)
{
    const Ref<ktParticle> record = recordOf(in_objParticle);
    if (!record) return;
    record->m_fDefAllScale = in_fScale;
    SetScale(in_objParticle, record->m_vec3DefScale);
    SetEmitterScale(in_objParticle, record->m_fDefEmitterScale);
    SetEmitterSpeed(in_objParticle, record->m_fDefSpeed);
}

// ---- What new particles are given

void ktParticle::SetEmitterScale(Ref<Object> in_objParticle, float in_fScale)
{
    const Ref<ktParticle> record = recordOf(in_objParticle);
    if (!record) return;
    record->m_fDefEmitterScale = in_fScale;

    const float factor = record->m_fDefAllScale * in_fScale;
    forPairs(in_objParticle, [&](auto& system, const auto& original) { system.size.value = original.size.value * factor; });
}

void ktParticle::SetEmitterScaleDirect(Ref<Object> in_objParticle, float in_fSize)
{
    const Ref<ktParticle> record = recordOf(in_objParticle);
    if (!record) return;
    record->m_fDefEmitterScale = in_fSize;
    for (const auto& system : systemsOf(in_objParticle)) system->size.value = in_fSize;
}

float ktParticle::GetEmitterScale(Ref<Object> in_objParticle, int in_iNo)
{
    const Ref<ParticleSystem> system = systemAt(in_objParticle, in_iNo);
    return system ? system->size.value : 0;
}

void ktParticle::SetEmitterSpeed(Ref<Object> in_objParticle, float in_fSpeed)
{
    const Ref<ktParticle> record = recordOf(in_objParticle);
    if (!record) return;
    record->m_fDefSpeed = in_fSpeed;

    const float factor = record->m_fDefAllScale * in_fSpeed;
    forPairs(in_objParticle, [&](auto& system, const auto& original) {
        system.speed.value = original.speed.value * factor;
        system.fall        = original.fall * factor;
    });
}

void ktParticle::SetEmitterSpeedDirect(Ref<Object> in_objParticle, float in_fSpeed)
{
    const Ref<ktParticle> record = recordOf(in_objParticle);
    if (!record) return;
    record->m_fDefSpeed = in_fSpeed;
    for (const auto& system : systemsOf(in_objParticle)) system->speed.value = in_fSpeed;
}

float ktParticle::GetEmitterSpeed(Ref<Object> in_objParticle, int in_iNo)
{
    const Ref<ParticleSystem> system = systemAt(in_objParticle, in_iNo);
    return system ? system->speed.value : 0;
}

void ktParticle::SetEmitterLifeTime(Ref<Object> in_objParticle, float in_fLifeTime)
{
    const Ref<ktParticle> record = recordOf(in_objParticle);
    if (!record) return;
    record->m_fDefLifeTime = in_fLifeTime;
    forPairs(in_objParticle, [&](auto& system, const auto& original) { system.life.value = original.life.value * in_fLifeTime; });
}

void ktParticle::SetEmitterRotate(Ref<Object> in_objParticle, float in_fDegrees)
{
    for (const auto& system : systemsOf(in_objParticle)) system->rotation = ktMath_Def::DEG_TO_RAD(in_fDegrees);
}

void ktParticle::SetEmitterRatio(Ref<Object> in_objParticle, float in_fRatio)
{
    for (const auto& system : systemsOf(in_objParticle)) system->rate = in_fRatio;
}

void ktParticle::SetMaxParticlesNum(Ref<Object> in_objParticle, int in_iNum)
{
    for (const auto& system : systemsOf(in_objParticle)) system->most = in_iNum;
}

int ktParticle::GetMaxParticle(Ref<Object> in_objParticle)
{
    int most = -1;
    for (const auto& system : systemsOf(in_objParticle))
        if (most < 1) most = system->most;
    return most;
}

int ktParticle::GetParticleNumAll() { return int(findComponents<ParticleSystem>(Among::ACTIVE).size()); }

void ktParticle::SetPtSysObjectRotate(Ref<Object> in_objParticle, vec3 in_vec3Rotate)
{
    for (const auto& system : systemsOf(in_objParticle)) system->object->angles = in_vec3Rotate;
}

void ktParticle::SetPtSysObjectRotate(Ref<Object> in_objParticle, vec3 in_vec3Rotate, std::string_view in_sObjectName)
{
    for (const auto& system : systemsOf(in_objParticle))
        if (system->object->name == in_sObjectName) system->object->angles = in_vec3Rotate;
}

void ktParticle::SetSimulationSpace(Ref<Object> in_objParticle, _ePT_SIMULATE_SPACE in_eSpace)
{
    for (const auto& system : systemsOf(in_objParticle)) system->inWorld = in_eSpace == _ePT_SIMULATE_SPACE::_WORLD;
}

// ---- Playing

void ktParticle::Play(Ref<Object> in_objParticle)
{
    for (const auto& system : systemsOf(in_objParticle)) system->play();
}

void ktParticle::Stop(Ref<Object> in_objParticle)
{
    for (const auto& system : systemsOf(in_objParticle)) system->stop();
}

void ktParticle::Pause(Ref<Object> in_objParticle)
{
    for (const auto& system : systemsOf(in_objParticle)) system->pause();
}

void ktParticle::SetLoop(Ref<Object> in_objParticle, bool in_bLoop)
{
    for (const auto& system : systemsOf(in_objParticle)) system->loop = in_bLoop;
}

bool ktParticle::IsPlaying(Ref<Object> in_objParticle)
{
    return std::ranges::any_of(systemsOf(in_objParticle), &ParticleSystem::isPlaying);
}

bool ktParticle::IsPause(Ref<Object> in_objParticle)
{
    return isThere(in_objParticle) && std::ranges::all_of(systemsOf(in_objParticle), &ParticleSystem::isPaused);
}

bool ktParticle::IsStop(Ref<Object> in_objParticle)
{
    return isThere(in_objParticle) && std::ranges::all_of(systemsOf(in_objParticle), &ParticleSystem::isStopped);
}

bool ktParticle::IsAlive(Ref<Object> in_objParticle)
{
    return !isThere(in_objParticle) || std::ranges::any_of(systemsOf(in_objParticle), &ParticleSystem::isAlive);
}

// ---- Layers and looks

void ktParticle::SetLayer(Ref<Object> in_objParticle, eSYS_LAYER_DEF in_eLayer, bool in_isChangeChildren)
{
    if (!isThere(in_objParticle)) return;
    if (in_isChangeChildren) ktModelUtil::SetLayer(in_objParticle, in_eLayer, true);
    else in_objParticle->layer = int(in_eLayer);
}

void ktParticle::SetSortingLayer(Ref<Object> in_objParticle, eSYS_SORTING_LAYER_DEF in_eLayer)
{
    if (in_eLayer == eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND) SetSortingLayer(in_objParticle, "foreground");
    else if (in_eLayer == eSYS_SORTING_LAYER_DEF::eSL_DEFAULT) SetSortingLayer(in_objParticle, "Default");
    else ktDebug::Warning("SortingLayer Name is none!!!");
}

void ktParticle::SetSortingLayer(Ref<Object> in_objParticle, std::string_view in_sLayerName)
{
    const SortingLayer layer = memberNamed<SortingLayer>(in_sLayerName).value_or(SortingLayer::Default);
    for (const auto& system : systemsOf(in_objParticle)) system->sortingLayer = layer;
}

void ktParticle::ChangeColor(Ref<Object> in_objParticle, vec4 in_color)
{
    for (const auto& system : systemsOf(in_objParticle)) system->startColour = in_color;
}

void ktParticle::ChangeMaterialColor(Ref<Object> in_objParticle, vec4 in_color)
{
    for (const auto& system : systemsOf(in_objParticle)) system->colour = in_color;
}

void ktParticle::ChangeTintColor(Ref<Object> in_objParticle, vec4 in_color)
{
    for (const auto& system : systemsOf(in_objParticle))
        for (int i = 0; i < system->materialCount(); ++i) system->material(i).tint = in_color;
}

// Only on materials that are named like the effect's first one.
void ktParticle::SetTexture(Ref<Object> in_objParticle, Texture in_texture)
{
    const Systems systems = systemsOf(in_objParticle);
    for (const auto& system : systems)
        for (int i = 0; i < system->materialCount(); ++i) {
            Material& material = system->material(i);
            if (material.name != systems.front()->material().name) {
                ktDebug::Warning("material invalid!!!");
                break;
            }
            material.texture = in_texture;
        }
}
