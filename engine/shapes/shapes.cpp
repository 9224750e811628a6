#include "engine/shapes/shapes.hpp"
#include "engine/shapes/mesh.hpp"
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <glm/gtc/matrix_transform.hpp>
#include <set>
#include <sstream>
#include <yaml.h>

using namespace glm;
using std::string;
using std::vector;

namespace shapes {

// ---- Files -----------------------------------------------------------------------------------------------------

struct Node {
    enum Kind { TEXT, LIST, TABLE } kind = TEXT;
    struct Key {
        string word;
        int    line;
    };
    string       text;     // of a TEXT
    vector<Key>  keys;     // of a TABLE
    vector<Node> items;    // of a LIST or TABLE
    File*        file = nullptr;
    int          line = 0;

    const Node* find(const string& word) const
    {
        for (size_t i = 0; i < keys.size(); i++)
            if (keys[i].word == word) return &items[i];
        return nullptr;
    }
    string found() const
    {
        return kind == TEXT ? "\"" + text + "\"" : kind == LIST ? "a list of " + std::to_string(items.size()) : "a table";
    }
};

struct File {
    string                                       path;
    Node                                         top;
    bool                                         readingUses = false;
    vector<File*>                                uses;
    std::map<string, vec3>                       colours;
    std::map<string, string>                     shades;    // colour name to the name of its shade
    std::map<const Node*, std::unique_ptr<Node>> whole;     // what uses another model, with that written out

    // In this file, then in those that it uses.
    template <class Find> auto search(const Find& find) const -> decltype(find(*this))
    {
        if (auto found = find(*this)) return found;
        for (File* f : uses)
            if (auto found = f->search(find)) return found;
        return nullptr;
    }
    const Node* model(const string& name) const
    {
        return search([&](const File& f) -> const Node* {
            const Node* shared = f.top.find("shared");
            const Node* found  = shared ? shared->find(name) : nullptr;
            return found ? found : isModel(name) ? f.top.find(name) : nullptr;
        });
    }
    const Node* sharedModel(const string& name) const
    {
        return search([&](const File& f) {
            const Node* s = f.top.find("shared");
            return s ? s->find(name) : nullptr;
        });
    }
    static bool isModel(const string& key) { return key != "colours" && key != "shades" && key != "shared" && key != "uses"; }
};

// Skin shades to rose; what is red, yellow or brown to a warm red, green to a deeper green, all else to violet.
vec3 shaded(vec3 c, const string& how)
{
    const vec3 warm = c * vec3(.88f, .66f, .60f), violet = c * vec3(.63f, .56f, .72f) + vec3(.05f, .036f, .066f);
    if (how == "rose") return c * vec3(.93f, .72f, .70f);
    if (how == "warm") return warm;
    if (how == "violet") return violet;
    const vec3  green = c * vec3(.62f, .76f, .70f);
    const float most = max(max(c.r, c.g), c.b), least = min(min(c.r, c.g), c.b);
    auto        share = [&](float more, float less, float from, float to) { return smoothstep(from, to, (more - less) / max(most, .01f)); };
    return mix(violet, mix(warm, green, share(c.g, max(c.r, c.b), .05f, .2f)),
               share(most, least, .2f, .4f) * share(max(c.r, c.g), c.b, .1f, .35f));
}

namespace {

struct Event {
    yaml_event_t e{};
    ~Event() { yaml_event_delete(&e); }
};

// Turns a file's text into nodes that know their lines.
class Parser {
public:
    Parser(File& file, const string& text, vector<string>& mistakes) : file(file), mistakes(mistakes)
    {
        yaml_parser_initialize(&parser);
        yaml_parser_set_input_string(&parser, reinterpret_cast<const unsigned char*>(text.data()), text.size());
        Event e;
        do {
            if (!next(e)) return;
        } while (e.e.type == YAML_STREAM_START_EVENT || e.e.type == YAML_DOCUMENT_START_EVENT);
        if (e.e.type == YAML_STREAM_END_EVENT) mistakes.push_back(file.path + ": is empty");
        else file.top = node(e.e);
    }
    ~Parser() { yaml_parser_delete(&parser); }

private:
    bool next(Event& e)
    {
        yaml_event_delete(&e.e);
        if (broken) return false;
        if (yaml_parser_parse(&parser, &e.e)) return true;
        broken = true;
        mistake(int(parser.problem_mark.line) + 1, string("cannot be read: ") + (parser.problem ? parser.problem : "?"));
        return false;
    }
    void mistake(int line, const string& text) { mistakes.push_back(file.path + ":" + std::to_string(line) + ": " + text); }
    Node node(const yaml_event_t& e)
    {
        Node n;
        n.file = &file, n.line = int(e.start_mark.line) + 1;
        Event i;
        if (e.type == YAML_SCALAR_EVENT) n.text.assign(reinterpret_cast<const char*>(e.data.scalar.value), e.data.scalar.length);
        else if (e.type == YAML_SEQUENCE_START_EVENT) {
            n.kind = Node::LIST;
            while (next(i) && i.e.type != YAML_SEQUENCE_END_EVENT) n.items.push_back(node(i.e));
        } else if (e.type == YAML_MAPPING_START_EVENT) {
            n.kind = Node::TABLE;
            while (next(i) && i.e.type != YAML_MAPPING_END_EVENT) {
                const Node key = node(i.e);
                if (n.find(key.text)) mistake(key.line, "\"" + key.text + "\" stands here twice");
                n.keys.push_back({key.text, key.line});
                if (!next(i)) {
                    n.keys.pop_back();
                    break;
                }
                n.items.push_back(node(i.e));
            }
        } else mistake(n.line, "wants a value, found an anchor or an alias; use \"like\"");
        return n;
    }

