/*
 * Has the player press a knife through a crab's legs one by one, then serves legs and shell on a
 * plate. play() waits for cutLeg(), but lets shakeCamera() and layOnPlate() run beside it, so the
 * next leg can be cut while the last one still flies. s_ClearNum ties them together: it decides
 * when the camera moves, whether the guide waits, which way the burst points and where a leg lies.
 * It rises only after cutLeg() has finished with it.
 */
#include "game/MG/MG510/MG510_Crab.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG510/MG510_00.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG510_00, head, pos);
CONTENT(MG510_Crab, inherited<MG_RoutineMain>, CUT_FRAME, TOOL_TIME, HOP_FRAME, END_FRAME, FirstCameraLen, FirstCameraZ, FirstCameraRot,
        CAMERA_FRAME, CAMERA_SHAKE_VEC, CAMERA_SHAKE_FRAME, CAMERA_SHAKE_MAX, LAST_CAMERA, c_vec3ItemPosition, p_Obj, MANAITA, p_Tool,
        p_Plate);

void MG510_Crab::InitSet()
{
    s_Model = copy(p_Obj, m_objMainParent);
    s_Model->object->setActive(false);
    p_Tool->need<tool_hotyo_00>()->Set_Hand(false);
    loadGuide(MG_LINE_PAT_PRESS);
    claimItem(foodItem(0), {}, c_vec3ItemPosition);
    claimItem("MENU_GameSelect_Manaita00", {MANAITA}, MANAITA->worldPosition());
    setQuota(CLEAR_MAX);
}

Routine MG510_Crab::opening() { return flopIn(s_Model->object); }

Routine MG510_Crab::play()
{
    p_Tool->setActive(true);
    for (const auto& leg : s_Model->pos) {
        // The camera moves only for the first leg and for the first of the second half, so pos
        // must list the legs of one side before those of the other.
        if (s_ClearNum == 0 || s_ClearNum == CLEAR_MAX / 2) lookAt(leg);
        co_await cutLeg(leg);
        MG_Count::plusMgCnt();
        run(this, shakeCamera());
        // The routine gets the number before the increase, so the first leg takes place 0 on the
        // plate.
        m_Flight = run(this, layOnPlate(leg, s_ClearNum++));
    }
    co_await serve();
}

void MG510_Crab::lookAt(Ref<Object> leg)
{
    // Keeps the camera's present height; only x follows the leg, while distance and tilt are
    // fixed.
    const float height = ktMoveCamera::GetCameraData(p_Camera).m_Vec3Pos.y;
    ktMoveCamera::Entry_Kill(p_Camera, {FirstCameraLen, {leg->worldPosition().x, height, FirstCameraZ}, {FirstCameraRot, 0, 0}},
                             CAMERA_FRAME);
}

// Not during a glide, which would be taken for it.
Routine MG510_Crab::shakeCamera()
{
    if (p_Camera->object->get<ktMoveCamera>()) co_return;

    const auto shake = ktMoveCamera::Entry_Shake(p_Camera, CAMERA_SHAKE_VEC, CAMERA_SHAKE_FRAME, CAMERA_SHAKE_MAX);
    co_await until([shake] { return shake->Get_End(); });
    shake->Release();
}

// Leg, blade or handle: all will do.
static bool isTouched(Ref<Object> blade)
{
    // Projected anew at each call, since the knife moves between them. The reach is three times
    // the usual touch radius.
    const vec3 spot = ktModel_Matrix::Get_ScreenTranse(blade, true);
    return ktTouchCheck::ktCheckTpPointJust(int(spot.x), int(spot.y), 3 * ktTouchCheck::ZEFA_TOUCH_R);
}

