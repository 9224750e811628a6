// The dish of a variant that pours: what arrives grows in it. Its template also tells where it is filled, and from where one looks on.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG059_Ingred_Put : public Component {
public:
    static constexpr float c_fFrm_Increase = 40;    // 60ths of a second

    // Given by the template; the lists in the order of play.
    List<Ref<Object>> m_objLinkedIngreds;
    List<Template<>>  m_resFallParticles;       // from the measuring bowl's spout
    float             m_fKitchenSize = 1;       // so much smaller it waits in the kitchen
    vec3              m_vec3PourPosition{0};    // of the measuring bowl
    MOVE_CAMERA_PARA  m_clsCamera_Pour, m_clsCamera_End;

    void SetPour(int in_iOrder, Ref<Object> in_objSpout);
    void SetIncrease(int in_iOrder);

    void created() override;
};
