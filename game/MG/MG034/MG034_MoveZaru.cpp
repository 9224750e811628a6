/*
 * Runs the draining round. play() lets the player tip the pot frame by frame, and the stream's
 * speed together with the water that has run decides when a piece leaves. A piece that has left
 * stays in s_IngredTask until it has landed or is lost, and only a landed one counts towards the
 * goal. If pouring ends short of the goal with food still in the pot, the pot is turned over and
 * each knock frees one piece. InitSet() has to come first, as the rest reads the s_GameData it
 * picks.
 */
#include "game/MG/MG034/MG034_MoveZaru.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Shock_02.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/MG034/MG034_MoveZaru_Data.hpp"
#include "game/MG/MG034/MG034_MoveZaru_Ingred.hpp"
#include "game/MG/MG034/MG034_MoveZaru_Nabe.hpp"
#include "game/MG/MG034/MG034_MoveZaru_Sibuki.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG034_MoveZaru, inherited<MG_RoutineMain>, NOWATER_GUSHA_CNT, NOWATER_MOVE_NABE_CNT, ONE_WAVE_CNT, WAVE_DIV, BEAT_EFFECT_SIZE,
        LAST_CAMERA_ANIM_CNT, LAST_END_WAIT_CNT, KIRA_W, KIRA_H, CIRCLE_KIRA_NUM, WATER_SPD_INGRED, WATER_SPD_OVER, INGRED_OUT_WATER_NUM,
        INGRED_OUT_WATER_NUM_OVER_SPD, INGRED_OUT_WATER_NUM_LOW, WATER_LOW_RATIO, INGRED_FORCE_LOW, INGRED_FORCE_MAX, INGRED_FORCE_GOOD,
        P_NABE_BEAT, NABE_BASE_BEAT_R, BEAT_CAMERA, END_CAMERA_DATA, filled(p_FileData), p_NabeBaseModel, p_SibukiPos, p_ZaruEdgeObj,
        p_IngredPosObj, p_BeatPosObj, p_YajiPointObj, p_MeterTask, s_SmokeObj, p_BeatShockData);

// ---- Setting up

void MG034_MoveZaru::InitSet()
{
    const int variantNo = variant(int(p_FileData.size()) - 1);
    s_GameData          = p_FileData[variantNo];
    p_NabeBaseModel->setFood(s_GameData->p_InNabeModelData, s_GameData->p_MaxIngredNum);

    constexpr float   KITCHEN_SIZE = 1.2f;    // the pot that flies in is smaller
    const Ref<Object> pot          = p_NabeBaseModel->p_PotObj;
    claimItem(foodItem(variantNo), {p_NabeBaseModel->p_NabeRollCenterObj}, pot->worldPosition(), pot->angles, vec3(KITCHEN_SIZE));
}

float MG034_MoveZaru::timeLimit() const { return s_GameData->p_TimeLimit; }

void MG034_MoveZaru::setUpStart()
{
    // The first piece is measured from the full pot: isCarried() looks at the water that has run
    // out since this mark.
    s_PreOutRemainderWater = p_NabeBaseModel->WATER_RENAIBDER_MAX;
    p_MeterTask->SetMaxAndBlink(s_GameData->p_VeryGoodNum);
}

// ---- Play

Routine MG034_MoveZaru::play()
{
    p_YajiPointObj->Change(INST_IN);
    co_await playerTo([this] { return MainFunc_MoveZaru(); });
    p_YajiPointObj->Change(INST_OUT);
    stopPlay();

    // With no food left there is nothing to knock out, even when too few pieces have landed. The
    // goal is checked again below, because knocking can still reach it.
    if (!CheckVeryGood() && !isAllOut()) {
        co_await turnOver();
        co_await knockOut();
    }
    if (CheckVeryGood()) co_await LastAnimFunc();
}

void MG034_MoveZaru::stopPlay()
{
    // Stream and splash are kept up to date by Pour(), which is not called once pouring is over.
    // Without these stops they would stay as they were last shown.
    p_NabeBaseModel->stopStream();
    p_SibukiPos->Stop();
}

bool MG034_MoveZaru::CheckVeryGood() const { return s_ClearNum >= s_GameData->p_VeryGoodNum; }
bool MG034_MoveZaru::isAllOut() const { return s_IngredSetNum >= s_GameData->p_MaxIngredNum; }

