/*
 * Runs an ingredient's entrance as a state machine: m_iProc holds the phase (hop in, pour, hop
 * out) and m_iProcSub the step within it. Entry_Com() builds the copy and its container at once;
 * frame() then drives the phases, whose functions take one step a call and return true when they
 * are over. A bowl gets its particles and sound here from CLS_INGRED, while a bottle is only told
 * to tilt, shake and return. Callers steer it through flags that the steps read on reaching them,
 * and follow it by polling.
 */
#include "game/Common/tool/MG_InIngredAnim.hpp"

#include "engine/content/Check.hpp"
#include "game/Common/eff/EffectRows.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/tool_bin_00.hpp"
#include "game/Common/tool/tool_bowl_02_00.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(IN_INGRED_ANIM_TBL, m_resFood, m_resTool, m_eType, m_eInSENo, m_resParticle, m_ePartColor, m_ePartLife, m_resPartTex,
        m_ePartParameter);
CONTENT(MG_InIngredAnim, CLS_INGRED, p_bUseDefPartEmitterSpeed);

namespace {

using EFF_IN_INGRED_EX = EFF_COLOR_PARA;

struct EFF_IN_INGRED_PARA {
    float m_fStartSize;    // these two: below 0 keeps the template's
    int   m_iMaxParticle;
};

// clang-format off
constexpr EFF_IN_INGRED_EX PartColor[] = {
    // start           tint
    {EFF_WHITE,       EFF_WHITE},          // DEF
    {{255, 155,   0}, {255, 255,   0}},    // WATER_EGG
    {EFF_WHITE,       EFF_WHITE},          // WATER_WHITE
    {{112,  44,  13}, {208, 110,  70}},    // WATER_SOURCE
    {{166, 217, 230}, {242, 255, 255}},    // WATER_WATER
    {{255, 230,  96}, EFF_WHITE},          // WATER_OLIVE
    {{220,  60,   0}, { 90,   0,   0}},    // WATER_RED
    {EFF_WHITE,       {255, 228, 172}},    // POWDER_CHEESE
    {EFF_WHITE,       {216, 198, 152}},    // POWDER_BUIYON
    {EFF_WHITE,       {244, 206, 108}},    // POWDER_CORNMEAL
};

// Rows follow eEFF_IN_INGRED_PARAMETER. _LEAF sets a start size of 10 and at most 4 particles;
// _DEF changes neither. A 0 would be set, since only values below 0 are skipped.
constexpr EFF_IN_INGRED_PARA PartParameter[] = {
    // size  most
    {-1,     -1},    // _DEF
    {10,      4},    // _LEAF
    { 4,     10},    // _TSUBU
    { 3.8f,  15},    // _BENI_SHOUGA
    { 5,      1},    // _OREGANO
    { 6,      4},    // _MELENGE
};
// clang-format on

constexpr float PartLifeCntTbl[] = {0, 15};
// Rows follow IN_INGRED_SE, by which beginPour() picks the sound.
constexpr SE    SeTbl[]          = {SE::SE_KYOTSU_TOBUOTO_HANYOU, SE::SE_KYOTSU_IRERU_MIZU, SE::SE_KYOTSU_IRERU_KONA};

// A stream must hang on its bowl wherever that is carried.
bool isStream(Template<> particle) { return particle->name == "PT_water_00_00" || particle->name == "PT_powder_14_00"; }

const AskedFor s_pours(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    for (const EnumMember& pour : allMembers<IN_INGRED_TYPE>()) paths.push_back(_Orlundi_Folder::PUT_INGRED + pour.name);
    return paths;
});

}

Template<> MG_InIngredAnim::Load(IN_INGRED_TYPE in_IngredNo) { return ktFileIO::Load(_Orlundi_Folder::PUT_INGRED + nameOf(in_IngredNo)); }

