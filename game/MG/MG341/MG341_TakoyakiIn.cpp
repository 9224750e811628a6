/*
 * Runs a round in which balls are flicked from plates on a belt into boats. play repeats one
 * cycle: the balls of a column wait for flicks until the column is empty or the boat is full, the
 * flights are awaited, a full boat is exchanged for a new one, and the belt moves on if the column
 * is used up. flick picks the ball's way through the air by its speed, and the ball's own routine
 * carries it out. s_Column holds what can still be flicked, s_LineNo the column on the plate, and
 * s_InNum the places taken in the boat, which bringBoat sets back.
 */
#include "game/MG/MG341/MG341_TakoyakiIn.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/MG/Common/MG_NumberScore.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/throwShadows.hpp"
#include "game/MG/MG341/MG341_TakoyakiIn_Ingred.hpp"
#include "game/MG/MG341/MG341_TakoyakiIn_Pick.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktGesture.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

#include <algorithm>

CONTENT(MG341_TakoyakiIn, inherited<MG_RoutineMain>, TAKOYAKI_IN_ONE_IN_NUM, TAKOYAKI_IN_ONE_LINE_NUM, TAKOYAKI_IN_PLATE_LINE_NUM,
        TAKOYAKI_IN_NEXT_MOVE_POINT_CNT, BOAT_MOVE_CNT, TAKOYAKI_IN_END_CAMERA_ANIM_CNT, TAKOYAKI_IN_END_ANIM_CNT, CHALLENGE_TIME,
        CHALLENGE_SCORE_TIME, P_X_TAKOYAKI_IN_PLATE, DIV_X_TAKOYAKI_IN_PLATE_MOVE, DIV_X_TAKOYAKI_IN_PLATE, READY_SIZE, END_KIRA_W,
        END_KIRA_H, END_CAMERA_DATA, p_Belt, p_BoatPosObj, filled(p_ReadyPosObj), p_GushaPosObj, p_IngredData);

static constexpr int CHALLENGE_VARIANT = 1;
static constexpr int PLATES_AHEAD      = 3;    // with the one before the boat: the widest screen shows no end

// Number 7 gives pos_food_07. Holes count on column by column: with three to a column, column 1
// has 03, 04 and 05.
static Ref<Object> holeOf(Ref<Object> plate, int number) { return plate->need(fmt::format("tool_takoyaki_00/pos_food_{:02}", number)); }

// ---- Setting up

void MG341_TakoyakiIn::Load() { MG_NumberScore::LoadAndEntry(m_objMainParent2D); }

void MG341_TakoyakiIn::InitSet()
{
    constexpr vec3 ABOVE{0, 60, 0};

    // The plates must exist before the dish is claimed, which is placed by the first and handed
    // the other two.
    for (int number = 0; number < PLATES_AHEAD; ++number) SetPlate(number);
    // The kitchen's dish flies up and away. Until then one sees the sink, and most of the belt would lie over it.
    const Ref<Object> dish =
        claimItem(foodItem(variant(CHALLENGE_VARIANT)), {p_Belt, s_PlateTask[1], s_PlateTask[2]}, s_PlateTask[0]->worldPosition() + ABOVE);
    if (dish) dish->position = p_BoatPosObj->worldPosition();    // on the counter, which would stand in it
    setQuota(CLEAR_MAX);
}

// The first one, number 0, lies before the boat.
void MG341_TakoyakiIn::SetPlate(int number)
{
    // With the defaults, plates 0, 1 and 2 lie at -16, -46 and -76. The belt runs towards greater
    // x.
    const float       x     = P_X_TAKOYAKI_IN_PLATE - DIV_X_TAKOYAKI_IN_PLATE * float(number);
    const Ref<Object> plate = copy(Tool_Common::Load(eRES_TOOL_COMMON::tool_takoyaki_00), object, {x, 0, 0});
    // From here on number is the hole, 0 to 8 by default, and no longer the plate.
    for (int number = 0; number < TAKOYAKI_IN_ONE_LINE_NUM * TAKOYAKI_IN_PLATE_LINE_NUM; ++number)
        copy(p_IngredData, holeOf(plate, number));
    throwShadows(plate, false);    // they would hardly show, and move with the belt
    eff_PT_MGNormalSmoke::Entry(eff_PT_MGNormalSmoke::Load(), plate, vec3(0), _EFF_MG_NORMAL_SMOKE_MODE::_TOOL_NABE_00_00)
        ->SetAppImmediately();
    // New plates go to the back of the list, because plateAtBoat counts from there.
    s_PlateTask.push_back(plate);
}

