#include "engine/shapes/Parts.hpp"
#include "engine/content/Files.hpp"
#include "engine/device/Loaded.hpp"
#include "engine/shapes/Likeness.hpp"
#include "engine/shapes/Model.hpp"
#include "engine/shapes/ModelFiles.hpp"
#include "engine/world/Scenes.hpp"
#include <algorithm>
#include <deque>
#include <glm/common.hpp>
#include <map>
#include <memory>

// How finely models are cut, in pixels that a unit takes on the screen. Close by, where few things are seen, a finer cut costs little.
struct Cut {
    float madeFor, usedUpTo;
};
static constexpr Cut    CUTS[]    = {{1, 1.4f}, {2.2f, 2.8f}, {3.2f, 4.2f}, {4.3f, 5.7f}, {5.8f, 7.5f},
                                     {8, 9.5f}, {12, 12.5f},  {15, 16.5f},  {20, 26},     {32, 1e9f}};
static constexpr size_t USUAL_CUT = 6;    // colliders take it

// ---- From a model's parts to shapes

// Models have +x on the right; the game's space has it on the left. Its cameras look the other way round, too, so the corners of a
// triangle keep their order on the screen.
static vec3 mirrored(vec3 place) { return {-place.x, place.y, place.z}; }

static void add(Shape& shape, const shapes::Part& part)
{
    const uint32_t first = uint32_t(shape.corners.size());
    for (const shapes::Vertex& from : part.vertices) {
        Shape::Corner corner{mirrored(from.position), mirrored(from.normal), {}, {}, part.outline, from.word};
        for (int i = 0; i < 4; ++i) {
            corner.colour[i] = from.colour[i];
            corner.shade[i]  = from.shade[i];
        }
        if (shape.corners.empty()) shape.low = shape.high = corner.at;
        shape.low  = glm::min(shape.low, corner.at);
        shape.high = glm::max(shape.high, corner.at);
        shape.corners.push_back(corner);
    }
    for (const uint32_t corner : part.indices) shape.order.push_back(first + corner);
}

static std::deque<Shape> s_shapes;

size_t loadedShapes() { return s_shapes.size(); }

// What one joint moves; none when it only holds others.
static Shape* shapeOf(const shapes::Model& model, int joint, uint8_t number)
{
    Shape  shape;
    size_t corners = 0, order = 0;
    for (const shapes::Part& part : model.parts)
        if (part.joint == joint) {
            corners += part.vertices.size();
            order += part.indices.size();
        }
    if (order == 0) return nullptr;
    shape.corners.reserve(corners);
    shape.order.reserve(order);
    for (const bool flat : {false, true}) {
        for (const shapes::Part& part : model.parts)
            if (part.joint == joint && part.flat == flat) add(shape, part);
        if (!flat) shape.solid = shape.order.size();
    }
    for (const shapes::Part& part : model.parts)
        if (part.joint == joint) shape.clear = std::max(shape.clear, part.clear);
    shape.model = number;
    for (const auto& [name, shading] : model.words) shape.words.push_back({name, shading});
    return &s_shapes.emplace_back(std::move(shape));
}

static vec3 middleOf(const shapes::Part& part)
{
    vec3 low = part.vertices[0].position, high = low;
    for (const shapes::Vertex& vertex : part.vertices) {
        low  = glm::min(low, vertex.position);
        high = glm::max(high, vertex.position);
    }
    return (low + high) / 2.f;
}

namespace {
struct Loosened {    // a single shape that has got a joint of its own, in its middle
    size_t part;
    int    joint;
    vec3   middle;

    void moveIn(shapes::Model& model) const
    {
        if (part >= model.parts.size()) return;
        model.parts[part].joint = joint;
        for (shapes::Vertex& vertex : model.parts[part].vertices) vertex.position -= middle;
    }
};

// One model in all its cuts.
struct Cuts {
    Yaml                  words;    // none: it has only the usual cut
    std::vector<Loosened> loosened;
    std::vector<vec3>     middles;    // where each joint stands in the model
    uint8_t               number = 0;
    size_t                finest = USUAL_CUT;
    std::vector<Shape*>   shapes[std::size(CUTS)];    // of each joint

    const Shape& shapeFor(size_t joint, float pixels);
    void         keepMiddles(shapes::Model& model) const;
};
}

// A piece's own middle depends a little on how finely it is cut, and a gap between two would show.
void Cuts::keepMiddles(shapes::Model& model) const
{
    for (shapes::Part& part : model.parts) {
        const glm::mat4& rest = model.joints[part.joint].rest;
        const vec3       way  = glm::inverse(glm::mat3(rest)) * (vec3(rest[3]) - middles[part.joint]);
        if (way != vec3(0))
            for (shapes::Vertex& vertex : part.vertices) vertex.position += way;
    }
}

