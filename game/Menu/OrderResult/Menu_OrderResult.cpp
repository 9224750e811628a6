/*
 * Plays a customer's tasting as one chain of steps in m_iProc, from the opening of the curtain
 * through the meal and the verdict to the hearts, a possible coin and the next scene. frame()
 * offers the step to serve(), taste(), loveIt(), likeIt() and bearIt() in turn. Each returns false
 * for steps that are not its own, and what is left goes to judge(). m_eResult is fixed in
 * created() and picks one of three branches after the chewing, which meet again at STEP_BACK. The
 * steps share the clock m_fFrame, which begin() sets back.
 */
#include "game/Menu/OrderResult/Menu_OrderResult.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Menu/OrderResult/Menu_OrderResult_Kannseizu.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeResult_Hyouka2.hpp"
#include "game/Menu/RecipeResult/ServedDish.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/CoinRewards.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_DispCoin.hpp"
#include "game/tasks/task_ResultHeart.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(Menu_OrderResult, m_clsMoveCameraPara_Start, m_clsMoveCameraPara_Base, m_clsMoveCameraPara_PapaJump, m_clsMoveCameraPara_PapaUp,
        VEC_POS_HAND_OFF, m_compButtonNext, m_objOkyaku_Prefab, m_objKannseizu_Prefab, m_prefab_Heart, m_prefab_ZefaCoin, m_objTable,
        filled(m_compFontTex_Array, 3));

namespace {

using Status = eMENU_PAPA_STATUS;

constexpr size_t NAME_LABEL = 2;

struct VerdictRow {
    RESULT_PAPA result;
    int         jingle;       // the rank whose jingles it has
    SE          realising;    // when the taste arrives
    Status      lastPose;
};

// clang-format off
constexpr VerdictRow VERDICT_TBL[] = {
    {RESULT_PAPA::GOOD,     0, SE::MENU_WIPE_IN,      Status::RESULTGOOD},
    {RESULT_PAPA::NORMAL,   1, SE::MG12_RAINBOW,      Status::RESULTNORMAL},
    {RESULT_PAPA::BAD,      2, SE::SE_JYOUCHU_CANCEL, Status::RESULTBAD},
    {RESULT_PAPA::BAD_ZERO, 3, SE::SE_ONIGIRI_NIGIRU, Status::RESULTBADZERO},
    {RESULT_PAPA::NONE,     3, SE::SE_ONIGIRI_NIGIRU, Status::NONE},    // and any other
};
// clang-format on

const VerdictRow& verdictRow(RESULT_PAPA result)
{
    // The search leaves out the last row. When nothing matches, find returns its end, which is
    // just that row, so the reference is valid for any value. The row for NONE must therefore stay
    // last.
    return *std::ranges::find(std::begin(VERDICT_TBL), std::end(VERDICT_TBL) - 1, result, &VerdictRow::result);
}

}

void Menu_OrderResult::created()
{
    // Comes before the recipe numbers are read, since they describe the chosen dish.
    ServedDish::chooseOneIfNone();
    m_eRecipeNo      = zefaGameInfo::MG_GET_RECIPENO();
    m_eRecipeNo_Main = ServedDish::mainRecipe();
    m_eRecipeNo_Sub  = ServedDish::secondRecipe();
    // Looked at in storeVerdict(): when it is false the scene plays all the same, but nothing is
    // recorded.
    m_bCounts        = zefaGameInfo::CHK_MENU_MODE_RECIPE() && zefaGameInfo::IsRecipeBuilt();

    Menu_RecipeFood_Combi::Load_CombiTableFile();
    // Each call feeds the next: the table is made, the entry for this pair is looked up, its load
    // data is derived, and from that come the templates that start() gives to the dish. The
    // verdict below reads the same table data.
    m_clsCombiData = Menu_RecipeFood_Combi::Make_CombiTable();
    Menu_RecipeFood_Combi::Get_CombiTable(m_clsCombiData, m_eRecipeNo_Main, m_eRecipeNo_Sub);
    m_clsCombiLoad = Menu_RecipeFood_Combi::Get_CombiLoadData(m_clsCombiData);
    Menu_RecipeFood_Combi::Load_RecipeFood_Combi(m_clsCombiLoad, m_objRes_Kanseizu_Main_Array, m_objRes_Kanseizu_Sub_Array);

    m_objMG_Line_Hand = MG_Line::Load(MG_LINE_PAT_TOUCH);
    m_eResult =
        zefaGameInfo::getRecipeRankNo_Papa(m_eRecipeNo_Main, m_eRecipeNo_Sub, m_clsCombiData, _MenuSystem::GET_RECIPERESULT_VIWER());
}

