/*
 * Runs an icon's jump as three tweened steps, each started by the callback of the one before.
 * start() flattens the icon and begins the chain, stepTo() moves and stretches it, and
 * callBack_AnimIn_StepEnd() reports the end. The jump height is read as soon as start() runs, so
 * it must be set before.
 */
#include "game/tasks/task_ModelEffect_Jump.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"
#include <utility>

CONTENT(task_ModelEffect_Jump);

Ref<task_ModelEffect_Jump> task_ModelEffect_Jump::Entry(Ref<Object> objModel)
{
    const auto jump  = objModel->add<task_ModelEffect_Jump>();
    jump->m_objModel = objModel;
    return jump;
}

void task_ModelEffect_Jump::Release(Ref<Object> objModel)
{
    if (!objModel) return;
    if (const auto jump = objModel->get<task_ModelEffect_Jump>()) jump->Release();
}

void task_ModelEffect_Jump::Release()
{
    // The tweens call back into this component, so they are stopped before it goes. The callback
    // of the owner is not run from here.
    stopMoving(object);
    destroy(this);
}

void task_ModelEffect_Jump::Release_MEJump()
{
    Release();
    destroy(object);
}

void task_ModelEffect_Jump::start()
{
    if (!m_objModel) return;    // on the copy of a jumping icon

    // Saved before the scale is overwritten, because every stretch is a multiple of it: a scale of
    // 2 becomes 1 wide and 2.4 tall in the first step.
    m_vec3Sca      = object->scale;
    object->angles = RECIPE_ICON_ROT;
    object->scale  = RECIPE_ICON_SCA;
    callBack_AnimIn_Step0();
    m_eAnimMove = eME_JUMP_ANIM::IN;
}

void task_ModelEffect_Jump::stepTo(float y, vec3 stretch, Ease ease, Call<> next)
{
    // On a flat layer, z says what lies over what.
    const bool isFlat = ktModel_Camera::GetLayer_CameraType(ktModelUtil::GetLayer(object)) == eMODEL_CAMERA_TYPE_DEF::_2D;
    stopMoving(object);
    moveTo(object, {0, y, isFlat ? KEEP : 0}, STEP_SECONDS, ease);
    // Only this tween carries next. Both last equally long, and a second callback would start the
    // following step twice.
    scaleTo(object, m_vec3Sca * stretch, STEP_SECONDS, ease, next);
}

void task_ModelEffect_Jump::callBack_AnimIn_Step0()
{
    stepTo(m_fJump_Y, {0.5f, 1.2f, 1}, Ease::CUBIC_OUT, {this, &task_ModelEffect_Jump::callBack_AnimIn_Step1});
    SoundManager::playSEone(SE::SE_EVENT_CHARA_TOBIDASU);
}

void task_ModelEffect_Jump::callBack_AnimIn_Step1()
{
    stepTo(-30, {1.5f, 0.5f, 1}, Ease::SINE_IN_OUT, {this, &task_ModelEffect_Jump::callBack_AnimIn_Step2});
}

void task_ModelEffect_Jump::callBack_AnimIn_Step2()
{
    SoundManager::playSEOnePitch(SE::SE_CF1_KYOTSU_BOFUN, 1.3f);
    stepTo(0, vec3(1), Ease::SINE_IN_OUT, {this, &task_ModelEffect_Jump::callBack_AnimIn_StepEnd});
}

void task_ModelEffect_Jump::callBack_AnimIn_StepEnd()
{
    stopMoving(object);
    // Emptied before it is called, so it runs once, and one set from inside it is kept. While it
    // runs, isAnim_MEJump() is still false.
    std::exchange(m_funcCallBack, {})();
    m_eAnimMove = eME_JUMP_ANIM::NONE;
}
