/*
 * Takes one cod apart in fixed stages: head and tail are sawn off, the upper fillet is cut free
 * from both sides and pulled away, then the bone, and both fillets are laid out. A stage first
 * moves the camera, then lets the finger drive animation, knife and sound. play() raises s_Result
 * on the way, and ResultSet() hands over what it has reached. Head, tail, upper fillet and bone
 * leave the fish once they are loose, so later turns do not carry them along.
 */
#include "game/MG/MG521/MG521_Tara.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/flashCut.hpp"
#include "game/MG/Common/potSplash.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/takeOff.hpp"
#include "game/MG/Common/wetDrops.hpp"
#include "game/MG/MG521/MG521_00.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG521_Tara, inherited<MG_RoutineMain>, SLIDE, SLIDE_MOD, SLIDE_MOD_Y, HEAD_CUT_NUM, CUT_NUM, filled(CUT_MOVE_LENGTH, 4),
        CUT_CAMERA_MOD, TURN_IN_PARTS, CUT_FRAME, TURN_FRAME, OFF_FRAME, CAMERA_FRAME, KNIFE_SECONDS, HOP_FRAME, END_FRAME, HEAD_CAMERA,
        TAIL_CAMERA, FRONT_CAMERA, BACK_CAMERA, TURN_CAMERA, END_CAMERA, c_vec3ItemPosition, p_Obj, MANAITA, p_Tool, p_Pot, p_Done,
        filled(p_End), m_FaseKira);

void MG521_Tara::InitSet()
{
    s_Model = copy(p_Obj, m_objMainParent);
    s_Model->object->setActive(false);
    p_Tool->need<tool_hotyo_00>()->Set_Hand(false);
    claimItem(foodItem(0), {}, c_vec3ItemPosition);
    claimItem("MENU_GameSelect_Manaita00", {MANAITA}, MANAITA->worldPosition());
}

Routine MG521_Tara::opening() { return flopIn(s_Model->object); }

Routine MG521_Tara::play()
{
    using enum MG521_ANIM;
    using enum MG521_LOCATOR;

    co_await sawOff(HEAD, s_Model->head, HEAD_CAMERA);
    // One level for each milestone: BAD with the head off, NORMAL with the upper fillet, GOOD with
    // the bone.
    s_Result = MINIGAMESCORE::BAD;
    co_await sawOff(TAIL, s_Model->tail, TAIL_CAMERA);

    co_await cutAlong(FRONT_TOP, FRONT_CAMERA);
    co_await turnFish();
    co_await cutAlong(BACK_TOP, BACK_CAMERA);
    co_await pullOff(TOP_OFF, TOP, SE::SE_KARAMUKI_EBI_UGOKASU);
    s_Result = MINIGAMESCORE::NORMAL;
    m_FaseKira->EntryPTLightEx(s_Model->object);
    // Now a child of the main parent, so the second turnFish() leaves it lying. layOut() needs it
    // again.
    s_Upper = takeOff(s_Model->top, m_objMainParent);
    hop(s_Upper, p_Done);

    co_await cutAlong(BACK_BOTTOM, BACK_CAMERA);
    co_await turnFish();
    co_await cutAlong(FRONT_BOTTOM, BACK_CAMERA);
    co_await pullOff(BONE_OFF, BONE, SE::SE_JYOUCHU_COUNT_START);    // a marimba
    s_Result = MINIGAMESCORE::GOOD;
    run(this, intoPot(s_Model->bone));
    co_await layOut();
}

// As far as it came: there is neither a quota row nor a gauge.
void MG521_Tara::ResultSet() { _GameMainCommon::GameResult(s_Result); }

// ---- The stages

