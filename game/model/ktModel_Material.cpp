/*
 * Changes textures, colours, shaders and sorting of one renderer or of all in a tree. Calls that
 * take a material number go through chkArg, which turns a bad argument into a null pointer, so
 * that setters do nothing and getters give an empty value. Calls for a tree first collect with
 * renderersOf, filtered by kind and by whether hidden parts count, and then mostly visit each
 * material through forMaterials. Outline materials are visited as well, and it is up to each
 * visitor to spare them or treat them differently.
 */
#include "game/model/ktModel_Material.hpp"

#include "game/core/ktDebug.hpp"
#include "game/model/ktModel_Render.hpp"

namespace {

using Renderers = List<Ref<Renderer>>;
using KindTest  = bool (*)(RendererKind);

bool anyKind(RendererKind) { return true; }
bool plainMesh(RendererKind kind) { return kind == RendererKind::MESH; }
bool anyMesh(RendererKind kind) { return kind == RendererKind::MESH || kind == RendererKind::SKINNED_MESH; }

Renderers renderersOf(Ref<Object> tree, KindTest isWanted, bool hiddenToo = false)
{
    // Hidden parts are left out unless asked for, so a part shown later keeps its old look.
    Renderers found = tree->getAllBelow<Renderer>(hiddenToo ? Among::ALL : Among::ACTIVE);
    std::erase_if(found, [&](const Ref<Renderer>& renderer) { return !isWanted(renderer->rendererKind()); });
    return found;
}

// With a texture's name: only the outlines and the materials that wear it.
template <class Visit> void forMaterials(const Renderers& renderers, Visit visit, std::string_view wearing = {})
{
    for (const Ref<Renderer>& renderer : renderers) {
        // Lists handed in by callers may hold empty entries; these are passed over.
        for (int no = 0; renderer && no < renderer->materialCount(); ++no) {
            Material& material = renderer->material(no);
            // Outlines pass whatever the name, so that a visitor can give them their own shader
            // along with the body.
            if (wearing.empty() || material.isOutline() || renderer->wearsTexture(wearing, no)) visit(material);
        }
    }
}

Material* chkArg(Ref<Object> obj, int no)
{
    if (!obj) {
        ktDebug::Warning("chkArg( , {} ) Iregal Object", no);
        return nullptr;
    }
    const Ref<Renderer> renderer = obj->get<Renderer>();
    // Silent, unlike the other two failures: an object without a renderer is simply left alone.
    if (!renderer) return nullptr;
    // Numbers start at 0, so with two materials 2 is already out of range.
    if (no >= 0 && no < renderer->materialCount()) return &renderer->material(no);

    ktDebug::Warning("chkArg( {}, {} ) Iregal material index({})", obj->name, no, renderer->materialCount());
    return nullptr;
}

void swapTextures(const Renderers& renderers, Texture texture, std::string_view wearing)
{
    const auto swap = [&](Material& material) {
        // Outlines get through the name filter and have to be held back here, or they would take
        // on the new texture.
        if (!material.isOutline()) material.texture = texture;
    };
    forMaterials(renderers, swap, wearing);
}

// Of the given ones: all when the tree is a model, otherwise the sprites.
Renderers toBeColoured(Ref<Object> obj, Renderers renderers)
{
    const eRENDER_KIND_DEF kind = ktModel_Render::GetRenderKind(obj);
    // The list came by value, so the filtering below leaves the caller's own list whole.
    if (kind == eRENDER_KIND_DEF::eRENDER_KIND_MODEL) return renderers;
    // Only a warning: with any other kind the sprites in the list are still coloured.
    if (kind != eRENDER_KIND_DEF::eRENDER_KIND_SPRITE) ktDebug::Warning("Render Kind is Invalid!!!");

    std::erase_if(renderers, [](const Ref<Renderer>& renderer) { return !renderer || renderer->rendererKind() != RendererKind::SPRITE; });
    return renderers;
}

// Whether or not the renderer has made the material its own yet.
Renderers withMaterial(Ref<Object> obj, std::string_view name)
{
    const std::string ownName = std::string(name) + " (Instance)";

    Renderers found = renderersOf(obj, anyKind);
    // For "body" both "body" and "body (Instance)" match. The comparison is exact, so "body2" does
    // not.
    std::erase_if(found, [&](const Ref<Renderer>& renderer) { return renderer->name != name && renderer->name != ownName; });
    return found;
}

}

void ktModel_Material::SetTexture(Ref<Object> obj, int no, std::string_view name, Texture tex)
{
    // The object may be null at this point, as chkArg comes last; hence the guarded name in the
    // message.
    if (!tex) ktDebug::Warning("SetTexture( {}, {}, {} ) Iregal Texture", obj ? obj->name : "", no, name);
    else if (name.empty()) ktDebug::Warning("SetTexture( {}, {},  ) Iregal Texture name", obj ? obj->name : "", no);
    else if (Material* const material = chkArg(obj, no)) material->setTexture(name, tex);
}

