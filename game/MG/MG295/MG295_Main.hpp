// Turn the cake with a swipe, and hold the knife to its side: all that passes takes on cream. Who turns it too wildly makes it leap.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/tasks/task_ModelRolling.hpp"

class MG_Line;
class MG_Meter;
class eff_PT_AreaKira;
class task_TouchShakeLoop;

class MG295_Main : public MG_RoutineMain {
public:
    int c_iIngredMax  = 18;    // pieces of the side
    int c_iPaintLvMax = 3;     // coats for each
    int c_iMissCntMax = 4;     // swipes that come too fast, and it leaps

    // Degrees in a 60th of a second, for a table whose highest speed is 4.
    float c_fAddRollSpeed      = 2;          // for each swipe
    float c_fRollDecrease_Push = 0.0187f;    // while the knife brakes it
    float c_fMissLimitter      = 0.9f;       // of the highest speed: who swipes again now is too wild
    float c_fArriveLimitter    = 0.75f;      // below it, that is forgiven
    float c_fHeight_MissBase   = 15;
    float c_fFrm_MissBase      = 60;

    float c_fLen_Shake = 0.4f, c_fFrm_Shake = 6;    // of the cake before it leaps
    float c_fFrm_EfBuru   = 60;                     // from one pair of waves beside it to the next
    float c_fWidth_EfBuru = 380;                    // so far beside it, in pixels of a screen 640 high

    float RADIUS = 10;    // of the cake

    MOVE_CAMERA_PARA m_clsCameraComp{95, {0, 0, -3}, {310, 0, 0}};

    // Given by the scene.
    Ref<Object>   m_objTable, m_objCake;
    Ref<Object>   m_objSide;                // where the knife is held to it; does not turn
    Ref<Object>   m_objLinkedTpCollider;    // where the table is swiped
    Ref<Object>   m_objPaintTool;
    Template<>    m_resIngred;    // the cream on one piece, at its full size
    Template<>    m_resDone;      // takes the cake's place at the end
    Ref<MG_Meter> m_objMGMeter;

    Ref<eff_PT_AreaKira> m_cmpLinkedAreaKira;    // when all is white

    MG295_Main() { p_TimeLimit = 960; }

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    int  GetPaintAll() const { return m_iPaintAll; }
    bool IsRoll() const { return m_cmpRoll->IsRoll(); }

private:
    enum Hold { NOTHING, ELSEWHERE, TABLE, CAKE };

    struct Ingred {
        Ref<Object> cream;
        int         m_iPaintLevel = 0;
        bool        m_bPainted    = false;    // since the table was last touched
    };

    Routine play() override;
    void    stopPlay() override;

    bool    work();
    void    touch();
    void    letGo();
    void    guide();
    void    swipe();
    void    warn(bool isToTheRight);
    void    tremble();
    void    press();
    void    AddPaintLevel(Ingred& ingred);
    Routine leap();

    Template<> m_resBicha;

    Ref<MG_Line>             m_cmpMGLine_Roll, m_cmpMGLine_Touch;
    Ref<task_ModelRolling>   m_cmpRoll;
    Ref<task_TouchShakeLoop> m_cmpInput;
    List<Ingred>             m_cmpIngreds;
    int                      m_iPaintAll = 0, m_iMissCnt = 0;
    float                    m_fTouchX = 0, m_fShakeCounter = 0, m_fEfBuruCounter = 0;
    Hold                     m_eHold = NOTHING;
};
