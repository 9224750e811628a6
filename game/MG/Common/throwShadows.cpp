#include "game/MG/Common/throwShadows.hpp"
#include "engine/look/Renderer.hpp"

void throwShadows(Ref<Object> food, bool throwsThem)
{
    food->forEach<Renderer>([throwsThem](Renderer& part) { part.shadow = throwsThem; });
}
