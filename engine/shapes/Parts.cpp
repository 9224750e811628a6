#include "engine/shapes/Parts.hpp"
#include "engine/content/Files.hpp"
#include "engine/device/Loaded.hpp"
#include "engine/shapes/Likeness.hpp"
#include "engine/shapes/Model.hpp"
#include "engine/shapes/ModelFiles.hpp"
#include <algorithm>
#include <deque>
#include <glm/common.hpp>
#include <map>
#include <memory>

static constexpr float CLOSE = 32, NEAR = 12, FAR = 3.5f;    // pixels that a unit takes on the screen, about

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

// Gives single shapes joints of their own, in their middles. A name that a group has means that group.
static void takeApart(shapes::Model& fine, shapes::Model& rough, const std::set<std::string>& names)
{
    const auto moveTo = [](shapes::Model& model, size_t number, int joint, vec3 middle) {
        if (number >= model.parts.size()) return;
        model.parts[number].joint = joint;
        for (shapes::Vertex& vertex : model.parts[number].vertices) vertex.position -= middle;
    };
    for (const std::string& name : names) {
        if (std::any_of(fine.joints.begin() + 1, fine.joints.end(), [&](const shapes::Joint& joint) { return isCopyOf(joint.name, name); }))
            continue;
        for (size_t i = 0; i < fine.parts.size(); ++i) {
            if (!isCopyOf(fine.parts[i].name, name) || fine.parts[i].vertices.empty()) continue;
            const vec3 middle    = middleOf(fine.parts[i]);
            const int  joint     = int(fine.joints.size());
            const bool hasGrains = i + 1 < fine.parts.size() && fine.parts[i + 1].name.starts_with(name + " grains");
            fine.joints.push_back({fine.parts[i].name, fine.parts[i].joint, {middle}});
            for (shapes::Model* const model : {&fine, &rough}) {
                moveTo(*model, i, joint, middle);
                if (hasGrains) moveTo(*model, i + 1, joint, middle);
            }
        }
    }
}

static std::vector<Part> partsOf(shapes::Model fine, shapes::Model rough, const std::set<std::string>& apart)
{
    static int    made   = 0;
    const uint8_t number = uint8_t(1 + made++ % 254);
    if (fine.joints.empty()) return {};
    takeApart(fine, rough, apart);

    std::vector<Part> parts;
    for (const shapes::Joint& joint : fine.joints) {
        Shape* const shape = shapeOf(fine, int(parts.size()), number);
        if (shape) shape->rough = shapeOf(rough, int(parts.size()), number);
        const auto& [at, turn, size] = joint.place;
        parts.push_back({joint.name, joint.parent, mirrored(at), turn * vec3(1, -1, -1), size, joint.shown, shape});
    }
    return parts;
}

static void offerCloseUps(const std::vector<Part>& parts, const Yaml& words, const std::set<std::string>& apart)
{
    constexpr size_t MOST_CORNERS = 16000;

    size_t corners = 0;
    for (const Part& part : parts) corners += part.shape ? part.shape->corners.size() : 0;
    if (corners > MOST_CORNERS) return;

    struct CloseUps {
        Yaml                  words;
        std::set<std::string> apart;
        std::vector<Part>     parts;    // their rough shapes are the close ones here
    };
    const auto all = std::make_shared<CloseUps>(CloseUps{words, apart, {}});
    for (size_t i = 0; i < parts.size(); ++i) {
        Shape* const usual = const_cast<Shape*>(parts[i].shape);
        if (!usual) continue;
        usual->closeUp = [all, usual, i]() -> const Shape& {
            if (all->parts.empty())
                all->parts = partsOf(shapes::buildModel(all->words, NEAR), shapes::buildModel(all->words, CLOSE), all->apart);
            const Shape* const close = all->parts[i].shape->rough;
            return close ? *close : *usual;
        };
    }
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

    const Yaml&          inFile = file ? fileAt("models/" + name.text.substr(0, slash)) : name;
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
static std::vector<Part> build(const Yaml& model, const Yaml& changes, const std::set<std::string>& apart)
{
    const std::string& object = changes.key;
    if (std::string bytes, mistake; model.text.ends_with(".glb") && readFile(glbPath(model), bytes)) {
        const shapes::Model read = shapes::readGlb(bytes, mistake);
        if (!mistake.empty()) tell(model, object, model.found() + " cannot be read: " + mistake);
        return partsOf(read, {}, apart);
    }
    Yaml words = model.what == Yaml::MAP ? Yaml(model).under(object) : wordsOf(model);
    if (words.what == Yaml::NOTHING) {
        tell(model, object, "\"model\" wants the name of a model, found " + model.found());
        return {};
    }
    if (const shapes::Teller teller{object}; !changes.items.empty()) words = shapes::Likeness(teller).changed(words, changes);
    std::vector<Part> parts = partsOf(shapes::buildModel(words, NEAR), shapes::buildModel(words, FAR), apart);
    offerCloseUps(parts, words, apart);
    return parts;
}

static void spell(const Yaml& value, std::string& text)
{
    text += value.key + ':' + value.text + '[';
    for (const Yaml& item : value.items) spell(item, text);
    text += ']';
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
    if (item.isTables() || (item.what == Yaml::MAP && item.key != "spiral")) return false;    // a part may have such a name
    static const std::set<std::string_view> words{
        "sprite", "ball",    "box",    "board",   "profile", "tube",   "ring",       "pressed outline", "pressed corners", "disc",
        "line",   "between", "spiral", "edge",    "corner",  "folds",  "fold depth", "radius",          "half height",     "cut",
        "inside", "colour",  "glossy", "outline", "sides",   "lining", "patches",    "stripes",         "grains"};
    return words.contains(item.key);
}

const std::vector<Part>& partsOf(const Yaml& object, const std::set<std::string>& apart)
{
    Yaml words = object.table({});
    std::ranges::copy_if(object.items, std::back_inserter(words.items), isShapeWord);

    // The same words give the same shapes, wherever they stand.
    static std::map<std::string, std::vector<Part>> known;
    std::string                                     spelt;
    spell(words, spelt);
    for (const std::string& name : apart) spelt += name + ',';
    std::vector<Part>& parts = known[spelt];
    if (!parts.empty()) return parts;

    Yaml others = Yaml(words).under(object.key);
    std::erase_if(others.items, [](const Yaml& item) { return item.key == "model" || item.key == "sprite"; });
    if (const Yaml* const sprite = words.find("sprite")) {
        for (const Yaml& item : others.items) tell(item, object.key, '"' + item.key + "\" does nothing to a sprite: tell its Renderer");
        if (const Sprite picture = loadSprite(sprite->text)) parts = {{.sprite = picture}};
        else tell(*sprite, object.key, "\"sprite\" wants a flat picture, found " + sprite->found());
    } else if (const Yaml* const model = words.find("model")) {
        parts = build(*model, others, apart);
    } else {
        parts = build(words, object.table({}).under(object.key), apart);
    }
    return parts;
}
