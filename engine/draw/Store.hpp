// What the GL context holds. All of it is made when first needed, so a new Store is all that a new context wants.
#pragma once
#include "engine/draw/Area.hpp"
#include "engine/draw/Letters.hpp"
#include "engine/draw/Shaders.hpp"
#include "engine/look/Renderer.hpp"
#include <epoxy/gl.h>
#include <glm/mat3x2.hpp>
#include <glm/mat3x3.hpp>
#include <glm/mat4x4.hpp>
#include <map>
#include <span>

struct Silhouette;

class Program {
public:
    Program(const ShaderText& text, std::string_view defines);

    void use() const { glUseProgram(m_id); }

    // While it is in use. The name is a literal: it is known by its address.
    void set(const char* name, int value) { glUniform1i(placeOf(name), value); }
    void set(const char* name, float value) { glUniform1f(placeOf(name), value); }
    void set(const char* name, vec2 value) { glUniform2fv(placeOf(name), 1, &value.x); }
    void set(const char* name, vec3 value) { glUniform3fv(placeOf(name), 1, &value.x); }
    void set(const char* name, vec4 value) { glUniform4fv(placeOf(name), 1, &value.x); }
    void set(const char* name, const glm::mat3x2& value) { glUniformMatrix3x2fv(placeOf(name), 1, false, &value[0].x); }
    void set(const char* name, const glm::mat3& value) { glUniformMatrix3fv(placeOf(name), 1, false, &value[0].x); }
    void set(const char* name, const glm::mat4& value) { glUniformMatrix4fv(placeOf(name), 1, false, &value[0].x); }

private:
    GLint placeOf(const char* name);

    GLuint                       m_id;
    std::map<const char*, GLint> m_places;
};

// A buffer that is filled anew for each picture, piece after piece.
class Stream {
public:
    explicit Stream(GLenum kind) : m_kind(kind) { glGenBuffers(1, &m_buffer); }

    void   bind() const { glBindBuffer(m_kind, m_buffer); }
    size_t append(const void* data, size_t bytes);    // gives where it begins

private:
    GLenum m_kind;
    GLuint m_buffer = 0;
    size_t m_used = 0, m_room = 0;
};

void limitTo(const Area& area);    // nothing is drawn outside it

struct Frame {    // something to draw into; the empty one is the window
    GLuint id = 0, texture = 0, buffers[2]{};

    void begin(glm::ivec2 size) const;
    void copyTo(const Frame& other, const Area& area) const;
};

struct CardCorner {
    vec4 at;    // as the camera sees it
    vec2 atPicture{0};
    vec4 colour{1};    // times its alpha
    vec2 cut{0};       // of letters: the value of their border, and how steep it is
};

class Store {
public:
    struct Picture {
        Texture source;
        GLuint  texture  = 0;
        bool    isOpaque = false;
        size_t  pixels = 0, lastUsed = 0;
    };

    Store();

    Program& program(const ShaderText& text, std::string_view defines = "");

    void   bind(const Shape& shape);
    size_t sendOrder(std::span<const uint32_t> order);        // gives where it begins, in bytes
    GLint  sendCards(std::span<const CardCorner> corners);    // binds them too; gives the first

    const Picture& pictureOf(const Texture& picture, float magnified);    // magnified: pixels on the screen for one of a screen 640 high
    GLuint         patternOf(Pattern pattern);
    GLuint         distancesOf(const Silhouette& silhouette);
    void           dropUnusedPictures();

    void         resize(glm::ivec2 to);
    glm::ivec2   size() const { return m_size; }
    const Frame& picture() const { return m_picture; }
    const Frame& easel(bool isFine);    // with depth; nothing is kept on it. isFine: several samples for each pixel
    const Frame& stagePicture(size_t stage);
    const Frame& shadowMap(size_t stage);

    bool isSoftware() const { return m_isSoftware; }

    // In software, the other cores begin to fill in what has been handed over while this one goes on. Each time wakes all of them.
    void hurry() const
    {
        if (m_isSoftware && hasToHurry) glFlush();
    }
    bool hasToHurry = true;

    Letters letters;

private:
    std::map<std::pair<const ShaderText*, std::string_view>, Program> m_programs;
    std::map<const Shape*, GLuint>                                    m_shapes;
    std::map<std::pair<const TextureData*, int>, Picture>             m_pictures;    // with how finely it is drawn
    std::map<Pattern, GLuint>                                         m_patterns;
    std::map<const Silhouette*, GLuint>                               m_distances;
    std::map<size_t, Frame>                                           m_stages, m_shadows;

    Stream     m_order{GL_ELEMENT_ARRAY_BUFFER}, m_cardCorners{GL_ARRAY_BUFFER};
    GLuint     m_cards      = 0;
    bool       m_isSoftware = false;
    Frame      m_picture, m_easels[2];
    glm::ivec2 m_size{0};
    size_t     m_round = 0;    // pictures drawn so far
};

GLuint newTexture(GLenum format, glm::ivec2 size, int levels = 1);    // bound, smooth, not repeated
