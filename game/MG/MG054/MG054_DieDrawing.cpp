/*
 * Cuts pieces out of a sheet of dough until enough whole ones are done or the number of holes is
 * used up. Each round of play looks for room, lets the player choose a place and cuts there. What
 * follows hangs on m_clean, which choosePlace sets: a whole piece is shaken loose and lifted out,
 * a bitten one is rocked and thrown away. m_place, m_piece and m_holes carry the cut from step to
 * step, and m_resting holds the cutter's flight back.
 */
#include "game/MG/MG054/MG054_DieDrawing.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Shock_04.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/takeOff.hpp"
#include "game/MG/MG054/MG054_DieDrawing_Data.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

CONTENT(MG054_DieDrawing, inherited<MG_RoutineMain>, DIE_DRAWING_HOLE_MAX, DIE_SHAKE_MAX, DIE_SHAKE_LEN, DIE_SHAKE_SPD,
        filled(SLIDE_LEN, 3), p_RollOutFlag, DOWN_CNT, DIE_DRAWING_UP_KATA_ANIM_CNT, HOP_CNT, DIE_NG_ANIM_CNT, DIE_DRAWING_END_WAIT_CNT,
        P_Y_DIE_KATA_OUT, DIV_X_DIE_DRAWING_SHAKE, DIE_DRAWING_SHAKE_ANGLE, READY_SIZE, LAST_CAMERA_DATA, p_RestPos, p_HintPos,
        filled(p_Places));

namespace {

const VariantFiles VARIANTS("MG/054/MG054_", {0, 1});

void puff(Ref<Object> at, float size)
{
    const auto flour = ktParticle::Entry(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_12_00), at->worldPosition(), true);
    ktParticle::SetScaleAll(flour, size);
}

// Needs a child named face. Only whole pieces are asked for it, never bitten ones.
void showLaugh(Ref<Object> piece, bool shown) { piece->find("face")->setActive(shown); }

}

// ---- Setting up

void MG054_DieDrawing::Load()
{
    s_GameData                       = copy(VARIANTS.load(VARIANTS.played()), m_objMainParent)->need<MG054_DieDrawing_Data>();
    s_GameData->p_ItemData->position = p_RestPos->position;
    p_ShockEffect                    = eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_shock_04_00);
    loadGuide(MG_LINE_PAT_TOUCH);
}

void MG054_DieDrawing::InitSet()
{
    constexpr vec3 SPREAD{1.95f, 1, 1.46f};    // the kitchen's sheet grows as wide as ours in its flight

    setQuota(CLEAR_MAX);
    claimItem(foodItem(VARIANTS.played()), {s_GameData->p_BaseData}, s_GameData->p_BaseData->worldPosition(), vec3(0), SPREAD);
}

Routine MG054_DieDrawing::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    springBack(s_GameData->p_BaseData, SQUASHED);
    // Nothing is awaited here, so this is what makes the function a coroutine.
    co_return;
}

// ---- Play

Routine MG054_DieDrawing::play()
{
    while (s_ClearNum < CLEAR_MAX && s_HoleNum < DIE_DRAWING_HOLE_MAX) {
        while (!pointToRoom() && p_RollOutFlag) co_await rollOutAgain();
        co_await choosePlace();
        co_await cut();
        if (m_clean) {
            co_await shake();
            co_await liftOut();
        } else {
            co_await rockToSleep();
        }
    }
    if (s_ClearNum == CLEAR_MAX) co_await finish();
}

void MG054_DieDrawing::stopPlay() { s_YajiData->Change(INST_OUT); }

// ---- Where it fits

// All places are those of the cutter, which stands on the sheet. Holes lie in it.
bool MG054_DieDrawing::KataCheck(vec3 place, float width) const
{
    // Holes are children of the sheet, so the place is made relative to it too; height plays no
    // part. For a width of 4 on a sheet that reaches 10 by 8 from its middle, the centre may lie
    // within 8 by 6, and no nearer than 4 to the centre of a hole, so cuts may touch.
    const vec3 there    = place - s_GameData->p_BaseData->position;
    const vec2 reach    = s_GameData->p_BaseDiv - width / 2;
    const auto isBeside = [&](const Ref<Object>& hole) {
        return glm::distance(vec2(hole->position.x, hole->position.z), vec2(there.x, there.z)) >= width;
    };
    return std::abs(there.x) <= reach.x && std::abs(there.z) <= reach.y && std::ranges::all_of(m_holes, isBeside);
}

bool MG054_DieDrawing::isFree(vec3 place) const { return KataCheck(place, s_GameData->p_ColliderDiv); }

