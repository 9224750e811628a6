#include "tests/player/Toddler.hpp"
#include "engine/look/Camera.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/World.hpp"
#include <cmath>
#include <glm/gtc/constants.hpp>

namespace {

constexpr vec2 SCREENS[] = {{1136, 640}, {852, 640}, {1920, 1080}, {2400, 1080}, {1024, 768}, {568, 320}, {640, 1136}, {700, 700}};

vec2 towards(float turns) { return {std::cos(turns * glm::two_pi<float>()), std::sin(turns * glm::two_pi<float>())}; }

List<vec2> touchablePixels()
{
    List<vec2> pixels;
    for (const Ref<Touchable>& thing : findComponents<Touchable>()) {
        const Ref<Camera> camera = thing->isThere() ? Camera::drawing(thing->object->layer) : nullptr;
        if (!camera) continue;

        const Collider* const solid = dynamic_cast<Collider*>(thing.get());
        const vec2            pixel = camera->toScreen(solid ? solid->bounds().centre() : thing->object->worldPosition());
        if (glm::clamp(pixel, vec2(0), screenSize) == pixel) pixels.push_back(pixel);
    }
    return pixels;
}

}

void Toddler::play(float seconds, const std::function<void(float)>& watch)
{
    for (double left = seconds; left > 0;) {
        if (m_mood.left <= 0) changeMood();

        const float frame = nextFrameSeconds();
        disturb(frame);
        for (int finger = 0; finger < std::ssize(m_fingers); ++finger) {
            if (m_fingers[finger].gesture != NONE) move(finger, frame);
            else if (finger < m_mood.fingers && chance(m_mood.touchesASecond * frame)) begin(finger);
        }
        runFrame(frame);

        const float passed = std::min(frame, 0.1f);
        left -= passed;
        m_mood.left -= passed;
        watch(passed);
    }
    letGo();
}

void Toddler::changeMood()
{
    constexpr float EAGERNESS[] = {0, 1, 3, 3, 10, 30};

    m_mood.touchesASecond = EAGERNESS[m_dice.whole(0, std::ssize(EAGERNESS))];
    m_mood.frameSeconds   = chance(0.5f) ? 1 / 60.f : chance(0.7f) ? 1 / 30.f : 1 / 9.f;
    m_mood.left           = m_dice.fraction(1, 10);
    m_mood.fingers        = chance(0.6f) ? 1 : m_dice.whole(2, std::ssize(m_fingers) + 1);
    m_mood.stutters       = chance(0.3f);
}

float Toddler::nextFrameSeconds()
{
    if (!m_mood.stutters) return m_mood.frameSeconds;
    return chance(0.01f) ? m_dice.fraction(0.3f, 5) : m_dice.fraction(0.002f, 0.1f);
}

// What happens to the device, each once in so many seconds.
void Toddler::disturb(float seconds)
{
    const auto onceIn = [&](float between) { return chance(std::min(seconds, 0.1f) / between); };

    Feed::key(Key::BACK, onceIn(40));
    if (onceIn(5)) Feed::tilt(glm::normalize(vec3(towards(m_dice.fraction(0, 1)), -1)));
    if (onceIn(60)) screenSize = SCREENS[m_dice.whole(0, std::ssize(SCREENS))];
    if (onceIn(40)) {
        letGo();
        tellFocused(false);
        tellPaused(true);
        tellPaused(false);
        tellFocused(true);
    }
}

vec2 Toddler::aim()
{
    if (chance(0.15f)) return m_lastAim;

    const List<vec2> pixels = chance(0.7f) ? touchablePixels() : List<vec2>();
    if (pixels.empty()) return m_lastAim = {m_dice.fraction(0, screenSize.x), m_dice.fraction(0, screenSize.y)};
    return m_lastAim = pixels[m_dice.whole(0, std::ssize(pixels))];
}

void Toddler::begin(int finger)
{
    Finger& now = m_fingers[finger];
    now         = {.gesture = chance(0.6f) ? HOLD : Gesture(m_dice.whole(STROKE, CIRCLE + 1)), .from = aim()};
    now.at      = now.from;
    now.lasts   = chance(0.85f) ? m_dice.fraction(0, now.gesture == HOLD ? 0.1f : 0.5f) : m_dice.fraction(0.5f, 4);
    now.rate    = m_dice.fraction(-4, 4);

    const float direction = chance(0.5f) ? m_dice.whole(0, 4) / 4.f : m_dice.fraction(0, 1);
    now.way               = towards(direction) * m_dice.fraction(0.05f, 0.6f) * screenSize.y;
    if (now.gesture == STROKE && chance(0.4f)) now.way = aim() - now.from;

    feed(finger, TouchPhase::BEGAN);
    if (chance(0.1f)) move(finger, now.lasts);    // all of it within one frame
}

void Toddler::move(int finger, float seconds)
{
    Finger& now = m_fingers[finger];
    now.age     = std::min(now.age + seconds, now.lasts);

    const vec2 round = towards(now.age * now.rate);
    if (now.gesture == STROKE) now.at = now.from + now.way * (now.lasts > 0 ? now.age / now.lasts : 1);
    if (now.gesture == SCRUB) now.at = now.from + now.way * round.y / 2.f;
    if (now.gesture == CIRCLE) now.at = now.from + glm::length(now.way) * round / 2.f;
    if (now.gesture != HOLD) feed(finger, TouchPhase::MOVED);
    if (now.age < now.lasts) return;

    feed(finger, chance(0.07f) ? TouchPhase::CANCELED : TouchPhase::ENDED);
    now.gesture = NONE;
}

void Toddler::feed(int finger, TouchPhase phase)
{
    if (m_withMouse && finger == 0) Feed::mouseButton(0, phase < TouchPhase::ENDED, m_fingers[finger].at);
    else Feed::finger(finger, phase, m_fingers[finger].at);
}

void Toddler::letGo()
{
    Feed::letGo();
    m_fingers = {};
}
