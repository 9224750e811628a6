/*
 * Builds a touch ring from two templates: the ring, and the picture it names in p_EffectData,
 * copied in as its child. The ring watches the picture's animator. A touch number of 0 or more
 * also places the ring.
 */
#include "game/Common/eff/eff_EF_touch_00.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_Matrix.hpp"

CONTENT(eff_EF_touch_00, p_EffectData);

static constexpr float EFFECT_SIZE = 3;

Ref<Object> eff_EF_touch_00::SetInit(Template<> in_res, int in_TouchNo)
{
    if (!hasResources(in_res)) return {};
    const auto ring     = copy(in_res->need<eff_EF_touch_00>());
    ring->object->scale = vec3(EFFECT_SIZE);

    const Ref<Object> picture = copy<Object>(ring->p_EffectData, ring->object);
    picture->scale            = vec3(1);
    ring->watch(picture->getBelow<Animator>());

    if (in_TouchNo >= 0) {
        const vec3 pixel        = ktInput::GetTpDat(in_TouchNo).m_vec3Touch;
        const vec3 onLastCamera = ktModel_Matrix::Get_ScreenTranse(pixel.x, pixel.y);
        // Mirrors x and keeps the rest: (100, 50, 0) becomes (-100, 50, 0).
        ring->object->position  = onLastCamera * vec3(-1, 1, 1);
    }
    return ring->object;
}
