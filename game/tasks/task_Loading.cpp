#include "game/tasks/task_Loading.hpp"
#include "game/core/defineApl.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(task_Loading, m_sprite_Loading, VEC_SCA_LOADING, FRAME_ROT, FRAME_ANIM);

constexpr vec3 VEC_POS_LOADING{0, 0, defineApl::LAST_Z_LOADING};

Ref<task_Loading> task_Loading::EntryLoading(Ref<Object> objPrefab, Ref<Object> objOya)
{
    const auto made = copy(objPrefab, objOya, vec3(0));
    made->scale     = vec3(1);
    return made->need<task_Loading>();
}

void task_Loading::frame()
{
    switch (m_iProc) {
    case START:
        makeMark();
        m_iProc = POP_IN;
        break;

    case POP_IN:
        if (countTo(m_fFrame, FRAME_ANIM)) m_iProc = TURNING;
        break;

    case TURNING:
        if (m_bFadeOut) m_iProc = START_POP_OUT;
        break;

    case START_POP_OUT:
        task_CellFade::EntryTask_Kill(m_obj_Loading, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, FRAME_ANIM);
        m_fFrame = 0;
        m_iProc  = POP_OUT;
        break;

    case POP_OUT:
        if (countTo(m_fFrame, FRAME_ANIM)) m_iProc = GONE;
        break;
    }
    if (m_iProc == GONE) return;

    countRound(m_fFrame_Rot, FRAME_ROT);
    m_obj_Loading->angles.z = ktSysDef::KT_ROT_ONE * progress(m_fFrame_Rot, FRAME_ROT);
}

void task_Loading::makeMark()
{
    m_obj_Loading = ktSprite::EntrySprite(m_sprite_Loading);
    m_obj_Loading->moveInto(object);
    m_obj_Loading->position = VEC_POS_LOADING;
    m_obj_Loading->scale    = VEC_SCA_LOADING;
    ktSprite::SetSpriteLayer(m_obj_Loading, eSYS_LAYER_DEF::eL_2D_LAST);
    task_CellFade::EntryTask_Kill(m_obj_Loading, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, FRAME_ANIM);
}
