/*
 * Wraps an Animator in static helpers that read a layer's present state and start states on it,
 * with times given as shares of a state, seconds or 60ths. Each start ends in play(); the
 * FadeCorrect forms pass through playFading() first, which turns a fade in seconds into a share. A
 * delayed restart is handed to task_Func and comes back through cbChangeAnim_Second. As a
 * component the class needs Initialize() to bind it to an Animator and a layer; frame() then
 * advances its counters and starts them over when the state changes.
 */
#include "game/model/ktModelAnim_Mecanim.hpp"

#include "engine/world/Chance.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/task_Func.hpp"

#include <algorithm>
#include <cmath>

CONTENT(ktModelAnim_Mecanim);

namespace {

constexpr float FPS       = ktSysDef::_FPS_UPDATE;
// Understood by play() alone. Reading a length needs a real layer, which is why playFading() takes
// two.
constexpr int   ANY_LAYER = -1;

bool isGiven(Ref<Animator> animator)
{
    if (!animator) ktDebug::Warning("in_clsAnimator is NULL!!!");
    return bool(animator);
}

Animator::Now now(Ref<Animator> animator, int layer) { return ktModelAnim_Mecanim::ktGetCurrentAnimatorStateInfo(animator, layer); }

// Seconds of the layer's present state; 0 after a warning.
float lengthOf(Ref<Animator> animator, int layer)
{
    const float length = now(animator, layer).length;
    // Callers rely on the 0 as a sign not to divide, so a state without a length must not slip
    // through.
    if (length > 0) return length;

    ktDebug::Warning("Length - animation state have - is under 0.0f !!!");
    return 0;
}

// State: a name or an id.
template <class State> void play(Ref<Animator> animator, State state, int layer, float fade, float start)
{
    if (isGiven(animator)) animator->play(state, layer, fade, start);
}

// The fade in seconds, measured against the state that plays on `fromLayer`.
template <class State> void playFading(Ref<Animator> animator, State state, int fromLayer, int layer, float seconds, float start)
{
    // The length is that of the state being left, not of the new one: a fade of 0.3 seconds out of
    // a state of 1.5 seconds becomes 0.2. Without a length nothing is started at all.
    if (const float length = lengthOf(animator, fromLayer)) play(animator, state, layer, seconds / length, start);
}

// 0.5 seconds of 2 give 0.25. A length of 0 starts the state from its beginning instead of
// dropping the call as playFading() does. The result is not capped: 3 seconds of 2 give 1.5.
float shareOf(float second, float length) { return length > 0 ? second / length : 0; }

}

void ktModelAnim_Mecanim::SetSpeed(Ref<Animator> in_clsAnimator, float in_fSpeed)
{
    if (isGiven(in_clsAnimator)) in_clsAnimator->setSpeed(in_fSpeed);
}

bool ktModelAnim_Mecanim::SetSpeedAnyState(Ref<Animator> in_clsAnimator, float in_fSpeed, int in_iLayerNum, std::string_view in_sStateName)
{
    if (!isGiven(in_clsAnimator) || !in_clsAnimator->isPlaying(in_sStateName, in_iLayerNum)) return false;

    // The layer and name only decide whether to act; setSpeed takes neither, so the new speed is
    // the whole Animator's.
    in_clsAnimator->setSpeed(in_fSpeed);
    return true;
}

float ktModelAnim_Mecanim::GetSpeed(Ref<Animator> in_clsAnimator) { return isGiven(in_clsAnimator) ? in_clsAnimator->speed() : 0; }

// A missing Animator does not count as stopped, although GetSpeed answers 0 for it. The exact
// comparison suits SetStop, which sets exactly 0.
bool ktModelAnim_Mecanim::IsStop(Ref<Animator> in_clsAnimator) { return isGiven(in_clsAnimator) && in_clsAnimator->speed() == 0; }

