// Circling round a point or a model: a command for each three quarters of a turn, for as long as the finger goes on.
#pragma once
#include "engine/Component.hpp"
#include "game/input/ktTouchCheck_Base.hpp"

enum class ROLL_MOVE_FLAG_ {
    ROLL_MOVE_FLAG_NO_TOUCH,
    ROLL_MOVE_FLAG_JUST_TOUCH,
    ROLL_MOVE_FLAG_TOUCH_MOVE,
    ROLL_MOVE_FLAG_JUST_RELEASE,
    ROLL_MOVE_FLAG_COMMAND,    // for one frame
};
NAMED_ENUM(ROLL_CHECK_MUKI_, ROLL_CHECK_MUKI_STOP, ROLL_CHECK_MUKI_R, ROLL_CHECK_MUKI_L)    // R: clockwise

// The names tell their families themselves.
using enum ROLL_MOVE_FLAG_;
using enum ROLL_CHECK_MUKI_;

class ktTouchCheck_Roll : public ktTouchCheck_Base {
public:
    static constexpr float CENTER_NOT_TOUCH_LEN = 4;    // so near to the centre, a finger has no direction

    // x and y: touch pixels. CheckR: how far from the centre it may begin, for a screen 640 high; without it, on the model.
    // CheckStartAngle and its Div: in which directions from the centre; below 0: in all. TouchAfterLengthCheck: it must stay within.
    // A finger that is down already counts, whatever FirstJustTouchCheck says.
    static Ref<ktTouchCheck_Roll> SetTask(Ref<Object> in_AddGameObj, float x, float y, float CheckR, bool FirstJustTouchCheck);
    static Ref<ktTouchCheck_Roll> SetTask(Ref<Object> in_AddGameObj, float x, float y, float CheckR, float CheckStartAngle,
                                          float CheckStartAngleDiv, bool FirstJustTouchCheck, bool TouchAfterLengthCheck);
    static Ref<ktTouchCheck_Roll> SetTask_Model(Ref<Object> in_AddGameObj, Ref<Object> in_TouchObj, bool FirstJustTouchCheck);
    static Ref<ktTouchCheck_Roll> SetTask_Model(Ref<Object> in_AddGameObj, Ref<Object> in_TouchObj, float CheckR, bool FirstJustTouchCheck);
    static Ref<ktTouchCheck_Roll> SetTask_Model(Ref<Object> in_AddGameObj, Ref<Object> in_TouchObj, float CheckR, float CheckStartAngle,
                                                float CheckStartAngleDiv, bool FirstJustTouchCheck, bool TouchAfterLengthCheck);
    static Ref<ktTouchCheck_Roll> SetTask_Base(Ref<Object> in_AddGameObj, Ref<Object> in_TouchObj, float x, float y, float CheckR,
                                               float CheckStartAngle, float CheckStartAngleDiv, bool FirstJustTouchCheck,
                                               bool TouchAfterLengthCheck);

    // Place an arrow round the centre. The _Object forms make it first.
    void ktSetRollCommandYaji(MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask);
    void ktSetRollCommandYaji(Ref<MG_Line> YajiTask);
    void ktSetRollCommandYaji_Object(Ref<Object> in_YajiParentObj, Template<> in_YajiPrefab);
    void ktSetRollCommandYaji_Object(Template<> in_YajiPrefab) { ktSetRollCommandYaji_Object(object, in_YajiPrefab); }

    void SetTouchAfterLengthCheckFlag(bool on) { s_TouchAfterLengthCheck = on; }
    void SetOneCommandStopFlag(bool on) { s_OneCommandStopFlag = on; }    // holds the first command until this is cleared
    void ktSetRollCheckStartAngle(float CheckStartAngle) { s_CheckStartAngle = CheckStartAngle; }
    void ktSetRollCheckMoveAngle(float in_CheckMoveAngle);                                 // the turn for a command; at most 359
    void ktSetRollCommandRecordFlag(bool Records_Flag) { s_RecordFlag = Records_Flag; }    // the next touch goes on with the turn so far
    void ktSetRollCommands_LockAngle(ROLL_CHECK_MUKI_ Angle) { s_LockAngle = Angle; }      // only this way round counts

    ROLL_MOVE_FLAG_  kt_CheckRollCommandStatus() const { return ROLL_MOVE_FLAG_(s_MoveFlag); }
    bool             kt_CheckRollCommand(ROLL_CHECK_MUKI_ CheckMuki = ROLL_CHECK_MUKI_STOP) const;
    bool             kt_CheckRollCommandTouch() const { return s_TouchFlag; }
    bool             kt_CheckRollCommandStart() const { return s_MoveStartFlag; }
    ROLL_CHECK_MUKI_ kt_CheckRollAngle() const { return s_Muki; }
    float            GetCommandAllRot() const { return s_CommandAllRot; }    // since the last command; clockwise: below 0
    void             ktGetRollCommandTaskCenter(float, float) const {}

    // Type 0: the turn since the last command, clockwise. Type 1: the finger's direction from the centre.
    float ktGetRollCommandPicAngle(int AngleType) const { return picAngle(AngleType, s_PreTouchPoint); }
    float ktGetRollCommandPicAngle_LengthCheck(int AngleType) const { return picAngle(AngleType, s_LastInLengthPoint); }

    void ktStopRollCommandTask() { s_StopFlag = true; }    // its answer stays as it is
    void ktRestartRollCommandTask();
    void ktReleaseRollCommandTask() { release(); }

    void frame() override;

private:
    float picAngle(int AngleType, vec2 finger) const;
    vec2  fromCentre(vec2 finger) const;
    bool  usesModel() const { return s_HasModel && s_CheckR < 1; }
    bool  isWithin(vec2 finger) const;
    bool  isInDeadCentre(vec2 finger) const;
    void  beginCircling(vec2 finger);
    void  circle(vec2 finger);
    void  JustTouchReleaseFunc();
    void  movePixels(const PictureMove& move) override;

    Ref<Camera>      s_pCamera;
    Ref<Object>      s_TouchObj;
    vec2             s_Center{0};
    int              s_CheckR          = 0;
    float            s_CheckStartAngle = -1, s_CheckStartAngleDiv = 0, s_CheckMoveAngle = 270;
    ROLL_CHECK_MUKI_ s_LockAngle = ROLL_CHECK_MUKI_STOP;
    bool             s_HasModel = false, s_TouchAfterLengthCheck = false, s_OneCommandStopFlag = false, s_RecordFlag = false;

    ROLL_CHECK_MUKI_ s_Muki = ROLL_CHECK_MUKI_STOP;
    float            s_PreR = 0, s_CommandAllRot = 0;
    vec2             s_PreTouchPoint{0}, s_LastInLengthPoint{0};
    bool             s_TouchFlag = false, s_MoveStartFlag = false;
    bool             s_OneCommandEndFlag = false;    // this touch has had a command, so the arrow has gone
};
