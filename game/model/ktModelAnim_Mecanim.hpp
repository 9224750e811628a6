// What the game does with an Animator. A state goes by its name or by its GetStateHashID; a "normalised" time runs from 0 to 1
// over the state, frames are 60ths of a second. Without an Animator nothing happens, and answers are 0 or false.
#pragma once
#include "engine/Component.hpp"
#include "engine/movement/Animator.hpp"

// A restart that is still to come.
struct clsModelAnimCallBackInfo {
    Ref<Animator> m_clsAnimator;
    int           m_iLayerNum = 0;
    float         m_fFadeTime = 0;
    float         m_fSecond   = 0;
};

// As a component: counts how long the present state of one layer has played.
class ktModelAnim_Mecanim : public Component {
public:
    // Speed 0 holds, below 0 runs backwards.
    static void  SetSpeed(Ref<Animator> in_clsAnimator, float in_fSpeed);
    static bool  SetSpeedAnyState(Ref<Animator> in_clsAnimator, float in_fSpeed, int in_iLayerNum, std::string_view in_sStateName);
    static float GetSpeed(Ref<Animator> in_clsAnimator);
    static void  SetStop(Ref<Animator> in_clsAnimator) { SetSpeed(in_clsAnimator, 0); }
    static void  SetResume(Ref<Animator> in_clsAnimator) { SetSpeed(in_clsAnimator, 1); }
    static bool  IsStop(Ref<Animator> in_clsAnimator);
    static void  SetEnable(Ref<Animator> compAnimator, bool bEnable);
    static void  SetTrigger(Ref<Animator> compAnimator, std::string_view strName);
    static void  SetRuntimeAnimatorController(Ref<Animator> anim, const States& controller);

    // The present state of a layer.
    static Animator::Now ktGetCurrentAnimatorStateInfo(Ref<Animator> in_clsAnimator, int in_iLayerNum);
    static int           GetStateHashID(Ref<Animator> in_clsAnimator, int in_iLayerNum, std::string_view in_sStateName);
    static int           GetNowStateHashID(Ref<Animator> in_clsAnimator, int in_iLayerNum);
    static int           GetLayerCount(Ref<Animator> in_clsAnimator);
    static bool          IsNowStateLoop(Ref<Animator> in_clsAnimator, int in_iLayerNum);
    static float         MaxTime(Ref<Animator> in_clsAnimator, int in_iLayerNum);
    static float         MaxFrame(Ref<Animator> in_clsAnimator, int in_iLayerNum);
    static float         GetNowTime(Ref<Animator> in_clsAnimator, int in_iLayerNum);         // stays at the end
    static float         GetNowTime_Loop(Ref<Animator> in_clsAnimator, int in_iLayerNum);    // begins anew with each pass
    static float         GetNowFrame(Ref<Animator> in_clsAnimator, int in_iLayerNum);
    static float         GetNowFrame_Loop(Ref<Animator> in_clsAnimator, int in_iLayerNum);
    static float         GetNowNormalizeTime(Ref<Animator> in_clsAnimator, int in_iLayerNum);
    static float GetNowNormalizeTime(Ref<Animator> in_clsAnimator, int in_iLayerNum, int in_iHashID);    // 0 while another one plays
    static bool  IsEnd(Ref<Animator> in_clsAnimator, int in_iLayerNum);                                  // in the direction of the speed
    static bool  IsEnd(Ref<Animator> in_clsAnimator, int in_iLayerNum, int in_iHashID);

    // Starting a state; a form that names none starts the present one anew. The fade is a part of the present state's length.
    static void ChangeAnim_NormalizeTime(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeTime,
                                         float in_fNormalizeTime);
    static void ChangeAnim_NormalizeTime(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum, float in_fFadeTime,
                                         float in_fNormalizeTime);
    static void ChangeAnim_NormalizeTime(Ref<Animator> in_clsAnimator, int in_iLayerNum, float in_fFadeTime, float in_fNormalizeTime);
    static void ChangeAnim_Second(Ref<Animator> in_clsAnimator, int in_iLayerNum, float in_fFadeTime, float in_fSecond);
    static void ChangeAnim_Second(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeTime, float in_fSecond,
                                  float in_fAnimLength);
    static void ChangeAnim_Second(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum, float in_fFadeTime,
                                  float in_fSecond, float in_fAnimLength);
    static void SetReset(Ref<Animator> in_clsAnimator, int in_iLayerNum);

    // From a random moment.
    static void ChangeAnim_NormalizeTime(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum,
                                         float in_fFadeTime);
    static void ChangeAnim_RandomTime(Ref<Animator> in_clsAnimator, int in_iLayerNum, float in_fFadeTime);
    static void ChangeAnim_RandomTime(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeTime);

    // These two also set a stopped Animator going.
    static void SetTime(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeTime, float in_fNormalizeTime);
    static void SetTime(Ref<Animator> in_clsAnimator, int in_iLayerNum, float in_fFadeTime, float in_fNormalizeTime);

    // The _String forms play on the first layer that has the state. In the frame forms 60 frames are the whole state, however long it is.
    static void SetTime_String(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum, float in_fFadeTime,
                               float in_fNormalizeTime);
    static void SetFrame(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeFrame, float in_fSetFrame);
    static void SetFrame_String(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum, float in_fFadeFrame,
                                float in_fSetFrame);

    // The same with the fade in seconds or frames.
    static void ChangeAnim_NormalizeTime_FadeCorrect(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum,
                                                     float in_fFadeTime, float in_fNormalizeTime);
    static void ChangeAnim_NormalizeTime_FadeCorrect(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum,
                                                     float in_fFadeTime, float in_fNormalizeTime);
    static void SetTime_FadeCorrect(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeTime,
                                    float in_fNormalizeTime);
    static void SetFrame_FadeCorrect(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeFrame,
                                     float in_fSetFrame);
    static void SetTime_String_FadeCorrect(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum,
                                           float in_fFadeTime, float in_fNormalizeTime);
    static void SetFrame_String_FadeCorrect(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum,
                                            float in_fFadeFrame, float in_fSetFrame);

    // After in_fChangeTime frames, the state that plays then jumps to in_fSecond.
    static void ChangeAnim_SecondWithCallBack(Ref<Animator> in_clsAnimator, int in_iLayerNum, float in_fChangeTime, float in_fSecond);
    static void cbChangeAnim_Second(const clsModelAnimCallBackInfo& in_value);

    void  Initialize(Ref<Animator> in_clsAnimator, int in_iLayerNo);
    float GetCurrentStateFrame() const { return m_fFrameCounter; }
    float GetCurrentStateTime() const { return m_fTimeCounter; }
    int   GetCurrentStateHashID() const { return m_iCurrentStateHashID; }
    float GetCurrentStateMaxTime() const { return MaxTime(m_clsAnimator, m_iLayerNo); }
    float GetCurrentStateMaxFrame() const { return MaxFrame(m_clsAnimator, m_iLayerNo); }

    void frame() override;

private:
    Ref<Animator> m_clsAnimator;
    int           m_iLayerNo            = 0;
    float         m_fFrameCounter       = 0;    // frames drawn, however long they took
    float         m_fTimeCounter        = 0;
    int           m_iCurrentStateHashID = 0;
};