void ktModelAnim_Mecanim::SetEnable(Ref<Animator> compAnimator, bool bEnable) { compAnimator->enabled = bEnable; }

void ktModelAnim_Mecanim::SetTrigger(Ref<Animator> compAnimator, std::string_view strName) { compAnimator->set(strName); }

void ktModelAnim_Mecanim::SetRuntimeAnimatorController(Ref<Animator> anim, const States& controller) { anim->use(controller); }

Animator::Now ktModelAnim_Mecanim::ktGetCurrentAnimatorStateInfo(Ref<Animator> in_clsAnimator, int in_iLayerNum)
{
    if (in_clsAnimator) return in_clsAnimator->now(in_iLayerNum);

    ktDebug::Warning("in_clsAnimator is null!!!");
    return {};
}

int ktModelAnim_Mecanim::GetStateHashID(Ref<Animator> in_clsAnimator, int in_iLayerNum, std::string_view in_sStateName)
{
    // The id is made from layer and state name together, as in "Base.Run", so the same state name
    // on two differently named layers has two ids.
    return isGiven(in_clsAnimator) ? stateId(fmt::format("{}.{}", in_clsAnimator->layerName(in_iLayerNum), in_sStateName)) : 0;
}

int ktModelAnim_Mecanim::GetNowStateHashID(Ref<Animator> in_clsAnimator, int in_iLayerNum)
{
    return now(in_clsAnimator, in_iLayerNum).state;
}

int ktModelAnim_Mecanim::GetLayerCount(Ref<Animator> in_clsAnimator) { return isGiven(in_clsAnimator) ? in_clsAnimator->layers() : 0; }

bool ktModelAnim_Mecanim::IsNowStateLoop(Ref<Animator> in_clsAnimator, int in_iLayerNum) { return now(in_clsAnimator, in_iLayerNum).loop; }

float ktModelAnim_Mecanim::MaxTime(Ref<Animator> in_clsAnimator, int in_iLayerNum) { return lengthOf(in_clsAnimator, in_iLayerNum); }

float ktModelAnim_Mecanim::MaxFrame(Ref<Animator> in_clsAnimator, int in_iLayerNum) { return MaxTime(in_clsAnimator, in_iLayerNum) * FPS; }

float ktModelAnim_Mecanim::GetNowTime(Ref<Animator> in_clsAnimator, int in_iLayerNum)
{
    // The time counts passes and may exceed 1: at 2.3 in a state of 2 seconds this gives 2. Only
    // the upper end is held, so a negative time stays negative.
    return lengthOf(in_clsAnimator, in_iLayerNum) * std::min(now(in_clsAnimator, in_iLayerNum).time, 1.f);
}

float ktModelAnim_Mecanim::GetNowTime_Loop(Ref<Animator> in_clsAnimator, int in_iLayerNum)
{
    // Keeps the part after the last full pass: 2.3 in a state of 2 seconds gives about 0.6. A time
    // of exactly 1 gives 0, so a state resting on its end reads as its start.
    return lengthOf(in_clsAnimator, in_iLayerNum) * std::fmod(now(in_clsAnimator, in_iLayerNum).time, 1.f);
}

float ktModelAnim_Mecanim::GetNowFrame(Ref<Animator> in_clsAnimator, int in_iLayerNum)
{
    return GetNowTime(in_clsAnimator, in_iLayerNum) * FPS;
}

float ktModelAnim_Mecanim::GetNowFrame_Loop(Ref<Animator> in_clsAnimator, int in_iLayerNum)
{
    return GetNowTime_Loop(in_clsAnimator, in_iLayerNum) * FPS;
}

float ktModelAnim_Mecanim::GetNowNormalizeTime(Ref<Animator> in_clsAnimator, int in_iLayerNum)
{
    // Held at both ends, unlike GetNowTime.
    return std::clamp(now(in_clsAnimator, in_iLayerNum).time, 0.f, 1.f);
}

