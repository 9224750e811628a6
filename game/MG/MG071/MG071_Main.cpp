/*
 * Drops three foods into a pot in turn and judges when the strainer is dipped for each. play calls
 * cookOne for a food; a try there starts a new watch, waits for the stroke or the watch's alarm,
 * lifts the food out and judges the frames that were left. Too early sends the food back into the
 * pot, while too late or a third miss gives it up. A stopped watch outlives its try, because serve
 * reads the count again, and the next startWatch releases it. The number of right foods makes the
 * grade.
 */
#include "game/MG/MG071/MG071_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_PotFood.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/Common/potSplash.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG071/MG071_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_TimeWatch.hpp"

CONTENT(MG071_Main, inherited<MG_RoutineMain>, filled(m_resPfbIngreds, 2), m_objNabe, m_objLinkedSuimen, m_objToolReserver, m_objDish,
        m_cmpPotFood, m_cmpSimmer, m_cmpLinkedYaji, m_cmpLinkedAreaKira, m_cmpLinkedSteam, c_Camera_Cmp, c_fFrm_Sink, c_fFrm_Float,
        c_fFrm_Return, c_fWaitEffect, m_bDoneInSight);

// In seconds, by the tries before.
struct Countdown {
    int start, vanish;
};
static constexpr Countdown COUNTDOWNS[MG071_Main::c_iRetryMax] = {{10, 4}, {5, 2}, {5, -1}};

// The watch is its clock.
MG071_Main::MG071_Main() { GameStatusFlag = F_GAME_STATUS_NO_TIMER; }

// ---- Setting up

void MG071_Main::Load()
{
    m_resIngred    = m_resPfbIngreds[variant(int(_MG071_PARA_DEF::_001))];
    m_resTimeWatch = task_TimeWatch::Load();
}

void MG071_Main::InitSet()
{
    // Kept before the strainer first moves, since jumpBack and serve send it back here.
    m_vec3InitPosition = m_objToolReserver->position;
    setQuota(c_iPlayNum);
    claimItem(foodItem(variant(int(_MG071_PARA_DEF::_001))), {}, c_vec3ItemPosition);
    claimItem("MENU_GameSelect_nabe00", {m_objNabe}, c_vec3ToolPosition_pan);
}

// The pot fills, and the first food falls in.
Routine MG071_Main::opening()
{
    task_ModelCircleJump::Entry(m_objLinkedSuimen, c_vec3FloatSuimenPosition, 0, c_fFrm_FloatSuimen, eCIRCLE_JUMP_DIR_U_Y, true);
    m_cmpSimmer->SetPower(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MAXIMUM);
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await dropNext();
}

// ---- Play

Routine MG071_Main::play()
{
    while (true) {
        co_await cookOne();
        // Leaves before the counter goes up, so the last food keeps number 2 and serve finds its
        // place.
        if (m_iPlayCounter + 1 == c_iPlayNum) break;
        // serve goes on beside the next drop. It gets the food as an argument because dropNext
        // puts another into m_cmpIngred, and the counter goes up only afterwards because serve
        // reckons the place on the plate from it.
        run(this, serve(m_cmpIngred));
        ++m_iPlayCounter;
        co_await dropNext();
    }
    ktMoveCamera::Entry_Kill(p_Camera, c_Camera_Cmp, c_fFrm_Serve);
    co_await serve(m_cmpIngred);
    if (MG_Count::getMgCntMaru() > 0) {
        m_cmpLinkedSteam->SetStart();
        m_cmpLinkedAreaKira->SetExecute();
    }
    co_await frames(c_fFrm_LastLook);
}

Routine MG071_Main::dropNext()
{
    constexpr vec3 HIGH{0, 22, 0};

    m_cmpIngred = copy(m_resIngred, m_cmpPotFood->object, HIGH)->need<MG071_Ingred>();
    m_cmpIngred->SetDone(0);
    SoundManager::playSE(SE::SE_KYOTSU_OTOSU_HANNYOU);
    co_await plunge();
}

