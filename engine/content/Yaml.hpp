// A value in a content file as it was written, with all that is in it. It knows its line.
#pragma once
#include <span>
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
    std::string spelt() const;    // the same for all that say the same

    bool                  isTables() const { return what == LIST && !items.empty() && items[0].what == MAP; }
    std::span<const Yaml> oneOrMore() const { return what == LIST ? std::span(items) : std::span(this, 1); }

    // New values, as if they were written where this one is.
    Yaml word(std::string_view key, std::string_view text) const;
    Yaml table(std::vector<Yaml> items) const;
    Yaml list(std::vector<Yaml> items) const;
    Yaml under(std::string_view key) &&;    // the same value with another key
};

Yaml parse(const std::string& file, const std::string& text);
Yaml parseLines(const std::string* file, std::string_view text, int firstLine);    // some of a file, whose name stays for good
void tell(const Yaml& at, const std::string& object, const std::string& what);     // a fault in a file
