/*
 * Moves a list of cameras by touch, as a small state machine of scroll and zoom. Each gesture
 * begins by storing the touch points and camera positions, and each frame places the cameras anew
 * from those, so errors do not add up. SCROLL_CAMERA must therefore keep its order and length
 * during a gesture.
 */
#include "game/model/camera_Scroll.hpp"

#include "engine/look/Camera.hpp"
#include "game/core/ktDebug.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMath.hpp"

CONTENT(camera_Scroll, SCROLL_PLANE, SCROLL_SPEED, SCROLL_CAMERA, DEBUG_FONT);

static vec3 touchAt(int slot) { return ktInput::GetTpDat(slot).m_vec3Touch; }

void camera_Scroll::created()
{
    SCREEN_CENTER = screenSize / 2.f;
    // Taken from the height alone: a screen 1080 high gives 1440 by 1080, however wide it is.
    SCREEN_SIZE   = vec2(4 / 3.f, 1) * screenSize.y;
}

void camera_Scroll::frame()
{
    switch (m_iProc) {
    case STARTING: m_iProc = RUNNING; break;
    case RUNNING: func_Main(); break;
    case STOPPING: m_iProc = STOPPED; break;
    }
}

void camera_Scroll::func_Main()
{
    const bool any     = ktInput::IsTpDat(0) || ktInput::IsTpDat(1);
    const bool both    = ktInput::IsTpDat(0) && ktInput::IsTpDat(1);
    const bool pinches = both || (any && key(Key::Z).held);

    switch (m_iInput) {
    case NONE:
        if (any) begin(both ? ZOOM : SCROLL);
        break;
    case SCROLL:
        if (any) func_Scroll();
        else m_iInput = NONE;
        // Comes after the scroll step, so that the zoom starts from where the cameras have just
        // been put.
        if (pinches) begin(ZOOM);
        break;
    case ZOOM:
        // Going back to SCROLL stores new starting points, so the finger that stays does not make
        // the cameras jump. If none stays, the next frame falls to NONE.
        if (pinches) func_Zoom();
        else begin(SCROLL);
        break;
    }
    if (DEBUG_FONT) showDebugLines();
}

void camera_Scroll::begin(Gesture gesture)
{
    Set_TouchPos();
    m_iInput = gesture;
}

// Each point stays with its slot: a drag is measured from where that very finger came down.
void camera_Scroll::Set_TouchPos()
{
    m_vec3Touch_00 = touchAt(0);
    m_vec3Touch_01 = touchAt(1);

    m_vec3CameraPos.clear();
    for (const Ref<Camera>& camera : SCROLL_CAMERA) m_vec3CameraPos.push_back(camera->object->worldPosition());
}

void camera_Scroll::func_Scroll()
{
    // A share of the 4:3 area: 360 of 1440 across is 0.25, which at a speed of 5 moves the cameras
    // 1.25 units.
    const vec2 drag = vec2(touchAt(0) - m_vec3Touch_00) / SCREEN_SIZE;

    vec3 offset(0);
    switch (SCROLL_PLANE) {
    case eSCROLL_PLANE::XY: offset = {drag.x, -drag.y, 0}; break;
    case eSCROLL_PLANE::XZ: offset = {drag.x, 0, drag.y}; break;
    case eSCROLL_PLANE::YZ: offset = {0, -drag.y, drag.x}; break;
    }
    for (size_t i = 0; i < SCROLL_CAMERA.size(); ++i)
        SCROLL_CAMERA[i]->object->setWorldPosition(m_vec3CameraPos[i] + offset * SCROLL_SPEED);
}

// Spreading the fingers takes the cameras back.
void camera_Scroll::func_Zoom()
{
    using Def = ktMath_Def;

    const vec3 centre(SCREEN_CENTER, 0);
    // With Z the distance of the first touch from the centre replaces the gap between two fingers.
    // For two fingers on 1440 by 1080 the diagonal is 1800, so a gap growing from 400 to 760 gives
    // 0.2.
    if (key(Key::Z).held) m_fPinchWidth = (Def::DIST(centre, touchAt(0)) - Def::DIST(centre, m_vec3Touch_00)) / Def::LEN(centre);
    else m_fPinchWidth = (Def::DIST(touchAt(0), touchAt(1)) - Def::DIST(m_vec3Touch_00, m_vec3Touch_01)) / Def::LEN({SCREEN_SIZE, 0});

    for (size_t i = 0; i < SCROLL_CAMERA.size(); ++i) {
        Object&      eye  = *SCROLL_CAMERA[i]->object;
        const Angles turn = eye.worldAngles();
        eye.setWorldPosition(m_vec3CameraPos[i] - ktMath::ktMath_GetRotToVec(turn.x, turn.y, m_fPinchWidth * SCROLL_SPEED));
    }
}

void camera_Scroll::showDebugLines() const
{
    const auto show = [](std::string_view name, vec3 point) {
        ktDebug_Font::Entry(fmt::format("{} = ({:.1f}, {:.1f}, {:.1f})", name, point.x, point.y, point.z));
    };
    ktDebug_Font::Entry(fmt::format("m_iInput = {}", int(m_iInput)));
    show("m_vec3Touch_00", m_vec3Touch_00);
    show("m_vec3Touch_01", m_vec3Touch_01);
    show("tpd_00", touchAt(0));
    show("tpd_01", touchAt(1));
}
