#include "game/MG/MG160/scr014_FoodSub.hpp"
#include <algorithm>

CONTENT(MG014_PIECE_DATA, m_objPiece, m_vec3Pos, m_vec3Rot, m_vec3Height, m_vec3PosHand, m_vec3CutPos, m_bEndOut, m_fWaitFrame);
CONTENT(scr014_FoodSub, m_eCutType, CUT_SE, PIECE_DATA, TRUE_CUT_NUM, m_vec3EndRot, m_bLastAnimNone, m_bSpace_Left, m_bReleasePiece,
        m_bRigidUseMesh, PHYSIC_MATERIAL, RIGIDBODY, m_UseToolLocator, m_CameraTblNo);

void scr014_FoodSub::created()
{
    if (!PIECE_DATA.empty()) return;
    for (const Ref<Object>& part : object->children()) PIECE_DATA.push_back({.m_objPiece = part});
}

int scr014_FoodSub::cuts() const
{
    const int all = pieces() - 1;
    return TRUE_CUT_NUM > 0 ? std::min(TRUE_CUT_NUM, all) : all;
}
