#include "game/MG/MG016/MG016_EggCrack.hpp"

#include "engine/content/Check.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_NumberScore.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Item.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktGesture.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ChallengeCombo.hpp"

CONTENT(MG016_EggCrack, inherited<MG_Main>, CLEAR_NUM, HIT_NUM, p_TimeLimit, filled(SPD_SLOW, 3), FEW_ANIM_CNT, FEW_RATIO, NORMAL_ANIM_CNT,
        JUST_ANIM_CNT, FAST_ANIM_CNT, RETURN_ANIM_CNT, ON_BOWL_CNT, BOWL_ON_X_WAIT_CNT, END_ANIM_CNT, STAR_NUM, GOOD_STAR_NUM, STAR_DIV_R,
        GOOD_STAR_DIV_R, CHALLENGE_TIME, CHALLENGE_PLUS_TIME, NORMAL_SCORE, PLUS_SCORE, CHALLENGE_SCORE_TIME, s_StartPos, s_HitPos,
        s_OnBowlPos, P_Y_BOWL_UP, EGG_ANGLE, P_X_START_BOWL, P_Z_START_BOWL, BASE_CAMERA_DATA, BOWL_CAMERA_DATA, NG_CAMERA_DATA,
        END_CAMERA_DATA, p_Main2D, p_Bowl, p_BowlEggs, p_HitPos, p_MaruPos, p_IngredMoveData, p_ShockEffect, p_GushaData, p_EffectRot,
        DIV_NG_EFFECT);

namespace {

using Model = MG016_FILE_MODELDATA;

constexpr Folder FOLDER            = "MG/016/";
constexpr int    CHALLENGE_VARIANT = 1;
constexpr int    LAST_BOWL_STATE   = 6;    // a challenge's further eggs land like the sixth

// A model, its animated part and that part's states are all named alike.
std::string nameOfModel(Model model) { return fmt::format("MG016_00_{:02}", int(model)); }

AskedFor::Paths modelPaths()
{
    AskedFor::Paths paths;
    for (int model = 0; model < int(Model::MAX); ++model) paths.push_back(FOLDER + nameOfModel(Model(model)));
    return paths;
}
const AskedFor s_models(AskedFor::TEMPLATES, modelPaths);

Ref<Animator> playState(Ref<Object> copy, Model model, int state)
{
    const Ref<Animator> animator = copy->need(nameOfModel(model))->need<Animator>();
    ktModelAnim_Mecanim::SetTime_String(animator, fmt::format("{}__a{:02}", nameOfModel(model), state), 0, 0, 0);
    ktModelAnim_Mecanim::SetResume(animator);
    return animator;
}

MG016_SPD knockOf(eTPSPEED swipe)
{
    switch (swipe) {
    case eTPSPEED::MIN:
    case eTPSPEED::NORMAL: return MG016_SPD::NORMAL;
    case eTPSPEED::FAST: return MG016_SPD::GOOD;
    case eTPSPEED::MAX: return MG016_SPD::FAST;
    default: return MG016_SPD::SLOW;
    }
}

}

// ---- Before the play

void MG016_EggCrack::Load()
{
    for (const std::string& path : modelPaths()) s_ModelFileData.push_back(needTemplate(path));
    s_BichaData = MG_RecoveryWipe::Load(BICHA_TYPE_::B01);
    s_SpdYaji   = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_SPEED));
    s_TouchYaji = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH));

    MG_NumberScore::LoadAndEntry(p_Main2D);
    SoundManager::loadSE(SE::SE_EVENT_IKI_FUKU);
}

// The basket flies out of the picture, to the side from which the eggs then come.
void MG016_EggCrack::InitSet()
{
    const Ref<Object> marker = newObject("StartPosObj", object);
    marker->position         = {P_X_START_BOWL, 0, P_Z_START_BOWL};

    const Ref<Object> basket = claimItem(foodItem(variant(CHALLENGE_VARIANT)), {marker}, marker->position);
    Menu_GameSelect_Item::SetObjItem_End(basket, p_Bowl);
    setQuota(CLEAR_NUM);
}

void MG016_EggCrack::StartSet()
{
    SetIngred();
    s_MainObj->setActive(false);

    TimeSystem::setLimit(zefaGameInfo::CHK_MENU_MODE_CHALLENGE() ? CHALLENGE_TIME : int(p_TimeLimit));
    ktGesture::EntryGesture();
    _GameMainCommon::SetGameStartWait();
}

