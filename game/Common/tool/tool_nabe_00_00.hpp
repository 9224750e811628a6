/*
 * Switches the parts of the pot one by one: its box collider, its walls and the film of oil. Each
 * setter touches just its own part, so the caller has to combine them.
 */
#pragma once
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/Common/tool/tool_frypan_00_00_maku_00.hpp"

// The pot.
class tool_nabe_00_00 : public Tool<tool_nabe_00_00> {
public:
    Ref<Box>                       m_cmpLinkedBoxCollider;
    Ref<Object>                    m_objLinkedWallColliders;    // keep what is stirred inside
    Ref<Object>                    m_objLinkedMaku;             // the film of oil
    Ref<tool_frypan_00_00_maku_00> m_cmpLinkedMaku;

    void SetColliderActive(bool bActive) { m_cmpLinkedBoxCollider->enabled = bActive; }
    void SetColliderTrigger(bool bActive) { m_cmpLinkedBoxCollider->isTrigger = bActive; }
    void SetLinkedWallCollidersActive(bool bActive) { m_objLinkedWallColliders->setActive(bActive); }
    void SetObjLinkedMakuActive(bool bActive) { m_objLinkedMaku->setActive(bActive); }
    // Stops only the film's component; its object stays as SetObjLinkedMakuActive left it.
    void SetCmpLinkedMakuActive(bool bActive) { m_cmpLinkedMaku->enabled = bActive; }
};
