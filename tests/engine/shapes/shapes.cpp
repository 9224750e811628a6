#include "engine/content/Content.hpp"
#include "engine/content/Files.hpp"
#include "engine/shapes/Model.hpp"
#include "engine/shapes/ModelFiles.hpp"
#include <algorithm>
#include <gtest/gtest.h>
#include <tuple>

static shapes::Model build(const std::string& text, const char* name, float pixels)
{
    addContent("m", "colours: {red: '#FF0000', blue: '#0000FF'}\n" + text);
    return shapes::buildModel(*shapes::ModelFile::at("m")->model(name), pixels);
}

TEST(Shapes, tellWhereAMistakeIsAndWhatWasWanted)
{
    struct {
        const char *what, *text, *told;
    } cases[] = {
        {"a wrong value", "egg: {shell: {ball: wide, colour: red}}", "m.yaml:2: egg/shell: \"ball\" wants a number, found \"wide\""},
        {"an unknown word", "egg: {shell: {ball: 1, color: red}}", "m.yaml:2: egg/shell: \"color\" is no word for this part"},
        {"an unknown colour", "egg: {shell: {ball: 1, colour: rad}}",
         "m.yaml:2: egg/shell: \"colour\" wants the name of a colour, found \"rad\""},
        {"a part that is not there", "shared:\n  cup: {foot: {ball: 1, colour: red}}\negg: {cup: {fuot: blue}}",
         "m.yaml:4: egg/cup: \"fuot\" is no part of what it uses, which has foot"},
        {"a model within itself", "shared:\n  hen: {chick: {hen: 1}, other: {like: hen}}\negg: {yolk: {hen: 1}}",
         "m.yaml:3: egg/yolk/chick: uses itself"},
    };
    for (auto& c : cases) {
        build(c.text, "egg", 10);
        const auto told = takeFaults();
        EXPECT_TRUE(std::ranges::count(told, c.told)) << c.what << ": " << testing::PrintToString(told);
    }
}

TEST(Shapes, areParsedOneByOneAndStillKnowTheirLines)
{
    EXPECT_TRUE(shapes::findModel("egg"));
    const size_t counted = workCounted();
    const Yaml&  butter  = *shapes::findModel("butter");
    EXPECT_LT(workCounted() - counted, 100u) << "not its whole file";

    const Yaml& written = *fileAt(butter.file->substr(0, butter.file->rfind('.'))).find("butter");
    EXPECT_EQ(butter.spelt(), written.spelt());
    EXPECT_EQ(butter.items.back().line, written.items.back().line);
}

TEST(Shapes, useOneAnotherWithAFewValuesChanged)
{
    const char* kitchen = R"(shared:
  bits: {cube: {ball: 1, colour: red, at: [2, 0, 0]}, crumb: {ball: 0.5, colour: blue}}
onion:
  one of: whole
  whole:   {skin: {ball: 3, colour: red}, chick: {ball: 1, colour: red}}
  chopped: {bits: 2, crumb: no}
  leaning: {placed: {at: [0, 5, 0], turn: [0, 0, 90]}, stalk: {ball: [4, 1, 1], colour: red}, ring: [{ball: 1, colour: red, at: [0, 1, 0]}, {ball: 1, colour: red}]}
salad: {leaves: {bits: 1}}
)";
    // How high and how wide the first part reaches, and how many parts there are.
    struct {
        const char *what, *text;
        float       high, wide;
        size_t      parts;
    } cases[] = {
        {"a value, a colour, a part less", "{like: onion's whole, skin: {ball: 4}, chick: no}", 4, 4, 1},
        {"a look made of one shared shape", "{like: onion's chopped}", 2, 6, 1},
        {"the same, changed and moved", "{like: onion's chopped, at: [0, 1, 0], cube: {ball: 2}}", 5, 8, 1},
        {"a group keeps its own place", "{like: onion's leaning, ring: no}", 9, 1, 1},
        {"also when it is made larger", "{like: onion's leaning, size: 2, ring: no}", 13, 2, 1},
        {"until it gets another", "{like: onion's leaning, at: [0, 1, 0], ring: no}", 2, 4, 1},
        {"a part within a part", "{like: onion's stalk}", 1, 4, 1},
        {"a part that is there several times", "{like: onion's leaning's ring}", 2, 1, 2},
        {"a part of what a part is like", "{like: salad, leaves: {crumb: no}}", 1, 3, 1},
    };
    for (auto& c : cases) {
        const auto dish = build(kitchen + std::string("dish: {food: ") + c.text + "}", "dish", 20);
        ASSERT_EQ(dish.parts.size(), c.parts) << c.what;
        glm::vec3 far(0);
        for (auto& v : dish.parts[0].vertices)
            far = glm::max(far, glm::vec3(dish.joints[size_t(dish.parts[0].joint)].rest * glm::vec4(v.position, 1)));
        EXPECT_NEAR(far.y, c.high, .1f) << c.what;
        EXPECT_NEAR(far.x, c.wide, .1f) << c.what;
    }
}

