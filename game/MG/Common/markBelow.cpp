#include "game/MG/Common/markBelow.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Matrix.hpp"

#include <cmath>

vec2 lowerEdge(Ref<Object> food)
{
    vec3 front = food->worldPosition();    // a mini-game is seen from there, and from above
    for (const Ref<Renderer>& look : food->getAllBelow<Renderer>(Among::ACTIVE)) {
        if (look->rendererKind() != RendererKind::MESH) continue;
        const Bounds box = look->worldExtent();
        front            = {front.x, std::min(front.y, box.low.y), std::max(front.z, box.high.z)};
    }
    const Ref<Camera> world = ktModel_CameraMain::Get_clsCamera(), screen = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    return ktModel_Matrix::Get_ScreenTranse(world, screen, front) - ktModel_Matrix::placeOn(screen, food);
}

static float sizeOf(Ref<Object> food) { return std::cbrt(food->scale.x * food->scale.y * food->scale.z); }    // it may be squashed

static Routine stayBelow(Ref<eff_PT_ox> mark, Ref<Object> food)
{
    const Ref<Camera> screen = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    for (const float usual = sizeOf(food); food; co_await nextFrame()) {
        const vec2 edge  = lowerEdge(food);
        vec3       place = MG_Main::seenAt(food, edge);
        place.x          = ktModel_Matrix::placeOn(screen, food).x + edge.x;    // a food that leaves the picture takes it along
        mark->object->setWorldPosition(place);
        mark->object->scale = vec3(std::min(sizeOf(food) / usual, 1.f));
    }
}

Ref<eff_PT_ox> markBelow(Ref<Object> food)
{
    const Ref<eff_PT_ox> mark = MG_Main::markRight(food, lowerEdge(food));
    if (mark) run(mark, stayBelow(mark, food));
    return mark;
}
