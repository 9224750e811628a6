/*
 * Takes CLEAR_MAX bowls one after the other through filling, ONE_AERU_NUM tosses and a hop to the
 * back. s_ClearNum counts the finished bowls and also picks the food, the containers, their
 * colours and the place at the back, so it has to go up before the next bowl is built. Filling
 * ends by starting bringHand in the background, and play waits for that before it takes the first
 * flick. Each toss passes mix a larger share, from which the look of the food follows.
 */
#include "game/MG/MG045/MG045_BowlAeru.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/Hand_Common.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Common/tool/tool_bin_00.hpp"
#include "game/Common/tool/tool_bin_07a.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/wetDrops.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG045_BowlAeru, inherited<MG_RoutineMain>, ONE_AERU_NUM, positive(BACK_MAX_ANIM_NUM), PRE_HAND_MOVE_CNT, AERU_CNT, LAST_AERU_CNT,
        WAVE_CNT, KONA_CNT, END_WAIT_CNT, AERU_HEIGHT, LAST_AERU_HEIGHT, DIV_WAVE, HAND_L_START_POS, filled(READY_POS), READY_SIZE,
        p_CommandObj, s_HandLObj, p_BowlData, p_InIngredData, filled(p_InIngredSecondData), filled(p_MoveIngredData));

// ---- Setting up

void MG045_BowlAeru::Load() { loadGuide(MG_LINE_PAT_YAJI_S); }

void MG045_BowlAeru::InitSet()
{
    s_HandLObj->setActive(false);
    p_HandRObj = Hand_Common::SetInit(Hand_Common::Load(eZEFA_HAND_FILE_NO::Hand_01),
                                      Hand_Common::LoadAnim(eZEFA_HAND_ANIM_NO::hand_01_MG045_00), object);
    copy(Tool_Common::Load(eRES_TOOL_COMMON::tool_hera_00), p_HandRObj->need<Hand_Common>()->GetLocator(0));
    p_HandRObj->setActive(false);
    // The bowl must exist before the item is claimed, which uses the bowl and its position.
    SetBowlIn();
    claimItem(foodItem(0), {s_BowlObj}, s_BowlObj->worldPosition());
    setQuota(CLEAR_MAX);
}

void MG045_BowlAeru::SetBowlIn()
{
    s_BowlObj        = copy(p_BowlData, p_CommandObj);
    s_BowlMoveIngred = copy(inTurn(p_MoveIngredData, s_ClearNum), s_BowlObj);
    s_BowlBack       = s_BowlMoveIngred->need("back");
    // This part comes with the food but is hung on the bowl, so it stays at the wall while the
    // food leaps and turns.
    s_BowlBack->setParent(s_BowlObj);
    // At share 0 mix does not touch "powder" and "colour". They are hidden below and keep the
    // scale of the template, which pour takes as their full size.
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
    // The offset shrinks evenly: at count 15 of 30 the hand is still (5, 0, 10) away from its
    // place.
    for (float count = 0; !countTo(count, PRE_HAND_MOVE_CNT); co_await nextFrame())
        s_HandLObj->position = place + HAND_L_START_POS * (1 - count / PRE_HAND_MOVE_CNT);
    // The loop ends without a pass at the full count, so the exact place is set here.
    s_HandLObj->position = place;
    co_await InIngredFunc();
}

// ---- What comes into the bowl

// The hand with the spatula comes when all is in, and the last container leaves.
Routine MG045_BowlAeru::InIngredFunc()
{
    co_await pour(p_InIngredData, s_BowlMoveIngred->need("powder"));
    // An empty entry means that this bowl gets no second ingredient.
    if (const auto& second = inTurn(p_InIngredSecondData, s_ClearNum)) {
        MG_IngredName::SetIngredName_RecpeTbl();
        co_await pour(second, s_BowlMoveIngred->need("colour"));
    }
    m_bringing = run(this, bringHand());
}

Routine MG045_BowlAeru::bringHand()
{
    // The hop out after the bowl before has moved the hand, so its place is set anew.
    p_HandRObj->position = vec3(0);
    p_HandRObj->setActive(true);
    const auto hop = MG_IngredMove::Entry(p_HandRObj, eINGRED_MOVE_MODE::IN, {}, MG_IngredMove::MOVE_WIDTH, 2 * MG_IngredMove::MOVE_HEIGHT);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
    SoundManager::playSEone(SE::SE_KYOTSU_CHAKUCHI1);
}

// Its heap grows where it falls. The container leaves by itself, and the next one waits for that.
Routine MG045_BowlAeru::pour(Template<> ingredient, Ref<Object> heap)
{
    using enum eTOOL_BIN_PT_COLOR;
    constexpr int                BOTTLE_COLOR[] = {0, 0, 5, 9, 2};
    constexpr eTOOL_BIN_PT_COLOR POWDER_COLOR[] = {_DEF, _PINK, _GREEN, _BROWN, _PURPLE};

    // A pour returns when its heap has grown, and its container may still be there. The next one
    // therefore waits here, while the very first finds no task and goes on at once.
    co_await until([this] { return !s_InIngredTask || s_InIngredTask->IsEnd_IntoIngred(); });
    const auto pour = s_InIngredTask = MG_InIngredAnim::Entry_Com(ingredient, MG_InIngredAnim::BOWL_IN_INGRED_POS, true);
    pour->SetParent(object);
    pour->Set_ParticleSortingLayer();
    // Bottle and shaker are coloured only if the container has one. The third bowl has s_ClearNum
    // 2 and takes 5 or _GREEN; a sixth would begin the tables again.
    if (const auto bottle = tool_bin_07a::GetComponent(pour->object)) bottle->SetColor(BOTTLE_COLOR[s_ClearNum % std::ssize(BOTTLE_COLOR)]);
    if (const auto shaker = pour->object->getBelow<tool_bin_00>())
        shaker->Set_PartColor(POWDER_COLOR[s_ClearNum % std::ssize(POWDER_COLOR)]);
    co_await until([pour] { return pour->Get_WaterIn(); });

    heap->setActive(true);
    // The full size is read before the loop overwrites the scale.
    const vec3 size = heap->scale;
    for (float count = 0; !countTo(count, KONA_CNT); co_await nextFrame()) heap->scale = size * (count / KONA_CNT);
    heap->scale = size;
}

