/*
 * Runs one order on the bar, from its wait beyond the screen's edge to its end, as a chain of
 * states that frame() steps through. The tail slides with the object, while the picture leaps
 * ahead into the ring and is moved by tweens whose callbacks start one another. On arrival the
 * icon makes itself the bar's active command, if none is; when its time runs out it marks the miss
 * there, and other icons react to that mark. Entry() must have set speed, limit and the bar before
 * the first frame.
 */
#include "game/Common/Meter/MG_CommandIcon.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Meter/HeldPose.hpp"
#include "game/Common/Meter/MG_CommandBar.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG_CommandIcon, m_objLinkedIconBar00, m_objLinkedIconBar01, m_objLinkedIconBar02, m_objLinkedBar00_Animator,
        m_objLinkedBar01_Animator, m_objLinkedBar02_Animator);

// On the bar, where the ring is at x = 0.
static constexpr float ICON_WIDTH  = 52;
static constexpr float ICON_INIT_X = ktSysDef::SCREEN_WIDTH, ICON_Y = -24, ICON_Z = 1;
static constexpr float LEN_BAR_TOP = 5, LEN_BAR_END = 5, LEN_BAR_BODY = 100;
static constexpr float c_fScl_IconBar = 1.5f;

static constexpr float MOVE_ROT  = ktSysDef::KT_ROT_ONE * 2;    // over the whole way
static constexpr float SHAKE_ROT = 20, SHAKE_FRAME = 240;

static constexpr float EXECTE_SCALE_TIME_ALL = 24;                           // frames of the last stretch
static constexpr float POP_TIME              = 4 / ktSysDef::_FPS_UPDATE;    // seconds of each little swelling or shrinking

// Seconds into the tail's animation.
static constexpr float ANIM_BAR_NON_ACTIVE = 0, ANIM_BAR_ACTIVE = 1, ANIM_BAR_EXECUTED = 2, ANIM_BAR_MISS = 3;

static constexpr SE c_seExeBefore = SE::SE_1ST_FINGER_TEST;
static constexpr SE c_seExeAfter  = SE::SE_CF1_MG052_KUTTSUKERU;

Ref<MG_CommandIcon> MG_CommandIcon::Entry(Template<> in_resObject, Template<> in_resIconObject, Ref<Object> in_objParent,
                                          Ref<Object> in_objSetPoint, int in_iIconDef, float in_fWait, float in_fMove, float in_fFrm)
{
    if (!in_resObject->get<MG_CommandIcon>()) {
        ktDebug::Warning("MG_CommandIcon is nothing!!!");
        return {};
    }
    const auto icon     = copy(in_resObject->get<MG_CommandIcon>(), in_objParent, {ICON_INIT_X, 0, -2});
    icon->object->scale = {0, 0, 1};    // a wide screen would show it while it waits

    icon->iconDef = in_iIconDef;
    icon->wait    = in_fWait;
    // The last stretch is added to the way asked for, so move = 146 gives 170 frames. It is also
    // never zero, which the two divisions below need.
    icon->move    = EXECTE_SCALE_TIME_ALL + std::max(in_fMove, 0.f);
    icon->limit = icon->limitMax = in_fFrm;
    icon->speed                  = (ktSysDef::SCREEN_WIDTH - ICON_WIDTH) / icon->move;
    icon->rot                    = MOVE_ROT / icon->move;

    icon->m_objLinkedCmdInPoint = in_objSetPoint;
    // The parent given must be a direct child of the bar's object, as pLocator has to be.
    icon->m_cmpLinkedBar        = in_objParent->parent()->need<MG_CommandBar>();
    icon->myCmd                 = icon->m_cmpLinkedBar->GetLastAppendCmd();

    icon->m_objLinkedIcon         = copy<Object>(in_resIconObject, icon->object, {0, -15, -2});
    icon->m_cmpLinkedIconAnimator = icon->m_objLinkedIcon->getBelow<Animator>();
    if (!icon->m_cmpLinkedIconAnimator) ktDebug::Warning("m_cmpLinkedIconAnimator is nothing!!!");
    holdPose(icon->m_cmpLinkedIconAnimator);

    // Only now, since the length comes from speed, limit and iconDef.
    icon->stretchTail();
    icon->showTail(ANIM_BAR_NON_ACTIVE);
    return icon;
}

// The tail is as long as the way that it makes while the order is due.
void MG_CommandIcon::stretchTail()
{
    for (const Ref<Object>& part : {m_objLinkedIconBar00, m_objLinkedIconBar01, m_objLinkedIconBar02}) part->setActive(!isEndKind());
    if (isEndKind()) return;

    constexpr float SHORTEST    = 0.01f;
    // With speed 5 and limit 26 the way is 130; less the two ends of 5 that leaves 120, a stretch
    // of 1.2. The third part gets 1 / 1.2, so that the two scales cancel out. SHORTEST keeps that
    // division from zero when the way is no longer than the ends.
    const float     stretch     = std::max((speed * limit - (LEN_BAR_TOP + LEN_BAR_END)) / LEN_BAR_BODY, SHORTEST);
    m_objLinkedIconBar00->scale = {1, c_fScl_IconBar, 1};
    m_objLinkedIconBar01->scale = {stretch, 1, 1};
    m_objLinkedIconBar02->scale = {1 / stretch, 1, 1};
}

