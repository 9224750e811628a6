#pragma once
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"

NAMED_ENUM(eTOOL_HOTYO_00_LOCATER, TOUCH, CENTER, MAX)

// The kitchen knife, with the hand that holds it.
class tool_hotyo_00 : public Tool<tool_hotyo_00> {
public:
    List<Ref<Object>> LOCATER;
    Ref<Object>       COLLIDER;    // the blade's, which pushes pieces along
    Template<>        RES_HAND;

    Ref<Object>              Get_Locater(eTOOL_HOTYO_00_LOCATER in_eLocater) const { return locatorAt(LOCATER, int(in_eLocater)); }
    const List<Ref<Object>>& Get_Locaters() const { return LOCATER; }

    void Set_Collider(bool in_bCollider) { COLLIDER->setActive(in_bCollider); }
    void Set_ColliderTrigger(bool in_bTrigger) { COLLIDER->need<Box>()->isTrigger = in_bTrigger; }
    void Set_PhysicMaterial(const PhysicsMaterial& in_PhysData) { COLLIDER->need<Box>()->material = in_PhysData; }

    // So much larger than it was made, towards the smaller values only.
    void Set_ColliderScale(vec3 growth);
    void Set_ColliderScale(float x, float y, float z) { Set_ColliderScale({x, y, z}); }

    void Set_TouchRadius(float in_fRadiusPer);    // a factor; 0: as it was made
    void Set_Hand(bool in_bDispHand);

    void start() override;

private:
    Ref<Ball> touchBall() const { return Get_Locater(eTOOL_HOTYO_00_LOCATER::TOUCH)->need<Ball>(); }
    void      rememberColliders();

    Ref<Object> m_objHand;
    bool        m_bHand        = true;
    bool        m_bInitBoxData = false;
    float       m_fInitRadius  = 0;
    vec3        m_vec3InitSize{0}, m_vec3InitCenter{0};
};
