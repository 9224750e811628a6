/*
 * Takes a marker through flight in, wait and flight out, one state at a time in frame(). SetApp()
 * starts the first flight; a wait that runs out, or SetForceDisApp(), starts the second, and its
 * landing leads to _END. Both flights share the one mover in m_cmpMove. No tap is read here:
 * IsWait() tells the owner when the marker is waiting for one.
 */
#include "game/tasks/task_TimingTouch.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <cmath>

CONTENT(task_TimingTouch);

namespace {

struct Pace {
    float flight, wait;
};

// clang-format off
constexpr Pace PACE_TBL[] = {
    // frames of: flight  wait
    /* _00 */    {30,     120},
    /* _01 */    {18,      90},
    /* _02 */    { 6,      60},
};
// clang-format on

constexpr SE c_seApp    = SE::SE_JYOUCHU_ICON_FADE_IN;
constexpr SE c_seDidApp = SE::SE_CHANTOKIROU_FAIL;

}

Template<> task_TimingTouch::Load() { return ktFileIO::LoadObjectOne({_Felmoch_Folder::COM_PROP + "task_TimingTouch"}); }

// A new marker is already in _WAIT with a wait of 0 frames, so SetApp() has to come before its
// first frame().
Ref<task_TimingTouch> task_TimingTouch::Entry(Ref<Object> res, Ref<Object> parent, vec3 arrive)
{
    const vec3 above{arrive.x, arrive.y + ktSysDef::SCREEN_HEIGHT, defineApl::Z_INST_LINE};
    const auto marker        = copy(res, parent, above)->need<task_TimingTouch>();
    marker->m_vec3Pos_Init   = above;
    marker->m_vec3Pos_Arrive = {arrive.x, arrive.y, defineApl::Z_INST_LINE};
    return marker;
}

void task_TimingTouch::SetApp(eTIMING_TOUCH_DIFFICULTY e)
{
    // _MAX has no row and is ignored, which leaves the state as it was; _01 gives 18 frames of
    // flight and 90 of wait.
    if (size_t(e) < std::size(PACE_TBL)) SetApp(PACE_TBL[int(e)].flight, PACE_TBL[int(e)].wait);
}

void task_TimingTouch::SetApp(float inout, float wait)
{
    m_fFrm_InOut = inout;
    m_fFrm_Wait  = wait;
    flyTo(m_vec3Pos_Arrive, inout);
    m_eProc = eTIMING_TOUCH_PROC::_APP;
}

void task_TimingTouch::SetForceDisApp() { leave(c_fFrm_ForceReturn); }

void task_TimingTouch::frame()
{
    switch (m_eProc) {
    case eTIMING_TOUCH_PROC::_APP:
        if (!hasLanded()) break;
        SoundManager::playSEone(c_seApp);
        m_fCounter = 0;
        m_eProc    = eTIMING_TOUCH_PROC::_WAIT;
        break;

    case eTIMING_TOUCH_PROC::_WAIT: waitForTap(); break;

    case eTIMING_TOUCH_PROC::_DIS_APP:
        if (hasLanded()) m_eProc = eTIMING_TOUCH_PROC::_END;
        break;

    case eTIMING_TOUCH_PROC::_END: break;
    }
}

void task_TimingTouch::waitForTap()
{
    if (countTo(m_fCounter, m_fFrm_Wait)) {
        leave(m_fFrm_InOut);
        SoundManager::playSEone(c_seDidApp);
        return;
    }
    // 540 degrees are one and a half turns, and abs() folds the lower half-wave up: after a third
    // of the wait the marker has swollen once and is back at size 1.
    const float size = 1 + std::abs(fullWave(progress(m_fCounter, m_fFrm_Wait) * c_fRot_WaitDirection / ktSysDef::KT_ROT_ONE));
    object->scale    = {size, size, 1};
}

void task_TimingTouch::leave(float frames)
{
    object->scale = vec3(1);
    flyTo(m_vec3Pos_Init, frames);
    m_eProc = eTIMING_TOUCH_PROC::_DIS_APP;
}

void task_TimingTouch::flyTo(vec3 place, float frames)
{
    // SetForceDisApp() can come in mid-flight, and two movers would then pull at the same object.
    destroy(m_cmpMove);
    m_cmpMove = task_ModelCircleJump::Entry(object, place, 0, frames);
}

// The mover is released on landing, so a caller has to change state as soon as this is true.
bool task_TimingTouch::hasLanded()
{
    if (!m_cmpMove->IsEnd()) return false;

    m_cmpMove->Release();
    return true;
}
