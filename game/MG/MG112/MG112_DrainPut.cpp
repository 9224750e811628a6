/*
 * Runs a pouring game in which the cup fills later than the bowl pours. play() takes the cups one
 * by one, while holdBowl() runs beside it, turning the bowl after the finger and pouring by the
 * angle it has reached. s_InWaterNumAll counts what has left the bowl and decides what is too
 * much; s_InWaterNum counts what has landed and moves the surface. Through m_bInput and
 * m_bSpilling the cup's course tells the bowl's loop what to do. Both need a cup in s_GameData, so
 * opening() brings the first.
 */
#include "game/MG/MG112/MG112_DrainPut.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_bowl.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG112_DrainPut_Data, p_TimeLimit, p_BowlIngredData, p_MainIngredData, p_SpillData, filled(p_GuideData, 3), p_FaceData,
        p_StartFallIngred, p_WaterColor, p_MaxPlusAnimFrame, p_WaterPower_OK_Ratio, DEPTH, BOTTOM_SIZE, READY_SIZE);
CONTENT(MG112_DrainPut, inherited<MG_RoutineMain>, NABE_MOVE_R_MIN, NABE_MOVE_R_WATER_START, NABE_MOVE_R_MAX, NAME_MOVE_R_SPD,
        WATER_POWER_CHANGE_SPD, WATER_POWER_LEAST, WATER_FALL_CNT, INGRED_OK_ANIM_FRAME, INGRED_NG_ANIM_FRAME, PRE_INGRED_FALL_CNT,
        P_Y_FALL_START, END_WAIT_CNT, WATER_SIZE_LOW, WATER_SIZE_MAX, END_CAMERA_DATA, READY_POS, READY_DIV, READY_BEHIND,
        filled(p_FileData), p_ItemRoll, p_Bowl, p_BowlIngred, p_WaterPos, p_TouchEndPos);

// ---- Setting up

void MG112_DrainPut::InitSet()
{
    const int variantNo = variant(int(p_FileData.size()) - 1);
    m_resCup            = p_FileData[variantNo];
    loadGuide(MG_LINE_PAT_DRAG);
    copy(m_resCup->p_BowlIngredData, p_BowlIngred);
    p_Bowl->need<tool_bowl>()->SetBowl_ColliderActive(true);

    claimItem(foodItem(variantNo), {p_Bowl}, p_Bowl->worldPosition());
    setQuota(CLEAR_MAX);
}

Routine MG112_DrainPut::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await bringCup();
}

// A fresh one slides in. In some, something falls first.
Routine MG112_DrainPut::bringCup()
{
    constexpr float FRAMES = 20;

    s_GameData   = copy(m_resCup, object);
    s_InWaterNum = s_InWaterNumAll = 0;
    // Needs the new cup in s_GameData and both totals at zero; adding nothing then hides the
    // surface and shows the first guide.
    PlusWaterInNum(0);
    s_GameData->p_SpillData->setActive(false);
    const Ref<Object> fallen = s_GameData->p_StartFallIngred;
    if (fallen) fallen->setActive(false);

    const auto slide = MG_IngredMove::Entry(s_GameData->object, eINGRED_MOVE_MODE::IN, {}, MG_IngredMove::MOVE_WIDTH, 0, FRAMES);
    co_await until([slide] { return slide->Get_End(); });
    slide->Release();
    if (!fallen) co_return;

    const vec3 place = fallen->position;
    fallen->setActive(true);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    for (float count = 0; !countTo(count, PRE_INGRED_FALL_CNT); co_await nextFrame())
        fallen->position.y = glm::mix(P_Y_FALL_START, place.y, count / PRE_INGRED_FALL_CNT);
    fallen->position = place;
    SoundManager::playSEone(SE::SE_TAMAGOWARI_BUTSUKERU);
    springBack(fallen, SQUASHED * fallen->scale, fallen->scale);
}

// ---- Play

Routine MG112_DrainPut::play()
{
    run(this, holdBowl());
    for (;;) {
        m_bInput = true;
        s_YajiData->Line360_MdlPos_3D(p_Bowl, MG_LINE_PAT_DRAG, {270, 180, 0});
        // Reaching the line is not enough while more is falling. With 3.1 landed and 3.2 poured it
        // waits for the rest, and the cup is good; with 3.4 poured the line alone ends it.
        co_await playerTo([this] { return isFull() && (m_Portions.empty() || s_InWaterNumAll >= INGRED_NG_ANIM_FRAME); });
        m_bInput    = false;
        // Set before anything waits, or holdBowl() would find the input gone and raise a bowl that
        // has to go on pouring.
        m_bSpilling = s_InWaterNumAll >= INGRED_NG_ANIM_FRAME;
        s_YajiData->Change(INST_OUT);
        co_await endCup(!m_bSpilling);
        if (s_ClearNum == CLEAR_MAX) break;
        co_await bringCup();
    }
    MG_IngredMove::Entry(p_ItemRoll->parent(), eINGRED_MOVE_MODE::OUT, {}, -MG_IngredMove::MOVE_WIDTH)
        ->SetAutoKill();    // not past the full cups
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 40);
    co_await frames(40);
    sparkle();
    co_await frames(60);
}

