/*
 * Drives the smoke over a pan in stages: waiting, normal, about to burn and burnt. Each stage sets
 * the mix of a steady steam object, while frame() lets single puffs rise whose colour follows the
 * stage. The mode selects a row of MODES, which decides whether there is steam, how far out puffs
 * appear and whether burning adds a burst. Entry() must have set the mode before start() or any
 * call that makes the steam, as both read that row.
 */
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/eff/EffectRows.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_Smoke_00.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMath_Def.hpp"

CONTENT(eff_PT_MGNormalSmoke, m_resMoyaSmoke, m_resSingleSmoke);

using enum _ePPT_SMOKE_00_TYPE_DEF;
using Mode = _EFF_MG_NORMAL_SMOKE_MODE;

// Modes without steam skip the stage's steam settings and the burning sounds, but still change
// stage and so the puffs' colour.
struct ModeRow {
    bool  hasSteam;
    float steamScale;
    float longestInterval;    // frames; the shortest is a second
    float radius;             // where single puffs rise
    float burstGap;           // between the five puffs of the burning; 0: there are none
};

// clang-format off
static constexpr ModeRow MODES[] = {
    // steam  scale  interval  radius  burst
    {true,    1,      60,      10,     4},    // _TOOL_NABE_00_00
    {true,    1.5f,   60,      10,     4},    // _TOOL_NABE_03
    {false,   1,     180,       0,     0},    // _ONLY_SINGLE_SMOKE
    {false,   1,     180,       3,     1},    // _ONLY_SINGLE_AND_RANDOM_Z
    {true,    1,      60,      10,     5},    // any other
};
// clang-format on

static constexpr SE    c_seScorch              = SE::SE_HANABI_BAKUHATSU;
static constexpr SE    c_seScorchAfter         = SE::MGCOM_JINGLE_FAIL;
static constexpr float c_fFrm_ScorchAfterDelay = 0.5f;    // seconds

// With a gap of 4 the outer puffs stand at x = -8 and 8, and the middle one at z = -2.
static constexpr vec3 BURST_PLACES[] = {{-2, 0, 0}, {-1, 0, 1}, {0, 0, -0.5f}, {1, 0, 1}, {2, 0, 0}};    // in gaps

// The clamp sends _MAX and anything beyond it to the last row, so a lookup cannot leave the table.
static const ModeRow& rowFor(Mode mode) { return MODES[std::min(size_t(mode), size_t(Mode::_MAX))]; }

Template<> eff_PT_MGNormalSmoke::Load() { return eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_MGNormalSmoke); }

Ref<eff_PT_MGNormalSmoke> eff_PT_MGNormalSmoke::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, Mode in_eMode)
{
    const auto smoke = spawnEffect<eff_PT_MGNormalSmoke>(in_res, in_objParent, in_vec3Pos);
    if (smoke) smoke->m_eMode = in_eMode;
    return smoke;
}

void eff_PT_MGNormalSmoke::start()
{
    drawInterval();
    shuffle(m_iAppSingleSmokePlaceTbl);
    steam();
    if (m_bAppImmediately) SetStart();
}

// Made when it is first wanted: a game may start its smoke in the frame of the entry.
eff_PT_Smoke_00& eff_PT_MGNormalSmoke::steam()
{
    if (!m_cmpPtMoyaSmoke) {
        m_cmpPtMoyaSmoke                = spawnEffect<eff_PT_Smoke_00>(m_resMoyaSmoke, object, vec3(0));
        // The scale is read once, when the steam is made; a later change of mode would not resize
        // it.
        m_cmpPtMoyaSmoke->object->scale = vec3(rowFor(m_eMode).steamScale);
    }
    return *m_cmpPtMoyaSmoke;
}

void eff_PT_MGNormalSmoke::setSteam(float white, float black)
{
    if (!rowFor(m_eMode).hasSteam) return;
    steam().SetParticlePower(_ePPT_SMOKE_00_TYPE_WHITE, m_fStrength * white);
    steam().SetParticlePower(_ePPT_SMOKE_00_TYPE_BLACK, m_fStrength * black);
    steam().SetMaxParticles(_ePPT_SMOKE_00_TYPE_WHITE, m_fStrength);
    steam().SetMaxParticles(_ePPT_SMOKE_00_TYPE_BLACK, m_fStrength);
}

void eff_PT_MGNormalSmoke::SetSimulationSpace(_ePT_SIMULATE_SPACE in_eSpace) { steam().SetSimulationSpace(in_eSpace); }

// ---- From fresh to burnt

void eff_PT_MGNormalSmoke::SetStart()
{
    setSteam(1, 0);
    // eff_PT_Smoke_00 puts just its black part in the foreground by itself; this brings the white
    // one there too.
    if (rowFor(m_eMode).hasSteam) steam().SetSortingLayer(eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND);
    m_iProc = c_iProcNormal;
}

