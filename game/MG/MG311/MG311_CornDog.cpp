/*
 * Fries one corn dog. play() has the basket pulled down, then repeats fry() and lift() until the
 * food comes out in any state but PRE_BURN. The time in the oil, s_MeterCnt, is kept from one dip
 * to the next, and cook() derives the browning, the meter and s_IngredState from it. The height of
 * the basket in play goes through placeBasket(), which also switches oil and food over when the
 * surface is crossed. ResultSet() turns the last state into the grade.
 */
#include "game/MG/MG311/MG311_CornDog.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/Common/glideIn.hpp"
#include "game/MG/Common/potSplash.hpp"
#include "game/MG/MG311/MG311_CornDog_Ingred.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

#include <cmath>
#include <glm/common.hpp>

CONTENT(MG311_CornDog, inherited<MG_RoutineMain>, METER_YELLOW_START_CNT, METER_CLEAR_START_CNT, METER_CLEAR_DIV_CNT,
        METER_CLEAR_AFTER_DIV_CNT, METER_ALL_CNT, GUIDE_START_CNT, filled(METER_MOVE_SPD, 3), IN_ANIM_CNT, CORN_DOG_IN_ANIM_Y_CNT,
        END_CORN_DOG_OUT_ANIM_CNT, END_WAIT_CNT, P_Y_TOOL_SET, P_Y_COMMAND_DOWN, P_X_2D_METER, P_Y_2D_METER, METER_SIZE, P_X_2D_QUES_YAJI,
        DIV_Y_QUES_YAJI, NEAR_CAMERA_DATA, END_CAMERA_DATA, filled(p_FileData), p_FryerObj, p_FryerKagoObj, p_IngredSetObj, p_CommandPosObj,
        p_SuimenPosObj);

using Food = MG311_CornDog_Ingred;

// ---- Setting up

void MG311_CornDog::InitSet()
{
    constexpr float HUNG = 12;    // as low as the basket comes from the kitchen

    const int variantNo = variant(int(p_FileData.size()) - 1);
    s_IngredModel       = copy(p_FileData[variantNo], p_IngredSetObj)->need<Food>();
    s_IngredModel->Brown(0);
    // The food has to exist by now, since placeBasket() may tell it that it is in or out of the
    // oil. The height set here is replaced at once by the one at which the basket hangs.
    placeBasket(0);
    p_FryerKagoObj->position.y = HUNG;
    loadGuide(MG_LINE_PAT_YAJI_S);
    claimItem("MENU_GameSelect_dogfryer_01_02", {p_FryerObj, p_FryerKagoObj}, p_FryerObj->worldPosition());
    sendFoodUp(variantNo, p_IngredSetObj);
    s_IngredModel->object->setActive(false);
}

Routine MG311_CornDog::opening()
{
    p_SuimenPosObj->SetPower(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_LOW, SE::SE_AGERU_LOOP_ABURA);
    takeBasket();
    co_await dropIn(s_IngredModel->object);
}

void MG311_CornDog::takeBasket()
{
    constexpr float SECONDS = 0.3f;

    glideIn(p_FryerKagoObj->need("hand"), {-40, 0, 0});
    // This is the height placeBasket() gives for a share of 0, so the pull in lower() begins
    // without a jump.
    moveTo(p_FryerKagoObj, {KEEP, P_Y_TOOL_SET, KEEP}, SECONDS, Ease::SINE_OUT);
}

// ---- Play

Routine MG311_CornDog::play()
{
    co_await lower();
    showMeter();
    for (;;) {
        co_await fry();
        co_await lift();
        // Only a food taken out too early goes back in. The basket then sinks by itself, and the
        // meter goes on from where it stood.
        if (s_IngredState != PRE_BURN) break;
        co_await shiver();
        co_await moveBasket(1, IN_ANIM_CNT);
    }
    co_await finish();
}

void MG311_CornDog::stopPlay()
{
    s_YajiData->Change(INST_OUT);
    if (s_CommandTask) std::exchange(s_CommandTask, {})->ktReleaseLineCommandTask();
}

void MG311_CornDog::ResultSet()
{
    // Picked by the value of the state, so the order here has to follow that of the enum.
    constexpr MINIGAMESCORE GRADES[] = {MINIGAMESCORE::BAD, MINIGAMESCORE::NORMAL, MINIGAMESCORE::GOOD, MINIGAMESCORE::BAD_ZERO};

    if (s_IngredState == KOGE) zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
    // A basket that was never pulled all the way down gets the lowest grade, whatever the state
    // says.
    _GameMainCommon::GameResult(m_bLowered ? GRADES[s_IngredState] : MINIGAMESCORE::BAD_ZERO);
}

// ---- The basket

