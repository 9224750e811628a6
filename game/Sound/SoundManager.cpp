#include "game/Sound/SoundManager.hpp"

#include "engine/sound/Sound.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"

#include <span>

namespace {
// So loud beside a single effect. Music lies 12 dB under effects; what simmers for a whole game must not cover it.
// Zefa often speaks into a jingle, and has to be understood.
constexpr float EFFECT_LEVEL = 1, LOOP_LEVEL = 0.5f, VOICE_LEVEL = 0.8f, BGM_LEVEL = 0.25f;

constexpr float BGM_CHANGE_FADE = 1;    // seconds

struct Channel {
    Playing  sound;
    int      No     = -1;    // its SE, VOICE or BGM
    float    level  = 1;     // what volume 1 means for it
    SE_GROUP nGroup = SE_GROUP::NONE;
    bool     isLoop = false;

    bool holds(auto id) const { return sound && No == int(id); }
    void setVolume(float vol) { sound.setVolume(level * std::min(vol, 1.f)); }
    void stop(float fade) { sound.stop(fade * sound.volume() / level); }    // `fade` is the way down from volume 1
};

Channel SEmanage[SoundManager::MAX_SE];
Channel VOICEmanage[SoundManager::MAX_VOICE];

// Taken in turn: a new music begins on one while the last fades out on the other.
constexpr int MAX_BGM = 2;
Channel       BGMsource[MAX_BGM];
int           currentBGM = 0;

// -1: all are taken, or the file is missing.
int start(std::span<Channel> channels, Channel wanted, const std::string& path, How how, const char* whenFull)
{
    for (int id = 0; id < int(channels.size()); ++id) {
        if (channels[id].sound) continue;
        how.volume   = wanted.level * std::min(how.volume, 1.f);
        wanted.sound = playSound(path, how);
        channels[id] = wanted;
        return wanted.sound ? id : -1;
    }
    ktDebug::Warning(whenFull);
    return -1;
}

int playSE_Com(SE se, How how, SE_GROUP group)
{
    if (!isSound(se)) return -1;
    return start(SEmanage, {{}, int(se), how.loop ? LOOP_LEVEL : EFFECT_LEVEL, group, how.loop}, SoundManagerTable::pathOf(se), how,
                 "no se source");
}

// What is no channel gives one that is never heard.
Channel& channelOf(std::span<Channel> channels, int id)
{
    static Channel none;
    return id >= 0 && id < int(channels.size()) ? channels[id] : none;
}
}

// ---- Effects

int SoundManager::playSE(SE se, bool loop, float vol, float pitch, float delay)
{
    return playSE_Com(se, {.loop = loop, .volume = vol, .pitch = pitch, .delay = delay}, SE_GROUP::NONE);
}

int SoundManager::playLoopSE(SE se, float vol, SE_GROUP group) { return playSE_Com(se, {.loop = true, .volume = vol}, group); }

int SoundManager::playSEone(SE se, bool loop, float vol, float pitch)
{
    stopSE(se);
    return playSE(se, loop, vol, pitch);
}

int SoundManager::playSEoneShot(SE se, bool loop, float vol, float pitch) { return IsPlay(se) ? -1 : playSE(se, loop, vol, pitch); }

void SoundManager::loadSE(SE se)
{
    if (isSound(se)) loadSound(SoundManagerTable::pathOf(se));
}

bool SoundManager::IsPlay(SE se)
{
    return std::ranges::any_of(SEmanage, [se](const Channel& channel) { return channel.holds(se); });
}

std::vector<SE> SoundManager::loopsOnAir()
{
    std::vector<SE> loops;
    for (const Channel& channel : SEmanage)
        if (channel.sound && channel.isLoop) loops.push_back(SE(channel.No));
    return loops;
}

void SoundManager::stopSE(SE se, float fade)
{
    for (Channel& channel : SEmanage)
        if (channel.holds(se)) channel.stop(fade);
}

void SoundManager::pauseSE(SE se)
{
    for (Channel& channel : SEmanage)
        if (channel.holds(se)) channel.sound.pause();
}

void SoundManager::resumeSE(SE se)
{
    for (Channel& channel : SEmanage)
        if (channel.holds(se)) channel.sound.resume();
}

void SoundManager::setVolume(int id, float vol) { channelOf(SEmanage, id).setVolume(vol); }
void SoundManager::stopSEwithID(int id, float fade) { channelOf(SEmanage, id).stop(fade); }
void SoundManager::pauseSEwithID(int id) { channelOf(SEmanage, id).sound.pause(); }

void SoundManager::resumeSEwithID(int id)
{
    Playing& sound = channelOf(SEmanage, id).sound;
    if (sound) sound.resume();
    else ktDebug::Warning("resumeSEwithID( {} ) is no play se", id);
}

