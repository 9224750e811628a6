#include "game/MG/MG002/MG002_Ageru_Sub.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/MG_PotFood.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/Common/loosePieces.hpp"
#include "game/MG/MG002/MG002_Ageru_Food.hpp"
#include "game/MG/MG002/MG002_DATA.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktInput.hpp"

CONTENT(MG002_Ageru_Sub, NABE_ONDO_FRAME_FAST, NABE_ONDO_FRAME_NORMAL, NABE_ONDO_FRAME_SLOW, FOOD_REACH, FOOD_CARRY, NABE_RADIUS,
        m_objBat_Base, m_objBat_Success, m_objFoodOya, m_cmpPotFood, m_cmpSimmer, m_compMeter22_00, m_compMG_Line_Drag,
        m_compMG_Line_DragPoint);

using Food = MG002_Ageru_Food;

// ---- Setting up

void MG002_Ageru_Sub::EntryFood(Ref<MG002_DATA> data)
{
    m_data = data;

    const size_t kinds = std::min(data->m_objFood_Array.size(), data->m_sNorma_Array.size());
    for (size_t kind = 0; kind < kinds; ++kind)
        for (int count = 0; count < data->m_sNorma_Array[kind]; ++count) {
            const Ref<Food> food   = copy(data->m_objFood_Array[kind], m_objFoodOya);
            food->object->position = placeOn(m_objBat_Base, int(m_listFood.size()));
            for (const Ref<Food>& other : m_listFood) ignoreContacts(food->object->need<Box>(), other->object->need<Box>());
            m_listFood.push_back(food);
        }

    // The fuller the oil, the lower the hand. Each zone ends half a food beyond its last one.
    const float all = float(data->GetFoodMax()), half = 0.5f / all;
    const float warm = 1 - float(data->NABE_ONDO_CNT_NORMAL) / all - half, hot = 1 - float(data->NABE_ONDO_CNT_FAST) / all - half;
    m_compMeter22_00->SetMaxAndBlink(data->GetFoodMax());
    m_compMeter22_00->SetYellow(warm, hot - warm);
    m_compMeter22_00->SetBlue(hot, 1 - hot);
    m_compMeter22_00->SetTarget(data->GetFoodMax(), 0);
    m_compMeter22_00->UseMeterIcon();
}

vec3 MG002_Ageru_Sub::placeOn(Ref<Object> tray, int number) const
{
    constexpr float FLOOR = 1, RACK = 2.6f;

    return tray->position + vec3(0, tray == m_objBat_Success ? RACK : FLOOR, 0) +
           placeInRows(number, m_data->GetFoodMax(), m_data->m_iColumns, m_data->m_vec2Room);
}

void MG002_Ageru_Sub::SetHot()
{
    m_cmpSimmer->SetPower(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_LOW, SE::SE_AGERU_LOOP_ABURA);
    m_compMeter22_00->FadeIn(MG_Meter::METER_FADE_DEF);
}

// ---- The play

void MG002_Ageru_Sub::frame()
{
    if (!MG_Main::isPlaying() || ktSystem::GetPause()) return;    // in a pause every held finger seems to be lifted

    if (!TimeSystem::isLimitEnd()) {    // then, too: what is held stays where it is
        if (m_objTouch_Food) carry();
        else if (ktInput::IsTpDat(0)) take();
    }
    for (const Ref<Food>& food : m_listFood)
        if (food->IsRolling()) settle(food);
    heat();
    guide();
    if (IsEnd()) m_compMeter22_00->FadeOut(MG_Meter::METER_FADE_DEF);
}

bool MG002_Ageru_Sub::IsEnd() const
{
    return std::ranges::all_of(m_listFood, [](const Ref<Food>& food) { return food->IsEnd(); });
}

bool MG002_Ageru_Sub::IsFalling() const
{
    return std::ranges::any_of(m_listFood, [](const Ref<Food>& food) { return food->IsFalling(); });
}

// ---- The hand

// On a level plane of this object.
vec3 MG002_Ageru_Sub::touchedAt(float height) const { return object->toLocal(MG_Main::touchedAt(object->toWorld({0, height, 0}))); }

// The nearest food under the finger. A golden one is meant even if another lies a little nearer.
void MG002_Ageru_Sub::take()
{
    constexpr float GOLDEN_SHARE = 0.6f;

    float nearest = FOOD_REACH;
    for (const Ref<Food>& food : m_listFood) {
        if (!food->IsTouchable()) continue;
        const vec3  place    = object->toLocal(food->object->worldPosition());
        const float distance = glm::distance(touchedAt(place.y), place) * (food->IsInOil() && food->IsGolden() ? GOLDEN_SHARE : 1);
        if (distance >= nearest) continue;
        nearest         = distance;
        m_objTouch_Food = food;
    }
    if (!m_objTouch_Food) return;

    m_objTouch_Food->Take(m_objFoodOya);
    carry();
}

void MG002_Ageru_Sub::carry()
{
    if (!ktInput::IsTpDat(0)) return drop();

    m_objTouch_Food->object->position = touchedAt(FOOD_CARRY);
}

