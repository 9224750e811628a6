#include "game/MG/MG096/MG096_00.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Tween.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"

CONTENT(MG096_00, base, filled(top), face);

void MG096_00::Sprinkle(int number, vec4 colour)
{
    const Ref<Object> grains = inTurn(top, number);
    grains->setActive(true);
    for (const auto& renderer : grains->getAllBelow<Renderer>()) renderer->colour = colour;
    springBack(grains, vec3(0.4f, 3, 0.4f), grains->scale);
    springBack(base, {1.06f, 0.9f, 1.06f});
}

Routine MG096_00::Sneeze()
{
    constexpr float SECONDS = 0.35f;

    face->setActive(true);
    scaleTo(base, {1.1f, 1.35f, 1.1f}, SECONDS, Ease::SINE_OUT);
    co_await seconds(SECONDS);
    SoundManager::playSEone(SE::SE_EVENT_IKI_FUKU);
    springBack(base, {1.3f, 0.5f, 1.3f});
    callAfter(SECONDS, {this, &MG096_00::hideFace});
}