Ref<MG_InIngredAnim> MG_InIngredAnim::Entry_Com(Template<> in_resModel, vec3 pos, bool in_bAutoRelease)
{
    if (!isTemplateGiven(in_resModel)) return {};

    const Ref<MG_InIngredAnim> flyIn = copyAt(in_resModel, pos, vec3(0))->need<MG_InIngredAnim>();
    flyIn->m_bAutoRelease            = in_bAutoRelease;
    flyIn->m_bUsePartEmitterSpeed    = flyIn->p_bUseDefPartEmitterSpeed;
    // Builds the container before the caller gets the object. The hold and move flags are first
    // read in frame(), so setting them right after the entry is early enough.
    flyIn->Set_Start();
    return flyIn;
}

void MG_InIngredAnim::SetSimulationSpace(bool isLocal)
{
    m_bSetSimulationSpace = true;
    m_bIsSimulationLocal  = isLocal;
}

void MG_InIngredAnim::Set_Active(bool b)
{
    m_bActive = b;
    if (m_objTool) m_objTool->setActive(b);
}

Ref<Object> MG_InIngredAnim::Get_Locater(eIN_INGRED_ANIM_LOCATER in_eLocater) const
{
    if (in_eLocater == eIN_INGRED_ANIM_LOCATER::MAX) return {};
    // The cast goes by number, so LINE and PARTICLE must have the same values in the enums of both
    // tools.
    if (m_scrBin) return m_scrBin->Get_Locater(etool_bin_00_LOCATER(in_eLocater));
    if (m_scrBowl) return m_scrBowl->Get_Locater(etool_bowl_02_00_LOCATER(in_eLocater));
    return {};
}

void MG_InIngredAnim::frame()
{
    // While time stands still no step is taken, not even one that waits for nothing.
    if (timeScale() == 0) return;

    // The next phase begins in the very frame in which one ends.
    if (m_iProc == MOVE_IN && func_MoveIn()) m_iProc = POUR;
    if (m_iProc == POUR && func_InIngred()) m_iProc = MOVE_OUT;
    if (m_iProc == MOVE_OUT && func_MoveOut()) m_iProc = ENDED;
}

void MG_InIngredAnim::Set_Start()
{
    if (firstSubStep() == NO_CONTAINER) return;

    m_objTool = copyOnto(CLS_INGRED.m_resTool, object);
    if (Get_Type() == eIN_INGRED_ANIM_TYPE::BIN) {
        m_scrBin = tool_bin_00::Get_Component(m_objTool);
        m_scrBin->Set_Speed(m_fSpeed);
    } else {
        m_objFood = copyOnto(CLS_INGRED.m_resFood, m_objTool);
        m_scrBowl = tool_bowl_02_00::Get_Component(m_objTool);
        m_scrBowl->Set_Speed(m_fSpeed);
    }
    // Hidden until the hop's first step, which shows it and moves the whole object to its start in
    // one go. Otherwise it could be seen at its goal beforehand.
    m_objTool->setActive(false);
}

// All three phases begin with this answer, so their first steps must share numbers: 10 is both
// BOWL_HOP and BOWL_TILT, 20 both BIN_HOP and BIN_TILT.
int MG_InIngredAnim::firstSubStep() const
{
    if (Get_Type() == eIN_INGRED_ANIM_TYPE::BOWL) return BOWL_HOP;
    if (Get_Type() == eIN_INGRED_ANIM_TYPE::BIN) return BIN_HOP;
    return NO_CONTAINER;
}

bool MG_InIngredAnim::func_MoveIn()
{
    switch (m_iProcSub) {
    case NOT_BEGUN:
        if (!m_bInMove) Set_Active(m_bActive);
        // Without a hop the step goes straight to DONE, and the phase ends at the next call.
        m_iProcSub = m_bInMove ? firstSubStep() : DONE;
        break;
    case BOWL_HOP:
    case BIN_HOP:
        m_objTool->setActive(true);
        beginHop(eINGRED_MOVE_MODE::IN);
        break;
    case BOWL_HOPPING:
    case BIN_HOPPING:
        if (hasHopped()) m_iProcSub = DONE;
        break;
    case NO_CONTAINER: m_iProcSub = DONE; break;
    case DONE: return endPhase();
    }
    return false;
}

