/*
 * Makes the sticks of one potato, lets them grow below the grid, and throws them onto the tray as
 * loose bodies. Set_Fry ends the growing, and Set_End later takes the bodies away while the sticks
 * stay to be seen.
 */
#include "game/MG/MG267/scr267_Fry.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/world/Chance.hpp"
#include "game/MG/Common/loosePieces.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(scr267_Fry, STICKS, COLUMNS, STICK_ROOM, STICK_LENGTH, FRY_FORCE_NORMAL, FRY_SPIN, STUCK_FRAME, RES_FRY);

void scr267_Fry::created()
{
    for (int number = 0; number < STICKS; ++number)
        copy(RES_FRY, object, placeInRows(number, STICKS, COLUMNS, STICK_ROOM) - vec3(0, STICK_LENGTH / 2, 0));
    Set_Length(0);
}

void scr267_Fry::Set_Length(float share)
{
    object->setActive(share > 0);
    object->scale = {1, share, 1};
}

void scr267_Fry::Set_Fry(Ref<Object> in_objBat)
{
    constexpr float MASS = 1, DRAG = 0.4f, SPIN_DRAG = 0.5f;

    Set_Length(1);
    object->setParent(in_objBat);
    loosenPieces(object, eColliderType::BOX, MASS, DRAG, SPIN_DRAG);
    const List<Ref<Body>> sticks = object->getAllBelow<Body>();
    for (const Ref<Body>& stick : sticks) push(stick);
    // All are pushed, then one is held back. Of 12 sticks in 3 columns it is number 9 when they
    // fly towards positive x, else number 11. The limit of 0 serves when there are fewer sticks
    // than columns.
    run(this, func_Stuck(sticks.at(FRY_FORCE_NORMAL.x > 0 ? std::max(STICKS - COLUMNS, 0) : STICKS - 1)));    // no other comes by there
}

void scr267_Fry::push(Ref<Body> stick)
{
    stick->velocity = FRY_FORCE_NORMAL;
    stick->spin     = FRY_SPIN * vec3(randomFloat(-1, 1), 0, randomFloat(-1, 1));
}

// It wriggles, and leaps after the others.
Routine scr267_Fry::func_Stuck(Ref<Body> stick)
{
    constexpr float WRIGGLE = 14;

    // Physics leaves a kinematic body alone, so the angles set below hold. It needs a push of its
    // own when it is let go.
    stick->isKinematic = true;
    for (float count = 0; !countTo(count, STUCK_FRAME); co_await nextFrame()) {
        stick->object->angles = {0, 0, WRIGGLE * fullWave(3 * count / STUCK_FRAME)};
    }
    stick->isKinematic = false;
    push(stick);
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
}

void scr267_Fry::Set_End()
{
    object->forEach<Body>([](Body& stick) { destroy(&stick); });
}