Texture ktModel_Material::GetTexture(Ref<Object> obj, int no, std::string_view name)
{
    const Material* const material = chkArg(obj, no);
    if (!material) return {};

    // After the warning the lookup still goes ahead with the empty name.
    if (name.empty()) ktDebug::Warning("GetTexture( {}, {},  ) Iregal Texture name", obj->name, no);
    return material->textureOf(name);
}

void ktModel_Material::SetColor(Ref<Object> obj, int no, vec4 color)
{
    if (Material* const material = chkArg(obj, no)) material->colour = color;
}

vec4 ktModel_Material::GetColor(Ref<Object> obj, int no)
{
    const Material* const material = chkArg(obj, no);
    // A failed lookup gives the same value as a material that really is transparent black.
    return material ? material->colour : vec4(0);
}

void ktModel_Material::SetShader(Ref<Object> obj, int no, Shader shader)
{
    Material* const material = chkArg(obj, no);
    if (!material) return;

    // An empty shader is refused and the material keeps the one it has.
    if (shader) material->shader = shader;
    else ktDebug::Warning("SetShader( {}, {} ) Iregal Shader", obj->name, no);
}

Shader ktModel_Material::GetShader(Ref<Object> obj, int no)
{
    const Material* const material = chkArg(obj, no);
    return material ? material->shader : nullptr;
}

void ktModel_Material::SetTexture(Ref<Object> obj, Sprite spriteRes) { obj->need<Renderer>()->sprite = spriteRes; }

void ktModel_Material::SetTextureAuto(Ref<Object> clsGameObj_Oya, Texture clsTexture, std::string_view sTexString, bool all)
{
    // Reaches plain meshes only; skinned meshes and sprites need SetTextureAutoEx.
    swapTextures(renderersOf(clsGameObj_Oya, plainMesh, all), clsTexture, sTexString);
}

void ktModel_Material::SetTextureAutoEx(Ref<Object> clsGameObj_Oya, Texture clsTexture, std::string_view sTexString, bool all)
{
    swapTextures(renderersOf(clsGameObj_Oya, anyKind, all), clsTexture, sTexString);
}

void ktModel_Material::SetMaterial(Ref<Object> clsGameObj_Oya, const Material& mat, bool all)
{
    // Goes by renderer rather than through forMaterials, so there is no choice by texture name and
    // no test for outlines.
    for (const Ref<Renderer>& renderer : renderersOf(clsGameObj_Oya, plainMesh, all)) renderer->setMaterial(mat);
}

void ktModel_Material::SetColor_AllRenders(Ref<Object> obj, vec4 in_color)
{
    SetColor_AllRenders(obj, renderersOf(obj, anyKind), in_color);
}

void ktModel_Material::SetColor_AllRenders(Ref<Object> obj, const List<Ref<Renderer>>& in_comRenders, vec4 in_color)
{
    // The object only decides which of the listed renderers count; the list itself is not searched
    // for in its tree. In a model the outlines are coloured too.
    forMaterials(toBeColoured(obj, in_comRenders), [&](Material& material) { material.colour = in_color; });
}

void ktModel_Material::SetAlpha_AllRenders(Ref<Object> obj, float in_Alpha)
{
    SetAlpha_AllRenders(obj, renderersOf(obj, anyKind), in_Alpha);
}

void ktModel_Material::SetAlpha_AllRenders(Ref<Object> obj, const List<Ref<Renderer>>& in_comRenders, float in_Alpha)
{
    // Red, green and blue stay, so a fade does not disturb a tint set earlier.
    forMaterials(toBeColoured(obj, in_comRenders), [&](Material& material) { material.colour.a = in_Alpha; });
}

void ktModel_Material::SetColor_AllRendersEx(Ref<Object> obj, vec4 colRGB)
{
    // Unlike SetColor_AllRenders, this includes hidden parts and does not ask for the render kind,
    // so sprites and meshes change together.
    forMaterials(renderersOf(obj, anyKind, true), [&](Material& material) { material.colour = colRGB; });
}

void ktModel_Material::SetColor_AllRendersEx(Ref<Object> obj, float fPer)
{
    // Multiplies what is there and leaves alpha alone: 0.5 turns (0.8, 0.4, 0.2, 1) into (0.4,
    // 0.2, 0.1, 1). Calls add up, so a second one leaves a quarter, and after 0 no factor brings
    // the colour back.
    forMaterials(renderersOf(obj, anyKind, true), [&](Material& material) { material.colour *= vec4(vec3(fPer), 1); });
}

