/*
 * Moves and shapes the piece that passes between the hands. Each flight, slide or fall is a
 * routine that rewrites the object's position frame by frame, and the caller waits for its end.
 * SetHand then ties the piece to a palm or a plate. Positions are relative to the current parent,
 * so the parent has to be set before a movement starts.
 */
#include "game/MG/MG010/MG010_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG010_Ingred, PRE_NG_ANIM_CNT, DIV_PRE_NG_ANIM, FALL_CNT, MG010_START_FALL_Y, MG010_THROW_UP_Y, MOVE_MAX_RATIO,
        filled(p_IngredData));

void MG010_Ingred::SetHand(Ref<Object> palm)
{
    Set_End();
    object->setParent(palm);
    object->position = object->angles = vec3(0);
    flatten();
}

// It gives way, and springs back.
void MG010_Ingred::flatten()
{
    constexpr vec3  FLAT{1.25f, 0.6f, 1.25f};
    constexpr float SECONDS = 0.35f;

    object->scale = FLAT;
    scaleTo(object, vec3(1), SECONDS, Ease::ELASTIC_OUT);
}

void MG010_Ingred::ChangeModel(int count, int total)
{
    const int last = int(p_IngredData.size()) - 1;
    // The division rounds down, so the last shape appears only when count reaches total: three
    // shapes and a total of 5 show shapes 0, 0, 0, 1, 1, 2 for counts 0 to 5.
    for (int shape = 0; shape <= last; ++shape) p_IngredData[shape]->setActive(shape == last * count / total);
}

// It turns over once.
Routine MG010_Ingred::fly(vec3 target, float seconds, float speedRatio)
{
    const vec3  start = object->position;
    // A speedRatio of 0 gives the full arc of 5, 0.5 gives 2.5, and 1 gives none.
    const float arc = std::max(MG010_THROW_UP_Y * (1 - speedRatio), 0.f), turn = target.x > start.x ? 360 : -360;
    for (float time = 0; time < seconds; co_await nextFrame()) {
        time             = std::min(time + frameTime(), seconds);
        const float way  = time < seconds ? MOVE_MAX_RATIO * time / seconds : 1;
        object->position = glm::mix(start, target, way) + vec3(0, arc * halfWave(way), 0);
        object->angles   = vec3(0, 0, turn * way);
    }
}

Routine MG010_Ingred::slide(float way)
{
    const vec3 start = object->position;
    for (float time = 0; time < PRE_NG_ANIM_CNT; co_await nextFrame()) {
        time             = std::min(time + frameTime(), PRE_NG_ANIM_CNT);
        const float far  = time / PRE_NG_ANIM_CNT;
        object->position = start + vec3(way * DIV_PRE_NG_ANIM * far, 0, 0);
        object->angles   = vec3(0, 0, -way * 20 * far);
    }
}

// Onto the table, and from there up like a ball, until it is out of sight.
Routine MG010_Ingred::bounceAway(vec3 speed)
{
    constexpr float GRAVITY = 200, BOUNCE = 140, SPIN = 500;

    bool hasBounced = false;
    // BOUNCE must carry it to MG010_START_FALL_Y in one leap, as there is no second bounce: 140
    // against a gravity of 200 rises 140 * 140 / 400 = 49, past 40. If it fell short, it would
    // drop on for good and the routine would not end.
    while (object->position.y < MG010_START_FALL_Y) {
        speed.y -= GRAVITY * frameTime();
        object->position += speed * frameTime();
        object->angles.z += SPIN * frameTime();
        if (object->position.y <= 0 && !std::exchange(hasBounced, true)) {
            object->position.y = 0;
            speed              = vec3(0, BOUNCE, 0);
            flatten();
            SoundManager::stopSE(SE::SE_EVENT_IKI_FUKU);
            SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
        }
        co_await nextFrame();
    }
}

Routine MG010_Ingred::fallBack(vec3 place)
{
    // Clears the spin that bounceAway left.
    object->angles = vec3(0);
    for (float time = 0; time < FALL_CNT; co_await nextFrame()) {
        time             = std::min(time + frameTime(), FALL_CNT);
        object->position = vec3(place.x, glm::mix(MG010_START_FALL_Y, place.y, time / FALL_CNT), place.z);
    }
}
