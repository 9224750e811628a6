// Drawing in software, 1136 x 640. Prints for each workload: name, milliseconds a frame, check value.
//
//     bench-picture               the yardstick's kitchen: all of it anew in each frame (D), one egg rolling (D-egg), at rest (D-rest)
//     bench-picture SCENE         that scene as it plays, with the processor time of all cores together
#include "engine/draw/Picture.hpp"
#include "bench/Yardstick.hpp"
#include "engine/device/Memory.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/look/Camera.hpp"
#include "game/core/startGame.hpp"
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>

static constexpr int WIDTH = 1136, HEIGHT = 640, FRAMES = 180;

struct Cost {
    double median, processor;    // milliseconds a frame
};

static Cost measure(const std::function<void(int frame)>& change, Quality quality = {})
{
    std::vector<double> took;
    std::clock_t        begun = 0;
    for (int frame = 0; frame <= FRAMES; ++frame) {
        const auto from = std::chrono::steady_clock::now();
        change(frame);
        drawPicture(WIDTH, HEIGHT, quality);
        if (frame % 60 == 0) readPicture();    // waits for all that was begun
        if (frame == 0) begun = std::clock();
        else took.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - from).count());
    }
    std::ranges::sort(took);
    return {took[FRAMES / 2], 1000.0 * double(std::clock() - begun) / CLOCKS_PER_SEC / FRAMES};
}

static void measureYardstick()
{
    const Yardstick   kitchen;
    const Ref<Object> pivot = newObject("pivot"), eye = newObject("eye", pivot);
    pivot->position = {-2, 9, 0};
    pivot->angles   = {-24, 0, 0};
    eye->position   = {0, 0, 190};
    eye->angles     = {0, 180, 0};
    eye->add<Camera>();

    const auto report = [&](const char* name, Cost cost) { std::printf("%s %.4f %zu\n", name, cost.median, kitchen.things()); };
    report("D", measure([&](int frame) { pivot->position.y = 9 + 0.0001f * float(frame); }));
    report("D-egg", measure([&](int frame) { kitchen.egg->angles.y = float(frame); }));
    report("D-rest", measure([](int) {}));
}

static void measureScene(const char* name)
{
    startGame({.scene = name});
    for (int frame = 0; frame < FRAMES; ++frame) runFrame(1 / 60.f);
    const auto report = [&](const char* how, Cost cost) {
        std::printf("%s, %s: %.3f ms a frame, %.3f ms of processor time\n", name, how, cost.median, cost.processor);
    };
    report("playing", measure([](int) { runFrame(1 / 60.f); }));
    report("playing, nobody touches", measure([](int) { runFrame(1 / 60.f); }, {.beat = 6}));
    report("playing, one step lower", measure([](int) { runFrame(1 / 60.f); }, {Samples::ONE}));
    report("playing, lowest step", measure([](int) { runFrame(1 / 60.f); }, {Samples::ONE, 0.5f}));
    report("all drawn anew", measure([](int) { redrawPicture(); }));
    report("at rest", measure([](int) {}));
}

int main(int count, char** words)
{
    keepMemory();
    openNowhere();
    if (count == 1) measureYardstick();
    else measureScene(words[1]);
}
