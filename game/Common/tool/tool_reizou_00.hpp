/*
 * Opens and closes both doors by firing triggers on one shared animator, and answers from that
 * animator whether a door is open. Nothing is remembered here, so an answer follows the animation
 * and not the last order: right after SetOpen() the door may not count as open yet.
 */
#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"

// The refrigerator, with the freezer on top.
class tool_reizou_00 : public Tool<tool_reizou_00> {
public:
    Ref<Animator> m_cmpLinkedAnimator;

    // The ends of its shelves: D the lower one, U the upper one.
    Ref<Object> m_objLinkedLocator_DL, m_objLinkedLocator_DR, m_objLinkedLocator_UL, m_objLinkedLocator_UR;
    Ref<Object> m_objLinkedLocatorFreeze_DL, m_objLinkedLocatorFreeze_DR, m_objLinkedLocatorFreeze_UL, m_objLinkedLocatorFreeze_UR;

    // The trigger and the state that IsOpen() asks for bear the same name, so renaming one in the
    // animator concerns both methods.
    void SetOpen() { m_cmpLinkedAnimator->set("open"); }
    void SetClose() { m_cmpLinkedAnimator->set("close"); }
    void SetFreezeOpen() { m_cmpLinkedAnimator->set("freezeOpen"); }
    void SetFreezeClose() { m_cmpLinkedAnimator->set("freezeClose"); }

    // A door that is on its way is neither.
    bool IsOpen() const { return m_cmpLinkedAnimator->isPlaying("open"); }
    bool IsFreezeOpen() const { return m_cmpLinkedAnimator->isPlaying("freezeOpen"); }
    // Asks about the refrigerator's door only, not the freezer's.
    bool IsClose() const { return m_cmpLinkedAnimator->isPlaying("close"); }

    Ref<Object> GetLocator_DL() const { return m_objLinkedLocator_DL; }
    Ref<Object> GetLocator_DR() const { return m_objLinkedLocator_DR; }
    Ref<Object> GetLocator_UL() const { return m_objLinkedLocator_UL; }
    Ref<Object> GetLocator_UR() const { return m_objLinkedLocator_UR; }
    Ref<Object> GetLocator_FreezeDL() const { return m_objLinkedLocatorFreeze_DL; }
    Ref<Object> GetLocator_FreezeDR() const { return m_objLinkedLocatorFreeze_DR; }
    Ref<Object> GetLocator_FreezeUL() const { return m_objLinkedLocatorFreeze_UL; }
    Ref<Object> GetLocator_FreezeUR() const { return m_objLinkedLocatorFreeze_UR; }
};
