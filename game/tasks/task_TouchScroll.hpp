#pragma once
#include "engine/Component.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_Camera.hpp"

#include <array>

// Lets the finger drag a camera sideways. A second rig, which stands still, measures the way.
class task_TouchScroll : public Component {
public:
    static constexpr int TOUCH_BUFF_MAX = 16;

    bool  _DEBUG_LOG      = false;
    float SCROLL_SLOWDOWN = 1;       // frames of gliding on, and how much faster than the finger
    float SCROLL_RECESS   = 0.5f;    // the smallest step, in units
    bool  m_bLimitOn      = false;
    float m_fLimit_Right = 0, m_fLimit_Left = 0;    // the smallest x, and the largest

    Ref<Object> m_objCamera_Scroll;    // with its camera on "Scroll_3D_CameraChild"

    void Start_Touch();    // the main rig
    void Start_Touch(eMODEL_CAMERA_DEF eCamera);
    void Start_Touch(Ref<Object> objCamera);
    void Stop_Touch() { m_bTouchScrollStart = false; }
    void Set_Limit(bool bLimitOn, float fLimit_Right, float fLimit_Left);

    void start() override { m_bTouchScrollStart = false; }
    void frame() override;

private:
    vec3 step(TOUCH_STATE_DEF phase, vec3 finger);
    void remember(vec3 move);
    vec3 averageMove() const;
    void report(const TPData& touch, vec3 finger);

    Ref<Object>     m_objCamera;
    Ref<Camera>     m_cameraMain_Scroll;
    vec3            m_vec3touchStart_World{0}, m_vec3Len{0};
    float           m_fFrame            = 0;
    bool            m_bTouchScrollStart = false, m_bEngine = false;
    TOUCH_STATE_DEF m_eStatus_Bk = TOUCH_STATE_DEF::NONE;

    std::array<vec3, TOUCH_BUFF_MAX> m_vec3TouchBuffer{};
    int                              m_iTouchBuffer = 0, m_iTouchBufferMax = 0;
};
