#include "tests/player/Ears.hpp"
#include "engine/sound/Sound.hpp"
#include "engine/sound/Speaker.hpp"
#include "engine/world/Scenes.hpp"
#include <AL/alext.h>
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdlib>
#include <filesystem>
#include <fmt/core.h>
#include <fstream>
#include <gtest/gtest.h>

namespace {

constexpr uint32_t RATE = 44100;

struct WaveHead {
    char     riff[4] = {'R', 'I', 'F', 'F'};
    uint32_t size;
    char     format[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
    uint32_t length    = 16;
    uint16_t plain = 1, channels = 2;
    uint32_t rate = RATE, rateInBytes = 4 * RATE;
    uint16_t step = 4, bits = 16;
    char     data[4] = {'d', 'a', 't', 'a'};
    uint32_t bytes;
};

// Both files are whole after every frame: a play in a process of its own leaves without tidying up.
std::ofstream s_wave, s_list;
uint32_t      s_samples = 0;
std::string   s_scene;

std::vector<std::shared_ptr<Sound>> s_noted;    // their beginning is in the list, their end not yet

std::string freeName(const std::filesystem::path& folder)
{
    const testing::TestInfo* const test = testing::UnitTest::GetInstance()->current_test_info();    // none for tools/look

    std::string name = test ? fmt::format("{}.{}", test->test_suite_name(), test->name()) : "look";
    std::ranges::replace(name, '/', '-');
    for (int play = 1;; ++play) {
        const std::string path = (folder / fmt::format("{}-{}", name, play)).string();
        if (!std::filesystem::exists(path + ".wav")) return path;
    }
}

// It gives its samples to us, and without a limiter, which would hide what piles up.
void openRecorder()
{
    const auto open = reinterpret_cast<LPALCLOOPBACKOPENDEVICESOFT>(alcGetProcAddress(nullptr, "alcLoopbackOpenDeviceSOFT"));
    // clang-format off
    const ALCint wishes[] = {
        ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT,
        ALC_FORMAT_TYPE_SOFT,     ALC_FLOAT_SOFT,
        ALC_FREQUENCY,            RATE,
        ALC_OUTPUT_LIMITER_SOFT,  ALC_FALSE,
        0,
    };
    // clang-format on
    openSpeaker(open(nullptr), wishes);
}

std::string nameOf(const Sound& sound) { return std::filesystem::path(sound.clip->path).filename().string(); }

void noteSounds()
{
    for (const auto& sound : soundsOnTheirWay) {
        if (sound->at < 0 || std::ranges::count(s_noted, sound)) continue;
        const How& how = s_noted.emplace_back(sound)->how;
        Ears::note(fmt::format("{} {} {:.2f} s, volume {:.2f}, pitch {:.2f}", how.loop ? "loop" : "play", nameOf(*sound),
                               sound->clip->seconds, how.volume, how.pitch));
    }
    for (const auto& sound : s_noted)
        if (sound->state == Sound::STOPPED) Ears::note(fmt::format("stop {} after {:.2f} s", nameOf(*sound), sound->at));
    std::erase_if(s_noted, [](const auto& sound) { return sound->state != Sound::ON; });
}

void record(int samples)
{
    static const auto  render = reinterpret_cast<LPALCRENDERSAMPLESSOFT>(alcGetProcAddress(nullptr, "alcRenderSamplesSOFT"));
    std::vector<float> heard(2 * size_t(samples));
    render(alcGetContextsDevice(alcGetCurrentContext()), heard.data(), samples);

    std::vector<int16_t> wave;
    float                loudest = 0;
    for (const float value : heard) {
        loudest = std::max(loudest, std::abs(value));
        wave.push_back(int16_t(32767 * std::clamp(value, -1.f, 1.f)));
    }
    if (loudest > 1) Ears::note(fmt::format("clips at {:.2f}", loudest));

    s_samples += samples;
    const WaveHead head{.size = 4 * s_samples + 36, .bytes = 4 * s_samples};
    s_wave.seekp(0).write(reinterpret_cast<const char*>(&head), sizeof head);
    s_wave.seekp(0, std::ios::end).write(reinterpret_cast<const char*>(wave.data()), 4 * samples).flush();
}

}

void Ears::open()
{
    const char* const folder = std::getenv("SOUNDS");
    if (!folder || !*folder || s_wave.is_open()) return;

    std::filesystem::create_directories(folder);
    const std::string name = freeName(folder);
    s_wave.open(name + ".wav", std::ios::binary);
    s_list.open(name + ".txt");
    openRecorder();
}

void Ears::pass(float seconds)
{
    if (!s_wave.is_open()) return;

    if (s_scene != sceneName()) note("scene " + (s_scene = sceneName()));
    noteSounds();
    feedSpeaker();
    record(int(std::lround(seconds * RATE)));
}

void Ears::note(std::string_view what)
{
    if (s_list.is_open()) s_list << fmt::format("{:8.3f} {}\n", double(s_samples) / RATE, what) << std::flush;
}
