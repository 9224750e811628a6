// What rays and points meet.
#include "engine/look/Renderer.hpp"
#include "engine/touch/Collider.hpp"
#include <fmt/core.h>
#include <glm/geometric.hpp>
#include <gtest/gtest.h>

// Registers the text as content, loads it as a template and returns a copy of that. The counter
// goes into the path, so no two calls share a name and a later case can't take the place of an
// earlier one.
static Ref<Object> made(const std::string& text)
{
    static int        count = 0;
    const std::string path  = fmt::format("test/colliders{}", count++);
    addContent(path, text);
    return copy(loadTemplate(path));
}

// The direction has length 1 and the start lies at y 10, so a hit's distance is 10 minus its
// height. The expected numbers below rest on that.
static Ray downAt(float x, float z) { return {{x, 10, z}, {0, -1, 0}}; }

TEST(Colliders, areMetWhereTheyAre)
{
    // A hit ahead of the start has no negative distance, so -1 can stand for no hit and be
    // compared like the other distances.
    constexpr float MISS = -1;
    // Worked out for "scaled and mirrored": the centre 1 times -2 puts the box at x -2, reaching
    // from -3 to -1, and half of 2 times 3 puts its top at y 3, so the ray at -2.9 hits after 7.
    // For "turned", the corner of the 4 by 4 box comes round to x 2.83, so 2.7 meets it though its
    // unturned side ends at 2. For "it stays round", the largest scale counts: the radius is 5,
    // and at x 3 the surface is 4 high, hence 6.
    const struct {
        const char *about, *object;
        float       x, z, distance;    // of a ray straight down from a height of 10
    } cases[] = {
        // clang-format off
        {"a box",                 "Box: {size: [4, 2, 4], centre: [0, 1, 0]}",              1.9f, 0,    8},
        {"beside it",             "Box: {size: [4, 2, 4]}",                                 2.1f, 0,    MISS},
        {"turned",                "turn: [0, 45, 0], Box: {size: [4, 2, 4]}",               2.7f, 0,    9},
        {"scaled and mirrored",   "size: [-2, 3, 1], Box: {size: [1, 2, 1], centre: [1, 0, 0]}", -2.9f, 0, 7},
        {"behind the start",      "at: [0, 20, 0], Box: ",                                  0,    0,    MISS},
        {"too far",               "at: [0, -1000, 0], Box: ",                               0,    0,    MISS},
        {"a trigger",             "Box: {isTrigger: yes}",                                  0,    0,    9.5f},
        {"hidden",                "shown: no, Box: {size: [1, 1, 1]}",                      0,    0,    MISS},
        {"switched off",          "Box: {enabled: no}",                                     0,    0,    MISS},
        {"of scale 0",            "size: [1, 0, 1], Ball: ",                                0,    0,    MISS},
        {"a ball",                "Ball: {radius: 5}",                                      3,    0,    6},
        {"in its box's corner",   "Ball: {radius: 5}",                                      4,    4,    MISS},
        {"it stays round",        "size: [1, 1, 2], Ball: {radius: 2.5}",                   3,    0,    6},
        {"a capsule's end",       "Capsule: {radius: 1, height: 6}",                        0,    0,    7},
        {"its side",              "Capsule: {radius: 1, height: 6, axis: 2}",               0,    1.9f, 9},
        {"past its end",          "Capsule: {radius: 1, height: 6, axis: 2}",               0.9f, 2.9f, MISS},
        {"a mesh",                "colour: '#FFFFFF', ring: 3, radius: 1, MeshCollider: ",                     3,    0,    9},
        {"its hole",              "colour: '#FFFFFF', ring: 3, radius: 1, MeshCollider: ",                     0,    0,    MISS},
        {"the second of two",     "Box: [{centre: [5, 0, 0]}, {centre: [0, 1, 0]}]",        0,    0,    8.5f},
        {"a box from its shape",  "colour: '#FFFFFF', box: [3, 2, 1], Box: ",                                  2.9f, 0.9f, 8},
        {"with a margin",         "colour: '#FFFFFF', box: [3, 2, 1], Box: {margin: 1}",                       3.9f, 1.9f, 7},
        {"a ball from its shape", "colour: '#FFFFFF', box: [3, 2, 1], Ball: ",                                 0,    0,    7},
        {"a lying capsule",       "colour: '#FFFFFF', box: [3, 1, 1], Capsule: ",                              1.9f, 0,    9},
        {"from its parts",        "Box: , lid: {at: [5, 1, 0], size: 2, colour: '#FFFFFF', ball: 1}",          6.9f, 1.9f, 7},
        {"its own shape only",    "colour: '#FFFFFF', ball: 1, Box: , lid: {at: [5, 0, 0], colour: '#FFFFFF', ball: 1}",          5,    0,    MISS},
        {"and its parts",         "colour: '#FFFFFF', ball: 1, MeshCollider: {withParts: yes}, lid: {at: [5, 0, 0], colour: '#FFFFFF', ball: 2}", 5, 0, 8},
        // clang-format on
    };
    for (const auto& c : cases) {
        const auto original = made(fmt::format("{{{}}}", c.object));
        // The second round asks a copy of the object, so a collider has to give the same answer
        // after copying. Both stand in the same place, but hitTree is handed the one to search.
        for (const auto& object : {original, copy(original)}) {
            const auto hit = hitTree(*object, downAt(c.x, c.z));
            EXPECT_NEAR(hit ? hit->distance : MISS, c.distance, 0.06f) << c.about;
            // Without a hit there is no point to look at. With one, its height must agree with its
            // distance.
            if (hit) {
                EXPECT_NEAR(hit->at.y, 10 - c.distance, 0.06f) << c.about;
            }
        }
    }
}

