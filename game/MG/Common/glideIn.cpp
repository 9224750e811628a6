#include "game/MG/Common/glideIn.hpp"
#include "engine/movement/Tween.hpp"
#include <utility>

void glideIn(Ref<Object> tool, vec3 from)
{
    constexpr float SECONDS = 0.3f;

    const vec3 place = std::exchange(tool->position, tool->position + from);
    tool->setActive(true);
    moveTo(tool, place, SECONDS, Ease::SINE_OUT);
}
