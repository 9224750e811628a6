// People's clips: poses at moments, as the head of people.clips.yaml explains them. They become states that move a Figure.
#include "engine/content/Files.hpp"
#include "engine/content/Reader.hpp"
#include "engine/movement/Machine.hpp"
#include "game/kitchen/people/Figure.hpp"
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <map>
#include <span>

static constexpr float LONGEST_FADE = 0.2f;        // whatever a person did before
static constexpr float BLINK        = 1 / 30.f;    // half, shut, shut, half

// Late: seconds by which a limb trails behind, so that parts never arrive together.
static const struct Word {
    std::string_view name, both;    // "left hand", "hands"
    Limb             limb;
    int              numbers;
    float            late;
} WORDS[] = {
    {"place", "", PLACE, 3, 0},
    {"spin", "", SPIN, 1, 0},
    {"hips", "", HIPS, 3, 0},
    {"sway", "", SWAY, 3, 0},
    {"tall", "", TALL, 1, 0},
    {"chest", "", CHEST, 3, 0.02f},
    {"neck", "", NECK, 3, -0.02f},
    {"head", "", HEAD, 3, -0.04f},
    {"head tall", "", HEAD_TALL, 1, -0.02f},
    {"eyes", "", LOOK, 2, -0.12f},
    {"cap", "", CAP, 3, 0.03f},
    {"moustache", "", MOUSTACHE, 2, 0.03f},
    {"breath", "", BREATH, 1, 0},
    {"tremble", "", TREMBLE, 1, 0},
    {"shoulder", "shoulders", SHOULDER, 1, 0},
    {"hand", "hands", HAND, 3, 0.03f},
    {"palm", "palms", PALM, 3, 0.05f},
    {"elbow", "elbows", ELBOW, 1, 0.03f},
    {"at head", "at head", AT_HEAD, 1, 0.03f},
    {"at place", "at place", AT_PLACE, 1, 0.03f},
    {"foot", "feet", FOOT, 3, 0},
    {"toes", "toes", TOES, 3, 0},
    {"fingers", "fingers", FINGERS, 0, 0},
};

namespace {
struct Change {    // what a pose or a moment names, and how it is reached
    std::map<int, vec3> limbs;
    Pace                pace = Pace::soft;
};

class ClipReader {
public:
    ClipReader(Machine::Layer& layer, Machine::State& state, const Yaml& person, const Yaml& clips, Reader& reader)
        : m_layer(layer), m_state(state), m_person(person), m_clips(clips), m_reader(reader)
    {}
    void body(const Yaml& clip);
    void face(const Yaml& clip, Limb limb);

private:
    void        length(const Yaml& clip);
    const Yaml* find(const Yaml& clip, std::string_view word, int depth = 0) const;
    const Yaml* pose(std::string_view name) const;
    Change      change(const Yaml* node);
    void        read(Change& change, const Yaml& node, int depth = 0);
    void        limb(Change& change, const Yaml& item);
    void        travel(int limb, const std::vector<Moment>& moments, float late = 0);
    void        shapes(Limb limb, const Yaml& names, const Yaml* blinks);

    Machine::Layer& m_layer;
    Machine::State& m_state;
    const Yaml&     m_person;
    const Yaml&     m_clips;
    Reader&         m_reader;
};
}

static float second(const Yaml& moment) { return std::strtof(moment.key.c_str(), nullptr); }

static constexpr int DEEPEST = 10;    // what is like itself would go on for ever

// Of the clip itself, or of the one that it is like.
const Yaml* ClipReader::find(const Yaml& clip, std::string_view word, int depth) const
{
    const Yaml* const found = clip.find(word);
    const Yaml* const like  = found || depth > DEEPEST ? nullptr : clip.find("like");
    const Yaml* const other = like ? m_clips.find(like->text) : nullptr;
    return other ? find(*other, word, depth + 1) : found;
}

const Yaml* ClipReader::pose(std::string_view name) const
{
    const Yaml* const poses = m_person.find("poses");
    return poses ? poses->find(name) : nullptr;
}

