// How machines are written: see "Animators" in content/README.md.
#include "engine/movement/Machine.hpp"
#include "engine/content/Files.hpp"
#include "engine/content/Reader.hpp"
#include <algorithm>
#include <cstdlib>
#include <map>
#include <span>
#include <sstream>
#include <utility>

int stateId(std::string_view layerAndState)
{
    // Mixes in one byte after another, so the order of the letters counts. Unsigned arithmetic
    // wraps round at 32 bits, and reading the letters as unsigned gives the same id whether or not
    // plain char has a sign.
    uint32_t id = 2166136261;
    for (const unsigned char letter : layerAndState) id = (id ^ letter) * 16777619;
    return int(id);
}

// ---- What is moved

namespace {
// One of an object's own words. The kind that moves it is given the part itself.
struct Word {
    const char* name;
    // Reads the value from the file into a field of its own type, whereas `moved` gets and sets it
    // on a whole Object.
    const Kind& written;
    Kind        moved;
};

// Makes a Kind for one vec3 member of Object. The lambdas capture nothing, the member being a
// template argument, so they can serve as plain functions. The fourth number is 0 and is dropped
// again on writing.
template <auto member> constexpr Kind moving()
{
    return {.get = [](const void* part) { return vec4(vec3(static_cast<const Object*>(part)->*member), 0); },
            .set = [](void* part, vec4 to) { static_cast<Object*>(part)->*member = vec3(to); }};
}

// Being shown has no halfway, so it jumps: a fade does not blend it, and its moments are read with
// the pace stay. Reading asks shown(), writing calls setActive().
constexpr Kind SHOWING{.get   = [](const void* part) { return vec4(static_cast<const Object*>(part)->shown()); },
                       .set   = [](void* part, vec4 to) { static_cast<Object*>(part)->setActive(to.x > 0); },
                       .jumps = true};

// The order matters: isTurn() knows "turn" by its place, the second. Movers keep pointers into
// this table, which lives as long as the program.
const Word WORDS[] = {
    {"at", kindOf<vec3>(), moving<&Object::position>()},
    {"turn", kindOf<vec3>(), moving<&Object::angles>()},
    {"size", kindOf<vec3>(), moving<&Object::scale>()},
    {"shown", kindOf<bool>(), SHOWING},
};
}

// Compares addresses, not names, so a component's field called "turn" does not count and is
// blended as plain numbers.
bool Machine::Mover::isTurn() const { return kind == &WORDS[1].moved; }

Curve& Machine::Layer::curve(State& state, const Mover& mover)
{
    // Two movers are one when part, component and name agree. States of a layer that move the same
    // thing then share its index, and each has its own curve there. A state's list grows just as
    // far as it needs here; layer() evens out the lengths at the end.
    const auto same = [&](const Mover& other) {
        return other.part == mover.part && other.component == mover.component && other.name == mover.name;
    };
    const auto found = std::ranges::find_if(movers, same);
    const auto index = size_t(found - movers.begin());
    if (found == movers.end()) movers.push_back(mover);
    if (state.curves.size() <= index) state.curves.resize(index + 1);
    return state.curves[index];
}

// ---- Reading

namespace {
// Fills one Machine from its written form. m_layer is the layer being read, which the functions
// below add to, so it must be set before a state or a way is read.
class MachineReader {
public:
    MachineReader(Machine& machine, Reader& reader) : m_machine(machine), m_reader(reader) {}
    void read(const Yaml& node);

private:
    void parameter(const Yaml& item);
    void layer(const std::string& name, const Yaml& node);
    void state(Machine::State& state, const Yaml& node);
    void move(Machine::State& state, const Yaml& item, const std::string& part, Pace pace);
    void travel(Machine::State& state, const Machine::Mover& mover, const Kind& written, const Yaml& value, Pace pace);
    void cues(Machine::State& state, Machine::Cue cue, const Yaml& moments);
    void ways(std::vector<Machine::Way>& ways, const Yaml& node);
    std::vector<Machine::Condition> conditions(const Yaml& item);
    void                            tell(const Yaml& at, const std::string& what) { ::tell(at, m_reader.where(), what); }

