#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

Routine hopInto(Ref<Object> food, Ref<Object> place, float height, float length, vec3 at, float size)
{
    food->setParent(place);
    const auto hop = task_ModelCircleJump::Entry(food, at, height, length);
    hop->SetScale(vec3(size));
    hop->SetRotate(vec3(0));
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    SoundManager::playSEone(SE::SE_KYOTSU_CHAKUCHI1);
    springBack(food, SQUASHED * size, vec3(size));
}
