// Circle with a finger to spin the dough on your hand; then gather strength, let go, and it flies. Who can't stop sees it leave by the
// ceiling.
#pragma once
#include "game/MG/MG146/MG146_Pizza.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class MG_Meter;
class ktTouchCheck_Roll;

class MG146_Main : public MG_RoutineMain {
public:
    float c_fTpAdjust     = -60;     // from the dough's zero to the middle of the circles, in pixels of a screen 640 high
    float c_fCommandAngle = 270;     // degrees round it for each command
    float c_fNeedPowMax   = 5;       // so many more one way than the other, and it can be thrown
    float c_fNextProcSpd  = 0.9f;    // of the highest speed, for that too
    int   c_iJumpOkCntMax = 4;       // stages: in each it spreads so much further before it wants to fly
    float c_fJumpPowMax   = 10;      // enough for a toss; twice that is too much

    float c_fJumpNowMaxLimit = 0.95f;    // the last bit takes a toss

    List<float> m_fRollNumTillOut{8, 5, 4, 3};    // commands from enough to too much, in each stage

    // The marks that warn of too much: so far beside the dough, in pixels, and so much farther when it is done.
    float c_fDiv_BuruBuru = 250, ADD_DIV_BuruBuru = 150;
    float c_fFrm_BuruBuruInterval = 60;    // at the least, from one pair to the next

    float c_fRotSpdAdd = 0.05f;    // so quickly the hand's circles follow the dough's, in shares of its highest speed

    // Heights, and lengths in 60ths of a second.
    float       c_fHandDecPosition = -0.5f;    // for each point of strength the hand sinks
    float       c_fFrm_Docking     = 24;       // until dough and hand have met
    float       c_fSwingFrame      = 30;       // until the dough leaves the hand
    List<float> c_fFlickFrame{30, 30, 30};     // after its landing: so long it can be sent up again, on each rank
    float       c_fJumpHeight_Min = 5, c_fJumpFrame_Min = 30;
    float       c_fJumpHeight_OK = 80, c_fJumpFrame_OK = 90;
    vec3        c_vec3MovePizzaPosition{0, 136, 30};    // the ceiling
    float       c_fJumpFrame_NG = 60, c_fHitDirectionCntMax = 120, c_fPenetrateCntMax = 60;
    float       c_fDirectionCntMax = 120;

    // In the ceiling it turns so many degrees, on a spiral so wide, and leaves it with that speed, in units a second.
    float c_fHitDirectionRotMax = 7200, c_fHitDirectionLenMax = 5, c_fPenetrateLenMax = 300;
    float c_fAppSmokeFrame = 6, c_fAppSmokeAdjust = -2;    // from one puff of smoke to the next; so high above the dough

    // The view of that: its distance, by the one before.
    float c_fFlyAwayCameraRatio = 0.6f;
    vec3  c_vec3Rot_JumpNGCamera{60, 0, 0};

    MOVE_CAMERA_PARA m_clsCameraComp, m_clsCameraHole;

    // Given by the scene.
    Ref<Object>      m_objHand;
    Ref<Object>      m_objSight;    // the view turns after it: it goes with the flying dough, and rests while the hand circles
    Ref<Object>      m_objSky;      // above the ceiling
    Ref<MG146_Pizza> m_cmpLinkedPizza;
    Ref<MG_Meter>    m_cmpLinkedMeter;          // strength
    Ref<MG_Meter>    m_cmpLinkedMeterSpread;    // the game is graded by it

    MG146_Main() { p_TimeLimit = 1440; }

    void InitSet() override;
    void ResultSet() override;
    void lateFrame() override;

    using MG_RoutineMain::isWaitingForPlayer;
    bool  IsFlickTime() const { return m_bFlick; }
    bool  IsJumpReady() const { return m_bJumpReady && m_fJumpPower >= c_fJumpPowMax; }
    float GetJumpPower() const { return m_fJumpPower; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine carry();
    Routine roll();
    bool    circle();
    void    charge();
    float   powerTillOut() const;
    void    setJumpReady(bool on);
    Routine warn();

    Routine swing();
    Routine fly(float height, float length, int flips);
    Routine toss(int flicks);
    Routine showFlick(bool isFlicked);
    Routine flick();
    Routine flyAway();
    void    nextStage();
    void    showSpread();

    Ref<ktTouchCheck_Roll> m_cmpInput;
    Ref<MG_Line>           m_cmpLinkedYaji_Roll, m_cmpLinkedYaji_S, m_cmpLinkedYaji_Tmg00, m_cmpLinkedYaji_Tmg01;

    vec3  m_vec3HandPlace{0};
    float m_fHandSunk  = 0;    // below its place, and on its way there
    float m_fJumpPower = 0, m_fNeedPower = 0;
    int   m_iJumpOkCounter = 1;
    bool  m_bJumpReady = false, m_bFlies = false, m_bFlick = false, m_bAppBuruBuru = false;
};
