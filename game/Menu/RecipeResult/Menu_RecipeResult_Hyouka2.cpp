/*
 * Plays the verdict on a dish as a timed show on a board, with Zefa reacting to it. The scene
 * hands her over in InitRecipeResultHyouka(), then StartRecipeResultHyouka() fixes rank and score;
 * from there begin() moves m_sProc along, and m_fFrame counts the frames within a step. The parts
 * are the opening, a grade for each cooking step, score and rank, and the celebration of a newly
 * opened difficulty, while a dish without a score goes from the board straight to the closing
 * jingle. Sending the board out and back with move() does not touch these steps.
 */
#include "game/Menu/RecipeResult/Menu_RecipeResult_Hyouka2.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Common/task_PrefabBuff.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Icon.hpp"
#include "game/Menu/RecipeResult/ServedDish.hpp"
#include "game/core/SysText.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/CoinRewards.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktInput.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaSound.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_DispCoin.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelEffect_In.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_Number.hpp"
#include "game/tasks/task_NumberHyouka.hpp"
#include "game/tasks/task_ResultStar.hpp"

CONTENT(Menu_RecipeResult_Hyouka2, VEC_POS_MGICON, VEC_SCA_MGICON, INT_MGICON_COLUMNS, VEC_MGICON_STEP, VEC_POS_STARBIG_POS, VEC_POS_NUMBER,
        VEC_SCA_NUMBER, VEC_POS_RECIPENAME_01, VEC_SCA_RECIPEBOARD_01, VEC_POS_RECIPENAME_02, VEC_SCA_RECIPEBOARD_02,
        F_RECIPENAME_LINESPACING, COL_RECIPENAME, COL_RECIPENAME_OUTLINE, COL_STAR_UNLIT, VEC_POS_DIFF, VEC_SCA_DIFF,
        VEC_POS_CLEARHARD_EVENT, VEC_POS_COIN, VEC_POS_COIN_NEWHARD, F_MOVE_OUT_ADD, m_objBoard, m_objBoardRecipe,
        m_compFontText_RecipeName, m_compFontText_Soon, m_prefab_Menu_GameSelect_Icon, m_prefab_Star, m_prefab_ResultStar, m_prefabNumber,
        m_prefab_ZefaCoin, m_prefab_CircleKira, m_prefab_DiffIcon, m_objHardOpen, m_compHardOpen_Mess, m_objNewHardClear,
        m_objNewHardClear_BD);