Routine MG071_Main::plunge()
{
    // The height is relative to the pot's object, so the food has to be its child by now.
    co_await until([this] { return m_cmpIngred->object->position.y < 0.5f; });
    potSplash(m_cmpPotFood->object, vec3(0), eEFF_SIBUKI_COLOR::BOIL_WATER);
}

Routine MG071_Main::cookOne()
{
    for (m_iRetry = 0; m_iRetry < c_iRetryMax;) {
        startWatch();
        co_await playerTo([this] { return isDipped(); });
        // Taken at the moment of the dip: lifting out lasts another 60 frames, which must not
        // count.
        const float count  = m_cmpTimeWatch->GetCount();
        const bool  isLate = m_cmpTimeWatch->IsAssert();
        showDone();
        m_cmpTimeWatch->SetStop();
        m_cmpInput_Line->ktReleaseLineCommandTask();
        m_cmpLinkedYaji->Change(INST_OUT);
        co_await liftOut();

        // With 45 frames left it is right, with 90 too early. A count below zero still passes as
        // long as the watch has not raised its alarm.
        if (!isLate && count <= c_fLimitSafe) {
            praise(count);
            co_await frames(c_fWaitEffect);
            co_return;
        }
        m_iConsecutive = 0;
        ++m_iRetry;
        markWrong(m_cmpIngred->object, c_vec2BesideFood);
        _GameMainCommon::SetBouns(isLate ? eMG_BONUS_PIC_TYPE::_OSOI : eMG_BONUS_PIC_TYPE::_HAYAI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY,
                                  c_vec3AppTextPosition);
        if (isLate) break;
        // After a third early try m_iRetry is 3: the food stays in the strainer, and the loop ends
        // in a miss.
        if (m_iRetry < c_iRetryMax) co_await jumpBack();
    }
    MG_Count::missMgCnt();
    co_await frames(c_fWaitEffect);
}

void MG071_Main::startWatch()
{
    const Countdown& countdown = COUNTDOWNS[m_iRetry];
    // The watch vanishes with so many seconds left. For a first try on hard after two right ones
    // that is 4 + 1 + 2 = 7. The clamp keeps it from -1 to one second under the start, so the
    // third try on easy gets -1, not -2.
    const int        vanish    = countdown.vanish + byRank(-1, 0, 1) + (m_iRetry == 0 ? m_iConsecutive : 0);

    if (m_cmpTimeWatch) m_cmpTimeWatch->Release();
    m_cmpTimeWatch = task_TimeWatch::Entry(m_resTimeWatch, m_objMainParent2D, c_vec3TimePosition, countdown.start,
                                           std::clamp(vanish, -1, countdown.start - 1));
    showDone();

    m_cmpInput_Line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, m_objToolReserver, MG_Line::INST_ROT_LF, false);
    m_cmpInput_Line->ktPassLineCommandYaji(m_cmpLinkedYaji);
}

void MG071_Main::showDone() const
{
    const float count = m_cmpTimeWatch->GetCount();
    // The scale is that of the first countdown, 10 seconds, so a second try with 5 seconds begins
    // at 1 - 300 / 600 = 0.5, half done. Past zero, c_fLimitAssert sets the scale: at -60 it is
    // 1.5. Both branches meet at 1.
    m_cmpIngred->SetDone(count > 0 ? 1 - count / (ktSysDef::_FPS_UPDATE * float(COUNTDOWNS[0].start)) : 1 + count / c_fLimitAssert);
}

// Also true on the alarm, so a player who does nothing ends the try as late.
bool MG071_Main::isDipped()
{
    if (m_bDoneInSight) showDone();
    return m_cmpInput_Line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND || m_cmpTimeWatch->IsAssert();
}

// ---- The strainer

Routine MG071_Main::moveStrainer(vec3 place, float height, float count)
{
    const auto move = task_ModelCircleJump::Entry(m_objToolReserver, place, height, count);
    co_await until([move] { return move->IsEnd(); });
    move->Release();
}

