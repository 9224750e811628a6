// The time limit of a mini-game: a kitchen timer whose hand turns once. In a challenge a gauge fills instead.
#pragma once
#include "engine/Component.hpp"

class MG_Meter;
class Renderer;
enum class SE;

// On the timer's body.
class TimeSystem : public Component {
public:
    static constexpr float CLOCK_FADE_CNT = 10;
    static constexpr float RIGHT_OF_BELL  = 75;

    static void setLimit(int limit);    // 60ths of a second on HARD; easier ranks get more. 0: the time never ends
    static int  getLimit() { return gLimit; }
    static bool isLimitEnd();

    static void  setClockDisp(bool flg);    // a hidden clock never runs out
    static float getWide() { return RIGHT_OF_BELL; }
    static vec3  getWorldPos() { return mMe ? mMe->object->worldPosition() : vec3(0); }

    void start() override;

private:
    void setDisp(bool flg);

    static inline int             gLimit = 0;
    static inline Ref<TimeSystem> mMe;
};

// On its hand.
class MoveClock : public Component {
public:
    static constexpr int GAGE_MAX = 100;

    static inline int m_AddTime = 0;    // given back by the challenge gauge in its next frame

    static void Go();
    static void Pause() { stat = PAUSED; }
    static void Resume() { stat = RUNNING; }
    static bool CheckMove() { return stat == RUNNING; }
    static void EndClock() { limitEnd = true; }
    static bool getLimitEnd() { return limitEnd; }
    static void setClockDisp(bool flg);
    static void AddTime(int tm) { m_AddTime = tm; }

    static void setChallengeMode();
    static void ReleaseChallengeMode();

    static bool isTicking(SE sound);    // it is one of the clock's own

    void start() override;
    void frame() override;

private:
    enum : int { WAIT_START = 0, RUNNING = 1, RUN_OUT = 2, PAUSED = 100 };

    bool runs();
    void advance(float full);
    void charengeUpdate();

    static inline int  stat     = WAIT_START;
    static inline bool limitEnd = false, m_Start = false, ClockDisp = true;

    static inline Ref<MG_Meter> m_Meter;

    float angle = 0;    // degrees, or the gauge's fill
    int   se    = 0;    // how urgent the ticking is, 0 to 2
};
