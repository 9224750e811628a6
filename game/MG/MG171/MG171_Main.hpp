// Noodles come out of the pot dripping wet: shake them dry, and tip them into the bowl.
#pragma once
#include "game/MG/MG171/MG171_Ingred.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Simmer;
class eff_PT_LightEx;
class eff_PT_MGNormalSmoke;

class MG171_Main : public MG_RoutineMain {
public:
    // Places of the basket and the bowls; lengths in 60ths of a second.
    vec3  c_vec3Pos_Into{0, 3, 0}, c_vec3Pos_ScoopUp{0, 17, 0}, c_vec3Pos_Throw{21, 17, 4};
    vec3  c_vec3Pos_Bowl{32, -3, 4}, c_vec3Pos_Ready{46, -3, -19}, c_vec3Ready_Div{-9, 0, 0};
    float c_fSize_Ready            = 0.5f;
    float c_fFrm_SuimenFloat       = 30;    // the water rises in the pot
    float c_fFrm_Into              = 12;
    float c_fFrm_Boil              = 120;
    float c_fFrm_ScoopUp           = 30;
    float c_fFrm_Move              = 30;
    float c_fFrm_WaitEffectSuccess = 90;              // at a full bowl, before the next one comes
    float c_fKiraWidth = 180, c_fKiraHeight = 150;    // of the twinkles round it: half their ring, in pixels

    // The view shakes when noodles fly out: its distance at the nearest, the length of a wave, and how many.
    float c_fOneWaveRatio = 0.8f, c_fOneWaveCount = 20;
    int   c_iOneWaveNum = 3;

    // Views of the basket that is lifted, and of the bowl that is filled; between them that of the scene.
    MOVE_CAMERA_PARA c_clsCameraScoopUp{218, {74, 55, -6}, {0, 0, 0}}, c_clsCameraThrow{140, {0, 0, -16}, {315, 0, 0}};
    float            c_fFrm_MoveCamera = 30;
    MOVE_CAMERA_PARA c_Camera_End;

    // Given by the scene.
    Ref<Object>         m_objPot, m_objSuimen;    // and its water
    Ref<MG_Simmer>      m_cmpSimmer;
    Ref<MG171_Ingred>   m_cmpIngred;
    Ref<eff_PT_LightEx> m_cmpLinkedLightEx;    // flashes when the noodles are done
    Template<>          m_resIngred, m_resBowl;

    MG171_Main()
    {
        CLEAR_MAX   = 5;
        p_TimeLimit = 2880;
    }

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    bool        IsSwing() const { return isWaitingForPlayer() && m_bSwing; }
    Ref<Object> GetFood() const { return m_cmpIngred->m_objFood; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine boil();
    Routine scoopUp();
    Routine swing();
    Routine serve();
    Routine playHead();
    Routine hop(Ref<Object> what, vec3 place, float height, float length);
    Routine twinkle(Ref<Object> bowl);
    Routine putAside(Ref<Object> bowl, vec3 place);
    void    makeBowl(vec3 place);
    Routine bringBowl();

    void lookAt(const MOVE_CAMERA_PARA& view) const;

    Ref<eff_PT_MGNormalSmoke> m_cmpSteam;    // of the bowl
    Ref<Object>               m_objBowl;
    MOVE_CAMERA_PARA          m_clsCameraInit;
    bool                      m_bSwing = false;    // or it is to be tipped
};
