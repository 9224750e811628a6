// The root object, which lives for the whole run: it starts the game's services and drives touches and scene changes.
#pragma once
#include "engine/Component.hpp"

class ktDebug_Font;
class ktInput;
class ZefaCurtain;

class _MainSystem : public Component {
public:
    bool _KT_DEBUG_LOG = false;    // debug text on the screen

    static inline bool             isLoad = false;    // a root has started; any other removes itself
    static inline Ref<_MainSystem> s_clsMainSystem;
    static inline std::string      s_strLanguage;    // for this run, in place of the player's own; empty: none

    static Ref<ZefaCurtain> ktGetFadeTask();    // none before the root's first frame

    void created() override;
    void start() override;
    void frame() override;

private:
    void ktInitKtSystem();
    void debug_System();
    void ktInitApplication();

    Ref<ktInput>      s_clsKtInput;
    Ref<ktDebug_Font> s_clsDebugFont;
};
