/*
 * Makes one puff of smoke that swells, rises while its animation plays, and then destroys itself.
 * The entries spawn the object and prepare() turns the chosen colour, time and size into numbers,
 * with the puff still hidden and its animator stopped. frame() then waits one turn, sets off the
 * movement, the fade and the animation in rise(), and ends with the movement. A puff that never
 * went through prepare() is removed in start().
 */
#include "game/Common/eff/eff_PT_Smoke_03.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(eff_PT_Smoke_03, debugSelf, m_cmpLinkedAnimator);

using PuffColour = _EFF_SMOKE_03_COLOR_DEF;
using PuffFrames = _EFF_SMOKE_03_FRAME_DEF;
using PuffScale  = _EFF_SMOKE_03_SCALE_DEF;
using PuffHeight = _EFF_SMOKE_03_HEIGHT_DEF;

static constexpr float c_fAnimFrame = ktSysDef::_FPS_UPDATE * 2;    // the length of both states
static constexpr float RISE_HEIGHT  = 20;

Ref<eff_PT_Smoke_03> eff_PT_Smoke_03::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, PuffColour in_eColor,
                                            PuffFrames in_eFrame, PuffScale in_eScale, PuffHeight in_eHeight)
{
    // These checks only warn. An invalid colour then counts as white, an invalid time as normal
    // and an invalid scale as the small size.
    if (in_eColor >= PuffColour::_MAX) ktDebug::Warning("color is invalid!!!");
    if (in_eFrame >= PuffFrames::_MAX) ktDebug::Warning("frm is invalid!!!");
    if (in_eScale >= PuffScale::_MAX) ktDebug::Warning("scl is invalid!!!");
    if (in_eHeight >= PuffHeight::_MAX) ktDebug::Warning("height is invalid!!!");

    const auto puff = spawnEffect<eff_PT_Smoke_03>(in_res, in_objParent, in_vec3Pos);
    if (!puff) return {};
    puff->SetRotate(vec3(0));
    puff->prepare(in_eColor, in_eFrame, in_eScale);
    return puff;
}

Ref<eff_PT_Smoke_03> eff_PT_Smoke_03::Entry_Normal(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, PuffColour in_eColor)
{
    return Entry(in_res, in_objParent, in_vec3Pos, in_eColor, PuffFrames::_NORMAL, PuffScale::_NORMAL, PuffHeight::_NORMAL);
}

Ref<eff_PT_Smoke_03> eff_PT_Smoke_03::Entry_Scorch(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    return Entry_Normal(in_res, in_objParent, in_vec3Pos, PuffColour::_BLACK);
}

// The puffs of a burst are black, take a full second and reach twice the normal scale.
Ref<eff_PT_Smoke_03> eff_PT_Smoke_03::Entry_Bomb(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    return Entry(in_res, in_objParent, in_vec3Pos, PuffColour::_BLACK, PuffFrames::_SLOW, PuffScale::_BIG, PuffHeight::_NORMAL);
}

void eff_PT_Smoke_03::prepare(PuffColour colour, PuffFrames frames, PuffScale size)
{
    // At zero size the puff cannot be seen until rise() starts the scale fade.
    object->scale = vec3(0);
    // This has to happen before start(), which destroys a puff that is still marked invalid.
    m_bInvalid    = false;
    m_fFrame      = ktSysDef::_FPS_UPDATE * (frames == PuffFrames::_SLOW ? 1 : 0.5f);
    m_fScale      = size == PuffScale::_BIG ? 1.5f : 0.75f;
    // The state is only looked up here; rise() plays it once the waiting turn is over.
    m_iColor      = ktModelAnim_Mecanim::GetStateHashID(m_cmpLinkedAnimator, 0, colour == PuffColour::_BLACK ? "black" : "white");
    ktModelAnim_Mecanim::SetStop(m_cmpLinkedAnimator);
}

void eff_PT_Smoke_03::start()
{
    // With debugSelf a puff placed without Entry() prepares itself, and so passes the check below.
    if (debugSelf) prepare(PuffColour::_BLACK, PuffFrames::_NORMAL, PuffScale::_NORMAL);
    if (!m_bInvalid) return;
    ktDebug::Warning("please use - Entry - function!!!");
    destroy(object);
}

void eff_PT_Smoke_03::frame()
{
    switch (m_iProc) {
    // The first turn does nothing else, so a position that the caller sets right after Entry() is
    // the one that rise() starts from.
    case c_iProcPreWait: m_iProc = c_iProcMake; break;
    case c_iProcMake: rise(); break;
    case c_iProcRising:
        // The movement alone decides the end; the animation and the fade are timed from the same
        // m_fFrame to fit inside it.
        if (!m_cmpMove->IsEnd()) break;
        m_iProc = c_iProcEnd;
        destroy(object);
        break;
    }
}

// The animation is hurried so that it ends with the rise.
void eff_PT_Smoke_03::rise()
{
    ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(m_cmpLinkedAnimator, m_iColor, 0, 0, 0);
    // Both numbers are in frames. A normal puff lasts half a second, so the two-second state runs
    // at speed 4; a slow one runs at 2.
    ktModelAnim_Mecanim::SetSpeed(m_cmpLinkedAnimator, c_fAnimFrame / m_fFrame);
    // The target is counted from the object's position at this moment, 20 units up its parent's y
    // axis.
    m_cmpMove = task_ModelCircleJump::Entry(object, object->position + vec3(0, RISE_HEIGHT, 0), 0, m_fFrame);
    // The fade gets a quarter of the rise time, so a normal puff reaches its size after an eighth
    // of a second.
    task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, m_fFrame / 4, 1, m_fScale, 0, false);
    m_iProc = c_iProcRising;
}
