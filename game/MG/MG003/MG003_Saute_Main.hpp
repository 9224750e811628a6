// Fry and stir: each food goes into the pan or pot when its icon lights up, and is stirred until all are golden at once. Then the bell
// is rung, before anything burns.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class MG003_Saute_Ingred;
class MG003_Saute_Saibashi;
class MG_Icon;
class MG_InIngredAnim;
class MG_Line;
class MG_Meter;
class eff_PT_AreaKira;
class eff_PT_MGNormalSmoke;

class MG003_Saute_Main : public MG_StepTable {
public:
    // Amounts; c_fFrm_ ones are 60ths of a second. Kitchen items, pours and the camera are placed in the world.
    static constexpr float c_fTimeLimit  = 2400;
    static constexpr int   c_iVariantMax = 8;

    static constexpr float c_fIconYCenter = 50, c_fIconHeight = 150, c_fIconYCenterOfsOne = 150;    // of the column, on the screen
    static constexpr float c_fIconBodyScale = 1.1f;
    static constexpr vec2  c_vec2IconTouch{190, 190};    // before its scale: a child's finger is not exact
    static constexpr float c_fIconMeterOffsetY = -60;
    static constexpr float c_fEndIconScale     = 1.35f;

    static constexpr float c_fYajiScale = 1.6f;    // round the food, not on it

    static constexpr float c_fIcomMeterParaDiff = 1.05f;    // the meter's head room

    static constexpr float c_fScorchLimit  = 300;    // without a stir
    static constexpr float c_fEndWaitFrame = 180;
    static constexpr float c_fOilAppFrame = 30, c_fOilDisAppFrame = 300;    // the food takes it up

    static constexpr vec3 c_vec3InitToolPosition_Pan{0, 0, 10}, c_vec3InitToolPosition_nabe{0};
    static constexpr vec3 c_vec3ItemPosition{74.04176f, 65, 0}, c_vec3ToolPosition{74.04176f, 4.3f, 0};

    // Into the pot one looks more steeply than into the pan.
    static constexpr vec3 c_vec3CameraRotation_nabe{291, 0, 0}, c_vec3CameraOfs_nabe{0, 0, 1};

    static constexpr vec3  c_vec3Pos_InIngred{69.04176f, 20, 0};    // salt and pepper
    static constexpr float c_fFrm_PreInIngred = 120, c_fSpd_InIngred = 2;

    static constexpr float c_fFrm_AppNameInterval = 120;
    static constexpr int   c_iNameAppMax          = 3;

    static constexpr float c_fLastDistance = 88, c_fFrm_LastLook = 80, c_fFrm_LastCameraMove = 24;
    static constexpr float c_fLastToss = 26;

    static constexpr SE c_seButtonTouch       = SE::SE_1ST_FINGER_TEST;
    static constexpr SE c_seButtonTouchTiming = SE::MGCOM_KIRAKIRA;
    static constexpr SE c_seButtonSwitchEnd   = SE::SE_KYOTSU_RANGE_SWITCH;
    static constexpr SE m_seYakuLoop          = SE::SE_KYOTSU_YAKU_LOOP_CHU;
    static constexpr SE m_seYakuInto          = SE::SE_KYOTSU_YAKU_ONESHOT_KYOU;

    // Given by the scene.
    float                     c_fIconX = 0, c_fIconScale = 0.6f;
    int                       c_iIconMeterMode = 0;    // how a meter nears its target: an approach mode of MG_Meter
    Template<>                m_resIngredMain;         // with an MG003_Saute_Ingred
    Template<>                m_resIcon, m_resIconEnd;
    Ref<MG003_Saute_Saibashi> m_cmpLinkedSaibashi;
    Ref<MG_Line>              m_cmpLinkedYaji;      // stir
    Ref<MG_Line>              m_cmpLinkedTouch;     // ring the bell
    Ref<MG_Line>              m_cmpLinkedTouchQ;    // put the next food in
    Ref<eff_PT_MGNormalSmoke> m_cmpPtSmoke;
    Ref<eff_PT_AreaKira>      m_cmpLinkedAreaKira;
    List<Ref<MG_Meter>>       m_cmpLinkedMeters;    // one for each food
    Ref<Object>               m_objAnchor;          // icons and meters hang here

    enum : int {
        c_iProc_Play     = 4,
        c_iProc_EndWait  = 5,     // burnt
        c_iProc_LastLook = 50,    // done
    };

    MG003_Saute_Main() : MG_StepTable({.timeLimit = c_fTimeLimit, .highestVariant = c_iVariantMax}) {}

    void InitSet() override;
    void JustStart() override;
    void ResultSet() override;

    // By slot, for whoever plays it.
    int                     GetUseIngredNum() const;
    Ref<MG_Icon>            GetIcon(int slot) const { return m_Slots[slot].icon; }
    Ref<MG003_Saute_Ingred> GetIngred(int slot) const { return m_Slots[slot].ingred; }
    bool                    IsWaitingForTap(int slot) const;    // its icon has lit up
    Ref<MG_Icon>            GetEndIcon() const { return m_cmpEndIcon; }
    bool                    IsAllInBlue() const;

private:
    struct Slot {
        Template<>              model, picture;
        Ref<MG_Icon>            icon;
        Ref<MG_Meter>           meter;
        Ref<MG003_Saute_Ingred> ingred;
        float                   enableFrame = 0;    // after the first food
    };

    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;

    void makeEndIcon();
    void CreateIngredIcon(int slot, float y);

    void play();
    void CheckSautePoint();
    void CheckIntoIngredIcon();
    void addIngred(int slot);
    void showNames();
    void CheckIntoIngredIconEnable();
    void CheckScorchIngred();
    void CheckEndIconExpand();
    void CheckSmokeChanger();
    void CheckIntoInIngred();
    void pointAtNextIcon();

    bool isAllIn() const;
    void ringBell();
    void clearScreen();

    Template<>       m_resUseTool;
    List<Template<>> m_resInIngreds;

    Ref<Object>          m_objPan;
    Ref<Component>       m_cmpOil;    // the film in it, which breathes
    List<Slot>           m_Slots;
    Ref<MG_Icon>         m_cmpEndIcon;
    Ref<MG_InIngredAnim> m_cmpInIngred;

    int   m_iIntoNum = 0, m_iIntoInIngred = 0, m_iNameApp = 0, m_iPointedAt = -1;
    float m_fIntoTimer = 0, m_fWaitCounter = 0, m_fInIngredWaitCounter = 0;
    bool  m_bEndIconExpand = false, m_bSmokeChanged = false;
};
