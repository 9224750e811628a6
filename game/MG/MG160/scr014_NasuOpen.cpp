#include "game/MG/MG160/scr014_NasuOpen.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Camera.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/MG160/scr014_FoodMain.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(scr014_NasuOpen, filled(p_Leaves), p_Hinge, p_Spread, m_fCommandR);

// As the knife has left them.
void scr014_NasuOpen::created()
{
    const vec3 space = object->getAbove<scr014_FoodMain>()->FOOD_SPACE;
    for (int i = 0; i < std::ssize(p_Leaves); ++i) p_Leaves[i]->position += space * float(std::ssize(p_Leaves) - 1 - i);
}

Routine scr014_NasuOpen::play()
{
    const auto line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, object, m_fCommandR, true);
    line->ktSetLineCommandTask_Camera(m_Kitchen.camera);
    line->ktSetLineCommandYaji_Object(object->parent(), MG_Line::Load(MG_LINE_PAT_YAJI_S));
    co_await playerTo([line] { return line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; });
    line->ktReleaseLineCommandTask();

    SoundManager::playSEone(object->need<scr014_FoodSub>()->CUT_SE);
    List<vec3> closed;
    for (const Ref<Object>& leaf : p_Leaves) closed.push_back(leaf->position - p_Hinge);

    const float middle = float(p_Leaves.size() - 1) / 2;
    for (float count = 0; !countTo(count, OPEN_FRAMES); co_await nextFrame())
        for (int i = 0; i < std::ssize(p_Leaves); ++i) {
            p_Leaves[i]->angles   = {0, eased(Ease::ELASTIC_OUT, progress(count, OPEN_FRAMES)) * (float(i) - middle) * p_Spread, 0};
            p_Leaves[i]->position = p_Hinge + p_Leaves[i]->rotation() * closed[i];
        }
}