void MG_CommandIcon::showTail(float look)
{
    for (const auto& part : {m_objLinkedBar00_Animator, m_objLinkedBar01_Animator, m_objLinkedBar02_Animator}) holdPoseAtSecond(part, look);
}

bool MG_CommandIcon::isEndKind() const { return iconDef == MG_CommandBar::eZEFA_CMD_ICON_END; }
bool MG_CommandIcon::hasBarMissed() const { return m_cmpLinkedBar->GetCurrentState() == MG_CommandBar::CURRENT_STAT_ERROR; }

void MG_CommandIcon::frame()
{
    if (_GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_END)) {
        stopMoving(object);
        // Stopped by itself, for it has tweens of its own and, after landOnPoint(), no longer
        // hangs under this object.
        if (m_objLinkedIcon) stopMoving(m_objLinkedIcon);
        return;
    }

    switch (Stat) {
    case CMD_ICON_STAT_WAIT:
        if (bStop || bFade) Stat = CMD_ICON_STAT_END;
        else waitToComeIn();
        break;
    case CMD_ICON_STAT_MOVE:
        if (bStop) Stat = CMD_ICON_STAT_STOP;
        else if (bFade) fadeOut();
        else if (bActive) leapToPoint();
        else if (!hasBarMissed()) travel();
        break;
    // A fade is not looked at here: the order first finishes its last stretch, and beDue() then
    // starts the fade.
    case CMD_ICON_STAT_WAIT_EXECUTE:
        if (bStop) Stat = CMD_ICON_STAT_STOP;
        else arrive();
        break;
    case CMD_ICON_STAT_EXECUTE: beDue(); break;
    case CMD_ICON_STAT_MISS:
        if (bStop) Stat = CMD_ICON_STAT_STOP;
        else if (bFade) fadeOut();
        else scroll();
        break;
    // No fade here, because the picture is already bursting; the tail just slides out of view.
    case CMD_ICON_STAT_THROUGH:
        if (bStop) Stat = CMD_ICON_STAT_STOP;
        else scroll();
        break;
    case CMD_ICON_STAT_STOP:
        if (bFade) fadeOut();
        break;
    }
}

void MG_CommandIcon::waitToComeIn()
{
    if (wait > 0) {
        wait -= m_cmpLinkedBar->GetTravelled();
        return;
    }
    object->position = {ICON_INIT_X + 24, ICON_Y, ICON_Z};
    scaleTo(object, vec3(1), POP_TIME, Ease::LINEAR);
    Stat = CMD_ICON_STAT_MOVE;
}

void MG_CommandIcon::travel()
{
    move -= m_cmpLinkedBar->GetTravelled();
    // Worked out from the frames left, not added up, so that x is 0 at the ring when move reaches
    // 0. With speed 5 and 24 frames left, x is 120.
    object->position.x        = speed * move;
    m_objLinkedIcon->angles.z = m_objLinkedIcon->angles.z - rot * m_cmpLinkedBar->GetTravelled();
    if (move <= EXECTE_SCALE_TIME_ALL) leapToPoint();
}

// Reached at the start of the last stretch, or earlier when the bar has made this order active.
// Either way arrive() goes on counting the rest of the way for the tail.
void MG_CommandIcon::leapToPoint()
{
    if (bExecSe) SoundManager::playSEone(c_seExeBefore);
    m_objLinkedIcon->position.z = -1;
    // In world coordinates, because the object that the picture hangs under keeps moving.
    moveInWorldTo(m_objLinkedIcon, {m_objLinkedCmdInPoint->worldPosition().x, KEEP, KEEP}, POP_TIME, Ease::LINEAR);
    scaleTo(m_objLinkedIcon, {0, 0, 1}, POP_TIME, Ease::LINEAR, {this, &MG_CommandIcon::landOnPoint});
    Stat = CMD_ICON_STAT_WAIT_EXECUTE;
}

void MG_CommandIcon::landOnPoint()
{
    // The sideways tween lasts as long as the shrinking that led here and may still be running. It
    // would pull the picture away from its new place in the ring.
    stopMoving(m_objLinkedIcon);
    m_objLinkedIcon->moveInto(m_objLinkedCmdInPoint);
    m_objLinkedIcon->position = {0, 0, 1};
    m_objLinkedIcon->angles   = {};

    const auto settle = [this] {
        if (bExecSe) SoundManager::playSEone(c_seExeAfter);
        scaleTo(m_objLinkedIcon, vec3(1), POP_TIME, Ease::LINEAR);
    };
    // Shrinking, swelling and settling take 4 frames each, 12 of the 24 in the last stretch, so
    // the picture is normally in the ring before the order is due.
    scaleTo(m_objLinkedIcon, {1.1f, 1.1f, 1}, POP_TIME, Ease::LINEAR, {this, settle});
}

