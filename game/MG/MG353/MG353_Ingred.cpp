#include "game/MG/MG353/MG353_Ingred.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG353_Ingred, c_fFrm_WaitEffect, c_fFrm_WaitEffect_Gusha, m_objLinkedLocate_Cap, m_objLinkedLocate_ToothPick, m_objLinkedFace);

Ref<MG353_Ingred> MG353_Ingred::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, bool in_bFirst)
{
    const auto bottle = copy(in_res, in_objParent, in_vec3Pos)->need<MG353_Ingred>();
    if (!in_bFirst) bottle->hopIn();    // at once, or it would flash up in its place for a frame
    return bottle;
}

void MG353_Ingred::hopIn()
{
    m_cmpMove = MG_IngredMove::Entry(object, eINGRED_MOVE_MODE::IN);
    SoundManager::playSEone(c_seInto);
    m_iProc = c_iProc_App;
}

void MG353_Ingred::SetProcEffect(bool in_bSuccess)
{
    if (in_bSuccess) markBelow(object);
    else MG_Main::markMishap(m_objLinkedLocate_Cap, c_vec2Pos_GushaOffset, eEF_GUSHA_DIRECT::UL);
    m_objLinkedFace->setActive(in_bSuccess);
    m_fEfCountMax = in_bSuccess ? c_fFrm_WaitEffect : c_fFrm_WaitEffect_Gusha;
    m_fCounter    = 0;
    m_iProc       = c_iProc_WaitEffect;
}

void MG353_Ingred::SetProcEscape()
{
    m_cmpMove = MG_IngredMove::Entry(object, eINGRED_MOVE_MODE::OUT);
    m_iProc   = c_iProc_Escape;
}

void MG353_Ingred::frame()
{
    switch (m_iProc) {
    case c_iProc_App:
        if (releaseIfEnded(m_cmpMove)) m_iProc = c_iProc_Wait;
        break;
    case c_iProc_WaitEffect:
        if (countTo(m_fCounter, m_fEfCountMax)) m_iProc = c_iProc_EffectEnd;
        break;
    case c_iProc_Escape:
        if (releaseIfEnded(m_cmpMove)) m_iProc = c_iProc_End;
        break;
    }
}
