// Fingers and what they meet. Screen points are pixels from the bottom left.
#pragma once
#include "engine/world/Object.hpp"
#include <optional>

inline vec2 screenSize{1136, 640};

struct Finger {
    bool down = false;
    vec2 at{0};
};
inline Finger fingers[5];

struct Ray {
    vec3 from, along;
};

class Box : public Component {    // what fingers touch and bodies bump into
public:
    vec3 size{1}, centre{0};
    bool isTrigger = false;    // is told of contacts, but nothing bounces off it

    std::optional<vec3> hit(const Ray& ray) const;    // with this frame's place; nothing when hidden or switched off
    void                created() override;
};
