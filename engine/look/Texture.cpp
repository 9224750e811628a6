/*
 * Turns a content path or an inline record into a shared Texture, and paints copies of shapes in a
 * palette's colours. What a path led to is kept under it, so asking again gives the same texture,
 * while inline records are matched by their content. That identity matters, because repainted
 * shapes are kept by the addresses of shape and palette. When unused things are freed, pictures
 * leave the path map and are read anew on the next request; palettes remain in it.
 */
#include "engine/look/Texture.hpp"
#include "engine/content/Files.hpp"
#include "engine/device/Loaded.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Sprite.hpp"
#include "engine/shapes/Model.hpp"
#include "engine/shapes/ModelFiles.hpp"
#include "engine/shapes/Shape.hpp"
#include "engine/world/Scenes.hpp"
#include <algorithm>
#include <optional>

CONTENT(TextureData, name, colours, times);
CONTENT(Palette, colours, times);

static std::optional<vec3> colourIn(const Yaml& value) { return shapes::writtenColour(value.text); }

// The cookbook has a row "NAME_*" for each family of textures, which names the colour word; the number in the star's place names its value.
static Texture toolColour(const std::string& name)
{
    // The digits at the end are cut off: "cup07" gives digits = 3, so the row is "cup*", and atoi
    // makes the number "7" without its leading zero. A name that does not end in a digit has no
    // family.
    const size_t      digits = name.find_last_not_of("0123456789") + 1;
    const Yaml* const table  = fileAt("cookbook/cast").find("tool colours");
    const Yaml* const family = table && digits < name.size() ? table->find(name.substr(0, digits) + '*') : nullptr;
    if (!family) return {};

    const std::string number = std::to_string(std::atoi(&name[digits]));
    const Yaml* const word   = family->find("colour");
    // The family's own entry for the number wins over the table's common one.
    const Yaml* const choice = family->find(number) ? family->find(number) : table->find(number);
    const Yaml* const known  = fileAt("models/tools").find("colours");
    const Yaml* const value  = word && choice && known ? known->find(choice->text) : nullptr;
    if (!value || !colourIn(*value)) return {};

    TextureData made;
    made.name                = name;
    made.colours[word->text] = *colourIn(*value);
    return Texture(std::move(made));
}

static Texture readTexture(std::string_view path)
{
    const Yaml& file = fileAt(path);
    // The order decides when several would fit: a Palette in the file, then a tool's colour, then
    // a sprite.
    if (const Template<Palette> palette = file.what == Yaml::MAP ? loadTemplate<Palette>(path) : Template<Palette>()) {
        TextureData made;
        made.name    = file.key;
        made.colours = palette->colours;
        made.times   = palette->times;
        return Texture(std::move(made));
    }
    if (Texture tool = toolColour(std::string(path.substr(path.rfind('/') + 1)))) return tool;
    const Sprite sprite = loadSprite(path);
    return sprite ? sprite->texture : Texture();
}

static std::map<std::string, Texture, std::less<>> s_textures;    // by path

// Pictures are their sprites', and stay with those. Palettes stay for good, as the shapes do that were painted with them.
static void freePictures()
{
    std::erase_if(s_textures, [](const auto& known) { return known.second->isPicture(); });
}
static const bool s_isFreed = (whenFreeingUnused(freePictures), true);

size_t loadedTextures() { return s_textures.size(); }

Texture loadTexture(std::string_view path)
{
    if (const auto found = s_textures.find(path); found != s_textures.end()) return found->second;
    Texture made = readTexture(path);
    // A texture that was not found is not kept, so the next request looks for it again.
    if (made) s_textures.emplace(path, made);
    return made;
}

Texture captureFrame()
{
    TextureData made;
    made.name   = "frame";
    made.width  = int(screenSize.x);
    made.height = int(screenSize.y);
    // The size is set beforehand, so the reader finds it in the record; the white fallback fills
    // exactly that many pixels.
    if (readFrame) readFrame(made);
    else made.pixels.assign(size_t(made.width) * size_t(made.height), 0xFFFFFFFF);
    return Texture(std::move(made));
}

static void recolour(Shape::Corner& corner, const Shape& shape, const TextureData& palette)
{
    vec3 light = vec3(corner.colour[0], corner.colour[1], corner.colour[2]) / 255.f;
    vec3 shade = vec3(corner.shade[0], corner.shade[1], corner.shade[2]) / 255.f;

    // Words count from 1; 0 means that the corner has none, and it gets a default word instead.
    const Shape::ColourWord word  = corner.word ? shape.words[corner.word - 1] : Shape::ColourWord();
    auto                    given = palette.colours.find(word.name);
    if (given == palette.colours.end()) given = palette.colours.find("all");
    if (given != palette.colours.end()) {
        // Equal light and shade mean a corner without shading, and its new colour stays flat too.
        const bool isDrawing = light == shade;
        light                = given->second;
        shade                = isDrawing ? light : shapes::shaded(light, word.shading);
    }
    for (int i = 0; i < 3; ++i) {
        // Adding a half rounds to the nearest step: 0.4 times 0.5 gives 0.2 * 255 + 0.5 = 51.5,
        // stored as 51. The clamp keeps a factor above 1 from running over 255.
        corner.colour[i] = uint8_t(glm::clamp(light[i] * palette.times[i], 0.f, 1.f) * 255 + 0.5f);
        corner.shade[i]  = uint8_t(glm::clamp(shade[i] * palette.times[i], 0.f, 1.f) * 255 + 0.5f);
    }
}

const Shape& inPalette(const Shape& shape, const Texture& palette)
{
    if (!palette || palette->isPicture()) return shape;
    // The palette is held too: no later one can take its address.
    static std::map<std::pair<const Shape*, const TextureData*>, std::pair<Shape, Texture>> known;
    // The shape is copied just for a new pair. Entries of a std::map do not move, so the reference
    // given out survives later insertions.
    const auto [place, isNew] = known.try_emplace({&shape, palette.get()}, shape, palette);
    Shape& made               = place->second.first;
    if (isNew) {
        made.cutFor = {};
        for (Shape::Corner& corner : made.corners) recolour(corner, shape, *palette);
    }
    return made;
}

bool Reads<ColourWords>::read(ColourWords& field, const Yaml& value, Reader&)
{
    for (const Yaml& item : value.items) {
        const std::optional<vec3> colour = colourIn(item);
        if (!colour) return false;
        field[item.key] = *colour;
    }
    return value.what == Yaml::MAP;
}

// The same one each time that its file is read, or its shapes would be painted and kept anew.
static Texture writtenPalette(TextureData palette)
{
    // A record can fill just name, colours and times, so comparing these three is enough.
    static std::vector<Texture> known;
    const auto                  found = std::ranges::find_if(known, [&](const Texture& other) {
        return other->name == palette.name && other->times == palette.times && other->colours == palette.colours;
    });
    return found != known.end() ? *found : known.emplace_back(std::move(palette));
}

bool Reads<Texture>::read(Texture& field, const Yaml& value, Reader& reader)
{
    if (value.what == Yaml::MAP) {
        TextureData made;
        readRecord(&made, classOf<TextureData>(), value, reader);
        field = writtenPalette(std::move(made));
        return true;
    }
    // An empty value is a valid way to have no texture; a path that leads to none is a failure.
    field = value.what == Yaml::TEXT ? loadTexture(value.text) : Texture();
    return field || value.what == Yaml::NOTHING;
}
