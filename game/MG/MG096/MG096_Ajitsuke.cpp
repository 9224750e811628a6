/*
 * Runs a matching game in rounds: the board shows the wanted shaker, two others come in, and the
 * player has limited time to tap its equal. play() opens the time window, waits for hasAnswered(),
 * closes the window and goes on by m_iSelect: below 0 nothing was tapped, else lift() brings that
 * shaker over the food for season() or refuse(). m_fBonusCount links the rounds, since it sets
 * both the answer time and, through entryTime(), how fast shakers change places. m_iCorrect has to
 * be drawn before CenterEntry() and Entry() use it.
 */
#include "game/MG/MG096/MG096_Ajitsuke.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/tool/tool_bin_00.hpp"
#include "game/MG/Common/takeOff.hpp"
#include "game/MG/MG096/MG096_00.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG096_sbin, obj, colour);
CONTENT(MG096_Ajitsuke, inherited<MG_RoutineMain>, ENTRY_TIME, FirstBonus, MaxBonus, ModBonus, BIN_MOVE_FRAME, BIN_SCALE_FRAME,
        END_WAIT_TIME, EFF_C_KIRA_WAIT, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS, BIN_POS, INGRED_POS, BinScale, BinSpeed, END_CAMERA_DATA,
        END_CAMERA_CNT, filled(m_IngredObj), filled(m_Bins, 2), RES_BOARD, CenterPos, m_Meter);

static constexpr vec3 OUTSIDE{30, 0, 0};

// Places are written for the left side, and the right one mirrors x: {10, 2, 0} becomes {-10, 2,
// 0}. With OUTSIDE added, the two start from x = 40 and x = -40.
static vec3 onSide(int side, vec3 place) { return place * vec3(side == MG096_Ajitsuke::LEFT ? 1 : -1, 1, 1); }

MG096_Ajitsuke::MG096_Ajitsuke()
{
    p_TimeLimit = 1560;
    CLEAR_MAX   = 7;
}

void MG096_Ajitsuke::InitSet()
{
    const int variantNo     = variant(int(m_IngredObj.size()) - 1);
    IngredObj               = copy(m_IngredObj[variantNo], object);
    const Ref<Object> plate = m_objMainParent->need("plate");
    claimItem(foodItem(variantNo), {IngredObj->object, plate}, plate->worldPosition());
    m_Meter->SetMaxAndBlink(CLEAR_MAX);
    // Pushed in the order of Side, so that a Side can index m_Line.
    for (int side = 0; side < 2; ++side) m_Line.push_back(MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_QUESTION)));

    m_fBonusCount = FirstBonus;
    m_iCorrect    = randomInt(0, int(m_Bins.size()));
}

Routine MG096_Ajitsuke::opening()
{
    CenterEntry();
    Entry();
    co_await seconds(ENTRY_TIME / 2);
}

Routine MG096_Ajitsuke::play()
{
    showMarks(true);
    for (;;) {
        openWindow();
        co_await playerTo([this] { return hasAnswered(); });
        closeWindow();
        if (m_iSelect < 0) changeTempo(ModBonus);
        else if (m_Side[m_iSelect].no != m_iCorrect) co_await refuse();
        else co_await season();
        // Tested before the change of shakers, so no new pair comes after the last right answer.
        // The pair still standing is sent off below the loop.
        if (m_CorrectNowTbl == CLEAR_MAX) break;

        Exit();
        // Leaving and coming in take half of entryTime() each, so the old pair is gone before
        // Entry(), and the new one stands still before its marks and the next window.
        co_await seconds(entryTime());
        Entry();
        co_await seconds(entryTime());
        showMarks(false);
    }
    Exit();
    RES_BOARD->setActive(false);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    co_await seconds(END_WAIT_TIME);
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
    co_await seconds(EFF_C_KIRA_WAIT);
}

void MG096_Ajitsuke::stopPlay() { closeWindow(); }

// ---- What is wanted, and what is offered

int MG096_Ajitsuke::anotherBin(int no) const
{
    // Draws from one number fewer than there are bins and steps over no. With 4 bins and no = 1,
    // the draws 0, 1, 2 give 0, 2, 3, all equally likely. It needs at least two bins.
    const int other = randomInt(0, int(m_Bins.size()) - 1);
    return other < no ? other : other + 1;
}

