// The files behind the sounds' numbers, and how long they last.
#pragma once
#include "game/Sound/SoundIds.hpp"

#include <string>

inline bool isSound(SE se) { return int(se) >= 0 && se < SE::SE_MAX; }
inline bool isSound(VOICE voice) { return int(voice) >= 0 && voice < VOICE::MAX; }
inline bool isSound(BGM bgm) { return int(bgm) >= 0 && bgm < BGM::MAX; }

struct SoundManagerTable {
    // What Zefa says, by the moment.
    static constexpr VOICE eZEFA_VOICE_RESULT_GOOD    = VOICE::VOICE_02;
    static constexpr VOICE eZEFA_VOICE_RESULT_NORMAL  = VOICE::VOICE_03;
    static constexpr VOICE eZEFA_VOICE_RESULT_BAD     = VOICE::VOICE_04;
    static constexpr VOICE eZEFA_VOICE_RESULT_CALL    = VOICE::VOICE_05;
    static constexpr VOICE eZEFA_VOICE_RESULT_PERFECT = VOICE::VOICE_06;
    static constexpr VOICE eZEFA_VOICE_RESULT_BAD2    = VOICE::VOICE_12;
    static constexpr VOICE eZEFA_VOICE_NEW_REC        = VOICE::VOICE_10;
    static constexpr VOICE eZEFA_VOICE_GANBARE        = VOICE::VOICE_08;
    static constexpr VOICE eZEFA_VOICE_MOUSUKOSHI     = VOICE::VOICE_09;
    static constexpr VOICE eZEFA_VOICE_SHOP_GOOD      = VOICE::VOICE_10;
    static constexpr VOICE eZEFA_VOICE_SHOP_NORMAL    = VOICE::VOICE_11;
    static constexpr VOICE eZEFA_VOICE_SHOP_BAD       = VOICE::VOICE_12;
    static constexpr VOICE eZEFA_VOICE_YATTANE        = VOICE::VOICE_07;

    // File names; "end" for what is no sound.
    static std::string getBGM(BGM idx);
    static std::string getSE(SE idx);
    static std::string getVOICE(VOICE idx);    // in the language that is spoken

    // The same with their folders, as the engine wants them.
    static std::string pathOf(BGM idx);
    static std::string pathOf(SE idx);
    static std::string pathOf(VOICE idx);
};

// Seconds, as the files tell them; 0 for what is no sound.
struct seTbl {
    static float GetTime(SE idx);
};
struct voiceTbl {
    static float GetTime(VOICE idx);    // in the language that is spoken
};
