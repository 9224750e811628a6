// Pancakes: fry each side until its gauge is in the blue, toss with a stroke upwards, and send the plate to catch it on its way down.
// What is not done yet hops back into the pan; what fries too long is burnt. The fried egg has only one side, and does not turn over.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG090_Catch;
class MG090_Ingred;
class MG_InIngredAnim;
class MG_Line;
class MG_Meter;
class eff_PT_MGNormalSmoke;
class ktTouchCheck_Line;
class task_ModelCircleJump;
class task_PanShake_Weak;
class tool_frypan_00_00;

// How brown a side is on one rank: yellow, blue and yellow again. At the end it is burnt.
struct MG090_Burn {
    float yellow, blue, blueEnd, yellowEnd;
};

class MG090_Main : public MG_StepTable {
public:
    // c_fFrm_ ones are 60ths of a second. The items, and what pours, are placed in the world.
    static constexpr int c_iClearCountMax = 3;
    List<float>          c_fTimeTbl{4260, 2300};    // for each variant

    static constexpr vec3 c_vec3ItemPosition{74.04176f, 50, 0}, c_vec3ToolPosition{74.04176f, 5.3f, 0};    // the first above the picture
    static constexpr vec3 c_vec3InIngredPosition_Pour{64.04176f, 14.3f, 0};

    static constexpr float c_fRot_InputLine  = 90;    // upwards
    static constexpr float c_fFrm_JumpDelay  = 12;    // from the stroke to the toss
    static constexpr float c_fFrm_WaitEffect = 90;

    // How brown a side is: so much more in each 60th of a second in the pan.
    static constexpr float c_fNum_AddCount      = 1.6f;
    float                  c_fBurnCntMeterLimit = 1320;
    List<MG090_Burn>       c_clsBurns{{480, 630, 1050, 1140}, {600, 750, 1050, 1140}, {600, 750, 930, 960}};    // on each rank

    static constexpr SE c_seYakuLoop_Chu = SE::SE_KYOTSU_YAKU_LOOP_CHU;
    static constexpr SE c_seKogeru       = SE::SE_HANABI_BAKUHATSU;

    // Given by the scene.
    Ref<MG_Line>              m_cmpLinkedYaji, m_cmpLinkedTouch;    // on the pan, and on the plate's icon
    Ref<tool_frypan_00_00>    m_cmpLinkedTool;
    Ref<MG090_Catch>          m_cmpLinkedCatchTool;
    Ref<Object>               m_objLinkedTpChecker;    // where the stroke may begin
    List<Ref<MG_Meter>>       m_cmpLinkedMeters;       // of each side, first the one that is fried first
    Ref<eff_PT_MGNormalSmoke> m_cmpLinkedMGSmoke;
    MOVE_CAMERA_PARA          m_clsCamera_End;    // on what lies on the plate

    enum : int {
        c_iProc_PreEntryIngred            = 0,
        c_iProc_PreWaitIngredIn           = 3,
        c_iProc_WaitInput                 = 10,
        c_iProc_PreIngredJumping          = 20,
        c_iProc_IngredJumping             = 21,
        c_iProc_SuccessWaitDirection      = 31,
        c_iProc_FailAwayWaitDirection     = 41,
        c_iProc_FailNoBurnWaitDirection   = 51,
        c_iProc_FailNoBurnWaitCatchEscape = 52,
        c_iProc_ResetWaitCatchEscape      = 90,
        c_iProc_ResetWaitIngredAndCatch   = 95,
        c_iProc_ScorchWaitDirection       = 101,
        c_iProc_ScorchWaitReset           = 102,
    };

    MG090_Main() : MG_StepTable({.highestVariant = 1, .quota = c_iClearCountMax}) {}

    void InitSet() override;
    void JustStart() override { awaitToss(); }

    bool IsSideBurnOk() const;    // the one in the pan is brown enough
    bool IsBurnOk() const;        // each is

private:
    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;
    void showDebugValues() const override;

    void ProcPreEntryIngred();
    void ProcWaitInput();
    void ProcPreIngredJumping();
    void ProcIngredJumping();
    void ProcSuccessWaitDirection();
    void ProcFailAwayWaitDirection();
    void ProcFailNoBurnWaitDirection();
    void ProcFailNoBurnWaitCatchEscape();
    void ProcResetWaitCatchEscape();
    void ProcResetWaitIngredAndCatch();
    void ProcScorchWaitDirection();
    void ProcScorchWaitReset();

    bool isEgg() const { return m_iMgParameter == 1; }

    void makeIngred();
    void bringIngred();
    void replaceIngred();
    void bringNext();
    bool hasPoured();
    bool hasIngredArrived();

    void awaitToss();
    void fry();
    void scorch();
    void watchPlate();

    Template<> m_resIngred, m_resInIngred;

    MG090_Burn  m_clsBurn;
    List<float> m_fBurnCounts;    // of each side, as the gauges

    Ref<MG090_Ingred>         m_cmpIngred;
    Ref<MG_InIngredAnim>      m_cmpInIngred;    // batter runs out of its bowl ...
    Ref<Object>               m_objInIngred;    // ... and an egg falls in
    Ref<ktTouchCheck_Line>    m_cmpInput_Line;
    Ref<task_PanShake_Weak>   m_cmpShakeWeak;
    Ref<task_ModelCircleJump> m_cmpMove;
    float                     m_fCounter = 0;
};
