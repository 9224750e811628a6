#pragma once
#include "engine/Component.hpp"

// Rolls a model about one axis: pushes raise the speed that it strives for, and that dies away. Speeds are degrees a frame.
class task_ModelRolling : public Component {
public:
    static constexpr float c_fRollIncreaseDefault = 0.075f;     // how quickly the speed follows
    static constexpr float c_fRollDecreaseDefault = 0.0075f;    // how quickly a push dies away
    static constexpr float c_fRollSpdMaxDefault   = 4;

    static Ref<task_ModelRolling> Entry(Ref<Object> obj, int axis);    // 0 x, 1 y, 2 z

    void  AddSpeed(float add) { m_fRollTarget += add; }
    void  SetRollIncrease(float para) { m_fRollIncrease = para; }
    void  SetRollDecrease(float para) { m_fRollDecrease = para; }
    float GetRollSpeed() const { return m_fRollSpeed; }
    float GetTargetSpeed() const { return m_fRollTarget; }
    bool  IsRoll() const { return m_fRollTarget != 0 || m_fRollSpeed != 0; }

    void frame() override;

private:
    bool hasAxis() const { return m_iAxis >= 0 && m_iAxis <= 2; }

    Angle m_fRotate;
    int   m_iAxis       = -1;
    float m_fRollTarget = 0, m_fRollSpeed = 0;
    float m_fRollIncrease = c_fRollIncreaseDefault, m_fRollDecrease = c_fRollDecreaseDefault;
};