// ---- The bowl hangs on its rim, and swings back when nobody holds it

Routine MG112_DrainPut::holdBowl()
{
    for (;; co_await nextFrame()) {
        if (ktSystem::GetPause()) continue;           // there a held finger seems to be lifted
        if (!m_bSpilling || !s_WaterInFlag) tip();    // over a cup that runs over it goes on pouring
        // Also runs without input, because portions in the air still have to land and the stream
        // has to die down.
        pour();
    }
}

// The finger's direction from there. Counter-clockwise tips it over.
float MG112_DrainPut::GetTouchAngle() const
{
    const auto  onScreen = [](Ref<Object> thing) { return vec2(ktModel_Matrix::Get_ScreenTranse(thing, true)); };
    const vec2  rim      = onScreen(p_ItemRoll);
    const vec2  way      = vec2(ktInput::GetTpDat().m_vec3Touch) - rim;
    // Close to the rim a small slip makes a large angle, so it counts for less there: half at the
    // rim itself, 0.625 at half the distance to p_TouchEndPos, all of it from that point outwards.
    const float share    = std::min(glm::length(way) / glm::distance(onScreen(p_TouchEndPos), rim), 1.f);
    return glm::degrees(std::atan2(way.y, way.x)) * (0.5f + 0.5f * share * share);
}

void MG112_DrainPut::tip()
{
    constexpr float FULL_TURN = 90;

    float target = NABE_MOVE_R_MIN;
    if (!m_bInput || !ktInput::IsTpDat(0)) {
        if (std::exchange(m_bHeld, false)) {
            SoundManager::playSEone(SE::SE_JYOUCHU_SOZAI_OKU);
            SoundManager::playSEone(SE::SE_KIJI_NOBASU);
            if (m_bInput) s_YajiData->Change(INST_IN_WAIT);
        }
    } else if (m_bHeld) {
        // The remainder keeps the step from 180 to -180 from making a jump. Far out, from 170 to
        // -175 is a turn of 15, a sixth of FULL_TURN, and the target is 345. Turning the other way
        // leaves the bowl upright.
        const float turned = std::remainder(GetTouchAngle() - s_StartTouchAngle, 360.f) / FULL_TURN;
        target             = glm::mix(NABE_MOVE_R_MIN, NABE_MOVE_R_MAX, std::clamp(turned, 0.f, 1.f));
    } else if (ktCommon::chkTPcell_Camera(p_Bowl, p_Camera)) {
        m_bHeld           = true;
        s_StartTouchAngle = GetTouchAngle();
        s_YajiData->Change(INST_OUT);
        SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
        SoundManager::playSEone(SE::SE_JYOUCHU_SOZAI_MOTU);
    }

    float       angle = float(p_ItemRoll->angles.z);
    const float step  = NAME_MOVE_R_SPD * ktSysDef::ktCOUNT_UP();
    // A bowl read at 0 counts as upright at 360, so the way to 270 has no gap. At 5 degrees a
    // frame that way takes at least 18 frames.
    if (angle < 180) angle += 360;
    p_ItemRoll->angles.z = std::clamp(target, angle - step, angle + step);
}

