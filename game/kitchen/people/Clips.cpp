// Reads people's clips, as the head of content/motion/clips.yaml explains them. Each becomes a state that moves a Figure's stance.
#include "engine/content/Files.hpp"
#include "engine/content/Reader.hpp"
#include "engine/movement/Machine.hpp"
#include "game/kitchen/people/Figure.hpp"
#include <algorithm>
#include <cstdlib>
#include <map>
#include <span>

namespace {

constexpr float LONGEST_FADE = 0.2f;        // seconds, whatever a person did before
constexpr float BLINK_STEP   = 1 / 30.f;    // half, shut, shut, half
constexpr int   DEEPEST      = 10;          // what is like itself would go on for ever

// One row of the vocabulary. Keys of poses and moments are looked up here, and readBody makes its
// curves from the same rows, so a limb without a row gets no curve from a body clip; the parts of
// the face come from readFace instead.
struct Word {
    std::string_view name;
    std::string_view both;    // of a pair, whose single ones are "left hand" and "right hand"
    Limb             limb;
    int              numbers;    // 0: the name of a shape
    float            late;       // seconds by which it trails behind, so that parts never arrive together
};

// clang-format off
constexpr Word WORD_TBL[] = {
    // name       both         limb    numbers  late
    {"place",     "",          PLACE,     3,    0},
    {"spin",      "",          SPIN,      1,    0},
    {"hips",      "",          HIPS,      3,    0},
    {"sway",      "",          SWAY,      3,    0},
    {"tall",      "",          TALL,      1,    0},
    {"chest",     "",          CHEST,     3,    0.02f},
    {"neck",      "",          NECK,      3,   -0.02f},
    {"head",      "",          HEAD,      3,   -0.04f},
    {"head tall", "",          HEAD_TALL, 1,   -0.02f},
    {"eyes",      "",          LOOK,      2,   -0.12f},
    {"cap",       "",          CAP,       3,    0.03f},
    {"moustache", "",          MOUSTACHE, 2,    0.03f},
    {"breath",    "",          BREATH,    1,    0},
    {"tremble",   "",          TREMBLE,   1,    0},
    {"shoulder",  "shoulders", SHOULDER,  1,    0},
    {"hand",      "hands",     HAND,      3,    0.03f},
    {"palm",      "palms",     PALM,      3,    0.05f},
    {"elbow",     "elbows",    ELBOW,     1,    0.03f},
    {"at head",   "at head",   AT_HEAD,   1,    0.03f},
    {"at place",  "at place",  AT_PLACE,  1,    0.03f},
    {"foot",      "feet",      FOOT,      3,    0},
    {"toes",      "toes",      TOES,      3,    0},
    {"fingers",   "fingers",   FINGERS,   0,    0},
};
// clang-format on

// The places in a stance that a key sets: one, or both of a pair.
List<int> limbsNamed(std::string_view key, const Word& word)
{
    // The right one of a pair stands directly behind the left in Limb.
    const int left  = word.limb;
    const int right = word.limb + 1;
    if (!isPair(word.limb)) return key == word.name ? List<int>{left} : List<int>();
    // The key "toes" means both and "left toes" one. A plain "hand" matches nothing, because the
    // two together are called "hands".
    if (key == word.both) return {left, right};
    if (key == "left " + std::string(word.name)) return {left};
    if (key == "right " + std::string(word.name)) return {right};
    return {};
}

float numberIn(const std::string& text) { return std::strtof(text.c_str(), nullptr); }

std::span<const Yaml> oneOrSeveral(const Yaml& value) { return value.what == Yaml::LIST ? std::span(value.items) : std::span(&value, 1); }

// What a pose or a moment names, and how it is reached.
struct Change {
    std::map<int, vec3> limbs;
    Pace                pace = Pace::soft;

    Pace paceOf(int limb) const
    {
        if (isShape(limb)) return Pace::stay;
        return limbs.contains(PLACE) && limb != PLACE ? Pace::soft : pace;    // in a jump, the ease is that of the flight
    }
};

// The moments of one limb.
struct Way {
    std::vector<Moment> moments;

