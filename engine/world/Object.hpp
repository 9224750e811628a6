// Objects stand in trees and carry components; components hold the game.
#pragma once
#include "engine/world/Fault.hpp"
#include "engine/world/Ref.hpp"
#include "engine/world/Space.hpp"
#include <string>
#include <string_view>

class Object;
struct Class;
struct Contact;
template <class T> const Class& classOf();    // written by CONTENT, see Content.hpp

// Override only what you use.
class Component {
public:
    Object* const      object;    // which carries it
    const Class* const kind;
    bool               enabled = true;    // switched off: no physicsStep(), frame() and lateFrame()

    virtual void created() {}        // at once, with the whole copied tree in place; hidden: when first shown
    virtual void start() {}          // at the beginning of the next frame, before anything's frame()
    virtual void physicsStep() {}    // 50 times a second
    virtual void frame() {}
    virtual void lateFrame() {}
    virtual void destroyed() {}    // everything can still be read

    virtual void contactBegan(const Contact&) {}    // something touches the object's Box, see Physics.hpp
    virtual void contactStays(const Contact&) {}    // in each physics step after that
    virtual void contactEnded(Object&) {}

    Component();
    Component(const Component&) = delete;
    virtual ~Component()        = default;
    static void* operator new(size_t size) { return Block::take(size); }
    static void  operator delete(void* at) { Block::giveBack(at); }

private:
    friend class Object;
    friend struct Engine;
    Component* m_next    = nullptr;
    bool       m_created = false, m_started = false;
};

class Object {
public:
    // In the parent's space; write them freely.
    vec3   position{0};
    Angles angles;
    vec3   scale{1};

    std::string name, tag;
    int         layer = 0;

    bool active() const { return m_awake; }    // it and all above it are shown
    bool shown() const { return m_shown; }
    void setActive(bool active);

    template <class T> Ref<T> add() { return static_cast<T*>(add(classOf<T>())); }
    Component*                add(const Class& kind);
    template <class T> Ref<T> get() const;         // the first of its class here, or none
    template <class T> Ref<T> getBelow() const;    // here or anywhere below

    Ref<Object> child(std::string_view name) const;    // directly below, or none
    Ref<Object> find(std::string_view path) const;     // anywhere below: "lid", or "pot/lid" when there are several lids

    // For what must be there: a fault tells what is missing.
    template <class T> Ref<T> need() const;
    Ref<Object>               need(std::string_view path) const;

    // Itself, then all below in order, hidden ones too.
    template <class F> void          forTree(F visit);
    template <class T, class F> void forEach(F visit);    // all components of a class

    Ref<Object> parent() const { return m_parent; }
    Object*     firstChild() const { return m_first; }    // for (Object* part = object->firstChild(); part; part = part->next())
    Object*     next() const { return m_next; }
    void        setParent(Ref<Object> parent);    // keeps its place in the world
    void        moveInto(Ref<Object> parent);     // keeps position, angles and scale

    const Pose& world();
    vec3        worldPosition() { return world().at; }
    void        setWorldPosition(vec3 place);
    void        setWorld(const Pose& pose);    // place, angles and scale

private:
    friend struct Engine;
    friend class Reader;
    friend Ref<Object> newObject(std::string_view name, Ref<Object> parent);
    explicit Object(std::string_view name) : name(name) {}
    ~Object();
    static void* operator new(size_t size) { return Block::take(size); }
    static void  operator delete(void* at) { Block::giveBack(at); }
    Component*   attach(const Class& kind);
    void         link(Object* parent);
    void         unlink();
    void         hangOn(const Ref<Object>& parent);
    void         settle();

    Object *   m_parent = nullptr, *m_first = nullptr, *m_last = nullptr, *m_next = nullptr, *m_before = nullptr;
    Component* m_components = nullptr;
    bool       m_shown = true, m_awake = false, m_template = false, m_kept = false;

    // The pose found last, and what it was found from.
    struct Place {
        vec3 position{0}, angles{0}, scale{1};
        bool operator==(const Place&) const = default;
    };
    Place    place() const { return {position, angles, scale}; }
    Place    m_used;
    uint32_t m_moves = 0, m_seenParent = 0;
    Axes     m_axes;
    Pose     m_world;
};

void              tellFaultIn(const Component& component, const char* callback, const std::exception& fault);
[[noreturn]] void throwMissing(const Object& object, const std::string& what);

template <class T> Ref<T> Object::get() const
{
    for (Component* component = m_components; component; component = component->m_next)
        if (T* const found = dynamic_cast<T*>(component); found && !isLeaving(found)) return found;
    return {};
}

template <class T> Ref<T> Object::getBelow() const
{
    Ref<T> found = get<T>();
    for (Object* part = m_first; part && !found; part = part->m_next) found = part->getBelow<T>();
    return found;
}

template <class T> Ref<T> Object::need() const
{
    const Ref<T> found = get<T>();
    if (!found) throwMissing(*this, nameOf(typeid(T)));
    return found;
}

template <class F> void Object::forTree(F visit)
{
    visit(*this);
    for (Object *part = m_first, *next; part; part = next) {
        next = part->m_next;    // the visitor may move the part elsewhere
        part->forTree(visit);
    }
}

template <class T, class F> void Object::forEach(F visit)
{
    forTree([&](Object& part) {
        for (Component* component = part.m_components; component; component = component->m_next)
            if (T* const found = dynamic_cast<T*>(component); found && !isLeaving(found)) visit(*found);
    });
}
