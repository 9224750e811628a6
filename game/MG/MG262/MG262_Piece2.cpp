/*
 * Runs a game in which the pieces of one dish are dragged from a tray to pale marks of their own
 * shape. InitSet copies the chosen dish and keeps for each piece a mark, a place and a slot in a
 * shuffled order; the lists of pieces, marks and places share one numbering. play() then waits for
 * a touch, drags, and either puts the piece down or sends it out and in again. m_Order is both the
 * count of pieces put and the index of the next one in m_Orders, so put() alone raises it and
 * ResultSet grades by it.
 */
#include "game/MG/MG262/MG262_Piece2.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/shadeOf.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG262/MG262_00.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/model/ktModel_CameraCenter.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG262_00, gameTime, FirstCamera, m_eCenter, BatPos, ObjPos, MultiToPos, ware, tool, mdl, top, soup);
CONTENT(MG262_Piece2, inherited<MG_RoutineMain>, ENTRY_TIME, PUT_TIME, RETURN_TIME, END_TIME, PUT_RANGE, PICK_RANGE, OUT_POS_X, TOP_POS_Y,
        END_CAMERA_LEN, END_CAMERA_TIME, filled(m_IngredObj));

namespace {

// Of the marks: one sees what goes there.
constexpr vec4 PALE{1.15f, 1.15f, 1.15f, 0.3f}, BRIGHT{1.6f, 1.6f, 1.4f, 0.95f};

// The times are kept in frames, which co_await takes as they are, while the tweens want seconds: 6
// frames of a 60th each become 0.1.
float secondsOf(float frames) { return frames / ktSysDef::_FPS_UPDATE; }

}

// ---- Setting up

void MG262_Piece2::created()
{
    MG_RoutineMain::created();
    // The argument is the last index, not the count: with 3 dishes it is 2. The list must hold at
    // least one dish.
    m_iVariant = variant(int(m_IngredObj.size()) - 1);
    ktModel_CameraCenter::SetCenterMode(m_IngredObj[m_iVariant]->m_eCenter);
}

// The dish has to be copied first, since the tray's place, the kitchen's items and the lists below
// are all read from it.
void MG262_Piece2::InitSet()
{
    constexpr vec3 TRAY_SIZE{0.62f, 1, 0.7f};

    m_clsData = copy(m_IngredObj[m_iVariant], object);
    ktModel_CameraMain::Set_MoveCameraInfo_MG(m_clsData->FirstCamera);

    // Only x differs from BatPos, so the tray slides in sideways.
    p_Bat        = copy(Tool_Common::Load(eRES_TOOL_COMMON::tool_bat_00), object, {OUT_POS_X, m_clsData->BatPos.y, m_clsData->BatPos.z});
    p_Bat->scale = TRAY_SIZE;
    p_Bat->setActive(false);    // from the kitchen one would see it hang in the air
    m_LineDrag = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_DRAG));
    claimKitchen();

    for (int piece = 0; piece < std::ssize(m_clsData->mdl); ++piece) {
        const Ref<Object> model = m_clsData->mdl[piece];
        m_objMarks.push_back(shadeOf(model, PALE));
        // Kept now, because picEntry overwrites the position when the piece comes in with the
        // tray.
        m_vec3Places.push_back(model->position);
        model->add<MeshCollider>();
        model->setActive(false);
    }
    // The entries are piece numbers. With {2, 0, 1} and m_Order at 1, piece 0 is the one on the
    // tray.
    m_Orders = anyOrder(int(m_clsData->mdl.size()));
    if (m_clsData->top) m_clsData->top->setActive(false);
    if (m_clsData->soup) m_clsData->soup->scale = vec3(0.01f);
}

// Without a tool the dish itself stands for the food item, at its own place and angles. With one,
// the dish is matched to the tool, and the food gets no object but a place 60 units higher.
void MG262_Piece2::claimKitchen()
{
    constexpr vec3 OUT_OF_THE_PICTURE{0, 60, 0};

    const Ref<Object> dish  = m_clsData->ware;
    const vec3        place = dish->worldPosition();
    if (m_clsData->tool.empty()) {
        claimItem(foodItem(m_iVariant), {dish}, place, dish->angles);
    } else {
        claimItem(m_clsData->tool, {dish}, place);
        claimItem(foodItem(m_iVariant), {}, place + OUT_OF_THE_PICTURE);
    }
}

// Reads the copied dish, so it has no answer before InitSet has run.
float MG262_Piece2::timeLimit() const { return m_clsData->gameTime; }

// ---- The marks pop up one after the other

Routine MG262_Piece2::opening()
{
    constexpr float APART = 3, FILL_SECONDS = 0.3f;

    MG_IngredName::SetIngredName_RecpeTbl();
    if (m_clsData->soup) scaleTo(m_clsData->soup, vec3(1), FILL_SECONDS, Ease::SINE_OUT);
    for (const Ref<Object>& mark : m_objMarks) {
        mark->setActive(true);
        // The mark's own scale is where the bounce ends. Later it serves as the piece's size at
        // rest, too.
        springBack(mark, vec3(0.1f), mark->scale);
        co_await frames(APART);
    }
    p_Bat->setActive(true);
    // Not waited for: picEntry takes the same ENTRY_TIME, so tray and piece arrive together.
    batEntry();
    co_await picEntry(m_Orders.front());
}

