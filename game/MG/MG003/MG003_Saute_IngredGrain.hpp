// One loose piece in the pan. Whatever the chopsticks do to it, it stays inside.
#pragma once
#include "engine/Component.hpp"

class MG003_Saute_IngredGrain : public Component {
public:
    static constexpr vec3  c_vec3Pos_Center{74.04176f, 4.3f, 0};    // of the pan, in the world
    static constexpr float c_fLongestSpeed = 60, c_fHighestSpeed = 40;

    // The pan is a little hollow: what lies near its rim slides back, so much faster in each step.
    static constexpr float c_fSlide = 3, c_fSlideFrom = 0.45f, c_fSlideHeight = 4;

    static constexpr float c_fFloor = 1.1f;    // above that centre. The chopsticks can press a piece into it

    float m_fRadius = 0;

    static void AddComponent(Ref<Object> piece, float radius) { piece->add<MG003_Saute_IngredGrain>()->m_fRadius = radius; }

    void physicsStep() override;
    void frame() override { stayInside(); }    // also what the chopsticks have flung in the last step

private:
    void stayInside();
};
