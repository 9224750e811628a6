/*
 * Runs the tossing from hand to hand as nested routines. play repeats hold and toss until
 * s_CommandCnt reaches p_ClearCommandNum, then serve puts the patty on a plate and fetch brings
 * the next lump. s_NowCheckHand names the hand that has the patty or will get it; toss switches it
 * before the flight. Catches raise s_NowSpdRatio, which shortens the flight and quickens the
 * swing, and waiting lowers it. A mishap in hold or toss goes through lose, which sets count and
 * ratio to 0 and puts a lump in the right hand.
 */
#include "game/MG/MG010/MG010_MakeShape.hpp"
#include "engine/content/Filled.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Move.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/MG010/MG010_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG010_MakeShape, inherited<MG_RoutineMain>, p_ClearCommandNum, PRE_NG_START_CNT, NG_FALL_START_CNT, END_WAIT_CNT, OUT_WAIT_CNT,
        p_ThrowCnt_Max, p_ThrowCnt_Min, p_HandSpdMin, p_HandSpdMax, p_CommandSpdMax, p_SpdLvUpCntMin, p_SpdLvUpCntMax, p_ResetSpdCnt,
        BOWL_MEAT_SIZE_MIN, FALL_SPD_X, p_IngredOutSpd, CAMERA_SHAKE_RATIO, CAMERA_SHAKE_FRAME, MOVE_EFFECT_SPD_MIN, MOVE_EFFECT_SPD_MAX,
        MOVE_EFFECT_SIZE_XZ, MOVE_EFFECT_SIZE_Y, DIV_YAJI, DIV_X_MOVE_EFFECT, DIV_Y_MOVE_EFFECT, END_CAMERA_DATA, END_CAMERA_CNT, p_Hand_L,
        p_Hand_R, p_clsRes_Player, p_BowlObj, p_BowlMeatData, filled(p_PlatePos), p_CatchEffectData, p_MoveEffect, p_ShockData);

using enum MG010_HAND_KIND;

// ---- Setting up

void MG010_MakeShape::InitSet()
{
    ktInput::enableMultiTouchMode();    // the next hand may be tapped before the last finger is up
    // Makes an even number odd, 4 becoming 5. Each lump starts in the right hand and changes hands
    // with every catch, so an odd count ends in the left one, which serve swings.
    p_ClearCommandNum |= 1;
    setQuota(CLEAR_MAX);
    loadGuide(MG_LINE_PAT_TOUCH, m_objMainParent2D);
    claimFood(variant(0), p_BowlObj);
}

Routine MG010_MakeShape::opening()
{
    for (const auto& hand : {p_Hand_L, p_Hand_R}) hand->SetOn();
    co_await fetch();
}

// ---- A lump from the bowl, in the opening and after each patty

Routine MG010_MakeShape::fetch()
{
    p_Hand_R->SetOut();
    co_await until([this] { return !p_Hand_R->Get_SetAnimFlag(); });

    // With three patties, taken is 0.5, 1 and 1.5, so what is in the bowl shrinks to 0.8, then
    // 0.6, then nothing.
    const float taken     = float(s_ClearNum + 1) / float(CLEAR_MAX - 1);
    p_BowlMeatData->scale = vec3(taken <= 1 ? glm::mix(1.f, BOWL_MEAT_SIZE_MIN, taken) : 0);
    SoundManager::playSEone(SE::SE_KYOTSU_KONERU);
    s_IngredObj    = copy(p_clsRes_Player, object);
    s_NowCheckHand = R;
    s_IngredObj->SetHand(p_Hand_R->p_HandPosData);

    for (const auto& hand : {p_Hand_L, p_Hand_R}) hand->SetThrowRestart();
    co_await until([this] { return !p_Hand_R->Get_SetAnimFlag(); });
}

// ---- Play

Routine MG010_MakeShape::play()
{
    while (true) {
        // A lost patty sets the count back to 0, so this loop just goes on from the right hand.
        while (s_CommandCnt < p_ClearCommandNum) {
            co_await hold();
            co_await toss();
        }
        co_await serve();
        if (s_ClearNum == CLEAR_MAX) co_return;
        co_await fetch();
    }
}

