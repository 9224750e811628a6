/*
 * Runs a kneading game: the player pushes and pulls the dough a number of times, then throws it on
 * the board, until the meter is full after a good throw. InitSet picks the dough of the variant
 * and loads what the routines use. Each stroke is timed by s_fCmbFrm, from which culcCombo makes
 * s_fCombo, and that sets the speed and pitch of the strokes. waitForThrow leaves its verdict in
 * s_nThrowResult, by which play chooses what follows. The camera that lift attaches is released by
 * fall, so the two belong together.
 */
#include "game/MG/MG120/MG120_koneru.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/EF_shock_07_01.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/Hand_Common.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktGesture.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <algorithm>

CONTENT(MG120_Dough, IngredObj, m_objSplat, m_objRough);
CONTENT(MG120_koneru, inherited<MG_RoutineMain>, positive(METER_MAX), m_MaxMove, STROKE_LEN, CMB_MAX, CMB_FRM, CMB_MINUS, CMB_DOWN_FRM,
        ANM_SPD_DEF, ANM_SPD_PLS, filled(SPD_SLOW, 3), LIFT_Y, ER_JUMP_HEIGHT, ER_HAND_HEIGHT, LIFT_TIME, ER_WAIT_TIME, RETURN_TIME,
        END_WAIT_TIME, SHAKE_LEN, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS, END_CAMERA_DATA, OBJ_BOARD, m_objLifted, filled(p_Obj), HandObjL,
        HandObjR, filled(m_objNeighbours), m_objTower, filled(m_objTowerPlaces), m_FaseKira, HitEffect);

// What dough, left and right hand play together.
struct MG120_MOVE {
    std::string_view dough, left, right;
};

// The left hand has the hand_02 moves and the right one the hand_01 moves, just as InitSet loads
// them. Whoever swaps one must swap the other.
static constexpr MG120_MOVE PUSH{"MG120_00_00__a00", "hand_02_002_00", "hand_01_002_00"},
    PULL{"MG120_00_00__a01", "hand_02_002_01", "hand_01_002_01"}, LIFT{"MG120_00_00__a02", "hand_02_002_02", "hand_01_002_02"};
// For the dough alone, since the hands draw back while it plays.
static constexpr auto  HIT = "MG120_00_00__a03";
static constexpr float UP = 90, DOWN = 270;

// ---- Setting up

static Ref<Animator> withMoves(Ref<Object> hand, eZEFA_HAND_ANIM_NO moves)
{
    const auto animator = hand->getBelow<Animator>();
    animator->use(Hand_AnimData::GetAnimController(Hand_Common::LoadAnim(moves)));
    return animator;
}

void MG120_koneru::InitSet()
{
    // Also chooses the item that is claimed below, so p_Obj and the items must be in the same
    // order.
    const int          variantNo = variant(int(p_Obj.size()) - 1);
    const MG120_Dough& dough     = p_Obj[variantNo];
    IngredObj                    = dough.IngredObj;
    m_objSplat                   = dough.m_objSplat;
    m_objRough                   = dough.m_objRough;
    IngredObj->setActive(true);
    m_ResEXP           = eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_Explosion_00_00);
    m_resBicha         = MG_RecoveryWipe::Load(BICHA_TYPE_::B06);
    m_clsAnimator      = IngredObj->getBelow<Animator>();
    m_clsHandAnimatorL = withMoves(HandObjL, eZEFA_HAND_ANIM_NO::hand_02_MG120);
    m_clsHandAnimatorR = withMoves(HandObjR, eZEFA_HAND_ANIM_NO::hand_01_MG120);
    ktGesture::EntryGesture();

    m_Meter = MG_Meter::LoadMgMeterBarComponent(m_objMainParent2D);
    m_Meter->SetMaxAndBlink(METER_MAX);
    claimItem(foodItem(variantNo), {IngredObj}, IngredObj->worldPosition());
    claimItem("MENU_GameSelect_Manaita00", {OBJ_BOARD}, OBJ_BOARD->worldPosition());
    openHands(30);
    // With speed 0 the first pose stands still until the player kneads.
    show(PUSH, 0, 0);
    loadGuide(MG_LINE_PAT_YAJI_S);
}

// The hands close on the dough.
Routine MG120_koneru::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    springBack(IngredObj, SQUASHED);
    puff();
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    openHands(0);
    // The hands need 0.3 seconds to close, which is 18 frames at 60 a second, so they are there
    // before the first stroke.
    co_await frames(20);
}

// ---- Kneading

