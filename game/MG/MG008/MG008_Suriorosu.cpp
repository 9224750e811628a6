/*
 * Runs a grating game in passes, each made of rubbing the food over the grater and then knocking
 * the crumbs down into the drawer. play() strings the two routines together, and s_BeatPlayNum,
 * raised at the end of each knocking, decides when to stop. Rubbing adds to s_CommandLength, from
 * which the meter, the wear of the food and the crumbs are all worked out. Rubbing too fast builds
 * up s_FastNGCnt until the food flies off and has to be recovered, but the length already rubbed
 * is kept.
 */
#include "game/MG/MG008/MG008_Suriorosu.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/tool_oroshi_01.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG008/MG008_Suriorosu_Data.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelRecovery.hpp"

CONTENT(MG008_Suriorosu, inherited<MG_RoutineMain>, UP_ANIM_CNT, OTOSI_ANIM_CNT, END_WAIT_CNT, DIV_Y_FUTA_UP, FUTA_UP_ANGLE,
        OTOSI_COMMAND_ANGLE, DIV_PART_IN_COMMAND, DIV_X_FALL_INGRED_EDGE, PART_RESET_CNT, FALL_INGRED_MAX, ONE_SLIDE_GAGE_MAX,
        ONE_BEAT_GAGE_MAX, NG_SPD, FAST_NG_ANIM_START_CNT, FAST_NG_CNT, FAST_RESET_CNT, FAST_NG_EFFECT_DIV_MIN_CNT, P_X_NG_OUT_SET,
        BURU_SIZE, RECOVERY_ANIM_CNT, BASE_CAMERA, RECOVERY_CAMERA, BEAT_CAMERA, END_CAMERA, p_FutaObj, p_DrawerObj, p_GuestObj, p_StartObj,
        p_MeterTask, p_LineKiraTask, p_AreaKiraTask, p_BuruBuruData, p_GushaData, p_RecoveryEffect);

namespace {

const VariantFiles VARIANTS("MG/008/MG008_", {0, 1});

constexpr eEFF_POWDER_TYPE CRUMBS = eEFF_POWDER_TYPE::_24_00, GRATINGS = eEFF_POWDER_TYPE::_23_00;

}

// ---- Setting up

void MG008_Suriorosu::Load()
{
    s_VariantNo      = VARIANTS.played();
    s_GameData       = VARIANTS.load(s_VariantNo)->need<MG008_Suriorosu_Data>();
    s_PowderData     = effPT_Powder_EX::Load(CRUMBS);
    s_FallPowderData = effPT_Powder_EX::Load(GRATINGS);
    loadGuide(MG_LINE_PAT_SLIDE);
    s_BeatYajiData = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_YAJI_S));
}

void MG008_Suriorosu::InitSet()
{
    constexpr vec3 ON_END{0, 0, 90};    // in the kitchen the food lies

    // The hinge's resting pose is kept because liftTop() works out each pose from it afresh
    // instead of adding to the last one.
    s_HingeObj   = p_FutaObj->p_ColliderData->object;
    s_HingeAngle = vec3(s_HingeObj->angles).x;
    s_HingeY     = s_HingeObj->position.y;
    claimItem(foodItem(s_VariantNo), {p_StartObj}, p_StartObj->worldPosition(), ON_END);
    claimItem("MENU_GameSelect_oroshi00", {p_FutaObj->object->parent()}, p_FutaObj->object->worldPosition());
}

void MG008_Suriorosu::setUpStart()
{
    s_ClearIngredObj = copy(s_GameData->p_ClearIngredData, p_DrawerObj);
    // Each pass fills one slide share and one beat share. The maximum has to be set before
    // showProgress(), which divides by it.
    p_MeterTask->SetMaxAndBlink((ONE_SLIDE_GAGE_MAX + ONE_BEAT_GAGE_MAX) * s_GameData->p_BeatPlayNum);
    showProgress();
}

