// Colours, textures and shaders of a model. Every renderer has materials of its own, so a change never reaches another copy.
// Textures and shaders leave the outline alone. Hidden parts are passed over unless `all` or a remark says otherwise.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Renderer.hpp"
#include "game/model/ktShader.hpp"

NAMED_ENUM(eSYS_SORTING_LAYER_DEF, eSL_DEFAULT, eSL_FOREGROUND, eSL_MAX)

struct ktModel_Material {
    // One material of the object's own renderer; the first, where no number is given. Without it: nothing, none, or clear black.
    static void    SetTexture(Ref<Object> obj, int no, std::string_view name, Texture tex);
    static void    SetTexture(Ref<Object> obj, std::string_view name, Texture tex) { SetTexture(obj, 0, name, tex); }
    static Texture GetTexture(Ref<Object> obj, int no, std::string_view name);
    static Texture GetTexture(Ref<Object> obj, std::string_view name) { return GetTexture(obj, 0, name); }
    static void    SetColor(Ref<Object> obj, int no, vec4 color);
    static void    SetColor(Ref<Object> obj, vec4 color) { SetColor(obj, 0, color); }
    static vec4    GetColor(Ref<Object> obj, int no = 0);
    static void    SetShader(Ref<Object> obj, int no, Shader shader);
    static void    SetShader(Ref<Object> obj, Shader shader) { SetShader(obj, 0, shader); }
    static Shader  GetShader(Ref<Object> obj, int no = 0);
    static void    SetTexture(Ref<Object> obj, Sprite spriteRes);

    // On the tree's plain meshes; the Ex form on every renderer. With sTexString: only in place of the texture of that name.
    static void SetTextureAuto(Ref<Object> clsGameObj_Oya, Texture clsTexture, std::string_view sTexString = {}, bool all = false);
    static void SetTextureAuto(Ref<Object> clsGameObj_Oya, Texture clsTexture, std::same_as<bool> auto all)
    {
        SetTextureAuto(clsGameObj_Oya, clsTexture, {}, all);
    }
    static void SetTextureAutoEx(Ref<Object> clsGameObj_Oya, Texture clsTexture, std::string_view sTexString = {}, bool all = false);
    static void SetMaterial(Ref<Object> clsGameObj_Oya, const Material& mat, bool all = false);

    // In a tree with sprites, only the sprites change.
    static void SetColor_AllRenders(Ref<Object> obj, vec4 in_color);
    static void SetColor_AllRenders(Ref<Object> obj, const List<Ref<Renderer>>& in_comRenders, vec4 in_color);
    static void SetAlpha_AllRenders(Ref<Object> obj, float in_Alpha);
    static void SetAlpha_AllRenders(Ref<Object> obj, const List<Ref<Renderer>>& in_comRenders, float in_Alpha);

    // Everything in the tree, hidden parts too: to a colour, or darker by a factor.
    static void SetColor_AllRendersEx(Ref<Object> obj, vec4 colRGB);
    static void SetColor_AllRendersEx(Ref<Object> obj, float fPer);

    // Renderers whose first material has this name.
    static void SetColor_AllRenders(Ref<Object> obj, std::string_view strName, vec4 colBase);
    static vec4 GetColor(Ref<Object> obj, std::string_view strName);
    static void SetRimColor_AllRenders(Ref<Object> obj, std::string_view strName, vec4 colBase);
    static vec4 GetRimColor_AllRenders(Ref<Object> obj, std::string_view strName);

    // On the tree's plain meshes. The Auto forms give outlines the outline shader that goes with it.
    static void   SetShaderAll(Ref<Object> clsGameObj_Oya, Shader clsShader, bool bOutlineSkip = true);
    static void   SetShaderAuto(Ref<Object> clsGameObj_Oya, Shader clsShader, std::string_view sTexString = {});
    static void   SetShaderAuto_Alpha(Ref<Object> clsGameObj_Oya, Shader clsShader);    // before a fade; skinned meshes too
    static Shader GetShaderAuto(Ref<Object> clsGameObj_Oya);                            // none when they differ

    static bool IsOutLine(const Material& clsMaterial) { return clsMaterial.isOutline(); }
    static void SetOutline_Active(Ref<Object> clsGameObj_Oya, bool bActive);    // takes the line away, whatever bActive says

    static void SetSortingLayer(Ref<Object> obj, eSYS_SORTING_LAYER_DEF in_eDef);
    static void SetSortingOrder(Ref<Object> obj, int iSortingOrder);    // hidden parts too

    // A renderer's materials go with the renderer, so none is left to free between scenes, and what lives on keeps its looks.
    static void DestroyMaterial(Material& mat) { mat = {}; }
    static void DestroyInstanceMaterialAll() {}
};
