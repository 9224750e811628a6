// The main class of games that are told from top to bottom, in routines. The time ends them only while they wait for the player.
// MG043_Main is the short example, MG014_DivideCut a longer one.
#pragma once
#include "game/MG/frames/MG_MoveMain.hpp"
#include "game/MG/frames/pullThrough.hpp"

class MG_RoutineMain : public MG_MoveMain {
protected:
    // ---- What a game tells, after its Load(), InitSet() and setUpStart()

    virtual Routine opening() { co_return; }    // from when the curtain is open and the items have landed; then the countdown begins
    virtual Routine play() { co_return; }       // after the countdown. When it is over, so is the game
    virtual void    stopPlay() {}               // the time is up, and play() has been stopped: so must be what moves beside it

    template <class Condition> Routine           playerTo(Condition holds) { return ::playerTo(m_bDirection, std::move(holds)); }
    template <class Show, class... Then> Routine pullThrough(Ref<MG_Grip> grip, float length, Show show, Then... then)
    {
        return ::pullThrough(m_bDirection, grip, length, std::move(show), std::move(then)...);
    }

    bool isWaitingForPlayer() const override { return !m_bDirection; }

private:
    bool playOpening() final { return isOver(m_bOpened, &MG_RoutineMain::opening); }
    void MainFunc_Main() final;
    void endByTime() final;

    bool isOver(bool& hasBegun, Routine (MG_RoutineMain::*told)());

    Running m_running;
    bool    m_bOpened = false, m_bPlayed = false;
    bool    m_bDirection = true;
};