const Shape& Cuts::shapeFor(size_t joint, float pixels)
{
    size_t cut = 0;
    while (cut < finest && CUTS[cut].usedUpTo < pixels) ++cut;
    if (shapes[cut].empty()) {
        shapes::Model model = shapes::buildModel(words, CUTS[cut].madeFor);
        keepMiddles(model);
        for (const Loosened& one : loosened) one.moveIn(model);
        for (size_t i = 0; i < shapes[USUAL_CUT].size(); ++i) shapes[cut].push_back(shapeOf(model, int(i), number));
    }
    return *(shapes[cut][joint] ? shapes[cut][joint] : shapes[USUAL_CUT][joint]);
}

// Gives single shapes joints of their own. A name that a group has means that group.
static std::vector<Loosened> takeApart(shapes::Model& model, const std::set<std::string>& names)
{
    std::vector<Loosened> all;
    for (const std::string& name : names) {
        const auto hasName = [&](const shapes::Joint& joint) { return isCopyOf(joint.name, name); };
        if (std::any_of(model.joints.begin() + 1, model.joints.end(), hasName)) continue;
        for (size_t i = 0; i < model.parts.size(); ++i) {
            if (!isCopyOf(model.parts[i].name, name) || model.parts[i].vertices.empty()) continue;
            const vec3 middle    = middleOf(model.parts[i]);
            const int  joint     = int(model.joints.size());
            const bool hasGrains = i + 1 < model.parts.size() && model.parts[i + 1].name.starts_with(name + " grains");
            model.joints.push_back({model.parts[i].name, model.parts[i].joint, {middle}});
            all.emplace_back(i, joint, middle).moveIn(model);
            if (hasGrains) all.emplace_back(i + 1, joint, middle).moveIn(model);
        }
    }
    return all;
}

// What is seen through is drawn after all that is solid: it gets joints of its own, and the drawings that follow it go along.
static void setClearApart(shapes::Model& model, std::vector<Loosened>& all)
{
    const int joints = int(model.joints.size());
    for (int joint = 0; joint < joints; ++joint) {
        std::vector<size_t> parts;
        for (size_t i = 0; i < model.parts.size(); ++i)
            if (model.parts[i].joint == joint && !model.parts[i].vertices.empty()) parts.push_back(i);
        const shapes::Part* first  = nullptr;
        const auto          isLike = [&](const shapes::Part& part) {
            return part.clear > 0 && first && part.clear == first->clear && isCopyOf(part.name, first->name);
        };
        for (const size_t i : parts)
            if (!first && !model.parts[i].flat) first = &model.parts[i];
        if (std::ranges::all_of(parts, [&](size_t i) { return model.parts[i].flat || isLike(model.parts[i]); })) continue;

        first    = nullptr;
        int home = joint;
        for (const size_t i : parts) {
            const shapes::Part& part = model.parts[i];
            if (part.clear > 0 && !isLike(part)) {
                first = &part;
                home  = int(model.joints.size());
                model.joints.push_back({part.name, joint});
            }
            if (home != joint && (part.flat || part.clear > 0)) all.emplace_back(i, home, vec3(0)).moveIn(model);
        }
    }
}

// `words`: what it was built from, if anything.
static std::vector<Part> partsOf(shapes::Model model, Yaml words, const std::set<std::string>& apart)
{
    constexpr size_t MOST_CORNERS = 16000;    // a model with more gets no finer cut

    static int made = 0;
    if (model.joints.empty()) return {};
    std::vector<vec3> middles;
    for (const shapes::Joint& joint : model.joints) middles.emplace_back(joint.rest[3]);
    std::vector<Loosened> loosened = takeApart(model, apart);
    setClearApart(model, loosened);
    const auto cuts = std::make_shared<Cuts>(Cuts{std::move(words), std::move(loosened), middles, uint8_t(1 + made++ % 254)});

    std::vector<Part> parts;
    size_t            corners = 0;
    for (const shapes::Joint& joint : model.joints) {
        const size_t number = parts.size();
        Shape* const shape  = cuts->shapes[USUAL_CUT].emplace_back(shapeOf(model, int(number), cuts->number));
        if (shape) corners += shape->corners.size();
        if (shape && cuts->words.what != Yaml::NOTHING)
            shape->cutFor = [cuts, number](float pixels) -> const Shape& { return cuts->shapeFor(number, pixels); };
        const auto& [at, turn, size] = joint.place;
        parts.push_back({joint.name, joint.parent, mirrored(at), turn * vec3(1, -1, -1), size, joint.shown, shape});
    }
    if (corners <= MOST_CORNERS) cuts->finest = std::size(CUTS) - 1;
    return parts;
}

// ---- Finding the words

static std::string glbPath(const Yaml& name) { return "models/" + name.text; }

