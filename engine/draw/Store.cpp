/*
 * Creates the GL objects that drawing needs and keeps them for reuse. Programs, shapes, pictures,
 * patterns and the frames of stages are made on first request and afterwards just returned.
 * Indices and card corners instead run through streams that are appended to and get fresh memory
 * when full. Making or sending something changes what GL has bound, and several methods rely on
 * that. dropUnusedPictures counts the rounds by which pictures age, and resize throws away what
 * depends on the screen's size.
 */
#include "engine/draw/Store.hpp"
#include "engine/content/Files.hpp"
#include "engine/draw/Dabs.hpp"
#include "engine/draw/Patterns.hpp"
#include "engine/draw/View.hpp"
#include <SDL_image.h>
#include <cstddef>
#include <cstring>

// ---- Programs and buffers

Program::Program(const ShaderText& text, std::string_view defines) : m_id(glCreateProgram())
{
    // The version line has to come first in a GLSL source, so the defines follow it.
    // sampler2DShadow has no default precision in GLSL ES, so it is declared here.
    const std::string head = "#version 300 es\n" + std::string(defines) + "\nprecision highp float; precision highp sampler2DShadow;\n";
    for (const auto& [kind, body] : {std::pair{GL_VERTEX_SHADER, text.corners}, {GL_FRAGMENT_SHADER, text.ink}}) {
        const GLuint      shader    = glCreateShader(GLenum(kind));
        const char* const sources[] = {head.c_str(), body};
        glShaderSource(shader, 2, sources, nullptr);
        glCompileShader(shader);
        GLint isGood = 0;
        glGetShaderiv(shader, GL_COMPILE_STATUS, &isGood);
        if (!isGood) {
            char log[1000] = "";
            glGetShaderInfoLog(shader, sizeof log, nullptr, log);
            tellFault("shader", log);
        }
        glAttachShader(m_id, shader);
        glDeleteShader(shader);
    }
    glLinkProgram(m_id);
}

GLint Program::placeOf(const char* name)
{
    const auto [place, isNew] = m_places.try_emplace(name);
    // A name that the program does not use gets -1, which is kept too; GL ignores values set
    // there, so shader variants may lack some uniforms.
    if (isNew) place->second = glGetUniformLocation(m_id, name);
    return place->second;
}

size_t Stream::append(const void* data, size_t bytes)
{
    bind();
    if (m_used + bytes > m_room) {    // fresh memory: the old may still be drawn from
        // The new room holds at least twice the data and 1 MiB: 3 MiB sent into 1 MiB get 6 MiB
        // and offset 0. Offsets given out before no longer point at their data, so draw what was
        // sent before sending more.
        m_room = std::max({m_room, bytes * 2, size_t(1) << 20});
        m_used = 0;
        glBufferData(m_kind, GLsizeiptr(m_room), nullptr, GL_STREAM_DRAW);
    }
    glBufferSubData(m_kind, GLintptr(m_used), GLsizeiptr(bytes), data);
    return std::exchange(m_used, m_used + bytes);
}

namespace {
struct Attribute {
    int    count;
    GLenum kind;
    size_t at;
};
}

static void describeCorners(size_t size, std::initializer_list<Attribute> attributes)
{
    // Attributes are numbered in the order of the list, which the shaders' inputs must follow.
    // Bytes are normalised, 255 becoming 1. GL notes the array buffer bound at this moment.
    GLuint number = 0;
    for (const auto& [count, kind, at] : attributes) {
        glEnableVertexAttribArray(number);
        glVertexAttribPointer(number++, count, kind, kind == GL_UNSIGNED_BYTE, GLsizei(size), reinterpret_cast<void*>(at));
    }
}

