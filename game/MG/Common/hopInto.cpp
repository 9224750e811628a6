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

void hopIntoRows(Ref<Component> owner, const List<Ref<Object>>& foods, Ref<Object> place, const Rows& rows)
{
    constexpr float HEIGHT = 9, FIRST = 18, LATER = 3;

    const int count = int(foods.size()), last = (count - 1) / rows.columns;
    for (int i = 0; i < count; ++i) {
        const int  row = i / rows.columns, inRow = std::min(rows.columns, count - row * rows.columns);
        const vec3 cell(0.5f * float(inRow - 1) - float(i % rows.columns), 0, float(row) - 0.5f * float(last));
        run(owner, hopInto(foods[i], place, HEIGHT, FIRST + LATER * float(i), rows.middle + cell * rows.apart, rows.size));
    }
}
