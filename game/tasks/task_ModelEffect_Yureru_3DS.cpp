/*
 * Swings a model about one axis by writing its angle anew in every running frame. Entry_LoopCnt()
 * attaches the component and records the resting angles, and frame() turns counted frames into a
 * phase and the phase into an angle. A finished swing only stops: the component stays attached
 * until Releas_Yureru(), so Restart_Yureru() can set it going again.
 */
#include "game/tasks/task_ModelEffect_Yureru_3DS.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_ModelEffect_Yureru_3DS);

Ref<task_ModelEffect_Yureru_3DS> task_ModelEffect_Yureru_3DS::Entry_LoopCnt(Ref<Object> objModel, eME_YURERU_3DS_MODE eMode,
                                                                            int iLoopCntMax)
{
    const auto sway      = objModel->add<task_ModelEffect_Yureru_3DS>();
    sway->m_eMode        = eMode;
    sway->m_iLoopCntMax  = iLoopCntMax;
    sway->m_vec3Rot_Init = objModel->angles;
    return sway;
}

void task_ModelEffect_Yureru_3DS::Releas_Yureru(bool bInit)
{
    if (bInit) object->angles = m_vec3Rot_Init;
    destroy(this);
}

void task_ModelEffect_Yureru_3DS::Restart_Yureru()
{
    m_fFrame   = 0;
    m_iLoopCnt = 0;
    m_sProc    = RUNNING;
}

void task_ModelEffect_Yureru_3DS::frame()
{
    if (m_sProc != RUNNING) return;

    m_fFrame += ktSysDef::ktCOUNT_UP();
    if (m_fFrame >= FRAME_YURERU_ROT) {
        m_fFrame = FRAME_YURERU_ROT - m_fFrame;
        // A maximum of 0 short-circuits, so nothing is counted. With 3, the third completed period
        // stops the swing, and the early return leaves the angle of the frame before.
        if (m_iLoopCntMax != 0 && ++m_iLoopCnt >= m_iLoopCntMax) {
            m_sProc = STOPPED;
            return;
        }
    }
    const float t     = m_fFrame / FRAME_YURERU_ROT;
    // ROT_X_OKU enters the wave a quarter in: at frame 10 of 30, t is 1/3 and the phase 0.5.
    const float angle = -YURAYURA_PARA_ROT_LARGE * fullWave(m_eMode == eME_YURERU_3DS_MODE::ROT_X_OKU ? 0.25f + 0.75f * t : t);
    switch (m_eMode) {
    case eME_YURERU_3DS_MODE::ROT_X:
    case eME_YURERU_3DS_MODE::ROT_X_OKU: object->angles.x = angle; break;
    case eME_YURERU_3DS_MODE::ROT_Y: object->angles.y = angle; break;
    case eME_YURERU_3DS_MODE::ROT_Z: object->angles.z = angle; break;
    default: break;
    }
}
