#include "game/MG/MG160/scr014_FoodMain.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/MG/Common/func_Effect.hpp"
#include "game/MG/MG160/MG014_Special.hpp"
#include "game/MG/MG160/scr014_Hotyo.hpp"
#include "game/MG/MG160/scr014_Props.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <algorithm>

CONTENT(scr014_FoodMain, filled(CUT_TBL), p_bLastBowlInCommand, InBowlCameraData);

Ref<scr014_FoodMain> scr014_FoodMain::Entry(Ref<Object> in_objParent, Template<> in_res, const MG014_KITCHEN& kitchen)
{
    const auto food = copy(in_res, in_objParent, FOOD_POS_START)->need<scr014_FoodMain>();
    food->m_Kitchen = kitchen;
    for (const auto& stage : food->CUT_TBL) stage->object->setActive(stage == food->CUT_TBL.front());
    return food;
}

void scr014_FoodMain::Set_End()
{
    MG_Helper::Set_End();
    if (m_scrSpecial) m_scrSpecial->Set_End();
}

bool scr014_FoodMain::IsDirection() const
{
    return m_scrSpecial && !m_scrSpecial->IsEnd() ? m_scrSpecial->IsDirection() : MG_Helper::IsDirection();
}

MINIGAMESCORE scr014_FoodMain::Get_Score() const
{
    const int stages = int(CUT_TBL.size()) + p_bLastBowlInCommand;
    if (stages > 1 || m_CutMainTypeNum > 0) return _GameMainCommon::GetScore_Ratio(float(m_CutMainTypeNum) / float(stages));
    return _GameMainCommon::GetScore_Ratio(m_scrSpecial ? m_scrSpecial->GetCommandEndRatio()
                                                        : progress(float(m_iPieceNo), float(stage()->PIECE_DATA.size())));
}

// ---- Its way over the board

Routine scr014_FoodMain::func_Start()
{
    constexpr vec3  SWOLLEN{1.4f, 0.6f, 1.4f}, SHRUNK{0.8f, 1.2f, 0.8f};
    constexpr float POP_FRAMES = 10;

    ktMoveCamera::Entry_Kill(m_Kitchen.camera, stage()->m_CameraData, CAMERA_MOVE_FRAME);
    m_scrCircleJump = task_ModelCircleJump::Entry(object, {0, scr014_Manaita::TOP, 0}, 0, FOOD_START_FRAME);
    co_await until([this] { return releaseIfEnded(m_scrCircleJump); });

    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    task_Bofun::EntryFrame(object, object, SWOLLEN, SHRUNK, POP_FRAMES, {}, 0, true);
    co_await frames(2 * POP_FRAMES);

    addColliders();
    takeHold();
    co_await until([this] { return m_Kitchen.hand->hasArrived(); });
}

Routine scr014_FoodMain::func_CutAll()
{
    for (;;) {
        co_await cutStage();
        m_bDirection = true;
        m_Kitchen.sparkle->EntryPTLightEx(object);
        co_await frames(FOOD_EFF_KIRA_FRAME);
        if (isLastStage()) break;
        co_await changeStage();
    }
    ++m_CutMainTypeNum;
    if (!p_bLastBowlInCommand) co_return;

    co_await func_InBowl();
    ++m_CutMainTypeNum;
}

// The next model stands just as the last one lies now.
Routine scr014_FoodMain::changeStage()
{
    destroy(stage()->object);
    ++m_CutMainTypeNum;
    m_iPieceNo = 0;
    stage()->object->setActive(true);
    addColliders();

    takeHold();
    ktMoveCamera::Entry_Kill(m_Kitchen.camera, stage()->m_CameraData, CAMERA_MOVE_FRAME);
    co_await frames(CAMERA_MOVE_FRAME);
}

void scr014_FoodMain::takeHold()
{
    m_scrSpecial = stage()->object->get<MG014_Special>();
    if (m_scrSpecial) m_Kitchen.hand->Set_MoveOut();
    else m_Kitchen.hand->Set_Move(Get_HandPos());
}

// ---- Cutting

namespace {

enum Fall { AT_ONCE, ON_LAST_STAGE, IN_THE_END };

// How the ways of cutting differ.
struct Way {
    eMG014_CUT_TYPE type;
    bool            isTap;     // else a stroke
    Fall            falls;     // when a piece comes loose
    bool            leaves;    // ... and slides off the board
    bool            opens;     // in the end only the last piece stays
};

using enum eMG014_CUT_TYPE;
// clang-format off
constexpr Way WAYS[] = {
    // type               tap    falls          leaves opens
    {TATEGIRI,            false, ON_LAST_STAGE, false, false},
    {KIRIOTOSI,           false, AT_ONCE,       true,  false},
    {TATEGIRI_LAST_ANIM,  false, IN_THE_END,    false, true },
    {KUSHIGIRI,           false, IN_THE_END,    false, false},
    {MIJINGIRI,           true,  AT_ONCE,       false, false},
};
// clang-format on

constexpr float RIGHT = -1, LEFT = 1;    // as the player sees it

}

