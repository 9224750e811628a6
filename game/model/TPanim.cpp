/*
 * Shows the textures of a face by number, and only when a number changes. A driver's frame() hands
 * its numbers to the base through the SetAnim methods, and the base's own frame() then puts the
 * wanted textures on the target.
 */
#include "game/model/TPanim.hpp"

#include "game/core/ktDebug.hpp"
#include "game/model/ktModel_Material.hpp"

CONTENT(TPanim, m_bAnimOn_Mouth, m_bAnimOn_Eye, m_bAnimOn_Face, m_objTarget, m_compTPanim_Base, UseMainAnim, MainTex, MainAnim,
        UseDecalAnim, DecalTex, DecalAnim, UseDecal2Anim, DecalTex2, DecalAnim2, UseDecal3Anim, DecalTex3, DecalAnim3, &TPanim::SetAnimFace,
        &TPanim::SetAnimMouth, &TPanim::SetAnimEyeRight, &TPanim::SetAnimEyeLeft);

void TPanim::frame()
{
    if (m_bAnimOn_Face || m_bAnimOn_Eye || m_bAnimOn_Mouth) return drive();

    if (UseMainAnim) show(m_Face, MainTex, "_MainTex");
    if (UseDecalAnim) show(m_Eye_R, DecalTex, "_DecalTex");
    if (UseDecal2Anim) show(m_Mouth, DecalTex2, "_DecalTex2");
    if (UseDecal3Anim) show(m_Eye_L, DecalTex3, "_DecalTex3");
}

void TPanim::drive()
{
    // The cast drops the fraction, so a clip moving from 2 to 3 shows texture 2 until it reaches
    // 3.
    if (UseMainAnim && m_bAnimOn_Face) m_compTPanim_Base->SetAnimFace(int(MainAnim));
    if (UseDecalAnim && m_bAnimOn_Eye) m_compTPanim_Base->SetAnimEyeRight(int(DecalAnim));
    if (UseDecal2Anim && m_bAnimOn_Mouth) m_compTPanim_Base->SetAnimMouth(int(DecalAnim2));
    if (UseDecal3Anim && m_bAnimOn_Eye) m_compTPanim_Base->SetAnimEyeLeft(int(DecalAnim3));
}

void TPanim::show(Index& index, const List<Texture>& textures, std::string_view property)
{
    if (index.wanted == index.shown) return;

    if (index.wanted >= 0 && index.wanted < std::ssize(textures)) {
        ktModel_Material::SetTexture(m_objTarget, property, textures[index.wanted]);
        index.shown = index.wanted;
    } else {
        ktDebug::Error("TPanim: {} has no texture {} for {}", object->name, index.wanted, property);
        // Taking the wish back keeps the error from being logged again each frame. Before the
        // first texture both become -1, which also rests.
        index.wanted = index.shown;
    }
}
