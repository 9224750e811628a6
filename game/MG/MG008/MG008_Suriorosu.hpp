// Rub a food to and fro over the grater, then lift the grater's top and knock off what sticks to it. Haste sends the food flying.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG008_Suriorosu_Data;
class MG_Line;
class MG_Meter;
class eff_PT_AreaKira;
class eff_PT_LightEx;
class task_ModelRecovery;
class tool_oroshi_01;

class MG008_Suriorosu : public MG_RoutineMain {
public:
    // Amounts. Times are 60ths of a second.
    float UP_ANIM_CNT    = 20;    // the top is lifted for the first knock,
    float OTOSI_ANIM_CNT = 5;     // falls, and is lifted for the next
    float END_WAIT_CNT   = 60;

    float DIV_Y_FUTA_UP          = 5;      // so far it is lifted,
    float FUTA_UP_ANGLE          = 0;      // ... and tipped round its hinge, in degrees
    float OTOSI_COMMAND_ANGLE    = 270;    // a knock is a stroke straight down
    float DIV_PART_IN_COMMAND    = 20;     // the way that makes one puff of crumbs
    float PART_RESET_CNT         = 30;     // ... and so long after the last one, the next movement does
    float DIV_X_FALL_INGRED_EDGE = 6;      // crumbs lie and fall no farther from the middle
    int   FALL_INGRED_MAX        = 36;     // ... and so many lie on the grater at the end of a pass

    int ONE_SLIDE_GAGE_MAX = 900;    // of the gauge, for the grating of one pass
    int ONE_BEAT_GAGE_MAX  = 100;    // ... and for its knocks

    // Haste.
    float NG_SPD                     = 3;     // movement in one frame that is too fast
    float FAST_NG_ANIM_START_CNT     = 15;    // so long, and the food trembles;
    float FAST_NG_CNT                = 30;    // so long, and it flies off
    float FAST_RESET_CNT             = 25;    // calm that makes up for it
    float FAST_NG_EFFECT_DIV_MIN_CNT = 2;     // between two tremblings
    float BURU_SIZE                  = 1.5f;
    vec3  P_X_NG_OUT_SET{-15, 0, 0};    // where it lands

    float RECOVERY_ANIM_CNT = 30;    // the camera goes there, and back; then the grating goes on

    MOVE_CAMERA_PARA BASE_CAMERA{90, {0, 10.5f, 0}, {355, 0, 0}}, RECOVERY_CAMERA{105, {-6.8f, 10.5f, 0}, {355, 0, 0}};
    MOVE_CAMERA_PARA BEAT_CAMERA{98.45224f, {0, 11.9f, -0.1f}, {355, 0, 0}}, END_CAMERA = BASE_CAMERA;

    // Given by the scene.
    Ref<tool_oroshi_01>  p_FutaObj;      // the grater's top, hinged at the back
    Ref<Object>          p_DrawerObj;    // where the gratings heap up
    Ref<Object>          p_GuestObj;     // sleeps among the gratings, until the knocking wakes it
    Ref<Object>          p_StartObj;     // the kitchen's food leaps out of the picture there
    Ref<MG_Meter>        p_MeterTask;
    Ref<eff_PT_LightEx>  p_LineKiraTask;
    Ref<eff_PT_AreaKira> p_AreaKiraTask;
    Template<>           p_BuruBuruData, p_GushaData, p_RecoveryEffect;

    void Load() override;
    void InitSet() override;

private:
    void    setUpStart() override;
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override;

    // Grating
    Routine grate();
    bool    rub();
    void    rubTo(float x);
    void    wearDown();
    void    judgeHaste(float way);
    Routine flyOff();

    // Knocking
    Routine knockOff();
    Routine liftTop(float from, float to, float length);
    void    dropCrumbs(int left);    // all but so many
    Routine dropCrumb(Ref<Object> crumb);

    void wakeGuest();

    float passLength() const;
    void  showProgress();

    Template<MG008_Suriorosu_Data> s_GameData;
    Ref<Object>                    s_IngredObj, s_ClearIngredObj, s_HingeObj;
    List<Ref<Object>>              s_FallIngredObj;    // crumbs on the grater
    Ref<MG_Line>                   s_BeatYajiData;
    Ref<task_ModelRecovery>        s_RescveryTask;
    Template<>                     s_PowderData, s_FallPowderData;

    float s_HingeAngle = 0, s_HingeY = 0;    // of the closed top
    int   s_VariantNo        = 0;
    int   s_BeatPlayNum      = 0;                 // passes done
    int   s_AllCommandCnt    = 0;                 // what the gauge shows
    bool  s_TouchCommandFlag = false;             // the food is held
    float s_CommandLength    = 0;                 // the way of this pass
    float s_PartInCnt = 0, s_PartResetCnt = 0;    // ... since the last puff, and the time
    float s_FastNGCnt = 0, s_ResetCnt = 0, s_BuruEffectCnt = 0;
};