    // It stays where it is until `from`.
    void travel(float from, float until, vec3 value, Pace pace)
    {
        // Take moments at 0, 1.5 and 2 of which only the last names a hand: the hand gets its old
        // value again at 1.5 and moves from there to 2. Without that extra moment it would drift
        // all the way from 0.
        if (moments.back().second < from) moments.push_back({from, moments.back().value});
        // A time that is not later than the last one is dropped, so the times keep rising.
        if (moments.back().second < until) moments.push_back({until, vec4(value, 0), pace});
    }
};

using Steps = std::map<float, float>;    // from each second on, a shape

class ClipReader {
public:
    ClipReader(Machine::Layer& layer, Machine::State& state, const Yaml& person, const Yaml& clips, const Yaml& clip, Reader& reader)
        : m_layer(layer), m_state(state), m_person(person), m_clips(clips), m_clip(clip), m_reader(reader)
    {}

    // Comes before readBody, which needs loop and length to lead the limbs back.
    void readLength();
    void readBody();
    void readFace(Limb limb);

private:
    const Yaml* find(std::string_view word) const;
    const Yaml* pose(std::string_view name) const;
    void        read(Change& change, const Yaml* node, int depth = 0);
    void        readLimb(Change& change, const Yaml& item);
    vec3        readValue(const Word& word, const Yaml& item);
    void        readEyes(const Yaml& shapes);
    void        setSteps(Limb limb, const Steps& steps);
    void        setCurve(int limb, const std::vector<Moment>& moments, float late = 0);

