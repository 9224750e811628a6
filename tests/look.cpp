#include "tests/look.hpp"
#include "engine/content/Files.hpp"
#include "engine/draw/Picture.hpp"
#include "tests/player/FairHands.hpp"
#include "tests/player/OwnProcess.hpp"

static List<std::string> gamesBeginningWith(const std::string& front)
{
    List<std::string> scenes;
    for (const std::string& file : filesBelow("scenes/"))
        if (file.starts_with(front) && std::isdigit(file[2])) scenes.push_back(file.substr(0, file.find('.')));
    return scenes;
}

static void play(const std::string& scene, int variant, List<float> seconds)
{
    const Cook::Moves hand = fairHandFor(scene, variant);

    Cook cook(scene, variant);
    cook.strip(fmt::format("{}-{}", scene, variant));
    std::ranges::sort(seconds, std::greater());
    cook.eachFrame = [&] {
        if (seconds.empty() || cook.seconds() < seconds.back()) return;
        cook.picture(fmt::format("{}-{}-{:.1f}", scene, variant, seconds.back()));
        seconds.pop_back();
    };
    fmt::print("{} {}: {} after {:.0f} seconds of play\n", scene, variant, nameOf(cook.play(hand)), Cook::lastPlaySeconds());
    cook.wait(3);    // the result
}

bool look(const std::vector<std::string>& words)
{
    const List<std::string> scenes = gamesBeginningWith(words[0]);
    if (scenes.empty()) fmt::print(stderr, "No scene of a mini-game begins with {}\n", words[0]);
    if (scenes.empty()) return false;

    List<float> seconds;
    for (size_t i = 2; i < words.size(); ++i) seconds.push_back(std::stof(words[i]));
    try {
        play(scenes[0], words.size() > 1 ? std::stoi(words[1]) : 0, seconds);
        return true;
    } catch (const std::exception& failure) {
        fmt::print(stderr, "{}\n", failure.what());
        return false;
    }
}