Routine scr014_FoodMain::cutStage()
{
    if (m_scrSpecial) {
        m_scrSpecial->begin(m_Kitchen);
        co_await until([this] { return m_scrSpecial->IsEnd(); });
        co_return;
    }
    const Way way = *std::ranges::find(WAYS, stage()->m_eCutType, &Way::type);

    for (m_iPieceNo = 0; m_iPieceNo < stage()->cuts(); ++m_iPieceNo) {
        if (way.type == KUSHIGIRI && m_iPieceNo == (stage()->cuts() + 1) / 2) co_await turnRound();
        co_await cut(way.isTap);
        if (way.falls == AT_ONCE || (way.falls == ON_LAST_STAGE && isLastStage())) free(piece(), RIGHT);
        else if (way.falls == ON_LAST_STAGE) spread();
        if (!way.leaves) continue;
        co_await frames(FALL_FRAMES);
        slideOff(piece());
    }
    co_await frames(HOTYO_WAIT_FRAME);
    m_Kitchen.knife->Set_MoveOut();
    m_Kitchen.hand->Set_MoveOut();
    co_await until([this] { return m_Kitchen.knife->IsEnd(); });

    if (way.opens) co_await open();
    else if (!isLastStage()) co_await hop(way.leaves ? piece() : stage()->object, stage()->m_vec3EndRot);
    else
        for (const Ref<Object>& each : stage()->PIECE_DATA)    // those that still hold together
            free(each, way.falls != IN_THE_END ? 0 : middleOf(each).x < 0 ? RIGHT : LEFT);
}

// One cut at the present piece: the knife goes there, the player does it.
Routine scr014_FoodMain::cut(bool isTap)
{
    const Stroke stroke = nextStroke();

    m_Kitchen.hand->Set_Slide(Get_HandPos());
    m_Kitchen.knife->Set_Position(stroke.above, {0, 0, stroke.lean});
    co_await until([this] { return m_Kitchen.knife->IsEnd(); });

    if (isTap) m_Kitchen.knife->Set_CutTap(stroke.end.y);
    else m_Kitchen.knife->Set_CutLine(270 - stroke.lean, stroke.end);
    co_await playerTo([this] { return m_Kitchen.knife->IsEnd(); });

    Set_EffCut();
}

// Along the left side of the piece; for a wedge, slanting to the middle of the food.
scr014_FoodMain::Stroke scr014_FoodMain::nextStroke() const
{
    constexpr float ABOVE = 1, DRAWN = 6;    // DRAWN: towards the player, while it goes through

    const Bounds food   = boundsOf(piece());
    const float  bottom = m_Kitchen.board->object->position.y + scr014_Manaita::TOP;
    if (stage()->m_eCutType != KUSHIGIRI)
        return {{food.high.x, food.high.y + ABOVE, food.centre().z + 1}, {food.high.x, bottom, food.centre().z + 1 + DRAWN}};

    const Bounds whole = boundsOf(stage()->object);
    const float  cut   = 180 * float(m_iPieceNo + 1) / float(stage()->cuts() + 1);
    const float  angle = glm::radians(std::min(cut, 180 - cut));
    const vec3   foot  = {whole.centre().x, bottom, whole.centre().z};
    const vec3   out   = vec3(-std::cos(angle), std::sin(angle), 0) * (whole.size().y + ABOVE);
    return {foot + out, foot + vec3(0, 0, DRAWN), 90 - glm::degrees(angle)};
}

// So that the knife always comes from the right.
Routine scr014_FoodMain::turnRound()
{
    m_scrCircleJump = task_ModelCircleJump::Entry(stage()->object, stage()->object->position, HOP_HEIGHT, FOOD_SET_FRAME);
    m_scrCircleJump->SetRotate({0, 180, 0});
    co_await until([this] { return releaseIfEnded(m_scrCircleJump); });
}

// It shows its cut sides for a while. Then the last piece takes the place of the next stage's model, and the others go.
Routine scr014_FoodMain::open()
{
    for (const Ref<Object>& each : stage()->PIECE_DATA) free(each);
    co_await frames(LAST_ANIM_CNT);

    for (m_iPieceNo = 0; m_iPieceNo < stage()->cuts(); ++m_iPieceNo) slideOff(piece());
    co_await hop(piece(), stage()->m_vec3EndRot);
}

