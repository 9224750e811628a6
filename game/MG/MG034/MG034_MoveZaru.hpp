// Drain what has been boiled: tip the pot just so far that the food goes with the water into the colander, and not over it. What sticks in
// the pot is knocked out.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG034_MoveZaru_Data;
class MG034_MoveZaru_Ingred;
class MG034_MoveZaru_Nabe;
class MG034_MoveZaru_Sibuki;
class MG_Line;
class MG_Meter;
class eff_PT_MGNormalSmoke;

class MG034_MoveZaru : public MG_RoutineMain {
public:
    // Frames are 60ths of a second.
    float NOWATER_GUSHA_CNT     = 90;    // the pot has run empty
    float NOWATER_MOVE_NABE_CNT = 30;    // it is turned over above the colander
    float ONE_WAVE_CNT          = 10;    // a knock shakes it,
    float WAVE_DIV              = 5;     // ... so far aside
    float BEAT_EFFECT_SIZE      = 3;
    float LAST_CAMERA_ANIM_CNT  = 30;
    float LAST_END_WAIT_CNT     = 60;

    float KIRA_W = 350, KIRA_H = 250;    // twinkles round what is drained
    int   CIRCLE_KIRA_NUM = 20;

    // Water for each piece that it carries out, by the stream's speed; the last drops carry one whatever their speed.
    float WATER_SPD_INGRED = 22, WATER_SPD_OVER = 60;
    float INGRED_OUT_WATER_NUM = 4.5f, INGRED_OUT_WATER_NUM_OVER_SPD = 3, INGRED_OUT_WATER_NUM_LOW = 9;
    float WATER_LOW_RATIO = 0.1f;    // of the full pot

    float INGRED_FORCE_LOW = 15, INGRED_FORCE_MAX = 90;    // at the stream's least and greatest speed
    float INGRED_FORCE_GOOD = 30;                          // by a knock on the pot

    vec3  P_NABE_BEAT{0, 32, 6};     // the pot's place above the colander
    float NABE_BASE_BEAT_R = 270;    // ... and how far it is tipped there

    MOVE_CAMERA_PARA BEAT_CAMERA{137.1282f, {-78, 24.4f, -0.6f}, {352.9f, 0, 0}};
    MOVE_CAMERA_PARA END_CAMERA_DATA{70.93258f, {-78, 15.5f, 3.4f}, {319.5f, 0, 0}};

    // Given by the scene.
    List<Template<MG034_MoveZaru_Data>> p_FileData;    // of each variant
    Ref<MG034_MoveZaru_Nabe>            p_NabeBaseModel;
    Ref<MG034_MoveZaru_Sibuki>          p_SibukiPos;
    Ref<Object>                         p_ZaruEdgeObj;                   // the colander's farthest point from the pot
    Ref<Object>                         p_IngredPosObj, p_BeatPosObj;    // from where food leaves the pot: tipped, and turned over
    Ref<MG_Line>                        p_YajiPointObj;                  // the way to tip it
    Ref<MG_Meter>                       p_MeterTask;
    Ref<eff_PT_MGNormalSmoke>           s_SmokeObj;    // rises from the drained food
    Template<>                          p_BeatShockData;

    void InitSet() override;

    int  fallen() const { return s_IngredSetNum; }
    bool IsBeat() const { return m_bBeat; }    // the pot is upside down, to be knocked

private:
    void    setUpStart() override;
    float   timeLimit() const override;
    Routine play() override;
    bool    isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer() && s_IngredTask.empty(); }
    void    stopPlay() override;

    bool    MainFunc_MoveZaru();
    bool    isCarried() const;
    void    drop(vec3 place, vec3 force);
    void    IngredDataListFunc();
    void    SetIngredInAnim();
    Routine turnOver();
    Routine bob();
    Routine knockOut();
    Routine LastAnimFunc();

    bool CheckVeryGood() const;
    bool isAllOut() const;

    Ref<MG034_MoveZaru_Data>         s_GameData;
    List<Ref<MG034_MoveZaru_Ingred>> s_IngredTask;    // falling
    int                              s_IngredSetNum         = 0;
    float                            s_PreOutRemainderWater = 0;    // when the last piece went
    bool                             m_bBeat                = false;
};