Routine MG008_Suriorosu::opening()
{
    s_IngredObj = copy(s_GameData->p_IngredData, p_FutaObj->GetOnPosObj());
    co_await dropIn(s_IngredObj);
}

// ---- Play

Routine MG008_Suriorosu::play()
{
    // Only knockOff() raises the count, so a pass is not done until its crumbs are down.
    while (s_BeatPlayNum < s_GameData->p_BeatPlayNum) {
        co_await grate();
        co_await knockOff();
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA, UP_ANIM_CNT);
    co_await frames(UP_ANIM_CNT);
    p_AreaKiraTask->SetExecute();
    co_await frames(END_WAIT_CNT);
}

bool MG008_Suriorosu::isWaitingForPlayer() const
{
    // While the food is being recovered, the recovery task says whether it is the player's turn;
    // otherwise the base class does.
    return s_RescveryTask ? !s_RescveryTask->IsDirection() : MG_RoutineMain::isWaitingForPlayer();
}

void MG008_Suriorosu::stopPlay()
{
    if (s_RescveryTask) s_RescveryTask->SetStop();
}

// The whole rubbing distance is split evenly: 600 over 3 passes would be 200 for each.
float MG008_Suriorosu::passLength() const { return s_GameData->p_AllMoveLength / float(s_GameData->p_BeatPlayNum); }

void MG008_Suriorosu::showProgress()
{
    constexpr int   METER_SPEED = 2;
    constexpr float SMALLEST    = 0.3f;

    p_MeterTask->Set(s_AllCommandCnt, METER_SPEED);
    s_ClearIngredObj->setActive(s_AllCommandCnt > 0);
    // The heap in the drawer is hidden at zero, then grows from 0.3 to full size; with the meter
    // half full it stands at 0.65.
    s_ClearIngredObj->scale = vec3(glm::mix(SMALLEST, 1.f, progress(float(s_AllCommandCnt), float(p_MeterTask->GetMax()))));
}

// ---- Grating

Routine MG008_Suriorosu::grate()
{
    s_CommandLength = 0;
    s_YajiData->Line360_MdlFollowOfs_3D(s_IngredObj, {0, 1, 6}, MG_LINE_PAT_SLIDE, {0, 90, 0});
    while (s_CommandLength < passLength()) {
        co_await playerTo([this] { return rub(); });
        // rub() ends for two reasons, and the length tells them apart: if it is still short, haste
        // was the cause. The loop then goes on from the length reached.
        if (s_CommandLength < passLength()) co_await flyOff();
    }
    s_YajiData->Change(INST_OUT);
    // The next pass must begin with a new touch on the food, even if the finger never left the
    // screen.
    s_TouchCommandFlag = false;
}

// True when the pass is done, or haste has gone too far.
bool MG008_Suriorosu::rub()
{
    s_BuruEffectCnt = std::max(s_BuruEffectCnt - ktSysDef::ktCOUNT_UP(), 0.f);
    // judgeHaste() sets this count back to zero at each hasty movement, so the haste is forgiven
    // only after a full FAST_RESET_CNT without one.
    if (countTo(s_ResetCnt, FAST_RESET_CNT)) s_FastNGCnt = 0;

    const bool wasHeld = s_TouchCommandFlag;
    // A hold has to begin on the food, but goes on while the finger stays down, even where it
    // slides off.
    s_TouchCommandFlag = wasHeld ? ktInput::IsTpDat(0) : ktCommon::chkTPcell_Camera(s_IngredObj, p_Camera);
    if (s_TouchCommandFlag != wasHeld) {
        s_YajiData->Change(s_TouchCommandFlag ? INST_OUT_HALF : INST_IN_WAIT);
        s_PartInCnt = DIV_PART_IN_COMMAND;    // the first movement makes crumbs at once
    }
    if (countTo(s_PartResetCnt, PART_RESET_CNT)) s_PartInCnt = DIV_PART_IN_COMMAND;    // a slow hand makes some, too
    if (s_TouchCommandFlag) rubTo(s_IngredObj->parent()->toLocal(touchedAt(s_IngredObj->worldPosition())).x);
    return s_CommandLength >= passLength() || s_FastNGCnt >= FAST_NG_CNT;
}

