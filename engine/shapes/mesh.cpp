/*
 * Builds triangle meshes from a few numbers and changes them in place. Points are only appended
 * and are named by index, so an index stays good while a mesh grows. Round bodies sample a smooth
 * curve as finely as its bends need and pass the rings to Rings, which sews each to the one
 * before. A Surface maps flat x and y to places on a body, so that lay can bend a flat mesh over
 * it. Painting and cutting measure a value at each point, let split cut the edges where it changes
 * sign, then sort the triangles by the sign of their sum.
 */
#include "engine/shapes/mesh.hpp"
#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstdint>
#include <memory>
#include <unordered_map>

using namespace glm;
using std::vector;

namespace shapes {

static const float PI = 3.14159265f;

int Mesh::add(vec3 p, vec3 n, float s)
{
    // A normal without length cannot be scaled to one; straight up stands in, so that no NaN gets
    // into the mesh.
    const float l = length(n);
    points.push_back({p, l > 0 ? n / l : vec3(0, 1, 0), s});
    return int(points.size()) - 1;
}

void Mesh::triangle(int a, int b, int c, int tone)
{
    // Triangles that name a point twice have no area. Rings::join leans on this: next to a pole
    // one of each two triangles collapses that way, so poles need no case of their own.
    if (a != b && b != c && c != a) triangles.push_back({a, b, c, tone});
}

void Mesh::place(const mat4& m)
{
    const mat3 all(m);
    const vec3 at(m[3]);
    if (all == mat3(1)) {
        if (at != vec3(0))
            for (auto& q : points) q.p += at;
        return;
    }
    // Only the transposed inverse keeps normals upright under uneven stretching: doubled along x,
    // (1, 1, 0) becomes (.5, 1, 0), not (2, 1, 0). So m must be invertible. The value s is left as
    // it was.
    const mat3 turn = transpose(inverse(all));
    for (auto& q : points) q.p = all * q.p + at, q.n = normalize(turn * q.n);
}

// ---- Curves ----------------------------------------------------------------------------------------------------

namespace {

// Smooth through all its points; t counts them.
template <class T> struct Curve {
    const vector<T>& c;
    bool             closed = false;

    int      spans() const { return int(c.size()) - !closed; }
    const T& point(int k) const
    {
        const int n = int(c.size());
        // at() reaches one point back and two ahead. A closed curve wraps round, and the second %
        // is for negative k: -1 of four points gives 3. An open one repeats its end points.
        return c[closed ? (k % n + n) % n : clamp(k, 0, n - 1)];
    }
    T at(float t) const
    {
        // The end of an open curve belongs to the span before it: with four points, t = 3 gives i
        // = 2 and f = 1, which is exactly the last point.
        const int   i = clamp(int(std::floor(t)), 0, spans() - 1);
        const float f = t - float(i);
        const T     a = point(i - 1), b = point(i), d = point(i + 1), e = point(i + 2);
        return .5f * (2.f * b + (d - a) * f + (2.f * a - 5.f * b + 4.f * d - e) * f * f + (3.f * b - a - 3.f * d + e) * f * f * f);
    }
    T direction(float t) const
    {
        const float end = float(spans()), step = .01f;
        // The difference between two places .01 to either side. At an open end one of them is held
        // back; on a closed curve end is added first, as fmod of a negative number stays negative.
        // If T carries a thickness, that counts in the direction and in its length of 1.
        T d = closed ? at(std::fmod(t + step, end)) - at(std::fmod(t - step + end, end)) : at(min(t + step, end)) - at(max(t - step, 0.f));
        const float l = length(d);
        return l > 0 ? d / l : d;
    }
    // Where to cut it: each piece goes on as long as it strays no farther than "sag" and does not turn too much for soft light.
    vector<float> cuts(float sag, float straight = .72f) const
    {
        // Eight samples a span stand for the curve, and cuts fall only on them. The last sample of
        // a closed curve is taken at 0, so that it meets the first exactly.
        const int fine = 8, n = spans() * fine;
        vector<T> p;
        for (int i = 0; i <= n; i++) p.push_back(at(closed && i == n ? 0 : float(i) / fine));
        auto fits = [&](int from, int to) {
            const T     whole = p[to] - p[from], first = p[from + 1] - p[from], last = p[to] - p[to - 1];
            const float l = length(whole), ends = length(first) * length(last);
            // No piece may have ends that meet or turn by more than a right angle. A turn beyond
            // straight (.72 is about 44 degrees) is let pass up to a length of 7 * sag, or tight
            // bends would be cut into specks.
            if (l < 1e-5f || (dot(first, last) < straight * ends && l > 7 * sag) || dot(first, last) < 0) return false;
            for (int k = from + 1; k < to; k++) {
                const T q = p[k] - p[from];
                // What remains of q without its part along the chord is its distance from the
                // chord.
                if (length(q - whole * (dot(q, whole) / (l * l))) > sag) return false;
            }
            return true;
        };
        vector<float> t{0};
        // Each piece starts one sample long, even if that does not fit, so the loop always moves
        // on. Then it grows while it fits; to = 12 makes a cut at 1.5.
        for (int from = 0, to = 1; from < n; from = to++) {
            while (to < n && fits(from, to + 1)) to++;
            t.push_back(float(to) / fine);
        }
        // On a closed curve the last cut is the same place as 0; the callers join the ends
        // themselves.
        if (closed) t.pop_back();
        return t;
    }
};

// A line with its thickness at each point; both bend it.
template <class T, class Point> vector<T> thickened(const vector<Point>& middle, const vector<float>& radius)
{
    // The thickness becomes the last coordinate, so Curve smooths it like a position and its
    // bulges count as straying in fits().
    vector<T> all;
    for (size_t i = 0; i < middle.size(); i++)
        all.push_back(T(middle[i], radius.size() == 1 ? radius[0] : spread(radius, float(i) / float(middle.size() - 1))));
    return all;
}

// With n sides a circle of radius r is missed by r * (1 - cos(PI / n)); this is solved for n.
// Radius 1 and sag .01 give PI / acos(.99) = 22.2, so 23.
int around(float radius, float sag) { return clamp(int(std::ceil(PI / std::acos(max(1 - sag / max(radius, 1e-3f), .7f)))), 6, 72); }
// A quarter of a round edge; its outline hides more.
int quarter(float radius, float sag)
{
    // Twice the sag is allowed here: radius 1 and sag .01 give PI / 4 / acos(.98) = 3.9, so 4
    // steps for the quarter.
    return clamp(int(std::round(PI / 4 / std::acos(max(1 - 2 * sag / max(radius, 1e-3f), .3f)))), 1, 6);
}

// Rings of a closed surface, from its lower end to its upper one. Points that fall together are one point.
struct Rings {
    Mesh&       m;
    // The ring sewn last, and the very first one, kept so that a closed body can be joined back to
    // its start.
    vector<int> last, first{};

