// A part of a game that plays by itself, one routine at a time: a food, a tool, or a step that is a small game of its own. The main
// component sets it going, waits for IsEnd(), and lets the time end the game only while it IsWaiting(). MG160/ has several.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/frames/pullThrough.hpp"

class MG_Helper : public Component {
public:
    bool         IsEnd() const { return !m_running; }
    virtual bool IsDirection() const { return !IsEnd() && m_bDirection; }    // something moves that has to be seen to its end
    bool         IsWaiting() const { return !IsEnd() && !IsDirection(); }    // for the player
    virtual void Set_End() { m_running.stop(); }                             // stops where it is

protected:
    void act(Routine routine)    // in place of the present one
    {
        m_running.stop();
        m_bDirection = true;
        m_running    = run(this, std::move(routine));
    }

    template <class Condition> Routine           playerTo(Condition holds) { return ::playerTo(m_bDirection, std::move(holds)); }
    template <class Show, class... Then> Routine pullThrough(Ref<MG_Grip> grip, float length, Show show, Then... then)
    {
        return ::pullThrough(m_bDirection, grip, length, std::move(show), std::move(then)...);
    }

    bool m_bDirection = false;

private:
    Running m_running;
};
