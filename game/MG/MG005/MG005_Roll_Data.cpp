#include "game/MG/MG005/MG005_Roll_Data.hpp"

#include "game/Common/tool/Tool.hpp"
#include "game/Common/tool/Tool_Common.hpp"

CONTENT(MG005_Roll_Data, HERA_POS, HERA_ROT, SAIBASI_ROT, HERA_ITEM_SET_DIV, ITEM_SET_DIV, p_InIngredData, p_InIngredAnimType,
        p_SibukiColor, p_SibukiDivY);

void MG005_Roll_Data::Load(int in_Variant)
{
    s_ToolNo   = in_Variant == 0 || in_Variant == 2 ? SPATULA : CHOPSTICKS;
    p_ToolData = Tool_Common::Load(s_ToolNo == SPATULA ? eRES_TOOL_COMMON::tool_hera_00 : eRES_TOOL_COMMON::tool_saibasi_00);
}

Ref<Object> MG005_Roll_Data::SetToolObj(Ref<Object> in_OyaObj) const
{
    const Ref<Object> holder = newObject("ToolObj", in_OyaObj);
    const Ref<Object> tool   = copyOnto(p_ToolData, holder);

    tool->angles = s_ToolNo == SPATULA ? HERA_ROT : SAIBASI_ROT;
    if (s_ToolNo == SPATULA) tool->position = HERA_POS;
    return holder;
}
