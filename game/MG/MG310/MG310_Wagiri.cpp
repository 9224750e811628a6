/*
 * Two routines run side by side: dropAll() brings one thing after another onto the board, and
 * play() brings the blades down at each finished stroke. They meet in m_eMove, which tells whether
 * the board is free, something falls, something lies there, or cut() or hit() is clearing it.
 * Whichever side changes it takes charge of the thing, and the other notices after its next wait
 * and lets go. dropAll() goes on only when the state is NONE again, so cut() and hit() also set
 * the pause before the next drop.
 */
#include "game/MG/MG310/MG310_Wagiri.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_wagiri_Base.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG310_Wagiri, inherited<MG_RoutineMain>, SPD_MAX_NUM, OK_IN_MAX, NG_IN_MAX, INGRED_MOVE_CNT_SLOW, INGRED_MOVE_CNT_FAST,
        OK_INGRED_WAIT_CNT_SLOW, OK_INGRED_WAIT_CNT_FAST, NG_INGRED_WAIT_CNT, INGRED_IN_WAIT_CNT, OK_WAIT_CNT, NG_WAIT_CNT, P_Y_FALL_START,
        DIV_Y_NG_SET, P_X_2D_QUES_YAJI, DIV_Y_QUES_YAJI, TREMBLE, END_CAMERA_DATA, READY_POS, READY_DIV, p_ToolObj, p_IngredData, p_CutData,
        p_NGIngredData);

void MG310_Wagiri::InitSet()
{
    loadGuide(MG_LINE_PAT_YAJI_S);
    claimItem(foodItem(variant(0)), {}, p_ToolObj->object->worldPosition() + vec3(0, P_Y_FALL_START, 0));
    claimItem("MENU_GameSelect_wagiri_00", {p_ToolObj->object}, p_ToolObj->object->worldPosition());
    setQuota(CLEAR_MAX);
}

// ---- What drops onto the board, while the slicer plays

float MG310_Wagiri::pace(float slow, float fast) const { return glm::mix(slow, fast, progress(float(s_SpdNum), float(SPD_MAX_NUM))); }

// Foods only, until one is cut. Then each round begins with one.
bool MG310_Wagiri::nextIsPest()
{
    // Foods before the first cut are not counted, so the first round starts in full after it.
    if (s_ClearNum == 0) return false;
    if (s_OKInNum == OK_IN_MAX && s_NGInNum == NG_IN_MAX) s_OKInNum = s_NGInNum = 0;

    // A pest needs a round already begun and some of its share left; once the foods are used up it
    // must be one, and otherwise chance decides. After 6 foods and 1 pest, the next two are pests,
    // and then both counts start again.
    const bool isPest = s_OKInNum + s_NGInNum > 0 && s_NGInNum < NG_IN_MAX && (s_OKInNum == OK_IN_MAX || randomInt(0, 2) == 0);
    ++(isPest ? s_NGInNum : s_OKInNum);
    return isPest;
}

// The first one comes during the countdown, and its time begins with the play.
Routine MG310_Wagiri::opening()
{
    // Started, not awaited, because it has to go on through the whole play.
    run(this, dropAll());
    co_return;
}

// A routine of its own, so that the pause can run beside a drop.
static Routine pauseFor(float count) { co_await frames(count); }

Routine MG310_Wagiri::dropAll()
{
    // The test comes after the first drop, since that one starts before the play does.
    do {
        // The pause counts from the start of the drop, not from its end. Something that falls and
        // lies for longer than 30 frames is followed as soon as the board is free; after a quick
        // cut, the rest of the pause is waited out.
        const Running pause = run(this, pauseFor(INGRED_IN_WAIT_CNT));
        co_await drop();
        co_await until([&] { return m_eMove == NONE && !pause; });
    } while (s_ClearNum < CLEAR_MAX && isPlaying());
}

