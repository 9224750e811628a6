#pragma once
#include "engine/Component.hpp"

// Shows its first child flat to the player, from wherever the camera looks. An arrow that lies on a table would else be seen
// foreshortened, and point beside the way that the finger has to go. The component takes its own object's scale for this work.
class ArrowFacing : public Component {
public:
    // No: the child lies in the xz plane, and is tipped up with its turn and its stretching.
    // Yes: it stands in the xy plane, and is never turned, stretched or mirrored. For hands and signs.
    bool m_bUpright = false;

    void switchedOn() override { lateFrame(); }
    void lateFrame() override;
};
