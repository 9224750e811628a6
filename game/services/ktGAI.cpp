/*
 * Passes screen views and events on to the device once Init has made the tracker; before that both
 * calls do nothing. Init also hands the tracker to ktGoogleAnalytics.
 */
#include "game/services/ktGAI.hpp"
#include "engine/device/Device.hpp"
#include "game/core/Folders.hpp"

CONTENT(ktGAI);

Template<> ktGAI::Load() { return loadTemplate(std::string(_Yl_Folder::NATIVE) + "GAv3"); }

void ktGAI::Init(Ref<Object> at_Obj, Template<> ld_Obj)
{
    instance = copy(ld_Obj, at_Obj)->need<ktGAI>();
    callDevice("DispatchHits");    // what an earlier run could not send
    ktGoogleAnalytics::setInstance(instance);
}

void ktGAI::LogScreen(std::string_view screenName)
{
    if (instance) callDevice("LogScreen", {std::string(screenName)});
}

void ktGAI::LogEvent(std::string_view category, std::string_view event, std::string_view name, int value)
{
    // The device is given words only, so a value of 5 goes out as "5".
    if (instance) callDevice("LogEvent", {std::string(category), std::string(event), std::string(name), std::to_string(value)});
}
