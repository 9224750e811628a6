#include "game/MG/MG366/MG366_NoodleCut.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/tool/tool_hotyo_03.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

#include <algorithm>
#include <cmath>

CONTENT(MG366_NoodleCut, inherited<MG_RoutineMain>, positive(NOODLE_CUT_PLAY_MAX), positive(CUT_AT_ONCE), STROKE,
        NOODLE_CUT_PRE_HOTYO_IN_CNT, SECOND_SE_WAIT_CNT, NOODLE_CUT_UP_CNT, NOODLE_NEXT_MOVE_ANIM_CNT, NOODLE_CUT_WAVE_CAMERA_CNT,
        CAMERA_WAVE_RATIO, NOODLE_CUT_END_CAMERA_MOVE_CNT, NOODLE_CUT_ITEM_MOVE_R, P_X_NOODLE_CUT_HOTYO_END, END_CAMERA_DATA,
        filled(DIV_X_NOODLE_CUT_INGRED), DIV_Z_CUT_INGRED, COMBED_CNT, p_ToolObj, p_SheetData, p_IngredData, p_Lion, p_ManePlace,
        p_MeterTask, p_AreaKiraData);

// ---- Setting up

void MG366_NoodleCut::InitSet()
{
    m_objDough = newObject("dough", p_ToolObj->GetFoodPosObj());
    for (int number = 0; number < NOODLE_CUT_PLAY_MAX; number += CUT_AT_ONCE) {
        const float       from = edgeOf(number), to = edgeOf(number + CUT_AT_ONCE);
        const Ref<Object> noodles = copy(p_IngredData, m_objDough, {(from + to) / 2, 0, 0});
        noodles->scale.x          = (to - from) / (float(CUT_AT_ONCE) * DIV_X_NOODLE_CUT_INGRED[0]);
        noodles->setActive(false);
        m_objNoodles.push_back(noodles);
    }
    m_objSheet = copy(p_SheetData, m_objDough);
    shortenSheet();
    claimItem(foodItem(variant(0)), {m_objDough}, m_objDough->worldPosition());
    claimItem("MENU_GameSelect_hotyo_03", {p_ToolObj->object}, p_ToolObj->object->worldPosition());
    p_MeterTask->SetMaxAndBlink(NOODLE_CUT_PLAY_MAX);
}

Routine MG366_NoodleCut::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    springBack(m_objDough, SQUASHED);
    tilt(0);
    m_View = ktMoveCamera::GetCameraData(p_Camera);
    co_await moveOn(NOODLE_CUT_PRE_HOTYO_IN_CNT);
}

// ---- The knife

// Where that noodle begins, from the middle of the dough.
float MG366_NoodleCut::edgeOf(int noodle) const
{
    const auto width = [this](int noodles) {
        float sum = 0;
        for (int number = 0; number < noodles; ++number)
            sum += DIV_X_NOODLE_CUT_INGRED[std::min(number, int(DIV_X_NOODLE_CUT_INGRED.size()) - 1)];
        return sum;
    };
    return width(noodle) - width(NOODLE_CUT_PLAY_MAX) / 2;
}

// Its blade stands on the far side of what it cuts.
float MG366_NoodleCut::knifeAt(int noodle) const { return edgeOf(noodle + CUT_AT_ONCE) - p_ToolObj->GetDivHotyoCenter(); }

Routine MG366_NoodleCut::slideKnife(float x, float length)
{
    const Ref<Object> knife = p_ToolObj->GetHotyoObj();
    const float       from  = knife->position.x;
    for (float count = 0; !countTo(count, length); co_await nextFrame()) knife->position.x = glm::mix(from, x, count / length);
    knife->position.x = x;
}

// To the next noodle. The view goes along, so that the finger finds the knife where it was.
Routine MG366_NoodleCut::moveOn(float length)
{
    const float x      = knifeAt(s_PlayCnt);
    m_View.m_Vec3Pos.x = x + p_ToolObj->GetDivHotyoCenter();
    ktMoveCamera::Entry_Kill(p_Camera, m_View, length);
    return slideKnife(x, length);
}

void MG366_NoodleCut::tilt(float down) { p_ToolObj->GetHotyoObj()->angles.x = -NOODLE_CUT_ITEM_MOVE_R * (1 - down); }

Routine MG366_NoodleCut::liftKnife()
{
    for (float count = 0; !countTo(count, NOODLE_CUT_UP_CNT); co_await nextFrame()) tilt(1 - count / NOODLE_CUT_UP_CNT);
    tilt(0);
}

// One stroke cuts once: the next begins where the finger turns downwards again, or comes anew. It may be made while the knife moves.
Routine MG366_NoodleCut::feelFinger()
{
    const float rises = 20 / STROKE;

    float top = 0, lowest = 0;    // of this stroke. What the finger has slid grows downwards
    for (;; co_await nextFrame()) {
        const bool  isHeld = m_scrGrip->isHeld();
        const float slid   = isHeld ? m_scrGrip->slid() : 0;
        lowest             = m_bTaken ? std::max(lowest, slid) : slid;
        if (!isHeld || slid < lowest - rises) m_bTaken = false;
        top = m_bTaken || !isHeld ? slid : std::clamp(top, slid - 1, slid);
        if (m_fDown < 1) m_fDown = slid - top;
    }
}

// ---- Play

