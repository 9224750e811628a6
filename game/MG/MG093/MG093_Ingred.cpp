#include "game/MG/MG093/MG093_Ingred.hpp"
#include "game/Common/eff/effPT_Smoke_EX.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <cmath>

CONTENT(MG093_Ingred, c_fAddScale_Jumping);

Ref<MG093_Ingred> MG093_Ingred::Entry(Template<MG093_Ingred> in_res, Ref<Object> in_objParent, float in_fPosZ, bool in_bRight,
                                      float in_fFrame, float in_fShare)
{
    const float             side  = in_bRight ? 1 : -1;
    const Ref<MG093_Ingred> piece = copy(in_res, in_objParent, vec3(-side * c_fPosX_Init, c_fPosY_Com, in_fPosZ));
    piece->m_fRollSpd             = side * 2 * c_fLimitX_Move / in_fFrame;
    piece->m_fEnterX              = side * c_fLimitX_Move * (2 * in_fShare - 1);
    return piece;
}

void MG093_Ingred::start() { m_running = run(this, cross()); }

Routine MG093_Ingred::cross()
{
    co_await hopTo(m_fEnterX);
    SoundManager::playSEOneVol(SE::SE_KYOTSU_CHAKUCHI1, 0.4f);
    puff();
    springBack(object, SQUASHED);

    for (m_bRoll = true; std::abs(object->position.x) <= c_fLimitX_Move || IsJump(); co_await nextFrame()) roll();
    m_bRoll = false;
    co_await hopTo(std::copysign(c_fPosX_Init, m_fRollSpd));
    destroy(object);
}

Routine MG093_Ingred::hopTo(float x)
{
    m_cmpHop = task_ModelCircleJump::Entry(object, vec3(x, object->position.y, object->position.z), c_fHeight_InitMove, c_fFrm_InitMove);
    co_await until([this] { return m_cmpHop->IsEnd(); });
    std::exchange(m_cmpHop, {})->Release();
}

void MG093_Ingred::roll()
{
    const float step    = ktSysDef::ktCOUNT_UP();
    const float hurry   = c_fSpd_Accele * std::min(2 * m_fAcceleFrame / c_fFrm_Accele, 1.f);
    const float way     = step * (m_fRollSpd + std::copysign(hurry, m_fRollSpd));
    const bool  isInAir = IsJump();
    object->position.x += way;
    object->angles.z = object->angles.z - way * c_fRotSpdPow * (isInAir ? 2 : 1);

    m_fAcceleFrame  = std::max(m_fAcceleFrame - step, 0.f);
    m_fJumpingFrame = std::max(m_fJumpingFrame - step, 0.f);
    if (!isInAir) return;

    const float height = halfWave(m_fJumpingFrame / c_fFrm_Jumping);
    object->position.y = c_fPosY_Com + c_fHeight_Jumping * height;
    object->scale      = vec3(1 + c_fAddScale_Jumping * height);
    if (IsJump()) return;

    SoundManager::playSEone(SE::SE_KYOTSU_CHAKUCHI1);
    puff();
    springBack(object, SQUASHED);
}

void MG093_Ingred::puff() const
{
    effPT_Smoke_EX::Entry(effPT_Smoke_EX::Load(eEFF_SMOKE_TYPE::_12_00), object->parent(), eEFF_SMOKE_TYPE::_12_00,
                          eEFF_SMOKE_APP_COLOR::_DEF, eEFF_SMOKE_APP_PAT::_SPREAD_SMALL, object->position);
}

void MG093_Ingred::SetStabed(Ref<Object> in_objSpit, vec3 in_vec3Pos)
{
    m_running.stop();
    m_bRoll = false;
    object->setParent(in_objSpit);
    const auto hop = task_ModelCircleJump::Entry(object, in_vec3Pos, 0, c_fFrm_Stabed, eCIRCLE_JUMP_DIR_U_Y, true);
    hop->SetRotate(vec3(0));
    springBack(object, {1.3f, 1.3f, 0.6f});
}

// Is the skewer before it or behind it?
void MG093_Ingred::SetJumpOrAccele(float in_fSpitX)
{
    if (IsJump()) return;
    if ((in_fSpitX - object->position.x) * m_fRollSpd >= 0) {
        SetJump();
    } else {
        if (m_fAcceleFrame > 0) return;
        m_fAcceleFrame = c_fFrm_Accele;
        SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_TOBU);
        SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
        springBack(object, SQUASHED);
    }
    eff_EF_Shock_00::SetInit_NotStar(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00), MG_Main::seenAt(object),
                                     m_fRollSpd > 0 ? 0 : 180);
}

void MG093_Ingred::SetFadeRelease()
{
    m_running.stop();
    m_bRoll = false;
    if (m_cmpHop) std::exchange(m_cmpHop, {})->Release();
    task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, c_fFrm_Fade, 1, 1, 0, true, true);
}

void MG093_Ingred::SetJump()
{
    m_fJumpingFrame = c_fFrm_Jumping;
    SoundManager::playSEone(SE::SE_EVENT_CHARA_TOBIDASU);
}