Routine MG071_Main::liftOut()
{
    constexpr vec3 IN_STRAINER{0, 2.6f, 0};

    SoundManager::playSE(c_seMove);
    co_await moveStrainer(c_vec3SinkPosition, c_fHeight_Strainer, c_fFrm_Sink);
    potSplash(m_cmpPotFood->object, vec3(0), eEFF_SIBUKI_COLOR::BOIL_WATER);

    const Ref<Object> food = m_cmpIngred->object;
    // From here the food rides on the strainer. IN_STRAINER is measured from it, and both moves
    // last c_fFrm_Float, so the food settles as the strainer comes up.
    food->setParent(m_objToolReserver);
    task_ModelCircleJump::Entry(food, IN_STRAINER, 0, c_fFrm_Float, eCIRCLE_JUMP_DIR_U_Y, true)->SetRotate(vec3(0));
    co_await moveStrainer(c_vec3FloatPosition, 0, c_fFrm_Float);
}

void MG071_Main::praise(float count)
{
    const auto mark = markRight(m_cmpIngred->object);
    if (mark) mark->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
    springBack(m_cmpIngred->object, SWOLLEN);
    MG_Count::plusMgCnt();
    // Only first tries lengthen the row, which makes the next watch vanish sooner; cookOne sets it
    // to 0 on a miss.
    if (m_iRetry == 0) ++m_iConsecutive;
    // Within 30 frames of zero on either side the bonus follows: 20 or -20 earns it, 45 only the
    // mark.
    if (std::abs(count) > c_fLimitJust) return;

    if (mark) mark->SetSePlayOff();
    _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_NORMAL, eMG_BONUS_MODE::_MODEL_ANIM_ONLY, c_vec3AppTextPosition);
    SoundManager::playSE(c_seSugoi);
}

// Out here it is cold: it makes a face, shivers, and jumps back into its warm bath.
Routine MG071_Main::jumpBack()
{
    constexpr float PERIOD = 6, WIDTH = 0.5f, JUMP = 0.6f;

    const Ref<Object> food = m_cmpIngred->object;
    const vec3        rest = food->position;
    SoundManager::playSE(c_seShiver);
    m_cmpIngred->SetCold(true);
    for (float count = 0; !countTo(count, c_fWaitEffect); co_await nextFrame())
        food->position.x = rest.x + WIDTH * fullWave(count / PERIOD);

    m_cmpIngred->SetCold(false);
    food->setParent(m_cmpPotFood->object);
    co_await nextFrame();    // until it swims
    m_cmpPotFood->Hop(JUMP);
    run(this, moveStrainer(m_vec3InitPosition, 0, c_fFrm_Return));
    co_await plunge();
}

// Onto the plate, among the others. At zero it takes off, whirling for joy.
Routine MG071_Main::serve(Ref<MG071_Ingred> food)
{
    constexpr vec3  MIDDLE{0, 2.4f, 0}, WHIRL{0, 720, 0};
    constexpr float HEIGHT = 10, TAKE_OFF = 14;

    // Read before the first wait, while this food's watch still exists: the next startWatch
    // releases it.
    const bool  isZero     = std::abs(m_cmpTimeWatch->GetCount()) <= c_fLimitJust;
    // Gives -1, 0 and 1 for the three foods, so the second lies in the middle.
    const float fromMiddle = float(m_iPlayCounter) - float(c_iPlayNum / 2);
    food->object->setParent(m_objDish);
    const auto flight = task_ModelCircleJump::Entry(food->object, MIDDLE + fromMiddle * food->m_vec3Next, isZero ? TAKE_OFF : HEIGHT,
                                                    isZero ? c_fFrm_TakeOff : c_fFrm_Serve, eCIRCLE_JUMP_DIR_U_Y, true);
    if (isZero) {
        flight->SetRotate(WHIRL);
        SoundManager::playSE(c_seTakeOff);
    }
    co_await moveStrainer(m_vec3InitPosition, c_fHeight_Strainer, c_fFrm_Return);
}

void MG071_Main::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(MG_Count::getMgCntMaru(), c_iPlayNum)); }