Store::Store()
{
    const GLubyte* const maker = glGetString(GL_RENDERER);
    m_isSoftware               = maker && std::strstr(reinterpret_cast<const char*>(maker), "llvmpipe");

    glGenVertexArrays(1, &m_cards);
    glBindVertexArray(m_cards);
    // The vertex array records the index buffer bound while it is active, so this comes after
    // glBindVertexArray.
    m_order.bind();
    m_cardCorners.bind();
    describeCorners(sizeof(CardCorner), {{4, GL_FLOAT, offsetof(CardCorner, at)},
                                         {2, GL_FLOAT, offsetof(CardCorner, atPicture)},
                                         {4, GL_FLOAT, offsetof(CardCorner, colour)},
                                         {2, GL_FLOAT, offsetof(CardCorner, cut)}});
}

Program& Store::program(const ShaderText& text, std::string_view defines)
{
    // Keyed by the text's address, not its contents. The program is compiled only at the first
    // request and is current on return, ready for its uniforms.
    Program& found = m_programs.try_emplace({&text, defines}, text, defines).first->second;
    found.use();
    return found;
}

void Store::bind(const Shape& shape)
{
    using Corner    = Shape::Corner;
    // A shape is sent once and found by its address; later changes to its corners would not reach
    // the buffer.
    GLuint& corners = m_shapes[&shape];
    if (corners) return glBindVertexArray(corners);
    glGenVertexArrays(1, &corners);
    glBindVertexArray(corners);
    m_order.bind();
    GLuint buffer = 0;
    glGenBuffers(1, &buffer);
    glBindBuffer(GL_ARRAY_BUFFER, buffer);

    // Twice: the band round a shape runs from its corners without a line to those that are pushed out.
    static std::vector<Corner> both;
    both = shape.corners;
    for (const Corner& corner : shape.corners) both.emplace_back(corner).line = 0;
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(both.size() * sizeof(Corner)), both.data(), GL_STATIC_DRAW);
    describeCorners(sizeof(Corner), {{3, GL_FLOAT, offsetof(Corner, at)},
                                     {3, GL_FLOAT, offsetof(Corner, normal)},
                                     {4, GL_UNSIGNED_BYTE, offsetof(Corner, colour)},
                                     {4, GL_UNSIGNED_BYTE, offsetof(Corner, shade)},
                                     {1, GL_FLOAT, offsetof(Corner, line)}});
}

size_t Store::sendOrder(std::span<const uint32_t> order)
{
    // Binding an index buffer changes the active vertex array, so a fixed one is made active
    // first; a shape's own must be bound again before drawing.
    glBindVertexArray(m_cards);
    return m_order.append(order.data(), order.size_bytes());
}

GLint Store::sendCards(std::span<const CardCorner> corners)
{
    glBindVertexArray(m_cards);
    // Turns bytes into a corner's number. This divides evenly because only whole corners enter the
    // stream.
    return GLint(m_cardCorners.append(corners.data(), corners.size_bytes()) / sizeof(CardCorner));
}

// ---- Pictures

GLuint newTexture(GLenum format, glm::ivec2 size, int levels)
{
    GLuint texture = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, levels, format, size.x, size.y);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    for (const GLenum way : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glTexParameteri(GL_TEXTURE_2D, way, GL_CLAMP_TO_EDGE);
    return texture;
}

static TextureData painted(const TextureData& drawing, float scale)
{
    TextureData made;
    std::string text;
    readFile(drawing.file, text);
    SDL_RWops* const   file  = SDL_RWFromConstMem(text.data(), int(text.size()));
    // A height of 0 lets the image keep its proportions. The width is rounded and at least 1. SDL
    // reads straight from text, which therefore has to live until the file is closed.
    SDL_Surface* const image = file ? IMG_LoadSizedSVG_RW(file, std::max(int(float(drawing.width) * scale + 0.5f), 1), 0) : nullptr;
    if (file) SDL_RWclose(file);
    if (!image) {
        tellFault(drawing.file, IMG_GetError());
        made.width = made.height = 1;
        made.pixels              = {0};
        return made;
    }
    made.width       = image->w;
    made.height      = image->h;
    const auto first = static_cast<const uint32_t*>(image->pixels);
    made.pixels.assign(first, first + size_t(image->w) * size_t(image->h));
    SDL_FreeSurface(image);
    return made;
}