// It falls to where the finger points, which is farther away than right below.
void MG002_Ageru_Sub::drop()
{
    const float oil   = m_cmpPotFood->object->position.y;
    const vec3  inPot = touchedAt(oil), place = isOverOil(inPot) ? inPot : touchedAt(m_objBat_Base->position.y);
    std::exchange(m_objTouch_Food, nullptr)->LetGo(object->toWorld(place));
}

bool MG002_Ageru_Sub::isOverOil(vec3 place) const
{
    const vec3 way = place - m_cmpPotFood->object->position;
    return glm::length(vec2(way.x, way.z)) < NABE_RADIUS;
}

// It has rolled into the oil, or lies still: on the rack, on its tray or by the pot, or where it must not.
void MG002_Ageru_Sub::settle(Ref<Food> food)
{
    const vec3 place = object->toLocal(food->object->worldPosition());
    if (isOverOil(place) && place.y < m_cmpPotFood->object->position.y) {
        food->TakeGround();
        food->PutInto(m_cmpPotFood->object);
        m_bFirstInNabe = true;
    } else if (food->IsAtRest()) {
        const std::string ground = food->TakeGround();
        if (ground == Food::RACK && food->IsGolden()) return food->Serve(placeOn(m_objBat_Success, m_iFoodSuccessCnt++));
        if (ground == Food::RACK || ground == Food::WORKTOP) return food->Drop(food->object->position);

        const auto own = std::ranges::find(m_listFood, food);
        food->LieDown(placeOn(m_objBat_Base, int(own - m_listFood.begin())));
    }
}

// ---- The oil

int MG002_Ageru_Sub::GetFoodNabeCnt() const
{
    return int(std::ranges::count_if(m_listFood, [](const Ref<Food>& food) { return food->IsInOil(); }));
}

float MG002_Ageru_Sub::GetFrameAdd_Nabe() const
{
    const int count = GetFoodNabeCnt();
    if (count <= m_data->NABE_ONDO_CNT_FAST) return NABE_ONDO_FRAME_FAST;
    return count <= m_data->NABE_ONDO_CNT_NORMAL ? NABE_ONDO_FRAME_NORMAL : NABE_ONDO_FRAME_SLOW;
}

void MG002_Ageru_Sub::heat()
{
    using enum _EFF_CONRO_POW_DEF;
    constexpr float COLD_OIL = 0.5f;    // sizzles softly

    const int   count = GetFoodNabeCnt();
    const float speed = GetFrameAdd_Nabe();
    m_compMeter22_00->SetTarget(m_data->GetFoodMax() - count, 2);

    const auto bubbling = speed < NABE_ONDO_FRAME_FAST ? _EFF_CONRO_POW_MIN : count > 0 ? _EFF_CONRO_POW_MAXIMUM : _EFF_CONRO_POW_LOW;
    m_cmpSimmer->SetPower(bubbling, count > 0 ? SE::SE_AGERU_LOOP_AGERU : SE::SE_AGERU_LOOP_ABURA);
    m_cmpSimmer->SetVolume(speed < NABE_ONDO_FRAME_FAST ? COLD_OIL : 1);

    for (const Ref<Food>& food : m_listFood)
        if (food->IsInOil()) food->Fry(TimeSystem::isLimitEnd() ? 0 : speed);
}

// ---- The guide: from the tray into the oil, and then, until the first is out, from the oil onto the rack.
// If the oil stays empty, it leads there again.

void MG002_Ageru_Sub::guide()
{
    constexpr float EMPTY_FRAMES = 120;
    constexpr vec3  NEARER{0, 4, 4.4f};    // to the camera: before the food, and seen right on it

    m_fEmptyCnt          = GetFoodNabeCnt() > 0 || m_objTouch_Food ? 0 : m_fEmptyCnt + ktSysDef::ktCOUNT_UP();
    const bool isIntoOil = !m_bFirstInNabe || m_fEmptyCnt > EMPTY_FRAMES;
    const bool isNeeded  = isIntoOil || m_iFoodSuccessCnt == 0;
    const auto isWaiting = [isIntoOil](const Ref<Food>& food) {
        return isIntoOil ? food->IsTouchable() : food->IsInOil() && food->IsGolden();
    };
    const auto        found  = isNeeded ? std::ranges::find_if(m_listFood, isWaiting) : m_listFood.end();
    const Ref<Object> goal   = isIntoOil ? m_cmpPotFood->object : m_objBat_Success;
    const bool        isBusy = m_objTouch_Food || IsFalling() || std::ranges::any_of(m_listFood, &Food::IsLeaving);
    const Ref<Object> from   = found == m_listFood.end() || isBusy ? Ref<Object>() : Ref<Object>((*found)->object);
    if (std::exchange(m_objGuided, from) == from) return;

    if (from) m_compMG_Line_Drag->onModel({.mdl = from, .pno = MG_LINE_PAT_DRAG, .ofs = NEARER, .aim = goal, .follow = true});
    else m_compMG_Line_Drag->Change(INST_OUT);

    const bool isHeldForGoal = m_objTouch_Food && m_iFoodSuccessCnt == 0 && m_objTouch_Food->IsGolden() == m_bFirstInNabe;
    if (isHeldForGoal) m_compMG_Line_DragPoint->onModel({.mdl = goal, .pno = MG_LINE_PAT_DRAG_POINT, .ofs = NEARER});
    else m_compMG_Line_DragPoint->Change(INST_OUT);
}
