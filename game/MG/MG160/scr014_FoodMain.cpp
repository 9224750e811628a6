#include "game/MG/MG160/scr014_FoodMain.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/MG/Common/func_Effect.hpp"
#include "game/MG/Common/func_SaveAnimID.hpp"
#include "game/MG/MG160/MG014_Special.hpp"
#include "game/MG/MG160/scr014_Hotyo.hpp"
#include "game/MG/MG160/scr014_Props.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <algorithm>

CONTENT(scr014_FoodMain, FOOD_POS_START, FOOD_POS_SET, FOOD_SPACE, FORCE_CUT_DEF, FOOD_EFF_SCALE, FOOD_EFF_SCALE2, FOOD_EFF_TIME,
        CAMERA_MOVE_FRAME, FOOD_START_FRAME, FOOD_SET_FRAME, FOOD_MOVE_FRAME, HOTYO_WAIT_FRAME, LAST_ANIM_CNT, FOOD_EFF_KIRA_FRAME,
        BOWL_IN_WAIT_CNT, ALL_OUT_AFTER_WAIT_CNT, FOOD_RELEASE_NUM, HOTYO_OFS, DIV_X_DEF_HOUCHO_HAND, DIV_Y_DEF_HOUCHO_HAND, EFF_CUT_ROT,
        EFF_CUT_SCALE, filled(MoveCameraTbl, 3), InBowlCameraData, filled(CUT_TBL), p_bLastBowlInCommand, p_HelpsIn);

Ref<scr014_FoodMain> scr014_FoodMain::Entry(Ref<Object> in_objParent, Template<> in_res, const MG014_KITCHEN& kitchen)
{
    const auto food        = copy(in_res, in_objParent)->need<scr014_FoodMain>();
    food->object->position = food->FOOD_POS_START;
    food->m_Kitchen        = kitchen;
    for (const auto& stage : food->CUT_TBL) {
        stage->object->setActive(false);
        for (const auto& each : stage->PIECE_DATA) addColliders(*stage, each.m_objPiece);
        stage->object->setActive(stage == food->CUT_TBL.front());
        ktModelAnim_Mecanim::SetStop(stage->object->getBelow<Animator>());    // until it is cut
    }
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
    if (m_scrSpecial) return _GameMainCommon::GetScore_Ratio(m_scrSpecial->GetCommandEndRatio());
    return _GameMainCommon::GetScore_Ratio(
        progress(float(m_iPieceNo), float(stage()->TRUE_CUT_NUM > 0 ? stage()->cuts() : stage()->pieces())));
}

// ---- Its way over the board

Routine scr014_FoodMain::func_Start()
{
    ktMoveCamera::Entry_Kill(m_Kitchen.camera, viewOf(stage()), CAMERA_MOVE_FRAME);
    m_scrCircleJump = task_ModelCircleJump::Entry(object, FOOD_POS_SET, 0, FOOD_START_FRAME);
    co_await until([this] { return releaseIfEnded(m_scrCircleJump); });

    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    const auto pop = task_Bofun::Entry(object, object, FOOD_EFF_SCALE, FOOD_EFF_SCALE2, FOOD_EFF_TIME, {}, 0, true);
    co_await until([pop] { return !pop; });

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
    forgetGone();
    ++m_CutMainTypeNum;
    m_iPieceNo = 0;
    stage()->object->setActive(true);
    takeHold();
    ktMoveCamera::Entry_Kill(m_Kitchen.camera, viewOf(stage()), CAMERA_MOVE_FRAME);
    co_await frames(CAMERA_MOVE_FRAME);
}

// ---- Cutting

