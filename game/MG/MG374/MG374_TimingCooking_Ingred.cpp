#include "game/MG/MG374/MG374_TimingCooking_Ingred.hpp"

CONTENT(MG374_TimingCooking_Ingred, p_CommandType, p_PlaySE, p_CommandObj, p_ItemObj, p_ManaitaObj, p_BasePosObj, p_MainObj, p_NG_Model,
        p_StartPos, p_ReadyRY, p_ReadySize, p_ServeSize, p_ServeDiv);

float MG374_TimingCooking_Ingred::strokeRot() const
{
    switch (p_CommandType) {
    case TIMING_COOKING_COMMAND_TYPE::LINE_RL: return 180;
    case TIMING_COOKING_COMMAND_TYPE::LINE_UD: return 270;
    default: return 0;
    }
}
