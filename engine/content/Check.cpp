/*
 * Loads and builds the content and reports mistakes through tell and tellFault, not through return
 * values. Paths come from folder listings, from the cast's entries, or from functions that
 * AskedFor objects register beforehand; most checks then take their share of these and pass them
 * to the loaders. The list of things still to make excuses a path that code asks for and that does
 * not exist, and checkStillToMake in turn reports listed things that do exist.
 */
#include "engine/content/Check.hpp"
#include "engine/content/Cast.hpp"
#include "engine/content/Content.hpp"
#include "engine/content/Files.hpp"
#include "engine/content/Reader.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Fonts.hpp"
#include "engine/look/Text.hpp"
#include "engine/shapes/Model.hpp"
#include "engine/shapes/ModelFiles.hpp"
#include "engine/shapes/Parts.hpp"
#include "engine/world/Engine.hpp"
#include <algorithm>
#include <fmt/core.h>
#include <sstream>

namespace {
constexpr const char* TO_MAKE = "to-make";

// Takes every `of`th entry from `number` on: with number 1 and of 3, eight entries give those at
// 1, 4 and 7. Shares 0 to of - 1 together cover the list once, provided it has the same order in
// each run. `of` must be at least 1, or the loop would not advance.
template <class T> std::vector<T> shareOf(const std::vector<T>& all, Share share)
{
    std::vector<T> some;
    for (size_t i = share.number; i < all.size(); i += share.of) some.push_back(all[i]);
    return some;
}

// The folder is put back in front and the ending cut off, so "egg.yaml" below "models/" becomes
// "models/egg", the form that the loaders take. Whoever reports a fault adds the ending again.
std::vector<std::string> pathsBelow(const std::string& folder, std::string_view ending)
{
    std::vector<std::string> paths;
    for (const std::string& file : filesBelow(folder))
        if (file.ends_with(ending)) paths.push_back(folder + file.substr(0, file.size() - ending.size()));
    return paths;
}

// A file with two endings, like body.states.yaml, is read by those who name it; these folders hold tables with readers of their own.
bool isTable(const std::string& path)
{
    const auto holdsIt = [&](const char* folder) { return path.starts_with(folder); };
    return lastName(path).find('.') != std::string::npos ||
           std::ranges::any_of(std::array{"models/", "motion/", "cookbook/", "sound/", "voice/"}, holdsIt);
}

void checkLetters(Object& tree, const std::string& path)
{
    tree.forEach<Text>([&](Text& text) {
        for (const char32_t character : missingCharacters(text.text))
            tellFault(path + ".yaml", fmt::format("{}: no font has the character U+{:04X}", text.object->name, uint32_t(character)));
    });
}

// The game writes world numbers as local ones, so what holds a scene's working parts must not move them. Things that are put there
// (models, other templates, cameras) stand where they like.
void checkRoot(Object& root, const Yaml& written)
{
    // Whatever is a thing by itself may stand anywhere: a root made from a template or the cast,
    // one with a shape among its entries, or one with a camera below it.
    const bool isThing =
        written.find("like") || written.find("cast") || std::ranges::any_of(written.items, isShapeWord) || root.getBelow<Camera>();
    // Only components that override start or frame count as working parts. A root without them, or
    // without children, has nothing that its own place could disturb.
    bool works = false;
    root.forEach<Component>([&](Component& component) { works |= (component.kind->steps & (Class::START | Class::FRAME)) != 0; });
    if (isThing || !works || !root.firstChild()) return;
    if (root.position != vec3(0) || !root.angles.isZero() || root.scale != vec3(1))
        tell(written, root.name, "a root of a scene stands at the origin, unturned, at size 1: place what is in it");
}

// Models are found by their lines, without parsing the file.
void checkFound(const shapes::ModelFile& file, const Yaml& written)
{
    // Compares the model that the file finds by its lines with the parsed one. A missing model and
    // one whose text differs are both told, since either means that the layout misleads the search
    // by lines.
    const auto check = [&](const Yaml& model) {
        if (const Yaml* const found = file.model(model.key); !found || found->spelt() != model.spelt())
            tell(model, model.key, "a model's name begins its line, a shared one's after two spaces, and its further lines are set in");
    };
    // Models stand at the top level or inside "shared". Other keys that file.top() knows are not
    // models and are passed over.
    for (const Yaml& item : written.items)
        if (item.key == "shared") std::ranges::for_each(item.items, check);
        else if (!file.top().find(item.key)) check(item);
}

// Keeps the function, not its paths, so that registering costs little and the paths are built only
// when checkAskedFor calls it.
struct Asked {
    AskedFor::What what;
    AskedFor::Paths (*paths)();
};
std::vector<Asked>& asked()
{
    // Static inside the function, so that the list exists as soon as the first AskedFor is
    // constructed. Those are statics of other source files, and the order in which files
    // initialise theirs is not fixed.
    static std::vector<Asked> all;
    return all;
}

// Templates and scenes are only looked for here, while the other kinds are really loaded. An empty
// sheet or an empty file counts as missing.
bool exists(AskedFor::What what, const std::string& path)
{
    std::string bytes;
    switch (what) {
    case AskedFor::TEMPLATES: return hasContent(path) || isCast(path);
    case AskedFor::SCENES: return hasScene(path);
    case AskedFor::SPRITES: return !loadSheet(path).empty();
    case AskedFor::TEXTURES: return bool(loadTexture(path));
    case AskedFor::TEXTS: return bool(loadText(path));
    case AskedFor::FILES: return readFile(path, bytes) && !bytes.empty();
    }
    return false;
}

// One on each line; after # follows what it is.
std::vector<std::string> stillToMake()
{
    std::vector<std::string> paths;
    std::istringstream       lines(loadText(TO_MAKE).text);
    for (std::string line; std::getline(lines, line);) {
        // Without a '#', find gives npos, and the smaller number, the line's own length, leaves
        // the line whole.
        line.resize(std::min(line.find('#'), line.size()));
        // "sprites/egg  # soon" ends up as "sprites/egg". On a blank line find_last_not_of gives
        // npos, which plus 1 wraps to 0 and empties the line, so it is skipped below.
        line.resize(line.find_last_not_of(' ') + 1);
        if (!line.empty()) paths.push_back(line);
    }
    return paths;
}

// A name without a folder stands for that name in any.
bool isListedAs(std::string_view path, const std::string& listed)
{
    // Listed "egg" matches both "models/egg" and "sprites/egg", while listed "models/egg" matches
    // only that whole path. Letter case does not count on either side.
    return smallLetters(listed.find('/') == listed.npos ? lastName(path) : path) == smallLetters(listed);
}
}

