// Objects stand in trees and carry components; components hold the game.
#pragma once
#include "engine/world/Fault.hpp"
#include "engine/world/List.hpp"
#include "engine/world/Ref.hpp"
#include "engine/world/Space.hpp"
#include <string>
#include <string_view>

class Object;
class Component;
struct Class;
struct Contact;

// CONTENT (see Content.hpp) writes this friend. A specialisation would have to stand above its every use.
template <class T> struct Described {
    friend const Class& classOf(Described);
};
template <class T> const Class& classOf() { return classOf(Described<T>()); }

// Where a search looks. Active: shown, with all above it.
enum class Among { ALL, ACTIVE };

// What a message carries: nothing, a number or flag, a text, or an object.
struct Argument {
    enum What { NOTHING, NUMBER, TEXT, OBJECT };

    What        what   = NOTHING;
    double      number = 0;
    std::string text;
    Ref<Object> object;

    Argument() = default;
    template <class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T> Argument(T number) : what(NUMBER), number(double(number)) {}
    Argument(std::string text) : what(TEXT), text(std::move(text)) {}
    Argument(const char* text) : what(TEXT), text(text) {}
    Argument(Ref<Object> object) : what(OBJECT), object(object) {}
    Argument(Object* object) : what(OBJECT), object(object) {}
};

// A component's own switch. It reads and is written like a flag.
class Switch {
public:
    explicit Switch(Component* owner) : m_owner(owner) {}
    Switch(const Switch&) = default;
            operator bool() const { return m_on; }
    Switch& operator=(bool on);
    Switch& operator=(const Switch& other) { return *this = other.m_on; }

private:
    friend struct Engine;
    Component* m_owner;
    bool       m_on = true;
};

// Override only what you use.
class Component {
public:
    Object* const      object;    // which carries it
    const Class* const kind;
    Switch             enabled{this};    // switched off: no physicsStep(), frame() and lateFrame()

    virtual void created() {}        // at once, with the whole copied tree in place; hidden: when first shown
    virtual void start() {}          // at the beginning of the next frame, before anything's frame()
    virtual void physicsStep() {}    // 50 times a second
    virtual void frame() {}
    virtual void lateFrame() {}
    virtual void destroyed() {}    // everything can still be read

    virtual void switchedOn() {}     // it is enabled and its object active: after created(), and whenever that holds anew
    virtual void switchedOff() {}    // no longer; also before destroyed()
    virtual void paused(bool) {}     // the application is put away, or comes back
    virtual void focused(bool) {}

    virtual void contactBegan(const Contact&) {}    // something touches one of the object's colliders, see Physics.hpp
    virtual void contactStays(const Contact&) {}    // in each physics step after that
    virtual void contactEnded(const Contact&) {}

    bool perform(std::string_view operation, const Argument& argument = {});    // false: its CONTENT line names no such one

    Component();
    Component(const Component&) = delete;
    virtual ~Component()        = default;
    static void* operator new(size_t size) { return Block::take(size); }
    static void  operator delete(void* at) { Block::giveBack(at); }

private:
    friend class Object;
    friend class Switch;
    friend struct Engine;
    Component* m_next    = nullptr;
    bool       m_created = false, m_started = false, m_toldOn = false;
};

class Object {
public:
    std::string name, tag;
    int         layer = 0;

private:
    // Here, because before each callback they are read, and most callbacks go on to `position`: one fetch from memory brings both.
    bool m_shown = true, m_awake = false, m_template = false, m_kept = false;

public:
    // In the parent's space; write them freely.
    vec3   position{0};
    Angles angles;
    vec3   scale{1};

    bool active() const { return m_awake; }    // it and all above it are shown
    bool shown() const { return m_shown; }
    void setActive(bool active);
    bool isTemplate() const;    // or a part of one

    // ---- Components. What has been destroyed is not found.