void Menu_OrderResult::start()
{
    SoundManager::playBGM(BGM::RESULT);
    m_compCamera3D = ktModel_CameraMain::Get_clsCamera();
    ktMoveCamera::Entry_Kill(m_compCamera3D, m_clsMoveCameraPara_Start);

    // The seat and the place for the food are found by name inside the table object, so its model
    // has to keep both nodes.
    const vec3 seat = m_objTable->need("pos_chara_00")->worldPosition() + OKYAKU_POS_OFF;
    m_compPapa      = Menu_OrderResult_Papa::EntryPapa(m_objOkyaku_Prefab, object, m_eResult, false, seat, OKYAKU_ROT, OKYAKU_SCA);

    m_objLoc_Food = m_objTable->need("pos_food_00");
    m_compKansezu = Menu_OrderResult_Kannseizu::Entry(m_eRecipeNo, m_objKannseizu_Prefab, m_clsCombiLoad, m_objRes_Kanseizu_Main_Array,
                                                      m_objRes_Kanseizu_Sub_Array, object, m_objLoc_Food->worldPosition(), KANNSEIZU_ROT,
                                                      KANNSEIZU_SCA);

    m_compMG_Line_Hand = MG_Line::EntryWithObject(object, m_objMG_Line_Hand);
    m_compMG_Line_Hand->UseFreePass();

    m_compButtonNext->SetText(zefaTextTable::Get(eZEFA_TEXT::RES_NEXT));
    m_compFontTex_Array[NAME_LABEL]->SetText(ServedDish::name());

    zefaGAI::LogScreen(ZEFA_GAI_SCENE::eSCENE_ORDERRESULT);
    zefaGAI::LogEvent_Recipe(ZEFA_GAI_CATEGORY::eCATEGORY_PAPAEAT, m_eRecipeNo_Main, m_eRecipeNo_Sub, int(m_eResult));
}

void Menu_OrderResult::destroyed()
{
    // The drum roll is a loop that WAIT_HEARTS stops. If the scene goes away before that, it has
    // to be stopped here or it would play on.
    SoundManager::stopSE(SE::SE_GOCHISOU_DRUM_ROLL);
    // The counterpart of Load_CombiTableFile() in created().
    Menu_RecipeFood_Combi::Release_CombiTableFile();
}

void Menu_OrderResult::frame()
{
    // A tap during the meal or the verdict's scene goes straight to the hearts. This relies on the
    // order of the step numbers: the steps of taste() and of the three branches have to lie from
    // BEGIN_MEAL up to, but not including, STEP_BACK.
    if (m_iProc >= BEGIN_MEAL && m_iProc < STEP_BACK && ktInput::IsTpDatJust()) {
        m_compPapa->SkipEat();
        m_iProc = STEP_BACK;
    }
    // && stops at the first method that knows the step, so one frame handles one step. When
    // taste() sets a step of loveIt(), that one is taken up in the next frame.
    if (!serve() && !taste() && !loveIt() && !likeIt() && !bearIt()) judge();
}

// For steps that need a fresh clock. Where m_iProc is set directly, m_fFrame is not touched here
// and the next step takes it as it finds it.
void Menu_OrderResult::begin(int step)
{
    m_iProc  = step;
    m_fFrame = 0;
}

