/*
 * Turns the text of a model into numbers and flags, and tells what it cannot use. Each lookup in
 * Words goes through word(), which marks the word as asked for; the destructor then tells the
 * unmarked ones as mistakes. So a Words has to live until its thing is fully read, but no longer
 * than the Yaml and the Teller it refers to.
 */
#include "engine/shapes/Words.hpp"
#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace shapes {

void Teller::wrong(std::string_view word, const Yaml& value, const std::string& wanted) const
{
    mistake(value, '"' + std::string(word) + "\" wants " + wanted + ", found " + value.found());
}

float Teller::number(std::string_view word, const Yaml& value, float otherwise) const
{
    char*       end   = nullptr;
    const float found = std::strtof(value.text.c_str(), &end);
    // strtof stops at the first character it cannot use: "12px" leaves *end at p and is refused.
    // Empty text, inf and nan are refused as well.
    if (!value.text.empty() && !*end && std::isfinite(found)) return found;
    wrong(word, value, "a number");
    return otherwise;
}

glm::vec3 Teller::sizes(std::string_view word, const Yaml& value) const
{
    return value.what == Yaml::TEXT ? glm::vec3(number(word, value, 1)) : point<3>(word, value, glm::vec3(1));
}

Words::~Words()
{
    for (size_t i = 0; i < m_asked.size(); ++i)
        if (!m_asked[i]) m_teller.mistake(thing.items[i], '"' + thing.items[i].key + "\" is no word for this part");
}

const Yaml* Words::word(std::string_view name)
{
    const Yaml* const found = thing.find(name);
    // The distance from the first item is the index, so find has to point into thing.items itself.
    if (found) m_asked[found - thing.items.data()] = true;
    return found;
}

void Words::acceptAll() { std::ranges::fill(m_asked, true); }

float Words::number(std::string_view name, float otherwise)
{
    const Yaml* const value = word(name);
    return value ? m_teller.number(name, *value, otherwise) : otherwise;
}

bool Words::flag(std::string_view name, bool otherwise)
{
    const Yaml* const value = word(name);
    if (!value) return otherwise;
    if (value->text != "yes" && value->text != "no") m_teller.wrong(name, *value, "yes or no");
    return value->text == "yes";
}

std::vector<float> Words::numbers(std::string_view name, std::vector<float> otherwise)
{
    const Yaml* const value = word(name);
    if (!value) return otherwise;
    if (value->what != Yaml::LIST) return {m_teller.number(name, *value, 1)};
    std::vector<float> found;
    for (const Yaml& item : value->items) found.push_back(m_teller.number(name, item, 1));
    return found.empty() ? otherwise : found;
}

}
