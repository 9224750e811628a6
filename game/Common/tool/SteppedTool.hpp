// Tools that work in steps: the can opener, the potato cutter and the slapper.
#pragma once
#include "game/Common/tool/Tool.hpp"

template <class T> class SteppedTool : public Tool<T> {
public:
    static Ref<T> Entry(Ref<Object> in_objParent, Template<> in_resModel)
    {
        return isTemplateGiven(in_resModel) ? copyOnto(in_resModel, in_objParent)->template getBelow<T>() : Ref<T>();
    }

    void Release() { destroy(this->object); }
    bool IsEnd() const { return m_iProc == IDLE; }

    void frame() override
    {
        if (timeScale() == 0 || m_iProc == IDLE || !runStep()) return;
        begin(IDLE);
    }

protected:
    enum : int { IDLE = 0 };
    enum : int { SUB_ENTRY = 0, SUB_RUNNING = 10 };

    virtual bool runStep() = 0;    // true: the step is done

    void begin(int step)
    {
        m_iProc    = step;
        m_iProcSub = SUB_ENTRY;
    }

    int m_iProc    = IDLE;
    int m_iProcSub = SUB_ENTRY;
};
