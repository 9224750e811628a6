// Whip with the hand mixer: choose slow or fast, and lead it round the bowl. Fast whips thrice as much, until the bowl runs over.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG061_HandMixer_Bowl;
class MG061_HandMixer_Ingred;
class MG_Meter;
class MG_RecoveryWipe;
class ktTouchCheck_Roll;
class tool_handmixer_00;
enum class TOOL_HANDMIXER_SWITCH_;

class MG061_HandMixer : public MG_RoutineMain {
public:
    // ---- Amounts, in 60ths of a second unless they say otherwise. A scene may change them.

    int ROLL_PLAY_MAX      = 90;    // whipped by slow circles, each three quarters of a turn
    int ROLL_PLUS_NUM_KYOU = 3;     // a fast one counts so much

    // What a circle adds to the bowl's unrest, which sinks by one in a 60th of a second, and where the bowl runs over.
    float NG_PLUS_OUT_CNT_SLOW = 10, NG_PLUS_OUT_CNT_FAST = 30, NG_PLUS_OUT_CNT_MAX = 150;

    float NEXT_IN_CNT  = 24;    // from one ingredient to the next
    float PRE_IN_CNT   = 30;    // the mixer comes down
    float JUMP_CNT     = 20;    // the bowl jumps onto what it stands on
    float END_WAIT_CNT = 60;

    float P_Y_MIXER_START = 20, P_Y_MIXER_BASE = 4.2f, P_Y_MIXER_OUT = 30;    // before, while and after it whips
    float P_X_MIXER_CENTER = 0, P_Z_MIXER_CENTER = 0, DIV_TOOL_MOVE = 0;      // the circle on which it goes round
    vec3  IN_INGRED_POS{-8, 15, 0};
    float P_X_START_BOWL = 20, DIV_Y_START_JUNP = 10;    // from there, so high
    float NEXT_IN_DEPTH = 5;                             // every other ingredient is poured in so far behind that place, the rest before it

    MOVE_CAMERA_PARA END_CAMERA_DATA;    // what has been whipped

    // ---- Given by the scene

    float p_TouchCheckR = 0;    // pixels from the middle within which a finger whips

    Ref<Object>            p_Bowl, p_RollCenter;
    Ref<tool_handmixer_00> p_HandMixer;
    Ref<Object>            p_SwitchPos;    // between its two switches
    Ref<Object>            p_WindData;     // turns under the running beaters
    Ref<MG_Meter>          p_MeterTask;

    void Load() override;
    void InitSet() override;

private:
    void    setUpStart() override;
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine jumpOntoBase();
    Routine pour(int number);
    Routine moveMixer(float from, float to);

    bool    SwitchCommandFunc();
    void    SetSwitchFunc(TOOL_HANDMIXER_SWITCH_ in_SwitchNo);
    void    SetCommand();
    bool    whip();    // true: the food is done, or runs over
    void    countCircle();
    Routine runOver();
    Routine liftOut();

    Ref<MG061_HandMixer_Ingred> s_IngredTask;
    Ref<MG061_HandMixer_Bowl>   s_BowlTask;
    Ref<ktTouchCheck_Roll>      s_Command;
    Template<>                  s_YajiData_Roll, s_BichaData, s_SibukiData, s_SibukiData_Kyou;
    TOOL_HANDMIXER_SWITCH_      s_PowerNo{};
    int                         s_InIngredNum = 0;        // ingredients that are in
    bool                        s_TouchFlag   = false;    // the finger that pressed a switch is still down
    bool                        s_RollFlag    = false;    // one whips, and the switches rest
};
