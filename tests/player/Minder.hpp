// Watches a play, whoever plays it, for what must never happen. It throws, telling what it saw and the way that led there.
#pragma once
#include "game/core/ktSaveData.hpp"
#include <map>

class Minder {
public:
    struct Alarm : std::runtime_error {
        using runtime_error::runtime_error;
    };

    Minder();

    void look(float seconds);    // after each frame

    double      seconds() const { return m_seconds; }
    std::string summary() const;    // visits to each scene, and the seconds spent there

private:
    // How things stood when the present scene began.
    struct Visit {
        std::string    scene;
        ZEFA_SAVE_DATA record;
        int            step    = 0;
        float          seconds = 0;
    };
    struct Tally {
        int   visits  = 0;
        float seconds = 0, longest = 0;
    };

    void expect(bool holds, std::string_view otherwise) const;
    void arrive();
    void checkSounds() const;
    void checkPlaces() const;
    void checkCoins() const;
    void checkResults() const;
    void checkLeftovers();
    void noteLeftovers();

    Visit                        m_visit;
    List<std::string>            m_way;
    std::map<std::string, Tally> m_tallies;
    double                       m_seconds        = 0;
    float                        m_curtainSeconds = 0, m_overtime = 0;
    List<std::string>            m_keptFirst, m_keptNow;    // names of all objects on the way to the book
};