    void ring(int n, const std::function<Mesh::Point(int)>& at)
    {
        vector<int> now;
        for (int j = 0; j < n; j++) {
            const Mesh::Point q    = at(j);
            // Compared with the point just before it in the ring. The repeated index makes the
            // triangles there collapse, and Mesh::triangle drops them.
            const bool        same = j && distance(q.p, m.points[now.back()].p) < 1e-4f;
            now.push_back(same ? now.back() : m.add(q.p, q.n, q.s));
        }
        join(now);
    }
    void pole(vec3 p, vec3 n, float s = 0) { join({m.add(p, n, s)}); }
    void join(const vector<int>& now)
    {
        if (first.empty()) first = now;
        const int n   = int(max(last.size(), now.size()));
        // Spreads the shorter ring over n steps by whole division: with 12 points here and 24 in
        // the other, j = 0 and 1 give the first, 2 and 3 the second. A pole, a ring of one, gives
        // its one point each time.
        auto      low = [&](int j) {
            return last[size_t(j % n) * last.size() / size_t(n)];
        };    // one ring may have half the points of the other
        auto high = [&](int j) { return now[size_t(j % n) * now.size() / size_t(n)]; };
        // These face outwards if the rings come from the lower end upwards and their angles run
        // from x towards z, as in ball and turned. The other order turns the body inside out.
        if (!last.empty())
            for (int j = 0; j < n; j++) m.triangle(low(j), high(j), low(j + 1)), m.triangle(low(j + 1), high(j), high(j + 1));
        last = now;
    }
};

float area(const vector<vec2>& c)
{
    // Twice the area, positive if the outline runs counterclockwise with x to the right and y up.
    // Callers reverse a negative one.
    float sum = 0;
    for (size_t i = 0; i < c.size(); i++) {
        const vec2 a = c[i], b = c[(i + 1) % c.size()];
        sum += a.x * b.y - a.y * b.x;
    }
    return sum / 2;
}

// Fills a flat outline with triangles by taking off one ear after the other.
void fill(Mesh& m, const vector<int>& rim, const vector<vec2>& flat, bool turnOver, int tone = 0)
{
    // Holds positions in rim, not mesh indices, since side() looks them up in flat. A point that
    // repeats the one before it or the first is left out.
    vector<int> left;
    for (size_t i = 0; i < rim.size(); i++)
        if (left.empty() || (rim[i] != rim[left.back()] && rim[i] != rim[left[0]])) left.push_back(int(i));
    auto side = [&](int a, int b, int c) {
        const vec2 u = flat[b] - flat[a], v = flat[c] - flat[a];
        return u.x * v.y - u.y * v.x;
    };
    vector<int> hollows;    // only where the outline turns inwards can a point lie in an ear
    for (size_t i = 0, n = left.size(); i < n; i++)
        if (side(left[(i + n - 1) % n], left[i], left[(i + 1) % n]) <= 0) hollows.push_back(left[i]);
    auto add = [&](int a, int b, int c) { turnOver ? m.triangle(rim[a], rim[c], rim[b], tone) : m.triangle(rim[a], rim[b], rim[c], tone); };
    if (hollows.empty()) {    // from side to side
        // Without hollows the triangles can alternate between both ends. Six corners give 0 1 5,
        // then 1 4 5, 1 2 4 and 2 3 4.
        for (size_t i = 0, j = left.size() - 1; j > i + 1;) {
            add(left[i], left[i + 1], left[j]), i++;
            if (j > i + 1) add(left[i], left[j - 1], left[j]), j--;
        }
        return;
    }
    // One point goes each time round, so this ends. If no ear passes, best is still 0 and the
    // first point is taken off all the same.
    while (left.size() > 2) {
        const size_t n    = left.size();
        size_t       best = 0;
        float        good = -1e9f;
        for (size_t i = 0; i < n; i++) {    // the plumpest ear that holds no other point
            const int   a = left[(i + n - 1) % n], b = left[i], c = left[(i + 1) % n];
            const float turn = side(a, b, c);
            if (turn <= 0) continue;
            // Twice the area over the squared base is height over base, so flat slivers score low
            // and are put off. The 1e-9 is for a base without length.
            const float plump = turn / (dot(flat[c] - flat[a], flat[c] - flat[a]) + 1e-9f);
            if (plump <= good) continue;
            bool clear = true;
            for (int q : hollows)
                if (q != a && q != b && q != c && side(a, b, q) >= 0 && side(b, c, q) >= 0 && side(c, a, q) >= 0) {
                    clear = false;
                    break;
                }
            if (clear) best = i, good = plump;
        }
        add(left[(best + n - 1) % n], left[best], left[(best + 1) % n]);
        left.erase(left.begin() + long(best));
    }
}

}    // namespace

float spread(const vector<float>& values, float share)
{
    struct Number {
        float x;
    };
    const float t = share * float(values.size() - 1);
    const int   i = clamp(int(t), 0, int(values.size()) - 2);
    if (values.size() < 2) return values[0];
    auto        v = [&](int k) { return values[clamp(k, 0, int(values.size()) - 1)]; };
    const float f = t - float(i), a = v(i - 1), b = v(i), d = v(i + 1), e = v(i + 2);
    return .5f * (2 * b + (d - a) * f + (2 * a - 5 * b + 4 * d - e) * f * f + (3 * b - a - 3 * d + e) * f * f * f);
}

// ---- Solid shapes ----------------------------------------------------------------------------------------------

Mesh ball(vec3 half, float sag)
{
    Mesh      m;
    Rings     r{m, {}};
    // n is made even so that rings beyond 60 degrees of latitude can have half the points. Half 1
    // and sag .01 give 24 points round and 12 rows.
    const int n = (around(max(max(half.x, half.y), half.z), sag * .9f) + 1) & ~1, rows = max(n / 2, 3);
    r.pole({0, -half.y, 0}, {0, -1, 0}, -half.y);
    for (int i = 1; i < rows; i++) {
        const float t = PI * (float(i) / rows - .5f);
        const int   k = std::cos(t) < .5f ? n / 2 : n;
        r.ring(k, [&](int j) {
            const float a = 2 * PI * j / k;
            // d lies on a ball of radius 1. Times half it is the place, divided by half the normal
            // of the stretched ball, so no side of half may be 0.
            const vec3  d(std::cos(t) * std::cos(a), std::sin(t), std::cos(t) * std::sin(a));
            return Mesh::Point{d * half, d / half, d.y * half.y};
        });
    }
    r.pole({0, half.y, 0}, {0, 1, 0}, half.y);
    return m;
}

Mesh turned(vector<vec2> c, int folds, float depth, float sag)
{
    // A profile that ends where it began is a ring. The doubled point goes, because a closed Curve
    // leads back by itself.
    const bool ring = c.front() == c.back();
    if (ring) c.pop_back();
    // An open profile is closed along the axis just to find which way it runs. Reversed if need
    // be, it goes counterclockwise, and the normals below point outwards.
    vector<vec2> whole = c;
    if (!ring) whole.push_back({0, c.back().y}), whole.push_back({0, c.front().y});
    if (area(whole) < 0) std::reverse(c.begin(), c.end());

    float widest = 0;
    for (auto& q : c) widest = max(widest, q.x);
    vector<float> turns;
    if (folds) {
        // Shares of one fold, closest together near 0 and 1, where the radius changes fastest.
        // With 8 folds and sag .01, a radius above 1.28 takes the finer list.
        const vector<float> places = widest / folds > 16 * sag ? vector<float>{0, .07f, .16f, .32f, .5f, .68f, .84f, .93f}
                                                               : vector<float>{0, .12f, .34f, .66f, .88f};
        for (int k = 0; k < folds; k++)
            for (float f : places) turns.push_back(2 * PI * (k + f) / folds);
    } else
        for (int n = (around(widest, sag * .85f) + 1) & ~1, j = 0; j < n; j++) turns.push_back(2 * PI * j / n);

    const Curve<vec2> curve{c, ring};
    auto              at = [&](vec2 q, float a) {    // folds are soft pleats that fade towards the axis
        float r = max(q.x, 0.f);
        if (folds) {
                         // At a fold w is 0 and the whole depth is taken off. Halfway between two
                         // folds w is about 3.1, and 1 / (1 + 9.8), under a tenth of the depth,
                         // remains.
                         const float w = std::sin(a * folds / 2) / .32f;
                         r *= 1 - depth / (1 + w * w) * smoothstep(widest * .1f, widest * .8f, r);
        }
        return vec3(r * std::cos(a), q.y, r * std::sin(a));
    };
    Mesh                m;
    Rings               r{m, {}};
    const vector<float> cuts = curve.cuts(sag);
    // An open profile that starts off the axis gets a lid: one point on the axis, sewn to the
    // first ring. The far end is closed likewise.
    if (!ring && c.front().x > 1e-3f) r.pole({0, c.front().y, 0}, {0, -1, 0}, c.front().y);
    for (float t : cuts) {
        const vec2 q = curve.at(t), d = curve.direction(t);
        // On the axis a ring would shrink to one spot, so an end there becomes a pole with its
        // normal straight down or up.
        if (q.x < 1e-3f && (t == cuts.front() || t == cuts.back())) {
            r.pole({0, q.y, 0}, {0, t == cuts.front() ? -1 : 1, 0}, q.y);
            continue;
        }
        // Taking every second turn needs an even number of them, which the rounding above gives
        // when there are no folds.
        const int every = !folds && q.x < widest * (abs(d.y) < .3f ? .5f : .25f) ? 2 : 1;    // small rings need fewer points
        r.ring(int(turns.size()) / every, [&](int j) {
            const float a = turns[j * every], e = .01f;
            vec3        n(d.y * std::cos(a), -d.x, d.y * std::sin(a));
            // Folds tilt the surface sideways, so the normal comes from small steps along the
            // profile and round the axis. Swapping the two would point it inwards.
            if (folds) n = cross(at(q + d * e, a) - at(q - d * e, a), at(q, a + e) - at(q, a - e));
            return Mesh::Point{at(q, a), n, q.y};
        });
    }
    if (ring) r.join(r.first);
    else if (c.back().x > 1e-3f) r.pole({0, c.back().y, 0}, {0, 1, 0}, c.back().y);
    return m;
}

Mesh tube(const vector<vec3>& middle, const vector<float>& radius, bool closed, float sag)
{
    const vector<vec4> thick = thickened<vec4>(middle, radius);
    const Curve<vec4>  curve{thick, closed};
    struct Cut {
        vec3  p, along;
        float r, slope, s;
    };
    vector<Cut> cuts;
    float       s = 0, widest = 0;
    for (auto& q : thick) widest = max(widest, q.w);
    // The outside of a bend shows more on a thick tube, so that one may turn less in a piece:
    // radius 1 and sag .01 raise the limit to .96, about 16 degrees.
    for (float t : curve.cuts(sag, max(.72f, 1 - 4 * sag / widest))) {
        const vec4 p = curve.at(t), d = curve.direction(t);
        if (!cuts.empty()) s += distance(vec3(p), cuts.back().p);
        // The direction has length 1 over four numbers, the thickness included. Divided by the
        // length of the first three, it gives a unit vector along the tube and, as slope, the
        // radius lost on each unit of way. A tube that thins tips its normals forward.
        const float along = max(length(vec3(d)), 1e-3f);
        // With at least .01 here, a radius of 0 is left to mark the tips of the round ends.
        cuts.push_back({vec3(p), vec3(d) / along, max(p.w, .01f), clamp(-d.w / along, -1.f, 1.f), s});
    }
    const int n = around(widest, 2.5f * sag);    // its outline runs along it and shows no corners
    if (!closed) {                               // round ends
        const Cut   a = cuts.front(), b = cuts.back();
        vector<Cut> all;
        // Half a ball, from its tip to just before the first cut, which i = 0 would repeat. The
        // tip gets a plain 0, as the cosine of a rounded PI / 2 need not be 0 and r == 0 is what
        // makes a pole below. The limit of 1.5 keeps the tangent finite.
        for (int k = quarter(a.r, sag) + 1, i = k; i > 0; i--) {
            const float w = PI / 2 * i / k;
            all.push_back({a.p - a.along * a.r * std::sin(w), a.along, i == k ? 0 : a.r * std::cos(w), -std::tan(min(w, 1.5f)), a.s});
        }
        all.insert(all.end(), cuts.begin(), cuts.end());
        for (int k = quarter(b.r, sag) + 1, i = 1; i <= k; i++) {
            const float w = PI / 2 * i / k;
            all.push_back({b.p + b.along * b.r * std::sin(w), b.along, i == k ? 0 : b.r * std::cos(w), std::tan(min(w, 1.5f)), b.s});
        }
        cuts = all;
    }
    Mesh  m;
    Rings r{m, {}};
    // The first direction across the tube. It must not lie along the tube, so a tube that starts
    // nearly upright takes x instead of y.
    vec3  x = closed ? vec3(0, 1, 0) : abs(cuts[0].along.y) < .9f ? vec3(0, 1, 0) : vec3(1, 0, 0);
    for (auto& q : cuts) {
        // An open tube carries x on from cut to cut, so its rings do not twist against each other.
        // A closed one starts from upwards each time: carried round, x could come back turned, and
        // the last ring would not match the first.
        if (closed) x = vec3(0, 1, 0);
        x            = normalize(x - q.along * dot(x, q.along));
        const vec3 y = cross(x, q.along);
        if (q.r == 0) {
            r.pole(q.p, q.along * (q.slope < 0 ? -1.f : 1.f), q.s);
            continue;
        }
        r.ring(n, [&](int j) {
            const float a = 2 * PI * j / n;
            const vec3  d = x * std::cos(a) + y * std::sin(a);
            return Mesh::Point{q.p + d * q.r, d + q.along * q.slope, q.s};
        });
    }
    if (closed) r.join(r.first);
    return m;
}

vector<Rim> smoothOutline(vector<vec2> c, float sag)
{
    if (area(c) < 0) std::reverse(c.begin(), c.end());
    const Curve<vec2> curve{c, true};
    vector<Rim>       all;
    for (float t : curve.cuts(sag)) {
        const vec2 d = curve.direction(t);
        // d turned a quarter to the right, which is outwards on a counterclockwise outline.
        all.push_back({curve.at(t), {d.y, -d.x}});
    }
    return all;
}

vector<Rim> corneredOutline(vector<vec2> c, float corner, float edge, float sag)
{
    if (area(c) < 0) std::reverse(c.begin(), c.end());
    vector<Rim>  all;
    const size_t n = c.size();
    for (size_t i = 0; i < n; i++) {
        const vec2  b = c[i], in = normalize(b - c[(i + n - 1) % n]), out = normalize(c[(i + 1) % n] - b);
        // Positive where the outline turns left and juts out, negative in a hollow corner; there
        // side moves the middle of the arc to the outer side.
        const float turn = std::atan2(in.x * out.y - in.y * out.x, dot(in, out)), side = turn < 0 ? -1.f : 1.f;
        // Such a point, turning by about one degree or less, is as good as straight, and its t,
        // which divides below, would be close to 0.
        if (abs(turn) < .02f) continue;
        // The corner begins that far before its point; in a sharp one there must still be room for the round edge.
        const float room = min(distance(b, c[(i + n - 1) % n]), distance(b, c[(i + 1) % n])) * .5f, t = std::tan(abs(turn) / 2);
        // An arc that touches both sides starts r * t before the point. As far as room lets it, r
        // is at least edge, so that pressed can draw the outline in that far. A right angle with
        // corner .2 and edge .1 has t = 1, so begin and r are both .2.
        const float begin = min(max(corner, edge * t), room), r = begin / t;
        const vec2  first(in.y, -in.x), middle                  = b - in * begin - first * r * side;
        // The arc's share of a full circle: r = .2 and sag .01 need 10 sides, so a quarter gets
        // ceil(2.5) = 3 pieces and 4 points.
        const int   k = max(1, int(std::ceil(abs(turn) / (2 * PI) * around(r, sag))));
        for (int j = 0; j <= k; j++) {
            const float a = turn * j / k;
            const vec2  o(first.x * std::cos(a) - first.y * std::sin(a), first.x * std::sin(a) + first.y * std::cos(a));
            all.push_back({middle + o * r * side, o});
        }
    }
    return all;
}

Mesh pressed(const vector<Rim>& outline, float h, float edge, float sag)
{
    Mesh      m;
    Rings     r{m, {}};
    const int n = int(outline.size()), k = quarter(edge, sag);
    // h is half the height; with a larger rounding the lower and the upper edge would overlap.
    edge = min(edge, h);
    vector<int> bottom;
    auto        ring = [&](float in, float y, float slope) {
        r.ring(n, [&](int j) {
            const vec2 p = outline[j].p - outline[j].out * in, o = outline[j].out * std::sqrt(max(0.f, 1 - slope * slope));
            return Mesh::Point{{p.x, y, p.y}, {o.x, slope, o.y}, y};
        });
    };
    auto flat = [&](const vector<int>& rim) {
        vector<vec2> p;
        for (int i : rim) p.push_back({m.points[i].p.x, m.points[i].p.z});
        return p;
    };
    // From the underside up: the first ring lies at -h, drawn in by edge, with normals straight
    // down. The last has the full outline at -h + edge.
    for (int i = 0; i <= k; i++) {
        const float a = PI / 2 * (1 - float(i) / k);
        ring(edge * (1 - std::cos(a)), -h + edge - edge * std::sin(a), -std::sin(a));
        if (!i) bottom = r.last;
    }
    // If the roundings fill the whole height, the first upper ring would repeat the last lower one
    // and is skipped.
    for (int i = h - edge < 1e-4f ? 1 : 0; i <= k; i++) {
        const float a = PI / 2 * i / k;
        ring(edge * (1 - std::cos(a)), h - edge + edge * std::sin(a), std::sin(a));
    }
    // The lids reuse the innermost rings, whose normals already point straight down and up. Taken
    // as x and y, the x and z of a counterclockwise outline face down, so the upper lid is turned
    // over.
    fill(m, bottom, flat(bottom), false);
    fill(m, r.last, flat(r.last), true);
    return m;
}

// ---- Flat drawings ---------------------------------------------------------------------------------------------

Mesh disc(vec2 half, float sag)
{
    Mesh      m;
    // The middle is point 0, so the rim starts at 1, and % n leads the last triangle back to it.
    const int n = max(8, around(max(half.x, half.y), sag)), middle = m.add(vec3(0), {0, 0, 1});
    for (int j = 0; j < n; j++) m.add({half.x * std::cos(2 * PI * j / n), half.y * std::sin(2 * PI * j / n), 0}, {0, 0, 1});
    for (int j = 0; j < n; j++) m.triangle(middle, 1 + j, 1 + (j + 1) % n);
    return m;
}

Mesh line(const vector<vec2>& middle, const vector<float>& radius, float sag)
{
    const vector<vec3> thick = thickened<vec3>(middle, radius);
    const Curve<vec3>  curve{thick};
    Mesh               m;
    vector<int>        right, left;                            // seen along the line
    auto               cross = [&](float t, float beyond) {    // beyond the ends it is round
        const vec3  q = curve.at(t);
        // beyond is a share of a quarter turn: its sine moves the pair along the line, its cosine
        // narrows it, and together they draw half a circle. The 1e-9 gives a direction where the
        // curve has none.
        const vec2  d = normalize(vec2(curve.direction(t)) + vec2(1e-9f, 0)), p = vec2(q) + d * q.z * std::sin(beyond * PI / 2);
        const float r = max(q.z, .01f) * std::cos(beyond * PI / 2);
        right.push_back(m.add({p.x + d.y * r, p.y - d.x * r, 0}, {0, 0, 1}));
        left.push_back(m.add({p.x - d.y * r, p.y + d.x * r, 0}, {0, 0, 1}));
    };
    const float end = float(curve.spans());
    cross(0, -1), cross(0, -.55f);
    for (float t : curve.cuts(sag * .7f)) cross(t, 0);
    cross(end, .55f), cross(end, 1);
    for (size_t i = 0; i + 1 < left.size(); i++)
        m.triangle(right[i], right[i + 1], left[i]), m.triangle(left[i], right[i + 1], left[i + 1]);
    return m;
}

Mesh between(const vector<vec2>& upper, const vector<vec2>& lower, float sag)
{
    const Curve<vec2> up{upper}, low{lower};
    // Both lines get the same number of even steps, so that their points pair up; the one that
    // needs more cuts decides.
    const int         n = int(max(up.cuts(sag).size(), low.cuts(sag).size())) + 2;
    Mesh              m;
    for (int i = 0; i <= n; i++) {
        const float t = float(i) / n;
        m.add(vec3(low.at(t * low.spans()), 0), {0, 0, 1}), m.add(vec3(up.at(t * up.spans()), 0), {0, 0, 1});
        // Even indices are on the lower line, odd ones on the upper. The first step gives 0 2 1
        // and 1 2 3, which face towards z if the lines run to the right.
        if (i) m.triangle(2 * i - 2, 2 * i, 2 * i - 1), m.triangle(2 * i - 1, 2 * i, 2 * i + 1);
    }
    return m;
}

// ---- Laying things on surfaces ---------------------------------------------------------------------------------

Surface ballSurface(vec3 h)
{
    return [=](float x, float y) {
        // y becomes an angle upwards, and x is divided by the radius at that height, so drawings
        // keep their width towards the poles; .3 stops this close to them. With half 1, x = .5 and
        // y = 0 land at (.48, 0, .88).
        const float b = y / h.y, a = x / (h.x * max(std::cos(b), .3f));
        return vec3(h.x * std::sin(a) * std::cos(b), h.y * std::sin(b), h.z * std::cos(a) * std::cos(b));
    };
}

static Surface measuredSurface(const vector<vec2>& profile)
{
    // The outermost radius at each height. It never draws in faster than a steep slope, so that
    // what reaches over a sharp edge stands out straight instead of bending round it.
    const Curve<vec2> curve{profile};
    const int         n   = 128;
    float             low = 1e9f, high = -1e9f;
    for (auto& q : profile) low = min(low, q.y), high = max(high, q.y);
    // The table reaches .3 of the height beyond both ends, for things that stick out. A profile 2
    // high has room .6 and step 3.2 / 128 = .025.
    const float room = (high - low) * .3f, step = (high - low + 2 * room) / n;
    low -= room;
    vector<float> radius(n + 1, 0.f);
    vec2          last = curve.at(0);
    for (int i = 1; i <= 40 * curve.spans(); i++) {
        const vec2 q = curve.at(i / 40.f);
        // The table heights that this short piece of the curve passes, often none. Where several
        // pieces pass one height, the largest radius stays.
        const int  a = int(std::ceil((min(last.y, q.y) - low) / step)), b = int(std::floor((max(last.y, q.y) - low) / step));
        for (int k = max(a, 0); k <= min(b, n); k++) {
            const float f = abs(q.y - last.y) > 1e-6f ? (low + k * step - last.y) / (q.y - last.y) : 1;
            radius[k]     = max(radius[k], mix(last.x, q.x, f));
        }
        last = q;
    }
    const int widest = int(std::max_element(radius.begin(), radius.end()) - radius.begin());
    // Away from the widest place, so that each height leans on a neighbour already set. With a
    // step of .025 the radius falls by at most .0375.
    for (int k = widest + 1; k <= n; k++) radius[k] = max(radius[k], radius[k - 1] - 1.5f * step);
    for (int k = widest - 1; k >= 0; k--) radius[k] = max(radius[k], radius[k + 1] - 1.5f * step);
    return [=](float x, float y) {
        // t stays just below n, so that int(t) + 1 is still in the table. x is a length along the
        // circle, hence the angle x / r.
        const float t = clamp((y - low) / step, 0.f, n - .001f), r = max(mix(radius[int(t)], radius[int(t) + 1], t - std::floor(t)), .3f);
        return vec3(r * std::sin(x / r), y, r * std::cos(x / r));
    };
}

Surface turnedSurface(const vector<vec2>& profile)
{
    // Made when the first thing is laid on it: on most there is none.
    return [profile, made = std::make_shared<Surface>()](float x, float y) {
        // Copies of this surface share one table through the pointer. The profile is held as a
        // copy, so the caller's may be gone by now.
        if (!*made) *made = measuredSurface(profile);
        return (*made)(x, y);
    };
}

// ---- Dividing, painting, cutting -------------------------------------------------------------------------------

// Remembers a number for each edge of a mesh, many times quicker than a standard map.
class Edges {
public:
    // A triangle brings at most three edges, so the table is never more than half full and the
    // search ends at a free slot. The mask needs a power of two. As it never grows, references
    // into it stay good.
    explicit Edges(const Mesh& m) : slots(std::bit_ceil(m.triangles.size() * 6 + 8), {0, 0}) {}
    int& operator()(int a, int b)    // 0 at first
    {
        // The smaller index goes first, so that both directions are one edge; the + 1 keeps 0 for
        // empty slots.
        const std::uint64_t key = (std::uint64_t(min(a, b)) << 32 | unsigned(max(a, b))) + 1;
        for (size_t i = key * 0x9E3779B97F4A7C15u >> 20;; i++) {
            auto& s = slots[i & (slots.size() - 1)];
            if (s.first == key) return s.second;
            if (!s.first) {
                s.first = key;
                return s.second;
            }
        }
    }

private:
    vector<std::pair<std::uint64_t, int>> slots;
};

// Cuts edges at one place each; where(a, b) tells how far from a to b, or 0. Neighbours share the new points.
template <class Where> static bool split(Mesh& m, const Where& where)
{
    Edges made(m);    // the new point plus 2, or 1 for none
    auto  middle = [&](int a, int b) {
        // Neighbours may name their edge in opposite directions. Sorted, it puts one question to
        // where() and gets one new point, so no crack opens.
        if (a > b) std::swap(a, b);
        int& found = made(a, b);
        if (!found) {
            found = 1;
            if (const float f = where(a, b); f > 0) {
                const Mesh::Point p = m.points[a], q = m.points[b];
                found = m.add(mix(p.p, q.p, f), mix(p.n, q.n, f), mix(p.s, q.s, f)) + 2;
            }
        }
        // -1 for an edge left whole, otherwise the index of its new point.
        return found - 2;
    };
    vector<Mesh::Triangle> old;
    // Only now, as the size of made comes from the triangles.
    std::swap(old, m.triangles);
    for (auto& t : old) {
        std::array<int, 3> c{t.a, t.b, t.c}, d{middle(t.a, t.b), middle(t.b, t.c), middle(t.c, t.a)};
        const int          n   = (d[0] >= 0) + (d[1] >= 0) + (d[2] >= 0);
        auto               add = [&](int a, int b, int e) { m.triangle(a, b, e, t.tone); };
        if (n == 0) add(c[0], c[1], c[2]);
        if (n == 3) add(c[0], d[0], d[2]), add(d[0], c[1], d[1]), add(d[2], d[1], c[2]), add(d[0], d[1], d[2]);
        if (n == 1 || n == 2) {    // turned so that the odd edge comes first
            int odd = 0;
            while ((d[odd] >= 0) != (n == 1)) odd++;
            // One cut halves the triangle. With two, a to b is the whole edge: the tip f, e, g
            // comes off, and the four corners left are halved from a to f.
            const int a = c[odd], b = c[(odd + 1) % 3], e = c[(odd + 2) % 3];
            if (n == 1) add(a, d[odd], e), add(d[odd], b, e);
            else {
                const int f = d[(odd + 1) % 3], g = d[(odd + 2) % 3];
                add(f, e, g), add(a, b, f), add(a, f, g);
            }
        }
    }
    return m.triangles.size() > old.size();
}

// In flat places, turns the edge between two triangles if that makes it shorter: long thin triangles would be cut into very many.
static void relax(Mesh& m)
{
    for (int round = 0, turned = 1; round < 6 && turned; round++) {
        Edges        sides(m);
        vector<char> done(m.triangles.size());
        turned = 0;
        for (int i = 0; i < int(m.triangles.size()); i++) {
            const Mesh::Triangle t = m.triangles[i];
            for (auto [a, b, c] : {std::array{t.a, t.b, t.c}, {t.b, t.c, t.a}, {t.c, t.a, t.b}}) {
                int& first = sides(a, b);
                if (!first) {
                    first = i + 1;
                    continue;
                }
                const int             j = first - 1;
                const Mesh::Triangle& u = m.triangles[j];
                // A turned triangle no longer has the edges that sides knows, so it rests until
                // the next round builds a new table. Borders between tones must stay where they
                // are.
                if (done[i] || done[j] || u.tone != t.tone) continue;
                // The sum of the three corners without the two shared ones leaves the third.
                const int d      = u.a + u.b + u.c - a - b;
                auto      across = [&](int x, int y, int z) { return cross(m.points[y].p - m.points[x].p, m.points[z].p - m.points[x].p); };
                const vec3 n = across(a, b, c), k = across(b, a, d), v = across(a, d, c), w = across(d, b, c);
                // The new edge must be at most .9 of the old one, the two triangles flat to within
                // about 2.6 degrees, and both new ones must have some area and face the same way.
                if (distance(m.points[c].p, m.points[d].p) > .9f * distance(m.points[a].p, m.points[b].p) ||
                    dot(n, k) < .999f * length(n) * length(k) || dot(n, v) < .99f * length(n) * length(v) + 1e-6f ||
                    dot(n, w) < .99f * length(n) * length(w) + 1e-6f)
                    continue;
                m.triangles[i] = {a, d, c, t.tone}, m.triangles[j] = {d, b, c, t.tone};
                done[i] = done[j] = 1, turned++;
                break;
            }
        }
    }
}

// Halves the longest edge of each triangle that has an edge which is too coarse, until none is left.
template <class Coarse> static void refine(Mesh& m, const Coarse& coarse)
{
    // UNKNOWN must be 0, which is what Edges gives for a new edge.
    enum { UNKNOWN, FINE, COARSE, HALVE };
    for (int round = 0; round < 16 && m.points.size() < 20000; round++) {
        Edges edges(m);
        bool  done = true;
        for (auto& t : m.triangles) {
            bool  any     = false;
            float far     = -1;
            int*  longest = nullptr;
            for (auto [a, b] : {std::pair{t.a, t.b}, {t.b, t.c}, {t.c, t.a}}) {
                int& e = edges(a, b);
                if (e == UNKNOWN) e = coarse(a, b) ? COARSE : FINE;
                any = any || e == COARSE;
                if (const float l = distance(m.points[a].p, m.points[b].p); l > far) far = l, longest = &e;
            }
            // The mark sits on the shared edge, so the neighbour is cut along with it. The longest
            // edge is halved even if another one is coarse; that one gets its turn in a later
            // round, and triangles do not grow thin.
            if (any) *longest = HALVE, done = false;
        }
        if (done) return;
        split(m, [&](int a, int b) { return edges(a, b) == HALVE ? .5f : 0.f; });
    }
}

void divide(Mesh& m, float longest)
{
    // The limits are 8, 4, 2 and 1 times longest, so that relax can turn edges before the finer
    // cuts.
    for (int i = 0; i < 4; i++)
        relax(m), refine(m, [&](int a, int b) { return distance(m.points[a].p, m.points[b].p) > longest * float(8 >> i); });
    relax(m);
    refine(m, [&](int a, int b) { return distance(m.points[a].p, m.points[b].p) > longest; });
}

void lay(Mesh& m, const Surface& on, float sag)
{
    vector<vec3> under;              // the points of the surface below those of the mesh
    refine(m, [&](int i, int j) {    // where a straight edge would stray from the surface; nobody sees an underside
        if (m.points[i].n.z < -.9f && m.points[j].n.z < -.9f) return false;
        while (under.size() < m.points.size()) under.push_back(on(m.points[under.size()].p.x, m.points[under.size()].p.y));
        // The mesh is still flat here and is bent once, below. The bent middle of the edge is
        // compared with the middle between its bent ends.
        const vec3 middle = (m.points[i].p + m.points[j].p) * .5f;
        return distance(on(middle.x, middle.y), (under[i] + under[j]) * .5f) > sag;
    });
    for (auto& q : m.points) {
        const float e = .02f, x = q.p.x, y = q.p.y;
        // Small steps on the surface give two directions along it and n out of it. The old z
        // becomes a height along n, and the old normal is turned into the same directions.
        const vec3  p = on(x, y), dx = normalize(on(x + e, y) - on(x - e, y)), up = on(x, y + e) - on(x, y - e);
        const vec3  n = normalize(cross(dx, up)), dy = cross(n, dx);
        q.p = p + n * q.p.z;
        q.n = normalize(dx * q.n.x + dy * q.n.y + n * q.n.z);
    }
}

void paint(Mesh& m, int tone, const std::function<float(const Mesh::Point&)>& value)
{
    vector<float> v;
    for (auto& q : m.points) v.push_back(value(q));
    // -1 at a and 3 at b put the cut at .25. The clamp keeps it off the ends, where slivers would
    // arise.
    split(m, [&](int a, int b) { return (v[a] < 0) == (v[b] < 0) ? 0.f : clamp(v[a] / (v[a] - v[b]), .02f, .98f); });
    v.resize(m.points.size(), 0.f);    // the new points lie on the border
    // With 0 on the border, the sign of the sum tells the side. A triangle that has a tone keeps
    // it, so what is painted first stays.
    for (auto& t : m.triangles)
        if (!t.tone && v[t.a] + v[t.b] + v[t.c] < 0) t.tone = tone;
}

void thin(Mesh& m)
{
    vector<int> from, around;    // the triangles at each point: around[from[i]] to around[from[i + 1] - 1]
    for (int round = 0, gone = 1; round < 5 && gone; round++) {
        gone = 0;
        // Counts are entered two places on and summed, so from[i + 1] holds the start for point i.
        // Filling moves it up to the end, which is the start of the next point, and so from[i]
        // becomes right for i.
        from.assign(m.points.size() + 2, 0), around.resize(m.triangles.size() * 3);
        for (auto& t : m.triangles)
            for (int i : {t.a, t.b, t.c}) from[i + 2]++;
        for (size_t i = 2; i < from.size(); i++) from[i] += from[i - 1];
        for (int k = 0; k < int(m.triangles.size()); k++)
            for (int i : {m.triangles[k].a, m.triangles[k].b, m.triangles[k].c}) around[from[i + 1]++] = k;
        vector<char> still(m.points.size());
        auto across = [&](const Mesh::Triangle& t) { return cross(m.points[t.b].p - m.points[t.a].p, m.points[t.c].p - m.points[t.a].p); };
        for (int v = 0; v < int(m.points.size()); v++) {
            if (still[v] || from[v] == from[v + 1]) continue;
            const auto           begin = around.begin() + from[v], end = around.begin() + from[v + 1];
            const Mesh::Triangle first = m.triangles[*begin];
            const vec3           n     = normalize(across(first));
            // A point may go only if its triangles share one tone and lie flat to within about .8
            // degrees. still marks points round an earlier move, whose lists no longer fit.
            if (std::any_of(begin, end, [&](int k) {
                    const Mesh::Triangle& t = m.triangles[k];
                    return t.tone != first.tone || still[t.a] || still[t.b] || still[t.c] || dot(across(t), n) < .9999f * length(across(t));
                }))
                continue;
            for (int to : {first.a, first.b, first.c}) {    // moves the point onto a neighbour, if no triangle turns over
                auto moved = [&](int k) {
                    Mesh::Triangle t = m.triangles[k];
                    for (int* i : {&t.a, &t.b, &t.c})
                        if (*i == v) *i = to;
                    return t;
                };
                auto lost = [](const Mesh::Triangle& t) { return t.a == t.b || t.b == t.c || t.c == t.a; };
                if (to == v || !std::all_of(begin, end, [&](int k) {
                        const auto t = moved(k);
                        return lost(t) || dot(across(t), n) > 1e-3f;
                    }))
                    continue;
                for (auto k = begin; k != end; ++k) {
                    // Marked before the move, so that v itself and all its neighbours rest for
                    // this round.
                    for (int i : {m.triangles[*k].a, m.triangles[*k].b, m.triangles[*k].c}) still[i] = 1;
                    m.triangles[*k] = moved(*k);
                }
                gone++;
                break;
            }
        }
        // The points left over stay in the mesh unused, so that no index shifts.
        std::erase_if(m.triangles, [](const Mesh::Triangle& t) { return t.a == t.b || t.b == t.c || t.c == t.a; });
    }
}

void stripe(Mesh& m, float width, int tone)
{
    for (int i = 0; i < 6; i++)
        if (!split(m, [&](int a, int b) {    // at the border nearest to the middle
                // Measured in widths and shifted by half, so borders lie at whole numbers. With
                // width 2, s = 0 and 4 give -.5 and 1.5; the border 1 is cut at .75, where s is 3.
                // The .06 avoids slivers.
                const float from = m.points[a].s / width - .5f, to = m.points[b].s / width - .5f, at = std::round((from + to) / 2);
                return min(from, to) < at - .06f && max(from, to) > at + .06f ? (at - from) / (to - from) : 0.f;
            }))
            break;
    // Odd bands get the tone: with width 2, s from 1 to 3 is toned and the band around 0 stays
    // plain.
    for (auto& t : m.triangles)
        if (!t.tone && int(std::floor((m.points[t.a].s + m.points[t.b].s + m.points[t.c].s) / 3 / width + .5f)) & 1) t.tone = tone;
}

void cut(Mesh& m, vec3 direction, float far, int tone)
{
    direction = normalize(direction);
    vector<float> beyond;
    for (auto& q : m.points) {
        const float d = dot(q.p, direction) - far;
        // Points this close count as lying on the plane, so that no slivers are cut beside them.
        beyond.push_back(abs(d) < .003f ? 0 : d);
    }
    split(m, [&](int a, int b) { return beyond[a] * beyond[b] < 0 ? beyond[a] / (beyond[a] - beyond[b]) : 0; });
    beyond.resize(m.points.size(), 0.f);
    std::unordered_map<int, int>           next;    // the border of what stays
    vector<Mesh::Triangle>                 keep;
    std::unordered_map<std::uint64_t, int> edges;
    for (auto& t : m.triangles) {
        if (beyond[t.a] + beyond[t.b] + beyond[t.c] >= 0) continue;
        keep.push_back(t);
        for (auto [a, b] : {std::pair{t.a, t.b}, {t.b, t.c}, {t.c, t.a}}) edges[std::uint64_t(unsigned(a)) << 32 | unsigned(b)] = 1;
    }
    m.triangles = keep;
    // An edge that no kept triangle runs back along is on the border. It is stored backwards, from
    // its end to its start, because the lid has to run against its neighbours to face outwards.
    for (auto& e : edges)
        if (!edges.count(e.first << 32 | e.first >> 32)) next[int(e.first & 0xffffffff)] = int(e.first >> 32);
    // Two directions in the plane of the cut, for drawing the lid flat. The helper axis is chosen
    // so that it is not along direction.
    const vec3 x = normalize(abs(direction.y) < .9f ? cross(vec3(0, 1, 0), direction) : cross(direction, vec3(1, 0, 0))),
               y = cross(direction, x);
    while (!next.empty()) {
        vector<int>  rim, inner;
        vector<vec2> flat;
        // Follows the border and takes out each step, so a loop is walked once; the outer loop
        // finds the others.
        for (int at = next.begin()->first; next.count(at);) {
            rim.push_back(at);
            const int to = next[at];
            next.erase(at), at = to;
        }
        if (rim.size() < 3) continue;
        for (int i : rim) {    // the lid begins a little inside: so the edge is round and the outline closed
            Mesh::Point& q   = m.points[i];
            const vec3   out = q.n - direction * dot(q.n, direction), in = length(out) > .01f ? normalize(out) * -.1f : vec3(0);
            const vec3   p = q.p + in;
            q.n            = normalize(q.n + direction);
            // Adding may move the points in memory, so q must not be used after this.
            inner.push_back(m.add(p, direction, q.s)), flat.push_back({dot(p, x), dot(p, y)});
        }
        for (size_t j = 0, n = rim.size(); j < n; j++) {
            const int a = rim[j], b = rim[(j + 1) % n], c = inner[j], d = inner[(j + 1) % n];
            m.triangle(a, b, c, tone), m.triangle(b, d, c, tone);
        }
        fill(m, inner, flat, false, tone);
    }
}

Mesh marks(const Mesh& on, float size, float lift)
{
    Mesh     m;
    // A fixed start, so the same mesh gets the same marks each time.
    unsigned seed   = 7;
    auto     chance = [&] {
        seed = seed * 1664525u + 1013904223u;
        return float(seed >> 8) / float(1 << 24);
    };
    vector<vec3> places;
    float        due = 0;
    for (auto& t : on.triangles) {
        const auto &a = on.points[t.a], &b = on.points[t.b], &c = on.points[t.c];
        // One mark is due for each 1.6 * size * size of area, and the rest carries over to the
        // next triangle. With size 1, an area of .8 brings .5: a mark is made and -.5 is left, so
        // the next such triangle gets none.
        due += length(cross(b.p - a.p, c.p - a.p)) / 2 / (size * size * 1.6f);
        for (; due > 0; due -= 1) {
            float u = chance(), v = chance();
            // Two free numbers fill a parallelogram; the half outside the triangle is folded back
            // in.
            if (u + v > 1) u = 1 - u, v = 1 - v;
            const vec3 p = a.p + (b.p - a.p) * u + (c.p - a.p) * v, n = normalize(a.n + (b.n - a.n) * u + (c.n - a.n) * v);
            // Too close to an earlier mark: it is given up without another try, though it has been
            // counted.
            if (std::any_of(places.begin(), places.end(), [&](vec3 q) { return distance(p, q) < size * .95f; })) continue;
            places.push_back(p);
            const float w = chance() * 2 * PI;
            // s lies in the surface, and w turns it there at random; d and e are the length and
            // the width of the stroke.
            const vec3  s = normalize(cross(n, abs(n.y) < .9f ? vec3(0, 1, 0) : vec3(1, 0, 0))),
                       d = s * std::cos(w) + cross(n, s) * std::sin(w), e = cross(n, d);
            const vec3 q = p + n * lift;    // a short bent stroke
            const int  i = m.add(q - d * size * .42f, n), j = m.add(q - e * size * .06f, n), k = m.add(q + d * size * .42f, n),
                      l = m.add(q + e * size * .14f, n);
            m.triangle(i, j, l), m.triangle(j, k, l);
        }
    }
    return m;
}

}    // namespace shapes
