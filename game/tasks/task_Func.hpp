#pragma once
#include "engine/Component.hpp"

// Calls later: after some frames, or in every frame until the answer is yes. Never from within the factory, and not once the holder is gone.
class task_Func : public Component {
public:
    static void           Entry(Ref<Object> in_objHolder, Call<bool()> in_func);
    static Ref<task_Func> Entry_Frame(Ref<Object> in_objHolder, float in_fFrame, Call<> in_func, bool in_bAutoKill = true);

    bool IsEnd() const { return m_iProc == c_iProc_End; }
    void Release() { destroy(this); }

    void frame() override;

private:
    enum : int { c_iMode_Normal = 0, c_iMode_Frame = 1 };
    enum : int { c_iProc_Execute = 0, c_iProc_End = 1 };

    bool ProcExe_Normal();
    bool ProcExe_Frame();

    int          m_iMode = c_iMode_Normal;
    int          m_iProc = c_iProc_Execute;
    Call<>       m_funcCallBack;
    Call<bool()> m_funcCallBackRet;
    float        m_fFrame = 0, m_fCounter = 0;
    bool         m_bAutoKill = true;
};
