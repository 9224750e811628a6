/*
 * Plays a pan toss as a chain of moves, each carried out by a task_ModelCircleJump. step() waits
 * for the running move to end and then begins the next: pull, push, tilt, return. After the return
 * it rests until SetProcCatch() brings the pan home. The places are offsets from where the pan
 * stood at Entry(), so that call belongs before the pan is moved.
 */
#include "game/tasks/task_PanShake_Strong.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <optional>

CONTENT(task_PanShake_Strong);

struct task_PanShake_Strong::Stage {
    vec3                offset;    // from where the pan stood
    // Without a value the stage moves the pan but does not turn it.
    std::optional<vec3> angles;
    float               height, frames;
    bool                sounds;
};

Ref<task_PanShake_Strong> task_PanShake_Strong::Entry(Ref<Object> addObject, Ref<Object> shakeObject, Ref<Object> parent, bool isFixed)
{
    const auto toss          = addObject->add<task_PanShake_Strong>();
    toss->m_objShake         = shakeObject;
    toss->m_objShakeParent   = parent;
    toss->m_bIsFixed         = isFixed;
    toss->m_vec3InitPosition = shakeObject->position;
    return toss;
}

Ref<task_PanShake_Strong> task_PanShake_Strong::Entry(Ref<Object> addObject, Ref<Object> shakeObject, bool isFixed)
{
    return Entry(addObject, shakeObject, shakeObject->parent(), isFixed);
}

void task_PanShake_Strong::Release()
{
    // The running move is a component of its own and has to go too, or it would carry the pan on.
    destroy(m_cmpMove);
    destroy(this);
}

void task_PanShake_Strong::physicsStep()
{
    // m_bIsFixed picks either the physics step or the frame as the clock, so a toss is not
    // advanced by both.
    if (m_bIsFixed) step();
}

void task_PanShake_Strong::frame()
{
    if (!m_bIsFixed) step();
}

// Each turn sets out from the angle that the last one left, read from 0 to 360: -30 reads 330, and 375 lies 45 beyond that.
// clang-format off
//                                                                   offset       angles           arc  frames  sound
const task_PanShake_Strong::Stage task_PanShake_Strong::PULL   = {{0, 12,  0}, vec3(-30, 0, 0), 0,   12,     true};
// The pan keeps the angle of PULL while it shifts to z -6.
const task_PanShake_Strong::Stage task_PanShake_Strong::PUSH   = {{0, 12, -6}, std::nullopt,    0,   12,     false};
// The offset is that of PUSH, so the pan comes back to the same place after an arc of 5, having
// turned by 45.
const task_PanShake_Strong::Stage task_PanShake_Strong::TILT   = {{0, 12, -6}, vec3(375, 0, 0), 5,   12,     true};
// 375 reads 15, so -5 turns it back by 20. The pan stops a little off its first place.
const task_PanShake_Strong::Stage task_PanShake_Strong::RETURN = {{0,  2,  3}, vec3( -5, 0, 0), 0,   12,     false};
// After RETURN the angle reads 355, so 360 is the last 5 degrees to level, and the zero offset is
// the place noted at Entry().
const task_PanShake_Strong::Stage task_PanShake_Strong::CATCH  = {{0,  0,  0}, vec3(360, 0, 0), 0,    3,     false};
// clang-format on

void task_PanShake_Strong::step()
{
    // At the start there is no move yet, which counts as ready for the next stage.
    if (!m_objShake || (m_cmpMove && !m_cmpMove->IsEnd())) return;

    switch (m_iProc) {
    case c_iProc_Start: begin(c_iProc_Pull, PULL); break;
    case c_iProc_Pull: begin(c_iProc_Push, PUSH); break;
    case c_iProc_Push: begin(c_iProc_Tilt, TILT); break;
    case c_iProc_Tilt: begin(c_iProc_Return, RETURN); break;
    case c_iProc_Return: rest(c_iProc_RetEnd); break;
    case c_iProc_Catch: rest(c_iProc_End); break;
    }
}

// This does not wait for the running stage; begin() cuts that off.
void task_PanShake_Strong::SetProcCatch() { begin(c_iProc_Catch, CATCH); }

void task_PanShake_Strong::begin(int proc, const Stage& stage)
{
    // The old move must go first, so that two do not pull at the pan at once. The turn is set
    // after EntryCircleJump(), because it belongs to the new move.
    rest(proc);
    EntryCircleJump(stage.offset, stage.height, stage.frames);
    if (stage.angles) m_cmpMove->SetRotate(*stage.angles);
    if (stage.sounds) SoundManager::playSEone(SE::SE_KYOTSU_FRYING_PAN_KAESU);
}

void task_PanShake_Strong::rest(int proc)
{
    destroy(m_cmpMove);
    m_iProc = proc;
}

void task_PanShake_Strong::EntryCircleJump(vec3 offset, float height, float frames)
{
    const vec3 target = m_vec3InitPosition + offset;
    // Without a parent even a fixed toss takes the second form.
    if (m_bIsFixed && m_objShakeParent) m_cmpMove = task_ModelCircleJump::Entry(m_objShake, m_objShakeParent, target, height, frames);
    else m_cmpMove = task_ModelCircleJump::Entry(m_objShake, target, height, frames, eCIRCLE_JUMP_DIR_U_Y, false, true);
}