// ---- Pouring

// Each frame. True: no more comes, and nothing falls.
bool MG034_MoveZaru::MainFunc_MoveZaru()
{
    const bool isEnough  = isAllOut() || CheckVeryGood();
    const bool wasTipped = p_NabeBaseModel->IsTipped();
    // Comes first, so that the speed and the remaining water read below are this frame's. Once
    // enough is out, false sends the pot back upright.
    p_NabeBaseModel->Pour(!isEnough);
    if (p_NabeBaseModel->IsTipped() != wasTipped) p_YajiPointObj->Change(wasTipped ? INST_IN_WAIT : INST_OUT);

    IngredDataListFunc();
    if (!isEnough && isCarried()) {
        const float speed = p_NabeBaseModel->speed();
        // Where the speed lies between least and greatest: at 60 it is 59 / 89 = 0.66, which makes
        // the push about 65.
        const float share =
            progress(speed - p_NabeBaseModel->WATER_SPD_LOW, p_NabeBaseModel->WATER_SPD_MAX - p_NabeBaseModel->WATER_SPD_LOW);

        // The mark moves up to now, so a frame frees one piece at most, however much water has run
        // since the last.
        s_PreOutRemainderWater = p_NabeBaseModel->remainder();
        if (speed > WATER_SPD_OVER) {
            SoundManager::playSEoneShot(SE::SE_CF1_MG088_BALLOON_TOBU);
        } else if (speed > p_NabeBaseModel->WATER_SPD_OUT) {
            SoundManager::playSE(SE::SE_KYOTSU_OTOSU_HANNYOU);
        } else {
            SoundManager::playSE(SE::SE_KYOTSU_TOBUOTO_HANYOU);
            SoundManager::playSE(SE::SE_CF1_KYOTSU_SCROLL_IDO);
        }
        drop(p_IngredPosObj->worldPosition(), {glm::mix(INGRED_FORCE_LOW, INGRED_FORCE_MAX, share), 0, 0});
    }
    // A piece dropped in this frame is already in the list, so pouring does not count as done
    // while one is in the air.
    return s_IngredTask.empty() && (isEnough || p_NabeBaseModel->IsEmpty());
}

bool MG034_MoveZaru::isCarried() const
{
    const float speed = p_NabeBaseModel->speed();
    // Water that runs too slowly still adds up, as the mark moves only when a piece goes: the
    // first frame at speed 22 frees one if 4.5 has run by then. With p_UseWaterRatio at 2 that
    // takes 9. Below a tenth of the full pot, 54 of 540, speed no longer matters, but 9 has to
    // run.
    const float water = (s_PreOutRemainderWater - p_NabeBaseModel->remainder()) / s_GameData->p_UseWaterRatio;
    return (speed > WATER_SPD_OVER && water >= INGRED_OUT_WATER_NUM_OVER_SPD) ||
           (speed >= WATER_SPD_INGRED && water >= INGRED_OUT_WATER_NUM) ||
           (p_NabeBaseModel->remainderShare() < WATER_LOW_RATIO && water >= INGRED_OUT_WATER_NUM_LOW);
}

void MG034_MoveZaru::drop(vec3 place, vec3 force)
{
    // A swimming piece goes and a falling one takes its place. s_IngredSetNum counts what has left
    // the pot, whether it lands or not.
    p_NabeBaseModel->takeFood();
    s_IngredTask.push_back(MG034_MoveZaru_Ingred::SetInit(s_GameData->p_FallModelData, m_objMainParent, place, p_ZaruEdgeObj, force));
    ++s_IngredSetNum;
}

void MG034_MoveZaru::IngredDataListFunc()
{
    // The test runs once on each piece, and one that no longer falls leaves the list at once, so a
    // landing is counted a single time. Lost pieces go uncounted.
    std::erase_if(s_IngredTask, [this](const Ref<MG034_MoveZaru_Ingred>& piece) {
        if (piece && piece->IsFalling()) return false;
        if (piece && piece->CheckOKIngred()) SetIngredInAnim();
        return true;
    });
}

void MG034_MoveZaru::SetIngredInAnim()
{
    // Smoke and the food's splash start with the first landing alone. The meter below already gets
    // the raised count.
    if (s_ClearNum++ == 0) {
        s_SmokeObj->SetStart();
        p_SibukiPos->SetFood();
    }
    p_MeterTask->Set(s_ClearNum, 2);
    SoundManager::playSEOnePitch(s_GameData->p_SoundType, _GameMainCommon::climb());
}

