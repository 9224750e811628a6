/*
 * Moves the hand, with one routine for each motion. Its position is relative to its parent, and
 * zero is where it rests: func_Start rises to it, func_Carry leaves it and func_Return comes back.
 * The tweens take seconds, hence the divisions by 60, while frames() and the counting loops take
 * the frames themselves.
 */
#include "game/MG/MG026/scr026_Hand.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(scr026_Hand, START_FRAME, MOVE_VEC, MOVE_FRAME, CARRY_FRAME, CATCH_VEC, CATCH_FRAME);

void scr026_Hand::Set_Start()
{
    constexpr vec3 BELOW{0, -36, 0};

    object->position = BELOW;    // at once: the routine begins in the next frame
    act(func_Start());
}

Routine scr026_Hand::func_Start()
{
    moveTo(object, vec3(0), START_FRAME / 60, Ease::SINE_OUT);
    co_await frames(START_FRAME);
}

void scr026_Hand::Set_Move() { act(func_Move()); }

Routine scr026_Hand::func_Move()
{
    SoundManager::playSEoneShot(SE::SE_HOTDOG_TE_UGOKASU);
    for (float count = 0; !countTo(count, MOVE_FRAME); co_await nextFrame()) object->angles = MOVE_VEC * halfWave(count / MOVE_FRAME);
    // The last count ends the loop before its angle is set, so the hand is put straight here.
    object->angles = vec3(0);
}

void scr026_Hand::Set_Carry(Ref<Object> food, Ref<Object> place) { act(func_Carry(food, place)); }

Routine scr026_Hand::func_Carry(Ref<Object> food, Ref<Object> place)
{
    SoundManager::playSEoneShot(SE::SE_KUMIAWASE_AWASERU);
    // With the place as its parent, the food's goal is simply zero; the hand keeps its own parent
    // and needs the place in world space. Equal times and easing keep the two together.
    food->setParent(place);
    turnTo(food, vec3(0), CARRY_FRAME / 60, Ease::SINE_IN_OUT);
    moveTo(food, vec3(0), CARRY_FRAME / 60, Ease::SINE_IN_OUT);
    moveInWorldTo(object, place->worldPosition(), CARRY_FRAME / 60, Ease::SINE_IN_OUT);
    co_await frames(CARRY_FRAME);
}

void scr026_Hand::Set_Return() { act(func_Return()); }

Routine scr026_Hand::func_Return()
{
    moveTo(object, vec3(0), CARRY_FRAME / 60, Ease::SINE_IN_OUT);
    co_await frames(CARRY_FRAME);
}

void scr026_Hand::Set_Catch() { act(func_Catch()); }

Routine scr026_Hand::func_Catch()
{
    SoundManager::playSE(SE::SE_JYOUCHU_SOZAI_MOTU);
    for (float count = 0; !countTo(count, CATCH_FRAME); co_await nextFrame()) object->position = CATCH_VEC * halfWave(count / CATCH_FRAME);
    object->position = vec3(0);
}
