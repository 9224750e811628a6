/*
 * Takes one skewer through its life as a chain of steps in m_iProc: it drops, waits over the
 * coals, is swept off, is shown, and then stays or flies out. AddHeatCounter() brings in the heat,
 * checkBurnLevel() turns the sum into a level and a look, and checkInput() watches for the swipe.
 * After a swipe nothing moves until SetProcPreLooked() is called from outside, whereas SetServe()
 * leads to the same display without a swipe. Initialize() must come before the waiting step, which
 * uses the linked arrow and flash unchecked.
 */
#include "game/MG/MG030/MG030_IngredBase.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/tool/tool_kusi_03.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/MG030/MG030_IngredChild.hpp"
#include "game/MG/MG030/MG030_Tbl.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG030_IngredBase, c_vec3Pos_KiraEx, c_vec3Pos_EfXAdjust, c_vec3Pos_KiraAdjust, m_resToolKushi);

// ---- Making one

Ref<MG030_IngredBase> MG030_IngredBase::Entry(Template<MG030_IngredBase> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    const Ref<MG030_IngredBase> skewer = copy(in_res, in_objParent, in_vec3Pos);
    skewer->m_cmpKushi                 = tool_kusi_03::Entry(skewer->m_resToolKushi, skewer->object, vec3(0));
    return skewer;
}

void MG030_IngredBase::Initialize(Ref<eff_PT_LightEx> in_cmpKiraEx, Ref<MG_Line> in_cmpMGLine)
{
    m_cmpLinkedKiraEx = in_cmpKiraEx;
    m_cmpLinkedMGLine = in_cmpMGLine;
    m_cmpLinkedMGLine->Change(INST_OUT);
}

void MG030_IngredBase::AddIngred(Template<MG030_IngredChild> in_res)
{
    // The number of pieces so far is the index of the next free place; when the stick has no such
    // place, the piece is left out.
    const Ref<Object> place = m_cmpKushi->GetLocate(int(m_cmpAttachChildren.size()));
    if (!place) return ktDebug::Warning("attach over!!!");

    const auto piece     = MG030_IngredChild::Entry(in_res, place, vec3(0));
    piece->object->scale = c_vec3Scl_Child;
    piece->SetBurnLevel(0);
    m_cmpAttachChildren.push_back(piece);
}

void MG030_IngredBase::start()
{
    // The skewer is created away from its place, so a jump to the local origin lands it there.
    m_cmpMove  = task_ModelCircleJump::Entry(object, vec3(0), 0, c_fFrm_App);
    m_cmpSmoke = eff_PT_MGNormalSmoke::Entry(eff_PT_MGNormalSmoke::Load(), object, c_vec3Pos_Smoke,
                                             _EFF_MG_NORMAL_SMOKE_MODE::_ONLY_SINGLE_AND_RANDOM_Z);
    SoundManager::playSEone(c_seOchiru);
}

// ---- On the grill

void MG030_IngredBase::frame()
{
    switch (m_iProc) {
    case c_iProc_App: ProcApp(); break;
    case c_iProc_Wait: ProcWait(); break;
    case c_iProc_PreLooked: ProcPreLooked(); break;
    case c_iProc_Looked: ProcLooked(); break;
    case c_iProc_Out:
        // End only reports that it is over; the object stays until its owner calls Release().
        if (releaseIfEnded(m_cmpMove)) m_iProc = c_iProc_End;
        break;
    // A scorched one gathers no more heat and no longer rocks, but it can still be swept off or
    // served.
    case c_iProc_Scorch:
        if (m_iServe >= 0) serve();
        else checkInput();
        break;
    }
}

void MG030_IngredBase::ProcApp()
{
    if (!releaseIfEnded(m_cmpMove)) return;

    m_cmpSmoke->SetStart();
    SoundManager::playSEone(c_seSet);
    m_iProc = c_iProc_Wait;
}

// The recogniser comes with the play: it would remember a swipe of the countdown.
void MG030_IngredBase::ProcWait()
{
    if (!m_cmpInput) {
        // Returning here also holds back the rocking and browning until play begins. Past this
        // point the recogniser exists, which serve() relies on.
        if (!MG_Main::isPlaying()) return;
        m_cmpInput = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, c_fRot_Input, false);
    }
    if (m_iServe >= 0) return serve();
    // A paused skewer neither browns nor takes a swipe, so it can no longer be taken off.
    if (m_bPause) return m_cmpLinkedMGLine->Change(INST_OUT);

    checkInput();
    // The swipe may just have ended the wait. Browning on could still raise the level by which the
    // skewer is about to be judged.
    if (m_iProc != c_iProc_Wait) return;
    sizzle();
    checkBurnLevel();
}

