// The kitchen that the other engines are measured with: 25 smooth things, cut no finer than they show. Its +x is on the right.
#pragma once
#include "engine/look/Renderer.hpp"
#include <functional>
#include <glm/gtc/constants.hpp>
#include <list>

// The renderers that put() makes point at shapes held in here, so a Yardstick must outlive the
// drawing of its objects.
class Yardstick {
public:
    // Kept so that a caller can move one thing while the other 24 stand still.
    Ref<Object> egg;

    Yardstick()
    {
        const Shape yolk = ball({10, 28}), grip = box({3.2f, .9f, 1.7f}, .8f, 7);
        const Shape shell =
            turned({{0, -5.2}, {2.2, -4.9}, {3.9, -3.2}, {4.3, -.8}, {3.8, 2.1}, {2.5, 4.6}, {1.1, 5.8}, {0, 6.1}}, {12, 32});
        const Shape leaf = turned({{0, 0}, {1.1, .8}, {1.4, 2.6}, {.9, 5}, {0, 7}}, {6, 8});
        // The profile climbs the outside to the rim at 13.9 and comes back down the inside to the
        // axis, so one surface gives the bowl a wall with a thickness.
        const Shape bowl = turned({{0, 0},
                                   {5.5, 0},
                                   {6, .6},
                                   {7, 1.6},
                                   {11, 6},
                                   {13.2, 11.5},
                                   {13.9, 12.1},
                                   {13.3, 12.2},
                                   {12.5, 11.4},
                                   {10.3, 6.2},
                                   {6, 2.2},
                                   {0, 1.4}},
                                  {22, 48});
        const Shape pot =
            turned({{0, 0}, {8, 0}, {9, .6}, {9.2, 2}, {9.2, 11}, {9.6, 11.6}, {9.2, 12}, {8.7, 11.4}, {8.6, 2}, {0, 1.2}}, {20, 44});
        const Shape carrot = turned({{0, -9}, {.7, -8.6}, {1.6, -4}, {2.5, 1}, {2.9, 3.6}, {2.2, 4.6}, {0, 4.8}}, {10, 16});
        const Shape tomato =
            turned({{0, -3.6}, {2.6, -3.4}, {4.5, -1.6}, {4.8, .6}, {3.9, 2.8}, {1.8, 3.6}, {.7, 3.1}, {0, 2.9}}, {12, 28});

        put(box({130, 50, 2}, .5f, 13), 0xFFF3DC, BACKDROP, {0, 44, -46})->pattern = Pattern::TILES;
        put(box({130, 4, 44}, 1, 13), 0xE9B877, BACKDROP, {0, -4, 0})->pattern     = Pattern::WOOD;
        put(box({130, 3.4f, 3}, 1, 13), 0x8FD3C8, BACKDROP, {0, 2.2f, -40});
        put(box({25, 1.2f, 14}, 1.1f, 7), 0xF6DDB0, DULL, {2, 1.2f, 6}, {0, -2, 0})->pattern = Pattern::GRAIN;
        put(bowl, 0x7CC6E8, GLOSSY, {6, 2.2f, 4});
        put(ball({6, 32}), 0xFFF8E6, BACKDROP, {6, 11.2f, 4}, {}, {10.6f, 1, 10.6f});
        put(yolk, 0xFFB52E, GLOSSY, {3.4f, 12.4f, 6}, {}, {3.6f, 2.2f, 3.6f});
        put(yolk, 0xFFB52E, GLOSSY, {10.4f, 12.3f, 3.4f}, {}, {3.4f, 2.1f, 3.4f});
        put(shell, 0xFFE7CF, GLOSSY, {-17, 6.6f, 12}, {0, -30, 82});
        put(shell, 0xFFE7CF, GLOSSY, {-23, 4.3f, -17}, {0, 15, 80});
        egg = put(shell, 0xF3C9A2, GLOSSY, {-36, 4.3f, -6}, {0, -30, 80})->object;
        put(shell, 0xFFE7CF, GLOSSY, {-34, 4.3f, 7}, {0, 40, -80});
        put(pot, 0xE86A5C, GLOSSY, {27, 0, -18}, {}, {1.25f, 1.2f, 1.25f});
        // The grips sit 14 to either side of the pot's middle at 27. Each reaches 3.2 inwards, to
        // 10.8, and so ends inside the pot's wall, whose outside is at 9.2 * 1.25 = 11.5.
        for (const float x : {41.f, 13.f}) put(grip, 0xE86A5C, GLOSSY, {x, 11, -18});
        put(carrot, 0xFF8A3C, GLOSSY, {31, 2.7f, 16}, {94, -62, 0});
        for (const float side : {-1.f, 0.f, 1.f})
            put(leaf, 0x58B368, DULL, {27.2f, 3 + side * side * .2f, 13.8f}, {78, 242 + side * 24, 0});
        put(tomato, 0xEF4B4B, GLOSSY, {37, 3.6f, 4});
        for (const float turn : {20.f, 92.f, 164.f, 236.f, 308.f}) put(leaf, 0x3F9B57, DULL, {37, 6.6f, 4}, {78, turn, 0}, vec3(.55f));
    }

