// Make balls: flick a lump from the bowl into the hand, some with a filling after it, and roll it round with the finger.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG048_MakeBall_Data;
class ktTouchCheck_Line;
class ktTouchCheck_Roll;
class task_ModelDispChange;

// What the player is asked for.
enum class MG048_COMMAND { NONE, BOWL, DISH, ROLL };

class MG048_MakeBall : public MG_RoutineMain {
public:
    int ROLL_COMMAND_MAX = 5;    // three quarters of a turn each

    // In 60ths of a second.
    float INGRED_MOVE_CNT = 20;
    float END_WAIT_CNT    = 60;
    float WAVE_CNT        = 10;
    float SPIN_CNT        = 40;    // a ball on the fingertip

    float DIV_Y_LAST_JUNP      = 20;
    float DIV_Z_ROLL_YAJI      = 4;
    float DIV_WAVE             = 0.5f;
    float BOWL_INGRED_SIZE_MIN = 0.45f;    // of what is in the bowl before the last lump is taken
    float p_TouchCheckR        = 230;      // pixels round the lump within which a finger rolls it

    // Rolling, fetching, and all of them at the end.
    MOVE_CAMERA_PARA BASE_CAMERA_DATA{71.8f, {0, 4.8f, -2.8f}, {292.4f, 0, 0}};
    MOVE_CAMERA_PARA BOWL_CAMERA_DATA{85.6955f, {-2.7f, 5.9f, -5.5f}, {292.4f, 0, 0}};
    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    List<Template<MG048_MakeBall_Data>> p_FileData;    // of each variant
    Ref<Object>                         p_BowlObj, p_HandObj, p_DishObj;
    Ref<Object>                         p_PalmPos, p_FingerPos;
    List<Ref<Object>>                   p_PlatePos;    // here the balls end

    MG048_MakeBall() { CLEAR_MAX = 5; }

    void Load() override;
    void InitSet() override;

    MG048_COMMAND GetCommand() const { return isWaitingForPlayer() ? s_Command : MG048_COMMAND::NONE; }
    int           GetRolls() const { return s_CommandNum; }    // of this ball

private:
    float   timeLimit() const override;
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine flickToHand(Ref<Object> from, float height, MG048_COMMAND command);
    Routine fetchLump();
    Routine fetchFilling();
    Routine roll();
    Routine spinOnFinger();
    Routine jumpTo(Ref<Object> ball, Ref<Object> place, float height);

    void SetRollCommand();
    void rollOnce();
    void ReleaseCommand();

    Ref<MG048_MakeBall_Data>  s_GameData;
    Ref<Object>               s_BowlInObj, s_OnIngredObj;
    Ref<task_ModelDispChange> s_IngredObj;
    Ref<ktTouchCheck_Line>    s_LineCommand;
    Ref<ktTouchCheck_Roll>    s_RollCommand;
    Ref<MG_Line>              s_RollYajiData, s_RollYajiData_D;
    MG048_COMMAND             s_Command    = MG048_COMMAND::NONE;
    int                       s_CommandNum = 0;
    vec3                      s_DishPos{0};
};
