#include "game/MG/MG295/MG295_Main.hpp"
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
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <algorithm>
#include <cmath>

CONTENT(MG295_Main, inherited<MG_RoutineMain>, c_iIngredMax, c_iPaintLvMax, c_iMissCntMax, c_fRollSpdMax, c_fAddRollSpeed, c_fRollDecrease,
        c_fRollDecrease_Push, c_fMissLimitter, c_fArriveLimitter, c_fHeight_MissBase, c_fFrm_MissBase, c_fLen_Shake, c_fFrm_Shake,
        c_fFrm_EfBuru, RADIUS, ROLL_PER_UNIT, m_clsCameraComp, m_objTable, m_objCake, m_objSide, m_objLinkedTpCollider, m_objPaintTool,
        m_resIngred, m_resDone, m_objMGMeter, m_cmpLinkedAreaKira);

// ---- Setting up

void MG295_Main::InitSet()
{
    for (int number = 0; number < c_iIngredMax; ++number) {
        const Ref<Object> piece = copy(m_resIngred, m_objCake);
        piece->angles.y         = 360 * float(number) / float(c_iIngredMax);
        piece->setActive(false);
        m_objIngreds.push_back(piece);
    }
    m_iPaintLevels.resize(m_objIngreds.size());
    m_objPaintTool->setActive(false);
    m_resBicha        = MG_RecoveryWipe::Load(BICHA_TYPE_::B24);
    m_cmpMGLine_Roll  = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_YAJI_S));
    m_cmpMGLine_Touch = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_PRESS));
    m_objMGMeter->SetMaxAndBlink(c_iIngredMax * c_iPaintLvMax);
    variant(1);
    claimItem(foodItem(0), {m_objTable}, m_objTable->worldPosition());
}

// ---- Play

Routine MG295_Main::play()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    m_cmpMGLine_Roll->Line360_MdlPos_3D(m_objLinkedTpCollider, MG_LINE_PAT_YAJI_S, {0, 270, 0});
    for (;;) {
        co_await playerTo([this] { return work(); });
        stopPlay();
        if (m_iPaintAll == c_iIngredMax * c_iPaintLvMax) break;
        co_await leap();
    }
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
    m_eHold = NOTHING;
    m_objPaintTool->setActive(false);
    m_cmpMGLine_Roll->Change(INST_OUT);
    m_cmpMGLine_Touch->Change(INST_OUT);
}

// Until all is white, or the cake has had enough.
bool MG295_Main::work()
{
    const float x = touchedAt(m_objTable->worldPosition() + vec3(0, 0, RADIUS)).x;
    if (!ktInput::IsTpDat(0)) letGo();
    else if (m_eHold == NOTHING) touch();
    else if (m_eHold == TABLE) follow(x);
    m_fLastX = x;

    const float step = ktSysDef::ktCOUNT_UP();
    if (m_eHold != TABLE) turn(m_fRollSpeed * step);
    const float brake = (m_eHold == NOTHING ? c_fRollDecrease : c_fRollDecrease_Push) * step;
    m_fRollSpeed -= std::clamp(m_fRollSpeed, -brake, brake);
    if (m_eHold == CAKE) paint(x);
    if (std::abs(m_fRollSpeed) < c_fArriveLimitter * c_fRollSpdMax) m_iMissCnt = 0;
    tremble();
    guide();
    return m_iMissCnt >= c_iMissCntMax || m_iPaintAll == c_iIngredMax * c_iPaintLvMax;
}

// While the cake stands still, there is nothing for the knife to do: a swipe on it turns the table, too.
void MG295_Main::touch()
{
    const bool isOnCake = ktCommon::chkTPcell_Camera(m_objCake, p_Camera);
    if (isOnCake && m_fRollSpeed != 0) {
        m_eHold        = CAKE;
        m_iLastPainted = -1;
        m_objPaintTool->setActive(true);
        m_cmpMGLine_Touch->Change(INST_OUT);
        SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    } else if (isOnCake || ktCommon::chkTPcell_Camera(m_objLinkedTpCollider, p_Camera)) {
        m_eHold   = TABLE;
        m_fPulled = 0;
        m_cmpMGLine_Roll->Change(INST_OUT);
    }
}

// A table that has nearly stopped wants a swipe; while the knife waits for it, only once it stands still.
void MG295_Main::guide()
{
    const float speed = std::abs(m_fRollSpeed);
    if (m_eHold == TABLE || speed > (m_eHold == CAKE ? 0 : 0.5f * c_fRollSpdMax)) return;

    m_cmpMGLine_Touch->Change(INST_OUT);
    m_cmpMGLine_Roll->Change(speed == 0 ? INST_IN : INST_IN_WAIT);
}

// ---- The table

void MG295_Main::turn(float degrees)
{
    m_fRotate            = std::remainder(m_fRotate + degrees, 360.f);
    m_objTable->angles.y = m_fRotate;
}

void MG295_Main::follow(float x)
{
    const float pulled = ROLL_PER_UNIT * (x - m_fLastX);
    m_fPulled += pulled;
    turn(pulled);
}