Routine MG310_Wagiri::drop()
{
    m_bPest         = nextIsPest();
    const vec3 rest = p_ToolObj->GetIngredSetObj()->worldPosition() + vec3(0, m_bPest ? DIV_Y_NG_SET : 0, 0);
    m_objIngred     = copy(m_bPest ? p_NGIngredData : p_IngredData, object);
    m_eMove         = IN;
    if (s_ClearNum == 0) MG_IngredName::SetIngredName_RecpeTbl();
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);

    // A reference of its own, because hit() empties m_objIngred and cut() destroys what it holds
    // while this routine waits.
    const Ref<Object> thing = m_objIngred;
    // After three cuts with no mishap the pace is halfway, so the fall takes 20 frames instead of
    // 30.
    const float       fall  = pace(INGRED_MOVE_CNT_SLOW, INGRED_MOVE_CNT_FAST);
    for (float count = 0; !countTo(count, fall) && m_eMove == IN; co_await nextFrame())
        thing->setWorldPosition({rest.x, glm::mix(P_Y_FALL_START, rest.y, count / fall), rest.z});
    if (m_eMove != IN) co_return;

    thing->setWorldPosition(rest);
    springBack(thing, SQUASHED);
    SoundManager::playSEone(m_bPest ? SE::SE_KYOTSU_KOROGASU : SE::SE_CF1_KYOTSU_HALF_CUT);
    // From here on a food can be cut; until now the blades would have knocked it away.
    m_eMove = WAIT;
    co_await until([] { return isPlaying(); });
    co_await stay(thing);
    // Closed here however the rest ended, by time, by a cut or by the end of the play. A
    // caterpillar has no gauge, so there is nothing to close.
    if (s_MeterTask) std::exchange(s_MeterTask, {})->Close();
    if (m_eMove != WAIT || !isPlaying()) co_return;    // when the time is over, it stays

    // The board is free before the thing has left it, so the next one may fall meanwhile and the
    // blades no longer reach this one.
    m_eMove = NONE;
    run(this, leave(thing));
}

// It trembles before it goes. Once the blades come down, it waits for them.
Routine MG310_Wagiri::stay(Ref<Object> thing)
{
    constexpr float GAUGE_Y = 222;

    const float length = m_bPest ? NG_INGRED_WAIT_CNT : pace(OK_INGRED_WAIT_CNT_SLOW, OK_INGRED_WAIT_CNT_FAST);
    if (!m_bPest) s_MeterTask = MG_Meter::EntryClock(int(length), GAUGE_Y);
    for (float count = 0; m_eMove == WAIT && isPlaying() && !countTo(count, length); co_await nextFrame()) {
        if (!p_ToolObj->CheckStop()) co_await until([this] { return p_ToolObj->CheckStop() || m_eMove != WAIT; });
        // Leaving out the rest still waits for the next frame. A caterpillar must not get further,
        // as it has no gauge to set.
        if (m_eMove != WAIT || m_bPest) continue;

        s_MeterTask->SetTarget(int(count));
        // With a length of 80 the trembling starts at 48; at 64 it is half over, and it swings
        // four times up to the end.
        const float late = progress(count - TREMBLE * length, length - TREMBLE * length);
        if (late > 0) thing->angles.z = 8 * fullWave(4 * late);
    }
}

Routine MG310_Wagiri::leave(Ref<Object> thing)
{
    const auto hop = MG_IngredMove::Entry(thing, eINGRED_MOVE_MODE::OUT);
    co_await until([hop] { return hop->Get_End(); });
    destroy(thing);
}

// ---- The slicer

// The blades meet what still falls, or a caterpillar. A food that lies still is cut.
bool MG310_Wagiri::isHit() const
{
    // The state is asked first, because after a hit m_objIngred is empty and must not be looked
    // into.
    if (m_eMove != IN && !(m_eMove == WAIT && m_bPest)) return false;

    const Bounds thing = shapeBounds(*m_objIngred, true)->placed(m_objIngred->world());
    return p_ToolObj->GetCutObj()->need("cut")->need<Box>()->bounds().meets(thing);
}

Routine MG310_Wagiri::play()
{
    p_ToolObj->SetColliderON();
    s_YajiData->Line360_MdlFollow_3D(p_ToolObj->GetYajiPosObj(), MG_LINE_PAT_YAJI_S, {90, 0, 0});
    s_YajiData->setIcon_3D(P_X_2D_QUES_YAJI, DIV_Y_QUES_YAJI, 0, 0);
    s_LineCommand = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, p_ToolObj->GetCutObj(), 270, false);
    s_LineCommand->ktPassLineCommandYaji(s_YajiData);
    while (s_ClearNum < CLEAR_MAX) {
        m_bGuided = true;
        co_await playerTo([this] {
            guide();
            // A stroke that was let go before it was complete starts over, so halves of two
            // strokes do not add up.
            if (s_LineCommand->ktCheckLineCommand() == LINE_MOVE_FLAG_JUST_RELEASE) s_LineCommand->ktCheckLineRestart();
            return s_LineCommand->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND;
        });

        SoundManager::playSEone(SE::SE_TAIYAKI_FUTA_TOJIRU);
        p_ToolObj->SetDownAnim();
        // Asked in each frame on the way down, so something still falling is struck where the
        // blades meet it. A food at rest is cut only once they are all the way down.
        co_await until([this] { return isHit() || p_ToolObj->CheckDownAnimEnd(); });
        if (isHit()) co_await hit();
        else if (m_eMove == WAIT && !m_bPest) co_await cut();
        else p_ToolObj->SetUpAnim();
        // The next stroke is accepted only when the blades are up again, and the one just used is
        // cleared first.
        co_await until([this] { return p_ToolObj->CheckStop(); });
        s_LineCommand->ktCheckLineRestart();
    }
    stopPlay();
    // The last rings must have finished gather(), which still moves and shrinks them, before
    // hopIntoRows() takes them over.
    co_await until([this] { return m_eMove == NONE && !m_gathering; });
    moveTo(p_ToolObj->object, p_ToolObj->object->position + vec3(0, P_Y_FALL_START, 0), 0.5f, Ease::SINE_IN);
    hopIntoRows(this, m_objReady, object, {.columns = 2, .apart = {17, 0, 7.6f}, .middle = {0, 0.5f, 2}, .size = 0.85f});
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 45);
    co_await frames(50);
    sparkle(440);
    co_await frames(60);
}