// Or light seams appear round the picture.
static void multiplyByAlpha(std::vector<uint32_t>& pixels)
{
    for (uint32_t& pixel : pixels) {
        // times is 256 for alpha 255, so opaque pixels stay exact. At alpha 128 a channel of 200
        // becomes 200 * 129 >> 8 = 100. Two channels fit into one multiplication, as 255 * 256
        // stays below 65536.
        const uint32_t alpha = pixel >> 24, times = alpha + (alpha >> 7);
        pixel = alpha << 24 | ((pixel & 0xFF00FF) * times >> 8 & 0xFF00FF) | ((pixel & 0xFF00) * times >> 8 & 0xFF00);
    }
}

// A drawing is painted at the size at which it is seen, in steps of two: sharp at any size, and one look into it for each pixel.
const Store::Picture& Store::pictureOf(const Texture& picture, float magnified)
{
    constexpr float FINER = 1.3f, LARGEST = 2048;
    constexpr int   COARSEST = -2;

    const float usual = float(m_size.y) / 640 * FINER;
    // At a height of 1280 usual is 2.6; magnified 5 gives log2(1.92) = 0.94, so step 1, painted at
    // scale 2.6 unless a limit below is smaller. Pictures without a file have one size and use
    // step 0.
    const int   step  = picture->file.empty() ? 0 : int(std::clamp(std::ceil(std::log2(magnified / usual)), float(COARSEST), 4.f));
    Picture&    kept  = m_pictures[{picture.get(), step}];
    kept.lastUsed     = m_round;
    if (kept.texture) return kept;

    // Painting takes its time, in the middle of a frame: none gets many more pixels than the screen has.
    const float most   = std::sqrt(FINER * float(m_size.x * m_size.y) / float(std::max(picture->width * picture->height, 1)));
    const float scale  = std::min({std::ldexp(usual, step) / 2, most, LARGEST / float(std::max(picture->width, picture->height))});
    TextureData source = picture->file.empty() ? *picture : painted(*picture, scale);
    multiplyByAlpha(source.pixels);
    kept.source   = picture;
    kept.isOpaque = std::ranges::all_of(source.pixels, [](uint32_t pixel) { return pixel >> 24 == 255; });
    kept.pixels   = source.pixels.size();
    kept.texture  = newTexture(GL_RGBA8, {source.width, source.height});
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, source.width, source.height, GL_RGBA, GL_UNSIGNED_BYTE, source.pixels.data());
    return kept;
}

void Store::dropUnusedPictures()
{
    constexpr size_t MOST_PIXELS = 12'000'000, LONG_AGO = 300;

    size_t pixels = 0;
    for (const auto& [key, kept] : m_pictures) pixels += kept.pixels;
    // pixels is not lowered as pictures go, so above the limit all that were unused for more than
    // 300 rounds go together. One last used in round 100 may go in round 401.
    std::erase_if(m_pictures, [&](const auto& entry) {
        const Picture& kept   = entry.second;
        const bool     isGone = kept.source.isOnlyUser() || (pixels > MOST_PIXELS && kept.lastUsed + LONG_AGO < m_round);
        if (isGone) glDeleteTextures(1, &kept.texture);
        return isGone;
    });
    ++m_round;
}

GLuint Store::patternOf(Pattern pattern)
{
    // Seven levels halve the size six times, so the sample's longer side must be at least 64.
    constexpr int LEVELS  = 7;
    GLuint&       texture = m_patterns[pattern];
    if (texture) return texture;
    const PatternSample& sample = sampleOf(pattern);
    texture                     = newTexture(GL_R8, sample.size, LEVELS);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, sample.size.x, sample.size.y, GL_RED, GL_UNSIGNED_BYTE, paint(sample).data());
    glGenerateMipmap(GL_TEXTURE_2D);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    for (const GLenum way : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glTexParameteri(GL_TEXTURE_2D, way, GL_REPEAT);
    return texture;
}

