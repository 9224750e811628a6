/*
 * Registers the variant's grating amounts and templates as content fields.
 */
#include "game/MG/MG008/MG008_Suriorosu_Data.hpp"

CONTENT(MG008_Suriorosu_Data, p_AllMoveLength, p_BeatPlayNum, p_BeatOnePlayNum, p_MoveEdgeDiv, p_IngredHeight, p_IngredData,
        p_FallIngredData, p_ClearIngredData);