namespace {

enum Fall { AT_ONCE, ON_LAST_STAGE, IN_THE_END, NEVER };

// How the ways of cutting differ.
struct Way {
    eMG014_CUT_TYPE type;
    bool            isTap;     // else a stroke
    Fall            falls;     // when a piece comes loose
    bool            leaves;    // ... and slides off the board
    bool            opens;     // in the end only the last piece stays
    bool            walls;     // nothing rolls off the board
};

using enum eMG014_CUT_TYPE;
// clang-format off
constexpr Way WAYS[] = {
    // type               tap    falls          leaves opens  walls
    {KIRIOTOSI,           false, AT_ONCE,       true,  false, false},
    {TATEGIRI,            false, ON_LAST_STAGE, false, false, false},
    {MIJINGIRI,           true,  AT_ONCE,       false, false, true },
    {KUSHIGIRI,           false, IN_THE_END,    false, false, true },
    {TAP,                 true,  AT_ONCE,       false, false, true },
    {ANIM,                false, NEVER,         false, false, true },
    {TATEGIRI_LAST_ANIM,  false, IN_THE_END,    false, true,  false},
};
// clang-format on

// What was peeled or opened, and stays whole.
bool leapsToNext(eMG014_CUT_TYPE type, eMG014_CUT_TYPE next) { return type == NASU_OPEN || (type == KAWAMUKI && next == TATEGIRI); }

constexpr float AWAY = 1, BACK = -1, HOP_HEIGHT = 5;

}

void scr014_FoodMain::takeHold()
{
    const bool isSpecial = std::ranges::count(WAYS, stage()->m_eCutType, &Way::type) == 0;
    m_scrSpecial         = isSpecial ? stage()->object->need<MG014_Special>() : nullptr;
    if (m_scrSpecial) m_Kitchen.hand->Set_MoveOut();
    else m_Kitchen.hand->Set_Move(Get_HandPos());
}

Routine scr014_FoodMain::cutStage()
{
    m_Kitchen.knife->Set_UseLocator(stage()->m_UseToolLocator);
    if (m_scrSpecial) {
        m_scrSpecial->begin(m_Kitchen);
        co_await until([this] { return m_scrSpecial->IsEnd(); });
        if (!isLastStage() && leapsToNext(stage()->m_eCutType, CUT_TBL[m_CutMainTypeNum + 1]->m_eCutType)) co_await Set_ChangeFood(false);
        co_return;
    }
    const Way way = *std::ranges::find(WAYS, stage()->m_eCutType, &Way::type);
    m_Kitchen.board->Set_Collider(way.walls);

    for (m_iPieceNo = 0; m_iPieceNo < stage()->cuts(); ++m_iPieceNo) {
        const MG014_PIECE_DATA& next      = stage()->piece(m_iPieceNo + 1);
        const bool              isLastCut = m_iPieceNo + 1 == stage()->cuts();

        if (m_iPieceNo > 0) co_await Set_MoveFood();
        if (way.type == KUSHIGIRI && m_iPieceNo == stage()->pieces() / 2)    // so that the knife always comes from the right
            co_await hop(stage()->object, stage()->object->worldPosition(), {0, 180, 0}, HOP_HEIGHT, FOOD_SET_FRAME);
        co_await cut(way.isTap);

        if (way.type == ANIM) co_await playCut();
        if (way.falls == AT_ONCE || (way.falls == ON_LAST_STAGE && isLastStage())) free(piece(), isLastCut && way.leaves ? 0 : AWAY);
        else if (way.type == TATEGIRI || way.type == KUSHIGIRI) Set_FoodSpeace();
        if (isLastCut && way.falls == AT_ONCE) {    // nothing is left to hold
            free(next.m_objPiece, way.isTap ? BACK : 0);
            m_Kitchen.hand->Set_MoveOut();
        }
        if (stage()->m_bReleasePiece) Release_Piece();
        if (way.leaves) co_await withdrawKnife();

        const bool leaves     = row().m_bEndOut || (way.leaves && !(isLastCut && stage()->m_bLastAnimNone));
        const bool nextLeaves = isLastCut && next.m_bEndOut;
        if (!leaves && !nextLeaves) continue;
        co_await frames(way.leaves ? row().m_fWaitFrame : FOOD_MOVE_FRAME);
        if (leaves) run(this, slideOff(piece()));
        if (nextLeaves) run(this, slideOff(next.m_objPiece));
        if (!way.leaves) co_await frames(FOOD_MOVE_FRAME);
    }
    if (!way.leaves) co_await withdrawKnife();
    m_Kitchen.hand->Set_MoveOut();
    co_await until([this] { return m_Kitchen.knife->IsEnd(); });
    if (stage()->m_bLastAnimNone) co_return;

    if (way.opens) co_await open();
    if (row().m_vec3Pos != vec3(0)) co_await Set_MoveFood();
    else if (!isLastStage()) co_await Set_ChangeFood((way.leaves || way.opens) && m_iPieceNo + 1 == stage()->pieces());
    else if (way.falls != NEVER && !way.isTap)
        for (const auto& each : stage()->PIECE_DATA)    // those that still hold together
            free(each.m_objPiece, way.falls != IN_THE_END ? 0 : middleOf(each.m_objPiece).x < 0 ? AWAY : BACK);
}

