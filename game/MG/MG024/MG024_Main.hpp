// Pour into the running blender, but only while it turns gently: otherwise all of it flies at the screen.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/MG024/MG024_Tbl.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/model/ktModel_Camera.hpp"
#include <array>

class MG024_Hand;
class MG024_Ingred;
class MG_Line;
class MG_Meter;
class MG_RecoveryWipe;
class ktTouchCheck_Line;
class tool_blender_00;

class MG024_Main : public MG_StepTable {
public:
    enum : int {
        c_iProc_PreEntryIngred         = 0,
        c_iProc_PreWaitIngredIn        = 1,
        c_iProc_WaitPushSwitch         = 2,
        c_iProc_WaitRollMax            = 3,
        c_iProc_WaitHandIn             = 4,
        c_iProc_RandomRoll             = 5,
        c_iProc_WaitArrivePourPosition = 6,
        c_iProc_SuccessIn              = 7,
        c_iProc_SuccessWaitEnd         = 8,
        c_iProc_FailureWaitEnd         = 10,
        c_iProc_WaitHandReturn         = 11,
        c_iProc_CompDirection          = 12,
    };

    static constexpr int   c_iDifficultyMax = 3;      // paces; each good pour is followed by a quicker one
    static constexpr float c_fRotInputLine  = 180;    // the stroke that pours

    // In 60ths of a second.
    float       c_fPreChangeTime  = 60;    // from power to power, after the switch
    float       c_fEffectWaitTime = 72;
    float       c_fClearDelayTime = 30;               // the last look at what was made
    List<float> s_fDifficultyTimeTbl{120, 90, 60};    // from power to power, for each pace

    MOVE_CAMERA_PARA m_clsCamera_End{140, {0, 16, 0}, {330, 0, 0}};

    // Given by the scene.
    Ref<MG024_Hand> m_cmpLinkedHand;
    Ref<MG_Line>    m_cmpLinkedYaji, m_cmpLinkedYaji_Push;
    Ref<MG_Meter>   m_cmpLinkedMeter;
    Ref<Object>     m_objTool;

    MG024_Main() : MG_StepTable({.highestVariant = MG024_Tbl::LAST_VARIANT}) {}

    void InitSet() override;
    void JustStart() override;
    void ResultSet() override;

    int  power() const { return m_iNowRollSpd; }
    bool isGentle() const { return m_iNowRollSpd == GENTLE; }

private:
    static constexpr int GENTLE = 1;

    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;

    void ProcWaitPushSwitch();
    void ProcWaitRollMax();
    void ProcWaitHandIn();
    void ProcRandomRoll();
    void ProcWaitArrivePourPosition();
    void ProcSuccessIn();
    void ProcSuccessWaitEnd();
    void ProcFailureWaitEnd();

    void setPower(int power);
    void changePower();
    void showMoment();
    void bringNext();
    void splash();
    void serve();

    static void showName();

    const MG024_Tbl* m_clsTbl = nullptr;

    Template<>       m_resIngred;
    List<Template<>> m_resInIngreds, m_resBicha;

    std::array<int, 3> m_iRollTbl{1, 2, 3};    // the powers to come, each of them once
    int                m_iRollTblNum = 0, m_iNowRollSpd = 0;
    float              m_fCounter = 0;

    Ref<MG024_Ingred>      m_cmpIngred;
    Ref<tool_blender_00>   m_cmpTool;
    Ref<ktTouchCheck_Line> m_cmpInput_Line;
    Ref<MG_RecoveryWipe>   m_cmpBicha;
};