bool MG_InIngredAnim::func_InIngred()
{
    switch (m_iProcSub) {
    case NOT_BEGUN:
        // As long as m_bAnimStart is false the step stays NOT_BEGUN, which is the hold that
        // IsEnd_MoveIn() reports.
        if (m_bAnimStart) m_iProcSub = firstSubStep();
        break;

    case BOWL_TILT:
        m_scrBowl->Set_Tilt();
        m_iProcSub = BOWL_TILTING;
        break;
    case BOWL_TILTING:
        if (!m_scrBowl->IsEnd()) break;
        beginPour();
        m_iProcSub = BOWL_POURING;
        break;
    case BOWL_POURING:
        countLanding();
        if (!hasPoured()) break;
        // A pour that is over before countLanding() has reached its mark counts as landed too.
        m_bWaterIn = true;
        m_scrBowl->Set_Remove();
        m_iProcSub = BOWL_RETURNING;
        break;
    // The && keeps endPhase() from clearing the step before the bowl is back.
    case BOWL_RETURNING: return m_scrBowl->IsEnd() && endPhase();

    case BIN_TILT:
        m_scrBin->Set_Tilt();
        m_iProcSub = BIN_TILTING;
        break;
    case BIN_TILTING:
        if (m_scrBin->Get_End()) m_iProcSub = BIN_SHAKE;
        break;
    case BIN_SHAKE:
        m_scrBin->Set_Shake();
        // A bottle does not pass through beginPour(), so the start is marked here.
        m_bInStart = true;
        m_iProcSub = BIN_SHAKING;
        break;
    case BIN_SHAKING:
        countLanding();
        if (!m_scrBin->Get_End()) break;
        m_bWaterIn = true;
        m_iProcSub = BIN_RETURN;
        break;
    case BIN_RETURN:
        m_scrBin->Set_Remove();
        m_iProcSub = BIN_RETURNING;
        break;
    case BIN_RETURNING:
        if (m_scrBin->Get_End()) m_iProcSub = DONE;
        break;

    case NO_CONTAINER: m_iProcSub = DONE; break;
    case DONE: return endPhase();
    }
    return false;
}

bool MG_InIngredAnim::func_MoveOut()
{
    switch (m_iProcSub) {
    case NOT_BEGUN:
        // This way skips the hop and with it Release(), so the object stays even with
        // m_bAutoRelease.
        if (!m_bOutMove) m_iProcSub = DONE;
        else if (m_bOutStart) m_iProcSub = firstSubStep();
        break;
    case BOWL_HOP:
    case BIN_HOP: beginHop(eINGRED_MOVE_MODE::OUT); break;
    case BOWL_HOPPING:
    case BIN_HOPPING:
        if (!hasHopped()) break;
        if (m_bAutoRelease) Release();
        m_iProcSub = DONE;
        break;
    case NO_CONTAINER: m_iProcSub = DONE; break;
    case DONE: return endPhase();
    }
    return false;
}

// The step must be reset before frame() enters the next phase, which reads the same m_iProcSub in
// that very frame.
bool MG_InIngredAnim::endPhase()
{
    m_iProcSub = NOT_BEGUN;
    return true;
}

// The hop moves the whole object, container included. Its length is divided by the speed, so 2
// halves it, and the speed must stay above 0.
void MG_InIngredAnim::beginHop(eINGRED_MOVE_MODE mode)
{
    m_scrIngredMove = MG_IngredMove::Entry(object, mode, {}, MOVE_WIDTH, MOVE_HEIGHT, MOVE_INOUT_FRAME / m_fSpeed);
    m_iProcSub      = m_scrBin ? BIN_HOPPING : BOWL_HOPPING;
}

// Call it only after beginHop(). The finished hop is taken off the object at once, and the caller
// must then move on, as it cannot be asked again.
bool MG_InIngredAnim::hasHopped()
{
    if (!m_scrIngredMove->Get_End()) return false;

    m_scrIngredMove->Release();
    return true;
}

