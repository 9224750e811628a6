// Mind the heat: what the food wants wanders up and down the thermometer, and with two buttons the flame is made to follow.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG113_Ingred;
class MG_Meter;
class eff_PT_AreaKira;
class task_KitchenSwitch;

NAMED_ENUM(_MG113_PARA_DEF, _000, _001, _002, _003, _004)

class MG113_Main : public MG_StepTable {
public:
    // Frames are 60ths of a second, and all rates count for one of them.
    static constexpr float c_fTimeLimit = 1740;
    static constexpr float c_fNumOk     = 3000;    // two for each frame in the blue
    static constexpr float c_fHeatMax   = 1800;
    static constexpr float c_fRangeBlue = 150, c_fRangeYellow = 225;    // to each side of what is wanted
    static constexpr float c_fScorchMax       = 600;                    // above it, times the one for the rank: it boils over
    static constexpr float c_fDifficulty_Easy = 1.25f, c_fDifficulty_Normal = 1, c_fDifficulty_Hard = 0.75f;
    static constexpr float c_fHeatStep = c_fHeatMax / 4;    // from one flame to the next

    // What is wanted moves one way for a while, or rests.
    static constexpr int   c_iDriftMax     = 2;
    static constexpr float c_fFrmTargetDef = 300, c_fFrmTargetMinus = 180, c_fFrmTargetStop = 180;

    static constexpr float c_fFrm_SuccessCamera = 30, c_fFrm_LastLook = 84;

    static constexpr vec3 c_vec3ItemPosition{74.04176f, 50, -10}, c_vec3ToolPosition_nabe{74.04176f, 4.3f, 0};

    static constexpr float c_fPosY_IngredName = -75;    // above the buttons

    static constexpr SE c_seSurprised = SE::SE_CF1_MG536_BURUBURU;
    static constexpr SE c_seKogeru    = SE::SE_HANABI_BAKUHATSU;

    float c_fHeatMin      = 180;    // the least that is wanted. From a cooler start it first rises there
    float c_fFrm_KogeWait = 240;    // burnt food smokes

    // Given by the scene.
    MOVE_CAMERA_PARA     c_Camera_Cmp;       // for the last look
    List<Template<>>     m_resPfbIngreds;    // one for each variant
    Ref<MG_Meter>        m_cmpLinkedMeterClear, m_cmpLinkedMeterTemperature;
    Ref<eff_PT_AreaKira> m_cmpLinkedAreaKira;

    enum : int {
        c_iProc_PreEntryIngred   = 0,
        c_iProc_WaitInput        = 4,
        c_iProc_SuccessWait      = 6,
        c_iProc_SuccessDirection = 7,
        c_iProc_FailStart        = 8,
        c_iProc_FailDirection    = 9,
    };

    MG113_Main();

    void InitSet() override;
    void JustStart() override;
    void ResultSet() override;

    float                   GetHeat() const { return m_fHeat; }
    float                   GetTarget() const { return m_fTarget; }
    float                   GetDone() const { return m_fOkCount / c_fNumOk; }
    Ref<task_KitchenSwitch> GetSwitch() const { return m_cmpKitchenSwitch2D; }

private:
    float GetExcess() const;    // of heat; at 1 it boils over

    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;
    void showDebugValues() const override;

    void ProcWaitInput();
    void CheckHeatPower();
    void ChangeTarget();
    void pickDrift();
    void ChangeHeat();
    void CheckMeter();
    void showHeat();
    void succeed();
    void calmDown();
    void boilOver();
    void clearStage();

    Ref<MG113_Ingred>       m_cmpIngred;
    Ref<task_KitchenSwitch> m_cmpKitchenSwitch2D;

    int   m_iHeatPower = 1;    // 0 to 4
    float m_fHeat = c_fHeatStep, m_fTarget = c_fHeatStep;
    float m_fDiff_bk     = 0;    // of the frame before
    int   m_iTargetPlus  = 0;
    float m_fTargetFrame = 0, m_fTargetCount = 0;
    int   m_iSameCount = 0;
    float m_fOkCount   = 0;
    float m_fCounter   = 0;
    bool  m_bFailure   = false;
};
