#include "game/MG/MG230/MG230_Ingred_Sub.hpp"
#include "game/MG/MG230/MG230_Ingred.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(MG230_Ingred_Sub, m_objLinkedIngred00, m_objLinkedIngred01, m_cmpAnimator00, m_cmpAnimator01, m_objLinkedChildren00,
        m_objLinkedChildren01);

static void fadeIn(Ref<Object> look)
{
    look->setActive(true);
    task_CellFade::EntryTask_Kill(look, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::IN, MG230_Ingred::c_fFrm_ModelExchange);
}

Ref<MG230_Ingred_Sub> MG230_Ingred_Sub::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, float in_fYaw)
{
    const Ref<Object> curds = copy(in_res, in_objParent, in_vec3Pos);
    curds->angles.y         = in_fYaw;
    return curds->need<MG230_Ingred_Sub>();
}

void MG230_Ingred_Sub::start()
{
    ktModelAnim_Mecanim::SetStop(m_cmpAnimator00);
    ktModelAnim_Mecanim::SetStop(m_cmpAnimator01);
    addPieces(m_objLinkedChildren00);
    addPieces(m_objLinkedChildren01);
    DisApp();
}

void MG230_Ingred_Sub::addPieces(const List<Ref<Object>>& models)
{
    constexpr float FIRST = 0.1f, LAST = 0.8f;
    float           due = FIRST;
    for (const Ref<Object>& model : models) {
        const float heading = randomFloat(-45, 45);
        m_Pieces.push_back({model, model->position, {ktMath_Def::SIN_DEG(heading), 0, ktMath_Def::COS_DEG(heading)}, model->scale, due});
        due += (LAST - FIRST) / float(models.size());
    }
}

void MG230_Ingred_Sub::SetStirred(float share)
{
    constexpr float SEED = 0.2f, SWELLING = 0.15f;
    for (const Piece& piece : m_Pieces)
        piece.model->scale = piece.size * glm::mix(SEED, 1.f, std::clamp((share - piece.due) / SWELLING, 0.f, 1.f));
}

void MG230_Ingred_Sub::App()
{
    object->scale = vec3(1);
    fadeIn(m_objLinkedIngred00);
}

void MG230_Ingred_Sub::SetModelExchange()
{
    m_objLinkedIngred00->setActive(false);
    fadeIn(m_objLinkedIngred01);
    m_bExchange = true;
}

void MG230_Ingred_Sub::DisApp()
{
    m_objLinkedIngred00->setActive(false);
    m_objLinkedIngred01->setActive(false);
}

void MG230_Ingred_Sub::SetModelScorch() { MG230_Ingred::scorchIfShown(m_bExchange ? m_cmpAnimator01 : m_cmpAnimator00); }

void MG230_Ingred_Sub::frame()
{
    m_fStopTimer = std::max(m_fStopTimer - ktSysDef::ktCOUNT_UP(), 0.0f);
    if (m_fStopTimer == 0) return;

    m_fCounter        = std::fmod(m_fCounter + 2 * ktSysDef::ktCOUNT_UP(), c_fCountMax);
    const float swing = c_fLen_Move * fullWave(m_fCounter / c_fCountMax);
    for (const Piece& piece : m_Pieces) piece.model->position = piece.home + piece.way * swing;
}
