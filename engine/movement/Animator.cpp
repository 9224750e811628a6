/*
 * Moves parts of a model by the states of a machine, and does so just for animators that are
 * awake. Each frame runAnimators() steps those in the list: a layer's time advances, its values
 * are written to the parts, and then an open way may change its state. Triggers are cleared and
 * cues called after all layers are through. The targets are looked up once by prepare(), which
 * every entry that needs them calls first. Targets, movers and curves share one index within a
 * layer, so their order must agree.
 */
#include "engine/movement/Animator.hpp"
#include "engine/world/Engine.hpp"
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <utility>

CONTENT(Animator, states, m_speed, m_made);

static std::vector<Ref<Animator>> s_awake;    // all others cost nothing

// ---- What the game asks and wants

Animator::Layer* Animator::layerAt(int layer)
{
    // Preparing here lets a layer be asked about before the first step. Without states there are
    // no layers, and the answer is null.
    prepare();
    return layer >= 0 && layer < int(m_layers.size()) ? &m_layers[layer] : nullptr;
}

Animator::Now Animator::now(int layer)
{
    const Layer* const playing = layerAt(layer);
    if (!playing) return {};
    const Machine::State& state = stateOf(*playing);
    return {state.id, state.length, float(playing->time), state.loop};
}

bool Animator::isPlaying(std::string_view state, int layer)
{
    const Layer* const playing = layerAt(layer);
    // The full form works too: in a layer BASE, "open" and "BASE.open" both match, the second by
    // its id.
    return playing && (stateOf(*playing).name == state || stateOf(*playing).id == stateId(state));
}

bool Animator::has(std::string_view state) const
{
    const auto hasIt = [&](const Machine::Layer& layer) { return std::ranges::count(layer.states, state, &Machine::State::name) > 0; };
    return states && std::ranges::any_of(states->layers, hasIt);
}

bool Animator::hasEnded(int layer)
{
    const Layer* const playing = layerAt(layer);
    // The same condition that the word "end" makes in a way: parameter -1, above 0.
    return playing && holds({-1, '>', 0, true}, *playing);
}

int                Animator::layers() const { return states ? int(states->layers.size()) : 0; }
const std::string& Animator::layerName(int layer) const { return states->layers.at(layer).name; }

void Animator::play(std::string_view name, int id, int wanted, float fade, float start)
{
    prepare();
    for (Layer& layer : m_layers) {
        const int index = int(&layer - m_layers.data());
        if (wanted >= 0 && wanted != index) continue;
        const auto& all = states->layers[index].states;
        const auto  state =
            std::ranges::find_if(all, [&](const Machine::State& state) { return name.empty() ? state.id == id : state.name == name; });
        // The fade turns into seconds by the length of the state being left: 0.25 of a 2 second
        // state is 0.5. The first layer that has the state ends the search.
        if (state != all.end()) return change(layer, int(state - all.begin()), fade * stateOf(layer).length, start);
    }
}

void Animator::setSpeed(float speed)
{
    m_speed = speed;
    // A resting animator has left the list and would not notice the new speed.
    wake();
}

static int indexOf(const States& machine, std::string_view parameter)
{
    if (machine)
        for (size_t i = 0; i < machine->parameters.size(); ++i)
            if (machine->parameters[i].name == parameter) return int(i);
    throw Fault("there is no parameter \"" + std::string(parameter) + '"');
}

int Animator::get(std::string_view parameter)
{
    prepare();
    return m_parameters[indexOf(states, parameter)];
}

void Animator::set(std::string_view parameter, int value)
{
    prepare();
    m_parameters[indexOf(states, parameter)] = value;
    wake();
}

void Animator::use(const States& machine)
{
    // Must come before the states are replaced, since it takes the old movers to write the old
    // targets.
    for (size_t layer = 0; layer < m_layers.size(); ++layer)    // the new states begin from the model as it was made
        for (size_t i = 0; i < m_layers[layer].targets.size(); ++i)
            if (const Target& target = m_layers[layer].targets[i]; target.owner.lives())
                states->layers[layer].movers[i].kind->set(target.at, target.rest);
    states = machine;
    m_layers.clear();
    // Emptied so that prepare() takes fresh rest values from the parts for the new movers.
    m_made.clear();
    wake();
}

// ---- Parts

// Finds the parts to move. The engine calls this when a model has been read, so that a wrong name is told at once.
void Animator::prepare()
{
    if (!m_layers.empty() || !states) return;
    m_parameters.clear();
    for (const auto& parameter : states->parameters) m_parameters.push_back(parameter.value);
    // A copy brings m_made along, and its parts may stand in the middle of a movement. So its rest
    // values come from that list and not from the parts. The list runs through layers and movers
    // in their order, which `next` follows.
    const bool isCopy = !m_made.empty();
    size_t     next   = 0;
    for (const auto& layer : states->layers) {
        Layer& made = m_layers.emplace_back();
        for (const auto& mover : layer.movers) {
            made.targets.push_back(find(mover));
            if (!isCopy) m_made.push_back(made.targets.back().rest);
            made.targets.back().rest = m_made[next++];
        }
    }
}

