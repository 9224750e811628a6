#include "engine/content/Reader.hpp"
#include "engine/content/Cast.hpp"
#include "engine/content/Check.hpp"
#include "engine/content/Content.hpp"
#include "engine/content/Files.hpp"
#include "engine/content/Templates.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/shapes/Parts.hpp"
#include "engine/world/Engine.hpp"
#include "engine/world/PartNames.hpp"
#include <algorithm>
#include <utility>

static constexpr std::string_view OF = "'s ", TOP_OF = "top of ";

// ---- Files

Object* Reader::emptyScene(const Yaml& file) { return new Object(file.key); }

Object* Reader::emptyTemplate(const Yaml& file)
{
    Object* const root = new Object(file.key);
    root->m_template   = true;
    return root;
}

Work Reader::build(Object& root, const Yaml& file)
{
    const Yaml node = whole(file);
    co_await Work();

    Reader reader;
    reader.m_file = &file;
    if (root.m_template) reader.m_template = &root;
    co_await reader.object(root, node, file.key);
    co_await reader.connect();
    root.forEach<Animator>([](Animator& animator) { animator.prepare(); });
    if (!root.m_template && root.m_components) tell(file, root.name, "a component stands outside of all objects");
}

// ---- Objects

static std::string_view lastWords(std::string_view text)
{
    if (text.starts_with(TOP_OF)) text.remove_prefix(TOP_OF.size());
    const size_t owner = text.rfind(OF);
    return owner == text.npos ? text : text.substr(owner + OF.size());
}

// A part may be named like a component that it carries.
static bool isComponent(const Yaml& item) { return findClass(item.key) && !item.find(item.key); }

static std::span<const Yaml> tablesOf(const Yaml& item) { return item.isTables() ? std::span(item.items) : std::span(&item, 1); }

// A key is a word of the object's own, the class of a component, or the name of a part. A list of tables: several of them.
Work Reader::object(Object& object, const Yaml& node, const std::string& path)
{
    const Yaml* const           names   = node.find("part names");
    const std::set<std::string> outside = m_apart;
    std::vector<const Yaml*>    components, parts;
    for (const Yaml& item : node.items)    // its own words first: parts begin on its layer
        if (!isShapeWord(item) && !word(object, item, path) && &item != names && item.key != "cast")
            (isComponent(item) ? components : parts).push_back(&item);
    if (names)
        for (const Yaml& name : names->items)
            for (const Yaml& meant : name.oneOrMore()) m_apart.emplace(lastWords(meant.text));

    const bool isCast = node.find("cast"), isModel = std::ranges::any_of(node.items, isShapeWord);
    if (isCast) co_await cast(object, node, path);
    if (isModel) co_await shape(object, node);
    const Ref<Object> lastOfModel = object.m_last;
    const auto        inModel     = [&](const Yaml& item) {
        if (!lastOfModel || item.isTables()) return Ref<Object>();
        const Ref<Object> child = object.child(item.key);
        return child || !isCast ? child : object.find(item.key);    // how deep an entry has put a part is not the file's concern
    };
    for (const Yaml* const item : parts) co_await part(object, *item, inModel(*item).get(), path);
    m_apart = outside;

    if (names) nameParts(object, *names, path);
    for (const Yaml* const item : components)
        for (const Yaml& one : tablesOf(*item)) {
            component(object, *findClass(item->key), one, path);
            co_await Work();
        }
}

bool Reader::word(Object& object, const Yaml& item, const std::string& path)
{
    static const std::vector<Field> words =
        fieldsOf(&object, "at, turn, size, shown, layer, tag, called",
                 {object.position, object.angles, object.scale, object.m_shown, object.layer, object.tag, object.name});
    m_path = path;
    if (item.key == "apart") {
        for (const Yaml& name : item.oneOrMore()) m_apart.insert(name.text);
        return true;
    }
    const auto word = std::ranges::find(words, item.key, &Field::name);
    if (word == words.end() || item.what == Yaml::MAP) return false;
    if (double all; item.key == "size" && readNumber(all, item)) object.scale = vec3(float(all));
    else set(&object, *word, item);
    if (object.layer < 0 || object.layer > 31) {
        tell(item, path, "\"layer\" wants a whole number from 0 to 31, found " + item.found());
        object.layer = 0;
    }
    return true;
}

