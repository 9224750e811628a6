// Movements that run by themselves. A new one replaces the running one of its kind on that object, whose end is not told.
#pragma once
#include "engine/world/Call.hpp"
#include "engine/world/Object.hpp"
#include <limits>

enum class Ease { LINEAR, SINE_IN, SINE_OUT, SINE_IN_OUT, CUBIC_OUT, QUINT_IN, CIRC_OUT, BACK_IN, ELASTIC_OUT };

constexpr float KEEP = std::numeric_limits<float>::quiet_NaN();    // for an axis that stays as it is

void moveTo(Ref<Object> object, vec3 position, float seconds, Ease ease, Call<> end = {});
void turnTo(Ref<Object> object, vec3 angles, float seconds, Ease ease, Call<> end = {});    // the shorter way
void scaleTo(Ref<Object> object, vec3 scale, float seconds, Ease ease, Call<> end = {});

enum class Movement { ANY, PLACE, TURN, SCALE };
bool isMoving(Ref<Object> object, Movement which = Movement::ANY);
void stopMoving(Ref<Object> object, Movement which = Movement::ANY);

// A plain value: these never replace each other.
void slide(float from, float to, float seconds, Ease ease, Call<void(float)> step, Call<> end = {});

void runTweens();    // the engine's step