bool Menu_OrderResult::serve()
{
    switch (m_iProc) {
    case WAIT_CUSTOMER:
        // The curtain stays shut until the customer reports that he has started, so his arrival is
        // not seen half done.
        if (!m_compPapa->IsOkyakuStart()) break;
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
        m_iProc = WAIT_OPEN;
        break;
    case WAIT_OPEN:
        if (_MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::OPEN) m_iProc = COME_CLOSER;
        break;
    case COME_CLOSER:
        ktMoveCamera::Entry_Kill(m_compCamera3D, m_clsMoveCameraPara_Base, FRAME_CAMERA_MOVE);
        SoundManager::playSE(SE::CLOSE_GARDEN_SPREAD);
        begin(WAIT_CAMERA);
        break;
    case WAIT_CAMERA:
        if (!countTo(m_fFrame, FRAME_CAMERA_MOVE)) break;
        SoundManager::playSE(SE::SE_GOCHISOU_DRUM_CRASH);
        m_compMG_Line_Hand->Line_MdlPosOfs(m_objLoc_Food, VEC_POS_HAND_OFF, MG_LINE_PAT_TOUCH);
        m_iProc = WAIT_TAP;
        break;
    case WAIT_TAP:
        if (!ktInput::IsTpDatJust()) break;
        m_compMG_Line_Hand->Change(INST_OUT);
        m_compKansezu->Set_ClocheFuta_Open();
        m_compPapa->SetOkyakuStatus(Status::ODOROKI);
        m_iProc = WAIT_SURPRISE;
        break;
    case WAIT_SURPRISE:
        if (!m_compPapa->IsAnimEnd()) break;
        m_compPapa->SetOkyakuStatus(Status::CLOCHE_BIKKURI);
        SoundManager::playSE(SE::MGCOM_PRIZE_GIVE);
        begin(WAIT_LOOK);
        break;
    case WAIT_LOOK:
        // begin() is not called between these two waits, so WAIT_SNIFF goes on with the clock that
        // WAIT_LOOK has been using.
        if (countTo(m_fFrame, FRAME_PAPAEAT_WAIT0)) m_iProc = WAIT_SNIFF;
        break;
    case WAIT_SNIFF:
        if (countTo(m_fFrame, FRAME_PAPAEAT_WAIT)) m_iProc = BEGIN_MEAL;
        break;
    default: return false;
    }
    return true;
}

bool Menu_OrderResult::taste()
{
    switch (m_iProc) {
    case BEGIN_MEAL:
        m_compPapa->SetOkyakuStatus(Status::STAY_KANSEI_EAT);
        // The customer and the dish get the same number of bites, so that the bite numbers passed
        // on by eat() fit the dish.
        m_compPapa->SetOkyakuEat_FramePara(FRAME_EAT_MAX, FRAME_EAT_WAIT, PAPA_MOGUMOGU_CNT, false);
        m_compKansezu->SetRecipeFood_EatStart(PAPA_MOGUMOGU_CNT, m_fMoguLen, m_vec3MoguSca);
        m_iEatCnt = 0;
        m_iProc   = EAT_HALF;
        break;
    case EAT_HALF:
        // std::exchange sets the flag and returns its old value, so the call is made once,
        // although the bite count stays above the mark for many frames. The mark is half of the
        // first half: with a half of 4 it would be 2 bites.
        if (m_compPapa->GetEatCnt() >= PAPA_MOGUMOGU_CNT_HALF / 2 && !std::exchange(m_bEatAnimResult, true))
            m_compPapa->SetEatAnimReult(true);
        // Short of half the bites, eat() carries the dish along and may end the step itself, if
        // the customer is through early. Once the half is reached, || skips it.
        if (m_compPapa->GetEatCnt() >= PAPA_MOGUMOGU_CNT_HALF || eat()) m_iProc = BEGIN_CHEW;
        break;
    case BEGIN_CHEW:
        m_compPapa->StopEat();
        m_compPapa->SetMogumoguAnim();
        // Starts at its full length, so that the first chew() makes its sound at once and not
        // after a whole interval.
        m_fFrame_Mogumogu = FRAME_MOGUMOGU_SE;
        begin(CHEW);
        break;
    case CHEW:
        chew();
        if (!countPast(m_fFrame, FRAME_EAT_CAMERACHG_WAIT)) break;
        m_fFrame_Mogumogu = 0;
        begin(CHEW_ON);
        break;
    case CHEW_ON:
        chew();
        if (!countPast(m_fFrame, FRAME_EAT_CAMERACHG_END)) break;
        m_compPapa->SetOkyakuStatus(Status::SHISHOKU_HIRAMEKI);
        SoundManager::playSE(verdictRow(m_eResult).realising);
        begin(WAIT_REALISE);
        break;
    case WAIT_REALISE:
        if (!countPast(m_fFrame, FRAME_MOGUEND_WAIT)) break;
        // BAD, BAD_ZERO and any other value all go to bearIt(), which tells them apart itself.
        m_iProc = m_eResult == RESULT_PAPA::GOOD ? GOOD_RESUME : m_eResult == RESULT_PAPA::NORMAL ? NORMAL_RESUME : BAD_RESUME;
        break;
    default: return false;
    }
    return true;
}

