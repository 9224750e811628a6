/*
 * Shows the pictures one after another, each passing through SHOW, POP_IN, HOLD and SHRINK. The
 * game state is START meanwhile and becomes RUN in GO, after which the object removes itself.
 * Steps change through goTo(), which sets the shared frame counter back to 0.
 */
#include "game/MG/Common/MG_CountDown.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG_CountDown, s_clsCountDown_Sprite);

void MG_CountDown::start()
{
    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::START);
    // With no pictures the game starts at once, and frame() never looks for a first one.
    if (s_clsCountDown_Sprite.empty()) goTo(GO);
}

void MG_CountDown::frame()
{
    // Has to come before the picture is fetched: after the last one m_sCnt_Tex is past the end of
    // the list.
    if (m_sProc == GO) {
        zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::RUN);
        destroy(object);
        return;
    }

    Object& picture = *s_clsCountDown_Sprite[m_sCnt_Tex];
    switch (m_sProc) {
    case SHOW:
        picture.scale = vec3(GAME_START_MIN_SIZE);
        picture.setActive(true);
        goTo(POP_IN);
        break;
    case POP_IN: popIn(picture); break;
    case HOLD:
        if (countTo(m_fFrame, GAME_START_COUNT_CNT)) goTo(SHRINK);
        break;
    case SHRINK: shrink(picture); break;
    }
}

// Up to its biggest, then back to its resting size.
void MG_CountDown::popIn(Object& picture)
{
    const bool  arrived = countTo(m_fFrame, GAME_START_SIZE_MOVE_CNT);
    const float share   = progress(m_fFrame, GAME_START_SIZE_MOVE_CNT);
    // The base changes half-way, when the size is at its peak of 2 and the base has no weight, so
    // there is no jump: it grows from 0 and settles at 1.25.
    const float base    = share >= 0.5f ? GAME_START_DEF_SIZE : GAME_START_MIN_SIZE;
    picture.scale       = vec3(glm::mix(base, GAME_START_BIG_SIZE, halfWave(share)));
    if (!arrived) return;

    SoundManager::playSE(SE::SE_JYOUCHU_COUNT_START);
    goTo(HOLD);
}

void MG_CountDown::shrink(Object& picture)
{
    const bool gone = countTo(m_fFrame, GAME_START_SIZE_MOVE_CNT);
    picture.scale   = vec3(glm::mix(GAME_START_DEF_SIZE, GAME_START_MIN_SIZE, progress(m_fFrame, GAME_START_SIZE_MOVE_CNT)));
    if (!gone) return;

    picture.setActive(false);
    // With three pictures, 1 and 2 lead back to SHOW and 3 leads to GO.
    goTo(++m_sCnt_Tex < std::ssize(s_clsCountDown_Sprite) ? SHOW : GO);
}

void MG_CountDown::goTo(int step)
{
    m_sProc  = step;
    m_fFrame = 0;
}