// To where the next stage's model stands.
Routine scr014_FoodMain::hop(Ref<Object> food, vec3 turn)
{
    hold(food);
    const Ref<Object> next  = CUT_TBL[m_CutMainTypeNum + 1]->object;
    const vec3        place = food == stage()->object ? next->position : next->toWorld(shapeBounds(*next, true)->centre());
    m_scrCircleJump         = task_ModelCircleJump::Entry(food, food->parent()->toLocal(place), HOP_HEIGHT, FOOD_SET_FRAME);
    m_scrCircleJump->SetRotate(turn);
    co_await until([this] { return releaseIfEnded(m_scrCircleJump); });
}

// ---- Pieces

void scr014_FoodMain::addColliders()
{
    for (const Ref<Object>& each : stage()->PIECE_DATA) addColliders(each);
}

// On the topmost parts that show something; what hangs on them goes along.
void scr014_FoodMain::addColliders(const Ref<Object>& food)
{
    if (const auto look = food->get<Renderer>(); !look || !look->shape) {
        for (const Ref<Object>& part : food->children()) addColliders(part);
        return;
    }
    const auto hull = food->add<MeshCollider>();
    hull->isConvex  = true;
    hull->material  = {.friction = 1.2f};    // it stays on a leaning board
}

Bounds scr014_FoodMain::boundsOf(const Ref<Object>& thing)
{
    std::optional<Bounds> all;
    thing->forEach<Collider>([&](Collider& collider) { all = all ? all->with(collider.bounds()) : collider.bounds(); });
    return all.value_or(Bounds{thing->worldPosition(), thing->worldPosition()});
}

void scr014_FoodMain::moveMiddleTo(Body& body, vec3 place) { body.moveTo(body.object->worldPosition() + place - middleOf(body.object)); }

vec3 scr014_FoodMain::Get_HandPos() const
{
    constexpr vec3 HAND_OFS{4, -3, 1};    // to the left of the knife

    const Bounds food = boundsOf(piece());
    return vec3(food.high.x, food.high.y, 0) + HAND_OFS;
}

void scr014_FoodMain::Set_EffCut() const
{
    constexpr vec3 LYING{270, 0, 70}, SIZE{5};

    const Ref<Object> flash =
        func_Effect::Entry_TRS(m_Kitchen.flash, vec3(m_Kitchen.knife->object->position.x, scr014_Manaita::TOP, 0), LYING, SIZE);
    flash->setParent(object->parent());
    func_Effect::Set_Layer(flash, eSYS_LAYER_DEF::eL_3D_01);
    SoundManager::playSEone(stage()->CUT_SE);
}

void scr014_FoodMain::spread()
{
    for (int number = 0; number <= m_iPieceNo; ++number) stage()->piece(number)->position += FOOD_SPACE;
}

void scr014_FoodMain::free(const Ref<Object>& food, float side)
{
    for (const Ref<Object>& part : food->tree()) {
        if (!part->get<Collider>() || part->get<Body>()) continue;
        const auto body   = part->add<Body>();
        body->drag        = 0.5f;
        body->angularDrag = 2;
        if (side != 0) {
            body->velocity = FORCE_CUT_DEF * vec3(side, 1, 1);
            body->spin     = {0, 0, -CUT_SPIN * side};
        }
        m_Loose.push_back({body});
    }
}

void scr014_FoodMain::hold(const Ref<Object>& food)
{
    for (const auto& body : food->getAllBelow<Body>()) destroy(body);
    std::erase_if(m_Loose, [](const Loose& loose) { return !loose.body; });
}

void scr014_FoodMain::slideOff(const Ref<Object>& food)
{
    hold(food);
    const bool isLeft = middleOf(food).x > 0;
    MG_IngredMove::Entry(food, eINGRED_MOVE_MODE::OUT, {}, isLeft ? MG_IngredMove::MOVE_WIDTH : -MG_IngredMove::MOVE_WIDTH)->SetAutoKill();
}

// Nothing rolls off the board, but for what is scraped off to the left.
void scr014_FoodMain::frame()
{
    using Board = scr014_Manaita;

    const Ref<Object> board = m_Kitchen.board->object;
    const vec2        most  = {m_bScraped ? Board::HALF_SIZE.x * 2 : Board::KEPT.x, Board::KEPT.y};
    for (const Loose& loose : m_Loose) {
        if (!loose.body || loose.body->isKinematic) continue;
        const vec3 place = board->toLocal(middleOf(loose.body->object));
        const vec2 kept  = glm::clamp(vec2(place.x, place.z), -Board::KEPT, most);
        if (kept != vec2(place.x, place.z)) moveMiddleTo(*loose.body, board->toWorld({kept.x, place.y, kept.y}));
    }
}

// ---- Into the bowl