GLuint Store::distancesOf(const Silhouette& silhouette)
{
    GLuint& texture = m_distances[&silhouette];
    if (!texture) texture = newDistancePicture(silhouette);
    return texture;
}

// ---- Frames

void limitTo(const Area& area) { glScissor(area.left, area.bottom, area.right - area.left, area.top - area.bottom); }

void Frame::begin(glm::ivec2 size) const
{
    glBindFramebuffer(GL_FRAMEBUFFER, id);
    glViewport(0, 0, size.x, size.y);
}

void Frame::copyTo(const Frame& other, const Area& area) const
{
    const auto [left, bottom, right, top] = area;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, id);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, other.id);
    // The scissor would cut the blit as well. Source and target rectangle are the same, as GL ES
    // demands when a frame with several samples is resolved.
    glDisable(GL_SCISSOR_TEST);
    glBlitFramebuffer(left, bottom, right, top, left, bottom, right, top, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glEnable(GL_SCISSOR_TEST);
}

static Frame newFrame(GLenum format, glm::ivec2 size)
{
    Frame frame{.texture = newTexture(format, size)};
    glGenFramebuffers(1, &frame.id);
    glBindFramebuffer(GL_FRAMEBUFFER, frame.id);
    glFramebufferTexture2D(GL_FRAMEBUFFER, format == GL_RGBA8 ? GL_COLOR_ATTACHMENT0 : GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, frame.texture,
                           0);
    return frame;
}

static GLuint newRenderbuffer(GLenum format, glm::ivec2 size, int samples)
{
    GLuint buffer = 0;
    glGenRenderbuffers(1, &buffer);
    glBindRenderbuffer(GL_RENDERBUFFER, buffer);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.x, size.y);
    return buffer;
}

static void drop(Frame& frame)
{
    // GL ignores names that are 0, so a frame never made can be dropped too. The cleared id marks
    // it to be made anew.
    glDeleteFramebuffers(1, &frame.id);
    glDeleteTextures(1, &frame.texture);
    glDeleteRenderbuffers(2, frame.buffers);
    frame = {};
}

void Store::resize(glm::ivec2 to)
{
    if (to == m_size) return;
    m_size = to;
    drop(m_picture);
    for (Frame& frame : m_easels) drop(frame);
    for (auto& [stage, frame] : m_stages) drop(frame);
    // Pictures go as well, as their scale follows the screen's size. Shadow maps have a fixed size
    // and stay.
    for (const auto& [key, kept] : m_pictures) glDeleteTextures(1, &kept.texture);
    m_pictures.clear();
    m_picture = newFrame(GL_RGBA8, m_size);
}

const Frame& Store::easel(bool isFine)
{
    const int samples = isFine ? 4 : 0;
    Frame&    frame   = m_easels[isFine];
    if (frame.id) return frame;
    glGenFramebuffers(1, &frame.id);
    glBindFramebuffer(GL_FRAMEBUFFER, frame.id);
    frame.buffers[0] = newRenderbuffer(GL_RGBA8, m_size, samples);
    frame.buffers[1] = newRenderbuffer(GL_DEPTH24_STENCIL8, m_size, samples);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, frame.buffers[0]);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, frame.buffers[1]);
    return frame;
}

const Frame& Store::stagePicture(size_t stage)
{
    Frame& frame = m_stages[stage];
    if (!frame.id) frame = newFrame(GL_RGBA8, m_size);
    return frame;
}

const Frame& Store::shadowMap(size_t stage)
{
    Frame& frame = m_shadows[stage];
    if (frame.id) return frame;
    frame = newFrame(GL_DEPTH_COMPONENT16, glm::ivec2(SHADOW_MAP_SIZE));
    // newFrame has left the texture bound. With the comparison on, a lookup tells whether a depth
    // passes, as sampler2DShadow expects, not the depth itself.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    return frame;
}
