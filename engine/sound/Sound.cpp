/*
 * Moves the game's sounds on by frame time, without needing an audio device. Clips are cached by
 * path until dropped, and a play puts a Sound into soundsOnTheirWay, to which its Playing holds
 * only a weak pointer. Playing's methods just change fields of that Sound; runSounds then advances
 * delay, fade and position and takes out what has ended or was stopped. The speaker shares these
 * Sounds and Clips, so they can outlive their place in the lists here.
 */
#include "engine/sound/Sound.hpp"
#include "engine/content/Files.hpp"
#include "engine/device/Loaded.hpp"
#include "engine/world/Fault.hpp"
#include "engine/world/World.hpp"
#include <algorithm>
#include <cstdint>
#include <cstring>
#include <map>
#include <utility>

std::vector<std::shared_ptr<Sound>> soundsOnTheirWay;
std::vector<std::shared_ptr<Clip>>  soundsAhead;

static std::map<std::string, std::shared_ptr<Clip>, std::less<>> s_clips;    // by path

// ---- Files

// An Ogg Vorbis file tells its rate near its beginning and the number of its samples on its last page.
static float lengthOf(const std::string& bytes)
{
    const size_t head = bytes.find("\1vorbis"), page = bytes.rfind("OggS");
    uint32_t     rate    = 0;
    uint64_t     samples = 0;
    if (head == bytes.npos || page < head || page + 14 > bytes.size()) return 0;
    // The mark fills 7 bytes, then come 4 of version and 1 of channels, so the rate stands 12
    // after its start. 132300 samples at a rate of 44100 give 3 seconds.
    std::memcpy(&rate, &bytes[head + 12], sizeof rate);
    std::memcpy(&samples, &bytes[page + 6], sizeof samples);
    return rate ? float(samples) / float(rate) : 0;
}

static std::shared_ptr<Clip> load(std::string_view path)
{
    const auto known = s_clips.find(path);
    if (known != s_clips.end()) return known->second;
    const std::string name = std::string(path) + ".ogg";
    // Enters the map before it is read, so that a broken file stays known with 0 seconds and is
    // not read and told again at each play.
    const auto        clip = s_clips[std::string(path)] = std::make_shared<Clip>();
    clip->path                                          = path;
    readFile(name, clip->bytes);
    clip->seconds = lengthOf(clip->bytes);
    if (!clip->seconds) tellFault(name, clip->bytes.empty() ? "there is no such sound" : "this is no Ogg Vorbis sound");
    return clip;
}

void loadSound(std::string_view path)
{
    if (!s_clips.contains(path)) soundsAhead.push_back(load(path));
}

static std::string introOf(std::string_view path) { return std::string(path) + "_INTRO"; }

void loadMusic(std::string_view path)
{
    load(path);
    load(introOf(path));
}

float soundLength(std::string_view path) { return load(path)->seconds; }

size_t loadedSounds() { return s_clips.size(); }

void dropSounds()
{
    s_clips.clear();
    soundsAhead.clear();
}

// ---- Playing

Playing::Playing(Sound sound)
{
    // Nothing is listed then, so this Playing stays empty and reads as over.
    if (!sound.clip->seconds) return;
    sound.how.volume = std::clamp(sound.how.volume, 0.f, 1.f);
    sound.how.pitch  = std::clamp(sound.how.pitch, 0.f, 2.f);
    m_sound          = soundsOnTheirWay.emplace_back(std::make_shared<Sound>(std::move(sound)));
}

Playing playSound(std::string_view path, How how) { return Playing({load(path), {}, how}); }

Playing playMusic(std::string_view path, float volume)
{
    // A missing intro has 0 seconds, which the speaker passes over; the loop's clip alone decides
    // whether music plays.
    return Playing({load(path), load(introOf(path)), {.loop = true, .volume = volume}});
}

Playing::operator bool() const
{
    const auto sound = m_sound.lock();
    // The speaker may still hold a Sound that is over, so a live pointer is not enough.
    return sound && sound->state == Sound::ON;
}

void Playing::stop(float fade)
{
    if (!*this) return;
    const auto sound = m_sound.lock();
    // From volume 0.8, a fade of 2 seconds loses 0.4 a second. At volume 0 the rate would be 0 and
    // the fade would never end, so it stops directly.
    if (fade > 0 && sound->how.volume > 0) sound->fade = sound->how.volume / fade;
    else sound->state = Sound::STOPPED;
}

void Playing::setVolume(float volume)
{
    const auto sound = m_sound.lock();
    if (!sound) return;
    sound->how.volume = std::clamp(volume, 0.f, 1.f);
    sound->fade       = 0;
}

float Playing::volume() const
{
    const auto sound = m_sound.lock();
    return sound ? sound->how.volume : 0;
}

void Playing::setMuted(bool muted)
{
    if (const auto sound = m_sound.lock()) sound->muted = muted;
}

void Playing::pause()
{
    if (const auto sound = m_sound.lock()) sound->paused = true;
}

void Playing::resume()
{
    if (const auto sound = m_sound.lock()) sound->paused = false;
}

static void goOn(Sound& sound)
{
    if (sound.paused || sound.state != Sound::ON) return;

    sound.how.volume = std::max(sound.how.volume - sound.fade * frameTime(), 0.f);
    // Without a fade, a sound at volume 0 goes on unheard.
    if (sound.fade > 0 && sound.how.volume == 0) {
        sound.state = Sound::STOPPED;
    } else if (sound.at < 0) {
        // Waits at 0 even if the frame reaches further, since the speaker starts a clip at its
        // beginning: -0.01 and a frame of 0.02 give 0.
        sound.at = std::min(sound.at + frameTime(), 0.f);
    } else {
        sound.at += frameTime();
        if (sound.at >= sound.clip->seconds && !sound.how.loop) sound.state = Sound::ENDED;
    }
}

void runSounds()
{
    for (const auto& sound : soundsOnTheirWay) goOn(*sound);
    std::erase_if(soundsOnTheirWay, [](const auto& sound) { return sound->state != Sound::ON; });
}
