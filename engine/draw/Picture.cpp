#include "engine/draw/Picture.hpp"
#include "engine/draw/Seen.hpp"
#include "engine/draw/Store.hpp"
#include "engine/world/Fault.hpp"
#include <SDL_image.h>
#include <algorithm>
#include <functional>
#include <glm/geometric.hpp>
#include <glm/mat3x3.hpp>
#include <utility>

static constexpr vec4 WALL{1, 0.976f, 0.894f, 1};    // where nothing stands

namespace {
struct Paint {
    Store store;
    Watch watch;

    void castShadows(const Area& area);
    void draw(const Area& area);
    void use(const Program& program, const Seen& thing, const View& view);
    void drawSolid(const Seen& thing);
    void drawDrawings(const Seen& thing);
    void drawLine(const Seen& thing, float nearer = 0);
    void drawClear(const Seen& thing);
    void drawFlat(const Seen& thing);
};
}

static Paint& paint()
{
    static Paint& all = *new Paint;    // for good: the context may be gone before the program's end
    return all;
}

// ---- One thing

void Paint::use(const Program& program, const Seen& thing, const View& view)
{
    glUseProgram(program.id);
    const glm::mat4 place = matrixOf(thing.pose), camera = view.matrix * place;
    glUniformMatrix4fv(program.camera, 1, false, &camera[0][0]);
    const auto& [x, y, z]      = thing.pose.axes;
    const bool      isMirrored = glm::dot(x, glm::cross(y, z)) < 0;
    const glm::mat3 turn(glm::cross(y, z), glm::cross(z, x), glm::cross(x, y));    // right for flattened things too
    glFrontFace(isMirrored ? GL_CW : GL_CCW);
    glUniformMatrix3fv(program.turn, 1, false, &(isMirrored ? -turn : turn)[0][0]);
    if (program.sun >= 0) {
        const glm::mat4 half(vec4(0.5f, 0, 0, 0), vec4(0, 0.5f, 0, 0), vec4(0, 0, 0.5f, 0), vec4(0.5f, 0.5f, 0.498f, 1));
        const glm::mat4 sun = thing.view == MAIN ? half * watch.sun.matrix * place : glm::mat4(0);    // no shadow falls on the flat layers
        glUniformMatrix4fv(program.sun, 1, false, &sun[0][0]);
    }
    const vec3 middle = glm::normalize(TO_LIGHT + view.eye);
    glUniformMatrix4fv(program.place, 1, false, &place[0][0]);
    glUniform4fv(program.tint, 1, &thing.colour[0]);
    glUniform3fv(program.eye, 1, &view.eye[0]);
    glUniform3fv(program.light, 1, &TO_LIGHT[0]);
    glUniform3fv(program.middle, 1, &middle[0]);
    glUniform3fv(program.lens, 1, &view.lens[0]);
    glUniform2f(program.pixel, 2 / float(store.size.x) * float(store.size.y) / 640, 2 / 640.f);
}

static void triangles(size_t from, size_t to)
{
    glDrawElements(GL_TRIANGLES, GLsizei(to - from), GL_UNSIGNED_INT, reinterpret_cast<void*>(from * 4));
}

void Paint::drawSolid(const Seen& thing)
{
    if (!thing.drawn->solid) return;
    use(store.body[int(thing.pattern)], thing, watch.views[thing.view]);
    store.bind(*thing.drawn);
    triangles(0, thing.drawn->solid);
}

void Paint::drawDrawings(const Seen& thing)
{
    if (thing.drawn->solid == thing.drawn->order.size()) return;
    use(store.body[0], thing, watch.views[thing.view]);
    store.bind(*thing.drawn);
    triangles(thing.drawn->solid, thing.drawn->order.size());
}

void Paint::drawLine(const Seen& thing, float nearer)
{
    if (!thing.drawn->solid) return;
    use(store.line, thing, watch.views[thing.view]);
    glUniform1f(store.line.nearer, nearer);
    store.bind(*thing.drawn);
    triangles(0, thing.drawn->solid);
}

void Paint::drawFlat(const Seen& thing)
{
    std::vector<Letter> corners;
    if (thing.text) corners = lettersOf(*thing.text, float(store.size.y) / 640);
    else {
        const vec3 low = thing.drawn->low, high = thing.drawn->high;
        for (const vec2 corner : {vec2(0, 0), vec2(1, 0), vec2(0, 1), vec2(0, 1), vec2(1, 0), vec2(1, 1)})
            corners.push_back({vec2(low) + corner * vec2(high - low), {corner.x, 1 - corner.y}});
    }
    const GLuint texture = letterPicture();
    use(store.flat, thing, watch.views[thing.view]);
    glUniform4fv(store.flat.edge, 1, &thing.edge[0]);
    glBindTexture(GL_TEXTURE_2D, texture);
    store.bind(corners);
    glDisable(GL_CULL_FACE);
    for (int layer = thing.text ? thing.edge.a > 0 ? 2 : 1 : 0, last = thing.text ? 1 : 0; layer >= last; --layer) {
        glUniform1f(store.flat.letters, float(layer));
        glDrawArrays(GL_TRIANGLES, 0, GLsizei(corners.size()));
    }
    glEnable(GL_CULL_FACE);
    glBindTexture(GL_TEXTURE_2D, store.shadowMap);
}

