/*
 * Takes one ball from raw through ready to turned, spoilt or burnt. work is its step for each
 * frame: it bakes, follows a stroke, or leaves the ball to the routine in s_Running. s_KogeCnt
 * serves twice, first up to readiness and then, from 0 again, up to burning. A routine that
 * settles the ball's fate clears s_IsBaking at its start, which stops work, and sets s_IsEnded
 * when its show is over. SetInit must come first, as it sets the time of readiness and makes the
 * smoke.
 */
#include "game/MG/MG207/MG207_MakeTakoyaki_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG341/MG341_TakoyakiIn_Pick.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInput.hpp"
#include "game/tasks/Counting.hpp"

#include <cmath>

CONTENT(MG207_MakeTakoyaki_Ingred, STATUS_OK_START_CNT_MIN, STATUS_OK_START_CNT_DIV, filled(KOGE_CNT, 3), NG_END_WAIT_CNT, ROLL_CNT,
        TOUCH_RADIUS, LEAN, HOP, p_BodyObj, p_RawObj, p_ReadyObj, p_BaseIngredObj, p_FirstNGIngredObj, p_NGIngredObj, p_KogeObj, p_ArmObj,
        p_Scorch);

using enum MG207_INGRED_STATUS;

void MG207_MakeTakoyaki_Ingred::SetInit(int in_OrderNo)
{
    // The first ball needs 300 frames, the second 480, and the ninth 300 + 8 * 180 = 1740.
    s_OKStartCntMax = STATUS_OK_START_CNT_MIN + STATUS_OK_START_CNT_DIV * float(in_OrderNo);
    s_SmokeTask     = eff_PT_MGNormalSmoke::Entry(eff_PT_MGNormalSmoke::Load(), object, p_BodyObj->position,
                                                  _EFF_MG_NORMAL_SMOKE_MODE::_ONLY_SINGLE_SMOKE);
    s_SmokeTask->SetAppImmediately();
}

void MG207_MakeTakoyaki_Ingred::work(float heat)
{
    if (!s_IsBaking) return;
    // Reached only in the leap of turnEarly, since the other routines have ended the baking. If
    // the count passes readiness in the air, bake notices after the landing.
    if (s_Running) {    // it bakes on while it leaps
        s_KogeCnt += ktSysDef::ktCOUNT_UP() * heat;
        return;
    }
    if (!ktInput::IsTpDat(0)) s_NeedsNewTouch = false;
    // A ball that is held, but whose stroke is not complete, bakes on and can burn under the
    // finger.
    if (!s_Held || !RollCommandFunc()) return bake(heat);

    // Levels the ball before turnOver starts, and frees the finger for another one.
    letGo();
    MG341_TakoyakiIn_Pick::SetInit(object->parent());
    SoundManager::playSEone(SE::SE_KYOTSU_FRYING_PAN_KAESU);
    if (s_StatusFlag == OK) s_Running = run(this, turnWell());
    else if (!std::exchange(s_FirtsNGFlag, true)) s_Running = run(this, turnEarly());
    else s_Running = run(this, spoil());
}

// ---- The stroke: over the ball's middle and back, without leaving the ball

bool MG207_MakeTakoyaki_Ingred::takeTouch()
{
    if (!s_IsBaking || s_Running || s_NeedsNewTouch || !ktInput::IsTpDat(0)) return false;

    const vec3 away = MG_Main::touchedAt(p_BodyObj->worldPosition()) - p_BodyObj->worldPosition();
    // A square, not a circle: (4, 4) from the middle is a hit, while 5 along either axis is not.
    s_Held          = std::max(std::abs(away.x), std::abs(away.z)) < TOUCH_RADIUS;
    s_StartsUp      = away.z < 0;
    s_HasCrossed    = false;
    if (s_Held) SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    return s_Held;
}

bool MG207_MakeTakoyaki_Ingred::RollCommandFunc()
{
    const vec3 away = MG_Main::touchedAt(p_BodyObj->worldPosition()) - p_BodyObj->worldPosition();
    // The stroke ends when the finger lifts or strays too far sideways. Along z the distance is
    // merely clamped, for the lean.
    if (!ktInput::IsTpDat(0) || std::abs(away.x) > TOUCH_RADIUS) {
        letGo();
        return false;
    }
    const bool isUp   = away.z < 0;
    // At (2, -3) from the middle the ball leans by -27 about x and -18 about z; about x it stops
    // at 45.
    p_BodyObj->angles = vec3(std::clamp(away.z, -TOUCH_RADIUS, TOUCH_RADIUS), 0, -away.x) * LEAN;
    if (isUp != s_StartsUp) s_HasCrossed = true;
    // Begun at z = -3, a stroke crosses at z = 1 and is complete back at z = -1.
    return s_HasCrossed && isUp == s_StartsUp;
}

void MG207_MakeTakoyaki_Ingred::letGo()
{
    s_Held            = false;
    p_BodyObj->angles = vec3(0);
}

// ---- Baking