// ---- What sticks in the pot

Routine MG034_MoveZaru::turnOver()
{
    SoundManager::playSE(SE::SE_KYOTSU_OTOSU_HANNYOU);
    markMishap(p_NabeBaseModel->p_PotObj);
    co_await frames(NOWATER_GUSHA_CNT);

    ktMoveCamera::Entry_Kill(p_Camera, BEAT_CAMERA, NOWATER_MOVE_NABE_CNT);
    const vec3  from = p_NabeBaseModel->object->position;
    const float turn = p_NabeBaseModel->GetR();
    for (float count = 0, share = 0; share < 1; co_await nextFrame()) {
        countTo(count, NOWATER_MOVE_NABE_CNT);
        // Worked out after counting, so the last pass has a share of 1 and leaves the pot exactly
        // at its place and angle for knocking.
        share                             = progress(count, NOWATER_MOVE_NABE_CNT);
        p_NabeBaseModel->object->position = glm::mix(from, P_NABE_BEAT, share);
        p_NabeBaseModel->SetR(glm::mix(turn, NABE_BASE_BEAT_R, share));
    }
}

Routine MG034_MoveZaru::bob()
{
    constexpr float HEIGHT = 0.6f, FRAMES = 100;
    for (float count = 0; m_bBeat; co_await nextFrame()) {
        countRound(count, FRAMES);
        // Set from the fixed place each time instead of added to the last one, so the pot does not
        // drift.
        p_NabeBaseModel->object->position = P_NABE_BEAT + vec3(0, HEIGHT * fullWave(count / FRAMES), 0);
    }
}

Routine MG034_MoveZaru::knockOut()
{
    loadGuide(MG_LINE_PAT_TOUCH);
    s_YajiData->Line_MdlPos(p_BeatPosObj, MG_LINE_PAT_TOUCH);
    // The loop in bob() ends when this is false, so it has to be set before bob() starts.
    m_bBeat = true;
    run(this, bob());

    while (!isAllOut() && !CheckVeryGood()) {
        co_await playerTo([this] {
            IngredDataListFunc();
            return CheckVeryGood() || p_NabeBaseModel->IsKnocked();
        });
        // While a knock is awaited, a piece still in the air can land and reach the goal. Then no
        // further one is dropped.
        if (CheckVeryGood()) break;

        drop(p_BeatPosObj->worldPosition(), {0, -INGRED_FORCE_GOOD, 0});
        SoundManager::playSE(SE::SE_PAN_KIJI_TATAKU);
        SoundManager::playSE(SE::SE_KYOTSU_OTOSU_BECHA);
        task_ModelWarning::EntryPlay(p_NabeBaseModel->p_NabeRollCenterObj, {WAVE_DIV, 0, 0}, ONE_WAVE_CNT);
        eff_EF_Shock_02::SetInit(p_BeatShockData, m_objMainParent2D, seenAt(p_BeatPosObj), vec3(BEAT_EFFECT_SIZE));
        s_YajiData->Change(INST_OUT_IN_WAIT);
        co_await nextFrame();
    }
    s_YajiData->Change(INST_OUT);
    m_bBeat = false;
    // Pieces may still be falling. play() checks the goal right after this, so they have to be
    // counted first.
    co_await until([this] {
        IngredDataListFunc();
        return s_IngredTask.empty();
    });
}

// ---- The last look at what was drained

Routine MG034_MoveZaru::LastAnimFunc()
{
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, LAST_CAMERA_ANIM_CNT);
    MG_IngredMove::Entry(p_NabeBaseModel->object, eINGRED_MOVE_MODE::OUT, {}, -MG_IngredMove::MOVE_WIDTH)->SetAutoKill();
    co_await frames(LAST_CAMERA_ANIM_CNT);
    const auto twinkles   = sparkle(KIRA_W, KIRA_H);
    // The twinkles get as many frames as the wait below.
    twinkles->m_fMaxFrame = LAST_END_WAIT_CNT;
    twinkles->m_iMaxApp   = CIRCLE_KIRA_NUM;
    co_await frames(LAST_END_WAIT_CNT);
}