// First its depth alone: so it fades as a whole, and nothing inside it shows.
void Paint::drawClear(const Seen& thing)
{
    if (thing.isFlat()) return drawFlat(thing);
    glColorMask(false, false, false, false);
    glDepthMask(true);
    drawSolid(thing);
    glColorMask(true, true, true, true);
    glDepthMask(false);
    drawSolid(thing);
    drawDrawings(thing);
    glCullFace(GL_FRONT);
    drawLine(thing);
    glCullFace(GL_BACK);
}

// ---- The picture

static void within(GLuint frame, glm::ivec2 size, const Area& area)
{
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glViewport(0, 0, size.x, size.y);
    glScissor(area.left, area.bottom, area.right - area.left, area.top - area.bottom);
}

void Paint::castShadows(const Area& area)
{
    within(store.shadows, glm::ivec2(Store::SHADOWS), area);
    glClear(GL_DEPTH_BUFFER_BIT);
    for (const Seen& thing : watch.things) {
        if (!thing.casts() || !thing.onMap.touches(area)) continue;
        use(store.cast, thing, watch.sun);
        store.bind(*thing.drawn);
        triangles(0, thing.drawn->solid);
    }
}

void Paint::draw(const Area& area)
{
    within(store.smooth, store.size, area);
    glClearColor(WALL.r, WALL.g, WALL.b, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    bool isFirst = true;
    for (int view = 0; view < VIEWS; ++view) {
        std::vector<const Seen*> solid, clear;
        for (const Seen& thing : watch.things)
            if (thing.view == view && thing.area.touches(area)) (thing.isClear() ? clear : solid).push_back(&thing);
        if (solid.empty() && clear.empty()) continue;
        if (!std::exchange(isFirst, false)) glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        // Near things first, so that what they hide costs nothing; what is clear from far to near.
        std::ranges::stable_sort(solid, {}, &Seen::far);
        std::ranges::stable_sort(clear, std::greater(), &Seen::far);
        glEnable(GL_STENCIL_TEST);    // it tells whose pixel it is
        glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
        for (const Seen* const thing : solid) {
            glStencilFunc(GL_ALWAYS, thing->model(), 255);
            drawSolid(*thing);
        }
        glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
        glStencilFunc(GL_ALWAYS, 0, 255);
        glDepthMask(false);
        glEnable(GL_POLYGON_OFFSET_FILL);
        for (const Seen* const thing : solid) drawDrawings(*thing);
        glDisable(GL_POLYGON_OFFSET_FILL);
        for (const Seen* const thing : solid) {
            glStencilFunc(GL_NOTEQUAL, thing->model(), 255);
            drawLine(*thing, 2.5f * watch.views[view].pixel);
        }
        glDisable(GL_STENCIL_TEST);
        glCullFace(GL_FRONT);
        for (const Seen* const thing : solid) drawLine(*thing);
        glCullFace(GL_BACK);
        glEnable(GL_BLEND);
        for (const Seen* const thing : clear) drawClear(*thing);
        glDisable(GL_BLEND);
        glDepthMask(true);
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, store.smooth);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, store.picture);
    glBlitFramebuffer(area.left, area.bottom, area.right, area.top, area.left, area.bottom, area.right, area.top, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
}

void openPicture() { paint().store.open(); }
void redrawPicture() { paint().watch.forget(); }

bool drawPicture(int width, int height)
{
    if (width < 1 || height < 1) return false;    // a window rolled up
    Paint& all = paint();
    if (all.store.resize({width, height})) all.watch.forget();
    all.watch.look(all.store.size, Store::SHADOWS);
    if (all.watch.screen.areas.empty()) return false;
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    glEnable(GL_CULL_FACE);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glPolygonOffset(-1, -8);
    glBindTexture(GL_TEXTURE_2D, all.store.shadowMap);
    for (const Area& area : all.watch.shadows.areas) all.castShadows(area);
    for (const Area& area : all.watch.screen.areas) all.draw(area);
    glFlush();
    return true;
}

void showPicture(int width, int height)
{
    const glm::ivec2 size = paint().store.size;
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, paint().store.picture);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, width, height, GL_COLOR_BUFFER_BIT,
                      size == glm::ivec2(width, height) ? GL_NEAREST : GL_LINEAR);
}

Pixels readPicture()
{
    const glm::ivec2 size = paint().store.size;
    Pixels           pixels{size.x, size.y, std::vector<uint32_t>(size_t(size.x * size.y))};
    glBindFramebuffer(GL_FRAMEBUFFER, paint().store.picture);
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels.rows.data());
    for (int y = 0; y < size.y / 2; ++y) {    // GL begins at the bottom
        const auto low = pixels.rows.begin() + y * size.x, high = pixels.rows.begin() + (size.y - 1 - y) * size.x;
        std::swap_ranges(low, low + size.x, high);
    }
    return pixels;
}

void savePicture(const std::string& file, const Pixels& pixels)
{
    void* const        rows = const_cast<uint32_t*>(pixels.rows.data());
    SDL_Surface* const image =
        SDL_CreateRGBSurfaceWithFormatFrom(rows, pixels.width, pixels.height, 32, pixels.width * 4, SDL_PIXELFORMAT_RGBA32);
    if (IMG_SavePNG(image, file.c_str())) tellFault(file, IMG_GetError());
    SDL_FreeSurface(image);
}
