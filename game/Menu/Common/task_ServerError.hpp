// Tells the player that a download or a page did not arrive. Its scene asks IsEnd() and releases it.
#pragma once
#include "engine/Component.hpp"

class ktDialog;

enum class SERVER_ERROR_TYPE { NONE, ERROR, WEB_ERROR = 4 };

class task_ServerError : public Component {
public:
    static Template<> LoadError();    // the message box: fileDialog below

    // resError carries this component: menu/server-error.
    static Ref<task_ServerError> EntryError(Ref<Object> resError, Ref<Object> fileDialog, Ref<Object> objOya,
                                            SERVER_ERROR_TYPE eErrorType = SERVER_ERROR_TYPE::ERROR);
    static Ref<task_ServerError> EntryDialog(Ref<Object> resError, Ref<Object> fileDialog, Ref<Object> objOya, SERVER_ERROR_TYPE eErrorType)
    {
        return EntryError(resError, fileDialog, objOya, eErrorType);
    }

    void Release() { destroy(object); }
    bool IsEnd() const { return m_iProc == ENDED; }

    void start() override;
    void frame() override;

private:
    enum : int { SHOW = 0, WAIT_CLOSED = 1, REMOVE_BOX = 99, ENDED = 100 };

    void show();

    SERVER_ERROR_TYPE m_eErrorType = SERVER_ERROR_TYPE::ERROR;
    Ref<Object>       m_fileDialog;
    Ref<ktDialog>     m_compDialog;
    int               m_iProc = SHOW;
};
