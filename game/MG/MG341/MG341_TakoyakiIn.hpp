// Flick baked balls out of their plates into a boat. Neither too slowly nor too fast, and six fill it.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG341_TakoyakiIn_Ingred;

class MG341_TakoyakiIn : public MG_RoutineMain {
public:
    int TAKOYAKI_IN_ONE_IN_NUM     = 6;    // balls that fill a boat
    int TAKOYAKI_IN_ONE_LINE_NUM   = 3;    // ... and those in a column,
    int TAKOYAKI_IN_PLATE_LINE_NUM = 3;    // of which a plate has so many

    // 60ths of a second.
    float TAKOYAKI_IN_NEXT_MOVE_POINT_CNT = 16;    // the belt moves on
    float BOAT_MOVE_CNT                   = 24;
    float TAKOYAKI_IN_END_CAMERA_ANIM_CNT = 30;    // a full boat is looked at
    float TAKOYAKI_IN_END_ANIM_CNT        = 60;
    float CHALLENGE_TIME                  = 3600;
    float CHALLENGE_SCORE_TIME            = 600;    // after so long, a boat brings nothing for being quick

    // Units.
    float P_X_TAKOYAKI_IN_PLATE        = -16;    // where a plate's first column lies before the boat
    float DIV_X_TAKOYAKI_IN_PLATE_MOVE = 10;     // to the next column ...
    float DIV_X_TAKOYAKI_IN_PLATE      = 30;     // ... and to the next plate
    float READY_SIZE                   = 0.38f;
    float END_KIRA_W = 0, END_KIRA_H = 0;    // twinkles round a full boat

    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Ref<Object>                       p_Belt, p_BoatPosObj;
    List<Ref<Object>>                 p_ReadyPosObj;    // where full boats stand
    Ref<Object>                       p_GushaPosObj;    // the head on which balls come down that fly too far
    Template<MG341_TakoyakiIn_Ingred> p_IngredData;

    MG341_TakoyakiIn() { CLEAR_MAX = 5; }

    void Load() override;
    void InitSet() override;

    bool isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer() && !isAnyFlying(); }

    const List<Ref<MG341_TakoyakiIn_Ingred>>& column() const { return s_Column; }    // what can be flicked now
    int                                       ballsInBoat() const { return s_InNum; }

private:
    float   timeLimit() const override;
    void    setUpStart() override;
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    SetPlate(int number);
    void    startColumn();
    void    startFlicks();
    bool    followFingers();
    void    flick(Ref<MG341_TakoyakiIn_Ingred> ball);
    Routine moveBelt();
    Routine bringBoat();
    Routine fillBoat();
    Routine putAway(Ref<Object> boat, Ref<Object> place);
    Routine countTime();
    void    serve();
    bool    isAnyFlying() const;

    Ref<Object> plateAtBoat() const;

    Ref<Object>                        s_pBoatModel;
    List<Ref<Object>>                  s_PlateTask;
    List<Ref<MG341_TakoyakiIn_Ingred>> s_Column;
    List<Running>                      s_Flights;
    float                              s_ScoreCnt = 0;    // since this boat came
    int                                s_LineNo = 0, s_InNum = 0, s_OutNum = 0;
};
