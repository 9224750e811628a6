// Any fault that the engine tells fails a test, so these need only read.
#include "engine/content/Check.hpp"
#include <gtest/gtest.h>

// In shares that run side by side.
constexpr int SHARES = 4;

struct ContentCheck : testing::TestWithParam<int> {
    Share share() const { return {GetParam(), SHARES}; }
};
INSTANTIATE_TEST_SUITE_P(, ContentCheck, testing::Range(0, SHARES));

TEST_P(ContentCheck, readsEveryTemplate) { checkTemplates(share()); }
TEST_P(ContentCheck, readsEveryScene) { checkScenes(share()); }
TEST_P(ContentCheck, buildsEveryModel) { checkModels(share()); }
TEST_P(ContentCheck, showsTheWholeCast) { checkCast(share()); }
TEST_P(ContentCheck, findsAllThatCodeAsksFor) { checkAskedFor(share()); }

TEST(ContentCheckAtOnce, readsEverySprite) { checkSprites(); }
TEST(ContentCheckAtOnce, listsNothingThatHasBeenMade) { checkStillToMake(); }