Work Reader::cast(Object& object, const Yaml& node, const std::string& path)
{
    const Yaml& item  = *node.find("cast");
    const Yaml& entry = castOf(item.items.empty() ? item.text : item.items[0].text);
    if (entry.what != Yaml::MAP) {
        tell(item, path, "\"cast\" wants a name that cookbook/cast.yaml has, found \"" + (item.text == "yes" ? node.key : item.text) + '"');
        co_return;
    }
    for (const Yaml& part : node.items)
        if (part.what == Yaml::MAP && !isComponent(part) && std::ranges::none_of(part.items, isShapeWord)) m_apart.insert(part.key);
    co_await Reader::object(object, entry, path);
}

// An object for each part that a model can move.
Work Reader::shape(Object& object, const Yaml& node)
{
    const std::vector<Part>* parts = nullptr;
    co_await makeParts(node, m_apart, parts);

    std::vector<Object*> made;
    for (const Part& part : *parts) {
        Object* const one = made.emplace_back(part.parent < 0 ? &object : below(*made[part.parent], part.name));
        if (part.parent >= 0) {
            one->position = part.position;
            one->angles   = part.angles;
            one->scale    = part.scale;
            one->m_shown  = part.shown;
        }
        if (!part.shape && !part.sprite) continue;
        auto* const renderer = static_cast<Renderer*>(one->attach(classOf<Renderer>()));
        renderer->shape      = part.shape;
        renderer->sprite     = part.sprite;
    }
}

// `there`: the part of this name that came with the model.
Work Reader::part(Object& parent, const Yaml& item, Object* there, const std::string& path)
{
    const std::string partPath = path + '/' + item.key;
    for (const Yaml& one : tablesOf(item)) {
        if (one.what != Yaml::MAP) {
            tell(item, path, "nobody knows \"" + item.key + '"');
            continue;
        }
        Object* const made = there ? there : below(parent, item.key);
        co_await object(*made, one, partPath);
    }
}

Object* Reader::below(Object& parent, const std::string& name)
{
    countWork(2);
    Object* const made = new Object(name);
    made->link(&parent);
    made->layer = parent.layer;
    return made;
}

// ---- What the code calls the parts of a model

// "rose" is every rose; "read-out's tens" the tens in the read-out. The model may have the owner under another name.
static std::vector<Object*> partsCalled(Object& tree, std::string_view text)
{
    const size_t           owner = text.find(OF);
    const std::string_view name  = text.substr(0, owner);
    std::vector<Object*>   found;
    tree.forTree([&](Object& part) {
        if (&part != &tree && isCopyOf(part.name, name)) found.push_back(&part);
    });
    if (owner == text.npos) return found;
    return partsCalled(found.empty() ? tree : *found[0], text.substr(owner + OF.size()));
}

static vec3 topOf(Object& part)
{
    const vec3 middle = part.worldPosition();
    float      top    = middle.y;
    part.forEach<Renderer>([&](Renderer& renderer) { top = std::max(top, renderer.worldExtent().high.y); }, Among::ACTIVE);
    return {middle.x, top, middle.z};
}

void Reader::nameParts(Object& object, const Yaml& names, const std::string& path)
{
    Ref<PartNames> table = object.get<PartNames>();
    if (!table) table = static_cast<PartNames*>(object.attach(classOf<PartNames>()));

    for (const Yaml& item : names.items) {
        PartName& name = m_partNames.emplace_back(PartName{&object, item.key});
        for (const Yaml& one : item.oneOrMore()) {
            const bool           isTop = one.text.starts_with(TOP_OF);
            std::vector<Object*> parts = partsCalled(object, std::string_view(one.text).substr(isTop ? TOP_OF.size() : 0));
            if (isTop && !parts.empty()) {
                const vec3 top = topOf(*parts[0]);
                parts          = {below(*parts[0]->m_parent, item.key)};
                parts[0]->setWorldPosition(top);
            }
            if (item.oneOrMore().size() > 1 && !parts.empty()) parts.resize(1);
            for (Object* const part : parts) name.meant.push_back({&one, part});
            if (parts.empty() && showing(one).what == Yaml::MAP) name.meant.push_back({&one, nullptr});
            else if (parts.empty()) tell(one, path, '"' + item.key + "\" wants a part of the model, found " + one.found());
        }
        const size_t star = item.key.find('*');
        for (size_t i = 0; i < name.meant.size(); ++i) {
            if (!name.meant[i].part) continue;
            table->names.push_back(star == item.key.npos ? item.key
                                                         : std::string(item.key).replace(star, 1, (i < 10 ? "0" : "") + std::to_string(i)));
            table->parts.push_back(name.meant[i].part);
        }
    }
}

