/*
 * Rocks a pan along z and tilts it about x, both from where one counter stands. The first frame
 * that has a model stores its position, the later ones move it around that point, and the task
 * then stays in its end state until Release.
 */
#include "game/tasks/task_PanShake_Weak.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_PanShake_Weak);

constexpr SE c_seKaesu = SE::SE_KYOTSU_FRYING_PAN_KAESU;

Ref<task_PanShake_Weak> task_PanShake_Weak::Entry(Ref<Object> addObject, Ref<Object> shakeObject)
{
    const auto shake       = addObject->add<task_PanShake_Weak>();
    shake->m_objShakeModel = shakeObject;
    return shake;
}

void task_PanShake_Weak::frame()
{
    if (!m_objShakeModel) return;

    if (m_iProc == c_iProc_Start) {
        m_vec3InitPosition = m_objShakeModel->position;
        SoundManager::playSEone(c_seKaesu);
        m_iProc = c_iProc_Shake;
    } else if (m_iProc == c_iProc_Shake) {
        if (countTo(m_fCounter, c_fFrm_Roll)) {
            SoundManager::playSEone(c_seKaesu);
            m_iProc = c_iProc_End;
        }
        const float swing           = fullWave(progress(m_fCounter, c_fFrm_Roll));
        // z is an offset from the stored place, while the tilt replaces the x angle outright: a
        // swing of 1 gives z + 2 and -5 degrees.
        m_objShakeModel->position.z = m_vec3InitPosition.z + c_fLength_Roll * swing;
        m_objShakeModel->angles.x   = c_fRotate_Roll * swing;
    }
}
