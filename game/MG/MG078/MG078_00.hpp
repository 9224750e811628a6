// What is baked on the tray: raw, done and burnt.
#pragma once
#include "engine/Component.hpp"

class MG078_00 : public Component {
public:
    Ref<Object> raw, baked, burnt;
    float       rise = 0.25f;    // it grows by so much while it bakes

    void play(float level);    // 0: raw, 1: done, 2: burnt

    void created() override { play(0); }

private:
    Ref<Object> m_objShown;
};
