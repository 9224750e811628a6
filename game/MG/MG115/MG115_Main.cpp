/*
 * Plays a round of spreading: invisible spots are laid out over the food, the held tool rubs them
 * until all have their full count, and one layer then takes their place. play() leads from level
 * to level, while holdKnife() runs beside it and does the rubbing as long as m_bSpreading is set.
 * Both work on m_objPastes. m_fTop is the height of the surface inside the food, and whatever is
 * laid on has to raise it before the next spots or pieces are placed.
 */
#include "game/MG/MG115/MG115_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/alongFinger.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include <algorithm>

CONTENT(MG115_Data, m_resPasteTool, m_resTool, m_resBat, m_resDough, filled(m_resPastes), filled(m_resComps), m_resFallIngred, m_resLast,
        positive(LEVELS), positive(SHEET_LEVELS), IS_NEXT_FOOD, TIME, RINGS, IS_SQUARE, GRID, GRID_STEP, PASTE_SIZE, DOUGH_HEIGHT,
        LAYER_HEIGHT, FALL_HEIGHT, REACH, TOOL_TURN, BAT_SIZE, OOZES, CAMERA, LAST_NEARER, LAST_TURN);
CONTENT(MG115_Main, inherited<MG_RoutineMain>, m_objLinkedDish, m_objLinkedKnife, m_objLinkedBug, m_objLinkedLightEx, c_fLen_Rub,
        c_fReachLast, c_fFrm_LightWait, c_fFrm_FallIngred, c_fFrm_OneDirection, c_fCameraMoveFrame, c_fLastDirectionFrame,
        c_vec3Pos_FallIngredInit, c_fKiraWidth, c_fKiraHeight);

using Slot = MG_INGRED_DISP_TBL_NO_;

static const VariantFiles VARIANTS("MG/115/MG115_", {0, 1, 2, 3, 4, 5});

List<vec2> MG115_Data::places() const
{
    List<vec2> places;
    // x is the number of places in a ring and y its radius, so a ring of 1 with radius 0 is the
    // middle.
    for (const vec2& ring : RINGS) {
        for (float number = 0; number < ring.x; ++number) {
            const float angle = glm::radians(360 * number / ring.x);
            const vec2  way   = ring.y * vec2(std::sin(angle), std::cos(angle));
            // For a square the circle is widened by the root of 2 and cut off at the radius. In a
            // ring of 8, the places at 45 degrees land on the corners and those between them on
            // the middles of the sides.
            places.push_back(IS_SQUARE ? glm::clamp(std::sqrt(2.f) * way, -ring.y, ring.y) : way);
        }
    }
    // Taking off half of the count less 1 puts the grid round the middle: 3 rows lie at -1, 0 and
    // 1 steps, 2 rows at -0.5 and 0.5.
    for (float row = 0; row < GRID.x; ++row)
        for (float column = 0; column < GRID.y; ++column) places.push_back((vec2(row, column) - (GRID - 1.f) / 2.f) * GRID_STEP);
    return places;
}

// ---- Setting up

void MG115_Main::Load()
{
    m_resData = VARIANTS.load(VARIANTS.played());
    m_cmpData = m_resData->need<MG115_Data>();
}

void MG115_Main::InitSet()
{
    if (m_cmpData->CAMERA.m_fDistance > 0) ktModel_CameraMain::Set_MoveCameraInfo_MG(m_cmpData->CAMERA);
    const Ref<Object> bat = copy(m_cmpData->m_resBat, m_objMainParent);
    m_objFood             = copy(m_cmpData->m_resDough, m_objLinkedDish);
    m_fTop                = m_cmpData->DOUGH_HEIGHT;
    bat->scale            = vec3(m_cmpData->BAT_SIZE, 1, m_cmpData->BAT_SIZE);
    copy(m_cmpData->m_resTool, m_objLinkedKnife)->angles.y += m_cmpData->TOOL_TURN;
    if (m_cmpData->m_resPasteTool) {
        m_objLinkedPaste        = copy(m_cmpData->m_resPasteTool, m_objLinkedKnife);
        m_objLinkedPaste->scale = vec3(0.75f);
    }
    claimItem(foodItem(VARIANTS.played()), {m_objFood, bat}, bat->worldPosition(), vec3(0), bat->scale);

    // One point for each spot of each level: 8 places and 2 levels make 16. paint() gives the
    // point when a spot gets its last hit.
    const int max = int(m_cmpData->places().size()) * m_cmpData->LEVELS;
    m_cmpMeter    = MG_Meter::LoadMgMeterBarComponent(m_objMainParent2D);
    m_cmpMeter->SetMaxAndBlink(max);
    m_cmpMeter->Set(0, 0);
    m_cmpLinkedYaji = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_ZIGZAG));
}