void MG008_Suriorosu::rubTo(float x)
{
    constexpr float LEAN = 5, LEAN_MAX = 14, FALL_HEIGHT = 3;

    // The way is measured after clamping, so a finger beyond the edge earns nothing more. With an
    // edge of 10 and the food at 8, a touch at 14 gives a way of 2.
    const float to = std::clamp(x, -s_GameData->p_MoveEdgeDiv, s_GameData->p_MoveEdgeDiv), way = to - s_IngredObj->position.x;
    s_IngredObj->position.x = to;
    // The food leans 5 degrees for each unit moved in this step: 2 units give 10, and from 2.8 on
    // it stays at 14. A still hand sets it upright.
    s_IngredObj->angles     = {0, 0, std::clamp(LEAN * way, -LEAN_MAX, LEAN_MAX)};

    // Capped at the pass length, so the share done never exceeds 1 in wearDown().
    s_CommandLength = std::min(s_CommandLength + std::abs(way), passLength());
    s_PartInCnt += std::abs(way);
    // The count may have been filled by a new touch or by waiting, so without the test for
    // movement a resting finger would make crumbs.
    if (way != 0 && s_PartInCnt >= DIV_PART_IN_COMMAND) {
        s_PartInCnt = s_PartResetCnt = 0;
        s_YajiData->Change(INST_OUT);
        SoundManager::playSEone(way > 0 ? SE::SE_SURIOROSU2 : SE::SE_SURIOROSU1);
        effPT_Powder_EX::Entry(s_PowderData, s_IngredObj->parent(), CRUMBS, eEFF_POWDER_COLOR::DEF, eEFF_POWDER_MOVE_PAT::DEF,
                               s_IngredObj->position + vec3(0, 0, 1), true);
        effPT_Powder_EX::Entry(s_FallPowderData, p_DrawerObj, GRATINGS, eEFF_POWDER_COLOR::DEF, eEFF_POWDER_MOVE_PAT::DEF,
                               {std::clamp(to, -DIV_X_FALL_INGRED_EDGE, DIV_X_FALL_INGRED_EDGE), FALL_HEIGHT, 0}, true);
    }
    wearDown();
    // The stroke that completes the pass is not judged, so it brings no warning.
    if (s_CommandLength < passLength()) judgeHaste(std::abs(way));
}

// The food sinks through the grater, slice by slice, and crumbs gather round it.
void MG008_Suriorosu::wearDown()
{
    constexpr float DEPTH = 7;

    // Done is the share of this pass, worn that of the whole game: halfway through the second of 3
    // passes they are 0.5 and (1 + 0.5) / 3 = 0.5.
    const float done = s_CommandLength / passLength(), worn = (float(s_BeatPlayNum) + done) / float(s_GameData->p_BeatPlayNum);
    // Rubbing fills only the slide share of the pass; the beat share is added when the knocking is
    // over.
    s_AllCommandCnt = (ONE_SLIDE_GAGE_MAX + ONE_BEAT_GAGE_MAX) * s_BeatPlayNum + int(float(ONE_SLIDE_GAGE_MAX) * done);
    showProgress();

    const Ref<Object> food = s_IngredObj->need("food");
    food->position.y       = -worn * s_GameData->p_IngredHeight;
    // A slice is shown only while it is still above the height the food sinks through. At scale 1
    // and a depth of 2, slices at 2 or lower are hidden.
    for (const Ref<Object>& slice : food->children()) slice->setActive(slice->position.y * food->scale.y > -food->position.y);

    // The number of crumbs follows the share done, so one long stroke may add several at once.
    // They hang beside the food, not on it, and stay put when it moves.
    while (std::ssize(s_FallIngredObj) < int(done * float(FALL_INGRED_MAX))) {
        const float x = std::clamp(s_IngredObj->position.x + randomFloat(-4, 4), -DIV_X_FALL_INGRED_EDGE, DIV_X_FALL_INGRED_EDGE);
        s_FallIngredObj.push_back(copy(s_GameData->p_FallIngredData, s_IngredObj->parent(), {x, 0, randomFloat(-DEPTH, DEPTH)}));
        s_FallIngredObj.back()->angles = {0, randomFloat(0, 360), 0};
    }
}

