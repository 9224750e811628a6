// One food after the other comes to the tool: swipe or tap before its time is over. An animal is to be left alone.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class ktTouchCheck_Line;
class MG374_TimingCooking_Ingred;
class MG_Line;
class MG_Meter;

class MG374_TimingCooking : public MG_RoutineMain {
public:
    int TIMING_COOKING_ONLY_GOOD_PLAY_MAX = 3;    // no animals before so many are done
    int TIMING_COOKING_INGRED_OK_IN_MAX   = 4;    // foods and animals in each round
    int TIMING_COOKING_INGRED_NG_IN_MAX   = 3;

    // In 60ths of a second. DIV is what the highest level takes off.
    float TIMING_COOKING_FALL_CNT_MAX = 50, TIMING_COOKING_FALL_CNT_DIV = 40;
    float TIMING_COOKING_COMMAND_CNT_FIRST = 120;
    float TIMING_COOKING_COMMAND_CNT_MAX = 60, TIMING_COOKING_COMMAND_CNT_DIV = 40;
    float TIMING_COOKING_INGRED_NG_WAIT_CNT  = 50;    // an animal that is left alone goes sooner
    float TIMING_COOKING_INGRED_END_WAIT_CNT = 30;
    float TIMING_COOKING_CAMERA_MOVE_CNT     = 30;

    float TIMING_COOKING_CAMERA_COMMAND_MOVE_CNT = 10;    // nearer, to see the tool at work

    MOVE_CAMERA_PARA START_CAMERA_DATA, OK_CAMERA_DATA;    // the view at the first level, and at the highest or while the tool works
    MOVE_CAMERA_PARA END_CAMERA_DATA;
    vec3             READY_POS{16.1f, 0, 15.5f}, READY_DIV{-4.6f, 0, 0};    // where those wait that are done

    // Given by the scene.
    List<Template<MG374_TimingCooking_Ingred>> p_FileData;    // by variant

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    bool                            IsPest() const { return m_bPest; }
    Ref<MG374_TimingCooking_Ingred> GetGameData() const { return s_GameData; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    openWindow();
    void    moveCamera();
    bool    isDecided();
    Routine work();
    Routine slip();
    Routine leave(Ref<Object> thing);
    Routine bringIn();
    bool    nextIsPest();
    float   byLevel(float max, float div) const;
    void    serve();
    Routine hop(Ref<Object> food, Ref<Object> table, vec3 to, float size);

    Ref<MG374_TimingCooking_Ingred> s_GameData;
    Ref<Object>                     m_objIngred;
    List<Ref<Object>>               m_objReady;
    bool                            m_bPest = false, m_bActed = false;
    float                           s_TimeCnt = 0, s_CommandCntMax = 0;
    int                             s_LevelCnt = 0, s_OkInCnt = 0, s_NgInCnt = 0;
    Ref<ktTouchCheck_Line>          s_CommandTask;
    Ref<MG_Line>                    s_YajiData;
    Ref<MG_Meter>                   s_MeterTask;
};
