/*
 * Brings an ingredient in, pours it and leaves again, step by step. The caller starts a step with
 * one of the Set methods and asks for its end with the matching Is method; in between, frame
 * watches the move or the pour and sets m_iProc on. The order is field in, pour position, pour,
 * escape, because the later steps use the ingredient that SetInIngredAndFieldIn creates.
 */
#include "game/MG/MG024/MG024_Hand.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG024_Hand, c_fFrm_Move, c_vec3FieldInPosition, c_vec3PourPosition, c_vec3OutPosition, m_objLinkedHand);

// Nothing has been brought before the first call of SetInIngredAndFieldIn, hence the check.
bool MG024_Hand::isPouring() const { return m_cmpInIngred && m_cmpInIngred->Get_InAnimStart(); }

bool MG024_Hand::hasLanded() const { return m_cmpInIngred && m_cmpInIngred->Get_WaterIn(); }

void MG024_Hand::goTo(vec3 place, int step)
{
    // Kept so that frame can see when the move has ended.
    m_cmpMove = task_ModelCircleJump::Entry(object, place, 0, c_fFrm_Move);
    m_iProc   = step;
}

void MG024_Hand::SetInIngredAndFieldIn(Template<> in_Ingred)
{
    m_cmpInIngred = MG_InIngredAnim::Entry(in_Ingred, vec3(0));
    m_cmpInIngred->SetParent(object);
    m_cmpInIngred->Set_InOutMove(false);
    // The pour is held back until SetPour.
    m_cmpInIngred->Set_AnimStart(false);
    m_cmpInIngred->Set_ParticleSortingLayer();    // the stream is seen through the glass

    m_objLinkedHand->setActive(true);
    goTo(c_vec3FieldInPosition, c_iProc_GoFieldIn);
}

void MG024_Hand::SetProcGoPourPosition()
{
    SoundManager::playSEone(SE::SE_SURIOROSU1);
    goTo(c_vec3PourPosition, c_iProc_GoPourPosition);
}

void MG024_Hand::SetPour()
{
    m_objLinkedHand->setParent(m_cmpInIngred->Get_Locater(eIN_INGRED_ANIM_LOCATER::LINE));    // it tips with the bowl
    m_cmpInIngred->Set_AnimStart(true);
    m_iProc = c_iProc_Pour;
}

void MG024_Hand::SetProcEscape()
{
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    goTo(c_vec3OutPosition, c_iProc_Escape);
}

void MG024_Hand::frame()
{
    switch (m_iProc) {
    case c_iProc_GoFieldIn:
        if (releaseIfEnded(m_cmpMove)) m_iProc = c_iProc_FieldIn;
        break;
    case c_iProc_GoPourPosition:
        if (releaseIfEnded(m_cmpMove)) m_iProc = c_iProc_PourReady;
        break;
    case c_iProc_Pour:
        if (!m_cmpInIngred->IsEnd()) break;
        // Back from the ingredient's locator to this object, before the escape ends and the
        // ingredient is released.
        m_objLinkedHand->setParent(object);
        m_iProc = c_iProc_PourEnd;
        break;
    case c_iProc_Escape:
        if (!releaseIfEnded(m_cmpMove)) break;
        m_cmpInIngred->Release();
        m_iProc = c_iProc_EscapeEnd;
        break;
    }
}
