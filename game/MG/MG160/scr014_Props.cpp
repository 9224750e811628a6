#include "game/MG/MG160/scr014_Props.hpp"
#include "game/Common/tool/tool_bowl.hpp"

CONTENT(scr014_Hand, HAND_POS_START, HAND_MOVE_HEIGHT, HAND_MOVE_FRAME);
CONTENT(scr014_Manaita, MANAITA_UP_POS, MANAITA_UP_ROT, MANAITA_OUT_POS, MANAITA_MOVE_FRAME, p_WallsStay);
CONTENT(scr014_Bowl, BOWL_IN_POS, BOWL_OUT_POS, BOWL_MOVE_FRAME, BOWL_SET_FRAME);

Ref<scr014_Hand> scr014_Hand::Entry(Template<> in_res, Ref<Object> in_objParent)
{
    const auto hand        = copy(in_res, in_objParent)->need<scr014_Hand>();
    hand->object->position = hand->HAND_POS_START;
    hand->stepBack(HAND_SIZE);
    return hand;
}

void scr014_Bowl::Set_MoveIn()
{
    object->position = BOWL_OUT_POS;
    object->setActive(true);
    object->need<tool_bowl>()->SetBowl_ColliderActive(true);
    goTo(BOWL_IN_POS, BOWL_MOVE_FRAME);
}
