// The beans: most turn slowly at the bottom, those that float a little faster.
#pragma once
#include "engine/Component.hpp"

class MG032_Ingred : public Component {
public:
    static constexpr float c_fRot_RollSpdMass = 0.1f, c_fRot_RollSpdFloat = 0.2f;    // degrees in a 60th of a second

    Ref<Object> m_objLinkedMass, m_objLinkedFloat;

    void start() override;
    void frame() override;
};
