#include "engine/sound/Speaker.hpp"
#include "engine/sound/Sound.hpp"
#include "engine/world/Clock.hpp"
#include <AL/al.h>
#include <algorithm>
#include <utility>
#define STB_VORBIS_HEADER_ONLY
#include <stb/stb_vorbis.h>

namespace {
struct Device {
    ALCdevice*  device  = nullptr;
    ALCcontext* context = nullptr;
    ~Device()
    {
        alcMakeContextCurrent(nullptr);
        if (context) alcDestroyContext(context);
        if (device) alcCloseDevice(device);
    }
};

struct Samples {    // decoded ones
    ALuint buffer = 0;
    Samples() { alGenBuffers(1, &buffer); }
    ~Samples() { alDeleteBuffers(1, &buffer); }
};

using Decoder = std::unique_ptr<stb_vorbis, decltype(&stb_vorbis_close)>;

struct Voice {    // what is heard of one sound
    std::shared_ptr<Sound> sound;
    ALuint                 source = 0;
    bool                   silent = false;
    float                  left   = 1;    // falls to 0 once it is stopped

    // Of a loop.
    Decoder                               decoder{nullptr, stb_vorbis_close};
    bool                                  inIntro = false;
    std::vector<std::unique_ptr<Samples>> pieces;
    std::vector<ALuint>                   played;    // pieces to use again
};
}

static Device             s_device;
static std::vector<Voice> s_voices;

void openSpeaker()
{
    constexpr ALCint wishes[] = {ALC_FREQUENCY, 44100, 0};    // that of the loops: in a browser, their pieces meet exactly
    if (!s_device.device) openSpeaker(alcOpenDevice(nullptr), wishes);
}

void openSpeaker(ALCdevice* device, const ALCint* wishes)
{
    if (!device) return;
    s_device.device  = device;
    s_device.context = alcCreateContext(device, wishes);
    alcMakeContextCurrent(s_device.context);
    alListenerf(AL_GAIN, 0.8f);    // room for several sounds at once
}

static Decoder open(const Clip& clip)
{
    return {stb_vorbis_open_memory(reinterpret_cast<const unsigned char*>(clip.bytes.data()), int(clip.bytes.size()), nullptr, nullptr),
            stb_vorbis_close};
}

// Always left and right: devices differ in how loud they play a single channel.
static int read(const Decoder& decoder, std::vector<short>& wave, int from)
{
    return stb_vorbis_get_samples_short_interleaved(decoder.get(), 2, &wave[2 * from], int(wave.size()) - 2 * from);
}
static void fill(ALuint buffer, const std::vector<short>& wave, const Decoder& decoder)
{
    alBufferData(buffer, AL_FORMAT_STEREO16, wave.data(), ALsizei(wave.size() * sizeof(short)),
                 ALsizei(stb_vorbis_get_info(decoder.get()).sample_rate));
}

// ---- What is heard once is decoded whole, in a few thousandths of a second

static ALuint samplesOf(Clip& clip)
{
    if (!clip.samples) {
        const auto samples    = std::make_shared<Samples>();
        clip.samples          = samples;
        const Decoder decoder = open(clip);
        const int     length  = decoder ? int(stb_vorbis_stream_length_in_samples(decoder.get())) : 0;
        if (length) {
            std::vector<short> wave(2 * length);
            read(decoder, wave, 0);
            fill(samples->buffer, wave, decoder);
        }
    }
    return static_cast<Samples*>(clip.samples.get())->buffer;
}

// ---- Music and other loops are decoded in pieces, two seconds ahead. A slow frame leaves no gap, and a game that is
// ---- no longer shown, because a phone or a browser has turned to something else, falls silent by itself.

static constexpr int PIECES = 8, PIECE = 44100 / 4;    // samples

// The intro runs into the loop, and the loop's end into its beginning, within a piece.
static void decodePiece(Voice& voice, ALuint buffer)
{
    if (!voice.decoder) return;
    std::vector<short> wave(2 * PIECE);
    for (int got = 0, more = 1; got < PIECE; got += more) {
        const int before = std::exchange(more, read(voice.decoder, wave, got));
        if (got + more == PIECE) continue;
        if (!more && !before) break;    // nothing can be read
        if (!std::exchange(voice.inIntro, false)) stb_vorbis_seek_start(voice.decoder.get());
        else if (Decoder loop = open(*voice.sound->clip)) voice.decoder = std::move(loop);
    }
    fill(buffer, wave, voice.decoder);
}

static void feedLoop(Voice& voice)
{
    ALint played, queued;
    alGetSourcei(voice.source, AL_BUFFERS_PROCESSED, &played);
    for (; played > 0; --played) alSourceUnqueueBuffers(voice.source, 1, &voice.played.emplace_back());
    alGetSourcei(voice.source, AL_BUFFERS_QUEUED, &queued);
    for (const int wanted = std::clamp(queued + 1, PIECES / 2, PIECES); queued < wanted; ++queued) {
        if (voice.played.empty()) voice.played.push_back(voice.pieces.emplace_back(std::make_unique<Samples>())->buffer);
        decodePiece(voice, voice.played.back());
        alSourceQueueBuffers(voice.source, 1, &voice.played.back());
        voice.played.pop_back();
    }
}

// ---- Each frame

static float gainOf(const Sound& sound) { return sound.muted ? 0 : sound.how.volume; }

static void begin(const std::shared_ptr<Sound>& sound)
{
    Voice& voice = s_voices.emplace_back();
    voice.sound  = sound;
    sound->heard = true;
    alGenSources(1, &voice.source);
    alSourcef(voice.source, AL_GAIN, gainOf(*sound));
    alSourcef(voice.source, AL_PITCH, sound->how.pitch);
    if (sound->how.loop) {
        voice.inIntro = sound->intro && sound->intro->seconds;
        voice.decoder = open(voice.inIntro ? *sound->intro : *sound->clip);
        feedLoop(voice);
    } else alSourcei(voice.source, AL_BUFFER, ALint(samplesOf(*sound->clip)));
    alSourcePlay(voice.source);
}

static constexpr float DYING_AWAY = 0.15f;    // seconds: a jingle that a new scene ends does not sound chopped off

// A sound falls silent in one frame and halts in the next: a wave that breaks off would click.
static bool goesOn(Voice& voice)
{
    const Sound& sound = *voice.sound;
    if (sound.state == Sound::STOPPED) {
        if (voice.silent) return false;
        voice.left -= realFrameTime() / DYING_AWAY;
    }

    const bool silent = sound.paused || voice.left <= 0;
    if (std::exchange(voice.silent, silent) && silent) {
        alSourcePause(voice.source);
        return true;
    }

    alSourcef(voice.source, AL_GAIN, silent ? 0 : gainOf(sound) * voice.left * voice.left);
    if (sound.how.loop) feedLoop(voice);
    ALint state;
    alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
    if (state == AL_PAUSED || (state == AL_STOPPED && sound.how.loop)) alSourcePlay(voice.source);
    return state != AL_STOPPED || sound.how.loop;
}

void feedSpeaker()
{
    if (!s_device.context) return;
    for (Voice& voice : s_voices)
        if (!goesOn(voice)) {
            alDeleteSources(1, &voice.source);
            voice.source = 0;
        }
    std::erase_if(s_voices, [](const Voice& voice) { return !voice.source; });
    for (const auto& sound : soundsOnTheirWay)
        if (!sound->heard && !sound->paused && sound->state == Sound::ON && sound->at >= 0) begin(sound);
    if (!soundsAhead.empty()) {    // one a frame
        samplesOf(*soundsAhead.back());
        soundsAhead.pop_back();
    }
}
