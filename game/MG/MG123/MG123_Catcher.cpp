#include "game/MG/MG123/MG123_Catcher.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

#include <algorithm>

CONTENT(MG123_Catcher, c_fMoveLimit, HALF_WIDTH, m_objLinkedCatchIngreds, m_objLinkedDecorateIngreds);

void MG123_Catcher::created()
{
    for (const Ref<Object> sausage : m_objLinkedCatchIngreds) sausage->setActive(false);
}

// Taken hold of, it stays under the finger as it was; touched beside it, it comes there.
bool MG123_Catcher::follow()
{
    constexpr float NEARER = 0.35f;

    const bool held = ktInput::IsTpDat(0);
    if (held) {
        const float finger = MG_Main::touchedAt(object->worldPosition()).x;
        if (!m_bTouchFlag) {
            m_fTpDifference = covers(finger) ? object->position.x - finger : 0;
            SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
        }
        const float x      = std::clamp(finger + m_fTpDifference, -c_fMoveLimit, c_fMoveLimit);
        object->position.x = glm::mix(object->position.x, x, NEARER);
    }
    return m_bTouchFlag = held;
}

bool MG123_Catcher::covers(float x) const { return std::abs(x - object->worldPosition().x) < HALF_WIDTH; }

Ref<Object> MG123_Catcher::freeSlot(float x) const
{
    Ref<Object> nearest;
    const auto  distance = [x](Ref<Object> slot) { return std::abs(slot->parent()->worldPosition().x - x); };
    for (const Ref<Object> slot : m_objLinkedCatchIngreds)
        if (!slot->shown() && (!nearest || distance(slot) < distance(nearest))) nearest = slot;
    return nearest;
}

void MG123_Catcher::SetCorrect(Ref<Object> slot)
{
    slot->setActive(true);
    slot->need("dog")->setActive(true);
    springBack(slot->parent(), SQUASHED * slot->parent()->scale, slot->parent()->scale);
    SoundManager::playSEOnePitch(SE::SE_HOTDOG_SAUSAGE_OCHIRU, _GameMainCommon::climb());
}

bool MG123_Catcher::IsSetAll() const
{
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
    for (float count = 0; !countTo(count, FALLS); co_await nextFrame())
        for (const Ref<Object> cabbage : m_objLinkedDecorateIngreds) cabbage->position.y = FROM * (1 - count * count / (FALLS * FALLS));
    for (const Ref<Object> cabbage : m_objLinkedDecorateIngreds) {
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