// Carries the customer's progress over to the dish, and must run in each frame of an eating step.
// The loop catches up if several bites have begun since the last call, giving each its own number.
// m_iEatCnt is cleared in BEGIN_MEAL and not at the pause for chewing, so the second half goes on
// numbering where the first stopped. True means the customer has come to the end of his eating.
bool Menu_OrderResult::eat()
{
    const float whole = m_compPapa->GetOkyakuEatFrame_Max();
    m_compKansezu->SetRecipeFood_EatPer(whole - m_compPapa->GetOkyakuEatFrame(), whole);
    while (m_iEatCnt < m_compPapa->GetBegunCnt()) m_compKansezu->SetRecipeFood_Eat(true, m_iEatCnt++);
    return m_compPapa->GetOkyakuStatus() == Status::STAY_KANSEI_EAT_WAIT;
}

void Menu_OrderResult::chew()
{
    // Has a clock of its own, because m_fFrame is timing the step meanwhile. The sound repeats
    // each time this one is full.
    if (!countTo(m_fFrame_Mogumogu, FRAME_MOGUMOGU_SE)) return;
    SoundManager::playSEone(SE::SE_GOCHISOU_EAT);
    m_fFrame_Mogumogu = 0;
}

// He gobbles the rest and leaps from his chair.
bool Menu_OrderResult::loveIt()
{
    switch (m_iProc) {
    case GOOD_RESUME:
        m_compPapa->SetOkyakuEat_FramePara(FRAME_EAT_MAX_GOOD, FRAME_EAT_WAIT_GOOD, PAPA_MOGUMOGU_CNT, true);
        m_compPapa->ResumeEat(true);
        m_iProc = GOOD_EAT;
        break;
    case GOOD_EAT:
        if (!eat()) break;
        m_compPapa->SetOkyakuStatus(Status::SHISHOKU_WAIT);
        begin(GOOD_WAIT_JUMP);
        break;
    case GOOD_WAIT_JUMP:
        if (!countPast(m_fFrame, FRAME_GOOD_WAIT)) break;
        m_compKansezu->SetFoodActive(false);
        moveCamera(m_clsMoveCameraPara_PapaJump);
        m_compPapa->SetOkyakuStatus(Status::JUMP);
        begin(GOOD_WAIT_TOP);
        break;
    case GOOD_WAIT_TOP:
        if (!countPast(m_fFrame, FRAME_GOOD_JUMP_WAIT)) break;
        m_compPapa->SetOkyakuStatus(Status::GOOD);
        moveCamera(m_clsMoveCameraPara_PapaUp);
        // Cleared here so that GOOD_WAIT_END can play its jingle once.
        m_bOneEntry = false;
        begin(GOOD_WAIT_CAMERA);
        break;
    case GOOD_WAIT_CAMERA:
        if (!countPast(m_fFrame, FRAME_CAMERA_MOVE_FAST)) break;
        // moveCamera() gave the flight the same number of frames as this wait, so it can be let go
        // now.
        releaseCameraMove();
        SoundManager::playSE(SE::GARDEN_JINGLLE_PROMISE_OK);
        m_iProc = GOOD_WAIT_END;
        break;
    case GOOD_WAIT_END:
        if (countPast(m_fFrame, FRAME_GOODEND_WAIT)) m_iProc = STEP_BACK;
        // The jingle falls inside the same wait, so it is tested beside the end of the step. There
        // is no break above, so the test is still made in the frame that ends the wait. The flag
        // keeps the jingle from starting again in each later frame.
        if (m_fFrame >= FRAME_SE_GOODEND_WAIT && !std::exchange(m_bOneEntry, true)) setResultSeNo(0);
        break;
    default: return false;
    }
    return true;
}

