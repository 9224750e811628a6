/*
 * Cuts slices from a ham with a knife that the finger drags. One number, m_fCut, drives the
 * picture: followFinger turns the finger's place into a share of the cut, and cutTo sets the knife
 * and bends the strips of the slice to match. When the share reaches 1, play lets go of the knife
 * and serve lays the slice on its petal, counts it and prepares the next one.
 */
#include "game/MG/MG241/MG241_NamaHam.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/glideIn.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG241_NamaHam, inherited<MG_RoutineMain>, ON_MOVE_CNT, END_WAIT_CNT, P_X_ITEM_OUT, DIV_Y_INGRED_UP, CURL, THINNER, END_CAMERA_DATA,
        p_IngredBaseObj, p_IngredObj, p_CutObj, s_ItemObj, p_PartIngredData, filled(p_PetalObjs), p_GuestObj, p_SeatObj);

void MG241_NamaHam::InitSet()
{
    constexpr vec3 ITEM_SIZE{1.5f};    // it grows on its way here

    s_StartX = p_CutObj->need("pos_cut_00")->position.x;
    s_EndX   = p_CutObj->need("pos_cut_01")->position.x;
    // The knife moves into the space of p_CutObj, in which cutTo sets its position and
    // followFinger measures the finger.
    s_ItemObj->moveInto(p_CutObj);
    loadGuide(MG_LINE_PAT_YAJI_S);
    SetPartIngred();
    s_ItemObj->setActive(false);
    claimItem(foodItem(variant(0)), {p_IngredBaseObj, p_IngredObj}, p_IngredBaseObj->worldPosition(), vec3(0), ITEM_SIZE);
    setQuota(CLEAR_MAX);
}

void MG241_NamaHam::SetPartIngred()
{
    // A new parent and an emptied strip list let go of the slice before, so cutTo no longer bends
    // the one that lies on its petal.
    s_PartIngredObj = newObject("slice", p_CutObj);
    m_objStrips.clear();
    for (int i = 0; i < STRIPS; ++i) {
        const Ref<Object> strip = copy(p_PartIngredData, s_PartIngredObj);
        strip->scale.z          = 0.5f + 0.5f * halfWave((float(i) + 0.5f) / STRIPS);    // an oval
        m_objStrips.push_back(strip);
    }
    cutTo(0);
}

// Behind the knife the slice curls up; before it, it is still a part of the ham.
void MG241_NamaHam::cutTo(float share)
{
    m_fCut              = share;
    const float knife   = glm::mix(s_StartX, s_EndX, share);
    s_ItemObj->position = {knife, 0, 0};
    for (int i = 0; i < STRIPS; ++i) {
        // The way from the knife back to the strip is wound onto a circle of radius CURL that
        // touches the ham at the knife. With a radius of 3, a strip 3 behind turns by one radian,
        // about 57 degrees, and lies 2.52 behind the knife and 1.38 up. The cut has to run towards
        // greater x, or the strips would stay hidden.
        const float behind = knife - glm::mix(s_StartX, s_EndX, (float(i) + 0.5f) / STRIPS);
        const float turn   = ktMath_Def::RAD_TO_DEG(behind / CURL);
        m_objStrips[i]->setActive(behind > 0);
        m_objStrips[i]->angles.z = -turn;
        m_objStrips[i]->position = {knife - CURL * ktMath_Def::SIN_DEG(turn), CURL * (1 - ktMath_Def::COS_DEG(turn)), 0};
    }
}

// The knife goes to and fro while the finger leads it.
void MG241_NamaHam::saw(bool isHeld) { s_ItemObj->need<Animator>()->setSpeed(isHeld ? 1 : 0); }

Routine MG241_NamaHam::opening()
{
    glideIn(s_ItemObj, {0, 40, 0});
    co_return;
}

Routine MG241_NamaHam::play()
{
    constexpr vec3 LEFTWARDS{0, 90, 0};

    while (s_ClearNum < CLEAR_MAX) {
        s_YajiData->Line360_MdlFollow_3D(s_ItemObj, MG_LINE_PAT_YAJI_S, LEFTWARDS);
        co_await playerTo([this] {
            followFinger();
            return m_fCut >= 1;
        });
        // The finger is still down at the end of the cut. If the hold were kept, the next slice
        // would be measured from that same place and be cut through at once.
        stopPlay();
        SoundManager::playSEone(SE::SE_KYOTSU_AJIMI_EAT);
        co_await serve();
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 30);
    p_GuestObj->setActive(true);
    co_await hopInto(p_GuestObj, p_SeatObj, 10, 40);
    sparkle();
    co_await frames(END_WAIT_CNT);
}

// The knife goes with it, but never back, and waits where it was left.
void MG241_NamaHam::followFinger()
{
    // A hold begins only on the knife, but lasts while the finger is down, even if it slides off
    // the blade.
    const bool isHeld = m_bHeld ? ktInput::IsTpDat(0) : ktCommon::chkTPcellJust_Camera(s_ItemObj, p_Camera);
    const auto along  = [this] { return p_CutObj->toLocal(touchedAt(s_ItemObj->worldPosition())).x; };
    if (std::exchange(m_bHeld, isHeld) != isHeld) {
        saw(isHeld);
        s_YajiData->Change(isHeld ? INST_OUT : INST_IN_WAIT);
        if (isHeld) SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
        // Keeps the knife from jumping to the finger: taken 2 beyond the knife, a finger that
        // moves on by 5 moves the knife by 5 as well.
        m_fTaken = along() - s_ItemObj->position.x;
    }
    if (!isHeld) return;

    // The present cut is the lower bound: at 0.4, a finger drawn back to 0.3 leaves it at 0.4.
    const float share = std::clamp((along() - m_fTaken - s_StartX) / (s_EndX - s_StartX), m_fCut, 1.f);
    if (share > m_fCut) SoundManager::playSEoneShot(SE::SE_BUNNKATSU_GIRI_YAWARAKAIMONO);
    cutTo(share);
}

void MG241_NamaHam::stopPlay()
{
    m_bHeld = false;
    saw(false);
    s_YajiData->Change(INST_OUT);
}

Routine MG241_NamaHam::serve()
{
    constexpr float HEIGHT = 12, FLIES = 24, SIZE = 0.7f;

    const Ref<Object> slice = s_PartIngredObj;
    for (float count = 0; !countTo(count, ON_MOVE_CNT); co_await nextFrame()) {
        slice->position.y     = DIV_Y_INGRED_UP * count / ON_MOVE_CNT;
        // The knife is moved directly and not through cutTo, so the strips keep their curl while
        // it runs out.
        s_ItemObj->position.x = glm::mix(s_EndX, P_X_ITEM_OUT, count / ON_MOVE_CNT);
    }
    ++s_ClearNum;
    p_IngredObj->scale.y = 1 - THINNER * float(s_ClearNum);
    task_ModelCircleJump::Entry(s_ItemObj, {s_StartX, 0, 0}, HEIGHT / 2, FLIES, eCIRCLE_JUMP_DIR_U_Y, true);
    // The slice has been counted already, hence the 1 taken off: the first goes to index 0.
    co_await hopInto(slice, inTurn(p_PetalObjs, s_ClearNum - 1), HEIGHT, FLIES, vec3(0), SIZE);
    MG_Count::plusMgCnt();
    markRight(slice, {40, 150});
    if (s_ClearNum < CLEAR_MAX) SetPartIngred();
}
