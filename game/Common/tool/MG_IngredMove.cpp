/*
 * Moves a model in one hop by adding itself to it as a component and leaving the arc to
 * task_ModelCircleJump. Entry() sets the start and the goal, frame() waits for the jump to end,
 * and then either the owner calls Release() or the component removes itself.
 */
#include "game/Common/tool/MG_IngredMove.hpp"

#include "game/Common/eff/eff_foodChange.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG_IngredMove, RES_EFFECT);

static constexpr SE    EFF_SE     = SE::SE_KUMIAWASE_AWASERU;
static constexpr float EFF_SE_VOL = 1;

Template<> MG_IngredMove::Load() { return ktFileIO::Load(_Orlundi_Folder::COMMON + "MG_IngredMove"); }

Ref<MG_IngredMove> MG_IngredMove::Entry(Ref<Object> in_objModel, eINGRED_MOVE_MODE in_eMode, Template<> in_resIngredMove, float in_fWidth,
                                        float in_fHeight, float in_fFrame)
{
    if (!isModelGiven(in_objModel)) return {};

    const Ref<MG_IngredMove> hop = in_objModel->add<MG_IngredMove>();
    hop->Set_Move(in_eMode, in_fWidth, in_fHeight, in_fFrame);

    const bool leaves = in_eMode == eINGRED_MOVE_MODE::OUT || in_eMode == eINGRED_MOVE_MODE::OUT_Z;
    if (leaves && in_resIngredMove) Set_Effect(in_resIngredMove);
    return hop;
}

void MG_IngredMove::Release()
{
    releaseJump();
    destroy(this);
}

void MG_IngredMove::frame()
{
    // A jump that is not there counts as finished, so the hop cannot hang.
    if (m_iProc != HOPPING || (m_scrCircleJump && !m_scrCircleJump->IsEnd())) return;

    releaseJump();
    m_iProc = ENDED;
    if (m_AutoKillFlag) Release();
}

void MG_IngredMove::Set_Effect(Template<> in_resIngredMove)
{
    // The effect is read from the template itself, without making a copy of it.
    eff_foodChange::Entry(in_resIngredMove->need<MG_IngredMove>()->RES_EFFECT);
    SoundManager::playSEone(EFF_SE, false, EFF_SE_VOL);
}

void MG_IngredMove::Set_Move(eINGRED_MOVE_MODE mode, float width, float height, float length)
{
    // The goal is taken before the model is shifted. With width 60 and a model at x 0, IN puts it
    // at -60 and hops to 0, while OUT hops from 0 to 60.
    vec3 target = object->position;
    switch (mode) {
    case eINGRED_MOVE_MODE::IN: object->position.x -= width; break;
    case eINGRED_MOVE_MODE::OUT: target.x += width; break;
    case eINGRED_MOVE_MODE::IN_Z: object->position.z -= width; break;
    case eINGRED_MOVE_MODE::OUT_Z: target.z += width; break;
    }
    m_scrCircleJump = task_ModelCircleJump::Entry(object, target, height, length);
    m_iProc         = HOPPING;
}

void MG_IngredMove::releaseJump()
{
    // Clearing the reference lets Release() come after frame() has already ended the jump.
    if (m_scrCircleJump) m_scrCircleJump->Release();
    m_scrCircleJump = {};
}
