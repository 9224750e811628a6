// Models are written by people in a few words for simple shapes (see content/models/README.md). Here they become triangles.
// Their space is right-handed: +x is on the right of one who looks at their front.
#pragma once
#include "engine/content/Yaml.hpp"
#include "engine/world/Work.hpp"
#include <cstdint>
#include <glm/glm.hpp>
#include <string>
#include <vector>

namespace shapes {

struct Vertex {
    glm::vec3     position, normal;
    glm::u8vec4   colour;      // in the light; alpha is 255 on glossy things, else 0
    glm::u8vec4   shade;       // where no light falls; on drawings the same as the colour
    std::uint16_t word = 0;    // which of the model's colour words, from 1 on
};

// Solid parts are closed and have one normal at each place: pushed out along the normals, they give an outline without gaps.
struct Part {
    std::string                name;           // as in the file; the second of a name is "egg 2", a mirrored one "leg mirrored"
    int                        joint   = 0;    // what it moves with; its vertices stand in that joint's space
    int                        lump    = 0;    // parts of one number are one shape: no line between them
    float                      outline = 2;    // width in pixels, 0 for none
    bool                       glossy  = false;
    float                      clear   = 0;        // how much of what lies behind shines through
    bool                       flat    = false;    // a drawing on a surface: goes over the solid parts in this order, without writing depth
    std::vector<Vertex>        vertices;
    std::vector<std::uint32_t> indices;
};

struct Place {
    glm::vec3 at{0}, turn{0}, size{1};    // turn in degrees, applied z first, then x, then y
    glm::mat4 matrix() const;
};

// A group of parts that can be moved, or shown and hidden, as one. The first is the whole model, and is never placed.
struct Joint {
    std::string name;
    int         parent = -1;
    Place       place;
    bool        shown = true;
    glm::mat4   rest{1};    // from its space to the model's, as long as nothing has moved
};

struct ColourWord {
    std::string name, shading;
};

struct Model {
    std::vector<Joint>      joints;
    std::vector<Part>       parts;
    std::vector<ColourWord> words;
};

// `pixels`: how many one unit takes on the screen; nothing is cut finer than one sees there. Mistakes are told as faults.
Model buildModel(const Yaml& words, float pixels);
Work  buildModel(const Yaml& words, float pixels, Model& made);    // part after part
Model readGlb(const std::string& bytes, std::string& mistake);

glm::vec3   shaded(glm::vec3 colour, const std::string& shading);    // "warm", "rose", "violet", or "" for what suits the colour
glm::u8vec4 inBytes(glm::vec3 colour, bool alpha = false);

}
