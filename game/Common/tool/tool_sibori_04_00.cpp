/*
 * Swaps the texture by naming the one shown until now, so s_TexNo may change only after the call.
 */
#include "game/Common/tool/tool_sibori_04_00.hpp"

#include "game/model/ktModel_Material.hpp"

CONTENT(tool_sibori_04_00, p_TextureData);

void tool_sibori_04_00::SetTexture(int in_TexNo)
{
    if (in_TexNo == s_TexNo) return;

    ktModel_Material::SetTextureAutoEx(object, p_TextureData[in_TexNo], p_TextureData[s_TexNo]->name, true);
    s_TexNo = in_TexNo;
}
