#include "tests/game/MG/MG034_Hand.hpp"
#include "game/MG/MG034/MG034_MoveZaru.hpp"
#include "game/MG/MG034/MG034_MoveZaru_Nabe.hpp"
#include "game/model/ktMath_Def.hpp"
#include "tests/player/Cook.hpp"

// Lift the far side of the pot until its stream reaches the colander; give way when it shoots over. Knock on the pot that is turned over.
void drainPot(Cook& cook)
{
    constexpr float REACH = 260, LOW = -15, FIRST = 25, MORE = 5, LESS = 8, LOOK = 0.25f;
    static float    s_angle = 0;

    const auto game = cook.game<MG034_MoveZaru>();
    const auto pot  = game->p_NabeBaseModel;
    const auto at   = [&](float angle) {
        return Spot::inWorld(pot->object->parent()->worldPosition()) + REACH * vec2(ktMath_Def::COS_DEG(angle), ktMath_Def::SIN_DEG(angle));
    };

    if (game->IsBeat() || pot->IsEmpty()) {
        if (cook.isTouching()) cook.lift();
        if (game->IsBeat()) cook.tap(game->p_BeatPosObj);
        return cook.frames(5);
    }
    if (!cook.isTouching()) {
        cook.touch(at(LOW));
        s_angle = FIRST;
    } else if (pot->speed() < game->WATER_SPD_INGRED) {
        s_angle += MORE;
    } else if (pot->speed() > pot->WATER_SPD_IN_LIMIT) {
        s_angle -= LESS;
    }
    cook.moveTo(at(s_angle));
    cook.wait(LOOK);
}