    yaml_parser_t   parser;
    File&           file;
    vector<string>& mistakes;
    bool            broken = false;
};

const vector<string> SHAPES{"ball", "box",  "board",   "profile", "tube", "ring",      "pressed outline", "pressed corners",
                            "disc", "line", "between", "spiral",  "like", "half size", "half width",      "hang"};

// A part may also be named "board" or "ring": then its value is a part or several.
bool hasShape(const Node& n)
{
    return std::any_of(SHAPES.begin(), SHAPES.end(), [&](const string& s) {
        const Node* v = n.find(s);
        if (!v || v->kind == Node::TEXT) return v != nullptr;
        return v->kind == Node::LIST ? v->items.empty() || v->items[0].kind != Node::TABLE : s == "spiral" && v->find("turns");
    });
}

// A part whose shape word is misspelt still has its colour.
bool isPart(const Node& n)
{
    const Node* colour = n.find("colour");
    return hasShape(n) || (colour && colour->kind == Node::TEXT);
}

string plain(const string& key) { return key.size() > 7 && key.ends_with(" (both)") ? key.substr(0, key.size() - 7) : key; }

struct Tone {
    vec3          light{1, 0, 1}, shade{1, 0, 1};
    std::uint16_t word = 0;
};

float hash(float x, float y)
{
    const float h = std::sin(x * 12.9898f + y * 78.233f) * 4375.85453f;
    return h - std::floor(h);
}
float noise(float x, float y)
{
    const float i = std::floor(x), j = std::floor(y), f = smoothstep(0.f, 1.f, x - i), g = smoothstep(0.f, 1.f, y - j);
    return mix(mix(hash(i, j), hash(i + 1, j), f), mix(hash(i, j + 1), hash(i + 1, j + 1), f), g);
}

// ---- From words to parts ---------------------------------------------------------------------------------------

class Builder {
public:
    Builder(Model& model, float sag, vector<string>& mistakes) : model(model), sag(sag), mistakes(mistakes) {}

    void build(const string& name, const Node& n)
    {
        where = name;
        if (n.kind == Node::TABLE && !isPart(n) && !used("", n).base) group(name, n, -1, false);
        else {    // a single part
            model.joints.push_back({name, -1, {}, true, mat4(1)});
            where.clear(), member(name, n, 0, false, true, false);
        }
        hollow();
    }

private:
    // The words of one thing. What nobody asks for is a mistake.
    class Words {
    public:
        Words(Builder& b, const Node& n) : b(b), n(n), known(n.keys.size()) {}
        ~Words()
        {
            for (size_t i = 0; i < known.size(); i++)
                if (!known[i]) b.mistake(n.keys[i].line, n.file, "\"" + n.keys[i].word + "\" is no word for this part");
        }
        const Node* word(const char* name)
        {
            for (size_t i = 0; i < known.size(); i++)
                if (n.keys[i].word == name) {
                    known[i] = 1;
                    return &n.items[i];
                }
            return nullptr;
        }
        bool  has(const char* name) { return word(name); }
        void  all() { std::fill(known.begin(), known.end(), 1); }
        float number(const char* name, float otherwise)
        {
            const Node* w = word(name);
            return w ? b.number(name, *w, otherwise) : otherwise;
        }
        bool flag(const char* name, bool otherwise = false)
        {
            const Node* w = word(name);
            if (!w) return otherwise;
            if (w->text != "yes" && w->text != "no") b.wrong(name, *w, "yes or no");
            return w->text == "yes";
        }
        template <int N> vec<N, float> point(const char* name, vec<N, float> otherwise = vec<N, float>(0))
        {
            const Node* w = word(name);
            return w ? b.point<N>(name, *w, otherwise) : otherwise;
        }
        template <int N> vector<vec<N, float>> points(const char* name, size_t least)
        {
            const Node* w = word(name);
            return w ? b.points<N>(name, *w, least) : vector<vec<N, float>>();
        }
        // One number, or several that are spread evenly along the thing.
        vector<float> numbers(const char* name, vector<float> otherwise)
        {
            const Node* w = word(name);
            if (!w) return otherwise;
            if (w->kind != Node::LIST) return {b.number(name, *w, 1)};
            vector<float> r;
            for (auto& i : w->items) r.push_back(b.number(name, i, 1));
            return r.empty() ? otherwise : r;
        }
        Builder&     b;
        const Node&  n;
        vector<char> known;
    };
    static constexpr size_t NEW = size_t(-1);
    struct Laid {
        string  name;
        int     joint;
        mat4    pose;
        Surface surface;
    };
    struct Solid {
        Mesh    mesh;
        bool    flat = false;
        Surface surface;
    };

    struct Used {
        const Node* base = nullptr;
        string      word;
    };    // the word that named it: "like", "leaf" in "leaf: 0.8", or none
    void          group(const string& name, const Node& n, int parent, bool flip, bool shown = true);
    void          member(const string& key, const Node& n, int joint, bool flip, bool shown, bool own);
    void          use(const string& name, const Used& used, const Node& by, int joint, bool flip, bool shown, bool own);
    void          part(const string& name, const Node& n, int joint, const mat4& outer);
    Solid         shape(Words& w);
    vector<Place> places(Words& w);
    vector<Place> placesOf(const Node& group, bool& mirrored);
    void          hollow();
    size_t        add(const string& name, const Mesh& m, int joint, const Tone tones[3], const Part& like, size_t to = NEW);
    void          eyes(Words& w, int joint, const mat4& outer);
    void          lid(const Node& lids, vec2 middle, vec2 half, bool right, int joint, const mat4& outer);
    void          smile(Words& w, int joint, const mat4& outer);
    void          drawn(const string& name, Mesh m, float lift, const string& colour, const Node& n, int joint, const mat4& outer);

    Used        used(const string& name, const Node& n);
    const Node* whole(const string& name, const Node& n);
    const Node* partOf(const Node& model, const string& name, int deep = 0);
    Node        changed(const Node& base, const Node& by, const string& word = "");
    const Laid* surface(const string& name, int joint) const;
    mat4        onto(const Laid& s, int joint) const { return inverse(model.joints[joint].rest) * model.joints[s.joint].rest * s.pose; }

    Tone   tone(const char* name, const Node& n);
    string unique(const string& name, std::set<string>& taken)
    {
        string r = name;
        for (int i = 2; !taken.insert(r).second; i++) r = name + " " + std::to_string(i);
        return r;
    }
    void mistake(int line, const File* f, const string& text)
    {
        const string all = f->path + ":" + std::to_string(line) + ": " + where + ": " + text;
        if (std::find(mistakes.begin(), mistakes.end(), all) == mistakes.end()) mistakes.push_back(all);
    }
    void wrong(const string& word, const Node& n, const string& wanted)
    {
        mistake(n.line, n.file, "\"" + word + "\" wants " + wanted + ", found " + n.found());
    }

