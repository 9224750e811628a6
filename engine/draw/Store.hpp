// What the GL context holds: programs, shapes, flat pictures, and the frames that are drawn into.
#pragma once
#include "engine/draw/Letters.hpp"
#include "engine/look/Renderer.hpp"
#include <epoxy/gl.h>
#include <map>

struct Program {    // and the places of its values
    GLuint id;
    GLint  camera, sun, place, turn, tint, eye, light, lens, pixel, nearer, middle, edge, letters;
};

class Store {
public:
    static constexpr int SHADOWS = 1536, SMOOTH = 4;

    Program    body[3], line, cast, flat;    // a body for each Pattern
    GLuint     shadows, shadowMap;
    GLuint     smooth = 0, picture = 0;    // drawn into with smooth edges; then at rest
    glm::ivec2 size{0};

    void   open();                   // anew, also after the context was lost
    bool   resize(glm::ivec2 to);    // true: nothing is in the picture any more
    void   bind(const Shape& shape);
    void   bind(const std::vector<Letter>& corners);
    GLuint pictureOf(const Shape& shape);

private:
    GLuint                         m_parts[3], m_flat, m_flatCorners;
    size_t                         m_room   = 0;    // for so many flat corners
    int                            m_finest = 0;    // the highest screen so far: flat pictures are drawn for it
    std::map<const Shape*, GLuint> m_shapes;
    std::map<std::string, GLuint>  m_pictures;
};