    template <class T> Ref<T>       add() { return static_cast<T*>(add(classOf<T>())); }
    Component*                      add(const Class& kind);
    template <class T> Ref<T>       get() const;                                 // the first of its class here, or none
    template <class T> Ref<T>       getBelow(Among among = Among::ALL) const;    // here or anywhere below
    template <class T> Ref<T>       getAbove() const;                            // here or on a parent
    template <class T> List<Ref<T>> getAll() const;
    template <class T> List<Ref<T>> getAllBelow(Among among = Among::ALL);
    template <class T> T*           getEvenLeaving() const;    // to the end of the frame also a destroyed one: ask isLeaving()

    // To each component that has this operation in its CONTENT line; there need be none. Hidden objects hear nothing.
    void sendMessage(std::string_view operation, const Argument& argument = {});
    void sendMessageToTree(std::string_view operation, const Argument& argument = {});

    // ---- The tree. Hidden objects are found like the others.

    Ref<Object> child(std::string_view name) const;    // directly below, or none
    Ref<Object> find(std::string_view path) const;     // anywhere below: "lid", or "pot/lid" when there are several lids

    // For what must be there: a fault tells what is missing.
    template <class T> Ref<T> need() const;
    Ref<Object>               need(std::string_view path) const;

    Ref<Object>       parent() const { return m_parent; }
    Ref<Object>       root() const;                           // the topmost; itself without a parent
    bool              isIn(const Ref<Object>& tree) const;    // it is that one, or below it
    int               childCount() const;
    Ref<Object>       childAt(int index) const;
    List<Ref<Object>> children() const;
    List<Ref<Object>> tree(Among among = Among::ALL);    // itself, then all below, depth first

    // The same order, without a list.
    template <class F> void          forTree(F visit, Among among = Among::ALL);
    template <class T, class F> void forEach(F visit, Among among = Among::ALL);    // all components of a class
    Object*                          firstChild() const { return m_first; }
    Object*                          next() const { return m_next; }

    void setParent(Ref<Object> parent);    // keeps its place, turn and scale in the world
    void moveInto(Ref<Object> parent);     // keeps position, angles and scale

    // ---- In the world. An axis given as KEEP stays as it is.

    const Pose& world();
    void        setWorld(const Pose& pose);    // place, angles and scale
    vec3        worldPosition() { return world().at; }
    void        setWorldPosition(vec3 place);
    Angles      worldAngles() const;    // below parents that are not turned: its own three, as they were set
    void        setWorldAngles(vec3 degrees);
    vec3        worldScale();

    quat rotation() const { return quatOf(angles); }
    void setRotation(quat turn) { angles = anglesOf(turn); }
    quat worldRotation() const;
    void setWorldRotation(quat turn);
    void lookAt(vec3 place, vec3 up = {0, 1, 0});    // its +z points there

    vec3 toWorld(vec3 point) { return world() * point; }
    vec3 toLocal(vec3 point) { return inverse(world()) * point; }
    vec3 directionToWorld(vec3 direction) const;    // turned only, never scaled
    vec3 directionToLocal(vec3 direction) const;

    // For those who want the poses of a whole tree: visit(part, pose), quicker than asking each.
    template <class F> void forPoses(F visit);

private:
    friend struct Engine;
    friend class Reader;
    friend Ref<Object> newObject(std::string_view name, Ref<Object> parent);
    explicit Object(std::string_view name) : name(name) {}
    Object(const Object& from);    // what it is, but neither its components nor its place in a tree
    ~Object();
    static void* operator new(size_t size) { return Block::take(size); }
    static void  operator delete(void* at) { Block::giveBack(at); }
    Component*   attach(const Class& kind);
    void         link(Object* parent);
    void         unlink();
    void         hangOn(const Ref<Object>& parent);
    void         settle();
    bool         isBelowHidden() const;
    bool         isBelowTurned() const;