TEST(Colliders, flatOnesAnswerToAPointWhateverItsDepth)
{
    // Points are x and y only; the boxes at depth 77 show that z plays no part. The circle's
    // radius is 0.28 times 100, so 28: (19, 19) lies 26.9 from its middle and (21, 21) lies 29.7.
    // At x 5 the polygon reaches up only to its inner corner at y 2, which leaves (5, 5) outside.
    // The 40 by 20 picture with a margin of 5 reaches 25 and 15 from its middle, so (24, -14) is
    // in; without the margin 24 is beyond 20.
    const struct {
        const char *about, *object;
        vec2        point;
        bool        isIn;
    } cases[] = {
        // clang-format off
        {"a box",           "at: [100, 0, 77], FlatBox: {size: [20, 10]}",                   {109, 4},  true},
        {"above it",        "at: [100, 0, 77], FlatBox: {size: [20, 10]}",                   {109, 6},  false},
        {"turned round",    "turn: [0, 180, 0], FlatBox: {size: [2, 2], centre: [10, 0]}",   {-10, 0},  true},
        {"of scale 0",      "size: 0, FlatBox: {size: [20, 10]}",                            {0, 0},    false},
        {"a circle",        "size: 100, FlatCircle: {radius: 0.28}",                         {19, 19},  true},
        {"outside it",      "size: 100, FlatCircle: {radius: 0.28}",                         {21, 21},  false},
        {"a polygon",       "FlatPolygon: {points: [[0, 0], [9, 0], [9, 9], [5, 2], [0, 9]]}", {8, 5},  true},
        {"in its notch",    "FlatPolygon: {points: [[0, 0], [9, 0], [9, 9], [5, 2], [0, 9]]}", {5, 5},  false},
        {"from a picture",  "Quad: {size: [40, 20]}, FlatBox: {margin: 5}",                  {24, -14}, true},
        {"beyond that",     "Quad: {size: [40, 20]}, FlatPolygon: ",                         {24, 0},   false},
        // clang-format on
    };
    for (const auto& c : cases) EXPECT_EQ(bool(flatColliderIn(*made(fmt::format("{{{}}}", c.object)), c.point)), c.isIn) << c.about;
}