// A swipe sends it on faster, or slows it down; a finger that only rested stops it.
void MG295_Main::letGo()
{
    constexpr float IS_SWIPE = 25;    // degrees

    const Hold held = std::exchange(m_eHold, NOTHING);
    m_objPaintTool->setActive(false);
    if (held != TABLE) return;

    if (std::abs(m_fPulled) < IS_SWIPE) {
        m_fRollSpeed = 0;
        return;
    }
    const bool isTooWild = std::abs(m_fRollSpeed) >= c_fMissLimitter * c_fRollSpdMax;
    if (isTooWild) warn();
    m_fRollSpeed = std::clamp(m_fRollSpeed + std::copysign(c_fAddRollSpeed, m_fPulled), -c_fRollSpdMax, c_fRollSpdMax);
    SoundManager::playSEone(SE::SE_PIZZA_KIJI_NOBASU_MAWASU);
    if (isTooWild || m_iPaintAll == 0) m_cmpMGLine_Touch->Line_MdlPos(m_objSide, MG_LINE_PAT_PRESS);
}

void MG295_Main::warn()
{
    springBack(m_objCake, {1.1f, 0.9f, 1.1f});
    m_fEfBuruCounter = c_fFrm_EfBuru;
    if (++m_iMissCnt > 1) return;

    const Ref<Object> lines = eff_EF_Move::SetInit(eff_PT_Common::LoadEfSprite(eRES_EFF_EFS::EFS_move_00_00));
    lines->setParent(m_objMainParent);
    lines->position = m_objLinkedTpCollider->position + vec3(0, 5.5f, 0);
    lines->angles.z = m_fPulled > 0 ? 180 : 0;
    lines->scale    = {2, 4, 2};
}

// After several of them the cake shakes, until the table is slower or the knife lies on it.
void MG295_Main::tremble()
{
    constexpr float BESIDE = 330;

    m_objCake->position = {0, m_objCake->position.y, 0};
    if (m_iMissCnt <= c_iMissCntMax / 2) return;

    countRound(m_fShakeCounter, c_fFrm_Shake);
    m_objCake->setWorldPosition(m_objCake->worldPosition() + vec3(c_fLen_Shake * fullWave(m_fShakeCounter / c_fFrm_Shake), 0, 0));
    if (!countRound(m_fEfBuruCounter, c_fFrm_EfBuru)) return;

    eff_EF_BuruBuru::SetTask(object, needTemplate(_Felmoch_Folder::MG_PT + "pPT_EF_BuruBuru"), seenAt(m_objCake), BESIDE, 0)
        ->SetScale({2, 3, 1});
    SoundManager::playSEone(SE::SE_CF1_MG536_BURUBURU);
}

// ---- The cream

// The piece that has come under the knife takes one coat.
void MG295_Main::paint(float x)
{
    constexpr float WOBBLES = 5, PERIOD = 15;

    const float angle        = glm::degrees(std::asin(std::clamp(x / RADIUS, -0.9f, 0.9f)));
    m_objPaintTool->angles.y = angle + WOBBLES * fullWave(std::fmod(m_fRotate, PERIOD) / PERIOD);

    const float piece  = 360 / float(c_iIngredMax);
    const int   number = (int(std::round((angle - m_fRotate) / piece)) % c_iIngredMax + c_iIngredMax) % c_iIngredMax;
    if (number == std::exchange(m_iLastPainted, number) || m_fRollSpeed == 0 || m_iPaintLevels[number] == c_iPaintLvMax) return;

    const float size = 0.5f + 0.5f * float(++m_iPaintLevels[number]) / float(c_iPaintLvMax);
    m_objIngreds[number]->setActive(true);
    m_objIngreds[number]->scale = {1, size, 0.93f + 0.07f * size};
    m_objMGMeter->Set(++m_iPaintAll, 2);
    m_iMissCnt = 0;
    SoundManager::playSEOnePitch(SE::SE_CF1_MG088_BALLOON_BOYON, 1 + 0.01f * float(m_iPaintAll));
}

// ---- Too wild

// The table turns on meanwhile, and the cream stays where it is.
Routine MG295_Main::leap()
{
    m_iMissCnt = 0;
    tremble();
    const auto follow = ktMoveCamera::Entry_Follow(p_Camera, m_objCake);
    const auto hop    = task_ModelCircleJump::Entry(m_objCake, m_objCake->position, c_fHeight_MissBase, c_fFrm_MissBase);
    hop->SetRotate({360, 0, 0});
    SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_TOBU);
    for (; !hop->IsEnd(); co_await nextFrame()) turn(m_fRollSpeed * ktSysDef::ktCOUNT_UP());
    hop->Release();
    follow->Release();
    m_objCake->angles = vec3(0);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    springBack(m_objCake, SQUASHED);
    markMishap(m_objCake);

    const auto splats = MG_RecoveryWipe::SetTask(p_Camera, object, m_resBicha);
    for (; !splats->CheckEnd(); co_await nextFrame()) turn(m_fRollSpeed * ktSysDef::ktCOUNT_UP());
    splats->Release();
    m_cmpMGLine_Touch->Line_MdlPos(m_objSide, MG_LINE_PAT_PRESS);
}