// One cut at the present piece: the knife goes there, the player does it.
Routine scr014_FoodMain::cut(bool isTap)
{
    const Stroke stroke = nextStroke();

    m_Kitchen.hand->Set_Slide(Get_HandPos());
    if (m_iPieceNo > 0 && stage()->m_eCutType != KIRIOTOSI && stage()->m_eCutType != KUSHIGIRI)
        m_Kitchen.knife->Set_PositionFast(stroke.above);
    else m_Kitchen.knife->Set_Position(stroke.above, {0, 0, stroke.lean});
    co_await until([this] { return m_Kitchen.knife->IsEnd(); });

    if (stage()->m_eCutType == TAP) m_Kitchen.knife->ForgetTap();
    if (isTap) {
        m_Kitchen.knife->Set_CutTap();
        co_await playerTo([this] { return m_Kitchen.knife->Get_Tap(); });
        co_await until([this] { return m_Kitchen.knife->IsEnd(); });
    } else {
        m_Kitchen.knife->Set_CutLine(270 - stroke.lean, stroke.end);
        co_await playerTo([this] { return m_Kitchen.knife->IsEnd(); });
    }

    Set_EffCut(stroke);
}

Routine scr014_FoodMain::withdrawKnife()
{
    co_await frames(HOTYO_WAIT_FRAME);
    m_Kitchen.knife->Set_MoveOut();
}

// Along the left side of the piece; for a wedge, slanting to the middle of the food.
scr014_FoodMain::Stroke scr014_FoodMain::nextStroke() const
{
    constexpr float DRAWN = 6;    // towards the player, while it goes through

    if (stage()->m_eCutType != KUSHIGIRI) {
        const vec3 above = Get_HotyoPos();
        return {above, {above.x, m_Kitchen.knife->HOTYO_BOTTOM, above.z + DRAWN}};
    }

    const Bounds whole = boundsOf(stage()->object);
    const float  cut   = 180 * float(m_iPieceNo + 1) / float(stage()->pieces());
    const float  angle = glm::radians(std::min(cut, 180 - cut));
    const vec3   foot  = {whole.centre().x, object->worldPosition().y, whole.centre().z};
    const vec3   out   = vec3(-std::cos(angle), std::sin(angle), 0) * (whole.size().y + HOTYO_OFS.y);
    return {foot + out, foot + vec3(0, 0, DRAWN), 90 - glm::degrees(angle)};
}

// The model shows it.
Routine scr014_FoodMain::playCut()
{
    const auto          animations = stage()->object->need<func_SaveAnimID>();
    const Ref<Animator> animator   = animations->GetModelAnimator();
    ktModelAnim_Mecanim::SetFrame(animator, animations->GetModelAnimID(m_iPieceNo), 0, 0, 0);
    ktModelAnim_Mecanim::SetResume(animator);
    co_await until([animator] { return ktModelAnim_Mecanim::IsEnd(animator, 0); });
}

// It shows its cut sides for a while. Then all but the last piece go.
Routine scr014_FoodMain::open()
{
    for (const auto& each : stage()->PIECE_DATA) free(each.m_objPiece);
    co_await frames(LAST_ANIM_CNT);
    if (isLastStage()) co_return;
    for (int number = 0; number < stage()->cuts(); ++number) run(this, slideOff(stage()->piece(number).m_objPiece));
}

// So that the knife meets the next piece. The last one jumps alone.
Routine scr014_FoodMain::Set_MoveFood()
{
    const MG014_PIECE_DATA& next = row();
    if (next.m_vec3Pos == vec3(0)) co_return;

    const bool isLast = m_iPieceNo + 1 == stage()->pieces();
    co_await hop(isLast ? next.m_objPiece : stage()->object, object->toWorld(next.m_vec3Pos), next.m_vec3Rot, next.m_vec3Height,
                 FOOD_SET_FRAME);
}

