#include "game/MG/MG012/scr012_Hand.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(scr012_Hand, MOVE_OUT_POS, HAND_LEFT_POS, MOVE_IN_HEIGHT, MOVE_IN_FRAME, MOVE_OUT_HEIGHT, MOVE_OUT_FRAME, ANIM_SPEED_DEF);

Ref<scr012_Hand> scr012_Hand::Entry(Ref<Object> in_objParent, Template<scr012_Hand> in_res)
{
    const auto hand        = copy(in_res, in_objParent);
    hand->object->position = hand->MOVE_OUT_POS;
    return hand;
}

void scr012_Hand::created() { m_comAnim = object->getBelow<Animator>(); }

Routine scr012_Hand::func_Move(vec3 place, float height, float length)
{
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    const auto move = task_ModelCircleJump::Entry(object, place, height, length);
    co_await until([move] { return move->IsEnd(); });
    move->Release();
}

Routine scr012_Hand::func_Anim(std::string_view state, float speedUp)
{
    m_comAnim->setSpeed(ANIM_SPEED_DEF + speedUp);
    m_comAnim->play(state);
    co_await until([this] { return m_comAnim->hasEnded(); });
}