    Machine::Layer& m_layer;
    Machine::State& m_state;
    const Yaml&     m_person;
    const Yaml&     m_clips;
    const Yaml&     m_clip;
    Reader&         m_reader;
};

// Of the clip itself, or of the one that it is like.
const Yaml* ClipReader::find(std::string_view word) const
{
    // The nearest clip in the chain of "like" wins, and its value is taken whole: a clip with
    // moments of its own takes over none of the other's. After 11 clips the search gives up, so a
    // circle ends too.
    const Yaml* clip = &m_clip;
    for (int depth = 0; clip && depth <= DEEPEST; ++depth) {
        if (const Yaml* const found = clip->find(word)) return found;
        const Yaml* const like = clip->find("like");
        clip                   = like ? m_clips.find(like->text) : nullptr;
    }
    return nullptr;
}

void ClipReader::readLength()
{
    if (const Yaml* const length = find("length")) m_reader.set(&m_state.length, {"length", 0, &kindOf<float>()}, *length);
    if (const Yaml* const loop = find("loop")) m_reader.set(&m_state.loop, {"loop", 0, &kindOf<bool>()}, *loop);
}

// Makes the state move one place of the stance.
void ClipReader::setCurve(int limb, const std::vector<Moment>& moments, float late)
{
    // Finds the offset of Figure's field by its name, so the field has to stay registered as
    // "stance".
    static const size_t stanceAt  = std::ranges::find(classOf<Figure>().fields, "stance", &Field::name)->at;
    static const Kind   shapeKind = [] {
        Kind kind  = kindOf<vec3>();
        kind.jumps = true;    // a fade must not pass through the shapes that lie between two numbers
        return kind;
    }();

    const Kind* const    kind = isShape(limb) ? &shapeKind : &kindOf<vec3>();
    // The stance is addressed as a row of vec3, one for each limb: limb 3 lies three vec3 behind
    // the start.
    const Machine::Mover mover{"", &classOf<Figure>(), std::to_string(limb), stanceAt + limb * sizeof(vec3), kind, "clips"};

    Curve& curve = m_layer.curve(m_state, mover);
    curve        = {};
    curve.late   = late;
    for (const Moment& moment : moments) curve.add(moment);
}

// ---- Bodies

void ClipReader::readBody()
{
    const Yaml* const moments = find("moments");

    // What is kept has one value from beginning to end: it overrides the stand and the moment "0"
    // below, and later moments cannot move it.
    Change kept;
    read(kept, find("keep"));

    Change start;
    read(start, pose("stand"));
    read(start, moments ? moments->find("0") : nullptr);
    for (const auto& [limb, value] : kept.limbs) start.limbs[limb] = value;

    Way ways[LIMBS];
    for (int limb = 0; limb < LIMBS; ++limb) ways[limb].moments = {{0, vec4(start.limbs[limb], 0)}};

    // What a moment names travels there from the moment before.
    float before = 0;
    for (const Yaml& moment : moments ? std::span(moments->items) : std::span<const Yaml>()) {
        const float second = numberIn(moment.key);
        // The moment "0" is already in start; a key that is no number reads as 0 and is passed
        // over as well.
        if (second <= 0) continue;

        Change next;
        read(next, &moment);
        for (const auto& [limb, value] : next.limbs)
            if (!kept.limbs.contains(limb)) ways[limb].travel(before, second, value, next.paceOf(limb));
        // Moves on even for limbs that this moment does not name, so whatever is named next sets
        // out from here. The moments are expected in rising order.
        before = second;
    }

    for (const Word& word : WORD_TBL)
        for (int limb = word.limb; limb < word.limb + (isPair(word.limb) ? 2 : 1); ++limb) {
            Way& way = ways[limb];
            // A loop brings a limb that has moved back to its start between the last moment and
            // the length, so the next round begins where this one ends. With a last moment at 1.5
            // and a length of 2, that takes half a second.
            if (m_state.loop && way.moments.size() > 1) way.travel(before, m_state.length, start.limbs[limb], Change().paceOf(limb));
            setCurve(limb, way.moments, word.late);
        }
}

const Yaml* ClipReader::pose(std::string_view name) const
{
    const Yaml* const poses = m_person.find("poses");
    return poses ? poses->find(name) : nullptr;
}

// Works through the entries in the order written, and the last one to set a limb wins. So a "like"
// that stands first gives a base that the keys after it change; one that stands last overrides
// them. An ease in the borrowed pose is taken over too.
void ClipReader::read(Change& change, const Yaml* node, int depth)
{
    if (!node) return;

    for (const Yaml& item : node->items) {
        if (item.key == "ease") {
            m_reader.set(&change.pace, {"ease", 0, &kindOf<Pace>()}, item);
        } else if (item.key == "like") {
            for (const Yaml& name : oneOrSeveral(item)) {
                // Beyond the limit the pose counts as missing, which ends a circle with a message;
                // read then gets nullptr and does nothing.
                const Yaml* const like = depth > DEEPEST ? nullptr : pose(name.text);
                if (!like) tell(name, m_reader.where(), "there is no pose \"" + name.text + '"');
                read(change, like, depth + 1);
            }
        } else {
            readLimb(change, item);
        }
    }
}

void ClipReader::readLimb(Change& change, const Yaml& item)
{
    for (const Word& word : WORD_TBL) {
        const List<int> limbs = limbsNamed(item.key, word);
        if (limbs.empty()) continue;

        const vec3 value = readValue(word, item);
        for (const int limb : limbs) change.limbs[limb] = value;
        return;
    }
    tell(item, m_reader.where(), "nobody has \"" + item.key + '"');
}

vec3 ClipReader::readValue(const Word& word, const Yaml& item)
{
    if (word.numbers == 0) return {float(shapeNumber(item.text)), 0, 0};

    // Picked by numbers, 1 to 3; with fewer than three, the rest of value stays 0.
    const Kind* const kinds[] = {&kindOf<float>(), &kindOf<vec2>(), &kindOf<vec3>()};
    vec3              value(0);
    m_reader.set(&value, {item.key, 0, kinds[word.numbers - 1]}, item);
    return word.limb == HAND ? aroundBody(value) : value;
}

// ---- Faces

// One shape all through, or a table of seconds and shapes.
Steps stepsOf(const Yaml& shapes, Limb limb)
{
    const auto number = [&](const Yaml& shape) { return limb == SOOT ? numberIn(shape.text) : float(shapeNumber(shape.text)); };
    if (shapes.what != Yaml::MAP || shapes.items.empty()) return {{0, number(shapes)}};

    Steps steps;
    for (const Yaml& shape : shapes.items) steps[numberIn(shape.key)] = number(shape);
    // A table that begins at 1.5 shows its first shape from 0 on as well. addBlink relies on that
    // entry.
    steps.try_emplace(0, steps.begin()->second);
    return steps;
}

void addBlink(Steps& steps, float second)
{
    // The shape in force at that second, taken before "half" overwrites it, so that the eyes can
    // return to it afterwards.
    const float open = std::prev(steps.upper_bound(second))->second;

    // A blink at 2 gives half at 2, shut at 2.033, half at 2.1 and the old shape at 2.133.
    steps[second]                  = float(shapeNumber("half"));
    steps[second + BLINK_STEP]     = float(shapeNumber("shut"));
    steps[second + 3 * BLINK_STEP] = float(shapeNumber("half"));
    steps[second + 4 * BLINK_STEP] = open;
}

void ClipReader::readFace(Limb limb)
{
    const Yaml* const shapes = find("shapes");
    if (!shapes) return tell(m_clip, m_reader.where(), '"' + m_clip.key + "\" wants shapes");

    if (limb == EYES) readEyes(*shapes);
    else setSteps(limb, stepsOf(*shapes, limb));

    if (const Yaml* const nod = find("nod")) {
        std::vector<Moment> moments;
        for (const Yaml& moment : nod->items) moments.push_back({numberIn(moment.key), vec4(numberIn(moment.text))});
        setCurve(NOD, moments);
    }
}

void ClipReader::readEyes(const Yaml& shapes)
{
    Steps eyes = stepsOf(shapes, EYES);
    // addBlink steps back from the second to the entry in force, so a time below 0, where there
    // may be none, is raised to 0.
    if (const Yaml* const blinks = find("blinks"))
        for (const Yaml& blink : blinks->items) addBlink(eyes, std::max(0.f, numberIn(blink.text)));
    setSteps(EYES, eyes);

    const Yaml* const brows = find("brows");
    // Without a table of their own, the brows follow the eyes' shapes, read afresh and so without
    // the blinks.
    setSteps(BROWS, stepsOf(brows ? *brows : shapes, BROWS));
    if (const Yaml* const mood = find("mood")) setSteps(MOOD, stepsOf(*mood, MOOD));
}

void ClipReader::setSteps(Limb limb, const Steps& steps)
{
    std::vector<Moment> moments;
    for (const auto& [second, shape] : steps) moments.push_back({second, vec4(shape, 0, 0, 0), Pace::stay});
    setCurve(limb, moments);
}

// `source` is [file, who, what], what being clips, eyes, mouths or faces.
void readPeoplesClip(Machine::Layer& layer, Machine::State& state, const Yaml& source, const Yaml& name, Reader& reader)
{
    // Each step passes a nullptr on, so a source of the wrong length, an unknown person and an
    // unknown clip all end in the one message below.
    const Yaml* const person = source.items.size() == 3 ? fileAt(source.items[0].text).find(source.items[1].text) : nullptr;
    const Yaml* const clips  = person ? person->find(source.items[2].text) : nullptr;
    const Yaml* const clip   = clips ? clips->find(name.text) : nullptr;
    if (!clip) return tell(name, reader.where(), "there is no clip \"" + name.text + '"');

    layer.longestFade = LONGEST_FADE;
    ClipReader clipReader(layer, state, *person, *clips, *clip, reader);
    clipReader.readLength();
    // The list's own key decides how the clip is read; what is not clips, eyes or mouths is read
    // as soot.
    if (clips->key == "clips") clipReader.readBody();
    else if (clips->key == "eyes") clipReader.readFace(EYES);
    else if (clips->key == "mouths") clipReader.readFace(MOUTH);
    else clipReader.readFace(SOOT);
}

// The assignment is the point: it runs when the program's statics are set up and hands over a
// function that is not visible outside this file.
[[maybe_unused]] const bool isHandedToTheEngine = (readClip = readPeoplesClip) != nullptr;

}
