/*
 * Picks one of three looks for a baking level, tints it on the way to the next and lets the food
 * rise.
 */
#include "game/MG/MG078/MG078_00.hpp"
#include "engine/look/Renderer.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/MG/Common/springBack.hpp"

CONTENT(MG078_00, raw, baked, burnt, rise);

// It browns as it is, until its next look takes over.
void MG078_00::play(float level)
{
    constexpr float TAKES_OVER = 0.7f;
    const vec4      PLAIN{1}, GOLDEN{1, 0.86f, 0.62f, 1}, DARK{0.6f, 0.45f, 0.4f, 1};

    const Ref<Object> looks[] = {raw, baked, burnt};
    const int         number  = level < TAKES_OVER ? 0 : level < 1 + TAKES_OVER ? 1 : 2;
    for (const Ref<Object>& look : looks) look->setActive(look == looks[number]);
    // Springs only when the look changes, and not for raw, so the play(0) at creation stays still.
    if (std::exchange(m_objShown, looks[number]) != looks[number] && number > 0) springBack(looks[number], SQUASHED);

    if (number == 0) showLook(raw, {PLAIN, GOLDEN}, level);
    // From 0.7 to 1 it stays plain; darkening starts past 1.
    if (number == 1) showLook(baked, {PLAIN, DARK}, std::max(level - 1, 0.f));
    object->scale.y = 1 + rise * std::min(level, 1.f);
}
