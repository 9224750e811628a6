// The spatula. It waits beside the pan, hops onto the food and presses it.
#pragma once
#include "engine/Component.hpp"

class MG001_Humburg;
class task_ModelCircleJump;

class MG001_tool_Fryturn : public Component {
public:
    static constexpr float m_fMaxPoint = 500;
    static constexpr vec3  c_vec3FryturnMovePos{0, 1.2f, 0}, c_vec3FryturnMoveRot{0, -45, 0};    // on the food's surface
    static constexpr float c_fMoveHeight = 5, c_fMoveFrame = 15;
    static constexpr float c_fFryturnMaxRotX = -5;      // degrees: in the first half of the press it tips
    static constexpr float c_fPushDepth      = 0.5f;    // ... and in the second it sinks

    void SetMove(Ref<MG001_Humburg> in_cmpHumburg);
    void SetPoint(float in_fPoint);    // 0 to m_fMaxPoint: how hard it presses
    void SetReturn();

    bool IsWait() const { return m_iProc == c_iProcWait; }
    bool IsPush() const { return m_iProc == c_iProcPush; }

    void frame() override;

private:
    enum : int { c_iProcWait = 0, c_iProcMove = 1, c_iProcPush = 2, c_iProcReturn = 3 };

    vec3 placeOnFood() const;
    void jump(vec3 place, vec3 angles, int proc);

    int                       m_iProc = c_iProcWait;
    vec3                      m_vec3FryturnInitPos{0}, m_vec3FryturnInitRot{0};
    Ref<MG001_Humburg>        m_cmpHumburg;
    Ref<task_ModelCircleJump> m_cmpMove;
};
