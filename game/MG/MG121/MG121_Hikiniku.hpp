// Turn the crank, round after round, and meat comes out of the mincer in strands. Whoever turns too fast for long loses the crank.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/Sound/SoundIds.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class MG_Meter;
class MGMulti_121_Hikiniku_Food;
class eff_PT_LightEx;
class ktTouchCheck_Roll;
class task_ModelWarning;

class MG121_Hikiniku : public MG_RoutineMain {
public:
    // In 60ths of a second unless they say otherwise.
    int         m_sNorma = 100;                       // the gauge is full
    List<float> m_fGuage_Add{0.35f, 0.35f, 0.35f};    // for an eighth of a turn, on each rank

    int   VDEF_S32_NORMA_MAX  = 8;     // eighths that are judged together
    float VDEF_FPS_MISS       = 30;    // so soon after the last ones they were too fast
    float VDEF_FPS_MISS_LIMIT = 60;
    int   VDEF_S32_MISS_MAX   = 5;    // the crank flies off,
    float RECOVERY_RANGE      = 3;    // and is back on when it is let go so near to its place

    float SE_FRAME_LOOP_HANDLE = 10;    // one hears it for so long after each eighth
    float EF_SUCCESSFRAME_MAX  = 10;    // between two flashes at the least

    MOVE_CAMERA_PARA CAMERA_DATA_DEF{150, {-6, 17, 0}, {341.7f, 0, 0}}, CAMERA_DATA_RECOVERY{210, {-6, 17, 0}, {344.4f, 0, 0}};
    MOVE_CAMERA_PARA CAMERA_DATA_END;
    float            CAMERA_FRAME_RECOVERY = 20;
    vec3             VEC3_POS_BOWL_END{6, 0, 0};      // there the bowl slides, beside the mincer,
    vec3             VEC3_POS_BOWL_LAST{6, 0, 20};    // and there it hops to be looked at
    float            FRAME_BOWL_END     = 20;
    float            m_fHandleCollisLen = 100;    // from the axle, in pixels of a screen 640 high

    // Given by the scene.
    Ref<Object>                    m_objTool_MeetChopper, m_objTool_Bowl;
    Ref<Object>                    m_objHandle, m_objHandle_Center, m_objTool_HandleTop;
    Ref<Object>                    m_objTool_MeetChopper_Recovery;    // the crank when it is loose
    Ref<MGMulti_121_Hikiniku_Food> m_compFood;
    Ref<MG_Meter>                  m_objMGMeter;

    MG121_Hikiniku() { p_TimeLimit = 1320; }

    void InitSet() override;
    void ResultSet() override;

    int GetMissCnt() const { return m_sMissCnt; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine crank();
    void    followFinger();
    float   perStep() const;
    void    countStep();
    bool    checkRecovery();
    Routine recover();
    void    setRollCheck();
    void    releaseRollCheck();

    struct Loop {
        SE    se;
        float frames = 0;    // that it still goes on
    };
    void    playLoop(Loop& loop);
    Routine fadeLoops();

    float m_fFoodPer         = 0;    // what the gauge shows, exactly
    int   m_iMissNormaCnt    = 0;
    float m_fMissFrame       = 0;
    int   m_sMissCnt         = 0;
    float m_fEf_SuccessFrame = 0;
    bool  m_bThrown          = false;

    Loop m_HandleLoop{SE::SE_HIKINIKU_TSKURU_HANDLE_MAWASU}, m_MeatLoop{SE::SE_HIKINIKU_TSKURU_NIKU_DETEKURU};

    Ref<ktTouchCheck_Roll> m_compTouchCheck_Roll;
    Ref<MG_Line>           m_compMG_Line_Circle;
    Ref<eff_PT_LightEx>    m_compEffLightEx;
    Ref<task_ModelWarning> m_compModelWarning;
};