TEST(Colliders, aRayMeetsAllNearestFirstButATreeAnswersInItsOwnOrder)
{
    // The ghost on layer 2 is the nearest to the ray's start, yet none of the lists below has it:
    // castRay leaves that layer out unless told otherwise.
    const auto shelf = made(R"(
low:   {at: [0, 0, 0], layer: 9, Box: , FlatBox: }
high:  {at: [0, 6, 0], Ball: , FlatCircle: {radius: 9}}
ghost: {at: [0, 8, 0], layer: 2, Box: }
)");
    // Joins the names in the order of the hits, so one comparison checks both which objects were
    // met and their order.
    const auto names = [](const List<Hit>& hits) {
        std::string all;
        for (const Hit& hit : hits) all += hit.object->name + ' ';
        return all;
    };
    EXPECT_EQ(names(castRay(downAt(0, 0), 100)), "high low ");
    // A length of 5 reaches from y 10 down to y 5. That is enough for the ball at 6, but not for
    // the box, whose top at 0.5 is 9.5 away.
    EXPECT_EQ(names(castRay(downAt(0, 0), 5)), "high ");
    EXPECT_EQ(names(castRay(downAt(0, 0), 100, onlyLayer(9))), "low ");
    // The ball is nearer, but hitTree answers with the first collider it meets on its way through
    // the tree, here the one on "low". Use castRay where the nearest matters.
    EXPECT_EQ(hitTree(*shelf, downAt(0, 0))->object->name, "low");
    EXPECT_EQ(flatCollidersAt({0, 0}).size(), 2u);
    EXPECT_EQ(flatCollidersAt({0, 0}, onlyLayer(9)).size(), 1u);

    // No frame runs between these changes and the cast. The ray must find "low" at its parent's
    // new place, and must no longer find the destroyed "high".
    shelf->position.x = 30;
    destroy(shelf->child("high"));
    EXPECT_EQ(names(castRay(downAt(30, 0), 100)), "low ") << "with this frame's places";
}

TEST(Colliders, addedByCodeTakeTheirShapesSizeAndTellTheirBounds)
{
    // The shape's half sizes 3, 4, 3 make it 6 by 8 by 6, and the cut leaves the upper half: 4
    // high, with its middle at y 2. The collider's size and centre are in the object's own
    // measure, so neither the scale of 2 nor the turn shows in them.
    const auto loaf = made(
        "{at: [10, 0, 0], turn: [0, 90, 0], size: 2, colour: '#FFFFFF', box: [3, 4, 3], edge: 0.1, cut: [0, -1, 0, 0], inside: '#FFFFFF'}");
    const auto box = loaf->add<Box>();
    EXPECT_LT(glm::distance(box->size, vec3(6, 4, 6)), 0.2f);
    EXPECT_LT(glm::distance(box->centre, vec3(0, 2, 0)), 0.1f);
    EXPECT_LT(glm::distance(loaf->add<MeshCollider>()->meshBounds().high, vec3(3, 4, 3)), 0.1f);

    box->size = {1, 1, 5};
    // These bounds are in the world. The quarter turn lays the length of 5 along x, and the scale
    // doubles it: 10 + 2.5 * 2 is 15. Upwards it is (2 + 0.5) * 2, so 5, and in depth 0.5 * 2, so
    // 1.
    EXPECT_LT(glm::distance(box->bounds().high, vec3(15, 5, 1)), 0.1f);

    const auto mesh = loaf->get<MeshCollider>();
    // The new shape takes on this object's scale: the ring's radius of 3 becomes 6 and its
    // thickness of 1 becomes 2. Around x 10 there is now a hole, and x 16 is the middle of the
    // ring's body.
    mesh->setShape(made("{colour: '#FFFFFF', ring: 3, radius: 1}")->need<Renderer>()->shape);
    EXPECT_FALSE(mesh->hit(downAt(10, 0))) << "another's shape, with a hole";
    EXPECT_TRUE(mesh->hit(downAt(16, 0)));
}

TEST(Rays, meetAPlaneOnlyAheadOfTheirStart)
{
    // The three points span the level plane at y 2. The first ray's direction isn't of length 1:
    // it falls 8 while going 8 sideways, hence (8, 2, 0). The others lead away from the plane, run
    // along it, or ask for a plane through only two different points, and get no answer.
    const vec3 a(0, 2, 0), b(1, 2, 0), c(0, 2, 1);
    EXPECT_EQ(hitPlane({{0, 10, 0}, {1, -1, 0}}, a, b, c), vec3(8, 2, 0));
    EXPECT_FALSE(hitPlane({{0, 10, 0}, {1, 1, 0}}, a, b, c));
    EXPECT_FALSE(hitPlane({{0, 10, 0}, {1, 0, 0}}, a, b, c));
    EXPECT_FALSE(hitPlane({{0, 10, 0}, {0, -1, 0}}, a, a, c));
}
