#pragma once
#include "engine/look/Texture.hpp"
#include "game/Common/tool/Tool.hpp"

// The piping bag whose cream can change its colour.
class tool_sibori_04_00 : public Tool<tool_sibori_04_00> {
public:
    List<Texture> p_TextureData;

    void SetTexture(int in_TexNo);

private:
    int s_TexNo = 0;
};
