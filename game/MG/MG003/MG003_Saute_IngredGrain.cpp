#include "game/MG/MG003/MG003_Saute_IngredGrain.hpp"
#include "engine/physics/Physics.hpp"

CONTENT(MG003_Saute_IngredGrain, m_fRadius);

void MG003_Saute_IngredGrain::physicsStep()
{
    const auto body = object->get<Body>();
    if (!body) return;

    const vec3  place = object->worldPosition();
    const vec3  way   = vec3(place.x, 0, place.z) - vec3(c_vec3Pos_Center.x, 0, c_vec3Pos_Center.z);
    const float far   = glm::length(way);

    vec3 speed = body->velocity;
    if (far > c_fSlideFrom * m_fRadius && place.y < c_vec3Pos_Center.y + c_fSlideHeight) speed -= c_fSlide * way / far;
    if (far > m_fRadius) {
        const vec3 outwards = way / far;
        body->moveTo(vec3(c_vec3Pos_Center.x, place.y, c_vec3Pos_Center.z) + m_fRadius * outwards);
        speed -= std::max(glm::dot(speed, outwards), 0.f) * outwards;
    }
    if (place.y < c_vec3Pos_Center.y + c_fFloor) {
        body->moveTo(vec3(object->worldPosition().x, c_vec3Pos_Center.y + c_fFloor, object->worldPosition().z));
        speed.y = std::max(speed.y, 0.f);
    }
    if (const float length = glm::length(speed); length > c_fLongestSpeed) speed *= c_fLongestSpeed / length;
    speed.y = std::min(speed.y, c_fHighestSpeed);
    if (speed != body->velocity) body->velocity = speed;
}
