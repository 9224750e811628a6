/*
 * Rolls out dough, one piece after another. InitSet lays out the pieces, and play takes the one
 * that dough() names through roll, an optional fold and, when there are several, a hop to the
 * tray. While roll waits, CommandFunc turns the finger's path into strokes, moves the pin and
 * tells the dough where it is pressed; each stroke that counts gives the dough a new size to grow
 * to. s_ClearNum picks the piece, so dough() may be asked only once InitSet has run.
 */
#include "game/MG/MG052/MG052_Nobasu.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG052/MG052_Nobasu_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <glm/common.hpp>
#include <glm/trigonometric.hpp>

CONTENT(MG052_Nobasu, inherited<MG_RoutineMain>, ONE_COMMAND_ANIM_CNT, LAST_ANIM_CNT, LAST_END_WAIT_CNT, HOP_HEIGHT, HOP_CNT, DIV_END_Y,
        WAITING_SIZE, READY_SIZE, LAST_CAMERA_DATA, p_Parent3D, p_ToolModel, p_ToolRoll, p_Sleeper, p_Tray, filled(p_Places));

namespace {

const VariantFiles VARIANTS("MG/052/MG052_", {0, 1, 2, 3});
constexpr float    PIN_RADIUS = 2.1f;

}

// ---- Setting up

void MG052_Nobasu::Load()
{
    s_FileRes = VARIANTS.load(VARIANTS.played());
    loadGuide(MG_LINE_PAT_SLIDE);
    s_TouchYajiData = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH));
}

// CLEAR_MAX comes from the template and must be set before layOutDough, which makes that many
// pieces. The meter reads its length through dough(), so it comes last. With several pieces there
// is no meter, which is why countStroke asks for it.
void MG052_Nobasu::InitSet()
{
    p_ToolModel->setActive(false);
    CLEAR_MAX = s_FileRes->need<MG052_Nobasu_Ingred>()->p_NormaMax;
    layOutDough();
    if (CLEAR_MAX > 1) return setQuota(CLEAR_MAX);
    p_MeterTask = MG_Meter::LoadMgMeterBarComponent(p_2DMain);
    p_MeterTask->SetMaxAndBlink(dough()->p_OneCommandMax);
}

// One lump lies on the board; several come on the tray.
void MG052_Nobasu::layOutDough()
{
    constexpr float KITCHEN_SIZE = 0.66f;    // of the tray

    const bool isTray = CLEAR_MAX > 1;
    p_Tray->setActive(isTray);
    for (int i = 0; i < CLEAR_MAX; ++i) {
        m_dough.push_back(copy(s_FileRes, isTray ? inTurn(p_Places, i) : p_Parent3D)->need<MG052_Nobasu_Ingred>());
        if (isTray) m_dough.back()->object->scale = vec3(WAITING_SIZE);
    }

    const std::string item = foodItem(VARIANTS.played());
    if (isTray) claimItem(item, {p_Tray}, p_Tray->worldPosition(), vec3(0), vec3(1 / KITCHEN_SIZE));
    else claimItem(item, {dough()->object}, p_Parent3D->worldPosition());
}

float MG052_Nobasu::timeLimit() const { return dough()->p_TimeLimit; }

Routine MG052_Nobasu::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    if (CLEAR_MAX > 1) co_await hopInto(dough()->object, p_Parent3D, HOP_HEIGHT, HOP_CNT);
    springBack(dough()->object, SQUASHED);
}

// ---- Play

Routine MG052_Nobasu::play()
{
    while (true) {
        co_await roll();
        run(this, fadePin());
        const Ref<Object> sheet = dough()->object;
        if (!dough()->p_EndIngredData.empty()) co_await fold();
        markRight(sheet);
        if (CLEAR_MAX > 1) {
            MG_Count::plusMgCnt();
            // Each sheet returns to the place its lump came from, as both use the same index.
            // Nobody waits for it, so the next lump sets off for the board meanwhile.
            run(this, hopInto(sheet, inTurn(p_Places, s_ClearNum), HOP_HEIGHT, HOP_CNT, vec3(0), READY_SIZE));
        }
        // Leaves before the increment, so that dough() stays valid: with three pieces s_ClearNum
        // ends at 2, the last index of m_dough.
        if (s_ClearNum + 1 == CLEAR_MAX) break;

        ++s_ClearNum;
        co_await hopInto(dough()->object, p_Parent3D, HOP_HEIGHT, HOP_CNT);
    }
    co_await finish();
}