void MG311_CornDog::placeBasket(float sunk)
{
    m_fSunk                    = sunk;
    p_FryerKagoObj->position.y = glm::mix(P_Y_TOOL_SET, P_Y_COMMAND_DOWN, sunk);

    // Compared after the basket has moved, and in world heights, because the food hangs on the
    // basket and the surface does not.
    const bool isInOil = p_IngredSetObj->worldPosition().y < p_SuimenPosObj->object->worldPosition().y;
    // The rest runs only in the step that crosses the surface. Without this, splash and sound
    // would start again in each frame.
    if (std::exchange(s_SuimenFlag, isInOil) == isInOil) return;

    using enum _EFF_CONRO_POW_DEF;
    if (isInOil) {
        potSplash(p_SuimenPosObj->object, vec3(0), eEFF_SIBUKI_COLOR::OIL);
        p_SuimenPosObj->SetPower(_EFF_CONRO_POW_HIGH, SE::SE_AGERU_LOOP_AGERU);
        s_IngredModel->Show(Food::BATHES);
    } else {
        p_SuimenPosObj->SetPower(_EFF_CONRO_POW_LOW, SE::SE_AGERU_LOOP_ABURA);
        s_IngredModel->SetFloatEnd();
    }
}

Routine MG311_CornDog::moveBasket(float to, float length)
{
    // Starts from wherever the basket is, so the same routine serves both ways.
    const float from  = m_fSunk;
    float       count = 0;
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    // The place is set before the count is tested, so the last step is shown too and the basket
    // arrives at its goal.
    do {
        co_await nextFrame();
        countTo(count, length);
        placeBasket(glm::mix(from, to, halfWave(0.5f * count / length)));
    } while (count < length);
}

Routine MG311_CornDog::lower()
{
    constexpr float DOWN = 270;

    const auto grip = MG_Grip::Entry(p_CommandPosObj, MG_LINE_PAT_YAJI_S, DOWN);
    grip->holdBy(p_FryerKagoObj);
    co_await pullThrough(
        grip, IN_ANIM_CNT, [this](float share) { placeBasket(share); },
        [this] {
            SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
            ktMoveCamera::Entry_Kill(p_Camera, NEAR_CAMERA_DATA, CORN_DOG_IN_ANIM_Y_CNT);
        });
    // Set only after the whole pull: if the time runs out before, the food counts as never fried.
    m_bLowered = true;
}

// ---- In the oil

float MG311_CornDog::burnsAt() const { return METER_CLEAR_START_CNT + METER_CLEAR_DIV_CNT + METER_CLEAR_AFTER_DIV_CNT; }

void MG311_CornDog::showMeter()
{
    s_MeterTask = MG_Meter::EntryScale(eSYS_LAYER_DEF::eL_2D_COM, MG_Meter::Load(eMeterNo::MG_meter_20_00), MG_METER_PAT_7,
                                       int(METER_ALL_CNT), 2, P_X_2D_METER, P_Y_2D_METER, 0, 0, METER_SIZE, true);

    s_MeterTask->object->setParent(p_2DMain);
    // Start and length are shares of the whole scale. With yellow from 100, burning at 300 and a
    // scale of 400, it begins at 0.25 and is 0.5 long. The blue part lies inside it, and the state
    // stays GOOD for METER_CLEAR_AFTER_DIV_CNT beyond its end.
    s_MeterTask->SetYellow(METER_YELLOW_START_CNT / METER_ALL_CNT, (burnsAt() - METER_YELLOW_START_CNT) / METER_ALL_CNT);
    s_MeterTask->SetBlue(METER_CLEAR_START_CNT / METER_ALL_CNT, METER_CLEAR_DIV_CNT / METER_ALL_CNT);
    s_MeterTask->UseMeterIcon();
}

// Until the basket is pulled up, or the food has had too much.
Routine MG311_CornDog::fry()
{
    constexpr float UP = 90;

    // stopPlay() ends both arrow and stroke after each dip, so the arrow may show once more and a
    // new stroke is set up.
    m_bGuided     = false;
    s_CommandTask = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, p_FryerKagoObj, UP, false);
    co_await playerTo([this] {
        // Cooking comes before the stroke is asked, so a pull in the very frame of burning lifts a
        // burnt food.
        cook();
        return s_IngredState == KOGE || s_CommandTask->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND;
    });
    stopPlay();
}

