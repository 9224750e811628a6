// The device's own sound player. The game plays through SoundManager and does not need it.
// Without one, before Init and after Release, nothing is called and every answer is none.
#pragma once
#include "game/services/askNumber.hpp"
#include <fmt/format.h>

struct ktAndroidPlugin {
    using Number = std::optional<int>;    // what the player calls a loaded or playing sound

    static bool Init(int seMax, int voiceMax);    // false: this device has none
    static void Release();

    static Number LoadSE(std::string_view name) { return ask("loadSE", activity, name); }
    static Number PlaySE(int res, bool loop, float vol, float pitch, float delay) { return ask("playSE", res, loop, vol, pitch, delay); }
    static void   PauseSE(int id) { call("pauseSE", id); }
    static void   ResumeSE(int id) { call("resumeSE", id); }
    static void   StopSE(int id) { call("stopSE", id); }
    static void   SetSeVolume(int id, float vol) { call("setSeVolume", id, vol); }
    static void   UnloadSE(int id) { call("UnloadSE", id); }
    static void   UnloadSEall() { call("UnloadSEall"); }

    static Number LoadVOICE(std::string_view name) { return ask("loadVOICE", activity, name); }
    static Number PlayVOICE(int res, bool loop, float vol, float pitch, float delay)
    {
        return ask("playVOICE", res, loop, vol, pitch, delay);
    }
    static void PauseVOICE(int id) { call("pauseVOICE", id); }
    static void ResumeVOICE(int id) { call("resumeVOICE", id); }
    static void StopVOICE(int id) { call("stopVOICE", id); }
    static void SetVoiceVolume(int id, float vol) { call("setVoiceVolume", id, vol); }
    static void UnloadVOICE(int id) { call("UnloadVOICE", id); }
    static void UnloadVOICEall() { call("UnloadVOICEall"); }

    static DeviceAnswer PollMessage() { return call("poolCompleteMessage"); }    // what has ended
    static void         pauseAll() { call("pauseAll"); }
    static void         resumeAll() { call("resumeAll"); }

private:
    template <class... T> static DeviceAnswer call(std::string_view operation, const T&... words)
    {
        return plugin ? callDevice(operation, {fmt::format("{}", words)...}) : std::nullopt;
    }
    template <class... T> static Number ask(std::string_view operation, const T&... words) { return numberIn(call(operation, words...)); }

    static inline DeviceAnswer plugin;
    static inline std::string  activity;    // the application's, as the device's side names it
};
