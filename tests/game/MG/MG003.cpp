#include "engine/physics/Physics.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/MG/MG003/MG003_Saute_Ingred.hpp"
#include "game/MG/MG003/MG003_Saute_IngredGrain.hpp"
#include "game/MG/MG003/MG003_Saute_Main.hpp"
#include "game/MG/MG003/MG003_Saute_Resource.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/game/MG/MG003_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

using Game = MG003_Saute_Main;
using enum MINIGAMESCORE;

constexpr const char* SCENE = "MG003_Saute";
constexpr int         ONION = 0, SEAFOOD = 6;

struct SauteCook : Cook {
    SauteCook() : Cook(SCENE, ONION) { waitForPlay(); }

    Ref<MG003_Saute_Ingred> food() const { return game<Game>()->GetIngred(0); }
    void                    fryUntil(const Condition& isFried)
    {
        do fryAndStir(*this);
        while (!food());
        while (!isFried()) circle(ringOf("stir arrow"), 90, 0.1f);
    }
};

struct Bell {
    const char*   look;
    float         frames;
    MINIGAMESCORE grade;
};
class MG003_Bell : public testing::TestWithParam<Bell> {};

float highestPiece()
{
    float height = 0;
    for (const Ref<MG003_Saute_IngredGrain>& piece : findComponents<MG003_Saute_IngredGrain>())
        height = std::max(height, piece->object->worldPosition().y);
    return height;
}

}

TEST(MG003_Saute, isFair) { expectFairGame(SCENE, ONION, fryAndStir); }
TEST(MG003_Saute, isFairWithFourFoods) { expectFairGame(SCENE, SEAFOOD, fryAndStir); }

TEST(MG003_Saute, everyVariantCanBeWonOnHard)
{
    for (const int variant : {1, 2, 3, 4, 5, 7, 8}) {
        SCOPED_TRACE(variant);
        expectSureHandExcels(SCENE, variant, fryAndStir);
    }
}

TEST_P(MG003_Bell, gradesByTheColour)
{
    SauteCook cook;
    cook.fryUntil([&] { return cook.food()->GetSautePoint() >= GetParam().frames; });
    cook.tap(cook.game<Game>()->GetEndIcon());
    EXPECT_EQ(cook.waitForGrade(3), GetParam().grade);
}

INSTANTIATE_TEST_SUITE_P(, MG003_Bell,
                         testing::Values(Bell{"raw", 300, BAD_ZERO}, Bell{"glassy", 400, BAD}, Bell{"yellow", 1000, NORMAL},
                                         Bell{"golden", 1400, GOOD}),
                         [](const auto& bell) { return bell.param.look; });

TEST(MG003_Saute, aFoodMayBrownEvenlyWhateverTheZones)
{
    for (const auto& [isEven, level] : {std::pair(false, 3), {true, 2}}) {
        SauteCook cook;
        cook.fryUntil([&] {
            findComponent<MG003_Saute_Resource>()->m_bColor = isEven;
            return cook.food()->GetSautePoint() >= 0.65f * cook.food()->GetSautePointMax();
        });
        EXPECT_EQ(cook.food()->GetSauteLevel(), level);
    }
}

TEST(MG003_Saute, whatIsLeftAloneHopsAndThenBurns)
{
    SauteCook cook;
    cook.fryUntil([&] { return cook.food()->GetSautePoint() >= 60; });
    cook.wait(2);
    const float lying = highestPiece();
    float       hop   = lying;
    cook.eachFrame    = [&] { hop = std::max(hop, highestPiece()); };
    cook.wait(2.5f);
    EXPECT_GT(hop, lying + 1);
    EXPECT_FALSE(cook.food()->IsScorchState());

    EXPECT_EQ(cook.waitForGrade(4.5f), BAD_ZERO);
    EXPECT_EQ(zefaGameInfo::GET_MG_ENDCOND(), MINIGAME_ENDCOND_DEF::KOGE);
}

TEST(MG003_Saute, nothingIsStirredOutOfThePan)
{
    Cook cook(SCENE, SEAFOOD, MG_RANK_DEF::NORMAL, {.hand = Hand::child()});
    cook.eachFrame = [] {
        for (const Ref<MG003_Saute_IngredGrain>& piece : findComponents<MG003_Saute_IngredGrain>()) {
            const vec3 place = piece->object->worldPosition() - MG003_Saute_IngredGrain::c_vec3Pos_Center;
            ASSERT_LT(glm::length(vec2(place.x, place.z)), 10) << piece->object->name;
            ASSERT_GT(place.y, 0) << piece->object->name;
        }
    };
    cook.play(fryAndStir);
}
