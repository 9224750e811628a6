#include "game/MG/Common/MG_MiniGameResult.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaRecipeCntl.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaKitchen.hpp"
#include "game/kitchen/zefaSound.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_DispCoin.hpp"
#include "game/tasks/task_ResultStar.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(MG_MiniGameResult, m_prefab_ResultStar, m_prefab_PTAreaKira, m_prefab_ZefaCoin, m_compSpButtonRetry, m_objRetryButton, m_objZefaEye,
        m_objHalo_Array, m_objRecipeOnly_Array);

using enum MINIGAMESCORE;
using enum eZEFA_MOTION_STEP;

using Body  = eZEFA_ANIM_BODY_DEF;
using Eye   = eZEFA_ANIM_EYE_DEF;
using Mouth = eZEFA_ANIM_MOUTH_DEF;
using Face  = eZEFA_ANIM_FACE_DEF;

void MG_MiniGameResult::start()
{
    m_bMode_Challenge = zefaGameInfo::CHK_MENU_MODE_CHALLENGE();
    m_eScore          = zefaGameInfo::GET_GAME_SCORE();
    m_bRetryOn        = m_eScore != GOOD && !m_bMode_Challenge && !zefaGameInfo::CHK_MENU_MODE_PRACTICE();
    m_compZefaControl = zefaControl::Get_compZefaControl();
    zefaKitchen::setConroSwitchOff();

    m_objRetryButton->position = VEC_POS_BUTTON_RETRY_OYA;
    if (m_bRetryOn) m_compSpButtonRetry->object->position = VEC_POS_BUTTON_RETRY;
    if (m_bMode_Challenge) m_objZefaEye->position += VEC_POS_ZEFA_CHALLENGE - VEC_POS_ZEFA;
    for (const Ref<Object>& dressing : m_objRecipeOnly_Array) dressing->setActive(!m_bMode_Challenge);
}

void MG_MiniGameResult::frame()
{
    if (m_iProc >= WAIT_START && m_iProc < LEAVE) watchPlayer();

    switch (m_iProc) {
    case SHOW_ZEFA:    // out of sight until she has taken her pose
        m_compZefaControl->object->setActive(true);
        m_compZefaControl->SetTask_ZefaControl_PosOut();
        m_iProc = WAIT_POSE;
        setZefa(_01);
        break;

    case WAIT_POSE: m_iProc = PLACE_ZEFA; break;

    case PLACE_ZEFA:
        m_compZefaControl->SetTask_ZefaControl_Pos(m_bMode_Challenge ? VEC_POS_ZEFA_CHALLENGE : VEC_POS_ZEFA);
        for (const Ref<Object>& halo : m_objHalo_Array) scaleTo(halo, vec3(1), 0.3f, Ease::CUBIC_OUT);
        m_iProc = WAIT_START;
        break;

    case WAIT_START:
        if (!countPast(m_fFrame, FRAME_START_SE_WAIT)) break;
        m_iProc    = WAIT_PLAYER;
        m_reaction = run(this, react());
        break;

    case LEAVE: leave(); break;

    case WAIT_JUMP:
        if (!countPast(m_fFrame, FRAME_END_SE_WAIT) || !m_compZefaControl->IsZefaAnim() || !haveStarsEnded()) break;
        SoundManager::stopBGM();
        SoundManager::stopSeAll();
        m_iProc = GO_ON;
        break;

    case WAIT_CURTAIN:
        if (_MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::CLOSE) m_iProc = GO_ON;
        break;

    case GO_ON: goOn(); break;
    }
}

void MG_MiniGameResult::leave()
{
    m_reaction.stop();
    SoundManager::stopVOICE(m_eVoice);
    m_fFrame = 0;

    if (zefaRecipeCntl::IsGameEnd()) {
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        m_iProc = WAIT_CURTAIN;
        return;
    }
    SoundManager::playSE(SE::MENU_WIPE_OUT);
    m_compZefaControl->SetZefaAnim_Out();
    if (m_compResultStar) m_compResultStar->SetAnimOut();
    for (const Ref<Object>& halo : m_objHalo_Array) scaleTo(halo, {0, 0, 1}, 0.25f, Ease::SINE_IN);
    m_iProc = WAIT_JUMP;
}

