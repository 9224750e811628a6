#include "game/Menu/Common/task_Download.hpp"
#include "engine/content/Templates.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Clock.hpp"
#include "game/Menu/Common/task_ServerError.hpp"
#include "game/tasks/task_Loading.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(task_Download);

Ref<task_Download> task_Download::Entry(Ref<Object> objOya, Template<> resLoading, Template<> resError, Call<> funcBegin, Poll funcPoll)
{
    const auto task = newObject("Download", objOya)->add<task_Download>();
    run(task, task->fetch(resLoading, resError, funcBegin, funcPoll));
    return task;
}

Routine task_Download::fetch(Template<> resLoading, Template<> resError, Call<> funcBegin, Poll funcPoll)
{
    Ref<task_Loading> mark;
    if (resLoading) mark = task_Loading::EntryLoading(resLoading, object);
    while (mark && !mark->IsEnd()) co_await nextFrame();

    funcBegin();
    const float begun   = gameTime();
    bool        wasLeft = false;
    while (!HasArrived() && !HasFailed()) {
        co_await nextFrame();
        if (!m_compButtonClose && gameTime() - begun > SECONDS_TO_BUTTON) entryClose();
        if (!wasLeft && isLeft()) {
            wasLeft = true;
            ktFileIO_Server::CancelFileIOServer();
        }
        m_eState = funcPoll();
    }
    if (m_compButtonClose) m_compButtonClose->ReleaseSpriteButton();
    if (HasArrived()) co_return;

    if (mark) {
        mark->SetFadeOut();
        while (!mark->IsEnd()) co_await nextFrame();
        mark->Release();
    }
    while (!m_bTell) co_await nextFrame();

    if (!wasLeft) {
        const auto error = task_ServerError::EntryError(resError, task_ServerError::LoadError(), object);
        while (!error->IsEnd()) co_await nextFrame();
    }
    m_bEnd = true;
}

void task_Download::entryClose()
{
    constexpr vec3 BELOW_MARK{0, -120, 0};

    m_compButtonClose = task_SpriteButton::EntrySpriteButton(loadTemplate("buttons/round-close"), object, BELOW_MARK);
    m_compButtonClose->SetButtonAnimIn();
    m_compButtonClose->SetButtonTouchOn(true);
}

bool task_Download::isLeft() const { return key(Key::BACK).pressed || (m_compButtonClose && m_compButtonClose->IsButtonTouch()); }
