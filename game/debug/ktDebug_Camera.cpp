#include "game/debug/ktDebug_Camera.hpp"
#include "engine/look/Camera.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/World.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFontText.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModel_Camera.hpp"

CONTENT(ktDebug_Camera, SPD_ROLL, SPD_MOVE, m_resButton, &ktDebug_Camera::OnButton);

void ktDebug_Camera::start()
{
    s_clsProc.m_cameraParent = findTagged("MainCamera_Parent");
    if (s_clsProc.m_cameraParent) s_clsProc.m_cameraChild = s_clsProc.m_cameraParent->getBelow<Camera>()->object;
}

void ktDebug_Camera::destroyed()
{
    DEBUG_ON  = true;
    BUTTON_ON = false;
}

void ktDebug_Camera::frame()
{
    if (!s_clsProc.m_cameraParent || !ktDebug::s_bMenus) {
        enabled = false;
        return;
    }
    watchButton();
    if (!ktInput::IsTpDat(0)) s_clsProc.m_bPushButton = false;
    if (s_clsProc.m_bPushButton || !DEBUG_ON || !BUTTON_ON) return;

    if (s_clsProc.m_iProc == WAIT) begin();
    else s_clsProc.m_iProc = followDrag();
}

// ---- The button

std::string ktDebug_Camera::caption() const
{
    return fmt::format("CHANGE\nMODE = {}", s_clsProc.m_eMode == eDEBUG_CAMERA_MODE::ROTATE ? "ROTATE" : "TRANS");
}

void ktDebug_Camera::watchButton()
{
    if (BUTTON_ON && !m_objButton) {
        m_objButton = copy(m_resButton, object);
        m_objButton->getBelow<ktFontText>()->SetText(caption());
    }
    if (!m_objButton) return;
    m_objButton->setActive(BUTTON_ON);

    // Once for each press, and the camera rests until the finger has left.
    const Ref<Camera> camera = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    if (BUTTON_ON && !s_clsProc.m_bPushButton && ktCommon::chkTPcellJust_Camera(m_objButton, camera)) {
        OnButton(m_objButton);
        s_clsProc.m_bPushButton = true;
    }
}

void ktDebug_Camera::OnButton(Ref<Object> objButton)
{
    using enum eDEBUG_CAMERA_MODE;
    s_clsProc.m_eMode = s_clsProc.m_eMode == ROTATE ? TRANS : ROTATE;
    objButton->getBelow<ktFontText>()->SetText(caption());
}

// ---- The fingers

void ktDebug_Camera::begin()
{
    if (!ktInput::IsTpDat(0)) return;
    s_clsProc.m_vec3Touch1  = ktInput::GetTpDat(0).m_vec3Touch;
    s_clsProc.m_vec3Touch2  = ktInput::GetTpDat(1).m_vec3Touch;
    s_clsProc.m_vec3Pos_Def = s_clsProc.m_cameraParent->position;
    s_clsProc.m_vec3Rot_Def = s_clsProc.m_cameraParent->angles;

    if (key(Key::Z).held) s_clsProc.m_iProc = DRAG_ZOOM;
    else if (ktInput::IsTpDat(1)) s_clsProc.m_iProc = PINCH;
    else s_clsProc.m_iProc = s_clsProc.m_eMode == eDEBUG_CAMERA_MODE::ROTATE ? TURN : MOVE;
}

// Answers the next step.
int ktDebug_Camera::followDrag()
{
    if (!ktInput::IsTpDat(0)) return WAIT;

    const int  step   = s_clsProc.m_iProc;
    const vec3 first  = ktInput::GetTpDat(0).m_vec3Touch;
    const vec3 second = ktInput::GetTpDat(1).m_vec3Touch;
    const vec2 way    = vec2(s_clsProc.m_vec3Touch1 - first);

    if (step == DRAG_ZOOM) {
        zoom(way.x + way.y);
        s_clsProc.m_vec3Touch1 = first;
        return step;
    }
    if (step == PINCH) {
        if (!ktInput::IsTpDat(1)) return WAIT;
        zoom(distance(s_clsProc.m_vec3Touch1, s_clsProc.m_vec3Touch2) - distance(first, second));
        s_clsProc.m_vec3Touch1 = first;
        s_clsProc.m_vec3Touch2 = second;
        return step;
    }

    if (step == TURN) turn(way);
    else move(way);
    if (key(Key::Z).held) return DRAG_ZOOM;
    if (!ktInput::IsTpDat(1)) return step;
    s_clsProc.m_vec3Touch2 = second;
    return PINCH;
}

void ktDebug_Camera::turn(vec2 way)
{
    const vec3 from  = s_clsProc.m_vec3Rot_Def;
    float      pitch = std::fmod(from.x - SPD_ROLL * way.y + 360, 360.f);
    if (pitch > 90 && pitch < 270) pitch = pitch < 180 ? 90 : 270;    // never over the top
    s_clsProc.m_cameraParent->angles = vec3(pitch, from.y - SPD_ROLL * way.x, from.z);
}

// Across the view, so that the scene follows the finger.
void ktDebug_Camera::move(vec2 way)
{
    const vec2  step = way * SPD_MOVE * s_clsProc.m_cameraChild->position.z;
    const vec3  turn = s_clsProc.m_cameraParent->angles;
    const float yaw = glm::radians(turn.y), pitch = glm::radians(turn.x);

    const vec3 right{-std::cos(yaw), 0, std::sin(yaw)};
    const vec3 up{std::sin(pitch) * std::sin(yaw), std::cos(pitch), std::sin(pitch) * std::cos(yaw)};
    s_clsProc.m_cameraParent->position = s_clsProc.m_vec3Pos_Def + right * step.x + up * step.y;
}

void ktDebug_Camera::zoom(float pixels)
{
    const float distance                = s_clsProc.m_cameraChild->position.z;
    s_clsProc.m_cameraChild->position.z = distance + pixels * SPD_MOVE * distance;
}
