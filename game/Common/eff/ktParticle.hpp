#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"
#include "game/model/ktModel_Material.hpp"

class ParticleSystem;

NAMED_ENUM(_ePT_SIMULATE_SPACE, _LOCAL, _WORLD, _MAX)

// Spawns and steers particle effects. Each call acts on all systems in an object's tree, hidden ones too. Without an object
// nothing happens and the answer is 0 or false. As a component it remembers an effect's template and its factors.
class ktParticle : public Component {
public:
    // With in_bAutoKill the copy goes with its last particle, unless the template loops. None without a template.
    static Ref<Object> Entry(Template<> in_resParticle, vec3 in_vec3InitPosition, bool in_bAutoKill);
    static void        Release(Ref<Object> in_objParticle);

    // For an object that Entry() did not make. When it is its own reference, each factor counts on top of the last.
    static void AddComponent(Ref<Object> in_objParticle) { AddComponent(in_objParticle, in_objParticle); }
    static void AddComponent(Ref<Object> in_objParticle, Ref<Object> in_resParticle);

    static Ref<ktParticle>           GetKtParticleComponent(Ref<Object> in_clsGameObject);
    static List<Ref<ParticleSystem>> GetOriginalComponent(Ref<Object> in_clsGameObject);    // the systems of its template

    static void SetTrans(Ref<Object> in_objParticle, vec3 in_vec3Position);    // in the world; it also plays again
    static vec3 GetTrans(Ref<Object> in_objParticle);
    static void SetRotate(Ref<Object> in_objParticle, vec3 in_vec3Rotate);
    static vec3 GetRotate(Ref<Object> in_objParticle);
    static void SetScale(Ref<Object> in_objParticle, vec3 in_vec3Scale);    // only where particles appear
    static vec3 GetScale(Ref<Object> in_objParticle);
    static void SetScaleAll(Ref<Object> in_objParticle, float in_fScale);    // also their size, speed and fall

    // Factors on the template's values. The Direct forms give the value itself, which a later SetScaleAll() takes for a factor.
    static void  SetEmitterScale(Ref<Object> in_objParticle, float in_fScale);
    static void  SetEmitterScaleDirect(Ref<Object> in_objParticle, float in_fSize);
    static float GetEmitterScale(Ref<Object> in_objParticle, int in_iNo);
    static void  SetEmitterSpeed(Ref<Object> in_objParticle, float in_fSpeed);
    static void  SetEmitterSpeedDirect(Ref<Object> in_objParticle, float in_fSpeed);
    static float GetEmitterSpeed(Ref<Object> in_objParticle, int in_iNo);
    static void  SetEmitterLifeTime(Ref<Object> in_objParticle, float in_fLifeTime);

    static void SetEmitterRotate(Ref<Object> in_objParticle, float in_fDegrees);
    static void SetEmitterRatio(Ref<Object> in_objParticle, float in_fRatio);    // particles a second
    static void SetMaxParticlesNum(Ref<Object> in_objParticle, int in_iNum);
    static int  GetMaxParticle(Ref<Object> in_objParticle);    // of the first system that allows any; -1 without systems
    static int  GetParticleNumAll();                           // the systems that are shown, in the whole scene
    static void SetPtSysObjectRotate(Ref<Object> in_objParticle, vec3 in_vec3Rotate);
    static void SetPtSysObjectRotate(Ref<Object> in_objParticle, vec3 in_vec3Rotate, std::string_view in_sObjectName);
    static void SetSimulationSpace(Ref<Object> in_objParticle, _ePT_SIMULATE_SPACE in_eSpace);

    static void Play(Ref<Object> in_objParticle);
    static void Stop(Ref<Object> in_objParticle);    // what lives ends its life
    static void Pause(Ref<Object> in_objParticle);
    static void Resume(Ref<Object> in_objParticle) { Play(in_objParticle); }
    static void SetLoop(Ref<Object> in_objParticle, bool in_bLoop);
    static bool IsPlaying(Ref<Object> in_objParticle);    // any system
    static bool IsPause(Ref<Object> in_objParticle);      // all systems
    static bool IsStop(Ref<Object> in_objParticle);       // all systems
    static bool IsAlive(Ref<Object> in_objParticle);      // any system; an object that is gone counts as alive, too

    static void SetLayer(Ref<Object> in_objParticle, eSYS_LAYER_DEF in_eLayer, bool in_isChangeChildren = true);
    static void SetSortingLayer(Ref<Object> in_objParticle, eSYS_SORTING_LAYER_DEF in_eLayer);
    static void SetSortingLayer(Ref<Object> in_objParticle, std::string_view in_sLayerName);

    // The most colourful of these three takes the place of the effect's own colours; pure white and black say nothing.
    static void ChangeColor(Ref<Object> in_objParticle, vec4 in_color);
    static void ChangeMaterialColor(Ref<Object> in_objParticle, vec4 in_color);
    static void ChangeTintColor(Ref<Object> in_objParticle, vec4 in_color);
    static void SetTexture(Ref<Object> in_objParticle, Texture in_texture);

protected:
    Template<> m_resParticle;
    float      m_fDefAllScale = 1;
    vec3       m_vec3DefScale{1};
    float      m_fDefEmitterScale = 1;
    float      m_fDefSpeed        = 1;
    float      m_fDefLifeTime     = 1;
};
