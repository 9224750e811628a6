#include "game/MG/MG058/scr058_Spoon.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(scr058_Spoon, SPOON_POS_START, SPOON_ROT_START, SPOON_POS_SET, SPOON_ROT_SET, SPOON_POS_END, SPOON_ROT_END, SPOON_FRAME_SET,
        SPOON_FRAME_END, SPOON_FRAME_FADE);

Ref<scr058_Spoon> scr058_Spoon::Entry(Ref<Object> in_objParent, Template<scr058_Spoon> in_res)
{
    const Ref<scr058_Spoon> spoon = copy(in_res, in_objParent);
    spoon->object->position       = spoon->SPOON_POS_START;
    spoon->object->angles         = spoon->SPOON_ROT_START;
    return spoon;
}

void scr058_Spoon::Set_Pick() { act(func_Pick()); }

Routine scr058_Spoon::func_Pick()
{
    const auto go = [this](vec3 place, vec3 angles, float length) {
        moveTo(object, place, length / ktSysDef::_FPS_UPDATE, Ease::SINE_OUT);
        turnTo(object, angles, length / ktSysDef::_FPS_UPDATE, Ease::SINE_OUT);
    };
    go(SPOON_POS_SET, SPOON_ROT_SET, SPOON_FRAME_SET);
    co_await frames(SPOON_FRAME_SET);

    go(SPOON_POS_END, SPOON_ROT_END, SPOON_FRAME_END);
    task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, SPOON_FRAME_FADE, 1, 1, 0, true, true);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_HALF_CUT);
}
