// Pasta grows out of the machine: cut it off when its end lies in the coloured field. A piece of the wrong length turns into a snake.
// Those of the right one roll up to nests, and someone has laid an egg in one of them.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class ktTouchCheck_SideLine;

class MG117_PastaMachine : public MG_RoutineMain {
public:
    // Slow at first, fast after SPD_MAX_NUM good cuts. Lengths count in those of the model, times in 60ths of a second.
    int   SPD_MAX_NUM          = 4;
    float SCALE_MOVE_SIZE_SLOW = 0.005f, SCALE_MOVE_SIZE_FAST = 0.01f;
    float OK_SIZE_SLOW = 0.05f, OK_SIZE_FAST = 0.12f;    // so far it may be off
    float p_IngredOKLen     = 1;
    float MAX_SIZE          = 2;     // there it waits
    float YAJI_SIZE         = 0;     // from this length on the arrow asks for a cut; one may cut at any time
    float START_ANIM_CNT    = 60;    // the camera goes to its place
    float ONE_OK_ANIM_CNT   = 20;
    float CUT_END_CHECK_CNT = 60;    // a good cut is seen for so long, whatever the time
    float NG_ANIM_CNT       = 90;

    List<float> OK_SIZE_RATIO{1, 1, 1};    // so much farther off it may be on each rank

    List<int> CUT_DIS{80, 80, 80}, CUT_WID{60, 60, 60};    // on each rank: a cut goes so far out to both sides, and so far beside the guide

    vec3             CUT_EFFECT_ROT{0, 0, 355};
    MOVE_CAMERA_PARA BASE_CAMERA{146, {0, 8.9f, -3}, {320, 0, 0}};    // the play is seen from there
    MOVE_CAMERA_PARA END_CAMERA_DATA;
    vec3             READY_POS{-0.6f, 1, -21}, READY_DIV{-6, 0, 5.6f};    // where cut pieces gather, in two rows

    // Given by the scene.
    List<Template<>>  p_IngredData, p_MouthData, p_ReadyData;    // for each variant: on the board, hanging out of the machine, done
    Template<>        p_SnakeData;                               // its face
    Template<>        p_EggData;                                 // lies in one of the nests
    Ref<Object>       p_ToolObj, p_ManaitaObj, p_ToolIngredObj, p_CommandPosObj;
    List<Ref<Object>> p_TurningObj;    // crank and rollers
    List<Ref<Object>> s_GuideObj;      // the field: too short, right, too long

    MG117_PastaMachine() { CLEAR_MAX = 8; }

    void InitSet() override;

    bool        isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer() && !s_CutEndCheck; }
    bool        CheckIngredPosOK() const;
    bool        CheckIngredPosOver() const;
    float       GetNowSize() const;
    Ref<Object> GetCommandPos() const { return p_CommandPosObj; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    SetIngred();
    void    SetToolIngredAnimStart();
    void    SetToolIngredAnimStop();
    Routine turn();
    void    showGuide();
    Routine cut();
    Routine wait(float length);
    Routine gather(Ref<Object> ribbon, int place);
    Routine slitherOff(Ref<Object> ribbon);
    void    hatch();
    float   pace(float slow, float fast) const;
    float   tolerance() const;    // in length, either way

    Ref<Object>                s_IngredTask;    // the ribbon that grows
    Ref<Object>                s_EggTask;
    Ref<ktTouchCheck_SideLine> s_CommandTask;
    Running                    s_CutEndCheck;
    int                        s_MoveSpdNum = 0;
    bool                       m_bTurning   = false;
};
