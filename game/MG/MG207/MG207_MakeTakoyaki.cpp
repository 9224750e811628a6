/*
 * Runs a plate of balls that each keep their own state, and handles what concerns them together:
 * which one gets the finger, how fast the raw ones bake, where the arrow lies and when play is
 * over. bakeAll does this once a frame until each ball has ended, well or badly. SetIngred
 * shuffles the holes but fills s_IngredTask in the order of readiness, so a search from the front
 * finds the earliest ball first.
 */
#include "game/MG/MG207/MG207_MakeTakoyaki.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG207/MG207_MakeTakoyaki_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMoveCamera.hpp"

#include <algorithm>
#include <ranges>

CONTENT(MG207_MakeTakoyaki, inherited<MG_RoutineMain>, QUICK_HEAT, INIT_ANIM_CNT, INIT_YAJI_NUM, P_Y_YAJI_ICON, END_WAIT_CNT,
        END_CAMERA_DATA, p_PlateObj, p_BackSmokeData, p_AreaKiraData, p_IngredData);

// ---- Setting up

void MG207_MakeTakoyaki::InitSet()
{
    loadGuide(MG_LINE_PAT_ROLL_SMALL);
    SetIngred();
    sendFoodUp(variant(0), p_PlateObj);
    setQuota(CLEAR_MAX);
}

// One in each hole, and no play has the same order.
void MG207_MakeTakoyaki::SetIngred()
{
    for (const int hole : anyOrder(CLEAR_MAX)) {
        const auto ball = copy(p_IngredData, p_PlateObj->need(fmt::format("tool_takoyaki_00/pos_food_{:02}", hole)));
        // The size before the push is the ball's rank: 0 for the first, 8 for the ninth. Swapping
        // the two lines would delay them all by one step.
        ball->SetInit(int(s_IngredTask.size()));
        s_IngredTask.push_back(ball);
    }
}

Routine MG207_MakeTakoyaki::opening()
{
    setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_LOW);
    SoundManager::playLoopSE(SE::SE_KYOTSU_YAKU_LOOP_JYAKU);
    p_BackSmokeData->SetStart();
    for (const auto& ball : s_IngredTask) springBack(ball->object, SQUASHED);
    List<Ref<MG_Line>> arrows;
    for (const auto& ball : s_IngredTask | std::views::take(INIT_YAJI_NUM)) {
        arrows.push_back(MG_Line::EntryWithObject(ball->object, MG_Line::Load(MG_LINE_PAT_ROLL_SMALL)));
        arrows.back()->UseFreePass();
        arrows.back()->Line360_MdlPos_3D(ball->p_BodyObj, MG_LINE_PAT_ROLL_SMALL, vec3(0));
        arrows.back()->setIcon_3D(0, P_Y_YAJI_ICON, 0, 0);
    }
    // Nothing bakes meanwhile, because work is called from bakeAll alone.
    co_await frames(INIT_ANIM_CNT);
    for (const auto& arrow : arrows) arrow->Release();
}

// ---- Play

Routine MG207_MakeTakoyaki::play()
{
    co_await playerTo([this] { return bakeAll(); });
    s_YajiData->Change(INST_OUT);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 40);
    // Burnt and spoilt balls have ended too, but only turnWell sets what isTurned reads.
    s_ClearNum = int(std::ranges::count_if(s_IngredTask, [](const auto& ball) { return ball->isTurned(); }));
    if (s_ClearNum == CLEAR_MAX) co_await cheer();
    co_await frames(END_WAIT_CNT);
}

bool MG207_MakeTakoyaki::bakeAll()
{
    // One finger, one ball: the touch is offered only while none is held, and the first to accept
    // ends the search.
    if (std::ranges::none_of(s_IngredTask, [](const auto& ball) { return ball->isHeld(); }))
        for (const auto& ball : s_IngredTask)
            if (ball->takeTouch()) break;
    // Settled before the loop, so all balls get the same heat in this frame even if one gets ready
    // during it.
    const bool isAnyReady = std::ranges::any_of(s_IngredTask, [](const auto& ball) { return ball->isReady(); });
    for (const auto& ball : s_IngredTask) ball->work(isAnyReady ? 1 : QUICK_HEAT);
    SetYaji();
    return std::ranges::all_of(s_IngredTask, [](const auto& ball) { return ball->CheckEnd(); });
}

// On the first that is ready, and then on those that will soon burn.
void MG207_MakeTakoyaki::SetYaji()
{
    // Until a first ball is turned well, the arrow shows any that is ready; later it helps only
    // with those that are late. It leaves a ball that the finger holds.
    const bool isNew = std::ranges::none_of(s_IngredTask, [](const auto& ball) { return ball->isTurned(); });
    const auto guided =
        std::ranges::find_if(s_IngredTask, [&](const auto& ball) { return !ball->isHeld() && (isNew ? ball->isReady() : ball->isLate()); });
    const auto next = guided == s_IngredTask.end() ? nullptr : *guided;
    // Acts on a change only, or the arrow would be started anew in each frame.
    if (next == std::exchange(s_Guided, next)) return;
    if (next) s_YajiData->Line360_MdlPos_3D(next->p_BodyObj, MG_LINE_PAT_ROLL_SMALL, vec3(0));
    else s_YajiData->Change(INST_OUT);
}

// They turn somersaults, one after the other.
Routine MG207_MakeTakoyaki::cheer()
{
    constexpr float APART = 5, CLIMB = 0.08f;

    p_AreaKiraData->SetExecute();
    float pitch = 1;
    for (const auto& ball : s_IngredTask) {
        // Not awaited, so the leaps overlap: 5 frames apart, 22 long. The last is still in the air
        // when this returns, and lands during END_WAIT_CNT. The pitch rises from 1.08 to 1.72 over
        // nine balls.
        run(ball, ball->turnOver(ball->p_BaseIngredObj));
        SoundManager::playSEOnePitch(SE::SE_CF1_MG088_BALLOON_BOYON, pitch += CLIMB);
        co_await frames(APART);
    }
}