    size_t things() const { return m_shapes.size(); }

private:
    // DULL and GLOSSY differ only in the fourth colour byte that put() writes into each corner: 0
    // or 255.
    enum Finish { BACKDROP, DULL, GLOSSY };    // the first has no line and throws no shadow

    static constexpr float FULL_TURN = glm::two_pi<float>();

    // Adds a net of (cuts.x + 1) * (cuts.y + 1) corners to the shape, asking pointAt for place and
    // normal at shares from 0 to 1. It appends, so that box() can lay six nets into one shape; the
    // indices therefore count from the corners already there.
    static void addGrid(Shape& shape, glm::ivec2 cuts, bool backwards, const std::function<std::pair<vec3, vec3>(vec2)>& pointAt)
    {
        const uint32_t first = uint32_t(shape.corners.size());
        for (int i = 0; i <= cuts.x; ++i)
            for (int j = 0; j <= cuts.y; ++j) {
                const auto [at, normal] = pointAt(vec2(i, j) / vec2(cuts));
                shape.corners.push_back({at * vec3(-1, 1, 1), normal * vec3(-1, 1, 1), {255, 255, 255, 0}, {156, 148, 178, 0}, 2});
                shape.low  = glm::min(shape.low, shape.corners.back().at);
                shape.high = glm::max(shape.high, shape.corners.back().at);
            }
        for (int i = 0; i < cuts.x; ++i)
            for (int j = 0; j < cuts.y; ++j) {
                // One step in i skips a whole row of cuts.y + 1 corners: with cuts {12, 32}, the
                // corner above number 5 is number 38.
                const uint32_t here = first + uint32_t(i * (cuts.y + 1) + j), above = here + uint32_t(cuts.y) + 1;
                // Swapping these two reverses the winding of both triangles, for nets whose two
                // directions run the other way round as seen from outside.
                const uint32_t one = backwards ? here + 1 : above, other = backwards ? above : here + 1;
                shape.order.insert(shape.order.end(), {here, one, other, other, one, above + 1});
            }
        shape.solid = shape.order.size();
    }

    // Turns a curve of (radius, height) about the y axis: share.x runs along the curve, share.y
    // once around. The curve has to start at the bottom and go up the outside, because the normals
    // and the winding take their outside from that direction.
    static Shape turnedCurve(glm::ivec2 cuts, const std::function<vec2(float)>& curve)
    {
        Shape shape;
        addGrid(shape, cuts, false, [&](vec2 share) {
            // The direction of the curve comes from two points close by on either side; at the
            // ends one of them is the end itself, so the curve is never asked beyond 0 or 1.
            const vec2 at = curve(share.x), way = curve(std::min(share.x + .001f, 1.f)) - curve(std::max(share.x - .001f, 0.f));
            const vec3 out(std::cos(share.y * FULL_TURN), 0, std::sin(share.y * FULL_TURN));
            // A curve may swing slightly past the axis, and a negative radius would turn the
            // surface inside out there. The normal is the direction turned by a right angle: where
            // the curve rises it points outwards, where it comes back down it points to the axis.
            return std::pair(out * std::max(at.x, 0.f) + vec3(0, at.y, 0), glm::normalize(out * way.y - vec3(0, way.x, 0)));
        });
        return shape;
    }

