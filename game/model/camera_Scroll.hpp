// One finger drags cameras across the scene, two move them along their view. The Z key stands in for the second finger.
#pragma once
#include "engine/Component.hpp"

class Camera;

NAMED_ENUM(eSCROLL_PLANE, XY, XZ, YZ)

class camera_Scroll : public Component {
public:
    eSCROLL_PLANE     SCROLL_PLANE = eSCROLL_PLANE::XZ;
    float             SCROLL_SPEED = 5;    // units for a drag across the screen
    List<Ref<Camera>> SCROLL_CAMERA;
    bool              DEBUG_FONT = true;

    void func_Init() {}
    void func_Set() { ++m_iProc; }
    void func_End() { m_iProc = STOPPED; }

    void created() override;
    void frame() override;

private:
    enum : int { STARTING = 0, RUNNING = 1, STOPPING = 2, STOPPED = 99 };
    enum Gesture { NONE, SCROLL, ZOOM };

    void func_Main();
    void begin(Gesture gesture);
    void Set_TouchPos();
    void func_Scroll();
    void func_Zoom();
    void showDebugLines() const;

    vec2 SCREEN_CENTER{0};
    vec2 SCREEN_SIZE{0};    // 4:3, as high as the screen

    int        m_iProc  = STARTING;
    Gesture    m_iInput = NONE;
    vec3       m_vec3Touch_00{0};    // where the fingers were when the gesture began
    vec3       m_vec3Touch_01{0};
    List<vec3> m_vec3CameraPos;    // and where the cameras were
    float      m_fPinchWidth = 0;
};