void ClipReader::length(const Yaml& clip)
{
    if (const Yaml* const length = find(clip, "length")) m_reader.set(&m_state.length, {"length", 0, &kindOf<float>()}, *length);
    if (const Yaml* const loop = find(clip, "loop")) m_reader.set(&m_state.loop, {"loop", 0, &kindOf<bool>()}, *loop);
}

// ---- Bodies

void ClipReader::body(const Yaml& clip)
{
    length(clip);
    const Yaml* const moments = find(clip, "moments");
    const Change      keep    = change(find(clip, "keep"));
    Change            start   = change(pose("stand"));
    if (moments && moments->find("0")) read(start, *moments->find("0"));
    for (const auto& [limb, value] : keep.limbs) start.limbs[limb] = value;

    std::vector<Moment> ways[LIMBS];
    float               before = 0;    // what a moment names travels there from the moment before
    const auto          goesTo = [&](int limb, float second, vec3 value, Pace pace) {
        auto& way = ways[limb];
        if (way.empty()) way.push_back({0, vec4(start.limbs[limb], 0)});
        if (way.back().second < before) way.push_back({before, way.back().value});
        if (way.back().second < second) way.push_back({second, vec4(value, 0), pace});
    };
    for (const Yaml& moment : moments ? std::span(moments->items) : std::span<const Yaml>()) {
        if (second(moment) <= 0) continue;
        const Change next = change(&moment);
        for (const auto& [limb, value] : next.limbs) {
            const bool jumps = next.limbs.contains(PLACE) && limb != PLACE;    // then the ease is that of the flight
            if (!keep.limbs.contains(limb))
                goesTo(limb, second(moment), value, limb >= FINGERS ? Pace::stay : jumps ? Pace::soft : next.pace);
        }
        before = second(moment);
    }
    for (int limb = 0; limb < LIMBS; ++limb) {
        if (ways[limb].empty()) ways[limb].push_back({0, vec4(start.limbs[limb], 0)});
        else if (m_state.loop) goesTo(limb, m_state.length, start.limbs[limb], limb >= FINGERS ? Pace::stay : Pace::soft);
        const auto word =
            std::ranges::find_if(WORDS, [&](const Word& word) { return word.limb == limb || (limb > SHOULDER && word.limb == limb - 1); });
        if (word != std::end(WORDS)) travel(limb, ways[limb], word->late);
    }
}

Change ClipReader::change(const Yaml* node)
{
    Change change;
    if (node) read(change, *node);
    return change;
}

void ClipReader::read(Change& change, const Yaml& node, int depth)
{
    for (const Yaml& item : node.items)
        if (item.key == "ease") m_reader.set(&change.pace, {"ease", 0, &kindOf<Pace>()}, item);
        else if (item.key != "like") limb(change, item);
        else
            for (const Yaml& name : item.what == Yaml::LIST ? std::span(item.items) : std::span(&item, 1))
                if (const Yaml* const like = depth > DEEPEST ? nullptr : pose(name.text)) read(change, *like, depth + 1);
                else tell(name, m_reader.where(), "there is no pose \"" + name.text + '"');
}

void ClipReader::limb(Change& change, const Yaml& item)
{
    const std::string_view key  = item.key;
    const bool             left = key.starts_with("left "), right = key.starts_with("right ");
    const auto             word = std::ranges::find_if(WORDS, [&](const Word& word) {
        return left || right           ? word.limb >= SHOULDER && word.name == key.substr(left ? 5 : 6)
                           : word.limb >= SHOULDER ? word.both == key
                                                   : word.name == key;
    });
    if (word == std::end(WORDS)) return tell(item, m_reader.where(), "nobody has \"" + item.key + '"');

    static const Kind* const kinds[] = {nullptr, &kindOf<float>(), &kindOf<vec2>(), &kindOf<vec3>()};
    vec3                     value(0);
    if (word->numbers) m_reader.set(&value, {item.key, 0, kinds[word->numbers]}, item);
    else value.x = float(shapeNumber(item.text));
    if (word->limb == HAND) value = aroundBody(value);
    if (!right) change.limbs[word->limb] = value;
    if (right || (!left && word->limb >= SHOULDER)) change.limbs[word->limb + 1] = value;
}

