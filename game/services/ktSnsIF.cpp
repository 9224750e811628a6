/*
 * Answers from networkReach whether and how the device is connected, logging each question.
 */
#include "game/services/ktSnsIF.hpp"
#include "engine/device/Device.hpp"
#include "engine/net/Http.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/server/ktServerPath_Def.hpp"

static Reach reachFor(std::string_view question)
{
    const Reach reach = networkReach();
    ktDebug::Report("{} : {}", question, reach);
    return reach;
}

// reachFor stands first so that the log line is written even for a server on this machine.
bool ktSnsIF::isNetOn() { return reachFor("isNetOn") != Reach::NONE || isOnThisMachine(ktServerPath_Def::GetServerPath_Top()); }

bool ktSnsIF::isWifiOn() { return reachFor("isWifiOn") == Reach::LOCAL_NETWORK; }
