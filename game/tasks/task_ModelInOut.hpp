#pragma once
#include "engine/Component.hpp"

// A copy of a template pops up at a place in the world, pulses a few times and shrinks away.
class task_ModelInOut : public Component {
public:
    static constexpr float FRAME_DEFAULT = 0.3f;    // seconds, despite its name: one swelling or shrinking
    static constexpr int   CNT_DEFAULT   = 5;

    static Ref<task_ModelInOut> EntryCom(Ref<Object> targetObj, vec3 pos, vec3 scl, float frm, int cnt, bool kill);
    static Ref<task_ModelInOut> Entry(Ref<Object> targetObj, vec3 pos, vec3 scl, float frm, int cnt);
    static Ref<task_ModelInOut> Entry(Ref<Object> targetObj, vec3 pos, vec3 scl, int cnt = CNT_DEFAULT);
    static void                 Entry_Kill(Ref<Object> targetObj, vec3 pos, vec3 scl);    // the copy goes by itself

    bool IsEnd() const { return m_Stat >= ENDED; }
    void Release() { destroy(object); }

    void start() override { callBack2(); }
    void frame() override;

private:
    enum : int { PULSING = 0, SHRINK = 10, SHRINKING = 20, ENDED = 90, DONE = 100 };

    void callBack2();    // at rest size: swell
    void callBack();     // swollen: back, or away
    void callBackEnd() { m_Stat = ENDED; }

    bool  m_bKill = false;
    vec3  m_vScale{1};
    float m_Frm = FRAME_DEFAULT;
    int   m_Cnt = CNT_DEFAULT, m_Stat = PULSING;
};
