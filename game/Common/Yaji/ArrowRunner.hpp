#pragma once
#include "engine/Component.hpp"

// The hand that shows the stroke: it goes along its arrow at an even pace.
class ArrowRunner : public Component {
public:
    List<vec2> m_vec2Path;
    vec2       m_vec2Run{0, 1};    // the times at which it sets out and arrives
    float      m_fTime = 0;        // 0 to 1, given by the arrow's blink or by its animation

    void switchedOn() override { lateFrame(); }
    void lateFrame() override;
};
