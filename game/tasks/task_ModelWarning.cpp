/*
 * Swings a model around a stored base position, either once with fading strength or evenly without
 * end. Entry() finds or adds the component and sets defaults, Set_Mode() starts it, and frame()
 * then writes the position anew from the base. The base is taken when the component is added, so
 * calls that reuse a running one do not mistake a swung position for the resting place.
 */
#include "game/tasks/task_ModelWarning.hpp"
#include "engine/world/Scenes.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_ModelWarning);

using enum eMODELWARNING_MODE;

task_ModelWarning::task_ModelWarning() : m_eSENo(SE::SE_CF1_MG536_BURUBURU) {}

Ref<task_ModelWarning> task_ModelWarning::of(Ref<Object> model)
{
    if (!model) {
        ktDebug::Warning("WARNING!! No Model!!");
        return {};
    }
    if (const auto running = model->get<task_ModelWarning>()) return running;

    const auto task = model->add<task_ModelWarning>();
    task->m_vec3Pos = model->position;
    return task;
}

Ref<task_ModelWarning> task_ModelWarning::Entry(Ref<Object> in_objModel, bool)
{
    const auto task = of(in_objModel);
    if (!task) return {};

    // Mode NONE halts a running shake without moving the model back. m_bAutoRelease is left alone,
    // so a component taken over from EntryPlay() still removes itself at the end.
    task->m_fCount = 0;
    task->m_eMode  = NONE;
    task->Set_MoveLen(WARNING_MOVE_LEN);
    task->Set_Frame(WARNING_MOVE_FRAME);
    return task;
}

Ref<task_ModelWarning> task_ModelWarning::EntryPlay(Ref<Object> in_objModel, vec3 in_vec3MoveLen, float in_fFrame,
                                                    eMODELWARNING_MODE in_eMode)
{
    const auto task = Entry(in_objModel);
    if (!task) return {};

    task->m_bAutoRelease = true;
    task->Set_MoveLen(in_vec3MoveLen);
    // This also sets the number of swings, at one for every 10 frames: 30 frames make 3.
    task->Set_Frame(in_fFrame);
    task->Set_EffParent(in_objModel);
    task->Set_Mode(in_eMode);
    return task;
}

void task_ModelWarning::Release(bool in_bKill)
{
    if (in_bKill) {
        object->position = m_vec3Pos;
        destroy(this);
    } else {
        // The count is not reset, so a running LOOP plays out the rest of its round while dying
        // away, without a second sound.
        m_eMode        = START;
        m_bAutoRelease = true;
    }
}

void task_ModelWarning::Set_Mode(eMODELWARNING_MODE in_eMode)
{
    // The old mode decides. From NONE or START the count and the sound begin anew; from LOOP or
    // STOP_ABSOLUTE they carry on, so a frozen loop set to LOOP again resumes at the same count.
    if (m_eMode == NONE || m_eMode == START) {
        m_iProc  = FIRST_FRAME;
        m_fCount = 0;
    }
    m_eMode = in_eMode;
}

void task_ModelWarning::Set_Frame(float in_fFrame, float in_fMoveMax)
{
    m_fMoveFrame = in_fFrame;
    m_fMoveMax   = in_fMoveMax;
}

void task_ModelWarning::Set_SE(SE in_eSENo, bool in_bLoop, float in_fVol, float in_fPitch)
{
    m_eSENo  = in_eSENo;
    m_bLoop  = in_bLoop;
    m_fVol   = in_fVol;
    m_fPitch = in_fPitch;
}

void task_ModelWarning::Set_EffBuru()
{
    if (!m_resEffect) return;

    const auto flatCamera = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    // The place is converted from the main camera's view to that of the flat 2D camera, where the
    // marks are drawn. shakeOnce() calls this before its first swing, so the marks are not placed
    // by a position that this shake has already moved.
    const vec3 seen = ktModel_Matrix::Get_ScreenTranse(ktModel_CameraMain::Get_clsCamera(), flatCamera, object->position + m_vec3EffOfs);
    eff_EF_BuruBuru::SetTask(m_resEffParent, m_resEffect, seen, m_fWidth, m_fEffRot)->SetScale(m_vec3EffScale);
}

void task_ModelWarning::created()
{
    // What is being rolled up must not be pulled back to where it lay. There every shake counts as over.
    if (sceneName().find("Roll") != std::string::npos) enabled = false;
}

void task_ModelWarning::frame()
{
    // NONE and STOP_ABSOLUTE write nothing, so the model stays where it was last put.
    if (m_eMode == START) shakeOnce();
    else if (m_eMode == LOOP) shakeOn();
}

// It jerks instead of gliding: nobody sees the places between, and a tray is drawn anew with all that lies on it.
void task_ModelWarning::shakeOnce()
{
    constexpr float BEAT = 2;

    if (beginSound()) Set_EffBuru();

    if (countTo(m_fCount, m_fMoveFrame)) return end();

    // Rounded down to a multiple of BEAT: counts 14 and 15 both give the place of 14.
    const float count = std::floor(m_fCount / BEAT) * BEAT;
    swing(1 - progress(count, m_fMoveFrame), count);
}

void task_ModelWarning::shakeOn()
{
    // The result is not used, so a loop has the sound but not the marks.
    beginSound();
    countRound(m_fCount, m_fMoveFrame);
    swing(1, m_fCount);
}

// True in the first frame of a shake.
bool task_ModelWarning::beginSound()
{
    if (m_iProc != FIRST_FRAME) return false;

    if (m_eSENo != SE::SE_MAX) SoundManager::playSEone(m_eSENo, m_bLoop, m_fVol, m_fPitch);
    m_iProc = SOUNDING;
    return true;
}

void task_ModelWarning::swing(float strength, float count)
{
    object->position = m_vec3Pos + m_vec3MoveLen * (strength * fullWave(progress(count, m_fMoveFrame) * m_fMoveMax));
}

void task_ModelWarning::end()
{
    object->position = m_vec3Pos;
    m_eMode          = NONE;
    // This must come last, as it destroys the component.
    if (m_bAutoRelease) Release(true);
}
