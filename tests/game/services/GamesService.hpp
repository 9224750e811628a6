// A device whose games service works. It knows twenty achievements, "achievement 0" and so on, and three leaderboards.
#pragma once
#include "engine/device/Device.hpp"
#include "game/services/ktAchieveIF.hpp"
#include "game/services/ktAchieveManager.hpp"
#include <map>

// Answers the game's device calls from its own records for as long as it lives. The handler holds
// a pointer to the object, which is why copying is forbidden and the destructor takes the handler
// away.
struct GamesService {
    struct Steps {
        int current, total;
    };
    std::map<std::string, Steps> achievements;
    List<std::string>            asked;    // each operation with its words; not the mere questions
    // With isConfirming off, increments are still booked but the event that confirms them is left
    // to the test.
    bool                         isSignedIn, isConfirming = true;

    explicit GamesService(bool isSignedIn = true) : isSignedIn(isSignedIn)
    {
        // The names go into the game's own tables and serve as keys here. With 100 steps in total,
        // one step equals one percent.
        for (size_t i = 0; i < AITEM::items.size(); ++i) achievements[AITEM::items[i] = fmt::format("achievement {}", i)] = {0, 100};
        for (size_t i = 0; i < LITEM::items.size(); ++i) LITEM::items[i] = fmt::format("board {}", i);
        answerDeviceCalls([this](std::string_view operation, const DeviceWords& words) { return answer(operation, words); });
    }
    ~GamesService() { answerDeviceCalls({}); }
    GamesService(const GamesService&) = delete;

    static void tell(std::string_view event, const Argument& argument = {})
    {
        // Without a listener in the scene the event is dropped.
        if (const Ref<Object> listener = findObject(ktAchieveManager::NAME)) listener->sendMessage(event, argument);
    }

    void sign(bool in)
    {
        // Set before the events go out, because a listener may ask isConnected while it handles
        // them.
        isSignedIn = in;
        tell(in ? "OnPlayerConnected" : "OnPlayerDisconnected");
        if (in) tell("ActionConnectionResultReceived", 0);
    }

private:
    DeviceAnswer answer(std::string_view operation, const DeviceWords& words)
    {
        if (operation == "isConnected") return isSignedIn ? "yes" : "no";
        if (operation == "achievementCount") return std::to_string(achievements.size());
        if (operation == "currentSteps") return std::to_string(achievements.at(words[0]).current);
        if (operation == "totalSteps") return std::to_string(achievements.at(words[0]).total);

        // The questions above have returned by now, so asked holds only operations that do
        // something. Their events are sent from inside the call, before the game gets its answer.
        asked.emplace_back(operation);
        for (const std::string& word : words) asked.back() += ' ' + word;
        if (operation == "connecet" || operation == "disConncet") sign(operation == "connecet");
        if (operation == "increment") {
            achievements.at(words[0]).current += std::stoi(words[1]);
            if (isConfirming) tell("OnAchievmnetsLoadedInfoListner");
        }
        return "";
    }
};
