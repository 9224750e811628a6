#include "engine/device/Device.hpp"
#include "game/gameflow/zefaGAI.hpp"

#include <gtest/gtest.h>

TEST(AnalyticsWords, reachAClientOnlyOnceItIsStarted)
{
    static DeviceWords sent;
    answerDeviceCalls([](std::string_view, const DeviceWords& words) {
        sent = words;
        return DeviceAnswer();
    });

    zefaGAI::Load();
    zefaGAI::LogScreen(ZEFA_GAI_SCENE::eSCENE_ORDERRESULT);
    EXPECT_EQ(sent, DeviceWords{});

    zefaGAI::Entry({});
    zefaGAI::LogEvent_Recipe(ZEFA_GAI_CATEGORY::eCATEGORY_RECIPE, RECIPE_NO_DEF::_018, RECIPE_NO_DEF::_005, 88);
    EXPECT_EQ(sent, (DeviceWords{"eCATEGORY_RECIPE", "eACTION_RECIPE", "005-016", "88"}));
    zefaGAI::LogEvent_Recipe(ZEFA_GAI_CATEGORY::eCATEGORY_PAPAEAT, RECIPE_NO_DEF::_012, RECIPE_NO_DEF::NONE, 3);
    EXPECT_EQ(sent, (DeviceWords{"eCATEGORY_PAPAEAT", "eACTION_RECIPE", "012-***", "3"}));
    zefaGAI::LogEvent(ZEFA_GAI_CATEGORY::eCATEGORY_JISSEKI, ZEFA_GAI_ACTION::eACTION_CHECK, ZEFA_GAI_LABEL::MAX, 1);
    EXPECT_EQ(sent, (DeviceWords{"eCATEGORY_\u200EJISSEKI", "eACTION_CHECK", "", "1"}));
}
