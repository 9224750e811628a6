#pragma once
#include "engine/Component.hpp"

// Slows a body down whenever it bumps into something, or leaves a trigger.
class task_PhysicsDecForce : public Component {
public:
    float c_fDecForce = 0;    // the share of its speed that it keeps

    void contactBegan(const Contact& contact) override;
    void contactEnded(const Contact& contact) override;

private:
    void slowDown();
};
