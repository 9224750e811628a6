// What moves about on the cutting board: knife, hand, board and bowl.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Renderer.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

class MG014_Prop : public Component {
public:
    bool hasArrived() const { return !m_scrCircleJump || m_scrCircleJump->IsEnd(); }

protected:
    // So that the food stays the strongest thing in view.
    void stepBack(float size)
    {
        object->scale = vec3(size);
        object->forEach<Renderer>([](Renderer& look) { look.shadow = false; });
    }

    // Frames are 60ths of a second.
    void goTo(vec3 place, float frames, vec3 turn = vec3(0), float height = 0)
    {
        if (m_scrCircleJump) m_scrCircleJump->Release();
        m_scrCircleJump = task_ModelCircleJump::Entry(object, place, height, frames);
        m_scrCircleJump->SetRotate(turn);
    }

private:
    Ref<task_ModelCircleJump> m_scrCircleJump;
};
