#include "engine/shapes/Builder.hpp"
#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>
#include <span>
#include <utility>

using glm::mat3, glm::mat4, glm::vec3, glm::vec4;

namespace shapes {

static constexpr int MOST_COPIES = 200;

// All else in a group is a part of it, also one that is named "cut".
static bool isGroupWord(const Yaml& item)
{
    if (item.key == "cut" || item.key == "cut apart") return item.what == Yaml::LIST && !item.isTables();
    return item.key == "placed" || item.key == "one of" || item.key == "in" || item.key == "one piece";
}

static mat4 mirrorIf(bool isMirrored) { return isMirrored ? glm::scale(mat4(1), vec3(-1, 1, 1)) : mat4(1); }

mat4 Place::matrix() const
{
    mat4 all = glm::translate(mat4(1), at);
    for (const int axis : {1, 0, 2}) {
        vec3 about(0);
        about[axis] = 1;
        if (turn[axis] != 0) all = glm::rotate(all, glm::radians(turn[axis]), about);
    }
    return glm::scale(all, size);
}

Work buildModel(const Yaml& words, float pixels, Model& made)
{
    Builder builder(0.5f / std::max(pixels, 0.1f));
    co_await builder.build(words, made);
}

Model buildModel(const Yaml& words, float pixels)
{
    Model made;
    buildModel(words, pixels, made).finish();
    return made;
}

Work Builder::build(const Yaml& words, Model& made)
{
    const std::string& name = words.key;
    m_teller.where          = name;
    m_model.joints.push_back({unique(name, m_jointNames)});

    const Likeness::Used used  = m_likeness.used("", words);
    const Yaml           based = used.model ? m_likeness.changed(*used.model, words, used.word) : Yaml();
    const Yaml&          whole = used.model ? based : words;
    if (whole.what != Yaml::MAP || isPart(whole)) {
        m_teller.where.clear();
        co_await member(name, whole, {0});
    } else if (std::ranges::any_of(whole.items, [](const Yaml& item) { return item.key != "one of" && isGroupWord(item); })) {
        co_await group(name, whole, {0});
    } else {
        co_await members(whole, 0, false);
    }
    hollowHeaps();
    made = std::move(m_model);
}

std::string Builder::unique(const std::string& name, std::set<std::string>& taken)
{
    std::string free = name;
    for (int number = 2; !taken.insert(free).second; ++number) free = name + ' ' + std::to_string(number);
    return free;
}

Work Builder::group(const std::string& name, const Yaml& words, Setting setting)
{
    if (const Yaml* const in = words.find("in")) {
        const auto found = std::ranges::find(m_model.joints, in->text, &Joint::name);
        if (found == m_model.joints.end()) m_teller.wrong("in", *in, "the name of a group that stands before it");
        else setting.joint = int(found - m_model.joints.begin());
    }
    bool                     mirrorsItself = false;
    const std::vector<Place> all           = placesOf(words, mirrorsItself);
    const auto               planes        = [&](std::string_view word) {
        const Yaml* const item = words.find(word);
        return item && isGroupWord(*item) ? cuts(words, word) : std::vector<vec4>();
    };
    const std::vector<vec4> off = planes("cut"), apart = planes("cut apart");
    const Yaml* const       onePiece = words.find("one piece");
    for (Place place : all) {
        if (setting.isMirrored) {
            place.at *= vec3(-1, 1, 1);
            place.turn *= vec3(1, -1, -1);
        }
        const bool   isMirrored = setting.isMirrored != mirrorsItself;
        const vec4   side(isMirrored ? -1 : 1, 1, 1, 1);
        const mat4   rest    = m_model.joints[setting.joint].rest * place.matrix();
        const size_t outside = m_knives.size();
        for (size_t piece = 0; piece <= apart.size(); ++piece) {
            const int joint = int(m_model.joints.size());
            m_model.joints.push_back({unique(name, m_jointNames), setting.joint, place, setting.shown, rest});
            for (const vec4 plane : off) m_knives.push_back({joint, plane * side});
            if (piece > 0) m_knives.push_back({joint, apart[piece - 1] * -side});
            if (piece < apart.size()) m_knives.push_back({joint, apart[piece] * side});
            const size_t firstPart = m_model.parts.size();
            if (m_knives.size() > outside) m_firstOfPiece = firstPart;
            co_await members(words, joint, isMirrored);
            if (onePiece && onePiece->text == "yes") join(joint, firstPart);
            if (!apart.empty()) centre(joint, firstPart);
            m_knives.resize(outside);
        }
    }
}

// Gives a group all that its inner groups show: each thing that is drawn costs as much as a hundred triangles.
void Builder::join(int number, size_t firstPart)
{
    const auto isIn = [&](int joint) {    // and shown
        while (joint > number && m_model.joints[joint].shown) joint = m_model.joints[joint].parent;
        return joint == number;
    };
    const mat4 home = glm::inverse(m_model.joints[number].rest);
    for (HeapBall& ball : m_heapBalls)
        if (isIn(ball.joint)) {
            ball.toUnitBall = ball.toUnitBall * glm::inverse(home * m_model.joints[ball.joint].rest);
            ball.joint      = number;
        }
    for (Part& part : std::span(m_model.parts).subspan(firstPart)) {
        if (!isIn(part.joint)) continue;
        const mat4 hither     = home * m_model.joints[part.joint].rest;
        const mat3 forNormals = glm::transpose(glm::inverse(mat3(hither)));
        for (Vertex& vertex : part.vertices) {
            vertex.position = vec3(hither * vec4(vertex.position, 1));
            vertex.normal   = glm::normalize(forNormals * vertex.normal);
        }
        part.joint = number;
    }
}

// Lets a piece stand in its own middle, so that it turns and falls like one. Nothing moves by that.
void Builder::centre(int number, size_t firstPart)
{
    Joint& joint = m_model.joints[number];
    vec3   low(1e9f), high(-1e9f);
    for (size_t i = firstPart; i < m_model.parts.size(); ++i) {
        const mat4 hither = glm::inverse(joint.rest) * m_model.joints[m_model.parts[i].joint].rest;
        for (const Vertex& vertex : m_model.parts[i].vertices) {
            const vec3 at = vec3(hither * vec4(vertex.position, 1));
            low           = glm::min(low, at);
            high          = glm::max(high, at);
        }
    }
    if (low.x > high.x) return;

    const vec3 middle = (low + high) / 2.f;
    for (size_t i = firstPart; i < m_model.parts.size(); ++i)
        if (m_model.parts[i].joint == number)
            for (Vertex& vertex : m_model.parts[i].vertices) vertex.position -= middle;
    for (Joint& inner : m_model.joints)
        if (inner.parent == number) inner.place.at -= middle;
    std::erase_if(m_grounds, [number](const Ground& ground) { return ground.joint == number; });

    joint.place.at = vec3(joint.place.matrix() * vec4(middle, 1));
    joint.rest     = m_model.joints[joint.parent].rest * joint.place.matrix();
}

Work Builder::members(const Yaml& words, int joint, bool isMirrored)
{
    const Yaml* const oneOf = words.find("one of");
    if (words.items.empty()) m_teller.mistake(words, "wants at least one part");
    if (oneOf && !words.find(oneOf->text)) m_teller.wrong("one of", *oneOf, "the name of the part that is shown first");

    const Yaml* const outside = std::exchange(m_group, &words);
    for (const Yaml& item : words.items)
        if (!isGroupWord(item)) {
            const Setting setting{joint, isMirrored, !oneOf || item.key == oneOf->text, oneOf != nullptr};
            co_await member(item.key, item, setting);
        }
    m_group = outside;
}

Work Builder::member(const std::string& key, const Yaml& words, Setting setting)
{
    if (words.what == Yaml::LIST) {
        for (const Yaml& item : words.items) co_await member(key, item, setting);
        co_return;
    }
    const std::string name(plainName(key)), before = m_teller.where;
    m_teller.where += (before.empty() ? "" : "/") + name;

    if (words.what != Yaml::MAP) m_teller.wrong(key, words, "a part or a group");
    else co_await side(name, name, words, setting);
    if (words.what == Yaml::MAP && name != key) {    // "(both)"
        const std::string called = name + " mirrored";
        setting.isMirrored       = !setting.isMirrored;
        co_await side(name, called, words, setting);
    }
    m_teller.where = before;
}

// A member, or its mirrored twin.
Work Builder::side(const std::string& name, const std::string& called, const Yaml& words, Setting setting)
{
    const Likeness::Used used = m_likeness.used(name, words);
    if (used.model) {
        co_await use(called, used, words, setting);
    } else if (words.find("like")) {
        co_return;    // it has been told
    } else if (!isPart(words)) {
        co_await group(called, words, setting);
    } else if (setting.isAlone) {
        const Yaml alone = words.table({Yaml(words).under(called)});
        co_await group(called, alone, setting);
    } else {
        const mat4 outer = mirrorIf(setting.isMirrored);
        co_await part(called, words, setting.joint, outer);
    }
}

// A model of one shape needs no group, nor does one that has that shape several times.
static bool isOneShape(const Yaml& base, const Yaml& made)
{
    if (base.items.size() != 1 || made.items.size() != (made.find("placed") ? 2u : 1u)) return false;
    const Yaml& only = made.items[0];
    return only.key == plainName(only.key) && std::ranges::all_of(only.oneOrMore(), [](const Yaml& shape) {
               return shape.what == Yaml::MAP && hasShape(shape) && !shape.find("like");
           });
}

Work Builder::use(const std::string& name, const Likeness::Used& used, const Yaml& words, Setting setting)
{
    if (std::ranges::count(m_inUse, used.model)) {
        m_teller.mistake(words, "uses itself");
        co_return;
    }
    m_inUse.push_back(used.model);
    const Yaml made = m_likeness.changed(*used.model, words, used.word);
    if (hasShape(*used.model)) {
        co_await member(name, made, setting);
    } else if (!setting.isAlone && isOneShape(*used.model, made)) {
        bool                     mirrorsItself = false;
        const std::vector<Place> all           = placesOf(made, mirrorsItself);
        for (const Place& place : all) {
            const mat4 outer = mirrorIf(setting.isMirrored) * place.matrix() * mirrorIf(mirrorsItself);
            for (const Yaml& shape : made.items[0].oneOrMore()) co_await part(name, shape, setting.joint, outer);
        }
    } else {
        co_await group(name, made, setting);
    }
    m_inUse.pop_back();
}

std::vector<Place> Builder::placesOf(const Yaml& group, bool& isMirrored)
{
    std::vector<Place> all;
    if (const Yaml* const placed = group.find("placed"))
        for (const Yaml& one : placed->oneOrMore()) {
            Words words(m_teller, one);
            for (const Place& place : places(words)) all.push_back(place);
            isMirrored = words.flag("mirrored");
        }
    if (all.empty()) all.emplace_back();
    return all;
}

// Adds copies of all places so far; `move` is told which copy it moves, from 1 on.
static void repeat(std::vector<Place>& all, int count, auto move)
{
    const std::vector<Place> first = all;
    for (int copy = 1; copy < std::min(count, MOST_COPIES); ++copy)
        for (Place place : first) {
            move(place, float(copy));
            all.push_back(place);
        }
}

std::vector<Place> Builder::places(Words& words)
{
    Place one{words.point<3>("at"), words.point<3>("turn")};
    if (const Yaml* const size = words.word("size")) {
        const vec3 sizes = m_teller.sizes("size", *size);
        if (sizes.x * sizes.y * sizes.z == 0) m_teller.wrong("size", *size, "no 0");
        else one.size = sizes;
    }

    const auto ats = words.points<3>("at each", 1), turns = words.points<3>("turn each", 1);
    if (!ats.empty() && !turns.empty() && ats.size() != turns.size())
        m_teller.wrong("turn each", *words.word("turn each"), std::to_string(ats.size()) + " turns, one for each place");
    std::vector<Place> all(std::max({ats.size(), turns.size(), size_t(1)}), one);
    for (size_t i = 0; i < ats.size(); ++i) all[i].at = ats[i];
    for (size_t i = 0; i < turns.size(); ++i) all[i].turn = turns[i];

    if (const Yaml* const row = words.word("row"); row && (row->what != Yaml::LIST || row->items.size() != 2)) {
        m_teller.wrong("row", *row, "a count and a step, as in [5, [2, 0, 0]]");
    } else if (row) {
        const vec3 step = m_teller.point<3>("row", row->items[1]);
        repeat(all, int(m_teller.number("row", row->items[0], 1)), [&](Place& place, float copy) { place.at += step * copy; });
    }
    const int around = int(words.number("around", 0));
    repeat(all, around, [&](Place& place, float copy) {
        const float degrees = 360.f * copy / float(around);
        place.at            = vec3(glm::rotate(mat4(1), glm::radians(degrees), vec3(0, 1, 0)) * vec4(place.at, 1));
        place.turn.y += degrees;
    });
    return all;
}

}
