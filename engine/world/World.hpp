// The running game: making, copying and destroying things, one frame after the other.
#pragma once
#include "engine/world/Clock.hpp"
#include "engine/world/Object.hpp"
#include "engine/world/Scenes.hpp"

// By these freeUnused() knows every Template there is, wherever it lies.
class TemplateHold {
public:
    Ref<Object> writtenIn;    // the template that it is a field of, if content has set it

    explicit TemplateHold(const AnyRef& link);
    TemplateHold(const TemplateHold&) = delete;
    TemplateHold& operator=(const TemplateHold&) { return *this; }
    ~TemplateHold();

private:
    friend void                 freeUnheldTemplates();
    static inline TemplateHold* s_first = nullptr;

    const AnyRef&  m_link;
    TemplateHold*  m_next;
    TemplateHold** m_before;
};

// A tree that is copied and never runs itself: from a content file, or a scene's object. T: what a copy is wanted for.
// It keeps what it leads to from being freed, with all that code has written into that; a plain Ref does not.
template <class T = Object> class Template : public Ref<T> {
public:
    using Ref<T>::Ref;
    Template() = default;
    Template(const Ref<T>& from) : Ref<T>(from) {}
    Template(const Template& other) : Ref<T>(other) {}
    Template& operator=(const Template&) = default;

private:
    template <class> friend struct Reads;
    TemplateHold m_hold{*this};
};

Ref<Object> newObject(std::string_view name, Ref<Object> parent = {});

// In the whole scene, in the order of its trees.
Ref<Object>                     findObject(std::string_view path, Among among = Among::ALL);
Ref<Object>                     findTagged(std::string_view tag);    // among the active ones
template <class T> List<Ref<T>> findComponents(Among among = Among::ACTIVE);
template <class T> Ref<T>       findComponent(Among among = Among::ACTIVE);
template <class F> void         forScene(Among among, F visit);    // each object

// The copy stands where its original does in its parent, or at `place`. Given a component, copies its object and returns the copy's own.
template <class T> Ref<T> copy(const Ref<T>& original, Ref<Object> parent = {});
template <class T> Ref<T> copy(const Ref<T>& original, Ref<Object> parent, vec3 place);
template <class T> Ref<T> copyAt(const Ref<T>& original, vec3 place, Angles angles);    // free in the world, there already in created()

// At the end of the frame; until then everything can be read. What is put into it meanwhile goes, too. Nothing happens to what has gone.
void destroy(Ref<Object> object);
void destroy(Ref<Component> component);

// For the program.
void runFrame(float seconds);
void tellPaused(bool isPaused);    // the application is put away, or comes back
void tellFocused(bool hasFocus);

// --------------------------------------------------------------------------------------------------------------------------------

struct CopyPlace {
    const vec3*   position = nullptr;    // none: the original's
    const Angles* angles   = nullptr;
};
AnyRef  copyTree(Object& original, Ref<Object> parent, const CopyPlace& place, AnyRef wanted);
Object* firstRoot();

template <class T> Object& objectOf(T& thing)
{
    if constexpr (std::is_same_v<T, Object>) return thing;
    else return *thing.object;
}

template <class T> Ref<T> copy(const Ref<T>& original, Ref<Object> parent)
{
    return static_cast<T*>(copyTree(objectOf(*original), parent, {}, original).thing);
}

template <class T> Ref<T> copy(const Ref<T>& original, Ref<Object> parent, vec3 place)
{
    return static_cast<T*>(copyTree(objectOf(*original), parent, {&place}, original).thing);
}

template <class T> Ref<T> copyAt(const Ref<T>& original, vec3 place, Angles angles)
{
    return static_cast<T*>(copyTree(objectOf(*original), {}, {&place, &angles}, original).thing);
}

template <class F> void forScene(Among among, F visit)
{
    for (Object *root = firstRoot(), *next; root; root = next) {
        next = root->next();
        root->forTree(
            [&](Object& part) {
                if (!isLeaving(&part)) visit(part);
            },
            among);
    }
}

template <class T> List<Ref<T>> findComponents(Among among)
{
    List<Ref<T>> found;
    for (Object* root = firstRoot(); root; root = root->next()) root->forEach<T>([&](T& one) { found.push_back(&one); }, among);
    return found;
}

template <class T> Ref<T> findComponent(Among among)
{
    Ref<T> found;
    for (Object* root = firstRoot(); root && !found; root = root->next()) found = root->getBelow<T>(among);
    return found;
}