    Machine&        m_machine;
    Reader&         m_reader;
    Machine::Layer* m_layer = nullptr;
    const Yaml*     m_clips = nullptr;
};
}

void MachineReader::read(const Yaml& node)
{
    static const std::string_view ours[] = {"parameters", "clips"};
    const Yaml* const             layers = node.find("layers");
    m_clips                              = node.find("clips");
    // Parameters come before the layers, because conditions look up their names while the ways are
    // read.
    if (const Yaml* const parameters = node.find("parameters"))
        for (const Yaml& item : parameters->items) parameter(item);
    if (layers)
        for (const Yaml& item : layers->items) layer(item.key, item);
    else {
        // Without "layers" the whole node is one layer called BASE, so an id is made from
        // "BASE.open" and the like. It works on a copy, from which the words that are not states
        // are taken out.
        Yaml states = node;
        std::erase_if(states.items, [](const Yaml& item) { return std::ranges::count(ours, item.key); });
        layer("BASE", states);
    }
}

void MachineReader::parameter(const Yaml& item)
{
    // "yes" starts as 1, "no" and "trigger" as 0, and a number loses its fraction: 2.7 becomes 2.
    // A parameter with a wrong value is told but still added, so conditions that name it do not
    // cause further complaints.
    double number = item.text == "yes";
    if (item.text != "yes" && item.text != "no" && item.text != "trigger" && !readNumber(number, item))
        tell(item, '"' + item.key + "\" wants a number, yes, no or trigger, found " + item.found());
    m_machine.parameters.push_back({item.key, int(number), item.text == "trigger"});
}

void MachineReader::layer(const std::string& name, const Yaml& node)
{
    m_layer       = &m_machine.layers.emplace_back();
    m_layer->name = name;
    // All states get their places before any is read, so a way can lead to one that is written
    // further down. Reading then goes through the items in the same order, and `next` counts
    // along, leaving out "to".
    for (const Yaml& item : node.items)
        if (item.key != "to") {
            Machine::State& state = m_layer->states.emplace_back();
            state.name            = item.key;
            state.id              = stateId(name + '.' + item.key);
        }
    // A layer starts in state 0, so there must be one even when nothing is written.
    if (m_layer->states.empty()) m_layer->states.emplace_back();    // it only keeps the place
    size_t next = 0;
    for (const Yaml& item : node.items) {
        if (item.key == "to") {
            ways(m_layer->ways, item);
            continue;
        }
        Machine::State& made = m_layer->states[next++];
        // With clips at hand and a reader for them, plain text as a state is left to that reader.
        if (item.what == Yaml::TEXT && m_clips && readClip) readClip(*m_layer, made, *m_clips, item, m_reader);
        else state(made, item);
        if (made.length > 0) continue;
        tell(item, '"' + made.name + "\" wants a length above 0");
        // The animator divides by the length, so a wrong one is told and replaced.
        made.length = 1;
    }
    // Done last: a later state may have added movers that earlier ones lack, and each state needs
    // a curve for every mover, if an empty one. Finishing waits until the length is settled, as a
    // loop closes at it.
    for (Machine::State& state : m_layer->states) {
        state.curves.resize(m_layer->movers.size());
        for (Curve& curve : state.curves) curve.finish(state.length, state.loop);
    }
}

