#pragma once
#include "engine/Component.hpp"

// ROT_X_OKU: begins tipped back, and makes only three quarters of a wave.
NAMED_ENUM(eME_YURERU_3DS_MODE, NONE, ROT_X, ROT_Y, ROT_Z, ROT_X_OKU, MAX)

// Tilts a model to and fro about one axis, by counted frames.
class task_ModelEffect_Yureru_3DS : public Component {
public:
    static constexpr float YURAYURA_PARA_ROT_LARGE = 30;    // degrees
    static constexpr float FRAME_YURERU_ROT        = 30;    // one period

    static Ref<task_ModelEffect_Yureru_3DS> Entry(Ref<Object> objModel, eME_YURERU_3DS_MODE eMode)
    {
        return Entry_LoopCnt(objModel, eMode, 0);
    }
    static Ref<task_ModelEffect_Yureru_3DS> Entry_LoopCnt(Ref<Object> objModel, eME_YURERU_3DS_MODE eMode,
                                                          int iLoopCntMax);    // 0: for ever

    void Releas_Yureru(bool bInit = true);    // bInit: turned as before
    void Restart_Yureru();

    void frame() override;

private:
    enum : int { RUNNING = 0, STOPPED = 80 };

    int                 m_sProc       = RUNNING;
    float               m_fFrame      = 0;
    int                 m_iLoopCntMax = 0, m_iLoopCnt = 0;
    eME_YURERU_3DS_MODE m_eMode = eME_YURERU_3DS_MODE::NONE;
    vec3                m_vec3Rot_Init{0};
};