// A component that the part has not may belong to something around it.
Animator::Target Animator::find(const Machine::Mover& mover)
{
    const Ref<Object> part = mover.part.empty() ? Ref<Object>(object) : object->find(mover.part);
    if (part && !mover.component) return {part, part.get(), mover.kind->get(part.get())};
    for (Object* near = part.get(); near; near = near->parent().get())
        if (Component* const found = Engine::componentOf(*near, *mover.component)) {
            // The offset counts in bytes from the start of the component, so it fits no other
            // class than the mover's.
            void* const field = reinterpret_cast<char*>(found) + mover.at;
            return {AnyRef(found), field, mover.kind->get(field)};
        }
    tellFault(mover.where,
              object->name + ": there is no " + (mover.component && part ? mover.component->name : '"' + mover.part + '"') + " to move");
    // The empty target keeps its place so that the indices still agree; show() passes over it, as
    // it has no living owner.
    return {};
}

// ---- Playing

void Animator::wake()
{
    prepare();
    m_awake = true;
    // The flag keeps an animator from standing in the list twice, and so from being stepped twice
    // a frame.
    if (!m_listed) s_awake.push_back(this);
    m_listed = true;
}

void Animator::change(Layer& layer, int state, float fade, float start)
{
    const Machine::Layer& content = states->layers[&layer - m_layers.data()];
    layer.fade                    = std::min(fade, content.longestFade);
    layer.faded                   = 0;
    layer.from.clear();
    // It fades from what the parts show now, not from the old state's curves, so a change in the
    // middle of a fade makes no jump. A dead target gets zeros to keep the indices in step.
    if (layer.fade > 0)
        for (size_t i = 0; i < layer.targets.size(); ++i)
            layer.from.push_back(layer.targets[i].owner.lives() ? content.movers[i].kind->get(layer.targets[i].at) : vec4(0));
    layer.state   = state;
    layer.time    = start;
    layer.isFresh = true;
    // Without a fade the parts take the new state at once, not at the next step.
    if (layer.fade <= 0) show(layer, true);
    wake();
}

bool Animator::step(float seconds)
{
    struct Passed {
        const Machine::State& state;
        double                from, to;
        bool                  isFresh;
    };
    std::vector<Passed> withCues;
    std::vector<int>    usedTriggers;
    bool                goesOn = false;
    for (Layer& layer : m_layers) {
        const double before = layer.time;
        const bool   moves = advance(layer, seconds), fades = layer.fade > 0;
        if (moves || fades || !layer.isShown) show(layer, fades || !layer.isShown);
        // Noted before a way can change the state, so these are the cues of the state that has
        // just run.
        if (layer.time != before && !stateOf(layer).cues.empty())
            withCues.push_back({stateOf(layer), before, layer.time, std::exchange(layer.isFresh, false)});
        if (const Machine::Way* const way = wayOut(layer)) {
            for (const auto& condition : way->when)
                if (condition.parameter >= 0 && states->parameters[condition.parameter].isTrigger)
                    usedTriggers.push_back(condition.parameter);
            // This fade is the new state's own and already in seconds, unlike the share that
            // play() takes.
            change(layer, way->to, states->layers[&layer - m_layers.data()].states[way->to].fade, 0);
        }
        goesOn |= moves || layer.fade > 0;
    }
    for (const int trigger : usedTriggers) m_parameters[trigger] = 0;    // when all layers have seen it

    // Last of all: an operation may do anything to this machine, even give it other states.
    const States playing = withCues.empty() ? States() : states;
    // The noted states are references into the machine, which `playing` keeps alive if a cue
    // replaces it.
    for (const Passed& passed : withCues) callCues(passed.state, passed.from, passed.to, passed.isFresh);
    return goesOn;
}

// Those that lie after `from`, up to `to`, in either direction; in a state's first step also one right at `from`.
void Animator::callCues(const Machine::State& state, double from, double to, bool isFresh)
{
    for (const Machine::Cue& cue : state.cues) {
        double at = std::min(cue.second / state.length, 1.f);
        // A cue at 0.25 of a loop, with time going from 3.1 to 3.3: floor(3.05) = 3 puts it at
        // 3.25, so it is called. However many rounds one step spans, the cue is called once at
        // most.
        if (state.loop) at += to > from ? std::floor(to - at) : std::ceil(to - at);    // its latest round
        // One right at `from` was already called as the `to` of the step before, unless the state
        // is fresh.
        if (at < std::min(from, to) || at > std::max(from, to) || (at == from && !isFresh)) continue;

        Component* called = nullptr;
        // The nearest object that has the component performs it, from the part upwards; when none
        // has it, nothing happens.
        for (Ref<Object> near = cue.part.empty() ? object : object->need(cue.part); near && !called; near = near->parent())
            called = Engine::componentOf(*near, *cue.component);
        if (called) called->perform(cue.operation);
    }
}

