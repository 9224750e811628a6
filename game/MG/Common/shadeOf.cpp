#include "game/MG/Common/shadeOf.hpp"
#include "engine/look/Renderer.hpp"

Ref<Object> shadeOf(Ref<Object> model)
{
    constexpr vec4 SHADE{0.36f, 0.16f, 0.22f, 0.42f};

    const Ref<Object> shade = copy(model, model->parent());
    shade->forEach<Renderer>([&](Renderer& renderer) {
        renderer.shader = {};    // a tool's own stays solid
        renderer.colour = SHADE;
        renderer.shadow = renderer.outline = false;
    });
    shade->setActive(false);
    return shade;
}
