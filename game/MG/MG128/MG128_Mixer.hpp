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
    float INGRED_CHANGE_CNT_MAX            = 300;    // then nothing is whole any more
    float INGRED_END_CNT                   = 0;      // mixed so long, it looks finished; 0: whenever the motor rests
    float MIXER_FUTA_OUT_CNT_MIN           = 60;     // the lid stays on so long at least
    float MIXER_FUTA_OUT_CNT_ONE_WID       = 60;
    float MIXER_FUTA_OUT_CNT_WID_NUM       = 4;
    float MIXER_FUTA_LIMIT_INFORMS         = 60;    // and rattles before
    float MIXER_ONE_TOUCH_PLUS_CNT         = 40;    // each new start loosens it
    float MIXER_ONE_TOUCH_PRE_OUT_PLUS_CNT = 6;
    float ITEM_WAVE_CNT_MAX                = 10;
    float PRE_INGRED_IN_CNT                = 60;    // from one food that drops in to the next
    float PRE_FUTA_IN_CNT                  = 60;    // the lid closes
    float PRE_FUTA_IN_END_WAIT_CMT         = 10;    // after the lid has closed
    float START_CAMERA_CNT                 = 60;
    float RECOVERY_CAMERA_CNT              = 30;    // to a lid that has flown off
    float RECOVERY_END_CAMERA_CNT          = 20;    // ... and back

    float DIV_X_WAVE_MIN = 0.2f, DIV_X_WAVE_DIV = 0.2f;
    float DIV_R_MIXER_WATER = 20;
    float DIV_Y_FUTA_IN     = 10;
    float DIV_Y_FUTA_UP     = 0;    // a loose lid stands so much higher
    float DIV_Y_INGRED_DOWN = 0;    // what is whole moves so far while it is broken up; below 0: it sinks
    float P_Y_NG_JUNP       = 40;

    vec2 GUSHA_POS_OFS{0};    // from a lid that has flown off to its dizzy cloud

    // By MG128_MIXER_ITEM_NO; the second shows where the lid lies, by variant, and its last one is for all that follow.
    List<MOVE_CAMERA_PARA> s_BaseCamera{{128.5901f, {0, 14.2f, -1.6f}, {340.7f, 0.4f, 0}},
                                        {128.5901f, {-7.7f, 14.2f, -1.6f}, {340.7f, 0.4f, 0}}};
    List<MOVE_CAMERA_PARA> s_OutCamera{{142.13f, {-13.1f, 14.5f, -2}, {336.3f, 358.8f, 0}}};
    List<MOVE_CAMERA_PARA> s_EndCamera;

    // Given by the scene.
    List<Template<MG128_Mixer_Ingred>> p_FileData;                      // of each variant
    List<Template<>>                   p_MixerData, p_MixerFutaData;    // by MG128_MIXER_ITEM_NO
    Ref<MG_Meter>                      p_MeterTask;
    Ref<eff_PT_LightEx>                p_LineKiraTask;    // flashes when the lid is back

    MG128_Mixer() { CLEAR_MAX = 900; }    // frames of mixing

    void InitSet() override;

    bool                 isWaitingForPlayer() const override;
    bool                 isLidLoose() const { return s_FutaCnt >= s_FutaCntMax - MIXER_FUTA_LIMIT_INFORMS; }
    Ref<Object>          GetSwitchObj() const;    // on the machine, or on its lid
    Ref<tool_mixer_Base> GetMixer() const { return s_MixerTask; }
    float                GetClearNum() const { return s_MixedCnt; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override { setMotor(false); }

    Routine moveLid(float from, float to);    // above its seat
    Routine nameFood();
    bool    work();
    void    rest();
    bool    mix();
    void    showMixed();
    void    setMotor(bool runs);
    void    drawFutaLimit();
    void    raiseFuta(bool isUp);
    Routine fetchLid();

    Ref<tool_mixer_Base>    s_MixerTask;
    Ref<MG128_Mixer_Ingred> s_IngredTask;
    Ref<MG_Line>            s_YajiSwitch, s_YajiFuta;
    Ref<task_ModelRecovery> s_RecoveryTask;    // of a lid that has flown off
    MG128_MIXER_ITEM_NO     m_eKind  = MG128_MIXER_ITEM_NO::MIXER;
    int                     s_GameNo = 0;

    float s_MixedCnt = 0;
    float s_FutaCnt = 0, s_FutaCntMax = 0;
    bool  m_bRuns = false, m_bYajiSet = false, s_bFutaUp = false;
    bool  s_FirstFutaTouchFlag = false;    // the player knows how to press the lid down
};
