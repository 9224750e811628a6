// Models that use one another: finding the one that is meant, and writing it out with a few words changed.
#pragma once
#include "engine/shapes/Words.hpp"

namespace shapes {

bool             hasShape(const Yaml& thing);
bool             isPart(const Yaml& thing);          // and not a group
std::string_view plainName(std::string_view key);    // without " (both)"

class Likeness {
public:
    explicit Likeness(const Teller& teller) : m_teller(teller) {}

    struct Used {
        const Yaml* model = nullptr;
        std::string word;    // that named it: "like", "leaf" in "leaf: 0.8", or none
    };
    Used used(std::string_view name, const Yaml& thing) const;

    // A copy of `base` in which some words are others, are new or, with "no", are left out.
    Yaml changed(const Yaml& base, const Yaml& by, const std::string& sizeWord = "") const;

    const Yaml* named(const Yaml& name) const;    // "pot", or "zefa's fist" for a part of it, however deep

private:
    const Yaml* whole(std::string_view name, const Yaml& thing) const;
    const Yaml* partOf(const Yaml& model, std::string_view name, int depth = 0) const;
    void        changePart(Yaml& group, const Yaml& change) const;
    Yaml        changedPart(const Yaml& part, const Yaml& change) const;

    const Teller& m_teller;
};

}
