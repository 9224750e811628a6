/*
 * Lists the fields that make up a variant, from piece counts to colours.
 */
#include "game/MG/MG022/MG022_Ageru3_Data.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/MG022/MG022_Ageru3_Ingred.hpp"

CONTENT(MG022_Ageru3_Data, p_NormaMax, p_SetIngredNum, p_IngredData, p_IngredSetMinR, p_IngredSetMaxR, p_AgeSEType, p_SibukiColor,
        p_Simmer);
