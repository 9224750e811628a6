/*
 * Tests the timing game, in which food is to be worked on and animals are to be let go. The
 * parameterised tests run over the scene's own variants, while cookWith builds a scene around a
 * variant given as text. cookInTime handles food and passes animals by, so a test that wants an
 * animal struck first calls waitForAnimal and then useTool.
 */
#include "engine/content/Content.hpp"
#include "game/MG/MG374/MG374_TimingCooking.hpp"
#include "tests/game/MG/MG374_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG374_TimingCooking";

class TimingCooking : public testing::TestWithParam<int> {};

// The game with a variant of its own.
Cook cookWith(const std::string& variant, int quota = 8)
{
    // Both pieces of content have to be there before Cook opens the scene, which refers to the
    // variant by this name. quota goes in as CLEAR_MAX; with 1, a single food is enough for GOOD.
    addContent("MG/374/another", variant);
    addContent("scenes/MG374_Another",
               "Frame: {like: MG/common/frame}\n"
               "Game: {like: MG/374/MG374_TimingCooking, Stage: {Game: {MG374_TimingCooking: {p_FileData: [MG/374/another], CLEAR_MAX: " +
                   std::to_string(quota) + "}}}}");
    return Cook("MG374_Another");
}

// Returns when two things hold at once: the game waits for a gesture, and what lies there is an
// animal. Until then cookInTime works on the food or lets a frame pass, and it leaves the animal
// untouched for the caller.
void waitForAnimal(Cook& cook)
{
    const auto game = cook.game<MG374_TimingCooking>();
    while (!game->isWaitingForPlayer() || !game->IsPest()) cookInTime(cook);
}

}

TEST_P(TimingCooking, isFair) { expectFairGame(SCENE, GetParam(), cookInTime); }

TEST_P(TimingCooking, anAnimalLeavesUnhurtAndCountsNothing)
{
    Cook cook(SCENE, GetParam());
    cook.strip("animal");
    cook.waitForPlay();
    waitForAnimal(cook);

    const auto game   = cook.game<MG374_TimingCooking>();
    // Food cooked on the way to the animal may have raised the count already, so it is compared
    // with this value and not with 0.
    const int  before = MG_Count::getMgCntNow();
    useTool(cook);
    cook.wait(0.3f);
    EXPECT_FALSE(game->isWaitingForPlayer());
    // The count is read when the next one lies ready, so that a mark given late would show too.
    cook.waitFor("the next one", [&] { return game->isWaitingForPlayer(); });
    EXPECT_EQ(MG_Count::getMgCntNow(), before);
}

// Range leaves out its end, so the variants are 0 to 3.
INSTANTIATE_TEST_SUITE_P(Variants, TimingCooking, testing::Range(0, 4));

TEST(MG374_TimingCooking, aLadleDipsOnceAndPoursOverEachFood)
{
    // p_CommandObj names the ladle, so that is what useTool moves in this variant.
    Cook cook = cookWith(R"(
MG374_TimingCooking_Ingred:
  p_CommandType: LINE_LR
  p_CommandObj: ladle
  p_BasePosObj: place
  p_MainObj: MG/374/pie
  p_NG_Model: MG/374/egg-ladybird
  p_OtamaObj: ladle
  p_BowlObj: bowl
place: {at: [0, 1, 0]}
bowl: {model: mixing bowl, at: [-16, 0, 0], size: 0.7}
ladle:
  like: tools/tool_otama_00_03
  at: [-50, 30, 0]
  MG374_TimingCooking_Item:
    s_OtamaPartPosObj: lip
    s_OtamaInWater: sauce
    p_AnimPartData: effects/pPT_water_05_00_Curry
    p_SibukiData: effects/pPT_sibuki_42_00_Red_Sauce
  swing: {where food lies: {sauce: {model: ladled curry's one, shown: no}}}
)");
    cook.strip("ladle");
    EXPECT_EQ(cook.play(cookInTime), MINIGAMESCORE::GOOD);
}

TEST(MG374_TimingCooking, oneFoodMayBeAll) { EXPECT_EQ(cookWith("like: MG/374/MG374_02", 1).play(cookInTime), MINIGAMESCORE::GOOD); }

TEST(MG374_TimingCooking, anAnimalMayTumbleDownOntoTheWorktop)
{
    addContent("egg-ladybird", "die: {box: [6, 6, 6], colour: '#FFFFFF'}\nAnimator: {states: {waits: {}, works: {length: 1}}}");
    // The place lies 12 high, which gives the animal room to fall by more than 5 and still come to
    // rest above -1.
    Cook cook = cookWith("like: MG/374/MG374_02\n"
                         "MG374_TimingCooking_Ingred: {p_NGRigidAnimFlag: yes, p_NG_Model: egg-ladybird}\n"
                         "place: {at: [0, 12, 0]}");
    cook.waitForPlay();
    waitForAnimal(cook);

    const Ref<Object> animal = findObject("egg-ladybird(Clone)");
    const float       before = animal->worldPosition().y;
    useTool(cook);
    cook.wait(0.5f);
    EXPECT_LT(animal->worldPosition().y, before - 5);
    EXPECT_GT(animal->worldPosition().y, -1);
}
