#include "game/MG/Common/takeOff.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/physics/Physics.hpp"

Ref<Object> takeOff(Ref<Object> part, Ref<Object> parent)
{
    const Ref<Object> piece = copy(part, part->parent());
    part->setActive(false);
    piece->setParent(parent);
    return piece;
}

void throwAway(Ref<Object> piece)
{
    constexpr vec3  SPEED{-60, 50, -10}, SPIN{0, 0, -8};
    constexpr float SECONDS = 1;

    const Ref<Body> body = piece->add<Body>();
    body->velocity       = SPEED;
    body->spin           = SPIN;
    slide(piece, 0, 1, SECONDS, Ease::LINEAR, {}, {body, [body] { destroy(body->object); }});
}
