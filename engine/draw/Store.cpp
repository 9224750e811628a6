#include "engine/draw/Store.hpp"
#include "engine/content/Files.hpp"
#include "engine/draw/Look.hpp"
#include "engine/world/Fault.hpp"
#include <SDL_image.h>
#include <cstddef>
#include <utility>

static Program compile(const char* corners, const std::string& ink)
{
    const std::string text[] = {std::string(HEAD) + corners, ink};
    Program           made;
    made.id = glCreateProgram();
    for (const GLenum kind : {GL_VERTEX_SHADER, GL_FRAGMENT_SHADER}) {
        const GLuint      shader = glCreateShader(kind);
        const char* const source = text[kind == GL_FRAGMENT_SHADER].c_str();
        glShaderSource(shader, 1, &source, nullptr);
        glCompileShader(shader);
        char log[1000] = "";
        glGetShaderInfoLog(shader, sizeof log, nullptr, log);
        if (*log) tellFault("shader", log);
        glAttachShader(made.id, shader);
    }
    glLinkProgram(made.id);
    const std::pair<GLint*, const char*> values[] = {
        {&made.camera, "camera"}, {&made.sun, "sun"},     {&made.place, "place"},    {&made.turn, "turn"},   {&made.tint, "tint"},
        {&made.eye, "eye"},       {&made.light, "light"}, {&made.lens, "lens"},      {&made.pixel, "pixel"}, {&made.nearer, "nearer"},
        {&made.middle, "middle"}, {&made.edge, "edge"},   {&made.letters, "letters"}};
    for (const auto& [place, name] : values) *place = glGetUniformLocation(made.id, name);
    return made;
}

void Store::open()
{
    const char* const patterns[] = {"PLAIN", "WOOD", "TILES"};
    for (int i = 0; i < 3; ++i) {
        std::string ink = BODY_INK;
        body[i]         = compile(BODY, ink.replace(ink.find("PATTERN"), 7, patterns[i]));
    }
    line = compile(LINE, LINE_INK);
    cast = compile(CAST, CAST_INK);
    flat = compile(FLAT, FLAT_INK);

    glGenTextures(1, &shadowMap);
    glBindTexture(GL_TEXTURE_2D, shadowMap);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, SHADOWS, SHADOWS);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
    for (const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
    glGenFramebuffers(1, &shadows);
    glBindFramebuffer(GL_FRAMEBUFFER, shadows);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, shadowMap, 0);

    glGenVertexArrays(1, &m_flat);
    glBindVertexArray(m_flat);
    glGenBuffers(1, &m_flatCorners);
    glBindBuffer(GL_ARRAY_BUFFER, m_flatCorners);
    glEnableVertexAttribArray(0);
    glEnableVertexAttribArray(1);
    glVertexAttribPointer(0, 2, GL_FLOAT, false, sizeof(Letter), nullptr);
    glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(Letter), reinterpret_cast<void*>(offsetof(Letter, atPicture)));
    m_shapes.clear();
    m_pictures.clear();
    forgetLetters(true);
    size     = {};
    m_room   = 0;
    m_finest = 0;
    smooth   = 0;
}

bool Store::resize(glm::ivec2 to)
{
    if (to == size) return false;
    size = to;
    if (smooth) {
        const GLuint frames[] = {smooth, picture};
        glDeleteFramebuffers(2, frames);
        glDeleteRenderbuffers(3, m_parts);
    }
    const auto make = [&](GLuint& frame, GLuint* parts, int samples, std::initializer_list<GLenum> formats) {
        glGenFramebuffers(1, &frame);
        glBindFramebuffer(GL_FRAMEBUFFER, frame);
        for (const GLenum format : formats) {
            glGenRenderbuffers(1, parts);
            glBindRenderbuffer(GL_RENDERBUFFER, *parts);
            glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.x, size.y);
            const GLenum place = format == GL_RGBA8 ? GL_COLOR_ATTACHMENT0 : GL_DEPTH_STENCIL_ATTACHMENT;
            glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, *parts++);
        }
    };
    make(smooth, m_parts, SMOOTH, {GL_RGBA8, GL_DEPTH24_STENCIL8});
    make(picture, m_parts + 2, 0, {GL_RGBA8});
    forgetLetters(false);
    if (size.y <= m_finest) return true;
    for (const auto& [file, texture] : m_pictures) glDeleteTextures(1, &texture);
    m_pictures.clear();
    m_finest = size.y;
    return true;
}

void Store::bind(const Shape& shape)
{
    GLuint& corners = m_shapes[&shape];
    if (corners) return glBindVertexArray(corners);
    glGenVertexArrays(1, &corners);
    glBindVertexArray(corners);
    GLuint buffers[2];
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(shape.corners.size() * sizeof(Shape::Corner)), shape.corners.data(), GL_STATIC_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(shape.order.size() * 4), shape.order.data(), GL_STATIC_DRAW);
    const struct {
        int    count;
        GLenum kind;
        size_t at;
    } fields[] = {{3, GL_FLOAT, offsetof(Shape::Corner, at)},
                  {3, GL_FLOAT, offsetof(Shape::Corner, normal)},
                  {4, GL_UNSIGNED_BYTE, offsetof(Shape::Corner, colour)},
                  {4, GL_UNSIGNED_BYTE, offsetof(Shape::Corner, shade)},
                  {1, GL_FLOAT, offsetof(Shape::Corner, line)}};
    for (GLuint i = 0; i < std::size(fields); ++i) {
        glEnableVertexAttribArray(i);
        const auto& [count, kind, at] = fields[i];
        glVertexAttribPointer(i, count, kind, kind == GL_UNSIGNED_BYTE, sizeof(Shape::Corner), reinterpret_cast<void*>(at));
    }
}

void Store::bind(const std::vector<Letter>& corners)
{
    glBindVertexArray(m_flat);
    glBindBuffer(GL_ARRAY_BUFFER, m_flatCorners);
    if (corners.size() > m_room) {
        m_room = corners.size() * 2;
        glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(m_room * sizeof(Letter)), nullptr, GL_DYNAMIC_DRAW);
    }
    glBufferSubData(GL_ARRAY_BUFFER, 0, GLsizeiptr(corners.size() * sizeof(Letter)), corners.data());
}