namespace {

using BodyAnim  = eZEFA_ANIM_BODY_DEF;
using EyeAnim   = eZEFA_ANIM_EYE_DEF;
using MouthAnim = eZEFA_ANIM_MOUTH_DEF;

// Shared by the lamps, icons, grade stars, digits, sparkles and coins that are made while the show
// runs.
constexpr eSYS_LAYER_DEF LAYER = eSYS_LAYER_DEF::eL_2D_LAST;

struct GradeRow {
    MINIGAMESCORE grade;
    int           stars;
    BodyAnim      body;     // NONE: her usual pose for a mishap
    float         speed;    // 0: as it is
    SE            sound;
};

struct RankRow {
    BodyAnim  body;
    EyeAnim   eye;
    MouthAnim mouth;
    VOICE     voice;
};

// clang-format off
constexpr GradeRow GRADE_TBL[] = {
    // grade                  stars  body                   speed  sound
    {MINIGAMESCORE::GOOD,     3,     BodyAnim::SHOCK,       1.5f,  SE::MGCOM_SUCCESS},
    {MINIGAMESCORE::NORMAL,   2,     BodyAnim::GATTU,       1.25f, SE::MG02_BLOOM},
    {MINIGAMESCORE::BAD,      1,     BodyAnim::GATTU_SMALL, 0,     SE::CLOSE_GARDEN_POINT},
    {MINIGAMESCORE::BAD_ZERO, 0,     BodyAnim::NONE,        0,     SE::ZEFA4_MGCOM_FUKU},
};

// PERFECT, GOOD, NORMAL, BAD
const RankRow RANK_TBL[] = {
    {BodyAnim::RECOVRY_SUCCESS, EyeAnim::HEART,          MouthAnim::RESULT_VERYGOOD, SoundManagerTable::eZEFA_VOICE_RESULT_PERFECT},
    {BodyAnim::SINGLE_GOOD,     EyeAnim::RESULT_GOOD,    MouthAnim::NORMAL,          SoundManagerTable::eZEFA_VOICE_NEW_REC},
    {BodyAnim::GATTU_SMALL,     EyeAnim::RESULT_GOOD,    MouthAnim::RESULT_VERYGOOD, SoundManagerTable::eZEFA_VOICE_SHOP_NORMAL},
    {BodyAnim::SHISHOKU_OISHII, EyeAnim::SMISS2_FUSHIME, MouthAnim::NORMAL,          SoundManagerTable::eZEFA_VOICE_RESULT_BAD2},
};

constexpr SE JINGLE_TBL[][2] = {
    // first reaction             verdict
    {SE::SE_KAKUTOKU_COMPLETE,    SE::SE_GOCHISOU_HYOUKA_PERFECT},    // PERFECT
    {SE::SE_JIN_ZEFA_HYOUKA_MOST, SE::MGCOM_PRIZE_GIVE},              // GOOD
    {SE::SE_JIN_EVENT_FAIL,       SE::SE_GOCHISOU_HYOUKA_NORMAL},     // NORMAL
    {SE::SE_JIN_EVENT_FAIL,       SE::SE_GOCHISOU_HYOUKA_BAD},        // BAD
    {SE::SE_JIN_ZEFA_HYOUKA_MORE, SE::SE_JIN_ZEFA_HYOUKA_MORE},       // NOPLAY
    {SE::SE_JIN_ZEFA_HYOUKA_MOST, SE::SE_GOCHISOU_HYOUKA_PERFECT},    // any other
};
// clang-format on

void react(zefaControl& zefa, const GradeRow& row)
{
    if (row.body == BodyAnim::NONE) zefa.SetAnim_ZefaControl_Restart(eCHARA_POSE_CATEGORY_DEF::BAD, eCHARA_POSE_TYPE_DEF::NO1);
    else zefa.SetAnim_ZefaControl_Restart(row.body, EyeAnim::RECOVRY_SUCCESS, MouthAnim::NORMAL);
    // The better the grade, the quicker she moves: 1.5 for three stars, 1.25 for two. A 0 makes no
    // call and leaves her speed alone.
    if (row.speed > 0) zefa.SetZefaControl_AnimSpeed(eZEFA_ANIM_TYPE_DEF::BODY, row.speed);
    SoundManager::playSEone(row.sound);
}

// The caller keeps the returned task, asks it for Get_End() and releases it, unlike the
// EntryTask_Kill() fades here, whose result is not kept.
Ref<task_CellFade> scaleFade(Ref<Object> picture, eCELLFADE_MODE mode, float frames)
{
    return task_CellFade::EntryTask(picture, eCELLFADE_TYPE::SCALE, mode, frames);
}

}

// iMode 0 takes the first reaction, another value the verdict. The table has 6 rows, so OTHER is
// 5: iRank 3 with iMode 1 gives the verdict for BAD, while -1 or 9 falls to row 5.
SE Menu_RecipeResult_Hyouka2::GetResultSeNo(int iRank, int iMode)
{
    constexpr int OTHER = std::ssize(JINGLE_TBL) - 1;
    return JINGLE_TBL[iRank >= 0 && iRank < OTHER ? iRank : OTHER][iMode != 0];
}

// ---- For the scene

void Menu_RecipeResult_Hyouka2::Load()
{
    // These icons also carry the grades later: showGrade() hangs its stars below the icon of the
    // cooking step.
    m_compSelectIcon = copy(m_prefab_Menu_GameSelect_Icon, object);
    m_compSelectIcon->LoadIcon();
}

// Must run before StartRecipeResultHyouka(), which reads m_bLookMode to choose between the saved
// best and the dish just made.
void Menu_RecipeResult_Hyouka2::InitRecipeResultHyouka(Ref<zefaControl> compZefaControl, bool bLookMode, Ref<eff_PT_AreaKira> compAreaKira)
{
    m_compZefaControl = compZefaControl;
    m_bLookMode       = bLookMode;
    m_compAreaKira    = compAreaKira;
    m_compZefaControl->SetAnim_ZefaControl(eCHARA_POSE_CATEGORY_DEF::WAIT, eCHARA_POSE_TYPE_DEF::NO1);
}

