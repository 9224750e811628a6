// Pinch squares of pasta into bows. A hand hops to and fro above them: tap when it is over the middle.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;

class MG246_Main : public MG_RoutineMain {
public:
    // In 60ths of a second.
    List<float> c_fFrm_MoveTbl{60, 45, 30};    // from station to station; faster after a success, slower after a failure
    List<float> RANK_LENGTH{1, 1, 1};          // a factor of that, on each rank
    float       IN_THE_AIR           = 1;      // so much of that time it hops; then it rests there
    float       c_fFrm_App           = 12;     // until the hand is there, and a tap counts
    float       c_fFrm_Move          = 12;
    float       c_fEfWaitCount_Ok    = 60;
    float       c_fEfWaitCount_Gusha = 90;
    int         WIDE_FROM            = 4;    // bows; from then on the hand takes longer hops

    float c_fWidth_Move = 5;    // from station to station; half as much is near enough
    float c_fHeight     = 4.5f;

    vec3             READY_POS{20, 0, -15}, READY_DIV{-5, 0, 0};    // where the bows gather
    float            READY_SIZE = 0.62f;
    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Ref<Object> m_objTool;    // the board
    Ref<Object> m_objHand;
    Ref<Object> m_objWaiting;                                      // the pile of squares
    Template<>  m_resIngred, m_resIngredOk, m_resIngredFailure;    // flat, pinched, and beside the middle

    MG246_Main()
    {
        CLEAR_MAX   = 9;
        p_TimeLimit = 2220;
    }

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    float       CheckWidth() const { return m_objHand->position.x - m_fPos_Center; }    // of the hand from the middle
    bool        isOverMiddle() const;
    Ref<Object> GetIngred() const { return m_cmpIngred; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override { m_bHops = false; }

    void    point(bool isTime);
    Routine bringIngred();
    Routine hopAbout();
    Routine pinch();
    Routine liftHand();
    Routine succeed();
    Routine fail();
    Routine flutterOff(Ref<Object> bow, float side);

    Ref<MG_Line>      m_scrMGLine;
    Ref<Object>       m_cmpIngred;
    List<Ref<Object>> m_objReady;
    float             m_fPos_Center = 0, m_fPos_HandY = 0;
    int               m_iGameLevel = 0;
    bool              m_bHops = false, m_bPoints = false;
};