// The arrow never leads to a caterpillar. One that was there before comes back at once.
void MG310_Wagiri::guide()
{
    const bool isWanted = m_eMove == NONE || !m_bPest;
    // Acts only when the wish changes, so the status is stored before the arrow goes and not
    // overwritten by its absence in the next frame.
    if (std::exchange(m_bGuided, isWanted) == isWanted) return;

    if (!isWanted) m_eArrow = s_YajiData->getLineStatus();
    s_YajiData->Change(isWanted ? m_eArrow : INST_OUT);
}

void MG310_Wagiri::stopPlay()
{
    // The reference is emptied together with the release, so a second call does not release it
    // twice.
    if (s_LineCommand) std::exchange(s_LineCommand, {})->ktReleaseLineCommandTask();
    s_YajiData->Change(INST_OUT);
}

Routine MG310_Wagiri::cut()
{
    const Ref<Object> rings = copy(p_CutData, object, m_objIngred->position);
    destroy(m_objIngred);
    // This ends stay(), and drop() then closes the gauge without sending the food away. The state
    // stays OUT for OK_WAIT_CNT, which holds back the next drop.
    m_eMove = OUT;
    MG_Count::plusMgCnt();
    // The pace follows the number of cuts, so the first cut after a mishap makes up for it: with 5
    // cuts a hit lowers it to 4, and the next cut brings it to 6.
    s_SpdNum = std::min(++s_ClearNum, SPD_MAX_NUM);
    markBelow(rings);
    springBack(rings, vec3(0.5f, 1.1f, 1));    // they fan out
    p_ToolObj->SetUpAnim();
    co_await frames(OK_WAIT_CNT);

    // The number is read before the rings are added, so the first ones land at READY_POS and the
    // third ones 10 units to the left of it.
    m_gathering = run(this, gather(rings, int(m_objReady.size())));
    m_objReady.push_back(rings);
    m_eMove = NONE;
}

Routine MG310_Wagiri::gather(Ref<Object> rings, int number)
{
    constexpr float HEIGHT = 8, FRAMES = 18, READY_SIZE = 0.42f;

    const vec3 place = READY_POS + float(number) * READY_DIV;
    const auto hop   = task_ModelCircleJump::Entry(rings, place, HEIGHT, FRAMES);
    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame()) rings->scale = vec3(glm::mix(1.f, READY_SIZE, count / FRAMES));
    // The jump lets go first, so that it cannot move the rings from the exact place set next.
    hop->Release();
    rings->position = place;
}

// It flies off, turning somersaults, and everything shakes.
Routine MG310_Wagiri::hit()
{
    constexpr float SHAKE = 20, FLIES = 40;

    // Taken out of the member, so that the flying thing belongs to this routine alone, which
    // destroys it after its flight.
    const Ref<Object> thing = std::exchange(m_objIngred, {});
    m_eMove                 = OUT;
    s_SpdNum                = std::max(s_SpdNum - 1, 0);
    markMishap(p_ToolObj->object);
    SoundManager::playSEone(SE::SE_EVENT_KOROBU_2);
    ktMoveCamera::Entry_Shake_DivRatio(p_Camera, 0.96f, SHAKE, 1);
    p_ToolObj->SetUpAnim_PreCancel();

    const auto fly = task_ModelCircleJump::Entry(thing, thing->position + vec3(-45, 10, 20), 24, FLIES);
    fly->SetRotate({720, 0, 360});
    co_await frames(FLIES);
    destroy(thing);
    // The flight is part of the penalty: 40 frames of it and 50 more make up the 90 before
    // anything drops again.
    co_await frames(NG_WAIT_CNT - FLIES);
    m_eMove = NONE;
}