    template <class F> void   walk(F& visit, Among among);
    template <class F> void   walkPoses(F& visit);
    template <class T> Ref<T> search(Among among) const;

    // The pose found last, and what it was found from. Placing a tree reads only from `position` down to `m_next`.
    struct Place {
        vec3 position{0}, angles{0}, scale{1};
    };
    Place    m_used;
    uint32_t m_moves = 0, m_seenParent = 0;
    Axes     m_axes;
    Pose     m_world;

    Object *   m_parent = nullptr, *m_first = nullptr, *m_next = nullptr, *m_last = nullptr, *m_before = nullptr;
    Component* m_components = nullptr;
    bool       m_doomed     = false;    // destroyed itself, not only with its parent
    bool       m_goesUntold = false;    // and no component in its tree has a callback for that
};

// --------------------------------------------------------------------------------------------------------------------------------

void              tellFaultIn(const Component& component, const char* callback, const std::exception& fault);
[[noreturn]] void throwMissing(const Object& object, const std::string& what);

template <class T> Ref<T> Object::get() const
{
    for (Component* component = m_components; component; component = component->m_next)
        if (T* const found = dynamic_cast<T*>(component); found && !isLeaving(component)) return found;
    return {};
}

template <class T> T* Object::getEvenLeaving() const
{
    if (T* const living = get<T>().get()) return living;
    for (Component* component = m_components; component; component = component->m_next)
        if (T* const found = dynamic_cast<T*>(component)) return found;
    return nullptr;
}

template <class T> Ref<T> Object::search(Among among) const
{
    if (among == Among::ACTIVE && !m_shown) return {};
    Ref<T> found = get<T>();
    for (Object* part = m_first; part && !found; part = part->m_next) found = part->search<T>(among);
    return found;
}

template <class T> Ref<T> Object::getBelow(Among among) const
{
    return among == Among::ACTIVE && isBelowHidden() ? Ref<T>() : search<T>(among);
}

template <class T> Ref<T> Object::getAbove() const
{
    Ref<T> found;
    for (const Object* near = this; near && !found; near = near->m_parent) found = near->get<T>();
    return found;
}

template <class T> List<Ref<T>> Object::getAll() const
{
    List<Ref<T>> all;
    for (Component* component = m_components; component; component = component->m_next)
        if (T* const found = dynamic_cast<T*>(component); found && !isLeaving(component)) all.push_back(found);
    return all;
}

template <class T> List<Ref<T>> Object::getAllBelow(Among among)
{
    List<Ref<T>> all;
    forEach<T>([&](T& found) { all.push_back(&found); }, among);
    return all;
}

template <class T> Ref<T> Object::need() const
{
    const Ref<T> found = get<T>();
    if (!found) throwMissing(*this, nameOf(typeid(T)));
    return found;
}

template <class F> void Object::walk(F& visit, Among among)
{
    if (among == Among::ACTIVE && !m_shown) return;
    visit(*this);
    for (Object *part = m_first, *next; part; part = next) {
        next = part->m_next;    // the visitor may move the part elsewhere
        part->walk(visit, among);
    }
}

template <class F> void Object::forTree(F visit, Among among)
{
    if (among == Among::ALL || !isBelowHidden()) walk(visit, among);
}

template <class T, class F> void Object::forEach(F visit, Among among)
{
    const auto visitComponents = [&](Object& part) {
        for (Component* component = part.m_components; component; component = component->m_next)
            if (T* const found = dynamic_cast<T*>(component); found && !isLeaving(component)) visit(*found);
    };
    forTree(visitComponents, among);
}

template <class F> void Object::walkPoses(F& visit)
{
    settle();
    visit(*this, static_cast<const Pose&>(m_world));
    for (Object* part = m_first; part; part = part->m_next) part->walkPoses(visit);
}

template <class F> void Object::forPoses(F visit)
{
    if (m_parent) m_parent->world();
    walkPoses(visit);
}
