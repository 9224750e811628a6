/*
 * Turns swipes into the speed of a table, and lays cream on the pieces that pass a held knife.
 * play() lets work() run until the cake is full or was swiped too wildly too often; then it
 * finishes, or leap() follows and work() resumes. touch() decides what the finger holds, and
 * m_eHold lets either swipe() or press() act on it. Both change the motion in m_cmpRoll and share
 * m_iMissCnt, which wild swipes raise and a slower table or the knife clears.
 */
#include "game/MG/MG295/MG295_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/eff_EF_Move.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_TouchShakeLoop.hpp"

#include <algorithm>
#include <cmath>

CONTENT(MG295_Main, inherited<MG_RoutineMain>, positive(c_iIngredMax), positive(c_iPaintLvMax), c_iMissCntMax, c_fAddRollSpeed,
        c_fRollDecrease_Push, c_fMissLimitter, c_fArriveLimitter, c_fHeight_MissBase, c_fFrm_MissBase, c_fLen_Shake, c_fFrm_Shake,
        c_fFrm_EfBuru, c_fWidth_EfBuru, RADIUS, m_clsCameraComp, m_objTable, m_objCake, m_objSide, m_objLinkedTpCollider, m_objPaintTool,
        m_resIngred, m_resDone, m_objMGMeter, m_cmpLinkedAreaKira);

// The limits are shares of it: with a highest speed of 4, too wild begins at 0.9 * 4 = 3.6, and
// below 3 it is forgiven.
static constexpr float SPEED_MAX = task_ModelRolling::c_fRollSpdMaxDefault;

// ---- Setting up

void MG295_Main::InitSet()
{
    for (int number = 0; number < c_iIngredMax; ++number) {
        const Ref<Object> piece = copy(m_resIngred, m_objCake);
        // Eighteen pieces stand 20 degrees apart in the order of their numbers. press() finds a
        // piece from its angle by the same rule.
        piece->angles.y         = 360 * float(number) / float(c_iIngredMax);
        piece->setActive(false);
        m_cmpIngreds.push_back({piece});
    }
    m_cmpRoll = task_ModelRolling::Entry(m_objTable, 1);
    m_objPaintTool->setActive(false);
    m_resBicha        = MG_RecoveryWipe::Load(BICHA_TYPE_::B24);
    m_cmpMGLine_Roll  = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_YAJI_S));
    m_cmpMGLine_Touch = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_PRESS));
    // 18 pieces with 3 coats make 54, the same sum at which work() and play() end.
    m_objMGMeter->SetMaxAndBlink(c_iIngredMax * c_iPaintLvMax);
    claimItem(foodItem(variant(1)), {m_objTable}, m_objTable->worldPosition());
}

// ---- Play

Routine MG295_Main::play()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    m_cmpMGLine_Roll->Line360_MdlPos_3D(m_objLinkedTpCollider, MG_LINE_PAT_YAJI_S, {0, 270, 0});
    for (;;) {
        co_await playerTo([this] { return work(); });
        // Sets the hold to NOTHING, so a finger that is still down after leap() counts as a new
        // touch.
        stopPlay();
        if (m_iPaintAll == c_iIngredMax * c_iPaintLvMax) break;
        co_await leap();
    }
    m_cmpRoll->enabled     = false;
    const Ref<Object> done = copy(m_resDone, m_objTable, m_objCake->position);
    done->angles.y         = -m_objTable->angles.y;    // it looks at the player, however far the table has turned
    m_objCake->setActive(false);
    springBack(done, SQUASHED);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    markRight(done, {150, -60});
    ktMoveCamera::Entry_Kill(p_Camera, m_clsCameraComp, 30);
    m_cmpLinkedAreaKira->SetExecute();
    co_await frames(90);
}

void MG295_Main::stopPlay()
{
    letGo();
    m_cmpMGLine_Roll->Change(INST_OUT);
    m_cmpMGLine_Touch->Change(INST_OUT);
}

// Until all is white, or the cake has had enough.
bool MG295_Main::work()
{
    // Asked before the finger is looked for: a swipe completed in the frame in which the finger
    // lifts would be lost otherwise, as letGo() releases its task.
    if (m_eHold == TABLE && m_cmpInput->IsTask_InputOn()) swipe();
    if (!ktInput::IsTpDat(0)) letGo();
    else if (m_eHold == NOTHING) touch();
    // Comes before tremble(), so that a knife on the cake stills the shaking in the same frame.
    press();
    if (std::abs(m_cmpRoll->GetRollSpeed()) < c_fArriveLimitter * SPEED_MAX) m_iMissCnt = 0;
    tremble();
    guide();
    return m_iMissCnt >= c_iMissCntMax || m_iPaintAll == c_iIngredMax * c_iPaintLvMax;
}

