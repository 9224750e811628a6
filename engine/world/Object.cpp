/*
 * Keeps objects and components in linked lists, moves objects between parents and searches the
 * trees by name. Roots hang in the same kind of list as children, but the ends of that list belong
 * to Engine. What was destroyed in this frame can still stand in its list, marked as leaving, so
 * the lookups test for that mark. Changes to the tree go through unlink() and then link(), and
 * moveInto() calls Engine::wake only when the object is in its new place.
 */
#include "engine/world/Object.hpp"
#include "engine/content/Content.hpp"
#include "engine/world/Engine.hpp"
#include "engine/world/PartNames.hpp"
#include <utility>

// ---- Components

static Object*      s_carrier;    // of the component that is being made
static const Class* s_kind;

// attach() sets both values just before kind.make(), so component classes need no constructor
// arguments. This base is built before the rest of a derived class, so a constructor that attaches
// a further component has already read its own values.
Component::Component() : object(s_carrier), kind(s_kind) {}

Switch& Switch::operator=(bool on)
{
    m_on = on;
    // Until m_created is set, a write changes only the flag. After that Engine is told of each
    // write, even one that leaves the value as it was.
    if (m_owner->m_created) Engine::tellSwitch(*m_owner);
    return *this;
}

bool Component::perform(std::string_view name, const Argument& argument)
{
    const Operation* const operation = kind->operation(name);
    if (operation) guarded(*this, operation->name.c_str(), [&] { (*operation)(*this, argument); });
    // Tells whether the class has the operation, not how the call went.
    return operation;
}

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
    // Goes to the last link, so that components stay in the order in which they were added; get()
    // returns the first that fits.
    Component** end = &m_components;
    while (*end) end = &(*end)->m_next;
    *end = kind.make();
    // On an object that is leaving, the new component is marked too, so get() does not find it and
    // links to it do not count as living.
    if (isLeaving(this)) Block::of(*end).leave();
    return *end;
}

Component* Engine::componentOf(const Object& object, const Class& kind)
{
    Component* component = object.m_components;
    while (component && (!kind.includes(*component) || isLeaving(component))) component = component->m_next;
    return component;
}

void Object::sendMessage(std::string_view operation, const Argument& argument)
{
    if (!m_awake) return;
    // The list is taken beforehand because an operation may add or destroy components. One
    // destroyed meanwhile fails the test below, and one added meanwhile does not hear this
    // message.
    for (const Ref<Component>& component : getAll<Component>())
        if (component) component->perform(operation, argument);
}

void Object::sendMessageToTree(std::string_view operation, const Argument& argument)
{
    for (const Ref<Object>& part : tree(Among::ACTIVE)) part->sendMessage(operation, argument);
}

void tellFaultIn(const Component& component, const char* callback, const std::exception& fault)
{
    const std::string cause = dynamic_cast<const std::out_of_range*>(&fault) ? "an index outside its list was used; " : "";
    tellFault(component.object->name + ": " + component.kind->name + ", " + callback, cause + fault.what());
}

void throwMissing(const Object& object, const std::string& what) { throw Fault(object.name + " has no " + what); }

// ---- The tree

Object::~Object()
{
    while (m_first) delete std::exchange(m_first, m_first->m_next);
    while (m_components) delete std::exchange(m_components, m_components->m_next);
}

void Object::link(Object* parent)
{
    // References to the ends of the list, the parent's or Engine's, so that the lines below serve
    // children and roots alike.
    Object*& first = parent ? parent->m_first : Engine::firstRoot;
    Object*& last  = parent ? parent->m_last : Engine::lastRoot;

    (last ? last->m_next : first) = this;

    m_parent     = parent;
    m_before     = std::exchange(last, this);
    m_next       = nullptr;
    // Makes settle() work out the pose again. Without it, a move from a parent with m_moves 3 to
    // another that also stands at 3 would look like no change.
    m_seenParent = 0;
    if (parent && isLeaving(parent)) Engine::forAll(*this, [](Block& block) { block.leave(); });
}

// The object's own m_parent, m_next and m_before keep their old values, so link() must follow
// before anything walks from here.
void Object::unlink()
{
    Object*& first = m_parent ? m_parent->m_first : Engine::firstRoot;
    Object*& last  = m_parent ? m_parent->m_last : Engine::lastRoot;

    (m_before ? m_before->m_next : first) = m_next;
    (m_next ? m_next->m_before : last)    = m_before;
}

void Object::hangOn(const Ref<Object>& parent)
{
    Object* const above = Engine::given(parent);
    // isIn() is also true for the object itself. A loop in the tree would keep root() and walk()
    // from ending, so this is checked before anything is changed.
    if (above && above->isIn(this)) throw Fault(name + " cannot be put into itself");
    Engine::refuseTemplate(*this);
    if (above && isLeaving(above)) destroy(this);
    // One that was itself destroyed, or that would go below something leaving, stays where it is.
    // One that is leaving only along with its old parent is rescued and moves on.
    if (isLeaving(this) && (m_doomed || (above && isLeaving(above)))) return;
    if (isLeaving(this)) Engine::rescue(*this);

    // The flag counts at the root, so it is read before unlink(). A part taken out of a kept tree
    // to become a root is then kept itself; below a parent, the flag is cleared.
    const bool wasKept = root()->m_kept;
    unlink();
    link(above);
    m_kept = wasKept && !above;
}

