// Plays a scene:  play --scene NAME                                    in a window, the mouse is a finger
//                 play --scene NAME --picture FILE.png --after SECONDS        saves what is seen then, without a display
#include "engine/draw/Picture.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/sound/Speaker.hpp"
#include "engine/world/World.hpp"
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <string_view>
#include <thread>

int main(int count, char** words)
{
    std::string_view scene, picture;
    float            after = 0;
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        if (word == "--picture" && i + 1 < count) picture = words[++i];
        else if (word == "--after" && i + 1 < count) after = std::strtof(words[++i], nullptr);
        else if (word == "--scene" && i + 1 < count) scene = words[++i];
    }
    if (scene.empty()) return std::fputs("play --scene NAME [--picture FILE.png --after SECONDS]\n", stderr), 2;

    constexpr float FRAME = 1 / 60.f;
    if (!picture.empty()) openNowhere();
    else openWindow(scene.data());
    loadScene(scene);
    if (!picture.empty()) {
        for (float time = 0; time <= after + FRAME; time += FRAME) runFrame(FRAME);
        drawPicture(1136, 640);
        savePicture(picture.data(), readPicture());
        return 0;
    }
    openSpeaker();
    // A phone or a browser asks for each frame; on a desktop we wait for the next sixtieth of a second.
    using Clock = std::chrono::steady_clock;
    for (auto last = Clock::now(); takeInput(); std::this_thread::sleep_until(last + std::chrono::microseconds(16667))) {
        const auto now = Clock::now();
        runFrame(std::chrono::duration<float>(now - last).count());
        last = now;
        showWindow();
        feedSpeaker();
    }
}
