// Reading the words of a model: numbers, points and flags. What is wrong is told, and something harmless taken in its place.
#pragma once
#include "engine/content/Yaml.hpp"
#include <glm/glm.hpp>

namespace shapes {

// Tells mistakes with the groups and the part that they are in.
struct Teller {
    std::string where;

    void mistake(const Yaml& at, const std::string& what) const { tell(at, where, what); }
    void wrong(std::string_view word, const Yaml& value, const std::string& wanted) const;

    float number(std::string_view word, const Yaml& value, float otherwise) const;

    template <int N> glm::vec<N, float> point(std::string_view word, const Yaml& value, glm::vec<N, float> otherwise = {}) const;
    template <int N> std::vector<glm::vec<N, float>> points(std::string_view word, const Yaml& value, size_t least) const;

    glm::vec3 sizes(std::string_view word, const Yaml& value) const;    // three, or one for all
};

// The words of one thing. What nobody has asked for in the end is a mistake.
class Words {
public:
    Words(const Teller& teller, const Yaml& thing) : thing(thing), m_teller(teller), m_asked(thing.items.size()) {}
    ~Words();

    const Yaml& thing;

    const Yaml* word(std::string_view name);
    void        acceptAll();

    float              number(std::string_view name, float otherwise);
    bool               flag(std::string_view name, bool otherwise = false);
    std::vector<float> numbers(std::string_view name, std::vector<float> otherwise);    // one, or several spread along the thing

    template <int N> glm::vec<N, float> point(std::string_view name, glm::vec<N, float> otherwise = {})
    {
        const Yaml* const value = word(name);
        return value ? m_teller.point<N>(name, *value, otherwise) : otherwise;
    }
    template <int N> std::vector<glm::vec<N, float>> points(std::string_view name, size_t least)
    {
        const Yaml* const value = word(name);
        return value ? m_teller.points<N>(name, *value, least) : std::vector<glm::vec<N, float>>();
    }

private:
    const Teller&     m_teller;
    std::vector<char> m_asked;
};

template <int N> glm::vec<N, float> Teller::point(std::string_view word, const Yaml& value, glm::vec<N, float> otherwise) const
{
    const bool isOnSurface = N == 3 && value.items.size() == 2 && word.starts_with("at");    // there z may be left out
    if (value.what != Yaml::LIST || (value.items.size() != N && !isOnSurface)) {
        wrong(word, value, std::to_string(N) + " numbers");
        return otherwise;
    }
    glm::vec<N, float> found(0);
    for (int i = 0; i < int(value.items.size()); ++i) found[i] = number(word, value.items[i], otherwise[i]);
    return found;
}

template <int N> std::vector<glm::vec<N, float>> Teller::points(std::string_view word, const Yaml& value, size_t least) const
{
    std::vector<glm::vec<N, float>> found;
    if (value.what != Yaml::LIST || value.items.size() < least) wrong(word, value, "at least " + std::to_string(least) + " points");
    else
        for (const Yaml& item : value.items) found.push_back(point<N>(word, item));
    return found;
}

}
