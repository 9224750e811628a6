// Something flat that is worked by one finger or by the mouse. Its own object carries a FlatCollider.
// A press goes to the nearest collider of its layer, so a window that covers a widget also shields it. Widgets work in a pause too.
#pragma once
#include "engine/content/Content.hpp"
#include "engine/world/Call.hpp"
#include <optional>

class Widget : public Component {
public:
    // Besides its listeners it tells this object, by the name of an operation: so a scene can bind it without code.
    Ref<Object> tells;
    std::string operation;

    void addListener(Call<> listener) { m_listeners.push_back(std::move(listener)); }

    void frame() override;
    void switchedOff() override;

protected:
    virtual void held(vec2 /*place*/, bool /*isOnIt*/) {}    // in each frame of a press that began on it; the place is in its own space
    virtual void letGo(bool /*isOnIt*/) {}

    void tell();

private:
    bool isNearestAt(vec2 pixel) const;

    List<Call<>>           m_listeners;
    std::optional<int64_t> m_finger;    // that holds it
};

// Tells when it is let go with the finger still on it.
class PushButton : public Widget {
public:
    Ref<Object> released, pressed;    // its two looks; it may have none

    void created() override { showPressed(false); }

protected:
    void held(vec2 place, bool isOnIt) override;
    void letGo(bool isOnIt) override;
    void showPressed(bool isPressed);
};

// Tells at once, and in every frame for as long as it is held.
class RepeatButton : public PushButton {
protected:
    void held(vec2 place, bool isOnIt) override;
    void letGo(bool) override { showPressed(false); }
};

// A value that keeps within its range, shown by a knob on a level track. Tells whenever the value has changed.
class Slider : public Widget {
public:
    float       lowest = 0, highest = 1;
    float       length = 200;    // of the knob's way; the object stands in its middle
    Ref<Object> knob;

    float value() const { return m_value; }
    void  setValue(float value);

    void created() override;

protected:
    void held(vec2 place, bool isOnIt) override;

private:
    void placeKnob();

    float m_value = 0;
};
