/*
 * Runs a game in which one swipe rolls up the sheet on a tray, again and again until CLEAR_MAX
 * rolls are made. The speed of the swipe, kept in s_NgFlag, sends play to rollUp or to tear;
 * either one plays its clip to the end and then puts a finished model in the sheet's place. The
 * sheet and both hands are always posed together through show. A good roll flies to the pile in
 * its own routine, m_piling, while the next sheet already comes in, and play waits for both before
 * it asks for another swipe.
 */
#include "game/MG/MG126/MG126_Maku.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/Hand_Common.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/takeOff.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktGesture.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_IngredIn.hpp"

#include <algorithm>

CONTENT(MG126_Maku, inherited<MG_RoutineMain>, HAND_IN_CNT, OK_CAMERA_CNT, NG_CAMERA_CNT, EFFECT_WAIT_CNT, END_WAIT_CNT, LAST_MOVE_ANIM_CNT,
        DIV_Y_LAST_JUNP, HAND_START_POS, FINGER_LENGTH, FINGER_MAX, PILED_SIZE, HAND_ASIDE, BASE_CAMERA_DATA, OK_CAMERA_DATA,
        NG_CAMERA_DATA, END_CAMERA_DATA, p_IngredData, p_IngredAfterData, p_IngredNGData, p_Bat, p_HandL, p_HandR, filled(p_PilePlaces),
        p_Climber, p_EffectTask);

static constexpr float UP = 90;

// ---- Setting up

static void giveMoves(Ref<Object> hand, eZEFA_HAND_ANIM_NO moves)
{
    hand->getBelow<Animator>()->use(Hand_AnimData::GetAnimController(Hand_Common::LoadAnim(moves)));
}

void MG126_Maku::InitSet()
{
    // Both hands need their moves before SetKiji, since that already poses them through show.
    giveMoves(p_HandL, eZEFA_HAND_ANIM_NO::hand_02_MG126_01);
    giveMoves(p_HandR, eZEFA_HAND_ANIM_NO::hand_01_MG126_01);
    p_HandL->position = p_HandR->position = HAND_START_POS;
    ktGesture::EntryGesture();
    loadGuide(MG_LINE_PAT_SPEED);
    SetKiji();
    // This needs the sheet that SetKiji has just made.
    claimItem(foodItem(zefaGameInfo::MG_GET_GAMEPARANUM()), {m_objSheet, p_Bat}, p_Bat->worldPosition());
    setQuota(CLEAR_MAX);
}

void MG126_Maku::SetKiji()
{
    // The sheet shares the tray's parent and position; replaceSheet counts on that when it works
    // out where the roll lies.
    m_objSheet = copy(p_IngredData, p_Bat->parent(), p_Bat->position);
    s_NgFlag   = false;
    show(OK, 0, 0);
}

Routine MG126_Maku::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    takeHold();
    co_await frames(HAND_IN_CNT);
}

// ---- Play

Routine MG126_Maku::play()
{
    while (s_ClearNum < CLEAR_MAX) {
        co_await waitForSwipe();
        if (s_NgFlag) co_await tear();
        else co_await rollUp();
        // A torn sheet leaves s_ClearNum as it was, so a new one follows it; after the last good
        // roll none is brought.
        if (s_ClearNum < CLEAR_MAX) co_await bringSheet();
        // The count goes up before a roll takes off, so without this wait the loop could end with
        // the last one still in the air.
        co_await until([this] { return !m_piling; });
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, OK_CAMERA_CNT);
    co_await frames(OK_CAMERA_CNT);
    for (const Ref<Object>& place : p_PilePlaces) springBack(place, SWOLLEN);
    sparkle();
    co_await frames(END_WAIT_CNT);
}

Routine MG126_Maku::bringSheet()
{
    SetKiji();
    takeHold();
    ktMoveCamera::Entry_Kill(p_Camera, BASE_CAMERA_DATA, ktMoveCamera::MOVE_FRAME_DEF);
    const auto drop = task_IngredIn::Entry(m_objSheet);
    co_await until([drop] { return drop->isEnd(); });
    drop->Release();
}

void MG126_Maku::stopPlay()
{
    // The member is emptied before the release, so a second call finds nothing to release.
    // waitForSwipe calls this after each swipe.
    if (s_LineCommand) std::exchange(s_LineCommand, {})->ktReleaseLineCommandTask();
    s_YajiData->Change(INST_OUT);
}

// The edge already follows the finger while nobody knows yet what it wants.
Routine MG126_Maku::waitForSwipe()
{
    s_LineCommand = ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_Model(m_objSheet->need("CommandObj"), UP, false);
    s_LineCommand->ktSetLineCommandYaji(s_YajiData);
    s_LineCommand->SetStartSpdCheck();
    co_await playerTo([this] {
        m_fRolled = followFinger();
        // With speed 0 the clip stands still at the share that the finger has reached, set anew
        // each time this is asked.
        show(OK, m_fRolled, 0);
        return s_LineCommand->ktCheckLineCommand() == SPD_LINE_MOVE_FLAG_COMMAND;
    });
    // The speed has to be read before stopPlay, which gives the line command up.
    s_NgFlag = s_LineCommand->GetCommandSpd() == eTPSPEED::MAX;
    stopPlay();
}

