// Sounds. They last by the game's clock: what waits for one goes on the same way where nothing can be heard. Speaker.hpp makes them heard.
//
//     m_boiling = playSound("_Sound/SE/boil", {.loop = true});    // if (m_boiling) it still goes on; m_boiling.stop()
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct Sound;    // one on its way

struct How {
    bool  loop   = false;
    float volume = 1, pitch = 1;    // 0 to 1; 0 to 2, which changes nothing in how long it counts as playing
    float delay = 0;                // seconds
};

class Playing {
public:
    Playing() = default;
    explicit Playing(Sound sound);       // by the two functions below
    explicit operator bool() const;      // also before its delay is over, while it fades and in a pause
    void     stop(float fade = 0);       // seconds
    void     setVolume(float volume);    // ends a fade
    float    volume() const;
    void     setMuted(bool muted);    // it goes on unheard
    void     pause();                 // it stands still, and so do its delay and its fade
    void     resume();

private:
    std::weak_ptr<Sound> m_sound;
};

// By path without extension. A missing or broken file is told once and has ended at once.
Playing playSound(std::string_view path, How how = {});
Playing playMusic(std::string_view path, float volume = 1);    // PATH_INTRO once, then PATH for ever, sample after sample
void    loadSound(std::string_view path);                      // ahead, so that its first play is on time
void    loadMusic(std::string_view path);
float   soundLength(std::string_view path);    // seconds
void    dropSounds();                          // all that were loaded; what plays, plays on

void runSounds();    // the engine, once a frame

// --------------------------------------------------------------------------------------------------------------------------------
// For Speaker.cpp.

struct Clip {    // a sound file
    std::string           path, bytes;
    float                 seconds = 0;    // 0: missing or broken
    std::shared_ptr<void> samples;        // the speaker's own
};

struct Sound {
    enum State { ON, ENDED, STOPPED };    // ENDED: it may ring out

    std::shared_ptr<Clip> clip, intro;    // intro: music has one
    How                   how;
    float                 at     = -how.delay;    // seconds from its beginning
    float                 fade   = 0;             // volume lost in a second
    State                 state  = ON;
    bool                  paused = false, muted = false;
    bool                  heard = false;    // the speaker has taken it up
};

extern std::vector<std::shared_ptr<Sound>> soundsOnTheirWay;
extern std::vector<std::shared_ptr<Clip>>  soundsAhead;    // loaded for later
