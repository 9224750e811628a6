/*
 * Runs a shaker or bottle through its moves as a state machine in m_iProc, which frame() steps. A
 * swing is handed to a circle-jump task and polled until it ends. A shake goes back and forth
 * between SHAKING and SHAKEN until SHAKE_MAX_DEF is reached, then passes through TRICKLING to
 * AT_REST. The first finished shake starts the particle effect that fits ParticleKind. The lengths
 * of these steps are divided by m_fSpeed.
 */
#include "game/Common/tool/tool_bin_00.hpp"

#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/effPT_Water_EX.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(tool_bin_00, EffectResources, LOCATER, ParticleKind, SHAKE_SE_DEF);

namespace {

using enum etool_bin_PtKind;

// Indexed by SHAKE_SE_DEF, so the order must stay that of _eTOOL_BIN_00_SE: powder, then water.
constexpr SE   c_seTbl[] = {SE::SE_KYOTSU_IRERU_KONA, SE::SE_KYOTSU_IRERU_MIZU};
constexpr vec3 WINE_OFFSET{1, -1, 0};

// The others run out by themselves.
bool needsShaking(etool_bin_PtKind kind)
{
    // A kind that is missing here still runs through the same timed shakes with sound and effect,
    // but its position stays put.
    return kind == POWDER || kind == _SIO || kind == _KOSHO || kind == _NATSUMEGU || kind == _SHINAMON || kind == SIBUKI ||
           kind == _KURO_KOSHO;
}

eEFF_POWDER_COLOR powderColour(eTOOL_BIN_PT_COLOR colour)
{
    // _DEF and _WINE_RED have no case and end in DEF.
    switch (colour) {
    case eTOOL_BIN_PT_COLOR::_PINK: return eEFF_POWDER_COLOR::PINK;
    case eTOOL_BIN_PT_COLOR::_GREEN: return eEFF_POWDER_COLOR::GREEN;
    case eTOOL_BIN_PT_COLOR::_BROWN: return eEFF_POWDER_COLOR::BROWN;
    case eTOOL_BIN_PT_COLOR::_PURPLE: return eEFF_POWDER_COLOR::PURPLE;
    default: return eEFF_POWDER_COLOR::DEF;
    }
}

Ref<Object> powder(Template<> effect, eEFF_POWDER_COLOR colour, vec3 place)
{
    return effPT_Powder_EX::Entry(effect, {}, eEFF_POWDER_TYPE::_17_00, colour, eEFF_POWDER_MOVE_PAT::DEF, place, true);
}

Ref<Object> drops(Template<> effect, vec3 place)
{
    return effPT_Sibuki_EX::Entry(effect, {}, eEFF_SIBUKI_TYPE::_05_00, eEFF_SIBUKI_COLOR::DEF, eEFF_SIBUKI_MOVE_PAT::DEF, place, true);
}

Ref<Object> wine(Template<> effect, eEFF_WATER_COLOR colour, vec3 place)
{
    const Ref<Object> stream =
        effPT_Water_EX::Entry(effect, {}, eEFF_WATER_TYPE::_00_00, colour, eEFF_WATER_MOVE_PAT::FALL_CURVE, place + WINE_OFFSET, false);
    ktParticle::SetSimulationSpace(stream, _ePT_SIMULATE_SPACE::_LOCAL);
    return stream;
}

Ref<Object> inFront(Ref<Object> effect)
{
    layerParticles(effect, eSYS_LAYER_DEF::eL_DEFALUT, true);
    return effect;
}

}

void tool_bin_00::Set_Shake()
{
    // The place at this moment is the base of the shake, so the tilt must have ended first; a base
    // taken in mid-swing would leave the bottle shaking along its path.
    m_vec3PosSet = object->position;
    m_iProc      = SHAKING;
}

void tool_bin_00::start()
{
    // Both checks only warn. AppParticle() tests the same two things again and gives an empty
    // effect, so the shake still runs to its end.
    if (!EffectResources) ktDebug::Warning("WARNING!! No EffectResources!!");
    if (!Get_Locater(etool_bin_00_LOCATER::PARTICLE)) ktDebug::Warning("WARNING!! No EffectLocator!!");
}

void tool_bin_00::frame()
{
    switch (m_iProc) {
    case SWINGING:
        if (!m_scrCircleJump->IsEnd()) break;
        m_scrCircleJump->Release();
        // From here Get_End() is true and the next move may be asked for.
        m_iProc = AT_REST;
        break;
    case SHAKING: shake(); break;
    case SHAKEN: countShake(); break;
    case TRICKLING: trickle(); break;
    }
}

