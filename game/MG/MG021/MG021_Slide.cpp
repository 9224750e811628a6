/*
 * Runs the sawing as a chain of coroutines: the opening brings in food, knife and hand, then each
 * slice is sawn stroke by stroke and cut off, and at last the end piece leaps. goToSlice must come
 * before the strokes of a slice, since it measures the slice and sets where knife and hand begin.
 * The count of slices cut selects the next one and shifts the view, while the count of strokes
 * gives direction and depth. Steps that are awaited hold up the play; those handed to run go on
 * beside it.
 */
#include "game/MG/MG021/MG021_Slide.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG021/MG021_Slide_IngredData.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG021_Slide, inherited<MG_RoutineMain>, DIV_Z_SLIDE_ANIM_MAIN, DIV_Z_SLIDE_ANIM_HAND, SLICE_LEAN, LIES, SLIDE_START_CAMERA_MOVE_CNT,
        filled(BASE_CAMERA, 2), SLIDE_ANIM_CNT, SLIDE_ITEM_ANIM_ANGLE, DIV_X_SLIDE_ITEM_ANIM, SLIDE_ITEM_UP_MOVE_CNT, SLIDE_HAND_MOVE_CNT,
        END_CAMERA_DATA, END_CAMERA_CNT, DIV_Y_SLIDE_COMMAND, DIV_SLIDE_COMMAND_CHECK_WID, HandRDispFlag, p_ManaitaObj, p_HandLObj,
        p_FaceObj, p_ItemObj);

static const VariantFiles VARIANTS("MG/021/MG021_", {0, 2, 3, 6, 7, 8, 10});

static constexpr float BOARD_TOP = 2.2f;
static constexpr float UP = 90, DOWN = 270;                           // on the screen
static constexpr vec3  FOOD_POS{2.5f, BOARD_TOP, 0};                  // the slices need the right side of the board
static constexpr vec3  KNIFE_OUT{-6, 10, 40}, HAND_OUT{24, 6, 30};    // out of the picture

// ---- Setting up

void MG021_Slide::Load()
{
    const int variantNo = VARIANTS.played();
    SlideTbl            = copy(VARIANTS.load(variantNo), object, FOOD_POS)->need<MG021_Slide_IngredData>();
    // Needs SlideTbl, which tells the view to use, so the food is copied first.
    ktModel_CameraMain::Set_MoveCameraInfo_MG(view());
    claimItem(foodItem(variantNo), {SlideTbl->object}, SlideTbl->object->worldPosition());
}

void MG021_Slide::InitSet()
{
    claimItem("MENU_GameSelect_Manaita00", {p_ManaitaObj}, p_ManaitaObj->worldPosition());
    p_ItemObj->object->position = KNIFE_OUT;
    p_HandLObj->position        = HAND_OUT;
    p_ItemObj->Set_Hand(HandRDispFlag);
    loadGuide(MG_LINE_PAT_SLIDE);
    // Holds the decoration at its start until the opening lets it play.
    if (SlideTbl->p_DecoObj) SlideTbl->p_DecoObj->getBelow<Animator>()->setSpeed(0);
}

float MG021_Slide::timeLimit() const { return SlideTbl->p_TimeLimit; }

Routine MG021_Slide::opening()
{
    constexpr float POP_FRAMES = 26;

    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    MG_IngredName::SetIngredName_RecpeTbl();
    springBack(SlideTbl->object, SQUASHED);
    co_await frames(POP_FRAMES);
    if (SlideTbl->p_DecoObj) {
        const auto shown = SlideTbl->p_DecoObj->getBelow<Animator>();
        shown->setSpeed(1);
        co_await until([shown] { return shown->hasEnded(); });
    }

    p_ItemObj->object->setActive(true);
    p_HandLObj->setActive(true);
    co_await goToSlice(SLIDE_START_CAMERA_MOVE_CNT);
}

// ---- Sawing

