/*
 * Takes one piece through its life as a chain of routines. func_Cook drops it in, sinks and cooks
 * it and passes on to func_Bob, which ends in func_Burn when too much time has gone by. A tap
 * stops the chain held in s_Running and starts another: func_Dive, which leads back to func_Bob,
 * or func_JumpOut, which ends on the tray. The routines set s_MoveFlag as they go, and the Check
 * methods answer from it whether the piece can be tapped, is moving or has ended.
 */
#include "game/MG/MG022/MG022_Ageru3_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/potSplash.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG022/MG022_Ageru3_Pad.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(MG022_Ageru3_Ingred, FALL_CNT, FALL_WATER_CNT, AGE_PRE_OK_CNT_MIN, AGE_PRE_OK_CNT_MAX, AGE_OK_CNT, AGE_OK_ANIM_UP_CNT,
        AGE_OK_ANIM_DOWN_CNT, AGE_NG_CNT, RETURN_SPD, KOGE_OUT_CNT, OK_JUNP_CNT, DIV_Y_LAST_JUNP, p_WaterY, p_OKPosY, p_BottomY, p_BodyObj,
        p_BaseIngredObj, p_OKIngredObj, p_NGIngredObj, p_BubbleObj, filled(p_Colors, 2), p_FatBubble);

void MG022_Ageru3_Ingred::SetInit(Ref<Object> pot, vec3 place, bool isGuided, eEFF_SIBUKI_COLOR splash)
{
    s_Guided      = isGuided;
    s_SibukiColor = splash;
    // Comes before func_Cook, whose place and heights are in the pot's space.
    object->setParent(pot);
    s_Running = run(this, func_Cook(place));
}

// Derived anew in each frame, so no routine has to hide the bubbles when the piece sinks, burns or
// is tapped.
void MG022_Ageru3_Ingred::frame() { p_BubbleObj->setActive(CheckGoodTiming()); }

// ---- Into the pot

Routine MG022_Ageru3_Ingred::func_Cook(vec3 place)
{
    constexpr float HEIGHT = 12, HOP = 0.5f;

    s_MoveFlag = MOVE::FALL;
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    co_await jumpTo({place.x, p_WaterY, place.z}, HEIGHT, FALL_CNT);
    potSplash(object->parent(), object->position, s_SibukiColor);
    co_await func_Sink();

    // Only from here can it be tapped. As s_OKFlag is not yet set, such a tap makes it dive.
    s_MoveFlag = MOVE::MAIN;
    co_await frames(randomFloat(AGE_PRE_OK_CNT_MIN, AGE_PRE_OK_CNT_MAX));
    for (float count = 0; !countTo(count, AGE_OK_CNT); co_await nextFrame()) {
        const float share  = count / AGE_OK_CNT;
        // For a wave that peaks at 1, HOP takes it half the way up: from 1.8 towards 7.2 that is
        // 4.5, still under the p_OKPosY of 5.2.
        object->position.y = glm::mix(p_BottomY, p_WaterY, HOP * halfWave(share));
        showLook(p_BodyObj, p_Colors, share);
    }
    co_await func_Bob(0);
}

Routine MG022_Ageru3_Ingred::jumpTo(vec3 place, float height, float length)
{
    const vec3 from = object->position;
    for (float count = 0;; co_await nextFrame()) {
        // Arrival is noted first and acted on last, so that the final position is still set before
        // the routine ends.
        const bool  hasArrived = countTo(count, length);
        const float share      = progress(count, length);
        object->position       = glm::mix(from, place, share) + vec3(0, height * halfWave(share), 0);
        // One whole turn over the jump; -360 degrees looks the same as 0, so nothing has to be set
        // back.
        p_BodyObj->angles.x    = -360 * share;
        if (hasArrived) co_return;
    }
}

Routine MG022_Ageru3_Ingred::func_Sink()
{
    constexpr float SWAY = 0.5f, SWAYS = 2;

    const vec3 from = object->position;
    for (float count = 0;; co_await nextFrame()) {
        const bool  hasArrived = countTo(count, FALL_WATER_CNT);
        const float share      = progress(count, FALL_WATER_CNT);
        // The sway is added to the starting x and not to the current one, so it cannot pile up.
        object->position       = {from.x + SWAY * fullWave(SWAYS * share), glm::mix(from.y, p_BottomY, share), from.z};
        if (hasArrived) co_return;
    }
}

// ---- Done: up and down, until it has been too long

Routine MG022_Ageru3_Ingred::func_Bob(float wait)
{
    // The look changes only once, however often the piece dives. One that was tapped while raw
    // skips the rest of func_Cook and becomes done here.
    if (!std::exchange(s_OKFlag, true)) {
        showLook(p_BodyObj, {vec4(1), vec4(1)}, 0);
        showOnly(p_OKIngredObj);
        springBack(p_BodyObj, SWOLLEN);
    }
    bool hasRisen = false;    // it shoots up the first time
    for (float count = 0, waited = 0; !isBurnt(); co_await nextFrame()) {
        // The loop's condition is still asked during this wait, so lying at the bottom counts
        // towards burning as well.
        if (!countTo(waited, wait)) continue;
        countRound(count, AGE_OK_ANIM_UP_CNT + AGE_OK_ANIM_DOWN_CNT);
        const bool  isRising = count < AGE_OK_ANIM_UP_CNT;
        // With 50 up and 90 down, a count of 25 gives 0.5 on the way up, and 95 gives 1 - 45 / 90,
        // again 0.5, on the way down.
        const float share    = isRising ? count / AGE_OK_ANIM_UP_CNT : 1 - (count - AGE_OK_ANIM_UP_CNT) / AGE_OK_ANIM_DOWN_CNT;
        // Stays true from the first way down. The flag is local, so after a dive the piece shoots
        // up once more.
        hasRisen |= !isRising;
        object->position.y = glm::mix(p_BottomY, p_WaterY, eased(hasRisen ? Ease::SINE_IN_OUT : Ease::SINE_OUT, share));
    }
    co_await func_Burn();
}