// FINISH comes last: the kitchen's items wait for it, and then look where the play has gone.
void MG_MiniGameResult::goOn()
{
    m_iProc = DONE;
    m_compZefaControl->SetAnim_ZefaControl_Face(Face::NORMAL);
    zefaRecipeCntl::recipeProcCntl();
    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::FINISH);
}

// ---- How Zefa takes it

Routine MG_MiniGameResult::react()
{
    if (m_eScore == GOOD) {
        co_await procResult_VeryGood();
        co_return;
    }
    co_await procResult_Good();
    if (m_eScore == BAD_ZERO) co_await procResult_Bad_ZERO();
    else if (m_eScore != NORMAL) co_await procResult_Bad();
}

Routine MG_MiniGameResult::procResult_VeryGood()
{
    SoundManager::playSE(SE::SE_JIN_EVENT_SUCCESS);
    co_await frames(ZEFA_WAIT_START_TOP);
    entryAreaKira();
    co_await frames(ZEFA_WAIT_START);
    co_await showStars();
    co_await speak();
    co_await frames(FRAME_AFTER_VOICE);
    setSe();
    setZefa(_03);
}

// With a fair result she wipes the soot off at once, with a poor one only after her word.
Routine MG_MiniGameResult::procResult_Good()
{
    if (m_eScore == NORMAL) {
        entryAreaKira();
        if (isSooty()) co_await procResult_Koge();
    }
    setSe();
    co_await frames(JIN_START_FRAME);
    co_await showStars();
    co_await frames(FPS_RESULT_WAIT);
    co_await speak();

    if (isSooty()) co_await procResult_Koge();
    else co_await frames(FRAME_AFTER_VOICE);
    setZefa(_03);
    if (m_eScore == NORMAL) SoundManager::playSE(SE::SE_GOCHISOU_HYOUKA_NORMAL);
}

Routine MG_MiniGameResult::procResult_Bad() { return cheerUp(SE::MGCOM_PRIZE_GIVE, SE::MGCOM_KIRAKIRA); }
Routine MG_MiniGameResult::procResult_Bad_ZERO() { return cheerUp(SE::MGCOM_TICKET_GIVE, SE::GARDEN_JINGLE_SILVER); }

Routine MG_MiniGameResult::cheerUp(SE first, SE second)
{
    SoundManager::playSE(first);
    co_await frames(FRAME_BAD_START);
    SoundManager::playSE(second);
    co_await frames(FRAME_BAD_KIRAKIRA_WAIT);
    setZefa(_04);
    m_eVoice = SoundManagerTable::eZEFA_VOICE_GANBARE;
    zefaSound::ZefaVoicePlay(m_eVoice);
}

Routine MG_MiniGameResult::procResult_Koge()
{
    m_compZefaControl->SetAnim_ZefaControl_Face(Face::KOGE_OUT00);
    for (int wipe = 0; wipe < ZEFA_FUKI_CNT; ++wipe) {
        co_await frames(ZEFA_FUKI_FRAME);
        SoundManager::playSE(SE::ZEFA4_MGCOM_FUKU);
        m_compZefaControl->SetAnim_ZefaControl_Restart(Body::SMISS1, Eye::NONE, Mouth::NONE);
    }
    co_await frames(ZEFA_FUKI_WAIT);
    m_compZefaControl->SetAnim_ZefaControl_Face(Face::NORMAL);
}

Routine MG_MiniGameResult::showStars()
{
    m_compResultStar = entryResultStar();
    while (!haveStarsEnded()) co_await nextFrame();
}

Routine MG_MiniGameResult::speak()
{
    setZefa(_02);
    setZefaVoice();
    while (zefaSound::ZefaIsVoicePlay()) co_await nextFrame();
}

