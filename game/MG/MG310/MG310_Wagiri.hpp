// Bring the slicer down on each orange that lies still. A caterpillar is to be left alone, and so is whatever still falls.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Meter;
class ktTouchCheck_Line;
class tool_wagiri_Base;

class MG310_Wagiri : public MG_RoutineMain {
public:
    // In 60ths of a second; slow before the first cut, fast after SPD_MAX_NUM of them.
    int   SPD_MAX_NUM = 6;
    int   OK_IN_MAX = 6, NG_IN_MAX = 3;    // foods and caterpillars in each round
    float INGRED_MOVE_CNT_SLOW = 30, INGRED_MOVE_CNT_FAST = 10;
    float OK_INGRED_WAIT_CNT_SLOW = 80, OK_INGRED_WAIT_CNT_FAST = 30;    // then it goes
    float NG_INGRED_WAIT_CNT = 30;
    float INGRED_IN_WAIT_CNT = 30;    // between two drops at the least
    float OK_WAIT_CNT        = 30;
    float NG_WAIT_CNT        = 90;
    float P_Y_FALL_START     = 50;
    float DIV_Y_NG_SET       = 1.6f;    // a caterpillar rests so much higher than a food
    float TREMBLE            = 0.6f;    // from this share of its rest on

    float P_X_2D_QUES_YAJI = 45, DIV_Y_QUES_YAJI = 0;    // from the arrow to its icon

    MOVE_CAMERA_PARA END_CAMERA_DATA;
    vec3             READY_POS{17.5f, 0, 13.6f}, READY_DIV{-5, 0, 0};    // where the rings gather

    // Given by the scene.
    Ref<tool_wagiri_Base> p_ToolObj;
    Template<>            p_IngredData, p_CutData, p_NGIngredData;    // whole, in rings, and the caterpillar

    MG310_Wagiri() { CLEAR_MAX = 8; }

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    bool CheckWait() const { return m_eMove == WAIT; }    // something lies under the blades
    bool IsPest() const { return m_bPest; }

private:
    enum MG310_INGRED_MOVE : int { NONE, IN, WAIT, OUT };

    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine dropAll();
    Routine drop();
    Routine stay(Ref<Object> thing);
    Routine leave(Ref<Object> thing);
    Routine cut();
    Routine gather(Ref<Object> rings, int number);
    Routine hit();
    void    guide();
    bool    isHit() const;
    bool    nextIsPest();
    float   pace(float slow, float fast) const;

    Ref<Object>            m_objIngred;    // on the board, or on its way there
    MG310_INGRED_MOVE      m_eMove = NONE;
    bool                   m_bPest = false, m_bGuided = false;
    INST_CHANGE_COMMAND    m_eArrow = INST_IN;    // brings back what was shown before a caterpillar came
    int                    s_SpdNum = 0, s_OKInNum = 0, s_NGInNum = 0;
    List<Ref<Object>>      m_objReady;
    Running                m_gathering;
    Ref<ktTouchCheck_Line> s_LineCommand;
    Ref<MG_Meter>          s_MeterTask;    // how long the food stays
};