void MG_InIngredAnim::beginPour()
{
    m_bInStart  = true;
    m_bPartStop = false;    // a second pour has a stream of its own to turn off
    m_fCount    = 0;
    destroy(m_objFood);

    if (CLS_INGRED.m_resParticle) {
        // No auto-kill: hasPoured() asks this copy whether it still lives and then releases it
        // itself.
        m_objParticle = ktParticle::Entry(CLS_INGRED.m_resParticle, Get_Locater(eIN_INGRED_ANIM_LOCATER::PARTICLE)->worldPosition(), false);
        m_objParticle->setParent(object);
        dressParticle();
    }
    SoundManager::playSEone(rowOf(SeTbl, CLS_INGRED.m_eInSENo));
}

// Runs once for each new particle object, on top of the template's values. What is DEF, below 0 or
// not given leaves the template as it is.
void MG_InIngredAnim::dressParticle()
{
    if (m_bUsePartEmitterSpeed) {
        m_objParticle->angles = {0, WATER_PART_RY, 0};
        ktParticle::SetEmitterSpeedDirect(m_objParticle, m_fPartEmitterSpeed);
    }
    if (CLS_INGRED.m_ePartColor != eEFF_IN_INGRED_COLOR::DEF) rowOf(PartColor, CLS_INGRED.m_ePartColor).paint(m_objParticle);

    const EFF_IN_INGRED_PARA& amounts = rowOf(PartParameter, CLS_INGRED.m_ePartParameter);
    if (amounts.m_fStartSize >= 0) ktParticle::SetEmitterScaleDirect(m_objParticle, amounts.m_fStartSize);
    if (amounts.m_iMaxParticle >= 0) ktParticle::SetMaxParticlesNum(m_objParticle, amounts.m_iMaxParticle);

    if (CLS_INGRED.m_resPartTex) ktParticle::SetTexture(m_objParticle, CLS_INGRED.m_resPartTex);
    if (m_bSetSortingLayer) ktParticle::SetSortingLayer(m_objParticle, eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND);

    using enum _ePT_SIMULATE_SPACE;
    // Comes before the caller's wish, so a stream stays local even after
    // SetSimulationSpace(false).
    if (isStream(CLS_INGRED.m_resParticle)) ktParticle::SetSimulationSpace(m_objParticle, _LOCAL);
    else if (m_bSetSimulationSpace) ktParticle::SetSimulationSpace(m_objParticle, m_bIsSimulationLocal ? _LOCAL : _WORLD);
}

// Has a counter of its own, because it runs beside m_fCount, which times the end of the pour.
void MG_InIngredAnim::countLanding()
{
    if (countTo(m_fWaterCount, WATER_IN_CNT)) m_bWaterIn = true;
}

bool MG_InIngredAnim::hasPoured()
{
    // With nothing to watch, a fixed time stands for the pour.
    if (!m_objParticle) return countPast(m_fCount, INTO_FRAME);

    const eEFF_LIFE life = CLS_INGRED.m_ePartLife;
    // WATER_DEF turns the stream off when the count reaches 15, and m_bPartStop keeps that from
    // happening twice. AUTO is never stopped here, so its template must not loop, or the pour
    // would not end.
    if (life != eEFF_LIFE::AUTO && !m_bPartStop && countTo(m_fCount, rowOf(PartLifeCntTbl, life))) {
        ktParticle::Stop(m_objParticle);
        m_bPartStop = true;
    }
    // Stopping only ends the supply; the bowl waits until the last particle has died. Until then
    // the speed is set anew at each call.
    if (ktParticle::IsAlive(m_objParticle)) {
        if (m_bUsePartEmitterSpeed) ktParticle::SetEmitterSpeedDirect(m_objParticle, m_fPartEmitterSpeed);
        return false;
    }
    ktParticle::Release(m_objParticle);
    return true;
}
