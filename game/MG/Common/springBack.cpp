#include "game/MG/Common/springBack.hpp"
#include "engine/movement/Tween.hpp"

void springBack(Ref<Object> food, vec3 from, vec3 size)
{
    constexpr float SECONDS = 0.4f;

    food->scale = from;
    scaleTo(food, size, SECONDS, Ease::ELASTIC_OUT);
}