void MG008_Suriorosu::judgeHaste(float way)
{
    constexpr float BESIDE = 105;    // pixels

    // The limit grows with the time this step covers, so a slow frame, in which the finger gets
    // further, is not taken for haste.
    if (way < NG_SPD * ktSysDef::ktCOUNT_UP()) return;
    s_FastNGCnt += ktSysDef::ktCOUNT_UP();
    s_ResetCnt = 0;
    // The warning starts before the food flies off only if its threshold is the lower one, and
    // repeats no sooner than FAST_NG_EFFECT_DIV_MIN_CNT after the last.
    if (s_FastNGCnt < FAST_NG_ANIM_START_CNT || s_BuruEffectCnt > 0) return;

    s_BuruEffectCnt = FAST_NG_EFFECT_DIV_MIN_CNT;
    eff_EF_BuruBuru::SetTask(p_2DMain, p_BuruBuruData, seenAt(s_IngredObj), BESIDE, 0)->SetScale(vec3(BURU_SIZE));
    SoundManager::playSEone(SE::SE_CF1_MG536_BURUBURU);
}

// A copy flies; the food itself shows where it belongs.
Routine MG008_Suriorosu::flyOff()
{
    const Ref<Object> flown = copy(s_IngredObj, s_IngredObj->parent());
    flown->setParent(object);
    s_IngredObj->angles = vec3(0);
    s_YajiData->Change(INST_OUT);

    s_RescveryTask = task_ModelRecovery::Entry(flown, s_IngredObj);
    s_RescveryTask->Set_Jump(P_X_NG_OUT_SET, {0, 1080, 0});
    s_RescveryTask->Set_GushaRes(p_GushaData);
    s_RescveryTask->Set_GushaDire(eEF_GUSHA_DIRECT::UL);
    s_RescveryTask->Set_LineParent(p_2DMain);
    s_RescveryTask->SetEndEffect(p_LineKiraTask);
    s_RescveryTask->SetRecoveryEffect(p_RecoveryEffect, p_2DMain);
    ktMoveCamera::Entry_Kill(p_Camera, RECOVERY_CAMERA, RECOVERY_ANIM_CNT);    // it would lie on the picture's edge
    co_await nextFrame();
    co_await until([this] { return s_RescveryTask->IsEnd(); });
    // The member is emptied before the release, so isWaitingForPlayer() and stopPlay() go back to
    // their ordinary ways and do not reach a released task.
    std::exchange(s_RescveryTask, {})->Release();
    ktMoveCamera::Entry_Kill(p_Camera, BASE_CAMERA, RECOVERY_ANIM_CNT);
    co_await frames(RECOVERY_ANIM_CNT);

    // Left as it was, the haste could end the next rub() at once and send the food flying again.
    s_FastNGCnt        = 0;
    s_TouchCommandFlag = false;
    s_YajiData->Change(INST_IN);
}

// ---- Knocking

