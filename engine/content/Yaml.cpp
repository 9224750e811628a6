/*
 * Reads YAML text through libyaml's events into a tree of Yaml values, and makes new values out of
 * old ones. parse keeps the file's name for good and hands over to parseLines, which runs a
 * Parser; Parser::value calls itself for what lies inside a value. A fault that stops the reading
 * is thrown as Unreadable, caught in parseLines and told with its line, and the caller gets a
 * value that is NOTHING. The nodes point at the file's name instead of holding it, so the name
 * must outlive them.
 */
#include "engine/content/Yaml.hpp"
#include "engine/world/Fault.hpp"
#include "engine/world/Work.hpp"
#include <algorithm>
#include <deque>
#include <yaml.h>

// The pointer leads into items and holds only until that vector changes.
const Yaml* Yaml::find(std::string_view key) const
{
    for (const Yaml& item : items)
        if (item.key == key) return &item;
    return nullptr;
}

std::string Yaml::found() const
{
    return what == TEXT   ? '"' + text + '"'
           : what == LIST ? "a list of " + std::to_string(items.size())
           : what == MAP  ? "a table"
                          : "nothing";
}

// A table under "a" that holds b: 1 becomes "a:[b:1[]]": the brackets keep what is inside apart
// from what follows. File, line and kind are left out, so the same content written elsewhere is
// spelt the same.
static void spell(const Yaml& value, std::string& text)
{
    text.append(value.key).append(":").append(value.text).append("[");
    for (const Yaml& item : value.items) spell(item, text);
    text += ']';
}

std::string Yaml::spelt() const
{
    std::string all;
    spell(*this, all);
    countWork(all.size() / 200);
    return all;
}

// The new values take over file and line, so a fault in one of them is told at the place that it
// was made from.
Yaml Yaml::word(std::string_view key, std::string_view text) const { return {TEXT, std::string(key), std::string(text), {}, file, line}; }
Yaml Yaml::table(std::vector<Yaml> items) const { return {MAP, "", "", std::move(items), file, line}; }
Yaml Yaml::list(std::vector<Yaml> items) const { return {LIST, "", "", std::move(items), file, line}; }

// Only for a value that is given up: its items are moved, not copied.
Yaml Yaml::under(std::string_view other) &&
{
    key = other;
    return std::move(*this);
}

void tell(const Yaml& at, const std::string& object, const std::string& what)
{
    tellFault(at.file ? *at.file + ':' + std::to_string(at.line) : "content", object + ": " + what);
}

namespace {
struct Unreadable {
    long        line;
    std::string why;
};

// It keeps a reference to the name and a view of the text, and libyaml reads the text in place:
// both must outlive the parser.
struct Parser {
    yaml_parser_t      yaml;
    yaml_event_t       event{};
    const std::string& file;
    std::string_view   text;
    int                firstLine;
    std::vector<Yaml>  pending;    // the items of all open lists and tables: each then takes just the room that it needs

    Parser(const std::string& file, std::string_view text, int firstLine) : file(file), text(text), firstLine(firstLine)
    {
        yaml_parser_initialize(&yaml);
        yaml_parser_set_input_string(&yaml, reinterpret_cast<const unsigned char*>(text.data()), text.size());
    }
    ~Parser()
    {
        yaml_event_delete(&event);
        yaml_parser_delete(&yaml);
    }

    // The event before is freed first, so whatever is wanted from it has to be copied out before
    // the next call. The very first call frees the zeroed event, which does nothing.
    yaml_event_type_t next()
    {
        yaml_event_delete(&event);
        if (yaml_parser_parse(&yaml, &event)) return event.type;
        // Of a letter that is none, the library knows the place only.
        const auto place = text.begin() + std::min(long(yaml.problem_offset), long(text.size()));
        throw Unreadable{firstLine +
                             (yaml.error == YAML_READER_ERROR ? std::count(text.begin(), place, '\n') : long(yaml.problem_mark.line)),
                         yaml.problem};
    }
    int         line() const { return int(event.start_mark.line) + firstLine; }
    std::string scalar() const { return {reinterpret_cast<const char*>(event.data.scalar.value), event.data.scalar.length}; }

    // The value whose event has just been read.
    Yaml value()
    {
        // On return the event is the last one of this value: the scalar itself, or the end of the
        // list or table.
        Yaml node;
        node.file = &file;
        node.line = line();
        if (event.type == YAML_SCALAR_EVENT) {
            node.text = scalar();
            // Nothing after the colon stays NOTHING, while a quoted "" is a TEXT that is empty.
            if (!node.text.empty() || event.data.scalar.style != YAML_PLAIN_SCALAR_STYLE) node.what = Yaml::TEXT;
            return node;
        }
        if (event.type == YAML_ALIAS_EVENT) throw Unreadable{node.line, "a link is written as a plain name, without *"};
        node.what          = event.type == YAML_MAPPING_START_EVENT ? Yaml::MAP : Yaml::LIST;
        // An index and not an iterator, since pending may move when it grows. The items of this
        // node lie from here to the end, because each inner value takes its own away before it
        // returns.
        const size_t first = pending.size();
        // An inner list or table has already used up its own end event, so an end that is seen
        // here belongs to this node.
        while (next() != YAML_MAPPING_END_EVENT && event.type != YAML_SEQUENCE_END_EVENT) {
            const int   line = this->line();
            std::string key;
            if (node.what == Yaml::MAP) {
                if (event.type != YAML_SCALAR_EVENT) throw Unreadable{line, "a plain name has to stand before the colon"};
                key = scalar();
                next();
            }
            Yaml item             = value();
            item.key              = std::move(key);
            // The line of the key, even when the value begins further down.
            item.line             = line;
            const auto isNamesake = [&](const Yaml& other) { return other.key == item.key; };
            // Of two namesakes the first stays and the second is told. The search starts at this
            // table's own items, so an outer table may use the same key.
            if (node.what == Yaml::LIST || std::none_of(pending.begin() + first, pending.end(), isNamesake))
                pending.push_back(std::move(item));
            else tellFault(file + ':' + std::to_string(line), '"' + item.key + "\" is written twice");
        }
        node.items.assign(std::move_iterator(pending.begin() + first), std::move_iterator(pending.end()));
        pending.resize(first);
        return node;
    }
};
}

Yaml parse(const std::string& file, const std::string& text)
{
    // A deque doesn't move its elements when it grows at the end, so the pointers to earlier names
    // stay good.
    static std::deque<std::string> files;    // nodes keep pointing at their file's name
    return parseLines(&files.emplace_back(file), text, 1);
}

// Nothing when they cannot be read at all.
Yaml parseLines(const std::string* name, std::string_view text, int firstLine)
{
    const std::string& file = *name;
    Parser             parser(file, text, firstLine);
    countWork(5 + text.size() / 25);
    try {
        Yaml root;
        // When the text holds several documents, the last one counts. An empty text has none, so
        // root stays NOTHING and that is told below.
        while (parser.next() != YAML_STREAM_END_EVENT)
            if (parser.event.type == YAML_DOCUMENT_START_EVENT) {
                parser.next();
                root = parser.value();
            }
        // A list passes when its first item is a table; the others are not looked at here.
        if (root.what == Yaml::MAP || root.isTables()) return root;
        tellFault(file + ':' + std::to_string(firstLine), "a file holds names with their values, found " + root.found());
    } catch (const Unreadable& fault) {
        tellFault(file + ':' + std::to_string(fault.line), fault.why);
    }
    return {};
}
