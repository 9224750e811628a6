#include "game/MG/MG039/scr039_Food.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/physics/Physics.hpp"
#include "game/MG/MG039/scr039_Floor.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"

CONTENT(scr039_Food, HIT_DISTANCE, ON_HEIGHT, TABLE_HEIGHT, RES_THIEF);

Ref<scr039_Food> scr039_Food::Entry(Template<scr039_Food> res, Ref<Object> parent, vec3 place, vec3 velocity)
{
    const Ref<scr039_Food> food = copy(res, parent);
    food->object->setWorldPosition(place);
    food->act(food->func_Fly(velocity));
    return food;
}

void scr039_Food::Set_Script(Ref<scr039_Floor> floor, Ref<Object> pizza)
{
    m_scrFloor = floor;
    m_objTool  = pizza;
}

Routine scr039_Food::func_Fly(vec3 velocity)
{
    constexpr float TUMBLING = 500;    // degrees a second

    while (object->worldPosition().y > TABLE_HEIGHT || velocity.y > 0) {
        co_await nextFrame();
        const float time = frameTime();
        object->position += velocity * time + gravity * (time * time / 2);
        object->angles.x = object->angles.x - TUMBLING * time;
        velocity += gravity * time;
        if (velocity.y < 0 && isOnPizza()) {
            m_scrFloor->Set_PulsCount(this);
            co_return;
        }
    }
    m_scrFloor->Set_Miss(this);
    co_await func_Stolen();
}

bool scr039_Food::isOnPizza() const
{
    const vec3 over = object->worldPosition() - m_objTool->worldPosition();
    return glm::length(vec2(over.x, over.z)) <= HIT_DISTANCE && std::abs(over.y) <= ON_HEIGHT;
}

// Somebody small has waited for it.
Routine scr039_Food::func_Stolen()
{
    constexpr float SECONDS_LYING = 0.35f, SECONDS_AWAY = 1.1f, WAY = 70, HEAD = 7;

    object->position.y = TABLE_HEIGHT;
    object->angles     = vec3(0);
    co_await seconds(SECONDS_LYING);

    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    const Ref<Object> thief = copy(RES_THIEF, object->parent(), object->position);
    object->setParent(thief);
    moveTo(object, {0, HEAD, 0}, 0.15f, Ease::SINE_OUT);
    moveTo(thief, thief->position + vec3(WAY, 0, 0), SECONDS_AWAY, Ease::SINE_IN);
    co_await seconds(SECONDS_AWAY);
    destroy(thief);
}
