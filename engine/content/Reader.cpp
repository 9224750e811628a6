#include "engine/content/Reader.hpp"
#include "engine/content/Content.hpp"
#include "engine/content/Files.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/shapes/Parts.hpp"
#include "engine/world/Engine.hpp"
#include <algorithm>
#include <map>
#include <span>

Ref<Object> Reader::load(std::string_view path)
{
    static std::map<const Yaml*, Ref<Object>> loaded;
    const Yaml&                               file = fileAt(path);
    if (file.what != Yaml::MAP) return {};
    const auto [place, isNew] = loaded.try_emplace(&file);
    if (!isNew) return place->second;
    Object* const root = new Object(file.key);
    root->m_template   = true;
    place->second      = root;    // before its parts: one of them may lead back to it
    build(*root, file);
    return root;
}

Object* Reader::scene(std::string_view path)
{
    const Yaml&   file   = fileAt(path);
    Object* const holder = new Object(file.key);
    build(*holder, file);
    if (holder->m_components) tell(file, holder->name, "a component stands outside of all objects");
    return holder;
}

void Reader::build(Object& root, const Yaml& file)
{
    const Yaml node = whole(file);
    Reader     reader;
    reader.object(root, node, root.name);
    reader.connect();
    root.forEach<Animator>([](Animator& animator) { animator.prepare(); });
}

// A key is a word of the object's own, the class of a component, or the name of a part. A list of tables: several of them.
void Reader::object(Object& object, const Yaml& node, const std::string& path)
{
    std::vector<const Yaml*> others;
    for (const Yaml& item : node.items)    // its own words first: parts begin on its layer
        if (!isShapeWord(item) && !word(object, item, path)) others.push_back(&item);
    const bool isModel = std::ranges::any_of(node.items, isShapeWord);
    if (isModel) shape(object, node);
    for (const Yaml* const other : others) {
        const Yaml&        item    = *other;
        const Class* const kind    = item.find(item.key) ? nullptr : findClass(item.key);    // an object may be named like its component
        const bool         several = item.what == Yaml::LIST && !item.items.empty() && item.items[0].what == Yaml::MAP;
        for (const Yaml& one : several ? std::span(item.items) : std::span(&item, 1))
            if (kind) component(object, *kind, one, path);
            else if (one.what == Yaml::MAP) {
                Object* const there = isModel && !several ? object.child(item.key).get() : nullptr;    // it came with the model
                Reader::object(there ? *there : *below(object, item.key), one, path + '/' + item.key);
            } else tell(item, path, "nobody knows \"" + item.key + '"');
    }
}

Object* Reader::below(Object& parent, const std::string& name)
{
    Object* const made = new Object(name);
    made->link(&parent);
    made->layer = parent.layer;
    return made;
}

// An object for each part that a model can move.
void Reader::shape(Object& object, const Yaml& node)
{
    std::vector<Object*> made;
    for (const Part& part : partsOf(node)) {
        made.push_back(made.empty() ? &object : below(*made[part.parent], part.name));
        if (part.parent >= 0) {
            made.back()->position = part.position;
            made.back()->angles   = part.angles;
            made.back()->scale    = part.scale;
            made.back()->m_shown  = part.shown;
        }
        if (!part.shape && !part.sprite) continue;
        auto* const renderer = static_cast<Renderer*>(made.back()->attach(classOf<Renderer>()));
        renderer->shape      = part.shape;
        renderer->sprite     = part.sprite;
    }
}

void Reader::component(Object& object, const Class& kind, const Yaml& node, const std::string& path)
{
    m_object               = &object;
    m_path                 = path;
    Component* const there = &kind == &classOf<Renderer>() ? Engine::componentOf(object, kind) : nullptr;    // it came with the shape
    record(there ? there : object.attach(kind), kind, node);
    if (node.what == Yaml::TEXT || node.what == Yaml::LIST) tell(node, path, kind.name + " wants its fields, found " + node.found());
}

bool Reader::word(Object& object, const Yaml& item, const std::string& path)
{
    static const std::vector<Field> words =
        fieldsOf(&object, "at, turn, size, shown, layer, tag",
                 {object.position, object.angles, object.scale, object.m_shown, object.layer, object.tag});
    const auto word = std::ranges::find(words, item.key, &Field::name);
    if (word == words.end()) return false;
    if (double all; item.key == "size" && readNumber(all, item)) return object.scale = vec3(float(all)), true;    // the same in x, y and z
    m_path = path;
    set(&object, *word, item);
    return true;
}

void Reader::set(void* fields, const Field& field, const Yaml& value)
{
    m_field = field.name;
    read(static_cast<char*>(fields) + field.at, *field.kind, value);
}

void Reader::read(void* at, const Kind& kind, const Yaml& value)
{
    m_kind = &kind;
    if (!kind.read(at, value, *this)) tell(value, m_path, '"' + m_field + "\" wants " + kind.wants() + ", found " + value.found());
}

void Reader::link(Link link)
{
    link.from  = m_object;
    link.kind  = m_kind;
    link.path  = m_path;
    link.field = m_field;
    m_links.push_back(link);
}

void Reader::record(void* fields, const Class& kind, const Yaml& node)
{
    for (const Yaml& item : node.items) {
        const auto field = std::ranges::find(kind.fields, item.key, &Field::name);
        if (field != kind.fields.end()) set(fields, *field, item);
        else if (kind.make && item.key == "enabled") {
            bool isOn = true;
            set(&isOn, {item.key, 0, &kindOf<bool>()}, item);
            static_cast<Component*>(fields)->enabled = isOn;
        } else tell(item, m_path, kind.name + " has no field \"" + item.key + '"');
    }
}

// Once all parts are there. A name is looked for below the object that links, then further and further out.
void Reader::connect()
{
    for (const Link& link : m_links) {
        Ref<Object> target = link.toTemplate ? load(link.value->text) : link.value->text == "." ? link.from : nullptr;
        for (Object* near = link.from; near && !target && !link.toTemplate; near = near->m_parent)
            target = near->name == link.value->text ? near : near->find(link.value->text);
        if (target) *link.at = link.pick(*target);
        if (!link.at->lives())
            tell(*link.value, link.path, '"' + link.field + "\" wants " + link.kind->wants() + ", found " + link.value->found());
    }
}

// ---- What game code and fields call

Template<> loadTemplate(std::string_view path) { return Template<>(Reader::load(path)); }

bool readRecord(void* record, const Class& kind, const Yaml& value, Reader& reader)
{
    reader.record(record, kind, value);
    return value.what == Yaml::MAP;
}

void readItem(void* item, const Kind& kind, const Yaml& list, size_t index, Reader& reader) { reader.read(item, kind, list.items[index]); }

bool readLink(AnyRef& link, const Yaml& value, Reader& reader, AnyRef (*pick)(Object&), bool toTemplate)
{
    if (value.what == Yaml::TEXT) reader.link({&link, &value, pick, toTemplate});
    return value.what == Yaml::TEXT || value.what == Yaml::NOTHING;
}
