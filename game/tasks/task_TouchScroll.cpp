#include "game/tasks/task_TouchScroll.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_CameraMain.hpp"

#include <glm/geometric.hpp>

CONTENT(task_TouchScroll, _DEBUG_LOG, SCROLL_SLOWDOWN, SCROLL_RECESS, m_bLimitOn, m_fLimit_Right, m_fLimit_Left, m_objCamera_Scroll);

namespace {

std::string inWords(vec3 v) { return fmt::format("({:.1f}, {:.1f}, {:.1f})", v.x, v.y, v.z); }

}

void task_TouchScroll::Start_Touch() { Start_Touch(ktModel_CameraMain::Get_GameObj_Parent()); }

void task_TouchScroll::Start_Touch(eMODEL_CAMERA_DEF eCamera)
{
    const Ref<Object> camera = ktModel_Camera::GetCameraObj(eCamera);
    Start_Touch(camera);
    m_bEngine = camera && ktModel_Camera::IsCameraEngineType(ktModel_Camera::GetCamera_Layer(camera));
}

void task_TouchScroll::Start_Touch(Ref<Object> objCamera)
{
    const Ref<Camera> main = ktModel_CameraMain::Get_clsCamera();
    if (!main || !objCamera) return;

    const Ref<Object> eye = ktModelUtil::GetObjectByName(m_objCamera_Scroll, "Scroll_3D_CameraChild");

    m_objCamera                  = objCamera;
    m_objCamera_Scroll->position = objCamera->position;
    m_objCamera_Scroll->angles   = objCamera->angles;
    eye->position                = main->object->position;

    m_cameraMain_Scroll              = m_objCamera_Scroll->getBelow<Camera>();
    m_cameraMain_Scroll->fieldOfView = main->fieldOfView;
    if (ktModel_Camera::GetCameraType(objCamera) == eMODEL_CAMERA_TYPE_DEF::_2D) {
        m_cameraMain_Scroll->flat       = true;
        m_cameraMain_Scroll->halfHeight = ktModel_Camera::DEFAULT_2D_SIZE;
    }
    m_bTouchScrollStart = true;
}

void task_TouchScroll::Set_Limit(bool bLimitOn, float fLimit_Right, float fLimit_Left)
{
    m_bLimitOn     = bLimitOn;
    m_fLimit_Right = fLimit_Right;
    m_fLimit_Left  = fLimit_Left;
}

void task_TouchScroll::frame()
{
    if (!m_bTouchScrollStart) return;

    const TPData& touch  = ktInput::GetTpDat();
    const vec3    finger = m_cameraMain_Scroll->fromScreen({touch.m_vec3Touch.x, 0, m_cameraMain_Scroll->object->position.z});

    KT_CAMERA_INFO pose = ktModel_Camera::GetCamera_Transform(m_objCamera);
    pose.m_vec3Pos += step(touch.m_eStatus, finger) * (m_bEngine ? -1.f : 1.f);
    if (m_bLimitOn) pose.m_vec3Pos.x = std::min(std::max(pose.m_vec3Pos.x, m_fLimit_Right), m_fLimit_Left);
    ktModel_Camera::SetCamera_Transform(m_objCamera, pose);

    if (_DEBUG_LOG) report(touch, finger);
}

// How far the camera goes in this frame.
vec3 task_TouchScroll::step(TOUCH_STATE_DEF phase, vec3 finger)
{
    switch (phase) {
    case TOUCH_STATE_DEF::BEGAN:
        m_vec3touchStart_World = finger;
        m_iTouchBuffer         = 0;
        m_iTouchBufferMax      = 0;
        m_fFrame               = 0;
        return vec3(0);

    case TOUCH_STATE_DEF::MOVED: {
        const vec3 move = m_vec3touchStart_World - finger;
        if (_DEBUG_LOG) ktDebug::Report("Touch Len :{}", inWords(move));
        if (glm::length(move) < SCROLL_RECESS) return vec3(0);

        remember(move);
        m_vec3touchStart_World = finger;
        return move;
    }

    case TOUCH_STATE_DEF::ENDED:
        m_vec3Len = averageMove();
        m_fFrame  = SCROLL_SLOWDOWN;
        return vec3(0);

    case TOUCH_STATE_DEF::NONE:
        if (timeScale() == 0) return vec3(0);
        m_fFrame = std::max(m_fFrame - ktSysDef::ktCOUNT_UP(), 0.f);
        return m_vec3Len * m_fFrame * SCROLL_SLOWDOWN;

    default: return vec3(0);
    }
}

void task_TouchScroll::remember(vec3 move)
{
    m_vec3TouchBuffer[m_iTouchBuffer] = move;
    m_iTouchBuffer                    = (m_iTouchBuffer + 1) % TOUCH_BUFF_MAX;
    m_iTouchBufferMax                 = std::min(m_iTouchBufferMax + 1, TOUCH_BUFF_MAX - 1);
}

vec3 task_TouchScroll::averageMove() const
{
    vec3 sum(0);
    for (int i = 0; i < m_iTouchBufferMax; ++i) sum += m_vec3TouchBuffer[i];
    return sum / float(std::max(m_iTouchBufferMax, 1));
}

void task_TouchScroll::report(const TPData& touch, vec3 finger)
{
    ktDebug_Font::Entry("start:" + inWords(m_vec3touchStart_World) + " Now:" + inWords(finger));
    ktDebug_Font::Entry("2D" + inWords(touch.m_vec3Touch));
    if (std::exchange(m_eStatus_Bk, touch.m_eStatus) == touch.m_eStatus) return;

    ktDebug_Font::Entry(fmt::format("Status:{}", nameOf(touch.m_eStatus)));
    ktDebug::Report("{} {} {}", nameOf(touch.m_eStatus), inWords(touch.m_vec3Touch), inWords(m_vec3Len));
}
