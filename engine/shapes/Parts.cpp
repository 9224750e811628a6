// From words to shapes. The words and the geometry behind them: engine/shapes.
#include "engine/shapes/Parts.hpp"
#include "engine/content/Files.hpp"
#include "engine/shapes/shapes.hpp"
#include <algorithm>
#include <glm/common.hpp>
#include <map>
#include <memory>
#include <set>

static constexpr float NEAR = 12, FAR = 3.5f;    // pixels that a unit takes on the screen, about

// ---- Words written in a content file go to the reader of models as a file of their own

static std::map<std::string, std::string> s_written;    // their names and texts

static shapes::Models& models()
{
    static shapes::Models all = [] {
        shapes::Models made;
        made.open = [](const std::string& path, std::string& text) {
            const auto written = s_written.find(path);
            if (written == s_written.end()) return readFile(path, text);
            text = written->second;
            return true;
        };
        return made;
    }();
    return all;
}

// A mistake begins with FILE:LINE. What was written as `from` stands in `file`.
static void tellMistakes(const std::string& from, const std::string& file)
{
    for (const std::string& mistake : models().mistakes) {
        const size_t line = from.size(), what = mistake.find(": ");
        if (mistake.starts_with(from) && what != mistake.npos)
            tellFault(file + mistake.substr(line, what - line), mistake.substr(what + 2));
        else tellFault(file, mistake);
    }
    models().mistakes.clear();
}

static void write(std::string& text, const Yaml& value, int& line)
{
    const auto quoted = [&](const std::string& word) {
        text += '\'';
        for (const char letter : word) text += letter == '\'' ? "''" : std::string(1, letter);
        text += '\'';
    };
    for (; line < value.line; ++line) text += '\n';    // so that a mistake tells the right line
    if (!value.key.empty()) quoted(value.key), text += ": ";
    if (value.what == Yaml::TEXT) return quoted(value.text);
    text += value.what == Yaml::LIST ? '[' : '{';
    for (const Yaml& item : value.items) write(text, item, line), text += ", ";
    text += value.what == Yaml::LIST ? ']' : '}';
}

// ---- From the reader's parts to shapes

// Models have +x on the right; the game's space has it on the left.
static vec3 mirrored(vec3 place) { return {-place.x, place.y, place.z}; }

static void add(Shape& shape, const shapes::Part& part)
{
    const uint32_t first = uint32_t(shape.corners.size());
    for (const shapes::Vertex& from : part.vertices) {
        Shape::Corner corner{mirrored(from.position), mirrored(from.normal), {}, {}, part.outline, from.word};
        for (int i = 0; i < 4; ++i) corner.colour[i] = from.colour[i], corner.shade[i] = from.shade[i];
        if (shape.corners.empty()) shape.low = shape.high = corner.at;
        shape.low  = glm::min(shape.low, corner.at);
        shape.high = glm::max(shape.high, corner.at);
        shape.corners.push_back(corner);
    }
    for (const auto corner : part.indices) shape.order.push_back(first + corner);
}

// What one joint moves; none when it only holds others.
static Shape* shapeOf(const shapes::Model& model, int joint, uint8_t number)
{
    auto shape   = std::make_unique<Shape>();
    shape->model = number;
    for (const auto& [name, shading] : model.words) shape->words.push_back({name, shading});
    for (const bool flat : {false, true}) {
        for (const shapes::Part& part : model.parts)
            if (part.joint == joint && part.flat == flat) add(*shape, part);
        if (!flat) shape->solid = shape->order.size();
    }
    return shape->order.empty() ? nullptr : shape.release();
}

static const std::vector<Part>& build(const std::string& file, const std::string& name)
{
    static std::map<std::string, std::vector<Part>> known;
    const auto [place, isNew] = known.try_emplace(file + ':' + name);
    if (!isNew) return place->second;
    const shapes::Model model = models().build(file, name, NEAR), rough = models().build(file, name, FAR);
    const uint8_t       number = uint8_t(1 + known.size() % 254);
    for (int i = 0; i < int(model.joints.size()); ++i) {
        const shapes::Joint& joint = model.joints[size_t(i)];
        Shape* const         shape = shapeOf(model, i, number);
        if (shape) shape->rough = shapeOf(rough, i, number);
        const auto& [at, turn, size] = joint.place;
        place->second.push_back({joint.name, joint.parent, mirrored(at), {turn.x, -turn.y, -turn.z}, size, joint.shown, shape});
    }
    return place->second;
}

// ---- What the reader of content files asks for

bool isShapeWord(const Yaml& item)
{
    if (item.key == "model") return true;
    const bool isSeveral = item.what == Yaml::LIST && !item.items.empty() && item.items[0].what == Yaml::MAP;
    if (isSeveral || (item.what == Yaml::MAP && item.key != "spiral")) return false;    // a part may have such a name
    static const std::set<std::string_view> words{
        "sprite", "ball",    "box",    "board",   "profile", "tube",   "ring",       "pressed outline", "pressed corners", "disc",
        "line",   "between", "spiral", "edge",    "corner",  "folds",  "fold depth", "radius",          "half height",     "cut",
        "inside", "colour",  "glossy", "outline", "sides",   "lining", "patches",    "stripes",         "grains"};
    return words.contains(item.key);
}

std::vector<Part> partsOf(const Yaml& object)
{
    if (const Yaml* const sprite = object.find("sprite")) {
        const Sprite picture = loadSprite(sprite->text);
        if (!picture) tell(*sprite, object.key, "\"sprite\" wants a flat picture, found " + sprite->found());
        return {{object.key, -1, vec3(0), vec3(0), vec3(1), true, nullptr, picture}};
    }
    const Yaml* const model = object.find("model");
    const std::string file  = *object.file;
    if (model && model->what == Yaml::TEXT) {    // FILE/NAME
        const size_t slash = model->text.rfind('/');
        const auto   parts = build("models/" + model->text.substr(0, slash) + ".yaml", model->text.substr(slash + 1));
        tellMistakes(file, file + ':' + std::to_string(model->line));
        return parts;
    }
    // Written out here: all the parts of a model, or one shape.
    std::string text = "{uses: [models/common.yaml], it: ";
    int         line = 1;
    if (model) {
        Yaml all = *model;
        all.key.clear();
        write(text, all, line);
    } else {
        text += '{';
        for (const Yaml& item : object.items)
            if (isShapeWord(item)) write(text, item, line), text += ", ";
        text += '}';
    }
    std::string name = file + '#' + std::to_string(std::hash<std::string>()(text));
    std::ranges::replace(name, '/', '|');    // it lies in no folder, so it finds what it uses
    s_written.try_emplace(name, text + '}');
    const auto parts = build(name, "it");
    tellMistakes(name, file);
    return parts;
}
