/*
 * Turns the touches and mouse buttons of a frame into presses, swipes, drags and pinches.
 * tellGestures runs it all: follow brings the pointers up to date and tells presses and swipes,
 * tellDrags then looks at the steps this left, and the lifted pointers are dropped last. The
 * pointers live on from frame to frame, since a swipe or a drag is measured over several. The two
 * components hold the rules, and the first of each that is at work is looked up anew in each call.
 */
#include "engine/touch/Gestures.hpp"
#include "engine/touch/Touch.hpp"
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

CONTENT(Gestures, minLength, minSpeed, maxRest, maxTurn, maxSeconds);
CONTENT(DragDetector, minLength);

float Swipe::angle() const { return Angle(glm::degrees(std::atan2(to.y - from.y, to.x - from.x))); }
// fastest stays 0 until measureStep has seen about 0.05 seconds, so the average stands in for a
// shorter swipe: 60 pixels in 0.03 seconds give 2000.
float Swipe::speed() const { return seconds > 0 ? std::max(fastest, glm::distance(from, to) / seconds) : 0; }

static constexpr int64_t MOUSE = INT64_MIN;    // the "finger" of its first button; the second has the next number

static float onThisScreen(float length) { return length * screenDensity() / 320; }

namespace {
// A finger, or a button of the mouse, from its coming to its leaving.
struct Pointer {
    int64_t finger;
    vec2    start, at, step{0};
    bool    isDown = true, isDragging = false;

    Swipe swipe{};
    bool  isSwiping = false;    // swipeStart was told
    float rest      = 0;        // seconds since it last moved; they count for the swipe only if it goes on

    std::vector<std::pair<vec2, float>> steps{};    // of the swipe, with their seconds

    int  button() const { return finger == MOUSE + 1; }
    bool isMouse() const { return finger <= MOUSE + 1; }

    void followSwipe(const Gestures& rules, float seconds);
    void measureStep(float seconds);
    void endSwipe(bool counts);
};
}

static std::vector<Pointer>           s_pointers;
static std::vector<Ref<Gestures>>     s_gestures;
static std::vector<Ref<DragDetector>> s_detectors;

void Gestures::created() { s_gestures.push_back(this); }
void DragDetector::created() { s_detectors.push_back(this); }

template <class T> static Ref<T> firstAtWork(std::vector<Ref<T>>& all)
{
    std::erase_if(all, [](const Ref<T>& one) { return !one; });
    const auto found = std::ranges::find_if(all, [](const Ref<T>& one) { return one->enabled && one->object->active(); });
    return found == all.end() ? Ref<T>() : *found;
}

// ---- Swipes

void Pointer::endSwipe(bool counts)
{
    if (isSwiping && counts) Gestures::swipe.tell(swipe);
    if (isSwiping) Gestures::swipeEnd.tell(swipe);
    isSwiping     = false;
    // Zero seconds mean that no swipe is under way, so the next quick step sets a new start in
    // followSwipe.
    swipe.seconds = swipe.fastest = 0;
    steps.clear();
}

// A single frame is too short to tell a speed.
void Pointer::measureStep(float seconds)
{
    // Three frames of a sixtieth add up to 0.05 only roughly; the millisecond less lets them pass
    // in spite of rounding.
    constexpr float ENOUGH = 0.05f - 1e-3f;

    steps.emplace_back(step, seconds);
    vec2  way{0};
    float took = 0;
    for (auto last = steps.rbegin(); last != steps.rend() && took < ENOUGH; ++last) {
        way += last->first;
        took += last->second;
    }
    if (took >= ENOUGH) swipe.fastest = std::max(swipe.fastest, glm::length(way) / took);
}

void Pointer::followSwipe(const Gestures& rules, float seconds)
{
    if (glm::length(step) <= onThisScreen(rules.minSpeed) * seconds) {
        rest += seconds;
        if (rest > rules.maxRest) endSwipe(true);
        return;
    }
    const vec2 way = swipe.to - swipe.from;
    // Compares the angle without a division, so a way of no length is no turn. At 50 degrees the
    // cosine is 0.643: after a way of (30, 0) a step of (10, 10) goes on, as 300 is above 273, but
    // (0, 10) ends the swipe.
    if (glm::dot(way, step) < std::cos(glm::radians(rules.maxTurn)) * glm::length(way) * glm::length(step)) endSwipe(true);

    // The first step belongs to the swipe, and after a turn that is the step that bent. A pause
    // counts only between two steps of the same swipe.
    if (swipe.seconds == 0) swipe.from = at - step;
    else seconds += rest;
    swipe.seconds += seconds;
    swipe.to = at;
    rest     = 0;
    measureStep(seconds);
    if (!isSwiping && glm::distance(swipe.from, swipe.to) >= onThisScreen(rules.minLength)) {
        isSwiping = true;
        Gestures::swipeStart.tell(swipe);
    }
    if (isSwiping && swipe.seconds >= rules.maxSeconds) endSwipe(true);
}

