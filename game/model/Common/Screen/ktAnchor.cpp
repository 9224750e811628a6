/*
 * Settles on a camera in start(); frame() then finds a pixel in that camera's view and turns it
 * into a world place. This happens only when the screen size differs from the stored one, so a
 * side or offset changed later shows at the next resize.
 */
#include "game/model/Common/Screen/ktAnchor.hpp"

#include "game/core/ktDebug.hpp"
#include "game/model/ktModel_Camera.hpp"

#include <glm/common.hpp>

CONTENT(ktAnchor, uiCamera, bCamera_Use2DLast, side, bHalfX, bHalfY, relativeOffset, depthOffset, bPosZ_Zero);

// From the middle of the view, by Side.
static constexpr vec2 SIDE_TBL[] = {{-1, -1}, {-1, 0}, {-1, 1}, {0, 1}, {1, 1}, {1, 0}, {1, -1}, {0, -1}, {0, 0}};

void ktAnchor::start()
{
    if (!uiCamera) uiCamera = ktModel_Camera::GetCamera(bCamera_Use2DLast ? eMODEL_CAMERA_DEF::e2D_LAST : eMODEL_CAMERA_DEF::e2D_COM);
    else if (!uiCamera->flat) ktDebug::Warning("ktAnchor() uiCamera is 3D!");
}

void ktAnchor::frame()
{
    if (screenSize == vec2(sw, sh)) return;

    sw = int(screenSize.x);
    sh = int(screenSize.y);
    if (!uiCamera) return;

    vec3 place = uiCamera->fromScreen({pinnedPixel(), depthOffset});
    if (bPosZ_Zero) place.z = 0;
    object->setWorldPosition(place);
}

vec2 ktAnchor::pinnedPixel() const
{
    const vec4 rect = uiCamera->pixelRect();
    const vec2 reach(bHalfX ? 0.25f : 0.5f, bHalfY ? 0.25f : 0.5f);
    // TopRight with bHalfX gives x = 0.5 + 1 * 0.25 = 0.75 and y = 0.5 + 0.5 = 1.
    const vec2 view = 0.5f + SIDE_TBL[int(side)] * reach + relativeOffset;

    const vec2 pixel = vec2(rect.x, rect.y) + view * vec2(rect.z, rect.w);
    return uiCamera->flat ? glm::round(pixel) : pixel;
}
