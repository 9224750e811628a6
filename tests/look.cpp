#include "tests/look.hpp"
#include "engine/content/Files.hpp"
#include "engine/draw/Picture.hpp"
#include "engine/draw/Screen.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include "game/gameflow/Table/zefaGameFunc.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"
#include "tests/player/FairHands.hpp"
#include "tests/player/OwnProcess.hpp"
#include "tests/player/RecipeCook.hpp"
#include <cmath>
#include <cstdlib>
#include <optional>
#include <sys/mman.h>

static List<std::string> gamesBeginningWith(const std::string& front)
{
    List<std::string> scenes;
    for (const std::string& file : filesBelow("scenes/"))
        if (file.starts_with(front) && std::isdigit(file[2])) scenes.push_back(file.substr(0, file.find('.')));
    return scenes;
}

struct Way {
    RECIPE_NO_DEF recipe;
    int           step;
};

// The first recipe with this game, or the one whose number stands in the environment's RECIPE.
static std::optional<Way> wayInto(const std::string& scene, int variant)
{
    const char* const wanted = std::getenv("RECIPE");
    for (int i = 1; i < zefaRecipeTbl::Get_RecipeMax() - 1; ++i) {    // the first and the last are no recipes
        const RECIPE_NO_DEF recipe = zefaRecipeTbl::GetRecipeInfoTbl_Index(i)->m_eRecipeNo;
        if (wanted && Chg_RecipeNo::GetRecipeTrueNo(recipe) != std::atoi(wanted)) continue;
        for (int step = 0; step < zefaRecipeTbl::Get_GameMax(recipe); ++step) {
            const RECIPE_TBL& row = *zefaRecipeTbl::GetRecipeTbl(recipe, step);
            if (row.m_sGameParaNo == variant && zefaGameFunc::GetGameFuncTbl(row.m_eGameNo)->m_strGameLevel == scene)
                return Way{recipe, step};
        }
    }
    return std::nullopt;
}

static void play(const std::string& scene, int variant, List<float> seconds)
{
    // A hand that is at a loss only watches from then on: a game that is half built shall be seen, too.
    Cook::Moves       hand    = fairHandFor(scene, variant);
    const Cook::Moves orWatch = [&](Cook& cook) {
        try {
            hand(cook);
        } catch (const std::exception& failure) {
            fmt::print(stderr, "{}\n", failure.what());
            hand = [](Cook& idle) { idle.frames(); };
        }
    };
    const std::string name = fmt::format("{}-{}", scene, variant);
    std::ranges::sort(seconds, std::greater());
    const auto takePictures = [&](Cook& cook) {
        cook.eachFrame = [&, begun = cook.seconds()] {
            if (seconds.empty() || cook.seconds() - begun < seconds.back()) return;
            cook.picture(fmt::format("{}-{:.1f}", name, seconds.back()));
            seconds.pop_back();
        };
    };
    const auto playOn = [&](Cook& cook) {
        fmt::print("{} {}: {} after {:.0f} seconds of play\n", scene, variant, nameOf(cook.play(orWatch)), Cook::lastPlaySeconds());
        cook.wait(3);    // the result
    };

    const std::optional<Way> way = wayInto(scene, variant);
    if (!way) {
        Cook cook(scene, variant);
        cook.strip(name);
        takePictures(cook);
        return playOn(cook);
    }
    fmt::print("Step {} of recipe {}\n", way->step + 1, Chg_RecipeNo::GetRecipeTrueNo(way->recipe));
    RecipeCook cook(way->recipe);
    for (int step = 0; step < way->step; ++step) cook.skipStep(step);
    cook.chooseStep(way->step);
    cook.waitForScene(scene);
    cook.strip(name, 0.1f);
    takePictures(cook);
    cook.wait(1.5f);    // what waited in the kitchen flies to its place
    cook.stripGoesOn(0.5f);
    playOn(cook);
}

// ---- The sheet of all games

static constexpr int SMALLER = 5, WIDE = 1136 / SMALLER, HIGH = 640 / SMALLER;

// Each is played in a process of its own, which leaves its picture here.
static void* const s_shared = mmap(nullptr, WIDE* HIGH * sizeof(uint32_t), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);

// How much there is to see: an empty table is plain.
static int detailOf(const Pixels& picture)
{
    int edges = 0;
    for (size_t i = 1; i < picture.rows.size(); ++i) edges += picture.rows[i] != picture.rows[i - 1];
    return edges;
}

static int takeBestPicture(const std::string& scene, const Cook::Moves& hand)
{
    constexpr float EVERY = 0.25f;    // seconds

    List<Pixels> pictures;
    Cook         cook(scene);
    cook.waitForPlay();
    cook.eachFrame = [&] {
        if (std::fmod(cook.seconds(), EVERY) > 0.01f) return;
        drawPicture(int(screenSize.x), int(screenSize.y));
        pictures.push_back(shrunk(readPicture(), SMALLER));
    };
    const MINIGAMESCORE grade = cook.play(hand);

    // Late in the play, when much is done.
    const auto late = std::span(pictures).subspan(pictures.size() * 3 / 4);
    Pixels&    best = *std::ranges::max_element(late, {}, detailOf);
    letter(best, scene.substr(0, scene.find('_')));
    std::ranges::copy(best.rows, static_cast<uint32_t*>(s_shared));
    return int(grade);
}

static bool lookAtAll(const std::string& file)
{
    List<Pixels> pictures;
    bool         wentWell = true;
    for (const std::string& scene : gamesBeginningWith("MG")) {
        const Cook::Moves hand = fairHandFor(scene, 0);
        if (!inOwnProcess([&] { return takeBestPicture(scene, hand); })) {
            fmt::print(stderr, "{} went wrong, and is left out\n", scene);
            wentWell = false;
            continue;
        }
        const auto* const rows = static_cast<const uint32_t*>(s_shared);
        pictures.push_back({WIDE, HIGH, {rows, rows + WIDE * HIGH}});
    }
    saveSheet(file, pictures);
    return wentWell;
}

bool look(const std::vector<std::string>& words)
{
    if (words[0] == "all" && words.size() == 2) return lookAtAll(words[1]);
    if (words[0] == "pairs" && words.size() >= 2) {
        lookAtPairs(words[1], words.size() > 2 ? std::stoi(words[2]) : 0);
        return true;
    }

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