float MG341_TakoyakiIn::timeLimit() const { return zefaGameInfo::CHK_MENU_MODE_CHALLENGE() ? CHALLENGE_TIME : p_TimeLimit; }

void MG341_TakoyakiIn::setUpStart() { ktGesture::EntryGesture(); }

Routine MG341_TakoyakiIn::opening() { co_await bringBoat(); }

// ---- Play

Routine MG341_TakoyakiIn::play()
{
    const bool isChallenge = zefaGameInfo::CHK_MENU_MODE_CHALLENGE();
    run(this, countTime());
    startColumn();
    // In a challenge nothing in the loop ends it, so it goes on until the routine is stopped from
    // outside.
    for (;;) {
        co_await playerTo([this] { return followFingers(); });
        stopPlay();    // what is flicked now would have no boat to land in
        // A ball is counted in s_InNum at its flick, so the boat can be full by number with balls
        // still in the air. It has to stay until they are down.
        co_await until([this] { return !isAnyFlying(); });
        s_Flights.clear();
        if (s_InNum == TAKOYAKI_IN_ONE_IN_NUM) {
            co_await fillBoat();
            if (s_ClearNum == CLEAR_MAX && !isChallenge) break;
            co_await bringBoat();
        }
        // A boat can fill up with balls left over: if one of the first six flicks misses, the next
        // column's first good one is the sixth in, and two remain. They need startFlicks, since
        // stopPlay has taken their commands away.
        if (s_Column.empty()) co_await moveBelt();
        else startFlicks();
    }
    // fillBoat does not wait for the last boat's hop, which takes just this long. serve looks for
    // the boats in the places where these hops end.
    co_await frames(BOAT_MOVE_CNT);
    serve();
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 40);
    co_await frames(40);
    sparkle(440);
    co_await frames(TAKOYAKI_IN_END_ANIM_CNT);
}

// The full boats lie side by side. Their place is turned, and so its rows go from right to left.
void MG341_TakoyakiIn::serve()
{
    // Gathered first, so that the walk over a place's children is over before a boat leaves it.
    List<Ref<Object>> boats;
    for (const Ref<Object>& place : p_ReadyPosObj)
        for (const Ref<Object>& boat : place->children()) boats.push_back(boat);
    hopIntoRows(this, boats, p_BoatPosObj, {.columns = 1, .apart = {0, 0, 9.2f}, .middle = {-2, 0, 14.5f}, .size = 0.74f});
}

void MG341_TakoyakiIn::stopPlay()
{
    // Balls in flight have left s_Column, and flick has stopped their commands. Those stopped here
    // stay in the column and can be started again.
    for (const auto& ball : s_Column) ball->StopCommand();
}

Routine MG341_TakoyakiIn::countTime()
{
    // Goes on beside play from boat to boat. bringBoat sets the count back, and flick turns it
    // into quickness.
    for (;; co_await nextFrame()) countTo(s_ScoreCnt, CHALLENGE_SCORE_TIME);
}

// ---- The flick

Ref<Object> MG341_TakoyakiIn::plateAtBoat() const { return s_PlateTask[s_PlateTask.size() - PLATES_AHEAD]; }

