#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck.hpp"

class ktTouchCheck_Line;
enum class SE;

enum class MOVE_CHARGE_COMMAND { CHECK, GOOD_END_ANIM, NG_END_ANIM, LOW_END_ANIM, END };
enum class CHARGE_COMMAND_END_STATUS { NONE, OK, NG };

// Rubbing up a charge: each stroke one way fills an arrow a little more, and a rest lets it run empty.
// With an over maximum the player has to stop in time, or it bursts.
class task_ChargeCommand : public Component {
public:
    static constexpr float CHARGE_COMMAND_ONE_ANIM_CNT_MAX = ktSysDef::ktCHG_FPS60(40);    // the bob after a stroke
    static constexpr float CHARGE_COMMAND_RESET_CNT        = ktSysDef::ktCHG_FPS60(60);    // the longest rest
    static constexpr float CHARGE_COMMAND_LAST_ANIM_CNT    = ktSysDef::ktCHG_FPS60(20);
    static constexpr float CHARGE_COMMAND_NG_LAST_ANIM_CNT = ktSysDef::ktCHG_FPS60(10);

    // For a screen 640 high.
    static constexpr int CHARGE_COMMAND_LENGTH          = ktTouchCheck::ZEFA_LINE_DIST / 10;
    static constexpr int CHARGE_RETURN_COMMAND_LENGTH   = 1;
    static constexpr int CHARGE_COMMAND_CHECK_WID       = int(ktTouchCheck::CHECK_LINE_COMMAND_WID_DEF / 3);
    static constexpr int CHARGE_COMMAND_CHECK_WID_START = int(ktTouchCheck::CHECK_LINE_COMMAND_WID_DEF * 2);

    static constexpr float DIV_NG_SIZE = 1, DIV_SLIDE_YAJI_X = 0.8f, DIV_Y_BASE_YAJI = -1;
    static constexpr int   CHARGE_COMMAND_OVER_WAVE_NUM = 4;

    // For SetStatusFlag().
    static constexpr int F_CHARGE_COMMAND_STATUS_RESET_SOUND_STOP = 1, F_CHARGE_COMMAND_STATUS_COMMAND_STOP = 2;

    // r: the strokes' direction on the screen. rx tips both arrows about x. CommandOverMax below 1: it cannot burst.
    static Ref<task_ChargeCommand> EntryTask_XRoll(Ref<Camera> in_Camera, Ref<Object> in_PosObj, float r, float rx, int CommandMax,
                                                   Ref<MG_Line> ChargeYajiTask, Ref<MG_Line> SlideYajiTask, int CommandOverMax);
    static Ref<task_ChargeCommand> EntryTask(Ref<Camera> in_Camera, Ref<Object> in_PosObj, float r, int CommandMax, Ref<MG_Line> YajiTask,
                                             Ref<MG_Line> SlideYajiTask, int CommandOverMax);

    void SetMultiNo(MGMULTI_NO_DEF in_MultiNo);
    void SetModelSize(float Size) { SetModelSizeXZ(Size, Size); }
    void SetModelSizeXZ(float SizeX, float SizeZ);
    void SetStartTouchWid(int StartTouchWid);    // how near to the arrows a stroke must begin, when all of a tool shall do
    void SetStatusFlag(int StatusFlag) { s_StatusFlag = StatusFlag; }
    void SetSe(SE in_eSE) { s_SE = in_eSE; }    // heard with each stroke
    void ReleaseTask(bool EndAnimFlag);         // the arrows stay, hidden, under the charged object

    bool                      CheckJustPlay() const { return s_JustPlayFlag; }    // a stroke counted in this frame
    bool                      CheckCheckEnd() const { return s_CommandNum >= s_CommandMax; }
    bool                      CheckAnimEnd() const { return !s_AnimFlag; }
    CHARGE_COMMAND_END_STATUS GetEndStatus() const;
    MOVE_CHARGE_COMMAND       GetStatus() const { return s_MoveFlag; }
    Ref<ktTouchCheck_Line>    GetCheckTask() const { return s_CommandCheckTask; }
    int                       GetCommandNum() const { return s_CommandNum; }
    float                     GetAnimCnt() const { return s_AnimCnt; }
    float                     GetOneAnimCntMax() const { return CHARGE_COMMAND_ONE_ANIM_CNT_MAX; }

    float DIV_ANIM_MOVE() const { return s_SizeZ * 7.5f * s_BaseSize; }
    float DIV_ONE_ANIM_MOVE() const { return s_SizeZ * 2.5f * s_BaseSize; }
    float DIV_X_MOVE_SIZE_DEF() const { return s_SizeX * -0.6f; }
    float DIV_Z_MOVE_SIZE_DEF() const { return s_SizeZ * 0.4f; }
    float DIV_XZ_CHANGE_SIZE_DEF() const { return DIV_Z_MOVE_SIZE_DEF() - DIV_X_MOVE_SIZE_DEF(); }
    float DIV_X_MOVE_SIZE() const { return s_SizeXMove * s_SizeX; }
    float DIV_OVER_X_MOVE_SIZE() const { return s_SizeX * 0.4f; }
    float DIV_Z_MOVE_SIZE() const { return s_SizeZMove * s_SizeZ; }

    task_ChargeCommand();
    void frame() override;

private:
    bool  canBurst() const { return s_CommandOverMax >= 1; }
    bool  isHalted() const;
    float excess() const;
    void  placeArrows();
    void  check();
    void  endOnRequest();
    void  bob();
    void  drain();
    void  waitForReturn();
    void  countStroke(bool hasSettled);
    void  endWith(MOVE_CHARGE_COMMAND animation);
    void  playEnd(float length, float strength, float growth);
    void  moveArrows(vec2 way);
    void  ChangeChargeCommandYaji();

    Ref<Object>            s_pOyaObj, s_pBasePosObj;
    Ref<ktTouchCheck_Line> s_CommandCheckTask;
    Ref<MG_Line>           s_ChargeYajiTask, s_SlideYajiTask;
    int                    s_CommandMax = 1, s_CommandOverMax = 0, s_StatusFlag = 0;
    float                  s_CommandR = 0, s_CommandMoveR = 0;    // the second: half a turn on, as x and z count
    float                  s_SizeX = 1, s_SizeZ = 1, s_SizeXMove = 0, s_SizeZMove = 0, s_BaseSize = 1;
    MGMULTI_NO_DEF         s_MultiNo = MGMULTI_NO_DEF::NONE;
    SE                     s_SE;

    MOVE_CHARGE_COMMAND       s_MoveFlag        = MOVE_CHARGE_COMMAND::CHECK;
    CHARGE_COMMAND_END_STATUS s_EndStatus       = CHARGE_COMMAND_END_STATUS::NONE;
    int                       s_CommandNum      = 0;
    float                     s_CommandResetCnt = 0, s_AnimCnt = 0;
    vec2                      s_Pre_2D{0};
    bool                      s_JustPlayFlag = false, s_AnimFlag = false, s_DrainFlag = false, s_EndReleaseFlag = false;
    bool                      s_ReturnWaitFlag = false;    // the finger has to come back before the next stroke
};
