#include "game/MG/MG045/MG045_BowlAeru.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_bin_07a.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/wetDrops.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG045_BowlAeru, inherited<MG_RoutineMain>, ONE_AERU_NUM, PRE_HAND_MOVE_CNT, AERU_CNT, LAST_AERU_CNT, END_WAIT_CNT, AERU_HEIGHT,
        LAST_AERU_HEIGHT, LIFT_HEIGHT, HAND_L_START_POS, READY_POS, READY_SIZE, p_CommandObj, s_HandLObj, p_BowlData, p_InIngredData,
        p_InIngredSecondData, filled(p_MoveIngredData));

// ---- Setting up

void MG045_BowlAeru::InitSet()
{
    s_HandLObj->setActive(false);
    SetBowlIn();
    claimItem(foodItem(0), {s_BowlObj}, s_BowlObj->worldPosition());
    setQuota(CLEAR_MAX);
}

void MG045_BowlAeru::SetBowlIn()
{
    s_BowlObj        = copy(p_BowlData, p_CommandObj);
    s_BowlMoveIngred = copy(p_MoveIngredData[s_ClearNum % std::ssize(p_MoveIngredData)], s_BowlObj);
    mix(0);
    s_BowlMoveIngred->need("powder")->setActive(false);
    s_BowlMoveIngred->need("colour")->setActive(false);
}

Routine MG045_BowlAeru::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    nameLater();
    s_HandLObj->setActive(true);
    const vec3 place = s_HandLObj->position;
    for (float count = 0; !countTo(count, PRE_HAND_MOVE_CNT); co_await nextFrame())
        s_HandLObj->position = place + HAND_L_START_POS * (1 - count / PRE_HAND_MOVE_CNT);
    s_HandLObj->position = place;
    co_await InIngredFunc();
}

// ---- What comes into the bowl

// The colour's name comes with the first one.
Routine MG045_BowlAeru::InIngredFunc()
{
    co_await pour(p_InIngredData, s_BowlMoveIngred->need("powder"));
    if (s_ClearNum == 0) co_return;

    MG_IngredName::SetIngredName_RecpeTbl();
    co_await pour(p_InIngredSecondData, s_BowlMoveIngred->need("colour"));
}

// Its heap grows where it falls. The container leaves by itself.
Routine MG045_BowlAeru::pour(Template<> ingredient, Ref<Object> heap)
{
    constexpr float KONA_CNT       = 16;
    constexpr int   BOTTLE_COLOR[] = {0, 0, 5, 9, 2};

    const auto pour = MG_InIngredAnim::Entry_Com(ingredient, MG_InIngredAnim::BOWL_IN_INGRED_POS, true);
    pour->SetParent(object);
    pour->Set_ParticleSortingLayer();
    if (const auto bottle = tool_bin_07a::GetComponent(pour->object)) bottle->SetColor(BOTTLE_COLOR[s_ClearNum % std::ssize(BOTTLE_COLOR)]);
    co_await until([pour] { return pour->Get_WaterIn(); });

    heap->setActive(true);
    const vec3 size = heap->scale;
    for (float count = 0; !countTo(count, KONA_CNT); co_await nextFrame()) heap->scale = size * (count / KONA_CNT);
    heap->scale = size;
    co_await until([pour] { return !pour || pour->IsEnd_IntoIngred(); });
}

// ---- Tossing

Routine MG045_BowlAeru::play()
{
    for (;;) {
        for (int number = 1; number <= ONE_AERU_NUM; ++number) {
            co_await SetCommand();
            co_await toss(number);
        }
        MG_Count::plusMgCnt();
        ++s_ClearNum;
        markRight(s_BowlObj);
        if (s_ClearNum == CLEAR_MAX) break;
        co_await bringBowl();
    }
    for (const Ref<Object>& ready : m_objReady) springBack(ready, SWOLLEN * READY_SIZE, vec3(READY_SIZE));
    sparkle();
    co_await frames(END_WAIT_CNT);
}

