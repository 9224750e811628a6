#include "engine/world/Object.hpp"
#include "engine/content/Fields.hpp"
#include "engine/world/Engine.hpp"
#include <glm/geometric.hpp>
#include <utility>

static Object*      s_carrier;    // of the component that is being made
static const Class* s_kind;

Component::Component() : object(s_carrier), kind(s_kind) {}

Component* Object::add(const Class& kind)
{
    Component* const made = attach(kind);
    Engine::create(*made);
    return made;
}

Component* Object::attach(const Class& kind)
{
    s_carrier       = this;
    s_kind          = &kind;
    Component** end = &m_components;
    while (*end) end = &(*end)->m_next;
    *end = kind.make();
    if (isLeaving(this)) Block::of(*end).leave();
    return *end;
}

Object::~Object()
{
    while (m_first) {
        Object* const part = m_first;
        m_first            = part->m_next;
        delete part;
    }
    while (m_components) {
        Component* const component = m_components;
        m_components               = component->m_next;
        delete component;
    }
}

void Object::link(Object* parent)
{
    Object*& last                                                                = parent ? parent->m_last : Engine::lastRoot;
    m_parent                                                                     = parent;
    m_before                                                                     = last;
    m_next                                                                       = nullptr;
    (m_before ? m_before->m_next : parent ? parent->m_first : Engine::firstRoot) = this;
    last                                                                         = this;
    m_seenParent                                                                 = 0;
    if (parent && isLeaving(parent)) Engine::forAll(*this, [](Block& block) { block.leave(); });
}

void Object::unlink()
{
    (m_before ? m_before->m_next : m_parent ? m_parent->m_first : Engine::firstRoot) = m_next;
    (m_next ? m_next->m_before : m_parent ? m_parent->m_last : Engine::lastRoot)     = m_before;
}

void Object::hangOn(const Ref<Object>& parent)
{
    Object* const above = Engine::given(parent);
    for (Object* near = above; near; near = near->m_parent)
        if (near == this) throw Fault(name + " cannot be put into itself");
    Engine::refuseTemplate(*this);
    if (above && isLeaving(above)) destroy(this);
    if (isLeaving(this)) return;
    unlink();
    link(above);
}

void Object::moveInto(Ref<Object> parent)
{
    hangOn(parent);
    Engine::wake(*this);
}

void Object::setParent(Ref<Object> parent)
{
    const Pose was = world();
    hangOn(parent);
    setWorld(was);
    Engine::wake(*this);
}

void Object::setWorld(const Pose& pose)
{
    const auto& [axes, at] = m_parent ? inverse(m_parent->world()) * pose : pose;
    position               = at;
    scale                  = {glm::length(axes.x), glm::length(axes.y), glm::length(axes.z)};
    if (scale.x * scale.y * scale.z == 0) return;    // flat: keeps its angles
    if (glm::dot(axes.x, glm::cross(axes.y, axes.z)) < 0) scale.x = -scale.x;
    angles = anglesOf({axes.x / scale.x, axes.y / scale.y, axes.z / scale.z});
}

void Object::setActive(bool active)
{
    if (std::exchange(m_shown, active) != active) Engine::wake(*this);
}

Ref<Object> Object::child(std::string_view name) const
{
    for (Object* part = m_first; part; part = part->m_next)
        if (part->name == name && !isLeaving(part)) return part;
    return {};
}

Ref<Object> Object::find(std::string_view path) const { return Engine::find(m_first, path); }

Ref<Object> Engine::find(Object* siblings, std::string_view path)
{
    const size_t           slash = path.find('/');
    const std::string_view name  = path.substr(0, slash);
    for (Object* part = siblings; part; part = part->m_next) {
        Ref<Object> found;
        if (part->name == name && !isLeaving(part)) found = slash == path.npos ? part : find(part->m_first, path.substr(slash + 1));
        if (!found) found = find(part->m_first, path);
        if (found) return found;
    }
    return {};
}

Component* Engine::componentOf(const Object& object, const Class& kind)
{
    Component* component = object.m_components;
    while (component && (component->kind != &kind || isLeaving(component))) component = component->m_next;
    return component;
}

Ref<Object> Object::need(std::string_view path) const
{
    const Ref<Object> found = find(path);
    if (!found) throwMissing(*this, '"' + std::string(path) + '"');
    return found;
}

void tellFaultIn(const Component& component, const char* callback, const std::exception& fault)
{
    tellFault(component.object->name + ": " + component.kind->name + ", " + callback, fault.what());
}

void throwMissing(const Object& object, const std::string& what) { throw Fault(object.name + " has no " + what); }

// Finds the pose again when the object was written to, or anything above it has moved.
const Pose& Object::world()
{
    if (m_parent) m_parent->world();
    settle();
    return m_world;
}

void Object::settle()
{
    const uint32_t parentMoves = m_parent ? m_parent->m_moves : 1;
    if (m_seenParent == parentMoves && m_used == place()) return;
    if (m_used.angles != vec3(angles) || m_used.scale != scale) {
        m_axes = turned(angles);
        m_axes = {m_axes.x * scale.x, m_axes.y * scale.y, m_axes.z * scale.z};
    }
    m_used       = place();
    m_seenParent = parentMoves;
    ++m_moves;
    const Pose local{m_axes, position};
    m_world = m_parent ? m_parent->m_world * local : local;
}

void Object::setWorldPosition(vec3 place) { position = m_parent ? inverse(m_parent->world()) * place : place; }
