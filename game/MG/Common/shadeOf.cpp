#include "game/MG/Common/shadeOf.hpp"
#include "engine/look/Renderer.hpp"

Ref<Object> shadeOf(Ref<Object> model, vec4 colour)
{
    const Ref<Object> shade = copy(model, model->parent());
    shade->forEach<Renderer>([&](Renderer& renderer) {
        renderer.shader = {};    // a tool's own stays solid
        renderer.colour = colour;
        renderer.shadow = renderer.outline = false;
    });
    shade->setActive(false);
    return shade;
}
