#include "game/tasks/task_ModelBoyon.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_ModelBoyon, s_Cnt, s_CntMax, s_ScaleBaseFlag, s_BaseScale);

void task_ModelBoyon::SetInit(Ref<Object> in_AddModel, float in_CntMax, bool in_ScaleBaseFlag)
{
    const auto boyon       = in_AddModel->add<task_ModelBoyon>();
    boyon->s_CntMax        = in_CntMax;
    boyon->s_ScaleBaseFlag = in_ScaleBaseFlag;
    boyon->s_BaseScale     = in_AddModel->scale;
}

void task_ModelBoyon::frame()
{
    if (countTo(s_Cnt, s_CntMax)) destroy(this);

    const float t    = progress(s_Cnt, s_CntMax);
    const float size = t > 0.5f ? 1 + 0.5f * halfWave(t) : 0.8f + 0.7f * halfWave(t);
    object->scale    = s_ScaleBaseFlag ? s_BaseScale * size : vec3(size, size, 1);
}
