// Stir the bowl: the ingredients are poured in, then each circle of the finger mixes them a little more.
#pragma once
#include "game/MG/Common/MG_Main.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG005_Roll_Data;
class MG005_Roll_Ingred;
class MG_InIngredAnim;
class MG_Meter;
class ktMoveCamera;
class ktTouchCheck_Roll;
class task_ModelDispChange;
class task_ModelWarning;

enum class MG005_PRE_MOVE { BASE_NAME_DISP = 0, IN_INGRED_SET = 1, IN_INGRED_ANIM = 2, ITEM_IN = 4, END_WAIT = 5 };
enum class MG005_MOVE { COMMAND, END_WAIT };

class MG005_Roll : public MG_Main {
public:
    // ---- Amounts, in 60ths of a second unless they say otherwise. A scene may change them.

    int ROLL_PLAY_MAX = 50;    // circles, each three quarters of a turn
    int p_TimeLimit   = 10800;

    float BASE_NAME_DISP_CNT = 60;    // what is in the bowl is named before anything is added
    float NEXT_IN_CNT        = 0;     // from one ingredient to the next; 0: it waits until the last one has left
    float START_MOVE_IN_CNT  = 20;    // the tool drops in
    float START_CAMERA_CNT   = 120;
    float MODEL_CHANGE_CNT   = 30;    // from one look of the food to the next
    float ONE_WAVE_CNT       = 20;    // the bowl's wobble
    float END_WAIT_CNT       = 60;

    float COMMAND_CONTINUE_SPD_UP_CNT = 60;    // so soon after a circle, the next one also works against a fast spin

    float ITEM_SPD_RATIO = 2;    // degrees that the tool drifts in a 60th of a second, for each unit of the spin
    float P_Y_ITEM_START = 20;
    vec3  IN_INGRED_POS{-8, 15, 2};
    float NEXT_IN_DEPTH = 5;    // every other ingredient is poured in so far behind that place, the rest before it

    MOVE_CAMERA_PARA PLAY_CAMERA_DATA{76, {0, 7.8f, 0}, {279.8f, 0, 0}};

    // ---- Given by the scene

    float P_Y_ITEM_END   = 0;                      // the tool's height in the bowl
    float WAVE_START_SPD = 0, WAVE_OUT_SPD = 0;    // at these two speeds of the spin
    float WAVE_DIV_MIN = 0, WAVE_DIV_MAX = 0;      // ... the bowl wobbles so far
    float p_TouchCheckR = 0;                       // pixels from the bowl's middle within which a finger stirs

    Ref<Object>   p_Bowl, p_BowlCollider;
    Ref<MG_Meter> p_MeterTask;

    void Load() override;
    void InitSet() override;
    void StartSet() override;
    void PreMainFunc() override;    // the ingredients and the tool go in
    void JustStart() override;
    void MainFunc() override;
    void ResultSet() override;
    void EndWait() override;

private:
    void fillBowl();
    void standBowl() const;

    void nameFirstFood();    // BASE_NAME_DISP
    void beginPour();        // IN_INGRED_SET
    void watchPours();       // IN_INGRED_ANIM
    void showIngredient();
    void beginToolDrop();
    void dropTool();    // ITEM_IN

    void followFinger();    // COMMAND
    void countCircle();
    void pushSpin();
    void finish();

    void  wobbleBowl();
    float wobbleWidth(float speed) const;
    void  placeTool();

    Ref<MG005_Roll_Data> s_Data;    // on its template
    Template<>           s_SibukiData, s_YajiTask;
    int                  s_ParaNo = 0;

    MG005_PRE_MOVE s_PreMoveFlag = MG005_PRE_MOVE::BASE_NAME_DISP;
    MG005_MOVE     s_MoveFlag    = MG005_MOVE::COMMAND;
    float          s_Cnt         = 0;
    bool           s_NameFlag    = false;                       // the first food has been named
    int            s_InShowNum = 0, s_InIngredChangeNum = 0;    // pours that have had their effect, and looks that changed by it
    int            PIC_CHANGE_NUM = 0;                          // looks that are left for the mixing

    int   s_CommandNum   = 0;
    float s_CommandNGCnt = 0;
    float s_ItemR = 0, s_WaveMoveR = 0;    // degrees: where the tool is, and which way the bowl wobbles
    float ITEM_SET_DIV = 0;
    bool  s_TouchFlag  = false;

    Ref<Object>                p_Item;
    Ref<MG005_Roll_Ingred>     s_Ingred;
    Ref<task_ModelDispChange>  s_Looks;
    List<Ref<MG_InIngredAnim>> s_InIngredTask;    // one for each ingredient that has come; they leave by themselves
    Ref<ktTouchCheck_Roll>     s_Command;
    Ref<task_ModelWarning>     s_WaveTask;
    Ref<ktMoveCamera>          s_CameraTask;
};
