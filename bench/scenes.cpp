// Every scene of the game as it is played, drawn in software at 1136 x 640. Each walk runs in a process of its own, so nothing is warm.
//
//     bench-scenes                 all scenes but the mini-games
//     bench-scenes games           all mini-games, each won by the hand of its fair test
//     bench-scenes WALK...         a scene's name, "book", "recipe" or "meal"
//     --every 10                   draws only every tenth frame, and the one before it: a quick look
//     --fine                       four samples for what moves, too, as on a graphics chip
//     --paced                      quality gives way as it does in a window; wants every frame and a quiet machine
//     --frames                     a line for each frame too
//     --rest                       nobody touches those scenes: the share of a core that they take, at first and after half a minute
#include "engine/content/Files.hpp"
#include "engine/device/Memory.hpp"
#include "engine/draw/Picture.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/look/Texture.hpp"
#include "tests/game/MG/OmeletteSteps.hpp"
#include "tests/player/BookReader.hpp"
#include "tests/player/FairHands.hpp"
#include "tests/player/RecipeCook.hpp"
#include <algorithm>
#include <ctime>
#include <epoxy/gl.h>
#include <fmt/core.h>
#include <numeric>
#include <sys/wait.h>
#include <unistd.h>

namespace {

struct Choices {
    int     every = 1;
    Quality quality{Samples::FOUR_AT_REST};
    bool    isPaced     = false;
    bool    tellsFrames = false;
    bool    isAtRest    = false;
} s_choices;

bool isGame(std::string_view scene) { return scene.size() > 2 && scene.starts_with("MG") && std::isdigit(scene[2]); }

double milliseconds(clockid_t clock)
{
    timespec now;
    clock_gettime(clock, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

// Other programs on the machine lengthen the first; the other two they change little.
struct Times {
    double wall, ownCore, allCores;

    static Times now()
    {
        return {milliseconds(CLOCK_MONOTONIC), milliseconds(CLOCK_THREAD_CPUTIME_ID), milliseconds(CLOCK_PROCESS_CPUTIME_ID)};
    }
    Times operator-(const Times& other) const { return {wall - other.wall, ownCore - other.ownCore, allCores - other.allCores}; }
};

struct Series : std::vector<double> {
    double mean() const { return empty() ? 0 : std::accumulate(begin(), end(), 0.0) / double(size()); }
    double worst() const { return empty() ? 0 : std::ranges::max(*this); }
    double mostly() const    // 19 of 20 are below it
    {
        std::vector<double> sorted = *this;
        std::ranges::sort(sorted);
        return empty() ? 0 : sorted[size() * 19 / 20];
    }
};

struct SceneTimes {
    std::string name;
    double      opening = 0, firstPicture = 0;
    Series      logic, drawing, ownCore, allCores, atBest;
};

// A mini-game's last picture is taken in the middle of a frame, and is drawing all the same.
double s_capturing = 0;

void timeCaptures()
{
    static const auto read = readFrame;
    readFrame              = [](TextureData& into) {
        const Times begun = Times::now();
        read(into);
        s_capturing += (Times::now() - begun).ownCore;
    };
}

// Draws the frames that a player lets pass, and times them.
class Stopwatch {
public:
    Stopwatch() { warmUp(); }
    ~Stopwatch() { report(); }

    void follow(Player& player)
    {
        player.eachFrame = [this] { endFrame(); };
        endFrame();
    }

private:
    Times draw()
    {
        const Times begun = Times::now();
        m_quality         = s_choices.isPaced ? m_pace.next().value_or(m_quality) : s_choices.quality;
        drawPicture(int(screenSize.x), int(screenSize.y), m_quality);
        glFinish();
        const Times took = Times::now() - begun;
        m_pace.count(float(took.wall / 1000));
        return took;
    }

    void warmUp()
    {
        openNowhere();
        timeCaptures();
        rehearsePicture();
        m_frameBegun = Times::now();
    }

    SceneTimes& presentScene()
    {
        const auto found = std::ranges::find(m_scenes, sceneName(), &SceneTimes::name);
        return found != m_scenes.end() ? *found : m_scenes.emplace_back(sceneName());
    }

    void endFrame()
    {
        const double logic = (Times::now() - m_frameBegun).ownCore - std::exchange(s_capturing, 0);
        if (sceneName() == "_SceneChangeScene") {    // it reads the next scene behind the curtain
            m_passing += logic;
            m_lastScene  = sceneName();
            m_frameBegun = Times::now();
            return;
        }
        SceneTimes& scene = presentScene();
        if (std::exchange(m_lastScene, scene.name) != scene.name) {
            m_frames  = 0;
            m_opening = std::exchange(m_passing, 0);
        }

        // A scene is built at the end of one frame, and starts in the next.
        if (++m_frames <= 2) scene.opening = std::max(scene.opening, m_opening += logic);
        else scene.logic.push_back(logic);

        if (m_frames == 2) scene.firstPicture = std::max(scene.firstPicture, draw().wall);
        else if (m_frames > 2 && m_frames % s_choices.every == 0) count(scene, logic, draw());
        else if (m_frames > 2 && (m_frames + 1) % s_choices.every == 0) draw();
        m_frameBegun = Times::now();
    }

    void count(SceneTimes& scene, double logic, const Times& drawing)
    {
        scene.drawing.push_back(drawing.wall);
        scene.ownCore.push_back(drawing.ownCore);
        scene.allCores.push_back(drawing.allCores);
        scene.atBest.push_back(m_quality.looksLike({}) ? 100 : 0);
        if (s_choices.tellsFrames)
            fmt::print("{} {}: logic {:.2f}, drawing {:.1f}, own core {:.1f}, all cores {:.1f}\n", scene.name, m_frames, logic,
                       drawing.wall, drawing.ownCore, drawing.allCores);
    }

    void report() const
    {
        for (const SceneTimes& scene : m_scenes)
            if (!scene.drawing.empty() && !scene.name.empty() && (m_scenes.size() == 1 || !isGame(scene.name)))
                fmt::print(
                    "| {:<22} | {:5.0f} | {:5.0f} | {:5.2f} | {:5.1f} | {:5.1f} | {:5.1f} | {:5.0f} | {:5.1f} | {:5.1f} | {:3.0f} |\n",
                    scene.name, scene.opening, scene.firstPicture, scene.logic.mean(), scene.logic.worst(), scene.drawing.mean(),
                    scene.drawing.mostly(), scene.drawing.worst(), scene.ownCore.mean(), scene.allCores.mean(), scene.atBest.mean());
    }

    std::vector<SceneTimes> m_scenes;
    std::string             m_lastScene;
    PicturePace             m_pace{true};
    Quality                 m_quality;
    Times                   m_frameBegun{};
    int                     m_frames  = 0;    // in this scene
    double                  m_opening = 0, m_passing = 0;
};

// ---- The walks

void cookOmelette(Stopwatch& watch)
{
    RecipeCook cook(RECIPE_NO_DEF::_003);
    watch.follow(cook);
    for (int step = 0; step < std::ssize(OMELETTE_STEPS); ++step) cook.cookStep(step, OMELETTE_STEPS[step].hand);
    cook.wait(15);
}

void leafThroughBook(Stopwatch& watch)
{
    Player player(BookReader::SCENE, {.before = BookReader::haveVisitedToday});
    watch.follow(player);
    BookReader reader(player);
    reader.turn(2);
    reader.pick(RECIPE_NO_DEF::_003);
    player.wait(2);
}

void serveGuest(Stopwatch& watch)
{
    Player player("Menu_OrderResult");
    watch.follow(player);
    player.wait(3);
    player.tap(screenSize / 2.f);
    player.wait(15);
}

void winGame(const std::string& scene, const Cook::Moves& hand, Stopwatch& watch)
{
    Cook cook(scene);
    watch.follow(cook);
    cook.play(hand);
}

void visit(const std::string& scene, Stopwatch& watch)
{
    Player player(scene);
    watch.follow(player);
    player.wait(5);
}

// The time goes by in simulation, so other programs hardly change it.
void rest(const std::string& scene)
{
    constexpr float UNTIL_STILL = 6, UNTIL_ALONE = 31, SECONDS = 20;

    openNowhere();
    Player      player(scene, {.before = BookReader::haveVisitedToday});
    PicturePace pace(true);
    player.eachFrame = [&pace] {
        if (const auto quality = pace.next()) drawPicture(int(screenSize.x), int(screenSize.y), *quality);
        glFinish();
        pace.count(0);
    };
    const auto share = [&player] {
        const Times begun = Times::now();
        player.wait(SECONDS);
        return (Times::now() - begun).allCores / (10 * SECONDS);
    };
    player.wait(UNTIL_STILL);
    const double atFirst = share();
    player.wait(UNTIL_ALONE - UNTIL_STILL - SECONDS);
    fmt::print("| {} | {:.0f} % | {:.0f} % |\n", scene, atFirst, share());
}

void walk(const std::string& name)
{
    const Cook::Moves hand = isGame(name) ? fairHandFor(name, 0) : nullptr;
    std::fflush(stdout);
    if (const pid_t child = fork()) {
        int status = 0;
        waitpid(child, &status, 0);
        if (status != 0) fmt::print("{}: crashed\n", name);
        return;
    }
    keepMemory();
    try {
        if (s_choices.isAtRest) {
            rest(name);
            std::fflush(stdout);
            _exit(0);
        }
        Stopwatch watch;
        if (name == "recipe") cookOmelette(watch);
        else if (name == "book") leafThroughBook(watch);
        else if (name == "meal") serveGuest(watch);
        else if (hand) winGame(name, hand, watch);
        else visit(name, watch);
    } catch (const std::exception& failure) {
        fmt::print("{}: {}\n", name, failure.what());
    }
    std::fflush(stdout);
    _exit(0);
}

std::vector<std::string> allWalks()
{
    // These are met on the way through book, recipe and meal, only pass, or are like another.
    constexpr std::string_view ELSEWHERE[] = {"MG", "Menu_Combi", "Menu_GameSelect", "Menu_RecipeResult", "Menu_OrderResult", "_",
                                              "kt", "First",      "numbers",         "taskTest",          "DebugTest"};

    std::vector<std::string> walks{"book", "recipe", "meal"};
    for (const std::string& file : filesBelow("scenes/"))
        if (std::ranges::none_of(ELSEWHERE, [&](std::string_view front) { return file.starts_with(front); }))
            walks.push_back(file.substr(0, file.find('.')));
    return walks;
}

std::vector<std::string> allGames()
{
    std::vector<std::string> games;
    for (const std::string& file : filesBelow("scenes/"))
        if (isGame(file)) games.push_back(file.substr(0, file.find('.')));
    return games;
}

}

int main(int count, char** words)
{
    testing::InitGoogleTest();
    std::vector<std::string> walks;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        if (word == "--every" && i + 1 < count) s_choices.every = std::max(std::atoi(words[++i]), 1);
        else if (word == "--fine") s_choices.quality = {};
        else if (word == "--paced") s_choices.isPaced = true;
        else if (word == "--frames") s_choices.tellsFrames = true;
        else if (word == "--rest") s_choices.isAtRest = true;
        else if (word == "games") walks = allGames();
        else walks.push_back(word);
    }
    fmt::print("| scene, ms | opening | first picture | logic | worst | drawing | 19 of 20 | worst | own core | all cores | % at best |\n");
    fmt::print("|---|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|\n");
    for (const std::string& name : walks.empty() ? allWalks() : walks) walk(name);
}
