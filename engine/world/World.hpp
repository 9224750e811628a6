// The running game: making, copying and destroying things, one frame after the other.
#pragma once
#include "engine/world/Object.hpp"

// A tree that is copied and never runs itself: from a content file, or a scene's object. T: what a copy is wanted for.
template <class T = Object> class Template : public Ref<T> {
public:
    using Ref<T>::Ref;
    Template(const Ref<T>& from) : Ref<T>(from) {}
};

Ref<Object> newObject(std::string_view name, Ref<Object> parent = {});
Ref<Object> findObject(std::string_view path);    // in the whole scene, hidden ones too

// The copy stands where its original does in its parent, or at `place`. Given a component, copies its object and returns the copy's own.
template <class T> Ref<T> copy(const Ref<T>& original, Ref<Object> parent = {});
template <class T> Ref<T> copy(const Ref<T>& original, Ref<Object> parent, vec3 place);

// At the end of the frame; until then everything can be read. What is put into it meanwhile goes, too. Nothing happens to what has gone already.
void destroy(Ref<Object> object);
void destroy(Ref<Component> component);

void loadScene(std::string_view name);    // at the end of this frame
void keep(Ref<Object> object);            // its whole tree outlives the scene

void  runFrame(float seconds);
float frameTime();    // seconds; in a physics step that step's
float timeScale();
void  setTimeScale(float scale);    // 1, or 0: a pause

// --------------------------------------------------------------------------------------------------------------------------------

AnyRef copyTree(Object& original, Ref<Object> parent, const vec3* place, AnyRef wanted);

template <class T> Object& objectOf(T& thing)
{
    if constexpr (std::is_same_v<T, Object>) return thing;
    else return *thing.object;
}
template <class T> Ref<T> copy(const Ref<T>& original, Ref<Object> parent)
{
    return static_cast<T*>(copyTree(objectOf(*original), parent, nullptr, original).thing);
}
template <class T> Ref<T> copy(const Ref<T>& original, Ref<Object> parent, vec3 place)
{
    return static_cast<T*>(copyTree(objectOf(*original), parent, &place, original).thing);
}
