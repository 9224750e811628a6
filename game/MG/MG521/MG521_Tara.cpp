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

CONTENT(MG521_Tara, inherited<MG_RoutineMain>, SLIDE, HEAD_CUT_NUM, CUT_LENGTH, OFF_LENGTH, CUT_MOVE_LENGTH, CAMERA_FRAME, KNIFE_SECONDS,
        HOP_FRAME, END_FRAME, HEAD_CAMERA, TAIL_CAMERA, CUT_CAMERA, TURN_CAMERA, END_CAMERA, c_vec3ItemPosition, p_Obj, MANAITA, p_Tool,
        p_Pot, p_Done, filled(p_End), m_FaseKira);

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
    s_Result = MINIGAMESCORE::BAD;
    co_await sawOff(TAIL, s_Model->tail, TAIL_CAMERA);

    co_await cutAlong(FRONT_TOP);
    co_await turnFish();
    co_await cutAlong(BACK_TOP);
    co_await pullOff(TOP_OFF, TOP, SE::SE_KARAMUKI_EBI_UGOKASU);
    s_Result = MINIGAMESCORE::NORMAL;
    m_FaseKira->EntryPTLightEx(s_Model->object);
    s_Upper = takeOff(s_Model->top, m_objMainParent);
    hop(s_Upper, p_Done);

    co_await cutAlong(BACK_BOTTOM);
    co_await turnFish();
    co_await cutAlong(FRONT_BOTTOM);
    co_await pullOff(BONE_OFF, BONE, SE::SE_JYOUCHU_COUNT_START);    // a marimba
    s_Result = MINIGAMESCORE::GOOD;
    run(this, intoPot(s_Model->bone));
    co_await layOut();
}

// As far as it came: there is neither a quota row nor a gauge.
void MG521_Tara::ResultSet() { _GameMainCommon::GameResult(s_Result); }

// ---- The stages

// The blade follows the finger to and fro, and sinks with each bit of its way.
Routine MG521_Tara::sawOff(MG521_LOCATOR locator, Ref<Object> part, MOVE_CAMERA_PARA camera)
{
    constexpr float REACH = 4, HIGHER = 0.4f;

    const Ref<Object> spot  = s_Model->getLocator(locator);
    const vec3        above = m_objMainParent->toLocal(spot->worldPosition());
    bringKnife(above, vec3(0));
    co_await lookAt(camera);
    SoundManager::playSEone(SE::SE_SASAGAKI);

    const auto grip = MG_Grip::Entry(spot, MG_LINE_PAT_SLIDE, 90, SLIDE);
    grip->holdBy(p_Tool);
    grip->holdBy(s_Model->object);
    float sawn = 0, last = 0, side = 0;
    co_await playerTo([&] {
        const float now = grip->lean();
        if (grip->isHeld()) sawn += std::abs(now - last) / 2 / HEAD_CUT_NUM;
        if (now * side < 0) SoundManager::playSEOnePitch(SE::SE_SLIDE_GIRI_SLIDE, 1 + HIGHER * sawn);
        if (now != 0) side = now;    // a finger may pass right through the middle
        last             = now;
        p_Tool->position = {above.x, glm::mix(above.y, s_Model->object->position.y, std::min(sawn, 1.f)), -REACH * now};
        return sawn >= 1;
    });
    grip->Release();

    SoundManager::playSEone(SE::SE_SLIDE_GIRI_END);
    flashCut(spot);
    wetDrops(spot);
    m_FaseKira->EntryPTLightEx(spot);
    run(this, intoPot(part));
    takeKnifeAway();
}

Routine MG521_Tara::cutAlong(MG521_ANIM animation)
{
    constexpr vec3 LYING{0, 0, 90}, OVER_THE_BOARD{0, 3, 5};

    const vec3 fish = s_Model->object->position + OVER_THE_BOARD;
    bringKnife(fish + vec3(CUT_MOVE_LENGTH.x, 0, 0), LYING);
    co_await lookAt(CUT_CAMERA);
    SoundManager::playSEone(SE::SE_KYOTSU_KUSHI_SASU);
    springBack(s_Model->object, s_Model->object->scale * vec3(0.94f, 1.05f, 1), s_Model->object->scale);    // it goes in
    const Ref<Object> blade = p_Tool->need<tool_hotyo_00>()->Get_Locater(eTOOL_HOTYO_00_LOCATER::CENTER);
    co_await lead(blade, CUT_LENGTH, SE::SE_SLIDE_GIRI_SLIDE, {this, [this, animation, fish](float cut) {
                                                                   p_Tool->position.x =
                                                                       fish.x + glm::mix(CUT_MOVE_LENGTH.x, CUT_MOVE_LENGTH.y, cut);
                                                                   s_Model->play(animation, cut);
                                                               }});
    SoundManager::playSEone(SE::SE_BUNNKATSU_GIRI_YAWARAKAIMONO);
    m_FaseKira->EntryPTLightEx(blade);
    takeKnifeAway();
}