float ktModelAnim_Mecanim::GetNowNormalizeTime(Ref<Animator> in_clsAnimator, int in_iLayerNum, int in_iHashID)
{
    // A 0 may also mean that the right state has just begun; a caller who must tell the two apart
    // has to compare the ids itself.
    return GetNowStateHashID(in_clsAnimator, in_iLayerNum) == in_iHashID ? GetNowNormalizeTime(in_clsAnimator, in_iLayerNum) : 0;
}

bool ktModelAnim_Mecanim::IsEnd(Ref<Animator> in_clsAnimator, int in_iLayerNum)
{
    return isGiven(in_clsAnimator) && in_clsAnimator->hasEnded(in_iLayerNum);
}

bool ktModelAnim_Mecanim::IsEnd(Ref<Animator> in_clsAnimator, int in_iLayerNum, int in_iHashID)
{
    // Once another state has taken over, this is false even if that one has ended too.
    return IsEnd(in_clsAnimator, in_iLayerNum) && GetNowStateHashID(in_clsAnimator, in_iLayerNum) == in_iHashID;
}

void ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeTime,
                                                   float in_fNormalizeTime)
{
    play(in_clsAnimator, in_iStateHashID, in_iLayerNum, in_fFadeTime, in_fNormalizeTime);
}

void ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum,
                                                   float in_fFadeTime, float in_fNormalizeTime)
{
    play(in_clsAnimator, in_sStateName, in_iLayerNum, in_fFadeTime, in_fNormalizeTime);
}

// Three arguments after the Animator, the first of them an int, select this form: an id passed
// without a start time would be taken for the layer.
void ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(Ref<Animator> in_clsAnimator, int in_iLayerNum, float in_fFadeTime,
                                                   float in_fNormalizeTime)
{
    play(in_clsAnimator, now(in_clsAnimator, in_iLayerNum).state, in_iLayerNum, in_fFadeTime, in_fNormalizeTime);
}

void ktModelAnim_Mecanim::ChangeAnim_Second(Ref<Animator> in_clsAnimator, int in_iLayerNum, float in_fFadeTime, float in_fSecond)
{
    // Only the start is converted. On a state of 2 seconds, a fade of 0.1 and a second of 0.5
    // become a fade of 0.1 and a start of 0.25.
    if (const float length = lengthOf(in_clsAnimator, in_iLayerNum))
        ChangeAnim_NormalizeTime(in_clsAnimator, in_iLayerNum, in_fFadeTime, in_fSecond / length);
}

void ktModelAnim_Mecanim::ChangeAnim_Second(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeTime,
                                            float in_fSecond, float in_fAnimLength)
{
    // The caller supplies the length because the layer can only tell that of the state it plays
    // now, not of the one about to start. Second 1 of 4 starts at 0.25.
    play(in_clsAnimator, in_iStateHashID, in_iLayerNum, in_fFadeTime, shareOf(in_fSecond, in_fAnimLength));
}

void ktModelAnim_Mecanim::ChangeAnim_Second(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum,
                                            float in_fFadeTime, float in_fSecond, float in_fAnimLength)
{
    play(in_clsAnimator, in_sStateName, in_iLayerNum, in_fFadeTime, shareOf(in_fSecond, in_fAnimLength));
}

void ktModelAnim_Mecanim::SetReset(Ref<Animator> in_clsAnimator, int in_iLayerNum)
{
    ChangeAnim_NormalizeTime(in_clsAnimator, in_iLayerNum, 0, 0);
}

// Differs from the form above by the missing start time alone, so leaving out the last argument
// turns a fixed start into a random one.
void ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum,
                                                   float in_fFadeTime)
{
    play(in_clsAnimator, in_sStateName, in_iLayerNum, in_fFadeTime, randomFloat(0, 1));
}

