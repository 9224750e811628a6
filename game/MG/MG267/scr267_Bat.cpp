/*
 * Slides a tray in and out, and jumps it to its place in the last view. The sticks hang below the
 * tray once Set_Fry has run, which must happen before Set_MoveOut or Set_Last looks for them.
 */
#include "game/MG/MG267/scr267_Bat.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/MG267/scr267_Fry.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(scr267_Bat, BAT_POS_START, INGRED_WIDTH, INGRED_HEIGHT, INGRED_FRAME);

void scr267_Bat::Set_Start()
{
    object->position = BAT_POS_START;
    hop(eINGRED_MOVE_MODE::IN, {}, INGRED_WIDTH);
}

void scr267_Bat::Set_MoveOut()
{
    // Without their bodies the sticks are carried along with the tray.
    object->getBelow<scr267_Fry>()->Set_End();
    hop(eINGRED_MOVE_MODE::OUT, MG_IngredMove::Load(), -INGRED_WIDTH);    // back to where it came from
}

void scr267_Bat::hop(eINGRED_MOVE_MODE mode, Template<> clouds, float width)
{
    MG_IngredMove::Entry(object, mode, clouds, width, INGRED_HEIGHT, INGRED_FRAME)->SetAutoKill();
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
}

void scr267_Bat::Set_Last(vec3 place, float frames)
{
    constexpr float HEIGHT = 14;
    // For a tray that left earlier this finds no bodies any more and does nothing.
    object->getBelow<scr267_Fry>()->Set_End();
    task_ModelCircleJump::Entry(object, place, HEIGHT, frames, eCIRCLE_JUMP_DIR_U_Y, true);
}