void SoundManager::AllSeOff(SE_GROUP group)
{
    for (Channel& channel : SEmanage)
        if (channel.nGroup == group) channel.sound.setMuted(true);
}

void SoundManager::AllSeOn(SE_GROUP group)
{
    for (Channel& channel : SEmanage)
        if (channel.nGroup == group) channel.sound.setMuted(false);
}

void SoundManager::AllSeOffWithGroup(SE_GROUP group)
{
    for (Channel& channel : SEmanage)
        if (channel.nGroup == group) channel.sound.stop();
}

void SoundManager::stopSeAll()
{
    for (Channel& channel : SEmanage) channel.sound.stop();
}

void SoundManager::pauseSeAll()
{
    for (Channel& channel : SEmanage) channel.sound.pause();
}

void SoundManager::resumeSeAll()
{
    for (Channel& channel : SEmanage) channel.sound.resume();
}

// ---- Spoken lines

int SoundManager::playVOICE(VOICE voice, float vol, float pitch, float delay)
{
    if (!isSound(voice)) return -1;
    const How how{.volume = vol, .pitch = pitch, .delay = delay};
    return start(VOICEmanage, {{}, int(voice), VOICE_LEVEL}, SoundManagerTable::pathOf(voice), how, "no voice source");
}

int SoundManager::playVOICEWait(VOICE voice, float frm, float vol, float pitch)
{
    return playVOICE(voice, vol, pitch, frm / ktSysDef::_FPS_UPDATE);
}

void SoundManager::loadVOICE(VOICE voice)
{
    if (isSound(voice)) loadSound(SoundManagerTable::pathOf(voice));
}

bool SoundManager::IsPlayVOICE(VOICE voice)
{
    return std::ranges::any_of(VOICEmanage, [voice](const Channel& channel) { return channel.holds(voice); });
}

bool SoundManager::IsPlayVOICE()
{
    return std::ranges::any_of(VOICEmanage, [](const Channel& channel) { return bool(channel.sound); });
}

void SoundManager::stopVOICE(VOICE voice, float fade)
{
    for (Channel& channel : VOICEmanage)
        if (channel.holds(voice)) channel.stop(fade);
}

void SoundManager::stopVOICEwithID(int id, float fade) { channelOf(VOICEmanage, id).stop(fade); }

void SoundManager::stopVoiceAll()
{
    for (Channel& channel : VOICEmanage) channel.sound.stop();
}

void SoundManager::pauseVoiceAll()
{
    for (Channel& channel : VOICEmanage) channel.sound.pause();
}

void SoundManager::resumeVoiceAll()
{
    for (Channel& channel : VOICEmanage) channel.sound.resume();
}

// ---- Music

static BGM m_NowBGM = BGM::MAX;

static void leaveBGM(float fade)
{
    BGMsource[currentBGM].stop(fade);
    currentBGM = 1 - currentBGM;
    m_NowBGM   = BGM::MAX;
}

void SoundManager::playBGM(BGM bgm, float vol)
{
    if (!isSound(bgm) || bgm == m_NowBGM) return;
    const Playing music = playMusic(SoundManagerTable::pathOf(bgm), BGM_LEVEL * vol);
    if (!music) return;

    leaveBGM(BGM_CHANGE_FADE);
    BGMsource[currentBGM].sound.stop();    // a music that was told to stop makes room at once
    BGMsource[currentBGM] = {music, int(bgm), BGM_LEVEL};
    m_NowBGM              = bgm;
}

void SoundManager::loadBGM(BGM bgm)
{
    if (isSound(bgm)) loadMusic(SoundManagerTable::pathOf(bgm));
}

void SoundManager::stopBGM(float fade)
{
    if (m_NowBGM != BGM::MAX) leaveBGM(fade);
}

void SoundManager::pauseBGM()
{
    for (Channel& channel : BGMsource) channel.sound.setMuted(true);
}

void SoundManager::resumeBGM()
{
    for (Channel& channel : BGMsource) channel.sound.setMuted(false);
    if (m_NowBGM != BGM::MAX) BGMsource[currentBGM].setVolume(1);
}

BGM SoundManager::nowBGM() { return m_NowBGM; }

// ---- All

void SoundManager::pauseSoundAll()
{
    pauseBGM();
    pauseSeAll();
    pauseVoiceAll();
}

void SoundManager::resumeSoundAll()
{
    resumeBGM();
    resumeSeAll();
    resumeVoiceAll();
}

void SoundManager::stopSoundAll()
{
    stopBGM(0);
    for (Channel& channel : BGMsource) channel.sound.stop();    // also one that is fading out
    stopSeAll();
    stopVoiceAll();
}

void SoundManager::ktClearSoundHeap()
{
    stopSeAll();
    stopVoiceAll();
    dropSounds();
}