// He eats up, swallows, and lifts his thumb.
bool Menu_OrderResult::likeIt()
{
    switch (m_iProc) {
    case NORMAL_RESUME:
        m_compPapa->ResumeEat(false);
        m_iProc = NORMAL_EAT;
        break;
    case NORMAL_EAT:
        if (!eat()) break;
        m_compPapa->SetOkyakuStatus(Status::GOKKUN);
        m_compKansezu->SetFoodActive(false);
        SoundManager::playSE(SE::SE_GOCHISOU_EAT);
        begin(NORMAL_WAIT_GULP);
        break;
    case NORMAL_WAIT_GULP:
        if (!m_compPapa->IsAnimEnd()) break;
        m_compPapa->SetOkyakuStatus(Status::GOKKUN2);
        SoundManager::playSE(SE::MENU_WIPE_IN);
        begin(NORMAL_WAIT_SPARKLE);
        break;
    case NORMAL_WAIT_SPARKLE:
        if (!countPast(m_fFrame, FRAME_NORMAL_WAIT2)) break;
        SoundManager::playSE(SE::MGCOM_KIRAKIRA);
        m_iProc = NORMAL_WAIT_SMILE;
        break;
    case NORMAL_WAIT_SMILE:
        if (countPast(m_fFrame, FRAME_NORMAL_WAIT)) begin(NORMAL_WAIT_THUMB);
        break;
    case NORMAL_WAIT_THUMB:
        // Needs both the time and the end of the animation. countPast() stands first so that the
        // clock is moved on even while the animation is still playing.
        if (!countPast(m_fFrame, FRAME_NORMAL_WAIT) || !m_compPapa->IsAnimEnd()) break;
        setResultSeNo(0);
        m_compPapa->SetOkyakuStatus(Status::R_GOOD);
        begin(NORMAL_WAIT_DRUM);
        break;
    case NORMAL_WAIT_DRUM:
        if (!countPast(m_fFrame, FRAME_NORMAL_WAIT3)) break;
        SoundManager::playSE(SE::SE_GOCHISOU_DRUM_CRASH);
        m_iProc = NORMAL_WAIT_END;
        break;
    case NORMAL_WAIT_END:
        if (countPast(m_fFrame, FRAME_NORMAL_GOKKUN_WAIT)) m_iProc = STEP_BACK;
        break;
    default: return false;
    }
    return true;
}

// He is polite, and slow.
bool Menu_OrderResult::bearIt()
{
    // False for BAD_ZERO and for whatever else taste() sends here. Those get the other sound and
    // pose, and go without the extra sound before the jingle.
    const bool isEdible = m_eResult == RESULT_PAPA::BAD;

    switch (m_iProc) {
    case BAD_RESUME:
        m_compPapa->SetOkyakuEat_FramePara(FRAME_EAT_MAX_BAD, FRAME_EAT_WAIT_BAD, PAPA_MOGUMOGU_CNT, true);
        m_compPapa->ResumeEat(false);
        m_iProc = BAD_EAT;
        break;
    case BAD_EAT:
        if (!eat()) break;
        SoundManager::playSE(isEdible ? SE::SE_HYOUKA_JYOUZU : SE::SE_GOCHISOU_HYOUKA_BAD);
        m_compPapa->SetOkyakuStatus(isEdible ? Status::HIKITURI : Status::FURUFURU);
        begin(BAD_WAIT_FORK);
        break;
    case BAD_WAIT_FORK:
        if (!countPast(m_fFrame, FRAME_BAD_TOOLDOWN_WAIT)) break;
        SoundManager::playSE(SE::SE_ONIGIRI_NIGIRU);
        begin(BAD_WAIT_JINGLE);
        break;
    case BAD_WAIT_JINGLE:
        if (!countPast(m_fFrame, FRAME_BAD_SE_END_WAIT)) break;
        if (isEdible) SoundManager::playSE(SE::ZEFA4_MGCOM_FUKU);
        setResultSeNo(0);
        m_compKansezu->SetFoodActive(false);
        begin(BAD_WAIT_END);
        break;
    case BAD_WAIT_END:
        if (countPast(m_fFrame, FRAME_BAD_WAIT)) m_iProc = STEP_BACK;
        break;
    default: return false;
    }
    return true;
}

