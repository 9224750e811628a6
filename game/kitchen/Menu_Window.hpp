#pragma once
#include "engine/Component.hpp"

class task_CellFade;

// A window that pops up, does its work and shrinks away. Each window fills the hooks; its owner asks it to leave and releases it.
// A bare one makes any object pop up.
class Menu_Window : public Component {
public:
    float c_fTime    = 1;     // seconds of popping up
    float c_fOutTime = 12;    // 60ths of a second of shrinking

    // For the owner.
    void SetAppScale(float x, float y, float z) { m_vec3Scale = {x, y, z}; }
    void SetAppScaleRelative() { m_bRelative = true; }    // pops up from its present size
    void SetWaitApp() { m_bWaitApp = true; }              // before its first frame: it works, unopened, until SetApp()
    void SetApp();
    void SetOut();    // only while IsExe()
    bool IsExe() const { return m_iProc == c_iProc_Exe; }
    bool IsEnd() const { return m_iProc == c_iProc_End; }
    void Release();

    void created() override { Init(); }
    void start() override;
    void frame() override;

protected:
    // For each window.
    virtual void Init() {}        // when it is made
    virtual void Ready() {}       // before it pops up
    virtual void Run() {}         // each frame while it is open
    virtual void ChildOut() {}    // it begins to leave: so do its buttons
    virtual void Delete() {}

private:
    enum : int { c_iProc_App = 0, c_iProc_Exe = 1, c_iProc_Out = 2, c_iProc_End = 99 };

    void AppCallBack() { m_bApp = true; }

    int                m_iProc     = c_iProc_App;
    bool               m_bApp      = false;
    bool               m_bWaitApp  = false;
    bool               m_bRelative = false;
    vec3               m_vec3Scale{1};
    Ref<task_CellFade> m_cmpFade;
};
