// Stir the pot: the flame changes as it likes, and the stirring keeps the heat where the food cooks well. Now and then something more is
// tipped in with a flick.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/model/ktModel_Camera.hpp"
#include <array>

class MG020_Ingred;
class MG_InIngredAnim;
class MG_Line;
class MG_Meter;
class MG_PotSpoon;
class eff_PT_AreaKira;
class ktMoveCamera;
class ktTouchCheck_Line;
class ktTouchCheck_Roll;
struct MG020_Row;

class MG020_Main : public MG_StepTable {
public:
    // The heat runs from 0 to 100. Frames are 60ths of a second, and all rates count for one of them.
    static constexpr float c_fParameterKogeMax     = 100;
    static constexpr float c_fParameterKogeDef     = c_fParameterKogeMax / 2;             // to begin with, and after each ingredient
    static constexpr float c_fParameterKogeSafeMin = 35, c_fParameterKogeSafeMax = 65;    // cooks at half the rate
    static constexpr float c_fParameterKogeMoreSafeMin = 40, c_fParameterKogeMoreSafeMax = 60;    // and here at the full one
    static constexpr float c_fDecreaseKoge         = -3.5f;                                       // for each three quarters of a turn
    static constexpr float c_fAddParameterKore_Put = 0.02f;                                       // while a flick is waited for

    static constexpr float c_fFirePowerChgIntervalMin = 60, c_fFirePowerChgIntervalMax = 300;

    static constexpr float c_fRot_ToolNeutral = 270;     // degrees: on the far side, where it hides nothing
    static constexpr float c_fRotSpeed        = 10;      // in a 60th of a second, on its way there
    static constexpr float c_fLen_Burst       = 2.5f;    // from the middle of the fat bubble to the drops when it bursts
    static constexpr vec3  c_vec3ToolOff{-60, 0, 0};
    static constexpr float c_fHeight_RollToolOut = 50;
    static constexpr float c_fFrm_MeterOut       = 30;

    static constexpr float c_fRot_InIngredput = 225;    // the flick
    static constexpr float c_fFrm_FlamePop = 8, c_fFrm_PreAppGood = 30, c_fFrm_LastLook = 84;

    static constexpr vec3 c_vec3ItemPosition{74.04176f, 60, 0}, c_vec3ToolPosition_pan{74.04176f, 4.3f, 0};

    static constexpr SE c_seMazeru = SE::SE_KYOTSU_BOUL_MAZERU;
    static constexpr SE c_seBubble = SE::SE_KYOTSU_FUKIKOBORERU;
    static constexpr SE c_seZoomIn = SE::SE_JYOUCHU_ZEFA_ARAWARERU;

    // A scene may change these. The lists go by variant.
    float       c_fDifficulty_Easy = 0.75f, c_fDifficulty_Normal = 1, c_fDifficulty_Hard = 1.5f;    // times the rise of the heat
    float       c_fAddSpeed = 0.3f;    // of the food's turning, for each command
    List<float> t_fMgTimeLimit{4680, 4380, 1920, 4680, 4440};
    List<float> c_fParameterClearMax{3600, 3600, 1800, 3600, 3600};    // to cook, with the heat just right
    float       c_fFrmCameraPut = 12, c_fFrmCameraCmpDirection = 30;
    float       c_fFrm_RollToolIn = 60;    // the spoon leaves at the end

    // Given by the scene. Cameras and pours are placed in the world.
    MOVE_CAMERA_PARA c_Camera_Put{105, {74.04176f, 14, 0.5f}, {310, 0, 0}}, c_Camera_Cmp{120, {74.04176f, 7.5f, -4}, {310, 0, 0}};
    vec3             c_vec3_InIngredInit{69.04176f, 16.3f, 0};