// Whoever lets go too early begins anew.
Routine MG510_Crab::cutLeg(Ref<Object> leg)
{
    constexpr vec3  JOINT{-3, 0, 0}, ABOVE{0, 3, 0};
    constexpr float DEEP = 3;

    const vec3  above = m_objMainParent->toLocal(leg->toWorld(JOINT)) + ABOVE;
    // The remainder lies between -90 and 90, so the knife turns by 45 degrees at most: a leg at
    // 150 gives -30 and then -15, one at 200 gives 20 and then 10.
    const float yaw   = std::remainder(leg->angles.y, 180.f) / 2;    // across the leg, more or less; the handle hides little
    moveTo(p_Tool, above, TOOL_TIME / 60, Ease::SINE_OUT);
    turnTo(p_Tool, {0, yaw, 0}, TOOL_TIME / 60, Ease::SINE_OUT);

    // Whoever presses while the knife is still on its way need not press again.
    const Ref<Object> blade   = p_Tool->need<tool_hotyo_00>()->Get_Locater(eTOOL_HOTYO_00_LOCATER::CENTER);
    bool              isEarly = false;
    // One frame longer than the tweens, so they no longer move the knife when its position is set
    // below. A press on the blade is remembered until the finger lifts, even if the knife moves on
    // from under it.
    for (float count = 0; !countTo(count, TOOL_TIME + 1); co_await nextFrame())
        isEarly = isTouched(blade) || (isEarly && ktInput::IsTpDat(0));

    // After the first leg, only for who hesitates.
    s_YajiData->overModel({.mdl = blade, .pno = MG_LINE_PAT_PRESS, .wait = s_ClearNum > 0, .follow = true});
    float pressed = 0;
    bool  isHeld  = false;
    co_await playerTo([&] {
        // To begin, the finger must be on the blade or have come early. To go on, it only has to
        // stay down, so it may slide off.
        const bool was = std::exchange(isHeld, isHeld ? ktInput::IsTpDat(0) : isTouched(blade) || std::exchange(isEarly, false));
        if (isHeld != was) {
            // Cleared on every change, so letting go loses all progress and the full CUT_FRAME has
            // to be held again.
            pressed = 0;
            s_YajiData->Change(isHeld ? INST_OUT : INST_IN_WAIT);
            SoundManager::playSEone(isHeld ? SE::SE_1ST_FINGER_TEST : SE::ZEFA4_MGCOM_BOYON);
            if (!isHeld) springBack(leg, leg->scale);
        }
        const bool  isOff = isHeld && countTo(pressed, CUT_FRAME);
        const float share = pressed / CUT_FRAME;
        // Squashes the leg from scale 1 as the press goes on; layOnPlate() later replaces this
        // scale.
        if (isHeld) leg->scale = glm::mix(vec3(1), SQUASHED, share);
        // On touch the knife drops by ABOVE.y - DEEP, which is 0 while both are 3, and then sinks
        // 3 units to the height of the joint. Released, it is back at the top at once.
        p_Tool->position = above - vec3(0, isHeld ? glm::mix(ABOVE.y - DEEP, ABOVE.y, share) : 0, 0);
        return isOff;
    });
    SoundManager::playSEOnePitch(SE::SE_BUNNKATSU_GIRI_KANI, _GameMainCommon::climb());

    // The stars fly to opposite sides for the two halves of the legs, which again relies on their
    // order in pos.
    const float outwards = s_ClearNum < CLEAR_MAX / 2 ? 180 : 0;
    eff_EF_Shock_00::SetInit(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00), seenAt(blade),
                             EFF_EF_SHOCH_00_TYPE::SHOCK_STAR, outwards, 90, 5);
}

// They lie there like the petals of a flower.
Routine MG510_Crab::layOnPlate(Ref<Object> leg, int number)
{
    constexpr float HEIGHT = 14, INNER = 4.3f, SIZE = 0.86f;

    leg->setParent(p_Plate);
    // Replaces the squash left by the cut with the crab's own scale; the jump then brings it to
    // SIZE.
    leg->scale        = s_Model->object->scale;
    const float angle = 360.f / float(CLEAR_MAX) * float(number);
    // The places lie on a circle of radius 4.3: angle 0 gives (-4.3, 0, 0) and 90 gives (0, 0,
    // 4.3). Turning the leg by the same angle keeps it pointing along its radius.
    const vec3  place = INNER * vec3(-ktMath_Def::COS_DEG(angle), 0, ktMath_Def::SIN_DEG(angle));
    const auto  jump  = task_ModelCircleJump::Entry(leg, place, HEIGHT, HOP_FRAME);
    jump->SetRotate({0, angle, 0});
    jump->SetScale(vec3(SIZE));
    co_await until([jump] { return jump->IsEnd(); });
    jump->Release();
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
    springBack(leg, leg->scale * SQUASHED, leg->scale);
}

// The shell spins like a top, and lands in the middle of the flower.
Routine MG510_Crab::serve()
{
    constexpr float HEIGHT = 16;
    constexpr vec3  MIDDLE{0, -0.6f, 0}, TWICE_ROUND{0, 720, 0}, SIZE{0.8f};

    moveTo(p_Tool, {-44, 8, 20}, 0.3f, Ease::SINE_IN);
    // The glide takes as long as the shell's jump, so the camera arrives as it lands.
    ktMoveCamera::Entry_Kill(p_Camera, LAST_CAMERA, 2 * HOP_FRAME);
    const Ref<Object> shell = s_Model->head;
    // Before the jump, because MIDDLE is measured from the plate.
    shell->setParent(p_Plate);
    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    const auto jump = task_ModelCircleJump::Entry(shell, MIDDLE, HEIGHT, 2 * HOP_FRAME);
    jump->SetRotate(TWICE_ROUND);
    jump->SetScale(SIZE);
    co_await until([jump] { return jump->IsEnd(); });
    jump->Release();
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    springBack(shell, shell->scale * SQUASHED, shell->scale);
    markRight(shell);
    sparkle();
    // Leaves the finished plate in view before play() returns.
    co_await frames(END_FRAME);
}