AskedFor::AskedFor(What what, Paths (*paths)()) { asked().push_back({what, paths}); }

bool isStillToMake(std::string_view path)
{
    return std::ranges::any_of(stillToMake(), [&](const std::string& listed) { return isListedAs(path, listed); });
}

void checkTemplates(Share share)
{
    // Tables and scenes are only read as files here, because they are not templates; checkScenes
    // builds the scenes.
    for (const std::string& path : shareOf(pathsBelow("", ".yaml"), share))
        if (isTable(path) || path.starts_with("scenes/")) fileAt(path);
        else if (const Template<> made = loadTemplate(path)) checkLetters(*made, path);
}

void checkScene(std::string_view path)
{
    // Builds the scene below a holder of its own. finish() has to come before the checks, which
    // look at the built objects.
    Object* const holder = Reader::emptyScene(fileAt(path));
    Reader::build(*holder, fileAt(path)).finish();
    checkLetters(*holder, std::string(path));
    // Roots are matched to their entries in the file by name; one without an entry of that name is
    // not checked.
    for (const Ref<Object>& root : holder->children())
        if (const Yaml* const written = fileAt(path).find(root->name)) checkRoot(*root, *written);
    // The holder is a plain pointer, so it must be discarded by hand, and only after the last look
    // at its roots.
    Engine::discard(holder);
}