// The share of the roll that the finger has pulled so far, towards smaller z. With a length of 40,
// a way of 4 gives 0.1, and a way of 20 would give 0.5 but is held at 0.2; a pull the other way
// gives 0.
float MG126_Maku::followFinger()
{
    const float z = touchedAt(p_Bat->worldPosition()).z;
    // As long as nothing touches, the start moves along, so the share stays 0 until a real pull
    // begins.
    if (ktInput::IsTpDatJust(0) || s_LineCommand->ktCheckLineCommand() == SPD_LINE_MOVE_FLAG_NO_TOUCH) m_fFingerStart = z;
    return std::clamp((m_fFingerStart - z) / FINGER_LENGTH, 0.f, FINGER_MAX);
}

Routine MG126_Maku::rollUp()
{
    const auto animator = m_objSheet->need<Animator>();
    // It goes on from where the finger left the edge, so the sheet doesn't jump back.
    show(OK, m_fRolled, 1);
    SoundManager::playSEOnePitch(SE::SE_MOYACHI_CHIGIRI_UGOKASU, _GameMainCommon::climb());
    ktMoveCamera::Entry_Kill(p_Camera, OK_CAMERA_DATA, OK_CAMERA_CNT);
    co_await until([animator] { return animator->hasEnded(); });

    // Only after the clip has ended, as this destroys the sheet together with its animator.
    const Ref<Object> roll = replaceSheet(p_IngredAfterData);
    springBack(roll, SQUASHED);
    p_EffectTask->EntryPTLightEx(roll);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    letGo();
    co_await frames(EFFECT_WAIT_CNT);
    // The pile gets the old count, 0 for the first roll, while the new count stands at once for
    // play to see. The flight isn't awaited here, so the next sheet can come meanwhile.
    m_piling = run(this, pile(roll, s_ClearNum++));
}

// Like wood for the winter. Somebody has waited for the view from there.
Routine MG126_Maku::pile(Ref<Object> roll, int number)
{
    constexpr float CLIMBS = 12, CLIMB_FRAMES = 20, ON_TOP = 5.7f;

    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    const Ref<Object> place = inTurn(p_PilePlaces, number);
    co_await hopInto(roll, place, DIV_Y_LAST_JUNP, LAST_MOVE_ANIM_CNT, vec3(0), PILED_SIZE);
    // The climber sets off once the roll has landed, and nobody waits for it. Its own scale is
    // passed on, so it keeps its size.
    run(this, hopInto(p_Climber, place, CLIMBS, CLIMB_FRAMES, {0, ON_TOP, 0}, p_Climber->scale.x));
    MG_Count::plusMgCnt();
    markRight(roll, {150, 0});
}

Routine MG126_Maku::tear()
{
    const auto animator = m_objSheet->need<Animator>();
    // The slipping clip is another one, so it starts at its beginning and not at m_fRolled.
    show(NG, 0, 1);
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    ktMoveCamera::Entry_Kill(p_Camera, NG_CAMERA_DATA, NG_CAMERA_CNT);
    co_await until([animator] { return animator->hasEnded(); });

    const Ref<Object> broken = replaceSheet(p_IngredNGData);
    springBack(broken, SQUASHED);
    SoundManager::playSEone(SE::SE_PAN_KIJI_TATAKU);
    markMishap(broken);
    springBack(p_Climber, p_Climber->scale * vec3(0.8f, 1.6f, 0.8f), p_Climber->scale);    // it starts
    letGo();
    co_await frames(END_WAIT_CNT);
    SoundManager::playSEone(SE::SE_JYOUCHU_CANCEL);
    throwAway(broken);
}

// ---- Small things

Ref<Object> MG126_Maku::replaceSheet(Template<> with)
{
    // The roll has moved along z inside the sheet. Its place is read before the sheet is
    // destroyed, so that the new model appears just where the roll came to rest.
    const Ref<Object> rolled = m_objSheet->need("roll");
    const Ref<Object> after  = copy(with, p_Bat->parent(), p_Bat->position + vec3(0, 0, rolled->position.z));
    destroy(m_objSheet);
    return after;
}

void MG126_Maku::takeHold() { moveHands(p_Bat->position); }
void MG126_Maku::letGo() { moveHands(HAND_START_POS); }

void MG126_Maku::moveHands(vec3 place)
{
    // The constant counts frames, but moveTo wants seconds.
    const float seconds = HAND_IN_CNT / ktSysDef::_FPS_UPDATE;
    p_HandL->setActive(true);
    p_HandR->setActive(true);
    // Each hand is moved out by HAND_ASIDE, so 3 puts them 6 further apart; the left one is on the
    // side of greater x.
    moveTo(p_HandL, place + vec3(HAND_ASIDE, 0, 0), seconds, Ease::SINE_OUT);
    moveTo(p_HandR, place - vec3(HAND_ASIDE, 0, 0), seconds, Ease::SINE_OUT);
}

// Puts the sheet and both hands at the same share of matching clips and at the same speed, which
// keeps the hands on the edge they roll. A speed of 0 holds the pose, 1 lets it run.
void MG126_Maku::show(MG126_ANIM_ move, float from, float speed)
{
    const auto play = [&](Ref<Object> who, const char* rolls, const char* slips) {
        const auto animator = who->getBelow<Animator>();
        animator->setSpeed(speed);
        animator->play(move == OK ? rolls : slips, -1, 0, from);
    };
    play(m_objSheet, "MG126_00_00__a00", "MG126_00_00__a01");
    play(p_HandL, "hand_02_MG126_01__a00", "hand_02_MG126_01__a01");
    play(p_HandR, "hand_01_MG126_01__a00", "hand_01_MG126_01__a01");
}
