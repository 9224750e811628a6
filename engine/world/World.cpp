#include "engine/world/World.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/sound/Sound.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Engine.hpp"
#include <algorithm>
#include <utility>

static constexpr float PHYSICS_STEP = 1 / 50.f, LONGEST_FRAME = 0.1f;

static float  s_frameTime, s_realFrameTime, s_timeScale = 1, s_physicsDue;
static double s_gameTime, s_realTime;
static int    s_frameCount;

float frameTime() { return s_frameTime; }
float realFrameTime() { return s_realFrameTime; }
float gameTime() { return float(s_gameTime); }
float realTime() { return float(s_realTime); }
int   frameCount() { return s_frameCount; }
float timeScale() { return s_timeScale; }
void  setTimeScale(float scale) { s_timeScale = scale; }

// ---- Making and copying

Ref<Object> newObject(std::string_view name, Ref<Object> parent)
{
    Object* const above = Engine::given(parent);
    return Engine::enter(new Object(name), above);
}

Object* firstRoot() { return Engine::firstRoot; }

Ref<Object> findObject(std::string_view path, Among among)
{
    if (among == Among::ALL) return Engine::find(Engine::firstRoot, path);
    const size_t slash = path.find('/');
    Ref<Object>  found;
    forScene(among, [&](Object& object) {
        if (found || object.name != path.substr(0, slash)) return;
        const Ref<Object> end = slash == path.npos ? Ref<Object>(&object) : object.find(path.substr(slash + 1));
        if (end && end->active()) found = end;
    });
    return found;
}

Ref<Object> findTagged(std::string_view tag)
{
    Ref<Object> found;
    forScene(Among::ACTIVE, [&](Object& object) {
        if (!found && object.tag == tag) found = &object;
    });
    return found;
}

Ref<Object> Engine::enter(Object* tree, Object* parent)
{
    tree->link(parent);
    wake(*tree);
    return tree;
}

// First all parts, each known to its original as its twin; then the fields, so that links find them.
AnyRef Engine::copy(Object& original, Ref<Object> parent, const CopyPlace& place, AnyRef wanted)
{
    Object* const above = given(parent);
    Object* const made  = copyParts(original);
    original.forEach<Component>([](Component& component) {
        if (void* const twin = Block::of(&component).twin) component.kind->copyFields(twin, &component);
    });
    copyLink(wanted, wanted);
    forAll(original, [](Block& block) { block.twin = nullptr; });

    made->name += "(Clone)";
    if (place.position) made->position = *place.position;
    if (place.angles) made->angles = *place.angles;
    enter(made, above);
    return wanted;
}

AnyRef copyTree(Object& original, Ref<Object> parent, const CopyPlace& place, AnyRef wanted)
{
    if (!wanted.lives()) throwEmptyRef(typeid(Object));    // it is readable for a moment, but half of it may be missing
    return Engine::copy(original, parent, place, wanted);
}

inline Object::Object(const Object& from)
    : name(from.name), layer(from.layer), m_shown(from.m_shown), position(from.position), angles(from.angles), scale(from.scale)
{
    if (!from.tag.empty()) tag = from.tag;    // few have one, and copying none costs a call
}

Object* Engine::copyParts(Object& from)
{
    Object* const to      = new Object(from);
    Block::of(&from).twin = to;
    for (Component* component = from.m_components; component; component = component->m_next)
        if (!isLeaving(component)) {
            Component* const made     = to->attach(*component->kind);
            made->enabled.m_on        = component->enabled;
            Block::of(component).twin = made;
        }
    for (Object* part = from.m_first; part; part = part->m_next)
        if (!isLeaving(part)) copyParts(*part)->link(to);
    return to;
}

void copyLink(AnyRef& to, const AnyRef& from)
{
    void* const twin = from.lives() ? Block::of(from.thing).twin : nullptr;
    to               = twin ? AnyRef(twin) : from;
}

TemplateHold::TemplateHold(const AnyRef& link) : m_link(link), m_next(std::exchange(s_first, this)), m_before(&s_first)
{
    if (m_next) m_next->m_before = &m_next;
}

TemplateHold::~TemplateHold()
{
    *m_before = m_next;
    if (m_next) m_next->m_before = m_before;
}

// ---- Destroying

void Engine::refuseTemplate(const Object& object)
{
    if (object.isTemplate()) throw Fault(object.name + " is a template: only its copies can be moved or destroyed");
}

void destroy(Ref<Object> object)
{
    if (object.get()) Engine::doom(*object);
}

void Engine::doom(Object& tree)
{
    refuseTemplate(tree);
    if (std::exchange(tree.m_doomed, true)) return;
    bool anyListens = false;
    int  steps      = 0;
    tree.forTree([&](Object& part) {
        Block::of(&part).leave();
        part.m_awake = false;
        for (Component* component = part.m_components; component; component = component->m_next) {
            Block::of(component).leave();
            anyListens |= component->m_toldOn;
            steps |= component->kind->steps;
        }
    });
    tree.m_goesUntold = !(steps & (Class::DESTROYED | Class::SWITCHED));
    leavingObjects.push_back(&tree);
    if (anyListens) wake(tree);    // for their switchedOff()
}

// A destroyed object takes along the children that it has at the end of the frame: one that gets another parent before lives on.
void Engine::rescue(Object& tree)
{
    if (tree.m_doomed) return;
    Block::of(&tree).stay();
    for (Component* component = tree.m_components; component; component = component->m_next)
        if (!std::ranges::count(leavingComponents, Ref<Component>(component))) Block::of(component).stay();
    for (Object* part = tree.m_first; part; part = part->m_next) rescue(*part);
}