void eff_PT_MGNormalSmoke::SetNormal()
{
    if (m_iProc == c_iProcNormal) return;
    setSteam(1, 0);
    m_iProc = c_iProcNormal;
}

void eff_PT_MGNormalSmoke::SetStrength(float strength)
{
    m_fStrength = strength;
    // The stage is left alone, so the single puffs keep its colour although the steam turns white.
    setSteam(1, 0);
}

void eff_PT_MGNormalSmoke::SetPreScorch()
{
    // SetPreScorch(float) enters the same stage, so after it this call returns here and its mix
    // remains.
    if (m_iProc == c_iProcPreScorch) return;
    setSteam(1, 1);
    m_iProc = c_iProcPreScorch;
}

void eff_PT_MGNormalSmoke::SetPreScorch(float black)
{
    // There is no check of the stage, so the share can be changed step by step: 0.3 gives 0.7
    // white and 0.3 black.
    setSteam(1 - black, black);
    m_iProc = c_iProcPreScorch;
}

void eff_PT_MGNormalSmoke::SetScorch()
{
    setSteam(0, 2);
    burst();
    // The burst depends on its own gap, so _ONLY_SINGLE_AND_RANDOM_Z bursts without a sound.
    if (rowFor(m_eMode).hasSteam) {
        SoundManager::playSEone(c_seScorch);
        SoundManager::playSE(c_seScorchAfter, false, 1, 1, c_fFrm_ScorchAfterDelay);
    }
    m_iProc = c_iProcScorch;
}

void eff_PT_MGNormalSmoke::SetStop()
{
    // Only the powers drop to zero; the particle limits stay. The waiting stage then makes frame()
    // hold back the single puffs.
    steam().SetParticlePower(_ePPT_SMOKE_00_TYPE_WHITE, 0);
    steam().SetParticlePower(_ePPT_SMOKE_00_TYPE_BLACK, 0);
    m_iProc = c_iProcWait;
}

void eff_PT_MGNormalSmoke::burst()
{
    const float gap = rowFor(m_eMode).burstGap;
    if (gap == 0) return;
    for (const vec3 place : BURST_PLACES)
        eff_PT_Smoke_03::Entry_Bomb(m_resSingleSmoke, object, place * gap)->SetRotate(m_vec3Rot_SingleSmoke);
}

// ---- Single puffs

void eff_PT_MGNormalSmoke::frame()
{
    if (m_iProc == c_iProcWait || !m_bAppSingleSmoke) return;
    m_fAppSingleCounter += ktSysDef::ktCOUNT_UP();
    if (m_fAppSingleCounter < m_fAppSingleCntMax) return;

    puff();
    // The index moves on after the puff has used it. After four puffs the quarters are shuffled
    // again, so each group visits every quarter once.
    m_iAppSingleSmokeCount = (m_iAppSingleSmokeCount + 1) % 4;
    if (m_iAppSingleSmokeCount == 0) shuffle(m_iAppSingleSmokePlaceTbl);
    // The old interval has to come off before a new one is drawn, or the remainder would be wrong.
    // Modes other than _ONLY_SINGLE_SMOKE keep the interval from start().
    m_fAppSingleCounter -= m_fAppSingleCntMax;
    if (m_eMode == Mode::_ONLY_SINGLE_SMOKE) drawInterval();
}

// In the middle third of its quarter.
void eff_PT_MGNormalSmoke::puff()
{
    const float out   = rowFor(m_eMode).radius * randomFloat(0.2f, 0.8f);
    // Quarter 2 gives 180 plus 30 to 60, so 210 to 240 degrees. With a radius of 10 the puff is 2
    // to 8 from the middle; with 0 it is at the middle.
    const float angle = 90 * float(m_iAppSingleSmokePlaceTbl[size_t(m_iAppSingleSmokeCount)]) + randomFloat(30, 60);
    vec3        place = out * vec3(ktMath_Def::SIN_DEG(angle), 0, ktMath_Def::COS_DEG(angle));
    if (m_eMode == Mode::_ONLY_SINGLE_AND_RANDOM_Z) place.x = 0;
    eff_PT_Smoke_03::Entry_Normal(m_resSingleSmoke, object, place, puffColour())->SetRotate(m_vec3Rot_SingleSmoke);
}

_EFF_SMOKE_03_COLOR_DEF eff_PT_MGNormalSmoke::puffColour() const
{
    // Before the burning, the puffs with index 1 and 3 are black, so the colours alternate,
    // beginning with white in each group.
    const bool isBlack = m_iProc == c_iProcScorch || (m_iProc == c_iProcPreScorch && m_iAppSingleSmokeCount % 2 == 1);
    return isBlack ? _EFF_SMOKE_03_COLOR_DEF::_BLACK : _EFF_SMOKE_03_COLOR_DEF::_WHITE;
}

void eff_PT_MGNormalSmoke::drawInterval() { m_fAppSingleCntMax = randomFloat(ktSysDef::_FPS_UPDATE, rowFor(m_eMode).longestInterval); }