void MG311_CornDog::cook()
{
    constexpr vec3 UPWARDS{0, 180, 0};

    s_MeterCnt = std::min(s_MeterCnt + METER_MOVE_SPD.at(byRank(0, 1, 2)) * ktSysDef::ktCOUNT_UP(), METER_ALL_CNT);
    s_MeterTask->Set(int(s_MeterCnt), 2);
    // The time is tested first, so the flag is set only when the arrow really appears, and then
    // just once in a dip.
    if (s_MeterCnt >= GUIDE_START_CNT && !std::exchange(m_bGuided, true)) {
        s_YajiData->Line360_MdlFollow_3D(p_CommandPosObj, MG_LINE_PAT_YAJI_S, UPWARDS);
        s_YajiData->setIcon_3D(P_X_2D_QUES_YAJI, DIV_Y_QUES_YAJI, 0, 0);
    }

    const float hot   = glm::mix(METER_CLEAR_START_CNT, burnsAt(), 0.5f);
    const auto  share = [this](float from, float to) { return glm::clamp((s_MeterCnt - from) / (to - from), 0.f, 1.f); };
    // Three stretches add up to one shade: 1 when the meter turns yellow, 2 when the food is done,
    // 2.4 just before it burns. Halfway between yellow and done it is 1.5. Each stretch needs a
    // length above 0, as it is divided by.
    s_IngredModel->Brown(share(0, METER_YELLOW_START_CNT) + share(METER_YELLOW_START_CNT, METER_CLEAR_START_CNT) +
                         0.4f * share(hot, burnsAt()));

    if (s_MeterCnt >= METER_CLEAR_START_CNT / 2) s_IngredModel->SetFloatStart();
    // The state is still that of the last frame, so the food is shown as done before it is shown
    // as hot. In the frame of burning, change() comes later and has the last word.
    if (s_MeterCnt >= hot && s_IngredState == GOOD) {
        s_IngredModel->Show(Food::HOT);
        p_SuimenPosObj->m_cmpSmoke->SetPreScorch();
    }
    // Asked from the highest mark down, as a time past one mark is past all the lower ones too.
    change(s_MeterCnt >= burnsAt()                ? KOGE
           : s_MeterCnt >= METER_CLEAR_START_CNT  ? GOOD
           : s_MeterCnt >= METER_YELLOW_START_CNT ? OK
                                                  : PRE_BURN);
}

void MG311_CornDog::change(DOG_INGRED_STATE state)
{
    // cook() calls this in each frame, so only a new state may go on to the sounds and looks.
    if (std::exchange(s_IngredState, state) == state) return;

    if (state == GOOD) {
        s_IngredModel->Show(Food::DONE);
        SoundManager::playSEone(SE::MGCOM_SUCCESS);
    }
    if (state == KOGE) {
        // Goes beyond the 2.4 that cook() reaches by itself. Nothing browns it after this, since
        // fry() ends with this state.
        s_IngredModel->Brown(3);
        s_IngredModel->Show(Food::DIZZY);
        p_SuimenPosObj->SetScorch();
        SoundManager::playSEone(SE::SE_HANABI_BAKUHATSU);
    }
}

// ---- Out again

Routine MG311_CornDog::lift()
{
    // The smoke may have warned of burning by now. It calms down when the food is out in time, and
    // stays as it is over a burnt one.
    if (s_IngredState != KOGE) p_SuimenPosObj->m_cmpSmoke->SetNormal();
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CORN_DOG_OUT_ANIM_CNT);
    co_await moveBasket(0, END_CORN_DOG_OUT_ANIM_CNT);
}

// Too early: it is cold out there.
Routine MG311_CornDog::shiver()
{
    constexpr float PERIOD = 6, SHAKES = 0.4f;
    constexpr vec3  BADGE{290, 70, 0};

    s_IngredModel->Show(Food::COLD);
    _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_HAYAI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY, BADGE);
    SoundManager::playSEone(SE::SE_JYOUCHU_BATSU_HYOUJI);
    // The remainder runs from 0 to 6 again and again, so the food shakes once in every 6 frames,
    // by up to 0.4 to each side.
    for (float count = 0; !countTo(count, END_WAIT_CNT); co_await nextFrame())
        s_IngredModel->object->position.x = SHAKES * fullWave(std::fmod(count, PERIOD) / PERIOD);
    // The time may end in the middle of a shake, and the food must hang straight before it goes
    // down again.
    s_IngredModel->object->position.x = 0;
    ktMoveCamera::Entry_Kill(p_Camera, NEAR_CAMERA_DATA, CORN_DOG_IN_ANIM_Y_CNT);
}

Routine MG311_CornDog::finish()
{
    s_MeterTask->FadeOut(MG_Meter::METER_FADE_DEF);
    // PRE_BURN never gets here, as play() sends it back. So the other branch means OK or GOOD:
    // both earn the mark, but only GOOD sparkles.
    if (s_IngredState == KOGE) {
        markMishap(s_IngredModel->object);
    } else {
        s_IngredModel->Show(Food::DONE);
        markRight(s_IngredModel->object, {110, 60});
    }
    if (s_IngredState == GOOD) sparkle(300, 250);
    co_await frames(2 * END_WAIT_CNT);
}
