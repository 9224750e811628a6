/*
 * Runs a row of hot dogs past two bottles and judges how the one below them is given its sauce.
 * InitSet() fills the row and opening() slides it in; play() then takes one food at a time.
 * squeeze() runs while the player acts and leaves its verdict in s_End, from which play() picks
 * the mishap, the wait and whether the food counts. The squeezed times in s_Bottle outlive
 * release(), because squeeze(), spatter() and tip() read them afterwards. s_PassedNum marks the
 * current food in s_IngredData, so whatever adds or removes foods in front must keep it in step.
 */
#include "game/MG/MG316/MG316_SauceGake.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/tool_source_bottle_Base.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

#include <algorithm>

CONTENT(MG316_SauceGake, inherited<MG_RoutineMain>, INGRED_SET_MAX, filled(CommandInTbl, 4), DOUBLE_TOUCH_CHECK_CNT, INGRED_CHANGE_WAIT_CNT,
        WANTED_WAIT_CNT, COMMAND_GOOD_CNT, filled(COMMAND_OVER_CNT, 3), NEXT_MOVE_CNT, GOOD_END_WAIT_CNT, BAD_END_WAIT_CNT,
        NG_ITEM_MOVE_CNT, ITEM_RETURN_CNT, GUIDE_ALL, ICON_POS, p_DivIngred, P_Z_ITEM_START, P_Z_ITEM_END, ITEM_RETURN_SPD, END_KIRA_W,
        END_KIRA_H, END_CAMERA_DATA, filled(p_FileData, 2), p_Row, filled(p_ItemTask, 2));

using Food = MG316_SauceGake_Ingred;

static constexpr SE    SIBORI_SE = SE::SE_KIJI_NOBASU;
static constexpr float HOP       = 20;    // a bottle onto its place, or away

// ---- Setting up

void MG316_SauceGake::Load()
{
    s_FileData = MG_RecoveryWipe::Load({BICHA_TYPE_::B10, BICHA_TYPE_::B09, BICHA_TYPE_::B11});

    const auto arrow = MG_Line::Load(MG_LINE_PAT_PRESS);
    s_YajiDataL      = MG_Line::EntryWithObject(object, arrow);
    s_YajiDataR      = MG_Line::EntryWithObject(object, arrow);
    for (const int side : {Food::L, Food::R}) guide(side)->setIcon(-ICON_POS.x, 0, -ICON_POS.y);
}

void MG316_SauceGake::InitSet()
{
    ktInput::enableMultiTouchMode();    // both bottles at once
    // Variant 0 is lifted to 1, so p_FileData needs at least two entries.
    s_GameNo = std::max(variant(int(p_FileData.size()) - 1), 1);
    for (int food = 0; food < INGRED_SET_MAX; ++food) SetIngred();
    // Only the drawn lines of the first food go. Its command type stays, so that opening() can
    // still tell which sauce it had.
    for (const int sauce : {Food::L, Food::R}) GetIngred()->SetAnimRatio(sauce, 0);
    slideIn(0);
    const Ref<Object> first = GetIngred()->object->need("dog");
    claimItem(foodItem(s_GameNo), {p_Row}, p_Row->worldPosition(), first->angles, first->scale);
    setQuota(CLEAR_MAX);
}

// The kitchen's hot dog is without sauce. What the first of the row has already comes now, and shows the child how.
Routine MG316_SauceGake::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    moveBottles(eINGRED_MOVE_MODE::IN, -60);
    for (float count = 0; count < HOP; slideIn(count / HOP)) {
        co_await nextFrame();
        countTo(count, HOP);
    }
    if (GetIngred()->GetCommandType() == MG316_COMMAND_TYPE::BOTH) co_return;

    // The line that is not missing is drawn again: a food that lacks L gets R here, and the other
    // way round. One that lacks both had nothing to show and has returned above.
    const int side = GetIngred()->CheckCommandOKPoint(Food::L) ? Food::R : Food::L;
    for (float count = 0; count < COMMAND_GOOD_CNT; squirt(side, count)) {
        co_await nextFrame();
        countTo(count, COMMAND_GOOD_CNT);
    }
    release();
    // Waits as long as a bottle needs for the whole way back: (-12.7 - 11.8) / -2 is about 12
    // counts.
    for (float count = 0; !countTo(count, (P_Z_ITEM_START - P_Z_ITEM_END) / ITEM_RETURN_SPD); co_await nextFrame()) returnBottles();
}

// Each on its own side.
void MG316_SauceGake::moveBottles(eINGRED_MOVE_MODE mode, float width)
{
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    for (const int side : {Food::L, Food::R}) {
        p_ItemTask[side]->object->setActive(true);
        MG_IngredMove::Entry(p_ItemTask[side]->object, mode, {}, side == Food::L ? width : -width, MG_IngredMove::MOVE_HEIGHT, HOP)
            ->SetAutoKill();
    }
}

// ---- The row