// Whoever touches the table may lay one more coat on each piece.
void MG295_Main::touch()
{
    // Stays so for a finger that comes down beside both. As touch() is asked only at NOTHING, such
    // a finger has to lift before it can hold something.
    m_eHold = ELSEWHERE;
    // Asked first, so where the cake and the swipe area overlap, the knife wins.
    if (ktCommon::chkTPcell_Camera(m_objCake, p_Camera)) {
        m_eHold   = CAKE;
        // Read at the front of the cake and only at this moment; sliding on does not move the
        // knife.
        m_fTouchX = touchedAt(m_objTable->worldPosition() + vec3(0, 0, RADIUS)).x;
        m_cmpMGLine_Touch->Change(INST_OUT);
        SoundManager::playSEone(IsRoll() ? SE::SE_1ST_FINGER_TEST : SE::ZEFA4_MGCOM_FUKU);
    } else if (ktCommon::chkTPcell_Camera(m_objLinkedTpCollider, p_Camera)) {
        m_eHold    = TABLE;
        m_cmpInput = task_TouchShakeLoop::EntryTask(m_objLinkedTpCollider, p_Camera, eTOUCH_SHAKE_LOOP_MODE::LR);
        m_cmpMGLine_Roll->Change(INST_OUT_HALF);
        // Frees the pieces for one more coat. Until the table is touched again, further turns
        // under the knife add nothing.
        for (Ingred& ingred : m_cmpIngreds) ingred.m_bPainted = false;
    }
}

void MG295_Main::letGo()
{
    if (m_cmpInput) m_cmpInput->ReleaseTask();
    m_eHold = NOTHING;
    // No press() follows when stopPlay() calls this, so the knife has to be put away here too.
    m_objPaintTool->setActive(false);
}

// A table that has nearly stopped wants a swipe; while the knife waits for it, only once it stands still.
// One that gathers speed wants the knife.
void MG295_Main::guide()
{
    const float speed        = std::abs(m_cmpRoll->GetRollSpeed());
    const bool  gathersSpeed = speed < std::abs(m_cmpRoll->GetTargetSpeed());
    // With the knife down only a speed of 0 is slow enough, otherwise 0.5 * 4 = 2 or less. Leaving
    // here keeps the arrows as they are.
    if (m_eHold == TABLE || gathersSpeed || speed > (m_eHold == CAKE ? 0 : 0.5f * SPEED_MAX)) return;

    m_cmpMGLine_Touch->Change(INST_OUT);
    m_cmpMGLine_Roll->Change(IsRoll() ? INST_IN_WAIT : INST_IN);
}

// ---- The table

// It follows with a lag. Who sends it on when it is at its fastest is too wild.
void MG295_Main::swipe()
{
    const bool isToTheRight = m_cmpInput->GetTask_Vec() == eTOUCH_SHAKE_LOOP_VEC::UP;
    // One touch gives one swipe: the task is over, and ELSEWHERE holds until the finger lifts. The
    // direction had to be read before.
    m_cmpInput->ReleaseTask();
    m_eHold = ELSEWHERE;
    m_cmpRoll->AddSpeed(isToTheRight ? -c_fAddRollSpeed : c_fAddRollSpeed);

    // The table has not yet taken up what was just added, so this is the speed it had when the
    // swipe came.
    const bool isTooWild = std::abs(m_cmpRoll->GetRollSpeed()) >= c_fMissLimitter * SPEED_MAX;
    if (isTooWild) warn(isToTheRight);
    SoundManager::playSEone(SE::SE_PIZZA_KIJI_NOBASU_MAWASU);
    m_cmpMGLine_Roll->Change(INST_OUT);
    if (isTooWild || m_iPaintAll == 0) m_cmpMGLine_Touch->Line_MdlPos(m_objSide, MG_LINE_PAT_PRESS);
}

void MG295_Main::warn(bool isToTheRight)
{
    springBack(m_objCake, {1.1f, 0.9f, 1.1f});
    // Starts full, so the first waves in tremble() need not wait for a whole period.
    m_fEfBuruCounter = c_fFrm_EfBuru;
    // Only the first miss shows the lines. Once the count has been cleared, the next miss is a
    // first one again.
    if (++m_iMissCnt > 1) return;

    const Ref<Object> lines = eff_EF_Move::SetInit(eff_PT_Common::LoadEfSprite(eRES_EFF_EFS::EFS_move_00_00));
    lines->setParent(m_objMainParent);
    lines->position = m_objLinkedTpCollider->position + vec3(0, 4.5f, 0);
    lines->angles.z = isToTheRight ? 180 : 0;
    lines->scale    = {2, 4, 2};
}

