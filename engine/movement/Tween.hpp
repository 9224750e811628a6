// Movements that run by themselves:
//
//     moveTo(lid, {KEEP, 9, KEEP}, 0.3f, Ease::SINE_OUT, {this, &Pot::lidIsUp}).after(0.1f).named("lid");
//
// A tween lives with the object that it moves, and rests while that is hidden. A new one replaces the running one of its kind on that
// object, whose end is not told. Ends are told once, after the last value, and never inside the call that starts the tween.
#pragma once
#include "engine/content/Enums.hpp"
#include "engine/world/Call.hpp"

// Content holds the numbers of the last four.
NAMED_ENUM(Ease, CUBIC_OUT, QUINT_IN, CIRC_IN, CIRC_OUT, BACK_IN, ELASTIC_OUT, SINE_IN = 12, SINE_OUT = 13, SINE_IN_OUT = 14, LINEAR = 21)
float eased(Ease ease, float share);

// What more can be said of a tween that has just been started.
class Tweening {
public:
    explicit Tweening(uint64_t number) : m_number(number) {}

    Tweening after(float seconds) const;    // it sets out from where the object is then
    Tweening named(std::string_view name) const;
    Tweening atSpeed(float perSecond) const;    // units or degrees, in place of its seconds

private:
    uint64_t m_number;
};

// An axis given as KEEP stays as it is. Turns go the shorter way round; half a turn goes the way its numbers point.
Tweening moveTo(Ref<Object> object, vec3 position, float seconds, Ease ease, Call<> end = {});
Tweening moveInWorldTo(Ref<Object> object, vec3 place, float seconds, Ease ease, Call<> end = {});
Tweening turnTo(Ref<Object> object, vec3 angles, float seconds, Ease ease, Call<> end = {});
Tweening scaleTo(Ref<Object> object, vec3 scale, float seconds, Ease ease, Call<> end = {});

// The colour or the alpha of the object's own renderers, or of all in its tree, each from its own.
Tweening tintTo(Ref<Object> object, vec4 colour, float seconds, Ease ease, Call<> end = {});
Tweening tintTreeTo(Ref<Object> object, vec4 colour, float seconds, Ease ease, Call<> end = {});
Tweening fadeTo(Ref<Object> object, float alpha, float seconds, Ease ease, Call<> end = {});
Tweening fadeTreeTo(Ref<Object> object, float alpha, float seconds, Ease ease, Call<> end = {});

// A plain value, told at every step. These never wrap and never replace each other. Without an object it lives with the step's owner.
Tweening slide(Ref<Object> object, float from, float to, float seconds, Ease ease, Call<void(float)> step, Call<> end = {});
Tweening slide(float from, float to, float seconds, Ease ease, Call<void(float)> step, Call<> end = {});

// What is stopped stays where it stands, and its end is not told.
enum class Movement { ANY, PLACE, TURN, SCALE, COLOUR, VALUE };
bool isMoving(Ref<Object> object, Movement which = Movement::ANY);
bool isMoving(Ref<Object> object, std::string_view name);
void stopMoving(Ref<Object> object, Movement which = Movement::ANY);
void stopMoving(Ref<Object> object, std::string_view name);

void runTweens();    // the engine's step
