// Mash boiled sweet potatoes with the fist: three blows for each slice. Whoever hits the bare tray makes all of them leap.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/frames/MG_StepTable.hpp"

class MG007_Ingred;
class MG007_Locator;
class MG007_MashHand;
class MG_Line;
class eff_PT_MGNormalSmoke;

class MG007_Main : public MG_StepTable {
public:
    // Places, and 60ths of a second.
    static constexpr float c_fTimeLimit = 600;

    static constexpr vec3 c_vec3Pos_Tool{0}, c_vec3Pos_Locator{0, 0.2f, 0}, c_vec3Pos_NormalSmoke{0};
    static constexpr vec3 c_vec3ItemPosition{0}, c_vec3ItemRotation{0}, c_vec3ItemScale{1};

    static constexpr float c_fPosY_MashHandInit = 4, c_fFrm_MashHandMove = 9;
    static constexpr float c_fLen_Warning = 0.2f, c_fFrm_Warning = 15, c_fNum_Warning = 2;    // the tray shakes

    static constexpr float c_fWidth_EfCompDirection = 300, c_fHeight_EfCompDirection = 200;    // on the screen
    static constexpr vec3  c_vec3Adjust_EfCompDirection{0, 50, 0};
    static constexpr float c_fFrm_CompDirection = 90;

    static constexpr float c_fLen_CameraComp = 72, c_fFrm_CameraComp = 30;    // nearer to the heap
    static constexpr vec3  c_vec3Pos_CameraComp{0, 5.5f, 0}, c_vec3Rot_CameraComp{334, 0, 0};

    // Given by the scene.
    List<Template<MG007_Ingred>> m_resIngreds;    // in turns
    Template<MG007_Locator>      m_resLocator;
    Template<MG007_MashHand>     m_resMashHand;
    Ref<Object>                  m_objTpCollider;    // where a tap can land

    enum : int { c_iProc_PreStart = 0, c_iProc_Wait = 10, c_iProc_PreCompDirection = 80, c_iProc_CompDirection = 81 };

    MG007_Main() : MG_StepTable({.timeLimit = c_fTimeLimit}) {}

    void InitSet() override;
    void JustStart() override;
    void ResultSet() override;

    Ref<MG007_Locator> GetLocator() const { return m_cmpLocator; }

private:
    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;

    void checkLevel();
    void checkEnd();
    void checkTap();
    void shakeTray();
    void ProcPreCompDirection();

    Template<> m_resTool, m_resEfPowder, m_resEfSmoke13, m_resMGNormalSmoke, m_resPtKira, m_resEffectTouch;

    Ref<Object>               m_objTool;
    Ref<MG007_Locator>        m_cmpLocator;
    Ref<eff_PT_MGNormalSmoke> m_cmpMGNormalSmoke;
    Ref<MG_Line>              m_cmpLinkedMGLine;

    float m_fCounter         = 0;
    int   m_iNowMashLevelAll = 0;    // when last looked at
};
