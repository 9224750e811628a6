#include "game/MG/MG161/MG161_Ajituke.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_touch_00.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/tool_bin_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG161/MG161_Ajituke_Item.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelDispChange.hpp"

#include <algorithm>
#include <cmath>

CONTENT(MG161_Ajituke, inherited<MG_RoutineMain>, SPEED_RATIO_CLEAR_MAX, SPEED_RATIO_MINUS_NUM, ITEM_MOVE_CNT, ITEM_SET_CNT,
        filled(ITEM_WAIT_CNT, 3), DOUBLE_TAP_CNT, NG_ANIM_CNT, END_ANIM_CNT, END_KIRA_W, END_KIRA_H, END_CAMERA_DATA, p_Pinch,
        p_TouchEffect, p_ItemData, p_MeterTask, p_EffectTask);

static const VariantFiles VARIANTS("MG/161/MG161_", {0, 1});

void MG161_Ajituke::InitSet()
{
    s_BaseIngredObj = copy(VARIANTS.load(VARIANTS.played()), m_objMainParent);
    p_MeterTask->SetMaxAndBlink(CLEAR_MAX);
    loadGuide(MG_LINE_PAT_TOUCH);
    List<Ref<Object>> models{s_BaseIngredObj};
    for (const auto& shaker : p_ItemData) models.push_back(shaker->object);
    claimItem(foodItem(VARIANTS.played()), models, s_BaseIngredObj->worldPosition());
}

Routine MG161_Ajituke::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    co_return;
}

// ---- Play

Routine MG161_Ajituke::play()
{
    for (;;) {
        SetMoveItemFunc();
        co_await playerTo([this] { return watchTaps(); });
        stopPlay();
        if (s_CommandEndNum == CLEAR_MAX) break;
        co_await miss();
    }
    co_await until([this] { return isQuiet(); });
    if (const auto looks = s_BaseIngredObj->getBelow<task_ModelDispChange>()) {
        looks->SetChangeCnt(END_ANIM_CNT / 2);
        looks->SetDispAnimModelNo(1);
    }
    co_await bow();
}

void MG161_Ajituke::stopPlay()
{
    s_YajiData->Change(INST_OUT);
    for (const auto& item : p_ItemData) item->SetOut();
}

// Until the last good tap, or a miss. When the time is over, all that were tapped still season the food.
bool MG161_Ajituke::watchTaps()
{
    if (_GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::TIME_END_TIMING_NOT_CHECK)) {
        stopPlay();
        return false;
    }
    s_SetCnt += ktSysDef::ktCOUNT_UP();
    s_TapCnt += ktSysDef::ktCOUNT_UP();
    if (s_SetCnt >= atSpeed(ITEM_SET_CNT) && (s_ClearNum > 0 || isQuiet())) SetMoveItemFunc();
    pointAtFirst();
    if (ktInput::IsTpDatJust(0)) {
        eff_EF_touch_00::SetInit(p_TouchEffect, 0);
        SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    }

    const auto tapped =
        std::ranges::find_if(p_ItemData, [this](const auto& item) { return ktCommon::chkTPcellJust_Camera(item->object, p_Camera); });
    if (tapped == p_ItemData.end()) return false;
    if (*tapped == s_Touched && s_Touched->isPouring() && s_TapCnt < DOUBLE_TAP_CNT) return false;
    s_Touched = *tapped;
    if (!s_Touched->CheckCommandTiming()) return true;

    s_TapCnt = 0;
    run(this, season(s_Touched));
    return ++s_CommandEndNum == CLEAR_MAX;
}

// Who taps before it has landed misses: so the hand shows only then.
void MG161_Ajituke::pointAtFirst()
{
    const auto item = s_ClearNum == 0 ? standing() : Ref<MG161_Ajituke_Item>();
    if (std::exchange(s_Pointed, item) == item) return;
    if (item) s_YajiData->Line_MdlPos(item->object->need("label"), MG_LINE_PAT_TOUCH);
    else s_YajiData->Change(INST_OUT);
}

Routine MG161_Ajituke::season(Ref<MG161_Ajituke_Item> item)
{
    item->SetCommandAnim();
    SoundManager::playSEOnePitch(SE::SE_1ST_FINGER_TEST, _GameMainCommon::climb());
    co_await item->Pour();

    const auto bottle = item->bottle();
    bottle->Set_Shake();
    sprinkle(item->p_Colour);
    co_await until([bottle] { return bottle->Get_End(); });
    p_EffectTask->EntryPTLightEx(s_BaseIngredObj->need("food"));
    if (s_ClearNum++ == 0) s_SetCnt = atSpeed(ITEM_SET_CNT);    // the next one comes at once
    s_SpdRatioNum = std::min(s_SpdRatioNum + 1, SPEED_RATIO_CLEAR_MAX);
    p_MeterTask->Set(s_ClearNum, 2);
    co_await item->Leave();
}