Routine scr014_FoodMain::func_InBowl()
{
    scr014_Manaita& board = *m_Kitchen.board;

    // The pieces ride on the board until it leans.
    for (const Loose& loose : m_Loose) loose.body->isKinematic = true;
    object->setParent(board.object);
    board.Set_MoveUp();
    ktMoveCamera::Entry_Kill(m_Kitchen.camera, InBowlCameraData, CAMERA_MOVE_FRAME);
    co_await frames(BOWL_IN_WAIT_CNT);
    m_Kitchen.bowl->Set_MoveIn();
    co_await until([this] { return m_Kitchen.board->hasArrived() && m_Kitchen.bowl->hasArrived(); });

    for (const Loose& loose : m_Loose) loose.body->isKinematic = false;
    m_bScraped = true;
    sweepBoard();    // the knife learns where to begin
    m_Kitchen.knife->Set_Move(board.object);
    for (float empty = 0; !countTo(empty, ALL_OUT_AFTER_WAIT_CNT); co_await nextFrame()) {
        const int left = sweepBoard();
        m_bDirection   = left == 0;
        if (left > 0) empty = 0;
    }
    m_Kitchen.knife->Set_MoveOut();
    co_await helpStragglersIn();
}

// What lies on the bowl's rim, or has got stuck beside it, hops in. Then all stays as it lies.
Routine scr014_FoodMain::helpStragglersIn()
{
    constexpr float HOP_FRAMES = 20, REST_FRAMES = 40;
    constexpr vec3  NEARER{0.3f, 0, 0.3f}, OVER_THE_HEAP{0, 9, 0};

    List<Ref<Body>> late;
    for (const Loose& loose : m_Loose)
        if (loose.body && !loose.body->isKinematic) late.push_back(loose.body);
    if (late.empty()) co_return;

    for (const auto& body : late) {
        keepInBowl(*body);
        const vec3 middle = m_Kitchen.bowl->object->toLocal(middleOf(body->object));
        const vec3 place  = body->object->position - middle + middle * NEARER + OVER_THE_HEAP;
        task_ModelCircleJump::Entry(body->object, place, HOP_HEIGHT, HOP_FRAMES, eCIRCLE_JUMP_DIR_U_Y, true, true);
    }
    co_await frames(HOP_FRAMES);
    for (const auto& body : late) body->isKinematic = false;
    co_await frames(REST_FRAMES);
    for (const auto& body : late) body->isKinematic = true;
}

// Pushes what the blade has met, and counts what is still on the board. The next stroke begins to the right of that.
int scr014_FoodMain::sweepBoard()
{
    constexpr float REACH = 1.2f, PUSH = 25, BESIDE = 5;
    constexpr float EDGE = scr014_Manaita::HALF_SIZE.x - 2;    // what lies across it only needs a little help

    const Ref<Object>         board = m_Kitchen.board->object;
    const scr014_Hotyo::Sweep blade = m_Kitchen.knife->sweep();
    int                       left  = 0;
    vec3                      rest{EDGE, 0, 0};    // its right end, and its middle from front to back
    for (Loose& loose : m_Loose) {
        if (!loose.body || loose.body->isKinematic) continue;
        const Ref<Object> piece = loose.body->object;
        vec3              place = board->toLocal(middleOf(piece));
        if (blade.to > blade.from && place.x > blade.from - REACH && place.x < blade.to + REACH) {
            place.x              = blade.to + REACH;
            loose.body->velocity = board->directionToWorld({PUSH, 0, 0});
            moveMiddleTo(*loose.body, board->toWorld(place));
        }
        settle(loose);
        if (loose.inBowl > 0 || place.y <= 0 || place.x >= EDGE) continue;
        ++left;
        rest = {std::min(rest.x, place.x), 0, glm::mix(rest.z, place.z, 1 / float(left))};
    }
    m_Kitchen.knife->Set_Guide({std::max(rest.x - BESIDE, -scr014_Manaita::KEPT.x), 0, rest.z});
    return left;
}

// What has come to rest in the bowl goes with it; what has missed it is gone.
void scr014_FoodMain::settle(Loose& loose)
{
    constexpr float IN_BOWL_RANGE = 10, IN_BOWL_HEIGHT = 11, RELEASE_WAIT = 40, RELEASE_HEIGHT = -5;

    const Ref<Object> piece = loose.body->object;
    const vec3        away  = middleOf(piece) - m_Kitchen.bowl->object->worldPosition();
    if (away.y < RELEASE_HEIGHT) return destroy(piece);
    if (glm::length(vec2(away.x, away.z)) > IN_BOWL_RANGE || away.y > IN_BOWL_HEIGHT) return;
    if (!countTo(loose.inBowl, RELEASE_WAIT)) return;

    keepInBowl(*loose.body);
}

void scr014_FoodMain::keepInBowl(Body& body) const
{
    body.isKinematic = true;
    body.object->setParent(m_Kitchen.bowl->object);
}
