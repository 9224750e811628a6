/*
 * Closes a game in a fixed order: it stops the clock, the music and then the sounds, pops in a
 * board with a word, starts the result music, holds, and shrinks away. Steps that wait either
 * count frames in m_fFrame or ask the current fade whether it has ended. The state REP_BEF is set
 * only after the word has gone, and the object is destroyed one step later.
 */
#include "game/MG/Common/MG_End.hpp"
#include "game/MG/Common/TimeSystem.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(MG_End, m_prefab_TextFont, m_prefab_Board);

void MG_End::created()
{
    object->position.z = defineApl::LAST_Z_OSIMAI;
    if (zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) object->position.y -= SCORE_HEIGHT;    // or the score would cover its word
}

void MG_End::frame()
{
    switch (m_sProc) {
    case STOP_CLOCK:
        if (!countTo(m_fFrame, GAME_FINISH_BGM_STOP_CNT)) break;
        // The clock and the music go on until this count is over, then stop in the same frame.
        MoveClock::Pause();
        SoundManager::stopBGM();
        goTo(WAIT_QUIET);
        break;

    case WAIT_QUIET:
        if (countTo(m_fFrame, GAME_FINISH_ANIM_CNT)) goTo(STOP_SOUNDS);
        break;

    case STOP_SOUNDS:
        // Done a step before popIn(), which plays the closing sound; the other way round that
        // sound would be cut off too.
        SoundManager::stopSeAll();
        goTo(POP_IN);
        break;

    case POP_IN: popIn(); break;

    case WAIT_IN:
        if (!m_clsCellFade->Get_End()) break;
        // The fade is released here, as POP_OUT puts another into the same handle.
        m_clsCellFade->ReleaseTask();
        goTo(WAIT_MUSIC);
        break;

    case WAIT_MUSIC:
        if (!countTo(m_fFrame, GAME_FINISH_BGM_RESTART_CNT)) break;
        SoundManager::playBGM(BGM::MGRESULT);
        goTo(HOLD);
        break;

    case HOLD:
        if (countTo(m_fFrame, FPS_OSHIMAI_WAIT)) goTo(POP_OUT);
        break;

    case POP_OUT:
        m_clsCellFade = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, OSHIMAI_FADE_OUT_FRAME);
        goTo(WAIT_OUT);
        break;

    case WAIT_OUT:
        if (!m_clsCellFade->Get_End()) break;
        // Waits for the end of the fade, so that whatever follows this state does not begin while
        // the word is still shown.
        zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::REP_BEF);
        goTo(LEAVE);
        break;

    case LEAVE: destroy(object); break;
    }
}

void MG_End::popIn()
{
    // Moves on first, so that the board and the word are put in once.
    goTo(WAIT_IN);
    SoundManager::playSE(SE::SE_JYOUCHU_COUNT_END);

    put(m_prefab_Board, VEC_POS_BOARD, VEC_SCA_BOARD);
    const auto label = put(m_prefab_TextFont, VEC_POS_FONT, VEC_SCA_FONT)->getBelow<ktFontText>();
    label->SetText(zefaTextTable::Get(eZEFA_TEXT::MG_OSHIMAI));

    // The fade works on the parent, so board and word grow together and keep their own scales.
    m_clsCellFade = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, GAME_FINISH_SIZE_MOVE_CNT);
}

Ref<Object> MG_End::put(Template<> part, vec3 place, vec3 scale)
{
    const Ref<Object> made = copy(part, object, place);
    made->scale            = scale;
    // Set on each copy, so that board and word are both drawn on the last 2D layer.
    ktModelUtil::SetLayer(made, eSYS_LAYER_DEF::eL_2D_LAST);
    return made;
}

void MG_End::goTo(int step)
{
    m_sProc  = step;
    // The steps share one counter, so each has to begin from 0.
    m_fFrame = 0;
}
