// One part: its form, its colours and patterns, and each place where it stands.
#include "engine/shapes/Builder.hpp"
#include "engine/shapes/ModelFiles.hpp"
#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>
#include <optional>
#include <utility>

using glm::mat3, glm::mat4, glm::vec2, glm::vec3, glm::vec4;

namespace shapes {

// Skin shades to rose; what is red, yellow or brown to a warm red, green to a deeper green, all else to violet.
vec3 shaded(vec3 colour, const std::string& shading)
{
    const vec3 warm   = colour * vec3(0.88f, 0.66f, 0.60f);
    const vec3 green  = colour * vec3(0.62f, 0.76f, 0.70f);
    const vec3 violet = colour * vec3(0.63f, 0.56f, 0.72f) + vec3(0.05f, 0.036f, 0.066f);
    if (shading == "rose") return colour * vec3(0.93f, 0.72f, 0.70f);
    if (shading == "warm") return warm;
    if (shading == "violet") return violet;

    const float most = std::max({colour.r, colour.g, colour.b}), least = std::min({colour.r, colour.g, colour.b});
    const auto  leads = [&](float more, float less, float from, float to) {
        return glm::smoothstep(from, to, (more - less) / std::max(most, 0.01f));
    };
    const float greenness = leads(colour.g, std::max(colour.r, colour.b), 0.05f, 0.2f);
    const float warmth    = leads(most, least, 0.2f, 0.4f) * leads(std::max(colour.r, colour.g), colour.b, 0.1f, 0.35f);
    return glm::mix(violet, glm::mix(warm, green, greenness), warmth);
}

glm::u8vec4 inBytes(vec3 colour, bool alpha) { return {glm::round(glm::clamp(colour, 0.f, 1.f) * 255.f), alpha ? 255 : 0}; }

// ---- Forms

Builder::Form Builder::form(Words& words)
{
    constexpr float THINNEST = 0.01f;

    if (const Yaml* const size = words.word("ball")) {
        const vec3 half = glm::max(m_teller.sizes("ball", *size), THINNEST);
        return {ball(half, m_sag), false, ballSurface(half)};
    }
    if (words.word("box") || words.word("board")) return box(words);
    if (words.word("profile")) {
        const auto profile = words.points<2>("profile", 2);
        Edging     edging{.folds = int(words.number("folds", 0)), .foldDepth = words.number("fold depth", 0.1f)};
        if (words.word("jagged")) {
            const vec2 jagged = words.point<2>("jagged", {9, 1});
            edging.teeth      = std::clamp(int(jagged.x), 3, 40);
            edging.toothDepth = std::max(jagged.y, 0.1f);
        }
        return profile.empty() ? Form() : Form{turned(profile, edging, m_sag), false, turnedSurface(profile)};
    }
    if (const Yaml* const ring = words.word("ring"); ring && ring->what == Yaml::TEXT) {
        const float       radius = words.number("ring", 1);
        std::vector<vec3> circle;
        for (int i = 0; i < 12; ++i) circle.push_back(radius * vec3(std::cos(float(i) * PI / 6), 0, std::sin(float(i) * PI / 6)));
        return {tube(circle, words.numbers("radius", {0.2f}), true, m_sag)};
    }
    if (const bool isRing = words.word("ring"); isRing || words.word("tube")) {
        const auto middle = isRing ? words.points<3>("ring", 3) : words.points<3>("tube", 2);
        const auto radius = words.numbers("radius", {1});
        return {middle.empty() ? Mesh() : tube(middle, radius, isRing, m_sag)};
    }
    if (const bool isSmooth = words.word("pressed outline"); isSmooth || words.word("pressed corners")) {
        const auto  points = words.points<2>(isSmooth ? "pressed outline" : "pressed corners", 3);
        const float half = words.number("half height", 0.5f), edge = std::min(words.number("edge", half * 0.8f), half);
        const float corner = isSmooth ? 0 : words.number("corner", 0);
        if (points.empty()) return {};
        return {pressed(isSmooth ? smoothOutline(points, m_sag) : corneredOutline(points, corner, edge, m_sag), half, edge, m_sag)};
    }
    if (words.word("disc")) return {disc(words.point<2>("disc", vec2(1)), m_sag), true};
    if (words.word("line")) {
        const auto middle = words.points<2>("line", 2);
        const auto radius = words.numbers("radius", {0.3f});
        return {middle.empty() ? Mesh() : line(middle, radius, m_sag), true};
    }
    if (const Yaml* const edges = words.word("between")) {
        if (edges->what != Yaml::LIST || edges->items.size() != 2) {
            m_teller.wrong("between", *edges, "an upper and a lower edge");
            return {};
        }
        const auto upper = m_teller.points<2>("between", edges->items[0], 2), lower = m_teller.points<2>("between", edges->items[1], 2);
        return {upper.empty() || lower.empty() ? Mesh() : between(upper, lower, m_sag), true};
    }
    if (const Yaml* const winding = words.word("spiral")) return spiral(*winding);
    m_teller.mistake(words.thing, "wants a shape, such as ball, box or profile");
    return {};
}

Builder::Form Builder::box(Words& words)
{
    const bool  isBoard  = !words.word("box");
    const vec3  half     = glm::max(words.point<3>(isBoard ? "board" : "box", vec3(1)), 0.01f);
    const float thinnest = std::min({half.x, half.y, half.z});
    const float edge     = std::min(words.number("edge", thinnest * 0.3f), thinnest);
    const float corner   = glm::clamp(isBoard ? words.number("corner", 2 * edge) : edge, edge, std::min(half.x, half.z));
    const auto outline = corneredOutline({{half.x, half.z}, {-half.x, half.z}, {-half.x, -half.z}, {half.x, -half.z}}, corner, edge, m_sag);
    return {pressed(outline, half.y, edge, m_sag), false, [half](float x, float y) { return vec3(x, y, half.z); }};
}

Builder::Form Builder::spiral(const Yaml& thing)
{
    Words       words(m_teller, thing);
    const float turns = words.number("turns", 2), start = glm::radians(words.number("start", 0));
    const auto  radius = words.numbers("radius", {0, 1}), height = words.numbers("height", {0});
    const auto  thickness = words.numbers("thickness", {0.3f});
    const bool  isFlat    = !words.word("height");

    std::vector<vec3>  middle;
    std::vector<float> thick;
    const int          steps = std::max(4, int(std::abs(turns) * 8));
    for (int i = 0; i <= steps; ++i) {
        const float share = float(i) / float(steps), angle = start + turns * share * 2 * PI;
        const vec2  out = spread(radius, share) * vec2(std::cos(angle), std::sin(angle));
        middle.push_back({out.x, isFlat ? out.y : spread(height, share), out.y});
        thick.push_back(spread(thickness, share));
    }
    return {isFlat ? line({middle.begin(), middle.end()}, thick, m_sag) : tube(middle, thick, false, m_sag), isFlat};
}

// ---- Colours and patterns

Part Builder::look(Words& words, const Form& form)
{
    constexpr float CLEAR = 0.5f;

    Part look;
    look.flat   = form.isFlat;
    look.glossy = words.flag("glossy");
    if (form.isFlat) look.outline = 0;
    if (const Yaml* const clear = words.word("clear"))
        look.clear = clear->text == "no" ? 0 : clear->text == "yes" ? CLEAR : m_teller.number("clear", *clear, CLEAR);
    if (look.clear < 0 || look.clear > 0.95f) {
        m_teller.wrong("clear", *words.word("clear"), "yes, or a number from 0 to 0.95");
        look.clear = CLEAR;
    }
    if (const Yaml* const width = words.word("outline"))
        look.outline = width->text == "no" ? 0 : width->text == "yes" ? 2 : m_teller.number("outline", *width, 2);
    if (const Yaml* const lump = words.word("lump"); lump && lump->text != "no") {
        const Yaml* const colour = words.word("colour");
        int&              number = m_lumps[lump->text == "yes" && colour ? "colour " + colour->text : lump->text];
        if (!number) number = ++m_lastLump;
        look.lump = number;
    }
    return look;
}

Builder::Tone Builder::tone(std::string_view word, const Yaml& name)
{
    if (const auto written = writtenColour(name.text)) return {*written, shaded(*written, "")};
    const ModelFile&  file   = ModelFile::of(name);
    const vec3* const colour = file.colour(name.text);
    if (!colour) {
        m_teller.wrong(word, name, "the name of a colour");
        return {};
    }
    const std::string shading = file.shading(name.text);
    const size_t      number  = std::ranges::find(m_model.words, name.text, &ColourWord::name) - m_model.words.begin();
    if (number == m_model.words.size()) m_model.words.push_back({name.text, shading});
    return {*colour, shaded(*colour, shading), std::uint16_t(number + 1)};
}

Builder::Tones Builder::tones(Words& words, const Form& form)
{
    Tones all;
    if (const Yaml* const colour = words.word("colour")) all.fill(tone("colour", *colour));
    else m_teller.mistake(words.thing, "wants a \"colour\"");
    if (const Yaml* const inside = words.word("inside")) all[INSIDE] = tone("inside", *inside);
    if (form.isFlat)
        for (Tone& one : all) one.shade = one.light;
    return all;
}

// A colour, or a colour and its measure. False when the word is not there.
bool Builder::pattern(Words& words, std::string_view word, Tones& tones, float& measure)
{
    constexpr float   FINEST = 0.2f;
    const Yaml* const value  = words.word(word);
    if (!value) return false;
    if (value->what == Yaml::LIST && value->items.size() == 2) {
        tones[PATTERN] = tone(word, value->items[0]);
        measure        = m_teller.number(word, value->items[1], measure);
    } else if (value->what == Yaml::TEXT) {
        tones[PATTERN] = tone(word, *value);
    } else {
        m_teller.wrong(word, *value, "a colour, or a colour and a size");
    }
    if (word != "sides" && measure < FINEST) {
        m_teller.wrong(word, *value, "a size of at least 0.2");
        measure = FINEST;
    }
    return true;
}

// One plane, or several.
std::vector<vec4> Builder::cuts(const Yaml& thing, std::string_view word) const
{
    const Yaml* const planes = thing.find(word);
    if (!planes) return {};

    const bool isOne = !planes->items.empty() && planes->items[0].what == Yaml::TEXT;
    auto       all   = isOne ? std::vector{m_teller.point<4>(word, *planes, {0, 1, 0, 0})} : m_teller.points<4>(word, *planes, 1);
    std::erase_if(all, [](vec4 plane) { return vec3(plane) == vec3(0); });
    return all;
}

// What is done to the form once, before it is placed.
void Builder::carve(Words& words, Mesh& mesh, Tones& tones)
{
    if (words.word("cut")) {
        for (const vec4 plane : cuts(words.thing, "cut")) cut(mesh, plane, plane.w, INSIDE);
        if (mesh.triangles.size() > 200) thin(mesh);
    }
    float width = 3.5f, patch = 2;
    if (pattern(words, "stripes", tones, width)) stripe(mesh, width, PATTERN);
    if (pattern(words, "lining", tones, width)) paintLining(mesh, PATTERN);
    if (pattern(words, "patches", tones, patch)) paintPatches(mesh, patch, PATTERN, m_sag);
}

// What the cuts around it leave of a placed form. On a cut, later parts stand out a hair before earlier ones, which they may lie in.
// Of a core only its cuts are seen.
void Builder::takePiece(Mesh& mesh, int joint, bool isFlat, bool isCore) const
{
    constexpr float HAIR = 0.015f;

    const float lift = HAIR * float(m_model.parts.size() - m_firstOfPiece);
    for (const Knife& knife : m_knives) {
        const mat4 hither = glm::inverse(m_model.joints[joint].rest) * m_model.joints[knife.joint].rest;
        const vec3 way    = glm::normalize(vec3(knife.plane));
        const vec3 at     = vec3(hither * vec4(way * knife.plane.w, 1));
        const vec3 across = glm::normalize(glm::transpose(glm::inverse(mat3(hither))) * way);
        cut(mesh, across, glm::dot(at, across) + lift, INSIDE, isFlat ? Lid::OPEN : Lid::FLUSH);
    }
    if (isCore) std::erase_if(mesh.triangles, [](const Mesh::Triangle& triangle) { return triangle.tone != INSIDE; });
}

// ---- Placing

const Builder::Ground* Builder::ground(const std::string& name, int joint) const
{
    const Ground* found = nullptr;    // the last one of this joint, else the last of all
    for (const Ground& ground : m_grounds)
        if (ground.name == name && (!found || found->joint != joint || ground.joint == joint)) found = &ground;
    return found;
}

mat4 Builder::onto(const Ground& ground, int joint) const
{
    return glm::inverse(m_model.joints[joint].rest) * m_model.joints[ground.joint].rest * ground.pose;
}

// Eyes, lids and mouths have words of their own. False for any other part.
bool Builder::face(Words& words, int joint, const mat4& outer)
{
    if (words.word("half size")) eyes(words, joint, outer);
    else if (words.word("half width")) smile(words, joint, outer);
    else if (words.word("hang")) words.acceptAll();    // lids are drawn with the eyes
    else return false;
    return true;
}

Work Builder::part(const std::string& name, const Yaml& thing, int joint, const mat4& outer)
{
    Words words(m_teller, thing);
    if (face(words, joint, outer)) co_return;

    const float sag = m_sag;
    m_sag *= words.number("coarse", 1);
    Form form = Builder::form(words);
    m_sag     = sag;

    Tones tones = Builder::tones(words, form);
    Part  look  = Builder::look(words, form);
    look.joint  = joint;
    carve(words, form.mesh, tones);
    const bool isCore = words.flag("core");
    if (isCore) look.outline = 0;

    float             level = 0.45f, grain = 1;
    const bool        hasSides = pattern(words, "sides", tones, level), hasGrains = pattern(words, "grains", tones, grain);
    const float       lift  = words.number("lift", 0) + (form.isFlat ? m_sag : 0);
    const vec3        up    = glm::transpose(mat3(m_model.joints[joint].rest)) * vec3(0, 1, 0);
    const Yaml* const on    = words.word("on");
    const Ground*     under = on ? ground(on->text, joint) : nullptr;
    if (on && !under) m_teller.wrong("on", *on, "the name of a ball, box or profile that stands before it");

    std::optional<size_t>    solid, strokes;    // copies without lines between them become one part
    const std::vector<Place> all = places(words);
    for (const Place& place : all) {
        co_await Work();
        Mesh mesh = form.mesh;
        mat4 pose = place.matrix();
        if (under) {
            pose[3].z += lift;
            mesh.place(pose);
            lay(mesh, under->surface, std::max(m_sag, 0.02f));
            pose = onto(*under, joint);
        } else {
            pose = glm::translate(pose, vec3(0, 0, lift));
        }
        mesh.place(outer * pose);
        if (glm::determinant(mat3(outer * pose)) < 0) mesh.turnOver();
        if (form.surface && !on) m_grounds.push_back({name, joint, pose, form.surface});
        takePiece(mesh, joint, form.isFlat, isCore);
        if (mesh.triangles.empty()) continue;
        if (hasSides) paint(mesh, PATTERN, [&](const Mesh::Point& point) { return glm::dot(point.normal, up) - level * glm::length(up); });

        if (!solid || (look.outline > 0 && !look.lump)) solid = newPart(name, look);
        add(*solid, mesh, tones);
        if (hasGrains) {
            if (!strokes) strokes = newPart(name + " grains", {.joint = joint, .lump = look.lump, .outline = 0, .flat = true});
            add(*strokes, marks(mesh, grain, m_sag + 0.02f), {tones[PATTERN]});
        }

        if (on) continue;
        if (const Yaml* const size = thing.find("ball"); size && look.lump && !thing.find("cut") && m_knives.empty())
            m_heapBalls.push_back({look.lump, joint, glm::inverse(glm::scale(outer * pose, m_teller.sizes("ball", *size)))});
    }
}

size_t Builder::newPart(const std::string& name, const Part& look)
{
    Part& made = m_model.parts.emplace_back(look);
    made.name  = unique(name, m_partNames);
    if (!made.lump) made.lump = ++m_lastLump;
    return m_model.parts.size() - 1;
}

// A point on the border of two tones becomes two vertices.
void Builder::add(size_t number, const Mesh& mesh, const Tones& tones)
{
    countWork(5 + mesh.triangles.size() / 8);
    Part&  part = m_model.parts[number];
    Vertex painted[3];
    for (int i = 0; i < 3; ++i) painted[i] = {{}, {}, inBytes(tones[i].light, part.glossy), inBytes(tones[i].shade), tones[i].word};

    if (part.indices.empty()) {
        part.vertices.reserve(mesh.points.size());
        part.indices.reserve(mesh.triangles.size() * 3);
    }
    std::vector<int> vertexOf(mesh.points.size() * 3, -1);
    for (const Mesh::Triangle& triangle : mesh.triangles)
        for (const int corner : {triangle.a, triangle.b, triangle.c}) {
            int& index = vertexOf[corner * 3 + triangle.tone];
            if (index < 0) {
                index           = int(part.vertices.size());
                Vertex& vertex  = part.vertices.emplace_back(painted[triangle.tone]);
                vertex.position = mesh.points[corner].at;
                vertex.normal   = mesh.points[corner].normal;
            }
            part.indices.push_back(index);
        }
}

// In a heap, what lies deep inside another ball is never seen.
void Builder::hollowHeaps()
{
    constexpr float DEEP = 0.93f;
    for (Part& part : m_model.parts) {
        std::vector<mat4> balls;
        for (const HeapBall& ball : m_heapBalls)
            if (ball.lump == part.lump && ball.joint == part.joint) balls.push_back(ball.toUnitBall);
        if (balls.size() < 2 || part.flat) continue;

        const std::vector<Vertex>        vertices = std::exchange(part.vertices, {});
        const std::vector<std::uint32_t> indices  = std::exchange(part.indices, {});
        std::vector<int>                 kept(vertices.size(), -1);
        for (size_t first = 0; first < indices.size(); first += 3) {
            const std::span corners(&indices[first], 3);
            const auto      holdsIt = [&](const mat4& ball) {
                return std::ranges::all_of(corners,
                                                [&](auto i) { return glm::length(vec3(ball * vec4(vertices[i].position, 1))) <= DEEP; });
            };
            if (std::ranges::any_of(balls, holdsIt)) continue;
            for (const auto corner : corners) {
                if (kept[corner] < 0) {
                    kept[corner] = int(part.vertices.size());
                    part.vertices.push_back(vertices[corner]);
                }
                part.indices.push_back(kept[corner]);
            }
        }
    }
}

}