void MG161_Ajituke::sprinkle(vec4 colour)
{
    constexpr int PINCHES = 3;

    const Ref<Object> food = s_BaseIngredObj->need("food"), spread = s_BaseIngredObj->need("spread");
    for (int number = 0; number < PINCHES; ++number) {
        const float       heading = randomFloat(0, 360), away = std::sqrt(randomFloat(0, 1));
        const vec3        place = spread->toWorld({away * ktMath_Def::COS_DEG(heading), 0, away * ktMath_Def::SIN_DEG(heading)});
        const Ref<Object> pinch = copy(p_Pinch, food, food->toLocal(place));
        pinch->angles.y         = heading;
        for (const auto& renderer : pinch->getAllBelow<Renderer>()) renderer->colour = colour;
        springBack(pinch, {0.4f, 3, 0.4f});
    }
    springBack(food, {1.05f, 0.9f, 1.05f});
}

// All others take fright and leave; even the shadows stare.
Routine MG161_Ajituke::miss()
{
    constexpr vec3 STARTLED{0.9f, 1.3f, 0.9f};

    s_Touched->SetStop();
    s_SpdRatioNum = std::max(s_SpdRatioNum - SPEED_RATIO_MINUS_NUM, 0);
    markMishap(s_Touched->object->need("label"), {0, 90});
    for (const auto& item : p_ItemData) {
        item->object->need("eyes")->setActive(true);
        springBack(item->object, item == s_Touched ? SQUASHED : STARTLED);
    }
    springBack(s_BaseIngredObj->need("food"), STARTLED);
    co_await frames(NG_ANIM_CNT);
    s_Touched->SetOut();
    for (const auto& item : p_ItemData) item->object->need("eyes")->setActive(false);
}

// ---- Who comes next

float MG161_Ajituke::atSpeed(vec2 amounts) const
{
    return glm::mix(amounts.x, amounts.y, progress(float(s_SpdRatioNum), float(SPEED_RATIO_CLEAR_MAX)));
}

bool MG161_Ajituke::isQuiet() const { return std::ranges::all_of(p_ItemData, &MG161_Ajituke_Item::isAway); }

// Each comes once in a round.
void MG161_Ajituke::SetMoveItemFunc()
{
    List<Ref<MG161_Ajituke_Item>> free;
    for (int round = 0; round < 2 && free.empty(); ++round) {
        if (round > 0) s_SetPos.clear();
        for (const auto& item : p_ItemData)
            if (item->isAway() && std::ranges::count(s_SetPos, item) == 0) free.push_back(item);
    }
    s_SetCnt = 0;
    if (free.empty()) return;

    const auto item = oneOf(free);
    s_SetPos.push_back(item);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    run(this, item->Come(atSpeed(ITEM_MOVE_CNT), atSpeed(byRank(ITEM_WAIT_CNT))));
}

Ref<MG161_Ajituke_Item> MG161_Ajituke::standing() const
{
    const auto item = std::ranges::find_if(p_ItemData, &MG161_Ajituke_Item::CheckCommandTiming);
    return item == p_ItemData.end() ? Ref<MG161_Ajituke_Item>() : *item;
}

// ---- The end: all come back, one after the other, and take a bow, at which each loses one more pinch

Routine MG161_Ajituke::bow()
{
    constexpr float APART = 6, FALL = 16, STAY = 600, SECONDS = 0.25f;
    constexpr vec3  BOWED{50, 0, 0};

    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 40);
    for (const auto& item : p_ItemData) {
        run(this, item->Come(FALL, STAY));
        co_await frames(APART);
    }
    markRight(s_BaseIngredObj);
    co_await frames(FALL);
    for (const auto& item : p_ItemData) turnTo(item->bottle()->object, BOWED, SECONDS, Ease::SINE_OUT);
    co_await seconds(SECONDS);
    for (const auto& item : p_ItemData) sprinkle(item->p_Colour);
    co_await frames(END_ANIM_CNT / 2);
    for (const auto& item : p_ItemData) turnTo(item->bottle()->object, vec3(0), SECONDS, Ease::SINE_OUT);
    sparkle(END_KIRA_W, END_KIRA_H);
    co_await frames(END_ANIM_CNT);
}
