/*
 * Lets the player roll pieces of dough until each is long enough, and ends with a tune on all the
 * ropes. SetIngred() makes a piece and starts its count at 0; stretch() polls follow(), which
 * turns the finger's way into length, roll and the place of the hands; play() then sends the rope
 * to the rack. s_CommandCnt drives this, from 0 to the piece's p_CommandMaxLen. s_IngredObj is the
 * latest piece, while m_objReady keeps the finished ones in order.
 */
#include "game/MG/MG177/MG177_HandNobasu.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_Rub.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG177/MG177_HandNobasu_Ingred.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include <algorithm>
#include <cmath>

CONTENT(MG177_HandNobasu, inherited<MG_RoutineMain>, DIV_Z_COMMAND_MOVE, DIV_X_HAND_SET_MIN, DIV_X_HAND_SET_MAX, HAND_X_LOOP_NUM,
        HAND_IN_CNT, SOUND_IN_DIV, p_YajiNo, READY_POS, READY_DIV, READY_SIZE, END_CAMERA_DATA, p_Parent3D, m_objHands, p_HandLModel,
        p_HandRModel, filled(p_FileData));

// ---- Setting up

void MG177_HandNobasu::InitSet()
{
    // The template comes first: it gives the quota, SetIngred() copies it, and claimItem() needs
    // that copy.
    const int variantNo = variant(int(p_FileData.size()) - 1);
    s_FileRes           = p_FileData[variantNo];
    CLEAR_MAX           = s_FileRes->p_NormaMax;
    m_objHands->setActive(false);
    loadGuide(MG_LINE_PAT_SLIDE);
    SetIngred();
    claimItem(foodItem(variantNo), {s_IngredObj}, p_Parent3D->worldPosition());
    setQuota(CLEAR_MAX);
}

void MG177_HandNobasu::SetIngred()
{
    s_IngredTask = copy(s_FileRes, p_Parent3D);
    s_IngredObj  = s_IngredTask->object;
    s_CommandCnt = s_SoundCommandCnt = 0;
    rock(0);
}

// The hands lie on both ends.
void MG177_HandNobasu::rock(float ratio)
{
    constexpr float APART = 5;

    // Whole waves, so the rocking is the same at ratio 0 and 1. What remains at the end is APART,
    // by which each hand has moved outwards.
    const float rocking      = 0.5f + 0.5f * fullWave(float(HAND_X_LOOP_NUM) * ratio);
    const float apart        = glm::mix(DIV_X_HAND_SET_MIN, DIV_X_HAND_SET_MAX, rocking) + APART * ratio;
    p_HandLModel->position.x = apart;
    p_HandRModel->position.x = -apart;
}

Routine MG177_HandNobasu::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    springBack(s_IngredObj, SQUASHED);
    co_await bringHands(true);
}

// ---- Play

Routine MG177_HandNobasu::play()
{
    for (;;) {
        co_await stretch();
        MG_Count::plusMgCnt();
        markRight(s_IngredObj, {0, 90});
        // The hands leave in 10 frames beside a twang() of 30, so they are free again when
        // bringHands(true) needs them.
        run(this, bringHands(false));
        raiseHead();
        co_await twang(s_IngredObj, s_ClearNum);
        // Started before the count goes up and SetIngred() replaces the piece, as it needs this
        // rope and its number.
        run(this, putAside(s_IngredObj, s_ClearNum));
        if (++s_ClearNum == CLEAR_MAX) break;

        SetIngred();
        co_await dropIn(s_IngredObj);
        co_await bringHands(true);
    }
    // The tune.
    co_await frames(20);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 30);
    // A note starts 12 frames after the one before and lasts 30, so up to three ropes sway at
    // once.
    for (int note = 0; note < CLEAR_MAX; ++note) {
        run(this, twang(m_objReady[note], note));
        co_await frames(12);
    }
    sparkle(440);
    co_await frames(50);
}

Routine MG177_HandNobasu::stretch()
{
    constexpr float UP = 90;

    const auto rub    = MG_Rub::Entry(s_IngredObj, p_YajiNo, UP);
    bool       isHeld = false;
    // follow() caps the count at just the length asked for here, so the end is met exactly.
    co_await playerTo([&] {
        if (rub->isHeld() != isHeld) showWay(isHeld = rub->isHeld());
        follow(rub->moved());
        return s_CommandCnt >= s_IngredTask->p_CommandMaxLen;
    });
    rub->Release();
    s_YajiData->Change(INST_OUT);
}

// Who has seen only a hand so far sees the way faintly, until the piece rolls.
void MG177_HandNobasu::showWay(bool isHeld)
{
    // Touching or letting go starts the way to the next sound anew; that sound also takes the
    // arrow away.
    s_SoundCommandCnt = s_CommandCnt;
    if (p_YajiNo == MG_LINE_PAT_SLIDE) return;

    if (isHeld) s_YajiData->Line360_MdlFollow_3D(s_IngredObj, MG_LINE_PAT_SLIDE, vec3(0));
    s_YajiData->Change(isHeld ? INST_OUT_HALF : INST_OUT);
}