Routine MG115_Main::opening()
{
    if (hasSheets()) MG_IngredName::SetIngredName_RecpeTbl();
    co_return;
}

Template<> MG115_Main::ofLevel(const List<Template<>>& all) const
{
    // Spreads the list evenly over the levels: with 2 templates and 4 levels, the first serves
    // levels 0 and 1, the second 2 and 3. The list mustn't be empty, and the level has to be below
    // LEVELS.
    return all[size_t(m_iLevelCount) * all.size() / size_t(m_cmpData->LEVELS)];
}

// ---- Play

Routine MG115_Main::play()
{
    run(this, holdKnife());
    for (;;) {
        // The spots have to be there before the wait, since IsCleared() is true for an empty list.
        SetPasteObject();
        m_cmpLinkedYaji->Line360_MdlPosOfs_3D(m_objLinkedDish, {0, m_fTop + 2, 0}, MG_LINE_PAT_ZIGZAG, vec3(0));
        m_bSpreading = true;
        co_await playerTo([this] { return IsCleared(); });
        stopPlay();
        co_await finishLevel();
        // Left before nextDough(), so nothing is laid over the last level here.
        if (++m_iLevelCount == m_cmpData->LEVELS) break;
        // With 4 levels and 2 to a sheet, new dough comes once, after the second.
        if (m_iLevelCount % m_cmpData->SHEET_LEVELS == 0) co_await nextDough();
    }
    if (m_cmpData->m_resLast) {
        MG_IngredName::SetIngredName_RecpeTbl(Slot::_3);
        co_await drop(m_cmpData->m_resLast);
    }
    ktMoveCamera::Entry_Relative_Kill(p_Camera, -m_cmpData->LAST_NEARER, vec3(0), {m_cmpData->LAST_TURN, 0, 0}, c_fCameraMoveFrame);
    markRight(m_objLinkedDish);
    // The ones set aside are smaller, so they swell from their own scale and go back to it.
    for (const Ref<Object>& ready : m_objReady) springBack(ready, SWOLLEN * ready->scale, ready->scale);
    if (m_objBugHat) springBack(m_objLinkedBug, SWOLLEN);
    co_await frames(c_fCameraMoveFrame);
    sparkle(c_fKiraWidth, c_fKiraHeight);
    co_await frames(c_fLastDirectionFrame);
}

void MG115_Main::stopPlay()
{
    // This also takes the tool out of the hand: holdKnife() counts it as let go, even with the
    // finger still down.
    m_bSpreading = false;
    m_cmpLinkedYaji->Change(INST_OUT);
}

void MG115_Main::SetPasteObject()
{
    for (const vec2& place : m_cmpData->places()) {
        // A little shift and a random turn hide the regular pattern.
        const vec2        beside = {randomFloat(-0.2f, 0.2f), randomFloat(-0.2f, 0.2f)};
        const Ref<Object> spot   = copy(ofLevel(m_cmpData->m_resPastes), m_objFood, vec3(place.x + beside.x, m_fTop, place.y + beside.y));
        spot->angles.y           = randomFloat(0, 360);
        // Tiny and switched off until the first hit. show() lets it grow from there.
        spot->scale              = vec3(0.01f);
        spot->setActive(false);
        m_objPastes.push_back({spot});
    }
}

bool MG115_Main::IsCleared() const
{
    return std::ranges::all_of(m_objPastes, [](const Paste& paste) { return paste.m_iHitCount == c_iHitMax; });
}

List<vec3> MG115_Main::unfinished() const
{
    List<vec3> places;
    for (const Paste& paste : m_objPastes)
        if (paste.m_iHitCount < c_iHitMax) places.push_back(paste.object->worldPosition());
    return places;
}