void Object::moveInto(Ref<Object> parent)
{
    hangOn(parent);
    Engine::wake(*this);
}

void Object::setActive(bool active)
{
    if (std::exchange(m_shown, active) != active) Engine::wake(*this);
}

bool Object::isTemplate() const { return root()->m_template; }

// A parent that is awake settles the question at once. One that is not awake need not be hidden,
// so then the m_shown flags decide, parent by parent.
bool Object::isBelowHidden() const { return m_parent && !m_parent->m_awake && (!m_parent->m_shown || m_parent->isBelowHidden()); }

Ref<Object> Object::root() const { return m_parent ? m_parent->root() : const_cast<Object*>(this); }

bool Object::isIn(const Ref<Object>& tree) const { return this == tree.get() || (m_parent && m_parent->isIn(tree)); }

List<Ref<Object>> Object::children() const
{
    List<Ref<Object>> all;
    // A living object leaves out children that are going, while one that is leaving itself still
    // lists them all.
    for (Object* part = m_first; part; part = part->m_next)
        if (!isLeaving(part) || isLeaving(this)) all.push_back(part);
    return all;
}

int Object::childCount() const { return int(children().size()); }

Ref<Object> Object::childAt(int index) const
{
    const List<Ref<Object>> all = children();
    // The cast turns -1 into a huge number, so one comparison refuses both ends. The list is built
    // anew in each call; for a loop, take children() once.
    if (size_t(index) >= all.size()) throwMissing(*this, "child number " + std::to_string(index));
    return all[index];
}

List<Ref<Object>> Object::tree(Among among)
{
    List<Ref<Object>> all;
    const auto        gather = [&](Object& part) {
        if (!isLeaving(&part)) all.push_back(&part);
    };
    forTree(gather, among);
    return all;
}

// ---- Finding by name

CONTENT(PartNames, names, parts);

Ref<Object> PartNames::part(std::string_view name) const
{
    // `parts` must be at least as long as `names`, since the index is checked against `names`
    // alone. A name whose part has gone is passed over, and a later entry with the same name can
    // still answer.
    for (size_t i = 0; i < names.size(); ++i)
        if (names[i] == name && parts[i]) return parts[i];
    return {};
}

Ref<Object> Object::child(std::string_view name) const
{
    for (Object* part = m_first; part; part = part->m_next)
        if (part->name == name && (!isLeaving(part) || isLeaving(this))) return part;
    const Ref<PartNames> others = get<PartNames>();
    return others ? others->part(name) : Ref<Object>();
}

Ref<Object> Object::find(std::string_view path) const
{
    // The search starts at the children, so the object never finds itself here. get() also accepts
    // a part that is leaving, which a plain test of the link would refuse.
    const Ref<Object> found = Engine::find(m_first, path);
    return found.get() ? found : Engine::findByOtherName(*const_cast<Object*>(this), path);
}

// A tree that is going can still be searched from within: pieces are often fetched out of it right after its destroying.
Ref<Object> Engine::find(Object* siblings, std::string_view path)
{
    // "pot/lid" splits into "pot" and "lid", and the lid may lie at any depth below the pot. If
    // this pot has none, the search goes on beneath it and then among its siblings. Without a
    // slash, substr() takes the whole path.
    const size_t           slash = path.find('/');
    const std::string_view name  = path.substr(0, slash);
    for (Object* part = siblings; part; part = part->m_next) {
        // Skips what was itself destroyed, with all below it. Parts that are leaving only with
        // their parent are still found.
        if (part->m_doomed) continue;
        Ref<Object> found;
        if (part->name == name) found = slash == path.npos ? part : part->find(path.substr(slash + 1));
        if (!found.thing) found = find(part->m_first, path);
        if (found.thing) return found;
    }
    return {};
}

Ref<Object> Engine::findByOtherName(Object& tree, std::string_view path)
{
    const size_t slash = path.find('/');
    Ref<Object>  found;
    tree.forTree([&](Object& holder) {
        // Only the first part of the path can be a second name; the rest is searched for below the
        // part found. Once something is found, the remaining holders are visited but not searched.
        for (Component* component = holder.m_components; component && !found; component = component->m_next)
            if (component->kind == &classOf<PartNames>()) found = static_cast<PartNames*>(component)->part(path.substr(0, slash));
    });
    return found && slash != path.npos ? found->find(path.substr(slash + 1)) : found;
}

Ref<Object> Object::need(std::string_view path) const
{
    const Ref<Object> found = find(path);
    if (!found.get()) throwMissing(*this, '"' + std::string(path) + '"');
    return found;
}