// The nearest one that is free, but not farther than that.
bool MG054_DieDrawing::findFree(vec3& place, float reach) const
{
    constexpr float STEP = 0.5f, TURN = 20;

    // Rings of 18 directions, half a unit apart, from the inside out. With a reach of 0 only the
    // place itself is tried. It is changed only on success, which choosePlace relies on.
    for (float way = 0; way <= reach; way += STEP)
        for (float angle = 0; angle < 360; angle += TURN) {
            const vec3 there = place + way * vec3(glm::cos(glm::radians(angle)), 0, glm::sin(glm::radians(angle)));
            if (!isFree(there)) continue;
            place = there;
            return true;
        }
    return false;
}

// The hand points there. Where only moons would come out, it stays away.
bool MG054_DieDrawing::pointToRoom()
{
    vec3 place = s_GameData->p_BaseData->position + s_GameData->p_Marks.front()->position;
    place.y    = s_GameData->p_BaseData->position.y;
    if (!findFree(place, 2 * s_GameData->p_BaseDiv.x)) return false;

    p_HintPos->position = place;
    s_YajiData->Line_MdlFollow(p_HintPos, MG_LINE_PAT_TOUCH);
    if (!m_holes.empty()) s_YajiData->Change(INST_IN_WAIT);
    return true;
}

Routine MG054_DieDrawing::choosePlace()
{
    co_await playerTo([&] {
        if (!ktCommon::chkTPcellJust(s_GameData->p_BaseData)) return false;

        m_place = s_GameData->object->toLocal(touchedAt(p_HintPos->worldPosition()));
        // A whole piece is tried first, sliding a little if need be. Failing that, m_place is
        // still the touched spot, and has to pass only the check with p_ItemDiv. If it does not,
        // the touch is ignored and the wait goes on.
        m_clean = findFree(m_place, byRank(SLIDE_LEN));
        return m_clean || KataCheck(m_place, s_GameData->p_ItemDiv);
    });
    s_YajiData->Change(INST_OUT);
}

// ---- One cut

Routine MG054_DieDrawing::moveCutter(vec3 place, float height, float length)
{
    const Ref<Object> cutter = s_GameData->p_ItemData;
    const vec3        start  = cutter->position;
    for (float count = 0; count < length; co_await nextFrame()) {
        // Counted before the move, so that the last pass puts the cutter at its goal.
        countTo(count, length);
        const float share = count / length;
        cutter->position  = glm::mix(start, place, share) + vec3(0, height * halfWave(share), 0);
    }
}

Routine MG054_DieDrawing::cut()
{
    constexpr float HEIGHT = 5;

    // The cutter may still be flying back, and two routines would fight over its position. It sets
    // off from wherever it is.
    m_resting.stop();
    co_await moveCutter(m_place, HEIGHT, DOWN_CNT);
    SoundManager::playSEone(SE::SE_PAN_KIJI_TATAKITSUKERU);
    springBack(s_GameData->p_BaseData, {1.02f, 0.6f, 1.02f});
    puff(s_GameData->p_ItemData, 1);
    s_GameData->p_MarksObj->setActive(false);
    m_holes.push_back(copy(s_GameData->p_HoleData, s_GameData->p_BaseData, m_place - s_GameData->p_BaseData->position));
    ++s_HoleNum;
    // A child of the cutter, so it leans and rises with it until it is taken off.
    m_piece = copy(m_clean ? s_GameData->p_IngredData : s_GameData->p_BittenData, s_GameData->p_ItemData);
}

Routine MG054_DieDrawing::shake()
{
    constexpr float LEANS = 45, LOOSENS = 0.3f;

    const Ref<Object> cutter = s_GameData->p_ItemData;
    const auto        grip   = MG_Grip::Entry(cutter, MG_LINE_PAT_SLIDE, 0, LEANS);
    int               shakes = 0, side = 0;        // the last one went there
    float             finger = 0, farthest = 0;    // ... and the finger so far, in pixels
    m_shaking = true;
    showLaugh(m_piece, true);
    co_await playerTo([&] {
        cutter->position.x = m_place.x - DIV_X_DIE_DRAWING_SHAKE * grip->lean();
        cutter->angles.z   = DIE_DRAWING_SHAKE_ANGLE * grip->lean();

        const float before = std::exchange(finger, grip->isHeld() ? LEANS * grip->slid() : 0);
        const int   way    = finger > before ? 1 : -1;
        // The farthest point follows the finger on the side of the last shake. The next one counts
        // when the finger has come back DIE_SHAKE_LEN from there and is moving fast enough. If
        // that length were 30, a shake to the right that went on to 50 would be answered at 20 or
        // below. At first side is 0, so either way will do; letting go does not reset it.
        if (!grip->isHeld() || float(side) * (finger - farthest) > 0) farthest = finger;
        if (way == side || std::abs(finger - before) < DIE_SHAKE_SPD || std::abs(finger - farthest) < DIE_SHAKE_LEN) return false;

        side                = way;
        farthest            = finger;
        m_piece->position.y = LOOSENS * float(++shakes);
        puff(cutter, 0.5f);
        knock(way > 0);
        SoundManager::playSEOnePitch(SE::SE_ONIGIRI_NIGIRU, 1 + 0.08f * float(shakes));
        return shakes >= DIE_SHAKE_MAX;
    });
    m_shaking = false;
    grip->Release();
    cutter->position = m_place;
    // moveCutter leaves the angle alone, so the cutter must be upright before liftOut.
    cutter->angles.z = 0;
}

