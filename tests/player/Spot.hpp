// Something to aim a finger at: a pixel, or wherever an object is shown just now by the camera that draws its layer.
#pragma once
#include "engine/Component.hpp"
#include <optional>

class Spot {
public:
    Spot(vec2 pixel) : m_last(pixel) {}
    Spot(float x, float y) : m_last(vec2(x, y)) {}
    Spot(const char* objectName) : Spot(std::string(objectName)) {}    // a shown one; or a path, as findObject takes it
    Spot(const std::string& objectName);
    template <class T> Spot(const Ref<T>& thing) : m_object(&objectOf(*thing)), m_name(m_object->name) {}    // or a component's object

    static Spot inWorld(vec3 place, int layer = 0);

    Spot operator+(vec2 pixels) const;

    // The middle of its colliders, or the nearest point that hits one; without any, of what is drawn; else its place.
    // Where it was last, once it has gone.
    vec2        pixel() const;
    std::string describe() const;

private:
    Ref<Object>                 m_object;
    std::string                 m_name;
    vec2                        m_offset{0};
    mutable std::optional<vec2> m_last;
};
