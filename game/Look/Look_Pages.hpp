// For the parts of the interface that are there to be looked at: one page at a time, and buttons that can be pressed again and again.
#pragma once
#include "engine/Component.hpp"

class task_SpriteButton;

class Look_Pages : public Component {
public:
    List<Ref<Object>>      m_objPages;
    Ref<task_SpriteButton> m_cmpTurn;

    void created() override;
    void frame() override;

private:
    size_t m_iPage = 0;
};