// Until the hand that has it is tapped. If that takes too long, the patty slides off, and begins anew.
Routine MG010_MakeShape::hold()
{
    bool isTossed = false;
    while (!isTossed) {
        bool isSliding  = false;
        s_CommandSpdCnt = 0;
        if (s_CommandCnt < 2) showGuide();

        co_await playerTo([&] {
            // Looked at before the time limit, so that a tap in the very last frame still saves
            // the patty.
            isTossed = watchTaps();
            slowDown();
            if (!isSliding && s_CommandSpdCnt >= PRE_NG_START_CNT) {
                isSliding = true;
                beginSlide();
            }
            return isTossed || s_CommandSpdCnt >= NG_FALL_START_CNT;
        });
        s_YajiData->Change(INST_OUT);
        if (isTossed) break;

        SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
        for (const auto& hand : {p_Hand_L, p_Hand_R}) hand->SetWave();
        co_await lose(vec3(s_NowCheckHand == L ? FALL_SPD_X : -FALL_SPD_X, 0, 0));
    }
}

// True: the hand that has the patty, or is about to catch it, was tapped.
bool MG010_MakeShape::watchTaps()
{
    const float speed    = glm::mix(p_HandSpdMin, p_HandSpdMax, s_NowSpdRatio);
    bool        isTossed = false;
    // Both hands are gone through even after a hit, as the other may be tapped in the same frame.
    // A tap swings its hand whether or not the patty is there, and a swing begun too early leaves
    // the catcher closed.
    for (const auto& hand : {p_Hand_L, p_Hand_R}) {
        if (!hand->CheckTouch()) continue;
        hand->SetThrowAnim(speed);
        if (hand == holder()) isTossed = true;
        else if (isHeld()) SoundManager::playSEone(SE::SE_KIJI_NOBASU);
    }
    return isTossed;
}

void MG010_MakeShape::slowDown()
{
    s_CommandSpdCnt += ktSysDef::ktCOUNT_UP();
    // At ratio 1 the slowing starts after 20 counts and takes 1/60 off with each, so a patty held
    // for about 80 is back at the slowest toss. At lower ratios it starts later, at 0.5 after 30.
    if (s_CommandSpdCnt >= glm::mix(p_SpdLvUpCntMin, p_SpdLvUpCntMax, s_NowSpdRatio))
        s_NowSpdRatio = std::max(s_NowSpdRatio - ktSysDef::ktCOUNT_UP() / p_ResetSpdCnt, 0.f);
}

void MG010_MakeShape::beginSlide()
{
    SoundManager::playSEone(SE::SE_CF1_MG536_BURUBURU);
    s_IngredObj->SetPreNgAnim(s_NowCheckHand == L ? 1 : -1);
    showGuide();
}

void MG010_MakeShape::showGuide() { s_YajiData->Line_MdlPosOfs(holder()->p_HandPosData, vec3(DIV_YAJI, 0), MG_LINE_PAT_TOUCH); }

// To the other hand. One that was tapped just before tosses it back at once.
Routine MG010_MakeShape::toss()
{
    do {
        s_NowCheckHand = s_NowCheckHand == L ? R : L;
        // Off the palm, or the swinging hand would carry it along in flight.
        s_IngredObj->object->setParent(object);
        s_IngredObj->SetStartThrow(holder()->object->worldPosition(), glm::mix(p_ThrowCnt_Max, p_ThrowCnt_Min, s_NowSpdRatio),
                                   s_NowSpdRatio);
        if (s_NowSpdRatio > 0.5f) showSpeed();

        while (!s_IngredObj->IsEnd()) {
            co_await nextFrame();
            // The result doesn't matter here: the swing that a tap starts in the catcher is judged
            // on landing.
            watchTaps();
        }
        const bool takesAlong = holder()->Get_ReThrowOKFlag() && !isLastCatch();    // the last one must lie in an open hand
        // An open hand keeps the patty, and the loop ends. One that was just tapped catches it and
        // sends it back in the next round. Otherwise the patty is lost. With 4 of 5 catches done,
        // a hand just tapped counts as closed too.
        if (!holder()->Get_HandOpenFlag() && !takesAlong) {
            co_await knockAway();
            co_return;
        }
        catchIt();
    } while (!holder()->Get_HandOpenFlag());
}

void MG010_MakeShape::showSpeed()
{
    // Ratios from 0.5 to 1 are spread over 0 to 1: 0.75 gives 0.5, and so a scatter of 1.25 up and
    // down.
    const float       fast = 2 * s_NowSpdRatio - 1, high = DIV_Y_MOVE_EFFECT * fast;
    const Ref<Object> lines = eff_EF_Move::SetInit(p_MoveEffect);
    lines->setParent(object);
    lines->position = (p_Hand_L->object->position + p_Hand_R->object->position) / 2.f +
                      vec3(randomFloat(-DIV_X_MOVE_EFFECT, DIV_X_MOVE_EFFECT), randomFloat(-high, high), 0);
    lines->angles = vec3(0, 0, s_NowCheckHand == L ? 0 : 180);
    lines->scale  = {MOVE_EFFECT_SIZE_XZ, MOVE_EFFECT_SIZE_Y, MOVE_EFFECT_SIZE_XZ};
    eff_EF_Move::GetJS(lines)->SetAnimSpd(glm::mix(MOVE_EFFECT_SPD_MIN, MOVE_EFFECT_SPD_MAX, fast));
}

