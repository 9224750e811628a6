#pragma once
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/Common/tool/tool_frypan_00_00_maku_00.hpp"

// The frying pan.
class tool_frypan_00_00 : public Tool<tool_frypan_00_00> {
public:
    static constexpr vec3 BASE_POS{0, 0, 10};    // it tips about its near rim; from here its middle lies over its parent's zero

    Ref<MeshCollider>              m_cmpLinkedMeshCollider;
    Ref<Object>                    m_objLinkedMaku;    // the film of oil
    Ref<tool_frypan_00_00_maku_00> m_cmpLinkedMaku;
    Ref<Object>                    m_objLinkedColliderAround;    // for fingers
    Ref<Object>                    m_objCenter;

    vec3        GetBasePos() const { return BASE_POS; }
    Ref<Object> GetCenterObj() const { return m_objCenter; }

    void SetColliderActive(bool on) { m_cmpLinkedMeshCollider->enabled = on; }
    void SetObjLinkedMakuActive(bool on) { m_objLinkedMaku->setActive(on); }
    void SetCmpLinkedMakuActive(bool on) { m_cmpLinkedMaku->enabled = on; }
    void SetobjLinkedColliderAroundActive(bool on) { m_objLinkedColliderAround->setActive(on); }
};