// ---- Tossing

Routine MG045_BowlAeru::play()
{
    for (;;) {
        co_await until([this] { return !m_bringing; });    // the spatula is there
        for (int number = 1; number <= ONE_AERU_NUM; ++number) {
            co_await SetCommand();
            co_await toss(number);
        }
        MG_Count::plusMgCnt();
        ++s_ClearNum;
        markRight(s_BowlObj);
        MG_IngredMove::Entry(p_HandRObj, eINGRED_MOVE_MODE::OUT, {}, -MG_IngredMove::MOVE_WIDTH)->SetAutoKill();
        // The last bowl stays where it is, so five bowls need only the four places in READY_POS,
        // and the loop below bounces just those at the back.
        if (s_ClearNum == CLEAR_MAX) break;
        co_await bringBowl();
    }
    for (const Ref<Object>& ready : m_objReady) springBack(ready, SWOLLEN * READY_SIZE, vec3(READY_SIZE));
    sparkle();
    co_await frames(END_WAIT_CNT);
}

Routine MG045_BowlAeru::SetCommand()
{
    constexpr float UP = 90;

    // The line exists only during this wait, so a flick while the food is in the air does not
    // count.
    const auto line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(p_CommandObj, UP, false);
    line->ktSetLineCommandYaji(s_YajiData);
    co_await playerTo([line] { return line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; });
    line->ktReleaseLineCommandTask();
}

Routine MG045_BowlAeru::toss(int number)
{
    const bool  isLast = number == ONE_AERU_NUM;
    const float length = isLast ? LAST_AERU_CNT : AERU_CNT, height = isLast ? LAST_AERU_HEIGHT : AERU_HEIGHT;
    const vec3  place = s_BowlMoveIngred->position;

    shake();
    p_HandRObj->getBelow<Animator>()->play("hand_01_MG045_00__a00");
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    for (float count = 0; !countTo(count, length); co_await nextFrame()) {
        const float share            = count / length;
        // A parabola with its top at half time: with a height of 17, a share of 0.25 gives 12.75,
        // 0.5 gives 17 and 1 gives 0.
        s_BowlMoveIngred->position.y = place.y + height * 4 * share * (1 - share);
        s_BowlMoveIngred->angles.x   = -360 * share;
        // The look changes only once the food is past the top. The third toss of five sets it to
        // 0.6.
        if (share > 0.5f) mix(float(number) / float(ONE_AERU_NUM));
    }
    // Place and angle are set exactly, since the last pass falls short of them and the next toss
    // starts from whatever is left here.
    s_BowlMoveIngred->position = place;
    s_BowlMoveIngred->angles   = vec3(0);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA);
    SoundManager::playSEone(SE::SE_KATACHIWOTSUKURU);
    wetDrops(s_BowlMoveIngred);
    springBack(s_BowlObj, isLast ? vec3(1.3f, 0.6f, 1.3f) : vec3(1.1f, 0.85f, 1.1f));
    clingToWall(number);
}

void MG045_BowlAeru::shake() const
{
    // The second part of the direction goes into z, so the bowl shakes along the table and not up
    // and down.
    const vec2 way = DIV_WAVE * ktTouchCheck::towards(randomFloat(0, 360));
    task_ModelWarning::EntryPlay(p_CommandObj, {way.x, 0, way.y}, WAVE_CNT)->Set_SE(SE::SE_MAX);
}

// Some of it stays at the back, now here, now there.
void MG045_BowlAeru::clingToWall(int number) const
{
    constexpr float ASIDE = 24;

    s_BowlBack->setActive(true);
    // With two poses, odd tosses turn it to 24 degrees and even ones to -24.
    s_BowlBack->angles.y = glm::mix(-ASIDE, ASIDE, progress(float(number % BACK_MAX_ANIM_NUM), float(BACK_MAX_ANIM_NUM - 1)));
}

// The batter spreads, and what was on it goes under.
void MG045_BowlAeru::mix(float share) const
{
    // After the second of five tosses the share is 0.4: "batter" 0.4, "white" 0.72, "powder" and
    // "colour" 0.4 each. At 0.8 these two reach 0 and are hidden. At 1 "white" would still be 0.3,
    // so the last line hides it.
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

    // The finished bowl is kept here because SetBowlIn replaces s_BowlObj. It also leaves
    // p_CommandObj, which shake moves, so later tosses do not rock it.
    const Ref<Object> done = s_BowlObj;
    done->moveInto(object);
    // s_ClearNum already includes this bowl, hence the - 1: the first one goes to the first place.
    const auto hop = task_ModelCircleJump::Entry(done, inTurn(READY_POS, s_ClearNum - 1), HEIGHT, FRAMES);
    SetBowlIn();
    const auto slide = MG_IngredMove::Entry(s_BowlObj, eINGRED_MOVE_MODE::IN, {}, MG_IngredMove::MOVE_WIDTH, 0, SLIDES);
    co_await until([slide] { return slide->Get_End(); });
    slide->Release();
    // Both moves run at once and either may end last, so each is waited for before the bowl is
    // filled.
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    springBack(done, SQUASHED * READY_SIZE, vec3(READY_SIZE));
    m_objReady.push_back(done);
    co_await InIngredFunc();
}
