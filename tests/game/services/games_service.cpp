#include "engine/device/Device.hpp"
#include "game/services/GCRegist.hpp"
#include "game/services/ktAchieveIF.hpp"
#include <gtest/gtest.h>

TEST(GamesService, hearsOfProgressOnlyWhileConnected)
{
    bool                     connected = false;
    std::vector<DeviceWords> heard;
    answerDeviceCalls([&](std::string_view operation, const DeviceWords& words) {
        if (operation != "isConnected") heard.push_back(words);
        return connected ? "yes" : "no";
    });

    GCRegist::Regist(7, 0, 0, 0, 99);
    ktAchieveIF::RegistLB(1, 40);
    EXPECT_TRUE(heard.empty());

    connected = true;
    GCRegist::Regist(7, 0, 0, 0, 99);
    ktAchieveIF::RegistLB(1, 0);
    ASSERT_EQ(heard.size(), 20u);
    EXPECT_EQ(heard[2], (DeviceWords{"2", "46.666668"}));
    EXPECT_EQ(heard[4], (DeviceWords{"4", "0"}));
    EXPECT_EQ(heard[19], (DeviceWords{"19", "100"}));
}
