/*
 * Takes a thrown piece to its end: on the pizza, back in the bowl, out of sight or on the table.
 * m_comRigidbody doubles as the state: while it is set the piece flies, and hold empties it, after
 * which steps and contacts do nothing. Entry and then Set_Script have to run before the first
 * physics step, which needs both floor and pizza.
 */
#include "game/MG/MG039/scr039_Food.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/physics/Physics.hpp"
#include "game/MG/MG039/scr039_Floor.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"

CONTENT(scr039_Food, HIT_DISTANCE, ON_HEIGHT, FORCE_MAX, FOOD_DESTROY_HEIGHT, RES_THIEF);

Ref<scr039_Food> scr039_Food::Entry(Template<scr039_Food> res, Ref<Object> parent, vec3 place, vec3 velocity)
{
    constexpr vec3 TUMBLING{-7, 0, 0};

    const Ref<scr039_Food> food = copy(res, parent);
    food->object->setWorldPosition(place);
    food->m_comRigidbody           = food->object->need<Body>();
    food->m_comRigidbody->velocity = velocity;
    food->m_comRigidbody->spin     = TUMBLING;
    return food;
}

void scr039_Food::Set_Script(Ref<scr039_Floor> floor, Ref<Object> pizza)
{
    m_scrFloor = floor;
    m_objTool  = pizza;
}

void scr039_Food::physicsStep()
{
    if (!m_comRigidbody) return;

    // The direction is kept: a speed of 400 would be halved to 200.
    if (const float speed = glm::length(m_comRigidbody->velocity); speed > FORCE_MAX) m_comRigidbody->velocity *= FORCE_MAX / speed;
    if (isOnPizza()) {
        // The body goes first, so that physics no longer moves the piece when the floor puts it on
        // the pizza.
        hold();
        m_scrFloor->Set_PulsCount(this);
    } else if (m_scrFloor->Get_HitFloor(object->worldPosition()) || object->worldPosition().y < FOOD_DESTROY_HEIGHT) {
        destroy(object);
    }
}

void scr039_Food::contactBegan(const Contact& contact)
{
    if (!m_comRigidbody) return;
    if (contact.other->name == "FloorEnd") return destroy(object);
    if (contact.other->parent()->name != "kit_table_00") return;

    hold();
    // Set_Miss gives the piece the parent under which func_Stolen puts the thief, so it comes
    // first.
    m_scrFloor->Set_Miss(this);
    act(func_Stolen());
}

void scr039_Food::hold()
{
    destroy(std::exchange(m_comRigidbody, {}));
    destroy(object->need<Collider>());
}

bool scr039_Food::isOnPizza() const
{
    const vec3 over = object->worldPosition() - m_objTool->worldPosition();
    return glm::length(vec2(over.x, over.z)) <= HIT_DISTANCE && over.y >= 0 && over.y <= ON_HEIGHT;
}

// Somebody small has waited for it.
Routine scr039_Food::func_Stolen()
{
    constexpr float SECONDS_LYING = 0.35f, SECONDS_AWAY = 1.1f, WAY = 70, HEAD = 7;

    object->angles = vec3(0);
    co_await seconds(SECONDS_LYING);

    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    const Ref<Object> thief = copy(RES_THIEF, object->parent(), object->position);
    object->setParent(thief);
    moveTo(object, {0, HEAD, 0}, 0.15f, Ease::SINE_OUT);
    moveTo(thief, thief->position + vec3(WAY, 0, 0), SECONDS_AWAY, Ease::SINE_IN);
    // The wait is as long as the thief's way. The piece is its child by now and goes with it, so
    // the destroy has to come last.
    co_await seconds(SECONDS_AWAY);
    destroy(thief);
}
