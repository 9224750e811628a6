#include "game/MG/Common/fillPot.hpp"
#include "engine/movement/Tween.hpp"

void fillPot(Ref<Object> food)
{
    constexpr vec3  BOTTOM{0.8f, 0.1f, 0.8f};    // the pot is wider at its rim
    constexpr float SECONDS = 0.4f;

    food->scale = BOTTOM;
    scaleTo(food, vec3(1), SECONDS, Ease::CUBIC_OUT);
}
