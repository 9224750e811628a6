#include "game/Common/eff/eff_PT_ox.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(eff_PT_ox, m_eMode);

using enum _EFF_PT_OX_MODE_DEF;
using enum _EFF_PT_OX_APP_DEF;

struct MarkRow {
    std::string_view particles, sprite;    // the names of its two parts
    float            particleScale;
    vec3             particleArea;
};

static constexpr auto  c_sParticleName_Maru = "PT_Heart_00_00", c_sSpriteName_Maru = "EFS_OK_00_00";
static constexpr auto  c_sParticleName_Batsu = "PT_NG_01_00", c_sSpriteName_Batsu = "EFS_NG_00_00";
static constexpr float c_fParticleScale_O = 30, c_fParticleEmitScale_O = 0.5f;
static constexpr float c_fParticleScale = 15, c_fParticleEmitScale = 0.75f;

static constexpr MarkRow MARU  = {c_sParticleName_Maru, c_sSpriteName_Maru, c_fParticleScale_O, {c_fParticleEmitScale_O, 1, 2}};
static constexpr MarkRow BATSU = {c_sParticleName_Batsu, c_sSpriteName_Batsu, c_fParticleScale, {c_fParticleEmitScale, 1, 1}};

static constexpr float c_fObjectScale = 100;
static constexpr float c_fCountMax    = ktSysDef::_FPS_UPDATE * 1.2f;
static constexpr float c_fFrm_Destroy = ktSysDef::_FPS_UPDATE * 0.1f;
static constexpr float FADE_FROM      = c_fCountMax * 0.7f;

// A mark with a wrong template has destroyed itself by now; its caller may still set it up.
Ref<eff_PT_ox> eff_PT_ox::EntryEff_Heart(Template<> in_res, vec3 in_vec3Pos)
{
    if (!hasResources(in_res)) return {};
    return copyAt(in_res->need<eff_PT_ox>(), in_vec3Pos, {});
}

Ref<eff_PT_ox> eff_PT_ox::EntryEff_Heart(Template<> in_res, Ref<Object> in_obj, vec3 in_vec3Offset)
{
    const vec2 seen = ktModel_Matrix::Get_ScreenTranse(in_obj);
    return EntryEff_Heart(in_res, vec3(seen, defineApl::Z_EFF) + in_vec3Offset);
}

// The last camera looks the other way: unturned, and at the common camera's x, the mark would be mirrored and on the wrong side.
Ref<eff_PT_ox> eff_PT_ox::EntryEff_Heart_2DLast(Template<> in_res, Ref<Object> in_obj)
{
    const vec2           seen = ktModel_Matrix::Get_ScreenTranseEx(ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_LAST), in_obj);
    const Ref<eff_PT_ox> mark = EntryEff_Heart(in_res, vec3(seen, defineApl::LAST_Z_APP - 200));
    if (mark) {
        mark->object->angles.y = 180;
        ktModelUtil::SetLayer(mark->object, eSYS_LAYER_DEF::eL_2D_LAST);
    }
    return mark;
}

void eff_PT_ox::created()
{
    const MarkRow& row = m_eMode == _EFF_PT_OX_MODE_O ? MARU : BATSU;
    m_objParticle      = ktModelUtil::GetObjectByName(object, row.particles);
    m_objSprite        = ktModelUtil::GetObjectByName(object, row.sprite);

    const bool isAnimated = m_objSprite && m_objSprite->firstChild() && m_objSprite->firstChild()->get<Animator>();
    if (m_eMode == _EFF_PT_OX_MODE_MAX || !m_objParticle || !isAnimated) {
        ktDebug::Warning("m_objParticle or m_objSprite is null!!!!");
        return destroy(object);
    }
    m_objSprite->scale = vec3(c_fObjectScale);
    ktParticle::SetSortingLayer(m_objParticle, eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND);
    ktParticle::AddComponent(m_objParticle);
    ktParticle::SetScaleAll(m_objParticle, row.particleScale);
    ktParticle::SetScale(m_objParticle, row.particleArea);
}

void eff_PT_ox::SetAppMode(_EFF_PT_OX_APP_DEF in_eAppMode)
{
    if (size_t(in_eAppMode) >= size_t(_EFF_PT_OX_APP_MAX)) return;
    m_eAppMode = in_eAppMode;
    ktModelUtil::SetActive(m_objParticle, in_eAppMode != _EFF_PT_OX_APP_SP);
    ktModelUtil::SetActive(m_objSprite, in_eAppMode != _EFF_PT_OX_APP_PT);
}

void eff_PT_ox::start()
{
    if (!m_bSePlay) return;
    if (m_eMode == _EFF_PT_OX_MODE_X) {
        SoundManager::playSEone(SE::SE_JYOUCHU_BATSU_HYOUJI);
    } else {
        const float pitch = _GameMainCommon::climb();
        SoundManager::playSEone(SE::SE_JYOUCHU_DEKITA_HYOUJI_2, false, 0.65f, 1.3f * pitch);
        SoundManager::playSEone(SE::SE_JYOUCHU_MARU_HYOUJI, false, 0.5f, pitch);
    }
}

// With its sprite the mark ends as soon as that has faded.
void eff_PT_ox::frame()
{
    if (countTo(m_fCount, c_fCountMax)) return destroy(object);
    if (m_bFade || m_fCount < FADE_FROM) return;

    m_bFade = true;
    if (m_eAppMode == _EFF_PT_OX_APP_PT) return;
    const auto end = [this](Ref<task_CellFade>) { destroy(object); };
    task_CellFade::EntryTask_Kill(m_objSprite, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, c_fFrm_Destroy, 1, 1, 0, true, false,
                                  {this, end});
}
