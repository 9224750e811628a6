#include "game/MG/MG039/scr039_Hand.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/tool/tool_pizza_01.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelScaleEffect.hpp"

CONTENT(scr039_Hand, MOVE_LEN, filled(MOVE_FRAME, 3), positive(MOVE_FRAME_CHANGE), MOVE_FRAME_CENTER, positive(MOVE_CHANGE_NUM),
        LOCATER_TOOL);

// It waits on the right, outside the picture.
void scr039_Hand::created()
{
    constexpr vec3 AWAY{-70, 0, 0};

    m_vec3Home = object->position;
    object->position += AWAY;
}

Routine scr039_Hand::func_Start()
{
    constexpr float HEIGHT = 9, TOSS_FRAME = 30, COMING_SECONDS = 0.3f;

    moveTo(object, m_vec3Home, COMING_SECONDS, Ease::SINE_OUT);

    const Ref<Object> pizza = LOCATER_TOOL->object;
    task_ModelCircleJump::Entry(pizza, pizza->position, HEIGHT, TOSS_FRAME, eCIRCLE_JUMP_DIR_U_Y, true);
    co_await frames(TOSS_FRAME);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    task_ModelScaleEffect::Entry(pizza);
}

Routine scr039_Hand::func_Move()
{
    const float period = MG_Main::byRank(MOVE_FRAME);
    float       moved  = 0;
    for (int part = 1;; ++part) {
        const bool isRest = part > MOVE_CHANGE_NUM && part % MOVE_CHANGE_NUM == 1;
        for (float count = 0; !countTo(count, MOVE_FRAME_CHANGE); co_await nextFrame()) {
            if (!isRest) moved += ktSysDef::ktCOUNT_UP();
            object->position = m_vec3Home + MOVE_LEN * ktMath_Def::SIN_DEG(360 * moved / period);
        }
    }
}

Routine scr039_Hand::func_Center()
{
    moveTo(object, m_vec3Home, MOVE_FRAME_CENTER / ktSysDef::_FPS_UPDATE, Ease::SINE_OUT);
    co_await frames(MOVE_FRAME_CENTER);
}
