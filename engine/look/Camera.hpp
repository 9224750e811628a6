// What a camera sees, and the ray from it through a point of the screen.
#pragma once
#include "engine/touch/Touch.hpp"

class Camera : public Component {
public:
    float fieldOfView = 15;    // degrees, upwards

    static inline Ref<Camera> main;    // the newest: it shows the scene
    void                      created() override { main = this; }

    vec2 toScreen(vec3 place) const;
    Ray  ray(vec2 screen) const;
};
