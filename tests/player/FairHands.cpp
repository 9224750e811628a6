#include "tests/player/FairHands.hpp"
#include "tests/player/Arrows.hpp"

static List<FairHand> hearHands()
{
    List<FairHand> hands;
    hearingHands = &hands;
    GTEST_FLAG_SET(filter, "*isFair*:*IsFair*");
    auto& listeners = testing::UnitTest::GetInstance()->listeners();
    delete listeners.Release(listeners.default_result_printer());
    if (RUN_ALL_TESTS() != 0) fmt::print(stderr, "A fair test failed before it called expectFairGame()\n");
    hearingHands = nullptr;
    return hands;
}

Cook::Moves fairHandFor(std::string_view scene, int variant)
{
    static const List<FairHand> HANDS = hearHands();

    const FairHand* best = nullptr;
    for (const FairHand& hand : HANDS)
        if (hand.scene == scene && (!best || hand.variant == variant)) best = &hand;
    return best ? best->moves : followArrow;
}
