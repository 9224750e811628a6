// Turn the cone with strokes to the left: it winds up a rope of dough. Who dawdles loses the rope. What is done dances like a top.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG326_Main : public MG_RoutineMain {
public:
    int   c_iNum_RollCntMax  = 20;        // strokes for one piece
    float c_fNum_AddAnim     = 0.005f;    // so much of a piece is wound at most in a 60th of a second
    float c_fFrmw_NoInputMax = 300;       // 60ths of a second without a stroke, and the rope falls
    float c_fFrm_CircleKira  = 90;        // until the next piece
    float c_fFrm_Fall        = 30;
    float c_fFrm_Gusha       = 60;    // what fell lies there

    List<float> WARNING_LEN{0.2f, 0.5f, 1};    // how far the rope slips before it falls
    float       WARNING_FRAME = 60;

    vec2 WOUND_RADIUS{4.7f, 1.2f}, WOUND_HEIGHT{1.7f, 14}, WOUND_SIZE{1.27f, 0.87f};    // at the foot and at the tip
    vec2 ROPE_LENGTH{15, 6};                                                            // from the cone to the hand

    List<vec3>       READY_POS{{12, 0, -15}, {0, 0, -17}, {-12, 0, -15}};
    float            READY_SIZE = 0.8f;
    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Ref<Object> m_objStand;
    Ref<Object> m_objRope, m_objHand;    // what is not wound yet
    Template<>  m_resHorn;
    Template<>  m_resWound, m_resIngred;    // whole turns of rope, and a bit of it
    Template<>  m_resDone, m_resFallen;     // all that is wound, and what slipped off

    MG326_Main()
    {
        CLEAR_MAX   = 3;
        p_TimeLimit = 1800;
    }

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    Ref<Object> cone() const { return m_objStand; }
    float       wound() const { return m_fWound; }

private:
    Routine opening() override;
    Routine play() override;

    void    MakeIngred();
    void    bringNext();
    Routine wind();
    void    AddRollCount();
    void    show();
    vec3    onCone(float wound) const;
    void    place(Ref<Object> bit, float turn) const;
    void    showRope(bool on);
    void    warn(float idle);
    Routine finish();
    Routine dance(Ref<Object> horn, vec3 place);
    Routine fall();

    Ref<Object>       m_objHorn, m_objWound;
    List<Ref<Object>> m_objTurns, m_objBits;
    float             m_fWound     = 0;
    int               m_iRollCount = 0, m_iCnt_Warning = 0;
};