TEST(Shapes, mayNameTheirPartsLikeWords)
{
    const char* bakery = R"(shared:
  cut: {ball: 9, colour: blue}
loaf: {row: {ball: 1, colour: red}, on: [{ball: 1, colour: red}, {ball: 2, colour: red}], slice: {cut: [0, 1, 0, 0], bread: {ball: 3, colour: red}}}
)";
    struct {
        const char *what, *text;
        size_t      parts, joints;
    } cases[] = {
        {"left out, and changed", "{like: loaf, row: no, on: {colour: blue}}", 3, 3},
        {"a shape that is there several times needs no group", "{like: loaf's on}", 2, 1},
        {"a group that is cut does not use the shared \"cut\"", "{like: loaf's slice}", 1, 2},
    };
    for (const auto& c : cases) {
        const auto dish = build(bakery + std::string("dish: {food: ") + c.text + "}", "dish", 5);
        EXPECT_EQ(dish.parts.size(), c.parts) << c.what;
        EXPECT_EQ(dish.joints.size(), c.joints) << c.what;
    }
}

TEST(Shapes, aGroupInOnePieceLooksTheSameButIsOneThing)
{
    const std::string file =
        R"(stand: {placed: {at: [1, 2, 3]}, arm: {placed: {at: [0, 4, 0], turn: [0, 0, 90], size: 2}, hand: {ball: 1, at: [5, 0, 0], colour: red}}}
moods: {one of: glad, glad: {ball: 1, colour: red}, sad: {ball: 2, colour: red}}
all:   {stand: {like: stand}, moods: {like: moods}}
one:   {like: all, one piece: yes}
)";
    const auto all = build(file, "all", 5), one = build(file, "one", 5);
    ASSERT_EQ(one.parts.size(), all.parts.size());
    std::set<int> drawn;
    for (size_t i = 0; i < one.parts.size(); ++i) {
        const auto &apart = all.parts[i], &part = one.parts[i];
        const auto  placeIn = [](const auto& model, const auto& of) {
            return glm::vec3(model.joints[of.joint].rest * glm::vec4(of.vertices[0].position, 1));
        };
        EXPECT_LT(glm::distance(placeIn(all, apart), placeIn(one, part)), 1e-4f) << part.name;
        if (one.joints[part.joint].shown) drawn.insert(part.joint);
    }
    EXPECT_EQ(drawn.size(), 1u);
}

// An open edge or a second normal at one place would tear the outline.
TEST(Shapes, aGroupFallsIntoPiecesThatStandInTheirMiddleAndShowTheirCore)
{
    const auto loaf = build(R"(loaf:
  slice:
    placed: {at: [0, 5, 0], turn: [0, 0, 90]}
    cut: [0, 0, 1, 1]
    cut apart: [[1, 0, 0, -1], [1, 0, 0, 2]]
    bread:  {box: [4, 1, 2], colour: red}
    raisin: {ball: 0.5, at each: [[2, 0, 0], [0, 0, 0]], colour: blue, core: yes}
)",
                            "loaf", 20);
    struct {
        const char* slice;
        float       from, to;
        size_t      parts;
    } cases[] = {{"slice", -4, -1, 1}, {"slice 2", -1, 2, 2}, {"slice 3", 2, 4, 2}};    // the second raisin lies within a slice, unseen
    for (const auto& c : cases) {
        const auto joint = std::ranges::find(loaf.joints, c.slice, &shapes::Joint::name);
        ASSERT_NE(joint, loaf.joints.end()) << c.slice;
        EXPECT_NEAR(joint->place.at.y, 5 + (c.from + c.to) / 2, 0.05f) << c.slice;
        EXPECT_NEAR(joint->place.at.z, -0.5f, 0.05f) << c.slice;

        const int number = int(joint - loaf.joints.begin());
        EXPECT_EQ(std::ranges::count(loaf.parts, number, &shapes::Part::joint), long(c.parts)) << c.slice;
        for (const auto& part : loaf.parts)
            for (const auto& vertex : part.vertices)
                if (part.joint == number) EXPECT_LT(std::abs(vertex.position.x), (c.to - c.from) / 2 + 0.1f) << part.name;
    }
}

