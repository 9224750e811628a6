// The values of a particle system that content may write as one number or as a list.
#pragma once
#include "engine/content/Content.hpp"

// `5`, or `[4, 6]`: each particle draws its own. Code reads and writes the middle; the leeway stays in proportion.
struct Varied {
    float value  = 0;
    float leeway = 0;    // to both sides, in parts of the value

    float draw(float chance) const { return value * (1 + leeway * (2 * chance - 1)); }    // chance: 0 to 1
};

// `2`, or `[0, 2, 1.5, 0]`, which a particle runs through evenly while it lives. Code reads and writes the largest.
struct Course {
    float              value = 1;
    std::vector<float> shares;    // of the value; none: all of it, all the time

    float shareAt(float lifeUsed) const;    // 0 to 1
};

// One colour or a list; each is '#RRGGBB', '#RRGGBBAA' or a word of particles.words.yaml.
struct Colours {
    std::vector<vec4> all;

    vec4 at(float lifeUsed) const;    // run through evenly; white, when there are none
};

template <> struct Reads<Varied> : ReadsPlain<Varied> {
    static std::string wants() { return "a number, or the least and the most"; }
    static bool        read(Varied& field, const Yaml& value, Reader&);
};

template <> struct Reads<Course> : ReadsPlain<Course> {
    static std::string wants() { return "a number, or a list of numbers"; }
    static bool        read(Course& field, const Yaml& value, Reader&);
};

template <> struct Reads<Colours> : ReadsPlain<Colours> {
    static std::string wants() { return "a colour, or a list of colours"; }
    static bool        read(Colours& field, const Yaml& value, Reader&);
};

const Yaml* particleWord(std::string_view table, std::string_view word);    // out of particles.words.yaml, or none