// Each cycle has so many of each type. None comes without a wish before the first one is done.
void MG316_SauceGake::SetIngred()
{
    // Collects the types whose share of the cycle is not used up. With 8, 8, 2 and 2 a cycle has
    // 20 foods, but 18 as long as nothing is cleared, since NONE is left out. Zeroing s_InTypeTbl
    // starts the next cycle, and collect() has to run again or oneOf() would get an empty list.
    List<int>  types;
    const auto collect = [&] {
        for (int type = 0; type < int(CommandInTbl.size()); ++type)
            if (s_InTypeTbl[type] < CommandInTbl[type] && (s_ClearNum > 0 || MG316_COMMAND_TYPE(type) != MG316_COMMAND_TYPE::NONE))
                types.push_back(type);
    };
    collect();
    if (types.empty()) {
        std::ranges::fill(s_InTypeTbl, 0);
        collect();
    }
    const int type = oneOf(types);
    ++s_InTypeTbl[type];
    s_IngredData.push_back(copy(p_FileData.at(s_GameNo), p_Row));
    s_IngredData.back()->SetCommandType(MG316_COMMAND_TYPE(type));
}

void MG316_SauceGake::placeRow(float moved)
{
    // The current food is at 0 and the one after it at -12; with moved at 0.5 they are at 6 and
    // -6.
    for (int food = 0; food < int(s_IngredData.size()); ++food)
        s_IngredData[food]->object->position.x = p_DivIngred * (float(food - s_PassedNum) - moved);
}

// Up to the first, which comes from the kitchen.
void MG316_SauceGake::slideIn(float share)
{
    constexpr float BEYOND = 4;    // so many places farther on they are out of the picture

    for (int food = 1; food < int(s_IngredData.size()); ++food)
        s_IngredData[food]->object->position.x = p_DivIngred * (float(food) + BEYOND * (1 - share));
}

// All move on by one. Those that are done stay in view for a while.
Routine MG316_SauceGake::SetIngredChange()
{
    constexpr int STAY = 3;

    // The new food has to be there before the slide, or the row would move on with a gap at its
    // end.
    SetIngred();
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    for (float count = 0; !countTo(count, NEXT_MOVE_CNT); co_await nextFrame()) {
        placeRow(count / NEXT_MOVE_CNT);
        returnBottles();
    }
    // Raising s_PassedNum and calling placeRow(0) gives the same places as moved = 1. From the
    // fourth passed food on, the oldest is destroyed; erasing it shifts the indices down, so
    // s_PassedNum goes back by one and GetIngred() still finds the same food.
    if (++s_PassedNum > STAY) {
        destroy(s_IngredData.front()->object);
        s_IngredData.erase(s_IngredData.begin());
        --s_PassedNum;
    }
    placeRow(0);
}

// ---- Play

Routine MG316_SauceGake::play()
{
    while (s_ClearNum < CLEAR_MAX) {
        // Cleared only here, as spatter() still needs the times of a food after its bottles were
        // released.
        s_Bottle[0] = s_Bottle[1] = {};
        s_WaitCnt = s_DoubleTouchCnt = 0;
        if (GUIDE_ALL || s_ClearNum == 0) showGuides();
        co_await playerTo([this] { return squeeze(); });
        stopPlay();
        if (s_End == GOOD) {
            MG_Count::plusMgCnt();
            markBelow(GetIngred()->object);
            springBack(GetIngred()->object, SWOLLEN);
            if (++s_ClearNum == CLEAR_MAX) break;
        }
        if (s_End == TOO_SHORT || s_End == ONE_ONLY) markMishap(GetIngred()->object);
        if (s_End == BAD) co_await spatter();
        if (s_End != PASSED) co_await frames(s_End == BAD || s_End == ONE_ONLY ? BAD_END_WAIT_CNT : GOOD_END_WAIT_CNT);
        co_await SetIngredChange();
    }
    moveBottles(eINGRED_MOVE_MODE::OUT, 60);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 40);
    co_await frames(40);
    sparkle(END_KIRA_W, END_KIRA_H);
    co_await frames(60);
}

void MG316_SauceGake::stopPlay()
{
    release();
    for (const int side : {Food::L, Food::R}) guide(side)->Change(INST_OUT);
}

Ref<MG_Line> MG316_SauceGake::guide(int side) const { return side == Food::L ? s_YajiDataL : s_YajiDataR; }

void MG316_SauceGake::showGuides()
{
    for (const int side : {Food::L, Food::R})
        if (GUIDE_ALL || GetIngred()->CheckCommandOKPoint(side))
            guide(side)->Line_MdlFollow(p_ItemTask[side]->GetCenterObj(), MG_LINE_PAT_PRESS);
}

void MG316_SauceGake::release()
{
    SoundManager::stopSE(SIBORI_SE);
    for (const int side : {Food::L, Food::R}) {
        p_ItemTask[side]->ChangeBaseModel();
        s_Bottle[side].isPushed = false;
    }
}

void MG316_SauceGake::returnBottles()
{
    for (const int side : {Food::L, Food::R}) {
        float& z = p_ItemTask[side]->object->position.z;
        if (!s_Bottle[side].isPushed) z = std::max(z + ITEM_RETURN_SPD * ktSysDef::ktCOUNT_UP(), P_Z_ITEM_START);
    }
}