void Menu_RecipeResult_Hyouka2::start()
{
    // Taken over and cleared at once, so that an opened difficulty is announced on one result
    // screen and not again on the next.
    m_eDiffOpen = _MenuSystem::GET_MM_NEW_DIFFOPEN();
    _MenuSystem::CLR_MM_NEW_DIFFOPEN();
    // The board's home. move() measures both its targets from here, so it has to be noted before
    // the first move.
    m_vec3Pos_base = object->position;

    // Two levels are enough for the notice: judge() skips it for NONE, and for MAX it goes to the
    // medal.
    const eZEFA_TEXT level  = m_eDiffOpen == MG_RANK_DEF::NORMAL ? eZEFA_TEXT::RNK_NORMAL : eZEFA_TEXT::RNK_HARD;
    m_objHardOpen->position = VEC_POS_CLEARHARD_EVENT;
    m_compHardOpen_Mess->SetText(zefaTextTable::Get(level) + "\n" + zefaTextTable::Get(eZEFA_TEXT::RES_CLEARHARD));
    m_compHardOpen_Mess->SetLineSpacing(0.8f);
    m_compHardOpen_Mess->SetColor(FONTTEXT_COLOR::W_BLUE);
}

void Menu_RecipeResult_Hyouka2::StartRecipeResultHyouka()
{
    m_eRecipeNo = zefaGameInfo::MG_GET_RECIPENO();
    m_eScore    = zefaGameInfo::getRecipeRankNo(m_bLookMode ? GRRANK_MODE_DEF::RMENU : GRRANK_MODE_DEF::MODE_R4, m_eRecipeNo);
    m_iScore    = m_bLookMode ? zefaGameInfo::getRecipeScore_Save(m_eRecipeNo) : zefaGameInfo::getRecipeScore();
    // In a look from the book, PERFECT to BAD mean that a result was saved; NOPLAY comes after BAD
    // and so counts as no score. Otherwise the recipe has to be one that is built.
    m_bScored   = m_bLookMode ? m_eScore <= RECIPE_RANK_DEF::BAD : zefaGameInfo::IsRecipeBuilt();

    if (m_bScored && !_MenuSystem::GET_RECIPERESULT_VIWER())
        zefaGAI::LogEvent_Recipe(ZEFA_GAI_CATEGORY::eCATEGORY_RECIPE, ServedDish::mainRecipe(), ServedDish::secondRecipe(), int(m_eScore));
    begin(FANFARE);
}

void Menu_RecipeResult_Hyouka2::move(bool isOut)
{
    // A jump still under way is dropped first, or two of them would pull the same board to
    // different places.
    if (m_compCircleJump_Board) m_compCircleJump_Board->Release();

    // Reckoned from the home position and not from where the board is now, so going out and in
    // many times cannot make it drift.
    const vec3 target      = m_vec3Pos_base + vec3(0, isOut ? F_MOVE_OUT_ADD : 0, 0);
    m_compCircleJump_Board = task_ModelCircleJump::Entry(object, target, 0, FRAME_MOVE_IN, eCIRCLE_JUMP_DIR_U_Y, false, true);
    m_bWindowOut           = isOut;
}

// Before the first move there is no jump at all, and that counts as ended.
bool Menu_RecipeResult_Hyouka2::IsRecipeResultHyoukaAnimEnd() const { return !m_compCircleJump_Board || m_compCircleJump_Board->IsEnd(); }

// ---- The show

void Menu_RecipeResult_Hyouka2::begin(int step)
{
    // Step and counter change together, so a wait does not inherit frames from the step before. A
    // step that needs another start value must set m_fFrame after this call, as is done for
    // TURN_BACK.
    m_sProc  = step;
    m_fFrame = 0;
}

