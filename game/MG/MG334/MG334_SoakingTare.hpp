// Dip skewers into a jar of sauce. The hand sinks: pull it up when the last piece is covered, before the fingers are.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class MG334_SoakingTare_Ingred;
class ktTouchCheck_Line;
class tool_tubo_00;

class MG334_SoakingTare : public MG_RoutineMain {
public:
    int OneKusiIngredNum = 4;    // pieces on a skewer; 4 at the most

    // In 60ths of a second.
    List<float> SoaingTareMoveCommandCnt{26, 20, 20, 18, 18, 18, 16, 16, 16, 10};    // so long all pieces are covered and the hand is not,
    List<float> COMMAND_RATE{1, 1, 1};                                               // ... times this; on easy, normal and hard
    float       SOAKING_TARE_COMMAND_CNT_MAX          = 60;                          // it becomes longer with each lost skewer
    float       SOAKING_TARE_RETURN_SPD               = 1;                           // units: how fast a pulled hand rises
    float       SOAKING_TARE_DOWN_NG_CNT_MAX          = 30;    // too deep, it goes on sinking as before, but no longer than this
    float       SOAKING_TARE_DOWN_NG_WAIT_CNT         = 60;    // after a lost skewer the hand stays down for so long,
    float       SOAKING_TARE_DOWN_NG_RETURN_CNT       = 20;    // ... and rises
    float       SOAKING_TARE_WAVE_ANIM_CNT            = 50;
    float       SOAKING_TARE_OK_WAIT_CNT              = 60;
    float       SOAKING_TARE_INSUFFICIENT_NG_WAIT_CNT = 60;

    float Hand_WaterY = 25;                         // the hand's height over the sauce at the start,
    float WaterInNgY  = 5;                          // ... how far below it is too deep,
    float NGAnimY     = 3;                          // ... and how much farther it goes then
    float SKEWER_SIZE = 0.9f, SMALL_SIZE = 0.5f;    // in the hand, and in a stand

    float SOAKING_TARE_WAVE_EFFECT_ANGLE_MIN = 0;      // degrees: from there
    float SOAKING_TARE_WAVE_EFFECT_ANGLE_DIV = 180;    // ... so far the splashes of a shaking hand swing with it
    float WAVE_SIBUKI_SIZE                   = 0.5f;

    float V_X_MES = 0, V_Y_MES = 0;    // on the screen: where one reads "too early" or "too late"

    float CommandRot = 90;                   // degrees: that way it is pulled
    vec3  YajiRot{0, 180, 0};                // ... and so its arrow lies
    bool  WaterFlag  = false;                // coated pieces drip
    float EndEffectW = 0, EndEffectH = 0;    // twinkles round a good skewer

    MOVE_CAMERA_PARA DipCameraData, EndCameraData;    // nearer, while a skewer goes down; and at the end

    // Given by the scene.
    Template<>        KusiFileData;
    List<Template<>>  IngredData;    // chicken, leek, pepper, mushroom
    Ref<tool_tubo_00> TuboObj;
    Ref<Object>       HandObj, HoldObj, SoiledObj;    // the second is where it holds a skewer, the last the sauce on its fingers
    List<Ref<Object>> RawPlaces, DonePlaces;          // in the stands

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    Ref<Object> GetHand() const { return HandObj; }
    bool        IsCoated() const { return GetOkIngredNum() == OneKusiIngredNum; }
    int         GetOkIngredNum() const;

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    float sinkCnt(float way) const;
    float downCnt() const { return sinkCnt(Hand_WaterY + WaterInNgY); }    // all the way
    bool  sink();

    Ref<Object> middlePiece() const;
    Ref<Object> makeSkewer(int number);
    Routine     fillStand();
    Routine     take();
    Routine     dip();
    Routine     moveHand(float y, float length);
    Routine     comeOut(float y, float length);
    Routine     comeUp();
    Routine     keep();
    Routine     tryAgain();
    Routine     lose();

    MOVE_CAMERA_PARA       m_View;
    Ref<ktTouchCheck_Line> s_CommandTask;
    Ref<Object>            s_Skewer;
    List<Ref<Object>>      s_Skewers;    // those that wait

    List<Ref<MG334_SoakingTare_Ingred>> s_IngredTask;    // the pieces in the hand

    float s_WaterY = 0, s_CommandOKCntMax = 0;
    bool  s_Pulled = false, m_bTold = false;    // the second: one has heard that all are covered
};
