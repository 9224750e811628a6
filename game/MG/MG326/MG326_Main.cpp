/*
 * Lets the player wind a rope around a cone by strokes to the left. wind() turns strokes into
 * m_fWound, from 0 to 1, and show() derives rope, hand, cone and wound pieces from it. wind() ends
 * either at 1 or when no stroke was finished for too long, and play() tells the two apart by
 * m_fWound: finish() sends the cone off to dance, fall() drops the rope. Both call bringNext() for
 * a new cone, except after the last one.
 */
#include "game/MG/MG326/MG326_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/glideIn.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelWarning.hpp"
#include <algorithm>
#include <cmath>
#include <glm/gtx/rotate_vector.hpp>

CONTENT(MG326_Main, inherited<MG_RoutineMain>, c_iNum_RollCntMax, c_fNum_AddAnim, c_fFrmw_NoInputMax, c_fFrm_CircleKira, c_fFrm_Fall,
        c_fFrm_Gusha, WARNING_LEN, WARNING_FRAME, WOUND_RADIUS, WOUND_HEIGHT, WOUND_SIZE, ROPE_LENGTH, filled(READY_POS), READY_SIZE,
        END_CAMERA_DATA, m_objStand, m_objRope, m_objHand, m_resHorn, m_resWound, m_resIngred, m_resDone, m_resFallen);

static constexpr int BITS = 15;    // of rope in the turn that is being wound

// ---- Setting up

void MG326_Main::InitSet()
{
    variant(0);
    MakeIngred();
    m_objHand->setActive(false);
    loadGuide(MG_LINE_PAT_YAJI_S);
    claimItem(foodItem(0), {m_objStand}, m_objStand->worldPosition(), vec3(0), m_objStand->scale);
    setQuota(CLEAR_MAX);
}

// Overwrites the references without destroying what they held, so the callers have to destroy the
// old cone and rope, or hand them on, beforehand. show() comes last, since it needs the new pieces
// and m_fWound at 0.
void MG326_Main::MakeIngred()
{
    m_objHorn  = copy(m_resHorn, m_objStand);
    m_objWound = copy(m_resWound, m_objRope->parent(), m_objHorn->position);
    m_objTurns = m_objWound->need("turns")->children();
    m_objBits.clear();
    for (int number = 0; number < BITS; ++number) m_objBits.push_back(copy(m_resIngred, m_objWound));
    showRope(true);
    m_fWound = 0;
    show();
}

void MG326_Main::bringNext()
{
    MakeIngred();
    springBack(m_objHorn, vec3(0.2f));
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
}

Routine MG326_Main::opening()
{
    glideIn(m_objHand, {-40, 0, 0});
    co_return;
}

// ---- Play

Routine MG326_Main::play()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    for (;;) {
        co_await wind();
        if (m_fWound < 1) {
            co_await fall();
            continue;
        }
        co_await finish();
        if (s_ClearNum == CLEAR_MAX) break;
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 30);
    MG_IngredMove::Entry(m_objStand, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
    co_await frames(60);
    sparkle(440);
    co_await frames(60);
}

Routine MG326_Main::wind()
{
    constexpr float LEFT = 180;

    const auto stroke = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, m_objStand, LEFT, false);
    stroke->ktSetLineCommandYaji(s_YajiData);
    float idle   = 0;
    m_iRollCount = m_iCnt_Warning = 0;
    co_await playerTo([&] {
        if (stroke->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND) {
            AddRollCount();
            stroke->ktCheckLineRestart();
            idle           = 0;
            m_iCnt_Warning = 0;
        }
        // If 4 strokes were needed, two and a half would make 2.5 / 4 = 0.625. m_fWound follows at
        // a limited speed, and the outer max keeps it from unwinding when a stroke is taken back.
        // The cap is 1.f itself, which lets the test below compare with ==.
        const float wanted = (float(m_iRollCount) + stroke->ktGetLineCommandMoveRatio()) / float(c_iNum_RollCntMax);
        m_fWound           = std::max(m_fWound, std::min({m_fWound + c_fNum_AddAnim * ktSysDef::ktCOUNT_UP(), wanted, 1.f}));
        show();
        warn(idle);
        // Only a finished stroke sets idle back, so a half one does not put off the fall.
        return m_fWound == 1 || countTo(idle, c_fFrmw_NoInputMax);
    });
    stroke->ktReleaseLineCommandTask();
}

void MG326_Main::AddRollCount()
{
    m_iRollCount = std::min(m_iRollCount + 1, c_iNum_RollCntMax);
    SoundManager::playSEOnePitch(SE::SE_SURIOROSU2, 1 + 0.5f * m_fWound);
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
}

// The front of the cone goes to the left, and takes the rope with it. Whole turns are one piece, the last one is made of bits.
void MG326_Main::show()
{
    constexpr float ROPE = 10;

    // With 4 turns in all and 0.625 wound, this is 2.5: two whole pieces show, and the bits 0 to
    // 7, as 7/15 is below 0.5 and 8/15 is not. At 1 no bit is left, and the whole pieces make up
    // everything.
    const float turns   = m_fWound * float(m_objTurns.size());
    m_objHorn->angles.y = m_objWound->angles.y = 360 * turns;
    for (int number = 0; number < std::ssize(m_objTurns); ++number) m_objTurns[number]->setActive(float(number + 1) <= turns);
    for (int number = 0; number < BITS; ++number) {
        const float turn = std::floor(turns) + float(number) / BITS;
        m_objBits[number]->setActive(turn < turns);
        place(m_objBits[number], turn);
    }

    // The rope is placed by its middle, hence half the length to the left; the hand holds its far
    // end. Dividing by ROPE turns a length of 20 into a scale of 2.
    const float length  = glm::mix(ROPE_LENGTH.x, ROPE_LENGTH.y, m_fWound);
    const float size    = glm::mix(WOUND_SIZE.x, WOUND_SIZE.y, m_fWound);
    const vec3  front   = m_objHorn->position + onCone(m_fWound);
    m_objRope->position = front - vec3(length / 2, 0, 0);
    m_objRope->scale    = {length / ROPE, size, size};
    m_objHand->position = front - vec3(length, 0, 0);
}