void MG030_IngredBase::checkInput()
{
    switch (m_cmpInput->ktCheckLineCommand()) {
    case LINE_MOVE_FLAG_COMMAND:
        // frame() does nothing in the InputEnd step, so the released recogniser is not asked
        // again.
        m_cmpInput->ktReleaseLineCommandTask();
        m_cmpLinkedMGLine->Change(INST_OUT);
        m_iProc = c_iProc_InputEnd;
        break;
    case LINE_MOVE_FLAG_JUST_RELEASE:
        // A touch that ends without a full swipe brings the arrow back only for a done or scorched
        // skewer; a raw one has no arrow to restore.
        if (m_iHeatLevel >= c_iNum_LevelDone) m_cmpLinkedMGLine->Change(INST_IN_WAIT);
        break;
    case LINE_MOVE_FLAG_JUST_TOUCH: m_cmpLinkedMGLine->Change(INST_OUT_HALF); break;
    default: break;
    }
}

void MG030_IngredBase::AddHeatCounter(float in_fAdd)
{
    // The rate is noted in every step, as sizzle() reads it, but the sum grows only during the
    // wait, so a skewer that was taken off browns no further.
    m_fHeatNow = in_fAdd;
    if (m_iProc == c_iProc_Wait) m_fHeatCounter += in_fAdd * ktSysDef::ktCOUNT_UP();
}

// The hotter the coals, the livelier it rocks.
void MG030_IngredBase::sizzle()
{
    constexpr float PERIOD = 18, TILT = 7;

    countRound(m_fCounter, PERIOD);
    // On the hottest coals the quotient is 1 and the full tilt is reached; a rate half as high
    // rocks it half as far.
    object->angles.z = TILT * fullWave(m_fCounter / PERIOD) * m_fHeatNow / MG030_Tbl::s_fAddBurnTbl[MG030_Tbl::HEAT_LEVELS - 1];
}

// checkBurnLevel() asks for one level ahead, up to c_iNum_LevelMax, so each table needs an entry
// for that level too.
float MG030_IngredBase::heatForLevel(int level) const
{
    switch (zefaGameInfo::GET_MG_RANK()) {
    case MG_RANK_DEF::EASY: return MG030_Tbl::s_fBurnLevelTbl_Easy[level];
    case MG_RANK_DEF::HARD: return MG030_Tbl::s_fBurnLevelTbl_Hard[level];
    default: return MG030_Tbl::s_fBurnLevelTbl[level];
    }
}

void MG030_IngredBase::checkBurnLevel()
{
    const float from = heatForLevel(m_iHeatLevel), to = heatForLevel(m_iHeatLevel + 1);
    // Half-way through level 1 the look is 1.5. Half-way through level 3 it is only 3.0625, since
    // 0.5 to the fourth power is 0.0625, so a done skewer keeps its colour for long.
    const float done = progress(m_fHeatCounter - from, to - from);
    const float look =
        float(m_iHeatLevel) + (m_iHeatLevel == c_iNum_LevelDone ? std::pow(done, 4.f) : done);    // golden, then suddenly black
    for (const auto& piece : m_cmpAttachChildren) piece->SetBurnLevel(look);
    if (m_fHeatCounter < to) return;

    // Rises by one level at most in a call, so no level's effects are skipped even if the heat has
    // passed two limits.
    ++m_iHeatLevel;
    if (m_iHeatLevel == c_iNum_LevelDone) {
        m_cmpLinkedKiraEx->EntryPTLightEx(object, c_vec3Pos_KiraEx);
        m_cmpLinkedMGLine->Change(INST_IN);
    } else if (m_iHeatLevel == c_iNum_LevelMax) {
        m_cmpSmoke->SetScorch();
        MG_Main::markWrong(object, c_vec3Pos_EfXAdjust);
        m_cmpLinkedMGLine->Change(INST_OUT);
        task_Func::Entry_Frame(object, c_fFrm_CallBack, {this, &MG030_IngredBase::CallBack_MGLine});
        m_iProc = c_iProc_Scorch;
    }
}