void Menu_RecipeResult_Hyouka2::frame()
{
    if (m_sProc < FIRST_GRADE) open();
    else if (m_sProc < SHOW_RANK) grade();
    else if (m_sProc < SHOW_NOTICE) judge();
    else if (m_sProc < SHOW_BACKDROP) announceDifficulty();
    else if (m_sProc < END) celebrateHardClear();
    else if (m_sProc == END) {
        // A dish without a score, a plain verdict and a finished celebration all end here. Going
        // on to FINISHED in the same frame keeps the jingle from starting again.
        SoundManager::playSE(SE::SHOP_JINGLE_SOSO);
        begin(FINISHED);
    }
}

void Menu_RecipeResult_Hyouka2::open()
{
    const VOICE call = SoundManagerTable::eZEFA_VOICE_RESULT_CALL;

    switch (m_sProc) {
    case FANFARE:
        SoundManager::playSE(SE::SE_JIN_EVENT_SUCCESS);
        begin(WAIT_DRUM);
        break;
    case WAIT_DRUM:
        if (!countTo(m_fFrame, FRAME_WAIT_DRUM)) break;
        SoundManager::playSE(SE::SE_GOCHISOU_DRUM_CRASH);
        begin(WAIT_CALL);
        break;
    case WAIT_CALL:
        if (!countTo(m_fFrame, FRAME_WAIT_CALL)) break;
        zefaSound::ZefaVoicePlay(call);
        begin(WAIT_VOICE);
        break;
    case WAIT_VOICE:
        // In a look from the book a touch cuts the call short, and the board follows without
        // asking whether the voice still plays. After cooking, the call is heard to its end.
        if (m_bLookMode && ktInput::IsTpDat()) zefaSound::ZefaVoiceStop(call);
        else if (zefaSound::ZefaIsVoicePlay(call)) break;
        begin(SHOW_BOARD);
        break;
    case SHOW_BOARD:
        showBoard();
        begin(WAIT_BOARD);
        break;
    case WAIT_BOARD:
        if (!countTo(m_fFrame, std::max(FRAME_TEXT_RESULT_OUT, FRAME_BOARD_IN)) || !m_compSelectIcon->IsAnimEnd()) break;
        if (!m_bScored) m_compZefaControl->SetAnim_ZefaControl(eCHARA_POSE_CATEGORY_DEF::GOOD, eCHARA_POSE_TYPE_DEF::NO1);
        // Without a score there is nothing to judge. A look from the book begins at the score, as
        // the grades of the single cooking steps belong to a dish just made.
        begin(!m_bScored ? END : m_bLookMode ? SHOW_SCORE : FIRST_GRADE);
        break;
    }
}

void Menu_RecipeResult_Hyouka2::showBoard()
{
    m_objBoard->setActive(true);
    SoundManager::playSE(SE::MENU_WIPE_IN);

    const bool isPair                           = ServedDish::isPair();
    m_objBoardRecipe->scale                     = isPair ? VEC_SCA_RECIPEBOARD_02 : VEC_SCA_RECIPEBOARD_01;
    m_compFontText_RecipeName->object->position = isPair ? VEC_POS_RECIPENAME_02 : VEC_POS_RECIPENAME_01;
    m_compFontText_RecipeName->SetText(ServedDish::name());
    m_compFontText_RecipeName->SetColor(COL_RECIPENAME);
    m_compFontText_RecipeName->SetColor_Outline(COL_RECIPENAME_OUTLINE);
    if (isPair) m_compFontText_RecipeName->SetLineSpacing(F_RECIPENAME_LINESPACING);

    // The note is for a recipe that is not built and has no score to show. A built one that was
    // never played gets an empty text.
    m_compFontText_Soon->SetText(m_bScored || zefaGameInfo::IsRecipeBuilt() ? "" : SysText::Get(eZEFA_SYS_TEXT::RECIPE_SOON));

    // The lamps are made for a layer that is seen from the other side.
    const Ref<Object> lamps = Menu_Combi::EntryDiff(zefaGameInfo::GET_MG_RANK(), m_prefab_DiffIcon, m_objBoard, VEC_POS_DIFF, VEC_SCA_DIFF);
    lamps->angles.y         = 180;
    lamps->forTree([](Object& part) { part.layer = int(LAYER); });
    task_CellFade::EntryTask_Kill(m_objBoard, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, FRAME_BOARD_IN);

    // The number of cooking steps. wrapIcons() and grade() both count up to it, so it has to be
    // set before either runs.
    m_iMax = zefaGameInfo::GetRecipeMGCnt(m_eRecipeNo);
    m_compSelectIcon->EntryIcon_Normal(VEC_POS_MGICON, VEC_SCA_MGICON, LAYER);
    // With 0 columns the icons stay in the one row in which they came, and wrapIcons() is kept
    // from dividing by zero.
    if (INT_MGICON_COLUMNS > 0) wrapIcons();
}

