// The splash where the stream lands. It is as late as the water that falls.
#pragma once
#include "engine/Component.hpp"
#include <deque>

class ParticleSystem;

class MG034_MoveZaru_Sibuki : public Component {
public:
    float IN_CNT = 35;    // 60ths of a second

    Ref<ParticleSystem> p_SibukiObj;    // moves along x with the stream's speed

    void Stop();
    void Follow(float speed);                    // each frame; 0: no water arrives
    void SetFood() { SIBUKI_IN_FLAG = true; }    // without any, the water runs through the holes and nothing splashes

private:
    struct Command {
        float speed, due;
    };
    std::deque<Command> m_Commands;
    float               m_fTime        = 0;
    bool                SIBUKI_IN_FLAG = false;
};
