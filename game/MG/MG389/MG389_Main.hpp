// Turn a cake roll into a snowy log: spread cream over it, scratch bark into the cream, each in strokes from the left to the right.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Grip;
class eff_PT_AreaKira;
class eff_PT_LightEx;

class MG389_Main : public MG_RoutineMain {
public:
    int   c_iPaintNumMax  = 12;       // strokes: the first half with the knife, the others with the fork
    float c_fLen_PaintMax = 22.8f;    // of a stroke, in units

    // How the tool leans in each stroke.
    List<vec3> s_vec3PaintStartRotateTbl_00{{22.4f, 0, 0},   {300, 220, 322}, {326, 277, 67}, {22.4f, 0, 0},
                                            {300, 220, 322}, {326, 277, 67},  {60, 180, 270}, {20, 180, 270},
                                            {-20, 180, 270}, {60, 180, 270},  {20, 180, 270}, {-20, 180, 270}};

    // How its arrow leans, with the side of the log.
    List<vec3> s_vec3MGLineRotateTbl_00{{0, 270, -30}, {0, 270, -70}, {0, 270, -110}, {0, 270, -30}, {0, 270, -70}, {0, 270, -110},
                                        {0, 270, -30}, {0, 270, -70}, {0, 270, -110}, {0, 270, -30}, {0, 270, -70}, {0, 270, -110}};

    // In 60ths of a second and units.
    float c_fHeight_ToolKnifeIn = 10;
    float c_fFrm_ToolKnifeIn    = 30;
    float c_fFrm_ToolKnifeOut   = 30;
    float c_fFrm_EffectKira     = 30;    // a finished stroke flashes
    float c_fHeight_Rolling     = 5;
    float c_fFrm_Rolling        = 30;
    float c_fFrm_Fall           = 30;
    float c_fFrm_ChakoshiArrive = 12;
    float c_fFrm_ChakoshiMove   = 180;
    float c_fLenX_ChakoshiMove  = 8.5f;
    float c_fLenZ_ChakoshiMove  = 4;
    float c_fFrm_ChakoshiSePlay = 12;

    vec3 c_vec3Pos_ToolKnifeInit{-50, 0, 0};    // where tools come from and go to
    vec3 c_vec3Pos_ChakoshiInit{0, 36, 2};
    vec3 c_vec3Pos_ChakoshiArrive{0, 23, 2};
    vec3 c_vec3Pos_IngredSubInit{0, 20, 0};    // above its place on the log

    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Ref<Object>       m_objTool;    // the board
    Ref<Object>       m_cmpIngred;
    List<Ref<Object>> m_objFaces;               // front and back; in each the strokes that it takes, in their order
    List<Ref<Object>> m_objLinkedToolStarts;    // on the face that is in front
    Ref<Object>       m_cmpTool_Knife, m_cmpTool_Fork, m_objTool_Chakoshi;
    Ref<Object>       m_cmpIngredSub;    // the branch; hangs at its place on the log
    Ref<Object>       m_objIngredEx;     // the snow
    Ref<Object>       m_objGuest;        // takes it for a real tree
    Ref<Object>       m_objGuestPlace, m_objGuestSnow;

    Ref<eff_PT_AreaKira> m_cmpLinkedAreaKira;    // when all is done

    MG389_Main() { p_TimeLimit = 1860; }

    void InitSet() override;
    void ResultSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    int GetNowPaint() const { return m_iNowPaint; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine     bringTool();
    Routine     stroke();
    Routine     turnLog();
    Routine     addBranch();
    Routine     letItSnow();
    void        showStroke(float share);
    Ref<Object> tool() const;
    vec3        strokeStart() const;
    float       strokeLength() const;

    Ref<eff_PT_LightEx> m_cmpLinkedPtLight;

    Ref<MG_Grip> m_scrGrip;
    int          m_iNowPaint = 0;    // strokes finished
};
