// One of the two hands; its zero is where the palm rests. A toss swings half way out and back, and the hand can't catch until it is nearly
// there. Only a toss that has just begun takes along what arrives.
#pragma once
#include "engine/Component.hpp"

class Animator;

NAMED_ENUM(MG010_HAND_KIND, L, R)

class MG010_Hand : public Component {
public:
    float CHACH_OK_ANIM_RATIO = 0.3f;    // how much of a toss takes along, and how much of it is open again at the end
    float WAVE_DIV            = 1;
    float ONE_WAVE_CNT        = 30;    // 60ths of a second

    MG010_HAND_KIND p_HandKind     = MG010_HAND_KIND::L;
    bool            p_HalfAnimFlag = true;    // off: a toss ends far out with a closed hand, and the next tap brings it back
    Ref<Object>     p_HandPosData;            // the palm, where the patty lies

    void SetThrowAnim(float speed);    // from where it is
    void SetThrowRestart();            // ready to toss: the right one comes back from the bowl
    void SetOut();                     // ... into which it reaches
    void SetOn();                      // comes to the table
    void SetOff();                     // ... and leaves it
    void SetWave();                    // it trembles with fright

    bool Get_SetAnimFlag() const;    // it moves
    bool Get_HandOpenFlag() const;
    bool Get_ReThrowOKFlag() const;
    bool CheckTouch() const;    // a finger, the second or third too, begins on it

    void created() override;
    void frame() override;

private:
    void play(std::string_view state, float speed = 1, float from = 0);
    bool isThrowing() const;

    Ref<Animator> s_AnimData;
    bool          s_ReturnFlag = false;    // the toss comes back
};

// For an animation that ends by making its hand ready again.
class HandReset : public Component {
public:
    void Reset();
};