Routine MG008_Suriorosu::knockOff()
{
    // The last stroke may have left the food leaning.
    s_IngredObj->angles = vec3(0);
    ktMoveCamera::Entry_Kill(p_Camera, BEAT_CAMERA, UP_ANIM_CNT);
    SoundManager::playSE(SE::SE_MOYACHI_CHIGIRI_UGOKASU);

    const int knocks = s_GameData->p_BeatOnePlayNum;
    // Left is what remains after this knock: 2, 1, 0 for three knocks.
    for (int left = knocks - 1; left >= 0; --left) {
        // The first lift takes as long as the camera's move towards it; the later ones are paced
        // like the fall.
        co_await liftTop(0, 1, left == knocks - 1 ? UP_ANIM_CNT : OTOSI_ANIM_CNT);

        // Each knock gets its own stroke check, made once the top is up and released when the
        // player has drawn the line.
        const auto stroke =
            ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, p_FutaObj->GetOnPosObj(), OTOSI_COMMAND_ANGLE, false);
        stroke->ktSetLineCommandYaji(s_BeatYajiData);
        co_await playerTo([stroke] { return stroke->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; });
        stroke->ktReleaseLineCommandTask();

        co_await liftTop(1, 0, OTOSI_ANIM_CNT);
        SoundManager::playSE(left > 0 ? SE::SE_ITAMERU_HERA : SE::SE_CF1_MG052_KUTTSUKERU);
        springBack(s_IngredObj, SQUASHED);
        effPT_Powder_EX::Entry(s_PowderData, s_IngredObj->parent(), CRUMBS, eEFF_POWDER_COLOR::DEF, eEFF_POWDER_MOVE_PAT::DEF,
                               s_IngredObj->position + vec3(0, 0, 1), true);
        // Multiplying before dividing keeps the whole-number share right: of 12 crumbs, 8, 4 and
        // then 0 stay. The last knock leaves none, so the next pass starts with an empty list.
        dropCrumbs(FALL_INGRED_MAX * left / knocks);
    }
    // The count goes up first, because the meter and the guest below both read it as passes
    // finished.
    ++s_BeatPlayNum;
    s_AllCommandCnt = (ONE_SLIDE_GAGE_MAX + ONE_BEAT_GAGE_MAX) * s_BeatPlayNum;
    showProgress();
    wakeGuest();
    ktMoveCamera::Entry_Kill(p_Camera, BASE_CAMERA, UP_ANIM_CNT);
}

Routine MG008_Suriorosu::liftTop(float from, float to, float length)
{
    for (float count = 0;; co_await nextFrame()) {
        const bool  isThere    = countTo(count, length);
        const float share      = glm::mix(from, to, progress(count, length));
        s_HingeObj->angles     = {s_HingeAngle - FUTA_UP_ANGLE * share, 0, 0};
        s_HingeObj->position.y = s_HingeY + DIV_Y_FUTA_UP * share;
        // Tested after the pose is set, so the last step still draws the end position before the
        // caller goes on.
        if (isThere) co_return;
    }
}

void MG008_Suriorosu::dropCrumbs(int left)
{
    // The newest crumbs go first. Each routine takes its own Ref by value, so the crumb can leave
    // the list while it is still falling.
    for (; std::ssize(s_FallIngredObj) > left; s_FallIngredObj.pop_back()) run(this, dropCrumb(s_FallIngredObj.back()));
}

Routine MG008_Suriorosu::dropCrumb(Ref<Object> crumb)
{
    constexpr float HEIGHT = 4, AREA = 3;

    // The drawer becomes the parent first, since the landing point is given in its coordinates.
    // Uneven jump lengths keep the crumbs from landing together.
    crumb->setParent(p_DrawerObj);
    const auto leap =
        task_ModelCircleJump::Entry(crumb, {randomFloat(-AREA, AREA), 1, randomFloat(-AREA, AREA)}, HEIGHT, randomFloat(14, 26));
    co_await until([leap] { return leap->IsEnd(); });
    destroy(crumb);
}

// Somebody slept in the drawer: first one sees the feelers, then the eyes.
void MG008_Suriorosu::wakeGuest()
{
    constexpr float FEELERS = -1.4f, ALL = 4.4f;

    const int passes       = s_GameData->p_BeatPlayNum;
    // The first finished pass gives the lowest height, the last one the highest: over 3 passes the
    // guest stands at -1.4, 1.5 and 4.4.
    p_GuestObj->position.y = glm::mix(FEELERS, ALL, progress(float(s_BeatPlayNum - 1), float(passes - 1)));
    p_GuestObj->setActive(true);
    springBack(p_GuestObj, SQUASHED);
}
