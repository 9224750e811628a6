/*
 * Chains scale tweens on a target: swell() leads to settle(), and settle() to callBack(), which
 * begins another round or scales back to the stored size. The last tween sets m_bTerminate, which
 * isEnd() reports and frame() uses to remove a task with m_bKill. The other entry functions
 * convert frames to seconds or factors to sizes and end in Entry().
 */
#include "game/tasks/task_Bofun.hpp"
#include "engine/movement/Tween.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"

CONTENT(task_Bofun);

Ref<task_Bofun> task_Bofun::Entry(Ref<Object> inObj, Ref<Object> targetObj, vec3 first, vec3 last, float duration, SE, int cnt, bool bKill)
{
    if (!inObj || !targetObj) {
        ktDebug::Warning("task_Bofun.Entry() {} is null!", inObj ? "targetObj" : "inObj");
        return {};
    }
    const auto pop = inObj->add<task_Bofun>();
    pop->m_pTarget = targetObj;
    pop->m_vFirst  = first;
    pop->m_vLast   = last;
    // Read at entry, so a target caught in the middle of another pop returns to that in-between
    // size.
    pop->m_vOrg    = targetObj->scale;
    pop->m_iCnt    = cnt;
    pop->m_bKill   = bKill;
    pop->m_name    = GenaratedID();
    // A duration of 0 or less leaves the default of 0.1 seconds.
    if (duration > 0) pop->m_fDuration = duration;
    else ktDebug::Warning("task_Bofun.Entry() Duration is [ - ]!");
    return pop;
}

Ref<task_Bofun> task_Bofun::EntryFrame(Ref<Object> inObj, Ref<Object> targetObj, vec3 first, vec3 last, float frm, SE se, int cnt,
                                       bool bKill)
{
    return Entry(inObj, targetObj, first, last, frm / ktSysDef::_FPS_UPDATE, se, cnt, bKill);
}

Ref<task_Bofun> task_Bofun::Entry_Relative(Ref<Object> inObj, Ref<Object> targetObj, vec3 first, vec3 last, float duration, SE se, int cnt,
                                           bool bKill)
{
    const vec3 size = targetObj ? targetObj->scale : vec3(1);
    return Entry(inObj, targetObj, first * size, last * size, duration, se, cnt, bKill);
}

Ref<task_Bofun> task_Bofun::Entry_RelativeFrame(Ref<Object> inObj, Ref<Object> targetObj, vec3 first, vec3 last, float frm, SE se, int cnt,
                                                bool bKill)
{
    return Entry_Relative(inObj, targetObj, first, last, frm / ktSysDef::_FPS_UPDATE, se, cnt, bKill);
}

std::string task_Bofun::GenaratedID()
{
    static unsigned long long made = 0;
    return fmt::format("task {}", ++made);
}

void task_Bofun::Release(bool flg)
{
    if (m_pTarget) {
        // The tweens share one name, so this stops whichever is running. It comes first, as a
        // running tween would overwrite the restored size.
        stopMoving(m_pTarget, m_name);
        if (flg) m_pTarget->scale = m_vOrg;
    }
    destroy(this);
}

void task_Bofun::start()
{
    if (m_pTarget) swell();
}

void task_Bofun::swell() { scaleTo(m_pTarget, m_vFirst, m_fDuration, Ease::SINE_IN_OUT, {this, &task_Bofun::settle}).named(m_name); }

void task_Bofun::settle() { scaleTo(m_pTarget, m_vLast, m_fDuration, Ease::SINE_IN_OUT, {this, &task_Bofun::callBack}).named(m_name); }

void task_Bofun::callBack()
{
    // From 2 it goes to 1 and swells again, then to 0 and ends. A negative count stays and repeats
    // for ever, and 0 plays one round just as 1 does.
    if (m_iCnt > 0) --m_iCnt;
    if (m_iCnt != 0) swell();
    else scaleTo(m_pTarget, m_vOrg, m_fDuration / 2, Ease::SINE_IN, {this, &task_Bofun::callBackLast}).named(m_name);
}

void task_Bofun::frame()
{
    if (m_bTerminate && m_bKill) destroy(this);
}
