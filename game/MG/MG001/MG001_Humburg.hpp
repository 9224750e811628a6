// What is fried: a patty, a fillet or a steak. It remembers how often each of its two sides has lain on the heat.
#pragma once
#include "engine/Component.hpp"

class Animator;
class Body;

class MG001_Humburg : public Component {
public:
    static constexpr float c_fOutRange   = 14;    // from the middle of the pan
    static constexpr float c_fLen_LimitZ = 10;    // ... and so far it gets to the front and to the back
    static constexpr float c_fSpd_Flight = 24;    // upwards, in units a second: anything slower is only a hop
    static constexpr float c_fJumpHeight = 20;
    static constexpr float c_fLean       = 0.97f;    // of its own "up": when less of it points up or down, it leans on the rim
    static constexpr float c_fDrag_Pan   = 3;        // in the pan it hardly rolls; in the air nothing slows its turn

    // Given by the template. Both sides have the parameters "iBurnLevel" and "bScorch".
    Ref<Animator> m_objAnimator_00_U, m_objAnimator_00_D;
    Ref<Animator> m_objAnimator_01;    // shown in their place when it bursts
    float         m_fHeight = 2.8f;    // from its middle to its surface

    void AddBurnLv(bool in_bUp);    // true: the side that looked up at first
    int  GetBurnLevel_U() const;
    int  GetBurnLevel_D() const;
    void SetScorch();
    void SetBomb();
    bool IsBombEnd() const;

    void SetJump();    // and once over
    bool IsJumpEnd() const { return !m_bFlying; }
    void aimFlight(int halfTurns);    // thrown up high enough, it comes down flat in the middle of the pan
    void holdStill();
    void keepTurning(float speed);    // in the air: about x, at least so many radians a second
    bool IsOutRange() const;
    bool IsCheckerUp() const;    // the side that looked up at first does so now

    void physicsStep() override;
    void contactBegan(const Contact& contact) override;

private:
    Ref<Body> body() const;
    void      fly(vec3 turn);

    bool m_bFlying    = false;
    int  m_iLeanCount = 0;    // physics steps
};
