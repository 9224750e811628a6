#pragma once
#include "engine/Component.hpp"

// Turns a flat picture round on the layers that are seen from behind, so that one template serves on all of them.
class FacesCamera : public Component {
public:
    void created() override { lateFrame(); }
    void lateFrame() override;
};
