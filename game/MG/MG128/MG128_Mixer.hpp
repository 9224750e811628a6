// Hold the switch, and the machine mixes. When its lid rattles, let go and press the lid down; or it flies off and has to be fetched.
#pragma once
#include "game/MG/MG128/MG128_Mixer_Ingred.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class MG_Meter;
class eff_PT_LightEx;
class task_ModelRecovery;
class tool_mixer_Base;

class MG128_Mixer : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float CLEAR_MAX                        = 900;    // of mixing
    float INGRED_CHANGE_CNT_MAX            = 300;    // then nothing is whole any more
    float MIXER_FUTA_OUT_CNT_MIN           = 60;     // the lid stays on so long at least
    float MIXER_FUTA_OUT_CNT_ONE_WID       = 60;
    float MIXER_FUTA_OUT_CNT_WID_NUM       = 4;
    float MIXER_FUTA_LIMIT_INFORMS         = 60;    // and rattles before
    float MIXER_ONE_TOUCH_PLUS_CNT         = 40;    // each new start loosens it
    float MIXER_ONE_TOUCH_PRE_OUT_PLUS_CNT = 6;
    float ITEM_WAVE_CNT_MAX                = 10;
    float PRE_FUTA_IN_CNT                  = 16;
    float RECOVERY_CAMERA_CNT              = 30;

    float DIV_X_WAVE_MIN = 0.2f, DIV_X_WAVE_DIV = 0.2f;
    float DIV_R_MIXER_WATER = 20;
    float DIV_Y_FUTA_IN     = 10;
    float P_Y_NG_JUNP       = 40;

    MOVE_CAMERA_PARA s_BaseCamera, s_OutCamera, s_EndCamera;    // the second shows where the lid lies
    MOVE_CAMERA_PARA s_EndCamera_Bowl;                          // into the wide one, where the dough lies low

    // Given by the scene.
    List<Template<MG128_Mixer_Ingred>> p_FileData;                      // of each variant
    List<Template<>>                   p_MixerData, p_MixerFutaData;    // by MG128_MIXER_ITEM_NO
    Ref<MG_Meter>                      p_MeterTask;
    Ref<eff_PT_LightEx>                p_LineKiraTask;    // flashes when the lid is back

    void InitSet() override;

    bool                 isWaitingForPlayer() const override;
    bool                 isLidLoose() const { return s_FutaCnt >= s_FutaCntMax - MIXER_FUTA_LIMIT_INFORMS; }
    Ref<tool_mixer_Base> GetMixer() const { return s_MixerTask; }
    float                GetClearNum() const { return s_ClearNum; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override { setMotor(false); }

    Routine moveLid(float from, float to);    // above its seat
    Routine nameFood();
    bool    work();
    void    rest();
    bool    mix();
    void    setMotor(bool runs);
    void    drawFutaLimit();
    Routine fetchLid();

    Ref<tool_mixer_Base>    s_MixerTask;
    Ref<MG128_Mixer_Ingred> s_IngredTask;
    Ref<MG_Line>            s_YajiSwitch, s_YajiFuta;
    Ref<task_ModelRecovery> s_RecoveryTask;    // of a lid that has flown off
    MG128_MIXER_ITEM_NO     m_eKind = MG128_MIXER_ITEM_NO::MIXER;

    float s_ClearNum = 0;
    float s_FutaCnt = 0, s_FutaCntMax = 0;
    bool  m_bRuns = false, m_bYajiSet = false;
    bool  s_FirstFutaTouchFlag = false;    // the player knows how to press the lid down
};
