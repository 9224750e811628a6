/*
 * Turns outlines written as path text into closed loops and measures distances to them.
 * silhouetteNamed() reads a shape when it is first asked for and keeps it, because content fields
 * hold plain pointers to it. Curves are cut into straight pieces while reading, so distanceFrom()
 * has only straight edges to deal with.
 */
#include "engine/particles/Silhouette.hpp"
#include "engine/content/Files.hpp"
#include "engine/particles/ParticleValues.hpp"
#include <algorithm>
#include <cctype>
#include <glm/geometric.hpp>
#include <map>
#include <sstream>

// A path as in an SVG file (M, L, C and Z), in a square from -50 to 50 with y downwards. None when it cannot be read.
static std::vector<std::vector<vec2>> loopsOf(const std::string& path)
{
    constexpr int CURVE_STEPS = 10;

    std::istringstream text(path);
    const auto         point = [&] {
        float x = 0, y = 0;
        text >> x >> y;
        // Scaled to the unit square with y turned up: "25 -50" becomes (0.25, 0.5).
        return vec2(x, -y) / 100.f;
    };
    std::vector<std::vector<vec2>> loops;
    char                           step = 0;
    while (text >> std::ws && !text.eof()) {
        // Numbers without a letter before them repeat the last step, except after Z, where the
        // path is refused.
        const bool isNewStep = std::isalpha(text.peek());
        if (isNewStep) text >> step;
        if (step == 'Z' && isNewStep) continue;
        if (step == 'M') loops.push_back({point()});
        else if (step == 'L' && !loops.empty()) loops.back().push_back(point());
        else if (step == 'C' && !loops.empty()) {
            // Declarators run from left to right, so the three points are read in the order of the
            // text.
            const vec2 from = loops.back().back(), first = point(), second = point(), to = point();
            for (int i = 1; i <= CURVE_STEPS; ++i) {
                const float t = float(i) / CURVE_STEPS, u = 1 - t;
                loops.back().push_back(u * u * u * from + 3 * u * u * t * first + 3 * u * t * t * second + t * t * t * to);
            }
        } else return {};
        if (text.fail()) return {};
    }
    return loops;
}

static Silhouette readSilhouette(const Yaml& node)
{
    Silhouette made;
    made.name = node.key;
    for (const Yaml& item : node.items) {
        if (item.key == "path") made.loops = loopsOf(item.text);
        else if (item.key == "shine") made.shine = item.text == "yes";
        else if (item.key == "shade") made.shade = item.text == "yes";
        else if (item.key == "points") made.points = item.text == "yes";
        else tell(item, node.key, "nobody knows \"" + item.key + '"');
    }
    // The shape is kept even so, without loops; as it is known from then on, this is told once.
    if (made.loops.empty()) tell(node, node.key, "\"path\" wants a closed outline of M, L, C and Z");
    return made;
}

const Silhouette* silhouetteNamed(std::string_view name)
{
    // Keyed by the node and not by the name, so a second name shares the same silhouette. A
    // std::map does not move its entries when it grows, which keeps the pointers given out valid.
    static std::map<const Yaml*, Silhouette> known;

    const Yaml* node = particleWord("shapes", name);
    if (node && node->what == Yaml::TEXT) node = particleWord("shapes", node->text);    // a second name
    if (!node) return nullptr;
    if (!known.contains(node)) known[node] = readSilhouette(*node);
    return &known[node];
}

bool Reads<const Silhouette*>::read(const Silhouette*& field, const Yaml& value, Reader&)
{
    field = silhouetteNamed(value.text);
    return field;
}

float Silhouette::distanceFrom(vec2 point) const
{
    float nearest  = 1e9f;
    bool  isInside = false;
    for (const std::vector<vec2>& loop : loops) {
        // Starting from the last point closes the loop. A loop begins with the point of its M, so
        // it is not empty.
        vec2 from = loop.back();
        for (const vec2 to : loop) {
            const vec2  edge  = to - from;
            // The clamp stays between the ends of the edge; the tiny addend avoids 0 / 0 when two
            // points coincide, as when a path returns to its start before Z.
            const float along = std::clamp(glm::dot(point - from, edge) / (glm::dot(edge, edge) + 1e-12f), 0.f, 1.f);
            const vec2  gap   = point - from - edge * along;
            nearest           = std::min(nearest, glm::dot(gap, gap));

            // A line to the right of the point flips the state at each edge it crosses, so a loop
            // inside another cuts a hole. The ends lie on different sides here, so edge.y is not
            // 0.
            const bool isLevel = (from.y > point.y) != (to.y > point.y);
            if (isLevel && point.x < from.x + edge.x * (point.y - from.y) / edge.y) isInside = !isInside;
            from = to;
        }
    }
    return isInside ? -std::sqrt(nearest) : std::sqrt(nearest);
}
