/*
 * Fills the shader list on the first call that needs it and hands shaders out by their position in
 * it.
 */
#include "game/model/ktShader.hpp"

#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"

// In the order of eSHADER_TYPE_DEF.
static constexpr std::string_view m_ShaderName[] = {
    "_quor/ktUnlit_Texture", "_quor/ktUnlit_Texture_VertexColor", "_quor/ktUnlit_Texture_Anim", "_quor/ktUnlit_Transparent",
    "_quor/ktOutline",       "_quor/ktOutline_Transparent",       "_quor/ktSpecular",           VERTEX_LIT_SHADER,
};
// Catches a missing or surplus name, but not two names in the wrong order.
static_assert(std::size(m_ShaderName) == size_t(eSHADER_TYPE_DEF::eMAX));

void ktShader::Initialize()
{
    if (m_Initialized) return;
    m_Initialized = true;

    for (const std::string_view name : m_ShaderName) {
        // A shader that was not found is stored too, because leaving it out would shift each later
        // one away from its enum value.
        m_Shader.push_back(findShader(name));
        if (m_Shader.back()) continue;

        ktDebug::Warning("not shader:{}", name);
        SoundManager::playSE(SE::SE_JYOUCHU_ERROR);
    }
}

Shader ktShader::GetShader(int no)
{
    Initialize();    // for what runs without the root object
    // The number must be at least 0 and below eMAX.
    return m_Shader[no];
}
