#include "engine/content/Content.hpp"
#include "game/MG/MG042/MG042_Food.hpp"
#include "game/MG/MG042/MG042_Main.hpp"
#include "game/MG/MG042/MG042_Sinew.hpp"
#include "tests/game/MG/MG042_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG042_CutSinew";
constexpr int         BEEF = 0, PORK = 1;

}

TEST(HiddenSinews, isFair) { expectFairGame(SCENE, BEEF, cutSinew); }

TEST(HiddenSinews, porkCanBeWonOnHard) { expectSureHandExcels(SCENE, PORK, cutSinew); }

TEST(HiddenSinews, aTemplateCanChooseTheVariant)
{
    addContent("scenes/MG042_CutSinew", R"(
Frame: {like: MG/common/frame}
Game:  {like: MG/042/MG042_CutSinew, Stage: {Game: {MG042_Main: {PARA_NUM: 1}}}}
)");
    Cook cook(SCENE, BEEF);
    EXPECT_TRUE(cook.waitFor("MG042_01(Clone)"));
}

TEST(HiddenSinews, theGuideAloneLeadsToTheEnd)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    cook.strip("guide", 0.5f);
    TimeSystem::setLimit(0);
    EXPECT_EQ(cook.play(followArrow), MINIGAMESCORE::GOOD);
}

TEST(HiddenSinews, theGuideOfASinewThatIsCutDoesNotComeBack)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG042_Main>();
    cook.waitFor("the first stroke", [&] { return game->isWaitingForPlayer(); });
    const Ref<Object> place    = game->GetFood()->GetSinews().front()->object->parent();
    const auto        isGuided = [&] {
        return std::ranges::any_of(place->getAllBelow<MG_Line>(), [](auto line) { return line->getLineStatus() != INST_OUT; });
    };
    cook.wait(2.5f);
    EXPECT_TRUE(isGuided());
    cutSinew(cook);
    cook.wait(3.5f);
    EXPECT_FALSE(isGuided());
}

TEST(HiddenSinews, aSliceThatIsDoneAsTheTimeRunsOutCounts)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    for (int sinew = 0; sinew < 3; ++sinew) cutSinew(cook);
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD) << "one of three";
}

TEST(HiddenSinews, onlyAStrokeAcrossCutsOne)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG042_Main>();
    const auto wait = [&] { cook.waitFor("the next stroke", [&] { return game->isWaitingForPlayer(); }); };

    wait();
    cook.strip("beside", 0.1f);
    const auto  sinew  = game->GetFood()->GetSinews().front();
    const Spot  middle = Spot::inWorld(sinew->object->worldPosition());
    const float angle  = sinew->GetStrokeAngle();
    cook.stroke(middle, angle + 90, 100);
    cook.frames(2);
    EXPECT_TRUE(game->GetFood()->OBJ_FACE->active()) << "it is tickled";
    EXPECT_TRUE(game->isWaitingForPlayer()) << "and the next stroke counts at once";
    EXPECT_FALSE(sinew->IsCut()) << "along it";

    const vec2 way{std::cos(glm::radians(angle)), std::sin(glm::radians(angle))};
    cook.touch(middle + way * 60.f);
    cook.moveBy(way * -120.f);
    EXPECT_TRUE(sinew->IsCut()) << "across, the other way";
    wait();
    cook.lift();
    cook.frames(2);
    EXPECT_TRUE(game->isWaitingForPlayer()) << "a finger that rests where it has cut does not tickle";
}

TEST(HiddenSinews, aStrokeAcrossTwoCutsTheOneThatWasShownFirst)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG042_Main>();
    cook.waitFor("the sinews", [&] { return !game->GetFood()->GetSinews().empty(); });
    const auto& sinews = game->GetFood()->GetSinews();

    // Two of three lie the same way.
    const auto sameWay = [&](int a, int b) { return sinews[a]->GetStrokeAngle() == sinews[b]->GetStrokeAngle(); };
    const auto one = sinews[sameWay(0, 1) || sameWay(0, 2) ? 0 : 1], other = sinews[sameWay(0, 1) ? 1 : 2];
    other->object->setWorldPosition(one->object->worldPosition());

    cook.waitFor("the first stroke", [&] { return game->isWaitingForPlayer(); });
    cook.stroke(Spot::inWorld(one->object->worldPosition()), one->GetStrokeAngle(), 120);
    cook.frames(2);
    EXPECT_TRUE(one->IsCut());
    EXPECT_FALSE(other->IsCut());
}
