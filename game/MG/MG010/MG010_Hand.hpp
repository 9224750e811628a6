// One of the two hands; its zero is where the palm rests. After a toss it swings back, and can't catch until it is nearly there. Only a
// toss that has just begun takes along what arrives.
#pragma once
#include "engine/Component.hpp"

class Animator;

NAMED_ENUM(MG010_HAND_KIND, L, R)

class MG010_Hand : public Component {
public:
    float CHACH_OK_ANIM_RATIO = 0.3f;    // how much of a toss takes along, and how much of it is open again at the end
    float WAVE_DIV            = 1;
    float ONE_WAVE_CNT        = 30;    // 60ths of a second

    MG010_HAND_KIND p_HandKind = MG010_HAND_KIND::L;
    Ref<Object>     p_HandPosData;    // the palm, where the patty lies

    void SetThrowAnim(float speed);
    void SetOut();     // the right one reaches into the bowl
    void SetIn();      // ... and comes back
    void SetOn();      // comes to the table
    void SetOff();     // ... and leaves it
    void SetWave();    // it trembles with fright

    bool Get_SetAnimFlag() const;    // it moves
    bool Get_HandOpenFlag() const;
    bool Get_ReThrowOKFlag() const;
    bool CheckTouch() const;    // a finger, the second or third too, begins on it

    void created() override;

private:
    void play(std::string_view state, float speed = 1);
    bool isThrowing() const;

    Ref<Animator> s_AnimData;
};
