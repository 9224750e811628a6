/*
 * Sends an object from one place to another and drops a twinkle at each interval on the way.
 * Entry() spawns it and fills in the route, the first frame() starts the move and the first
 * twinkle, and later frames count until the move ends and the object destroys itself.
 */
#include "game/Common/eff/eff_PT_LineKira.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(eff_PT_LineKira, m_resPtKira);

static constexpr float c_fAppScale = 0.5f;

void eff_PT_LineKira::Entry(Template<> in_res, vec3 in_vec3Start, vec3 in_vec3End, float in_fAppFrame, float in_fMoveFrame)
{
    Entry(in_res, eCIRCLE_JUMP_DIR_U_Y, in_vec3Start, in_vec3End, in_fAppFrame, in_fMoveFrame, 0);
}

void eff_PT_LineKira::Entry(Template<> in_res, eCIRCLE_JUMP_DIR in_eDir, vec3 in_vec3Start, vec3 in_vec3End, float in_fAppFrame,
                            float in_fMoveFrame, float in_fHeight)
{
    const auto trail = spawnEffect<eff_PT_LineKira>(in_res, {}, in_vec3Start);
    if (!trail) return;
    trail->m_eDir            = in_eDir;
    trail->m_vec3EndPosition = in_vec3End;
    trail->m_fAppFrame       = in_fAppFrame;
    trail->m_fMoveFrame      = in_fMoveFrame;
    trail->m_fHeight         = in_fHeight;
}

void eff_PT_LineKira::frame()
{
    switch (m_iProc) {
    case c_iProc_Start: setOut(); break;
    case c_iProc_App: travel(); break;
    }
}

void eff_PT_LineKira::setOut()
{
    // This waits for frame() because Entry() writes the end, the height and the times only after
    // the spawn.
    m_cmpMove = task_ModelCircleJump::Entry(object, m_vec3EndPosition, m_fHeight, m_fMoveFrame, m_eDir);
    // Only this first twinkle also has its emitter lifetime scaled; the later ones get just the
    // size.
    ktParticle::SetEmitterLifeTime(twinkle(), c_fAppScale);
    m_iProc = c_iProc_App;
}

void eff_PT_LineKira::travel()
{
    m_fCounter += ktSysDef::ktCOUNT_UP();
    if (m_fCounter >= m_fAppFrame) {
        // The remainder is kept so that the spacing does not drift: with an interval of 4, a count
        // of 4.5 leaves 0.5. One frame makes one twinkle at most.
        m_fCounter -= m_fAppFrame;
        twinkle();
    }
    if (!m_cmpMove->IsEnd()) return;

    m_iProc = c_iProc_End;
    destroy(object);
}

Ref<Object> eff_PT_LineKira::twinkle()
{
    const Ref<Object> made = ktParticle::Entry(m_resPtKira, object->worldPosition(), true);
    ktParticle::SetScaleAll(made, c_fAppScale);
    return made;
}
