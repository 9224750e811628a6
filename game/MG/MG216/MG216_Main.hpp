// The pizza rides into the stone oven on its paddle. Pull the paddle away to set it down, watch it bake, and fetch it before it burns.
#pragma once
#include "game/MG/MG216/MG216_Ingred.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class eff_PT_LightEx;
class ktTouchCheck_Line;

class MG216_Main : public MG_RoutineMain {
public:
    // Lengths in 60ths of a second.
    List<float> c_fFrm_Move{180, 180, 180};    // from the mouth to the back wall, on each rank
    float       c_fFrm_Paddle     = 24;        // each way of the paddle
    float       c_fFrm_Burn       = 240;       // from raw to done at the marked place, and as long again to burnt
    float       c_fAddTimePara    = 2;         // so many times longer, if it lay as far before the mark as the back wall is from the mouth
    float       c_fLen_GoodPut    = 2;         // so far beside the mark does not matter
    float       c_fFrm_HitAway    = 30;
    float       c_fHeight_HitAway = 60;
    float       c_fFrm_End        = 90;

    // The view shakes when a pizza hits the wall: its distance at the nearest, the length of a wave, and how many.
    float c_fOneWaveRatio = 0.8f, c_fOneWaveCount = 20;
    int   c_iOneWaveNum = 3;

    vec3             c_vec3Pos_IngredInit{0, 5, 100};    // where a pizza comes from
    vec3             c_vec3Pos_Paddle{0, -2, 0};         // below what lies on it
    float            READY_SIZE = 0.55f;
    MOVE_CAMERA_PARA m_clsCameraComp;

    // Given by the scene.
    Template<>  m_resIngred;    // has an MG216_Ingred
    Ref<Object> m_objTool_Kama, m_objDome, m_objTool_Paddle;
    Ref<Object> m_objReady, m_objPut, m_objPutLimit;    // on the way into the oven: its mouth, the mark, the back wall
    Ref<Object> m_objFireR, m_objFireL;

    List<Ref<Object>> p_ReadyPos;    // where those lie that are done; the last one stays in the middle

    MG216_Main()
    {
        CLEAR_MAX   = 3;
        p_TimeLimit = 1680;
    }

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    bool              IsMoving() const { return m_bMoving; }
    Ref<MG216_Ingred> GetIngred() const { return m_cmpIngred; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    entryIngred();
    Routine bringIn();
    Routine put();
    Routine hitAway();
    Routine bake();
    Routine fetch();
    Routine paddleTo(vec3 place, bool withPizza);
    void    movePaddle(vec3 place, bool withPizza);
    vec3    underPizza() const;
    float   burnLimit() const;
    void    awaitStroke(float rot);
    bool    hasStroke() const;

    Ref<MG216_Ingred>            m_cmpIngred;
    List<Ref<ktTouchCheck_Line>> m_cmpInputs;
    Ref<MG_Line>                 m_cmpLinkedMGLine;
    Ref<eff_PT_LightEx>          m_cmpLinkedPtLight;
    bool                         m_bMoving = false;
};
