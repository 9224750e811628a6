#include "game/MG/MG093/MG093_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Shock_02.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/tool_kusi_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_NumberScore.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/wetDrops.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ChallengeCombo.hpp"

#include <algorithm>
#include <cmath>

CONTENT(MG093_Level, m_fFrames, m_iStabed);
CONTENT(MG093_Main, inherited<MG_RoutineMain>, m_clsLevels, c_fFrm_Make, c_fFrm_Move, c_fFrm_Return, c_fFrm_App, c_fFrm_Comp,
        c_fFrm_Comp_Fast, c_fFrm_Effect, c_fPosX_MoveLimit, c_fTimeLimit_Challenge, c_iAddScore, c_iAddBonusScore, c_fAddTime,
        c_iAddTimeScore, c_fFrm_ChellengeScoreTime, m_clsCameraComp, filled(m_resIngreds, 2), m_resToolSpit, m_objTool,
        m_objLinkedGuideObject, m_objLinkedMoveColliderObject, filled(m_objPlaces), m_cmpLightEx);

namespace {

constexpr float LANES[]  = {-8, -3.5f, 1, 5.5f};    // z; they roll by turns to one side and to the other
constexpr int   LANE_NUM = int(std::size(LANES));

// The skewer.
constexpr float HEIGHT = 5, FAR_Z = 50, READY_Z = 25, STABBED_Z = 3;
constexpr float TIP = -15.2f, FIRST_PLACE = 0.4f, PLACE_STEP = -4.3f;
constexpr float REACH = 3.6f;    // so far beside a piece's middle its tip still catches it

}

// ---- Setting up

MG093_Main::MG093_Main()
{
    p_TimeLimit = 2100;
    CLEAR_MAX   = 5;
}

void MG093_Main::InitSet()
{
    variant(1);
    m_cmpYaji = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH));
    m_cmpKasutera.resize(LANE_NUM);
    m_fAppCounter.resize(LANE_NUM);
    sendFoodUp(0, m_objTool);
    setQuota(CLEAR_MAX);
    MG_NumberScore::LoadAndEntry(m_objMainParent2D);
}

float MG093_Main::timeLimit() const { return zefaGameInfo::CHK_MENU_MODE_CHALLENGE() ? float(c_fTimeLimit_Challenge) : p_TimeLimit; }

Routine MG093_Main::opening()
{
    constexpr float SHARES[] = {0.1f, 0.3f, 0.15f, 0.35f};

    for (int lane = 0; lane < LANE_NUM; ++lane) makeKasutera(lane, SHARES[lane]);
    m_rolling = run(this, roll());
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await slideTo(READY_Z, c_fFrm_App);
}

// ---- The food

Routine MG093_Main::roll()
{
    for (;; co_await nextFrame()) {
        countTo(m_fFrm_TimeScore, c_fFrm_ChellengeScoreTime);
        for (int lane = 0; lane < LANE_NUM; ++lane) {
            if (m_cmpKasutera[lane]) m_fAppCounter[lane] = 0;
            else if (countTo(m_fAppCounter[lane], c_fFrm_Make)) makeKasutera(lane);
        }
    }
}

// Until the next skewer is there.
void MG093_Main::clearBoard()
{
    m_rolling.stop();
    for (auto& piece : m_cmpKasutera)
        if (piece) std::exchange(piece, {})->SetFadeRelease();
}

void MG093_Main::makeKasutera(int lane, float share)
{
    if (m_iAppIngredTbl.empty()) m_iAppIngredTbl = anyOrder(int(m_resIngreds.size()));
    const int kind = m_iAppIngredTbl.back();
    m_iAppIngredTbl.pop_back();

    const auto& frames  = m_clsLevels.at(m_iLevel).m_fFrames;
    m_cmpKasutera[lane] = MG093_Ingred::Entry(m_resIngreds[kind], m_objMainParent, LANES[lane], lane % 2 == 1, oneOf(frames), share);
}

// Who threads well gets quicker food.
void MG093_Main::changeLevel(int stabed)
{
    const int enough = m_clsLevels.at(m_iLevel).m_iStabed;
    if (stabed == 0) {
        m_iComboCount = 0;
        m_iLevel      = std::max(m_iLevel - 1, 0);
    } else if (enough > 0 && (m_iComboCount += stabed) >= enough) {
        m_iComboCount = 0;
        ++m_iLevel;
    }
}

// ---- Play

