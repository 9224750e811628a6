/*
 * Plays a voice, and sets the mouth moving if there is a zefaControl.
 */
#include "game/kitchen/zefaSound.hpp"
#include "game/kitchen/zefaControl.hpp"

void zefaSound::ZefaVoicePlay(VOICE eVoice)
{
    SoundManager::playVOICE(eVoice);
    if (const Ref<zefaControl> zefa = zefaControl::Get_compZefaControl())
        zefa->SetTask_ZefaControl_Mouth(zefaControl::ZEFA_MOUTH_FRAME_VOICE);
}
