#include "game/services/ktAchieveIF.hpp"
#include "engine/device/Device.hpp"
#include "game/core/ktDebug.hpp"

bool ktAchieve::isThere() { return callDevice("isConnected").has_value(); }
bool ktAchieve::isConnect() { return callDevice("isConnected") == "yes"; }
bool ktAchieve::isLoggingInOrOut() { return callDevice("getLoginState") == "ING"; }

void ktAchieveIF::View() { callDevice("showAchivmentsUI"); }
void ktAchieveIF::ViewLB() { callDevice("showLeaderBoardsUI"); }

void ktAchieveIF::LogInOut() { callDevice(ktAchieve::isConnect() ? "disConncet" : "connecet"); }

void ktAchieveIF::Regist(int id, float val)
{
    if (ktAchieve::isConnect()) callDevice("regist", {std::to_string(id), fmt::format("{}", val)});
}

void ktAchieveIF::RegistLB(int id, int val)
{
    if (val < 1) ktDebug::Report("ktAchieveIF.RegistLB( ) val is 0!");
    else if (!ktAchieve::isConnect()) ktDebug::Report("RegistLB: not connected");
    else callDevice("submitScore", {std::to_string(id), std::to_string(val)});
}
