/*
 * Loads effect templates by name and places copies of them. The Load functions join a folder and
 * an enum member's name, and the Entry functions choose between particles and plain effects.
 * Entry_Common also checks the type on the template before it spawns, then turns and scales the
 * result.
 */
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"

CONTENT(eff_PT_Common, m_eType);

// PT_Fire_01_00 loads that very name from COM_RES_PT, so renaming a member changes what is looked
// for.
Template<> eff_PT_Common::LoadParticle(eRES_EFF_PT in_eId) { return ktFileIO::Load(_Felmoch_Folder::COM_RES_PT + nameOf(in_eId)); }

Template<> eff_PT_Common::LoadEfSprite(eRES_EFF_EFS in_eId) { return ktFileIO::Load(_Felmoch_Folder::COM_RES_EFS + nameOf(in_eId)); }

Template<> eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT in_eId)
{
    return ktFileIO::Load(_Felmoch_Folder::MG_PT + nameOf(in_eId));
}

// The id is ignored; the template alone decides what appears.
Ref<Object> eff_PT_Common::EntryParticle(Template<> in_res, eRES_EFF_PT, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    return spawnParticles(in_res, in_objParent, in_vec3Pos, true);
}

Ref<Object> eff_PT_Common::EntryEfSprite(Template<> in_res, eRES_EFF_EFS, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    return spawnEffect(in_res, in_objParent, in_vec3Pos);
}

Ref<Object> eff_PT_Common::EntryCustomEffect(Template<> in_res, eRES_EFF_CUSTOM_EFFECT, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    return spawnEffect(in_res, in_objParent, in_vec3Pos);
}

void eff_PT_Common::Entry(Template<> in_res, _eEFF_PT_COMMON_DEF in_eType, _eEFF_PT_COMMON_PAT in_ePat, Ref<Object> in_objParent,
                          vec3 in_vec3Pos)
{
    Entry_Common(in_res, in_eType, in_ePat, in_objParent, in_vec3Pos, vec3(0), vec3(1));
}

// The only pattern there is changes nothing.
void eff_PT_Common::Entry_Common(Template<> in_res, _eEFF_PT_COMMON_DEF in_eType, _eEFF_PT_COMMON_PAT, Ref<Object> in_objParent,
                                 vec3 in_vec3Pos, vec3 in_vec3Rot, vec3 in_vec3Scale)
{
    // The mark is read from the template, not from a copy, so a refusal leaves nothing to clean
    // up. An empty template gets the same warning as an unmarked one.
    const Ref<eff_PT_Common> mark = in_res ? in_res->get<eff_PT_Common>() : nullptr;
    if (!mark) return ktDebug::Warning("this pt is not Common!!!");
    if (mark->m_eType != in_eType) return ktDebug::Warning("type is invalid!!!");

    const Ref<Object> effect = spawnParticles(in_res, in_objParent, in_vec3Pos, true);
    ktParticle::SetRotate(effect, in_vec3Rot);
    ktParticle::SetScale(effect, in_vec3Scale);
}
