// Pulls a board of one unit over the whole screen, and again when the window changes its shape.
#pragma once
#include "engine/Component.hpp"

class ScreenFiller : public Component {
public:
    void created() override { fill(); }
    void lateFrame() override { fill(); }

private:
    void fill();
};
