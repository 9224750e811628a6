// Pull the frying basket down into the oil, and up again when the food is golden. It takes it for a bath, and its face tells.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG311_CornDog_Ingred;
class MG_Meter;
class MG_Simmer;
class ktTouchCheck_Line;

class MG311_CornDog : public MG_RoutineMain {
public:
    enum DOG_INGRED_STATE { PRE_BURN, OK, GOOD, KOGE };

    // The frying: it begins to be done, is golden, should be out, is burnt.
    float METER_YELLOW_START_CNT    = 300;
    float METER_CLEAR_START_CNT     = 480;
    float METER_CLEAR_DIV_CNT       = 120;
    float METER_CLEAR_AFTER_DIV_CNT = 30;
    float METER_ALL_CNT             = 720;
    float GUIDE_START_CNT           = 0;    // from here on an arrow leads out again

    List<float> METER_MOVE_SPD{0.75f, 1, 4};    // in a 60th of a second; easy, normal, hard

    // In 60ths of a second.
    float IN_ANIM_CNT               = 30;    // the basket sinks
    float CORN_DOG_IN_ANIM_Y_CNT    = 30;    // ... and the camera goes along
    float END_CORN_DOG_OUT_ANIM_CNT = 60;
    float END_WAIT_CNT              = 60;

    float P_Y_TOOL_SET = 10, P_Y_COMMAND_DOWN = 0;    // the basket's height over the oil and in it
    float P_X_2D_METER = 0, P_Y_2D_METER = 218, METER_SIZE = 0.5f;
    float P_X_2D_QUES_YAJI = 45, DIV_Y_QUES_YAJI = 45;    // the icon beside that arrow

    MOVE_CAMERA_PARA NEAR_CAMERA_DATA{107, {0, 13, 0}, {326.4f, 0, 0}};
    MOVE_CAMERA_PARA END_CAMERA_DATA{96, {0, 22, 0}, {336.3f, 19.7f, 0}};

    // Given by the scene.
    List<Template<>> p_FileData;                                                     // the foods, by variant
    Ref<Object>      p_FryerObj, p_FryerKagoObj, p_IngredSetObj, p_CommandPosObj;    // fryer and basket, the basket's floor and handle
    Ref<MG_Simmer>   p_SuimenPosObj;                                                 // stands on the oil

    void InitSet() override;
    void ResultSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    bool             isFrying() const { return bool(s_CommandTask); }
    DOG_INGRED_STATE state() const { return s_IngredState; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    takeBasket();
    Routine lower();
    Routine fry();
    Routine lift();
    Routine shiver();
    Routine finish();
    Routine moveBasket(float to, float length);

    void  placeBasket(float sunk);
    float burnsAt() const;
    void  cook();
    void  change(DOG_INGRED_STATE state);
    void  showMeter();

    Ref<MG311_CornDog_Ingred> s_IngredModel;
    Ref<MG_Meter>             s_MeterTask;
    Ref<ktTouchCheck_Line>    s_CommandTask;
    DOG_INGRED_STATE          s_IngredState = PRE_BURN;
    float                     s_MeterCnt    = 0;        // of the frying, kept when it is lifted too early
    float                     m_fSunk       = 0;        // the basket, 0 to 1
    bool                      s_SuimenFlag  = false;    // it is in the oil
    bool                      m_bLowered = false, m_bGuided = false;
};
