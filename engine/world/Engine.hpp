// What goes on behind the scenes. Only the engine's own files look in here.
#pragma once
#include "engine/content/Fields.hpp"
#include "engine/world/Fault.hpp"
#include "engine/world/World.hpp"
#include <exception>
#include <vector>

struct Engine {
    static inline Object* firstRoot = nullptr;
    static inline Object* lastRoot  = nullptr;

    static inline std::vector<Component*>     waiting;    // for start()
    static inline std::vector<Component*>     physics, frames, late;
    static inline std::vector<Ref<Object>>    leavingObjects;
    static inline std::vector<Ref<Component>> leavingComponents;

    // Making and copying.
    static Object*     given(const Ref<Object>& parent) { return parent.thing ? &*parent : nullptr; }    // one that has gone is a fault
    static Ref<Object> enter(Object* tree, Object* parent);
    static AnyRef      copy(Object& original, Ref<Object> parent, const CopyPlace& place, AnyRef wanted);
    static Object*     copyParts(Object& from);

    // Life.
    static void wake(Object& tree);                  // after a tree was shown, hidden or moved: creates what became due
    static void create(Component& component);        // unless it sleeps
    static void tellSwitch(Component& component);    // switchedOn() or switchedOff(), when that has changed
    static void start();
    static bool hasStarted(const Component& component) { return component.m_started; }
    static void runRoutines(bool drawn);    // drawn: those that wait for the picture
    static void endRoutines();              // lets go of those that are over

    // Destroying.
    static void refuseTemplate(const Object& object);    // it stays where it is for all that copy it
    static void doom(Object& tree);
    static void rescue(Object& tree);    // out of a tree that is going
    static void sweep();

    // Scenes.
    static void keep(Object& root) { root.m_kept = true; }
    static void clearScene();                             // all that is not kept goes
    static void takeIn(Object* holder);                   // its children become roots of the scene; it goes itself
    static void discard(Object* tree) { delete tree; }    // one that has never been in the scene
    static void runScenes();                              // loads and changes that were asked for

    // Finding.
    static Component*  componentOf(const Object& object, const Class& kind);
    static Ref<Object> find(Object* siblings, std::string_view path);
    static Ref<Object> findByOtherName(Object& tree, std::string_view path);

    template <void (Component::*callback)()> static void run(const std::vector<Component*>& list, const char* name);

    template <class F> static void forAll(Object& tree, F visit);                            // each object and component
    template <class F> static void tellAll(Object& object, const char* callback, F tell);    // its own components
};

template <class F> void Engine::forAll(Object& tree, F visit)
{
    tree.forTree([&](Object& part) {
        visit(Block::of(&part));
        for (Component* component = part.m_components; component; component = component->m_next) visit(Block::of(component));
    });
}

// Calls one callback; a fault in it is told and goes no further.
template <class Function> void guarded(Component& component, const char* callback, const Function& call)
{
    try {
        call();
    } catch (const std::exception& fault) {
        tellFaultIn(component, callback, fault);
    }
}

template <void (Component::*callback)()> void Engine::run(const std::vector<Component*>& list, const char* name)
{
    for (size_t i = 0, count = list.size(); i < count; ++i) {    // the list may grow meanwhile
        Component& component = *list[i];
        if (component.m_started && component.enabled && !isLeaving(&component) && component.object->active())
            guarded(component, name, [&] { (component.*callback)(); });
    }
}

template <class F> void Engine::tellAll(Object& object, const char* callback, F tell)
{
    for (Component* component = object.m_components; component; component = component->m_next)
        if (component->m_started && !isLeaving(component)) guarded(*component, callback, [&] { tell(*component); });
}
