/*
 * Takes the player through three strokes for door, tray and door again, and then through stopping
 * a needle on a dial. play runs these steps in order; stopNeedle leaves its verdict in m_eStop,
 * and BAD_LOW repeats the dial with a slower needle. Any other verdict fixes s_Result before the
 * baking, which only shows it: bake and serve for done food, bake to burnt and burst for BAD_OVER.
 * s_LineCommand is set only during a stroke, so stopPlay can drop one that is cut off.
 */
#include "game/MG/MG078/MG078_Oven.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Clock.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Smoke_00.hpp"
#include "game/Common/tool/tool_oven_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/MG078/MG078_00.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/kitchen/zefaOvenMeter.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG078_Oven, inherited<MG_RoutineMain>, FirstTime, DOOR_SPEED, ENTRY_TIME, ENTER_TIME, DOWN_TIME, ENTER_WAIT_TIME, BURN_SPEED,
        BURN_TIME, STOP_WAIT_TIME, KIRA_TIME, END_WAIT_TIME, CAMERA_MOVE_CNT, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS, c_vec3ItemPosition, WAIT_POS,
        OpenCamera, EnterCamera, WaitCloseCamera, CloseCamera, BurningCamera, ServeCamera, filled(p_Obj), filled(AreaRot, 8), m_pOven,
        m_pCupboard, m_pTray, m_HandleLocator, m_TrayLocator, m_Smoke);

// ---- Setting up

void MG078_Oven::InitSet()
{
    constexpr float AREA = 25;    // a quarter of this is the sector's share of the dial

    // Also the index into AreaRot, which needs an entry for each food in p_Obj.
    m_iVariant        = variant(int(p_Obj.size()) - 1);
    // Widens the sector and slows the needle together: on easy a round takes 8 seconds instead of
    // 4 and the sector is twice as wide, so the needle stays in it four times as long.
    const float width = byRank(2.f, 1.2f, 1.f);
    s_MeterFrame      = FirstTime * width;
    s_OvenMeter       = zefaOvenMeter::EntryOvenMeter(m_objMainParent2D, s_MeterFrame, 0, 0, 0, width * AREA, AreaRot[m_iVariant]);
    m_LineARROW       = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_YAJI_S));

    m_pTray->setActive(false);
    claimItem(foodItem(m_iVariant), {}, c_vec3ItemPosition);
    claimItem("MENU_GameSelect_oven_00", {m_pOven->object, m_pCupboard}, m_pOven->object->worldPosition());
}

// ---- Play

Routine MG078_Oven::play()
{
    using enum ZEFA_OVEN_METER_RESULT;

    co_await openDoor();
    co_await pushTray();
    co_await closeDoor();

    // From here a game that the time cuts short is BAD, no longer BAD_ZERO, and stopPlay takes BAD
    // as the sign to fade the dial out.
    s_Result = MINIGAMESCORE::BAD;
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_FADE_IN);
    s_OvenMeter->fadeIn();
    co_await stopNeedle();
    while (m_eStop == BAD_LOW) {
        co_await tryAgain();
        co_await stopNeedle();
    }
    // isWaitingForPlayer now turns false, so the time can no longer end the game during the
    // baking.
    m_bEndFunc = true;
    // BAD_OVER keeps the BAD from above; what is neither that nor GOOD becomes NORMAL.
    if (m_eStop == GOOD) s_Result = MINIGAMESCORE::GOOD;
    else if (m_eStop != BAD_OVER) s_Result = MINIGAMESCORE::NORMAL;

    co_await seconds(STOP_WAIT_TIME);
    SoundManager::playSEone(m_eStop == BAD_OVER ? SE::SE_CF1_KYOTSU_FADE_OUT : SE::MENU_WIPE_IN);
    s_OvenMeter->fadeOut();
    if (m_eStop == BAD_OVER) {
        zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
        co_await bake(2);
        burst();
    } else {
        co_await bake(1);
        co_await serve();
    }
    co_await seconds(KIRA_TIME + END_WAIT_TIME);
}

