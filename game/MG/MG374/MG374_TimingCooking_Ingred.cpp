/*
 * Holds the data of one variant, and turns its command type into a stroke direction and its ladle
 * or item into the tool.
 */
#include "game/MG/MG374/MG374_TimingCooking_Ingred.hpp"
#include "game/MG/MG374/MG374_TimingCooking_Item.hpp"

CONTENT(MG374_TimingCooking_Ingred, p_CommandType, p_StartCameraNo, p_OKCameraNo, p_PlaySE, p_AnimPlayNum, p_TimeLimit, p_MeterPosX,
        p_MeterPosY, p_CommandObj, p_ItemObj, p_ManaitaObj, p_BasePosObj, p_MainObj, p_NG_Model, p_NGRigidAnimFlag, p_OtamaObj, p_BowlObj,
        p_StartPos, p_ReadyRY, p_ReadySize, p_ServeSize, p_ServeDiv);

float MG374_TimingCooking_Ingred::strokeRot() const
{
    switch (p_CommandType) {
    case TIMING_COOKING_COMMAND_TYPE::LINE_RL: return 180;
    case TIMING_COOKING_COMMAND_TYPE::LINE_UD: return 270;
    default: return 0;
    }
}

// A ladle takes precedence, so p_ItemObj counts only in variants without one.
Ref<Object> MG374_TimingCooking_Ingred::tool() const { return p_OtamaObj ? p_OtamaObj->object : p_ItemObj; }
