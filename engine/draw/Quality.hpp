// How finely the 3D cameras draw. It gives way before the frame rate does; sprites and words of the flat cameras always stay sharp.
#pragma once

struct Quality {
    bool  isFine = true;    // four samples for each pixel; otherwise one, and edges are smoothed afterwards, for half the price
    float share  = 1;       // of the screen's width and height

    bool operator==(const Quality&) const = default;
};

// Finds the best quality that the machine keeps up with.
class QualityGovernor {
public:
    Quality quality() const;
    void    count(float seconds);    // that a frame's picture took; 0 when the last one still held

private:
    int  m_step = 0;
    int  m_late = 0, m_calm = 0;    // frames
    int  m_patience = 30;           // so many calm ones before a better step is tried; more after each try that failed
    bool m_isTrying = false;
};
