/*
 * Plays a toss as one animation that runs outward and then backward, and tells from its time and
 * direction whether the hand can catch. SetThrowAnim starts the swing, frame turns it round half
 * way when p_HalfAnimFlag is set, and the open and re-throw queries read the same s_ReturnFlag and
 * animation time. SetThrowRestart has to leave that flag set, or the resting left hand would count
 * as closed.
 */
#include "game/MG/MG010/MG010_Hand.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Sound/SoundIds.hpp"
#include "game/input/ktCommon.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG010_Hand, CHACH_OK_ANIM_RATIO, WAVE_DIV, ONE_WAVE_CNT, p_HandKind, p_HalfAnimFlag, p_HandPosData);
CONTENT(HandReset, &HandReset::Reset);

static constexpr std::string_view THROW[] = {"hand_02_000_01", "hand_01_000_03"};    // left, right
static constexpr std::string_view OUT = "hand_01_000_04", IN = "hand_01_000_02";

void MG010_Hand::created() { s_AnimData = object->getBelow<Animator>(); }

void MG010_Hand::play(std::string_view state, float speed, float from)
{
    s_AnimData->setSpeed(speed);
    s_AnimData->play(state, -1, 0, from);
}

void MG010_Hand::SetThrowAnim(float speed)
{
    // A hand tapped in mid-swing goes on from where it is. With p_HalfAnimFlag it heads outward
    // again; without it, each further tap turns the swing round.
    const float from = isThrowing() ? s_AnimData->now().time : 0;
    s_ReturnFlag     = !p_HalfAnimFlag && isThrowing() && !s_ReturnFlag;
    play(THROW[int(p_HandKind)], s_ReturnFlag ? -speed : speed, from);
}

void MG010_Hand::frame()
{
    constexpr float MIDDLE = 0.5f;

    // s_ReturnFlag keeps the turn to once a toss; without it the speed would change sign on each
    // frame past MIDDLE.
    if (!p_HalfAnimFlag || s_ReturnFlag || !isThrowing() || s_AnimData->now().time < MIDDLE) return;
    s_ReturnFlag = true;
    s_AnimData->setSpeed(-s_AnimData->speed());
}

void MG010_Hand::SetThrowRestart()
{
    s_ReturnFlag = true;
    if (p_HandKind == MG010_HAND_KIND::R) play(IN);
    else play(THROW[int(p_HandKind)], -1);    // at its end, which is where it rests
}

void HandReset::Reset() { object->getAbove<MG010_Hand>()->SetThrowRestart(); }

void MG010_Hand::SetOut() { play(OUT); }

static constexpr vec3  AWAY{0, 0, 45};
static constexpr float SECONDS = 0.4f;

void MG010_Hand::SetOn()
{
    const vec3 place = object->position;
    object->position += AWAY;
    object->setActive(true);
    moveTo(object, place, SECONDS, Ease::SINE_OUT);
}

void MG010_Hand::SetOff() { moveTo(object, object->position + AWAY, SECONDS, Ease::SINE_IN); }

void MG010_Hand::SetWave() { task_ModelWarning::EntryPlay(object, {WAVE_DIV, 0, 0}, ONE_WAVE_CNT)->Set_SE(SE::SE_MAX); }

bool MG010_Hand::isThrowing() const { return s_AnimData->isPlaying(THROW[int(p_HandKind)]); }

bool MG010_Hand::Get_SetAnimFlag() const { return !s_AnimData->hasEnded(); }

bool MG010_Hand::Get_HandOpenFlag() const
{
    if (!isThrowing()) return !Get_SetAnimFlag();
    // With the defaults a hand that turned at 0.5 is open again from 0.3 downwards; a full toss is
    // open only at 0.
    return s_ReturnFlag && s_AnimData->now().time <= (p_HalfAnimFlag ? CHACH_OK_ANIM_RATIO : 0);
}

bool MG010_Hand::Get_ReThrowOKFlag() const
{
    if (!p_HalfAnimFlag) return isThrowing() && !Get_HandOpenFlag();
    // Only the first 0.3 of the way out, before the turn.
    return isThrowing() && !s_ReturnFlag && s_AnimData->now().time <= CHACH_OK_ANIM_RATIO;
}

bool MG010_Hand::CheckTouch() const
{
    constexpr int FINGERS = 3;

    for (int finger = 0; finger < FINGERS; ++finger)
        if (ktCommon::chkTPcellJust(object, finger)) return true;
    return false;
}