    float number(const char* word, const Node& n, float otherwise)
    {
        char*       end = nullptr;
        const float x   = n.kind == Node::TEXT ? std::strtof(n.text.c_str(), &end) : 0;
        if (n.kind == Node::TEXT && !n.text.empty() && !*end && std::isfinite(x)) return x;
        wrong(word, n, "a number");
        return otherwise;
    }
    template <int N> vec<N, float> point(const char* word, const Node& n, vec<N, float> otherwise = vec<N, float>(0))
    {
        const bool flat = N == 3 && n.items.size() == 2 && std::strncmp(word, "at", 2) == 0;    // on a surface, z may be left out
        if (n.kind != Node::LIST || (n.items.size() != N && !flat)) {
            wrong(word, n, std::to_string(N) + " numbers");
            return otherwise;
        }
        vec<N, float> p(0);
        for (size_t i = 0; i < n.items.size(); i++) p[int(i)] = number(word, n.items[i], otherwise[int(i)]);
        return p;
    }
    template <int N> vector<vec<N, float>> points(const char* word, const Node& n, size_t least)
    {
        vector<vec<N, float>> all;
        if (n.kind != Node::LIST || n.items.size() < least) wrong(word, n, "at least " + std::to_string(least) + " points");
        else
            for (auto& i : n.items) all.push_back(point<N>(word, i));
        return all;
    }

