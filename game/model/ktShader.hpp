// The game's shaders by kind, looked up once at the start.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Material.hpp"

// Numbers the shader kinds, and those numbers are the indexes into the list that Initialize fills.
// A new kind goes before eMAX, which serves as the count, and its name goes to the same place in
// the name table.
NAMED_ENUM(eSHADER_TYPE_DEF, eKT_UNLIT_TEXTURE, eKT_UNLIT_TEXTURE_VERTEXCOLOR, eKT_UNLIT_TEXTURE_ANIM, eKT_UNLIT_TRANSPARENT, eKT_OUTLINE,
           eKT_OUTLINE_TRANSPARENT, eKT_SPECULAR, eMOBILE_VERTEXLIT, eMAX)

class ktShader {
public:
    static void   Initialize();
    static Shader GetShader(eSHADER_TYPE_DEF eType) { return GetShader(int(eType)); }
    static Shader GetShader(int no);

private:
    static inline List<Shader> m_Shader;
    static inline bool         m_Initialized = false;
};
