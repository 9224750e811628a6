#pragma once
#include "engine/Component.hpp"

enum class SE;

// Makes an object pop: it swells to one size and settles to another, so many times, then goes back to its own.
class task_Bofun : public Component {
public:
    // inObj carries the task. duration: seconds of one swelling or settling. cnt: below 0 for ever. bKill: it removes itself.
    // The pop itself is silent, whatever se is.
    static Ref<task_Bofun> Entry(Ref<Object> inObj, Ref<Object> targetObj, vec3 first, vec3 last, float duration, SE se = {}, int cnt = 1,
                                 bool bKill = false);
    static Ref<task_Bofun> EntryFrame(Ref<Object> inObj, Ref<Object> targetObj, vec3 first, vec3 last, float frm, SE se = {}, int cnt = 1,
                                      bool bKill = false);

    // first and last are factors of the present size.
    static Ref<task_Bofun> Entry_Relative(Ref<Object> inObj, Ref<Object> targetObj, vec3 first, vec3 last, float duration, SE se = {},
                                          int cnt = 1, bool bKill = false);
    static Ref<task_Bofun> Entry_RelativeFrame(Ref<Object> inObj, Ref<Object> targetObj, vec3 first, vec3 last, float frm, SE se = {},
                                               int cnt = 1, bool bKill = false);

    static std::string GenaratedID();    // a name for tweens that no other has

    void Release(bool flg = false);    // flg: with its own size again
    bool isEnd() const { return m_bTerminate; }

    void start() override;
    void frame() override;

private:
    void swell();
    void settle();
    void callBack();
    void callBackLast() { m_bTerminate = true; }

    Ref<Object> m_pTarget;
    vec3        m_vFirst{1}, m_vLast{1}, m_vOrg{1};
    float       m_fDuration = 0.1f;
    int         m_iCnt      = 1;
    bool        m_bKill = false, m_bTerminate = false;
    std::string m_name;    // of its tweens
};
