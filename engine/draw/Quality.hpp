// How finely the 3D cameras draw. It gives way before the frame rate does; sprites and words of the flat cameras always stay sharp.
#pragma once
#include "engine/world/Space.hpp"
#include <optional>
#include <vector>

enum class Samples {    // for each pixel
    FOUR,
    FOUR_AT_REST,    // what moves has one, and its edges are smoothed
    ONE,
};

struct Quality {
    Samples samples = Samples::FOUR;
    float   share   = 1;    // of the screen's width and height
    int     beat    = 1;    // frames from one picture of people who only breathe to the next; between them, every other frame has one

    bool isRough() const { return samples == Samples::ONE; }    // for good
    bool looksLike(const Quality& other) const { return isRough() == other.isRough() && share == other.share; }
    bool operator==(const Quality&) const = default;
};

// Finds the best quality that the machine keeps up with.
class QualityGovernor {
public:
    // Steps are counted from the best there is. A picture that takes longer than so many seconds is late.
    explicit QualityGovernor(int first = 0, int best = 0, float longest = 0.015f) : m_best(best), m_step(first), m_longest(longest) {}

    Quality quality() const;
    void    count(float seconds);    // that a frame's picture took; 0 when the last one still held

private:
    int   m_best, m_step;
    float m_longest;
    int   m_late = 0, m_calm = 0;    // frames
    int   m_patience = 30;           // so many calm ones before a better step is tried; more after each try that failed
    bool  m_isTrying = false;
};

// While a camera glides all is drawn anew, and nobody looks closely. So glides have a quality of their own: the next one begins with
// what the last could bear, and the picture is sharp again as soon as the camera stands.
// Without a graphics chip the first one begins low too. And while nobody touches anything people breathe like those in a cartoon, five
// pictures a second, and what sways has thirty. After half a minute everything has five: a machine that only waits shall neither grow hot
// nor loud.
class PicturePace {
public:
    explicit PicturePace(bool isSoftware = false)
        : m_isSoftware(isSoftware), m_standing(isSoftware ? QualityGovernor(1, 1) : QualityGovernor()),
          m_gliding(isSoftware ? QualityGovernor(3, 1, 0.009f) : QualityGovernor())
    {}

    std::optional<Quality> next();    // of this frame's picture; none: the last one will do
    void                   count(float seconds) { governor().count(seconds); }

private:
    QualityGovernor& governor() { return m_glideLeft > 0 ? m_gliding : m_standing; }

    bool              m_isSoftware;
    QualityGovernor   m_standing, m_gliding;
    std::vector<Pose> m_cameras;
    vec2              m_pointer{0};
    bool              m_hadMoved  = false;
    int               m_glideLeft = 0;    // pictures
    int               m_untouched = 0;    // frames
};
