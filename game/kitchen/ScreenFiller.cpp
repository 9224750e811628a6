#include "game/kitchen/ScreenFiller.hpp"
#include "game/core/ktSysDef.hpp"

CONTENT(ScreenFiller);

void ScreenFiller::fill()
{
    const ScreenRect screen = ktSysDef::GetScreenRect_2D();
    object->scale           = {screen.width, screen.height, object->scale.z};
}
