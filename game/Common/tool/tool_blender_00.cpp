/*
 * Turns switch, gauge and lid positions into animation times and a short swing. Call
 * InitAnimator() first: it stops the three animators, so that switch and gauge hold the second
 * they are given and the blades rest until SetPowerMode() gives them a speed.
 */
#include "game/Common/tool/tool_blender_00.hpp"

#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(tool_blender_00, m_cmpLinkedSwitchAnimator, m_cmpLinkedGaugeAnimator, m_cmpLinkedMixerAnimator, m_objLinkedJoint,
        m_objLinkedCollider_Switch);

using Anim = ktModelAnim_Mecanim;

static constexpr float BLADE_SPEEDS[] = {0, 0.2f, 0.6f, 1};    // for each power

void tool_blender_00::InitAnimator()
{
    for (const Ref<Animator>& animator : {m_cmpLinkedSwitchAnimator, m_cmpLinkedGaugeAnimator, m_cmpLinkedMixerAnimator}) {
        Anim::SetEnable(animator, true);
        Anim::SetStop(animator);
    }
}

void tool_blender_00::SetSwitchOnOff(bool onOff) { Anim::ChangeAnim_Second(m_cmpLinkedSwitchAnimator, 0, 0, onOff ? 1 : 0); }

void tool_blender_00::SetPowerMode(_TOOL_BLENDER_00_MODE eDef)
{
    const int power = int(eDef);
    // Keeps _MAX and values cast from outside the enum from reading past BLADE_SPEEDS, which has
    // one entry for each of the four powers.
    if (power < 0 || power >= int(_TOOL_BLENDER_00_MODE::_MAX)) return;

    Anim::ChangeAnim_Second(m_cmpLinkedGaugeAnimator, 0, 0, float(power));
    Anim::SetSpeed(m_cmpLinkedMixerAnimator, BLADE_SPEEDS[power]);
}

void tool_blender_00::swingLid(vec3 angles)
{
    const Ref<Object> arm = m_objLinkedJoint;
    // The target is the arm's own position, so it turns in place.
    task_ModelCircleJump::Entry(arm, arm->position, 0, c_fFrm_JointInOut, eCIRCLE_JUMP_DIR_U_Y, true)->SetRotate(angles);
}
