/*
 * Places twinkles one after another on an ellipse round its object and destroys the object after
 * the last one. The Entry overloads all end in the longest one, which copies the settings onto the
 * spawned circle. From then on frame() drives it: addTwinkleWhenDue() counts time and places
 * twinkles, then waitForLastTwinkle() takes over.
 */
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModelUtil.hpp"

CONTENT(eff_PT_CircleKira, m_resPtKira, m_resFace, m_fHeight, m_fWidth, m_fMaxFrame, m_iMaxApp, m_fScale, m_bDisp, m_bDispFace);

static constexpr SE   c_eSoundDef = SE::SE_JYOUCHU_NIJYU_MARU_HYOUJI;
static constexpr vec3 c_vec3Pos_FaceOffset{0, -115.5f, 0};

Ref<eff_PT_CircleKira> eff_PT_CircleKira::Entry(Template<> in_objPtKiraPrefab, float in_fX, float in_fY, float in_fHeight, float in_fWidth,
                                                float in_fMaxFrame, int in_iMaxApp, bool in_bDisp)
{
    return Entry(in_objPtKiraPrefab, {}, in_fX, in_fY, defineApl::Z_EFF, in_fHeight, in_fWidth, in_fMaxFrame, in_iMaxApp, in_bDisp);
}

Ref<eff_PT_CircleKira> eff_PT_CircleKira::Entry(Template<> in_objPtKiraPrefab, Template<> in_resPtKira, float in_fX, float in_fY,
                                                float in_fHeight, float in_fWidth, float in_fMaxFrame, int in_iMaxApp)
{
    return Entry(in_objPtKiraPrefab, in_resPtKira, in_fX, in_fY, defineApl::Z_EFF, in_fHeight, in_fWidth, in_fMaxFrame, in_iMaxApp, true);
}

Ref<eff_PT_CircleKira> eff_PT_CircleKira::Entry(Template<> in_objPtKiraPrefab, Template<> in_resPtKira, float in_fX, float in_fY,
                                                float in_fZ, float in_fHeight, float in_fWidth, float in_fMaxFrame, int in_iMaxApp,
                                                bool in_bDisp)
{
    if (!in_objPtKiraPrefab) {
        ktDebug::Warning("in_objPtKiraPrefab is null!!!");
        return {};
    }
    const auto circle = spawnEffect<eff_PT_CircleKira>(in_objPtKiraPrefab, {}, {in_fX, in_fY, in_fZ});
    // An empty template keeps the one that the prefab brought along.
    if (in_resPtKira) circle->m_resPtKira = in_resPtKira;
    circle->m_fHeight   = in_fHeight;
    circle->m_fWidth    = in_fWidth;
    circle->m_fMaxFrame = in_fMaxFrame;
    circle->m_iMaxApp   = in_iMaxApp;
    circle->m_bDisp     = in_bDisp;
    return circle;
}

void eff_PT_CircleKira::SetLayer(eSYS_LAYER_DEF in_eLayer) { ktModelUtil::SetLayer(object, in_eLayer, true); }

void eff_PT_CircleKira::frame()
{
    // The clock stands still while this is off, so a circle entered with in_bDisp false begins its
    // round only after SetDispStart().
    if (!m_bDisp) return;
    switch (m_eProc) {
    case eEFF_CIRCLE_KIRA_PROC_APP: addTwinkleWhenDue(); break;
    case eEFF_CIRCLE_KIRA_PROC_LAST_APP: waitForLastTwinkle(); break;
    case eEFF_CIRCLE_KIRA_PROC_END: break;
    }
}

void eff_PT_CircleKira::addTwinkleWhenDue()
{
    m_fFrame += ktSysDef::ktCOUNT_UP();
    // At least 1, to keep the divisions below from dividing by zero. With m_iMaxApp at 0, one
    // twinkle still comes and counts as the last.
    const float count = float(std::max(m_iMaxApp, 1));
    // With 30 frames and 15 twinkles, number 0 is due at once, number 1 at frame 2 and number 14
    // at frame 28. No more than one is placed per call.
    if (m_fFrame < m_fMaxFrame * float(m_iAppNum) / count) return;
    if (m_iAppNum == 0) announce();

    const float angle = ktSysDef::KT_ROT_ONE * float(m_iAppNum) / count;
    // Angle 0 gives (0, -m_fHeight), straight below; a quarter turn gives (-m_fWidth, 0), on the
    // left.
    const vec3  place(-m_fWidth * ktMath_Def::SIN_DEG(angle), -m_fHeight * ktMath_Def::COS_DEG(angle), 0);
    const bool  isLast = ++m_iAppNum >= m_iMaxApp;

    // The last twinkle gets false here because waitForLastTwinkle() has to ask about it later.
    const Ref<Object> twinkle = spawnParticles(m_resPtKira, object, place, !isLast);
    ktParticle::SetLayer(twinkle, ktModelUtil::GetLayer(object));
    ktParticle::SetScaleAll(twinkle, m_fScale);
    if (!isLast) return;

    m_objLastOne = twinkle;
    m_eProc      = eEFF_CIRCLE_KIRA_PROC_LAST_APP;
}

void eff_PT_CircleKira::announce()
{
    SoundManager::playSE(c_eSoundDef);
    if (!m_bDispFace) return;

    const Ref<eff_PT_ox> face = eff_PT_ox::EntryEff_Heart(m_resFace, object->worldPosition() + c_vec3Pos_FaceOffset);
    if (!face) return;
    face->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_SP);
    face->SetSePlayOff();
}

void eff_PT_CircleKira::waitForLastTwinkle()
{
    // An empty reference counts as finished, so a missing twinkle can't keep the circle waiting.
    if (m_objLastOne && ktParticle::IsAlive(m_objLastOne)) return;
    m_eProc = eEFF_CIRCLE_KIRA_PROC_END;
    destroy(object);
}
