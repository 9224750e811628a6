#include "engine/draw/Dabs.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include <algorithm>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

static constexpr float REACH = 0.64f;    // from a particle's middle, in widths: its square, with room for the thickest edge

// The picture tells how far each point is from the outline. So the edge is equally thick at any size, and nothing is ever blurred.
// `cut` is the direction of the picture's x on the screen, as long as the particle is wide in pixels.
static constexpr ShaderText DAB_SHADER{R"(
layout(location = 0) in vec4 at; layout(location = 1) in vec2 atPicture; layout(location = 2) in vec4 colour; layout(location = 3) in vec2 cut;
out vec2 point;
flat out vec4 paint;
flat out vec3 turn;
void main() {
    gl_Position = at;
    point = atPicture;
    paint = colour;
    turn = vec3(normalize(cut), length(cut));
})",
                                       R"(
uniform sampler2D picture;
uniform float reach, edgePixels, shaded, shiny;
uniform vec3 coats;    // edge, shade, light: 1 for those that this round paints
in vec2 point;
flat in vec4 paint;
flat in vec3 turn;
out vec4 ink;
float pixelsOutside(vec2 place) { return texture(picture, place / (2. * reach) + .5).r * turn.z; }
float covered(float pixels) { return clamp(.5 - pixels, 0., 1.); }
void main() {
    mat2 toScreen = mat2(turn.x, turn.y, -turn.y, turn.x);    // the light does not turn with the particle
    float outside = pixelsOutside(point), body = covered(outside);
    float edge = covered(outside - min(edgePixels, .12 * turn.z));
    float light = min(body, covered(pixelsOutside(point - vec2(-.09, .11) * shaded * toScreen)));
    vec2 spot = mat2(.76, -.64, .64, .76) * (toScreen * point - vec2(-.15, .17)) / vec2(.09, .054);
    float shine = shiny * light * covered((length(spot) - 1.) * .07 * turn.z);

    // Each coat leaves out what a later one of the same round covers, so that clear particles are evenly clear.
    vec3 shares = coats * vec3(edge - covered(outside + 1. - coats.y), body - light * coats.z, light);
    vec3 own = paint.rgb;
    vec3 sum = own * own * vec3(.42, .35, .54) * shares.x + own * vec3(.867, .824, .933) * shares.y + mix(own, vec3(1), shine * .95) * shares.z;
    ink = vec4(sum, shares.x + shares.y + shares.z) * paint.a;
})"};

GLuint newDistancePicture(const Silhouette& silhouette)
{
    constexpr int SIZE = 80;

    std::vector<float> distances;
    for (int y = 0; y < SIZE; ++y)
        for (int x = 0; x < SIZE; ++x)
            distances.push_back(silhouette.distanceFrom(((vec2(x, y) + 0.5f) / float(SIZE) - 0.5f) * 2.f * REACH));
    const GLuint texture = newTexture(GL_R16F, {SIZE, SIZE});
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, SIZE, SIZE, GL_RED, GL_FLOAT, distances.data());
    return texture;
}

// The part of a particle's square that its silhouette and its edge can cover: of a wisp of steam, a third.
static std::pair<vec2, vec2> usedPartOf(const Silhouette& silhouette)
{
    vec2 low(REACH), high(-REACH);
    for (const auto& loop : silhouette.loops)
        for (const vec2 point : loop) {
            low  = glm::min(low, point - (REACH - 0.5f));
            high = glm::max(high, point + (REACH - 0.5f));
        }
    return {glm::max(low, -REACH), glm::min(high, REACH)};
}

static SeenDab asSeen(const Dab& dab, const ParticleSystem& system, const View& view, vec2 low, vec2 high)
{
    const float pixels = dab.size * view.pixelsPerUnit(dab.place);
    const bool  lies   = system.lies && !view.flat;
    const vec3  right  = view.pose.axes.x;
    const vec3  up     = lies ? glm::cross(right, vec3(0, 1, 0)) : view.pose.axes.y;

    const vec2  heading(glm::dot(dab.heading, right), glm::dot(dab.heading, up));
    const bool  points = system.picture()->points && glm::length(heading) > 1e-4f;
    const float angle  = points ? std::atan2(-heading.x, heading.y) : glm::radians(dab.turn);
    const vec2  across(std::cos(angle), std::sin(angle));

    // It faces the camera, but counts as lying level: so the table below does not cut it, and it does not reach through a pan above.
    const float leaning = view.flat ? 0 : 1 / std::max(view.eye().y, 0.5f);
    const float lift    = lies ? 0.1f : dab.size * 0.1f;

    SeenDab seen{.nearest = 1};
    for (int i = 0; i < 4; ++i) {
        const vec2 point(i & 1 ? high.x : low.x, i & 2 ? high.y : low.y);
        const vec2 turned = (point.x * across + point.y * vec2(-across.y, across.x)) * dab.size;
        const vec3 place  = dab.place + right * turned.x + up * turned.y;
        const vec4 front  = view.matrix * vec4(place + view.eye() * (lift + (dab.place.y - place.y) * leaning), 1);

        vec4 at         = view.matrix * vec4(place, 1);
        at.z            = front.z / front.w * at.w;
        seen.corners[i] = {at, point, dab.colour, across * pixels};
        seen.area       = seen.area.with(view.around(at));
        seen.nearest    = std::min(seen.nearest, front.w > 0 ? front.z / front.w : -1);
    }
    seen.area = seen.area.grown(1).within(view.port);
    return seen;
}

void findDabs(const ParticleSystem& system, const View& view, std::vector<SeenDab>& found)
{
    if (!system.picture()) return;
    const auto [low, high] = usedPartOf(*system.picture());
    std::vector<Dab> dabs  = system.dabs();
    std::ranges::stable_sort(dabs, std::greater(), [&](const Dab& dab) { return view.depth(dab.place); });
    for (const Dab& dab : dabs) {
        if (dab.size * view.pixelsPerUnit(dab.place) < 1 || dab.colour.a <= 0) continue;
        if (const SeenDab seen = asSeen(dab, system, view, low, high); !seen.area.isEmpty()) found.push_back(seen);
    }
}

void drawDabs(Store& store, const ParticleSystem& system, const View& view, std::span<const CardCorner> triangles)
{
    const Silhouette* const silhouette = system.picture();

    Program& program = store.program(DAB_SHADER);
    program.set("reach", REACH);
    program.set("edgePixels", (system.flat ? 4 : 2.2f) * view.fineness());
    program.set("shaded", float(silhouette->shade));
    program.set("shiny", float(silhouette->shine));
    glBindTexture(GL_TEXTURE_2D, store.distancesOf(*silhouette));
    glDisable(GL_CULL_FACE);

    const GLint first = store.sendCards(triangles);
    const auto  paint = [&](vec3 coats) {
        program.set("coats", coats);
        glDrawArrays(GL_TRIANGLES, first, GLsizei(triangles.size()));
    };
    if (!system.lump) return paint({1, 1, 1});

    // All edges first, then all shades: what lies inside the lump is painted over.
    paint({1, 0, 0});
    paint({0, 1, 0});
    paint({0, 0, 1});
}
