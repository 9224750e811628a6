// Random numbers: from one seed the same on every machine.
#pragma once
#include <cstdint>
#include <vector>

class Dice {
public:
    explicit Dice(uint64_t seed = 1) : m_state(seed) {}

    int   whole(int low, int high);           // up to, not including, `high`; `low` when there is nothing between them
    float fraction(float low, float high);    // both ends can come

    void seed(uint64_t seed) { *this = Dice(seed); }
    void supply(std::vector<float> throws);    // the next ones come out so: 0 gives the lowest, 1 the highest

private:
    double share();

    uint64_t           m_state;
    std::vector<float> m_supplied;    // the next one last
};

// Those of the whole game. The program seeds them; whoever needs a seed of his own takes dice of his own.
Dice&        gameDice();
inline int   randomInt(int low, int high) { return gameDice().whole(low, high); }
inline float randomFloat(float low, float high) { return gameDice().fraction(low, high); }
