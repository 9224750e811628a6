// What a camera sees, and where on the screen. It looks along its object's +z; its scale does not count.
// Pixels count from the screen's bottom left, view points from 0 to 1 across the camera's part of it; z is the depth in units.
#pragma once
#include "engine/content/Content.hpp"
#include "engine/touch/Touch.hpp"

NAMED_ENUM(Clearing, SKY, COLOUR, DEPTH, NOTHING)

// A bit for each of the 32 layers. Content writes a list:  layers: [0, 9]
struct LayerMask {
    uint32_t bits = ~0u;

    LayerMask() = default;
    LayerMask(uint32_t bits) : bits(bits) {}
    static LayerMask only(int layer) { return 1u << (layer & 31); }

    bool has(int layer) const { return layer >= 0 && layer < 32 && (bits >> layer & 1); }
    bool operator==(const LayerMask&) const = default;
};

class Camera : public Component {
public:
    static constexpr vec4 SKY{1, 0.976f, 0.894f, 1};    // also where no camera clears

    LayerMask layers;
    float     order  = 0;    // higher ones are drawn over lower ones
    Clearing  clears = Clearing::DEPTH;
    vec4      background{SKY};    // for Clearing::COLOUR

    bool  flat        = false;
    float fieldOfView = 15;     // degrees, upwards
    float halfHeight  = 320;    // of a flat one
    float farEnd      = 5000;
    vec4  viewport{0, 0, 1, 1};    // the part of the screen that it fills: left, bottom, width, height

    static Ref<Camera>       main();                // the first working one whose object is tagged "MainCamera"
    static Ref<Camera>       drawing(int layer);    // the last one that shows this layer, or none
    static List<Ref<Camera>> all();                 // the working ones, in the order of drawing

    float nearEnd() const { return flat ? -400.f : 4.f; }    // a flat camera also sees what stands a little behind it
    bool  isMirrored() const;                                // the world's +x is on the left of the screen
    vec4  pixelRect() const;                                 // left, bottom, width, height
    float aspect() const;                                    // width by height
    Pose  pose() const;

    vec3 toView(vec3 place) const;
    vec3 toScreen(vec3 place) const;
    vec3 fromView(vec3 point) const;
    vec3 fromScreen(vec3 pixel) const;
    Ray  ray(vec2 pixel) const;    // from the near end; `along` has the length 1

    void created() override;

private:
    vec2 halfSizeAt(float depth) const;
};

template <> struct Reads<LayerMask> : ReadsPlain<LayerMask> {
    static std::string wants() { return "a list of layers from 0 to 31"; }
    static bool        read(LayerMask& field, const Yaml& value, Reader&);
};