// ---- Following fingers and buttons

static void follow(const Touch& touch, const Gestures& rules, float seconds)
{
    const auto pointer = std::ranges::find(s_pointers, touch.finger, &Pointer::finger);
    if (pointer == s_pointers.end()) {
        if (!touch.isDown()) return;
        const Pointer& made = s_pointers.emplace_back(Pointer{touch.finger, touch.at, touch.at});
        // A finger that was down before it was followed, say while no Gestures was at work, tells
        // no down, though its up will come.
        if (touch.phase == TouchPhase::BEGAN && made.button() == 0) Gestures::down.tell({touch.at, made.isMouse()});
        return;
    }
    pointer->step   = touch.at - pointer->at;
    pointer->at     = touch.at;
    pointer->isDown = touch.isDown();
    if (pointer->button() != 0) return;
    if (touch.phase != TouchPhase::CANCELED) pointer->followSwipe(rules, seconds);
    if (touch.isDown()) return;
    pointer->endSwipe(touch.phase == TouchPhase::ENDED);
    Gestures::up.tell({touch.at, pointer->isMouse()});
}

static Touch asTouch(int64_t finger, ButtonState button)
{
    // pressed is asked first because held is true in that frame too. An idle button gives ENDED in
    // every frame, which follow passes over as it knows no such pointer.
    return {finger, mouse().at, button.pressed ? TouchPhase::BEGAN : button.held ? TouchPhase::MOVED : TouchPhase::ENDED};
}

// ---- Drags and pinches

static void tellDrag(Pointer& pointer, const DragDetector& rules)
{
    // Once far enough it stays a drag, even back at its start.
    pointer.isDragging |= glm::distance(pointer.start, pointer.at) >= onThisScreen(rules.minLength);
    if (pointer.isDragging && pointer.step != vec2(0)) Gestures::drag.tell({pointer.at, pointer.step, pointer.isMouse(), pointer.button()});
}

static void tellSeveral(const std::vector<Pointer>& fingers)
{
    Drag middle{.fingers = int(fingers.size())};
    for (const Pointer& finger : fingers) {
        middle.at += finger.at / float(fingers.size());
        middle.step += finger.step / float(fingers.size());
    }
    const Pointer &one = fingers[0], &other = fingers[1];
    const float    closer = glm::distance(one.at - one.step, other.at - other.step) - glm::distance(one.at, other.at);

    // Fingers never move quite alike: it is the one that they do more of.
    if (std::abs(closer) > glm::length(middle.step)) Gestures::pinch.tell({closer});
    else if (middle.step != vec2(0)) Gestures::multiDrag.tell(middle);
}

static void tellDrags(const DragDetector& rules)
{
    std::vector<Pointer> fingers = s_pointers;
    std::erase_if(fingers, [](const Pointer& pointer) { return pointer.isMouse(); });
    if (fingers.size() > 1) return tellSeveral(fingers);
    // Not the copy: isDragging has to last into the next frame.
    for (Pointer& pointer : s_pointers) tellDrag(pointer, rules);
}

void tellGestures(float seconds)
{
    const auto rules = firstAtWork(s_gestures);
    // Whatever was under way is dropped without an up or a swipeEnd.
    if (!rules) return s_pointers.clear();

    for (const Touch& touch : touches()) follow(touch, *rules, seconds);
    follow(asTouch(MOUSE, mouse().first), *rules, seconds);
    follow(asTouch(MOUSE + 1, mouse().second), *rules, seconds);
    if (const auto detector = firstAtWork(s_detectors)) tellDrags(*detector);
    // Only now, so that a lifted finger's last step still reaches the drags.
    std::erase_if(s_pointers, [](const Pointer& pointer) { return !pointer.isDown; });
}