// The blade follows the finger to and fro, and sinks with each bit of its way. What counts is each stroke from end to end.
Routine MG521_Tara::sawOff(MG521_LOCATOR locator, Ref<Object> part, MOVE_CAMERA_PARA camera)
{
    constexpr float HIGHER = 0.4f;

    const Ref<Object> spot  = s_Model->getLocator(locator);
    const vec3        above = m_objMainParent->toLocal(spot->worldPosition());
    bringKnife(above, vec3(0));
    co_await lookAt(camera);
    SoundManager::playSEone(SE::SE_SASAGAKI);

    const auto grip = MG_Grip::Entry(spot, MG_LINE_PAT_SLIDE, 90, SLIDE);
    grip->holdBy(p_Tool);
    grip->holdBy(s_Model->object);
    grip->setBent(1, -1);
    float way = 0, last = 0;
    int   ends = 0;
    co_await playerTo([&] {
        const float now = SLIDE * grip->lean();
        // Way in both directions adds up: from 10 to -5 is 15 more. last follows even when the
        // finger is off, so taking hold again does not count the way in between.
        if (grip->isHeld()) way += std::abs(now - last);
        last             = now;
        // The blade sinks with the way sawn, but no lower than the fish's own position. This is
        // for show: the part comes off by the count of ends, however deep the blade is.
        p_Tool->position = {above.x, std::max(above.y - SLIDE_MOD_Y * SLIDE_MOD * way, s_Model->object->position.y), -SLIDE_MOD * now};
        if (std::exchange(ends, grip->bends()) != ends)
            SoundManager::playSEOnePitch(SE::SE_SLIDE_GIRI_SLIDE, 1 + HIGHER * float(ends) / float(HEAD_CUT_NUM));
        // The first end is reached from the middle, and each later one closes a full stroke, so it
        // takes one more than HEAD_CUT_NUM.
        return ends > HEAD_CUT_NUM;
    });
    grip->Release();

    SoundManager::playSEone(SE::SE_SLIDE_GIRI_END);
    flashCut(spot);
    wetDrops(spot);
    m_FaseKira->EntryPTLightEx(spot);
    run(this, intoPot(part));
    takeKnifeAway();
}

// The sound climbs with what goes on, note by note.
static void climb(SE se, float share, size_t& note)
{
    constexpr float SCALE[] = {1, 9 / 8.f, 5 / 4.f, 4 / 3.f, 3 / 2.f, 5 / 3.f, 15 / 8.f, 2};
    // Note 0 sounds at an eighth of the way, note 7 at the end. share must not go past 1: the
    // index stays inside because a ninth note would need 9/8. One call plays one note at most.
    if (share * std::size(SCALE) >= float(note + 1)) SoundManager::playSEOnePitch(se, SCALE[note++]);
}

Routine MG521_Tara::cutAlong(MG521_ANIM animation, MOVE_CAMERA_PARA camera)
{
    constexpr vec3 LYING{0, 0, 90}, BESIDE_THE_TAIL{-12, 3, 5};

    const vec3  start = s_Model->object->position + BESIDE_THE_TAIL;
    // Only the four cutting animations have a length here; TOP_OFF and BONE_OFF come after them in
    // the enum.
    const float way   = CUT_MOVE_LENGTH.at(int(animation));
    bringKnife(start, LYING);
    co_await lookAt(camera);
    SoundManager::playSEone(SE::SE_KYOTSU_KUSHI_SASU);
    springBack(s_Model->object, s_Model->object->scale * vec3(0.94f, 1.05f, 1), s_Model->object->scale);    // it goes in
    const Ref<Object> blade = p_Tool->need<tool_hotyo_00>()->Get_Locater(eTOOL_HOTYO_00_LOCATER::CENTER);
    size_t            note  = 0;
    for (int number = 0; number < CUT_NUM; ++number) {
        co_await pullThrough(
            gripToTheLeft(blade), CUT_FRAME,
            [&](float share) {
                // Knife, animation and sound share one measure over all cuts: if CUT_NUM is 4, the
                // middle of the third cut is 2.5 / 4 = 0.625.
                const float cut    = (float(number) + share) / float(CUT_NUM);
                p_Tool->position.x = start.x + way * cut;
                s_Model->play(animation, cut);
                climb(SE::SE_SLIDE_GIRI_SLIDE, cut, note);
            },
            [&] {
                // camera is this routine's own copy, so the shifts add up from cut to cut and the
                // view that was passed in stays unchanged.
                camera.m_Vec3Pos.x += CUT_CAMERA_MOD * way / float(CUT_NUM);
                ktMoveCamera::Entry_Kill(p_Camera, camera, CAMERA_FRAME);
            });
    }
    SoundManager::playSEone(SE::SE_BUNNKATSU_GIRI_YAWARAKAIMONO);
    m_FaseKira->EntryPTLightEx(blade);
    takeKnifeAway();
}