Routine MG021_Slide::play()
{
    for (;;) {
        // Starts anew for each slice, so after the last one it holds the frames of that slice
        // alone, which tumble turns into somersaults.
        s_Cnt = 0;
        for (s_OneSlideCnt = 0; s_OneSlideCnt < SlideTbl->OneSlideNum; ++s_OneSlideCnt) co_await stroke();
        co_await cutOff();
        // Must leave before goToSlice, which would look up a slice past the end of the list.
        if (s_PlayNum == std::ssize(SlideTbl->p_ModelObj)) break;
        co_await moveTools(s_CutPos, s_HandPos, SLIDE_ITEM_UP_MOVE_CNT);
        co_await goToSlice(SLIDE_HAND_MOVE_CNT);
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    // Not awaited: knife and hand leave while the end piece is already leaping.
    run(this, moveTools(KNIFE_OUT, HAND_OUT, SLIDE_START_CAMERA_MOVE_CNT));
    co_await tumble();
}

// To where the next slice begins.
Routine MG021_Slide::goToSlice(float length)
{
    constexpr vec3 GUIDE{-1.7f, 4, 5};

    const Ref<Object> slice = SlideTbl->p_ModelObj[s_PlayNum];
    const Bounds      all   = *shapeBounds(*slice, true);
    // Taken before any lean, because lean works out each pose from this upright one.
    s_Slice                 = {slice, slice->worldPosition(), slice->toWorld(all.low), slice->toWorld(all.high)};

    const vec3 way{wayToSlice(), 0, 0}, hand = vec3(s_Slice.high.x, s_Slice.high.y, 0) + SlideTbl->HOTYO_OFS;
    const vec3 knife{hand.x + SlideTbl->DIV_X_DEF_HOUCHO_HAND, hand.y + SlideTbl->DIV_Y_DEF_HOUCHO_HAND, SlideTbl->NearZ};
    // A start of exactly 0 means none is given, and the slice's right edge serves instead. With
    // the default offsets the hand is then 1 above the slice's top and the knife 1 below it. A
    // given start is moved on by the way to this slice; its z should equal NearZ, where draw puts
    // the knife at once.
    s_CutPos  = SlideTbl->p_StartCutPos == vec3(0) ? knife : SlideTbl->p_StartCutPos + way;
    s_HandPos = SlideTbl->p_StartHandPos == vec3(0) ? hand : SlideTbl->p_StartHandPos + way;
    if (s_PlayNum > 0) {
        ktMoveCamera::Entry_Kill(p_Camera, view(), length);
        // The way is counted from the first slice, but the decoration has made the earlier steps
        // already. Dividing by the slices cut leaves one step: a way of 2 at the third slice gives
        // 1. The test above keeps out the division by 0.
        if (const auto deco = SlideTbl->p_DecoObj)
            moveTo(deco, deco->position + way / float(s_PlayNum), length / ktSysDef::_FPS_UPDATE, Ease::SINE_IN_OUT);
    }
    co_await moveTools(s_CutPos, s_HandPos, length);

    const vec3 foot{s_Slice.high.x, BOARD_TOP, 0};
    s_YajiData->onModel({.mdl = p_ManaitaObj, .pno = MG_LINE_PAT_SLIDE, .ofs = foot + GUIDE, .wait = s_PlayNum > 0});
}

float MG021_Slide::wayToSlice() const { return float(s_PlayNum) * SlideTbl->MoveX * SlideTbl->object->scale.x; }

MOVE_CAMERA_PARA MG021_Slide::view() const
{
    MOVE_CAMERA_PARA view = BASE_CAMERA.at(SlideTbl->SlideCameraNo);
    // Changes a copy; the entry in BASE_CAMERA stays as the view of the first slice.
    view.m_Vec3Pos.x += wayToSlice();
    return view;
}

Routine MG021_Slide::moveTools(vec3 knifeTo, vec3 handTo, float length)
{
    const Ref<Object> knife     = p_ItemObj->object;
    const vec3        knifeFrom = knife->position, handFrom = p_HandLObj->position, turned = knife->angles;
    for (float count = 0;; co_await nextFrame()) {
        // Asked before placing but obeyed after it, so that the last pass still puts both exactly
        // at their goals.
        const bool  hasArrived = countTo(count, length);
        const float share      = eased(Ease::SINE_IN_OUT, progress(count, length));
        knife->position        = glm::mix(knifeFrom, knifeTo, share);
        // Levels the knife on its way: the 25 degrees left from pushing a slice over are 12.5 at
        // half the eased way and 0 on arrival.
        knife->angles          = turned * (1 - share);
        p_HandLObj->position   = glm::mix(handFrom, handTo, share);
        if (hasArrived) break;
    }
}

// Away from the player, the next one back. A finger may turn round wherever it likes: the stroke begins there.
Routine MG021_Slide::stroke()
{
    constexpr float HEARD_FROM = 0.2f, FOLLOWS = 0.6f, PITCH_AWAY = 1.06f, PITCH_BACK = 0.94f;

    const bool isAway = s_OneSlideCnt % 2 == 0;
    const auto line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, p_ItemObj->object, isAway ? UP : DOWN, DIV_Y_SLIDE_COMMAND,
                                                                         DIV_SLIDE_COMMAND_CHECK_WID, false);
    line->ktSetLineCommandTask_Camera(p_Camera);
    line->ktSetLineCommandTurn();
    float share   = 0;
    bool  isHeard = false;
    co_await playerTo([&] {
        // Counts the waiting for a finger too, not just its movement.
        s_Cnt += ktSysDef::ktCOUNT_UP();
        const LINE_MOVE_FLAG_ state = line->ktCheckLineCommand();
        // The root makes the knife answer early: a quarter of the finger's way shows as half a
        // stroke.
        const float           way   = std::sqrt(line->ktGetLineCommandMoveRatio());
        if (state == LINE_MOVE_FLAG_JUST_TOUCH) s_YajiData->Change(INST_OUT);
        if (state == LINE_MOVE_FLAG_JUST_RELEASE) s_YajiData->Change(INST_IN_WAIT);
        // The exchange is reached only beyond the threshold, and lets sound and bits come once in
        // a stroke, however often the finger goes to and fro.
        if (way > HEARD_FROM && !std::exchange(isHeard, true)) {
            SoundManager::playSEOnePitch(SE::SE_SLIDE_GIRI_SLIDE, isAway ? PITCH_AWAY : PITCH_BACK);
            SlideTbl->throwBits({s_Slice.high.x, p_ItemObj->object->position.y, 0});
        }
        // Follows the finger by 0.6 of what is left in each call: towards 0.5 it goes 0, 0.3,
        // 0.42. A finished stroke jumps to 1, so that the next one, which runs the other way,
        // begins just where this one ends.
        share = state == LINE_MOVE_FLAG_COMMAND ? 1 : glm::mix(share, way, FOLLOWS);
        draw(share);
        return state == LINE_MOVE_FLAG_COMMAND;
    });
    line->ktReleaseLineCommandTask();
}