void MachineReader::state(Machine::State& state, const Yaml& node)
{
    const std::vector<Field> words = fieldsOf(&state, "length, speed, fade, loop", {state.length, state.speed, state.fade, state.loop});
    const Yaml* const        ease  = node.find("ease");
    Pace                     pace  = Pace::soft;
    // Read ahead of the other items, so the ease holds for the whole state wherever it is written.
    if (ease) m_reader.set(&pace, {"ease", 0, &kindOf<Pace>()}, *ease);
    for (const Yaml& item : node.items) {
        const auto word = std::ranges::find(words, item.key, &Field::name);
        if (word != words.end()) m_reader.set(&state, *word, item);
        else if (item.key == "to") ways(state.ways, item);
        else if (item.key != "ease") move(state, item, "", pace);
    }
    if (node.what == Yaml::TEXT) tell(node, '"' + state.name + "\" wants what it moves, found " + node.found());
    // The small allowance forgives rounding in the written numbers. The curves are not finished
    // yet, so end() is still the last written moment. After the first complaint the other curves
    // are not looked at.
    for (const Curve& curve : state.curves)
        if (curve.isMoving() && (!node.find("length") || curve.end() > state.length + 1e-4f))
            return tell(node, '"' + state.name + "\" moves, so it wants a length, which no moment passes");
}

// An object's own word, one of its components with fields, or a part with such things in it.
void MachineReader::move(Machine::State& state, const Yaml& item, const std::string& part, Pace pace)
{
    // Kept in the mover, so that a part or component missing in a model can be told with the place
    // where it was written.
    const std::string where = *item.file + ':' + std::to_string(item.line);
    const auto        word  = std::ranges::find(WORDS, item.key, &Word::name);
    // An object's own words come first, then classes; any other key with a map under it is taken
    // for a part. So a part called "size" cannot be reached by its name.
    if (word != std::end(WORDS)) return travel(state, {part, nullptr, word->name, 0, &word->moved, where}, word->written, item, pace);
    if (item.what != Yaml::MAP) return tell(item, "nobody knows \"" + item.key + '"');

    const Class* const kind = findClass(item.key);
    for (const Yaml& inner : item.items) {
        if (!kind) {
            // Names of nested parts are joined into a path: "lid" within "pot" becomes "pot/lid".
            // The pace is handed down.
            move(state, inner, part.empty() ? item.key : part + '/' + item.key, pace);
            continue;
        }
        // Under a class a key is an operation, called at its moments, or else a field that travels
        // through its own.
        if (kind->operation(inner.key)) {
            cues(state, {0, part, kind, inner.key}, inner);
            continue;
        }
        const auto field = std::ranges::find(kind->fields, inner.key, &Field::name);
        // A kind without a `get` cannot be turned into a vec4, so its fields cannot be moved.
        if (field == kind->fields.end() || !field->kind->get) tell(inner, kind->name + " has no \"" + inner.key + "\" that can be moved");
        else travel(state, {part, kind, field->name, field->at, field->kind, where}, *field->kind, inner, pace);
    }
}

// One moment, or a list of them.
void MachineReader::cues(Machine::State& state, Machine::Cue cue, const Yaml& moments)
{
    // A single moment is treated as a list of one. The moments need no order, since the animator
    // tests each cue by itself.
    for (const Yaml& moment : moments.what == Yaml::LIST ? std::span(moments.items) : std::span(&moments, 1)) {
        m_reader.set(&cue.second, {cue.operation, 0, &kindOf<float>()}, moment);
        state.cues.push_back(cue);
    }
}

void MachineReader::travel(Machine::State& state, const Machine::Mover& mover, const Kind& written, const Yaml& value, Pace pace)
{
    Curve      curve;
    const auto add = [&](float second, const Yaml& at) {
        // The value is read as if into a real field and then taken out as a vec4. So a type that
        // can be moved must fit into this space.
        alignas(vec4) std::byte field[sizeof(vec4)] = {};
        // A size may be one number for all three axes: 1.5 means 1.5, 1.5, 1.5.
        if (double all; mover.name == "size" && &written == &kindOf<vec3>() && readNumber(all, at)) written.set(field, vec4(float(all)));
        else m_reader.set(field, {mover.name, 0, &written}, at);
        // Each moment must come later than the one before, as Curve::at() divides by the time
        // between them. One that does not is told and left out.
        if (second < 0 || (!curve.isEmpty() && second <= curve.end()))
            tell(at, '"' + mover.name + "\" wants its moments in their order, found " + at.key);
        else curve.add({second, written.get(field), written.jumps ? Pace::stay : pace});
    };
    if (value.what == Yaml::MAP)
        for (const Yaml& moment : value.items) {
            double second;
            // A key that is not a number becomes -1, which `add` refuses like a moment out of
            // order.
            add(readNumber(second, moment.word("", moment.key)) ? float(second) : -1, moment);
        }
    else add(0, value);
    // Stored whole, so when a state names the same thing twice the later one replaces the earlier.
    m_layer->curve(state, mover) = curve;
}