void MG096_Ajitsuke::CenterEntry()
{
    constexpr float SECONDS = 0.25f;

    destroy(p_Anser);
    p_Anser = copy(m_Bins[m_iCorrect].obj, CenterPos)->object;
    ktModelUtil::SetLayer(p_Anser, eSYS_LAYER_DEF::eL_2D_COM, true);
    RES_BOARD->setActive(true);
    RES_BOARD->scale.x = 0;
    scaleTo(RES_BOARD, vec3(1), SECONDS, Ease::SINE_OUT);
}

void MG096_Ajitsuke::Entry()
{
    m_CorrectSide = randomInt(0, 2);
    for (const Side side : {LEFT, RIGHT}) {
        Shown& shown = m_Side[side];
        // The other side gets a bin that differs from the wanted one, so exactly one side is
        // right.
        shown.no     = side == m_CorrectSide ? m_iCorrect : anotherBin(m_iCorrect);
        // The holder carries place and size, while the shaker below it keeps its own turn; lift()
        // swells the one and twirls the other.
        shown.holder = newObject("parent", object);

        const vec3 place       = onSide(side, BIN_POS);
        shown.holder->scale    = vec3(BinScale);
        shown.holder->position = onSide(side, BIN_POS + OUTSIDE);
        copy(m_Bins[shown.no].obj, shown.holder);
        moveTo(shown.holder, place, entryTime() / 2, Ease::SINE_OUT);
    }
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
}

void MG096_Ajitsuke::Exit()
{
    SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_TOBU);
    // The slot is emptied before leave() starts, so the departing holder belongs to that routine
    // alone and Entry() can fill the slot again. A side that refuse() has already emptied is
    // skipped.
    for (const Side side : {LEFT, RIGHT})
        if (const Ref<Object> holder = std::exchange(m_Side[side].holder, {})) run(this, leave(holder, onSide(side, BIN_POS + OUTSIDE)));
}

Routine MG096_Ajitsuke::leave(Ref<Object> holder, vec3 place)
{
    const float time = entryTime() / 2;
    moveTo(holder, place, time, Ease::SINE_IN);
    co_await seconds(time);
    destroy(holder);
}

void MG096_Ajitsuke::showMarks(bool isFirst)
{
    constexpr vec3 ABOVE{0, 268, 0};

    // The first pair is marked on both sides; later pairs only on the right one, which gives the
    // answer away. The marks hang on the holders, so Entry() must have run.
    for (const Side side : {LEFT, RIGHT})
        if (isFirst) m_Line[side]->Line_MdlPosOfs(m_Side[side].holder, ABOVE, MG_LINE_PAT_QUESTION);
        else if (side == m_CorrectSide) m_Line[side]->LineWait_MdlPosOfs(m_Side[side].holder, ABOVE, MG_LINE_PAT_QUESTION);
}

// ---- The time for an answer

void MG096_Ajitsuke::openWindow()
{
    constexpr float GAUGE_Y = -270;

    m_fCountAnser = 0;
    // The clock counts hundredths of a second: at a tempo of 2 it runs to 400, the same 4 seconds
    // at which hasAnswered() gives up.
    s_MeterTask   = MG_Meter::EntryClock(int(200 * m_fBonusCount), GAUGE_Y);
}

void MG096_Ajitsuke::closeWindow()
{
    // Emptied as it is closed, because stopPlay() may come here when no window is open.
    if (s_MeterTask) std::exchange(s_MeterTask, {})->Close();
    for (const auto& mark : m_Line) mark->Change(INST_OUT);
    // Runs until the finger is lifted outside a pause. Meanwhile hasAnswered() ignores touches, so
    // one long press can't answer two rounds.
    if (m_iSelect >= 0) m_Answering = run(this, until([] { return !ktSystem::GetPause() && !ktInput::IsTpDat(0); }));
}