Routine MG120_koneru::play()
{
    for (;;) {
        for (int cycle = 0; cycle < m_MaxMove; ++cycle) {
            // In the first cycle of each round the arrow shows at once, later only after a wait.
            co_await knead(PUSH, UP, cycle > 0);
            co_await knead(PULL, DOWN, cycle > 0);
            // A round with m_MaxMove 3 gives 4 points: one for each push and pull together, and
            // one for the good throw.
            addPoint();
        }
        m_FaseKira->EntryPTLightEx(IngredObj);
        // A throw that fails costs no point, but the dough must be lifted and thrown again before
        // the kneading goes on.
        do {
            co_await lift();
            co_await waitForThrow();
            if (s_nThrowResult == eTPSPEED_SIMPLE::NORMAL) co_await clap();
            else if (s_nThrowResult == eTPSPEED_SIMPLE::MAX) co_await splatter();
            else flop();
        } while (s_nThrowResult != eTPSPEED_SIMPLE::NORMAL);
        // Asked only after a good throw, so the game does not end in the midst of kneading, even
        // if the meter fills there.
        if (m_Meter->IsMax()) break;
        openHands(0);
    }
    openHands(50);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 30);
    springBack(IngredObj, SWOLLEN);
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
    co_await seconds(END_WAIT_TIME);
}

// The hands follow the finger half the way. Then they know what is meant, and finish it as fast as they have become.
Routine MG120_koneru::knead(const MG120_MOVE& move, float way, bool isKnown)
{
    constexpr float LED = 0.5f, FOLLOWS = 0.6f;

    const auto line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(IngredObj, way, STROKE_LEN, ktTouchCheck::ZEFA_TOUCH_R, false);
    line->ktSetLineCommandTurn();
    line->ktSetLineCommandYaji(s_YajiData);
    if (isKnown) s_YajiData->Change(INST_OUT_IN_WAIT);    // only who hesitates is told
    float done = 0;
    co_await playerTo([&] {
        s_fCmbFrm += ktSysDef::ktGetDeltaTime();
        if (ktCommon::chkTPcellJust(IngredObj)) SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
        // The root makes the start of a stroke count more: a quarter of the way already gives 0.5,
        // and so 0.25 of the animation. Each pass closes 0.6 of the distance that is left, from 0
        // to 0.6 and then 0.84 of a steady target, so a jerky finger does not make the dough jump.
        done = glm::mix(done, std::sqrt(line->ktGetLineCommandMoveRatio()), FOLLOWS);
        show(move, LED * done, 0);
        return line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND;
    });
    line->ktReleaseLineCommandTask();
    // Must come before the sound and the animation, which use the new combo, and before the clock
    // is set back.
    culcCombo();
    puff();
    SoundManager::playSEOnePitch(SE::SE_KATA_OTOSU_OTOSU, 1 + 0.5f * s_fCombo / CMB_MAX);
    // Goes on from the pose where the finger left it, so nothing jumps. Now the speed is no longer
    // 0 and the animation runs to its end by itself.
    show(move, LED * done, ANM_SPD_DEF + ANM_SPD_PLS * s_fCombo / CMB_MAX);
    co_await until([this] { return m_clsAnimator->hasEnded(); });
    // The next stroke is timed from here. After the last pull of a round, waitForThrow adds its
    // time to this before the next push does.
    s_fCmbFrm = 0;
}

void MG120_koneru::culcCombo()
{
    // The better the combo, the less time is left. With CMB_FRM 60, CMB_MINUS 20, CMB_MAX 10 and a
    // combo of 5, a stroke must take less than 50.
    const float late = s_fCmbFrm - (CMB_FRM - CMB_MINUS * s_fCombo / CMB_MAX);
    // In time adds 1, up to CMB_MAX. Too late takes 1 at least, and more for a long delay: 60 late
    // with CMB_DOWN_FRM 20 takes 3. It never falls below 0.
    s_fCombo         = late < 0 ? std::min(s_fCombo + 1, CMB_MAX) : std::max(s_fCombo - std::max(late / CMB_DOWN_FRM, 1.f), 0.f);
}

// With each point it becomes smoother.
void MG120_koneru::addPoint()
{
    constexpr float SECONDS = 0.3f;

    m_Meter->AddTarget(1, 2);
    const auto lumps = m_objRough->children();
    // Multiplied first, because whole numbers are divided and the rest is dropped: 3 points of 10
    // with 4 lumps make 12 / 10, so 1 is gone. The last one goes when the meter is full.
    const int  gone  = m_Meter->GetTarget() * int(lumps.size()) / METER_MAX;
    // Those that are gone already are sent to the same tiny size again, which changes nothing to
    // see.
    for (int number = 0; number < gone; ++number) scaleTo(lumps[number], vec3(0.01f), SECONDS, Ease::SINE_OUT);
}

// ---- Throwing