    Model&          model;
    float           sag;
    vector<string>& mistakes;
    string          where;               // for mistakes: groups and part
    const Node*     family = nullptr;    // the group being built
    vector<Laid>    surfaces;
    struct Inside {
        int  lump, joint;
        mat4 toBall;
    };
    vector<Inside>        insides;    // of the balls in heaps
    std::map<string, int> lumps;
    int                   lastLump = 0;
    vector<const Node*>   inUse;    // what is being built, from the outermost in
    std::set<string>      partNames, jointNames;
};

const mat4 MIRROR = scale(mat4(1), vec3(-1, 1, 1));

vector<Place> Builder::places(Words& w)
{
    Place one;
    one.at = w.point<3>("at"), one.turn = w.point<3>("turn");
    if (const Node* s = w.word("size")) one.size = s->kind == Node::TEXT ? vec3(number("size", *s, 1)) : point<3>("size", *s, vec3(1));
    if (one.size.x * one.size.y * one.size.z == 0) wrong("size", *w.word("size"), "no 0"), one.size = vec3(1);
    vector<Place> all{one};
    const auto    ats = w.points<3>("at each", 1), turns = w.points<3>("turn each", 1);
    if (!ats.empty() || !turns.empty()) all.assign(max(ats.size(), turns.size()), one);
    if (!ats.empty() && !turns.empty() && ats.size() != turns.size())
        mistake(w.n.line, w.n.file,
                "\"turn each\" wants " + std::to_string(ats.size()) + " turns, one for each place, found " + std::to_string(turns.size()));
    for (size_t i = 0; i < all.size(); i++) {
        if (i < ats.size()) all[i].at = ats[i];
        if (i < turns.size()) all[i].turn = turns[i];
    }
    if (const Node* row = w.word("row")) {    // [how many, the step between them]
        if (row->kind != Node::LIST || row->items.size() != 2) wrong("row", *row, "a count and a step, as in [5, [2, 0, 0]]");
        else {
            const vector<Place> first = all;
            const vec3          step  = point<3>("row", row->items[1]);
            for (int i = 1; i < min(number("row", row->items[0], 1), 200.f); i++)
                for (Place p : first) p.at += step * float(i), all.push_back(p);
        }
    }
    if (const int n = int(w.number("around", 0)); n > 1) {    // a ring of them about the upright axis
        const vector<Place> first = all;
        for (int i = 1; i < min(n, 200); i++)
            for (Place p : first) {
                const float a = 360.f * i / n;
                p.at          = vec3(rotate(mat4(1), radians(a), vec3(0, 1, 0)) * vec4(p.at, 1)), p.turn.y += a, all.push_back(p);
            }
    }
    return all;
}

Builder::Solid Builder::shape(Words& w)
{
    Solid s;
    auto  list       = [](auto v) { return v.empty() ? decltype(v){{}, {}, {}} : v; };
    auto  flatNumber = [&](const char* name) {
        const Node* n = w.word(name);
        return n && n->kind == Node::TEXT;
    };
    if (const Node* n = w.word("ball")) {
        const vec3 h = n->kind == Node::TEXT ? vec3(number("ball", *n, 1)) : point<3>("ball", *n, vec3(1));
        s.mesh = ball(max(h, vec3(.01f)), sag), s.surface = ballSurface(max(h, vec3(.01f)));
    } else if (w.has("box") || w.has("board")) {
        const bool  box    = w.has("box");
        const vec3  h      = max(w.point<3>(box ? "box" : "board", vec3(1)), vec3(.01f));
        const float edge   = min(w.number("edge", min(min(h.x, h.y), h.z) * .3f), min(min(h.x, h.y), h.z));
        const float corner = clamp(box ? edge : w.number("corner", 2 * edge), edge, min(h.x, h.z));
        s.mesh    = pressed(corneredOutline({{h.x, h.z}, {-h.x, h.z}, {-h.x, -h.z}, {h.x, -h.z}}, corner, edge, sag), h.y, edge, sag);
        s.surface = [=](float x, float y) { return vec3(x, y, h.z); };
    } else if (w.has("profile")) {
        const auto c     = list(w.points<2>("profile", 2));
        const int  folds = int(w.number("folds", 0));
        s.mesh = turned(c, folds, w.number("fold depth", .1f), sag), s.surface = turnedSurface(c);
    } else if (w.has("tube")) {
        s.mesh = tube(list(w.points<3>("tube", 2)), w.numbers("radius", {1}), false, sag);
    } else if (flatNumber("ring")) {
        const float  r = w.number("ring", 1);
        vector<vec3> c;
        for (int i = 0; i < 12; i++) c.push_back({r * std::cos(i * pi<float>() / 6), 0, r * std::sin(i * pi<float>() / 6)});
        s.mesh = tube(c, w.numbers("radius", {.2f}), true, sag);
    } else if (w.has("ring")) {
        s.mesh = tube(list(w.points<3>("ring", 3)), w.numbers("radius", {1}), true, sag);
    } else if (w.has("pressed outline") || w.has("pressed corners")) {
        const bool  smooth = w.has("pressed outline");
        const auto  c      = list(w.points<2>(smooth ? "pressed outline" : "pressed corners", 3));
        const float half = w.number("half height", .5f), edge = min(w.number("edge", half * .8f), half);
        s.mesh = pressed(smooth ? smoothOutline(c, sag) : corneredOutline(c, w.number("corner", 0), edge, sag), half, edge, sag);
    } else if (w.has("disc")) {
        s.mesh = disc(w.point<2>("disc", vec2(1)), sag), s.flat = true;
    } else if (w.has("line")) {
        s.mesh = line(list(w.points<2>("line", 2)), w.numbers("radius", {.3f}), sag), s.flat = true;
    } else if (const Node* n = w.word("between")) {
        s.flat = true;
        if (n->kind != Node::LIST || n->items.size() != 2) wrong("between", *n, "an upper and a lower edge");
        else s.mesh = between(list(points<2>("between", n->items[0], 2)), list(points<2>("between", n->items[1], 2)), sag);
    } else if (const Node* n = w.word("spiral")) {
        Words       q(*this, *n);
        const float turns = q.number("turns", 2), start = radians(q.number("start", 0));
        const auto  radius = q.numbers("radius", {0, 1}), height = q.numbers("height", {0}), thick = q.numbers("thickness", {.3f});
        s.flat = !q.has("height");
        vector<vec3>  c;
        vector<float> r;
        for (int i = 0, k = max(4, int(abs(turns) * 8)); i <= k; i++) {
            const float t = float(i) / k, a = start + turns * t * 2 * pi<float>(), far = spread(radius, t);
            c.push_back({far * std::cos(a), s.flat ? far * std::sin(a) : spread(height, t), far * std::sin(a)}),
                r.push_back(spread(thick, t));
        }
        if (s.flat) {
            vector<vec2> f(c.begin(), c.end());
            s.mesh = line(f, r, sag);
        } else s.mesh = tube(c, r, false, sag);
    } else mistake(w.n.line, w.n.file, "wants a shape, such as ball, box or profile");
    return s;
}

void Builder::part(const string& name, const Node& n, int joint, const mat4& outer)
{
    Words w(*this, n);
    if (w.has("half size")) return eyes(w, joint, outer);
    if (w.has("half width")) return smile(w, joint, outer);
    if (w.has("hang")) return w.all();    // drawn with the eyes

    Solid               s    = shape(w);
    const vector<Place> all  = places(w);
    const float         lift = w.number("lift", 0);
    Part                like;
    like.joint = joint, like.flat = s.flat, like.glossy = w.flag("glossy");
    if (s.flat) like.outline = 0;
    if (const Node* o = w.word("outline")) like.outline = o->text == "no" ? 0 : o->text == "yes" ? 2 : number("outline", *o, 2);

    Tone        tones[3];    // the part's colour, its pattern, the inside of a cut
    const Node* colour = w.word("colour");
    if (colour) tones[0] = tones[1] = tones[2] = tone("colour", *colour);
    else mistake(n.line, n.file, "wants a \"colour\"");
    if (const Node* inside = w.word("inside")) tones[2] = tone("inside", *inside);
    if (s.flat)
        for (Tone& t : tones) t.shade = t.light;
    if (const Node* l = w.word("lump"); l && l->text != "no") {
        int& id   = lumps[l->text == "yes" && colour ? "colour " + colour->text : l->text];
        like.lump = id ? id : id = ++lastLump;
    }
    // Patterns: a colour, or a colour and its measure.
    auto pattern = [&](const char* word, float& measure) {
        const Node* p = w.word(word);
        if (!p) return false;
        if (p->kind == Node::LIST && p->items.size() == 2) tones[1] = tone(word, p->items[0]), measure = number(word, p->items[1], measure);
        else if (p->kind != Node::TEXT) wrong(word, *p, "a colour, or a colour and a size");
        else tones[1] = tone(word, *p);
        if (string(word) != "sides" && measure < .2f) wrong(word, *p, "a size of at least 0.2"), measure = .2f;
        return true;
    };
    if (const Node* c = w.word("cut")) {    // [x, y, z, how far out]: what lies farther that way is taken off
        const bool   one = c->kind == Node::LIST && !c->items.empty() && c->items[0].kind == Node::TEXT;
        vector<vec4> cuts;
        if (one) cuts.push_back(point<4>("cut", *c, vec4(0, 1, 0, 0)));
        else cuts = points<4>("cut", *c, 1);
        for (vec4 q : cuts)
            if (length(vec3(q)) > 0) cut(s.mesh, vec3(q), q.w, 2);
        if (s.mesh.triangles.size() > 200) thin(s.mesh);
    }
    float measure = 3.5f;
    if (pattern("stripes", measure)) stripe(s.mesh, measure, 1);
    if (pattern("lining", measure)) {    // a vessel's inside, from just below its rim
        float low = 1e9f, high = -1e9f;
        for (auto& q : s.mesh.points) low = min(low, q.p.y), high = max(high, q.p.y);
        paint(s.mesh, 1, [&](const Mesh::Point& q) {
            const float out = (q.n.x * q.p.x + q.n.z * q.p.z) / max(length(vec2(q.p.x, q.p.z)), .01f);
            return q.p.y > high - .08f * (high - low) ? out + .5f : out - .3f * q.n.y;
        });
    }
    measure = 2;
    if (pattern("patches", measure)) {
        float area = 0;    // small patches on a wide thing would cost thousands of triangles
        for (auto& t : s.mesh.triangles)
            area += length(cross(s.mesh.points[t.b].p - s.mesh.points[t.a].p, s.mesh.points[t.c].p - s.mesh.points[t.a].p)) / 2;
        measure = max(measure, std::sqrt(area) / 11);
        divide(s.mesh, max(measure * .8f, 12 * sag));
        paint(s.mesh, 1, [&](const Mesh::Point& q) {
            const vec3 p = q.p / measure;
            return .54f - noise(p.x + 3, p.z + 3) * .6f - noise(p.x * 2.1f + p.y * measure, p.z * 2.1f + p.y * measure) * .4f;
        });
        thin(s.mesh);
    }
    float         level = .45f, grain = 1;
    const bool    sides = pattern("sides", level), grains = pattern("grains", grain);
    const string* on    = nullptr;
    const Laid*   under = nullptr;
    if (const Node* o = w.word("on")) {
        on = &o->text, under = surface(*on, joint);
        if (!under) wrong("on", *o, "the name of a ball, box or profile that stands before it");
    }
    const vec3 up    = transpose(mat3(model.joints[joint].rest)) * vec3(0, 1, 0);
    size_t     solid = NEW, strokes = NEW;    // copies without lines between them become one part
    for (const Place& p : all) {
        Mesh        m    = s.mesh;
        mat4        pose = p.matrix();
        const float out  = lift + (s.flat ? sag : 0);
        if (!on) pose = pose * translate(mat4(1), vec3(0, 0, out));
        else {
            pose[3].z += out;
            m.place(pose);
            if (under) lay(m, under->surface, max(sag, .02f)), pose = onto(*under, joint);
        }
        m.place(outer * pose);
        if (determinant(mat3(outer * pose)) < 0)
            for (auto& t : m.triangles) std::swap(t.a, t.b);
        if (sides) paint(m, 1, [&](const Mesh::Point& q) { return dot(q.n, up) - level * length(up); });
        solid = add(name, m, joint, tones, like, like.lump || !like.outline ? solid : NEW);
        if (grains) {
            Part stroke    = like;
            stroke.outline = 0, stroke.flat = true, stroke.glossy = false;
            strokes = add(name + " grains", marks(m, grain, sag + .02f), joint, tones + 1, stroke, strokes);
        }
        if (like.lump && n.find("ball") && !n.find("cut")) {
            const vec3 half =
                n.find("ball")->kind == Node::TEXT ? vec3(number("ball", *n.find("ball"), 1)) : point<3>("ball", *n.find("ball"), vec3(1));
            if (!on) insides.push_back({like.lump, joint, inverse(outer * pose * scale(mat4(1), half))});
        }
        if (s.surface && !on) surfaces.push_back({name, joint, pose, s.surface});
    }
}

// Makes a part of a mesh, or adds it to a part; returns which.
size_t Builder::add(const string& name, const Mesh& m, int joint, const Tone tones[3], const Part& like, size_t to)
{
    if (to == NEW) {
        to                   = model.parts.size(), model.parts.push_back(like);
        model.parts[to].name = unique(name, partNames), model.parts[to].joint = joint;
        if (!like.lump) model.parts[to].lump = ++lastLump;
    }
    Part&        p = model.parts[to];
    const u8vec4 gloss(0, 0, 0, p.glossy ? 255 : 0);
    vector<int>  made(m.points.size() * 3, -1);
    for (auto& t : m.triangles)
        for (int i : {t.a, t.b, t.c}) {
            int& k = made[i * 3 + t.tone];
            if (k < 0) {
                const Tone& c = tones[t.tone];
                k             = int(p.vertices.size());
                p.vertices.push_back({m.points[i].p, m.points[i].n, u8vec4(round(clamp(c.light, 0.f, 1.f) * 255.f), 0) + gloss,
                                      u8vec4(round(clamp(c.shade, 0.f, 1.f) * 255.f), 0), c.word});
            }
            p.indices.push_back(std::uint16_t(k));
        }
    if (p.vertices.size() > 65535) mistakes.push_back(where + ": too finely cut for one part"), p.vertices.clear(), p.indices.clear();
    return to;
}

// In a heap, what lies deep inside another ball is never seen.
void Builder::hollow()
{
    for (Part& p : model.parts) {
        vector<mat4> balls;
        for (auto& i : insides)
            if (i.lump == p.lump && i.joint == p.joint) balls.push_back(i.toBall);
        if (balls.size() < 2 || p.flat) continue;
        vector<std::uint16_t> seen;
        for (size_t t = 0; t < p.indices.size(); t += 3) {
            const bool deep = std::any_of(balls.begin(), balls.end(), [&](const mat4& b) {
                for (size_t k = t; k < t + 3; k++)
                    if (length(vec3(b * vec4(p.vertices[p.indices[k]].position, 1))) > .93f) return false;
                return true;
            });
            if (!deep) seen.insert(seen.end(), p.indices.begin() + long(t), p.indices.begin() + long(t) + 3);
        }
        vector<Vertex> left;
        vector<int>    to(p.vertices.size(), -1);
        for (auto& i : seen) {
            if (to[i] < 0) to[i] = int(left.size()), left.push_back(p.vertices[i]);
            i = std::uint16_t(to[i]);
        }
        p.vertices = left, p.indices = seen;
    }
}

// ---- Faces -----------------------------------------------------------------------------------------------------

void Builder::drawn(const string& name, Mesh m, float lift, const string& colour, const Node& n, int joint, const mat4& outer)
{
    const Laid* face = surface("face", joint);
    if (!face) face = surface("head", joint);
    if (!face) return mistake(n.line, n.file, "wants a part named \"face\" to be drawn on");
    Node named = n;
    named.kind = Node::TEXT, named.text = colour;
    Tone t  = tone("colour", named);
    t.shade = t.light;
    const Tone tones[3]{t, t, t};
    Part       like;
    like.flat = true, like.outline = 0;
    for (auto& q : m.points) q.p.z += lift + sag;
    lay(m, face->surface, max(sag, .02f)), m.place(outer * onto(*face, joint));
    add(name, m, joint, tones, like);
}

// Both eyes as the shared "eye" tells them, in shares of the half size. Lights sit on the same side in both.
void Builder::eyes(Words& w, int joint, const mat4& outer)
{
    const vec2  half = w.point<2>("half size"), at = w.point<2>("at"), look = w.point<2>("look");
    const float shine = w.number("shine", 1);
    const Node* eye   = w.n.file->sharedModel("eye");
    if (!eye) return mistake(w.n.line, w.n.file, "wants a shared model \"eye\"");
    const Node* lids = family ? family->find("lids") : nullptr;
    for (float k : {1.f, -1.f}) {
        const vec2 middle = at * vec2(k, 1) + look;
        for (size_t i = 0; i < eye->items.size(); i++) {
            const string& name = eye->keys[i].word;
            if (lids && name == "lashes") continue;
            Words       q(*this, eye->items[i]);
            const Node* colour = q.word("colour");
            const vec3  p      = q.point<3>("at");
            if (q.has("disc")) {
                Mesh m = disc(q.point<2>("disc") * half * (name.find("shine") != string::npos ? shine : 1.f), sag);
                m.place(translate(mat4(1), vec3(middle + vec2(p) * half, 0)));
                drawn(name, m, p.z, colour ? colour->text : "eye", eye->items[i], joint, outer);
            } else {
                auto c = q.points<2>("line", 2);
                for (auto& v : c) v = middle + v * half * vec2(k, 1);
                drawn(name, line(c, q.numbers("radius", {.3f}), sag), q.number("lift", .2f), colour ? colour->text : "eye", eye->items[i],
                      joint, outer);
            }
        }
        if (lids) lid(*lids, middle, half, k > 0, joint, outer);
    }
}

// "hang" tells how far a lid comes down at the nose and at the side: 0 open, 1 the middle, 2 closed.
void Builder::lid(const Node& lids, vec2 middle, vec2 half, bool right, int joint, const mat4& outer)
{
    Words w(*this, lids);
    vec2  hang = w.point<2>("hang", vec2(.5f));
    if (!right) std::swap(hang.x, hang.y);
    auto edge = [&](float c, float wide) {
        const float rim = half.y * wide * std::sqrt(max(0.f, 1 - c * c));
        return min(half.y * (1 - mix(hang.x, hang.y, c * .5f + .5f)) + half.y * .14f * (1 - c * c), rim + .005f);
    };
    vector<vec2> top, low, line;
    for (int i = 0; i <= 8; i++) {
        const float c = -std::cos(i / 8.f * pi<float>()), g = 1.12f;
        top.push_back(middle + vec2(c * half.x * g, half.y * g * std::sqrt(max(0.f, 1 - c * c)) + .01f)),
            low.push_back(middle + vec2(c * half.x * g, edge(c, g)));
    }
    for (int i = 0; i <= 6; i++) line.push_back(middle + vec2((-.93f + i * .31f) * half.x, edge(-.93f + i * .31f, 1)));
    vector<float> thick{.2f, .36f, .42f, .42f, .42f, .42f, .38f, .1f};
    if (right) line.push_back({middle.x + 1.3f * half.x, line.back().y + .1f});
    else line.insert(line.begin(), {middle.x - 1.3f * half.x, line[0].y + .1f}), std::reverse(thick.begin(), thick.end());
    drawn("lid", between(top, low, sag), .3f, "skin", lids, joint, outer);
    drawn("lid edge", shapes::line(line, thick, sag), .34f, "eye", lids, joint, outer);
}

// An open mouth: dark inside, a band of teeth above, the tongue below. Its corners are round.
void Builder::smile(Words& w, int joint, const mat4& outer)
{
    const float wide = w.number("half width", 3), top = w.number("top", -5), sags = w.number("sag", .5f), deep = w.number("depth", 4);
    const float tongue = w.number("tongue", .42f), r = .2f * deep, e = .68f, bottom = top - deep;
    auto        up  = [=](float x) { return top - sags * (1 - x * x) - r * (1 - std::sqrt(max(0.f, 1 - std::pow(abs(x), 7.f)))); };
    auto        low = [=](float x) { return top - r - (deep - r) * std::sqrt(max(0.f, 1 - x * x)); };
    auto        row = [&](float half, auto y) {
        vector<vec2> c;
        for (int i = 0; i <= 8; i++) {
            const float x = -half * std::cos(i / 8.f * pi<float>());
            c.push_back({x * wide, y(x)});
        }
        return c;
    };
    drawn("mouth", between(row(1, up), row(1, low), sag), .1f, "mouth", w.n, joint, outer);
    drawn(
        "tongue",
        between(row(e, [&](float x) { return max(low(x), mix(low(e), bottom + deep * tongue, std::sqrt(max(0.f, 1 - x * x / (e * e))))); }),
                row(e, low), sag),
        .15f, "tongue", w.n, joint, outer);
    if (w.flag("teeth", true))
        drawn("teeth",
              between(row(.9f, up),
                      row(.9f, [&](float x) { return max(low(x), up(x) - deep * .26f * std::pow(max(0.f, 1 - x * x / .81f), .25f)); }),
                      sag),
              .18f, "teeth", w.n, joint, outer);
    drawn("lip", line(row(.93f, up), {.2f, .28f, .3f, .3f, .3f, .3f, .3f, .28f, .2f}, sag), .2f, "mouth", w.n, joint, outer);
}

// ---- Groups, and models that use one another -------------------------------------------------------------------

const Builder::Laid* Builder::surface(const string& name, int joint) const
{
    const Laid* any = nullptr;
    for (auto& s : surfaces)
        if (s.name == name && (!any || any->joint != joint || s.joint == joint)) any = &s;
    return any;
}

Tone Builder::tone(const char* word, const Node& n)
{
    auto rgb = [](unsigned c) { return vec3(c >> 16 & 255, c >> 8 & 255, c & 255) / 255.f; };
    if (n.kind == Node::TEXT && n.text.size() == 7 && n.text[0] == '#') {
        const vec3 c = rgb(unsigned(std::strtoul(n.text.c_str() + 1, nullptr, 16)));
        return {c, shaded(c, "")};
    }
    const vec3* c = n.kind == Node::TEXT ? n.file->search([&](const File& f) {
        auto i = f.colours.find(n.text);
        return i == f.colours.end() ? nullptr : &i->second;
    })
                                         : nullptr;
    if (!c) {
        wrong(word, n, "the name of a colour");
        return {};
    }
    const string* how     = n.file->search([&](const File& f) {
        auto i = f.shades.find(n.text);
        return i == f.shades.end() ? nullptr : &i->second;
    });
    const string  shading = how ? *how : "";
    const auto    known   = std::ranges::find(model.words, n.text, &ColourWord::name);
    const auto    number  = std::uint16_t(known - model.words.begin() + 1);
    if (known == model.words.end()) model.words.push_back({n.text, shading});
    return {*c, shaded(*c, shading), number};
}

const std::set<string> PLACING{"at", "at each", "turn", "turn each", "size", "row", "around", "mirrored"},
    EVERYWHERE{"colour", "glossy", "outline", "lump", "on"};

// The model that a part uses: named by "like", by a shared model's name as its shape word, or by its own name.
Builder::Used Builder::used(const string& name, const Node& n)
{
    if (const Node* like = n.find("like")) {
        const Node* at = n.file->model(like->text);
        if (at) return {whole("", *at), "like"};
        for (size_t from = 0, to; from <= like->text.size(); from = to + 3) {    // "zefa's fist" is the part "fist" of the model "zefa"
            to                = min(like->text.find("'s ", from), like->text.size());
            const string word = like->text.substr(from, to - from);
            at                = from ? partOf(*at, word) : n.file->model(word) ? whole("", *n.file->model(word)) : nullptr;
            if (!at) break;
        }
        if (!at) wrong("like", *like, "the name of a model");
        return {at, "like"};
    }
    if (hasShape(n)) return {};
    for (size_t i = 0; i < n.keys.size(); i++)
        if (n.items[i].kind == Node::TEXT ||
            (n.items[i].kind == Node::LIST && !n.items[i].items.empty() && n.items[i].items[0].kind == Node::TEXT))
            if (const Node* shared = n.file->sharedModel(n.keys[i].word)) return {whole("", *shared), n.keys[i].word};
    if (const Node* shared = name.empty() || n.find("placed") ? nullptr : n.file->sharedModel(name)) {
        const Node* base = whole("", *shared);    // unless it has only parts that are none of that model's
        for (size_t i = 0; i < n.keys.size(); i++)
            if (n.items[i].kind == Node::TEXT || PLACING.count(n.keys[i].word) || partOf(*base, plain(n.keys[i].word))) return {base, ""};
    }
    return {};
}

// A model or part in which the model that it uses is written out: so others can change and take any part of it.
const Node* Builder::whole(const string& name, const Node& n)
{
    auto& known = n.file->whole;
    if (const auto found = known.find(&n); found != known.end()) return found->second ? found->second.get() : &n;
    known[&n] = nullptr;    // also for what uses itself
    Node made;
    if (n.kind == Node::LIST) made = n, made.kind = Node::TABLE, made.keys = {{name, n.line}}, made.items = {n};
    else if (const Used u = used(name, n); u.base) made = changed(*u.base, n, u.word);
    else return &n;
    return (known[&n] = std::make_unique<Node>(made)).get();
}

// A part of a model, or of its groups.
const Node* Builder::partOf(const Node& model, const string& name, int deep)
{
    for (size_t i = 0; i < model.keys.size(); i++)
        if (plain(model.keys[i].word) == name && model.items[i].kind != Node::TEXT) return whole(name, model.items[i]);
    for (size_t i = 0; i < model.keys.size() && deep < 5; i++)
        if (model.items[i].kind == Node::TABLE && model.keys[i].word != "placed")
            if (const Node* group = whole(plain(model.keys[i].word), model.items[i]); !hasShape(*group))
                if (const Node* found = partOf(*group, name, deep + 1)) return found;
    return nullptr;
}

void set(Node& n, const Node::Key& key, const Node& value)
{
    for (size_t i = 0; i < n.keys.size(); i++)
        if (plain(n.keys[i].word) == plain(key.word)) {
            n.items[i] = value;
            return;
        }
    n.keys.push_back(key), n.items.push_back(value);
}

// Words that belong to a whole group reach all its parts.
void give(Node& n, const Node::Key& key, const Node& value)
{
    if (n.kind == Node::TABLE && hasShape(n)) set(n, key, value);
    else
        for (size_t i = 0; i < n.items.size(); i++)
            if (n.keys.empty() || n.keys[i].word != "placed") give(n.items[i], key, value);
}

// A group keeps its own place until it gets another; its size stays also then.
void replace(Node& group, const Node& by)
{
    const bool  moved   = by.find("at") || by.find("at each") || by.find("turn") || by.find("turn each");
    const Node* own     = group.find("placed");
    const bool  several = own && own->kind == Node::LIST && !own->items.empty();
    Node        placed  = !own ? by : several && moved ? own->items[0] : *own;
    auto        change  = [&](Node& p) {
        for (size_t i = p.keys.size(); i-- > 0 && moved;)
            if (p.keys[i].word != "size" && p.keys[i].word != "mirrored")
                p.keys.erase(p.keys.begin() + long(i)), p.items.erase(p.items.begin() + long(i));
        for (size_t i = 0; i < by.keys.size(); i++) set(p, by.keys[i], by.items[i]);
    };
    if (several && !moved)
        for (Node& p : placed.items) change(p);
    else change(placed);
    set(group, {"placed", by.line}, placed);
}

// A copy of "base" in which some words are others, are new or, with "no", are left out.
Node Builder::changed(const Node& base, const Node& by, const string& word)
{
    Node r = base, place = by;
    place.keys.clear(), place.items.clear();
    const bool single = hasShape(base);
    for (size_t i = 0; i < by.keys.size(); i++) {
        Node::Key   key   = by.keys[i];
        const Node& value = by.items[i];
        if (key.word == "like") continue;
        if (!word.empty() && key.word == word) key.word = "size";
        if (!single && PLACING.count(key.word)) {
            set(place, key, value);
            continue;
        }
        if (!single && key.word == "placed" && value.kind == Node::TABLE) {
            for (size_t k = 0; k < value.keys.size(); k++) set(place, value.keys[k], value.items[k]);
            continue;
        }
        size_t at = 0;
        while (at < r.keys.size() && plain(r.keys[at].word) != plain(key.word)) at++;
        if (single) set(r, key, value);
        else if (EVERYWHERE.count(key.word)) give(r, key, value);
        else if (at < r.keys.size()) {
            if (value.text == "no") r.keys.erase(r.keys.begin() + long(at)), r.items.erase(r.items.begin() + long(at));
            else if (key.word == "placed" || (value.kind == Node::TEXT && r.items[at].kind == Node::TEXT)) r.items[at] = value;
            else if (value.kind == Node::TEXT) give(r.items[at], {"colour", key.line}, value);
            else if (r.items[at].kind == Node::LIST)
                for (Node& each : r.items[at].items) each = changed(each, value);
            else r.items[at] = changed(r.items[at], value);
        } else if (value.kind != Node::TEXT) r.keys.push_back(key), r.items.push_back(value);
        else {
            string parts;
            for (auto& k : base.keys) parts += (parts.empty() ? "" : ", ") + plain(k.word);
            mistake(key.line, by.file, "\"" + key.word + "\" is no part of what it uses, which has " + parts);
        }
    }
    if (!place.keys.empty()) replace(r, place);
    return r;
}

void Builder::use(const string& name, const Used& used, const Node& by, int joint, bool flip, bool shown, bool own)
{
    const Node& base = *used.base;
    if (std::find(inUse.begin(), inUse.end(), &base) != inUse.end()) return mistake(by.line, by.file, "uses itself");
    inUse.push_back(&base);
    Node        made = changed(base, by, used.word);
    const Node* only = made.items.empty() ? nullptr : &made.items[0];
    if (hasShape(base)) member(name, made, joint, flip, shown, own);
    else if (base.items.size() == 1 && only->kind == Node::TABLE && hasShape(*only) && !only->find("like") && !own &&
             made.keys[0].word == plain(made.keys[0].word) &&
             made.items.size() == 1 + (made.find("placed") != nullptr)) {    // a single shape needs no group
        bool mirrored = false;
        for (const Place& p : placesOf(made, mirrored))
            part(name, *only, joint, (flip ? MIRROR : mat4(1)) * p.matrix() * (mirrored ? MIRROR : mat4(1)));
    } else group(name, made, joint, flip, shown);
    inUse.pop_back();
}

void Builder::member(const string& key, const Node& n, int joint, bool flip, bool shown, bool own)
{
    if (n.kind == Node::LIST) {
        for (auto& i : n.items) member(key, i, joint, flip, shown, own);
        return;
    }
    const string before = where, name = plain(key);
    where += (where.empty() ? "" : "/") + name;
    if (n.kind == Node::TEXT) wrong(key, n, "a part or a group");
    else
        for (int copy = 0; copy < (name == key ? 1 : 2); copy++) {    // "(both)": once more, mirrored
            const bool   turned = flip != (copy == 1);
            const string called = copy ? name + " mirrored" : name;
            if (const Used u = used(name, n); u.base) use(called, u, n, joint, turned, shown, own);
            else if (n.find("like")) continue;    // already told
            else if (!isPart(n)) group(called, n, joint, turned, shown);
            else if (!own) part(called, n, joint, turned ? MIRROR : mat4(1));
            else {    // one of several that are shown in turn
                Node alone = n;
                alone.keys = {{called, n.line}}, alone.items = {n};
                group(called, alone, joint, turned, shown);
            }
        }
    where = before;
}

vector<Place> Builder::placesOf(const Node& group, bool& mirrored)
{
    vector<Place> all;
    auto          one = [&](const Node& p) {
        Words w(*this, p);
        for (auto& q : places(w)) all.push_back(q);
        mirrored = w.flag("mirrored");
    };
    if (const Node* placed = group.find("placed")) {
        if (placed->kind == Node::LIST)
            for (auto& p : placed->items) one(p);
        else one(*placed);
    }
    if (all.empty()) all.push_back({});
    return all;
}

void Builder::group(const string& name, const Node& n, int parent, bool flip, bool shown)
{
    bool                mirrored = false;
    const vector<Place> all      = placesOf(n, mirrored);
    if (const Node* in = n.find("in")) {
        const auto j = std::find_if(model.joints.begin(), model.joints.end(), [&](const Joint& j) { return j.name == in->text; });
        if (j == model.joints.end()) wrong("in", *in, "the name of a group that stands before it");
        else parent = int(j - model.joints.begin());
    }
    if (n.items.empty()) mistake(n.line, n.file, "wants at least one part");
    const Node* oneOf = n.find("one of");
    if (oneOf && !n.find(oneOf->text)) wrong("one of", *oneOf, "the name of the part that is shown first");
    const Node* outside = family;
    for (Place p : all) {
        if (flip) p.at.x = -p.at.x, p.turn.y = -p.turn.y, p.turn.z = -p.turn.z;
        const int joint = int(model.joints.size());
        model.joints.push_back(
            {unique(name, jointNames), parent, p, shown, (parent < 0 ? mat4(1) : model.joints[parent].rest) * p.matrix()});
        for (size_t i = 0; i < n.keys.size(); i++) {
            const string& key = n.keys[i].word;
            if (key == "placed" || key == "one of" || key == "in") continue;
            family = &n;
            member(key, n.items[i], joint, flip != mirrored, !oneOf || key == oneOf->text, oneOf);
        }
    }
    family = outside;
}

}    // namespace

// ---- The door to all this --------------------------------------------------------------------------------------

mat4 Place::matrix() const
{
    mat4 m = translate(mat4(1), at);
    for (int axis : {1, 0, 2}) {
        vec3 about(0);
        about[axis] = 1;
        if (turn[axis] != 0) m = rotate(m, radians(turn[axis]), about);
    }
    return scale(m, size);
}

Models::Models()
{
    open = [](const string& path, string& text) {
        std::ifstream      in(path, std::ios::binary);
        std::ostringstream all;
        all << in.rdbuf(), text = all.str();
        return bool(in);
    };
}
Models::Models(Models&&) = default;
Models::~Models()        = default;

bool Models::read(const string& path)
{
    auto& file = files[path];
    if (file) return file->top.kind == Node::TABLE && !file->readingUses;
    file    = std::make_unique<File>();
    File& f = *file;
    f.path  = path;
    string text;
    if (!open(path, text)) {
        mistakes.push_back(path + ": there is no such file");
        return false;
    }
    Parser(f, text, mistakes);
    auto wrong = [&](const Node& n, const string& what) {
        mistakes.push_back(path + ":" + std::to_string(n.line) + ": " + what + ", found " + n.found());
    };
    if (f.top.kind != Node::TABLE) {
        if (f.top.file) wrong(f.top, "wants models with names");
        return false;
    }
    if (const Node* colours = f.top.find("colours"))
        for (size_t i = 0; i < colours->keys.size(); i++) {
            const Node&         c   = colours->items[i];
            char*               end = nullptr;
            const unsigned long rgb = c.text.size() == 7 && c.text[0] == '#' ? std::strtoul(c.text.c_str() + 1, &end, 16) : 0;
            if (!end || *end) wrong(c, "colours/" + colours->keys[i].word + " wants a colour such as '#FFCC33'");
            f.colours[colours->keys[i].word] = vec3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255.f;
        }
    if (const Node* shades = f.top.find("shades"))
        for (size_t i = 0; i < shades->keys.size(); i++) {
            const string& how = shades->keys[i].word;
            if (how != "warm" && how != "rose" && how != "violet")
                mistakes.push_back(path + ":" + std::to_string(shades->keys[i].line) + ": shades wants warm, rose or violet, found \"" +
                                   how + "\"");
            for (auto& name : shades->items[i].items) f.shades[name.text] = how;
            if (shades->items[i].text == "the rest")
                for (auto& c : f.colours) f.shades.try_emplace(c.first, how);
        }
    f.readingUses = true;
    if (const Node* uses = f.top.find("uses"))
        for (auto& other : uses->items) {
            const size_t slash = path.rfind('/');
            const string there = (slash == string::npos ? "" : path.substr(0, slash + 1)) + other.text;
            if (read(there)) f.uses.push_back(files[there].get());
            else
                wrong(other, files[there]->readingUses ? "uses wants a file that does not use this one"
                                                       : "uses wants a file of models that can be read");
        }
    f.readingUses = false;
    return true;
}

vector<string> Models::names(const string& path) const
{
    vector<string> all;
    const auto     f = files.find(path);
    if (f == files.end()) return all;
    for (auto& k : f->second->top.keys)
        if (File::isModel(k.word)) all.push_back(k.word);
    if (const Node* shared = f->second->top.find("shared"))
        for (auto& k : shared->keys) all.push_back(k.word);
    return all;
}

Model Models::build(const string& path, const string& name, float pixels)
{
    Model m;
    m.name        = name;
    const Node* n = read(path) ? files[path]->model(name) : nullptr;
    if (!n) {
        mistakes.push_back(path + ": there is no model \"" + name + "\"");
        return m;
    }
    Builder(m, .5f / max(pixels, .1f), mistakes).build(name, *n);
    return m;
}

}    // namespace shapes
