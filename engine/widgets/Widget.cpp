/*
 * Follows one pointer for each widget and turns it into calls of held() and letGo(), from which
 * buttons and sliders make their looks, values and messages. frame() claims a finger only when its
 * press begins with this widget nearest, and then stays with it wherever it goes. What comes of it
 * leaves through tell().
 */
#include "engine/widgets/Widget.hpp"
#include "engine/look/Camera.hpp"
#include "engine/touch/Collider.hpp"
#include <algorithm>

CONTENT(Widget, tells, operation);
CONTENT(PushButton, inherited<Widget>, released, pressed);
CONTENT(RepeatButton, inherited<PushButton>);
CONTENT(Slider, inherited<Widget>, lowest, highest, length, knob);

// The fingers, and the mouse as one more.
static List<Touch> pointers()
{
    constexpr int64_t MOUSE = INT64_MIN;

    List<Touch>       all    = touches();
    const ButtonState button = mouse().first;
    // A press and a release within one frame count as the press.
    if (button.pressed) all.push_back({MOUSE, mouse().at, TouchPhase::BEGAN});
    else if (button.released) all.push_back({MOUSE, mouse().at, TouchPhase::ENDED});
    else if (button.held) all.push_back({MOUSE, mouse().at, TouchPhase::MOVED});
    return all;
}

void Widget::frame()
{
    const Ref<Camera> camera = Camera::drawing(object->layer);
    if (!camera) return;

    for (const Touch& touch : pointers()) {
        if (!m_finger && touch.phase == TouchPhase::BEGAN && isNearestAt(touch.at)) m_finger = touch.finger;
        if (m_finger != touch.finger) continue;

        const bool isOnIt = isNearestAt(touch.at);
        if (touch.isDown()) return held(object->toLocal(camera->fromScreen({touch.at, 0})), isOnIt);

        // Forgotten before letGo(), so that a listener which switches this widget off does not
        // cause a second one.
        m_finger.reset();
        return letGo(isOnIt && touch.phase == TouchPhase::ENDED);
    }
    switchedOff();    // its finger may have gone unseen
}

void Widget::switchedOff()
{
    if (std::exchange(m_finger, {})) letGo(false);
}

bool Widget::isNearestAt(vec2 pixel) const
{
    const Ref<Camera> camera = Camera::drawing(object->layer);
    const auto        under  = flatCollidersAt(camera->fromScreen({pixel, 0}), onlyLayer(object->layer));
    const auto        depth  = [&](const Ref<FlatCollider>& collider) { return camera->toView(collider->object->worldPosition()).z; };
    // The minimum of an empty range is undefined, so emptiness is asked first.
    return !under.empty() && std::ranges::min(under, {}, depth)->object == object;
}

void Widget::tell()
{
    // The bound object hears it before the listeners do.
    if (tells) tells->sendMessage(operation);
    for (const Call<>& listener : List<Call<>>(m_listeners)) listener();    // a copy: one of them may add another
}

void PushButton::held(vec2, bool isOnIt) { showPressed(isOnIt); }

void PushButton::letGo(bool isOnIt)
{
    // The look is restored first, so listeners meet the button as released.
    showPressed(false);
    if (isOnIt) tell();
}

void PushButton::showPressed(bool isPressed)
{
    // With only one look there is nothing to swap, and it stays as it is.
    if (!released || !pressed) return;
    released->setActive(!isPressed);
    pressed->setActive(isPressed);
}

void RepeatButton::held(vec2, bool isOnIt)
{
    showPressed(isOnIt);
    if (isOnIt) tell();
}

void Slider::created()
{
    // Set directly, so the start tells nobody.
    m_value = lowest;
    placeKnob();
}

void Slider::setValue(float value)
{
    // Should the range be reversed, lowest wins; std::clamp would be undefined there.
    value = std::max(lowest, std::min(value, highest));
    if (value == m_value) return;

    m_value = value;
    placeKnob();
    tell();
}

void Slider::held(vec2 place, bool)
{
    // The middle is half: with a length of 200, a place of 50 gives 0.75 of the range. setValue()
    // catches places beyond the ends.
    if (length > 0) setValue(glm::mix(lowest, highest, place.x / length + 0.5f));
}

void Slider::placeKnob()
{
    if (knob && highest > lowest) knob->position.x = ((m_value - lowest) / (highest - lowest) - 0.5f) * length;
}
