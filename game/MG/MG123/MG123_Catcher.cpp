/*
 * Moves the tray with the finger and keeps track of which buns are full. Whether a slot's sausage
 * is shown is the whole record of that: created hides them, SetCorrect shows one, and IsSetAll
 * looks whether none is hidden. Triggers and slots belong together by their index, so both lists
 * need the same order and length.
 */
#include "game/MG/MG123/MG123_Catcher.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

#include <algorithm>

CONTENT(MG123_Catcher, c_fMoveLimit, c_vec3ScaleColliderAfter, m_objLinkedCatchColliders, m_objLinkedCatchIngreds,
        m_objLinkedDecorateIngreds);

void MG123_Catcher::created()
{
    for (const Ref<Object> sausage : m_objLinkedCatchIngreds) sausage->setActive(false);
}

// It keeps its distance to the finger.
bool MG123_Catcher::follow()
{
    const float finger = MG_Main::touchedAt(object->worldPosition()).x;
    if (ktCommon::chkTPcellJust(object)) {
        m_bTouchFlag    = true;
        // With the tray at 10 and the finger at 4 this is 6. A finger at 20 asks for 26 and the
        // tray stops at 22; back at 15 it stands at 21, as the limit leaves the difference alone.
        m_fTpDifference = object->position.x - finger;
        SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    }
    // Holding counts only if it began on the tray: a finger that slides onto it from elsewhere
    // does not take it along.
    m_bTouchFlag = m_bTouchFlag && ktInput::IsTpDat(0);
    if (m_bTouchFlag) object->position.x = std::clamp(finger + m_fTpDifference, -c_fMoveLimit, c_fMoveLimit);
    return m_bTouchFlag;
}

Ref<Object> MG123_Catcher::SetCorrect(Ref<Object> collider)
{
    const auto found = std::ranges::find(m_objLinkedCatchColliders, collider);
    if (found == m_objLinkedCatchColliders.end()) return {};
    const Ref<Object> slot = m_objLinkedCatchIngreds.at(size_t(found - m_objLinkedCatchColliders.begin()));
    // Full already. The caller gets the same empty answer as for an unknown trigger, and lets the
    // sausage bounce off.
    if (slot->shown()) return {};

    collider->scale = c_vec3ScaleColliderAfter;
    slot->setActive(true);
    slot->need("dog")->setActive(true);
    springBack(slot->parent(), SQUASHED * slot->parent()->scale, slot->parent()->scale);
    SoundManager::playSEOnePitch(SE::SE_HOTDOG_SAUSAGE_OCHIRU, _GameMainCommon::climb());
    return slot;
}

bool MG123_Catcher::IsSetAll() const
{
    // Also true of an empty list, so a tray without slots would count as full at once.
    return std::ranges::all_of(m_objLinkedCatchIngreds, [](Ref<Object> slot) { return slot->shown(); });
}

void MG123_Catcher::bare() const
{
    for (const Ref<Object> cabbage : m_objLinkedDecorateIngreds) cabbage->setActive(false);
}

Routine MG123_Catcher::decorate()
{
    constexpr float FROM = 40, FALLS = 24;

    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    for (const Ref<Object> cabbage : m_objLinkedDecorateIngreds) cabbage->setActive(true);
    // Falls faster and faster: halfway through the time, at 12 of 24, the cabbage is still at 30
    // of its 40.
    for (float count = 0; !countTo(count, FALLS); co_await nextFrame())
        for (const Ref<Object> cabbage : m_objLinkedDecorateIngreds) cabbage->position.y = FROM * (1 - count * count / (FALLS * FALLS));
    for (const Ref<Object> cabbage : m_objLinkedDecorateIngreds) {
        // The loop ends without placing the last step, so the cabbage is put down exactly here.
        cabbage->position.y = 0;
        springBack(cabbage, SQUASHED);
    }
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    promise();
}

void MG123_Catcher::promise() const
{
    constexpr float FLASH = 13, FAINT = 0.2f;
    constexpr int   FLASHES = 2;    // in the countdown

    // Copies flash in place of the sausages themselves, which have to stay hidden: one that is
    // shown means a full bun.
    for (const Ref<Object> sausage : m_objLinkedCatchIngreds) {
        const Ref<Object> ghost = copy(sausage, sausage->parent());
        ghost->setActive(true);
        task_CellFade::EntryTask_Kill(ghost, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::INOUT, FLASH, FLASHES, 1, FAINT, true, true);
    }
}

Routine MG123_Catcher::wag()
{
    constexpr float LENGTH = 50, TURN = 12, WAVES = 4;

    for (float count = 0; !countTo(count, LENGTH); co_await nextFrame())
        for (const Ref<Object> sausage : m_objLinkedCatchIngreds) sausage->angles.y = TURN * fullWave(WAVES * count / LENGTH);
    for (const Ref<Object> sausage : m_objLinkedCatchIngreds) sausage->angles.y = 0;
}