void destroy(Ref<Component> component)
{
    if (!component.get() || (!component && std::ranges::count(Engine::leavingComponents, component))) return;
    Block::of(component.get()).leave();
    Engine::leavingComponents.push_back(component);
}

void Engine::sweep()
{
    while (!leavingObjects.empty() || !leavingComponents.empty()) {
        const auto objects    = std::exchange(leavingObjects, {});
        const auto components = std::exchange(leavingComponents, {});

        // All are told before any goes.
        const auto tell = [](Component& component) {
            if (!isLeaving(&component)) return;    // another's destroyed() has taken it out of the tree
            tellSwitch(component);
            if (std::exchange(component.m_created, false) && component.kind->steps & Class::DESTROYED)
                guarded(component, "destroyed", [&] { component.destroyed(); });
        };
        for (const auto& component : components)
            if (component.isReadable()) tell(*component);
        for (const auto& object : objects)
            if (object.isReadable() && !object->m_goesUntold)
                object->forTree([&](Object& part) {
                    for (Component* component = part.m_components; component; component = component->m_next) tell(*component);
                });

        endRoutines();    // before their owners
        for (auto* list : {&waiting, &physics, &frames, &late})
            std::erase_if(*list, [](Component* component) { return isLeaving(component); });
        for (const auto& leaving : components)
            if (Component* const component = leaving.get()) {
                Component** link = &component->object->m_components;
                while (*link != component) link = &(*link)->m_next;
                *link = component->m_next;
                delete component;
            }
        for (const auto& leaving : objects)
            if (Object* const object = leaving.get()) {    // else it went with its parent
                object->unlink();
                delete object;
            }
    }
}

// ---- Engine

void Engine::wake(Object& tree)
{
    static std::vector<Component*> due;    // callbacks below may wake further trees: those use the places behind ours
    const size_t                   first = due.size();
    const auto                     visit = [](auto& self, Object& object) -> void {
        object.m_awake = object.m_shown && !isLeaving(&object) && !object.m_template && (!object.m_parent || object.m_parent->m_awake);
        for (Component* component = object.m_components; component; component = component->m_next)
            if (component->m_created ? component->kind->steps & Class::SWITCHED : object.m_awake) due.push_back(component);
        for (Object* part = object.m_first; part; part = part->m_next) self(self, *part);
    };
    visit(visit, tree);
    for (size_t i = first; i < due.size(); ++i)
        if (due[i]->m_created) tellSwitch(*due[i]);
        else create(*due[i]);
    due.resize(first);
}

void Engine::create(Component& component)
{
    if (component.m_created || isLeaving(&component) || !component.object->m_awake) return;
    component.m_created = true;
    waiting.push_back(&component);
    const int steps = component.kind->steps;
    if (steps & Class::PHYSICS) physics.push_back(&component);
    if (steps & Class::FRAME) frames.push_back(&component);
    if (steps & Class::LATE) late.push_back(&component);
    if (steps & Class::CREATED) guarded(component, "created", [&] { component.created(); });
    tellSwitch(component);
}

void Engine::tellSwitch(Component& component)
{
    if (!(component.kind->steps & Class::SWITCHED) || !component.m_created) return;
    const bool isOn = component.enabled && component.object->m_awake && !isLeaving(&component);
    if (std::exchange(component.m_toldOn, isOn) == isOn) return;
    if (isOn) guarded(component, "switchedOn", [&] { component.switchedOn(); });
    else guarded(component, "switchedOff", [&] { component.switchedOff(); });
}

void Engine::start()
{
    std::vector<Component*> hidden;
    for (size_t i = 0; i < waiting.size(); ++i) {    // what a start makes starts in the same round: no frame() meets anything unstarted
        Component& component = *waiting[i];
        if (isLeaving(&component)) continue;
        if (!component.object->m_awake) {
            hidden.push_back(&component);
            continue;
        }
        component.m_started = true;
        if (component.kind->steps & Class::START) guarded(component, "start", [&] { component.start(); });
    }
    waiting = std::move(hidden);
}

// ---- The application

template <void (Component::*callback)(bool)> static void tellEveryone(const char* name, bool value)
{
    for (const Ref<Component>& component : findComponents<Component>())
        if (component) guarded(*component, name, [&] { (*component.*callback)(value); });
}

void tellPaused(bool isPaused) { tellEveryone<&Component::paused>("paused", isPaused); }
void tellFocused(bool hasFocus) { tellEveryone<&Component::focused>("focused", hasFocus); }

// ---- The frame

void runFrame(float seconds)
{
    Engine::runRoutines(true);    // the last frame has been drawn by now
    s_frameTime     = std::min(seconds, LONGEST_FRAME) * s_timeScale;
    s_realFrameTime = seconds;
    s_gameTime += s_frameTime;
    s_realTime += seconds;
    ++s_frameCount;
    takeTouches(seconds);
    runSounds();
    Engine::start();
    beginPhysics();
    s_physicsDue += s_frameTime;
    const float frame = std::exchange(s_frameTime, PHYSICS_STEP);
    for (; s_physicsDue >= PHYSICS_STEP; s_physicsDue -= PHYSICS_STEP) {
        Engine::run<&Component::physicsStep>(Engine::physics, "physicsStep");
        stepPhysics(PHYSICS_STEP);
    }
    showPhysics(s_physicsDue / PHYSICS_STEP);
    s_frameTime = frame;
    Engine::run<&Component::frame>(Engine::frames, "frame");
    Engine::runRoutines(false);
    runTweens();
    runAnimators();
    Engine::run<&Component::lateFrame>(Engine::late, "lateFrame");
    Engine::sweep();
    Engine::runScenes();
}