void MG016_EggCrack::PreMainFunc()
{
    if (!isStageReady()) return;

    switch (s_PreMoveFlag) {
    case WAIT_STAGE:
        s_MainObj->setActive(true);
        s_IngredMove  = MG_IngredMove::Entry(s_MainObj, eINGRED_MOVE_MODE::IN);
        s_PreMoveFlag = HOP_IN;
        break;

    case HOP_IN:
        if (!s_IngredMove->Get_End()) break;
        s_IngredMove->Release();
        _GameMainCommon::ReleaseGameStartWait();
        s_PreMoveFlag = OPENED;
        break;
    }
}

// ---- The play

void MG016_EggCrack::MainFunc()
{
    if (!isPlaying()) return;
    countTo(s_ScoreCnt, CHALLENGE_SCORE_TIME);

    switch (s_MoveFlag) {
    case HIT_COMMAND: waitForSwipe(); break;
    case HIT_ANIM_FEW: nudge(); break;
    case HIT_ANIM_NORMAL: knockOnRim(); break;
    case HIT_RETURN: swingBack(); break;
    case NG_ANIM: waitForSplats(); break;
    case MOVE_ON_BOWL: hopOverBowl(); break;
    case BOWL_COMMAND: waitForTap(); break;
    case BOWL_ANIM: waitForYolk(); break;
    case END_WEIT: showEmptyShell(); break;
    case MOVE_OUT: waitForEggGone(); break;
    case MOVE_NEXT_IN: waitForNextEgg(); break;
    case LAST_LOOK: laugh(); break;
    }

    const bool waitsForPlayer = s_MoveFlag == HIT_COMMAND || s_MoveFlag == BOWL_COMMAND;
    if (waitsForPlayer && isTimeUp()) _GameMainCommon::GameEndInit();
}

void MG016_EggCrack::waitForSwipe()
{
    if (s_LineCommand->ktCheckLineCommand() != SPD_LINE_MOVE_FLAG_COMMAND) return;

    s_ComSpd = knockOf(s_LineCommand->GetCommandSpd());
    s_LineCommand->ktReleaseLineCommandTask();

    if (s_ComSpd == MG016_SPD::GOOD) task_ChallengeCombo::AddComboNum();
    else task_ChallengeCombo::ResetComboNum();

    switch (s_ComSpd) {
    case MG016_SPD::SLOW: SoundManager::playSEone(SE::SE_KYOTSU_KOROGASU); break;
    case MG016_SPD::NORMAL: break;
    case MG016_SPD::GOOD: SoundManager::playSEone(SE::MG02_BLOOM); break;
    case MG016_SPD::FAST:
        SoundManager::playSEone(SE::SE_EVENT_IKI_FUKU);
        moveCamera(NG_CAMERA_DATA, FAST_ANIM_CNT);
        break;
    }
    goTo(s_ComSpd == MG016_SPD::SLOW ? HIT_ANIM_FEW : HIT_ANIM_NORMAL);
}

void MG016_EggCrack::nudge()
{
    if (s_OneFrameWaitFlag) return SetCommand();

    s_OneFrameWaitFlag = countTo(s_Cnt, FEW_ANIM_CNT);
    s_MainObj->setWorldPosition(glm::mix(s_StartPos, s_HitPos, FEW_RATIO * halfWave(progress(s_Cnt, FEW_ANIM_CNT))));
}

void MG016_EggCrack::knockOnRim()
{
    if (s_OneFrameWaitFlag) return s_ComSpd == MG016_SPD::FAST ? smash() : crack();

    const float length = s_ComSpd == MG016_SPD::FAST ? FAST_ANIM_CNT : s_ComSpd == MG016_SPD::GOOD ? JUST_ANIM_CNT : NORMAL_ANIM_CNT;
    s_OneFrameWaitFlag = countTo(s_Cnt, length);
    s_MainObj->setWorldPosition(glm::mix(s_StartPos, s_HitPos, progress(s_Cnt, length)));
}

void MG016_EggCrack::crack()
{
    const bool wellJudged = s_ComSpd == MG016_SPD::GOOD;
    eff_EF_Shock_00::SetInit(p_ShockEffect, seenAt(p_HitPos), EFF_EF_SHOCH_00_TYPE::SHOCK_STAR, p_EffectRot,
                             wellJudged ? GOOD_STAR_DIV_R : STAR_DIV_R, wellJudged ? GOOD_STAR_NUM : STAR_NUM);

    s_HitNum = wellJudged ? HIT_NUM : s_HitNum + 1;
    playEgg(std::min(MG016_ANIM_00(s_HitNum), MG016_ANIM_00::HIT_02));

    if (s_HitNum < HIT_NUM) {
        SoundManager::playSEone(SE::SE_TAMAGOWARI_BUTSUKERU);
        return goTo(HIT_RETURN);
    }
    SoundManager::playSEone(SE::SE_TAMAGOWARI_HIBI);
    moveCamera(BOWL_CAMERA_DATA, ON_BOWL_CNT);
    goTo(MOVE_ON_BOWL);
}