// Each with its conditions; or the name alone: when the state has ended.
void MachineReader::ways(std::vector<Machine::Way>& ways, const Yaml& node)
{
    Yaml atEnd = node;
    // "to: idle" is turned into the long form: the key becomes "idle" and the text becomes "end".
    atEnd.key  = std::exchange(atEnd.text, "end");
    for (const Yaml& item : node.what == Yaml::TEXT ? std::span<const Yaml>(&atEnd, 1) : std::span(node.items)) {
        const auto to   = std::ranges::find(m_layer->states, item.key, &Machine::State::name);
        const auto when = conditions(item);
        // A way whose conditions could not be read is dropped. Kept without any, it would be open
        // at every step.
        if (to == m_layer->states.end()) tell(item, "there is no state \"" + item.key + '"');
        else if (!when.empty()) ways.push_back({int(to - m_layer->states.begin()), when});
    }
}

// "level = 2 and not burnt and end"; none when something is wrong.
std::vector<Machine::Condition> MachineReader::conditions(const Yaml& item)
{
    std::vector<Machine::Condition> all;
    std::istringstream              text(item.text);
    bool                            wanted = true, isWhole = true;
    for (std::string word; isWhole && text >> word;) {
        // Words are parted by spaces, so "level=2" is a single word and no known parameter.
        const auto parameter = std::ranges::find(m_machine.parameters, word, &Machine::Parameter::name);
        if (word == "and") continue;
        if (word == "not") {
            wanted = false;
        } else if (!all.empty() && (word == "=" || word == "<" || word == ">")) {
            // The comparison belongs to the name before it. A number must follow; without one the
            // whole text is refused.
            all.back().compared = word[0];
            isWhole             = bool(text >> all.back().value);
        } else if (word == "end" || parameter != m_machine.parameters.end()) {
            // A name alone means above 0. In "level = 2 and not burnt", level starts as "> 0" and
            // is then changed to "= 2", while burnt stays "> 0" but unwanted. The exchange uses up
            // the "not", so it counts for one name.
            all.push_back({word == "end" ? -1 : int(parameter - m_machine.parameters.begin()), '>', 0, std::exchange(wanted, true)});
        } else {
            tell(item, "there is no parameter \"" + word + '"');
            return {};
        }
    }
    if (isWhole && !all.empty()) return all;
    tell(item, '"' + item.key + "\" wants something like \"end\" or \"level = 2 and not burnt\", found " + item.found());
    return {};
}

bool Reads<States>::read(States& field, const Yaml& value, Reader& reader)
{
    // Machines are shared: the same words, or the same path, give every animator the same one, and
    // mistakes in it are told once.
    static std::map<std::string, States> files, written;    // by their paths, and by their words
    if (value.what == Yaml::MAP) {
        States& known = written[value.spelt()];
        if (!known) {
            const auto machine = std::make_shared<Machine>();
            MachineReader(*machine, reader).read(value);
            static_cast<std::shared_ptr<const Machine>&>(known) = machine;
        }
        field = known;
        return true;
    }
    const auto [file, isNew] = files.try_emplace(value.text);
    // A path that gave no machine stays in the map with nothing, so it is not tried again. The
    // words of a file go through the branch above, and so share a machine with equal words written
    // in place.
    if (isNew && fileAt(value.text).what == Yaml::MAP) read(file->second, whole(fileAt(value.text)), reader);
    field = file->second;
    return field != nullptr;
}
