// A flower tells what the bowl gets next: carry that container over and pour it in.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG006_Data;
class MG_Line;
class MG_Meter;
class scr006_Food;
class scr006_panel;

class MG006_PutInBowl : public MG_RoutineMain {
public:
    // In 60ths of a second unless they say otherwise.
    float CAMERA_MOVE_FRAME = 20;
    float MOVE_IN_FRAME     = 10;    // from one container to the next
    float AFTER_ENTRY_FRAME = 40;    // until what is poured lies in the bowl
    float EFF_C_KIRA_FRAME  = 30;    // the food is looked at

    MOVE_CAMERA_PARA CAMERA_PARA_START{130, {0, 0, -1.5f}, {300, 0, 0}};
    MOVE_CAMERA_PARA CAMERA_PARA_LOOK{80, {0, 10, 0}, {320, 0, 0}}, CAMERA_PARA_END{70, {0, 10, 0}, {290, 0, 0}};

    float INGRED_LINE_ROT = 225;              // degrees: the stroke that pours
    vec3  INGRED_POS{-3, 12, -1};             // from here
    float INGRED_HEIGHT   = 10;               // of the hop back to its place
    float VEC_FOOD_HEIGHT = 10;               // at which a container is carried
    float VEC_IN_DISTANCE = 12;               // seen from above, so near to the bowl's middle it is over the bowl
    vec3  EFF_SCALE_VEC{1.8f, 0.5f, 1.8f};    // a container that is taken starts
    vec2  POS_FOOD_DISTANCE{15, 15};          // of the arc of containers round the bowl: to its sides, and to the front
    float POS_FOOD_ROT = 180;                 // ... and how many degrees it has

    // Of the ring of twinkles at the end: half its width and height, and its middle.
    vec2 EFF_C_KIRA_SIZE{310, 290}, EFF_C_KIRA_POS{0, 0};

    // Given by the scene.
    Ref<Object>       OBJ_BOWL;
    Ref<scr006_panel> m_scrPanel;

    void Load() override;
    void InitSet() override;
    void ResultSet() override;

private:
    float   timeLimit() const override;
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override;

    vec3 Get_PosSet(int place) const;

    Routine func_Move(Ref<scr006_Food> wanted);    // until a container has been dropped on the bowl
    void    help(Ref<scr006_Food> wanted);
    bool    carry(Ref<scr006_Food> wanted);
    bool    Get_TouchFood();
    vec3    heldPlace() const;
    bool    Get_InBowl() const;
    void    Set_Food();
    Routine func_MoveOut();
    Routine func_Input();
    Routine func_Ingred();
    Routine func_End();

    Ref<MG006_Data>        m_clsData;
    List<Ref<scr006_Food>> m_scrFood;
    Ref<scr006_Food>       m_scrTarget;    // in the player's hand, or over the bowl
    Ref<MG_Line>           m_scrLine, m_scrGoal;
    Ref<MG_Meter>          SCR_TIMER;    // how long the flower has waited
    float                  m_fIdleCnt = 0;
    bool                   m_bHelps   = false;    // the arrow is shown
};
