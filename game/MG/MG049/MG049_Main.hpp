// Shake the pan, season what is in it, and toss it on cue. Whoever leaves it alone burns it.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG049_Ingred;
class MG_InIngredAnim;
class MG_Line;
class MG_Meter;
class eff_PT_AreaKira;
class eff_PT_MGNormalSmoke;
class ktTouchCheck_Line;
class task_TouchShakeLoop;

class MG049_Main : public MG_RoutineMain {
public:
    static constexpr int c_iSauteMax                  = 100;
    static constexpr int c_iContinousCount_ModeChange = 10;    // shakes in a row, until something new comes. Only these count
    static constexpr int c_iAddSauteCount_Normal = 1, c_iAddSauteCount_Jump = 10;
    static constexpr int s_iChangeSauteTbl[] = {50, 100};    // from these on the food is half done, and done

    static constexpr float c_fRot_InputLine = 90, c_fRot_InIngredInput = 225;    // degrees

    // In 60ths of a second.
    static constexpr float c_fFrm_JumpCallBack = 36;    // from the stroke until the food leaves the pan
    static constexpr float c_fFrm_ModeChange = 60, c_fFrm_ModeChangeReturn = 12;
    static constexpr float c_fFrm_AppInIngredAfter = 30, c_fFrm_InIngredAfter = 120;
    static constexpr float c_fFrm_AppOil = 30;

    static constexpr vec3 c_vec3ItemPosition{74.04176f, 50, 0}, c_vec3ToolPosition{74.04176f, 4.3f, 0};

    // A template may change these.
    float c_fScorchTimeLimit     = 300;    // without a shake
    float c_fJumpInputLimitFirst = 120;    // for the first toss of a run
    float c_fJumpInputLimit      = 24;     // ... and for each later one

    // What one sees in each variant, and in its tosses.
    List<MOVE_CAMERA_PARA> s_clsCameraNormalInfos{
        {120, {74.04176f, 12, 0}, {325, 0, 0}}, {120, {74.04176f, 9, 0}, {325, 0, 0}}, {120, {74.04176f, 9, 0}, {325, 0, 0}}};
    List<MOVE_CAMERA_PARA> s_clsCameraJumpInfos{
        {120, {74.04176f, 11, 0}, {340, 0, 0}}, {120, {74.04176f, 8, 0}, {340, 0, 0}}, {120, {74.04176f, 8, 0}, {340, 0, 0}}};

    // The camera flies up with what is tossed, to look down on it from there.
    float c_fJumpCamera_Back    = 10;    // towards the player,
    float c_fJumpCamera_Farther = 0;     // ... and farther away, by this share of its distance
    float c_fJumpCamera_Early   = 1;     // 1: it turns evenly with the height, above 1 mostly at the beginning

    // Given by the template.
    List<Template<>>          m_resPfbIngreds;    // one for each variant
    Ref<MG_Line>              m_cmpLinkedYajiInIngred, m_cmpLinkedYajiShakeLoop, m_cmpLinkedYajiTmg00, m_cmpLinkedYajiTmg01;
    Ref<eff_PT_MGNormalSmoke> m_cmpLinkedSmoke;
    Ref<eff_PT_AreaKira>      m_cmpLinkedAreaKira;

    MG049_Main() { p_TimeLimit = 2560; }

    void Load() override;
    void InitSet() override;
    void ResultSet() override;

    enum class Wish { NOTHING, SHAKE, POUR, TOSS };
    Wish        GetWish() const;    // what the player is to do now
    Ref<Object> GetFood() const;
    Ref<Object> GetInIngred() const;
    int         GetSauteCount() const { return m_iSauteCount; }

private:
    void    setUpStart() override;
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer() && !m_bRolling; }
    void    stopPlay() override;

    Routine shaking();
    Routine watchScorch();

    Routine shakeRun();
    Routine addIngreds();
    Routine addIngred(int no);
    Routine tossRun();
    Routine toss();
    Routine followFood();
    Routine complete();
    Routine burn();

    Routine leave(Ref<MG_InIngredAnim> container);
    Routine showAfter(Template<> sauce);

    bool isShaken(Ref<task_TouchShakeLoop> hand);

    void waitForStroke(Ref<Object> model, float direction, bool isNew);
    bool isStrokeDone() const;
    void endStroke();
    void addSaute(int count);
    void hideGuides();

    const MOVE_CAMERA_PARA& normalView() const { return s_clsCameraNormalInfos.at(m_iMgParameter); }
    const MOVE_CAMERA_PARA& jumpView() const { return s_clsCameraJumpInfos.at(m_iMgParameter); }

    int                    m_iMgParameter = 0;
    Template<>             m_resUseTool;
    List<Template<>>       m_resInIngreds;
    Ref<Object>            m_objTool;
    Ref<MG049_Ingred>      m_cmpIngred;
    Ref<MG_InIngredAnim>   m_cmpInIngred;
    Ref<MG_Meter>          m_cmpLinkedMeter;
    Ref<ktTouchCheck_Line> m_cmpInput_Line;

    Running m_shaking, m_watching;
    Wish    m_eWish           = Wish::NOTHING;
    int     m_iSauteCount     = 0;
    int     m_iContinousCount = 0;
    int     m_iJumpCount      = 0;    // in this run
    int     m_iInIngredCount  = 0;
    float   m_fNoInputTime    = 0;
    bool    m_bRolling = false, m_bTossing = false, m_bScorch = false;
    bool    m_bIntoAf = false;    // this touch began on what is poured
};
