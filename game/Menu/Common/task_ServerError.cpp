#include "game/Menu/Common/task_ServerError.hpp"
#include "game/core/SysText.hpp"
#include "game/services/ktDialog.hpp"

CONTENT(task_ServerError);

Template<> task_ServerError::LoadError() { return ktDialog::Load(); }

Ref<task_ServerError> task_ServerError::EntryError(Ref<Object> resError, Ref<Object> fileDialog, Ref<Object> objOya,
                                                   SERVER_ERROR_TYPE eErrorType)
{
    const auto task     = copy(resError, objOya, vec3(0))->need<task_ServerError>();
    task->object->scale = vec3(1);
    task->m_eErrorType  = eErrorType;
    task->m_fileDialog  = fileDialog;
    return task;
}

void task_ServerError::start() { m_compDialog = ktDialog::Init(object, m_fileDialog); }

void task_ServerError::frame()
{
    switch (m_iProc) {
    case SHOW:
        if (m_compDialog) show();
        m_iProc = WAIT_CLOSED;
        break;
    case WAIT_CLOSED:
        if (!m_compDialog || m_compDialog->isClose()) m_iProc = REMOVE_BOX;
        break;
    case REMOVE_BOX:
        if (m_compDialog) m_compDialog->Release();
        m_iProc = ENDED;
        break;
    }
}

void task_ServerError::show()
{
    using enum eZEFA_SYS_TEXT;
    if (m_eErrorType == SERVER_ERROR_TYPE::NONE) return m_compDialog->Show("", "", "");

    const eZEFA_SYS_TEXT title = m_eErrorType == SERVER_ERROR_TYPE::WEB_ERROR ? NET_ERROR_TITLE : SYS_ERROR_TITLE;
    m_compDialog->Show(SysText::Get(title), SysText::Get(SYS_ERROR_MSG) + SysText::Get(NET_ERROR_CONNECT), SysText::Get(GC_NOT_LOGIN_BTN));
}