void MG030_IngredBase::CallBack_MGLine()
{
    // The skewer may have been swept off or served during the delay, and then the arrow must stay
    // hidden.
    if (m_iProc == c_iProc_Scorch) m_cmpLinkedMGLine->Change(INST_IN);
}

// ---- Taken off, and shown

void MG030_IngredBase::SetServe(int in_iSlot)
{
    // Only noted here: frame() acts on it in the waiting and scorched steps, so a skewer that is
    // already being shown does not jump a second time.
    m_iServe = in_iSlot;
    if (m_iHeatLevel == c_iNum_LevelDone) m_bIsLast = true;    // one that is shown already stays
}

void MG030_IngredBase::serve()
{
    m_cmpInput->ktReleaseLineCommandTask();
    m_cmpLinkedMGLine->Change(INST_OUT);
    // Must be set before the display, because ProcPreLooked() picks sparkles, cross or ashes by
    // this level. Even a raw or scorched skewer is thus shown as a golden one.
    m_iHeatLevel = c_iNum_LevelDone;
    for (const auto& piece : m_cmpAttachChildren) piece->SetBurnLevel(float(c_iNum_LevelDone));
    SetProcPreLooked(m_iServe, true);
}

void MG030_IngredBase::SetProcPreLooked(int in_iSlot, bool in_bIsLast)
{
    // Clears the tilt that the rocking left, so that the turn begins from a straight skewer.
    object->angles = vec3(0);
    m_cmpMove      = task_ModelCircleJump::Entry(object, c_vec3Pos_Look + vec3(MG030_Tbl::s_fPosXLookTbl[in_iSlot], 0, 0), 0, c_fFrm_Look);
    m_cmpMove->SetRotate(c_vec3Rot_Look);
    m_cmpSmoke->SetStop();
    SoundManager::playSEone(c_seTobu);
    m_bIsLast = in_bIsLast;
    m_iProc   = c_iProc_PreLooked;
}

void MG030_IngredBase::ProcPreLooked()
{
    if (!releaseIfEnded(m_cmpMove)) return;

    if (m_iHeatLevel == c_iNum_LevelDone) {
        const vec3 place = MG_Main::seenAt(object, c_vec3Pos_KiraAdjust);
        eff_PT_CircleKira::Entry(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_CircleKira), place.x, place.y, c_fHeight_Kira,
                                 c_fWidth_Kira)
            ->SetDispFace();
    } else {
        // The cross comes without its own sound, as the failure sound is played right after it.
        MG_Main::markWrong(object, c_vec3Pos_EfXAdjust)->SetSePlayOff();
        SoundManager::playSEone(c_seFail);
    }
    // Runs beside the steps. With five pieces the last starts after 24 + 4 * 12 = 72 frames and
    // has shrunk by 80, within the 90 that ProcLooked() waits.
    if (m_iHeatLevel == c_iNum_LevelMax) run(this, crumble());

    // The rocking used the same counter and may have left it part-way.
    m_fCounter = 0;
    m_iProc    = c_iProc_Looked;
}

void MG030_IngredBase::ProcLooked()
{
    if (!countTo(m_fCounter, c_fFrm_WaitEffect)) return;
    if (m_bIsLast) {
        m_iProc = c_iProc_End;
        return;
    }
    // Keeping its own x, the skewer leaves straight up the picture and does not cross its
    // neighbours.
    m_cmpMove = task_ModelCircleJump::Entry(object, c_vec3Pos_Out + vec3(object->position.x, 0, 0), 0, c_fFrm_Out);
    m_iProc   = c_iProc_Out;
}

// Piece by piece turns to ashes, until the player looks at a bare stick.
Routine MG030_IngredBase::crumble()
{
    constexpr float PAUSE = 24, EACH = 12, SHRINK = 8;

    const Template<> ashes = effPT_Powder_EX::Load(eEFF_POWDER_TYPE::_11_10);
    co_await frames(PAUSE);
    for (const auto& piece : m_cmpAttachChildren) {
        // The ashes hang on the piece's parent, since the piece itself shrinks and is removed.
        effPT_Powder_EX::Entry(ashes, piece->object->parent(), eEFF_POWDER_TYPE::_11_10, eEFF_POWDER_COLOR::GRAY,
                               eEFF_POWDER_MOVE_PAT::SCALE_BIG_WIDE, vec3(0), true);
        task_CellFade::EntryTask_Kill(piece->object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, SHRINK);
        co_await frames(EACH);
    }
}
