#include "game/core/ktSysDef.hpp"
#include "engine/device/Device.hpp"
#include "engine/touch/Touch.hpp"
#include "game/model/ktModel_Camera.hpp"
#include <glm/common.hpp>

void ktSysDef::ktSetFPS_Update() { wantedFrameRate = int(_FPS_UPDATE); }

float ktSysDef::GetScreenWidth() { return screenSize.x; }

float ktSysDef::GetScreenHeight() { return screenSize.y; }

ScreenRect ktSysDef::GetScreenRect_2D()
{
    const Ref<Camera> camera = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    if (!camera) return {};

    const auto inWorld = [&](vec2 pixel) { return camera->fromScreen(vec3(camera->flat ? glm::round(pixel) : pixel, 0)); };
    const vec4 pixels  = camera->pixelRect();
    const vec3 low     = inWorld({pixels.x, pixels.y});
    const vec3 high    = inWorld({pixels.x + pixels.z, pixels.y + pixels.w});
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

vec3 ktSysDef::GetMargin(float width, float height, vec3 center)
{
    return vec3((screenSize - vec2(width, height)) * 0.5f - vec2(center), 0);
}
