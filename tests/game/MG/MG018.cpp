#include "game/MG/MG018/MG018_Butter.hpp"
#include "game/Sound/SoundManager.hpp"
#include "tests/game/MG/MG018_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG018_Butter";

List<Ref<MG018_Butter_Mark>> marks() { return findComponents<MG018_Butter_Mark>(); }

}

TEST(Buttering, isFair) { expectFairGame(SCENE, 0, butterPan); }

TEST(Buttering, theButterFollowsAboveTheFingerAndStaysInThePan)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const Ref<Object> butter = waitForButter(cook);
    const Ref<Object> pan    = butter->parent();
    EXPECT_EQ(marks().size(), 64u);
    EXPECT_TRUE(SoundManager::IsPlay(SE::SE_KYOTSU_YAKU_LOOP_CHU));

    cook.drag({100, 100}, {100, 400});
    EXPECT_EQ(butter->position, vec3(0)) << "nobody holds it";
    for (const auto& mark : marks()) EXPECT_EQ(mark->GetHitFlag(), glm::length(mark->GetPos() * vec3(1, 0, 1)) < 1.87f);

    cook.drag(butter, fingerFor(pan->toWorld({3, 0, -4})));
    EXPECT_LT(glm::distance(butter->position, vec3(3, 0, -4)), 0.05f);

    cook.drag(butter, {1100, 100});
    EXPECT_NEAR(glm::length(butter->position), 8, 0.001f);
}

// Round and round the rim, which butters only two thirds of the points.
TEST(Buttering, butterThatIsUsedUpEndsTheGameAtOnceAndTheSizzlingWithIt)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const Ref<Object> butter = waitForButter(cook);

    cook.touch(butter);
    EXPECT_EQ(cook.play([](Cook& cook) { cook.moveAround({568, 290}, 270, 1); }), MINIGAMESCORE::NORMAL);
    EXPECT_FALSE(TimeSystem::isLimitEnd());
    EXPECT_EQ(butter->need("MG018_00_00")->scale, vec3(0));

    cook.wait(0.5f);
    EXPECT_FALSE(SoundManager::IsPlay(SE::SE_KYOTSU_YAKU_LOOP_CHU));
}

TEST(Buttering, theEndOfTheTimeDoesNotCutTheSparklesShort)
{
    Cook cook(SCENE, 0, MG_RANK_DEF::HARD);
    cook.waitForPlay();
    cook.wait(float(TimeSystem::getLimit()) / 60 - 0.5f);
    for (const auto& mark : marks()) mark->SetModel();

    cook.wait(1.3f);
    EXPECT_TRUE(TimeSystem::isLimitEnd());
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(0.5f), MINIGAMESCORE::GOOD);
}

TEST(Buttering, aLeaningPanIsLevelInTheEnd)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const Ref<Object> pan = cook.game<MG018_Butter>()->p_Flypan;
    pan->setWorldAngles({3, 0, -4});

    vec3 lastUp{0};
    cook.eachFrame = [&] {
        lastUp = glm::normalize(pan->toWorld({0, 1, 0}) - pan->worldPosition());
        ASSERT_GT(lastUp.y, 0.99f) << "it goes the long way round";
    };
    EXPECT_EQ(cook.play(butterPan), MINIGAMESCORE::GOOD);
    EXPECT_LT(glm::distance(lastUp, vec3(0, 1, 0)), 0.001f);
}