// It costs the egg and its time, but no mark.
void MG016_EggCrack::smash()
{
    constexpr float BANG_TURN = 72;
    for (const float side : {-1.f, 0.f, 1.f}) {
        const vec3 place = seenAt(p_HitPos) + vec3(side, -side, 0) * DIV_NG_EFFECT;
        eff_EF_Shock_00::SetInit_NotStar(p_ShockEffect, place, p_EffectRot - side * BANG_TURN);
    }
    releaseCamera();    // the splats shake it

    destroy(s_MainObj);
    s_MainObj = makeModel(Model::BREAK, s_HitPos);
    playState(s_MainObj, Model::BREAK, 1);
    SoundManager::stopSE(SE::SE_EVENT_IKI_FUKU);
    SoundManager::playSEone(SE::SE_TAMAGOWARI_TSUBURERU);

    s_BichaTask = MG_RecoveryWipe::SetTask(p_Camera, s_MainObj, s_BichaData);
    s_BichaTask->SetGushaEffectData(p_GushaData);
    s_BichaTask->SetGushaJustStart_Stop();
    goTo(NG_ANIM);
}

void MG016_EggCrack::swingBack()
{
    const bool arrived = countTo(s_Cnt, RETURN_ANIM_CNT);
    s_MainObj->setWorldPosition(glm::mix(s_HitPos, s_StartPos, progress(s_Cnt, RETURN_ANIM_CNT)));
    if (arrived) SetCommand();
}

void MG016_EggCrack::waitForSplats()
{
    s_BichaTask->SetGushaPos_AutoFunc(p_Camera, s_MainObj, vec3(0));
    if (!s_BichaTask->CheckEnd()) return;

    s_BichaTask->Release();
    s_IngredMove = MG_IngredMove::Entry(s_MainObj, eINGRED_MOVE_MODE::OUT, {}, -MG_IngredMove::MOVE_WIDTH);
    moveCamera(BASE_CAMERA_DATA, ON_BOWL_CNT);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_FADE_OUT);
    goTo(MOVE_OUT);
}

// It rises from the rim's height, and comes down to its height over the bowl.
void MG016_EggCrack::hopOverBowl()
{
    const bool  arrived  = countTo(s_Cnt, ON_BOWL_CNT);
    const float share    = progress(s_Cnt, ON_BOWL_CNT);
    const float sideways = progress(std::max(s_Cnt - BOWL_ON_X_WAIT_CNT, 0.f), ON_BOWL_CNT - BOWL_ON_X_WAIT_CNT);
    const float foot     = share < 0.5f ? s_HitPos.y : s_OnBowlPos.y;
    s_MainObj->setWorldPosition({glm::mix(s_HitPos.x, s_OnBowlPos.x, sideways), glm::mix(foot, P_Y_BOWL_UP, halfWave(share)), KEEP});
    if (!arrived) return;

    releaseCamera();
    s_TouchYaji->Line_MdlPos(s_MainObj, MG_LINE_PAT_TOUCH);
    goTo(BOWL_COMMAND);
}

void MG016_EggCrack::waitForTap()
{
    if (!ktCommon::chkTPcellJust_Camera(s_MainObj, p_Camera)) return;

    s_TouchYaji->Change(INST_OUT);
    playEgg(MG016_ANIM_00::OPEN);
    s_KimiObj      = makeModel(Model::KIMI, s_MainObj->worldPosition());
    s_KimiAnimData = playState(s_KimiObj, Model::KIMI, 1);
    SoundManager::playSEone(SE::SE_CF1_MG052_KUTTSUKERU);
    goTo(BOWL_ANIM);
}

void MG016_EggCrack::waitForYolk()
{
    if (!ktModelAnim_Mecanim::IsEnd(s_KimiAnimData, 0)) return;

    s_HitNum = 0;
    ++s_ClearNum;
    destroy(s_KimiObj);
    ktModelAnim_Mecanim::SetTime_String(p_BowlEggs, fmt::format("eggs {}", std::min(s_ClearNum, LAST_BOWL_STATE)), 0, 0, 0);
    SoundManager::playSEone(SE::SE_KYOTSU_IRERU_MIZU);

    markRight(p_MaruPos);
    MG_Count::plusMgCnt();
    scoreChallenge();
    goTo(END_WEIT);
}

