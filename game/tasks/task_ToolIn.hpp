#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundIds.hpp"

// A tool springs up from nothing to its own size.
class task_ToolIn : public Component {
public:
    static constexpr SE    IN_SE_DEF  = SE::SE_CF1_KYOTSU_BOFUN;
    static constexpr float IN_SECONDS = 0.5f;

    // Kill: the task removes itself. SE_NONE: without a sound.
    static Ref<task_ToolIn> EntryCom(Ref<Object> targetObj, SE se, bool bKill);
    static Ref<task_ToolIn> Entry(Ref<Object> targetObj, SE se = IN_SE_DEF) { return EntryCom(targetObj, se, false); }
    static void             EntryKill(Ref<Object> targetObj, SE se = IN_SE_DEF) { EntryCom(targetObj, se, true); }

    bool isEnd() const { return m_bTerminate; }
    void Release();    // the tool stays as it is just then

    void frame() override;

private:
    void callBack() { m_bTerminate = true; }

    bool        m_bTerminate = false, m_bKill = false;
    std::string m_name;    // of its tween
};