void MG078_Oven::stopPlay()
{
    // The exchange empties the reference, so the task is not released twice.
    if (s_LineCommand) std::exchange(s_LineCommand, {})->ktReleaseLineCommandTask();
    m_LineARROW->Change(INST_OUT);
    if (s_Result == MINIGAMESCORE::BAD) s_OvenMeter->fadeOut();
}

void MG078_Oven::ResultSet() { _GameMainCommon::GameResult(s_Result); }

// ---- The tray goes in

// A stroke that breaks off may be tried again.
Routine MG078_Oven::stroke(Ref<Object> from, vec3 turn, float angle)
{
    m_LineARROW->Line360Wait_MdlPosOfs_3D(from, vec3(0), MG_LINE_PAT_YAJI_S, turn, false, {}, false);
    s_LineCommand = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, from, angle, false);
    s_LineCommand->ktPassLineCommandYaji(m_LineARROW);
    co_await playerTo([this] {
        if (s_LineCommand->ktCheckLineCommand() == LINE_MOVE_FLAG_JUST_RELEASE) s_LineCommand->ktCheckLineRestart();
        return s_LineCommand->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND;
    });
    std::exchange(s_LineCommand, {})->ktReleaseLineCommandTask();
    m_LineARROW->Change(INST_OUT);
}

Routine MG078_Oven::lookAt(MOVE_CAMERA_PARA view)
{
    ktMoveCamera::Entry_Kill(p_Camera, view, CAMERA_MOVE_CNT);
    co_await frames(CAMERA_MOVE_CNT);
}

Routine MG078_Oven::openDoor()
{
    co_await stroke(m_HandleLocator, {20, 0, 0}, 270);
    m_pOven->SetOpenAnim(DOOR_SPEED);
    co_await lookAt(OpenCamera);
}

Routine MG078_Oven::pushTray()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    s_IngredAnim      = copy(p_Obj[m_iVariant], m_pTray);
    m_pTray->position = WAIT_POS - vec3(0, 40, 0);
    m_pTray->setActive(true);
    moveTo(m_pTray, WAIT_POS, ENTRY_TIME, Ease::SINE_OUT);
    SoundManager::playSEone(SE::SE_MARUKUMAGERU);
    co_await seconds(ENTRY_TIME);

    co_await stroke(m_TrayLocator, {330, 180, 0}, 90);
    SoundManager::playSEone(SE::SE_KYOTSU_AJIMI_EAT);
    // Two moves share ENTER_TIME: half a second level at y 5, then half a second down to 0.
    // DOWN_TIME has to stay below ENTER_TIME, or the first gets no time.
    moveTo(m_pTray, {0, WAIT_POS.y, 0}, ENTER_TIME - DOWN_TIME, Ease::SINE_OUT);
    ktMoveCamera::Entry_Kill(p_Camera, EnterCamera, CAMERA_MOVE_CNT);
    co_await seconds(ENTER_TIME - DOWN_TIME);
    moveTo(m_pTray, vec3(0), DOWN_TIME, Ease::SINE_OUT);
    co_await seconds(DOWN_TIME + ENTER_WAIT_TIME);
}

Routine MG078_Oven::closeDoor()
{
    co_await lookAt(WaitCloseCamera);
    co_await stroke(m_HandleLocator, {320, 180, 0}, 90);
    m_pOven->SetCloseAnim(DOOR_SPEED);
    co_await lookAt(CloseCamera);
}

// ---- The dial

