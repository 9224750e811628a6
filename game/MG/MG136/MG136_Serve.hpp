// Dip the ladle into the curry, the deeper the fuller, and give each plate just as much as it wants.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG136_Serve_Ingred;
class eff_PT_Smoke_00;
class tool_otama_00_03;

class MG136_Serve : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float LEFT_MOVE_CNT        = 20;    // from the pot to the plate, and back
    float SERVE_START_ANIM_CNT = 5;     // from the tipping to the stream
    float SERVE_IN_ANIM_CNT    = 10;    // the stream, for each ladleful
    float OUT_OTAMA_INGRED_CNT = 10;    // then the ladle is empty
    float END_WAIT_CNT         = 60;
    float OK_WAIT_CNT          = 30;
    float LAST_END_CAMERA_CNT  = 30;

    float P_X_OTAMA_BASE = -14, P_X_OTAMA_SERVE = 5;
    float P_Y_OTAMA_END           = 15;      // where it hangs and pours
    float P_Y_OTAMA_INGRED_TOP    = 11;      // from here on it takes up curry ...
    float P_Y_OTAMA_INGRED_BOTTOM = 6.9f;    // ... and here it is full
    float OTAMA_UP_SPD            = 2;
    float BOB_HEIGHT = 0.4f, BOB_CNT = 90;    // while it waits for the finger

    vec3             BASE_INGRED_POS{14, 0, 0};
    vec3             READY_POS{19, 0, 19}, READY_DIV{-9.6f, 0, 0};    // what has been served stands there, small
    float            READY_SIZE = 0.31f;
    MOVE_CAMERA_PARA END_CAMERA{96.5786f, {14, 10.3f, 3.5f}, {305.5f, 0, 0}};    // on the plates

    // Given by the scene.
    Ref<tool_otama_00_03>        p_OtamaObj;
    List<Ref<Object>>            p_OtamaObj_Ingred;    // what is in it, from one ladleful to three
    Template<MG136_Serve_Ingred> p_Ingred;
    Ref<Object>                  p_StartDishPosObj;    // the plates that wait
    Ref<Object>                  p_YajiPointObj;
    Ref<eff_PT_Smoke_00>         p_SmokeObj;
    Ref<Object>                  p_NabeObj;

    MG136_Serve() { CLEAR_MAX = 5; }

    void InitSet() override;

    Ref<MG136_Serve_Ingred> GetIngred() const { return s_IngredTask; }
    Ref<tool_otama_00_03>   GetOtama() const { return p_OtamaObj; }
    int                     GetOtamaIngredNum() const { return s_NowOtamaIngredNum; }
    bool                    IsReady() const { return isWaitingForPlayer() && s_NowOtamaIngredNum == 0; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine dip();
    Routine serve();
    Routine sweep(float to);
    Routine comeBack();
    Routine changePlate();

    vec3 GetTouchWorldPoint() const;
    void lower(float y);
    void OtamaInFunc(int NowOtamaIngred);

    Ref<MG136_Serve_Ingred> s_IngredTask;
    int                     s_NowOtamaIngredNum = 0;
    bool                    s_OverAnimFlag      = false;    // it has warned, for this ladle
    bool                    m_bAtPot            = true;
};
