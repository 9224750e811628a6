#include "program/Desk.hpp"
#include "engine/device/Device.hpp"
#include "engine/device/Memory.hpp"
#include "engine/draw/Picture.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/sound/Speaker.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Chance.hpp"
#include <chrono>
#include <cmath>
#include <fmt/core.h>
#include <thread>

namespace {

enum ExitCode { FINE = 0, FAULT = 1, WRONG_OPTIONS = 2 };

ExitCode takePicture(const Options& options, const DeskProgram& program)
{
    constexpr float FRAME = 1 / 60.f;

    openNowhere();
    program.begin(options);

    // The scene opens at the end of one frame, and starts in the next.
    for (long frame = -2; frame < std::lround(options.after / FRAME); ++frame) runFrame(FRAME);
    drawPicture(options.width, options.height);
    savePicture(options.picture, readPicture());
    return takeFaults().empty() ? FINE : FAULT;
}

ExitCode playInWindow(const Options& options, const DeskProgram& program)
{
    openWindow("Quimbarello");
    openSpeaker();
    gameDice().seed(std::chrono::system_clock::now().time_since_epoch().count());
    program.begin(options);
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

int runOnDesk(std::span<char* const> words, const DeskProgram& program)
{
    keepMemory();
    const std::optional<Options> options = readOptions(words, program.options);
    if (!options) return WRONG_OPTIONS;
    if (options->help) {
        printHelp(program.options);
        return FINE;
    }
    screenSize = vec2(options->width, options->height);

    try {
        if (program.prepare) program.prepare(*options);
        return options->picture.empty() ? playInWindow(*options, program) : takePicture(*options, program);
    } catch (const std::exception& failure) {
        fmt::print(stderr, "{}\n", failure.what());
        return FAULT;
    }
}
