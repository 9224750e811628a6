#include "engine/look/Sprite.hpp"
#include "engine/content/Files.hpp"
#include "engine/device/Loaded.hpp"
#include "engine/world/Scenes.hpp"
#include <algorithm>
#include <cstdio>
#include <cstring>

CONTENT(Sheet, sprites, unit);

// The path of each drawing below sprites/, by its bare name in small letters.
static const std::multimap<std::string, std::string>& drawings()
{
    static const auto all = [] {
        std::multimap<std::string, std::string> found;
        for (const std::string& file : filesBelow("sprites/"))
            if (file.ends_with(".svg")) {
                const std::string path = file.substr(0, file.size() - std::strlen(".svg"));
                found.emplace(smallLetters(lastName(path)), path);
            }
        return found;
    }();
    return all;
}

static const char* after(const std::string& text, const char* word)
{
    const size_t at = text.find(word);
    return at == text.npos ? "" : text.c_str() + at + std::strlen(word);
}

static Sprite readDrawing(const std::string& path)
{
    TextureData picture;
    picture.name = lastName(path);
    picture.file = "sprites/" + path + ".svg";
    std::string text;
    if (!readFile(picture.file, text)) return {};

    picture.width  = std::atoi(after(text, " width=\""));
    picture.height = std::atoi(after(text, " height=\""));
    if (picture.width <= 0 || picture.height <= 0) return {};

    // Files are twice as large as what is seen, and their zero is the point that the picture turns round.
    const vec2 size = vec2(picture.width, picture.height) / 2.f;
    vec2       from(-1), extent(2);
    std::sscanf(after(text, "viewBox=\""), "%f %f %f %f", &from.x, &from.y, &extent.x, &extent.y);
    SpriteData made;
    made.name    = picture.name;
    made.low     = vec2(from.x / extent.x, -from.y / extent.y - 1) * size;
    made.high    = made.low + size;
    made.texture = Texture(std::move(picture));
    return Sprite(std::move(made));
}

static std::map<std::string, Sprite>       s_sprites;    // by path; empty where there is no drawing
static std::map<std::string, List<Sprite>> s_resized;    // the sheets that have a unit of their own

static void freeUnusedSprites()
{
    const auto isUnused = [](const Sprite& sprite) { return !sprite || sprite.isOnlyUser(); };
    std::erase_if(s_resized, [&](const auto& known) { return std::ranges::all_of(known.second, isUnused); });
    std::erase_if(s_sprites, [&](const auto& known) { return isUnused(known.second); });
}
static const bool s_isFreed = (whenFreeingUnused(freeUnusedSprites), true);

size_t loadedSprites()
{
    return size_t(std::ranges::count_if(s_sprites, [](const auto& known) { return bool(known.second); }));
}

static Sprite drawingAt(const std::string& path)
{
    const auto [place, isNew] = s_sprites.try_emplace(path);
    if (isNew) place->second = readDrawing(path);
    return place->second;
}

static List<Sprite> writtenSheet(std::string_view path)
{
    const Template<Sheet> sheet = fileAt(path).what == Yaml::MAP ? loadTemplate<Sheet>(path) : Template<Sheet>();
    if (!sheet) return {};
    if (sheet->unit == 1) return sheet->sprites;
    const auto [place, isNew] = s_resized.try_emplace(smallLetters(path), sheet->sprites);
    if (isNew)
        for (Sprite& sprite : place->second)
            if (sprite) sprite = Sprite({sprite->name, sprite->texture, sprite->low * sheet->unit, sprite->high * sheet->unit});
    return place->second;
}

static List<Sprite> numberedSheet(std::string_view path)
{
    const std::string stem = smallLetters(lastName(path));
    List<Sprite>      sheet;
    for (auto row = drawings().lower_bound(stem); row != drawings().end() && row->first.starts_with(stem); ++row) {
        std::string_view digits = std::string_view(row->first).substr(stem.size());
        if (digits.starts_with('_') || digits.starts_with('-')) digits.remove_prefix(1);
        if (digits.empty() || digits.size() > 3 || digits.find_first_not_of("0123456789") != digits.npos) continue;
        const size_t number = size_t(std::atoi(digits.data()));
        sheet.resize(std::max(sheet.size(), number + 1));
        sheet[number] = drawingAt(row->second);
    }
    return sheet;
}

Sprite loadSprite(std::string_view path)
{
    const std::string wanted = smallLetters(path);
    const auto [first, end]  = drawings().equal_range(std::string(lastName(wanted)));
    for (auto row = first; row != end; ++row)
        if (smallLetters(row->second) == wanted) return drawingAt(row->second);
    if (const List<Sprite> sheet = writtenSheet(path); !sheet.empty()) return sheet.front();
    return first == end ? Sprite() : drawingAt(first->second);
}

List<Sprite> loadSheet(std::string_view path)
{
    if (List<Sprite> sheet = writtenSheet(path); !sheet.empty()) return sheet;
    if (const Sprite single = loadSprite(path)) return {single};
    return numberedSheet(path);
}

Sprite spriteOf(const Texture& picture)
{
    const vec2 half = vec2(picture->width, picture->height) / 2.f;
    return Sprite({picture->name, picture, -half, half});
}

Sprite findSprite(const List<Sprite>& sheet, std::string_view name)
{
    const auto found = std::ranges::find_if(sheet, [&](const Sprite& sprite) { return sprite && sprite->name == name; });
    return found == sheet.end() ? Sprite() : *found;
}

bool Reads<Sprite>::read(Sprite& field, const Yaml& value, Reader&)
{
    field = value.what == Yaml::TEXT ? loadSprite(value.text) : Sprite();
    return field || value.what == Yaml::NOTHING;
}
