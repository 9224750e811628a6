/*
 * Brings a stamp down on the card with a fade, a change of scale and a spin, and ends with a burst
 * and two sounds. A stamp entered without isApp keeps its first state, _END, and so does nothing.
 * Otherwise beginFall() starts both fades, fall() waits for them, and frame() holds on a little
 * before IsEnd() turns true.
 */
#include "game/Menu/LoginBonus/LoginBonus_Stamp.hpp"
#include "game/Common/eff/eff_EF_Shock_04.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(LoginBonus_Stamp, m_resEfShock04, m_objLinkedPicture);

namespace {

constexpr float c_fFrm_FadeAlpha = 12, c_fFrm_FadeScale = 30, c_fFrm_SeWait = 30;
constexpr float c_fScl_FadeIn = 1, c_fScl_FadeOut = 4;
constexpr float c_fRot_Fade = 5 * 360;
constexpr vec3  c_vec3Pos_Ef04{0, 0, -1};

constexpr SE    c_seApp              = SE::SE_CF1_MG088_BALLOON_TOBU;
constexpr SE    c_seArrive           = SE::SE_CF1_KYOTSU_BOFUN;
constexpr SE    c_seArriveAf         = SE::ZEFA4_MGCOM_NEWREC;
constexpr float c_fSec_DelayArriveAf = 0.1f;

}

Ref<LoginBonus_Stamp> LoginBonus_Stamp::Entry(Template<LoginBonus_Stamp> res, Ref<Object> parent, float x, float y, float z, bool isApp)
{
    const Ref<LoginBonus_Stamp> stamp = copy(res, parent, {x, y, z});
    if (isApp) stamp->beginFall();    // at once, or it would lie on the card for one frame
    return stamp;
}

void LoginBonus_Stamp::beginFall()
{
    m_cmpFade_Alpha = task_CellFade::EntryTask(object, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::IN, c_fFrm_FadeAlpha);
    m_cmpFade_Scale = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fFrm_FadeScale, 1, c_fScl_FadeIn,
                                               c_fScl_FadeOut, false);
    SoundManager::playSE(c_seApp);
    m_eProc = _APP;
}

void LoginBonus_Stamp::frame()
{
    if (m_eProc == _APP) fall();
    else if (m_eProc == _SE_WAIT && countTo(m_fCounter, c_fFrm_SeWait)) m_eProc = _END;
}

void LoginBonus_Stamp::fall()
{
    countTo(m_fCounter, c_fFrm_FadeScale);
    // Halfway, at 15 of 30 frames, the angle is 1800 * 15 / 30 = 900. At the end it is 1800, five
    // whole turns, so clearing the angles below makes no visible jump.
    object->angles.z = c_fRot_Fade * m_fCounter / c_fFrm_FadeScale;
    if (!m_cmpFade_Alpha->Get_End() || !m_cmpFade_Scale->Get_End()) return;

    m_cmpFade_Alpha->ReleaseTask();
    m_cmpFade_Scale->ReleaseTask();
    object->angles = vec3(0);
    eff_EF_Shock_04::SetInit(m_resEfShock04, object, c_vec3Pos_Ef04, randomFloat(0, 360));
    SoundManager::playSE(c_seArrive);
    SoundManager::playSE(c_seArriveAf, false, 1, 1, c_fSec_DelayArriveAf);
    // The wait shares this counter, which has already run up in the fall. Left as it is, the wait
    // would be over at once.
    m_fCounter = 0;
    m_eProc    = _SE_WAIT;
}
