/*
 * Lists the fields of one steaming variant for CONTENT; the component itself holds only data and
 * has no behaviour.
 */
#include "game/MG/MG027/MG027_Steam_Data.hpp"
#include "engine/movement/Animator.hpp"
#include "game/MG/Common/MG_Simmer.hpp"

CONTENT(MG027_Steam_Data, p_IngredData, p_IngredPos, p_IngredPosObj, p_FutaObj, p_FutaTouchObj, p_ToolItem, p_ToolObj, p_ToolFutaObj,
        p_StartInIngredData, p_StartInIngredPos, p_InSuimenObj, p_SimmerObj, p_EXSmokeObj, p_NGKogeFlag, BASE_CAMERA_DATA, NEAR_CAMERA_DATA,
        UP_CAMERA_DATA);
