/*
 * Opens and closes the device's sound player; Release sends Finalize before clearing plugin,
 * because call() needs it.
 */
#include "game/services/ktAndroidPlugin.hpp"

bool ktAndroidPlugin::Init(int seMax, int voiceMax)
{
    plugin = callDevice("newSoundPlugin");
    if (!plugin) return false;

    activity = callDevice("currentActivity").value_or("");
    call("Initialize", seMax, voiceMax);
    return true;
}

void ktAndroidPlugin::Release()
{
    call("Finalize");
    plugin.reset();
}
