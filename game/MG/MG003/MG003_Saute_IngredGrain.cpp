#include "game/MG/MG003/MG003_Saute_IngredGrain.hpp"
#include "engine/physics/Physics.hpp"

CONTENT(MG003_Saute_IngredGrain, m_fRadius);

static vec3 fromMiddle(vec3 place) { return (place - MG003_Saute_IngredGrain::c_vec3Pos_Center) * vec3(1, 0, 1); }

void MG003_Saute_IngredGrain::physicsStep()
{
    stayInside();
    const auto  body  = object->need<Body>();
    const vec3  place = object->worldPosition(), way = fromMiddle(place);
    const float far = glm::length(way);

    vec3 speed = body->velocity;
    if (far > c_fSlideFrom * m_fRadius && place.y < c_vec3Pos_Center.y + c_fSlideHeight) speed -= c_fSlide * way / far;
    if (const float length = glm::length(speed); length > c_fLongestSpeed) speed *= c_fLongestSpeed / length;
    speed.y = std::min(speed.y, c_fHighestSpeed);
    if (speed != body->velocity) body->velocity = speed;
}

void MG003_Saute_IngredGrain::stayInside()
{
    const auto body  = object->need<Body>();
    vec3       place = object->worldPosition();
    if (const vec3 way = fromMiddle(place); glm::length(way) > m_fRadius) {
        const vec3 outwards = glm::normalize(way);
        place += m_fRadius * outwards - way;
        body->velocity -= std::max(glm::dot(body->velocity, outwards), 0.f) * outwards;
    }
    if (const float floor = c_vec3Pos_Center.y + c_fFloor; place.y < floor) {
        place.y          = floor;
        body->velocity.y = std::max(body->velocity.y, 0.f);
    }
    if (place != object->worldPosition()) body->moveTo(place);
}