void MG010_MakeShape::catchIt()
{
    ++s_CommandCnt;
    // A step is 1/4 by default, so the fourth catch in a row reaches full speed if no long wait
    // lowers it.
    s_NowSpdRatio = std::min(s_NowSpdRatio + 1 / p_CommandSpdMax, 1.f);
    s_IngredObj->ChangeModel(s_CommandCnt, p_ClearCommandNum);
    s_IngredObj->SetHand(holder()->p_HandPosData);

    const auto bits = copy(p_CatchEffectData, object, holder()->p_HandPosData->worldPosition())->need<ParticleSystem>();
    bits->speed.value *= 1 + s_NowSpdRatio;
    // Life shrinks as speed grows, so the bits fly about as far: at ratio 1 twice as fast for half
    // as long.
    bits->life.value /= 1 + s_NowSpdRatio;
    bits->size.value *= 1 + 0.2f * s_NowSpdRatio;
    SoundManager::playSEOnePitch(SE::SE_KATACHIWOTSUKURU, _GameMainCommon::climb());
}

// ---- Mishaps

// The hand was closed.
Routine MG010_MakeShape::knockAway()
{
    SoundManager::playSEone(SE::SE_EVENT_IKI_FUKU);
    SoundManager::playSEone(SE::SE_EVENT_KOROBU_2);
    eff_EF_Shock_00::SetInit_NotStar(p_ShockData, seenAt(s_IngredObj->object), s_NowCheckHand == R ? 180 : 0);

    const auto  shake = ktMoveCamera::Entry_Shake_DivRatio(p_Camera, CAMERA_SHAKE_RATIO, CAMERA_SHAKE_FRAME);
    // Worked out before lose, which sets the ratio to 0. At 0.5 the speed is 30.
    const float speed = p_IngredOutSpd * (1 + s_NowSpdRatio);
    co_await lose({s_NowCheckHand == L ? -speed : speed, speed, 0});
    shake->Release();
}

// It bounces off the table, and comes down again as a lump.
Routine MG010_MakeShape::lose(vec3 speed)
{
    markMishap(holder()->p_HandPosData, vec2(0), speed.x > 0 ? eEF_GUSHA_DIRECT::UR : eEF_GUSHA_DIRECT::UL);    // not before the patty
    s_CommandCnt  = 0;
    s_NowSpdRatio = 0;
    s_IngredObj->object->setParent(object);
    s_IngredObj->SetHitOut(speed);
    // Both waits must pass, so the longer one decides.
    co_await frames(OUT_WAIT_CNT);
    co_await until([this] { return s_IngredObj->IsEnd(); });

    // Whichever hand lost it, the lump comes down to the right one, so that an odd count still
    // ends in the left. markMishap above needs the old holder, so this can't come sooner.
    s_NowCheckHand = R;
    s_IngredObj->ChangeModel(0, p_ClearCommandNum);
    s_IngredObj->SetRestartFall(p_Hand_R->object->worldPosition());
    co_await until([this] { return s_IngredObj->IsEnd(); });
    s_IngredObj->SetHand(p_Hand_R->p_HandPosData);
    SoundManager::playSEone(SE::SE_JYOUCHU_SOZAI_MOTU);
}

// ---- A patty is done: onto the plate with it

Routine MG010_MakeShape::serve()
{
    constexpr float SECONDS = 0.4f, WIDTH = 420;

    markRight(s_IngredObj->object);
    MG_Count::plusMgCnt();
    co_await frames(END_WAIT_CNT);

    const Ref<Object> place = inTurn(p_PlatePos, s_ClearNum);
    p_Hand_L->SetThrowAnim(1);
    s_IngredObj->object->setParent(object);
    s_IngredObj->SetStartThrow(place->worldPosition(), SECONDS, 0);
    co_await until([this] { return s_IngredObj->IsEnd(); });
    s_IngredObj->SetHand(place);

    s_CommandCnt  = 0;
    s_NowSpdRatio = 0;
    // The patties before the last end here, and play fetches again; the rest is the farewell.
    if (++s_ClearNum < CLEAR_MAX) co_return;

    for (const auto& hand : {p_Hand_L, p_Hand_R}) hand->SetOff();
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    sparkle(WIDTH);
    co_await frames(END_CAMERA_CNT);
}
