// Swipes, drags and pinches, told at the beginning of a frame to whoever has signed up:
//     Gestures::swipe.signUp(this, &Egg::onSwipe);
// Nothing is told unless a Gestures component stands in the scene. The mouse counts as a finger.
#pragma once
#include "engine/Component.hpp"
#include <vector>

// A component is signed up until it signs off or goes.
template <class What> class News {
public:
    template <class Owner, class Function> void signUp(Owner* owner, Function function)
    {
        std::erase_if(m_listeners, [](const Listener& listener) { return !listener.owner; });
        m_listeners.push_back({owner, {owner, function}});
    }
    void signOff(const Component* owner)
    {
        std::erase_if(m_listeners, [&](const Listener& listener) { return listener.owner.get() == owner; });
    }
    void tell(const What& what) const
    {
        for (const Listener& listener : std::vector(m_listeners)) listener.call(what);    // a copy: they may sign up and off meanwhile
    }

private:
    struct Listener {
        Ref<Component>          owner;
        Call<void(const What&)> call;
    };
    std::vector<Listener> m_listeners;
};

struct Swipe {
    vec2  from{0}, to{0};
    float seconds = 0, fastest = 0;

    float angle() const;    // degrees, counter-clockwise from the right: 0 up to 360
    float speed() const;    // pixels a second, where it was fastest: a hand sets out slowly
};

struct Press {
    vec2 at{0};
    bool isMouse = false;
};

struct Drag {
    vec2 at{0}, step{0};    // the step since the last event; with several fingers, of their middle
    bool isMouse = false;
    int  button  = 0;    // of the mouse
    int  fingers = 1;
};

struct Pinch {
    float magnitude = 0;    // pixels by which two fingers came closer since the last event; apart: below 0
};

// Lengths and speeds are pixels at 320 dots an inch.
class Gestures : public Component {
public:
    float minLength  = 30;       // anything shorter is a wobble
    float minSpeed   = 100;      // a slower finger rests
    float maxRest    = 0.05f;    // seconds: a touch screen does not report in every frame
    float maxTurn    = 50;       // degrees; a sharper bend ends one swipe and begins the next
    float maxSeconds = 0.25f;    // a long stroke is told before the finger leaves

    // swipeStart: it has become long enough. swipe, then swipeEnd: the finger left, rested, turned or went on for long.
    // A touch that the system takes away tells swipeEnd alone.
    static inline News<Swipe> swipeStart, swipe, swipeEnd;
    static inline News<Press> down, up;    // a finger, or the mouse's first button

    // These need a DragDetector that is switched on.
    static inline News<Drag>  drag, multiDrag;
    static inline News<Pinch> pinch;

    void created() override;
};

class DragDetector : public Component {
public:
    float minLength = 10;    // a tap is no drag

    void created() override;
};

// For the engine: after the touches were taken.
void tellGestures(float seconds);