// Outside a challenge nobody counts these points, and the clock takes no time back.
void MG016_EggCrack::scoreChallenge() const
{
    if (s_ComSpd == MG016_SPD::GOOD) {
        MG_NumberScore::AddScore(task_ChallengeCombo::GetNowScore(NORMAL_SCORE));
        MoveClock::AddTime(CHALLENGE_PLUS_TIME);
    } else {
        MG_NumberScore::AddScore(NORMAL_SCORE);
    }
    MG_NumberScore::AddScore(int((1 - progress(s_ScoreCnt, CHALLENGE_SCORE_TIME)) * float(PLUS_SCORE)));
}

void MG016_EggCrack::showEmptyShell()
{
    if (!countTo(s_Cnt, END_ANIM_CNT)) return;

    const bool isLast = s_ClearNum >= CLEAR_NUM && !zefaGameInfo::CHK_MENU_MODE_CHALLENGE();
    moveCamera(isLast ? END_CAMERA_DATA : BASE_CAMERA_DATA, ON_BOWL_CNT);
    s_IngredMove = MG_IngredMove::Entry(s_MainObj, eINGRED_MOVE_MODE::OUT, p_IngredMoveData);
    if (isLast) ktModelAnim_Mecanim::SetTime_String(p_BowlEggs, "laugh", 0, 0, 0);
    goTo(isLast ? LAST_LOOK : MOVE_OUT);
}

void MG016_EggCrack::waitForEggGone()
{
    if ((s_CameraTask && !s_CameraTask->Get_End()) || !s_IngredMove->Get_End()) return;

    s_IngredMove->Release();
    destroy(s_MainObj);
    releaseCamera();

    SetIngred();
    s_IngredMove = MG_IngredMove::Entry(s_MainObj, eINGRED_MOVE_MODE::IN);
    goTo(MOVE_NEXT_IN);
}

void MG016_EggCrack::waitForNextEgg()
{
    if (!s_IngredMove->Get_End()) return;

    s_IngredMove->Release();
    s_ScoreCnt = 0;
    s_HitNum   = 0;
    SetCommand();
}

void MG016_EggCrack::laugh()
{
    if (countTo(s_Cnt, END_ANIM_CNT)) _GameMainCommon::GameEndInit();
}

void MG016_EggCrack::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(s_ClearNum, CLEAR_NUM)); }

// ---- What the steps share

void MG016_EggCrack::SetIngred()
{
    s_MainObj           = makeModel(Model::MAIN, s_StartPos);
    s_MainObj->angles.z = EGG_ANGLE;
    ktModelAnim_Mecanim::SetStop(playEgg(MG016_ANIM_00::INIT));
}

void MG016_EggCrack::SetCommand()
{
    s_LineCommand = ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_ModelPosRot(object, s_MainObj, p_Bowl, true);
    s_LineCommand->ktSetLineCommandTask_Camera(p_Camera);
    s_LineCommand->SetStartSpdCheck();
    s_LineCommand->SetSlowestSpd(byRank(SPD_SLOW));

    if (std::exchange(s_FirstYajiFlag, true)) s_LineCommand->ktPassLineCommandYaji(s_SpdYaji);
    else s_LineCommand->ktSetLineCommandYaji(MG_LINE_PAT_SPEED, s_SpdYaji);
    goTo(HIT_COMMAND);
}

Ref<Object> MG016_EggCrack::makeModel(Model model, vec3 place) const
{
    const Ref<Object> made = copy(s_ModelFileData[int(model)], object);
    made->setWorldPosition(place);
    return made;
}

Ref<Animator> MG016_EggCrack::playEgg(MG016_ANIM_00 state) const { return playState(s_MainObj, Model::MAIN, int(state)); }

void MG016_EggCrack::goTo(MG016_MOVE_FLAG next)
{
    s_MoveFlag         = next;
    s_Cnt              = 0;
    s_OneFrameWaitFlag = false;
}

void MG016_EggCrack::moveCamera(const MOVE_CAMERA_PARA& view, float length) { s_CameraTask = ktMoveCamera::Entry(p_Camera, view, length); }

void MG016_EggCrack::releaseCamera()
{
    if (const auto move = std::exchange(s_CameraTask, {})) move->Release();
}
