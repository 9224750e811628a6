// A marker that bobs above something in the kitchen.
#pragma once
#include "engine/Component.hpp"

class Menu_GameSelect_Yaji : public Component {
public:
    Ref<Object> m_objYajiSprite;
    Ref<Object> m_objParent;       // what it follows
    float       m_fOffsetY = 0;    // above it, on the screen

    void SetParent(Ref<Object> objParent, float fOffsetY);

    void start() override;
    void lateFrame() override;
};
