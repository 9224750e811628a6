// Messages for developers. The caller tells what is wrong and goes on with a neutral value:
//
//     ktDebug::Warning("over buffer {}", COPY_CAMERA_MAX);
//
// Report (progress) and Warning (what the game gets over by itself) are silent, and their text is not even built, unless the game was
// started with --verbose. Error is for broken game data: it is a fault, told once, and fails the test in which it happens.
#pragma once
#include "engine/Component.hpp"
#include <fmt/core.h>
#include <string_view>
#include <type_traits>

class ktDebug : public Component {
    // Members of enumerations are written as their numbers.
    template <class T> using Written   = std::conditional_t<std::is_enum_v<T>, int, const T&>;
    template <class... T> using Format = fmt::format_string<Written<T>...>;

public:
    static inline bool s_bVerbose = false;
    static inline bool s_bMenus   = false;    // ./play --debug: the developers' menu and their keys

    static void Report(std::string_view str);
    static void Warning(std::string_view str);
    static void Error(std::string_view str);

    template <class... T>
    requires(sizeof...(T) > 0) static void Report(Format<T...> format, const T&... values)
    {
        if (s_bVerbose) Report(fmt::format(format, Written<T>(values)...));
    }

    template <class... T>
    requires(sizeof...(T) > 0) static void Warning(Format<T...> format, const T&... values)
    {
        if (s_bVerbose) Warning(fmt::format(format, Written<T>(values)...));
    }

    template <class... T>
    requires(sizeof...(T) > 0) static void Error(Format<T...> format, const T&... values)
    {
        Error(fmt::format(format, Written<T>(values)...));
    }

    // Always written to the log, but each text once in a run; no fault.
    static void Notice(std::string_view str);

    static bool IsReset() { return false; }
    static bool IsResetGame() { return false; }
};

// The debug text on the screen, which the released game does not show.
class ktDebug_Font : public Component {
public:
    static void _Init() {}
    static void _Clear() {}
    static void _Render() {}
    static void Entry(std::string_view) {}
    static void SetFontSize(float) {}
};

// How a mini-game may be finished.
struct _DEBUG_SYSINC {
    static constexpr bool GAME_FINISH_COMMAND_TWICE = false;
    static constexpr bool GAME_FINISH_TIMER_END     = true;
};