// The piece rolls under the hands, as far as the finger goes, and becomes longer either way.
void MG177_HandNobasu::follow(vec3 moved)
{
    const float from = s_IngredObj->position.z;
    const float to   = std::clamp(from + moved.z, -DIV_Z_COMMAND_MOVE, DIV_Z_COMMAND_MOVE);
    // Only the way after the clamp counts: from 6, a move by 3 ends at 7 and adds 1. A length of
    // 100 takes at least eight strokes from the middle: 7, then 14 each.
    s_CommandCnt     = std::min(s_CommandCnt + std::abs(to - from), s_IngredTask->p_CommandMaxLen);

    const float share       = s_CommandCnt / s_IngredTask->p_CommandMaxLen;
    s_IngredObj->position.z = to;
    // It rolls without slipping, its radius being the height of its middle: at 4.2 a way of 1
    // turns it by about 14 degrees, and by more as it gets thinner. SetScaleRatio() changes that
    // height, so the turn comes first.
    s_IngredTask->SetPlusRotate(glm::degrees((to - from) / s_IngredTask->height()));
    s_IngredTask->SetScaleRatio(share);
    rock(share);
    // Comes after the new place and thickness are set, as the hands lie on top of the piece.
    m_objHands->position = handPlace();

    if (s_CommandCnt < s_SoundCommandCnt + SOUND_IN_DIV) return;
    s_SoundCommandCnt = s_CommandCnt;
    s_YajiData->Change(INST_OUT);
    SoundManager::playSEOnePitch(SE::SE_KIJI_NOBASU, 1 + 0.4f * share);
}

// A single piece is graded by its length.
void MG177_HandNobasu::ResultSet()
{
    if (CLEAR_MAX > 1) return MG_RoutineMain::ResultSet();
    // With a single piece play() makes no second one, so the count still holds its length,
    // finished or not.
    _GameMainCommon::GameResult(gradeByHalves(int(s_CommandCnt), int(s_IngredTask->p_CommandMaxLen)));
}

// ---- The hands

vec3 MG177_HandNobasu::handPlace() const { return {0, 2 * s_IngredTask->height(), s_IngredObj->position.z}; }

Routine MG177_HandNobasu::bringHands(bool in)
{
    constexpr vec3 AWAY{0, 4, 26};

    m_objHands->setActive(true);
    const vec3 place = handPlace();
    for (float count = 0; !countTo(count, HAND_IN_CNT); co_await nextFrame()) {
        const float share    = count / HAND_IN_CNT;
        m_objHands->position = place + AWAY * (in ? 1 - share : share);
    }
    // The loop ends without drawing the last step, so the exact place is set here.
    m_objHands->position = place + (in ? vec3(0) : AWAY);
    m_objHands->setActive(in);
}

// ---- The snakes

// To the left and right by turns: on the rack they lie close together.
void MG177_HandNobasu::raiseHead()
{
    const Ref<Object> head = s_IngredObj->need("head");
    // The first keeps the side it was made with, the second is mirrored, and so on.
    if (s_ClearNum % 2 > 0) head->position.x = -head->position.x;
    head->setActive(true);
    springBack(head, {1, 0.2f, 1});
}

// Each sways to a note of its own.
Routine MG177_HandNobasu::twang(Ref<Object> rope, int note)
{
    constexpr float LENGTH = 30, SWINGS = 5, WIDE = 1.6f, SWAYS = 20;
    constexpr float SCALE[] = {1, 1.125f, 1.25f, 1.335f, 1.5f};    // do, re, mi, fa, so

    const Ref<Object> string = rope->need("scaled"), head = rope->need("head");
    // Kept to be restored at the end. A second twang() on the same rope must wait for the first,
    // or it would take a swaying pose for the one at rest.
    const vec3        place = string->position, size = string->scale;
    SoundManager::playSE(SE::ZEFA4_MGCOM_BOYON, false, 1, SCALE[note % std::size(SCALE)]);
    for (float count = 0; !countTo(count, LENGTH); co_await nextFrame()) {
        const float left   = 1 - count / LENGTH;
        // The absolute value lets it hop upwards only: ten hops in 30 frames, each lower than the
        // last.
        string->position.y = place.y + WIDE * left * std::abs(fullWave(SWINGS * count / LENGTH));
        string->scale.x    = size.x * (1 - 0.12f * left * fullWave(SWINGS * count / LENGTH));
        head->angles.z     = SWAYS * left * fullWave(2 * count / LENGTH);
    }
    string->position = place;
    string->scale    = size;
}

Routine MG177_HandNobasu::putAside(Ref<Object> rope, int number)
{
    constexpr float HEIGHT = 10, LENGTH = 24;

    // Entered before the flight of 24 frames: with a quota of 1 the tune asks for this rope after
    // 20.
    m_objReady.push_back(rope);
    co_await hopInto(rope, object, HEIGHT, LENGTH, READY_POS + float(number) * READY_DIV, READY_SIZE);
}
