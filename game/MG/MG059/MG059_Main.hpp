// Weighing: tap the food until the scale shows what the board has told, then send the bowl off with a swipe. One tap too many, and all of
// it is thrown away. In two variants each food is poured into one dish.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/MG059/MG059_Tbl.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG059_Ingred_Measure;
class MG059_Ingred_Put;
class MG_Line;
class MG_bd_hakari_01;
class eff_PT_AreaKira;
class ktMoveCamera;
class ktTouchCheck_Line;
class task_ModelCircleJump;
class tool_bowl_00a;
class tool_hakari_00;

class MG059_Main : public MG_StepTable {
public:
    // Amounts; c_fFrm_ ones are 60ths of a second. The measuring bowl comes from the right, and there it goes to be emptied.
    static constexpr vec3  c_vec3PlayPosition_Hakari{-10, 0, 0}, c_vec3PlayPosition_BowlMeasure{-10, 18, 0};
    static constexpr vec3  c_vec3OutPosition_BowlMeasure{-60, 18, 0}, c_vec3OutPosition_Hakari{-75, 0, 0};
    static constexpr vec3  c_vec3Pos_Measured[]{{14, 0, -17}, {14, 0, 0}, {14, 0, 17}};    // without a dish, what is done stays in sight
    static constexpr vec3  c_vec3Apart_Measured{21, 0, 15};                                // in the last picture
    static constexpr float c_fHeight_PourMove = 10, c_fFrm_PourMove = 30, c_fFrm_EscapeMove = 60;

    static constexpr float c_fFrm_CamMove     = 30;
    static constexpr float c_fFrm_WaitAppName = 90;
    static constexpr float c_fFrm_PutIncrease = 30;    // from when the bowl tips until the dish begins to fill

    static constexpr float c_fRot_InputSlide = 180;    // to the left

    float c_fFrm_Hesitate   = 0;     // taps so soon after the last one wanted do no harm
    float c_fFrm_EffectWait = 90;    // what went into the dish, or was too much, is looked at

    // On the screen.
    static constexpr vec3 c_vec3Position_Target{0, -150, -2}, c_vec3Position_MGIcon{330, 105, 0}, c_vec3Position_IngredName{0, 140, 0};

    static constexpr SE c_seOtosu   = SE::SE_KYOTSU_OTOSU_HANNYOU;
    static constexpr SE c_seMove    = SE::SE_KYOTSU_TOBUOTO_HANYOU;
    static constexpr SE c_seArrive  = SE::SE_KYOTSU_CHAKUCHI1;
    static constexpr SE c_seNGmove  = SE::SE_EVENT_CHARA_TOBIDASU;
    static constexpr SE c_seOKTouch = SE::SE_1ST_FINGER_TEST;

    // Given by the scene.
    Ref<MG_Line>         m_cmpLinkedYaji, m_cmpLinkedTouch;    // on the bowl, and on the food's icon
    Ref<eff_PT_AreaKira> m_cmpLinkedCompDirection;
    MOVE_CAMERA_PARA     m_clsCamera_Play;    // on the scale
    MOVE_CAMERA_PARA     m_clsCamera_End;     // on all bowls, which take its place

    enum : int {
        c_iProc_PreEntryIngred         = 0,
        c_iProc_PreWaitIngredIn        = 1,
        c_iProc_PreAppIngredName       = 2,
        c_iProc_PreWaitIngredName      = 3,
        c_iProc_ReadyDispTarget        = 10,
        c_iProc_WaitDispTarget         = 11,
        c_iProc_WaitInputIcon          = 12,
        c_iProc_WaitInputIconAndSlide  = 13,
        c_iProc_MoveToPourPosition     = 20,
        c_iProc_WaitPrePourDirection   = 21,
        c_iProc_WaitPourDirection      = 22,
        c_iProc_WaitEffectDirection    = 23,
        c_iProc_WaitMeasureEnd         = 30,
        c_iProc_WaitFailureDirection   = 31,
        c_iProc_WaitOutDirection       = 32,
        c_iProc_WaitReturnPlayPosition = 41,
        c_iProc_WaitCompDirection      = 51,
        c_iProc_WaitBowlEscape         = 60,
    };

    MG059_Main() : MG_StepTable({.highestVariant = MG059_Tbl::LAST_VARIANT}) {}

    void InitSet() override;

    const MG059IngredInfo& nowIngred() const { return m_clsInfo->m_clsIngreds[m_iClearCount]; }

private:
    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;
    void stopPlay() override;

    void ProcPreEntryIngred();
    void ProcPreAppIngredName();
    void ProcPreWaitIngredName();
    void ProcPreWaitIngredIn();
    void ProcReadyDispTarget();
    void ProcWaitDispTarget();
    void ProcWaitInputIcon();
    void ProcWaitInputIconAndSlide();
    void ProcMoveToPourPosition();
    void ProcWaitPrePourDirection();
    void ProcWaitPourDirection();
    void ProcWaitEffectDirection();
    void ProcWaitMeasureEnd();
    void ProcWaitFailureDirection();
    void ProcWaitOutDirection();
    void ProcWaitReturnPlayPosition();
    void ProcWaitBowlEscape();

    void claimScale();
    void makeBowl(vec3 place);
    void makeMeasure();
    void showTarget();
    void dropPortion();
    void endMeasuring(int step);
    void moveBowl(vec3 place, float frames);
    void sendBowlOff();
    void showDone(const MOVE_CAMERA_PARA& view);
    void bringBowl();

    const MG059UseIngredInfo* m_clsInfo = nullptr;

    List<Template<>> m_resIngred_Measures, m_resIngred_Icons;
    Template<>       m_resTool_Hakari, m_resTool_BowlMeasure, m_resTool_BowlPut, m_resBoard_Target, m_resMGIconBase;

    List<Ref<Object>>         m_objMeasured;    // the bowls beside the scale
    Ref<tool_hakari_00>       m_cmpTool_Hakari;
    Ref<tool_bowl_00a>        m_cmpTool_BowlMeasure;
    Ref<MG059_Ingred_Put>     m_cmpIngred_Put;    // none: the variant has no dish
    Ref<MG059_Ingred_Measure> m_cmpIngred_Measure;
    Ref<MG_bd_hakari_01>      m_cmpBdTarget;
    Ref<ktTouchCheck_Line>    m_cmpInputSlide;
    Ref<task_ModelCircleJump> m_cmpMove;
    Ref<ktMoveCamera>         m_cmpCameraMove;

    int   m_iPreOrder   = -1;    // of the food that was named last
    int   m_iInputCount = 0;     // taps for this measure
    float m_fCounter    = 0;
};
