// The outline of a particle: a drop, a puff, a star. All of them stand in content/particles/particles.words.yaml.
#pragma once
#include "engine/content/Content.hpp"

struct Silhouette {
    std::string                    name;
    std::vector<std::vector<vec2>> loops;             // closed, within a square from -0.5 to 0.5; y is up
    bool                           shine  = false;    // a white spot above left
    bool                           shade  = true;     // darker below right
    bool                           points = false;    // its upper end points where it flies

    float distanceFrom(vec2 point) const;    // to the nearest edge; below 0 inside
};

const Silhouette* silhouetteNamed(std::string_view name);    // none: there is no such one

template <> struct Reads<const Silhouette*> : ReadsPlain<const Silhouette*> {
    static std::string wants() { return "the name of a particle's shape"; }
    static bool        read(const Silhouette*& field, const Yaml& value, Reader&);
};
