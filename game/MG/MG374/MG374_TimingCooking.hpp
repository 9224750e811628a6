// One food after the other comes to the tool: swipe or tap before its time is over. An animal is to be left alone.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class ktTouchCheck_Line;
class MG374_TimingCooking_Ingred;
enum class TIMING_COOKING_CAMERA_TBL_NO;
class MG_Meter;

class MG374_TimingCooking : public MG_RoutineMain {
public:
    int TIMING_COOKING_ONLY_GOOD_PLAY_MAX = 3;    // no animals before so many are done
    int TIMING_COOKING_INGRED_OK_IN_MAX   = 4;    // foods and animals in each round
    int TIMING_COOKING_INGRED_NG_IN_MAX   = 3;

    // In 60ths of a second. DIV is what the highest level takes off.
    float       TIMING_COOKING_NEXT_IN_CNT_MAX = 25, TIMING_COOKING_NEXT_IN_CNT_DIV = 20;    // from when one has gone
    float       TIMING_COOKING_FALL_CNT_MAX = 50, TIMING_COOKING_FALL_CNT_DIV = 40;
    float       TIMING_COOKING_BOYON_CNT_MAX = 20, TIMING_COOKING_BOYON_CNT_DIV = 10;               // it bounces, and has as much more time
    float       TIMING_COOKING_CHANGE_MOVE_CNT_MAX = 30, TIMING_COOKING_CHANGE_MOVE_CNT_DIV = 9;    // the hop with which it goes
    float       TIMING_COOKING_COMMAND_CNT_FIRST = 120;                                             // its time at the first level ...
    List<float> TIMING_COOKING_COMMAND_CNT_MAX{60, 60, 60}, TIMING_COOKING_COMMAND_CNT_DIV{40, 40, 40};    // ... and later, by rank
    float       TIMING_COOKING_INGRED_NG_WAIT_CNT  = 140;    // an animal waits no longer than this
    float       TIMING_COOKING_INGRED_NG_ANIM_CNT  = 90;     // a mishap holds the game up for so long at least
    float       TIMING_COOKING_INGRED_END_WAIT_CNT = 30;
    float       TIMING_COOKING_CAMERA_MOVE_CNT     = 30;

    float TIMING_COOKING_CAMERA_COMMAND_MOVE_CNT = 10;    // nearer, to see the tool at work
    float PRE_END_CAMERA_CNT                     = 60;    // from the bowl to the first food
    float DIV_Y_TIMING_COOKING_BOYON             = 3;

    // By TIMING_COOKING_CAMERA_TBL_NO; and what a ladle is seen from, while it dips into its bowl.
    List<MOVE_CAMERA_PARA> MG374_CameraTbl{{138.1895f, {0, 8.5f, -0.4f}, {345, 0, 0}},
                                           {76.23293f, {0, 7.4f, 3.5f}, {307.6f, 0, 0}},
                                           {100, {0, 0, 0}, {320.23f, 0, 0}},
                                           {70, {0, 2, 0}, {320.23f, 0, 0}},
                                           {100, {0, 2, 0}, {325, 0, 0}}};
    MOVE_CAMERA_PARA       BOWL_START_CAMERA{91.9023f, {-15, 11.6f, 0}, {328, 0, 0}};
    MOVE_CAMERA_PARA       END_CAMERA_DATA{90, {0, 3, -1}, {322, 0, 0}};
    vec3                   READY_POS{16.1f, 0, 15.5f}, READY_DIV{-4.6f, 0, 0};    // where those wait that are done

    // Given by the scene.
    List<Template<MG374_TimingCooking_Ingred>> p_FileData;    // by variant

    MG374_TimingCooking() { CLEAR_MAX = 8; }

    void Load() override;
    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    bool                            IsPest() const { return m_bPest; }
    Ref<MG374_TimingCooking_Ingred> GetGameData() const { return s_GameData; }

private:
    Routine opening() override;
    Routine play() override;
    float   timeLimit() const override;
    void    stopPlay() override;

    void    openWindow();
    bool    isDecided();
    Routine treat(float least);
    Routine useTool();
    Routine work();
    Routine slip();
    void    miss();
    Routine leave();
    Routine bringIn();
    bool    nextIsPest();
    void    levelDown() { s_LevelCnt = std::max(s_LevelCnt - 1, 0); }
    float   level() const { return float(s_LevelCnt) / float(std::max(CLEAR_MAX - 1, 1)); }
    float   byLevel(float max, float div) const { return max - div * level(); }
    void    moveCamera();

    const MOVE_CAMERA_PARA& view(TIMING_COOKING_CAMERA_TBL_NO number) const;
    void                    serve();
    Routine                 hop(Ref<Object> food, Ref<Object> table, vec3 to, float length, float size);

    Ref<MG374_TimingCooking_Ingred> s_GameData;
    Ref<Object>                     m_objIngred;
    List<Ref<Object>>               m_objReady;
    bool                            m_bPest = false, m_bActed = false;
    float                           s_TimeCnt = 0, s_CommandCntMax = 0;
    int                             s_LevelCnt = 0, s_InAllCnt = 0, s_OkInCnt = 0, s_NgInAllCnt = 0;
    bool                            m_bRoundOver = false;    // an animal never follows at once on the last of a round
    Ref<ktTouchCheck_Line>          s_CommandTask;
    Running                         m_pouring;
    Ref<MG_Meter>                   s_MeterTask;
};
