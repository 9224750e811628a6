// What all kitchen tools share.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Texture.hpp"

class Tool_Common {
public:
    static void ClearTextureBuffer() { s_listTextureBuff.clear(); }

private:
    static inline List<Texture> s_listTextureBuff;    // the colours that have been loaded
};