void MG341_TakoyakiIn::startColumn()
{
    // Third from the end: the first of three plates at the start, and the second of four once an
    // emptied one is kept too.
    const Ref<Object> plate = plateAtBoat();
    for (int place = 0; place < TAKOYAKI_IN_ONE_LINE_NUM; ++place) {
        const Ref<Object> hole = holeOf(plate, s_LineNo * TAKOYAKI_IN_ONE_LINE_NUM + place);
        s_Column.push_back(hole->childAt(0)->need<MG341_TakoyakiIn_Ingred>());
    }
    startFlicks();
}

void MG341_TakoyakiIn::startFlicks()
{
    for (const auto& ball : s_Column) ball->SetCommandStart(p_Camera);
}

// Until the column is empty, or the boat will be full.
bool MG341_TakoyakiIn::followFingers()
{
    // Of two that felt the same finger, the nearer one flies.
    const auto away = [](Ref<MG341_TakoyakiIn_Ingred> ball) {
        // Measured along z alone, so it does not matter how far the finger has run in x.
        const vec3 place = ball->object->worldPosition();
        return std::abs(touchedAt(place).z - place.z);
    };
    // Chosen in the loop but flicked after it, because flick erases from s_Column. So one call
    // sends off one ball at most.
    Ref<MG341_TakoyakiIn_Ingred> flicked;
    for (const auto& ball : s_Column) {
        const SPD_LINE_MOVE_FLAG_ state = ball->CheckLineCommand();
        if (state == SPD_LINE_MOVE_FLAG_JUST_TOUCH || state == SPD_LINE_MOVE_FLAG_JUST_RELEASE)
            for (const auto& other : s_Column) other->YajiFunc(state == SPD_LINE_MOVE_FLAG_JUST_TOUCH, other == ball);
        if (state == SPD_LINE_MOVE_FLAG_COMMAND && (!flicked || away(ball) < away(flicked))) flicked = ball;
    }
    if (flicked) flick(flicked);
    return s_Column.empty() || s_InNum == TAKOYAKI_IN_ONE_IN_NUM;
}

void MG341_TakoyakiIn::flick(Ref<MG341_TakoyakiIn_Ingred> ball)
{
    constexpr float SIZE_ON_HEAD = 0.6f, APART = 4;
    constexpr int   HIGHEST = 5;

    // Has to be read first: StopCommand lets go of the task that GetSpd asks.
    const TAKOYAKI_IN_INGRED_SPD spd = ball->GetSpd();
    ball->StopCommand();
    std::erase(s_Column, ball);
    throwShadows(ball->object, true);
    for (const auto& other : s_Column) {
        other->forgetTouch();    // two may have felt the same finger
        other->YajiFunc(false, false);
    }

    // The next free place. followFingers ends once the boat is full, so with the defaults s_InNum
    // is 5 at most here. A ball that falls short takes its direction from this place but leaves it
    // free.
    const Ref<Object> place = s_pBoatModel->need(fmt::format("tool_hune_00/pos_food_{:02}", s_InNum));
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    MG341_TakoyakiIn_Pick::SetInit(ball->object->parent());
    switch (spd) {
    case TAKOYAKI_IN_INGRED_SPD::NOT_REATH: s_Flights.push_back(run(ball, ball->fallShort(object, place->worldPosition()))); break;
    case TAKOYAKI_IN_INGRED_SPD::OUT:
        // Balls pile up at heights 0, 4, 8, 12 and 16. The sixth finds s_OutNum at 5, so the pile
        // is cleared and it starts again at 0.
        if (s_OutNum == HIGHEST) {    // he has eaten them
            for (const Ref<Object>& earlier : p_GushaPosObj->children()) destroy(earlier);
            s_OutNum = 0;
        }
        s_Flights.push_back(run(ball, ball->flyOut(p_GushaPosObj, {0, APART * float(s_OutNum++), 0}, SIZE_ON_HEAD)));
        break;
    // Counted now and not on landing, so that the next flick gets another place. Quickness is
    // fixed now too, and the time in the air costs nothing.
    default: ++s_InNum; s_Flights.push_back(run(ball, ball->land(place, spd, 1 - progress(s_ScoreCnt, CHALLENGE_SCORE_TIME))));
    }
}