void MG054_DieDrawing::knock(bool isOnTheRight) const
{
    constexpr float LEFT = 180, SPREAD = 45, BESIDE = 60;

    // To the right this gives -45 to 45 degrees, to the left 135 to 225.
    const float way = (isOnTheRight ? 0 : LEFT) + randomFloat(-SPREAD, SPREAD);
    eff_EF_Shock_04::SetInit(p_ShockEffect, m_objMainParent2D, seenAt(s_GameData->p_ItemData, BESIDE * ktTouchCheck::towards(way)),
                             way - 90);
}

Routine MG054_DieDrawing::liftOut()
{
    SoundManager::playSEone(SE::SE_CF1_MG052_KUTTSUKERU);
    co_await moveCutter(m_place + vec3(0, P_Y_DIE_KATA_OUT, 0), 0, DIE_DRAWING_UP_KATA_ANIM_CNT);
    markRight(m_piece);
    MG_Count::plusMgCnt();
    m_done.push_back(m_piece);
    // The old s_ClearNum picks the place, and the new one is what play tests. carryOff gets its
    // own Ref, since the next cut puts another piece into m_piece.
    run(this, carryOff(m_piece, inTurn(p_Places, s_ClearNum++)));
    m_resting = run(this, moveCutter(p_RestPos->position, 0, HOP_CNT));
}

Routine MG054_DieDrawing::carryOff(Ref<Object> piece, Ref<Object> place)
{
    constexpr float HEIGHT = 9;

    co_await hopInto(piece, place, HEIGHT, HOP_CNT, vec3(0), READY_SIZE);
    showLaugh(piece, false);
}

// ---- Into a hole

Routine MG054_DieDrawing::rockToSleep()
{
    constexpr float HEIGHT = 6, RISES = 16, ROCKS = 28, PERIOD = 40;

    m_piece->setParent(s_GameData->object);
    m_resting        = run(this, moveCutter(p_RestPos->position, HEIGHT, HOP_CNT));
    // Read after the change of parent, as the position is relative to that.
    const vec3 start = m_piece->position;
    markWrong(m_piece)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);    // it stays in view
    for (float count = 0; !countTo(count, DIE_NG_ANIM_CNT); co_await nextFrame()) {
        // Up and down again within 16 counts; after that the min keeps it at its first height
        // while it rocks on, less and less. If DIE_NG_ANIM_CNT were 80, the first swing, at count
        // 10, would reach 28 * 0.875 = 24.5 degrees.
        m_piece->position.y = start.y + HEIGHT * halfWave(std::min(count / RISES, 1.f));
        m_piece->angles.z   = ROCKS * (1 - count / DIE_NG_ANIM_CNT) * fullWave(count / PERIOD);
    }
    throwAway(m_piece);
}

// It becomes a lump, and a sheet again.
Routine MG054_DieDrawing::rollOutAgain()
{
    constexpr vec3  LUMP{0.3f, 5, 0.5f};
    constexpr float LENGTH = 16;

    const Ref<Object> sheet = s_GameData->p_BaseData;
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    for (float count = 0; !countTo(count, LENGTH); co_await nextFrame()) sheet->scale = glm::mix(vec3(1), LUMP, count / LENGTH);
    // The holes go while the sheet is a lump. Emptying m_holes is what lets pointToRoom find room
    // again.
    for (const auto& hole : std::exchange(m_holes, {})) destroy(hole);
    s_GameData->p_MarksObj->setActive(true);
    SoundManager::playSEone(SE::SE_KIJI_NOBASU);
    springBack(sheet, LUMP);
}

Routine MG054_DieDrawing::finish()
{
    constexpr float HEIGHT = 4, FRAMES = 18, APART = 5;

    ktMoveCamera::Entry_Kill(p_Camera, LAST_CAMERA_DATA, 2 * FRAMES);
    co_await frames(2 * FRAMES);
    sparkle();
    for (const auto& piece : m_done) {
        showLaugh(piece, true);
        task_ModelCircleJump::Entry(piece, piece->position, HEIGHT, FRAMES);
        SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
        // Shorter than a jump, 5 counts against 18, so several pieces are in the air at once.
        co_await frames(APART);
    }
    co_await frames(DIE_DRAWING_END_WAIT_CNT);
}