// Lines of a few icons each, around the middle of the row that they came in.
void Menu_RecipeResult_Hyouka2::wrapIcons()
{
    // The row begins at 0, so 5 icons span 4 widths and their middle lies at 2 widths.
    const float middle = Menu_GameSelect_Icon::MG_SELECT_ICON_WIDTH * float(m_iMax - 1) / 2;
    for (int step = 0; step < m_iMax; ++step) {
        const Ref<Object> icon = m_compSelectIcon->GetMGIconObj(step);
        if (!icon) continue;

        const int line   = step / INT_MGICON_COLUMNS;
        const int inLine = std::min(INT_MGICON_COLUMNS, m_iMax - line * INT_MGICON_COLUMNS);
        icon->position.x = middle + VEC_MGICON_STEP.x * (float(step % INT_MGICON_COLUMNS) - float(inLine - 1) / 2);
        icon->position.y = -VEC_MGICON_STEP.y * float(line);
    }
}

void Menu_RecipeResult_Hyouka2::grade()
{
    switch (m_sProc) {
    case FIRST_GRADE:
        m_iCnt = 0;
        showGrade(false);
        begin(NEXT_GRADE);
        break;
    case NEXT_GRADE:
        // Remembered, because the touch may come in the middle of an effect. That effect still
        // plays to its end; the grades after it appear without one, a new one in each frame.
        if (ktInput::IsTpDat()) m_bSkip_MGResult = true;
        if (m_comp_ModelEffect_In && !m_comp_ModelEffect_In->IsAnimEnd()) break;
        // The reference is emptied as the effect is released, so that a following grade without an
        // effect does not ask the old one again.
        if (m_comp_ModelEffect_In) std::exchange(m_comp_ModelEffect_In, {})->Release();

        // FIRST_GRADE has shown number 0. With m_iMax at 3, numbers 1 and 2 are shown from here,
        // and 3 leads on to the tasting.
        if (++m_iCnt < m_iMax) showGrade(m_bSkip_MGResult);
        else begin(WAIT_TASTE);
        break;
    case WAIT_TASTE:
        if (!countTo(m_fFrame, FRAME_TEXT_RESULT_OUT * 1.5f)) break;
        SoundManager::playSE(SE::SE_KYOTSU_AJIMI_EAT);
        m_compZefaControl->SetAnim_ZefaControl(BodyAnim::SMISS1, EyeAnim::NORMAL, MouthAnim::NORMAL);
        begin(SHOW_SCORE);
        break;
    }
}

void Menu_RecipeResult_Hyouka2::showGrade(bool bSkip)
{
    const Ref<Object> icon = m_compSelectIcon->GetMGIconObj(m_iCnt);
    // Without an icon there are neither stars nor a sound. No effect is started either, so grade()
    // passes on in the next frame.
    if (!icon) return;

    // A grade that the table lacks gives its end, which must not be read; that is why isKnown is
    // asked before row below. Such a step gets a sound of its own and a row of unlit stars.
    const GradeRow* const row     = std::ranges::find(GRADE_TBL, zefaGameInfo::GET_GAME_SCORE(m_iCnt), &GradeRow::grade);
    const bool            isKnown = row != std::end(GRADE_TBL);
    if (isKnown) react(*m_compZefaControl, *row);
    else SoundManager::playSEone(SE::ZEFA4_MG300_BIRI);

    // The row is turned to the camera; the stars' places count in the layer's own way, the first one on the left.
    const Ref<Object> stars = newObject(fmt::format("MG_{:03}", m_iCnt), icon);
    stars->layer            = int(LAYER);
    stars->setWorldAngles(vec3(0));
    for (int place = 0; place < zefaGameInfo::MGRESULT_STAR_MAX; ++place) {
        const Ref<Object> star = copy(m_prefab_Star, stars, VEC_POS_MGRESULT - vec3(MGRESULT_OFF_X * float(place), 0, 0));
        star->angles           = vec3(0);
        // place counts from 0: for NORMAL with its 2 stars, places 0 and 1 keep their colour and
        // those from 2 on are dimmed.
        if (!isKnown || place >= row->stars) ktModel_Material::SetColor_AllRendersEx(star, COL_STAR_UNLIT);
    }
    if (!bSkip) m_comp_ModelEffect_In = task_ModelEffect_In::Entry(stars);
}