// It follows the finger a little, and after three quarters of a circle it turns round.
Routine MG521_Tara::turnFish()
{
    constexpr float HALF_TURN = 180, FOLLOWS = 0.25f, TOUCHED = 500;

    co_await lookAt(TURN_CAMERA);

    const Ref<Object> fish   = s_Model->object;
    const float       before = fish->angles.y;
    float             turned = 0;
    const auto        roll   = ktTouchCheck_Roll::SetTask_Model(object, fish, TOUCHED, false);
    roll->ktSetRollCommandRecordFlag(TURN_IN_PARTS);
    roll->ktSetRollCommandYaji_Object(object->parent(), MG_Line::Load(MG_LINE_PAT_ROLL));
    co_await playerTo([&] {
        if (roll->kt_CheckRollCommand()) return true;
        // A quarter of the finger's turn: 120 degrees of it move the fish by 30.
        turned         = FOLLOWS * roll->GetCommandAllRot();
        fish->angles.y = before + turned;
        return false;
    });
    roll->ktReleaseRollCommandTask();
    SoundManager::playSEone(SE::SE_MARUKUMAGERU);

    // Goes on the way the finger went: from -60 to -180, from 60 to 180.
    const float round = std::copysign(HALF_TURN, turned);
    for (float count = 0; !countTo(count, TURN_FRAME); co_await nextFrame())
        fish->angles.y = before + glm::mix(turned, round, count / TURN_FRAME);
    // Sets the exact half turn whatever the last step of the loop came to, as the next turn starts
    // from this angle.
    fish->angles.y = before + round;
    springBack(fish, fish->scale * SQUASHED, fish->scale);
    m_FaseKira->EntryPTLightEx(fish);
}

Routine MG521_Tara::pullOff(MG521_ANIM animation, MG521_LOCATOR locator, SE se)
{
    co_await lookAt(TURN_CAMERA);

    size_t note = 0;
    co_await pullThrough(gripToTheLeft(s_Model->getLocator(locator)), OFF_FRAME, [&](float share) {
        s_Model->play(animation, share);
        climb(se, share, note);
    });
    SoundManager::playSEone(SE::SE_SURIOROSU1);
}

// Both fillets lie side by side.
Routine MG521_Tara::layOut()
{
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA, HOP_FRAME);
    hop(s_Upper, p_End.front());
    // The lower fillet stays on the fish through all the cuts and comes off only here.
    hop(takeOff(s_Model->bottom, m_objMainParent), p_End.back());
    co_await frames(HOP_FRAME);
    sparkle(200, 200);
    co_await frames(END_FRAME);
}

Ref<MG_Grip> MG521_Tara::gripToTheLeft(Ref<Object> spot)
{
    const auto grip = MG_Grip::Entry(spot, MG_LINE_PAT_YAJI_S, 180);
    grip->holdBy(p_Tool);
    grip->holdBy(s_Model->object);
    return grip;
}

Routine MG521_Tara::lookAt(MOVE_CAMERA_PARA view)
{
    ktMoveCamera::Entry_Kill(p_Camera, view, CAMERA_FRAME);
    // As long as the camera's move, so a stage begins when the view has settled.
    co_await frames(CAMERA_FRAME);
}

// Starts the move and returns at once. It has to be over before the stage sets the knife's
// position itself, so KNIFE_SECONDS must fit into the wait of lookAt().
void MG521_Tara::bringKnife(vec3 place, vec3 angles)
{
    p_Tool->setActive(true);
    p_Tool->angles = angles;
    moveTo(p_Tool, place, KNIFE_SECONDS, Ease::SINE_OUT);
}

void MG521_Tara::takeKnifeAway()
{
    constexpr vec3 AWAY{-44, 8, 20};

    // The knife stays active and only waits aside, so the next bringKnife() moves it in from
    // there.
    moveTo(p_Tool, AWAY, KNIFE_SECONDS, Ease::SINE_IN);
}

// ---- What came off

Routine MG521_Tara::intoPot(Ref<Object> part)
{
    constexpr float HEIGHT = 14, SMALL = 0.6f;

    // Taken off before the flight, so a turn of the fish cannot carry it along; it is destroyed
    // once the jump is over.
    const Ref<Object> piece = takeOff(part, m_objMainParent);
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    const auto flight = task_ModelCircleJump::Entry(piece, p_Pot->position, HEIGHT, HOP_FRAME);
    flight->SetScale(piece->scale * SMALL);
    co_await until([flight] { return flight->IsEnd(); });
    destroy(piece);
    potSplash(m_objMainParent, p_Pot->position, eEFF_SIBUKI_COLOR::OYU);
}

void MG521_Tara::hop(Ref<Object> fillet, Ref<Object> place)
{
    constexpr float HEIGHT = 3;

    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    const auto jump = task_ModelCircleJump::Entry(fillet, place->position, HEIGHT, HOP_FRAME, eCIRCLE_JUMP_DIR_U_Y, true);
    // The place gives angle and size as well as position, so the scene decides how a fillet lies.
    jump->SetRotate(place->angles);
    jump->SetScale(place->scale);
}
