// Eyes, lids and open mouths: drawings on the part that is named "face" or "head".
#include "engine/shapes/Builder.hpp"
#include "engine/shapes/ModelFiles.hpp"
#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

using glm::mat4, glm::vec2, glm::vec3;

namespace shapes {

static float root(float square) { return std::sqrt(std::max(0.f, square)); }

// Nine places from -1 to 1, closer together at the ends, where a round edge is steep.
static std::array<float, 9> acrossRound()
{
    std::array<float, 9> all;
    for (int i = 0; i < 9; ++i) all[i] = -std::cos(float(i) / 8 * PI);
    return all;
}

void Builder::drawOnFace(const std::string& name, Mesh mesh, float lift, const Yaml& colour, int joint, const mat4& outer)
{
    const Ground* face = ground("face", joint);
    if (!face) face = ground("head", joint);
    if (!face) return m_teller.mistake(colour, "wants a part named \"face\" to be drawn on");

    Tone ink  = tone("colour", colour);
    ink.shade = ink.light;
    for (Mesh::Point& point : mesh.points) point.at.z += lift + m_sag;
    lay(mesh, face->surface, std::max(m_sag, 0.02f));
    mesh.place(outer * onto(*face, joint));
    add(newPart(name, {.joint = joint, .outline = 0, .flat = true}), mesh, {ink});
}

// Both eyes as the shared "eye" tells them, in shares of the half size. Lights sit on the same side in both.
void Builder::eyes(Words& words, int joint, const mat4& outer)
{
    const vec2        half = words.point<2>("half size"), at = words.point<2>("at"), look = words.point<2>("look");
    const float       shine = words.number("shine", 1);
    const Yaml* const eye   = ModelFile::of(words.thing).sharedModel("eye");
    const Yaml* const lids  = m_group ? m_group->find("lids") : nullptr;
    if (!eye) return m_teller.mistake(words.thing, "wants a shared model \"eye\"");

    for (const vec2 side : {vec2(1, 1), vec2(-1, 1)}) {
        const vec2 middle = at * side + look;
        for (const Yaml& piece : eye->items) {
            if (lids && piece.key == "lashes") continue;
            Words      its(m_teller, piece);
            const Yaml colour = piece.word("colour", its.word("colour") ? its.word("colour")->text : "eye");
            const vec3 place  = its.point<3>("at");
            if (its.word("disc")) {
                const bool isShine = piece.key.find("shine") != std::string::npos;
                Mesh       mesh    = disc(its.point<2>("disc") * half * (isShine ? shine : 1.f), m_sag);
                mesh.place(glm::translate(mat4(1), vec3(middle + vec2(place) * half, 0)));
                drawOnFace(piece.key, mesh, place.z, colour, joint, outer);
            } else if (auto points = its.points<2>("line", 2); !points.empty()) {
                for (vec2& point : points) point = middle + point * half * side;
                drawOnFace(piece.key, line(points, its.numbers("radius", {0.3f}), m_sag), its.number("lift", 0.2f), colour, joint, outer);
            }
        }
        if (lids) lid(*lids, middle, half, side.x > 0, joint, outer);
    }
}

// "hang" tells how far a lid comes down at the nose and at the side: 0 open, 1 the middle, 2 closed.
void Builder::lid(const Yaml& lids, vec2 middle, vec2 half, bool isRight, int joint, const mat4& outer)
{
    constexpr float COVER = 1.12f;    // it is a little larger than the eye

    Words words(m_teller, lids);
    vec2  hang = words.point<2>("hang", vec2(0.5f));
    if (!isRight) std::swap(hang.x, hang.y);
    const auto rim  = [&](float x, float large) { return half.y * large * root(1 - x * x); };
    const auto edge = [&](float x, float large) {
        const float hanging = half.y * (1 - glm::mix(hang.x, hang.y, x * 0.5f + 0.5f)) + half.y * 0.14f * (1 - x * x);
        return std::min(hanging, rim(x, large) + 0.005f);
    };

    std::vector<vec2> upper, lower, lash;
    for (const float x : acrossRound()) {
        upper.push_back(middle + vec2(x * half.x * COVER, rim(x, COVER) + 0.01f));
        lower.push_back(middle + vec2(x * half.x * COVER, edge(x, COVER)));
    }
    for (int i = 0; i <= 6; ++i) {
        const float x = -0.93f + float(i) * 0.31f;
        lash.push_back(middle + vec2(x * half.x, edge(x, 1)));
    }
    std::vector<float> thickness{0.2f, 0.36f, 0.42f, 0.42f, 0.42f, 0.42f, 0.38f, 0.1f};    // it runs out to a tip at the side
    if (isRight) {
        lash.push_back({middle.x + 1.3f * half.x, lash.back().y + 0.1f});
    } else {
        lash.insert(lash.begin(), {middle.x - 1.3f * half.x, lash.front().y + 0.1f});
        std::ranges::reverse(thickness);
    }
    drawOnFace("lid", between(upper, lower, m_sag), 0.3f, lids.word("colour", "skin"), joint, outer);
    drawOnFace("lid edge", line(lash, thickness, m_sag), 0.34f, lids.word("colour", "eye"), joint, outer);
}

// An open mouth: dark inside, a band of teeth above, the tongue below. Its corners are round.
void Builder::smile(Words& words, int joint, const mat4& outer)
{
    constexpr float TONGUE = 0.68f, TEETH = 0.9f, LIP = 0.93f;    // how wide they are, in shares of the mouth

    const float wide = words.number("half width", 3), top = words.number("top", -5), sag = words.number("sag", 0.5f);
    const float deep = words.number("depth", 4), corner = 0.2f * deep;
    const float tongueTip = top - deep + deep * words.number("tongue", 0.42f);

    const auto upper  = [&](float x) { return top - sag * (1 - x * x) - corner * (1 - root(1 - std::pow(std::abs(x), 7.f))); };
    const auto lower  = [&](float x) { return top - corner - (deep - corner) * root(1 - x * x); };
    const auto tongue = [&](float x) {
        return std::max(lower(x), glm::mix(lower(TONGUE), tongueTip, root(1 - x * x / (TONGUE * TONGUE))));
    };
    const auto teeth = [&](float x) { return std::max(lower(x), upper(x) - deep * 0.26f * root(root(1 - x * x / (TEETH * TEETH)))); };
    const auto edge  = [&](float share, const auto& height) {
        std::vector<vec2> points;
        for (const float x : acrossRound()) points.push_back({share * x * wide, height(share * x)});
        return points;
    };
    const auto draw = [&](const char* name, const Mesh& mesh, float lift, const char* colour) {
        drawOnFace(name, mesh, lift, words.thing.word("colour", colour), joint, outer);
    };

    draw("mouth", between(edge(1, upper), edge(1, lower), m_sag), 0.1f, "mouth");
    draw("tongue", between(edge(TONGUE, tongue), edge(TONGUE, lower), m_sag), 0.15f, "tongue");
    if (words.flag("teeth", true)) draw("teeth", between(edge(TEETH, upper), edge(TEETH, teeth), m_sag), 0.18f, "teeth");
    draw("lip", line(edge(LIP, upper), {0.2f, 0.28f, 0.3f, 0.3f, 0.3f, 0.3f, 0.3f, 0.28f, 0.2f}, m_sag), 0.2f, "mouth");
}

}