void MG052_Nobasu::stopPlay()
{
    s_YajiData->Change(INST_OUT);
    s_TouchYajiData->Change(INST_OUT);
}

Routine MG052_Nobasu::roll()
{
    s_OneCommandCnt = 0;
    s_TouchYajiData->Line_MdlPos(dough()->object, MG_LINE_PAT_TOUCH);
    co_await playerTo([this] {
        CommandFunc();
        return s_OneCommandCnt >= dough()->p_OneCommandMax;
    });
    // The finger may still be down, but the next piece must begin with a touch of its own.
    s_TouchFlag = false;
    stopPlay();
}

// A stroke counts when it turns back and is half as long as the dough. The first one of a touch may go either way.
void MG052_Nobasu::CommandFunc()
{
    const float half  = dough()->GetNowCommandDiv();
    const float reach = half + PIN_RADIUS;    // just off the dough
    const vec3  level = p_Parent3D->worldPosition() + vec3(0, PIN_RADIUS, 0);
    const float place = glm::clamp(p_Parent3D->toLocal(touchedAt(level)).z, -reach, reach);

    if (!s_TouchFlag) {
        // Without a touch the pin is sent to where it already is. That fits its height to the
        // dough and lets the ladybird's lean die away.
        if (!ktCommon::chkTPcellJust_Camera(dough()->object, p_Camera)) return movePin(p_ToolModel->position.z);    // it comes to rest
        s_TouchFlag             = true;
        s_PreCommandSign        = 0;
        s_CommandStartZ         = place;
        p_ToolModel->position.z = place;
        p_ToolModel->setActive(true);
        s_TouchYajiData->Change(INST_OUT);
        s_YajiData->Line360_MdlFollowOfs_3D(dough()->object, {0, 1, 0}, MG_LINE_PAT_SLIDE, vec3(0));
        s_YajiData->Change(INST_OUT_HALF);
        SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    } else if (!ktInput::IsTpDat(0)) {
        s_TouchFlag = false;
        s_YajiData->Change(INST_OUT);
        s_TouchYajiData->Change(INST_IN_WAIT);
        return;
    }

    const float way  = s_CommandStartZ - place;
    const int   sign = way >= 0 ? 1 : -1;
    // While the finger goes on the way that last counted, the start moves with it, so the next
    // stroke is measured from the turning point. With the default sizes a lump has half = 4: going
    // from 1 to -3 counts, and going on to -5 draws the start along. After one stroke of five,
    // half settles at 8 * 0.56 = 4.48, so the way back counts from about -0.52 on.
    if (sign == s_PreCommandSign) s_CommandStartZ = place;
    else if (std::abs(way) >= half) {
        s_PreCommandSign = sign;
        s_CommandStartZ  = place;
        countStroke();
    }
    movePin(place);
    // The pin may lag behind the finger, so its own place is what presses, once it has moved.
    dough()->press(p_ToolModel->position.z);
}

void MG052_Nobasu::countStroke()
{
    constexpr int GLIDING = 2;

    // Counted up first, so that the last stroke has a share of 1 and gives the full sheet.
    const float share = float(++s_OneCommandCnt) / float(dough()->p_OneCommandMax);
    dough()->SetSizeChangeAnim(share, ONE_COMMAND_ANIM_CNT);
    if (p_MeterTask) p_MeterTask->SetTarget(s_OneCommandCnt, GLIDING);

    SoundManager::playSEOnePitch(SE::SE_KIJI_NOBASU, 1 + 0.4f * share);
    const vec3 edge  = p_ToolModel->worldPosition() + vec3(0, PIN_RADIUS, 0);
    const auto flour = ktParticle::Entry(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_12_00), edge, true);
    ktParticle::SetScaleAll(flour, 0.7f);
    s_YajiData->Change(INST_OUT);
    // A toss still in flight is stopped first, or two routines would set the ladybird's height by
    // turns.
    m_tossed.stop();
    m_tossed = run(this, toss());
}