void Menu_OrderResult::judge()
{
    switch (m_iProc) {
    // The three branches end here, but so does a tap in frame(), which can come in the middle of a
    // bite or a camera flight. So the flight is released before the camera is sent back, and the
    // food is hidden and turned straight even if a branch has hidden it already.
    case STEP_BACK:
        releaseCameraMove();
        ktMoveCamera::Entry_Kill(m_compCamera3D, m_clsMoveCameraPara_Start);
        m_compPapa->SetOkyakuStatus(Status::SHISHOKU_WAIT_DIRECT);
        m_compKansezu->SetFoodActive(false);
        m_compKansezu->Set_FoodRot(vec3(0));
        SoundManager::playSE(SE::SE_JIN_EVENT_SUCCESS);
        begin(SHOW_HEARTS);
        break;
    case SHOW_HEARTS:
        if (!countPast(m_fFrame, FRAME_RESULT_START_WAIT)) break;
        // Sets m_bPaid, which WAIT_PAY reads, so it has to come before the hearts are over.
        storeVerdict();
        SoundManager::playBGM(BGM::HELPRESULT);
        SoundManager::playLoopSE(SE::SE_GOCHISOU_DRUM_ROLL);
        m_compResultHeart = task_ResultHeart::Entry(m_prefab_Heart, object, vec3(0), m_eResult);
        m_iProc           = WAIT_HEARTS;
        break;
    case WAIT_HEARTS:
        // A tap hurries the hearts but does not leave the step. It still waits for IsAnimEnd(), so
        // the roll is stopped and the crash played in either case.
        if (ktInput::IsTpDatJust()) m_compResultHeart->SetSkipProc();
        if (!m_compResultHeart->IsAnimEnd()) break;
        SoundManager::playSE(SE::SE_GOCHISOU_DRUM_CRASH);
        SoundManager::stopSE(SE::SE_GOCHISOU_DRUM_ROLL);
        begin(WAIT_PAY);
        break;
    case WAIT_PAY:
        if (!countPast(m_fFrame, FRAME_RESULT_END_WAIT)) break;
        // Without a payment the four coin steps are passed over.
        m_iProc = m_bPaid ? SHOW_COIN : LAST_POSE;
        break;

    case SHOW_COIN:
        // The coin comes in, changes and goes out, and each part is started only when
        // CheckAnimEnd() reports the one before it as finished. It is released after the last.
        m_compDispCoin = task_DispCoin::SetInit(m_prefab_ZefaCoin, object, VEC_POS_COIN, CoinRewards::INT_COIN_ADD);
        m_compDispCoin->SetBookedAlready();
        m_compDispCoin->SetBaseSize(F_SCA_COIN);
        m_compDispCoin->SetInAnim();
        m_iProc = WAIT_COIN_IN;
        break;
    case WAIT_COIN_IN:
        if (!m_compDispCoin->CheckAnimEnd()) break;
        m_compDispCoin->SetChangeAnim();
        m_iProc = WAIT_COIN;
        break;
    case WAIT_COIN:
        if (!m_compDispCoin->CheckAnimEnd()) break;
        m_compDispCoin->SetOutAnim();
        m_iProc = WAIT_COIN_OUT;
        break;
    case WAIT_COIN_OUT:
        if (!m_compDispCoin->CheckAnimEnd()) break;
        m_compDispCoin->Release();
        m_iProc = LAST_POSE;
        break;

    case LAST_POSE:
        setResultSeNo(1);
        m_compPapa->SetOkyakuStatus(verdictRow(m_eResult).lastPose);
        begin(WAIT_POSE);
        break;
    case WAIT_POSE:
        if (!countPast(m_fFrame, FRAME_RESULT_END_WAIT2)) break;
        SoundManager::playSE(SE::SHOP_JINGLE_SOSO);
        m_compButtonNext->SetButtonAnimIn();
        m_iProc = WAIT_BUTTON;
        break;
    case WAIT_BUTTON:
        // The button takes touches only once it has come in, so a tap during its animation chooses
        // nothing.
        if (!m_compButtonNext->IsButtonAnimEnd()) break;
        m_compButtonNext->SetButtonTouchOn(true);
        m_iProc = WAIT_NEXT;
        break;
    case WAIT_NEXT:
        if (m_compButtonNext->IsButtonTouch()) begin(WAIT_SOUND);
        break;
    case WAIT_SOUND:
        if (!countPast(m_fFrame, FRAME_SE_KETTEI_WAIT)) break;
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        begin(WAIT_CLOSED);
        break;
    case WAIT_CLOSED:
        // The scene is left only behind the closed curtain, so the change is not seen.
        if (_MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::CLOSE) m_iProc = LEAVE;
        break;
    case LEAVE:
        _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::RESULT, MENUCHOICE_MODE::JISSEKI);
        // No method has a case for FINISHED, so the request for the next scene is made once and
        // later frames do nothing.
        m_iProc = FINISHED;
        break;
    }
}