// ---- Play

Ref<Object> MG262_Piece2::GetPiece() const { return isWaitingForPlayer() ? m_clsData->mdl[m_Orders[m_Order]] : Ref<Object>(); }

// Needs at least one piece, as the hint line is tied to the first in the order. After a miss
// m_Order is unchanged, so the next round of the loop asks for the same piece; the loop ends only
// when every piece lies right.
Routine MG262_Piece2::play()
{
    m_LineDrag->Line360_MdlPosOfs_3D(m_clsData->mdl[m_Orders.front()], vec3(0), MG_LINE_PAT_DRAG, {0, 90, 0});
    while (m_Order < std::ssize(m_Orders)) {
        const int piece = m_Orders[m_Order];
        m_LineDrag->Change(INST_IN_WAIT);    // after the first one, only for who hesitates
        co_await playerTo([this, piece] { return isTouched(m_clsData->mdl[piece]); });
        m_LineDrag->Change(INST_OUT);
        co_await drag(piece);
        if (isOnItsPlace(piece)) co_await put(piece);
        else co_await sendBack(piece);
    }
    if (m_clsData->top) co_await addTop();
    // The camera moves while the wave runs. With 4 pieces the wave takes 4 * 5 + 18 = 38 frames
    // and the camera 60; the wait for END_TIME covers the rest.
    comeNearer();
    co_await waveAll();
    sparkle(180, 200);
    co_await frames(END_TIME);
}

// Either a hit on the model or a touch within PICK_RANGE of its point on the screen will do.
bool MG262_Piece2::isTouched(Ref<Object> model) const
{
    const vec3 seen = ktModel_Matrix::Get_ScreenTranse(model, true);
    return ktCommon::chkTPcell_Camera(model, p_Camera) || ktTouchCheck::ktCheckTpPoint(int(seen.x), int(seen.y), PICK_RANGE);
}

// Ends when the finger is lifted; play() then judges where the piece is. The tray leaves at once,
// so that it is out of the way of the dish.
Routine MG262_Piece2::drag(int piece)
{
    constexpr vec3  PICKED{1.2f};
    constexpr float BREATH_FRAMES = 40, WEAKEST = 0.4f;

    const Ref<Object> model = m_clsData->mdl[piece];
    batExit();
    springBack(model, PICKED, m_objMarks[piece]->scale);
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);

    // The piece is lifted towards the camera by MultiToPos. With a perspective camera this hardly
    // shows as a shift on the screen, and there isOnItsPlace measures.
    const vec3 lying = model->worldPosition(), toEye = glm::normalize(m_objCamera->worldPosition() - lying);
    model->setWorldPosition(lying + m_clsData->MultiToPos * toEye);

    // The piece keeps its distance from the finger instead of jumping under it: held at x 10 by a
    // touch at 7, the grip is 3, and a finger at 9 brings it to 12. It has to be measured after
    // the lift, which changes the position.
    const vec3 grip = model->worldPosition() - touchedAt(model->worldPosition());
    float      held = 0;
    co_await playerTo([&] {
        // Once time is up the condition stays false, so a missing finger is not taken for a
        // release and the piece is not judged.
        if (!ktInput::IsTpDat(0)) return !isTimeUp();    // then no finger is felt, but nothing has been let go
        model->setWorldPosition(touchedAt(model->worldPosition()) + grip);
        countRound(held, BREATH_FRAMES);
        // A half wave of 0.5 gives 0.4 + 0.6 * 0.5 = 0.7. Starting the mix at WEAKEST keeps the
        // glow above 0, and with it the outline.
        shine(m_objMarks[piece], glm::mix(WEAKEST, 1.f, halfWave(held / BREATH_FRAMES)));
        return false;
    });
}

// Among marks that overlap, the one that is meant stands out.
void MG262_Piece2::shine(Ref<Object> mark, float glow)
{
    // The colour is blended, the outline is either on or off: a glow of 0.5 gives a red of 1.375
    // and already the whole outline.
    mark->forEach<Renderer>([glow](Renderer& look) {
        look.colour  = glm::mix(PALE, BRIGHT, glow);
        look.outline = glow > 0;
    });
}

// As the screen shows it.
bool MG262_Piece2::isOnItsPlace(int piece) const
{
    // The depth is dropped, since the dragged piece hangs nearer to the camera than its mark. On a
    // screen 640 high, 30 pixels across and 40 down make 50, which is within 75; 60 and 60 make
    // about 85, which is not.
    const vec3 way =
        ktModel_Matrix::Get_ScreenTranse(m_clsData->mdl[piece], true) - ktModel_Matrix::Get_ScreenTranse(m_objMarks[piece], true);
    return glm::length(vec2(way)) <= ktInputLength::ConvF(PUT_RANGE);
}