void ktModel_Material::SetColor_AllRenders(Ref<Object> obj, std::string_view strName, vec4 colBase)
{
    for (const Ref<Renderer>& renderer : withMaterial(obj, strName)) renderer->material().colour = colBase;
}

vec4 ktModel_Material::GetColor(Ref<Object> obj, std::string_view strName)
{
    const Renderers found = withMaterial(obj, strName);
    // The first match speaks for all, even if the others differ by now.
    return found.empty() ? vec4(0) : found.front()->colour;
}

void ktModel_Material::SetRimColor_AllRenders(Ref<Object> obj, std::string_view strName, vec4 colBase)
{
    for (const Ref<Renderer>& renderer : withMaterial(obj, strName)) renderer->material().rim = colBase;
}

vec4 ktModel_Material::GetRimColor_AllRenders(Ref<Object> obj, std::string_view strName)
{
    const Renderers found = withMaterial(obj, strName);
    return found.empty() ? vec4(0) : found.front()->rim;
}

void ktModel_Material::SetShaderAll(Ref<Object> clsGameObj_Oya, Shader clsShader, bool bOutlineSkip)
{
    forMaterials(renderersOf(clsGameObj_Oya, plainMesh), [&](Material& material) {
        // With bOutlineSkip off the outlines get clsShader as well, which makes them draw like the
        // body.
        if (!bOutlineSkip || !material.isOutline()) material.shader = clsShader;
    });
}

void ktModel_Material::SetShaderAuto(Ref<Object> clsGameObj_Oya, Shader clsShader, std::string_view sTexString)
{
    const Shader outline = ktShader::GetShader(eSHADER_TYPE_DEF::eKT_OUTLINE);
    const auto   shade   = [&](Material& material) { material.shader = material.isOutline() ? outline : clsShader; };
    // The name narrows down the bodies only: every outline on the shown plain meshes gets the
    // outline shader, also where no texture matches.
    forMaterials(renderersOf(clsGameObj_Oya, plainMesh), shade, sTexString);
}

void ktModel_Material::SetShaderAuto_Alpha(Ref<Object> clsGameObj_Oya, Shader clsShader)
{
    const Shader outline = ktShader::GetShader(eSHADER_TYPE_DEF::eKT_OUTLINE_TRANSPARENT);
    const auto   shade   = [&](Material& material) { material.shader = material.isOutline() ? outline : clsShader; };
    // Takes in skinned meshes, which SetShaderAuto passes over, and gives outlines the transparent
    // shader to go with the body.
    forMaterials(renderersOf(clsGameObj_Oya, anyMesh), shade);
}

Shader ktModel_Material::GetShaderAuto(Ref<Object> clsGameObj_Oya)
{
    Shader first;
    bool   differ = false;
    forMaterials(renderersOf(clsGameObj_Oya, plainMesh), [&](const Material& material) {
        // Neither outlines nor materials without a shader have a say in whether the tree agrees.
        if (material.isOutline() || !material.shader) return;
        if (!first) first = material.shader;
        if (material.shader != first) differ = true;
    });
    // The answer is empty both when no shader was found and when they differ, but only the second
    // case warns.
    if (!differ) return first;

    ktDebug::Warning("over shader");
    return {};
}

void ktModel_Material::SetOutline_Active(Ref<Object> clsGameObj_Oya, bool)
{
    // The list is complete before the first part is hidden, so hiding one does not upset the loop.
    for (const Ref<Renderer>& renderer : renderersOf(clsGameObj_Oya, anyMesh)) {
        // A part that is nothing but outline goes altogether.
        if (renderer->isOutline()) renderer->object->setActive(false);
        else renderer->outline = false;
    }
}

void ktModel_Material::SetSortingLayer(Ref<Object> obj, eSYS_SORTING_LAYER_DEF in_eDef)
{
    using enum eSYS_SORTING_LAYER_DEF;
    // Just these two layers can be chosen; for another one every renderer stays where it is.
    if (in_eDef != eSL_DEFAULT && in_eDef != eSL_FOREGROUND) return ktDebug::Warning("SortingLayer Name is none!!!");

    const SortingLayer layer = in_eDef == eSL_FOREGROUND ? SortingLayer::foreground : SortingLayer::Default;
    for (const Ref<Renderer>& renderer : renderersOf(obj, anyKind)) renderer->sortingLayer = layer;
}

void ktModel_Material::SetSortingOrder(Ref<Object> obj, int iSortingOrder)
{
    // Includes hidden parts, unlike the layer above, so they have the right order once they are
    // shown.
    for (const Ref<Renderer>& renderer : renderersOf(obj, anyKind, true)) renderer->sortingOrder = iSortingOrder;
}
