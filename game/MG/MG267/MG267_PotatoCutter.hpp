// Press potatoes into sticks. Rubbing charges the press; who stops in time has the potato cut.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class scr267_Bat;
class scr267_Cutter;
class scr267_Food;

class MG267_PotatoCutter : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float FRY_FRAME_NORMAL = 40;    // the sticks fall, the last one late
    float EFF_HART_FRAME   = 72;    // their tray is praised, before it leaves
    float NEXT_FRAME       = 15;    // from the potato to its tray

    MOVE_CAMERA_PARA CAMERA_PARA_END{100, {-35, 5, 0}, {310, 0, 0}};
    float            CAMERA_FRAME_END = 40, EFF_C_KIRA_WAIT = 60;
    vec2             EFF_C_KIRA_SIZE{320, 300};    // of the ring of sparkles: half its width and height
    List<vec3>       BAT_POS_END;                  // where each tray stands then

    vec3 MENU_POS_SET{0, 60, 0};    // the kitchen's potatoes fly up out of the picture, and ours hop in

    // Given by the scene.
    Ref<scr267_Cutter>    p_ToolObj;
    Template<scr267_Food> p_FileData;
    Template<scr267_Bat>  RES_BAT;

    MG267_PotatoCutter()
    {
        CLEAR_MAX   = 3;
        p_TimeLimit = 1500;
    }

    void InitSet() override;

private:
    Routine opening() override;
    Routine play() override;
    Routine func_End();
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override;

    Routine Set_Script();

    Ref<scr267_Food>      m_scrFood;
    List<Ref<scr267_Bat>> m_scrBat;    // the present one last
};