// The bowl may still be held up.
void MG045_BowlAeru::stopPlay()
{
    constexpr float SECONDS = 0.15f;

    moveTo(p_CommandObj, vec3(0), SECONDS, Ease::SINE_IN);
}

Routine MG045_BowlAeru::SetCommand()
{
    constexpr float UP = 90, LENGTH = 90;

    const auto grip   = MG_Grip::Entry(p_CommandObj, MG_LINE_PAT_YAJI_S, UP, LENGTH);
    float      lowest = 0;    // a finger that stays on the bowl swings down before it tosses again
    grip->holdBy(p_CommandObj);
    co_await playerTo([this, grip, &lowest] {
        const float slid = grip->isHeld() ? grip->slid() : 0;
        lowest           = grip->isHeld() ? std::min(lowest, slid) : 0;
        followFinger(slid - lowest);
        return slid - lowest >= 1;
    });
    grip->Release();
}

// Down a little, to gain momentum, or up.
void MG045_BowlAeru::followFinger(float slid) { p_CommandObj->position.y = LIFT_HEIGHT * std::clamp(slid, 0.f, 1.f); }

Routine MG045_BowlAeru::toss(int number)
{
    constexpr float FALLS_BACK = 10;

    const bool  isLast = number == ONE_AERU_NUM;
    const float length = isLast ? LAST_AERU_CNT : AERU_CNT, height = isLast ? LAST_AERU_HEIGHT : AERU_HEIGHT;
    const vec3  place = s_BowlMoveIngred->position;

    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    for (float count = 0; !countTo(count, length); co_await nextFrame()) {
        const float share            = count / length;
        s_BowlMoveIngred->position.y = place.y + height * 4 * share * (1 - share);
        s_BowlMoveIngred->angles.x   = -360 * share;
        if (share > 0.5f) mix(float(number) / float(ONE_AERU_NUM));
        p_CommandObj->position.y = LIFT_HEIGHT * (1 - progress(count, FALLS_BACK));
    }
    s_BowlMoveIngred->position = place;
    s_BowlMoveIngred->angles   = vec3(0);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA);
    SoundManager::playSEone(SE::SE_KATACHIWOTSUKURU);
    wetDrops(s_BowlMoveIngred);
    springBack(s_BowlObj, isLast ? vec3(1.3f, 0.6f, 1.3f) : vec3(1.1f, 0.85f, 1.1f));
}

// The batter spreads, and what was on it goes under.
void MG045_BowlAeru::mix(float share) const
{
    const auto show = [this](const char* part, float size) {
        const Ref<Object> food = s_BowlMoveIngred->need(part);
        food->setActive(size > 0);
        food->scale = vec3(std::max(size, 0.01f));
    };
    show("batter", share);
    show("white", 1 - 0.7f * share);
    if (share > 0) show("powder", 0.8f - share);
    if (share > 0) show("colour", 0.8f - share);
    if (share >= 1) show("white", 0);
}

// ---- The next bowl

Routine MG045_BowlAeru::bringBowl()
{
    constexpr float HEIGHT = 16, FRAMES = 24, SLIDES = 20;

    const Ref<Object> done = s_BowlObj;
    done->moveInto(object);
    const auto hop = task_ModelCircleJump::Entry(done, READY_POS[s_ClearNum - 1], HEIGHT, FRAMES);
    SetBowlIn();
    const auto slide = MG_IngredMove::Entry(s_BowlObj, eINGRED_MOVE_MODE::IN, {}, MG_IngredMove::MOVE_WIDTH, 0, SLIDES);
    co_await until([slide] { return slide->Get_End(); });
    slide->Release();
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    springBack(done, SQUASHED * READY_SIZE, vec3(READY_SIZE));
    m_objReady.push_back(done);
    co_await InIngredFunc();
}
