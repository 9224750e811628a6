// In a routine, the wait for the player:  co_await playerTo([line] { return line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; });
#pragma once
#include "engine/world/Routine.hpp"
#include "game/core/ktSystem.hpp"

// Until that holds, the flag says that nothing moves by itself. In a pause, where a held finger seems to be lifted, nothing is asked.
template <class Condition> Routine playerTo(bool& isBusy, Condition holds)
{
    isBusy = false;
    while (ktSystem::GetPause() || !holds()) co_await nextFrame();
    isBusy = true;
}