void MG_MiniGameResult::setZefa(eZEFA_MOTION_STEP eStep)
{
    using Category = eCHARA_POSE_CATEGORY_DEF;
    using enum eCHARA_POSE_TYPE_DEF;
    zefaControl& zefa = *m_compZefaControl;

    switch (m_eScore) {
    case GOOD:
        if (eStep == _01) zefa.SetAnim_ZefaControl_BlendSkip(Category::VERYGOOD, NO1);
        if (eStep == _02) zefa.SetAnim_ZefaControl(Category::VERYGOOD, NO2);
        break;
    case NORMAL:
        if (eStep == _01) zefa.SetAnim_ZefaControl_BlendSkip(Category::GOOD, NO1);
        if (eStep == _03) zefa.SetAnim_ZefaControl(Category::GOOD, NO2);
        break;
    case BAD:
        if (eStep == _01) zefa.SetAnim_ZefaControl_Restart(Body::GATTU_SMALL, Eye::RESULT_GOOD, Mouth::NORMAL);
        if (eStep == _04) zefa.SetAnim_ZefaControl(Category::BAD, NO2);
        break;
    case BAD_ZERO:
        if (eStep == _01) zefa.SetAnim_ZefaControl_BlendSkip(Category::BAD, NO1);
        if (eStep == _04) zefa.SetAnim_ZefaControl_Restart(Body::RESULT_BAD, Eye::RESULT_VERYGOOD, Mouth::NORMAL);
        break;
    default: return ktDebug::Warning("サポート外番号です。");
    }

    const bool isBurnt = zefaGameInfo::GET_MG_ENDCOND() == MINIGAME_ENDCOND_DEF::KOGE;
    if (eStep == _01 && isBurnt && m_eScore != GOOD) zefa.SetAnim_ZefaControl_Face(Face::KOGE_IN00);
}

void MG_MiniGameResult::setZefaVoice()
{
    using Table         = SoundManagerTable;
    const bool wentWell = zefaGameInfo::GET_MG_ENDCOND() == MINIGAME_ENDCOND_DEF::GOOD;

    switch (m_eScore) {
    case NORMAL: m_eVoice = wentWell ? Table::eZEFA_VOICE_RESULT_NORMAL : Table::eZEFA_VOICE_RESULT_BAD2; break;
    case BAD: m_eVoice = Table::eZEFA_VOICE_RESULT_BAD2; break;
    case BAD_ZERO: m_eVoice = Table::eZEFA_VOICE_RESULT_BAD; break;
    default: m_eVoice = Table::eZEFA_VOICE_RESULT_GOOD; break;
    }
    zefaSound::ZefaVoicePlay(m_eVoice);
}

int MG_MiniGameResult::setSe()
{
    constexpr SE BY_GRADE[] = {SE::SE_HYOUKA_TOTEMOJYOUZU, SE::SE_HYOUKA_JYOUZU, SE::SE_JIN_GOCHI_TOCHU_FAIL, SE::SE_JIN_EVENT_FAIL};

    const SE sound = BY_GRADE[int(size_t(m_eScore) < std::size(BY_GRADE) ? m_eScore : BAD)];
    SoundManager::playSEOnePitch(sound, 1);
    return int(sound);
}

void MG_MiniGameResult::entryAreaKira()
{
    const auto sparkles = copy(m_prefab_PTAreaKira)->getBelow<eff_PT_AreaKira>();
    sparkles->SetLayer(eSYS_LAYER_DEF::eL_2D_COM);    // behind Zefa
    sparkles->SetExecute(m_eScore == GOOD ? FRAME_KIRA_GOOD : FRAME_KIRA_NORMAL, -1);
}

Ref<task_ResultStar> MG_MiniGameResult::entryResultStar()
{
    return m_bMode_Challenge ? nullptr : task_ResultStar::Entry(m_prefab_ResultStar, object, VEC_POS_STAR, VEC_SCA_STAR, m_eScore, true);
}

