/*
 * Builds texture paths from a tool and its colour slot, loads each texture through a shared cache
 * and puts it on the model in place of the one worn so far. As a component it does so in created()
 * with the saved slot, then sets the shader; ChangeTexture() later swaps the colour again.
 * WearColor() and SetTextureOne() serve models without the component and keep no record of what is
 * worn, so they look for the template's own texture.
 */
#include "game/Common/tool/Tool_Common.hpp"

#include "engine/content/Check.hpp"
#include "game/Common/tool/ToolColorTbl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/model/ktModel_Material.hpp"

CONTENT(Tool_Common, s_eToolType, DEBUG_OUTLINE_OFF, s_eToolShader);

namespace {

using enum eTOOL_CHG_COLOR_DEF;

// The rows follow eTOOL_CHG_COLOR_DEF, whose value is the index; a new tool needs its row at the
// same place.
struct ToolTextures {
    std::string_view stem;    // a colour number follows
    std::string_view own;
};

// clang-format off
constexpr ToolTextures TEXTURE_TBL[] = {
    // files                                 the template's own
    {"frypan/_color/Col/tex_tool_frypan_00_", "tex_tool_frypan_00_00"},     // _FRYPAN
    {"tool_nabe/tex_tool_nabe_00_",           "tex_tool_nabe_00_00"},       // _NABE
    {"tool_hotyo/tex_tool_hotyo_00_",         "tex_tool_hotyo_00"},         // _HOUCHOU
    {"tool_manaita/tex_tool_manaita_00_",     "tex_tool_manaita_00_00"},    // _MANAITA
    {"tool_bowl/tex_bowl_00_",                "tex_bowl_00_00"},            // _BOWL
    {"tool_cloth/tex_cloth_tex_00_",          "tex_cloth_tex_00"},          // _MAT
};
// clang-format on

constexpr std::string_view POURING_BOWL_TEXTURE = "tex_bowl_00_00";

// Slot 0 of the frying pan has number 1, so its file name ends in _01, not _00. The type must not
// be MAX.
std::string colourPath(eTOOL_CHG_COLOR_DEF type, int slot)
{
    const int number = ToolColorTbl::GetColorNumberFromIndex(type, slot);
    return _Felmoch_Folder::COM_TOOL_TEXTURES + fmt::format("{}{:02}", TEXTURE_TBL[int(type)].stem, number);
}

std::string colourPath(eTOOL_CHG_COLOR_ONE colour)
{
    return _Felmoch_Folder::COM_TOOL_TEXTURES + fmt::format("bowl/tex_bowl_02_tex_{:02}", int(colour));
}

// Without a slash rfind() gives npos, and adding 1 makes it 0, so the whole path is the name.
std::string textureName(const std::string& path) { return path.substr(path.rfind('/') + 1); }

// These paths are put together at run time, so they are listed here in full: 6 tools with 8 slots
// each and 5 single colours, 53 in all.
const AskedFor s_colours(AskedFor::TEXTURES, [] {
    AskedFor::Paths paths;
    for (int type = 0; type < int(MAX); ++type)
        for (int slot = 0; slot < ToolColorTbl::c_iHaveColorMax; ++slot) paths.push_back(colourPath(eTOOL_CHG_COLOR_DEF(type), slot));
    for (int colour = 0; colour < int(eTOOL_CHG_COLOR_ONE::_MAX); ++colour) paths.push_back(colourPath(eTOOL_CHG_COLOR_ONE(colour)));
    return paths;
});

}

Template<> Tool_Common::Load(eRES_TOOL_COMMON e) { return ktFileIO::Load(_Felmoch_Folder::COM_TOOL_PROP + nameOf(e)); }

void Tool_Common::ChangeTexture(Ref<Object> obj, int idx)
{
    // The component has to be on the object itself, and idx is a slot, not a colour number.
    if (const Ref<Tool_Common> tool = obj ? obj->get<Tool_Common>() : nullptr) tool->loadColor(idx);
    else ktDebug::Warning("Tool_Common is nothing!!!");
}

void Tool_Common::WearColor(Ref<Object> obj, eTOOL_CHG_COLOR_DEF type)
{
    if (type == MAX) return;

    if (const Texture colour = cachedTexture(colourPath(type, ToolColorTbl::GetTool_Col(type))))
        ktModel_Material::SetTextureAuto(obj, colour, TEXTURE_TBL[int(type)].own, true);
}

Texture Tool_Common::LoadTextureOne(eTOOL_CHG_COLOR_ONE e) { return ktFileIO::LoadTexture(colourPath(e)); }

void Tool_Common::SetTextureOne(Ref<Object> obj, eTOOL_CHG_COLOR_ONE e, Texture t)
{
    // The name check keeps a texture that was loaded for another colour off the bowl.
    if (t && t->name == textureName(colourPath(e))) ktModel_Material::SetTextureAuto(obj, t, POURING_BOWL_TEXTURE);
    else ktDebug::Warning("texture name is not equal enum name!!");
}

void Tool_Common::created()
{
    // The name comes first, because loadColor() looks for that texture on the model and
    // setRender() then uses the name that loadColor() leaves behind.
    m_strTexName = s_eToolType == MAX ? "MAX" : TEXTURE_TBL[int(s_eToolType)].own;
    loadColor(ToolColorTbl::GetTool_Col(s_eToolType));
    setRender();    // now, so that a game which gives its new tool a shader for fading has the last word
}

void Tool_Common::start()
{
    if (DEBUG_OUTLINE_OFF) ktModel_Material::SetOutline_Active(object, false);
}

Texture Tool_Common::cachedTexture(const std::string& path)
{
    const std::string name = textureName(path);
    // Only the name without its folder is compared, so two files of the same name in different
    // folders would count as one texture.
    for (const Texture& known : s_listTextureBuff)
        if (known->name == name) return known;

    const Texture loaded = ktFileIO::LoadTexture(path);
    // A failed load is not remembered and is tried again at the next request.
    if (loaded) s_listTextureBuff.push_back(loaded);
    return loaded;
}

void Tool_Common::loadColor(int slot)
{
    if (s_eToolType == MAX) return;
    if (slot < 0 || slot >= ToolColorTbl::c_iHaveColorMax) slot = 0;

    const Texture colour = cachedTexture(colourPath(s_eToolType, slot));
    // Texture and name both stay as they are, so a later change still finds what is worn.
    if (!colour) return;

    // Hidden parts too: else a tool that is changed out of sight would keep a texture that no later change knows.
    ktModel_Material::SetTextureAuto(object, colour, m_strTexName, true);
    m_strTexName = colour->name;
}

void Tool_Common::setRender()
{
    if (s_eToolShader == eTOOL_SHADER_TYPE_DEF::MAX) {
        ktDebug::Error("not support :{}", nameOf(s_eToolShader));
    } else {
        const bool isLit = s_eToolShader == eTOOL_SHADER_TYPE_DEF::eMOBILE_VERTEXLIT;
        const auto kind  = isLit ? eSHADER_TYPE_DEF::eMOBILE_VERTEXLIT : eSHADER_TYPE_DEF::eKT_UNLIT_TEXTURE;
        ktModel_Material::SetShaderAuto(object, ktShader::GetShader(kind), m_strTexName);
    }
}