// Asked in each frame since it is done, or has been frightened.
bool MG022_Ageru3_Ingred::isBurnt()
{
    // Each call adds time, so it may be asked only once a frame. The count is not set back by a
    // dive: 620 is the sum over all bobbing and diving, and it stands still when the game is not
    // playing.
    if (!s_Guided && MG_Main::isPlaying()) s_KogeCnt += ktSysDef::ktCOUNT_UP();
    return s_KogeCnt >= AGE_NG_CNT;
}

Routine MG022_Ageru3_Ingred::func_Burn()
{
    constexpr vec2 BESIDE{0, 75};    // pixels: what has become of it is to be seen

    // Set first, so that it can no longer be tapped. Its place in the ring stays taken until NONE
    // below.
    s_MoveFlag = MOVE::KOGE_OUT;
    showOnly(p_NGIngredObj);
    springBack(p_BodyObj, SQUASHED);
    MG_Main::markWrong(object, BESIDE);
    MG_Count::missMgCnt();
    // The burnt look is shown for 30 frames, then fades for another 30.
    co_await frames(KOGE_OUT_CNT);
    task_CellFade::EntryTask_Kill(p_BodyObj, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, KOGE_OUT_CNT);
    co_await frames(KOGE_OUT_CNT);
    object->setActive(false);
    s_MoveFlag = MOVE::NONE;
}

// ---- Tapped too early or too deep: it takes fright, and lets a fat bubble go

void MG022_Ageru3_Ingred::SetNGTouchFunc()
{
    // Otherwise the old routine and the dive would both move the piece. The fat bubble is not kept
    // in s_Running, so a later tap leaves it alone.
    s_Running.stop();
    s_Running = run(this, func_Dive());
    run(this, func_FatBubble());
}

Routine MG022_Ageru3_Ingred::func_Dive()
{
    s_MoveFlag = MOVE::NG_RETURN;
    springBack(p_BodyObj, SQUASHED);
    // RETURN_SPD is negative, and max stops the piece at the bottom: from 7.2 to 1.8 at 0.2 a
    // frame takes about 27 frames. If it burns on the way, func_Bob goes straight on to func_Burn.
    for (; object->position.y > p_BottomY && !isBurnt(); co_await nextFrame())
        object->position.y = std::max(object->position.y + RETURN_SPD * ktSysDef::ktCOUNT_UP(), p_BottomY);
    s_MoveFlag = MOVE::MAIN;
    co_await func_Bob(AGE_PRE_OK_CNT_MIN);
}

Routine MG022_Ageru3_Ingred::func_FatBubble()
{
    constexpr float RISE_SECONDS = 0.6f, SIZE = 0.95f, ABOVE = 2;

    const Ref<Object> bubble = copy(p_FatBubble, object->parent(), object->position);
    bubble->scale            = vec3(0.1f);
    scaleTo(bubble, vec3(SIZE), RISE_SECONDS, Ease::SINE_OUT);
    moveTo(bubble, {KEEP, p_WaterY + ABOVE, KEEP}, RISE_SECONDS, Ease::SINE_IN);
    // As long as both moves above, so that it bursts at its highest point.
    co_await seconds(RISE_SECONDS);
    potSplash(bubble->parent(), bubble->position, s_SibukiColor);
    destroy(bubble);
}

// ---- Tapped in time: out of the pot

void MG022_Ageru3_Ingred::SetOKTouchFunc(Ref<MG022_Ageru3_Pad> pad, vec3 place)
{
    // Bobbing would go on setting the height while the piece jumps.
    s_Running.stop();
    s_Running = run(this, func_JumpOut(pad, place));
}

Routine MG022_Ageru3_Ingred::func_JumpOut(Ref<MG022_Ageru3_Pad> pad, vec3 place)
{
    s_MoveFlag = MOVE::OK_JUNP;
    // The splash needs the pot as parent, so it comes before the change to the tray, in whose
    // space the place is given.
    potSplash(object->parent(), object->position, s_SibukiColor);
    object->setParent(pad->object);
    co_await jumpTo(place, DIV_Y_LAST_JUNP, OK_JUNP_CNT);
    SoundManager::playSEone(SE::SE_KYOTSU_ZAIRYOU_AMINIOCHIRU);
    springBack(p_BodyObj, SQUASHED);
    MG_Main::markRight(object);
    // Welcome keeps the current height as the one to rest at, so the jump has to be over.
    pad->Welcome(object);
    // Only the landing frees the place in the pot, not the tap.
    s_MoveFlag = MOVE::NONE;
}

void MG022_Ageru3_Ingred::showOnly(Ref<Object> look)
{
    for (const Ref<Object>& each : {p_BaseIngredObj, p_OKIngredObj, p_NGIngredObj}) each->setActive(each == look);
}
