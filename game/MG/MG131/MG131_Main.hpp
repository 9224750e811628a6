// Shake the bag, until the potato sticks in it are white with flour. Who shakes too wildly loses hold of it.
#pragma once
#include "game/MG/MG131/MG131_Ingred.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Meter;

class MG131_Main : public MG_RoutineMain {
public:
    int  c_iClearCntMax = 80;         // shakes
    vec3 c_vec3Pos_Item{0, 18, 0};    // the bowl from the kitchen, over the bag
    vec3 c_vec3Pos_InIngred{-8, 26, 0};

    // In 60ths of a second.
    float c_fFrm_Fail       = 30;    // it flies up,
    float c_fFrm_Gusha      = 60;    // ... sticks there
    float c_fFrm_Return     = 60;    // ... and drops back
    float c_fFrm_MoveCenter = 30;
    float c_fFrm_CircleKira = 90;
    float c_fPosY_Fail      = 75;

    vec3 c_vec3Scl_EfBuru{1.5f};    // of the marks beside a bag that is shaken too wildly

    MOVE_CAMERA_PARA c_Camera_End;

    // Given by the scene.
    Ref<MG131_Ingred> m_cmpIngred;
    Ref<Object>       m_objNeighbour, m_objSnow;    // who sleeps beside it, and the flour on top

    Template<> m_resInIngred;

    MG131_Main() { p_TimeLimit = 900; }

    void InitSet() override;
    void ResultSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    Ref<Object> GetBag() const { return m_cmpIngred->m_objTouch; }

private:
    Routine opening() override;
    Routine play() override;

    Routine unfold(Ref<Object> bowl);
    void    shaken();
    Routine tie();
    Routine flyOut();
    Routine hop(float height, float peak, float length, float turn);
    void    land();

    Ref<MG_Meter> m_cmpLinkedMeter;
    Template<>    m_resEffectShock04, m_resEffectBuruBuru;
};