void Menu_RecipeResult_Hyouka2::judge()
{
    switch (m_sProc) {
    case SHOW_SCORE:
        showScore();
        begin(WAIT_SCORE);
        break;
    case WAIT_SCORE:
        if (m_compNumberHyouka->IsNumerHyouka_AnimEnd()) begin(SHOW_RANK);
        break;
    case SHOW_RANK:
        m_bSkip          = m_bLookMode;
        m_compResultStar = task_ResultStar::Entry(m_prefab_ResultStar, object, VEC_POS_STARBIG_POS, m_eScore, false);
        begin(WAIT_RANK);
        break;
    case WAIT_RANK:
        if (m_compResultStar->IsEnd()) begin(WAIT_RANK_DRUM);
        break;
    case WAIT_RANK_DRUM:
        if (!countTo(m_fFrame, FRAME_TEXT_RESULT_OUT * 2)) break;
        SoundManager::playSE(SE::SE_GOCHISOU_DRUM_CRASH);
        begin(STRIKE_POSE);
        break;
    case STRIKE_POSE:
        strikePose();
        begin(WAIT_RANK_VOICE);
        break;
    case WAIT_RANK_VOICE:
        if (zefaSound::ZefaIsVoicePlay(m_eVoice)) break;
        // The verdict's jingle waits until she has finished speaking, so the two do not cover each
        // other.
        SoundManager::playSE(GetResultSeNo(int(m_eScore), 1));
        begin(WAIT_JINGLE);
        break;
    case WAIT_JINGLE:
        if (!countTo(m_fFrame, FRAME_WAIT_JINGLE)) break;
        // NONE means that nothing was opened, and the show ends. MAX has the medal, to which Zefa
        // turns; another level gets the plain notice.
        begin(m_eDiffOpen == MG_RANK_DEF::NONE ? END : m_eDiffOpen == MG_RANK_DEF::MAX ? SHOW_BACKDROP : SHOW_NOTICE);
        break;
    }
}

void Menu_RecipeResult_Hyouka2::showScore()
{
    m_compNumber = task_Number::Entry(m_iScore, m_prefabNumber, object, F_NUMBER_WIDTH, VEC_POS_NUMBER, eNUMBER_LAYOUT_DEF::_CENTER);
    m_compNumber->SetLayer(LAYER);
    m_compNumber->SetScale(VEC_SCA_NUMBER);

    // Animates the number made above and not one of its own, so that has to exist first. The end
    // of the count is asked of this task, not of the number.
    m_compNumberHyouka = task_NumberHyouka::EntryNumerHyouka(m_compNumber);
    m_compNumberHyouka->SetFrameMax(FPS_NUMBER_FRAME);
    m_compNumberHyouka->SetRotMax(F_NUMBER_ROT);
    m_compNumberHyouka->SetSkipSe_End(true);
}

void Menu_RecipeResult_Hyouka2::strikePose()
{
    // The rank is the index, so the rows must stay in the order PERFECT, GOOD, NORMAL, BAD. NOPLAY
    // has no row; a dish without a score is sent to END before it could get here.
    const RankRow& row = RANK_TBL[int(m_eScore)];
    m_compZefaControl->SetAnim_ZefaControl(row.body, row.eye, row.mouth);
    // Kept because WAIT_RANK_VOICE asks whether this very voice is still playing.
    m_eVoice = row.voice;
    zefaSound::ZefaVoicePlay(m_eVoice);

    if (m_eScore != RECIPE_RANK_DEF::PERFECT) return;
    m_compAreaKira->SetExecute();
    m_compAreaKira->SetMugen();
}

// ---- What a perfect dish has opened