Routine MG093_Main::play()
{
    const bool isChallenge = zefaGameInfo::CHK_MENU_MODE_CHALLENGE();

    m_fFrm_TimeScore = 0;    // the first skewer has waited for the countdown
    while (isChallenge || s_ClearNum < CLEAR_MAX) {
        m_objLinkedGuideObject->setActive(true);
        co_await playerTo([this] { return aim(); });
        m_objLinkedGuideObject->setActive(false);
        co_await thrust();
        if (GetStabNum() == int(m_resIngreds.size())) co_await present();
        else co_await pullBack();
    }
    ktMoveCamera::Entry_Kill(p_Camera, m_clsCameraComp, 30);
    sparkle();
    co_await frames(60);
}

void MG093_Main::stopPlay()
{
    m_objLinkedGuideObject->setActive(false);
    m_rolling.stop();
}

// The finger leads it sideways; the skewer thrusts when the finger is lifted.
bool MG093_Main::aim()
{
    if (!m_bPreTouch && ktCommon::chkTPcell_Camera(m_objLinkedMoveColliderObject, p_Camera)) {
        m_bPreTouch = true;
        SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    }
    const bool isHeld = ktInput::IsTpDat(0);
    if (m_bPreTouch && isHeld) m_fAimX = std::clamp(touchedAt(m_objTool->worldPosition()).x, -c_fPosX_MoveLimit, c_fPosX_MoveLimit);
    follow();
    if (s_ClearNum == 0) pointAtNearest(!m_bPreTouch && GetStabNum() == 0);
    return !isHeld && std::exchange(m_bPreTouch, false);
}

// Until something has been caught, the arrow goes with the food in the nearest lane.
void MG093_Main::pointAtNearest(bool helps)
{
    const auto piece   = m_cmpKasutera.back();
    const auto pointed = helps && piece && piece->IsRoll() ? piece : Ref<MG093_Ingred>();
    if (pointed == std::exchange(m_cmpPointed, pointed)) return;

    if (pointed) m_cmpYaji->Line_MdlFollow(pointed->object, MG_LINE_PAT_TOUCH);
    else m_cmpYaji->Change(INST_OUT);
}

void MG093_Main::follow()
{
    constexpr float QUICKLY = 0.4f;

    m_objSpit->position.x += (m_fAimX - m_objSpit->position.x) * std::min(QUICKLY * ktSysDef::ktCOUNT_UP(), 1.f);
    m_objLinkedGuideObject->position.x = m_objSpit->position.x;
}

// ---- The skewer

Routine MG093_Main::slideTo(float z, float length)
{
    if (!m_objSpit) m_objSpit = tool_kusi_00::Entry(m_resToolSpit, m_objMainParent, {m_fAimX, HEIGHT, FAR_Z})->object;
    const float from = m_objSpit->position.z;
    for (float count = 0; !countTo(count, length); co_await nextFrame()) {
        m_objSpit->position.z = glm::mix(from, z, count / length);
        const float tip       = m_objSpit->position.z + TIP;
        for (int lane = 0; lane < LANE_NUM; ++lane) meet(lane, tip, tip);
    }
    m_objSpit->position.z = z;
}

Routine MG093_Main::thrust()
{
    m_iStartStabNum = GetStabNum();
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    for (float count = 0, share = 0; share < 1; co_await nextFrame()) {
        countTo(count, c_fFrm_Move);
        share            = progress(count, c_fFrm_Move);
        const float from = m_objSpit->position.z, to = glm::mix(READY_Z, STABBED_Z, share);
        follow();
        m_objSpit->position.z = to;
        for (int lane = 0; lane < LANE_NUM; ++lane) meet(lane, from + TIP, to + TIP);
    }
}

// What its tip reaches is threaded; what comes to its side later takes fright.
void MG093_Main::meet(int lane, float from, float to)
{
    const auto piece = m_cmpKasutera[lane];
    if (!piece || !piece->IsRoll() || piece->IsJump() || LANES[lane] < to) return;
    if (std::abs(piece->object->position.x - m_objSpit->position.x) > REACH) return;

    if (LANES[lane] < from && GetStabNum() < int(m_resIngreds.size())) stab(lane);
    else piece->SetJumpOrAccele(m_objSpit->position.x);
}

