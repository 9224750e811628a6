/*
 * Fades a white board over the scene by its alpha. start() copies the shared board, so Load_File
 * must have run by then. begin() records what is wanted and turns a running fade round, while
 * frame() makes the fade, waits for its end and releases it.
 */
#include "game/tasks/task_SceneWhiteFade.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(task_SceneWhiteFade);

constexpr vec3 BOARD_SIZE{4000, 4000, 1};    // covers a screen of any shape

// "In" is where the scene can be seen, so the board's in-value is the clear one.
static eCELLFADE_MODE fadeModeOf(task_SceneWhiteFade::Mode mode)
{
    return mode == task_SceneWhiteFade::FADE_IN ? eCELLFADE_MODE::IN : eCELLFADE_MODE::OUT;
}

void task_SceneWhiteFade::Load_File() { in_preFadeBoad = zefaFunc_Menu::ReadZefa_WhiteBoard(); }

void task_SceneWhiteFade::Release_File() { in_preFadeBoad = ktFileIO::Release(in_preFadeBoad); }

Ref<task_SceneWhiteFade> task_SceneWhiteFade::Entry_Task(Ref<Object> in_objAdd, bool in_bStartFade)
{
    const auto task = in_objAdd->add<task_SceneWhiteFade>();
    task->m_bStart  = in_bStartFade;
    return task;
}

void task_SceneWhiteFade::start()
{
    m_objFadeBoad        = copy(in_preFadeBoad, object);
    m_objFadeBoad->scale = BOARD_SIZE;
    const vec3 place     = m_objFadeBoad->worldPosition();
    // Only the depth is replaced, in world space, so it does not depend on how deep the carrying
    // object lies.
    m_objFadeBoad->setWorldPosition({place.x, place.y, defineApl::Z_WHITE_BOARD});
    if (m_bStart) Start_FadeIn();
}

void task_SceneWhiteFade::begin(Mode mode, float frames)
{
    // Asking again for the direction that already runs leaves the fade as it is: the new frame
    // count is read only when a fade is made.
    if (m_taskCellFade && mode != m_eMode) {
        const float done = m_taskCellFade->GetTask_Per();
        if (m_taskCellFade->Get_End()) {
            m_taskCellFade->ReleaseTask();    // it cannot be turned round any more; a new one takes over
        } else {
            m_taskCellFade->ChangeTask(fadeModeOf(mode), frames, 0, false);
            // A fade-in that is a quarter done goes on as a fade-out that is three quarters done.
            // On an even ramp both mean an alpha of 0.75, so nothing jumps.
            m_taskCellFade->SetTask_Per(1 - done);
        }
    }
    m_eStatus    = FADING;
    m_eMode      = mode;
    m_fFadeFrame = frames;
}

void task_SceneWhiteFade::frame()
{
    if (m_eStatus != FADING) return;

    // Made only when none is held, so a fade that was turned round keeps its own task.
    if (!m_taskCellFade) {
        m_objFadeBoad->setActive(true);
        m_taskCellFade = task_CellFade::EntryTask(m_objFadeBoad, eCELLFADE_TYPE::ALPHA, fadeModeOf(m_eMode), m_fFadeFrame, 0, FADE_PAR_IN,
                                                  FADE_PAR_OUT, false);
    }
    if (!m_taskCellFade->Get_End()) return;

    m_taskCellFade->ReleaseTask();
    m_eStatus = FINISHED;
    // A clear board can be switched off, but after a fade-out it has to stay, as it is what hides
    // the scene.
    if (m_eMode == FADE_IN) m_objFadeBoad->setActive(false);
    else m_eMode = NO_FADE;
}
