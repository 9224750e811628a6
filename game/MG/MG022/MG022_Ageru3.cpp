/*
 * Runs one round at the pot: pieces leave the dish, cook, bob up and are tapped onto the tray.
 * InitSet makes all the pieces, opening sends in the first, and play then runs SetIngreds for the
 * rest and guide for the pointer beside its own loop, which turns taps into calls of judge. The
 * pieces move by themselves and are asked for their state through their Check methods.
 * s_SetIngredAllNum is both the number of pieces sent and the index of the next, and s_PlaceTask
 * tells which places in the ring are taken.
 */
#include "game/MG/MG022/MG022_Ageru3.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include "game/Common/eff/eff_EF_touch_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/Common/fillPot.hpp"
#include "game/MG/MG022/MG022_Ageru3_Data.hpp"
#include "game/MG/MG022/MG022_Ageru3_Ingred.hpp"
#include "game/MG/MG022/MG022_Ageru3_Pad.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG022_Ageru3, inherited<MG_RoutineMain>, INGRED_SET_DIV_CNT, OPENING_CNT, DIV_Y_SUIMEN_WAVE, INGRED_SET_ANGLE, END_CAMERA_DATA,
        END_CAMERA_CNT, END_LOOK_CNT, TOUCH_REACH, filled(p_FileData), p_NabeObj, p_InsideObj, p_StartBowl, p_PadObj);

using Ingred = MG022_Ageru3_Ingred;

// ---- Setting up

void MG022_Ageru3::Load() { p_TouchEffect = eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_touch_00); }

void MG022_Ageru3::InitSet()
{
    // The last index of p_FileData is passed on, because the result picks an entry of that list.
    const int variantNo       = variant(int(p_FileData.size()) - 1);
    s_GameData                = copy(p_FileData[variantNo], m_objMainParent);
    // A scale of zero keeps it out of sight; opening hands the same object to fillPot.
    s_GameData->object->scale = vec3(0);
    // An empty slot counts as free in freePlaces, so the whole ring is open at the start.
    s_PlaceTask.resize(size_t(s_GameData->p_SetIngredNum));
    // NextPlace uses up a place on the dish with each call, so it is called once for each piece.
    // SetIngred later sends them off in this same order.
    for (int number = 0; number < s_GameData->p_NormaMax; ++number)
        s_IngredTask.push_back(copy(s_GameData->p_IngredData, p_StartBowl->object, p_StartBowl->NextPlace(s_GameData->p_NormaMax)));
    const Ref<Object> dish = p_StartBowl->object;
    claimItem(foodItem(variantNo), {dish}, dish->worldPosition(), vec3(0), dish->scale);
    claimItem("MENU_GameSelect_nabe00", {p_NabeObj, s_GameData->object}, p_NabeObj->worldPosition());
    setQuota(s_GameData->p_NormaMax);
    loadGuide(MG_LINE_PAT_TOUCH);
}

// ---- The first piece goes in at once, and is done when the play begins

Routine MG022_Ageru3::opening()
{
    constexpr vec3  EARS_ASIDE{0, 90, 0};    // they would reach over the tray
    constexpr float WAVE_FRAMES = 90;

    fillPot(s_GameData->object);
    const auto wave = task_ModelWarning::Entry(s_GameData->object);
    wave->Set_MoveLen(0, DIV_Y_SUIMEN_WAVE, 0);
    wave->Set_Frame(WAVE_FRAMES, 1);
    wave->Set_SE(SE::SE_MAX);
    wave->Set_Mode(eMODELWARNING_MODE::LOOP);
    turnTo(p_NabeObj, EARS_ASIDE, 0.4f, Ease::CUBIC_OUT);
    // From here s_SetIngredAllNum is 1, and frame begins to drive the flame.
    SetIngred();
    co_await frames(OPENING_CNT);
}

// Onto one of the free places in the ring.
void MG022_Ageru3::SetIngred()
{
    // It must not come back empty, as one entry is drawn from it: in opening the whole ring is
    // free, and SetIngreds waits for a free place before it calls.
    const List<int> free = freePlaces();

    const int   place  = oneOf(free);
    const float radius = randomFloat(s_GameData->p_IngredSetMinR, s_GameData->p_IngredSetMaxR);
    // With 4 places and an INGRED_SET_ANGLE of 1, the places lie at 1, 91, 181 and 271 degrees.
    const float angle  = 360 * float(place) / float(s_GameData->p_SetIngredNum) + INGRED_SET_ANGLE;
    // Read before the count goes up below. It makes the first piece the guided one, for which the
    // time to burning does not run.
    const bool  first  = s_SetIngredAllNum == 0;

    s_PlaceTask[place] = s_IngredTask[s_SetIngredAllNum++];
    s_PlaceTask[place]->SetInit(p_InsideObj, radius * vec3(ktMath_Def::COS_DEG(angle), 0, ktMath_Def::SIN_DEG(angle)), first,
                                s_GameData->p_SibukiColor);
}

List<int> MG022_Ageru3::freePlaces() const
{
    List<int> free;
    // A place opens again when its last piece has ended, be it on the tray or burnt.
    for (int place = 0; place < s_GameData->p_SetIngredNum; ++place)
        if (!s_PlaceTask[place] || s_PlaceTask[place]->CheckEnd()) free.push_back(place);
    return free;
}