void tool_bin_00::swingTo(vec3 place, float roll)
{
    // Two jumps would pull it both ways.
    if (m_scrCircleJump) m_scrCircleJump->Release();

    // At speed 2 the 5 sixtieths become 2.5. The pitch and yaw are passed on as they are, so only
    // the roll changes.
    m_scrCircleJump = task_ModelCircleJump::Entry(object, place, 0, TILT_FRAME / m_fSpeed);
    m_scrCircleJump->SetRotate({object->angles.x, object->angles.y, roll});
    m_iProc = SWINGING;
}

void tool_bin_00::shake()
{
    const float length = SHAKE_FRAME_DEF / m_fSpeed;
    if (countTo(m_fCount, length)) {
        m_fCount = 0;
        SoundManager::playSEone(rowOf(c_seTbl, SHAKE_SE_DEF));
        // While an effect is held, the second shake doesn't start another. An empty result is
        // tried again after the next shake.
        if (!m_effPowder) m_effPowder = AppParticle();
        m_iProc = SHAKEN;
    } else if (needsShaking(ParticleKind)) {
        const vec3  swing = SHAKE_VEC_DEF * halfWave(m_fCount / length);
        const float yaw   = object->angles.y;
        // The offset is added to the stored base and not to the current position, so it can't add
        // up from frame to frame.
        object->position  = m_vec3PosSet + swing * vec3(ktMath_Def::COS_DEG(yaw), 1, ktMath_Def::SIN_DEG(yaw));
    }
}

void tool_bin_00::countShake()
{
    // With a maximum of 2, the first pass counts 1 and shakes again; the second counts 2, clears
    // the count for the next Set_Shake() and moves on.
    if (++m_iShakeCount < SHAKE_MAX_DEF) {
        m_iProc = SHAKING;
        return;
    }
    m_iShakeCount = 0;
    m_InEndFlag   = true;
    m_iProc       = TRICKLING;
}

void tool_bin_00::trickle()
{
    // Every kind waits here, so Get_End() comes equally late for each; for wine this is also how
    // long it goes on pouring after the last shake.
    if (!countTo(m_fCount, WAIT_FRAME_DEF / m_fSpeed)) return;

    // The other kinds end by themselves.
    if (m_effPowder && isWine()) ktParticle::Release(m_effPowder);
    m_fCount = 0;
    m_iProc  = AT_REST;
}

bool tool_bin_00::isWine() const { return ParticleKind == _RED_WINE || ParticleKind == _WHITE_WINE; }

Ref<Object> tool_bin_00::AppParticle()
{
    const Ref<Object> opening = Get_Locater(etool_bin_00_LOCATER::PARTICLE);
    if (!EffectResources || !opening) return {};

    const vec3  place = opening->worldPosition();
    Ref<Object> effect;
    switch (ParticleKind) {
    case POWDER: effect = powder(EffectResources, powderColour(s_BinPartColor), place); break;
    case _SIO: effect = powder(EffectResources, eEFF_POWDER_COLOR::SIO, place); break;
    case _KOSHO: effect = powder(EffectResources, eEFF_POWDER_COLOR::KOSHO, place); break;
    // These share the colour of _KOSHO and differ from it only in passing through inFront().
    case _NATSUMEGU:
    case _SHINAMON:
    case _KURO_KOSHO: effect = inFront(powder(EffectResources, eEFF_POWDER_COLOR::KOSHO, place)); break;
    case SIBUKI: effect = inFront(drops(EffectResources, place)); break;
    case WATER_TOMATO:
        effect = inFront(ktParticle::Entry(EffectResources, place, true));
        if (const Ref<Object> line = Get_Locater(etool_bin_00_LOCATER::LINE)) line->setActive(false);
        break;
    // The wines return here and so skip the SetRotate() below.
    case _RED_WINE: return wine(EffectResources, eEFF_WATER_COLOR::RED_SAUCE, place);
    case _WHITE_WINE: return wine(EffectResources, eEFF_WATER_COLOR::WHITE, place);
    // NONE, WATER and MAX have no effect, so m_effPowder stays empty for them.
    default: return {};
    }
    // Turned by the bottle's yaw alone; its roll, which is large while tilted, is left out.
    ktParticle::SetRotate(effect, {0, object->angles.y, 0});
    return effect;
}