// By half a turn, with the finger.
Routine MG521_Tara::turnFish()
{
    constexpr float HALF_TURN = 180, TOUCHED = 500;

    co_await lookAt(TURN_CAMERA);

    const Ref<Object> fish   = s_Model->object;
    const float       before = fish->angles.y;
    const auto        roll   = ktTouchCheck_Roll::SetTask_Model(object, fish, TOUCHED, false);
    roll->ktSetRollCheckMoveAngle(HALF_TURN);
    roll->ktSetRollCommandRecordFlag(true);
    roll->ktSetRollCommandYaji_Object(object->parent(), MG_Line::Load(MG_LINE_PAT_ROLL));
    co_await playerTo([&] {
        const bool isTurned = roll->kt_CheckRollCommand();
        fish->angles.y      = before + (isTurned ? HALF_TURN : roll->GetCommandAllRot());
        return isTurned;
    });
    roll->ktReleaseRollCommandTask();
    SoundManager::playSEone(SE::SE_MARUKUMAGERU);
    springBack(fish, fish->scale * SQUASHED, fish->scale);
    m_FaseKira->EntryPTLightEx(fish);
}

Routine MG521_Tara::pullOff(MG521_ANIM animation, MG521_LOCATOR locator, SE se)
{
    co_await lead(s_Model->getLocator(locator), OFF_LENGTH, se, {this, [this, animation](float off) { s_Model->play(animation, off); }});
    SoundManager::playSEone(SE::SE_SURIOROSU1);
}

// Both fillets lie side by side.
Routine MG521_Tara::layOut()
{
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA, HOP_FRAME);
    hop(s_Upper, p_End.front());
    hop(takeOff(s_Model->bottom, m_objMainParent), p_End.back());
    co_await frames(HOP_FRAME);
    sparkle();
    co_await frames(END_FRAME);
}

Routine MG521_Tara::lead(Ref<Object> spot, float length, SE se, Call<void(float)> follow)
{
    constexpr float SCALE[] = {1, 9 / 8.f, 5 / 4.f, 4 / 3.f, 3 / 2.f, 5 / 3.f, 15 / 8.f, 2};

    const auto grip = MG_Grip::Entry(spot, MG_LINE_PAT_YAJI_S, 180, length);
    grip->holdBy(p_Tool);
    grip->holdBy(s_Model->object);
    size_t note = 0;
    co_await playerTo([&] {
        follow(grip->pulled());
        if (grip->tugs(1.f / std::size(SCALE))) SoundManager::playSEOnePitch(se, SCALE[note++]);
        return grip->pulled() == 1;
    });
    grip->Release();
}

Routine MG521_Tara::lookAt(MOVE_CAMERA_PARA view)
{
    ktMoveCamera::Entry_Kill(p_Camera, view, CAMERA_FRAME);
    co_await frames(CAMERA_FRAME);
}

void MG521_Tara::bringKnife(vec3 place, vec3 angles)
{
    p_Tool->setActive(true);
    p_Tool->angles = angles;
    moveTo(p_Tool, place, KNIFE_SECONDS, Ease::SINE_OUT);
}

void MG521_Tara::takeKnifeAway()
{
    constexpr vec3 AWAY{-44, 8, 20};

    moveTo(p_Tool, AWAY, KNIFE_SECONDS, Ease::SINE_IN);
}

// ---- What came off

Routine MG521_Tara::intoPot(Ref<Object> part)
{
    constexpr float HEIGHT = 14, SMALL = 0.6f;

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
    jump->SetRotate(place->angles);
    jump->SetScale(place->scale);
}
