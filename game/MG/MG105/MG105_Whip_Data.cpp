#include "game/MG/MG105/MG105_Whip_Data.hpp"
#include "engine/content/Filled.hpp"

CONTENT(MG105_Whip_Data, p_TimeLimit, p_BaseData, p_ItemData, filled(p_IngredData), p_FallIngredData, p_IngredPosTbl, p_ItemMoveY,
        p_ItemStartDivPos, p_ItemRotZ, p_ItenDefAnimFlame, p_NearCamera, p_EndCamera, p_StartItemBaseFlag, p_StartBaseAnimFlag);