// It follows the finger, and lies beside the food when nobody holds it.
Routine MG115_Main::holdKnife()
{
    constexpr float HOLDS = 0.7f, LIES_DOWN = 0.2f;

    const vec3 rest   = m_objLinkedKnife->worldPosition();
    bool       isHeld = false, isNew = true;
    for (;; co_await nextFrame()) {
        if (ktSystem::GetPause()) continue;    // there a held finger seems to be lifted
        const bool wasHeld = std::exchange(isHeld, m_bSpreading && ktInput::IsTpDat(0));
        // Changed just when holding begins or ends. After stopPlay() it is skipped, or the line
        // would come back between levels.
        if (isHeld != wasHeld && m_bSpreading) m_cmpLinkedYaji->Change(isHeld ? INST_OUT : INST_IN_WAIT);
        if (isHeld && std::exchange(isNew, false)) SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA2);

        const vec3 target = isHeld ? touchedAt(top()) : rest;
        // In the hand it makes 0.7 of the way in a frame and hovers 2.5 above the touched point.
        // On its way back to rest it makes 0.2.
        m_objLinkedKnife->setWorldPosition(
            glm::mix(m_objLinkedKnife->worldPosition(), target + vec3(0, isHeld ? 2.5f : 0, 0), isHeld ? HOLDS : LIES_DOWN));
        m_fSndDelay += ktSysDef::ktCOUNT_UP();
        if (isHeld) {
            // The touched point is asked for anew in each call, so the spots are tested along the
            // stroke and not just at its end.
            alongFinger([this] { paint(touchedAt(top())); });
            paintBug(target);
        }
        for (Paste& paste : m_objPastes) {
            // Letting go takes the tool off all spots, so the next touch counts as a new hit. The
            // spots are shown in any case, so they grow on after the finger is lifted.
            if (!isHeld) paste.isUnderTool = false;
            show(paste);
        }
    }
}

void MG115_Main::paint(vec3 at)
{
    constexpr float  SOUND_GAP = 18;
    constexpr size_t LAST      = 3;

    // After a lift this holds the jump from the old point too. That does no harm: a spot newly
    // reached is hit anyway and starts again from 0.
    const float way   = glm::distance(std::exchange(m_vec3Painted, at), at);
    // With 3 or fewer spots left the reach is multiplied by c_fReachLast.
    const float reach = m_cmpData->REACH * (unfinished().size() <= LAST ? c_fReachLast : 1);
    for (Paste& paste : m_objPastes) {
        // Updated before the tests below, so it is also right for spots that are skipped.
        const bool wasUnderTool = std::exchange(paste.isUnderTool, glm::distance(paste.object->worldPosition(), at) < reach);
        if (!paste.isUnderTool || paste.m_iHitCount == c_iHitMax) continue;
        paste.rubbed += way;
        // A hit counts when the tool comes onto a spot, and again after each c_fLen_Rub of way on
        // it. With a length of 5 and steps of 2, the third step counts and the extra 1 is dropped.
        // With a length of 0 the tool has to leave and come back.
        if (wasUnderTool && (c_fLen_Rub == 0 || paste.rubbed < c_fLen_Rub)) continue;

        paste.rubbed = 0;
        paste.object->setActive(true);
        MG_IngredName::SetIngredName_RecpeTbl(!hasSheets() ? Slot::_0 : m_iLevelCount % 2 ? Slot::_2 : Slot::_1);    // once
        if (++paste.m_iHitCount == c_iHitMax) m_cmpMeter->Set(++m_iClearCountAll, 0);
        // Many spots can be hit at once, so at least 18 frames lie between two sounds.
        if (m_fSndDelay >= SOUND_GAP) {
            m_fSndDelay = 0;
            SoundManager::playSEOnePitch(SE::SE_KYOTSU_OTOSU_BECHA, randomFloat(0.9f, 1.15f));
        }
    }
}

// A small high dab becomes a wide flat one.
void MG115_Main::show(Paste& paste) const
{
    // The hit count is the index, so c_iHitMax mustn't be above 3.
    constexpr vec3 SIZES[] = {vec3(0.01f), {0.55f, 1.3f, 0.55f}, {0.85f, 1, 0.85f}, {1.15f, 0.8f, 1.15f}};

    // A quarter of what is missing is added in each frame, so the growth is quick at first and
    // then eases off.
    paste.object->scale = glm::mix(paste.object->scale, m_cmpData->PASTE_SIZE * SIZES[paste.m_iHitCount], 0.25f);
}

// Who spreads beyond the food gives the ladybird a hat.
void MG115_Main::paintBug(vec3 at)
{
    constexpr float REACH = 3;

    const vec3 bug = m_objLinkedBug->worldPosition();
    // Only the distance on the ground counts. One hat is enough, so with it on there is nothing
    // more to do.
    if (m_objBugHat || glm::distance(vec2(bug.x, bug.z), vec2(at.x, at.z)) > REACH) return;

    m_objBugHat = copy(ofLevel(m_cmpData->m_resPastes), m_objLinkedBug, vec3(0, 3, 0));
    springBack(m_objBugHat, vec3(0.1f), vec3(0.8f, 2, 0.8f));
    springBack(m_objLinkedBug, SQUASHED);
    SoundManager::playSEone(SE::SE_EVENT_KOROBU_2);
}