// So much of the present stroke is done.
void MG021_Slide::draw(float share)
{
    const float away  = s_OneSlideCnt % 2 == 0 ? share : 1 - share;
    // Depth grows over all the strokes of the slice, while the way to and fro starts again with
    // each. Half through the second of 4 strokes it is 1.5 / 4 = 0.375, and the slice leans 9 *
    // 0.375, about 3.4 degrees.
    const float depth = (float(s_OneSlideCnt) + share) / float(SlideTbl->OneSlideNum);

    p_ItemObj->object->position.y = glm::mix(s_CutPos.y, BOARD_TOP, depth);
    p_ItemObj->object->position.z = glm::mix(SlideTbl->NearZ, SlideTbl->FarZ, away);
    p_HandLObj->position.z        = s_HandPos.z + DIV_Z_SLIDE_ANIM_HAND * away;
    SlideTbl->object->position.z  = DIV_Z_SLIDE_ANIM_MAIN * away;
    SlideTbl->object->scale.z     = 1 + SlideTbl->AnimScaleZ * away;
    lean(s_Slice, SLICE_LEAN * depth);
}

// To the right, over the slice's lower edge.
void MG021_Slide::lean(const MG021_SLICE& slice, float angle)
{
    const vec3 foot{slice.low.x, slice.low.y, slice.place.z};
    slice.model->angles = {0, 0, angle};
    // Turns the upright place about the lower edge. The angles are set first, as the rotation is
    // read from the model here. Nothing adds up over repeated calls, since the start is always the
    // stored place.
    slice.model->setWorldPosition(foot + slice.model->rotation() * (slice.place - foot));
}

Routine MG021_Slide::cutOff()
{
    constexpr float CLIMB = 0.08f;

    // The first slice falls flat, as none lies there yet; this is chosen before the count goes up.
    // The fall takes its own copy of the slice: it lasts 24 frames, and without the knife's push
    // goToSlice may replace s_Slice sooner.
    run(this, fall(s_Slice, s_PlayNum == 0 ? 90 : LIES));
    ++s_PlayNum;
    SoundManager::playSEOnePitch(SE::SE_SLIDE_GIRI_END, 1 + CLIMB * float(s_PlayNum));

    // Without HouchoEndAnimFlag the loop ends at once, and the knife goes straight up.
    for (float count = 0; SlideTbl->HouchoEndAnimFlag && !countTo(count, SLIDE_ANIM_CNT); co_await nextFrame()) {
        const float share             = progress(count, SLIDE_ANIM_CNT);
        p_ItemObj->object->angles     = {0, 0, SLIDE_ITEM_ANIM_ANGLE * share};
        p_ItemObj->object->position.x = s_CutPos.x + DIV_X_SLIDE_ITEM_ANIM * share;
    }
}

// Like a domino, onto those that lie there.
Routine MG021_Slide::fall(MG021_SLICE slice, float angle)
{
    constexpr float FALL_FRAMES = 14, BOUNCE_FRAMES = 10, BOUNCE = 8;

    // Out of the food, or the strokes for the next slice would draw and stretch it along.
    slice.model->setParent(object);
    // Begins at SLICE_LEAN, where the last stroke left it.
    for (float count = 0; !countTo(count, FALL_FRAMES); co_await nextFrame())
        lean(slice, glm::mix(SLICE_LEAN, angle, eased(Ease::SINE_IN, progress(count, FALL_FRAMES))));
    for (float count = 0; !countTo(count, BOUNCE_FRAMES); co_await nextFrame())
        lean(slice, angle - BOUNCE * halfWave(progress(count, BOUNCE_FRAMES)));
    // The loops stop before their last value is drawn, so the resting angle is set here.
    lean(slice, angle);
}