// What "model: NAME" stands for; nothing when there is none. A look or part of a model is a model that is like it.
static Yaml wordsOf(const Yaml& name)
{
    const size_t             slash = name.text.rfind('/');
    const std::string        bare  = name.text.substr(slash + 1);
    const shapes::ModelFile* file  = slash == name.text.npos ? nullptr : shapes::ModelFile::at("models/" + name.text.substr(0, slash));
    if (slash != name.text.npos && !file) return {};
    if (const Yaml* const model = file ? file->model(bare) : shapes::findModel(bare)) return *model;

    const Yaml&          inFile = file ? file->top() : name;
    const Yaml           like   = inFile.word("like", bare);
    const shapes::Teller teller{bare};
    return shapes::Likeness(teller).named(like) ? inFile.table({like}).under(bare) : Yaml();
}

bool hasModel(const Yaml& name)
{
    std::string bytes;
    return name.text.ends_with(".glb") ? readFile(glbPath(name), bytes) : wordsOf(name).what != Yaml::NOTHING;
}

// `changes`: words such as "colour" that stand beside the model's name and reach all its parts.
static Work build(const Yaml& model, const Yaml& changes, const std::set<std::string>& apart, std::vector<Part>& parts)
{
    const std::string& object = changes.key;
    if (std::string bytes, mistake; model.text.ends_with(".glb") && readFile(glbPath(model), bytes)) {
        const shapes::Model read = shapes::readGlb(bytes, mistake);
        if (!mistake.empty()) tell(model, object, model.found() + " cannot be read: " + mistake);
        parts = partsOf(read, Yaml(), apart);
        co_return;
    }
    Yaml words = model.what == Yaml::MAP ? Yaml(model).under(object) : wordsOf(model);
    if (words.what == Yaml::NOTHING) {
        tell(model, object, "\"model\" wants the name of a model, found " + model.found());
        co_return;
    }
    if (const shapes::Teller teller{object}; !changes.items.empty()) words = shapes::Likeness(teller).changed(words, changes);
    co_await Work();

    shapes::Model built;
    co_await shapes::buildModel(words, CUTS[USUAL_CUT].madeFor, built);
    if (parts.empty()) parts = partsOf(std::move(built), std::move(words), apart);    // else another has been quicker
}

// ---- What the reader of content files asks for

bool isCopyOf(std::string_view part, std::string_view name)
{
    if (!part.starts_with(name)) return false;
    part.remove_prefix(name.size());
    if (part.starts_with(" mirrored")) part.remove_prefix(std::string_view(" mirrored").size());
    return part.empty() || (part[0] == ' ' && part.find_first_not_of(" 0123456789") == part.npos);
}

bool isShapeWord(const Yaml& item)
{
    if (item.key == "model") return true;
    if (item.isTables() || (item.what == Yaml::MAP && !(item.key == "spiral" && item.find("turns"))))
        return false;    // a part may have such a name
    static const std::set<std::string_view> words{
        "sprite",          "ball",    "box",    "board",       "profile", "tube",    "ring",   "pressed outline",
        "pressed corners", "disc",    "line",   "between",     "spiral",  "edge",    "corner", "folds",
        "fold depth",      "jagged",  "radius", "half height", "cut",     "inside",  "colour", "glossy",
        "clear",           "outline", "sides",  "lining",      "patches", "stripes", "grains", "coarse"};
    return words.contains(item.key);
}

// The same words give the same shapes, wherever they stand.
static std::map<std::string, std::vector<Part>> s_made;

static void freeSprites()
{
    std::erase_if(s_made, [](const auto& made) { return !made.second.empty() && made.second[0].sprite; });
}
static const bool s_isFreed = (whenFreeingUnused(freeSprites), true);

Work makeParts(const Yaml& object, const std::set<std::string>& apart, const std::vector<Part>*& made)
{
    Yaml words = object.table({});
    std::ranges::copy_if(object.items, std::back_inserter(words.items), isShapeWord);

    std::string spelt = words.spelt();
    for (const std::string& name : apart) spelt += name + ',';
    std::vector<Part>& parts = s_made[spelt];
    made                     = &parts;
    if (!parts.empty()) co_return;

    Yaml others = Yaml(words).under(object.key);
    std::erase_if(others.items, [](const Yaml& item) { return item.key == "model" || item.key == "sprite"; });
    if (const Yaml* const sprite = words.find("sprite")) {
        for (const Yaml& item : others.items) tell(item, object.key, '"' + item.key + "\" does nothing to a sprite: tell its Renderer");
        if (const Sprite picture = loadSprite(sprite->text)) parts = {{.sprite = picture}};
        else tell(*sprite, object.key, "\"sprite\" wants a flat picture, found " + sprite->found());
    } else if (const Yaml* const model = words.find("model")) {
        co_await build(*model, others, apart, parts);
    } else {
        const Yaml noChanges = object.table({}).under(object.key);
        co_await build(words, noChanges, apart, parts);
    }
}
