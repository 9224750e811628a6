// The pick that flicks a ball out of its hole, or turns it there: it goes in, and is gone again.
#pragma once
#include "engine/Component.hpp"

class Animator;

class MG341_TakoyakiIn_Pick : public Component {
public:
    float FADE_CNT = 20;    // 60ths of a second

    static void SetInit(Ref<Object> in_OyaObj);    // the hole

    void frame() override;

private:
    Ref<Animator> s_AnimData;
};
