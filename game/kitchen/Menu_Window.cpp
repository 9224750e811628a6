#include "game/kitchen/Menu_Window.hpp"
#include "engine/movement/Tween.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(Menu_Window, c_fTime, c_fOutTime);

void Menu_Window::start()
{
    Ready();
    if (m_bWaitApp) m_iProc = c_iProc_Exe;
    else SetApp();
}

void Menu_Window::SetApp()
{
    m_bWaitApp = false;
    m_bApp     = false;
    if (!m_bRelative) object->scale = {0, 0, 1};
    scaleTo(object, {m_vec3Scale.x, m_vec3Scale.y, KEEP}, c_fTime, Ease::ELASTIC_OUT, {this, &Menu_Window::AppCallBack});
    m_iProc = c_iProc_App;
}

void Menu_Window::frame()
{
    switch (m_iProc) {
    case c_iProc_App:
        if (m_bApp) m_iProc = c_iProc_Exe;
        break;
    case c_iProc_Exe: Run(); break;
    case c_iProc_Out:
        if (m_cmpFade->Get_End()) m_iProc = c_iProc_End;
        break;
    }
}

void Menu_Window::SetOut()
{
    if (m_iProc != c_iProc_Exe) return;
    m_cmpFade = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, c_fOutTime);
    ChildOut();
    m_iProc = c_iProc_Out;
}

void Menu_Window::Release()
{
    Delete();
    destroy(object);
}
