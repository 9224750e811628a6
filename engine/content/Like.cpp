// One template is like another, with a few values changed.
#include "engine/content/Cast.hpp"
#include "engine/content/Files.hpp"
#include <algorithm>

// What `over` says counts; tables are mixed entry by entry, and "no" in a table's place takes it out.
static Yaml mixed(Yaml under, Yaml over)
{
    for (Yaml& item : over.items) {
        const auto same = std::ranges::find(under.items, item.key, &Yaml::key);
        if (same == under.items.end()) under.items.push_back(std::move(item));
        else if (same->what == Yaml::MAP && item.what == Yaml::MAP) *same = mixed(std::move(*same), std::move(item));
        else if ((same->what == Yaml::MAP || same->isTables()) && item.text == "no") under.items.erase(same);
        else *same = std::move(item);
    }
    over.items = std::move(under.items);
    return over;
}

// `around`: the files in which this happens.
static Yaml whole(Yaml node, std::vector<const Yaml*>& around)
{
    for (Yaml& item : node.items)
        if ((item.what == Yaml::MAP || item.isTables()) && item.key != "model")
            item = whole(std::move(item), around);    // models have their own

    if (const auto found = std::ranges::find(node.items, "like", &Yaml::key); found != node.items.end()) {
        const Yaml like = *found;
        node.items.erase(found);
        if (const Yaml& file = fileAt(like.text); file.what == Yaml::MAP && !std::ranges::count(around, &file)) {
            around.push_back(&file);
            node = mixed(whole(file, around), std::move(node));
            around.pop_back();
        } else if (!hasContent(like.text) && isCast(like.text)) {
            node.items.insert(node.items.begin(), like.word("cast", like.text));
        } else {
            tell(like, node.key, "\"like\" wants a template that is not like this one, found " + like.found());
        }
    }

    // "cast: yes" means the name of the outermost that has an entry, so that one file can serve a family of templates.
    const auto cast = std::ranges::find(node.items, "cast", &Yaml::key);
    if (cast != node.items.end() && cast->text == "yes" && isCast(node.key)) cast->items = {cast->word("", node.key)};
    return node;
}

Yaml whole(const Yaml& file)
{
    std::vector<const Yaml*> around{&file};
    return whole(file, around);
}