// After several of them the cake shakes, until the table is slower or the knife lies on it.
void MG295_Main::tremble()
{
    // Back to the middle first, or the offsets of successive frames would add up.
    m_objCake->position = {0, m_objCake->position.y, 0};
    // 4 / 2 = 2, so it shakes from the third miss on; the fourth makes it leap.
    if (m_iMissCnt <= c_iMissCntMax / 2) return;

    countRound(m_fShakeCounter, c_fFrm_Shake);
    // Moved in world space, so that it shakes sideways however far the table has turned.
    m_objCake->setWorldPosition(m_objCake->worldPosition() + vec3(c_fLen_Shake * fullWave(m_fShakeCounter / c_fFrm_Shake), 0, 0));
    if (!countRound(m_fEfBuruCounter, c_fFrm_EfBuru)) return;

    eff_EF_BuruBuru::SetTask(object, needTemplate(_Felmoch_Folder::MG_PT + "pPT_EF_BuruBuru"), seenAt(m_objCake), c_fWidth_EfBuru, 0)
        ->SetScale({2, 3, 1});
    SoundManager::playSEone(SE::SE_CF1_MG536_BURUBURU);
}

// ---- The cream

// The knife stays where the finger came down, and the cake turns by.
void MG295_Main::press()
{
    constexpr float WOBBLES = 5, PERIOD = 15;

    const bool isPressed = m_eHold == CAKE && IsRoll();
    m_objPaintTool->setActive(isPressed);
    // Set in each frame of play, which also brings the usual braking back after leap() has set it
    // to 0.
    m_cmpRoll->SetRollDecrease(isPressed ? c_fRollDecrease_Push : task_ModelRolling::c_fRollDecreaseDefault);
    if (!isPressed) return;

    const float rotate       = m_objTable->angles.y;
    // A finger at x = 5 on a radius of 10 gives 30 degrees. The clamp keeps asin within its range,
    // and the knife within about 64 degrees of the front.
    const float angle        = glm::degrees(std::asin(std::clamp(m_fTouchX / RADIUS, -0.9f, 0.9f)));
    // The knife sways by 5 degrees, once in 15 degrees of turning, so it rests when the table
    // does. The piece below is found from the steady angle.
    m_objPaintTool->angles.y = angle + WOBBLES * fullWave(std::fmod(rotate, PERIOD) / PERIOD);
    m_iMissCnt               = 0;

    const float piece = 360 / float(c_iIngredMax);
    // With angle 30 and the table at 70, -40 / 20 = -2; plus 36 that is 34, and 34 % 18 gives
    // piece 16. Without the 36 the remainder would be -2, outside the list.
    AddPaintLevel(m_cmpIngreds[(int(std::round((angle - rotate) / piece)) + 2 * c_iIngredMax) % c_iIngredMax]);
}

void MG295_Main::AddPaintLevel(Ingred& ingred)
{
    if (ingred.m_bPainted || ingred.m_iPaintLevel == c_iPaintLvMax) return;

    // The three coats give 0.67, 0.83 and 1 of the full height.
    const float size  = 0.5f + 0.5f * float(++ingred.m_iPaintLevel) / float(c_iPaintLvMax);
    ingred.m_bPainted = true;
    ingred.cream->setActive(true);
    ingred.cream->scale = {1, size, 0.93f + 0.07f * size};
    // m_iPaintAll is the sum of the levels of the pieces, so it has to rise together with them.
    m_objMGMeter->Set(++m_iPaintAll, 2);
    SoundManager::playSEOnePitch(SE::SE_CF1_MG088_BALLOON_BOYON, 1 + 0.01f * float(m_iPaintAll));
}

// ---- Too wild

// The table turns on meanwhile, as fast as before, and the cream stays where it is.
Routine MG295_Main::leap()
{
    // With a count of 0, tremble() only sets the cake back to the middle. Otherwise the hop would
    // start and land where the shaking had left it.
    m_iMissCnt = 0;
    tremble();
    m_cmpRoll->SetRollDecrease(0);
    const auto follow = ktMoveCamera::Entry_Follow(p_Camera, m_objCake);
    const auto hop    = task_ModelCircleJump::Entry(m_objCake, m_objCake->position, c_fHeight_MissBase, c_fFrm_MissBase);
    hop->SetRotate({360, 0, 0});
    SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_TOBU);
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    follow->Release();
    m_objCake->angles = vec3(0);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    springBack(m_objCake, SQUASHED);
    markMishap(m_objCake);

    const auto splats = MG_RecoveryWipe::SetTask(p_Camera, object, m_resBicha);
    // Play rests until the splats are gone. Then the knife is asked for, as the table is still
    // turning.
    co_await until([splats] { return splats->CheckEnd(); });
    splats->Release();
    m_cmpMGLine_Touch->Line_MdlPos(m_objSide, MG_LINE_PAT_PRESS);
}
