// What is heard of Zefa. Her mouth moves for as long as any voice plays.
#pragma once
#include "game/Sound/SoundManager.hpp"

struct zefaSound {
    static void ZefaSePlay(SE eSe) { SoundManager::playSE(eSe); }
    static void ZefaVoicePlay(VOICE eVoice);
    static void ZefaVoiceStop(VOICE eVoice) { SoundManager::stopVOICE(eVoice); }
    static bool ZefaIsVoicePlay(VOICE eVoice) { return SoundManager::IsPlayVOICE(eVoice); }
    static bool ZefaIsVoicePlay() { return SoundManager::IsPlayVOICE(); }
};
