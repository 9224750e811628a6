// The game on a desk: in a window, or without a display for one picture.
#include "engine/device/Device.hpp"
#include "engine/device/Memory.hpp"
#include "engine/draw/Picture.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/records/Preferences.hpp"
#include "engine/sound/Speaker.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Chance.hpp"
#include "game/core/ktDebug.hpp"
#include "program/Options.hpp"
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <thread>

namespace {

enum ExitCode { FINE = 0, FAULT = 1, WRONG_OPTIONS = 2 };

std::string environment(const char* name)
{
    const char* const value = std::getenv(name);
    return value ? value : "";
}

std::string deviceLocale()
{
    for (const char* name : {"LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"})
        if (const std::string locales = environment(name); !locales.empty()) return locales.substr(0, locales.find(':'));
    return "";
}

// A new player's game, or the one in QUIMBARELLO_RECORDS; either way nothing is stored.
ExitCode takePicture(const Options& options)
{
    constexpr float FRAME = 1 / 60.f;

    if (const std::string records = environment("QUIMBARELLO_RECORDS"); !records.empty()) Preferences::open(records);
    Preferences::letGoOfFolder();
    openNowhere();
    startGame(options.game);

    // The scene opens at the end of one frame, and starts in the next.
    for (long frame = -2; frame < std::lround(options.after / FRAME); ++frame) runFrame(FRAME);
    drawPicture(options.width, options.height);
    savePicture(options.picture, readPicture());
    return takeFaults().empty() ? FINE : FAULT;
}

ExitCode playInWindow(const Options& options)
{
    const std::string records = environment("QUIMBARELLO_RECORDS");
    if (!Preferences::open(records.empty() ? Preferences::playersFolder("quimbarello") : records))
        throw std::runtime_error("The game is already running, and two at once would lose what is won.");
    openWindow("Quimbarello");
    openSpeaker();
    gameDice().seed(std::chrono::system_clock::now().time_since_epoch().count());
    startGame(options.game);
    rehearsePicture();

    // A phone or a browser asks for each frame; on a desk we wait for its time to come.
    using Clock = std::chrono::steady_clock;
    for (Clock::time_point last = Clock::now(); takeInput();) {
        const Clock::time_point now = Clock::now();
        runFrame(std::chrono::duration<float>(now - last).count());
        showWindow();
        feedSpeaker();
        last = now;
        std::this_thread::sleep_until(now + std::chrono::microseconds(1'000'000 / framesASecond()));
    }
    return FINE;
}

}    // namespace

int main(int count, char** words)
{
    keepMemory();
    std::optional<Options> options = readOptions({words + 1, words + count});
    if (!options) return WRONG_OPTIONS;
    if (options->help) {
        printHelp();
        return FINE;
    }
    options->game.deviceLocale = deviceLocale();
    ktDebug::s_bVerbose        = options->verbose;
    screenSize                 = vec2(options->width, options->height);

    try {
        return options->picture.empty() ? playInWindow(*options) : takePicture(*options);
    } catch (const std::exception& failure) {
        fmt::print(stderr, "{}\n", failure.what());
        return FAULT;
    }
}
