// A round of dough that is spun: fast it lies flat and reaches out, slow it droops over the hand.
#pragma once
#include "engine/Component.hpp"

class MG146_Pizza : public Component {
public:
    // Degrees in a 60th of a second.
    float c_fRotSpdMax   = 10;
    float c_fRotAddForce = 1;        // for each command
    float c_fRotSpdAdd   = 0.1f;     // so quickly it follows
    float c_fRotSpdDec   = 0.01f;    // while the finger is down; four times that without

    float c_fSpreadMax          = 45;      // points of a dough that is done
    float c_fSpreadAdd          = 1;       // for each command
    float c_fSpreadAddJumpBonus = 5;       // for each good toss
    float c_fSpreadNowAdd       = 0.1f;    // the dough follows its points

    vec2  SIZE{0.62f, 1.45f};    // as a lump, and done
    vec2  DROOP{1, 0.3f};        // at rest, and at full speed
    float c_fSideRotMax = 7.5f;
    vec2  WIND{8, 15};    // how wide it whirls

    Ref<Object> m_objLinkedPizzaModel, m_objLinkedEfWind;
    Ref<Object> m_objLinkedDone;    // takes its place at the end

    void AddAngularForce(bool right);
    void AddJumpBonus() { m_fSpreadPoint = std::min(m_fSpreadPoint + c_fSpreadAddJumpBonus, c_fSpreadMax); }
    void SetSpreadNowMax(float share) { m_fSpreadNowMax = share; }
    void SetIsInput(bool held) { m_bIsInput = held; }
    void SetIsFlying(bool flies);    // in the air nothing slows it down
    void SetWind(bool on) const { m_objLinkedEfWind->setActive(on); }
    void SetDone() const;

    float GetSpreadPoint() const { return m_fSpreadPoint; }
    float GetSpdPer() const { return m_fRotSpeed / c_fRotSpdMax; }    // below 0: to the left
    bool  IsSpreadNowMax() const { return m_fSpreadPoint >= c_fSpreadMax * m_fSpreadNowMax; }
    bool  IsSpread() const { return m_fSpreadPoint >= c_fSpreadMax; }

    void frame() override;

private:
    float m_fRotSpeed = 0, m_fTargetRotSpd = 0, m_fSideRotCounter = 0;
    float m_fSpreadPoint = 0, m_fSpreadNow = 0, m_fSpreadNowMax = 0.25f;
    bool  m_bIsInput = false, m_bFlies = false;
};