// ---- From one level to the next

// The spots run together.
Routine MG115_Main::finishLevel()
{
    m_objLayer      = copy(ofLevel(m_cmpData->m_resComps), m_objFood, vec3(0, m_fTop, 0));
    // A LAYER_HEIGHT of 1.2 leaves the model as high as it is, and 0.6 halves it.
    const vec3 size = vec3(1, m_cmpData->LAYER_HEIGHT / 1.2f, 1);
    if (m_cmpData->OOZES > 1) m_objLayer->angles.y = randomFloat(0, 360);    // else all would hang over alike
    springBack(m_objLayer, 0.8f * size, size);
    for (const Paste& paste : m_objPastes) destroy(paste.object);
    // Cleared in the same frame in which the objects go, because holdKnife() passes through this
    // list in each frame.
    m_objPastes.clear();
    if (m_objLinkedPaste) m_objLinkedPaste->setActive(false);
    // Raised after the layer is placed, which lies on the old surface.
    m_fTop += m_cmpData->LAYER_HEIGHT;
    m_objLinkedLightEx->EntryPTLightEx(m_objLayer);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA2);
    co_await frames(c_fFrm_LightWait);
}

Routine MG115_Main::nextDough()
{
    constexpr vec3  READY_POS{-9, 0, -14}, READY_DIV{18, 0, 0};
    constexpr float READY_SIZE = 0.6f;

    if (m_cmpData->IS_NEXT_FOOD) {
        markRight(m_objFood);
        co_await frames(c_fFrm_OneDirection);
        // The finished food needs a name of its own, as m_objFood already means the new one while
        // the old is still hopping away.
        const Ref<Object> done = m_objFood;
        m_objFood              = copy(m_cmpData->m_resDough, m_objLinkedDish);
        m_fTop                 = m_cmpData->DOUGH_HEIGHT;
        const auto slide       = MG_IngredMove::Entry(m_objFood, eINGRED_MOVE_MODE::IN, {}, MG_IngredMove::MOVE_WIDTH, 0, 24);
        // The number of those already there gives the place: the first goes to -9, the second to
        // 9. That is why it joins the list after the hop.
        co_await hopInto(done, m_objLinkedDish, 12, 24, READY_POS + float(m_objReady.size()) * READY_DIV, READY_SIZE);
        m_objReady.push_back(done);
        // Slide and hop run at the same time, and the next level waits for both.
        co_await until([slide] { return slide->Get_End(); });
        slide->Release();
        co_return;
    }
    if (m_cmpData->m_resFallIngred) {
        co_await drop(m_cmpData->m_resFallIngred);
        // Raised between the two drops, so the dough lands on the filling and not in it.
        m_fTop += m_cmpData->FALL_HEIGHT;
    }
    co_await drop(m_cmpData->m_resDough);
    // The layer is pressed out sideways after the dough has landed on it. Its height stays.
    scaleTo(m_objLayer, m_objLayer->scale * vec3(m_cmpData->OOZES, 1, m_cmpData->OOZES), 0.2f, Ease::ELASTIC_OUT);
    m_fTop += m_cmpData->DOUGH_HEIGHT;

    const float grown = m_cmpData->LAYER_HEIGHT + m_cmpData->FALL_HEIGHT + m_cmpData->DOUGH_HEIGHT;
    // The camera goes back and up with the stack: if it grew by 2, that is 4 further away and 1.2
    // higher.
    ktMoveCamera::Entry_Relative_Kill(p_Camera, 2 * grown, {0, 0.6f * grown, 0}, vec3(0), 15);
}

Routine MG115_Main::drop(Template<> food)
{
    const vec3        place{0, m_fTop, 0};
    // A child of the food, so whatever is stacked up hops and squashes together with it.
    const Ref<Object> thing = copy(food, m_objFood, place + c_vec3Pos_FallIngredInit);
    for (float count = 0; !countTo(count, c_fFrm_FallIngred); co_await nextFrame())
        thing->position = place + c_vec3Pos_FallIngredInit * (1 - std::pow(count / c_fFrm_FallIngred, 2.f));
    // The loop stops short of the last step, so the piece is set down exactly.
    thing->position = place;
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    springBack(m_objFood, vec3(1.08f, 0.85f, 1.08f));
}