void MG_CommandIcon::arrive()
{
    move -= m_cmpLinkedBar->GetTravelled();
    object->position.x = speed * move;
    if (move > 0) return;

    // Only an order that finds the bar free makes itself active, and only that one shakes. One
    // made active beforehand by zefaSetNext2ActiveCmd() finds its own number there and stays
    // still.
    bShake = m_cmpLinkedBar->GetActiveCommand() == MG_CommandBar::ACTIVE_NONE && !bOk;
    if (bShake) m_cmpLinkedBar->SetActiveCommand(myCmd);
    showTail(ANIM_BAR_ACTIVE);
    Stat = CMD_ICON_STAT_EXECUTE;
}

void MG_CommandIcon::beDue()
{
    // The tail's place follows from the time used up: with speed 5 and 10 of 26 frames gone it has
    // slid 50 past the ring.
    object->position.x = move - speed * std::max(limitMax - limit, 0.f);
    if (bShake) countRound(shakeCnt, SHAKE_FRAME);
    m_objLinkedIcon->angles.z = SHAKE_ROT * fullWave(shakeCnt / SHAKE_FRAME);

    // Asked before the time is counted, so an order carried out in its last frame is not missed.
    // An end order has no time limit and stays until it is done or fades.
    if (bOk) return succeed();
    if (bFade) return fadeOut();
    if (isEndKind()) return;

    // Real frames, not GetTravelled(): hurry must not shorten the time for carrying out an order.
    limit -= ktSysDef::ktCOUNT_UP();
    if (limit <= 0) m_cmpLinkedBar->SetCurrentState(MG_CommandBar::CURRENT_STAT_ERROR);
    if (hasBarMissed()) miss();    // also when another order has run out
}

void MG_CommandIcon::succeed()
{
    const auto burst = [this] {
        fadeTreeTo(m_objLinkedIcon, 0, 3 * POP_TIME, Ease::LINEAR);
        // The picture is destroyed by the longer tween's callback, 4 + 12 = 16 frames after the
        // success. Later steps must therefore reckon with its being gone.
        scaleTo(m_objLinkedIcon, {2, 2, 1}, 3 * POP_TIME, Ease::LINEAR, {this, [this] { destroy(m_objLinkedIcon); }});
    };
    m_objLinkedIcon->angles = {};
    scaleTo(m_objLinkedIcon, {0.8f, 0.8f, 1}, POP_TIME, Ease::LINEAR, {this, burst});
    showTail(ANIM_BAR_EXECUTED);
    Stat = CMD_ICON_STAT_THROUGH;
}

void MG_CommandIcon::miss()
{
    m_objLinkedIcon->angles = {};
    wobble(0);
    showTail(ANIM_BAR_MISS);
    Stat = CMD_ICON_STAT_MISS;
    if (m_cmpLinkedIconAnimator) m_cmpLinkedIconAnimator->set("bNg");    // last: a picture may have no such parameter
}

void MG_CommandIcon::wobble(size_t step)
{
    constexpr vec2 SIZES[] = {{0.8f, 1.2f}, {1.2f, 0.8f}, {0.8f, 1.2f}, {1.1f, 0.9f}, {0.9f, 1.1f}, {1, 1}};
    // Each step starts the next from its tween's callback, and this ends the chain. The first
    // takes 2 frames and the other five 4 each, 22 in all; the picture fades out during the last.
    if (step == std::size(SIZES)) return;

    const float seconds = step == 0 ? POP_TIME / 2 : POP_TIME;
    if (step + 1 == std::size(SIZES)) fadeTreeTo(m_objLinkedIcon, 0, seconds, Ease::SINE_OUT);
    scaleTo(m_objLinkedIcon, vec3(SIZES[step], 1), seconds, Ease::SINE_OUT, {this, [this, step] { wobble(step + 1); }});
}

void MG_CommandIcon::scroll()
{
    object->position.x -= speed * m_cmpLinkedBar->GetTravelled();
    if (m_objLinkedIconBar02->worldPosition().x >= ktSysDef::GetScreenRect_2D().x) return;

    Stat = CMD_ICON_STAT_END;
    // The picture hangs under the ring's point and would not go with this object, so it is
    // released separately.
    releaseIcon();
}

void MG_CommandIcon::fadeOut()
{
    // The starting angle is taken once, at the beginning; from there the picture makes one full
    // turn while it shrinks. It may be gone already after a success, hence the checks.
    const auto vanish = [this, from = m_objLinkedIcon ? float(m_objLinkedIcon->angles.z) : 0.f](float share) {
        if (m_objLinkedIcon) m_objLinkedIcon->angles.z = from + share * ktSysDef::KT_ROT_ONE;
    };
    for (const Ref<Object>& part : {m_objLinkedIcon, m_objLinkedIconBar00, m_objLinkedIconBar01, m_objLinkedIconBar02})
        if (part) scaleTo(part, vec3(0), POP_TIME, Ease::LINEAR);
    slide(0, 1, POP_TIME, Ease::LINEAR, {this, vanish}, {this, [this] { Stat = CMD_ICON_STAT_END; }});
    // frame() has no case for this state, so the fade starts only once. The slide's callback sets
    // CMD_ICON_STAT_END, which the bar waits for.
    Stat = CMD_ICON_STAT_FADE;
}
