// A round of dough that is spun: fast it lies flat, slow its arms droop over the hand. They reach farther out the more it has spread.
#pragma once
#include "engine/Component.hpp"

class MG146_Pizza : public Component {
public:
    // Degrees in a 60th of a second.
    float c_fRotSpdMax    = 10;
    float c_fRotAddForce  = 1;        // for each command
    float c_fRotSpdAdd    = 0.1f;     // so quickly it follows
    float c_fRotSpdDec    = 0.01f;    // while the finger is down; four times that without
    float c_fRotSpdPreDec = 1;        // until it rests on the hand, before the play

    float c_fSpreadMax          = 45;      // points of a dough that is done
    float c_fSpreadAdd          = 1;       // for each command
    float c_fSpreadAddJumpBonus = 5;       // for each good toss
    float c_fSpreadNowAdd       = 0.1f;    // the dough follows its points

    // Degrees by which an arm droops at rest, and by how much at the most one differs from the others.
    float c_fMaxRot_Odd = -35, c_fMaxRot_Even = -35, c_fMaxRot_Random = 6;
    float m_fLenRootToChildren   = 4;
    float c_fInitLength_Grandson = -20, c_fMaxLength_Grandson = -60;    // from an arm's beginning to its rim: as a lump, and done

    float c_fSideRotMax = 7.5f;
    vec2  WIND{8, 15};    // how wide it whirls

    Ref<Object> m_objLinkedPizzaModel, m_objLinkedEfWind;
    Ref<Object> m_objLinkedRootJoint;    // its parts are the arms. Each has a "skin", as long as an arm at first, and a "rim"
    Ref<Object> m_objLinkedDone;         // takes its place at the end

    void AddAngularForce(bool right);
    void AddJumpBonus() { m_fSpreadPoint = std::min(m_fSpreadPoint + c_fSpreadAddJumpBonus, c_fSpreadMax); }
    void SetSpreadNowMax(float share) { m_fSpreadNowMax = share; }
    void SetIsInput(bool held) { m_bIsInput = held; }
    void SetIsFlying(bool flies);    // in the air nothing slows it down
    void SetProcPreSpread();         // it has settled on the hand: its arms droop
    void SetWind(bool on) const { m_objLinkedEfWind->setActive(on); }
    void SetDone() const;

    float GetSpreadPoint() const { return m_fSpreadPoint; }
    float GetSpdPer() const { return m_fRotSpeed / c_fRotSpdMax; }    // below 0: to the left
    bool  IsSpreadNowMax() const { return m_fSpreadPoint >= c_fSpreadMax * m_fSpreadNowMax; }
    bool  IsSpread() const { return m_fSpreadPoint >= c_fSpreadMax; }

    void start() override;
    void frame() override;

private:
    void placeArms(float speed, float spread);

    List<float> m_fRotMaxJointChildren;
    float       m_fRotSpeed = 0, m_fTargetRotSpd = 0, m_fSideRotCounter = 0;
    float       m_fSpreadPoint = 0, m_fSpreadNow = 0, m_fSpreadNowMax = 0.25f;
    bool        m_bIsInput = false, m_bFlies = false, m_bPreSpread = false;
};