// Where the front of the cone takes up the rope, when so much is wound.
vec3 MG326_Main::onCone(float wound) const
{
    return {0, glm::mix(WOUND_HEIGHT.x, WOUND_HEIGHT.y, wound), glm::mix(WOUND_RADIUS.x, WOUND_RADIUS.y, wound)};
}

void MG326_Main::place(Ref<Object> bit, float turn) const
{
    // Runs against the turn of m_objWound in show(), so that a bit at the current turn comes out
    // at the front, where the rope meets the cone.
    const float share = turn / float(m_objTurns.size()), angle = -360 * turn;
    bit->position = glm::rotateY(onCone(share), glm::radians(angle));
    bit->angles.y = angle;
    bit->scale    = vec3(glm::mix(WOUND_SIZE.x, WOUND_SIZE.y, share));
}

void MG326_Main::showRope(bool on)
{
    m_objRope->setActive(on);
    m_objHand->setActive(on);
}

// It slips a little, three times.
void MG326_Main::warn(float idle)
{
    // With three entries in WARNING_LEN the slips come at 2/5, 3/5 and 4/5 of c_fFrmw_NoInputMax;
    // at 5/5 wind() gives up.
    if (m_iCnt_Warning == std::ssize(WARNING_LEN) || idle < c_fFrmw_NoInputMax * float(m_iCnt_Warning + 2) / 5) return;
    const auto shake = task_ModelWarning::EntryPlay(m_objWound, {0, WARNING_LEN[m_iCnt_Warning++], 0}, WARNING_FRAME);
    shake->enabled   = true;    // it begins switched off in every scene with "Roll" in its name
}

Routine MG326_Main::finish()
{
    // Kept apart, because bringNext() puts a new cone into m_objHorn while dance() is still moving
    // this one.
    const Ref<Object> horn = m_objHorn;
    showRope(false);
    destroy(m_objWound);
    copy(m_resDone, horn);
    springBack(horn, SWOLLEN);
    MG_Count::plusMgCnt();
    markRight(horn, {120, 60});
    sparkle(150, 250);
    // dance() runs beside this routine. Its place is taken with the old s_ClearNum, which is
    // already raised when the check below and play() compare it.
    run(this, dance(horn, inTurn(READY_POS, s_ClearNum++)));
    co_await frames(c_fFrm_CircleKira);
    if (s_ClearNum < CLEAR_MAX) bringNext();
}

// On its tip, and then it turns over and stands.
Routine MG326_Main::dance(Ref<Object> horn, vec3 place)
{
    constexpr float HIGH = 12, LEAP = 24, SPINS = 70, PER_FRAME = 22, LEAN = 14, TALL = 16;

    // Out of the stand, which leaves at the end of play() and would take the horn along.
    horn->moveInto(object);
    const auto leap = [&](vec3 to, float turn) {
        const auto jump = task_ModelCircleJump::Entry(horn, to, HIGH, LEAP);
        jump->SetRotate({0, 0, turn});
        jump->SetScale(vec3(READY_SIZE));
        return jump;
    };
    const auto away = leap(place + vec3(0, TALL * READY_SIZE, 0), 180);
    co_await until([away] { return away->IsEnd(); });
    away->Release();
    SoundManager::playSEone(SE::SE_KYOTSU_KOROGASU);
    for (float count = 0; !countTo(count, SPINS); co_await nextFrame()) horn->angles = {0, PER_FRAME * count, 180 + LEAN * count / SPINS};
    horn->angles.y  = 0;
    const auto down = leap(place, 360);
    co_await until([down] { return down->IsEnd(); });
    down->Release();
    horn->angles = vec3(0);
    springBack(horn, SQUASHED * READY_SIZE, vec3(READY_SIZE));
    SoundManager::playSEone(SE::SE_KYOTSU_CHAKUCHI1);
}

// The rope slips down, and lies beside the stand.
Routine MG326_Main::fall()
{
    constexpr float DEPTH = 12;
    constexpr vec3  BESIDE{-10, 0, 3};

    showRope(false);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    for (float count = 0; !countTo(count, c_fFrm_Fall); co_await nextFrame())
        m_objWound->position.y = m_objHorn->position.y - DEPTH * count / c_fFrm_Fall;
    destroy(m_objWound);
    const Ref<Object> fallen = copy(m_resFallen, m_objStand, BESIDE);
    springBack(fallen, SQUASHED);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA2);
    markMishap(fallen);
    co_await frames(c_fFrm_Gusha);
    MG_IngredMove::Entry(fallen, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
    // The bare cone stays until here. bringNext() would only overwrite the reference and leave it
    // on the stand.
    destroy(m_objHorn);
    bringNext();
}