Routine MG078_Oven::stopNeedle()
{
    using enum ZEFA_OVEN_METER_STATE;

    // A quick hand starts the needle while the dial still slides in.
    co_await until([this] {
        const ZEFA_OVEN_METER_STATE state = s_OvenMeter->getState();
        return state == EXECUTE || (state == IDLE && !isMoving(s_OvenMeter->object, Movement::PLACE));
    });
    // Opens GetMeter, which gives out the dial only while this is set.
    m_bDial = true;
    // The needle must be seen running first, or a dial that stands still at the start would count
    // as stopped at once.
    co_await playerTo([this] { return !s_OvenMeter->isStop(); });
    co_await playerTo([this] { return s_OvenMeter->isStop(); });
    m_bDial = false;
    m_eStop = s_OvenMeter->getResult();
}

// Short of the sector: the needle comes again, and is slower.
Routine MG078_Oven::tryAgain()
{
    constexpr float FADE = 0.4f;

    const auto mark = markMishap(m_pTray);
    co_await until([mark] { return !mark; });
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_FADE_OUT);
    s_OvenMeter->fadeOut();
    co_await seconds(FADE);
    // A round gets a second longer with each miss, on hard 4, 5, 6, while the sector stays as it
    // is.
    s_OvenMeter->setFrame(++s_MeterFrame);
    s_OvenMeter->setMovePos(0);
    s_OvenMeter->reset();
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_FADE_IN);
    s_OvenMeter->fadeIn();
}

// ---- Baking, and what becomes of it

Routine MG078_Oven::bake(float done)
{
    constexpr vec3 SEAM{0, 21, 18};    // above the door: there the smoke of burning food gets out

    const bool burns    = done > 1;
    const vec3 overFood = m_Smoke->object->position;
    if (burns) m_Smoke->object->position = SEAM;

    ktMoveCamera::Entry_Kill(p_Camera, BurningCamera, CAMERA_MOVE_CNT);
    m_pOven->SetSwitchON(BURN_SPEED);
    SoundManager::playSEone(SE::SE_CREAM_IRERU_ONE);
    for (float time = 0; time < BURN_TIME; time += frameTime()) {
        s_IngredAnim->play(done * time / BURN_TIME);
        // Grows with the thirds of the time: 0, 1, then 2 from about 2.9 seconds on. Power 3 is
        // left for burst.
        if (burns) m_Smoke->SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_BLACK, std::floor(3 * time / BURN_TIME));
        co_await nextFrame();
    }
    // The loop ends short of the full level, so it is set outright.
    s_IngredAnim->play(done);
    // Back over the food, since serve and burst use the smoke there.
    m_Smoke->object->position = overFood;
    SoundManager::stopSE(SE::SE_CREAM_IRERU_ONE, 0.5f);
    SoundManager::playSEOnePitch(SE::SE_JYOUCHU_COUNT_END, 0.8f);
    m_pOven->SetSwitchOFF(3);
}

// The oven hands the tray out by itself.
Routine MG078_Oven::serve()
{
    ktMoveCamera::Entry_Kill(p_Camera, ServeCamera, CAMERA_MOVE_CNT);
    m_pOven->SetOpenAnim(DOOR_SPEED);
    // Half a second at speed 2: the door gets time to open before the tray comes through.
    co_await seconds(1 / DOOR_SPEED);
    moveTo(m_pTray, {0, 3, 30}, ENTRY_TIME, Ease::SINE_OUT);
    m_Smoke->SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_WHITE, 1);
    co_await seconds(ENTRY_TIME);
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
}

// It sneezes: the door flies open, and soot comes out.
void MG078_Oven::burst()
{
    ktMoveCamera::Entry_Kill(p_Camera, ServeCamera, CAMERA_MOVE_CNT);
    // Three times as fast as in serve and without the wait there, so door and tray burst out
    // together.
    m_pOven->SetOpenAnim(3 * DOOR_SPEED);
    SoundManager::playSEone(SE::SE_HANABI_BAKUHATSU);
    m_Smoke->SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_BLACK, 3);
    moveTo(m_pTray, {0, 3, 30}, ENTRY_TIME / 2, Ease::ELASTIC_OUT);
    markMishap(m_pTray);
}