void MG207_MakeTakoyaki_Ingred::bake(float heat)
{
    constexpr float RISES_FROM = 0.8f, SCORCHED = 0.5f;

    // Heat speeds up the raw phase only. The time until it burns is the same whatever the others
    // do.
    s_KogeCnt += ktSysDef::ktCOUNT_UP() * (s_StatusFlag == NAMA ? heat : 1);
    if (s_StatusFlag == NAMA) {
        p_RawObj->scale.y = glm::mix(RISES_FROM, 1.f, progress(s_KogeCnt, s_OKStartCntMax));
        if (s_KogeCnt < s_OKStartCntMax) return;

        // Starts the second phase at 0, and drops what was counted beyond readiness.
        s_KogeCnt       = 0;
        s_StatusFlag    = OK;
        // A finger that has rested here since an early turn may now begin a stroke without
        // lifting.
        s_NeedsNewTouch = false;
        showOnly(p_ReadyObj);
        springBack(p_BodyObj, SWOLLEN);
        SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_CHU);
        return;
    }
    const float burns = MG_Main::byRank(KOGE_CNT);
    // With 180 frames to burn, the warning comes at 90, once, and makes isLate true. The scorch
    // then grows from 0 to 0.25 at 135 and 0.5 at 180.
    if (s_KogeCnt >= burns / 2 && !std::exchange(s_YajiInFlag, true)) s_SmokeTask->SetPreScorch();
    p_Scorch->m_fAmount = SCORCHED * progress(std::max(s_KogeCnt - burns / 2, 0.f), burns / 2);
    if (s_KogeCnt >= burns) s_Running = run(this, burn());
}

// ---- What becomes of it

Routine MG207_MakeTakoyaki_Ingred::turnWell()
{
    // Cleared before the leap, so isReady is false at once and neither arrow nor heat waits for
    // the landing. s_IsEnded follows after it, which keeps play going until then.
    s_IsBaking = false;
    s_IsTurned = true;
    s_SmokeTask->SetNormal();
    MG_Main::markRight(object);
    MG_Count::plusMgCnt();
    p_Scorch->m_fAmount = 0;
    co_await turnOver(p_BaseIngredObj);
    s_IsEnded = true;
}

// It still runs, and closes again while it bakes on.
Routine MG207_MakeTakoyaki_Ingred::turnEarly()
{
    // The finger is still down from this stroke. Without the flag it could begin the next one on
    // landing, and spoil the ball.
    s_NeedsNewTouch = true;
    SoundManager::playSEone(SE::ZEFA4_MGCOM_FUKU);
    co_await turnOver(p_FirstNGIngredObj);
}

// Once more, and it falls apart. The octopus waves goodbye.
Routine MG207_MakeTakoyaki_Ingred::spoil()
{
    constexpr float WAVE = 25, PERIOD = 20;    // degrees, frames

    s_IsBaking = false;
    MG_Main::markWrong(object);
    MG_Count::missMgCnt();
    co_await turnOver(p_NGIngredObj);
    p_ArmObj->setActive(true);
    springBack(p_ArmObj, {1, 0.1f, 1});
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    // 60 frames at 20 a wave: the arm swings three times, 25 degrees to each side.
    for (float count = 0; !countTo(count, NG_END_WAIT_CNT); co_await nextFrame()) p_ArmObj->angles.z = WAVE * fullWave(count / PERIOD);
    s_IsEnded = true;
}

// It coughs.
Routine MG207_MakeTakoyaki_Ingred::burn()
{
    constexpr int COUGHS = 3;

    s_IsBaking   = false;
    s_StatusFlag = KOGE;
    // It may burn while held; bakeAll offers no touch to the others until this one is let go.
    letGo();
    p_Scorch->m_fAmount = 0;
    showOnly(p_KogeObj);
    SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
    MG_Main::markWrong(object);
    MG_Count::missMgCnt();
    for (int cough = 0; cough < COUGHS; ++cough) {
        s_SmokeTask->SetScorch();
        springBack(p_BodyObj, SQUASHED);
        co_await frames(NG_END_WAIT_CNT / COUGHS);
    }
    s_SmokeTask->SetStop();
    s_IsEnded = true;
}

Routine MG207_MakeTakoyaki_Ingred::turnOver(Ref<Object> look)
{
    // Kept so that the hop starts from this height and ends on it exactly.
    const float foot = p_BodyObj->position.y;
    for (float count = 0; !countTo(count, ROLL_CNT); co_await nextFrame()) {
        const float share     = progress(count, ROLL_CNT);
        p_BodyObj->angles.x   = -360 * eased(Ease::SINE_IN_OUT, share);
        p_BodyObj->position.y = foot + HOP * halfWave(share);
        // The look changes past the middle of the turn. Repeating the call in later frames alters
        // nothing.
        if (share > 0.5f) showOnly(look);
    }
    p_BodyObj->angles     = vec3(0);
    p_BodyObj->position.y = foot;
    springBack(p_BodyObj, SQUASHED);
}

void MG207_MakeTakoyaki_Ingred::showOnly(Ref<Object> look)
{
    // The arm is not among the looks, so spoil shows it separately.
    for (const Ref<Object>& each : {p_RawObj, p_ReadyObj, p_BaseIngredObj, p_FirstNGIngredObj, p_NGIngredObj, p_KogeObj})
        each->setActive(each == look);
}
