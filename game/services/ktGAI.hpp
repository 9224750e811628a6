// Hands screen views and events to the device's analytics client. Without a tracker they are dropped, and the game makes none.
#pragma once
#include "engine/Component.hpp"

class ktGAI : public Component {
public:
    static inline Ref<ktGAI> instance;

    static Template<> Load();
    static void       Init(Ref<Object> at_Obj, Template<> ld_Obj);
    static void       LogScreen(std::string_view screenName);
    static void       LogEvent(std::string_view category, std::string_view event, std::string_view name, int value);
};

// The same tracker, for who knows only this name.
struct ktGoogleAnalytics {
    static Ref<ktGAI> instance() { return _instance; }
    static void       setInstance(Ref<ktGAI> tracker) { _instance = tracker; }

private:
    static inline Ref<ktGAI> _instance;
};