Routine MG120_koneru::lift()
{
    openHands(0);
    show(LIFT, 0, 1);
    SoundManager::playSE(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    // Kept in the member because fall has to release it after the landing.
    m_pFollowCamera = ktMoveCamera::Entry_Follow(p_Camera, m_objLifted);
    moveTo(m_objLifted, {0, LIFT_Y, 0}, LIFT_TIME, Ease::SINE_OUT);
    // Waits for the longer of the two, the animation or the way up, so that no throw begins
    // halfway.
    co_await until([this] { return m_clsAnimator->hasEnded() && !isMoving(m_objLifted); });
}

Routine MG120_koneru::waitForThrow()
{
    const auto line  = ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_Model(IngredObj, DOWN, false);
    const auto arrow = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_SPEED));
    line->ktSetLineCommandYaji(arrow);
    line->SetStartSpdCheck();
    line->SetSlowestSpd(byRank(SPD_SLOW));
    // Is set only while a throw is awaited.
    s_bThrow = true;
    co_await playerTo([this, line] {
        s_fCmbFrm += ktSysDef::ktGetDeltaTime();    // this pause counts, too
        return line->ktCheckLineCommand() == SPD_LINE_MOVE_FLAG_COMMAND;
    });
    s_bThrow       = false;
    // Has to be read before the line is released.
    s_nThrowResult = line->GetCommandSpd_Simple();
    line->ktReleaseLineCommandTask();
    arrow->Release();

    if (s_nThrowResult == eTPSPEED_SIMPLE::NORMAL || s_nThrowResult == eTPSPEED_SIMPLE::MAX)
        SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    // The stronger the throw, the shorter the fall: 4 frames for too strong, 9 for right and 18
    // for too weak. The fall is awaited here, so play reacts only when the dough has landed.
    switch (s_nThrowResult) {
    case eTPSPEED_SIMPLE::NORMAL: co_await fall(9); break;
    case eTPSPEED_SIMPLE::MAX: co_await fall(4); break;
    default: co_await fall(18);
    }
}

Routine MG120_koneru::fall(float length)
{
    for (float count = 0; !countTo(count, length); co_await nextFrame()) m_objLifted->position.y = LIFT_Y * (1 - count / length);
    // The loop ends without setting the last height, so the dough is put exactly on the board
    // here.
    m_objLifted->position.y = 0;
    m_pFollowCamera->Release();
    // Back to the first pose and at speed 0, from which the next move has to start the animator
    // again.
    show(PUSH, 0, 0);
}

// All that stands about hops, and one thing lands on the others.
Routine MG120_koneru::clap()
{
    constexpr float HIGH = 18, LONG = 34;

    // The fall has left the speed at 0. Without this the hit would stand still and the wait for
    // its end below would not be over.
    m_clsAnimator->setSpeed(1);
    m_clsAnimator->play(HIT);
    openHands(10);
    bang();
    const auto shake = ktMoveCamera::Entry_Shake(p_Camera, SHAKE_LEN, 3, 3);
    addPoint();
    markRight(IngredObj, {150, 0});
    run(this, hop(m_objTower));
    if (!m_objNeighbours.empty()) {
        const Ref<Object> next = m_objNeighbours.front();
        // Each good throw sends one neighbour to the next place of the tower, until none is left.
        // It keeps its own size there.
        run(this, hopInto(next, inTurn(m_objTowerPlaces, m_iTower++), HIGH, LONG, vec3(0), next->scale.x));
        // Taken out before the others hop, or two routines would move the same thing at once.
        m_objNeighbours.erase(m_objNeighbours.begin());
    }
    for (const Ref<Object>& neighbour : m_objNeighbours) run(this, hop(neighbour));
    co_await until([this] { return m_clsAnimator->hasEnded(); });
    shake->Release();
}

Routine MG120_koneru::hop(Ref<Object> neighbour)
{
    constexpr float HEIGHT = 5, LENGTH = 20;

    // Remembered before the hop, so that it ends exactly where and as large as it began.
    const vec3 place = neighbour->position, size = neighbour->scale;
    for (float count = 0; !countTo(count, LENGTH); co_await nextFrame())
        neighbour->position = place + vec3(0, HEIGHT * halfWave(count / LENGTH), 0);
    neighbour->position = place;
    springBack(neighbour, SQUASHED * size, size);
}

// Too weak: it only plops down.
void MG120_koneru::flop()
{
    // Nothing here is waited for: play goes straight on to lift the dough again while it still
    // springs.
    springBack(IngredObj, SQUASHED);
    puff();
    markWrong(IngredObj, {140, 20});
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
}