    static Shape ball(glm::ivec2 cuts)
    {
        return turnedCurve(cuts, [](float share) { return vec2(std::sin(share * FULL_TURN / 2), -std::cos(share * FULL_TURN / 2)); });
    }

    // Draws a smooth curve through all points of the profile, which needs at least two.
    static Shape turned(const std::vector<vec2>& profile, glm::ivec2 cuts)
    {
        return turnedCurve(cuts, [&](float share) {
            // With 8 points, share .5 is 3.5 spans along: i = 3 and t = .5. At share 1, i stays at
            // the last span and t becomes 1, so that profile[i + 1] exists.
            const int   last = int(profile.size()) - 1, i = std::min(int(share * float(last)), last - 1);
            const float t = share * float(last) - float(i);
            const vec2  a = profile[std::max(i - 1, 0)], b = profile[i], c = profile[i + 1], d = profile[std::min(i + 2, last)];
            return b + .5f * t * (c - a + t * (2.f * a - 5.f * b + 4.f * c - d + t * (3.f * b - a - 3.f * c + d)));
        });
    }

    // Half sizes go in, and a radius for the edges that must be above 0 and no more than the
    // smallest half size.
    static Shape box(vec3 half, float edge, int cuts)
    {
        // The outer 35 % at each end cover only the rounding, the middle 30 % the flat part. With
        // 7 cuts, six of the eight corners in a row lie in the roundings.
        const auto along = [&](float share, float most) {    // finer at the round edges
            const float fromEnd = std::min(share, 1 - share);
            if (fromEnd >= .35f) return glm::mix(edge - most, most - edge, (share - .35f) / .3f);
            return std::copysign(most - edge * (1 - std::cos(fromEnd / .35f * FULL_TURN / 4)), share - .5f);
        };
        Shape shape;
        for (int side = 0; side < 6; ++side)
            addGrid(shape, glm::ivec2(cuts), side % 2 == 0, [&](vec2 share) {
                const int out = side / 2, across = (out + 1) % 3, up = (out + 2) % 3;
                vec3      at;
                at[out]          = side % 2 ? half[out] : -half[out];
                at[across]       = along(share.x, half[across]);
                at[up]           = along(share.y, half[up]);
                // The nearest point of a box smaller by the edge all round; going out from it by
                // the radius makes faces flat and edges round.
                const vec3 inner = glm::clamp(at, edge - half, half - edge), normal = glm::normalize(at - inner);
                return std::pair(inner + normal * edge, normal);
            });
        return shape;
    }

    Ref<Renderer> put(const Shape& form, unsigned rgb, Finish finish, vec3 at, vec3 turn = vec3(0), vec3 size = vec3(1))
    {
        Shape& shape = m_shapes.emplace_back(form);
        // Counted after the shape is added, so the numbers start at 1 and differ for up to 255
        // things.
        shape.model  = uint8_t(m_shapes.size());
        for (Shape::Corner& corner : shape.corners) corner.colour[3] = finish == GLOSSY ? 255 : 0;
        const Ref<Object> object = newObject("thing");
        // Corners are mirrored in x already, so the place must be too, and the turns about y and z
        // change their sign: the egg at x = -36, turned by {0, -30, 80}, gets x = 36 and {0, 30,
        // -80}.
        object->position         = at * vec3(-1, 1, 1);
        object->angles           = turn * vec3(1, -1, -1);
        object->scale            = size;
        const auto renderer      = object->add<Renderer>();
        renderer->shape          = &shape;
        renderer->colour         = vec4(rgb >> 16, rgb >> 8 & 255, rgb & 255, 255) / 255.f;
        renderer->outline = renderer->shadow = finish != BACKDROP;
        return renderer;
    }

    // A list, because its elements stay where they are as more are added, and the renderers keep
    // their addresses.
    std::list<Shape> m_shapes;
};