// ---- The end

// Free at last, the end piece turns somersaults: the faster its slice was sawn off, the more. It lands beside the slices, and is the
// head of a caterpillar.
Routine MG021_Slide::tumble()
{
    constexpr float LEAP_FRAMES = 40, HEIGHT = 9, FAST = 60, ROCK_FRAMES = 80, ROCK = 24, ROCKS = 4, TOUCHES = 0.85f, LOOKS_UP = 24;

    const Ref<Object> piece = SlideTbl->p_EndObj;
    // Under 60 frames for the last slice gives 3 turns, under 120 gives 2, otherwise 1.
    const float       turns = s_Cnt < FAST ? 3 : s_Cnt < 2 * FAST ? 2 : 1;
    piece->setParent(object);
    const vec3 radii = shapeBounds(*piece, true)->size() * vec3(piece->scale) / 2.f;
    // The piece ends on its side, so its half height now reaches along x and its half width is its
    // height above the board. It never lands further right than it stood.
    const vec3 from  = piece->position, to{std::min(from.x, s_Slice.low.x + TOUCHES * radii.y), BOARD_TOP + radii.x, 0};

    SoundManager::playSEone(SE::ZEFA4_MGCOM_TOBU);
    for (float count = 0; !countTo(count, LEAP_FRAMES); co_await nextFrame()) {
        const float share = progress(count, LEAP_FRAMES);
        piece->position   = glm::mix(from, to, share) + vec3(0, HEIGHT * halfWave(share), 0);
        // The quarter turn comes on top of the whole ones: 3 turns make 1170 degrees, which looks
        // the same as the -90 set after the loop.
        piece->angles     = {0, 0, -(90 + 360 * turns) * share};
    }
    piece->position = to;
    piece->angles   = {0, 0, -90};

    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    sparkle()->SetDispFace();
    const float aside  = (s_Slice.high.z + s_Slice.low.z) / 2 - from.z;    // the cut isn't in the middle of an arm that curls
    // The smaller of height and depth counts, so the face fits on the cut: 3 high and 4 deep gives
    // 1.5.
    const float radius = std::min(s_Slice.high.y - s_Slice.low.y, s_Slice.high.z - s_Slice.low.z) / 2;
    showFace(to + vec3(0, radii.x, aside), radius);
    run(this, wriggle());
    for (float count = 0; !countTo(count, ROCK_FRAMES); co_await nextFrame()) {
        const float share = progress(count, ROCK_FRAMES);
        const float up    = LOOKS_UP * eased(Ease::SINE_IN_OUT, share);
        piece->angles     = {up, 0, -90 - ROCK * (1 - share) * fullWave(ROCKS * share)};
        // Raises the piece as it tilts back, by about 0.4 of the radius at 24 degrees, to keep its
        // lower edge from sinking into the board.
        piece->position.y = to.y + radius * std::sin(glm::radians(up));
    }
}

void MG021_Slide::showFace(vec3 place, float radius)
{
    constexpr float DRAWN_FOR = 5;

    p_FaceObj->setActive(true);
    // The face is drawn for a radius of 5, so one of 1.5 needs a scale of 0.3.
    p_FaceObj->scale = vec3(radius / DRAWN_FOR);
    p_FaceObj->setWorldPosition(place);
    p_FaceObj->setParent(SlideTbl->p_EndObj);
    // Reads the scale after the change of parent, so the spring ends at the one that holds under
    // the end piece.
    springBack(p_FaceObj, 0.3f * p_FaceObj->scale, p_FaceObj->scale);
}

// From the head to the tail.
Routine MG021_Slide::wriggle()
{
    constexpr float APART = 5;

    // Backwards, since the slice cut last lies next to the head.
    for (auto slice = SlideTbl->p_ModelObj.rbegin(); slice != SlideTbl->p_ModelObj.rend(); ++slice) {
        springBack(*slice, SWOLLEN * (*slice)->scale, (*slice)->scale);
        co_await frames(APART);
    }
}

void MG021_Slide::ResultSet()
{
    // Only slices cut right through count: 4 of 5 give 0.8, however far the fifth is sawn.
    _GameMainCommon::GameResult(_GameMainCommon::GetScore_Ratio(progress(float(s_PlayNum), float(SlideTbl->p_ModelObj.size()))));
}
