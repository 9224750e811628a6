#include "game/core/ktSystem.hpp"
#include "game/Sound/SoundManager.hpp"

void ktSystem::StopPause()
{
    SoundManager::pauseSoundAll();
    setTimeScale(0);
    s_bStopGame = true;
}

void ktSystem::ResumePause()
{
    setTimeScale(1);
    SoundManager::resumeSoundAll();
    s_bStopGame = false;
}
