// One stroke spreads a slit aubergine like a fan.
#pragma once
#include "game/MG/MG160/MG014_Special.hpp"

class scr014_NasuOpen : public MG014_Special {
public:
    static constexpr float OPEN_FRAMES = 36;    // 60ths of a second

    List<Ref<Object>> p_Leaves;            // from right to left
    vec3              p_Hinge{0};          // they hang together here
    float             p_Spread    = 17;    // degrees between two of them
    float             m_fCommandR = 0;     // the stroke's direction

    void created() override;

private:
    Routine play() override;
};