void ktModelAnim_Mecanim::ChangeAnim_RandomTime(Ref<Animator> in_clsAnimator, int in_iLayerNum, float in_fFadeTime)
{
    // Models that begin the same state in the same frame fall out of step this way.
    play(in_clsAnimator, now(in_clsAnimator, in_iLayerNum).state, in_iLayerNum, in_fFadeTime, randomFloat(0, 1));
}

void ktModelAnim_Mecanim::ChangeAnim_RandomTime(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeTime)
{
    play(in_clsAnimator, in_iStateHashID, in_iLayerNum, in_fFadeTime, randomFloat(0, 1));
}

void ktModelAnim_Mecanim::SetTime(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeTime,
                                  float in_fNormalizeTime)
{
    // Resuming sets the speed to 1, not to what it was before the stop. An Animator running at 0.5
    // is left at 0.5.
    if (IsStop(in_clsAnimator)) SetResume(in_clsAnimator);
    play(in_clsAnimator, in_iStateHashID, in_iLayerNum, in_fFadeTime, in_fNormalizeTime);
}

void ktModelAnim_Mecanim::SetTime(Ref<Animator> in_clsAnimator, int in_iLayerNum, float in_fFadeTime, float in_fNormalizeTime)
{
    // A state without a length is left alone, and a stopped Animator then stays stopped, because
    // resuming happens in the call below.
    if (lengthOf(in_clsAnimator, in_iLayerNum) > 0)
        SetTime(in_clsAnimator, now(in_clsAnimator, in_iLayerNum).state, in_iLayerNum, in_fFadeTime, in_fNormalizeTime);
}

void ktModelAnim_Mecanim::SetTime_String(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int, float in_fFadeTime,
                                         float in_fNormalizeTime)
{
    // The layer argument is ignored.
    play(in_clsAnimator, in_sStateName, ANY_LAYER, in_fFadeTime, in_fNormalizeTime);
}

void ktModelAnim_Mecanim::SetFrame(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeFrame,
                                   float in_fSetFrame)
{
    // Dividing by FPS gives shares here, not seconds: frame 30 becomes 0.5, which in a state of 4
    // seconds is its second 2.
    play(in_clsAnimator, in_iStateHashID, in_iLayerNum, in_fFadeFrame / FPS, in_fSetFrame / FPS);
}

void ktModelAnim_Mecanim::SetFrame_String(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int, float in_fFadeFrame,
                                          float in_fSetFrame)
{
    play(in_clsAnimator, in_sStateName, ANY_LAYER, in_fFadeFrame / FPS, in_fSetFrame / FPS);
}

void ktModelAnim_Mecanim::ChangeAnim_NormalizeTime_FadeCorrect(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum,
                                                               float in_fFadeTime, float in_fNormalizeTime)
{
    playFading(in_clsAnimator, in_iStateHashID, in_iLayerNum, in_iLayerNum, in_fFadeTime, in_fNormalizeTime);
}

void ktModelAnim_Mecanim::ChangeAnim_NormalizeTime_FadeCorrect(Ref<Animator> in_clsAnimator, std::string_view in_sStateName,
                                                               int in_iLayerNum, float in_fFadeTime, float in_fNormalizeTime)
{
    playFading(in_clsAnimator, in_sStateName, in_iLayerNum, in_iLayerNum, in_fFadeTime, in_fNormalizeTime);
}

void ktModelAnim_Mecanim::SetTime_FadeCorrect(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeTime,
                                              float in_fNormalizeTime)
{
    // Unlike SetTime, this does not call SetResume.
    playFading(in_clsAnimator, in_iStateHashID, in_iLayerNum, in_iLayerNum, in_fFadeTime, in_fNormalizeTime);
}