// False when it rests. A state without a loop stops at its end, so that it turns back at once when it is told to.
bool Animator::advance(Layer& layer, float seconds)
{
    const Machine::State& state = stateOf(layer);
    const double          speed = double(m_speed) * state.speed, before = layer.time;
    layer.faded += seconds;
    // Time counts in lengths of the state: 0.5 seconds at speed 2 in a 4 second state add 0.25.
    layer.time += seconds * speed / state.length;
    const double next = speed < 0 ? std::floor(layer.time) : std::ceil(layer.time);
    if (std::abs(next - layer.time) < 1e-6) layer.time = next;    // a hair short of a round is a round
    if (state.loop) return speed != 0;
    layer.time = std::clamp(layer.time, 0., 1.);
    // A frame of no seconds moves nothing but is not rest, or the animator would fall asleep
    // before its state had run.
    return layer.time != before || (seconds == 0 && speed != 0);
}

const Machine::Way* Animator::wayOut(Layer& layer)
{
    const Machine::Layer& content = states->layers[&layer - m_layers.data()];
    const auto            isOpen  = [&](const Machine::Way& way) {
        return std::ranges::all_of(way.when, [&](const Machine::Condition& condition) { return holds(condition, layer); });
    };
    // The state's own ways come before the layer's, and the first open one is taken, so their
    // written order matters.
    for (const Machine::Way& way : content.states[layer.state].ways)
        if (isOpen(way)) return &way;
    // A layer's way to the present state is passed over, or it would restart that state at every
    // step while it is open.
    for (const Machine::Way& way : content.ways)
        if (way.to != layer.state && isOpen(way)) return &way;
    return nullptr;
}

bool Animator::holds(const Machine::Condition& condition, const Layer& layer) const
{
    const bool backwards = m_speed * stateOf(layer).speed < 0;
    // Parameter -1 asks for the end, which is answered with 1 or 0 like a flag: time 0 when
    // running backwards, otherwise 1.
    const int  value     = condition.parameter >= 0 ? m_parameters[condition.parameter] : backwards ? layer.time <= 0 : layer.time >= 1;
    const bool is        = condition.compared == '='   ? value == condition.value
                           : condition.compared == '<' ? value < condition.value
                                                       : value > condition.value;
    // "not burnt" while burnt is 0: 0 > 0 is false and wanted is false, so the condition holds.
    return is == condition.wanted;
}

// Not all: only what the state moves. So what the game itself does to a resting part stays until the next change.
void Animator::show(Layer& layer, bool all)
{
    const auto&           movers = states->layers[&layer - m_layers.data()].movers;
    const Machine::State& state  = stateOf(layer);
    const float           second = float(layer.time * state.length), t = layer.faded < layer.fade ? layer.faded / layer.fade : 1;
    for (size_t i = 0; i < movers.size(); ++i) {
        const Curve&  curve  = state.curves[i];
        const Target& target = layer.targets[i];
        if ((!all && !curve.isMoving()) || !target.owner.lives()) continue;
        // What this state does not mention goes back to how the model was made.
        vec4 value = curve.isEmpty() ? target.rest : curve.at(second);
        if (t < 1 && !movers[i].kind->jumps) {
            const vec4 from = layer.from[i];
            // Turns take the short way round: from 350 to 10 the remainder of -340 is 20, so it
            // blends from 350 to 370 and not back through 180.
            if (movers[i].isTurn())
                for (int axis = 0; axis < 3; ++axis) value[axis] = from[axis] + std::remainder(value[axis] - from[axis], 360.f);
            value = glm::mix(from, value, t * t * (3 - 2 * t));
        }
        movers[i].kind->set(target.at, value);
    }
    layer.isShown = true;
    // Cleared after the final values are written in full; from then on just the moving curves are
    // shown.
    if (t == 1) layer.fade = 0;
}

void runAnimators()
{
    // The count is taken beforehand: animators woken during the loop join at the end and have
    // their first step next frame. An index is used because the list may grow and move meanwhile.
    for (size_t i = 0, count = s_awake.size(); i < count; ++i) {
        const Ref<Animator> animator = s_awake[i];    // what it shows may wake others
        if (!animator || !animator->enabled || !animator->object->active()) continue;
        // Cleared before the step and or-ed with its result, so a wake() from within the step is
        // not lost.
        animator->m_awake = false;
        guarded(*animator, "animation", [&] { animator->m_awake |= animator->step(frameTime()); });
    }
    // The single = is meant: m_listed takes over m_awake, so an animator that leaves the list can
    // be listed again by wake().
    std::erase_if(s_awake, [](const Ref<Animator>& animator) { return !animator || !(animator->m_listed = animator->m_awake); });
}