void Menu_RecipeResult_Hyouka2::announceDifficulty()
{
    switch (m_sProc) {
    case SHOW_NOTICE:
        m_objHardOpen->setActive(true);
        m_clsCellFade_HardOpen = scaleFade(m_objHardOpen, eCELLFADE_MODE::IN, FRAME_CLEARHARD_ANIM);
        SoundManager::playSE(SE::SE_JYOUCHU_ALL_RECOPE);
        begin(WAIT_NOTICE_IN);
        break;
    case WAIT_NOTICE_IN:
        if (!m_clsCellFade_HardOpen->Get_End()) break;
        // Released here, because the same member takes the fade out later on.
        m_clsCellFade_HardOpen->ReleaseTask();
        begin(WAIT_NOTICE);
        break;
    case WAIT_NOTICE:
        if (!countTo(m_fFrame, FRAME_CELARHARD_EVENT)) break;
        showCoins();
        begin(WAIT_NOTICE_COIN_IN);
        break;
    case WAIT_NOTICE_COIN_IN:
    case WAIT_NOTICE_COIN: passCoins(); break;
    case WAIT_NOTICE_COIN_OUT:
        if (!m_compDispCoin->CheckAnimEnd()) break;
        m_compDispCoin->Release();
        m_clsCellFade_HardOpen = scaleFade(m_objHardOpen, eCELLFADE_MODE::OUT, FRAME_CLEARHARD_ANIM);
        begin(WAIT_NOTICE_OUT);
        break;
    case WAIT_NOTICE_OUT: endEvent(); break;
    }
}

void Menu_RecipeResult_Hyouka2::celebrateHardClear()
{
    switch (m_sProc) {
    case SHOW_BACKDROP:
        m_objNewHardClear_BD->setActive(true);
        task_CellFade::EntryTask_Kill(m_objNewHardClear_BD, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, FRAME_CLEARHARD_BD_ANIM);
        SoundManager::playSE(SE::SE_JYOUCHU_ALL_CLEAR);
        // Noted before she turns: turnZefa() blends from this angle, and TURN_BACK has to end at
        // it.
        m_vec3Rot_Zefa_Base = m_compZefaControl->GetTask_ZefaControl_Rot();
        m_compZefaControl->SetAnim_ZefaControl(BodyAnim::SHISHOKU_OISHII, EyeAnim::RECOVRY_SUCCESS, MouthAnim::RESULT_VERYGOOD);
        begin(TURN_TO_MEDAL);
        break;
    case TURN_TO_MEDAL: {
        // Counted first, yet the turn below is still made in the last frame; leaving before it
        // would stop her just short of the medal.
        const bool hasTurned = countTo(m_fFrame, FRAME_CLEARHARD_BD_ANIM);
        turnZefa(FRAME_CLEARHARD_BD_ANIM);
        if (!hasTurned) break;
        m_objNewHardClear->setActive(true);
        m_compModelEffect_In = task_ModelEffect_In::Entry(m_objNewHardClear, eME_IN_MODE::_001_001);
        m_compModelEffect_In->SetSeDramCrash();
        begin(WAIT_MEDAL_IN);
        break;
    }
    case WAIT_MEDAL_IN: {
        if (!m_compModelEffect_In->IsAnimEnd()) break;
        m_compModelEffect_In->Release();
        // The sparkles do not hang below the medal, so they are given its place in the world and
        // not the one within its parent.
        const vec3 medal = m_objNewHardClear->worldPosition();
        eff_PT_CircleKira::Entry(m_prefab_CircleKira, medal.x, medal.y, CIRCLE_KIRA_H, CIRCLE_KIRA_W)->SetLayer(LAYER);
        begin(WAIT_SPARKLES);
        break;
    }
    case WAIT_SPARKLES:
        if (!countTo(m_fFrame, FRAME_CIRCLE_KIRA_WAIT)) break;
        task_ModelEffect_Yureru::Entry(m_objNewHardClear_BD, eMODELEFFECT_MODE_DEF::ROT_Z);
        zefaSound::ZefaVoicePlay(SoundManagerTable::eZEFA_VOICE_YATTANE);
        SoundManager::playSE(SE::SE_JYOUCHU_ALL_RECOPE);
        begin(WAIT_CHEER);
        break;
    case WAIT_CHEER:
        // Both must be over: the least waiting time and whatever voice is playing, not just the
        // cheer.
        if (!countTo(m_fFrame, FRAME_WAIT_CHEER) || zefaSound::ZefaIsVoicePlay()) break;
        showCoins();
        begin(WAIT_MEDAL_COIN_IN);
        break;
    case WAIT_MEDAL_COIN_IN:
    case WAIT_MEDAL_COIN: passCoins(); break;
    case WAIT_MEDAL_COIN_OUT:
        if (!m_compDispCoin->CheckAnimEnd()) break;
        m_compDispCoin->Release();
        // The medal's fade goes into the same member as the notice's, so that endEvent() can wait
        // for either. The backdrop fades over the same number of frames and needs no watching.
        m_clsCellFade_HardOpen = scaleFade(m_objNewHardClear, eCELLFADE_MODE::OUT, FRAME_CLEARHARD_ANIM);
        task_CellFade::EntryTask_Kill(m_objNewHardClear_BD, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, FRAME_CLEARHARD_ANIM);
        begin(TURN_BACK);
        // Has to follow begin(), which has just set the counter to 0. TURN_BACK counts down, and
        // starting at the span that it gives to turnZefa() lets her begin from the full turn.
        m_fFrame = FRAME_BOARD_IN;
        break;
    case TURN_BACK:
        // Held at 0, so that the last turn puts her back at the angle noted before.
        m_fFrame = std::max(m_fFrame - ktSysDef::ktCOUNT_UP(), 0.f);
        turnZefa(FRAME_BOARD_IN);
        if (m_fFrame <= 0) begin(WAIT_MEDAL_OUT);
        break;
    case WAIT_MEDAL_OUT: endEvent(); break;
    }
}

