// Browns a food with all its parts, in whatever shape it has. An animation moves the amount:  FoodScorch: {m_fAmount: {0: 0, 1.6: 1}}
#pragma once
#include "engine/Component.hpp"

class FoodScorch : public Component {
public:
    float m_fAmount = 0;                         // 0 fresh, 1 burnt
    vec4  m_colorBurnt{0.58f, 0.4f, 0.6f, 1};    // what its colours are multiplied by then

    void lateFrame() override;

private:
    float m_fShown = 0;
};

// For a food with more looks, from raw to burnt. Its colours are multiplied by them; 2.5 is half-way from the third to the fourth.
void showLook(Ref<Object> food, const List<vec4>& looks, float level);
