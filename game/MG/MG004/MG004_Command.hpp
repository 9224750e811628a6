// One order from the time line while it is carried out. It tells the line of its success at once, and ends when all has settled; that its
// time has run out it is told by the game.
#pragma once
#include "engine/Component.hpp"

class MG004_Main;
struct clsCommandOrderInfo;

class MG004_Command : public Component {
public:
    static constexpr float c_fAppEfPtFrame = 30;    // of praise

    void Initialize(Ref<MG004_Main> in_cmpMain, const clsCommandOrderInfo& in_Order);

    virtual void SetFailure() = 0;    // too late
    virtual void Release() { destroy(this); }

    bool IsEnd() const { return m_iProc == c_iProc_End; }
    bool IsDone() const { return m_bDone; }

protected:
    static constexpr int c_iProc_End = 99;

    virtual void prepare() = 0;

    void succeed();

    Ref<MG004_Main>            m_cmpMain;
    const clsCommandOrderInfo* m_Order    = nullptr;
    int                        m_iProc    = 0;
    float                      m_fCounter = 0;

private:
    bool m_bDone = false;
};