TEST(Shapes, solidPartsAreClosed)
{
    const char* const all = R"(all:
  ball: {ball: [3, 1, 2], colour: red, patches: blue}
  box: {box: [3, 1, 2], colour: red, sides: blue}
  slab: {board: [9, 1, 6], colour: red, patches: [blue, 1]}
  pot: {profile: [[0, 0], [4, 0], [5, 4], [4, 4], [0, 1]], folds: 5, colour: red, lining: blue}
  half: {profile: [[0, 0], [4, 2], [0, 5]], cut: [1, 0, 0.2, 0.5], colour: red}
  shell: {profile: [[0, 0], [3, 1], [4, 5], [3.6, 5], [2.6, 1.4], [0, 0.4]], jagged: [7, 2], colour: red, lining: blue}
  open: {profile: [[3, 0], [4, 5]], colour: red}
  tube: {tube: [[0, 0, 0], [2, 3, 0], [5, 3, 1]], radius: [0.5, 1, 0.2], colour: red, stripes: blue}
  ring: {ring: 3, colour: red}
  star: {pressed outline: [[5, 0], [1, 1], [0, 5], [-1, 1], [-5, 0], [0, -3]], colour: red}
  badge (both): {pressed corners: [[2, 2], [-2, 2], [0, -2]], turn: [90, 0, 0], at: [2, 0], on: ball, colour: red}
  slice: {cut apart: [[1, 0, 0, -1], [1, 0.3, 0, 1]], loaf: {ball: [3, 2, 2], turn: [0, 20, 0], colour: red}, crust: {ball: [3.2, 1, 1], colour: blue}}
)";
    using Place           = std::tuple<long, long, long>;
    auto place            = [](glm::vec3 p) { return Place(std::lround(p.x * 1000), std::lround(p.y * 1000), std::lround(p.z * 1000)); };
    for (float pixels : {2.f, 10.f, 40.f})
        for (auto& part : build(all, "all", pixels).parts) {
            std::map<std::pair<Place, Place>, int> edges;
            std::map<Place, glm::vec3>             normals;
            int                                    torn   = 0;
            float                                  volume = 0;
            for (size_t t = 0; t < part.indices.size(); t += 3) {
                glm::vec3 p[3];
                for (int k = 0; k < 3; k++) {
                    const auto& v = part.vertices[part.indices[t + size_t(k)]];
                    p[k]          = v.position;
                    torn += dot(normals.try_emplace(place(v.position), v.normal).first->second, v.normal) < .9f;
                }
                volume += dot(p[0], cross(p[1], p[2]));
                for (int k = 0; k < 3; k++) {
                    const Place a = place(p[k]), b = place(p[(k + 1) % 3]);
                    if (a != b) edges[{a, b}]++, edges[{b, a}]--;
                }
            }
            for (auto& e : edges) torn += e.second != 0;
            EXPECT_EQ(torn, 0) << part.name << " at " << pixels << " pixels";
            EXPECT_GT(volume, 0) << part.name << " is inside out";
        }
}

// One that has tipped over leaves a scratch across what should be smooth.
TEST(Shapes, lidsLieFlatWhereTheirTipsAreNarrow)
{
    const char* const all = R"(all:
  splash: {pressed outline: [[9, 0], [3, 1], [6, 6], [1, 3], [0, 9], [-1, 3], [-7, 5], [-3, 0], [-6, -6], [0, -3], [7, -6], [3, -1]], half height: 1, edge: 0.9, colour: red}
  sheet: {pressed corners: [[8, 5], [7, 4.6], [6, 5], [5, 4.6], [4, 5], [-8, 5], [-8, -5], [8, -5]], corner: 0.1, edge: 0.3, colour: red}
  melon: {ball: [9, 5, 0.3], cut: [0, 1, 0, 0], colour: red}
)";
    for (auto& part : build(all, "all", 20).parts)
        for (size_t t = 0; t < part.indices.size(); t += 3) {
            const auto corner = [&](size_t i) { return part.vertices[part.indices[t + i]]; };
            if (std::min({corner(0).normal.y, corner(1).normal.y, corner(2).normal.y}) < .99f) continue;
            const glm::vec3 across = cross(corner(1).position - corner(0).position, corner(2).position - corner(0).position);
            EXPECT_GT(across.y, 0) << part.name;
        }
}