bool MG_MiniGameResult::isSooty() const { return m_compZefaControl->GetAnim_ZefaControl_Face() == Face::KOGE_IN00; }
bool MG_MiniGameResult::haveStarsEnded() const { return !m_compResultStar || m_compResultStar->IsEnd(); }

// ---- Going on, or trying again

void MG_MiniGameResult::watchPlayer()
{
    // Once the coin is taken the try has to follow, however late it is.
    const bool isPaying = m_iProc_ButtonRetry >= Retry::PAYING;
    if (!isPaying && countTo(m_fFrame_Input, GAME_FINISH_ANIM_END_CNT)) {
        withdrawOffer();
        m_iProc = LEAVE;
    } else if (m_fFrame_Input >= GAME_FINISH_TOUCH_COMMAND_START_CNT) {
        stepRetry();
    }
}

void MG_MiniGameResult::stepRetry()
{
    Retry& step = m_iProc_ButtonRetry;
    switch (step) {
    case Retry::OFFER:
        if (m_bRetryOn) m_compSpButtonRetry->SetButtonAnimIn();
        step = m_bRetryOn ? Retry::WAIT_BUTTON : Retry::NONE;
        break;

    case Retry::WAIT_BUTTON:
        if (!m_compSpButtonRetry->IsButtonAnimEnd()) break;
        m_compDispCoin =
            task_DispCoin::SetInit(m_prefab_ZefaCoin, m_objRetryButton, VEC_POS_COIN, INT_COIN_SUB, eSYS_LAYER_DEF::eL_2D_LAST);
        m_compDispCoin->SetInAnim();
        m_bCoinZero = !m_compDispCoin->CheckAnimOK_CoinNum();
        step        = Retry::WAIT_COIN;
        break;

    case Retry::WAIT_COIN:
        if (!m_compDispCoin->CheckAnimEnd()) break;
        m_compSpButtonRetry->SetButtonTouchOn(true);
        step = Retry::CHOOSE;
        break;

    case Retry::CHOOSE: choose(); break;

    case Retry::DECLINED:
        if (isOfferAtRest()) step = Retry::LEAVE;
        break;

    case Retry::NONE:
        if (ktInput::IsTpDatJust()) step = Retry::LEAVE;
        break;

    case Retry::PAYING: pay(); break;

    case Retry::PAID:
        if (!isOfferAtRest()) break;
        m_compDispCoin->Release();
        zefaGameInfo::SET_MG_END_STATE(MG_STATE_END_DEF::RETRY);
        step = Retry::LEAVE;
        break;

    case Retry::LEAVE: m_iProc = LEAVE; break;
    }
}

void MG_MiniGameResult::choose()
{
    if (m_compSpButtonRetry->IsButtonTouch()) {
        m_compDispCoin->SetChangeAnim();    // takes the coin, or shakes its head
        m_iProc_ButtonRetry = Retry::PAYING;
    } else if (ktInput::IsTpDatJust() && ktCommon::chkTPCellCnt(eSYS_LAYER_DEF::eL_2D_LAST) < 1) {
        withdrawOffer();
        m_iProc_ButtonRetry = Retry::DECLINED;
    }
}

void MG_MiniGameResult::pay()
{
    if (!m_compDispCoin->CheckAnimEnd()) return;

    if (m_bCoinZero) {
        m_compSpButtonRetry->RestartButton();
        m_iProc_ButtonRetry = Retry::CHOOSE;
    } else {
        withdrawOffer();
        m_iProc_ButtonRetry = Retry::PAID;
    }
}

void MG_MiniGameResult::withdrawOffer()
{
    if (!m_compDispCoin || !m_compSpButtonRetry->GetButtonTouchOn()) return;

    m_compSpButtonRetry->SetButtonTouchOn(false);
    m_compSpButtonRetry->SetButtonAnimOut();
    m_compDispCoin->SetOutAnim();
}

bool MG_MiniGameResult::isOfferAtRest() const { return m_compSpButtonRetry->IsButtonAnimEnd() && m_compDispCoin->CheckAnimEnd(); }
