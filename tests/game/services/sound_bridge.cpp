/*
 * Checks the bridge to the device's sound player by writing down each call with its words. Calls
 * reach the device only between a successful Init and Release; outside that span they do nothing.
 */
#include "game/services/ktAndroidPlugin.hpp"
#include <gtest/gtest.h>

TEST(SoundBridge, callsTheDevicesPlayerByNameWhileThereIsOne)
{
    static std::vector<std::string> heard;
    // No handler is installed yet, so Init fails.
    EXPECT_FALSE(ktAndroidPlugin::Init(8, 2));

    answerDeviceCalls([](std::string_view operation, const DeviceWords& words) -> DeviceAnswer {
        heard.push_back(fmt::format("{}({})", operation, fmt::join(words, ", ")));
        if (operation == "currentActivity") return "game";
        return operation == "loadSE" ? "12" : operation == "poolCompleteMessage" ? "SE 12" : "";
    });
    ktAndroidPlugin::pauseAll();
    EXPECT_FALSE(ktAndroidPlugin::PollMessage() || ktAndroidPlugin::LoadSE("chop"));
    EXPECT_TRUE(heard.empty());

    ASSERT_TRUE(ktAndroidPlugin::Init(8, 2));
    EXPECT_EQ(ktAndroidPlugin::LoadSE("chop"), 12);
    // The handler answers playVOICE with an empty text, which must become no result instead of a
    // number.
    EXPECT_FALSE(ktAndroidPlugin::PlayVOICE(3, true, 0.5f, 1, 0)) << "no number came";
    EXPECT_EQ(ktAndroidPlugin::PollMessage(), "SE 12");
    ktAndroidPlugin::Release();
    // Comes after Release, so Finalize must remain the last call heard.
    ktAndroidPlugin::resumeAll();
    EXPECT_EQ(heard, (std::vector<std::string>{"newSoundPlugin()", "currentActivity()", "Initialize(8, 2)", "loadSE(game, chop)",
                                               "playVOICE(3, true, 0.5, 1, 0)", "poolCompleteMessage()", "Finalize()"}));
    answerDeviceCalls({});
}