void ktModelAnim_Mecanim::SetFrame_FadeCorrect(Ref<Animator> in_clsAnimator, int in_iStateHashID, int in_iLayerNum, float in_fFadeFrame,
                                               float in_fSetFrame)
{
    // The two quotients mean different things: the fade is in seconds and is divided again by the
    // present state's length, while the start is already a share. Leaving a state of 2 seconds, a
    // fade of 15 frames becomes 0.25 seconds and then 0.125; a start of 30 becomes 0.5.
    playFading(in_clsAnimator, in_iStateHashID, in_iLayerNum, in_iLayerNum, in_fFadeFrame / FPS, in_fSetFrame / FPS);
}

void ktModelAnim_Mecanim::SetTime_String_FadeCorrect(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum,
                                                     float in_fFadeTime, float in_fNormalizeTime)
{
    // in_iLayerNum serves only to measure the state being left; it does not choose where the new
    // one plays.
    playFading(in_clsAnimator, in_sStateName, in_iLayerNum, ANY_LAYER, in_fFadeTime, in_fNormalizeTime);
}

void ktModelAnim_Mecanim::SetFrame_String_FadeCorrect(Ref<Animator> in_clsAnimator, std::string_view in_sStateName, int in_iLayerNum,
                                                      float in_fFadeFrame, float in_fSetFrame)
{
    playFading(in_clsAnimator, in_sStateName, in_iLayerNum, ANY_LAYER, in_fFadeFrame / FPS, in_fSetFrame / FPS);
}

void ktModelAnim_Mecanim::ChangeAnim_SecondWithCallBack(Ref<Animator> in_clsAnimator, int in_iLayerNum, float in_fChangeTime,
                                                        float in_fSecond)
{
    if (!isGiven(in_clsAnimator)) return;

    // The lambda below copies this, as the local is gone by the time it runs. The fade of 0 makes
    // the later jump a hard cut.
    const clsModelAnimCallBackInfo info{in_clsAnimator, in_iLayerNum, 0, in_fSecond};
    task_Func::Entry_Frame(in_clsAnimator->object, in_fChangeTime, {in_clsAnimator, [info] { cbChangeAnim_Second(info); }});
}

void ktModelAnim_Mecanim::cbChangeAnim_Second(const clsModelAnimCallBackInfo& in_value)
{
    // The length is looked up now and not when the restart was ordered, so the second is measured
    // against the state playing at this moment.
    ChangeAnim_Second(in_value.m_clsAnimator, in_value.m_iLayerNum, in_value.m_fFadeTime, in_value.m_fSecond);
}

void ktModelAnim_Mecanim::Initialize(Ref<Animator> in_clsAnimator, int in_iLayerNo)
{
    m_clsAnimator         = in_clsAnimator;
    m_iLayerNo            = in_iLayerNo;
    m_fFrameCounter       = 0;
    m_fTimeCounter        = 0;
    // Noted together with the cleared counters, so that frame() does not take the state it was
    // bound to for a new one.
    m_iCurrentStateHashID = GetNowStateHashID(in_clsAnimator, in_iLayerNo);
}

void ktModelAnim_Mecanim::frame()
{
    // Asked directly instead of through isGiven(), which would warn on each frame of a component
    // not yet bound.
    if (!m_clsAnimator) return;

    const Animator::Now state = m_clsAnimator->now(m_iLayerNo);
    // Goes by the id alone: the same state started anew is not noticed, and the counters run on.
    // After a real change this frame already counts for the new state.
    if (state.state != m_iCurrentStateHashID) Initialize(m_clsAnimator, m_iLayerNo);

    // Adds the frame's own time whatever the Animator's speed, and stops at the length, so a
    // looping state stays at its end here instead of beginning again.
    m_fTimeCounter  = std::min(m_fTimeCounter + frameTime(), state.length);
    // At the end the count of drawn frames gives way to the length in 60ths, to agree with
    // GetCurrentStateMaxFrame. Drawn at 30 frames a second, a state of 0.5 seconds counts to about
    // 14 and then jumps to 30.
    m_fFrameCounter = m_fTimeCounter < state.length ? m_fFrameCounter + 1 : state.length * FPS;
}