Reader::PartName* Reader::partName(Object* from, std::string_view name)
{
    for (; from; from = from->m_parent)
        for (auto known = m_partNames.rbegin(); known != m_partNames.rend(); ++known)    // a file's own go before its entry's
            if (known->holder == from && known->name == name) return &*known;
    return nullptr;
}

// ---- Components and their fields

void Reader::component(Object& object, const Class& kind, const Yaml& node, const std::string& path)
{
    m_object               = &object;
    m_path                 = path;
    Component* const there = &kind == &classOf<Renderer>() ? Engine::componentOf(object, kind) : nullptr;    // it came with the shape
    Component* const made  = there ? there : object.attach(kind);
    if (node.what == Yaml::TEXT || node.what == Yaml::LIST) return tell(node, path, kind.name + " wants its fields, found " + node.found());

    // A field that is named like a part links to it without a word.
    for (const Field& field : kind.fields)
        if (const PartName* const name = partName(&object, field.name); name && name->holder == &object && !node.find(field.name))
            set(made, field, m_unwritten.emplace_back(node.word(field.name, field.name)));
    record(made, kind, node);
}

// Others are like this file, and may fill what it leaves open. Seldom asked, so it may search them all.
static bool isPattern(const Yaml& file)
{
    const std::string like = "like: " + smallLetters(file.file->substr(0, file.file->rfind('.')));
    return std::ranges::any_of(filesBelow(""), [&](const std::string& path) {
        if (!path.ends_with(".yaml")) return false;
        const std::string text = smallLetters(textAt(path.substr(0, path.rfind('.')))->text);
        for (size_t at = text.find(like); at != text.npos; at = text.find(like, at + 1))
            if (const char next = text[at + like.size()]; next == '\n' || next == ',' || next == '}') return true;
        return false;
    });
}

// It stands for what is refused, unless it lacks something, too.
static void keepDefault(void* at, const Field& field, const Class& kind)
{
    const std::unique_ptr<Component> made(kind.make());
    const void* const                usual = reinterpret_cast<const char*>(made.get()) + field.at;
    if (field.lack(usual).empty()) field.kind->copy(at, usual);
}

void Reader::record(void* fields, const Class& kind, const Yaml& node)
{
    for (const Yaml& item : node.items) {
        const auto field = std::ranges::find(kind.fields, item.key, &Field::name);
        if (field != kind.fields.end()) {
            set(fields, *field, item);
        } else if (kind.make && item.key == "enabled") {
            bool isOn = true;
            set(&isOn, {item.key, 0, &kindOf<bool>()}, item);
            static_cast<Component*>(fields)->enabled = isOn;
        } else {
            tell(item, m_path, kind.name + " has no field \"" + item.key + '"');
        }
    }
    for (const Field& field : kind.fields) {
        void* const       at   = static_cast<char*>(fields) + field.at;
        const std::string lack = field.lack ? field.lack(at) : "";
        if (lack.empty()) continue;
        if (kind.make) keepDefault(at, field, kind);
        const Yaml* const written = node.find(field.name);
        if (!isPattern(*m_file)) tell(written ? *written : node, m_path, '"' + field.name + "\" wants " + lack);
    }
}

void Reader::set(void* fields, const Field& field, const Yaml& value)
{
    const std::string outside = std::exchange(m_field, field.name);
    read(static_cast<char*>(fields) + field.at, *field.kind, value);
    m_field = outside;
}