void MG112_DrainPut::pour()
{
    float angle = float(p_ItemRoll->angles.z);
    if (angle < 180) angle += 360;
    // Nothing runs from upright to 310; at 290 the power is 0.5, at 270 it is 1. s_NowWaterPower
    // follows by at most 0.05 a frame, so the stream outlasts the tilt for a while.
    const float power = std::clamp((NABE_MOVE_R_WATER_START - angle) / (NABE_MOVE_R_WATER_START - NABE_MOVE_R_MAX), 0.f, 1.f);
    const float step  = WATER_POWER_CHANGE_SPD * ktSysDef::ktCOUNT_UP();
    s_NowWaterPower   = std::clamp(power, s_NowWaterPower - step, s_NowWaterPower + step);

    // For each degree: it runs to the lip, and would stick out of the bowl if it did not shrink.
    constexpr float LEANS = 0.45f, SHRINKS = 0.004f, RUNS = 0.06f;
    // Measured from upright each time, so nothing adds up: at 90 degrees the contents lean 40.5,
    // shift 5.4 and keep 0.64 of their size.
    const float     tipped   = NABE_MOVE_R_MIN - angle;
    p_BowlIngred->angles.z   = LEANS * tipped;
    p_BowlIngred->position.x = RUNS * tipped;
    p_BowlIngred->scale      = vec3(1 - SHRINKS * tipped);

    const bool runs = s_NowWaterPower >= WATER_POWER_LEAST;
    if (runs != std::exchange(s_WaterInFlag, runs)) {
        if (runs) {
            s_WaterObj = effPT_Water_EX::Entry(effPT_Water_EX::Load(eEFF_WATER_TYPE::_00_00), p_WaterPos, eEFF_WATER_TYPE::_00_00,
                                               s_GameData->p_WaterColor, eEFF_WATER_MOVE_PAT::DEF, vec3(0), false);
            SoundManager::playLoopSE(SE::SE_KYOTSU_WINE_SOSOGU);
        } else {
            s_WaterObj->need<effPT_Water_EX>()->SetStopRelease();
            SoundManager::stopSE(SE::SE_KYOTSU_WINE_SOSOGU, 0.1f);
        }
    }
    if (runs) ktParticle::SetScaleAll(s_WaterObj, glm::mix(WATER_SIZE_LOW, WATER_SIZE_MAX, s_NowWaterPower));

    if (runs && m_bInput) {
        // Goes by what is poured, not by what has landed. Past 3.1, full power gives 0.04 a frame
        // instead of 0.2, which leaves about 7 frames to stop before 3.4.
        const float share  = s_InWaterNumAll >= INGRED_OK_ANIM_FRAME ? s_GameData->p_WaterPower_OK_Ratio : 1;
        const float amount = s_NowWaterPower * share * s_GameData->p_MaxPlusAnimFrame * ktSysDef::ktCOUNT_UP();
        // This total grows at once, the level 30 frames later. At full power 3.1 is poured in 16
        // frames, before any of it lands.
        s_InWaterNumAll += amount;
        m_Portions.push_back({0, amount});
    }
    for (auto& portion : m_Portions)
        if (countTo(portion.s_Cnt, WATER_FALL_CNT)) PlusWaterInNum(std::exchange(portion.s_PlusWaterNum, 0.f));
    // Landed portions were set to 0 above and go here, after the loop, so the list does not change
    // while it is walked.
    std::erase_if(m_Portions, [](const auto& portion) { return portion.s_PlusWaterNum == 0; });
}

void MG112_DrainPut::PlusWaterInNum(float amount)
{
    s_InWaterNum += amount;
    const float       level   = s_InWaterNum / INGRED_OK_ANIM_FRAME;
    const Ref<Object> surface = s_GameData->p_MainIngredData;
    surface->setActive(level > 0);
    // With 1.55 landed the surface lies 2.5 below the line at 0.875 of its size. Past the line it
    // still rises, but grows no wider.
    surface->position.y = s_GameData->DEPTH * (level - 1);
    surface->scale      = vec3(glm::mix(s_GameData->BOTTOM_SIZE, 1.f, std::min(level, 1.f)));
    showLine();
}

void MG112_DrainPut::showLine() const
{
    // Too much is tested first and by what is poured, so it shows while the excess is still
    // falling; reached waits for the landing.
    const int state = s_InWaterNumAll >= INGRED_NG_ANIM_FRAME ? 2 : isFull() ? 1 : 0;
    for (int i = 0; i < std::ssize(s_GameData->p_GuideData); ++i) s_GameData->p_GuideData[i]->setActive(i == state);
}

// ---- Full, or too full

// A full one joins the others. One that runs over wobbles, and leaves a trail of its own.
Routine MG112_DrainPut::endCup(bool isFull)
{
    constexpr float HEIGHT = 10, FRAMES = 24;

    const Ref<Object> cup = s_GameData->object;
    if (!isFull) {
        s_GameData->p_SpillData->setActive(true);
        springBack(s_GameData->p_SpillData, vec3(1, 0.2f, 1));
        const auto mark = markMishap(cup);
        co_await until([mark] { return !mark; });
        // From here tip() may raise the bowl, as there is no input. The portions are dropped after
        // the stream has stopped, or they would land in the next cup. s_ClearNum stays, so play()
        // brings another.
        m_bSpilling = false;
        co_await until([this] { return !s_WaterInFlag; });
        m_Portions.clear();
        SoundManager::playSEone(SE::SE_JYOUCHU_CANCEL);
        MG_IngredMove::Entry(cup, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
        co_return;
    }
    MG_Count::plusMgCnt();
    markRight(cup);
    for (const Ref<Object>& line : s_GameData->p_GuideData) line->setActive(false);
    s_GameData->p_FaceData->setActive(true);
    springBack(cup, SQUASHED);
    co_await frames(END_WAIT_CNT);

    // Takes the number before it goes up: by default cup 0 lands at x 16.4, z -15, cup 1 at 8.2,
    // -27, cup 2 at 0, -15.
    const vec3 place = READY_POS + float(s_ClearNum) * READY_DIV + float(s_ClearNum % 2) * READY_BEHIND;
    const auto hop   = task_ModelCircleJump::Entry(cup, place, HEIGHT, FRAMES);
    ++s_ClearNum;
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    m_objReady.push_back(cup);
    for (const Ref<Object>& ready : m_objReady) springBack(ready, SQUASHED * s_GameData->READY_SIZE, vec3(s_GameData->READY_SIZE));
}