bool MG341_TakoyakiIn::isAnyFlying() const
{
    return std::ranges::any_of(s_Flights, [](const Running& flight) { return bool(flight); });
}

// ---- The belt and the boats

// To the next column. An empty plate goes on under the counter, and a full one follows.
Routine MG341_TakoyakiIn::moveBelt()
{
    const bool  isEmpty = ++s_LineNo == TAKOYAKI_IN_PLATE_LINE_NUM;
    // What the plate has already moved for its earlier columns, 20 by default. The last step is
    // the rest of the 30 to the next plate, so that its first column stops where this one's did.
    const float before  = DIV_X_TAKOYAKI_IN_PLATE_MOVE * float(TAKOYAKI_IN_PLATE_LINE_NUM - 1);
    const float way     = isEmpty ? DIV_X_TAKOYAKI_IN_PLATE - before : DIV_X_TAKOYAKI_IN_PLATE_MOVE;
    // Must come before SetPlate below, after which plateAtBoat means the next plate.
    if (isEmpty) plateAtBoat()->getBelow<eff_PT_MGNormalSmoke>()->SetStop();
    for (float count = 0, moved = 0; moved < way; co_await nextFrame()) {
        countTo(count, TAKOYAKI_IN_NEXT_MOVE_POINT_CNT);
        const float to = way * progress(count, TAKOYAKI_IN_NEXT_MOVE_POINT_CNT);
        // Plates move by the difference from the last frame, so the steps add up to way wherever a
        // plate started.
        for (const Ref<Object>& plate : s_PlateTask) plate->position.x += to - moved;
        moved = to;
    }
    if (isEmpty) {
        s_LineNo = 0;
        // SetPlate reckons from the belt at rest, so the new plate may come only after the move.
        // By then the last one has gone from -76 to -46 and left its spot free.
        SetPlate(PLATES_AHEAD - 1);
        // One emptied plate stays on beyond the boat. With a fifth in the list, the oldest goes.
        if (std::ssize(s_PlateTask) > PLATES_AHEAD + 1) {
            destroy(s_PlateTask.front());
            s_PlateTask.erase(s_PlateTask.begin());
        }
    }
    startColumn();
}

Routine MG341_TakoyakiIn::bringBoat()
{
    s_pBoatModel   = copy(Tool_Common::Load(eRES_TOOL_COMMON::tool_hune_00), p_BoatPosObj);
    const auto hop = MG_IngredMove::Entry(s_pBoatModel, eINGRED_MOVE_MODE::IN_Z, {}, MG_IngredMove::MOVE_WIDTH, MG_IngredMove::MOVE_HEIGHT,
                                          BOAT_MOVE_CNT);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
    springBack(s_pBoatModel, SQUASHED);
    // Set back after the boat's arrival, so its way in does not count against quickness. With
    // s_InNum still at 6, followFingers would end at once.
    s_InNum    = 0;
    s_ScoreCnt = 0;
}

Routine MG341_TakoyakiIn::fillBoat()
{
    MG_Count::plusMgCnt();
    if (!zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) sparkleRound(s_pBoatModel, {END_KIRA_W, END_KIRA_H});
    springBack(s_pBoatModel, SQUASHED);
    co_await frames(TAKOYAKI_IN_END_CAMERA_ANIM_CNT);
    // Not awaited, so the next boat can come while this one hops off. It is passed along because
    // bringBoat puts the new boat into s_pBoatModel.
    run(this, putAway(s_pBoatModel, inTurn(p_ReadyPosObj, s_ClearNum++)));
}

// It joins the others. In a challenge there are more than fit, and it takes the place of an earlier one.
Routine MG341_TakoyakiIn::putAway(Ref<Object> boat, Ref<Object> place)
{
    constexpr float HEIGHT = 14;

    // Cleared before the hop, since the new boat will itself be a child of this place.
    for (const Ref<Object>& earlier : place->children()) destroy(earlier);
    co_await hopInto(boat, place, HEIGHT, BOAT_MOVE_CNT, vec3(0), READY_SIZE);
}
