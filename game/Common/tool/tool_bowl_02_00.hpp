/*
 * Tips the bowl on command and lets a game wait for it with IsEnd(). The commands only set the
 * state; frame() does the turning.
 */
#pragma once
#include "game/Common/tool/Tool.hpp"
#include "game/core/ktSysDef.hpp"

// Places in the list LOCATER, in this order.
NAMED_ENUM(etool_bowl_02_00_LOCATER, LINE, PARTICLE, MAX)

// The pouring bowl. It only tips; whoever carries it moves it.
class tool_bowl_02_00 : public Tool<tool_bowl_02_00> {
public:
    static constexpr float TILT_FRAME = ktSysDef::ktCHG_FPS(5);
    static constexpr vec3  TILT_ROT{0, 0, -90};    // in the world

    List<Ref<Object>> LOCATER;
    Ref<Object>       COLLIDER;

    Ref<Object>              Get_Locater(etool_bowl_02_00_LOCATER in_eLocater) const { return locatorAt(LOCATER, int(in_eLocater)); }
    const List<Ref<Object>>& Get_Locaters() const { return LOCATER; }
    bool                     IsEnd() const { return m_iProc == AT_REST; }

    void Set_Tilt() { m_iProc = TILTING; }
    // Starts from the full tilt, so let Set_Tilt() end first or the bowl jumps.
    void Set_Remove() { m_iProc = RETURNING; }
    // Divides TILT_FRAME, so it must be above 0.
    void Set_Speed(float in_fSpeed) { m_fSpeed = in_fSpeed; }
    void Set_Collider(bool in_bCollider) { COLLIDER->setActive(in_bCollider); }

    void frame() override;

private:
    enum : int { AT_REST = 0, TILTING = 10, RETURNING = 20 };

    int   m_iProc  = AT_REST;
    float m_fCount = 0, m_fSpeed = 1;
};