void Menu_OrderResult::moveCamera(const MOVE_CAMERA_PARA& view)
{
    // The member holds one flight. The old one is released first, or it would go on steering the
    // same camera with nothing left to stop it.
    releaseCameraMove();
    m_compMoveCamera = ktMoveCamera::Entry(m_compCamera3D, view, FRAME_CAMERA_MOVE_FAST);
}

void Menu_OrderResult::releaseCameraMove()
{
    // The member is emptied before Release() is called, so a second call finds nothing to do and
    // no reference to a released flight stays behind. That lets STEP_BACK call this whether or not
    // a flight was started.
    if (m_compMoveCamera) std::exchange(m_compMoveCamera, {})->Release();
}

// The branches call this with 0 for the verdict and LAST_POSE with 1. The rank comes from the
// table, where BAD_ZERO and NONE share 3.
void Menu_OrderResult::setResultSeNo(int iMode) const
{
    SoundManager::playSE(Menu_RecipeResult_Hyouka2::GetResultSeNo(verdictRow(m_eResult).jingle, iMode));
}

// As soon as the hearts come, so that a window closed after them loses nothing. A better verdict stays.
void Menu_OrderResult::storeVerdict()
{
    if (!m_bCounts) return;

    const RESULT_PAPA stored = zefaGameInfo::GetSave_PapaResult(m_eRecipeNo_Main, m_eRecipeNo_Sub);
    // BAD_ZERO stands outside the numeric order and is tested by name: a stored one gives way to
    // any other verdict, and a new one is not written. Between the others the larger value wins,
    // and an equal one is not written again.
    if (m_eResult != RESULT_PAPA::BAD_ZERO && (stored == RESULT_PAPA::BAD_ZERO || stored < m_eResult))
        zefaGameInfo::SetSave_PapaResult(m_eRecipeNo_Main, m_eRecipeNo_Sub, m_eResult);

    // The counts and the quest go on even when the stored verdict is kept, so serving the same
    // pair again still adds to them.
    zefaSaveData::ADD_SAVE_PLAY_PAPAGOCHISOU();
    _MenuSystem::SET_NEW_QUEST_PAPAGOCHISOU();
    m_bPaid = zefaSaveData::ADD_SAVE_PLAY_PAPARESULT_CNT(m_eResult);
}
