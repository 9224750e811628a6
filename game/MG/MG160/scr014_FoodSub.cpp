#include "game/MG/MG160/scr014_FoodSub.hpp"

CONTENT(scr014_FoodSub, m_eCutType, CUT_SE, PIECE_DATA, m_vec3EndRot, m_CameraData);

void scr014_FoodSub::created()
{
    if (PIECE_DATA.empty()) PIECE_DATA = object->children();
}
