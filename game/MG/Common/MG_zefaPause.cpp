#include "game/MG/Common/MG_zefaPause.hpp"
#include "engine/content/Filled.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/core/ktSystem.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(MG_zefaPause, p_StartButtonData, filled(p_PauseButtonData));

using enum PAUSE_MOVE;

Ref<MG_zefaPause> MG_zefaPause::SetInit(Template<> in_PauseObj, Ref<Object> in_OyaObj)
{
    const auto pause = copy(in_PauseObj, in_OyaObj, vec3(0))->need<MG_zefaPause>();

    pause->s_StartButtonTask = task_SpriteButton::EntrySpriteButton(pause->p_StartButtonData, pause->object, {SET_X, SET_Y, SET_Z});
    pause->s_StartButtonTask->SetPauseUseOn(true);

    pause->s_BoardBaseObj           = newObject("PauseBoardBasePrefab");
    pause->s_BoardBaseObj->position = BASE_BOARD_POS;
    pause->s_BoardBaseObj->scale    = BOAD_SIZE_MAX;
    ktModelUtil::SetLayer(pause->s_BoardBaseObj, eSYS_LAYER_DEF::eL_2D_LAST);
    return pause;
}

void MG_zefaPause::start()
{
    if (s_MoveFlag != START_CHECK) return;

    s_StartButtonTask->SetButtonAnimIn();
    s_StartButtonTask->SetButtonTouchOn(true);
}

void MG_zefaPause::frame()
{
    switch (s_MoveFlag) {
    case START_CHECK: waitForPause(); break;
    case IN_ANIM: open(); break;
    case IN_WAIT: waitForResume(); break;
    case OUT_ANIM: close(); break;
    case ALL_OUT_ANIM:
        if (countTo(s_Cnt, ALL_OUT_ANIM_CNT)) s_MoveFlag = NONE;
        s_BoardBaseObj->scale = s_BoardSize * (1 - progress(s_Cnt, ALL_OUT_ANIM_CNT));
        break;
    case NONE: break;
    }
}

void MG_zefaPause::waitForPause()
{
    if (!s_StartButtonTask->IsButtonTouch()) return;

    s_StartButtonTask->SetButtonTouchOn(false);
    s_PlusCnt  = std::max(ktSysDef::ktCOUNT_UP(), PLUS_CNT_MIN_LIMIT);
    s_FixedCnt = 0;
    SetPauseMainObj();
    ktSystem::StopPause();
    SoundManager::playSEone(SE::SE_PAUSE_ON);
    s_MoveFlag = IN_ANIM;
}

void MG_zefaPause::SetPauseMainObj()
{
    s_ButtonTask = task_SpriteButton::EntrySpriteButton(p_PauseButtonData[0], s_BoardBaseObj, vec3(0));
    s_ButtonTask->SetPauseUseOn(true);
    s_ButtonTask->SetDef_Open(true);
    s_BoardBaseObj->scale = {0, 0, 1};
}

// The board comes as the pause button goes.
void MG_zefaPause::open()
{
    s_FixedCnt        = std::min(s_FixedCnt + s_PlusCnt, PAUSE_ANIM_CNT);
    const float share = progress(s_FixedCnt, PAUSE_ANIM_CNT);
    showSizes(pop(share), 1 - share);
    if (share < 1) return;

    s_ButtonTask->SetButtonTouchOn(true);
    s_MoveFlag = IN_WAIT;
}

void MG_zefaPause::waitForResume()
{
    if (!s_ButtonTask->IsButtonTouch()) return;

    s_ButtonTask->SetButtonTouchOn(false);
    s_FixedCnt = 0;
    ktSystem::ResumePause();
    SoundManager::playSEone(SE::SE_JYOUCHU_CANCEL);
    s_MoveFlag = OUT_ANIM;
}

void MG_zefaPause::close()
{
    const bool  closed = countTo(s_FixedCnt, PAUSE_ANIM_CNT);
    const float share  = progress(s_FixedCnt, PAUSE_ANIM_CNT);
    showSizes(1 - share, pop(share));
    if (!closed) return;

    s_ButtonTask->ReleaseSpriteButton();
    s_StartButtonTask->SetButtonTouchOn(true);
    s_MoveFlag = START_CHECK;
}

// Depths stay as they are, or the board would pass through other things as it grows.
void MG_zefaPause::showSizes(float board, float button)
{
    s_BoardBaseObj->scale            = BOAD_SIZE_MAX * vec3(board, board, 1);
    s_StartButtonTask->object->scale = {button, button, 1};
}

// From nothing to a little too large, and back to its size.
float MG_zefaPause::pop(float share) { return glm::mix(share > 0.5f ? SIZE_RATIO_BASE : 0, SIZE_RATIO_LARGE, halfWave(share)); }

void MG_zefaPause::SetClose()
{
    if (ktSystem::GetPause()) ktSystem::ResumePause();

    for (const auto& button : {s_ButtonTask, s_StartButtonTask}) {
        if (!button) continue;
        button->SetButtonTouchOn(false);
        button->SetButtonAnimOut();
    }
    s_Cnt       = 0;
    s_BoardSize = s_BoardBaseObj->scale;
    s_MoveFlag  = ALL_OUT_ANIM;
}

// The next scene would have no button to end the pause with.
void MG_zefaPause::destroyed()
{
    if (s_MoveFlag == IN_ANIM || s_MoveFlag == IN_WAIT) ktSystem::ResumePause();
}