void MG022_Ageru3::frame()
{
    using enum _EFF_CONRO_POW_DEF;
    if (s_SetIngredAllNum == 0) return;

    // One piece in the water is enough for the high flame. Pieces that still fall in or already
    // jump out do not count.
    const bool isCooking = std::ranges::any_of(s_IngredTask, [](const Ref<Ingred>& ingred) { return ingred->CheckWaterIn(); });
    const bool isOil     = s_GameData->p_AgeSEType == MG022_SE_TYPE::AGE;
    if (isCooking) s_GameData->p_Simmer->SetPower(_EFF_CONRO_POW_HIGH, isOil ? SE::SE_AGERU_LOOP_AGERU : SE::SE_KYOTSU_LOOP_NIRU_CHU);
    else s_GameData->p_Simmer->SetPower(_EFF_CONRO_POW_LOW, isOil ? SE::SE_AGERU_LOOP_ABURA : SE::SE_KYOTSU_LOOP_NIRU_JYAKU);
}

// ---- The play

Routine MG022_Ageru3::play()
{
    constexpr float WIDTH = 420;

    // Pieces still on the dish have not ended, so this cannot turn true while some wait there.
    const auto haveAllEnded = [this] { return std::ranges::all_of(s_IngredTask, [](const auto& ingred) { return ingred->CheckEnd(); }); };

    // Both run beside the loop below; the handles are kept so that stopPlay can end them.
    s_Setting = run(this, SetIngreds());
    s_Guiding = run(this, guide());
    while (!haveAllEnded()) {
        // The last piece may end without a tap, by burning, so a wait for the finger alone could
        // hang here.
        co_await playerTo([&] { return ktInput::IsTpDatJust(0) || haveAllEnded(); });
        // When all have ended, touched finds nothing, as it skips pieces that cannot be tapped.
        if (const auto ingred = touched()) judge(ingred);
        // Without a frame in between, the same tap would be judged again.
        co_await nextFrame();
    }
    // With 11 of 12 on the tray the dish stays where it is.
    if (s_ClearNum == s_GameData->p_NormaMax)
        MG_IngredMove::Entry(p_StartBowl->object, eINGRED_MOVE_MODE::OUT, {}, -MG_IngredMove::MOVE_WIDTH);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    co_await frames(END_CAMERA_CNT);
    if (s_ClearNum > 0) sparkle(WIDTH);
    co_await frames(END_LOOK_CNT);
}

// The others follow when the first one lies on the tray.
Routine MG022_Ageru3::SetIngreds()
{
    // The guided piece does not burn, so only a good tap can end this wait.
    co_await until([this] { return s_IngredTask.front()->CheckEnd(); });
    while (s_SetIngredAllNum < s_GameData->p_NormaMax) {
        co_await until([this] { return !freePlaces().empty(); });
        // Asked after the wait, since the time may have run out during it.
        if (TimeSystem::isLimitEnd()) co_return;    // the end waits for whatever hops
        SetIngred();
        co_await frames(INGRED_SET_DIV_CNT);
    }
}

// On the first one, whenever it looks out.
Routine MG022_Ageru3::guide()
{
    const Ref<Ingred> first = s_IngredTask.front();
    // No other piece is sent before the first has landed, so the count leaves 0 only when the
    // guided one is caught.
    while (s_ClearNum == 0) {
        co_await until([first] { return first->CheckGoodTiming(); });
        s_YajiData->Line_MdlFollow(first->object, MG_LINE_PAT_TOUCH);
        // A good tap ends this wait too, because the piece then leaves MAIN; the pointer goes out
        // either way.
        co_await until([first] { return !first->CheckGoodTiming(); });
        s_YajiData->Change(INST_OUT);
    }
}

// The nearest under the finger; one that looks out is meant even if another lies nearer.
Ref<Ingred> MG022_Ageru3::touched() const
{
    Ref<Ingred> found;
    float       nearest = TOUCH_REACH;
    for (const Ref<Ingred>& ingred : s_IngredTask) {
        // Pieces that fall, dive, burn or jump are passed over, so a tap cannot break into those
        // moves.
        if (!ingred->CheckCommandTiming()) continue;
        const vec3  place    = ingred->object->worldPosition();
        const float distance = glm::distance(touchedAt(place), place);
        if (distance >= TOUCH_REACH) continue;
        // Taking off the reach puts pieces that look out below 0 and leaves the others at 0 or
        // more. With a reach of 5, a good one at distance 4 counts as -1 and beats a raw one at
        // distance 1.
        const float meant = ingred->CheckGoodTiming() ? distance - TOUCH_REACH : distance;
        if (meant >= nearest) continue;
        nearest = meant;
        found   = ingred;
    }
    return found;
}

void MG022_Ageru3::judge(Ref<Ingred> ingred)
{
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    if (!ingred->CheckGoodTiming()) {
        eff_EF_touch_00::SetInit(p_TouchEffect, 0);
        return ingred->SetNGTouchFunc();
    }

    ++s_ClearNum;
    // Asked for only after a good tap, as each call uses up a place on the tray.
    ingred->SetOKTouchFunc(p_PadObj, p_PadObj->NextPlace(s_GameData->p_NormaMax));
    MG_Count::plusMgCnt();
}

// What moves is seen to its end; what bobs may go on.
bool MG022_Ageru3::isWaitingForPlayer() const
{
    // Pieces on the dish, in the water or at their end do not hold this up; one that falls, dives,
    // burns or jumps does.
    return MG_RoutineMain::isWaitingForPlayer() &&
           std::ranges::none_of(s_IngredTask, [](const auto& ingred) { return ingred->CheckMoving(); });
}

void MG022_Ageru3::stopPlay()
{
    // The pieces keep their own routines, so a hop under way goes on after this.
    s_Setting.stop();
    s_Guiding.stop();
}