void MG316_SauceGake::squirt(int side, float count)
{
    p_ItemTask[side]->ChangePushModel();
    SoundManager::playSEoneShot(SIBORI_SE, true);
    // At 5 counts the ratio is 1 and the line whole; at 15 it is 3, and the line swells.
    GetIngred()->SetAnimRatio(side, count / COMMAND_GOOD_CNT);
    p_ItemTask[side]->object->position.z = glm::mix(P_Z_ITEM_START, P_Z_ITEM_END, progress(count, COMMAND_GOOD_CNT));
}

// A bottle squirts until all fingers are up. True: this food is over.
bool MG316_SauceGake::squeeze()
{
    const Ref<MG316_SauceGake_Ingred> food    = GetIngred();
    const int                         fingers = food->GetCommandType() == MG316_COMMAND_TYPE::BOTH ? 2 : 1;
    returnBottles();
    for (const int side : {Food::L, Food::R}) {
        Bottle&    bottle = s_Bottle[side];
        const auto item   = p_ItemTask[side];
        // isPushed stays set once a touch has met the bottle, so the finger may slide off it and
        // the sauce still runs.
        for (int finger = 0; finger < fingers; ++finger)
            if (ktCommon::chkTPcellJust_Camera(item->object, p_Camera, finger)) bottle.isPushed = true;
        if (!bottle.isPushed) continue;

        // Counted before the check, so that a bottle that was not asked for has a count above 0
        // when spatter() and tip() look for it. Such a bottle ends the food at once; one that was
        // asked for does so at COMMAND_OVER_CNT.
        bottle.count += ktSysDef::ktCOUNT_UP();
        if (!food->CheckCommandOKPoint(side) || bottle.count >= byRank(COMMAND_OVER_CNT)) return end(BAD);
        squirt(side, bottle.count);
    }

    const auto lacks  = [&](int side) { return food->CheckCommandOKPoint(side) && s_Bottle[side].count == 0; };
    const bool wants  = lacks(Food::L) || lacks(Food::R);
    const bool hasAny = s_Bottle[Food::L].count > 0 || s_Bottle[Food::R].count > 0;
    for (const int side : {Food::L, Food::R})
        if (hasAny && !lacks(side)) guide(side)->Change(INST_OUT);    // now for the other one
    // Stands before the finger test, so the time for the second bottle also runs while the first
    // is held down.
    if (wants && hasAny && countTo(s_DoubleTouchCnt, DOUBLE_TOUCH_CHECK_CNT)) return end(ONE_ONLY);
    if (ktInput::IsTpDat() || isTimeUp()) return false;    // when the time is up, no finger is felt, but nothing has been let go
    // Until one food is cleared, the counter does not run, and an untouched food stays.
    if (!hasAny) return s_ClearNum > 0 && countTo(s_WaitCnt, wants ? WANTED_WAIT_CNT : INGRED_CHANGE_WAIT_CNT) && end(PASSED);

    if (s_Bottle[Food::L].isPushed || s_Bottle[Food::R].isPushed) release();
    // All fingers are up here. A line let go at 3 counts is too short, even if the other sauce is
    // still to come; from 5 on it passes, and the false below leaves what remains of
    // DOUBLE_TOUCH_CHECK_CNT for the second bottle.
    for (const Bottle& bottle : s_Bottle)
        if (bottle.count > 0 && bottle.count < COMMAND_GOOD_CNT) return end(TOO_SHORT);
    return !wants && end(GOOD);
}

bool MG316_SauceGake::end(End how)
{
    s_End = how;
    return true;
}

// A bottle that was not asked for tips over, and gets up again.
void MG316_SauceGake::tip(float rx, float length)
{
    for (const int side : {Food::L, Food::R}) {
        if (s_Bottle[side].count == 0 || GetIngred()->CheckCommandOKPoint(side)) continue;
        if (rx != 0) SoundManager::playSE(SE::SE_GOCHISOU_EAT);
        turnTo(p_ItemTask[side]->object, {rx, KEEP, KEEP}, length / 60, Ease::SINE_OUT);
    }
}

// Sauce all over the screen.
Routine MG316_SauceGake::spatter()
{
    constexpr float RX_ITEM_NG = -60;

    const bool isBoth = s_Bottle[Food::L].count > 0 && s_Bottle[Food::R].count > 0;
    // The list is ketchup, mustard, both, so for a single bottle the comparison gives its index, 0
    // or 1.
    const auto splat  = MG_RecoveryWipe::SetTask(p_Camera, object, s_FileData[isBoth ? 2 : s_Bottle[Food::R].count > 0]);
    const vec3 from   = seenAt(GetIngred()->object);
    splat->SetStartPos(from.x, from.y);
    springBack(GetIngred()->object, SQUASHED);
    for (const int side : {Food::L, Food::R})
        if (s_Bottle[side].count > 0) GetIngred()->SetAnimRatio(side, 1);    // what was too much flies at the player
    tip(RX_ITEM_NG, NG_ITEM_MOVE_CNT);
    co_await until([splat] { return splat->CheckEnd(); });
    tip(0, ITEM_RETURN_CNT);
    splat->Release();
}
