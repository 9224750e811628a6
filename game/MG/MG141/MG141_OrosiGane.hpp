// Rub a food to and fro over the grater until the bowl is full. Who rubs too hastily sends it flying, and has to drag it back.
#pragma once
#include "game/MG/frames/MG_MoveMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG141_OrosiGane_FallIngred;
class MG141_OrosiGane_Ingred;
class MG141_OrosiGane_Tool;
class MG_Meter;
class eff_PT_LightEx;
class task_IngredIn;
class task_ModelRecovery;
class task_ModelWarning;
class task_ToolIn;

enum class MOVE_OROSI_GANE_ {
    SET_INIT,
    START_TOOL_IN,
    START_INGRED_IN = 3,
    TOUCH_COMMAND,
    MOVE_COMMAND,
    INGRED_FALL_END_WAIT,
    END_WAIT,
    NONE,
    NG_RECOVERY,
};

class MG141_OrosiGane : public MG_MoveMain {
public:
    // Amounts. Times are 60ths of a second.
    static constexpr int   INGRED_IN_MAX           = 70;    // portions to grate
    static constexpr float ANIM_IN_COMMAND_CNT_MAX = 10;    // the way over the grater that makes one
    static constexpr int   INGRED_ANIM_MAX         = 20;    // in the air at once
    static constexpr float BOWL_INGRED_FADE_CNT    = 10;
    static constexpr float END_WAIT_CNT            = 60;

    static constexpr float P_Y_FALL_START   = 40;      // the food drops from this height
    static constexpr float DIV_Y_FALL_START = -1;      // a portion, from under the grater
    static constexpr float BOWL_EDGE_X      = 5;       // ... and no farther from the bowl's middle
    static constexpr float INGRED_SIZE_MIN  = 0.5f;    // what is left of a food without an animation

    // Haste.
    static constexpr float FAST_RESET_CNT             = 25;    // so long without one, and all are forgiven
    static constexpr int   FAST_NG_ANIM_START_NUM     = 3;     // from so many on the food trembles,
    static constexpr int   FAST_NG_NUM                = 10;    // at so many it flies off
    static constexpr float FAST_NG_EFFECT_DIV_MAX_CNT = 10;    // between two tremblings, at first
    static constexpr float FAST_NG_EFFECT_DIV_MIN_CNT = 2;     // ... and at last
    static constexpr float BURU_SIZE                  = 1.5f;
    static constexpr float WAVE_DIV                   = 1;    // how far the grater shakes, at first
    static constexpr float WAVE_NG_DIV                = 2;    // ... and at last

    // Given by the scene.
    List<MOVE_CAMERA_PARA> MG141_CameraTbl = {{121.77f, {0, 5, -9.3f}, {318.6f, 0, 0}}, {98, {0, 1.4f, -9.3f}, {318.6f, 0, 0}}};
    List<MOVE_CAMERA_PARA> MG141_EndCameraTbl;    // on what has been grated

    float FAST_NG_CNT     = 8;      // a portion that comes sooner is hasty; 60ths of a second
    float P_X_NG_OUT_SET  = -15;    // where a food lands that flies off
    float DIV_2D_BURUBURU = 0;      // pixels from the food to each trembling wave
    vec3  GUSHA_POS_OFS{0}, p_BuruPosDiv{0};
    bool  p_HoldFlag = false;    // a finger that rests on the food when it is ready need not be lifted

    Ref<Object>         p_Parent3D, p_Parent2D;
    Ref<Object>         p_BowlObj, p_OKPosObj;
    Ref<Object>         p_StartBowlPosObj;    // the kitchen's food flies here
    Ref<MG_Meter>       p_MeterTask;
    Ref<eff_PT_LightEx> p_LineKiraTask;
    Template<>          p_BuruBuruData, p_GushaData, p_RecoveryEffect;

    void created() override;
    void Load() override;
    void InitSet() override;
    void JustStart() override;
    void ResultSet() override;

private:
    using enum MOVE_OROSI_GANE_;

    float timeLimit() const override;

    Routine     setTable();                // SET_INIT
    bool        playOpening() override;    // START_TOOL_IN to START_INGRED_IN
    void        dropFood();
    Ref<Object> makeFood() const;

    void MainFunc_Main() override;
    void countHaste();
    void takeIfTouched(bool isTouched);    // TOUCH_COMMAND
    void takeIfHeld();                     // ... when that begins
    void followFinger();                   // MOVE_COMMAND
    void waitForPortions();                // INGRED_FALL_END_WAIT
    void waitForRecovery();                // NG_RECOVERY

    bool isWaitingForPlayer() const override;
    void endByTime() override;

    void rubTo(vec3 place);
    void grate(vec3 way);
    void dropPortion(vec3 place);
    void squirt();
    void IngredDataListFunc();    // collects the portions that have landed
    void SetMainCommandCnt();     // counts one
    void SetChangeIngredModelAnim(Ref<Object> in_IngredObj) const;

    void judgeHaste();
    void SetBuruburu();
    void shakeGrater(vec3 way);
    void flyOff();

    MOVE_OROSI_GANE_ s_MoveFlag = SET_INIT;

    int                              s_VariantNo = 0;
    Template<MG141_OrosiGane_Ingred> s_IngredData;
    Template<>                       s_SibukiData;

    Ref<Object>                 s_ToolObj, s_IngredObj;
    Ref<Object>                 s_ReturnPointObj;    // shows where a food that flew off belongs
    Ref<MG141_OrosiGane_Tool>   s_ToolTask;
    Ref<MG141_OrosiGane_Ingred> s_BowlIngredTask;

    List<Ref<MG141_OrosiGane_FallIngred>> s_IngredAnimTask;    // in the air

    int   s_AnimSetNum       = 0;    // portions grated
    int   s_AnimEndNum       = 0;    // ... and arrived
    float s_AnimInCommandCnt = 0;    // the way that has made no portion yet
    vec3  s_PrePos{0}, s_Pre2DPos{0};

    int   s_FastNGNum      = 0;    // hasty portions in a row
    float s_FastCommandCnt = 0;    // since the last portion, or the touch
    float s_ResetCnt       = 0;    // since the last hasty one
    float s_BuruEffectCnt  = 0;    // until the food may tremble again

    Ref<task_ToolIn>        s_ToolInTask;
    Ref<task_IngredIn>      s_IngredInTask;
    Ref<task_ModelWarning>  s_WaveTask;
    Ref<task_ModelRecovery> s_RescveryTask;
};
