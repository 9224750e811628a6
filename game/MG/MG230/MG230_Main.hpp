// The omelette: pour the egg, stir it, fold it, push it back and tap it into shape. Stirring, folding and tapping each count for the
// grade. Left alone for five seconds, it burns.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class MG230_Ingred;
class MG_InIngredAnim;
class MG_Line;
class eff_PT_AreaKira;
class eff_PT_MGNormalSmoke;
class ktMoveCamera;
class ktTouchCheck_Line;
class ktTouchCheck_Roll;
class ktTween;
class task_ModelCircleJump;
class task_TimingTouch;
class tool_frypan_00_00;

class MG230_Main : public MG_StepTable {
public:
    // Amounts; c_fFrm_ ones are 60ths of a second. The pan's places count from the burner, and are those of its near rim. The egg's bowl,
    // the kitchen's items and the camera are placed in the world.
    static constexpr int   c_iClearMax  = 3;
    static constexpr float c_fTimeLimit = 1560;

    static constexpr vec3 c_vec3ItemPosition{74.04176f, 50, 0}, c_vec3ItemRotation{0}, c_vec3ItemScale{1};    // above the picture
    static constexpr vec3 c_vec3ToolPosition{74.04176f, 4.3f, 0}, c_vec3ToolRotation{0}, c_vec3ToolScale{1};
    static constexpr vec3 c_vec3PanPosition{0, 0, 10};
    static constexpr vec3 c_vec3IngredPosition{0, 0, -10};    // in the pan
    static constexpr vec3 c_vec3IngredLift{0, 0.75f, 0};      // it grows from its zero, which must not lie deep in the iron

    // Pouring
    static constexpr vec3  c_vec3InIngredPosition{70.04176f, 10.3f, 0}, c_vec3InIngredOutPosition{43, 18.5f, 0};
    static constexpr vec3  c_vec3InIngredLift{-3.5f, 7.5f, 4};    // of the bowl in its holder: tipped, it must not dip into the pan
    static constexpr float c_fFrm_InIngredOut   = 12;
    static constexpr float c_fRot_InIngredInput = 225;

    // Stirring
    static constexpr float c_fAddStirPoint        = 1;
    static constexpr float c_fLen_RollTool        = 5;
    static constexpr float c_fFrm_YakuOneInterval = 60;
    static constexpr float c_fFrm_StirEfWait      = 60;

    // Folding
    static constexpr float c_fLen_CameraFoldUp = 136, c_fFrm_CameraFoldUp = 30;
    static constexpr vec3  c_vec3Pos_CameraFoldUp{74.04176f, 4.3f, -2.5f}, c_vec3Rot_CameraFoldUp{315, 0, 0};
    static constexpr vec3  c_vec3RollHalfPanPosition{0, 7.5f, 13}, c_vec3RollHalfPanRotation{-20, 0, 0};
    static constexpr float c_fFrm_RollHalfPanMove = 24;
    static constexpr float c_fRot_FoldUpInput     = 270;
    static constexpr vec3  c_vec3PreFoldUpPanPosition{0, 2, 0};
    static constexpr float c_fFrm_PreFoldUpPanMove = 12;
    static constexpr vec3  c_vec3FoldUpPanPosition{0, 0, 10}, c_vec3FoldUpPanRotation{360, 0, 0};
    static constexpr float c_fFrm_FoldUpPanMove = 24;
    static constexpr float c_fLen_WristLift = 4, c_fLen_WristToss = 16.5f;    // keep the pan clear of the stove

    // Pushing back
    static constexpr float c_fRot_ShiftBack = 90;
    static constexpr vec3  c_vec3ShiftBackPanPosition{0, 7.5f, 13}, c_vec3ShiftBackPanRotation{-20, 0, 0};
    static constexpr float c_fFrm_ShiftBackPanMove     = 24;
    static constexpr float c_fFrm_ShiftBackRollToolOut = 24, c_fLen_RollToolOut = 50;
    static constexpr float c_fFrm_ShiftBackEfWait = 60;

    // Tapping: the longer the run of good taps, the quicker it goes
    static constexpr vec3  c_vec3Pos_TimingTouch{0, -100, 0};    // on the screen
    static constexpr int   c_iDifficulty_TonTonTbl[] = {0, 0, 1, 1, 1, 2, 2, 2, 2, 2};
    static constexpr float c_fPara_TonTonTbl[]       = {1, 0.75f, 0.5f};
    static constexpr float c_fFrm_TonTonPanMove      = 0.1f;    // seconds, this one
    static constexpr float c_fRot_TonTonPanMove      = 30;

    // Done
    static constexpr float c_fCameraCompDistance = 112, c_fFrm_CameraCompMove = 30;
    static constexpr vec3  c_vec3CameraCompPosition{74.04176f, 4.3f, -6.5f}, c_vec3CameraCompRotation{295, 0, 0};
    static constexpr float c_fFrm_CompDirection = 120;

    // Burnt
    static constexpr float c_fScorchCountMax = 300;
    static constexpr vec3  c_vec3PtKogePosition{0, 4.3f, 0};
    static constexpr float c_fFrm_ScorchDirection = 150;