void Reader::read(void* at, const Kind& kind, const Yaml& value)
{
    countWork(1);
    m_kind = &kind;
    if (kind.read(at, value, *this)) return;
    if (const PartName* const name = value.what == Yaml::TEXT ? partName(m_object, value.text) : nullptr) {    // it may stand for a list
        Yaml& all = m_unwritten.emplace_back(value.list({}));
        for (size_t i = 0; i < name->meant.size(); ++i) all.items.push_back(value.word("", value.text + '#' + std::to_string(i)));
        if (kind.read(at, all, *this)) return;
    }
    tell(value, m_path, '"' + m_field + "\" wants " + kind.wants() + ", found " + value.found());
}

// ---- Links

void Reader::link(Link link)
{
    link.from  = m_object;
    link.kind  = m_kind;
    link.path  = m_path;
    link.field = m_field;
    m_links.push_back(link);
}

// What a link stands for that gives one of the code's names for parts; "LOCATER#2" is the third of that name.
Reader::PartName::Meant* Reader::meantBy(const Link& link)
{
    const std::string& text   = link.value->text;
    const size_t       mark   = text.find('#');
    const size_t       number = mark == text.npos ? 0 : std::atoi(&text[mark + 1]);
    PartName* const    name   = partName(link.from, text.substr(0, mark));
    return name && number < name->meant.size() ? &name->meant[number] : nullptr;
}

// For a part's name: a file that is called like what it means, wherever that lies; else the bare model or sprite.
std::string Reader::templatePath(const Link& link)
{
    const PartName::Meant* const meant = meantBy(link);
    if (!meant) return link.value->text;

    static const std::vector<std::string> files  = filesBelow("");
    const std::string&                    name   = meant->written->text;
    const std::string                     ending = '/' + name + ".yaml";
    for (const std::string& file : files)
        if (file.ends_with(ending)) return file.substr(0, file.rfind('.'));
    return isCast("models/" + name) ? "models/" + name : "sprites/" + name;
}

// A name is looked for below the object that links, then further and further out. An own part goes before a part's part.
Ref<Object> Reader::partFor(const Link& link)
{
    const std::string& text = link.value->text;
    if (text == ".") return link.from;
    if (const PartName* const name = partName(link.from, text.substr(0, text.find('#')))) {
        PartName::Meant* const meant = meantBy(link);
        if (meant && !meant->part) {
            meant->part = below(*name->holder, name->name);
            object(*meant->part, m_unwritten.emplace_back(showing(*meant->written)), link.path).finish();
        }
        return meant ? meant->part : nullptr;
    }

    Ref<Object> found;
    for (Object* near = link.from; near && !found; near = near->m_parent) {
        found = near->name == text ? near : near->child(text);
        if (!found) found = near->find(text);
        if (found && !link.pick(*found).lives()) found = near->name == text ? near->find(text) : Ref<Object>();    // a namesake may do
    }
    return found;
}

Work Reader::connect()
{
    for (size_t i = 0; i < m_links.size(); ++i) {
        const Link  link = m_links[i];
        Ref<Object> found;
        if (link.hold) {
            const std::string path    = templatePath(link);
            Work&             reading = readingOf(path);
            co_await reading;
            found                = loadTemplate(path);
            link.hold->writtenIn = m_template;
        }
        if (!found) found = partFor(link);
        if (found) *link.at = link.pick(*found);
        countWork(3);
        if (!link.at->lives() && !(link.hold && isStillToMake(link.value->text)))
            tell(*link.value, link.path, '"' + link.field + "\" wants " + link.kind->wants() + ", found " + link.value->found());
    }
}

// ---- What fields call

bool readRecord(void* record, const Class& kind, const Yaml& value, Reader& reader)
{
    if (value.what == Yaml::MAP) reader.record(record, kind, value);
    return value.what == Yaml::MAP || value.what == Yaml::NOTHING;
}

void readItem(void* item, const Kind& kind, const Yaml& list, size_t index, Reader& reader) { reader.read(item, kind, list.items[index]); }

bool readLink(AnyRef& link, const Yaml& value, Reader& reader, AnyRef (*pick)(Object&), TemplateHold* hold)
{
    const bool isEmpty = value.what == Yaml::NOTHING || value.text == "none" || (value.what == Yaml::TEXT && value.text.empty());
    if (!isEmpty && value.what == Yaml::TEXT) reader.link({&link, &value, pick, hold});
    return isEmpty || value.what == Yaml::TEXT;
}
