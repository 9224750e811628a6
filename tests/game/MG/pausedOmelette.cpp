// The omelette's games, each paused again and again in the middle of a move.
#include "engine/look/Renderer.hpp"
#include "game/core/ktSystem.hpp"
#include "tests/game/MG/OmeletteSteps.hpp"

namespace {

struct Game {
    const char* scene;
    int         variant;
    void (*hand)(Player&);
};

using Places = List<std::pair<Ref<Object>, vec3>>;

Places placesOfAllThings()
{
    Places places;
    for (const Ref<Renderer>& thing : findComponents<Renderer>()) places.emplace_back(thing->object, thing->object->worldPosition());
    return places;
}

struct PausedGame : testing::TestWithParam<Game> {};

TEST_P(PausedGame, standsStillAndIsWonAfterwards)
{
    constexpr int PLAYED = 97, PAUSED = 20;    // frames

    Cook cook(GetParam().scene, GetParam().variant);
    int  played    = 0;
    cook.eachFrame = [&] {
        if (ktSystem::GetPause() || !MG_Main::isPlaying() || ++played % PLAYED != 0) return;

        ktSystem::StopPause();
        cook.frames(2);
        const Places before = placesOfAllThings();
        cook.frames(PAUSED);
        for (const auto& [thing, place] : before)
            EXPECT_TRUE(thing && glm::distance(thing->worldPosition(), place) < 0.001f) << (thing ? thing->name : "one is gone");
        ktSystem::ResumePause();
    };
    EXPECT_LE(cook.play(GetParam().hand), MINIGAMESCORE::NORMAL);
    EXPECT_GT(played, PLAYED);
}

INSTANTIATE_TEST_SUITE_P(, PausedGame,
                         testing::Values(Game{"MG141_OrosiGane", 0, grateFood}, Game{"MG016_EggCrack", 0, crackEggs},
                                         Game{"MG353_OpenMilkBottle", 0, openMilkBottles}, Game{"MG005_Roll", 6, stirBowl},
                                         Game{"MG018_Butter", 0, butterPan}, Game{"MG230_Omelette", 0, makeOmelette}),
                         [](const auto& row) { return std::string(row.param.scene); });

}