void ClipReader::travel(int limb, const std::vector<Moment>& moments, float late)
{
    static const size_t stance = std::ranges::find(classOf<Figure>().fields, "stance", &Field::name)->at;
    static const Kind   shape  = [] {
        Kind kind  = kindOf<vec3>();
        kind.jumps = true;
        return kind;
    }();
    const bool isShape = limb >= FINGERS || (limb >= EYES && limb <= SOOT);
    Curve&     curve   = m_layer.curve(
              m_state, {"", &classOf<Figure>(), std::to_string(limb), stance + limb * sizeof(vec3), isShape ? &shape : &kindOf<vec3>(), "clips"});
    curve      = {};
    curve.late = late;
    for (const Moment& moment : moments) curve.add(moment);
}

// ---- Faces

void ClipReader::face(const Yaml& clip, Limb limb)
{
    length(clip);
    const Yaml* const names = find(clip, "shapes");
    const Yaml* const brows = find(clip, "brows");
    if (!names) return tell(clip, m_reader.where(), '"' + clip.key + "\" wants shapes");
    shapes(limb, *names, find(clip, "blinks"));
    if (limb == EYES) shapes(BROWS, brows ? *brows : *names, nullptr);
    if (const Yaml* const nod = find(clip, "nod")) {
        std::vector<Moment> moments;
        for (const Yaml& moment : nod->items) moments.push_back({second(moment), vec4(std::strtof(moment.text.c_str(), nullptr))});
        travel(NOD, moments);
    }
}

void ClipReader::shapes(Limb limb, const Yaml& names, const Yaml* blinks)
{
    const auto number = [&](const Yaml& name) {
        return limb == SOOT ? std::strtof(name.text.c_str(), nullptr) : float(shapeNumber(name.text));
    };
    std::map<float, float> steps;
    if (names.what == Yaml::MAP)
        for (const Yaml& name : names.items) steps[second(name)] = number(name);
    else steps[0] = number(names);
    steps.try_emplace(0, steps.empty() ? 0 : steps.begin()->second);
    if (blinks)
        for (const Yaml& blink : blinks->items) {
            const float at = std::max(0.f, std::strtof(blink.text.c_str(), nullptr)), after = std::prev(steps.upper_bound(at))->second;
            steps[at]             = float(shapeNumber("half"));
            steps[at + BLINK]     = float(shapeNumber("shut"));
            steps[at + 3 * BLINK] = float(shapeNumber("half"));
            steps[at + 4 * BLINK] = after;
        }
    std::vector<Moment> moments;
    for (const auto& [at, shape] : steps) moments.push_back({at, vec4(shape, 0, 0, 0), Pace::stay});
    travel(limb, moments);
}

// `source`: [file, who, what], what being clips, eyes, mouths or faces.
static void read(Machine::Layer& layer, Machine::State& state, const Yaml& source, const Yaml& name, Reader& reader)
{
    const Yaml* const person = source.items.size() == 3 ? fileAt(source.items[0].text).find(source.items[1].text) : nullptr;
    const Yaml* const clips  = person ? person->find(source.items[2].text) : nullptr;
    const Yaml* const clip   = clips ? clips->find(name.text) : nullptr;
    if (!clip) return tell(name, reader.where(), "there is no clip \"" + name.text + '"');
    layer.longestFade = LONGEST_FADE;
    ClipReader made(layer, state, *person, *clips, reader);
    if (clips->key == "clips") made.body(*clip);
    else made.face(*clip, clips->key == "eyes" ? EYES : clips->key == "mouths" ? MOUTH : SOOT);
}

[[maybe_unused]] static const bool isSet = (readClip = read, true);