    static constexpr SE c_seYakuLoop  = SE::SE_KYOTSU_YAKU_LOOP_JYAKU;
    static constexpr SE c_seYakuOne   = SE::SE_KYOTSU_YAKU_ONESHOT_KYOU;
    static constexpr SE c_sePan       = SE::SE_KYOTSU_FRYING_PAN_KAESU;
    static constexpr SE c_seSet       = SE::SE_PIZZA_KIJI_NOBASU_MAWASU;
    static constexpr SE c_seFoldUp    = SE::SE_KYOTSU_UCHIWA_AOGU;
    static constexpr SE c_seShiftBack = SE::SE_PIZZA_KIJI_NOBASU_MAWASU;
    static constexpr SE c_seTonTon    = SE::SE_PIZZA_KIJI_NOBASU_MAWASU;
    static constexpr SE c_seTouch     = SE::SE_1ST_FINGER_TEST;
    static constexpr SE c_seMiss      = SE::ZEFA4_MGCOM_FUKU;

    // Given by the scene.
    Ref<MG_Line>              m_cmpLinkedLine_InIngred00, m_cmpLinkedLine_InIngred01, m_cmpLinkedLine_InIngred02;    // pour, fold, push
    Ref<MG_Line>              m_cmpLinkedRoll_InIngred;
    Ref<Object>               m_objLinked_TpRoll;      // where stirring may begin
    Ref<Object>               m_objLinked_RollTool;    // the chopsticks
    Ref<eff_PT_AreaKira>      m_cmpLinkedAreaKira;
    Ref<eff_PT_MGNormalSmoke> m_cmpLinkedMGSmoke;
    Template<>                m_resPtLight, m_resPtKoge;

    enum : int {
        c_iProc_PreEntryIngred            = 0,
        c_iProc_PreWaitIngredIn           = 1,
        c_iProc_WaitInIngredInput         = 10,
        c_iProc_WaitInIngredOut           = 11,
        c_iProc_WaitInIngred              = 12,
        c_iProc_WaitStirInput             = 13,
        c_iProc_WaitStirInputEfEnd        = 14,
        c_iProc_WaitRollHalfCameraMoveEnd = 15,
        c_iProc_WaitRollHalfEnd           = 16,
        c_iProc_WaitFoldUpInput           = 17,
        c_iProc_WaitFoldUpWaitPan         = 18,
        c_iProc_WaitFoldUpEnd             = 19,
        c_iProc_WaitShiftBackInput        = 20,
        c_iProc_WaitShiftBackEnd          = 21,
        c_iProc_WaitShiftBackEfEnd        = 22,
        c_iProc_WaitTonTonInput           = 30,
        c_iProc_WaitTonTonEnd             = 31,
        c_iProc_WaitTonTonTimingEnd       = 32,
        c_iProc_CompDirectionCameraMove   = 50,
        c_iProc_CompDirection             = 51,
        c_iProc_PreScorchDirection        = 60,
        c_iProc_ScorchDirection           = 61,
    };

    MG230_Main() : MG_StepTable({.timeLimit = c_fTimeLimit}) {}

    void InitSet() override;
    void JustStart() override;
    void ResultSet() override;

private:
    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;
    void showDebugValues() const override;
    void stopPlay() override;

    void ProcPreEntryIngred();
    void ProcPreWaitIngredIn();

    void ProcWaitInIngredInput();
    void ProcWaitInIngredOut();
    void ProcWaitInIngred();

    void ProcWaitStirInput();
    void stir();
    void sizzle();
    void ProcWaitStirInputEfEnd();

    void ProcWaitRollHalfCameraMoveEnd();
    void ProcWaitRollHalfEnd();
    void ProcWaitFoldUpInput();
    void ProcWaitFoldUpWaitPan();
    void ProcWaitFoldUpEnd();
    void ProcWaitShiftBackInput();
    void ProcWaitShiftBackEnd();
    void ProcWaitShiftBackEfEnd();

    void ProcWaitTonTonInput();
    void knockPan();
    void missTap();
    void dropStreak();
    void sendMarker();
    void ProcWaitTonTonEnd();
    void ProcWaitTonTonTimingEnd();

    void ProcCompDirectionCameraMove();
    void ProcCompDirection();

    void ControlScorchCounter();
    void ResetScorchCounter();
    void ProcPreScorchDirection();
    void ProcScorchDirection();

    void awaitStroke(Ref<Object> from, float angle, Ref<MG_Line> arrow);
    bool takeStroke();
    void movePan(vec3 place, float frames);
    void clatter();
    void flash();

    Template<> m_resIngred, m_resTool_Pan, m_resInIngred, m_resTimingTouch;

    Ref<Object>            m_objWrist;    // carries the pan, and turns it about its middle
    Ref<Object>            m_objPan;
    Ref<tool_frypan_00_00> m_cmpPan;
    Ref<MG230_Ingred>      m_cmpIngred;
    Ref<MG_InIngredAnim>   m_cmpInIngred;    // the bowl of egg
    Ref<task_TimingTouch>  m_cmpTimingTouch;

    Ref<ktTouchCheck_Line>    m_cmpInput_Line;
    Ref<ktTouchCheck_Roll>    m_cmpInput_Roll;
    Ref<task_ModelCircleJump> m_cmpMove;
    Ref<ktTween>              m_cmpTween;
    Ref<ktMoveCamera>         m_cmpMoveCamera;

    int   m_iClearCnt       = 0;    // stages done
    int   m_iTimingClearCnt = 0;    // the run of good taps
    float m_fCounter = 0, m_fScorchCounter = 0;
    bool  m_bScorch = false, m_bStirSe = true, m_bTweenEnd = false;
};
