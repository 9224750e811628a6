// The hamburger steak, and whatever else is browned in a pan: slide the pan, press the food, toss it over and set the flame, in the order
// that the row of pictures shows. Each of these is a step of its own with its own kitchen timer, and the first that fails ends the game.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Meter/MG_ProgressIcon.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG001_Humburg;
class MG001_PanCollision;
class MG001_Step;
class MG001_tool_Fryturn;
class MG_Line;
class MG_Meter;
class eff_Gusha;
class eff_PT_CircleKira;
class eff_PT_LightEx;
class eff_PT_MGNormalSmoke;
class ktMoveCamera;
class task_ModelCircleJump;
class zefaTimer;

class MG001_Main : public MG_StepTable {
public:
    // Amounts; frames are 60ths of a second. Places count from the burner, those of the kitchen's items from the middle of the room.
    static constexpr vec3  c_vec3Pos_IngredInit{0, 26.4f, 0};    // from here it drops
    static constexpr vec3  c_vec3ItemPosition{74.04176f, 50, 0}, c_vec3ToolPosition{74.04176f, 4.3f, 0};
    static constexpr float c_fBohunScale = 2;

    static constexpr vec3  c_vec3PanMovePosition{0, 0, 10};    // its place on the burner
    static constexpr float c_fPanMoveFrame = 25;               // 50ths

    static constexpr float c_fMoveDistance = 95, c_fCameraMoveFrame = 30;    // the last look
    static constexpr float c_fWaitKiraMax = 60;

    static constexpr float c_fNikujiruAppFrame = 30;    // oil and juice run out

    static constexpr float m_fProgressIconPosX = -310, m_fProgressIconPosY = 260;

    static constexpr float c_fDifficulty_Easy = 1.25f, c_fDifficulty_Normal = 1, c_fDifficulty_Hard = 0.4f;    // times a step's seconds

    static constexpr SE c_seYakuLoop_Chu = SE::SE_KYOTSU_YAKU_LOOP_CHU;
    static constexpr SE c_seOchiru       = SE::SE_KYOTSU_OTOSU_HANNYOU;
    static constexpr SE c_seGaaaan       = SE::SE_GOCHISOU_HYOUKA_BAD;

    // A scene may change these.
    vec3  c_vec3BohunPosition{0, 0.5f, 0};                // of the puff where the food lands
    vec3  c_vec3Pos_NikujiruInit{0, 0, -10};              // of the juice, in the pan
    float c_fMoveLimit = 1, c_fPanShakeSpd = 0.4f;        // how far the pan slides from its place, and in a physics step
    bool  c_bSureFlight = false;                          // a toss that is strong enough always comes down flat, and on the other side
    bool  c_bSetDown    = false;                          // for the last look the pan stands on the burner; else it is still held up
    vec3  c_vec3Pos_Timer{-280, -220, 0};                 // on the screen
    vec3  c_vec3Pos_Timer_Control{-160, -220, 0};         // ... while one sets the flame
    int   c_iMax_MeterShake = 1400;                       // of the gauge; the pan has slid enough at 700
    int   c_iMax_MeterPress = 100;                        // of the other gauge; at 50 the food is pressed enough, at 100 it bursts
    float c_fGaaaanWait = 180, c_fWaitBombFrame = 180;    // of dismay: it is burnt, it has burst

    // Given by the scene.
    Template<>                m_resProgressIcon, m_resPtBohun, m_resEfGusha;
    Ref<Object>               m_objFrypan;
    Ref<Object>               m_objLinkedOil;    // below a hamburger; under all else the pan's own film
    Ref<MG001_tool_Fryturn>   m_objLinkFryturn;
    Ref<Object>               m_objLinkedTpChecker, m_objLinkedSpdChecker;    // where a finger slides the pan, and tips it
    Ref<MG_Meter>             m_objLinkedMeter_Shake, m_objLinkedMeter_Press;
    Ref<zefaTimer>            m_objLinkedMeter_Timer;    // all steps share it
    Ref<MG_Line>              m_cmpYaji_Slide, m_cmpYaji_Press, m_cmpYaji_S, m_cmpYaji_Speed, m_cmpYaji_SauceIn;
    Ref<eff_PT_CircleKira>    m_objKira;
    Ref<eff_PT_MGNormalSmoke> m_cmpPtSmoke;
    Ref<eff_PT_LightEx>       m_cmpLinkedLightEx;

    // In the world; they turn as the scene's own.
    MOVE_CAMERA_PARA m_Camera_Control{125, {74.04176f, 4.3f, 4.5f}}, m_Camera_SauceIn{125, {74.04176f, 4.3f, -7}};

    // For the steps, too.
    Template<>              m_resInIngred;    // the sauce
    Ref<MG001_Humburg>      m_cmpHumburg;
    Ref<MG001_PanCollision> m_cmpPanCollision;
    MOVE_CAMERA_PARA        m_DefCamera;

    void                      letJuiceRun();
    Ref<task_ModelCircleJump> movePan(vec3 place, float frames = c_fPanMoveFrame);    // and levels it

    int                          GetNowOrder() const { return m_iNowOrder; }
    bool                         IsModeEx() const;    // the last toss of a hamburger: it need only have shown its other side
    _eMG_PROGRESS_ICON_ORDER_DEF kindOfStep() const;

    MG001_Main();
    void InitSet() override;
    void JustStart() override;
    void ResultSet() override;

private:
    enum : int {
        c_iProc_PreFall        = 0,
        c_iProc_PreLanding     = 1,
        c_iProc_Select         = 10,
        c_iProc_Play           = 12,
        c_iProc_LastCameraMove = 14,
        c_iProc_LastDirection  = 16,
        c_iProc_WaitScorchJump = 19,
        c_iProc_WaitGaaaan     = 20,
        c_iProc_WaitGusha      = 22,
        c_iProc_WaitBomb       = 24,
    };

    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;

    void dropFood();
    void greasePan();
    void awaitLanding();

    void            beginNextStep();
    Ref<MG001_Step> makeStep(_eMG_PROGRESS_ICON_ORDER_DEF kind);
    void            watchStep();
    void            releaseStep();

    void beginLastLook();
    void beginScorch();
    void loseFood();
    void spatter();

    Template<> m_resIngred, m_resNikujiru, m_resBecha;

    Ref<MG001_Step>           m_cmpStep;    // the present one
    Ref<MG_ProgressIcon>      m_objProgressIcon;
    Ref<ktMoveCamera>         m_clsMoveCamera;
    Ref<task_ModelCircleJump> m_clsMovePan;
    Ref<eff_Gusha>            m_cmpEfGusha;

    int   m_iNowOrder    = -1;
    float m_fWaitCounter = 0;
    bool  m_bTimeOver    = false;    // it has gone wrong, in whichever way
    bool  m_bScorch = false, m_bTurnOk = false;
};
