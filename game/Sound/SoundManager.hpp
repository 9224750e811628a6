// All that is heard in the game. Effects share ten channels, spoken lines two; when all are taken, a new one is not heard.
// The engine lets sounds go on by the game's clock, so the player needs neither a start nor a step of its own.
#pragma once
#include "game/Sound/SoundManagerTable.hpp"
#include <vector>

struct SoundManager {
    static constexpr int   MAX_SE           = 10;
    static constexpr int   MAX_VOICE        = 2;
    static constexpr float DEFAULT_FADE_BGM = 0.2f;

    // Volumes go from 0 to 1, pitches from 0 to 2; delays and fades are seconds.
    // A start gives its channel, or -1 when nothing was started. With -1, what takes a channel does nothing.
    static int playSE(SE se, bool loop = false, float vol = 1, float pitch = 1, float delay = 0);
    static int playSE(SE se, float vol) { return playSE(se, false, vol); }
    static int playLoopSE(SE se, float vol = 1, SE_GROUP group = SE_GROUP::NONE);
    static int playLoopSE(SE se, SE_GROUP group) { return playLoopSE(se, 1, group); }
    static int playSEone(SE se, bool loop = false, float vol = 1, float pitch = 1);    // others of its kind stop
    static int playSEOneVol(SE se, float vol) { return playSEone(se, false, vol); }
    static int playSEOnePitch(SE se, float pitch) { return playSEone(se, false, 1, pitch); }
    static int playSEoneShot(SE se, bool loop = false, float vol = 1, float pitch = 1);    // unless one of its kind plays

    static void loadSE(SE se);    // ahead, so that its first play is on time
    static bool IsPlay(SE se);    // also during its delay, its fade and a pause
    static void stopSE(SE se, float fade = 0);
    static void pauseSE(SE se);
    static void resumeSE(SE se);

    static void setVolume(int id, float vol);    // ends a fade
    static void stopSEwithID(int id, float fade);
    static void pauseSEwithID(int id);
    static void resumeSEwithID(int id);

    static void AllSeOff(SE_GROUP group);    // they go on unheard
    static void AllSeOn(SE_GROUP group);
    static void AllSeOffWithGroup(SE_GROUP group);    // they stop

    static std::vector<SE> loopsOnAir();    // the effects that would go on for ever

    static void stopSeAll();
    static void pauseSeAll();
    static void resumeSeAll();

    static int  playVOICE(VOICE voice, float vol = 1, float pitch = 1, float delay = 0);
    static int  playVOICEWait(VOICE voice, float frm, float vol = 1, float pitch = 1);    // frm: 60ths of a second
    static void loadVOICE(VOICE voice);
    static bool IsPlayVOICE(VOICE voice);
    static bool IsPlayVOICE();    // any
    static void stopVOICE(VOICE voice, float fade = 0.16666f);
    static void stopVOICEwithID(int id, float fade);
    static void stopVoiceAll();
    static void pauseVoiceAll();
    static void resumeVoiceAll();

    static void playBGM(BGM bgm, float vol = 1);    // goes on when it plays already; another one fades out
    static void loadBGM(BGM bgm);
    static void stopBGM(float fade = DEFAULT_FADE_BGM);
    static void pauseBGM();     // it goes on unheard
    static void resumeBGM();    // at full volume, whatever it had
    static BGM  nowBGM();       // MAX: none

    static void pauseSoundAll();
    static void resumeSoundAll();
    static void stopSoundAll();

    static void ktClearSoundHeap();    // between scenes: only the music goes on
    static void LoadMG() {}            // each mini-game loads its own effects
    static void UnloadMG() { ktClearSoundHeap(); }
};