// To where the next stage's model stands: all of it, or what is left.
Routine scr014_FoodMain::Set_ChangeFood(bool isLeft)
{
    const Ref<Object> next = CUT_TBL[m_CutMainTypeNum + 1]->object;
    if (isLeft) co_await hop(piece(), next->toWorld(shapeBounds(*next, true)->centre()), stage()->m_vec3EndRot, HOP_HEIGHT, FOOD_SET_FRAME);
    else co_await hop(stage()->object, next->worldPosition(), stage()->m_vec3EndRot, HOP_HEIGHT, FOOD_MOVE_FRAME);
}

Routine scr014_FoodMain::hop(Ref<Object> food, vec3 place, vec3 turn, float height, float frames)
{
    hold(food);
    m_scrCircleJump = task_ModelCircleJump::Entry(food, food->parent()->toLocal(place), height, frames);
    m_scrCircleJump->SetRotate(turn);
    co_await until([this] { return releaseIfEnded(m_scrCircleJump); });
}

// ---- Pieces

// On the topmost parts that show something, with all that hangs on them. They take their size when the stage is shown.
void scr014_FoodMain::addColliders(const scr014_FoodSub& stage, const Ref<Object>& food)
{
    if (const auto look = food->get<Renderer>(); !look || !look->shape) {
        for (const Ref<Object>& part : food->children()) addColliders(stage, part);
        return;
    }
    const bool isBox = (stage.m_eCutType == TATEGIRI || stage.m_eCutType == TAP) && !stage.m_bRigidUseMesh;
    if (isBox) {
        const auto box = food->add<Box>();
        box->withParts = true;
        box->material  = stage.PHYSIC_MATERIAL;
    } else {
        const auto hull = food->add<MeshCollider>();
        hull->withParts = true;
        hull->isConvex  = true;
        hull->material  = stage.PHYSIC_MATERIAL;
    }
}

Bounds scr014_FoodMain::boundsOf(const Ref<Object>& thing)
{
    std::optional<Bounds> all;
    thing->forEach<Collider>([&](Collider& collider) { all = all ? all->with(collider.bounds()) : collider.bounds(); });
    return all.value_or(Bounds{thing->worldPosition(), thing->worldPosition()});
}

void scr014_FoodMain::moveMiddleTo(Body& body, vec3 place) { body.moveTo(body.object->worldPosition() + place - middleOf(body.object)); }

vec3 scr014_FoodMain::Get_HotyoPos() const
{
    const Bounds food = boundsOf(piece());
    return row().m_vec3CutPos != vec3(0) ? row().m_vec3CutPos : vec3(food.high.x, food.high.y, food.centre().z) + HOTYO_OFS;
}

vec3 scr014_FoodMain::Get_HandPos() const
{
    return row().m_vec3PosHand != vec3(0) ? row().m_vec3PosHand : Get_HotyoPos() + vec3(DIV_X_DEF_HOUCHO_HAND, DIV_Y_DEF_HOUCHO_HAND, 0);
}

// It lies on the board; between wedges it stands in the food, and slants like the cut.
void scr014_FoodMain::Set_EffCut(const Stroke& stroke) const
{
    const bool        isWedge = stage()->m_eCutType == KUSHIGIRI;
    const vec3        place   = isWedge ? glm::mix(stroke.above, stroke.end, 0.5f) : vec3(stroke.end.x, scr014_Manaita::TOP, 0);
    const vec3        turn    = isWedge ? vec3(0, 0, m_Kitchen.FLASH_UPRIGHT + stroke.lean) : EFF_CUT_ROT;
    const Ref<Object> flash   = func_Effect::Entry_TRS(m_Kitchen.flash, place, turn, EFF_CUT_SCALE);
    flash->setParent(object->parent());
    func_Effect::Set_Layer(flash, eSYS_LAYER_DEF::eL_3D_01);
    SoundManager::playSEone(stage()->CUT_SE);
}