void checkScenes(Share share)
{
    for (const std::string& path : shareOf(pathsBelow("scenes/", ".yaml"), share))
        if (!isTable(path)) checkScene(path);
}

void checkModels(Share share)
{
    constexpr float COARSE = 1;    // the words are the same however finely they are cut

    // Gathered over all files before it is shared out, so that shares split single models, not
    // files. The checks for names and lines in this loop therefore run whole in each share.
    std::vector<const Yaml*> all;
    for (const std::string& path : pathsBelow("models/", ".yaml")) {
        const shapes::ModelFile* const file = shapes::ModelFile::at(path);
        if (!file || path.ends_with(".more")) continue;    // those are laid on other models, and checked with them
        for (const Yaml* const model : file->ownModels()) {
            all.push_back(model);
            // findModel gives one model for a name, so a different one found under this name means
            // that the name is used twice. Files with a dot in their last name may repeat names.
            if (const Yaml* const first = shapes::findModel(model->key); first && first != model && lastName(path).find('.') == path.npos)
                tell(*model, model->key, "this name is taken in " + *first->file);
        }
        checkFound(*file, fileAt(path));
    }
    // The result is dropped: building serves only to bring out faults in the model's words.
    for (const Yaml* const model : shareOf(all, share)) shapes::buildModel(*model, COARSE);
    for (const std::string& path : shareOf(pathsBelow("models/", ".glb"), share)) {
        std::string bytes, mistake;
        readFile(path + ".glb", bytes);
        shapes::readGlb(bytes, mistake);
        if (!mistake.empty()) tellFault(path + ".glb", mistake);
    }
}

// Names with a star are checked where code asks for them.
void checkCast(Share share)
{
    for (const Yaml* const entry : shareOf(castEntries(), share))
        if (entry->key.find('*') == std::string::npos && !loadTemplate(entry->key))
            tell(*entry, entry->key, "it leads to no model or sprite");
}

void checkAskedFor(Share share)
{
    // Indexed by AskedFor::What, so the order must stay that of the enumeration.
    static constexpr const char* CALLED[] = {"template", "scene", "sprite", "texture", "text", "file"};
    for (const auto& [what, paths] : asked())
        for (const std::string& path : shareOf(paths(), share))
            if (exists(what, path)) {
                // exists() only looked whether there is such a template; loading it also brings
                // out the faults inside.
                if (what == AskedFor::TEMPLATES) loadTemplate(path);
            } else if (!isStillToMake(path)) {
                tellFault(path, fmt::format("the code asks for this {}, and there is none: make it, or list it in {}.txt", CALLED[what],
                                            TO_MAKE));
            }
}

void checkSprites()
{
    // loadSprite wants the path without its first folder: "sprites/marks/tick" is asked for as
    // "marks/tick".
    for (const std::string& path : pathsBelow("sprites/", ".svg"))
        if (!loadSprite(path.substr(path.find('/') + 1))) tellFault(path + ".svg", "a drawing wants its width and height");
}

void checkStillToMake()
{
    const std::vector<std::string> files = pathsBelow("", ".yaml");
    for (const std::string& listed : stillToMake()) {
        bool isMade = std::ranges::any_of(files, [&](const std::string& path) { return isListedAs(path, listed); });
        // Tries the listed path as each kind in turn, since the list does not say which is meant.
        // The loop relies on TEMPLATES being the first member, FILES the last, and the values
        // having no gaps.
        for (int what = AskedFor::TEMPLATES; what <= AskedFor::FILES; ++what) isMade |= exists(AskedFor::What(what), listed);
        if (isMade) tellFault(fmt::format("{}.txt", TO_MAKE), '"' + listed + "\" has been made: take it off the list");
    }
}
