// Sausages fall from above. Move the tray of buns so that each lands in an empty one.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG123_Catcher;
class MG123_Ingred;
class MG_Line;
class eff_PT_LightEx;

class MG123_Main : public MG_RoutineMain {
public:
    // For each level; it rises with each full tray, and falls with each sausage that bounces off.
    List<float> s_fFrm_AppIntervalTbl{210, 150, 90};             // in 60ths of a second
    List<float> s_fIngredFallSpdTbl{0.25f, 0.35f, 0.5f};         // for each 60th of a second
    List<float> s_fIngredAppPosXTbl{-15, -7.5f, 0, 7.5f, 15};    // the lanes

    List<float> RANK_SPEED{1, 1, 1};    // a factor of the fall's speed, on each rank
    float       c_fAppPositionY = 50;
    float       c_fFrm_AppKira  = 90;    // a full tray stays

    // When a sausage bounces off the view sways: to this share of its distance, so long and so often.
    float c_fOneWaveRatio = 0.8f, c_fOneWaveCount = 20;
    int   c_fOneWaveNum = 3;

    vec3  DONE_POS{8.5f, 0, -18}, DONE_DIV{-17, 0, 0};    // where full trays wait
    vec3  LAST_POS{0, 0, -1};                             // the last one stands before them, and larger
    float DONE_SIZE = 0.6f, LAST_SIZE = 0.8f;

    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Template<MG123_Catcher> m_resCatcher;
    Template<MG123_Ingred>  m_resIngred;
    Ref<eff_PT_LightEx>     m_cmpLinkedLightEx;    // flashes over a catch

    MG123_Main()
    {
        CLEAR_MAX   = 3;
        p_TimeLimit = 1740;
    }

    void InitSet() override;
    void ResultSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    Ref<MG123_Catcher> GetCatcher() const { return m_cmpCatcher; }
    Ref<MG123_Ingred>  GetIngred() const;    // the lowest

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    drop();
    void    fall();
    void    land(Ref<Object> sausage, Ref<Object> collider);
    Routine bounceOff(Ref<Object> sausage);
    Routine rollAway(Ref<Object> sausage);
    Routine serve();
    void    changeLevel(int by);

    Ref<MG123_Catcher>      m_cmpCatcher;
    Ref<MG_Line>            m_cmpMGLine;
    List<Ref<MG123_Ingred>> m_cmpListIngreds;
    int                     m_iGameLevel  = 0;
    float                   m_fAppCounter = 0;
};