    List<Template<>>     m_resPfbIngreds;           // one food for each variant
    Ref<Object>          m_objLinkedTpCollider;     // over the pot: here the finger stirs
    Ref<Object>          m_objLinkedPutCollider;    // here it tips something in; none: on the container
    Ref<MG_Line>         m_cmpLinkedYaji, m_cmpLinkedYaji_InIngred;
    Ref<MG_Meter>        m_cmpLinkedMeterClear, m_cmpLinkedMeterKoge;
    Ref<eff_PT_AreaKira> m_cmpLinkedAreaKira;
    Ref<Object>          m_objLinkedFlame;    // on the screen: the real one burns below the pot

    enum : int {
        c_iProc_PreEntryIngred       = 0,
        c_iProc_PreWaitIngredIn      = 1,
        c_iProc_WaitInIngredFirst    = 6,
        c_iProc_WaitInput            = 10,
        c_iProc_CompletePreDirection = 11,
        c_iProc_CompleteDirection    = 12,
        c_iProc_PreScorchDirection   = 13,
        c_iProc_ScorchDirection      = 14,
        c_iProc_PreAppInIngred       = 20,
        c_iProc_WaitAppInIngred      = 21,
        c_iProc_WaitPutInput         = 22,
        c_iProc_WaitPutDirection     = 23,
        c_iProc_WaitPutDirectionEnd  = 24,
    };

    MG020_Main();

    void InitSet() override;
    void JustStart() override;
    void ResultSet() override;

    float             GetKoge() const { return m_fParameterKoge; }
    float             GetClearMax() const { return c_fParameterClearMax[m_iMgParameter]; }
    float             GetDone() const;    // 0 to 1
    Ref<MG020_Ingred> GetIngred() const { return m_cmpIngred; }

private:
    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;

    void ProcPreEntryIngred();
    void ProcWaitInIngredFirst();
    void ProcPreWaitIngredIn();

    void awaitStirring();
    void ProcInputWait();
    void WatchParameterKoge(float rise);
    void WatchInput();
    void splash(vec3 place, eEFF_SIBUKI_MOVE_PAT way);
    void UpdateFirePower();
    void lightFire(int power);
    void shuffleFirePowers();
    void UpdateScore();
    bool UpdateFailure();
    void UpdateIngredFloat();

    void ProcPreAppInIngred();
    void ProcWaitAppInIngred();
    void ProcWaitPutInput();
    void ProcWaitPutDirection();
    void ProcWaitPutDirectionEnd();

    void ProcCompletePreDirection();
    void ProcPreScorchDirection();

    void                 clearStage();
    bool                 isNextPutDue() const;
    Ref<MG_InIngredAnim> bringNextPut(bool isAlone);

    const MG020_Row* m_pRow = nullptr;
    List<Template<>> m_resInIngreds;
    Template<>       m_resSplash;

    Ref<Object>       m_objRollTool;
    Ref<MG_PotSpoon>  m_cmpSpoon;    // on it
    Ref<MG020_Ingred> m_cmpIngred;

    float m_fParameterClear = 0, m_fParameterKoge = c_fParameterKogeDef;
    int   m_iInIngred         = 0;    // what has gone in
    float m_fDirectionCounter = 0;
    bool  m_bScorch           = false;

    // The flame takes each of its powers once, in a new order each time.
    std::array<int, 5> m_iFirePowerTbl{0, 1, 2, 3, 4};
    int                m_iNowFirePower = 0, m_iFirePowerChgCount = 0;
    float              m_fFirePowerChgCounter = 0, m_fFirePowerChgInterval = c_fFirePowerChgIntervalMax;

    Ref<ktTouchCheck_Roll> m_cmpInput_Roll;
    Ref<ktTouchCheck_Line> m_cmpInput_InIngred;
    Ref<ktMoveCamera>      m_cmpMoveCamera;
    Ref<MG_InIngredAnim>   m_cmpInIngred;
    MOVE_CAMERA_PARA       m_CameraDef;    // while it is stirred
};