void Menu_RecipeResult_Hyouka2::showCoins()
{
    const bool isMedal = m_eDiffOpen == MG_RANK_DEF::MAX;
    const int  coins   = CoinRewards::forOpening(m_eDiffOpen);

    m_compDispCoin = task_DispCoin::SetInit(m_prefab_ZefaCoin, object, isMedal ? VEC_POS_COIN_NEWHARD : VEC_POS_COIN, coins, LAYER);
    m_compDispCoin->SetBookedAlready();
    m_compDispCoin->SetBaseSize(F_SCA_COIN);
    m_compDispCoin->SetInAnim();
}

// Once they are in, their number floats up; then they leave.
void Menu_RecipeResult_Hyouka2::passCoins()
{
    if (!m_compDispCoin->CheckAnimEnd()) return;
    if (m_sProc == WAIT_NOTICE_COIN_IN || m_sProc == WAIT_MEDAL_COIN_IN) m_compDispCoin->SetChangeAnim();
    else m_compDispCoin->SetOutAnim();
    // Relies on the step values standing in a row: coins in, coins, coins out, once for the notice
    // and once for the medal. A step put between them would break the chain.
    begin(m_sProc + 1);
}

// She looks at the medal when the counter stands at fSpan, and ahead at 0.
void Menu_RecipeResult_Hyouka2::turnZefa(float fSpan)
{
    vec3 turn = m_vec3Rot_Zefa_Base;
    // Halving the progress uses the rising part of the wave alone: counter 0 gives 0 and her own
    // angle, counter fSpan gives 0.5, the crest, and VEC_ROT_ZEFA.y. x and z stay as they were
    // noted.
    turn.y    = glm::mix(turn.y, VEC_ROT_ZEFA.y, halfWave(progress(m_fFrame, fSpan) / 2));
    m_compZefaControl->SetTask_ZefaControl_Rot(turn);
}

// Ends the notice as well as the medal. It is called in each frame until the fade is over;
// begin(END) then leaves the step, so the opening is logged once.
void Menu_RecipeResult_Hyouka2::endEvent()
{
    if (!m_clsCellFade_HardOpen->Get_End()) return;
    m_clsCellFade_HardOpen->ReleaseTask();
    zefaGAI::LogEvent(ZEFA_GAI_CATEGORY::eCATEGORY_RECIPE, ZEFA_GAI_ACTION::eACTION_COMPLETE, ZEFA_GAI_LABEL::eLABEL_NONE,
                      int(m_eDiffOpen));
    begin(END);
}
