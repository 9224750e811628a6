#include "tests/player/FairHands.hpp"
#include "tests/player/Arrows.hpp"

static List<FairHand> hearHands()
{
    List<FairHand> hands;
    hearingHands                = &hands;
    const std::string filter    = GTEST_FLAG_GET(filter);
    auto&             listeners = testing::UnitTest::GetInstance()->listeners();
    const auto        printer   = listeners.Release(listeners.default_result_printer());
    GTEST_FLAG_SET(filter, "*isFair*:*IsFair*");
    if (RUN_ALL_TESTS() != 0) fmt::print(stderr, "A fair test failed before it called expectFairGame()\n");
    GTEST_FLAG_SET(filter, filter);
    if (printer) listeners.Append(printer);
    hearingHands = nullptr;
    return hands;
}

static const List<FairHand>& fairHands()
{
    static const List<FairHand> HANDS = hearHands();
    return HANDS;
}

void hearFairHands() { fairHands(); }

Cook::Moves fairHandFor(std::string_view scene, int variant)
{
    const FairHand* best = nullptr;
    for (const FairHand& hand : fairHands())
        if (hand.scene == scene && (!best || hand.variant == variant)) best = &hand;
    return best ? best->moves : followArrow;
}