// A quick finger may already wait on its shaker.
bool MG096_Ajitsuke::hasAnswered()
{
    m_fCountAnser += ktSysDef::ktCOUNT_UP() / 60;
    s_MeterTask->SetTarget(int(100 * m_fCountAnser));
    // Stays -1 when the time runs out, which play() takes as no answer. A touch in the very last
    // moment still counts as one.
    m_iSelect = -1;
    for (const Side side : {LEFT, RIGHT})
        if (!m_Answering && ktCommon::chkTPcell_Camera(m_Side[side].holder, p_Camera)) m_iSelect = side;
    return m_iSelect >= 0 || m_fCountAnser >= 2 * m_fBonusCount;
}

// A smaller value is quicker, so MaxBonus is the lower bound and must not exceed FirstBonus. From
// 1.1, a step of -0.2 stops at 1.
void MG096_Ajitsuke::changeTempo(float by) { m_fBonusCount = std::clamp(m_fBonusCount + by, MaxBonus, FirstBonus); }

// ---- The tapped shaker swells with a twirl, flies over the food and tilts

Routine MG096_Ajitsuke::lift()
{
    constexpr float SWELL = 1.4f;

    const Ref<Object>      holder = m_Side[m_iSelect].holder;
    const Ref<tool_bin_00> bin    = holder->getBelow<tool_bin_00>();
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    scaleTo(holder, vec3(BinScale * SWELL), BIN_SCALE_FRAME, Ease::CIRC_IN);
    // The half turn lasts as long as swelling and shrinking together, so it ends just before the
    // flight. Only the left shaker needs it, and it tilts the other way too.
    if (m_iSelect == LEFT) turnTo(bin->object, {0, 180, 0}, 2 * BIN_SCALE_FRAME, Ease::SINE_OUT);
    co_await seconds(BIN_SCALE_FRAME);
    scaleTo(holder, vec3(BinScale), BIN_SCALE_FRAME, Ease::CIRC_OUT);
    co_await seconds(BIN_SCALE_FRAME);

    moveTo(holder, onSide(m_iSelect, INGRED_POS), BIN_MOVE_FRAME, Ease::CIRC_OUT);
    bin->Set_Speed(BinSpeed);
    if (m_iSelect == LEFT) bin->Set_Tilt_R();
    else bin->Set_Tilt();
    co_await seconds(BIN_MOVE_FRAME);
    // Get_End() tells the end of whichever movement was set last, so each one is awaited before a
    // caller sets the next.
    co_await until([bin] { return bin->Get_End(); });
}

Routine MG096_Ajitsuke::season()
{
    // Quick means within half of the allowed time. At a tempo of 2, an answer by 2 of the 4
    // seconds lowers it to 1.8, and the next window lasts 3.6. A slower right answer leaves the
    // tempo alone.
    if (m_fCountAnser <= m_fBonusCount) changeTempo(-ModBonus);
    m_Meter->SetTarget(++m_CorrectNowTbl, 2);
    co_await lift();

    const auto bin = m_Side[m_iSelect].holder->getBelow<tool_bin_00>();
    bin->Set_Shake();
    // The count has already gone up, so the first right answer sprinkles number 0. The colour must
    // be read before m_iCorrect is drawn anew below.
    IngredObj->Sprinkle(m_CorrectNowTbl - 1, m_Bins[m_iCorrect].colour);
    markRight(IngredObj->object)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);    // the grains stay in view
    co_await until([bin] { return bin->Get_End(); });

    bin->Set_Remove();
    co_await until([bin] { return bin->Get_End(); });

    m_iCorrect = anotherBin(m_iCorrect);
    if (m_CorrectNowTbl < CLEAR_MAX) CenterEntry();
}

Routine MG096_Ajitsuke::refuse()
{
    constexpr vec2 BESIDE_FACE{90, 40};

    changeTempo(ModBonus);
    co_await lift();
    co_await IngredObj->Sneeze();
    markMishap(IngredObj->object, BESIDE_FACE);
    // Leaves the slot empty, so Exit() sends off only the other shaker. Count, m_iCorrect and
    // board are untouched: the same shaker is wanted again.
    throwAway(std::exchange(m_Side[m_iSelect].holder, {}));
    co_await seconds(ENTRY_TIME / 2);
}
