#include "game/MG/Common/loosePieces.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/world/Chance.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModelUtil.hpp"

void scatterPieces(Ref<Object> heap, const List<Template<>>& kinds, int count, float radius)
{
    constexpr float GOLDEN_ANGLE = 137.5f, RISE = 0.9f;
    for (int i = 0; i < count; ++i) {
        const float distance = 0.8f * radius * std::sqrt((float(i) + 0.5f) / float(count));
        const float heading  = GOLDEN_ANGLE * float(i);
        const vec3  place{distance * ktMath_Def::SIN_DEG(heading), RISE * float(i), distance * ktMath_Def::COS_DEG(heading)};

        const Ref<Object> piece = copy(inTurn(kinds, i), heap, place);
        piece->angles           = {randomFloat(-20, 20), randomFloat(0, 360), 0};
    }
}

void loosenPieces(Ref<Object> heap, eColliderType shape, float mass, float drag, float spinDrag)
{
    ktModelUtil::SetColliderAll(heap, shape, false);
    ktModelUtil::SetRigidbodyAll(heap, {});
    ktModelUtil::SetRigidbodyMass(heap, mass, true);
    ktModelUtil::SetRigidbodyDrag(heap, drag, true);
    ktModelUtil::SetRigidbodyAngularDrag(heap, spinDrag, true);
}

void tossPieces(Ref<Object> heap, float speed)
{
    heap->forEach<Body>([&](Body& body) {
        body.velocity += vec3(0, speed * randomFloat(0.7f, 1), 0);
        body.spin += vec3(randomFloat(-6, 6), 0, randomFloat(-6, 6));
    });
}

vec3 placeInRows(int number, int all, int columns, vec2 room)
{
    const int rows = (all + columns - 1) / columns, row = number / columns, inRow = std::min(columns, all - row * columns);
    return {(float(number % columns) - float(inRow - 1) / 2) * room.x, 0, (float(row) - float(rows - 1) / 2) * room.y};
}