void MG093_Main::stab(int lane)
{
    constexpr float RING = 0.07f, RING_AHEAD = 2;
    constexpr vec3  RING_TURN{340, 0, 0};

    const Ref<Object> piece = std::exchange(m_cmpKasutera[lane], {})->object;
    piece->need<MG093_Ingred>()->SetStabed(m_objSpit, {0, 0, FIRST_PLACE + PLACE_STEP * float(GetStabNum())});
    m_objKasuteras.push_back(piece);
    wetDrops(piece);
    const Ref<Object> ring =
        eff_EF_Shock_02::SetInit(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_shock_02_01), m_objMainParent,
                                 {m_objSpit->position.x, m_objSpit->position.y, LANES[lane] + RING_AHEAD}, vec3(RING))
            ->object;
    ktModelUtil::SetLayer(ring, eSYS_LAYER_DEF::eL_DEFALUT, true);
    ring->angles = RING_TURN;
    SoundManager::playSEOnePitch(SE::SE_JYOUCHU_MARU_HYOUJI, 1 + 0.12f * float(GetStabNum() - 1));
    MG_NumberScore::AddScore(c_iAddScore);
    if (GetStabNum() < int(m_resIngreds.size())) return;

    scoreSkewer();
    clearBoard();
}

// Outside a challenge nobody counts these points, and the clock takes no time back.
void MG093_Main::scoreSkewer() const
{
    if (m_iStartStabNum == 0) {
        MG_NumberScore::AddScore(task_ChallengeCombo::GetNowScore(c_iAddBonusScore));
        task_ChallengeCombo::AddComboNum();
        MoveClock::AddTime(c_fAddTime);
        SoundManager::playSEone(SE::SE_JYOUCHU_DEKITA_HYOUJI_2);
    } else {
        task_ChallengeCombo::ResetComboNum();
    }
    MG_NumberScore::AddScore(int((1 - progress(m_fFrm_TimeScore, c_fFrm_ChellengeScoreTime)) * float(c_iAddTimeScore)));
}

Routine MG093_Main::pullBack()
{
    if (GetStabNum() == m_iStartStabNum) run(this, twang());
    co_await slideTo(READY_Z, c_fFrm_Return);
    changeLevel(GetStabNum());
}

// It has hit nothing but the air.
Routine MG093_Main::twang()
{
    constexpr float FRAMES = 36, PERIOD = 6, TURN = 9;

    const Ref<Object> spit = m_objSpit;
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame())
        spit->angles.y = TURN * (1 - count / FRAMES) * fullWave(std::fmod(count, PERIOD) / PERIOD);
    spit->angles.y = 0;
}

// A full one is held up, its pieces cheer, and it goes onto the tray while the next comes.
Routine MG093_Main::present()
{
    constexpr vec3  SHOWN{0, 10, 7};
    constexpr float EACH = 5, LENGTH = 20, HOP = 10, SIZE = 0.7f;

    changeLevel(GetStabNum());
    const vec3  from  = m_objSpit->position;
    const float rises = zefaGameInfo::CHK_MENU_MODE_CHALLENGE() ? c_fFrm_Comp_Fast : c_fFrm_Comp;
    for (float count = 0; !countTo(count, rises); co_await nextFrame()) m_objSpit->position = glm::mix(from, SHOWN, count / rises);
    m_objSpit->position = SHOWN;

    const int number = s_ClearNum++;
    MG_Count::plusMgCnt();
    sparkle(150, 250)->SetDispFace();
    if (m_iStartStabNum == 0) m_cmpLightEx->EntryPTLightEx(m_objKasuteras[1]);
    for (const Ref<Object>& piece : m_objKasuteras) {
        springBack(piece, vec3(1.5f, 1.5f, 1));
        co_await frames(EACH);
    }
    co_await frames(c_fFrm_Effect);
    m_objKasuteras.clear();
    const Ref<Object> place = inTurn(m_objPlaces, number);
    for (const Ref<Object>& earlier : place->children()) destroy(earlier);    // in a challenge there are more than fit
    run(this, hopInto(std::exchange(m_objSpit, {}), place, HOP, LENGTH, vec3(0), SIZE));
    m_fFrm_TimeScore = 0;
    m_fAimX          = 0;
    if (!zefaGameInfo::CHK_MENU_MODE_CHALLENGE() && s_ClearNum == CLEAR_MAX) {
        co_await frames(LENGTH);
    } else {
        m_rolling = run(this, roll());
        co_await slideTo(READY_Z, c_fFrm_App);
    }
}
