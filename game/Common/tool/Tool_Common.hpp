#pragma once
#include "engine/Component.hpp"
#include "engine/look/Texture.hpp"
#include "game/Common/tool/eRES_TOOL_COMMON.hpp"
#include "game/Common/tool/eTOOL_CHG_COLOR_DEF.hpp"

// Colours for the pouring bowl, which the player does not choose.
NAMED_ENUM(eTOOL_CHG_COLOR_ONE, _BOWL_02_00_GREEN, _BOWL_02_00_BLUE, _BOWL_02_00_PURPLE, _BOWL_02_00_ORANGE, _BOWL_02_00_PINK, _MAX)

NAMED_ENUM(eTOOL_SHADER_TYPE_DEF, eKT_UNLIT_TEXTURE, eMOBILE_VERTEXLIT, MAX)

// Loads tools. As a component it dresses one in the player's colour.
class Tool_Common : public Component {
public:
    eTOOL_CHG_COLOR_DEF   s_eToolType       = eTOOL_CHG_COLOR_DEF::MAX;    // given by the template: whose colour it wears
    bool                  DEBUG_OUTLINE_OFF = true;
    eTOOL_SHADER_TYPE_DEF s_eToolShader     = eTOOL_SHADER_TYPE_DEF::eKT_UNLIT_TEXTURE;

    static Template<> Load(eRES_TOOL_COMMON e);

    static void ChangeTexture(Ref<Object> obj, int idx);                 // tries a colour slot on; the saved choice stays
    static void WearColor(Ref<Object> obj, eTOOL_CHG_COLOR_DEF type);    // any model that has that tool in it
    static void ClearTextureBuffer() { s_listTextureBuff.clear(); }

    static Texture LoadTextureOne(eTOOL_CHG_COLOR_ONE e);
    static void    SetTextureOne(Ref<Object> obj, eTOOL_CHG_COLOR_ONE e, Texture t);

    void created() override;
    void start() override;

private:
    static Texture cachedTexture(const std::string& path);

    void loadColor(int slot);
    void setRender();

    static inline List<Texture> s_listTextureBuff;

    std::string m_strTexName;    // what it wears now, and the next colour replaces
};
