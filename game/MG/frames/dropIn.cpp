#include "game/MG/frames/dropIn.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/tasks/task_IngredIn.hpp"

Routine dropIn(Ref<Object> food)
{
    food->setActive(true);
    MG_IngredName::SetIngredName_RecpeTbl();
    const auto drop = task_IngredIn::Entry(food);
    co_await until([drop] { return drop->isEnd(); });
    drop->Release();
}