void scr014_FoodMain::Set_FoodSpeace()
{
    for (int number = 0; number <= m_iPieceNo; ++number)
        stage()->piece(number).m_objPiece->position += stage()->m_bSpace_Left ? -FOOD_SPACE : FOOD_SPACE;
}

void scr014_FoodMain::free(const Ref<Object>& food, float push)
{
    constexpr float SPIN = 7;

    for (const Ref<Object>& part : food->tree()) {
        if (!part->get<Collider>() || part->get<Body>()) continue;
        const auto body   = part->add<Body>();
        body->drag        = 0.5f;
        body->angularDrag = 2;
        if (stage()->RIGIDBODY) body->takeSettings(*stage()->RIGIDBODY);
        if (push != 0) {
            body->velocity = FORCE_CUT_DEF * vec3(push, 1, 1);
            body->spin     = {0, 0, SPIN * push};
        }
        m_Loose.push_back({body});
    }
}

void scr014_FoodMain::hold(const Ref<Object>& food)
{
    for (const auto& body : food->getAllBelow<Body>()) destroy(body);
    forgetGone();
}

void scr014_FoodMain::forgetGone()
{
    std::erase_if(m_Loose, [](const Loose& loose) { return !loose.body; });
}

Routine scr014_FoodMain::slideOff(Ref<Object> food)
{
    const float width = middleOf(food).x > 0 ? MG_IngredMove::MOVE_WIDTH : -MG_IngredMove::MOVE_WIDTH;
    hold(food);
    for (const auto& collider : food->getAllBelow<Collider>()) destroy(collider);    // it can't fall any more
    const auto way = MG_IngredMove::Entry(food, eINGRED_MOVE_MODE::OUT, {}, width);
    co_await until([way] { return way->Get_End(); });
    food->setActive(false);
}

// Hundreds of bits would be slow: of a row that was cut some time ago, about half stay, and in the end none that is tiny.
void scr014_FoodMain::Release_Piece()
{
    constexpr float FIRST = 0.3f, TINY = 0.7f;
    constexpr int   GONE[] = {7, 9, 11}, GONE_OF_REST[] = {4, 5, 7, 9};

    const auto isOneOf = [](const auto& numbers, int number) { return std::ranges::count(numbers, number) > 0; };
    if (m_iPieceNo >= FOOD_RELEASE_NUM) {
        const auto bits = stage()->piece(m_iPieceNo - FOOD_RELEASE_NUM).m_objPiece->getAllBelow<Body>();
        int        rest = 0;
        for (int i = 0; i < std::ssize(bits); ++i)
            if (float(i) < FIRST * float(bits.size()) || isOneOf(GONE, i % 12) || isOneOf(GONE_OF_REST, rest++ % 10))
                destroy(bits[i]->object);
    }
    if (m_iPieceNo + 1 == stage()->cuts())
        for (const auto& bit : stage()->object->getAllBelow<Body>())
            if (const vec3 size = boundsOf(bit->object).size(); std::min({size.x, size.y, size.z}) < TINY) destroy(bit->object);
    forgetGone();
}

// Nothing rolls off a board with walls, but for what is scraped off to the left.
void scr014_FoodMain::frame()
{
    using Board = scr014_Manaita;

    if (!m_Kitchen.board->CehckUseCollider()) return;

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
    board.Set_Collider(true);
    m_bScraped = true;
    sweepBoard();    // the knife learns where to begin
    m_Kitchen.knife->Set_Move(board.object);
    for (float empty = 0; !areAllSettled() && !countTo(empty, ALL_OUT_AFTER_WAIT_CNT); co_await nextFrame()) {
        const int left = sweepBoard();
        m_bDirection   = left == 0;
        if (left > 0) empty = 0;
    }
    m_Kitchen.knife->Set_MoveOut();
    if (p_HelpsIn) co_await helpStragglersIn();
    for (const Loose& loose : m_Loose)
        if (loose.body) loose.body->isKinematic = true;
}

// What lies on the bowl's rim, or has got stuck beside it.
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

bool scr014_FoodMain::areAllSettled() const
{
    return std::ranges::all_of(m_Loose, [](const Loose& loose) { return !loose.body || loose.body->isKinematic; });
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