Routine MG366_NoodleCut::play()
{
    constexpr float DOWN = 270;

    m_scrGrip = MG_Grip::Entry(p_ToolObj->GetHotyoEdgeObj(), MG_LINE_PAT_YAJI_S, DOWN, STROKE);
    m_scrGrip->holdBy(p_ToolObj->GetHotyoObj());
    p_ToolObj->SetColliderON();
    m_feeling = run(this, feelFinger());
    while (s_PlayCnt < NOODLE_CUT_PLAY_MAX) {
        co_await playerTo([this] {
            tilt(m_fDown);
            return m_fDown >= 1;
        });
        m_fDown  = 0;
        m_bTaken = true;
        cut();
        co_await frames(SECOND_SE_WAIT_CNT);
        SoundManager::playSEone(SE::SE_SLIDE_GIRI_SLIDE);
        co_await liftKnife();
        if (s_PlayCnt < NOODLE_CUT_PLAY_MAX) co_await moveOn(NOODLE_NEXT_MOVE_ANIM_CNT);
    }
    stopPlay();
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, NOODLE_CUT_END_CAMERA_MOVE_CNT);
    co_await slideKnife(P_X_NOODLE_CUT_HOTYO_END, NOODLE_CUT_END_CAMERA_MOVE_CNT);
    co_await giveMane();
    p_AreaKiraData->SetExecute();
    co_await frames(60);
}

void MG366_NoodleCut::stopPlay()
{
    m_feeling.stop();
    if (m_scrGrip) std::exchange(m_scrGrip, {})->Release();
}

void MG366_NoodleCut::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(s_PlayCnt, NOODLE_CUT_PLAY_MAX)); }

void MG366_NoodleCut::cut()
{
    SoundManager::playSEone(SE::SE_PAN_KIJI_TATAKU);
    ktMoveCamera::Entry_Shake_DivRatio(p_Camera, CAMERA_WAVE_RATIO, NOODLE_CUT_WAVE_CAMERA_CNT, 1);
    run(this, fall(m_objNoodles[s_PlayCnt / CUT_AT_ONCE]));
    s_PlayCnt = std::min(s_PlayCnt + CUT_AT_ONCE, NOODLE_CUT_PLAY_MAX);
    shortenSheet();
    p_MeterTask->Set(s_PlayCnt, 2);
}

// What is left of it lies on the far side of the knife.
void MG366_NoodleCut::shortenSheet()
{
    const float from = edgeOf(s_PlayCnt), to = edgeOf(NOODLE_CUT_PLAY_MAX);
    m_objSheet->scale.x    = (to - from) / (2 * to);
    m_objSheet->position.x = (from + to) / 2;
    m_objSheet->setActive(s_PlayCnt < NOODLE_CUT_PLAY_MAX);
}

// They tip away from the knife and lie as they like.
Routine MG366_NoodleCut::fall(Ref<Object> noodles)
{
    constexpr float FRAMES = 12, AWAY = 2.4f, TURN = 9, TIPS = 75;

    noodles->setActive(true);
    const vec3 from  = noodles->position,
               to    = from + vec3(-AWAY * randomFloat(0.6f, 1), 0, randomFloat(-DIV_Z_CUT_INGRED, DIV_Z_CUT_INGRED));
    const float turn = randomFloat(-TURN, TURN), tips = randomFloat(0.7f, 1) * TIPS;
    for (float count = 0;; co_await nextFrame()) {
        const bool  isDown = countTo(count, FRAMES);
        const float share  = progress(count, FRAMES);
        noodles->position  = glm::mix(from, to, share);
        noodles->angles    = {0, turn * share, tips * share * share};
        if (isDown) co_return;
    }
}

// ---- The lion

// The noodles hop to their places, from one cheek over the ears to the other.
Routine MG366_NoodleCut::giveMane()
{
    constexpr float LEAP = 26, HEIGHT = 14;

    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    co_await hopInto(p_Lion, p_ManePlace, HEIGHT, LEAP);
    for (size_t number = 0; number < m_objNoodles.size(); ++number) {
        run(this, comb(m_objNoodles[number], progress(float(number), float(m_objNoodles.size() - 1))));
        if (number % 2 > 0) co_await nextFrame();
    }
    co_await frames(COMBED_CNT);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    springBack(p_ManePlace, SWOLLEN);
}

Routine MG366_NoodleCut::comb(Ref<Object> noodles, float share)
{
    constexpr float FROM = -112, TO = 124, FACE = 9.6f, DEEP = 0.5f, HEIGHT = 12, LIES = 75, LENGTH = 0.85f;

    const float angle = glm::mix(FROM, TO, share);
    const vec3  to    = vec3(FACE * sin(glm::radians(angle)), -DEEP, -FACE * cos(glm::radians(angle)));
    noodles->setParent(p_ManePlace);
    const vec3 from = noodles->position, turned = noodles->angles;
    for (float count = 0; !countTo(count, COMBED_CNT); co_await nextFrame()) {
        const float way   = progress(count, COMBED_CNT);
        noodles->position = glm::mix(from, to, way) + vec3(0, HEIGHT * halfWave(way), 0);
        noodles->angles   = glm::mix(turned, vec3(0, -angle, LIES), way);
        noodles->scale.z  = glm::mix(1.f, LENGTH, way);
    }
    noodles->position = to;
    noodles->angles   = {0, -angle, LIES};
}