Routine MG262_Piece2::put(int piece)
{
    const Ref<Object> model = m_clsData->mdl[piece];
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_HALF_CUT);
    moveTo(model, m_vec3Places[piece], secondsOf(PUT_TIME), Ease::SINE_IN);
    // Counted before the piece has landed, so ResultSet includes it from here on, and the test
    // below already asks about the next one.
    ++m_Order;
    // The tray sets out while this piece is still moving, and stays away after the last one.
    if (m_Order < std::ssize(m_Orders)) batEntry();
    co_await frames(PUT_TIME);

    m_objMarks[piece]->setActive(false);
    // The size comes from the mark, because the model's own scale may still be in the middle of a
    // bounce.
    springBack(model, SQUASHED * m_objMarks[piece]->scale, m_objMarks[piece]->scale);
    // The pitch climbs with each piece: of 4 they sound at 1.125, 1.25, 1.375 and 1.5.
    SoundManager::playSEOnePitch(SE::SE_CF1_KYOTSU_BOFUN, 1 + 0.5f * float(m_Order) / float(m_Orders.size()));
    markRight(model);
    // After the last piece m_Order is one past the end of m_Orders and must not be used as an
    // index below.
    if (m_Order == std::ssize(m_Orders)) co_return;

    co_await picEntry(m_Orders[m_Order]);
    SoundManager::playSE(SE::SE_CF1_KYOTSU_BOFUN);
}

// It flies out of the picture, and comes in again with the tray.
Routine MG262_Piece2::sendBack(int piece)
{
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    shine(m_objMarks[piece], 0);
    moveTo(m_clsData->mdl[piece], {OUT_POS_X, m_clsData->BatPos.y, m_clsData->BatPos.z}, secondsOf(RETURN_TIME), Ease::SINE_IN);
    // The way out has to be over first, as picEntry sets the position anew.
    co_await frames(RETURN_TIME);
    batEntry();
    co_await picEntry(piece);
}

// ---- The tray and what lies on it

void MG262_Piece2::batEntry() { moveTo(p_Bat, m_clsData->BatPos, secondsOf(ENTRY_TIME), Ease::CIRC_OUT); }
// KEEP leaves height and depth alone, so only x changes.
void MG262_Piece2::batExit() { moveTo(p_Bat, {OUT_POS_X, KEEP, KEEP}, secondsOf(ENTRY_TIME), Ease::CIRC_OUT); }

// The piece starts at the tray's x and moves with the same time and easing, so it seems to lie on
// it. The bounce at the end is not waited for.
Routine MG262_Piece2::picEntry(int piece)
{
    const Ref<Object> model = m_clsData->mdl[piece];
    model->setActive(true);
    model->position = {OUT_POS_X, m_clsData->ObjPos.y, m_clsData->ObjPos.z};
    moveTo(model, m_clsData->ObjPos, secondsOf(ENTRY_TIME), Ease::CIRC_OUT);
    co_await frames(ENTRY_TIME);
    springBack(model, vec3(1.1f, 0.9f, 1.1f) * m_objMarks[piece]->scale, m_objMarks[piece]->scale);
}

// ---- The end

Routine MG262_Piece2::addTop()
{
    const Ref<Object> top   = m_clsData->top;
    // Read before the topping is raised, as this is where it has to land.
    const vec3        place = top->position;

    top->setActive(true);
    top->position.y += TOP_POS_Y;
    moveTo(top, place, secondsOf(2 * PUT_TIME), Ease::SINE_IN);
    co_await frames(2 * PUT_TIME);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    springBack(top, SQUASHED * top->scale, top->scale);
}

void MG262_Piece2::comeNearer()
{
    // A copy, so the dish keeps its first view. The distance is multiplied: at 1 it stays, at 0.8
    // a distance of 200 would become 160.
    MOVE_CAMERA_PARA view = m_clsData->FirstCamera;
    view.m_fDistance *= END_CAMERA_LEN;
    view.m_Vec3Pos.x = m_clsData->ware->worldPosition().x;
    ktMoveCamera::Entry_Kill(p_Camera, view, END_CAMERA_TIME);
}

// Whoever has found a place is proud of it: they rise one after the other, like people in a stadium.
Routine MG262_Piece2::waveAll()
{
    constexpr float APART = 5, HEIGHT = 5, FRAMES = 18;

    // Goes by piece number, not by the shuffled order. Jumps of 18 frames that start 5 apart put
    // up to four pieces in the air at once.
    for (int piece = 0; piece < std::ssize(m_vec3Places); ++piece) {
        task_ModelCircleJump::Entry(m_clsData->mdl[piece], m_vec3Places[piece], HEIGHT, FRAMES);
        SoundManager::playSEOnePitch(SE::SE_EVENT_HSJ_JUMP, 1 + 0.08f * float(piece));
        co_await frames(APART);
    }
    co_await frames(FRAMES);
}

void MG262_Piece2::ResultSet()
{
    // No piece at all has a grade of its own, so gradeByHalves is only asked from 1 upwards.
    _GameMainCommon::GameResult(m_Order == 0 ? MINIGAMESCORE::BAD_ZERO : gradeByHalves(m_Order, int(m_Orders.size())));
}