// Too strong: it bursts, leaps aside, and has to collect itself.
Routine MG120_koneru::splatter()
{
    constexpr float ASIDE = 15, LEAP = 30, TURN = 30;

    const float side = randomInt(0, 2) ? 1.f : -1.f;
    // Turns the camera and moves m_objLifted in an arc, both over the same length. The caller
    // waits for the task that comes back and releases it.
    const auto  leap = [this](float to, float turn, float length) {
        ktMoveCamera::Entry_Relative_Kill(p_Camera, 0, vec3(0), {0, turn, 0}, length);
        return task_ModelCircleJump::Entry(m_objLifted, {to, 0, 0}, ER_HAND_HEIGHT, length);
    };

    m_objSplat->setActive(true);
    // The splat takes the place of the dough's model until it has collected itself.
    m_clsAnimator->object->setActive(false);
    openHands(20);
    bang();
    for (const float beside : {80.f, -80.f})
        eff_EF_Shock_00::SetInit_NotStar(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00),
                                         seenAt(IngredObj, {beside, 0}), beside > 0 ? 0 : 180);
    // Runs beside the leap, so the splats on the screen do not hold up the dough.
    run(this, spatter());
    const auto away = leap(ASIDE * side, TURN * side, LEAP);
    // The dough jumps in its own place, only by what ER_JUMP_HEIGHT is above the arc of
    // m_objLifted. So it flies higher than the hands do.
    task_ModelCircleJump::Entry(IngredObj, IngredObj->position, ER_JUMP_HEIGHT - ER_HAND_HEIGHT, LEAP, eCIRCLE_JUMP_DIR_U_Y, true);
    co_await until([away] { return away->IsEnd(); });
    away->Release();
    springBack(IngredObj, SQUASHED);
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    markMishap(IngredObj);
    co_await seconds(ER_WAIT_TIME);

    // The dough is whole again before it leaps back.
    m_objSplat->setActive(false);
    m_clsAnimator->object->setActive(true);
    // The opposite turn takes back that of the first leap, and 0 is the middle again. RETURN_TIME
    // is in seconds, the leap counts frames: 0.5 gives 30.
    const auto back = leap(0, -TURN * side, 60 * RETURN_TIME);
    co_await until([back] { return back->IsEnd(); });
    back->Release();
}

// Some of it hits the player.
Routine MG120_koneru::spatter()
{
    const auto splats = MG_RecoveryWipe::SetTask({}, object, m_resBicha);
    co_await until([splats] { return splats->CheckEnd(); });
    splats->Release();
}

// ---- Small things

void MG120_koneru::show(const MG120_MOVE& move, float from, float speed)
{
    // All three get the same start and speed, which keeps the hands on the dough. At speed 0 the
    // start alone decides the pose, and so knead lets the finger lead it.
    const auto play = [&](Ref<Animator> animator, std::string_view state) {
        animator->setSpeed(speed);
        animator->play(state, -1, 0, from);
    };
    play(m_clsAnimator, move.dough);
    play(m_clsHandAnimatorL, move.left);
    play(m_clsHandAnimatorR, move.right);
}

void MG120_koneru::openHands(float distance)
{
    constexpr float SECONDS = 0.3f;

    // The hands mirror each other about the middle: 0 closes them on the dough, and a larger
    // distance draws them apart. Height and depth stay as they are.
    moveTo(HandObjL, {distance, KEEP, KEEP}, SECONDS, Ease::SINE_OUT);
    moveTo(HandObjR, {-distance, KEEP, KEEP}, SECONDS, Ease::SINE_OUT);
}

// It hits the board.
void MG120_koneru::bang()
{
    constexpr float FADE = 0.2f;

    const vec3 place = IngredObj->worldPosition();
    puff();
    EF_shock_07_00::Entry(object, eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_shock_07_00), place, vec3(0), true);
    EF_shock_07_01::Entry(object, eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_shock_07_01), place, vec3(0), FADE, true);
    SoundManager::playSEone(SE::SE_PAN_KIJI_TATAKU);
    // Runs by itself, as the mark stays longer than the blow.
    run(this, mark());
}

// It stays on the board for a while.
Routine MG120_koneru::mark()
{
    constexpr float FADE_IN_FRAME = 20, FADE_OUT_FRAME = 50;

    // Belongs to the board and not to the dough, so it stays where the blow fell when the dough is
    // lifted again.
    const Ref<Object> hit = copy(HitEffect, OBJ_BOARD);
    hit->setWorldPosition(IngredObj->worldPosition());
    task_CellFade::EntryTask_Kill(hit, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, FADE_IN_FRAME);
    // It has grown to its full size before it begins to fade.
    co_await frames(FADE_IN_FRAME);
    task_CellFade::EntryTask_Kill(hit, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, FADE_OUT_FRAME, 1, 1, 0, true, true);
}

void MG120_koneru::puff()
{
    // Takes the place at this moment, so it must be called when the dough is where the puff should
    // be.
    eff_PT_Common::Entry(m_ResEXP, _eEFF_PT_COMMON_DEF::_EXPLOSION_00_00, _eEFF_PT_COMMON_PAT::_DEFAULT, {}, IngredObj->worldPosition());
}
