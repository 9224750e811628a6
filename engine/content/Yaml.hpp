// A value in a content file as it was written, with all that is in it. It knows its line.
#pragma once
#include <string>
#include <vector>

struct Yaml {
    enum What { NOTHING, TEXT, LIST, MAP };

    What               what = NOTHING;
    std::string        key, text;
    std::vector<Yaml>  items;    // of a MAP: each with its key
    const std::string* file = nullptr;
    int                line = 0;

    const Yaml* find(std::string_view key) const;
    std::string found() const;    // for messages
};

Yaml parse(const std::string& file, const std::string& text);
void tell(const Yaml& at, const std::string& object, const std::string& what);    // a fault in a file
