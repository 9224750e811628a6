#pragma once
#include "engine/Component.hpp"
#include "game/Common/Yaji/MG_LINE_PAT_NO.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/MGMULTI_NO_DEF.hpp"

#include <array>

class Camera;
class MG_Line;

NAMED_ENUM(eTOUCH_SHAKE_LOOP_MODE, NONE, LR, UD, ROT, MAX)
NAMED_ENUM(eTOUCH_SHAKE_LOOP_RESULT, NONE, JUSTSTART, JUSTRELEASE, MOVE, LONG_SLOW, LONG_NORMAL, LONG_FAST, SHORT_SLOW, SHORT_NORMAL,
           SHORT_FAST, OVER, MAX)
NAMED_ENUM(eTOUCH_SHAKE_LOOP_VEC, NONE, UP, DOWN, MAX)    // UP: along the direction, whichever that is

// Shaking a model to and fro: each time the finger turns round, the stroke before is judged by its length and its time.
class task_TouchShakeLoop : public Component {
public:
    static constexpr float SPEED_NORMAL = ktSysDef::ktCHG_FPS(7), SPEED_FAST = ktSysDef::ktCHG_FPS(5);
    static constexpr float NO_INPUT_FRAME   = ktSysDef::ktCHG_FPS(15);
    static constexpr float JUDGE_LENGTH_DEF = 16, LONG_LENGTH_DEF = 64, OVER_LENGTH_DEF = 96;    // touch pixels
    static constexpr float ROT_RIGHT = 0, ROT_UP = 90, ROT_LEFT = 180, ROT_DOWN = 270;

    // None for a model without a collider.
    static Ref<task_TouchShakeLoop> EntryTask(Ref<Object> in_objModel, Ref<Camera> in_cameraMain, eTOUCH_SHAKE_LOOP_MODE in_eMode);

    void SetTask_Rot(float in_fRot, float fRotlim = 30);
    void SetTask_FreeTouch(bool in_bFreeTouch) { m_bFreeTouch = in_bFreeTouch; }    // no: the finger has to stay on the model
    void SetTask_FastFrameMax(float in_fFastFrameMax) { m_fFrameFast = in_fFastFrameMax; }
    void SetTask_AutoReset(bool in_bAutoReset) { m_bAutoReset = in_bAutoReset; }
    void SetTask_NoResetVec(bool in_bNoResetVec) { m_bNoResetVec = in_bNoResetVec; }
    void SetTask_LongLength(float in_fLongLen) { m_fLengthLong = in_fLongLen; }
    void SetTask_OverLength(float in_fOverLen) { m_fLengthOver = in_fOverLen; }
    void Set_MultiNo(MGMULTI_NO_DEF in_eMultiNo) { m_eMultiNo = in_eMultiNo; }
    void Set_Line(Ref<MG_Line> in_scrMGLine, vec3 in_vec3Pos);
    void Set_Line(Ref<MG_Line> in_scrMGLine) { Set_Line(in_scrMGLine, object->worldPosition()); }

    bool                     IsTask_InputOn() const { return isStroke(m_eShakeLoopResult); }    // one was judged in this frame
    eTOUCH_SHAKE_LOOP_RESULT GetTask_Result() const { return m_eShakeLoopResult; }
    eTOUCH_SHAKE_LOOP_VEC    GetTask_Vec() const { return m_eShakeLoopVec; }
    int                      GetTask_FuriCnt() const { return m_iCountShake; }
    int   GetTask_ResultCnt(eTOUCH_SHAKE_LOOP_RESULT in_eResult) const { return isStroke(in_eResult) ? m_iCounts[int(in_eResult)] : 0; }
    bool  IsTask_ResultOver() const;    // no kind of stroke came more often than the wild one
    float Get_SlideDistance() const;    // pixels along the direction, from where the touch began

    bool getJudgeShake(float fLen);
    void ResetTask();
    void ReleaseTask();

    void frame() override;

private:
    using Result = eTOUCH_SHAKE_LOOP_RESULT;
    enum : int { SHOW_ARROW = 0, WAIT_FOR_TOUCH = 10, SHAKE = 20 };

    static bool isStroke(Result result) { return result >= Result::LONG_SLOW && result <= Result::OVER; }

    bool   isOnModel() const;
    void   waitForTouch();
    void   shake();
    Result kindOfStroke() const;
    void   tellArrow(INST_CHANGE_COMMAND command) const;

    Ref<Camera>    MAIN_CAMERA;
    Ref<MG_Line>   m_scrMGLine;
    MGMULTI_NO_DEF m_eMultiNo  = MGMULTI_NO_DEF::NONE;
    float          m_fShakeRot = ROT_RIGHT, m_fShakeRotLim = 90;
    float          m_fFrameNormal = SPEED_NORMAL, m_fFrameFast = SPEED_FAST;
    float          m_fLengthLong = LONG_LENGTH_DEF, m_fLengthOver = OVER_LENGTH_DEF;
    bool           m_bFreeTouch = true, m_bAutoReset = false, m_bNoResetVec = false;

    int                   m_iProc            = SHOW_ARROW;
    Result                m_eShakeLoopResult = Result::NONE;
    eTOUCH_SHAKE_LOOP_VEC m_eShakeLoopVec    = eTOUCH_SHAKE_LOOP_VEC::NONE;
    vec2                  m_vec3Pos{0}, m_vec3Touch{0};    // where the touch began, and where it was judged last
    float                 m_fLengthShake = 0, m_fCountTouch = 0, m_fCountNoTouch = 0;
    bool                  m_bFreeTouchOn = false;
    int                   m_iCountShake  = 0;

    std::array<int, int(Result::MAX)> m_iCounts{};
};