// ---- The pin

// It rolls there over the dough, fast but never in one leap.
void MG052_Nobasu::movePin(float place)
{
    constexpr float FASTEST = 4;

    const float step = FASTEST * ktSysDef::ktCOUNT_UP();
    const float way  = glm::clamp(place - p_ToolModel->position.z, -step, step);
    p_ToolModel->position.z += way;
    p_ToolModel->position.y = dough()->heightAt(p_ToolModel->position.z);
    // Rolling without slipping: the way divided by the radius is the angle in radians, so 2.1
    // units turn the pin by about 57 degrees.
    p_ToolRoll->angles.x += glm::degrees(way / PIN_RADIUS);
    // Each call goes 30% of the way to the goal: with way = 1 the lean goes from 0 to -3.6, then
    // to -6.12.
    m_fLean             = glm::mix(m_fLean, -12 * way, 0.3f);
    p_Sleeper->angles.x = m_fLean;
}

Routine MG052_Nobasu::fadePin()
{
    const auto fade = task_CellFade::EntryTask(p_ToolModel, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, MG_IngredMove::MOVE_FRAME / 2);
    co_await until([fade] { return fade->Get_End(); });
    p_ToolModel->setActive(false);
    fade->ReleaseTask(true);
}

// The ladybird is thrown up, and sleeps on.
Routine MG052_Nobasu::toss()
{
    constexpr float HEIGHT = 2.5f, FRAMES = 14;

    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame())
        p_Sleeper->position.y = 2 * PIN_RADIUS + HEIGHT * halfWave(count / FRAMES);
    // The loop ends before it draws the last height, so the ladybird is set down exactly here.
    p_Sleeper->position.y = 2 * PIN_RADIUS;
}

// ---- Done

Routine MG052_Nobasu::fold()
{
    const auto& parts = dough()->p_EndIngredData;
    ktMoveCamera::Entry_Kill(p_Camera, LAST_CAMERA_DATA, LAST_ANIM_CNT * float(parts.size()));
    dough()->p_IngredMainObj->setActive(false);
    for (const auto& part : parts) part->setActive(true);

    for (int i = 1; i < std::ssize(parts); ++i) {
        SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
        const float start = parts[i]->position.y;
        for (float count = 0; count < LAST_ANIM_CNT; co_await nextFrame()) {
            countTo(count, LAST_ANIM_CNT);
            const float t        = count / LAST_ANIM_CNT;
            // Part i rises by i + 1 thicknesses, by default 2 and then 3, so that a later part
            // lies on the earlier one. Part 0 is the middle and stays.
            parts[i]->position.y = start + DIV_END_Y * float(i + 1) * t;
            parts[i]->angles.z   = (i == 1 ? 180 : -180) * t;
        }
        springBack(dough()->object, {1.05f, 0.8f, 1.05f});
    }
}

Routine MG052_Nobasu::finish()
{
    constexpr float HEIGHT = 4, FRAMES = 18, APART = 6;

    MOVE_CAMERA_PARA view = LAST_CAMERA_DATA;
    if (CLEAR_MAX > 1) view.m_Vec3Pos += p_Tray->position;
    ktMoveCamera::Entry_Kill(p_Camera, view, 2 * HOP_CNT);
    // Long enough for the last sheet's hop to the tray as well, which play did not wait for.
    co_await frames(2 * HOP_CNT);
    sparkle();
    for (const auto& sheet : m_dough) {
        task_ModelCircleJump::Entry(sheet->object, sheet->object->position, HEIGHT, FRAMES);
        SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
        co_await frames(APART);
    }
    co_await frames(LAST_END_WAIT_CNT);
}
