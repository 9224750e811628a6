// Pins its object to a side or corner of a flat camera's view, and again whenever the screen changes its size.
#pragma once
#include "engine/Component.hpp"

class Camera;

NAMED_ENUM(Side, BottomLeft, Left, TopLeft, Top, TopRight, Right, BottomRight, Bottom, Center)

class ktAnchor : public Component {
public:
    Ref<Camera> uiCamera;    // none: the common 2D camera, or the last one
    bool        bCamera_Use2DLast = false;
    Side        side              = Side::Center;
    bool        bHalfX            = false;    // halfway from the edge to the middle
    bool        bHalfY            = false;
    vec2        relativeOffset{0};    // in parts of the view's width and height
    float       depthOffset = 0;      // from the camera
    bool        bPosZ_Zero  = false;

    void start() override;
    void frame() override;

private:
    vec2 pinnedPixel() const;

    int sw = 0;    // the screen at the last placing
    int sh = 0;
};
