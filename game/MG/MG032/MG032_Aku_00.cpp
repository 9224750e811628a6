/*
 * Adds up the surplus of blobs into a level, which sets both the froth's height and the point of
 * its stopped animation; once full, it stays over.
 */
#include "game/MG/MG032/MG032_Aku_00.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(MG032_Aku_00, m_cmpAnimator);

using Anim = ktModelAnim_Mecanim;

static constexpr int LAYER = 0;

void MG032_Aku_00::start() { Anim::SetStop(m_cmpAnimator); }

float MG032_Aku_00::GetHeight() const { return c_fHeight * m_fOverCount / c_fFrm_OverMax; }

void MG032_Aku_00::frame()
{
    if (m_bOver) return;

    // 10 blobs give 1, so it fills in 300 counts; none gives -1, and it sinks.
    const float crowd = float(m_iNgCnt - c_iCnt_Bigin) / c_iCnt_Bigin;
    m_fOverCount      = std::clamp(m_fOverCount + crowd * ktSysDef::ktCOUNT_UP(), 0.f, c_fFrm_OverMax);
    Anim::ChangeAnim_NormalizeTime(m_cmpAnimator, LAYER, 0, m_fOverCount / c_fFrm_OverMax);
    if (m_fOverCount < c_fFrm_OverMax) return;

    m_bOver = true;
    Anim::ChangeAnim_NormalizeTime(m_cmpAnimator, "over", LAYER, 0, 0);
    Anim::SetResume(m_cmpAnimator);
}
